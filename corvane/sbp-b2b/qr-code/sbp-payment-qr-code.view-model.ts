/*
 * Runs the form in which a company orders a QR code for one or for repeated payments. `initialize`
 * stores the lists, lets the base class set up the controls and then subscribes to their changes.
 * Each change updates state derived from the controls: the name of the trade point, the validity
 * of the lifetime, the kinds of VAT on offer and the VAT sum. `updateModel` finally copies
 * controls and derived state into the request, so the VAT has to be calculated by then.
 */
import { takeUntil } from 'rxjs';

import { getVatSum } from 'corvane/core/utils/vat.utils';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { paymentText } from 'corvane/core/forms/validation/purpose.validator';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import type { SbpMerchantDto } from 'corvane/sbp-b2b/data/sbp-service.dto';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { SpbPaymentQrCodeModel } from './sbp-payment-qr-code.model';

export type QrCodeField =
  | 'AccId'
  | 'Merchants'
  | 'WithoutAmount'
  | 'Amount'
  | 'Description'
  | 'Url'
  | 'Uip'
  | 'Day'
  | 'Hour'
  | 'Minutes'
  | 'NdsTypeId'
  | 'IndividualNds';

/**
 * 90 days: 90 * 1440.
 */
const MAX_LIFE_TIME_INTERVAL_IN_MINUTES = 129_600;
const MINUTES_PER_DAY = 1440;
const MINUTES_PER_HOUR = 60;
/**
 * Three days in minutes, used when the user enters no lifetime.
 */
const defaultLifeTime = 4320;

/** The payment is subject to VAT, but the code doesn't state its sum: the payer calculates it. */
const taxed = '1';
/**
 * Stands beside the dictionary's kinds in the same select. `_currentType` searches by `Id`, so 100
 * must differ from the ids of the kinds offered with it.
 */
const taxedType = Object.assign(new DictionaryNdsTypeModel(), {
  Id: 100,
  UniqueCode: taxed,
  NdsRate: '',
  NdsTemplate: '',
  NdsNo: false,
  NdsInAmount: false,
  Caption: 'НДС облагается',
  Description: 'НДС облагается',
});

/** The form of a QR code with its payment link. */
export class SbpPaymentQrCodeViewModel extends DocumentCreateFormViewModel<SpbPaymentQrCodeModel, QrCodeField> {
  isSingleQrCode = false;
  /**
   * The words about VAT that belong to the current amount and rate; empty when no sum can be
   * stated.
   */
  NdsTemplate = '';
  NameTsp?: string;
  showIndividualBid = false;
  timeIntervalIsValid = true;
  ShowNdsTypeAttention = true;
  ShowAmountControl = true;

  private _accounts: AccountModel[] = [];
  private _merchants: SbpMerchantDto[] = [];
  private _ndsTypes: DictionaryNdsTypeModel[] = [];
  /**
   * The kinds on offer now: either all of `_ndsTypes` or the short list for a code without an
   * amount. `_currentType` searches only here.
   */
  private _currentTypes: DictionaryNdsTypeModel[] = [];
  /** In kopecks; empty without any. */
  private _vatSum = '';

  constructor() {
    super(DocumentTypes.payment_link_request, DocumentModules.rozuvoz, () => new SpbPaymentQrCodeModel());
    this.ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и создать', 10)];
  }

  override initialize(
    accounts: AccountModel[] = [],
    merchants: SbpMerchantDto[] = [],
    ndsTypes: DictionaryNdsTypeModel[] = [],
    isSingle = false,
  ): void {
    // The lists have to be stored before `super.initialize()`, because `getControls` builds the
    // selects from them.
    this._accounts = accounts;
    this._merchants = merchants;
    this._ndsTypes = this._currentTypes = ndsTypes;
    this.isSingleQrCode = isSingle;
    super.initialize();
    this.subscribeForValueChanges();
    // A single trade point is already selected when the control is created, before anyone listens
    // for changes, so its name is looked up once by hand.
    this._nameMerchant();
  }

  override getControls(): FormControlViewModel[] {
    // With exactly one account or trade point it is preselected; with none or several the user
    // starts from an empty choice.
    const accounts = SelectProductFormControlItemViewModel.prepareBaseData(this._accounts);
    const merchants = this._merchants.map(
      ({ addressTsp, merchantRef, nameTtTsp }) => new SelectItemModel(merchantRef, nameTtTsp, addressTsp),
    );
    const time = { required: false, fractionSize: 0, showFastButton: false };
    return [
      new SelectProductFormControlViewModel('AccId', accounts.length === 1 ? accounts[0] : null, accounts, {
        required: true,
        label: 'Счёт зачисления',
        placeholder: 'Выберите счёт',
      }),
      new SelectFormControlViewModel('Merchants', merchants.length === 1 ? merchants[0].Value : null, merchants, {
        required: true,
        label: 'Торговая точка',
        showDescription: true,
      }),
      new SwitchToggleFormControlViewModel('WithoutAmount', false, { label: 'Без суммы: её укажет плательщик' }),
      new AmountFormControlViewModel('Amount', null, {
        required: true,
        label: 'Сумма',
        currency: 'RUB',
        minValue: 0.01,
        showFastButton: false,
      }),
      new TextAreaFormControlViewModel('Description', '', {
        required: false,
        label: 'Назначение платежа',
        maxLength: 140,
        isOneLine: true,
        customValidators: paymentText,
      }),
      new TextFormControlViewModel('Url', '', {
        required: false,
        label: 'Адрес сайта для возврата',
        placeholder: 'https://',
        maxLength: 1024,
        customValidators: ({ value }) =>
          !value || /^https?:\/\/\S+\.\S+/i.test(value) ? null : { url: { message: 'Укажите адрес сайта' } },
      }),
      new TextFormControlViewModel('Uip', '', { required: false, label: 'УИП', maxLength: 25, regexpReplaceMask: /[^\dA-Za-z]/g }),
      new AmountFormControlViewModel('Day', null, { ...time, label: 'Дни' }),
      new AmountFormControlViewModel('Hour', null, { ...time, label: 'Часы' }),
      new AmountFormControlViewModel('Minutes', null, { ...time, label: 'Минуты' }),
      new SelectFormControlViewModel('NdsTypeId', null, this._toItems(), { required: true, label: 'НДС' }),
      new AmountFormControlViewModel('IndividualNds', null, {
        required: false,
        disabled: true,
        label: 'Ставка НДС, %',
        maxValue: 100,
        autoFractionZero: false,
        showFastButton: false,
      }),
    ];
  }

  /**
   * Needs the controls to exist. Call it once per form: a second call would add a second set of
   * subscriptions, and every handler would run twice.
   */
  subscribeForValueChanges(): void {
    this._follow(['WithoutAmount'], () => this._followAmountSwitch());
    this._follow(['Merchants'], () => this._nameMerchant());
    this._follow(['Day', 'Hour', 'Minutes'], () => this._checkLifeTime());
    this._follow(['NdsTypeId'], () => this._followVatType());
    this._follow(['Amount', 'IndividualNds'], () => this.calculateNds());
  }

  /** Offers the kinds of VAT for a code without an amount, which can't state the sum of VAT. */
  filterNdsType(): void {
    // Builds a new array and leaves `_ndsTypes` whole, so that the full list can come back when
    // the user wants an amount again.
    this._currentTypes = [...this._ndsTypes.filter(({ UniqueCode }) => UniqueCode === NdsTypesUniqueCodes.WITHOUT_NDS), taxedType];
    this._offerTypes();
  }

  /** In minutes. */
  getLinkLifeTime(): number {
    const numberOf = (name: QrCodeField) => Number(this.getFormValue(name) ?? 0);
    // One day, 2 hours and 30 minutes give 1440 + 120 + 30 = 1590. The default replaces only a
    // total of zero, since `||` is applied after the additions.
    return numberOf('Day') * MINUTES_PER_DAY + numberOf('Hour') * MINUTES_PER_HOUR + numberOf('Minutes') || defaultLifeTime;
  }

  /**
   * Derives `_vatSum` and `NdsTemplate` from the kind of VAT, the amount and the rate. Both are
   * emptied before the early return, so nothing remains from a kind chosen earlier.
   */
  calculateNds(): void {
    const type = this._currentType;
    const amount: number = this.getFormValue('Amount') ?? 0;
    // An empty rate, or one that isn't a number, counts as 0.
    const rate = Number(this.showIndividualBid ? (this.getFormValue('IndividualNds') ?? 0) : type?.NdsRate) || 0;
    this._vatSum = '';
    this.NdsTemplate = '';
    if (!type || type.UniqueCode === taxed) return;
    const vat = getVatSum(amount, rate, Boolean(type.NdsInAmount));
    const isFree = type.UniqueCode === NdsTypesUniqueCodes.WITHOUT_NDS;
    this.NdsTemplate = isFree ? 'Без НДС' : `В т.ч. НДС ${rate}% - ${vat.toFixed(2)} p.`; // untranslated
    // Rounding removes the error of binary fractions: 19.99 * 100 is 1998.9999999999998 and
    // becomes "1999". Without VAT the text stays empty, which `updateModel` takes as no sum.
    if (vat > 0) this._vatSum = String(Math.round(vat * 100));
  }

  override updateModel(request: SpbPaymentQrCodeModel): void {
    // The account control holds a whole item, of which only `Value` is sent; the trade point
    // control holds the `merchantRef` itself.
    request.AccId = this.getFormValue('AccId')?.Value;
    request.LinkType = this.isSingleQrCode ? '1' : '2';
    request.MerchantRef = this.getFormValue('Merchants');
    // An empty amount and 0 both become null, which leaves the amount to the payer.
    request.Amount = this.getFormValue('Amount') || null;
    request.PaymentPurpose = this.getFormValue('Description');
    request.RedirectUrl = this.getFormValue('Url');
    // A code for repeated payments gets no lifetime, whatever the fields contain.
    if (this.isSingleQrCode) request.LinkLifeTime = this.getLinkLifeTime();
    // There are two ways to be subject to VAT: with a sum in kopecks, or with the kind `taxed`,
    // for which the sum is sent as null.
    if (this._vatSum || this._currentType?.UniqueCode === taxed) {
      request.TakeTax = true;
      request.TotalTaxAmount = this._vatSum || null;
    }
    request.QrcIsNeeded = true;
    request.Uip = this.getFormValue('Uip');
    request.NameTtTsp = this.NameTsp;
  }

  /**
   * Ids are compared as text, because the select items are made with `String(Id)`. Undefined when
   * nothing is chosen or the chosen kind isn't on offer now.
   */
  private get _currentType(): DictionaryNdsTypeModel | undefined {
    return this._currentTypes.find(({ Id }) => String(Id) === this.getFormValue('NdsTypeId'));
  }

  private _toItems(): SelectItemModel[] {
    return this._currentTypes.map(({ Caption, Id }) => new SelectItemModel(String(Id), Caption ?? ''));
  }

  private _offerTypes(): void {
    this.getControl<SelectFormControlViewModel>('NdsTypeId')?.setItems(this._toItems());
    // Called directly, so that the rate field and the VAT sum fit the new list even if the select
    // reports no change.
    this._followVatType();
  }

  private _followAmountSwitch(): void {
    this.ShowAmountControl = !this.getFormValue('WithoutAmount');
    // Otherwise the code would still contain the amount that was typed before.
    if (!this.ShowAmountControl) this.setFormValue('Amount', null, true, false);
    this.ControlsMap.Amount.setDisabled(!this.ShowAmountControl);
    // Both branches end in `_followVatType` and thus in `calculateNds`, so the VAT sum of the
    // former amount doesn't outlive the switch.
    if (this.ShowAmountControl) {
      this._currentTypes = this._ndsTypes;
      this._offerTypes();
    } else this.filterNdsType();
  }

  private _followVatType(): void {
    // Has to be set before `calculateNds`, which decides by it whether the rate comes from the
    // user's field or from the dictionary.
    this.showIndividualBid = this._currentType?.UniqueCode === NdsTypesUniqueCodes.INDIVIDUAL_NDS;
    this.ShowNdsTypeAttention = !this._currentType;
    this.ControlsMap.IndividualNds.replaceOptions(
      { required: this.showIndividualBid, disabled: !this.showIndividualBid },
      { emitEvent: false },
    );
    this.calculateNds();
  }

  private _nameMerchant(): void {
    // Without a matching trade point the name becomes undefined, so a former name isn't sent with
    // the request.
    this.NameTsp = this._merchants.find(({ merchantRef }) => merchantRef === this.getFormValue('Merchants'))?.nameTtTsp;
  }

  private _checkLifeTime(): void {
    // The limit itself is allowed: 90 days pass, 90 days and one minute (129601) don't. Codes for
    // repeated payments pass with any value, as their lifetime isn't sent.
    this.timeIntervalIsValid = !this.isSingleQrCode || this.getLinkLifeTime() <= MAX_LIFE_TIME_INTERVAL_IN_MINUTES;
  }

  /**
   * Subscribes to each control separately until `takeUntil$` emits. The handlers read the form
   * anew instead of using the passed value, since several of them depend on more than one control.
   */
  private _follow(names: QrCodeField[], react: (value: FormValue) => void): void {
    for (const name of names) this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(react);
  }
}
