/*
 * Lists each signature with its owner, its time of creation and the result of its check. The class
 * loads nothing: the signatures come in ready, and the heading is drawn only when there is at
 * least one.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { isSet } from 'corvane/core/utils/flag.utils';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';

/** The signatures on a document, with the time of each and whether it is valid. */
@Component({
  selector: 'history-item-signatures',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, TranslatePipe],
  template: `
    @if (signatures?.length) {
      <h3>{{ 'Подпись' | translate }}</h3>
      @for (signature of signatures; track signature.SignId) {
        <app-key-value
          [key]="
            ('Подпись СКЗИ владелец' | translate) + ' ' + signature.SubjectName + ' ' + ('от' | translate) + ' ' + signature.CreateStamp
          "
          [value]="(isValid(signature) ? 'ЭП верна' : 'ЭП не подтверждена') | translate"
        />
      }
    }
  `,
  styles: `
    h3 {
      margin-top: var(--space-4);
    }
  `,
})
export class HistoryItemSignaturesComponent {
  /**
   * Undefined and an empty array look the same: nothing is drawn. `SignId` should be unique within
   * the array, as rows are tracked by it.
   */
  @Input() signatures?: CertificateModel[];

  /** The server writes its flags as texts. */
  protected isValid({ SignValid }: CertificateModel): boolean {
    // A plain truth test would not do for a text: any text that is not empty, even "false", counts
    // as true in JavaScript.
    return isSet(SignValid);
  }
}
