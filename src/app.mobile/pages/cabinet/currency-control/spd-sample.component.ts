/*
 * Maps the request to the inputs of the shared letter. Client and contract come from records in
 * the model, while the account is read from the form and so changes with the user's choice. A
 * missing record gives undefined inputs instead of an error.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { SpdRequestFormViewModel } from 'corvane/currency-control/certificate-request/spd-request-form.view-model';
import { SpdLetterComponent } from 'src/app.mobile/custom.module/currency-control/spd-letter.component';

/** The text of the request that the bank will get. */
@Component({
  selector: 'spd-sample',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SpdLetterComponent],
  template: `
    <spd-letter
      [client]="model.Employee?.FullName"
      [contractNumber]="model.Contract?.ContrNum"
      [contractDate]="model.Contract?.ContrDate"
      [uniqueNumber]="model.Contract?.DpNumWithMask"
      [account]="model.getFormValue('CommissionAccountId')?.Number"
    />
  `,
})
export class SpdSampleComponent {
  @Input({ required: true }) model!: SpdRequestFormViewModel;
}
