import { startWith, takeUntil } from 'rxjs';

import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { CreditPayment } from 'corvane/payment-order/form/credit-payment';
import { Overdraft } from 'corvane/payment-order/form/overdraft';
import { CreditField } from 'corvane/payment-order/form/payment-order-fields';
import { PaymentOrderFormOptions } from 'corvane/payment-order/form/payment-order-form.options';
import { replacePart } from 'corvane/payment-order/form/purpose/replace-part';
import { PaymentPriorities, salaryKinds, wages } from 'corvane/payment-order/form/salary-payment';
import { TransferField, TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { AccountSubTypes } from 'corvane/products/accounts/enums/account-sub-types.enum';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

export type OwnTransferField = TransferField | CreditField | 'CorrAccId' | 'Description' | 'SalaryPaymentType';

type Account = SelectProductFormControlItemViewModel;

/** What the form has to know beside the accounts that pay. */
export interface OwnTransferFormData {
  targetProducts: ProductBaseModel[];
  ndsTypes: DictionaryNdsTypeModel[];
}

/** A transfer between two accounts of the company: a payment order whose purpose writes itself. */
export class TransferPaySelfCorporateViewModel extends TransferFormBaseViewModel<DocumentPaymentOrderModel, OwnTransferField> {
  /** More than the account holds is a warning: until the payment leaves, money may come in. */
  override StrictMaxAmount = false;
  /** The money goes to the account from which the staff is paid: the bank wants to know what for. */
  ShowSalarySelectType = false;
  /** There is no second account. */
  ShowModalInfo = false;

  readonly Credit = new CreditPayment(this);
  readonly Overdraft = new Overdraft(this);

  private _targets: Account[] = [];
  private _withoutNds?: DictionaryNdsTypeModel;
  private _organization?: OrganizationInfoModel;
  private _urgentType: string = PaymentPriorities.Other;
  /** What the form itself has written into the purpose. */
  private _description = '';

  constructor(
    private readonly _createTemplate = false,
    ignoreDepositsAndCredits = false,
  ) {
    super(DocumentTypes.doc_platpor, DocumentModules.rozuvoz, () => new DocumentPaymentOrderModel());
    this.StrictMaxAmount = false;
    this._ignoreDepositsAndCredits = ignoreDepositsAndCredits;
    if (_createTemplate) this.TemplateForm.setNeedCreate(true);
  }

  override initialize(products: ProductBaseModel[], { targetProducts, ndsTypes }: OwnTransferFormData): void {
    const canTake = (product: ProductBaseModel) => this.currencyFilter(product) && this.typeFilter(product);
    this._targets = SelectProductFormControlItemViewModel.prepareBaseData(targetProducts.filter(canTake));
    this._withoutNds = ndsTypes.find(({ UniqueCode }) => UniqueCode === NdsTypesUniqueCodes.WITHOUT_NDS);
    super.initialize(products.filter(canTake));
    this._follow('AccId', () => {
      this._offerTargets();
      this.setDescription();
    });
    this._follow('CorrAccId', () => {
      this.checkAsSalary();
      this.setDescription();
    });
    this._follow('SalaryPaymentType', (kind) => kind && this._describeSalary(kind));
    this.Credit.start();
    this.checkSingleProduct();
  }

  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      new SelectProductFormControlViewModel('CorrAccId', null, this._targets, {
        required: true,
        label: 'Счёт зачисления',
        placeholder: 'Введите счет или название счета',
        isAllowClear: true,
      }),
      new TextAreaFormControlViewModel('Description', '', {
        label: 'Назначение платежа',
        required: true,
        maxLength: PaymentOrderFormOptions.Instance.MaxDescriptionLength,
        maxRows: 8,
      }),
      this.generateSelectByPaymentType(),
      ...this.Credit.getControls(),
    ];
  }

  generateSelectByPaymentType(): SelectFormControlViewModel {
    const kinds = salaryKinds.map((kind) => new SelectItemModel(kind, kind));
    return new SelectFormControlViewModel('SalaryPaymentType', null, kinds, { label: 'Вид платежа' });
  }

  overrideButtons(canSign: boolean): void {
    const { only_save, save_and_sign, save_template, save_template_and_sign } = DocumentActions;
    if (this.EditTemplate) return this.offerTemplateChange();
    if (this._createTemplate) this.setButtonModel(canSign ? [save_template_and_sign, save_template] : [save_template]);
    else this.setButtonModel(canSign ? [save_and_sign, only_save] : [only_save]);
  }

  setOrganization(organization: OrganizationInfoModel): void {
    this._organization = organization;
  }

  setUrgentType(priority: string): void {
    this._urgentType = priority;
  }

  override setTgtId(accId: DocumentId): void {
    this._setTarget(this._targets.find(({ Id }) => String(Id) === String(accId)));
  }

  override setTgtfromAccNum(accNumber: string): void {
    this._setTarget(this._targets.find(({ Number }) => Number === accNumber));
  }

  checkAsSalary(): void {
    const isSalary = (this._target?.ProductModel as AccountModel | undefined)?.SubType === AccountSubTypes.Salary;
    this.ShowSalarySelectType = PaymentOrderFormOptions.Instance.UseSalaryPayments && isSalary;
    const kind = this.ControlsMap.SalaryPaymentType;
    kind.replaceOptions({ required: this.ShowSalarySelectType }, { emitEvent: false });
    if (!this.ShowSalarySelectType && kind.CurrentValue) kind.setValue(null, false, false);
  }

  /** An only account is chosen at once. */
  checkSingleProduct(): void {
    const [only, ...others] = this._getOffered();
    this.ShowModalInfo = !only;
    if (only && !others.length) this._setTarget(only);
  }

  /** Between the company's own accounts the bank wants no other words than these. */
  createDescription(debit: string, credit: string): string {
    const from = debit && ` со счёта ${debit}`; // data
    const to = credit && ` на счёт ${credit}`; // data
    const nds = this._withoutNds?.NdsTemplate;
    return `Перевод${from}${to}${nds ? ` ${nds}` : ''}`; // data
  }

  /** Keeps the words that the form has written in step with the accounts, and leaves the user's own alone. */
  setDescription(): void {
    const [debit, credit] = this._getShortNumbers();
    if (!this.ShowSalarySelectType && (debit || credit)) this._write(this.createDescription(debit, credit));
  }

  override fromModel(order?: DocumentPaymentOrderModel, editMode = false, noValidation = false): void {
    if (!order) return;
    super.fromModel(order, editMode, noValidation);
    this.setAccId(order.AccId, true);
    this.setFormValue('Amount', order.Amount || null, true, !noValidation);
    this.Credit.fromModel(order);
    if (order.CorrAccId) this.setTgtId(order.CorrAccId);
    else if (order.CorrDirection.CorrAccNumber) this.setTgtfromAccNum(order.CorrDirection.CorrAccNumber);
    const text = order.Description ?? '';
    const kind = salaryKinds.find((name) => text.includes(describeSalary(name)));
    if (this.ShowSalarySelectType && kind) this.setFormValue('SalaryPaymentType', kind, false, false);
    this._urgentType = order.Urgenttype ?? this._urgentType;
    this._description = kind ? describeSalary(kind) : this.createDescription(...this._getShortNumbers());
    this.setFormValue('Description', text, true, !noValidation);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    super.updateModel(order);
    const { INN: Inn, KPP: Kpp, FullName: Fullname } = this._organization ?? {};
    order.CorrType = ContragentTypes.SELF;
    order.fromDtoOrganization({ INN: Inn, KPP: Kpp, FullName: Fullname });
    order.Contragent = Object.assign(new ContragentRequisitesModel(), { Fullname, Inn, Kpp });
    order.CorrAccId = this._target?.Id;
    order.CorrDirection = toDirection(this._target?.ProductModel as ProductBaseModel | undefined);
    order.Description = this.getFormValue('Description') ?? '';
    order.NdsTypeId = this._withoutNds?.Id;
    order.NdsText = this._withoutNds?.NdsTemplate;
    order.Urgenttype = this._urgentType;
    this.Credit.updateModel(order);
  }

  private get _target(): Account | null {
    return this.getFormValue('CorrAccId');
  }

  private _follow(name: OwnTransferField, react: (value: FormValue) => void): void {
    this.valueChanges(name)
      .pipe(startWith(this.getFormValue(name)), takeUntil(this.takeUntil$))
      .subscribe(react);
  }

  /** No account pays itself. */
  private _getOffered(): Account[] {
    const payer = this.getFormValue('AccId');
    return this._targets.filter(({ Id }) => String(Id) !== String(payer?.Id));
  }

  private _offerTargets(): void {
    this.getControl<SelectProductFormControlViewModel>('CorrAccId')?.setItems(this._getOffered());
  }

  private _setTarget(account?: Account): void {
    if (account) this.setFormValue('CorrAccId', account, true, false);
  }

  private _getShortNumbers(): [string, string] {
    return [this.getFormValue('AccId')?.SmallNumber ?? '', this._target?.SmallNumber ?? ''];
  }

  private _describeSalary(kind: string): void {
    this._urgentType = kind === wages ? PaymentPriorities.Salary : PaymentPriorities.Other;
    this._write(describeSalary(kind));
  }

  private _write(text: string): void {
    const purpose: string = this.getFormValue('Description') ?? '';
    const behind = (words: string, part: string) => [words.trimEnd(), part].filter(Boolean).join(' ');
    this.setFormValue('Description', replacePart(purpose, this._description, text, behind), true, false);
    this._description = text;
  }
}

function describeSalary(kind: string): string {
  return `Перечисление средств #${kind}#`; // data
}

function toDirection(account?: ProductBaseModel): CorrDirectionModel {
  const { name, bic, correspondentAccount } = account?.BankingInformation ?? {};
  return Object.assign(new CorrDirectionModel(), {
    CorrAccNumber: account?.Number,
    CorrBankBik: bic,
    CorrBankName: name,
    CorrBankCorrAccount: correspondentAccount,
  });
}
