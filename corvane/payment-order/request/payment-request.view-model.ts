/*
 * Runs the form in which a company asks a payer for money. `initialize` stores the loaded lists,
 * lets the base class build the controls and then connects the helpers: `Payer` links name,
 * account and bank, `_vat` keeps the VAT text in the purpose in step with amount and kind of VAT,
 * and `PayCondition` decides whether the term exists. `fromModel` fills the form from a stored
 * request in an order that keeps these links from overwriting stored values, and `updateModel`
 * writes the form back. Both need `initialize` to have run.
 */
import { takeUntil } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { contragetAutocompleteFilterFn } from 'corvane/contragent/contragent-select-items';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentUlFormViewModel } from 'corvane/contragent/payee-form/contragent-ul-form.view-model';
import { PayeeFields } from 'corvane/contragent/payee-fields';
import { RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountNumberAutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/account-number-autocomplete-input-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { ChangeBikAccountService } from 'corvane/form-controls/view-models/change-bik-account.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { paymentText } from 'corvane/core/forms/validation/purpose.validator';
import { getBikControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { PaymentOrderFormOptions } from 'corvane/payment-order/form/payment-order-form.options';
import { createNdsPart } from 'corvane/payment-order/form/purpose/nds-text';
import { PurposeWithVat } from 'corvane/payment-order/form/purpose/purpose-with-vat';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { DocumentPaymentReqModel } from './document-payment-req.model';
import { PayConditions } from './pay-conditions.enum';

type PaymentRequestField =
  | 'CorrFullname'
  | 'CorrAccNumber'
  | 'CorrBankBik'
  | 'Description'
  | 'NdsTypeId'
  | 'Urgenttype'
  | 'PayCondition'
  | 'AcceptTerm'
  | 'DocNumber';

/**
 * The lists that the controls offer. Without `organizationInfo` the form still works, and the
 * company's KPP is then saved as "0".
 */
export interface PaymentRequestFormData {
  /** The priorities of payments. */
  priority: SelectItemModel[];
  ndsType: DictionaryNdsTypeModel[];
  banks: BankRuModel[];
  organizationInfo?: OrganizationInfoModel;
  contragents: ContragentModel[];
}

/**
 * Saved as the company's KPP when the organization has none or an empty one.
 */
const noKpp = '0';

/** A payment request: the payer, the purpose, and whether the payer has to accept. The money goes to `AccId`. */
export class PaymentRequestViewModel extends TransferFormBaseViewModel<DocumentPaymentReqModel, PaymentRequestField> {
  /** The payer's INN and KPP. */
  readonly ContragentRequisites = new ContragentUlFormViewModel();

  readonly Payer = new PayeeFields({
    take: (payer) => this._takePayer(payer),
    // The primary account comes first, otherwise the first in the list. An empty list gives
    // undefined.
    propose: (accounts) => accounts.find(({ CorrAccPrimary }) => CorrAccPrimary) ?? accounts[0],
  });

  /**
   * Empty lists until `initialize` replaces the whole object.
   */
  private _data: PaymentRequestFormData = { priority: [], ndsType: [], banks: [], contragents: [] };
  /**
   * The option is read through a function, so switching it while the form is open takes effect.
   */
  private readonly _vat = new PurposeWithVat(this, { isLeftToBank: () => PaymentOrderFormOptions.Instance.NoNdsInDescription });
  private readonly _changeBikAccountService = new ChangeBikAccountService();
  private readonly _payCondition: SelectItemModel[];

  /**
   * The flag changes only the wording of the two conditions. Their values stay the same, so stored
   * requests fit either wording.
   */
  constructor(renamePayCondition = false) {
    super(DocumentTypes.doc_payment_request_outgoing, DocumentModules.rozuvoz, () => new DocumentPaymentReqModel());
    this._payCondition = [
      new SelectItemModel(PayConditions.withoutAcceptance, renamePayCondition ? 'Заранее данный акцепт' : 'Без акцепта'),
      new SelectItemModel(PayConditions.withAcceptance, renamePayCondition ? 'Требует получение акцепта' : 'С акцептом'),
    ];
    this.setButtonModel([DocumentActions.save_and_sign, DocumentActions.only_save]);
  }

  /**
   * Assigned by `initialize` and also by the callback that the form manager passes to `readList`.
   */
  set AllContragents(contragents: ContragentModel[]) {
    this.Payer.renew(contragents);
  }

  /** The right VAT text, when the purpose says something else. */
  get unplacedNds(): string {
    return this._vat.unplacedNds;
  }

  override initialize(products: ProductBaseModel[], data: PaymentRequestFormData): void {
    // Has to come before the controls are built, because `getControls` takes banks, kinds of VAT
    // and priorities from here.
    this._data = data;
    this._vat.types = data.ndsType;
    super.initialize(products);
    this.getControl('AccId')?.setOptions({ label: 'Счёт зачисления' });
    this.getControl('Amount')?.setOptions({ label: 'Сумма' });
    this.ContragentRequisites.initialize();
    // INN and KPP live in a form of their own, which becomes part of this one under this name.
    this.Form.setControl('ContragentRequisites', this.ContragentRequisites.Form);
    const { CorrAccNumber, CorrBankBik } = this.ControlsMap;
    // The account control already holds this service as `accbik`. The service gets the controls
    // only now, since they have to exist first.
    this._changeBikAccountService.setControls(CorrAccNumber, CorrBankBik, data.banks);
    this.Payer.start(this, { name: 'CorrFullname', account: 'CorrAccNumber', bik: 'CorrBankBik' });
    this.AllContragents = data.contragents;
    this._vat.start();
    // Following starts before any request is loaded, so a stored condition creates the control for
    // the term by itself.
    this._follow('PayCondition', (condition) => this._askForTerm(condition === PayConditions.withAcceptance));
  }

  /**
   * `AcceptTerm` is left out on purpose: `_askForTerm` adds it once acceptance is chosen. The
   * payer's control holds an item and not a plain string, which is why `updateModel` reads its
   * `Name`.
   */
  override getControls(): FormControlViewModel[] {
    const { banks, ndsType, priority } = this._data;
    const accbik = this._changeBikAccountService;
    return [
      ...super.getControls(),
      new AutocompleteInputFormControlViewModel('CorrFullname', null, [], {
        label: 'Плательщик',
        placeholder: 'Название, ФИО или ИНН',
        required: true,
        allowInput: true,
        textarea: true,
        customValidators: paymentText,
        resultValue: 'object',
        showTextInsteadRawValue: true,
        setSelectedItemWhenUnfocused: false,
        filterFn: contragetAutocompleteFilterFn,
      }),
      new AccountNumberAutocompleteInputFormControlViewModel('CorrAccNumber', '', [], {
        label: 'Счёт плательщика',
        required: true,
        allowInput: true,
        accbik,
      }),
      new AutocompleteInputFormControlViewModel(
        'CorrBankBik',
        '',
        banks.map((bank) => new SelectItemModel(bank.Bik, bank.Bik, describeBank(bank))),
        getBikControlOptions(banks, { label: 'БИК банка плательщика' }),
      ),
      new TextAreaFormControlViewModel('Description', '', {
        label: 'Назначение платежа',
        required: true,
        maxLength: PaymentOrderFormOptions.Instance.MaxDescriptionLength,
        isOneLine: true,
        customValidators: paymentText,
      }),
      new SelectFormControlViewModel(
        'NdsTypeId',
        null,
        ndsType.map(({ Id, Caption }) => new SelectItemModel(Id, Caption ?? '')),
        { label: 'НДС', placeholder: 'Выберите вид НДС', required: true },
      ),
      new SelectFormControlViewModel('PayCondition', null, this._payCondition, { label: 'Условие оплаты', required: true }),
      new SelectFormControlViewModel('Urgenttype', null, priority, { label: 'Очерёдность платежа' }),
      new TextFormControlViewModel('DocNumber', '', { label: 'Номер документа', maxLength: 6 }),
    ];
  }

  /** The amount isn't limited by the account's balance, as the account receives the money. */
  override setProductAmount(product?: SelectProductFormControlItemViewModel | null): void {
    // Only the currency follows the account. Without a product it's reset to undefined.
    this.getControl('Amount')?.setOptions({ currency: product?.Currency });
  }

  /**
   * Fills the form step by step, and the order matters: values put with an event can trigger the
   * helpers, so dependent fields come after those they depend on. Without a request the form stays
   * as it is.
   */
  override fromModel(request?: DocumentPaymentReqModel, editMode = false, noValidation = false): void {
    if (!request) return;
    super.fromModel(request, editMode, noValidation);
    // Sets a value with an event. The type shuts out `AcceptTerm`, whose control may not exist.
    const put = (name: Exclude<PaymentRequestField, 'AcceptTerm'> | 'Amount' | 'AgreeRules', value: unknown) =>
      this.setFormValue(name, value, true, !noValidation);
    const { CorrFullname, CorrInn, CorrKpp } = request;
    this.setAccId(request.AccId, noValidation);
    // Goes in before the purpose, because a later change of the amount would rewrite a VAT text
    // that the form recognizes as its own.
    put('Amount', request.Amount ?? 0);
    put('Description', this.createDescription(request));
    // Without an event, as the purpose already contains the VAT text.
    this.setFormValue('NdsTypeId', request.NdsTypeId, false, !noValidation);
    // The user has to agree again, if the form requires it.
    if (this.ControlsMap.AgreeRules.IsRequired) put('AgreeRules', false);
    // Names the payer to whom the stored requisites belong. When the user later enters another
    // name, the old account is cleared.
    this.Payer.owner.set(CorrFullname);
    // The stored name becomes an item whose value and label are the same, as the payer need not be
    // in the directory.
    put('CorrFullname', CorrFullname ? new SelectItemModel(CorrFullname, CorrFullname) : null);
    // Comes after the name, whose event may reach `_takePayer` and replace INN and KPP.
    this.ContragentRequisites.fromModel(Object.assign(new ContragentRequisitesModel(), { Inn: CorrInn, Kpp: CorrKpp }), noValidation);
    put('CorrAccNumber', request.CorrAccNumber ?? '');
    put('CorrBankBik', request.CorrBankBik ?? '');
    // Has to precede the term: its event makes `_askForTerm` add or remove the control that the
    // next line fills.
    put('PayCondition', request.PayCondition);
    this.setFormValue('AcceptTerm', request.AcceptTerm ?? '', true, !noValidation);
    put('Urgenttype', request.Urgenttype);
    // A copy gets no number from the original.
    if (editMode) put('DocNumber', request.DocNumber ?? '');
  }

  override updateModel(request: DocumentPaymentReqModel): void {
    super.updateModel(request);
    const { Inn, Kpp } = this.ContragentRequisites.toModel();
    Object.assign(request, {
      Kpp: this._data.organizationInfo?.KPP || noKpp,
      CorrFullname: this.getFormValue('CorrFullname')?.Name,
      CorrInn: Inn,
      CorrKpp: Kpp,
    });
    // Null becomes undefined. If the term's control has been removed, its value is undefined too,
    // which wipes a term that the request had before.
    for (const name of [
      'CorrAccNumber',
      'CorrBankBik',
      'Description',
      'NdsTypeId',
      'PayCondition',
      'AcceptTerm',
      'Urgenttype',
      'DocNumber',
    ] as const)
      Object.assign(request, { [name]: this.getFormValue(name) ?? undefined });
    // Replaces the raw purpose that the loop has just copied, so it must stay behind the loop. The
    // trim removes the space left by a deleted VAT text: "Поставка " is saved as "Поставка".
    request.Description = this._vat.complete(this._vat.written.text).trimEnd();
  }

  /**
   * Choosing a bank brings in the payer's account there, while a number unknown to the directory
   * is kept.
   */
  _refillAccNumberByBik(bik: string): void {
    this.Payer.refillAccNumberByBik(bik);
  }

  _refillBikByAccNumber(accNumber: string): void {
    this.Payer.refillBikByAccNumber(accNumber);
  }

  /** Replaces the VAT text that the form has written before. */
  updateDescriptionNds(ndsTypeId?: DictionaryNdsTypeModel['Id'] | null, amount: number = this.getFormValue('Amount') ?? 0): void {
    // An unknown or empty kind of VAT changes nothing. Without an argument the form's amount is
    // used, or 0 if it's empty.
    if (this._vat.find(ndsTypeId)) this._vat.update(ndsTypeId, amount);
  }

  /** The purpose of a stored request. If the request has no kind of VAT, the VAT text that a form has written is removed. */
  createDescription({ Amount, Description = '', NdsTypeId }: DocumentPaymentReqModel): string {
    const type = this._vat.find(NdsTypeId);
    // Not just a lookup: this tells `_vat` what the stored purpose already contains, so that the
    // next change of the amount replaces the text. Without a purpose or an amount there is no kind
    // to settle.
    this._vat.settle(Description && Amount ? type : undefined, Amount, Description);
    // With a known kind the text is left as stored. Without an amount there is no VAT text to
    // compare with.
    if (type || !Amount) return Description;
    // Builds the text of each kind for this amount and looks for it. For 1000 and 20%, "НДС 20% -
    // 200.00 р." is found in "Поставка НДС 20% - 200.00 р.", leaving "Поставка ". The check for an
    // empty `nds` matters because any string includes the empty one.
    const unnamed = this._data.ndsType.map((other) => createNdsPart(other, Amount).trim()).find((nds) => nds && Description.includes(nds));
    return unnamed ? Description.replace(unnamed, '') : Description;
  }

  /**
   * The payer's requisites have subscriptions of their own, which the base class doesn't end here.
   */
  override unsubscribeFromChanges(): void {
    super.unsubscribeFromChanges();
    this.ContragentRequisites.unsubscribeFromChanges();
  }

  /**
   * The subscription lasts until `takeUntil$` emits.
   */
  private _follow(name: PaymentRequestField, act: (value: FormValue) => void): void {
    this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(act);
  }

  /**
   * Called without a payer, it clears INN and KPP, so the previous payer's values don't remain.
   * Validation is skipped, as the user hasn't typed these values.
   */
  private _takePayer({ Inn, Kpp }: Partial<ContragentModel> = {}): void {
    this.ContragentRequisites.fromModel(Object.assign(new ContragentRequisitesModel(), { Inn, Kpp }), true);
  }

  private _askForTerm(isAsked: boolean): void {
    if (!isAsked) return this.removeControl('AcceptTerm');
    // A repeated event must not replace the control, or a term already entered would be lost.
    if (this.getControl('AcceptTerm')) return;
    // Starts empty and required, so the user has to enter it. Three digits allow at most 999 days.
    this.setControl(
      new TextFormControlViewModel('AcceptTerm', '', {
        required: true,
        label: 'Срок для акцепта',
        hint: 'Необходимо ввести кол-во дней',
        hintPosition: HintPosition.WITHIN,
        maxLength: 3,
        regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
        inputMode: 'numeric',
      }),
    );
  }
}

/**
 * Describes a bank in the list of BIKs. The correspondent account is added only if there is one,
 * so no bare label is left behind the name.
 */
function describeBank({ CorrAccount, Name }: BankRuModel): string {
  return CorrAccount ? `${Name}  К/С ${CorrAccount}` : Name; // untranslated
}
