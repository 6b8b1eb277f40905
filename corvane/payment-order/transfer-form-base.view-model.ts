import { ValidatorFn } from '@angular/forms';
import { filter, takeUntil } from 'rxjs';

import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { maxValueWarning } from 'corvane/core/utils/constants';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { isDueLater } from 'corvane/document/kinds/payment-cover';
import { CorrDirectionRequisitesModel } from 'corvane/document/models/corr-direction-requisites.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { RateTransferResponse } from 'corvane/document/models/transfer-responses';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { RequisitIconTypes } from 'corvane/shared/components/icon/requisit-icon-types';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { RequisitItemViewModel } from 'corvane/shared/view-models/requisit-item.view-model';
import { TemplateDescriptionModel } from 'corvane/template/template-description.model';
import { TemplateDescriptionViewModel } from 'corvane/template/template-description.view-model';
import { TemplateTransferFormViewModel } from 'corvane/template/template-transfer-form.view-model';
import { TemplateModel } from 'corvane/template/template.model';
import { CommissionDescription } from './commission/commission-description';
import { createTransferButtons } from './transfer-buttons';

const noHint = { hint: '' };
const mainAccountHint = {
  hint: 'В данном платежном документе можно выбрать только основной счет должника',
  hintPosition: HintPosition.WITHIN,
};

export type TransferField = 'AccId' | 'Amount' | 'AgreeRules' | 'CreateAnother';

/** A transfer with the payee's account, from which a template can be created. */
export type TransferDocument = DocumentTransferBaseModel & {
  CorrDirection?: CorrDirectionRequisitesModel;
  Template?: TemplateDescriptionModel;
};

/**
 * Base for the forms of all transfers: the paying account, an amount within its balance, the consent to the rules, the commission,
 * and the template from which the form was opened or that it creates.
 */
export abstract class TransferFormBaseViewModel<
  TModel extends TransferDocument = TransferDocument,
  TName extends string = TransferField,
> extends DocumentCreateFormViewModel<TModel, TName | TransferField> {
  SrcProducts: SelectProductFormControlItemViewModel[] = [];
  SrcProductsBase: ProductBaseModel[] = [];
  SrcProduct?: SelectProductFormControlItemViewModel;
  /** The amount may not exceed the account's balance. */
  StrictMaxAmount = true;
  /** A credit pays, so the amount may exceed the account's balance. */
  IsPaidByCredit = false;
  /** The account's overdraft pays what is missing. */
  HasOverdraft = false;
  /** A company in bankruptcy can only pay from its main account. */
  isBankruptPayment = false;

  /** The commission, after the user has asked for it. */
  commissions?: CommissionDescription;
  /** The draft that the bank has saved to calculate the commission. It is deleted with the form, unless the user saves the payment. */
  PricedId?: DocumentId;
  /** The total commission, which some forms keep up to date. */
  Commission?: number;
  CommissionInfo?: unknown;
  LoadingComission = false;
  CommissionError = false;
  CommissionErrorText = '';
  /** The amount and the commission together exceed the account's balance. */
  PayAmountError = false;
  /** The bank's last answer about the exchange rate. */
  Rate?: RateTransferResponse;

  readonly TemplateModel = new TemplateDescriptionViewModel();
  readonly TemplateForm = new TemplateTransferFormViewModel();
  /** The template from which the payment is made. */
  TemplateId?: DocumentId;
  /** The form changes a template, without a payment. */
  EditTemplate = false;

  protected _ignoreDepositsAndCredits = false;
  /** The smallest amount; -1 allows no amount at all. */
  protected _minNumberValidator?: { value?: number; message?: string };
  /** All accounts, including those from which a company in bankruptcy can't pay. */
  private _products: SelectProductFormControlItemViewModel[] = [];
  /** The document being changed. Fields that the form doesn't show keep its values. */
  private _changed?: TModel;

  constructor(docType: DocumentTypes, docModule: DocumentModules, modelFactory: () => TModel) {
    super(docType, docModule, modelFactory);
    this.NeedRefreshButtons = true;
    this.NeedButtons = createTransferButtons();
    this.ButtonModels = this.NeedButtons.slice(0, 1);
  }

  currencyFilter({ Currency = '' }: ProductBaseModel): boolean {
    return ['RUR', 'RUB'].includes(Currency);
  }

  typeFilter({ ProductType }: ProductBaseModel): boolean {
    return !this._ignoreDepositsAndCredits || (ProductType !== ProductTypes.Deposit && ProductType !== ProductTypes.Credit);
  }

  override initialize(products?: ProductBaseModel[] | null, initializeData?: FormValue, ..._params: FormValue[]): void {
    this._products = SelectProductFormControlItemViewModel.prepareBaseData(products);
    this._chooseProducts();
    super.initialize(initializeData);
    this.Form.setControl('TemplateForm', this.TemplateForm.Form);
    this.valueChanges('AccId')
      .pipe(
        filter((product) => !!product),
        takeUntil(this.takeUntil$),
      )
      .subscribe((product) => {
        this.SrcProduct = product;
        this.setProductAmount(product);
      });
    this._takeOnlyProduct();
  }

  /** Only offers to save the template. */
  offerTemplateChange(): void {
    this.ButtonModels = [new ButtonViewModel(DocumentActions.save_template, 'Сохранить изменения', 1)];
  }

  /** The name of the template, for the user. */
  get templateName(): string {
    return this.TemplateForm.toModel()?.Name || this.TemplateModel.Name;
  }

  /** Called when the user or a document changes this after the accounts were offered. */
  setBankruptPayment(isBankrupt = true): void {
    if (this.isBankruptPayment === isBankrupt) return;
    this.isBankruptPayment = isBankrupt;
    this._chooseProducts();
    const accounts = this.getControl<SelectProductFormControlViewModel>('AccId');
    accounts?.setItems(this.SrcProducts);
    accounts?.replaceOptions(isBankrupt ? mainAccountHint : noHint, { emitEvent: false });
    this._takeOnlyProduct();
  }

  override getControls(): FormControlViewModel[] {
    const hasAgreed = DocumentModuleOptions.Instance.DocumentOptions.TransferAgreeRulesValue;
    return [
      new SelectProductFormControlViewModel('AccId', null, this.SrcProducts, {
        required: true,
        label: 'Счёт списания',
        placeholder: 'Введите счет или название счета',
        isAllowClear: true,
        ...(this.isBankruptPayment && mainAccountHint),
      }),
      new AmountFormControlViewModel('Amount', null, {
        required: true,
        minValue: 0.01,
        label: 'Сумма перевода',
        inputMode: 'decimal',
        customValidators: this.minNumberValidator(),
        amountOverLimitPosition: 'bottom',
        maxValueWarning,
      }),
      new CheckboxFormControlViewModel('AgreeRules', hasAgreed, { required: !hasAgreed, label: 'Согласен с условиями' }),
      new CheckboxFormControlViewModel('CreateAnother', false, { label: 'Создать ещё' }),
    ];
  }

  /** The consent to the bank's rules, if the user has to give it. The form's frame draws it. */
  get consent(): FormControlViewModel | undefined {
    const consent = this.getControl('AgreeRules');
    return consent?.IsRequired ? consent : undefined;
  }

  minNumberValidator(): ValidatorFn {
    return ({ value }) => {
      const { value: least, message = '' } = this._minNumberValidator ?? {};
      if (typeof least !== 'number' || !/\d/.test(String(value ?? ''))) return null;
      return least === -1 || parseNumber(value) < least ? { minNumberValidator: { message } } : null;
    };
  }

  /** The form makes or changes a template, which moves no money. */
  protected get isTemplate(): boolean {
    return this.EditTemplate;
  }

  /** The day on which the account pays, if it isn't today. */
  protected get payDay(): Date | null {
    return null;
  }

  /** The account has to have the whole amount now: more than that is refused, and not only warned of. */
  protected get isCapped(): boolean {
    return this.StrictMaxAmount && !this.isTemplate && !this.IsPaidByCredit && !this.HasOverdraft && !isDueLater({ day: this.payDay });
  }

  override setProductAmount(product?: SelectProductFormControlItemViewModel | null): void {
    const amount = this.getControl<AmountFormControlViewModel>('Amount');
    amount?.setProduct(product, this.isCapped);
    if (!amount || !this.IsPaidByCredit) return;
    amount.MaxAmount = undefined;
    amount.checkMaxAmount();
  }

  setCommission(amount: number, commissionInfo?: unknown): void {
    this.Commission = amount;
    this.CommissionInfo = commissionInfo;
    this.PayAmountError = this.isCapped && !!this.SrcProduct && this._getAmount() + amount > this._available;
  }

  /** The amount that is debited, in the account's currency. */
  protected get _debit(): number {
    return this._getAmount();
  }

  private get _available(): number {
    return this.SrcProduct?.Available ?? parseNumber(this.SrcProduct?.Balance);
  }

  setAmount(amount: number): void {
    this.setFormValue('Amount', amount);
  }

  /** With `defaultAcc` the page only proposes the account, so the field shows no error yet. If there is only one account, it is already chosen. */
  setAccId(accId?: DocumentId | null, defaultAcc = false): void {
    if (accId && this.SrcProducts.length !== 1) this.setFormValue('AccId', accId, true, !defaultAcc);
  }

  setSrcfromAccNum(accNum?: string | null, defaultAcc = false): void {
    if (!accNum || this.SrcProducts.length === 1) return;
    const product = this.SrcProducts.find(({ Number }) => Number === accNum);
    this.setFormValue('AccId', product ?? null, true, !defaultAcc);
  }

  /** The receiving account, in forms for transfers to the company's own accounts. */
  setTgtId(_accId: DocumentId, _defaultAcc = false): void {}

  setTgtfromAccNum(_accNum: string, _defaultAcc = false): void {}

  fromTemplate(template?: TemplateModel | null, editTemplate = false): void {
    if (!template) return;
    this.EditTemplate = editTemplate;
    if (editTemplate) this.Id = template.Id;
    else this.TemplateId = template.Id;
    const document = template.DocumentDetail as TModel | undefined;
    this.fromModel(document, false, true);
    if (editTemplate) this._changed = document;
    this.TemplateModel.fromModel(template);
    this.TemplateForm.CanCreateTemplate = false;
  }

  /** The values for a summary of the payment, row by row. */
  toRequisites() {
    const { Amount = 0, AccId, CorrDirection } = this.toModel();
    const { CorrBankBik, CorrAccNumber, CorrCardNumber } = CorrDirection ?? {};
    const SrcAcc = this.SrcProducts.find(({ Id }) => Id === AccId);
    const Fields = [
      new RequisitItemViewModel('Сумма перевода', Amount),
      new RequisitItemViewModel('Сумма списания', round(Amount + (this.Commission ?? 0), 2)),
      new RequisitItemViewModel('Комиссия', this.Commission),
      new RequisitItemViewModel('Счёт списания', SrcAcc?.Number, RequisitIconTypes.Acc),
      new RequisitItemViewModel('Номер карты', CorrCardNumber),
    ];
    return { Fields, Amount, Commission: this.Commission, SrcAcc, BankBik: CorrBankBik, CorrAccNumber, CorrCardNumber };
  }

  override fromModel(document?: TModel, editMode = false, noValidation = false): void {
    super.fromModel(document, editMode, noValidation);
    this._changed = editMode ? document : undefined;
    // A payment moved from another form may still have to create a template.
    if (document?.Template) this.TemplateForm.fromModel(document.Template);
  }

  override updateModel(model: TModel): void {
    Object.assign(model, this._changed);
    model.Id = this.Id;
    model.AccId = this.getFormValue('AccId')?.Id ?? '';
    model.Amount = this._getAmount();
    model.DocDate = this.DocDate ?? getBankNow();
    model.AgreeRules = this.getFormValue('AgreeRules');
    model.Template = this.TemplateForm.toModel();
    model.TemplateId = this.TemplateId;
    model.IgnoreWarnings = this.IgnoreWarnings;
  }

  private _chooseProducts(): void {
    this.SrcProducts = this._products.filter(({ ProductModel }) => this._canPay(ProductModel as ProductBaseModel));
    this.SrcProductsBase = this.SrcProducts.map(({ ProductModel }) => ProductModel as ProductBaseModel);
  }

  private _takeOnlyProduct(): void {
    if (this.SrcProducts.length === 1) this.setFormValue('AccId', this.SrcProducts[0], true, false);
  }

  private _canPay(product: ProductBaseModel): boolean {
    if (product.Status === ProductStatusType.CLOSE) return false;
    return !(this.isBankruptPayment && product instanceof AccountModel && product.PaymentAgent);
  }

  private _getAmount(): number {
    return this.getFormValue('Amount') ?? 0;
  }
}
