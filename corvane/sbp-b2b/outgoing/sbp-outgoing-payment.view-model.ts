import { debounceTime, Subject, takeUntil } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { round } from 'corvane/core/utils/number.utils';
import { getVatSum } from 'corvane/core/utils/vat.utils';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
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
import { getPurposeValidator } from 'corvane/core/forms/validation/purpose.validator';
import { isSet } from 'corvane/core/utils/flag.utils';
import {
  _individualNdsPatternWithPercent,
  deniesNds,
  findFreeNdsWords,
  longSum,
  namesNdsRate,
  namesNdsSum,
  tellsNds,
  tellsNdsSum,
} from 'corvane/payment-order/form/purpose/nds-text';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { SbpOutgoingPaymentModel } from './sbp-outgoing-payment.model';
import { dynamicCode, SbpPaymentInfoDto } from './sbp-payment-info.dto';

export type OutgoingPaymentField =
  'Account' | 'Amount' | 'Commission' | 'PaymentPurpose' | 'TotalTaxAmount' | 'NdsTypeId' | 'IndividualNds' | 'IsNotify' | 'Email';

/** The kind of VAT for which the user enters the rate. */
const individualRate = '3477774';
/** A former rate and the VAT of tax agents: payments by a code don't need them. */
const notOffered = ['4084', '12767363'];
/** The commission is asked for after a pause of so many milliseconds in typing. */
const quietTime = 500;
const withoutVat = 'НДС не облагается';
const longestPurpose = 210;
const createVatText = (vat: number) => `НДС ${vat.toFixed(2)} руб.`;
/** The VAT text that the form adds to the purpose, also after the user has shortened it. */
const vatText = new RegExp(String.raw`\s*НДС (?!${longSum})\d+[.,-]\d\d?(?![\d%])(?: р(?:у|уб|убля|ублей)?(?![а-яё])\.?)?`, 'g');

/** A purpose that tells a rate may have the sum behind it. Other words about VAT stand alone, so that nothing contradicts them. */
function goesWith(vat: string, purpose: string): boolean {
  if (tellsNdsSum(purpose.replace(_individualNdsPatternWithPercent, '').replace(vatText, ''))) return false;
  const words = findFreeNdsWords(purpose);
  return !words || (words.endsWith('%') && /[1-9]/.test(vat));
}

/** A payment by a QR code or a link: the code names the payee, and the user fills in what it leaves open. */
export class SbpOutgoingPaymentViewModel extends DocumentCreateFormViewModel<SbpOutgoingPaymentModel, OutgoingPaymentField> {
  override readonly PayerField = 'Account';
  override ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1)];

  /** Asks for the commission anew. */
  readonly AmountChanged$ = new Subject<void>();
  isLoadingCommission = false;
  /** Why the commission is unknown. */
  commissionError = '';

  isShowEmail = false;
  isShowNdsType = false;
  isShowIndividualNds = false;
  isShowNdsFree = false;

  constructor(
    public accounts: SelectProductFormControlItemViewModel[] = [],
    public info: SbpPaymentInfoDto = {},
    public ndsTypes: DictionaryNdsTypeModel[] = [],
    readonly qrcId = '',
    public internalTxRef = '',
  ) {
    super(DocumentTypes.outgoing_sbp_transfers_b2b, DocumentModules.rozuvoz, () => new SbpOutgoingPaymentModel());
  }

  /** The values in the code; undefined where the user has to fill them in. */
  get Amount(): number | undefined {
    return Number(this.info.qrcPayAmount) || undefined;
  }
  get PaymentPurpose(): string | undefined {
    return this.info.rcvPaymentPurpose || undefined;
  }
  get TaxAmount(): number | undefined {
    return Number(this.info.rcvSumTax) || undefined;
  }
  get BrandName(): string | undefined {
    return this.info.rcvTSPName;
  }
  get LegalName(): string | undefined {
    return this.info.rcvLegalEntityName;
  }
  get INN(): string | undefined {
    return this.info.rcvInn;
  }
  get BIC(): string | undefined {
    return this.info.rcvBIC;
  }

  /** The commission for the current amount and account. */
  get commission(): number | undefined {
    return this.getFormValue('Commission') ?? undefined;
  }

  /** The text of the chosen kind of VAT, if the purpose speaks about VAT in words that stay and that don't say the same. */
  get unplacedNds(): string {
    if (!this.getFormValue('NdsTypeId') || !this.getFormValue('Amount') || this.isShowIndividualNds) return '';
    const vat = Number(this.getFormValue('TotalTaxAmount'));
    const purpose = this._writeVat(createVatText(vat));
    const rate = parseInt(this._type?.NdsRate ?? '', 10);
    // The right sum is also added behind another rate.
    if (rate && findFreeNdsWords(purpose).endsWith('%') && !namesNdsRate(purpose, rate)) return `НДС ${rate}% - ${vat.toFixed(2)} руб.`;
    return !tellsNds(purpose) || namesNdsSum(purpose, vat) || (!vat && deniesNds(purpose)) ? '' : createVatText(vat);
  }

  override initialize(): void {
    super.initialize();
    this._applyVatCase();
    if (this.Amount) this.ControlsMap.Amount.setReadonly(true);
    if (this.PaymentPurpose) this.ControlsMap.PaymentPurpose.setReadonly(true);

    this._follow('Amount', () => this._forgetCommission());
    this._follow('Amount', () => this._reckonVat());
    this._follow('Account', () => this._followAccount());
    this._follow('NdsTypeId', (id) => this._chooseVat(id));
    this._follow('IndividualNds', () => this._reckonVat());
    this.ControlsMap.PaymentPurpose.OnBlur.pipe(takeUntil(this.takeUntil$)).subscribe(() => this._restoreVat());
    this._follow('IsNotify', (isOn) => this._showEmail(Boolean(isOn)));
    this._askForCommission('Amount', (amount) => Boolean(amount));
    this._askForCommission('Account', (account) => Boolean(account));

    this._showEmail(false);
    this._followAccount();
    if (this.Amount && this.accounts.length === 1) this.AmountChanged$.next();
  }

  override getControls(): FormControlViewModel[] {
    const types = this._offeredTypes.map(({ Caption, Id }) => new SelectItemModel(String(Id), Caption ?? ''));
    const [only, ...others] = this.accounts;
    return [
      new SelectProductFormControlViewModel('Account', others.length ? null : only, this.accounts, {
        required: true,
        label: 'Счёт списания',
        placeholder: 'Выберите счёт',
      }),
      new AmountFormControlViewModel('Amount', this.Amount, {
        required: true,
        label: 'Сумма перевода',
        currency: 'RUB',
        minValue: 0.01,
        showFastButton: false,
      }),
      // Required, so that nobody signs a payment without seeing the commission.
      new AmountFormControlViewModel('Commission', null, { required: true, label: 'Комиссия' }),
      new TextAreaFormControlViewModel('PaymentPurpose', this.PaymentPurpose ?? '', {
        required: true,
        label: 'Назначение платежа',
        maxLength: this.PaymentPurpose ? undefined : longestPurpose,
        maxRows: 8,
        isOneLine: true,
        // A purpose from the code can't be changed, so it isn't checked.
        customValidators: this.PaymentPurpose
          ? []
          : getPurposeValidator((text) => text.replace(vatText, '').replace(withoutVat, '').trim()),
      }),
      new AmountFormControlViewModel('TotalTaxAmount', this.TaxAmount, { required: false, label: 'Сумма НДС', showFastButton: false }),
      new SelectFormControlViewModel('NdsTypeId', null, types, { required: false, label: 'НДС' }),
      new AmountFormControlViewModel('IndividualNds', null, {
        required: false,
        disabled: true,
        label: 'Ставка НДС, %',
        fractionSize: 0,
        maxValue: 100,
        showFastButton: false,
      }),
      new SwitchToggleFormControlViewModel('IsNotify', false, { label: 'Отправить уведомление на e-mail' }),
      new TextFormControlViewModel('Email', '', {
        required: true,
        label: 'E-mail',
        inputMode: 'email',
        maxLength: 100,
        customValidators: ValidationService.emailValidator,
      }),
    ];
  }

  /** The buttons are disabled until the payment is complete. */
  override setFormValid(valid: boolean): void {
    super.setFormValid(valid);
    for (const button of this.ButtonModels) button.Disabled = !valid;
  }

  updateCommission(value: number): void {
    this.isLoadingCommission = false;
    this.commissionError = '';
    this.setFormValue('Commission', value, true, false);
    this._limitAmount();
  }

  /** Only keeps the id, so that the next save changes the same document. */
  override fromModel(document?: SbpOutgoingPaymentModel): void {
    this.Id = document?.Id;
  }

  override updateModel(document: SbpOutgoingPaymentModel): void {
    const { info } = this;
    const account = this.getFormValue('Account') as SelectProductFormControlItemViewModel | null;
    const email = this.isShowEmail && this.getFormValue('Email');
    const vat = this.getFormValue('TotalTaxAmount');
    document.Payment = {
      accId: account?.Id,
      amount: this.getFormValue('Amount'),
      commissionAmount: this.getFormValue('Commission'),
      rcvBic: info.rcvBIC,
      rcvBankName: info.rcvBankNameRus,
      ...(email ? { email } : {}),
      memberRef: info.rcvBank,
      description: this.getFormValue('PaymentPurpose'),
      takeTaxNds: info.rcvTakeTax,
      ...(vat ? { totalTaxNdsAmount: vat } : {}),
      qrcRef: info.qrcRef,
      qrcType: info.rcvQrcType,
      agentRef: info.sbpQrcAgentRef,
      legalRef: info.rcvLegalEntityRef,
      legalName: info.rcvLegalEntityName,
      corrInn: info.rcvInn,
      merchantRef: info.rcvTSPRef,
      brandName: info.rcvTSPName,
      address: info.rcvTSPAddress,
      mcc: info.rcvMCC,
      commissionCurrIso: (account?.ProductModel as ProductBaseModel | undefined)?.CurrencyCode,
      internalTxRef: this.internalTxRef,
    };
  }

  private get _offeredTypes(): DictionaryNdsTypeModel[] {
    return this.ndsTypes.filter(({ Id }) => !notOffered.includes(String(Id)));
  }

  private get _type(): DictionaryNdsTypeModel | undefined {
    return this._offeredTypes.find(({ Id }) => String(Id) === this.getFormValue('NdsTypeId'));
  }

  private _applyVatCase(): void {
    const { NdsTypeId, PaymentPurpose, TotalTaxAmount } = this.ControlsMap;
    const takesVat = isSet(this.info.rcvTakeTax);
    if ((takesVat && this.info.rcvQrcType === dynamicCode) || this.TaxAmount) TotalTaxAmount.setReadonly(true);
    else if (takesVat) {
      this.isShowNdsType = true;
      NdsTypeId.replaceOptions({ required: true }, { emitEvent: false });
    } else {
      TotalTaxAmount.setReadonly(true);
      this.isShowNdsFree = true;
      PaymentPurpose.setValue(this._addVat(PaymentPurpose.CurrentValue ?? '', withoutVat), true, false);
    }
  }

  private _chooseVat(id?: string | null): void {
    this.isShowIndividualNds = id === individualRate;
    this.ControlsMap.IndividualNds.replaceOptions(
      { required: this.isShowIndividualNds, disabled: !this.isShowIndividualNds },
      { emitEvent: false },
    );
    this._reckonVat();
  }

  /** Runs at each change of the amount: the purpose must name the VAT that the amount contains. */
  private _reckonVat(): void {
    const type = this._type;
    const rate = this.isShowIndividualNds ? this.getFormValue('IndividualNds') : parseInt(type?.NdsRate ?? '', 10) || 0;
    if (!type || rate === null) return;
    const vat = getVatSum(this.getFormValue('Amount') ?? 0, rate, this.isShowIndividualNds || Boolean(type.NdsInAmount));
    this.setFormValue('PaymentPurpose', this._writeVat(createVatText(vat)), true, false);
    this.setFormValue('TotalTaxAmount', vat, true, false);
  }

  /** Replaces only the VAT text and keeps the user's own words, also around it. */
  private _writeVat(vat: string): string {
    const typed = String(this.getFormValue('PaymentPurpose') ?? '').trim();
    // The user may have written the sum as "в т.ч. НДС 20% - 100 руб.".
    const [words, ...more] = typed.match(_individualNdsPatternWithPercent) ?? [];
    const purpose = words && !more.length ? typed.replace(words, vat) : typed;
    const [former, ...others] = purpose.match(vatText) ?? [];
    const isWithin = former && !others.length && purpose.indexOf(former) > 0 && !purpose.endsWith(former);
    if (isWithin && !this.PaymentPurpose) return purpose.replace(former.trim(), vat);
    return this._addVat(this.PaymentPurpose ?? purpose.replace(vatText, ''), vat);
  }

  /** The user may have typed over the VAT text, or only behind it. Within their own words it stays where it is. */
  private _restoreVat(): void {
    const purpose = String(this.getFormValue('PaymentPurpose') ?? '').trim();
    const own = purpose.replace(withoutVat, '').trim();
    const vat = this.isShowNdsFree ? withoutVat : createVatText(Number(this.getFormValue('TotalTaxAmount')));
    const isRight = purpose.indexOf(vat) > 0 && (this.isShowNdsFree || goesWith(vat, purpose));
    if (this.PaymentPurpose || !own || isRight) return;
    if (!this.isShowNdsFree) this._reckonVat();
    else if (!tellsNds(own)) this.setFormValue('PaymentPurpose', this._addVat(own, withoutVat), true, false);
  }

  /** A purpose from the code can't be shortened: without room for the VAT text it stays as it is. The VAT is also sent by itself. */
  private _addVat(purpose: string, vat: string): string {
    // The VAT text may have stood before the user's own words: "НДС 20.00 руб., за кабель".
    const own = this.PaymentPurpose ? purpose : purpose.replace(/^[\s,;.]+/, '');
    if (!goesWith(vat, own)) return own.trimEnd();
    const whole = `${own.trimEnd()} ${vat}`;
    return this.PaymentPurpose && whole.length > longestPurpose ? purpose : whole;
  }

  private _showEmail(isShown: boolean): void {
    this.isShowEmail = isShown;
    this.ControlsMap.Email.setDisabled(!isShown);
  }

  override setProductAmount(): void {
    this._limitAmount();
  }

  private _followAccount(): void {
    this._forgetCommission();
    this._limitAmount();
  }

  /** The account has to cover the amount and the commission. */
  private _limitAmount(): void {
    const account = this.getFormValue('Account') as SelectProductFormControlItemViewModel | null;
    if (!account) return;
    const Balance = round(account.BalanceWithoutLimit - (this.commission ?? 0), 2);
    this.getControl<AmountFormControlViewModel>('Amount')?.setProduct({ Currency: account.Currency, Balance });
  }

  private _forgetCommission(): void {
    this.isLoadingCommission = false;
    this.commissionError = '';
    if (this.commission === undefined) return;
    this.setFormValue('Commission', null, true, false);
    this._limitAmount();
  }

  private _askForCommission(name: OutgoingPaymentField, isWorthIt: (value: FormValue) => boolean): void {
    this.valueChanges(name)
      .pipe(debounceTime(quietTime), takeUntil(this.takeUntil$))
      .subscribe((value) => isWorthIt(value) && this.AmountChanged$.next());
  }

  private _follow(name: OutgoingPaymentField, react: (value: FormValue) => void): void {
    this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(react);
  }
}
