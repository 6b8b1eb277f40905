import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { CertificateModel } from 'corvane/security/crypto/certificate.model';

/** Whose signatures the bank has found valid; nothing when there are none. */
@Component({
  selector: 'valid-signatures',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (signatures.length) {
      <div>
        {{ 'Электронная подпись верна' | translate }}
        @for (signature of signatures; track signature.SignId) {
          <small>
            {{ 'Подпись СКЗИ владелец' | translate }} {{ signature.SubjectName }} {{ 'от' | translate }} {{ signature.CreateStamp }}
          </small>
        }
      </div>
    }
  `,
  styles: `
    div {
      margin-top: var(--space-3);
      color: var(--accent-dark);
      overflow-wrap: anywhere;
    }

    small {
      display: block;
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class ValidSignaturesComponent {
  @Input({ required: true }) signatures!: CertificateModel[];
}
