/*
 * Keeps the payee's account number and BIC together with what follows from them: the bank's
 * details, the kind of payee, the sign of currency control and the request for another form.
 * Values come from the user, from an opened order or from the payee part, and the subscriptions
 * made in start react to them; updateModel writes the result to the order. getControls has to run
 * before start, because it stores the banks that start and the later lookups use.
 */
import { distinctUntilChanged, startWith, Subject, takeUntil } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { SelectBankModel } from 'corvane/contragent/select-bank.model';
import { NOT_RESIDENT_FL_BALANCE_NUMBER, NOT_RESIDENT_UL_BALANCE_NUMBER } from 'corvane/core/forms/validation/account.validators';
import { checkCurrencyAcc, isAccBudget } from 'corvane/core/utils/account-number.utils';
import { AccountNumberAutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/account-number-autocomplete-input-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { ChangeBikAccountService } from 'corvane/form-controls/view-models/change-bik-account.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { getBikControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { Payee } from './payee';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';

const notResidents = [NOT_RESIDENT_UL_BALANCE_NUMBER, NOT_RESIDENT_FL_BALANCE_NUMBER];

/** The payee's account and its bank. */
export class PayeeAccount extends PaymentOrderFormPart {
  BankItems: SelectBankModel[] = [];
  /**
   * Undefined while the BIC matches no bank in BankItems.
   */
  SelectedBank?: SelectBankModel;
  /** The account needs another form: emits the kind of payee for it. */
  readonly Redirect = new Subject<ContragentTypes.NALOG | ContragentTypes.UL>();
  /** Whether the payment is subject to currency control: the account belongs to a non-resident, or is in a foreign currency. */
  readonly CurrAccNumberSetted = new Subject<boolean>();
  /**
   * Follows the number alone, even an invalid one. CurrAccNumberSetted also takes validity into
   * account, so the two can differ.
   */
  isNotResidentCreditAcc = false;

  private _banks: BankRuModel[] = [];
  /**
   * True while setAccount writes the two fields, which keeps checkRedirect silent on a half-filled
   * pair.
   */
  private _disabledRedirectAlert = false;
  private readonly _accountWithBik = new ChangeBikAccountService();

  constructor(
    form: PaymentOrderForm,
    private readonly _payee: Payee,
  ) {
    super(form);
  }

  get accNumber(): string {
    return this._form.getFormValue('CorrAccNumber') ?? '';
  }

  get bik(): string {
    return this._form.getFormValue('CorrBankBik') ?? '';
  }

  /** A payment to a treasury account needs the budget's fields, which the form for companies doesn't have. */
  get isForBudgetForm(): boolean {
    return this._payee.ContragentType === ContragentTypes.UL && isAccBudget(this.accNumber);
  }

  /** Taxes and duties can only be paid to treasury accounts. */
  get isForCompanyForm(): boolean {
    // Validity matters here because a number still being typed isn't a treasury account yet, and
    // would otherwise ask for the company form too early.
    return this.isTaxOrCustoms && this._form.ControlsMap.CorrAccNumber.Control.valid && !isAccBudget(this.accNumber);
  }

  private get isTaxOrCustoms(): boolean {
    return [ContragentTypes.NALOG, ContragentTypes.TAMOZH].includes(this._payee.ContragentType);
  }

  override getControls({ banks }: PaymentOrderFormData): FormControlViewModel[] {
    this._banks = banks;
    this.formatBanks(banks);
    return [
      new AccountNumberAutocompleteInputFormControlViewModel('CorrAccNumber', '', [], {
        label: 'Счёт получателя',
        required: true,
        allowInput: true,
        inputMode: 'numeric',
        accbik: this._accountWithBik,
      }),
      new AutocompleteInputFormControlViewModel(
        'CorrBankBik',
        '',
        this.BankItems,
        getBikControlOptions(banks, { label: 'БИК банка получателя' }),
      ),
      new TextFormControlViewModel('control_15', '', { label: 'Корр. счёт', readonly: true }),
      new TextFormControlViewModel('CorrBankingInformationName', '', { label: 'Банк получателя', readonly: true }),
    ];
  }

  override start(): void {
    this._accountWithBik.setControls(this._form.getControl('CorrAccNumber'), this._form.getControl('CorrBankBik'), this._banks);
    // The names of the banks depend on the kind of payee.
    this._payee.onChangeRequisites.pipe(startWith(null), takeUntil(this._form.takeUntil$)).subscribe(() => {
      // The list comes first, since SelectedBank is then looked up in it by BIC.
      this.formatBanks(this._banks);
      this.setCorrBankingInformation(this.bik);
    });
    // For a payee outside the directory both values are empty, which clears the former payee's
    // account and bank.
    this._payee.onFillAccount.pipe(takeUntil(this._form.takeUntil$)).subscribe(([number, bik]) => this.setAccount(number, bik));
    this._form
      .valueChanges('CorrAccNumber')
      .pipe(distinctUntilChanged(), takeUntil(this._form.takeUntil$))
      .subscribe((number) => {
        // This may switch the payee between person and company, so it runs before checkRedirect,
        // which reads the kind of payee.
        this.checkAccNumber(number ?? '', this._form.ControlsMap.CorrAccNumber.Control.valid);
        this.checkRedirect();
      });
    this._form
      .valueChanges('CorrBankBik')
      .pipe(distinctUntilChanged(), takeUntil(this._form.takeUntil$))
      .subscribe((bik) => {
        this.setCorrBankingInformation(bik ?? '');
        // Until now the account may have been invalid, as it didn't fit the former BIC.
        if (this.isComplete()) this.CurrAccNumberSetted.next(this.isNotResidentCreditAcc);
        this.checkRedirect();
      });
  }

  override fromModel({ CorrDirection }: DocumentPaymentOrderModel, noValidation: boolean): void {
    // One of the two values is enough to go on, and the missing one is then set to an empty
    // string. With neither, the fields stay as they are.
    if (!CorrDirection?.CorrAccNumber && !CorrDirection?.CorrBankBik) return;
    this.setAccount(CorrDirection.CorrAccNumber, CorrDirection.CorrBankBik, noValidation);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    // For a BIC that isn't in the list the order still gets the number and the BIC, but the bank's
    // name, place and correspondent account are undefined.
    const bank = this._banks.find(({ Bik }) => Bik === this.bik);
    const { Inn, Kpp } = this._payee.ContragentRequisites.toModel();
    order.CorrDirection = Object.assign(new CorrDirectionModel(), {
      CorrAccNumber: this.accNumber,
      CorrBankBik: this.bik,
      CorrBankName: this._payee.IsBudget ? bank?.PlatporName : bank?.Name,
      CorrBankPlace: bank?.Place,
      CorrBankCorrAccount: bank?.CorrAccount,
      CorrInn: Inn,
      CorrKpp: Kpp,
    });
  }

  formatBanks(banks?: BankRuModel[] | null): void {
    this.BankItems = (banks ?? []).map((bank) => SelectBankModel.fromBank(bank, this.getBankName(bank)));
  }

  /** The number tells if the owner is a person or a non-resident. */
  checkAccNumber(accNumber: string, valid: boolean): void {
    // Must come first: it can replace the form of requisites, and the next line has to pass the
    // number to the new one. No kind is given, so the digits decide.
    this._payee.checkFormForFlRequesties(undefined, accNumber);
    this._payee.ContragentRequisites.changesCorrAccNumber(accNumber);
    this.isNotResidentCreditAcc = isUnderCurrencyControl(accNumber);
    // An invalid number emits false even if its first digits point to a non-resident. Once a
    // fitting BIC makes the pair valid, the BIC subscription emits the flag again.
    this.CurrAccNumberSetted.next(valid && this.isNotResidentCreditAcc);
  }

  setCorrBankingInformation(bik: string): void {
    const bank = this._banks.find(({ Bik }) => Bik === bik);
    this.SelectedBank = this.BankItems.find(({ Value }) => Value === bik);
    // An unknown or empty BIC clears both read-only fields, so they never show the details of the
    // former bank.
    this._form.setFormValue('control_15', bank?.CorrAccount ?? '', false, false);
    this._form.setFormValue('CorrBankingInformationName', bank ? this.getBankName(bank) : '', false, false);
  }

  checkRedirect(): void {
    if (this._disabledRedirectAlert || !this.isComplete()) return;
    const { NALOG, UL } = ContragentTypes;
    // For one kind of payee only one of the conditions can hold. A company with a treasury account
    // leads to NALOG; a customs payment to an ordinary account leads to UL.
    if (this.isForBudgetForm) this.Redirect.next(NALOG);
    if (this.isForCompanyForm) this.Redirect.next(UL);
  }

  /** The check only works for companies and persons, not for the state. */
  checkPossibilityZSK(): boolean {
    return !this.isForBudgetForm && !this.isTaxOrCustoms;
  }

  /** Validates both fields anew, as the validity of each depends on the other. */
  private isComplete(): boolean {
    // Stops at the first invalid field, so the BIC is only checked again once the account number
    // has passed. In Angular a disabled or pending control isn't valid either.
    return (['CorrAccNumber', 'CorrBankBik'] as const).every((name) => {
      const { Control } = this._form.ControlsMap[name];
      // Without emitEvent: false the check itself would emit value changes, though no value has
      // changed.
      Control.updateValueAndValidity({ emitEvent: false });
      return Control.valid;
    });
  }

  private setAccount(accNumber?: string, bik?: string, noValidation = true): void {
    // Whether another form is needed depends on both fields, so this is checked after both are set.
    this._disabledRedirectAlert = true;
    // Each write can trigger the subscriptions from start, which end in checkRedirect; the flag
    // makes those calls return at once.
    this._form.setFormValue('CorrAccNumber', accNumber ?? '', true, !noValidation);
    this._form.setFormValue('CorrBankBik', bik ?? '', true, !noValidation);
    // Has to be reset before the call below, or that check would be skipped too.
    this._disabledRedirectAlert = false;
    this.checkRedirect();
  }

  /**
   * Budget payees see PlatporName, others Name. Empty parts are dropped, so a bank without a place
   * gets no trailing comma.
   */
  private getBankName({ Name, PlatporName, Place }: BankRuModel): string {
    return [this._payee.IsBudget ? PlatporName : Name, Place].filter(Boolean).join(', ');
  }
}

export function isUnderCurrencyControl(accNumber: string): boolean {
  // A non-resident's account counts even if it isn't in a foreign currency. The constants are
  // compared with the beginning of the number only.
  return checkCurrencyAcc(accNumber) || notResidents.some((prefix) => accNumber.startsWith(prefix));
}
