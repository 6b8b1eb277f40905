import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { isSet } from 'corvane/core/utils/flag.utils';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';

/** The users who have signed, and whether the bank has accepted their signatures. Empty if there are none. */
@Component({
  selector: 'valid-signatures',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @for (signature of signatures; track signature.SignId) {
      <div [class.is-doubtful]="!isValid(signature)">
        {{ (isValid(signature) ? 'Электронная подпись верна' : 'Электронная подпись не подтверждена') | translate }}
        <small>
          {{ 'Подпись СКЗИ владелец' | translate }} {{ signature.SubjectName }} {{ 'от' | translate }} {{ signature.CreateStamp }}
        </small>
      </div>
    }
  `,
  styles: `
    div {
      margin-top: var(--space-3);
      color: var(--accent-dark);
      overflow-wrap: anywhere;
    }

    .is-doubtful {
      color: var(--danger);
    }
  `,
})
export class ValidSignaturesComponent {
  @Input({ required: true }) signatures!: CertificateModel[];

  /** The server sends its flags as text. */
  protected isValid({ SignValid }: CertificateModel): boolean {
    return isSet(SignValid);
  }
}
