import { debounceTime, merge, Subscription, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { LinesFormViewModel } from 'corvane/core/forms/lines/lines-form.view-model';
import { AccountMasks } from 'corvane/core/utils/account-number.utils';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { BankRuModel } from '../bank-ru.model';
import { ContragentRequisitesModel } from '../contragent-requisites.model';
import { availableTypesForEdit, ContragentTypes, getContragentTypeCaption } from '../contragent-types.enum';
import { ContragentModel } from '../contragent.model';
import { CorrDirectionModel } from '../corr-direction.model';
import { ContragentRequisitesFormBaseViewModel, PayeeField } from '../payee-form/contragent-requisites-form-base.view-model';
import { ContragentUlFormViewModel } from '../payee-form/contragent-ul-form.view-model';
import { createContragentFormViewModel } from '../payee-form/create-contragent-form.view-model';
import { ContragentAccountFormViewModel } from './contragent-account-form.view-model';
import { ContragentField, createContragentControls } from './contragent-controls';

const { FL, IP, UL } = ContragentTypes;
/** Companies and sole proprietors have the same requisites, so the entered ones stay when the kind changes between these two. */
const companyTypes = [UL, IP];
/** The directory only keeps these requisites of a budget payee, without the other fields of its payments. */
const keptRequisites: PayeeField[] = ['Fullname', 'Inn', 'Kpp'];
/** Special accounts that both companies and sole proprietors may have, such as those of payment agents. */
const specialAccounts = ['40821', '40822'];

/** The form of a counterparty. Its requisites and each of its accounts are forms within this one. */
export class ContragentCreateFormViewModel extends FormBaseViewModel<ContragentModel, ContragentField> {
  CorrRequisitesForm!: ContragentRequisitesFormBaseViewModel;
  CorrType = UL;
  Id = '';
  IsOwnCorr = false;
  ShowOwnCorrToggle = true;
  /** What the form gave when it was opened for a stored counterparty. */
  opened?: ContragentModel;
  /** The form was filled with what the user had typed before the app was closed. */
  isRestored = false;
  readonly Accounts: LinesFormViewModel<ContragentAccountFormViewModel>;

  private _banks: BankRuModel[] = [];
  private _removedAccountForms: ContragentAccountFormViewModel[] = [];
  private _duplicates = '';
  /** The company's trust in the counterparty. The form doesn't show it, but has to send it back. */
  private _status: ContragentModel['Status'];
  private _requisitesChanges?: Subscription;

  constructor(
    private readonly _fulltCorrTypeName = true,
    private readonly _organization?: Pick<OrganizationInfoModel, 'INN' | 'KPP'> | null,
  ) {
    super(() => new ContragentModel());
    this.initialize();
    this.Accounts = new LinesFormViewModel(this, 'Accounts', () => new ContragentAccountFormViewModel(this._banks));
    this.setCorrType(this.CorrType);
    // The kind of a stored counterparty never changes: the field only shows the nearest of the offered kinds.
    this.valueChanges('ContragentType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((kind) => kind && !this.Id && this.setCorrType(Number(kind)));
    this.checkUniqueAcc();
    this.addAccountForm();
  }

  /** The kinds that the screen offers as tabs. */
  get TypesForShow(): SelectItemModel[] {
    return this.getControl<SelectFormControlViewModel>('ContragentType')?.ListItems ?? [];
  }

  get ActiveAccountForms(): ContragentAccountFormViewModel[] {
    return this.Accounts.Lines;
  }

  /** The accounts that will be deleted with the next save. */
  get RemovedAccountIds(): string[] {
    return this._removedAccountForms.map((account) => String(account.toModel().Id));
  }

  get IsSingleActiveAcc(): boolean {
    return this.ActiveAccountForms.length === 1;
  }

  getControls(): FormControlViewModel[] {
    const toItem = (kind: ContragentTypes) => new SelectItemModel(String(kind), getContragentTypeCaption(kind, this._fulltCorrTypeName));
    return createContragentControls(availableTypesForEdit.map(toItem));
  }

  /** Offers these banks in every BIC field. */
  setBanks(banks: BankRuModel[]): void {
    this._banks = banks;
    for (const account of this.ActiveAccountForms) account.setBanks(banks);
  }

  override fromModel(model?: ContragentModel | null, noValidation = false): void {
    if (!model) return;
    this.Id = model.Id;
    this.IsOwnCorr = !!model.OwnCorr;
    this._status = model.Status;
    const kind = this.getControl<SelectFormControlViewModel>('ContragentType')!;
    const value = this.Id ? this.getCorrTypeValue(model.CorrType) : String(model.CorrType);
    kind.setValue(value, true, !noValidation);
    if (this.Id) kind.setItems([new SelectItemModel(value, getContragentTypeCaption(model.CorrType, this._fulltCorrTypeName))]);
    this.setFormValue('Email', model.Email, true, !noValidation);
    this.setFormValue('Phone', model.Phone, true, !noValidation);
    this.setFormValue('Description', model.Description, true, !noValidation);
    this.setRequisites(model, noValidation);
    this.setFormValue('PersonalAccount', this.IsOwnCorr, true, !noValidation);
    this.checkRequisites();
  }

  setRequisites(model: ContragentModel, noValidation = false): void {
    this.setCorrType(model.CorrType);
    const requisites = Object.assign(new ContragentRequisitesModel(), { Fullname: model.Name, Inn: model.Inn, Kpp: model.Kpp });
    this.CorrRequisitesForm.fromModel(requisites, noValidation);
    this.setFormValue('CorrFullName', new SelectItemModel(model.Id, model.Name), false, !noValidation);
    for (const control of this.CorrRequisitesForm.Controls)
      if (!keptRequisites.includes(control.Name as PayeeField)) control.replaceOptions({ required: false });
  }

  /** Fills in a company from the register. `ContragentDaDataManagerService` calls it after the user has chosen the name. */
  applySuggestion({ Inn, Kpp }: ContragentModel): void {
    if (!this.Id) this.setFormValue('ContragentType', String(Inn.length === 12 ? IP : UL));
    this.CorrRequisitesForm.setFormValue('Inn', Inn);
    this.CorrRequisitesForm.setFormValue('Kpp', Kpp || '0');
  }

  /** The offered kind that stands for this one. */
  getCorrTypeValue(kind?: ContragentTypes): string {
    return String(kind === FL ? FL : UL);
  }

  setCorrType(kind: ContragentTypes): void {
    const isSameForm =
      !!this.CorrRequisitesForm && (kind === this.CorrType || [kind, this.CorrType].every((one) => companyTypes.includes(one)));
    this.CorrType = kind;
    if (!isSameForm) this.replaceRequisites(kind);
    this.checkRequisites();
  }

  presetAccounts(accounts: CorrDirectionModel[]): void {
    // Keeps the empty account of a new counterparty.
    if (!this.Id && !accounts.length) return;
    this.Accounts.fromModels(accounts, true);
    this.handleAccNumberValidation();
  }

  addAccountForm(): void {
    this.Accounts.add();
    this.handleAccNumberValidation();
  }

  /** A stored account is deleted with the next save. */
  removeAccountForm(account: ContragentAccountFormViewModel): void {
    if (account.toModel().Id) {
      account.ForRemoving = true;
      this._removedAccountForms.push(account);
      this.Form.markAsDirty();
    }
    this.Accounts.removeAt(this.ActiveAccountForms.indexOf(account));
  }

  override updateModel(model: ContragentModel): void {
    const { Fullname, Inn, Kpp } = this.CorrRequisitesForm.toModel();
    const name: SelectItemModel | null = this.getFormValue('CorrFullName');
    model.Id = this.Id;
    model.Status = this._status;
    model.CorrType = this.findKind(Inn);
    model.Fullname = (this.CorrRequisitesForm.ShowFullName ? Fullname : name?.Name)?.trim() ?? '';
    model.Inn = Inn ?? '';
    model.Kpp = Kpp ?? '';
    model.Email = this.getFormValue('Email') ?? '';
    model.Phone = this.getFormValue('Phone') ?? '';
    model.Description = this.getFormValue('Description') ?? '';
    const isOwn = !!this.getFormValue('PersonalAccount');
    if (this.IsOwnCorr || isOwn) model.OwnCorr = isOwn;
    model.Accounts = [...this.ActiveAccountForms, ...this._removedAccountForms].map((account) => account.toModel());
  }

  /** The first digits of an account have to fit the kind of its owner. */
  handleAccNumberValidation(): void {
    const inn = this.CorrRequisitesForm.getFormValue('Inn') ?? '';
    const isFl = this.getFormValue('ContragentType') === String(FL);
    this.setValidation(inn, !isFl && !inn, isFl);
  }

  setValidation(inn: string, clear = false, isFlAcc = false): void {
    const prefixes = isFlAcc ? AccountMasks.fl : this.getAccountMask(inn);
    const message = isFlAcc ? 'Неверно указан номер счета для физ. лица' : 'Неверно указан номер счета для юр. лица/ИП';
    for (const account of this.ActiveAccountForms) account.setPrefixes(clear ? undefined : { prefixes, message });
  }

  /** Foreign organisations have a code of five digits in place of an INN. */
  getAccountMask(inn: string): string[] {
    if (inn.length === 12) return [...AccountMasks.ip, ...specialAccounts];
    return inn.length === 10 || inn.length === 5 ? [...AccountMasks.ul, ...specialAccounts] : AccountMasks.fl;
  }

  /** Whether the counterparty may be marked as the company itself, by its requisites so far. */
  getOwnCorrPermission(): boolean {
    const { INN, KPP } = this._organization ?? {};
    const isCompany = companyTypes.includes(this.CorrType);
    const inn = this.CorrRequisitesForm.getFormValue('Inn') ?? '';
    const kpp = this.CorrRequisitesForm.getFormValue('Kpp') ?? '';
    if (!INN) return true;
    if (KPP && isCompany) return (!inn || inn === INN) && (!kpp || kpp === KPP);
    return inn ? inn === INN : isCompany || (this.CorrType === FL && INN.length === 12);
  }

  /** Shows an error at both places of a duplicate account, until one of them changes. */
  checkUniqueAcc(): void {
    this.Accounts.Changes.pipe(debounceTime(10), takeUntil(this.takeUntil$)).subscribe(() => {
      const numbers = this.ActiveAccountForms.map(({ UniqueNumber }) => UniqueNumber).filter((number) => number !== undefined);
      const duplicates = numbers.filter((number, index) => numbers.indexOf(number) !== index);
      // Marking the duplicates changes the accounts, too, and would lead here again.
      if (String(duplicates) === this._duplicates) return;
      this._duplicates = String(duplicates);
      for (const account of this.ActiveAccountForms) account.setDuplicates(duplicates);
    });
  }

  override unsubscribeFromChanges(): void {
    super.unsubscribeFromChanges();
    this._requisitesChanges?.unsubscribe();
    this.CorrRequisitesForm.unsubscribeAll();
  }

  /** The INN tells a sole proprietor, whom the user may have entered as a company, as both have the same fields. */
  private findKind(inn?: string): ContragentTypes {
    if (this.Id || !companyTypes.includes(this.CorrType)) return this.CorrType;
    return inn?.length === 12 ? IP : UL;
  }

  private replaceRequisites(kind: ContragentTypes): void {
    this.CorrRequisitesForm?.unsubscribeAll();
    this._requisitesChanges?.unsubscribe();
    const form = createContragentFormViewModel(kind, false) ?? new ContragentUlFormViewModel();
    const isPerson = kind === FL;
    form.setShowFullName(isPerson);
    this.getControl('CorrFullName')?.replaceOptions({ required: !isPerson, disabled: isPerson });
    this.CorrRequisitesForm = form;
    this.Form.setControl('CorrRequisites', form.Form);
    this._requisitesChanges = merge(form.valueChanges('Inn'), form.valueChanges('Kpp')).subscribe(() => this.checkRequisites());
  }

  private checkRequisites(): void {
    this.handleAccNumberValidation();
    this.ShowOwnCorrToggle = this.getOwnCorrPermission();
    if (!this.ShowOwnCorrToggle && this.getFormValue('PersonalAccount')) this.setFormValue('PersonalAccount', false);
  }
}
