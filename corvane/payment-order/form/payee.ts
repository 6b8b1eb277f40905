import { ValidatorFn } from '@angular/forms';
import { Subject, takeUntil } from 'rxjs';

import type { AccountCorrection } from 'corvane/contragent/account-correction';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { contragentSelectItemFactory, contragetAutocompleteFilterFn } from 'corvane/contragent/contragent-select-items';
import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import {
  ContragentRequisitesFormBaseViewModel,
  corrFullNameMaxLength,
} from 'corvane/contragent/payee-form/contragent-requisites-form-base.view-model';
import { createContragentFormViewModel } from 'corvane/contragent/payee-form/create-contragent-form.view-model';
import { noticeCorrection } from 'corvane/contragent/known-accounts';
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
  /** The payee in the directory, if known. */
  Contragent?: ContragentModel;
  /** Emits the new form of requisites after a change of the kind. */
  readonly onChangeRequisites = new Subject<ContragentRequisitesFormBaseViewModel>();
  /** Emits the payee chosen from the directory, or undefined for any other. */
  readonly onSelectAgent = new Subject<ContragentModel | undefined>();
  /** Remembers the payee to whom the requisites belong. */
  readonly owner = new RequisitesOwner();
  /** The payee has changed to one that isn't in the directory, so the data of the former one is cleared. */
  readonly onForgetPayee = new Subject<void>();
  correction!: AccountCorrection<ContragentModel>;

  private _allContragents: ContragentModel[] = [];
  private _settings?: DocSettings;
  /** The payee of the opened document, for values that the form doesn't show, such as the code of payments to persons (110). */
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
    const { CorrAccNumber, CorrBankBik } = this._form.ControlsMap;
    this.correction = noticeCorrection(
      CorrAccNumber,
      CorrBankBik,
      () => this.Contragent,
      (payee) => this.setName(toItem(payee), false),
    );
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
    // In payments to the state the user chooses the date.
    order.DocDate = order.Contragent.DatePay ?? order.DocDate;
    if (!this.ContragentRequisites.ShowFullName) order.Contragent.Fullname = this.getName();
  }

  /** Replaces the form of requisites by the one for this kind of payee. */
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

  /** Offers the counterparties as they are now. Whoever has been chosen stays as they are, until the user chooses them again. */
  renew(contragents: ContragentModel[]): void {
    const field = this._form.getControl<AutocompleteInputFormControlViewModel>('CorrFullName');
    const ofRegister = field?.items.filter(({ GroupName }) => GroupName !== groupName) ?? [];
    this._allContragents = contragents;
    this.filterCorrListByCorrType(this.ContragentType);
    if (!field) return;
    field.setItems([...field.items, ...ofRegister]);
    // The user may be typing: the new items aren't filtered yet.
    field.SearchedText = undefined;
    this.correction.renew(contragents);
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
    this.selectAgent(model && this.findContragent(model));
    const name = model?.Fullname;
    this.owner.set(name);
    this.setName(this.Contragent ? toItem(this.Contragent) : name && new SelectItemModel(name, name), noValidation);
  }

  /** The data that was just entered belongs to the current payee. */
  noteOwner(): void {
    this.owner.note(this.getName());
  }

  private selectAgent(agent?: ContragentModel | null): void {
    this.Contragent = agent ?? undefined;
    this.onSelectAgent.next(this.Contragent);
  }

  /** Takes the name from the state's register for the same payee. */
  rename(name: string): void {
    this.owner.set(name);
    this.setName(new SelectItemModel(name, name), false);
  }

  /** Called after the user has typed a name or chosen one from the list. */
  private onChangeName(item?: SelectItemModel | null): void {
    const agent: unknown = item?.RelatedData;
    if (agent instanceof ContragentModel) {
      if (item?.GroupName !== groupName) this.takeFromRegister(agent);
      else if (agent !== this.Contragent) this.takeFromDirectory(agent);
      return;
    }
    if (!this.owner.isOther(item?.Name)) return;
    this.replaceRequisites();
    this.selectAgent();
    this.onForgetPayee.next();
  }

  /** Takes a company from the register, which has its requisites but not its accounts. */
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

  /** Replaces the payee's own requisites. The budget's fields stay, as they belong to the payment. */
  private replaceRequisites(agent?: ContragentModel): void {
    const { Fullname = '', Firstname, Secondname, Inn = '', Kpp = '' } = agent ?? {};
    if (agent) this.owner.take(agent.Name);
    this._stored = undefined;
    const requisites = this.ContragentRequisites.toModel();
    this.ContragentRequisites.fromModel(Object.assign(requisites, { Fullname, Firstname, Secondname, Inn, Kpp }), !agent);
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

/** A name of digits only is an INN that wasn't found in the directory. */
const hasLetters: ValidatorFn = ({ value }) => {
  const name: string = value?.Name ?? '';
  return !name || /\p{L}/u.test(name) ? null : { payeeName: { message: 'Напишите название или имя получателя' } };
};

/** Other first digits don't tell the kind of owner: for example, a bank's own account can receive money for a person's card. */
function isAccNumberOfCompany(accNumber?: string | null): boolean {
  return [...AccountMasks.ul, ...AccountMasks.ip].some((prefix) => accNumber?.startsWith(prefix));
}

const toItem = (contragent: ContragentModel) => contragentSelectItemFactory(contragent, groupName);
