import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { take } from 'rxjs';

import { ContractInqCurrFormViewModel } from 'corvane/currency-control/operations/contract-inq-curr-form.view-model';
import { ContractInqCurrFormManagerService } from 'corvane/currency-control/operations/contract-inq-curr-form-manager.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ContractInqCurrFormComponent } from 'src/app.mobile/custom.module/currency-control/contract-inq-curr-form.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { pageAddresses } from '../page-addresses';
import { CurrencyClaimPage } from './currency-claim-page';

/** The information on currency operations: for a contract, or in answer to a receipt. */
@Component({
  selector: 'contract-curr',
  providers: [{ provide: DocumentFormManagerService, useClass: ContractInqCurrFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractInqCurrFormComponent, DocumentFormFrameComponent, KwNavigateBarModule],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Сведения о валютных операциях" [isForm]="true" />
      <document-form-frame [page]="this">
        @if (Model) {
          <contract-inq-curr-form [model]="Model" />
        }
      </document-form-frame>
    </kw-content>
  `,
})
export class ContractCurrComponent extends CurrencyClaimPage<ContractInqCurrFormViewModel> implements OnInit {
  protected override readonly paidServices = ['UrgentRegistration'];
  protected override readonly notices = {
    saved: 'Сведения о валютных операциях сохранены.',
    sent: 'Сведения о валютных операциях отправлены в банк.',
  };

  override ngOnInit(): void {
    const { ChangeContractId } = this._manager as ContractInqCurrFormManagerService;
    ChangeContractId.pipe(take(1)).subscribe(() => this._leaveWithoutContract());
    super.ngOnInit();
  }

  protected makeForm(): ContractInqCurrFormViewModel {
    const { contractId, receiptId } = this._route.snapshot.queryParams;
    return new ContractInqCurrFormViewModel(contractId, receiptId);
  }

  /** Whoever has come for a contract doesn't want to write about another one. */
  private _leaveWithoutContract(): void {
    this._modals.showError('Контракт не найден');
    this._ending.goOn([pageAddresses.currencyControl]);
  }
}
