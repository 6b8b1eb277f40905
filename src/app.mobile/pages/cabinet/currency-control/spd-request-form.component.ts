/*
 * Draws two fields of the request by handing their names and the whole view model to the shared
 * claim fields. The component keeps no values itself, so they outlive it when the parent switches
 * to the preview.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { SpdRequestFormViewModel } from 'corvane/currency-control/certificate-request/spd-request-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';

/** The account that pays for the certificates, and the e-mail address for the bank's answers. */
@Component({
  selector: 'spd-request-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimFieldsComponent, KwFormGroupMobileComponent],
  template: `<kw-form-group isFirst><claim-fields [form]="model" [names]="['CommissionAccountId', 'Email']" /></kw-form-group>`,
})
export class SpdRequestFormComponent {
  /**
   * The parent draws this component only after its own Model is set.
   */
  @Input({ required: true }) model!: SpdRequestFormViewModel;
}
