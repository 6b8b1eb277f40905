/*
 * Builds the form for claims about one existing deposit and copies its values into a
 * DepositReturnModel. The choice of the receiving account is left to ReturnAccount, which supplies
 * the controls and gets the company's suitable accounts when they arrive. The deposit itself is
 * fixed at construction, so its number and currency are never typed in. A subclass can add
 * controls and copy their values on top.
 */
import { map, Observable, takeUntil } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { isRuble } from 'corvane/core/models/money';
import { toPercent } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { ReturnAccount, ReturnAccountField } from '../opening/return-account';
import { DepositReturnModel } from './deposit-return.model';

/**
 * The base form has no 'amount' control of its own. The name is here for the partial withdrawal,
 * which shares this type.
 */
export type DepositReturnField = ReturnAccountField | 'amount';

/** The base form of claims about an existing deposit, with the account that receives the money. */
export class DepositReturnFormViewModel extends DocumentCreateFormViewModel<DepositReturnModel, DepositReturnField> {
  readonly returnAccount: ReturnAccount;
  /** The rate at which the interest is recalculated after an early closing. */
  earlyRate = '';

  constructor(
    docType: DocumentTypes,
    accounts$: Observable<AccountModel[]>,
    protected readonly _deposit: DepositModel,
    banks: BankRuModel[] = [],
  ) {
    // The factory passes on docType, from which the model takes its title.
    super(docType, DocumentModules.rozuvoz, () => new DepositReturnModel(docType));
    // Has to precede initialize, because getControls reads this field. canChoose is set before it
    // too.
    this.returnAccount = new ReturnAccount(this, banks);
    // Only a ruble deposit lets the user choose here.
    this.returnAccount.canChoose = isRuble(_deposit.Currency);
    this.initialize();
    this.returnAccount.start();
    // Keeps settlement accounts that can pay in the deposit's currency. The subscription ends with
    // takeUntil$, so a closed form gets no more accounts.
    accounts$
      .pipe(
        map((accounts) => accounts.filter((account) => account.isSettlement && account.canPay(this._deposit.Currency))),
        takeUntil(this.takeUntil$),
      )
      .subscribe((accounts) => this.returnAccount.setAccounts(SelectProductFormControlItemViewModel.prepareBaseData(accounts)));
  }

  override getControls(): FormControlViewModel[] {
    return this.returnAccount.getControls();
  }

  /** The title of the only button. */
  setSubmitButton(title: string): void {
    this.ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, title, 0)];
  }

  /** The page shows this rate. The signing page shows it too. */
  setEarlyRate(rate: number): void {
    this.earlyRate = toPercent(rate);
  }

  /**
   * Overwrites the claim's deposit and account fields from the current state of the form. Amount
   * isn't touched here.
   */
  override updateModel(claim: DepositReturnModel): void {
    const account = this.getFormValue('transferAccount');
    const { endAccId, endAccNumber, endBankBik } = this.returnAccount.toDto();
    claim.AccNumber = this._deposit.Number;
    claim.CurrCodeIso = this._deposit.Currency;
    claim.EndAccId = endAccId;
    // For the company's own account the number comes from the selected product, otherwise from
    // what was entered. A missing entry becomes ''.
    claim.EndAccNumber = this.returnAccount.isOwnAccount ? account?.Number : (endAccNumber ?? '');
    claim.EndBankBik = endBankBik;
  }
}
