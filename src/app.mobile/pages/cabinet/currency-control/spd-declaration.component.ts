/*
 * Fills the shared letter with values from the contract form that the parent passes in. Number,
 * date and account are read from the model whenever the view is checked, so the letter follows the
 * form without copies of its own. The name of the client isn't in the form: it comes from the
 * employee record through a subscription that lives as long as the component.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';

import { maskContractNumber } from 'corvane/currency-control/contract-number';
import { ContractCreateFormViewModel } from 'corvane/currency-control/registration/contract-create-form.view-model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { SpdLetterComponent } from 'src/app.mobile/custom.module/currency-control/spd-letter.component';

/** The company's declaration for the service in which the bank fills in the certificates for a new contract. */
@Component({
  selector: 'spd-declaration',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SpdLetterComponent],
  template: `
    <spd-letter
      [client]="client"
      [contractNumber]="model.getFormValue('ContractNumber')"
      [contractDate]="model.getFormValue('ContractDate')"
      [uniqueNumber]="uniqueNumber"
      [account]="model.getFormValue('CommissionAccountId')?.Number"
    />
  `,
})
export class SpdDeclarationComponent implements OnDestroy {
  @Input({ required: true }) model!: ContractCreateFormViewModel;

  /**
   * Stays empty until the employee has been read, and also if that fails.
   */
  protected client = '';

  private readonly _reading;

  constructor(user: UserCorporateService) {
    // Without an error handler RxJS would report a failure as an unhandled error; here the letter
    // only lacks the name.
    this._reading = user.getEmployee().subscribe({ next: ({ FullName }) => (this.client = FullName), error: () => undefined });
  }

  /** Only a contract from another bank already has a number. */
  protected get uniqueNumber(): string {
    return this.model.IsOther ? maskContractNumber(this.model.getFormValue('PsNumber')) : '';
  }

  ngOnDestroy(): void {
    this._reading.unsubscribe();
  }
}
