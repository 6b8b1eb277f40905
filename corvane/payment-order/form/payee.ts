import { ValidatorFn } from '@angular/forms';
import { Subject, takeUntil } from 'rxjs';

import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { contragentSelectItemFactory, contragetAutocompleteFilterFn } from 'corvane/contragent/contragent-select-items';
import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import {
  ContragentRequisitesFormBaseViewModel,
  corrFullNameMaxLength,
} from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { createContragentFormViewModel } from 'corvane/contragent/payee-form/create-contragent-form.view-model';
import { RequisitesOwner } from 'corvane/contragent/requisites-owner';
import { paymentText } from 'corvane/core/forms/validation/purpose.validator';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { AccountMasks, isAccNumberOfFL } from 'corvane/core/utils/account-number.utils';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderFormPart } from './payment-order-form-part';

const groupName = 'Контрагенты';

/**
 * Who is paid. The name is a search in the company's directory that takes any other name as well; the INN and the rest stand
 * in a form of their own, `ContragentRequisites`, which changes with the kind of payee.
 */
export class Payee extends PaymentOrderFormPart {
  ContragentRequisites!: ContragentRequisitesFormBaseViewModel;
  ContragentType = ContragentTypes.UL;
  /** The requisites stand in one form for all kinds of payees. */
  FormClassic = false;
  /** The payee as the directory has it. */
  Contragent?: ContragentModel;
  /** The payee's form takes its place: after a choice of another kind it is a new one. */
  readonly onChangeRequisites = new Subject<ContragentRequisitesFormBaseViewModel>();
  /** Another payee of the directory, or none. */
  readonly onSelectAgent = new Subject<ContragentModel | undefined>();
  /** Whose requisites stand in the form. */
  readonly owner = new RequisitesOwner();
  /** The user writes another name: nothing of the former payee stays. */
  readonly onForgetPayee = new Subject<void>();

  private _allContragents: ContragentModel[] = [];
  private _settings?: DocSettings;
  /** The payee of the document in the form, for what no field shows: the code of a payment to people (110) and the like. */
  private _stored?: { kind: ContragentTypes; requisites: ContragentRequisitesModel };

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
    this.filterCorrListByCorrType(corrType);
    this._form
      .valueChanges('CorrFullName')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((item) => this.onChangeName(item));
  }

  override fromModel(order: DocumentPaymentOrderModel, noValidation: boolean): void {
    this.setContragentRequisites(order.CorrType ?? this.ContragentType, order.Contragent, noValidation);
    this._stored = { kind: this.ContragentType, requisites: order.Contragent };
    if (this._form.DocDate) this.ContragentRequisites.setFormValue('DatePay', this._form.DocDate, true, !noValidation);
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.CorrType = this.ContragentType;
    const hidden = this._stored?.kind === this.ContragentType ? this._stored.requisites : undefined;
    order.Contragent = Object.assign(new ContragentRequisitesModel(), hidden, this.ContragentRequisites.toModel());
    // Payments to the state are dated by the user.
    order.DocDate = order.Contragent.DatePay ?? order.DocDate;
    if (!this.ContragentRequisites.ShowFullName) order.Contragent.Fullname = this.getName();
  }

  /** The form for the requisites of that kind of payee. */
  setContragentType(kind: ContragentTypes): void {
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

  filterCorrListByCorrType(kind = ContragentTypes.UL): void {
    const isFl = kind === ContragentTypes.FL;
    const contragents = this._allContragents.filter(({ CorrType }) => !isFl || CorrType === ContragentTypes.FL);
    const control = this._form.getControl<AutocompleteInputFormControlViewModel>('CorrFullName');
    control?.setItems(contragents.map(toItem));
  }

  corrTypeFilterFn(query: string, item: SelectItemModel): boolean {
    const value = typeof item.Value === 'string' ? item.Value.toUpperCase() : '';
    return value.includes(query.toUpperCase()) || contragetAutocompleteFilterFn(query, item);
  }

  /** A person has other requisites than a company. The account tells who it is, when nobody says: its first digits do. */
  checkFormForFlRequesties(kind?: ContragentTypes, accNumber?: string | null): void {
    const isFl = kind ? kind === ContragentTypes.FL : isAccNumberOfFL(accNumber);
    const isCompany = kind ? !isFl : isAccNumberOfCompany(accNumber);
    if (this.IsBudget || (!isFl && !isCompany) || isFl === this.isCorrFl) return;
    const { Inn } = this.ContragentRequisites.toModel();
    this.setContragentType(isFl ? ContragentTypes.FL : ContragentTypes.UL);
    this.ContragentRequisites.setFormValue('Inn', Inn, true, false);
  }

  /** The payee of a document or of a page that knows one. A payee of the directory has the same name, INN and KPP. */
  setContragentRequisites(kind: ContragentTypes, model?: ContragentRequisitesModel | null, noValidation = false, stayReqs = false): void {
    this.setContragentType(kind);
    this.ContragentRequisites.fromModel(model, noValidation, null, stayReqs);
    this.selectAgent(model && this.findContragent(model));
    const name = model?.Fullname;
    this.owner.set(name);
    this.setName(this.Contragent ? toItem(this.Contragent) : name && new SelectItemModel(name, name), noValidation);
  }

  /** What has been entered just now is this payee's. */
  noteOwner(): void {
    this.owner.note(this.getName());
  }

  private selectAgent(agent?: ContragentModel | null): void {
    this.Contragent = agent ?? undefined;
    this.onSelectAgent.next(this.Contragent);
  }

  /** The same payee under the name that the state's register knows. */
  rename(name: string): void {
    this.owner.set(name);
    this.setName(new SelectItemModel(name, name), false);
  }

  /** The user has chosen from the list, or typed. */
  private onChangeName(item?: SelectItemModel | null): void {
    const agent: unknown = item?.RelatedData;
    if (agent instanceof ContragentModel) {
      if (item?.GroupName !== groupName) this.takeFromRegister(agent);
      else if (agent.Id !== this.Contragent?.Id) this.takeFromDirectory(agent);
      return;
    }
    if (!this.owner.isOther(item?.Name)) return;
    this.replaceRequisites();
    this.selectAgent();
    this.onForgetPayee.next();
  }

  /** The state's register knows the company's requisites, but not its accounts. */
  private takeFromRegister(company: ContragentModel): void {
    this.checkFormForFlRequesties(company.CorrType);
    this.replaceRequisites(company);
    this.selectAgent();
    this.onForgetPayee.next();
  }

  private takeFromDirectory(agent: ContragentModel): void {
    this.checkFormForFlRequesties(agent.CorrType);
    this.replaceRequisites(agent);
    this.selectAgent(agent);
  }

  /** What the state wants to know of the payment is not the payee's. */
  private replaceRequisites(agent?: ContragentModel): void {
    const { Fullname = '', Firstname, Secondname, Inn = '', Kpp = '' } = agent ?? {};
    if (agent) this.owner.take(agent.Name);
    this._stored = undefined;
    const requisites = this.ContragentRequisites.toModel();
    this.ContragentRequisites.fromModel(Object.assign(requisites, { Fullname, Firstname, Secondname, Inn, Kpp }), !agent);
  }

  /** Many people have no INN in the directory: of namesakes none is taken. */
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

/** Digits alone are an INN that the directory doesn't know. */
const hasLetters: ValidatorFn = ({ value }) => {
  const name: string = value?.Name ?? '';
  return !name || /\p{L}/u.test(name) ? null : { payeeName: { message: 'Напишите название или имя получателя' } };
};

/** An account with other digits may belong to anybody: a bank's own account may lead to a person's card. */
function isAccNumberOfCompany(accNumber?: string | null): boolean {
  return [...AccountMasks.ul, ...AccountMasks.ip].some((prefix) => accNumber?.startsWith(prefix));
}

const toItem = (contragent: ContragentModel) => contragentSelectItemFactory(contragent, groupName);
