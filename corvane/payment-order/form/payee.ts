import { ValidatorFn } from '@angular/forms';
import { Observable, Subject } from 'rxjs';

import type { AccountCorrection } from 'corvane/contragent/account-correction';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { contragetAutocompleteFilterFn } from 'corvane/contragent/contragent-select-items';
import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import {
  ContragentRequisitesFormBaseViewModel,
  corrFullNameMaxLength,
} from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { createContragentFormViewModel } from 'corvane/contragent/payee-form/create-contragent-form.view-model';
import { PayeeFields, toPayeeItem } from 'corvane/contragent/payee-fields';
import type { RequisitesOwner } from 'corvane/contragent/requisites-owner';
import { paymentText } from 'corvane/core/forms/validation/purpose.validator';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { AccountMasks, isAccNumberOfFL } from 'corvane/core/utils/account-number.utils';
import { hasName } from 'corvane/core/utils/company-name.utils';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderFormPart } from './payment-order-form-part';

const companyInnLength = 10;

/**
 * The payee. The name field searches the company's directory, and also accepts any other name. The INN and the other requisites have
 * a form of their own, `ContragentRequisites`, which depends on the kind of payee.
 */
export class Payee extends PaymentOrderFormPart {
  ContragentRequisites!: ContragentRequisitesFormBaseViewModel;
  ContragentType = ContragentTypes.UL;
  /** The classic layout: one form of requisites for all kinds of payees. */
  FormClassic = false;
  /** Emits the new form of requisites after a change of the kind. */
  readonly onChangeRequisites = new Subject<ContragentRequisitesFormBaseViewModel>();
  /** Emits the account and the BIC of a new payee; they are empty for a payee who isn't in the directory. */
  readonly onFillAccount = new Subject<[account: string, bik: string]>();

  private readonly _fields = new PayeeFields({
    take: (payee) => this.take(payee),
    propose: (accounts) => accounts.find(({ CorrAccPrimary }) => CorrAccPrimary) ?? (accounts.length === 1 ? accounts[0] : undefined),
    fill: (...account) => this.onFillAccount.next(account),
    getInn: () => this.ContragentRequisites.toModel().Inn,
  });
  private _allContragents: ContragentModel[] = [];
  /** For whom the page is. The payee chosen on it may be of another kind. */
  private _offeredKind?: ContragentTypes;
  private _settings?: DocSettings;
  /** The payee of the opened document, for values that the form doesn't show, such as the code of payments to persons (110). */
  private _stored?: { kind: ContragentTypes; requisites: ContragentRequisitesModel };
  /** The company's own account that the opened document pays to. */
  private _ownAccount?: Pick<DocumentPaymentOrderModel, 'CorrAccId' | 'CorrDirection'>;

  /** The payee in the directory, if known. */
  get Contragent(): ContragentModel | undefined {
    return this._fields.chosen;
  }

  /** Emits the payee chosen from the directory, or undefined for any other. */
  get onSelectAgent(): Observable<ContragentModel | undefined> {
    return this._fields.onChoose;
  }

  /** Remembers the payee to whom the requisites belong. */
  get owner(): RequisitesOwner {
    return this._fields.owner;
  }

  get correction(): AccountCorrection<ContragentModel> {
    return this._fields.correction;
  }

  get isCorrFl(): boolean {
    return this.ContragentType === ContragentTypes.FL;
  }

  get IsTamoz(): boolean {
    return this.ContragentType === ContragentTypes.TAMOZH;
  }

  get IsBudget(): boolean {
    return isBudgetType(this.ContragentType);
  }

  override getControls({ contragents, settings }: PaymentOrderFormData): FormControlViewModel[] {
    this._allContragents = contragents;
    this._settings = settings;
    return [
      new AutocompleteInputFormControlViewModel('CorrFullName', null, [], {
        label: 'Получатель',
        placeholder: 'Название, ФИО или ИНН',
        required: true,
        allowInput: true,
        showDescription: false,
        customValidators: [ValidationService.minMaxLength(0, corrFullNameMaxLength), hasLetters, paymentText],
        textarea: true,
        resultValue: 'object',
        showTextInsteadRawValue: true,
        setSelectedItemWhenUnfocused: false,
        filterFn: (query, item) => this.corrTypeFilterFn(query, item),
      }),
    ];
  }

  override start({ corrType = this.ContragentType }: PaymentOrderFormData): void {
    this.setContragentType(corrType);
    this._fields.start(this._form, { name: 'CorrFullName', account: 'CorrAccNumber', bik: 'CorrBankBik' });
    this._offeredKind = corrType;
    this.filterCorrListByCorrType(corrType);
  }

  override fromModel(order: DocumentPaymentOrderModel, noValidation: boolean): void {
    this.setContragentRequisites(order.CorrType ?? this.ContragentType, order.Contragent, noValidation);
    this._stored = { kind: this.ContragentType, requisites: order.Contragent };
    this._ownAccount = order.CorrType === ContragentTypes.SELF ? order : undefined;
    if (this._form.DocDate) this.ContragentRequisites.setFormValue('DatePay', this._form.DocDate, true, !noValidation);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.CorrType = this.ContragentType;
    if (this._ownAccount) {
      const isOwn = this._ownAccount.CorrDirection.CorrAccNumber === this._form.getFormValue('CorrAccNumber');
      if (isOwn) order.CorrType = ContragentTypes.SELF;
      order.CorrAccId = isOwn ? this._ownAccount.CorrAccId : undefined;
    }
    const hidden = this._stored?.kind === this.ContragentType ? this._stored.requisites : undefined;
    order.Contragent = Object.assign(new ContragentRequisitesModel(), hidden, this.ContragentRequisites.toModel());
    // In payments to the state the user chooses the date.
    order.DocDate = order.Contragent.DatePay ?? order.DocDate;
    if (!this.ContragentRequisites.ShowFullName) order.Contragent.Fullname = this.getName();
  }

  /** Replaces the form of requisites by the one for this kind of payee. The company itself has those of any other. */
  setContragentType(given: ContragentTypes): void {
    const kind = given === ContragentTypes.SELF ? ContragentTypes.UL : given;
    if (this.ContragentRequisites && kind === this.ContragentType) return;
    const requisites = createContragentFormViewModel(kind, this.FormClassic, this._settings);
    if (!requisites) return;
    this.ContragentRequisites?.unsubscribeFromChanges();
    this.ContragentType = kind;
    this.ContragentRequisites = requisites;
    if (!requisites.Initialized) requisites.initialize();
    this._form.Form.setControl('ContragentRequisites', requisites.Form);
    this.onChangeRequisites.next(requisites);
  }

  renew(contragents: ContragentModel[]): void {
    this._allContragents = contragents;
    this.filterCorrListByCorrType(this._offeredKind);
    this.correction.renew(contragents);
  }

  filterCorrListByCorrType(kind = ContragentTypes.UL): void {
    const isFl = kind === ContragentTypes.FL;
    this._fields.offer(this._allContragents.filter(({ CorrType }) => !isFl || CorrType === ContragentTypes.FL));
  }

  corrTypeFilterFn(query: string, item: SelectItemModel): boolean {
    const value = typeof item.Value === 'string' ? item.Value.toUpperCase() : '';
    return value.includes(query.toUpperCase()) || contragetAutocompleteFilterFn(query, item);
  }

  /** Changes between the requisites of a person and of a company. Without `kind` the first digits of the account decide. */
  checkFormForFlRequesties(kind?: ContragentTypes, accNumber?: string | null): void {
    const isFl = kind ? kind === ContragentTypes.FL : isAccNumberOfFL(accNumber);
    const isCompany = kind ? !isFl : isAccNumberOfCompany(accNumber);
    if (this.IsBudget || (!isFl && !isCompany) || isFl === this.isCorrFl) return;
    const { Inn } = this.ContragentRequisites.toModel();
    this.setContragentType(isFl ? ContragentTypes.FL : ContragentTypes.UL);
    this.ContragentRequisites.setFormValue('Inn', Inn, true, false);
  }

  /** Fills in a payee from a document or a page, and finds them in the directory by name, INN and KPP. */
  setContragentRequisites(kind: ContragentTypes, given?: ContragentRequisitesModel | null, noValidation = false, stayReqs = false): void {
    const model = given && this._completeKpp(given);
    this.setContragentType(kind);
    this.ContragentRequisites.fromModel(model, noValidation, null, stayReqs);
    this._fields.choose(model ? this.findContragent(model) : undefined);
    const name = model?.Fullname;
    this.owner.set(name);
    this.setName(this.Contragent ? toPayeeItem(this.Contragent) : name && new SelectItemModel(name, name), noValidation);
  }

  /** The data that was just entered belongs to the current payee. */
  noteOwner(): void {
    this._fields.note();
  }

  /** Takes the name from the state's register for the same payee. */
  rename(name: string): void {
    this.owner.set(name);
    this.setName(new SelectItemModel(name, name), false);
  }

  private take(payee?: ContragentModel): void {
    if (payee) this.checkFormForFlRequesties(payee.CorrType);
    this.replaceRequisites(payee);
  }

  /** Replaces the payee's own requisites. The budget's fields stay, as they belong to the payment. */
  private replaceRequisites(agent?: ContragentModel): void {
    const { Fullname = '', Firstname, Secondname, Inn = '', Kpp = '' } = agent ?? {};
    this._stored = undefined;
    const requisites = this.ContragentRequisites.toModel();
    this.ContragentRequisites.fromModel(Object.assign(requisites, { Fullname, Firstname, Secondname, Inn, Kpp }), true);
    // Only what the directory has is checked: the user hasn't come to the other fields yet.
    if (agent) for (const name of ['Inn', 'Kpp'] as const) this.ContragentRequisites.getControl(name)?.markAsTouched();
  }

  /** An invoice's code may name a company without its KPP. The directory knows it, unless the company has several there. */
  private _completeKpp(payee: ContragentRequisitesModel): ContragentRequisitesModel {
    if (payee.Kpp || payee.Inn?.length !== companyInnLength) return payee;
    const [known, ...others] = this._allContragents.filter(({ Inn }) => Inn === payee.Inn);
    return known?.Kpp && !others.length ? Object.assign(new ContragentRequisitesModel(), payee, { Kpp: known.Kpp }) : payee;
  }

  /** Without an INN the payee is only found if no other has the same name, as many persons in the directory have none. */
  private findContragent({ Fullname, Inn, Kpp }: ContragentRequisitesModel): ContragentModel | undefined {
    const isSame = (one?: string, other?: string) => (one || '0') === (other || '0');
    const found = this._allContragents.filter((payee) => payee.Name === Fullname && isSame(payee.Inn, Inn) && isSame(payee.Kpp, Kpp));
    const hasInn = !!Inn && Inn !== '0';
    return hasInn || found.length === 1 ? found[0] : undefined;
  }

  private getName(): string {
    const item: SelectItemModel | null = this._form.getFormValue('CorrFullName');
    return item?.Name.trim() ?? '';
  }

  private setName(item: SelectItemModel | '' | undefined, noValidation: boolean): void {
    this._form.setFormValue('CorrFullName', item || null, true, !noValidation);
  }
}

/** A name of digits only, or with nothing but their caption, is an INN that wasn't found in the directory. */
const hasLetters: ValidatorFn = ({ value }) => {
  const name: string = value?.Name ?? '';
  return !name || hasName(name) ? null : { payeeName: { message: 'Напишите название или имя получателя' } };
};

/** Other first digits don't tell the kind of owner: for example, a bank's own account can receive money for a person's card. */
function isAccNumberOfCompany(accNumber?: string | null): boolean {
  return [...AccountMasks.ul, ...AccountMasks.ip].some((prefix) => accNumber?.startsWith(prefix));
}
