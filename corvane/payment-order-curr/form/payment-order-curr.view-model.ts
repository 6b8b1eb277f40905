import { ValidatorFn } from '@angular/forms';
import { startWith, Subject, takeUntil } from 'rxjs';

import { AccountCorrection } from 'corvane/contragent/account-correction';
import { offerBanks, BankSearchMode } from 'corvane/contragent/bank-search';
import { RequisitesOwner } from 'corvane/contragent/requisites-owner';
import { restrictSwift } from 'corvane/contragent/swift-restriction';
import { FormInitializeOptions } from 'corvane/core/forms/base/form-base.view-model';
import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import type { ExchangeRatePrimeItemModel } from 'corvane/currency-exchange/rates/currency-pair-rate-prime.model';
import { BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { PaymentPurposeModel } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { needNoticeContact } from 'corvane/document/form/notice-contact';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { keepInCapitals } from 'corvane/form-controls/view-models/capitals';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { markChosen, SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import type { TransactionModel } from 'corvane/history/data/transaction.model';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { DocumentPaymentOrderCurrModel } from '../document-payment-order-curr.model';
import { PayerInfoFormViewModel } from '../payer-info/payer-info-form.view-model';
import { PayerInfoDto } from '../payment-order-curr.dto';
import { PaymentOrderCurrOptions } from '../payment-order-curr.options';
import { UniqueContractNumberModel } from '../unique-contract-number.model';
import { limitPayee } from './payee-length';
import { PaymentCurrency } from './payment-currency';
import { readCurrencyPayment, writeCurrencyPayment } from './payment-order-curr-mapping';
import { createCurrencyPaymentControls, toPayeeItem } from './payment-order-curr-controls';
import { BeneficiaryField, beneficiaryFields, PaymentOrderCurrField } from './payment-order-curr-fields';
import { isSameCompany } from './same-company';
import { PayableContract, UniqueContractFormViewModel } from './unique-contract-form.view-model';

/** The data that the form needs before it is shown. */
export interface PaymentOrderCurrFormData extends FormInitializeOptions {
  docSettings?: DocSettings;
  /** The company's deposit that the payment tops up. */
  deposit?: DepositModel;
  /** The pairs of currencies that the bank exchanges. */
  pairs?: ExchangeRatePrimeItemModel[];
  operCodeItem: DictionaryBaseModel[];
  dealPass: PayableContract[];
  chargeProducts: ProductBaseModel[];
  organizationInfo?: OrganizationInfoModel;
  commissionTypes: DictionaryBaseModel[];
  beneficiaries: BeneficiaryModel[];
  descriptions: PaymentPurposeModel[];
  countries: DictionaryBaseModel[];
  payerInfo?: PayerInfoDto | null;
}

type BankField = 'CorrBankSwift' | 'IntermediaryBankSwift';

const guaranteed = 'OUR_G';
const marker = '/OUROUR/';
const swiftCode = /^[A-Z]{6}[A-Z\d]{2}([A-Z\d]{3})?$/;
const topUpCode = '80150';
const home = '643';
/** Charges are at most this share of a payment, except for very small payments. */
const chargesShare = 0.02;
const depositIsFull = 'На депозите уже наибольшая сумма: пополнить его нельзя';

/** The form of a payment in a foreign currency: the payee, their bank, the purpose and who pays the charges. */
export class PaymentOrderCurrViewModel extends TransferFormBaseViewModel<DocumentPaymentOrderCurrModel, PaymentOrderCurrField> {
  private readonly _contracts = new LinesFormViewModel(this, 'Contracts', () => this._createContractForm());

  Payer!: PayerInfoFormViewModel;
  PayCurrency!: PaymentCurrency;
  ChargeProducts: SelectProductFormControlItemViewModel[] = [];
  beneficiaries: BeneficiaryModel[] = [];
  descriptions: PaymentPurposeModel[] = [];
  commissionTypes: SelectItemModel[] = [];
  countries: SelectItemModel[] = [];
  readonly Notify = true;
  DocSettings?: DocSettings;
  ClientWarning = '';
  IsMultiCurr = false;
  IsChargesAccId = false;
  IsSelf = false;
  IsIntermediary = false;
  SearchSwiftType: BankSearchMode = 'swift';
  /** The time until which the bank sends payments in the chosen currency today. */
  AdviceTime = '';
  /** The largest amount that the deposit still accepts. */
  MaxTopUp?: number;
  readonly OnProduct = new Subject<string>();
  /** The data with which the form was opened. */
  data!: PaymentOrderCurrFormData;

  correction!: AccountCorrection<BeneficiaryModel>;

  private _chosen?: BeneficiaryModel;
  private readonly _owner = new RequisitesOwner();
  /** The accounts for the charges that the form itself has chosen: they follow the paying account. */
  private readonly _proposed: { ChargesAccId?: DocumentId; ChargesConvAccId?: DocumentId } = {};

  constructor() {
    super(DocumentTypes.doc_platpor_curr, DocumentModules.rozuvoz_curr, () => new DocumentPaymentOrderCurrModel());
    this.HasAttachments = true;
  }

  /** A new form has one contract; a payment that was created elsewhere may have several. */
  get ContractNumberFormList(): UniqueContractFormViewModel[] {
    return this._contracts.Lines;
  }
  get FormsValid(): boolean {
    return this.ContractNumberFormList.every(({ Form }) => !Form.invalid);
  }
  /** The other party of the contract, if it isn't the payee. */
  getOtherParty({ Party }: UniqueContractFormViewModel): string | undefined {
    const payee = this.IsSelf ? '' : textOf(this.getFormValue('CorrFullname'));
    return Party && payee && !isSameCompany(Party, payee) ? Party : undefined;
  }
  get IsOurBank(): boolean {
    return !!this.getFormValue('IsOurBank');
  }
  /** Whether the money goes to the company itself, also into a deposit. */
  get paysItself(): boolean {
    const own = this.data.organizationInfo?.IntName?.toUpperCase();
    return this.IsSelf || (!!own && textOf(this.getFormValue('CorrFullname')).trim().toUpperCase() === own);
  }
  get IsDraft(): boolean {
    return !!this.getFormValue('IsDraft');
  }
  get CorrBankSwiftControl(): AutocompleteInputFormControlViewModel {
    return this.ControlsMap.CorrBankSwift as AutocompleteInputFormControlViewModel;
  }
  get IntermediaryBankSwiftControl(): AutocompleteInputFormControlViewModel {
    return this.ControlsMap.IntermediaryBankSwift as AutocompleteInputFormControlViewModel;
  }

  protected override get _debit(): number {
    return this.IsMultiCurr ? (this.PayCurrency.getDebit(this.getFormValue('Amount') ?? 0) ?? 0) : (this.getFormValue('PayAmount') ?? 0);
  }
  /**
   * The rest on the account that pays the charges, if it may be too small for them: the bank calculates the charges only when
   * the payment is sent.
   */
  get leftForCharges(): number | undefined {
    const account: SelectProductFormControlItemViewModel | null = this.IsChargesAccId ? this.getFormValue('ChargesAccId') : null;
    const debit = account && account.Id === this.SrcProduct?.Id ? this._debit : 0;
    const left = round((account?.BalanceWithoutLimit ?? 0) - debit, 2);
    return account && left >= 0 && left <= debit * chargesShare ? left : undefined;
  }

  /** Only accounts in a foreign currency, as payments in rubles have their own form. */
  override currencyFilter(product: ProductBaseModel): boolean {
    return !super.currencyFilter(product);
  }

  override initialize(products: ProductBaseModel[], data: PaymentOrderCurrFormData): void {
    this.data = data;
    this.PayCurrency = new PaymentCurrency(data.deposit ? [] : (data.pairs ?? []));
    this.initPhoneMask();
    this.DocSettings = data.docSettings;
    this.ClientWarning = data.docSettings?.get('ClientWarning') ?? '';
    this.ChargeProducts = SelectProductFormControlItemViewModel.prepareBaseData(data.chargeProducts);
    this.commissionTypes = data.commissionTypes.map(({ Caption = '', Code }) => new SelectItemModel(Code, Caption));
    this.countries = data.countries.map(({ IntName = '', Name }) => new SelectItemModel(IntName, IntName, Name));
    for (const description of data.descriptions) description.Purpose = description.Purpose?.toUpperCase();
    this._takeBeneficiaries(data.beneficiaries);
    this.descriptions = data.descriptions;

    // A deposit can only be topped up in its own currency.
    const canPay = ({ Currency }: ProductBaseModel) => !data.deposit || Currency === data.deposit.Currency;
    super.initialize(
      products.filter((product) => this.currencyFilter(product) && canPay(product)),
      { useControlCounter: true },
    );
    this._contracts.add();
    this.Payer = new PayerInfoFormViewModel(data.organizationInfo);
    this.Payer.Info = data.payerInfo;
    this.Payer.initializeValueChanges();
    this.Form.setControl('Payer', this.Payer.Form);
    this.setButtonModel([DocumentActions.save_and_sign, DocumentActions.only_save]);
    this.correction = new AccountCorrection(
      this.ControlsMap.CorrAccNumber,
      () => this._chosen,
      ({ BankSwift, Iban }) => {
        const isSame = (one: unknown, other: unknown) => textOf(one).toUpperCase() === textOf(other).toUpperCase();
        return isSame(Iban, this.getFormValue('CorrAccNumber')) && isSame(BankSwift, this.readBank().swift);
      },
      (payee) => this.setBeneficiary(payee),
      ({ Iban }) => textOf(Iban),
    );
    this._listen();
    this.setMultiCurr(false);
    this.checkMaxAmount(data.deposit);
    if (data.deposit) this.setPaymentData();
    this.initializePayerValueChanges();
  }

  override getControls(): FormControlViewModel[] {
    return [...super.getControls(), this.PayCurrency.control, ...createCurrencyPaymentControls(this), this._createIntermediary()];
  }

  /** Counts the fields of the whole form, including the payer and the contracts. */
  initializePayerValueChanges(): void {
    this.Form.valueChanges.pipe(startWith(undefined), takeUntil(this.takeUntil$)).subscribe(() => this._countFields());
  }

  /** In another currency than the account's the user enters the amount that the payee gets, not the one that leaves the account. */
  setMultiCurr(isMultiCurr: boolean): void {
    this.IsMultiCurr = isMultiCurr;
    for (const [name, isNeeded] of [
      ['Amount', isMultiCurr],
      ['PayAmount', !isMultiCurr],
    ] as const) {
      this.setFormValue(name, null, false, false);
      this.getControl(name)?.setDisabled(!isNeeded, { emitEvent: false });
    }
    this.checkChargesType(this.getFormValue('ChargesType'));
  }

  /** A payment whose whole amount is guaranteed carries a mark for the banks on its way. The user's own words stay. */
  checkChargesType(type?: string | null): void {
    this.IsChargesAccId = !!type && type !== 'BEN';
    const own = textOf(this.getFormValue('AdditionalInfo')).replaceAll(marker, '');
    this.setFormValue('AdditionalInfo', type === guaranteed ? marker + own : own, true, false);
    this._need('ChargesAccId', this.IsChargesAccId);
    this._need('ChargesConvAccId', this.IsChargesAccId && this.IsMultiCurr);
  }

  /** Clears the payee: an account of the company can't belong to another payee, nor the other way round. */
  toggleSelf(isSelf: boolean): void {
    this.IsSelf = isSelf;
    this.setBeneficiary(null, true);
    this._forgetPapers();
    for (const name of beneficiaryFields) {
      this.setFormValue(name, null, false, false);
      this._need(name, !isSelf);
    }
  }

  setBeneficiary(beneficiary?: BeneficiaryModel | null, withoutCorrFullname = false): void {
    const { Address, BankName, BankSwift = '', CountryCode, Fullname = '', Iban, Place } = beneficiary ?? {};
    this._chosen = beneficiary ?? undefined;
    this._owner.set(Fullname);
    if (!withoutCorrFullname) this.setFormValue('CorrFullname', Fullname.toUpperCase(), true, false);
    this.setFormValue('CorrAccNumber', Iban ?? '', true, false);
    if (!BankSwift) this.setFormValue('IsOurBank', false, false, false);
    this.chooseBank('CorrBankSwift', BankSwift, BankName);
    this.setFormValue('CorrAddress', Address ?? '', true, false);
    this.setFormValue('CorrPlace', Place ?? '', true, false);
    this.setFormValue('CorrCountryCode', this.findCountry(CountryCode), true, false);
  }

  /** Offers the saved payees as they are now. Whoever has been chosen stays as they are, until the user chooses them again. */
  offerBeneficiaries(beneficiaries: BeneficiaryModel[]): void {
    this._takeBeneficiaries(beneficiaries);
    const items = beneficiaries.map(toPayeeItem);
    // Several may have the same name.
    markChosen(
      items,
      items.find(({ RelatedData }) => RelatedData.Id === this._chosen?.Id),
    );
    this.getControl<AutocompleteInputFormControlViewModel>('CorrFullname')?.setItems(items);
    this.correction.renew(beneficiaries);
  }

  /** Pays the other side of a statement's line, from the account of that statement. */
  payBack(line: TransactionModel): void {
    const { CounterpartAccountNumber: iban, CounterpartBankBik: bank = '', CounterpartName: fullname, OwnerAccountNumber } = line;
    this.setSrcfromAccNum(OwnerAccountNumber, true);
    const known = this.beneficiaries.find(({ Iban }) => !!iban && Iban === iban);
    this.setBeneficiary(known ?? new BeneficiaryModel({ fullname, iban, bankSwift: swiftCode.test(bank) ? bank : '' }));
  }

  /** Offers the bank as a search result first, as the field only accepts banks that were found. */
  chooseBank(name: BankField, swift = '', bankName = ''): void {
    const isByName = this.SearchSwiftType === 'name' && name === 'CorrBankSwift';
    const item = isByName ? new SelectItemModel(bankName, bankName, swift) : new SelectItemModel(swift, swift, bankName);
    const control = this.getControl<AutocompleteInputFormControlViewModel>(name);
    if (!control) return;
    if (item.Value) offerBanks(control, [item]);
    control.setValue(item.Value, true, !!item.Value);
    // An empty field shows its error only after the user has left it.
    if (!item.Value) control.Control.markAsUntouched();
    control.checkDescription();
  }

  override setProductAmount(product?: SelectProductFormControlItemViewModel | null): void {
    this.getControl<AmountFormControlViewModel>('PayAmount')?.setProduct(product, this.isCapped);
    this.PayCurrency.offer(product);
    this._followCurrency();
    for (const name of ['ChargesAccId', 'ChargesConvAccId'] as const) {
      const chosen = this.getFormValue(name)?.Id;
      if (!product || chosen === product.Id || (chosen && chosen !== this._proposed[name])) continue;
      this._proposed[name] = product.Id;
      this.setFormValue(name, product.Id, true, false);
    }
    this.OnProduct.next(product?.ProductModel?.CurrencyCode ?? '');
    this.ControlsMap.Amount.Control.updateValueAndValidity({ emitEvent: false });
  }

  /** Fills in a payment into the company's own deposit. */
  setPaymentData(): void {
    const { deposit, organizationInfo, payerInfo } = this.data;
    const name = organizationInfo?.IntName ?? '';
    const set = (field: PaymentOrderCurrField, value: FormValue, touched = false) => this.setFormValue(field, value, true, touched);
    set('CorrFullname', name);
    this._owner.set(name);
    set('FullName', name);
    set('IsOurBank', true);
    set('CorrCountryCode', this.findCountry(home));
    set('CorrPlace', payerInfo?.place?.split(',')[0] ?? '');
    set('CorrAddress', payerInfo?.address ?? '');
    set('CorrAccNumber', deposit?.Number ?? '');
    set('Description', 'Popolnenie depozita');
    set('ChargesType', this.commissionTypes.some(({ Value }) => Value === 'OUR') ? 'OUR' : null, true);
    for (const form of this.ContractNumberFormList) form.setFormValue('OperCode', topUpCode);
  }

  checkMaxAmount(deposit?: DepositModel): void {
    if (!deposit) return;
    const { Balance, Currency, MaxAmountAfterReplenishment: most, MinimumAmount: least, PlanBalance } = deposit;
    const account = this.SrcProducts.find((product) => product.Currency === Currency);
    if (account) this.setFormValue('AccId', account, true, false);
    const left = round((most ?? 0) - (PlanBalance || Balance), 2);
    const isFull = !!most && left <= 0;
    const customValidators = [
      ...(isFull ? [() => ({ deposit: { message: depositIsFull } })] : []),
      ...(least ? [ValidationService.minNumber(most ? Math.min(least, left) : least)] : []),
      ...(most ? [ValidationService.maxNumber(left)] : []),
    ];
    this.MaxTopUp = most ? Math.max(left, 0) : undefined;
    const amount = this.getControl('PayAmount');
    amount?.replaceOptions({ customValidators }, { emitEvent: false });
    // When the deposit is full, the form itself says so below the field.
    if (amount) amount.ShowMessage = !isFull;
  }

  checkIsSwiftAvailable(): void {
    this.getControl('CorrBankSwift')?.Control.updateValueAndValidity({ emitEvent: false });
  }

  /** Changes between the search by code and by name: a found bank stays, any other text is cleared. */
  toggleSwiftType(control: AutocompleteInputFormControlViewModel, swiftLabel: string, nameLabel: string): void {
    const found = control.findItem();
    control.replaceOptions({ label: this.SearchSwiftType === 'swift' ? swiftLabel : nameLabel }, { emitEvent: false });
    if (found?.Description) {
      offerBanks(control, [new SelectItemModel(found.Description, found.Description, String(found.Value))]);
      control.setValue(found.Description);
      return control.checkDescription();
    }
    if (!this.IsOurBank) control.setItems([]);
    control.setValue('', false, false);
    control.onChageQuery.next('');
  }

  toggleIntermediary(isShown: boolean): void {
    this.IsIntermediary = isShown;
    if (!isShown) this.setFormValue('IntermediaryBankSwift', '', true, false);
  }

  override fromModel(order?: DocumentPaymentOrderCurrModel, editMode = false, noValidation = false): void {
    if (!order) return;
    super.fromModel(order, editMode, noValidation);
    readCurrencyPayment(this, order, editMode, noValidation);
    this._chosen = undefined;
    this._owner.set(order.CorrFullname);
  }

  override updateModel(order: DocumentPaymentOrderCurrModel): void {
    super.updateModel(order);
    writeCurrencyPayment(this, order);
  }

  /** The saved payee that was chosen, or that has this name and account. Several may have the same name. */
  get chosenBeneficiary(): BeneficiaryModel | undefined {
    const [name, account] = (['CorrFullname', 'CorrAccNumber'] as const).map((field) => textOf(this.getFormValue(field)).toUpperCase());
    const namesakes = this.beneficiaries.filter(({ Fullname }) => !!name && Fullname === name);
    return namesakes.find(({ Id }) => !!Id && Id === this._chosen?.Id) ?? namesakes.find(({ Iban }) => Iban?.toUpperCase() === account);
  }

  override unsubscribeFromChanges(): void {
    super.unsubscribeFromChanges();
    this.Payer?.unsubscribeFromChanges();
  }

  private _takeBeneficiaries(beneficiaries: BeneficiaryModel[]): void {
    for (const beneficiary of beneficiaries) beneficiary.Fullname = beneficiary.Fullname?.toUpperCase();
    this.beneficiaries = beneficiaries;
  }

  private _listen(): void {
    const follow = (name: PaymentOrderCurrField, react: (value: FormValue) => void) =>
      this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(react);
    follow('PayCurrency', () => this._followCurrency());
    this.getControl('Amount')?.addValidators(({ value }) => {
      const debit = this.IsMultiCurr ? (this.PayCurrency.getDebit(parseNumber(value)) ?? 0) : 0;
      return debit > parseNumber(this.SrcProduct?.Available ?? this.SrcProduct?.Balance)
        ? { cover: { message: 'На счёте не хватит денег' } }
        : null;
    });
    follow('ChargesType', (type) => this.checkChargesType(type));
    follow('IsSelf', (isSelf) => this.toggleSelf(!!isSelf));
    follow('CorrFullname', (name) => this._followName(textOf(name).trim()));
    this._owner.onOther.pipe(takeUntil(this.takeUntil$)).subscribe(() => this._forgetPapers());
    for (const name of ['CorrAccNumber', 'CorrBankSwift', 'Files', 'NotifyReceiverPhone', 'NotifyReceiverEmail'] as const)
      // An emptied field doesn't belong to any payee.
      follow(name, (value) => value?.length && this._owner.note(textOf(this.getFormValue('CorrFullname')).trim()));
    follow('Files', (files) => (this.Files = files));
    const contacts = ['NotifyReceiverPhone', 'NotifyReceiverEmail'] as const;
    const offerContacts = (isOn: boolean) => contacts.forEach((name) => this.getControl(name)?.setDisabled(!isOn, { emitEvent: false }));
    offerContacts(false);
    follow('NotifyReceiverEnabled', (isOn) => offerContacts(!!isOn));
    needNoticeContact(this.ControlsMap.NotifyReceiverPhone, this.ControlsMap.NotifyReceiverEmail, this.takeUntil$);
    limitPayee(this);
    follow('CorrBankSwift', () => this._followBank());
    for (const name of ['CorrPlace', 'CorrAddress', 'CorrAccNumber', 'AdditionalInfo'] as const)
      keepInCapitals(this.ControlsMap[name], this.takeUntil$);
    const message =
      'В связи с введенными ограничениями со стороны банков-корреспондентов по осуществлению платежей в Евро, Ваш платеж не может быть исполнен';
    this.CorrBankSwiftControl.addValidators(
      restrictSwift(
        () => this.PayCurrency.code,
        message,
        (value) => this._toSwift(value),
      ),
    );
  }

  /** Under a new name the former payee's requisites are cleared, as the money would go to them. Those typed for the new one stay. */
  private _followName(name: string): void {
    const item = this.getControl<AutocompleteInputFormControlViewModel>('CorrFullname')?.getSelectedItem();
    const isChosen = !!item && !!name && item.Value === this.getFormValue('CorrFullname');
    if (!isChosen) {
      if (name && this._owner.isOther(name)) this.setBeneficiary(null, true);
      return;
    }
    this._owner.take(name);
    this.setBeneficiary(item.RelatedData, true);
  }

  /** The notice and the attached files were meant for the former payee. */
  private _forgetPapers(): void {
    for (const name of ['NotifyReceiverPhone', 'NotifyReceiverEmail'] as const) this.setFormValue(name, '', true, false);
    this.setFormValue('Files', null, true, false);
  }

  /** The bank decides whether the payee is a client of this bank. */
  private _followBank(): void {
    const { OwnBankSwiftPrefix } = PaymentOrderCurrOptions.Instance;
    const { swift = '' } = this.readBank();
    if (OwnBankSwiftPrefix && swiftCode.test(swift)) this.setFormValue('IsOurBank', swift.startsWith(OwnBankSwiftPrefix), false, false);
  }

  /** The whole amount can only be guaranteed for dollars from a dollar account. */
  private _followCurrency(): void {
    const { code, isOther } = this.PayCurrency;
    if (isOther !== this.IsMultiCurr) this.setMultiCurr(isOther);
    this.getControl<AmountFormControlViewModel>('Amount')?.setCurrency(code);
    const isDollar = code === 'USD' && !isOther;
    const types = this.commissionTypes.filter(({ Value }) => isDollar || Value !== guaranteed);
    this.getControl<SelectFormControlViewModel>('ChargesType')?.setItems(types);
    this.checkIsSwiftAvailable();
  }

  /** The amounts under further contracts are kept; the first contract gets the rest. */
  fillContracts(contracts: UniqueContractNumberModel[]): void {
    if (!contracts.length) return;
    this._contracts.fromModels(contracts);
    const others = contracts.flatMap(({ OperList }) => OperList).slice(1);
    const taken = round(
      others.reduce((sum, { Amount }) => sum + parseNumber(Amount), 0),
      2,
    );
    const message = 'Сумма меньше той, что уходит по другим контрактам этого платежа';
    const leavesSome: ValidatorFn = ({ value }) => (taken && parseNumber(value) <= taken ? { otherContracts: { message } } : null);
    for (const name of ['PayAmount', 'Amount'] as const)
      this.getControl(name)?.addValidators(Object.assign(leavesSome, { validatorName: 'otherContracts' }));
  }

  private _createContractForm(): UniqueContractFormViewModel {
    const codes = this.DocSettings?.get('OperCodesDateControl')?.match(/\d{5}/g) ?? [];
    return new UniqueContractFormViewModel(this.data.dealPass, this.data.operCodeItem, codes);
  }

  private _createIntermediary(): FormControlViewModel {
    const options: FormControlOptions = { label: 'SWIFT-код банка-посредника', required: false };
    return new AutocompleteInputFormControlViewModel('IntermediaryBankSwift', '', [], {
      ...options,
      allowInput: true,
      offDefaultSearch: true,
      showDescription: true,
      setSelectedItemWhenUnfocused: true,
    });
  }

  private _need(name: BeneficiaryField | 'ChargesAccId' | 'ChargesConvAccId', required: boolean): void {
    const control = this.getControl(name);
    if (!control) return;
    control.replaceOptions({ required }, { emitEvent: false });
    control.setDisabled(!required, { emitEvent: false });
  }

  /** The required fields change while the form is filled in, also those of the payer and the contracts. */
  private _countFields(): void {
    const fields = [this, this.Payer, ...this.ContractNumberFormList].flatMap(({ Controls }) => Controls);
    this.ControlCounter?.refreshCounterWithNewControls(
      fields.filter(({ Disabled, IsRequired }) => IsRequired && !Disabled),
      this.Form.valid,
    );
  }

  findCountry(code?: string | number): string | null {
    return this.data.countries.find(({ Code }) => !!code && Code === String(code))?.IntName ?? null;
  }

  /** The SWIFT code of the bank, even if it was searched by its name. */
  private _toSwift(value: string): string | undefined {
    return this.SearchSwiftType === 'swift' ? value : this.CorrBankSwiftControl.findItem(value)?.Description;
  }

  readBank(): { swift?: string; name?: string } {
    const value = textOf(this.getFormValue('CorrBankSwift')).trim();
    const item = this.CorrBankSwiftControl.findItem(value);
    return this.SearchSwiftType === 'swift'
      ? { swift: value.toUpperCase(), name: item?.Description }
      : { swift: item?.Description, name: value };
  }
}
