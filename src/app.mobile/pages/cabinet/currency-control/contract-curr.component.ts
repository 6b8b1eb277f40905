/*
 * Builds the form from a contract or a receipt given in the query parameters and hands it to the
 * base page. Its own addition is a guard: before the base page begins, it subscribes to the
 * manager's `ChangeContractId`, and the first signal closes the page with an error.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { take } from 'rxjs';

import { ContractInqCurrFormViewModel } from 'corvane/currency-control/operations/contract-inq-curr-form.view-model';
import { ContractInqCurrFormManagerService } from 'corvane/currency-control/operations/contract-inq-curr-form-manager.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { ContractInqCurrFormComponent } from 'src/app.mobile/custom.module/currency-control/contract-inq-curr-form.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { pageAddresses } from '../page-addresses';
import { CurrencyClaimPage } from './currency-claim-page';

/** The information on currency operations: for a contract, or in answer to a receipt. */
@Component({
  selector: 'contract-curr',
  providers: [{ provide: DocumentFormManagerService, useClass: ContractInqCurrFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractInqCurrFormComponent, FormPageComponent],
  template: `
    <app-form-page title="Сведения о валютных операциях" [page]="this">
      @if (Model) {
        <contract-inq-curr-form [model]="Model" />
      }
    </app-form-page>
  `,
})
export class ContractCurrComponent extends CurrencyClaimPage<ContractInqCurrFormViewModel> {
  /**
   * The form value whose switching on makes the base page ask about the fee.
   */
  protected override readonly paidServices = ['UrgentRegistration'];
  protected override readonly notices = {
    saved: 'Сведения о валютных операциях сохранены.',
    sent: 'Сведения о валютных операциях отправлены в банк.',
  };

  /**
   * The cast relies on the component's `providers`, which supply this very manager under the
   * general token.
   */
  override begin(): void {
    const { ChangeContractId } = this._formManager as ContractInqCurrFormManagerService;
    // Subscribes before `super.begin()`, so that a signal given during the start isn't missed.
    // `take(1)` limits the error and the departure to one.
    ChangeContractId.pipe(take(1)).subscribe(() => this._leaveWithoutContract());
    super.begin();
  }

  /**
   * Either id may be missing and is then passed on as undefined. The receipts page sends only
   * `receiptId`.
   */
  protected createForm(): ContractInqCurrFormViewModel {
    const { contractId, receiptId } = this._route.snapshot.queryParams;
    return new ContractInqCurrFormViewModel(contractId, receiptId);
  }

  /** If the contract that the user came for doesn't exist, the form would ask for another one, so the page closes. */
  private _leaveWithoutContract(): void {
    // The message comes first, then the page gives way to the menu of currency control.
    this._modals.showError('Контракт не найден');
    this._ending.goOn(this._page, [pageAddresses.currencyControl]);
  }
}
