import { ValidatorFn } from '@angular/forms';
import { filter, takeUntil } from 'rxjs';

import { maxValueWarning } from 'corvane/core/utils/constants';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { DocumentAction } from 'corvane/document/core/document-action.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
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

/** A transfer that names its payee's account, and may be kept as a template. */
export type TransferDocument = DocumentTransferBaseModel & {
  CorrDirection?: CorrDirectionRequisitesModel;
  Template?: TemplateDescriptionModel;
};

/**
 * What the forms of all transfers have in common: the account that pays, an amount that it can cover, the consent to the
 * rules, the commission, and the template from which the form comes or that it leaves behind.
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
  /** A credit pays: the account need not hold the amount. */
  IsPaidByCredit = false;
  /** A company in bankruptcy pays from its main account alone. */
  isBankruptPayment = false;

  /** As the user has last asked for it. */
  commissions?: CommissionDescription;
  /** The bank has saved the payment to price it. Unless the user keeps it, this goes with the form. */
  PricedId?: DocumentId;
  /** The company whose payment that is. */
  PricedFor?: string;
  /** The sum of what the bank takes, kept up to date by some forms. */
  Commission?: number;
  CommissionInfo?: unknown;
  LoadingComission = false;
  CommissionError = false;
  CommissionErrorText = '';
  /** With the commission the payment costs more than the account holds. */
  PayAmountError = false;
  /** What the bank has answered to the last conversion. */
  Rate?: RateTransferResponse;

  readonly TemplateModel = new TemplateDescriptionViewModel();
  readonly TemplateForm = new TemplateTransferFormViewModel();
  /** The template by which the user pays. */
  TemplateId?: DocumentId;
  /** The form changes a template, and pays nothing. */
  EditTemplate = false;

  protected _ignoreDepositsAndCredits = false;
  /** The least that the form takes; -1 takes nothing. */
  protected _minNumberValidator?: { value?: number; message?: string };
  /** With those from which a company in bankruptcy can't pay. */
  private _products: SelectProductFormControlItemViewModel[] = [];
  /** The document that the form changes: what no field stands for remains as it was. */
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
    if (this.EditTemplate) this.StrictMaxAmount = false;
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

  /** A template that changes pays nothing. */
  offerTemplateChange(): void {
    this.ButtonModels = [new ButtonViewModel(DocumentAction.Save_template, 'Сохранить изменения', 1)];
  }

  /** The name under which the user finds the template again. */
  get templateName(): string {
    return this.TemplateForm.toModel()?.Name || this.TemplateModel.Name;
  }

  /** For a document, or a user, that says so when the form already offers its accounts. */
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
    const hasAgreed = DocumentModuleOptions.Instance.DocumentOptions.TransferAgreeRulesValue === 'true';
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

  minNumberValidator(): ValidatorFn {
    return ({ value }) => {
      const { value: least, message = '' } = this._minNumberValidator ?? {};
      if (typeof least !== 'number' || !/\d/.test(String(value ?? ''))) return null;
      return least === -1 || parseNumber(value) < least ? { minNumberValidator: { message } } : null;
    };
  }

  override setProductAmount(product?: SelectProductFormControlItemViewModel | null): void {
    const amount = this.getControl<AmountFormControlViewModel>('Amount');
    amount?.setProduct(product, this.StrictMaxAmount && !this.IsPaidByCredit);
    if (!amount || !this.IsPaidByCredit) return;
    amount.MaxAmount = undefined;
    amount.checkMaxAmount();
  }

  setCommission(amount: number, commissionInfo?: unknown): void {
    this.Commission = amount;
    this.CommissionInfo = commissionInfo;
    this.PayAmountError = this.StrictMaxAmount && !!this.SrcProduct && this._getAmount() + amount > this._available;
  }

  /** What leaves the account, in its own currency. */
  protected get _debit(): number {
    return this._getAmount();
  }

  private get _available(): number {
    return this.SrcProduct?.Available ?? parseNumber(this.SrcProduct?.Balance);
  }

  setAmount(amount: number): void {
    this.setFormValue('Amount', amount);
  }

  /** `defaultAcc` is a proposal of the page, which shows no errors yet. An only account has been chosen already. */
  setAccId(accId?: DocumentId | null, defaultAcc = false): void {
    if (accId && this.SrcProducts.length !== 1) this.setFormValue('AccId', accId, true, !defaultAcc);
  }

  setSrcfromAccNum(accNum?: string | null, defaultAcc = false): void {
    if (!accNum || this.SrcProducts.length === 1) return;
    const product = this.SrcProducts.find(({ Number }) => Number === accNum);
    this.setFormValue('AccId', product ?? null, true, !defaultAcc);
  }

  /** The receiving account, in forms that know it among the company's own. */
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

  /** What the user confirms or has paid, for those who show it row by row. */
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
    // An order that moves from another form may still have to leave a template behind.
    if (document?.Template) this.TemplateForm.fromModel(document.Template);
  }

  override updateModel(model: TModel): void {
    Object.assign(model, this._changed);
    model.Id = this.Id;
    model.AccId = this.getFormValue('AccId')?.Id ?? '';
    model.Amount = this._getAmount();
    model.DocDate = this.DocDate ?? new Date();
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
