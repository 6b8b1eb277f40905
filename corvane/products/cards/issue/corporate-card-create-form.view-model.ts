import { filter, Subject, takeUntil } from 'rxjs';

import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { AtmModel } from 'corvane/atm/atm.model';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryPaymentSystemModel } from 'corvane/dictionary/dictionary-payment-system.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { EmployeeInfoFormViewModel } from 'corvane/employee/view-models/employee-info-form.view-model';
import { keepInCapitals } from 'corvane/form-controls/view-models/capitals';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { OfficeFormControlViewModel } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { RadioButtonTypes } from 'corvane/form-controls/view-models/radio-button-types';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { EmployeeFullInfoForVirtualCard } from 'corvane/user/models/employee-full-info-for-virtual-card';
import { EmployeeInfoForVirtualCard } from 'corvane/user/models/employee-info-for-virtual-card';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { createCompanyEmbossing, createOwnerEmbossing, createTrustedPhone, longestEmbossing } from '../claims/card-claim-fields';
import { smsReceivers } from '../claims/corporate-card-change-form.view-model';
import { ViewCard } from '../enums/view-card.enum';
import { CardCreateAccCurrTypes, CardCreateAccTypes } from './card-issue.enums';
import { cardKinds, getCardTypeCode } from './card-kinds';
import { DocumentCorporateCardCreateModel } from './document-corporate-card-create.model';
import { DocumentCorporateCardInitModel } from './corporate-card-create-init-form.view-model';

export type CardIssueControl =
  | 'OwnerFullname'
  | 'IsNewCardOwner'
  | 'PaymentSystem'
  | 'AccId'
  | 'Atms'
  | 'SmsInform'
  | 'SmsWhoInform'
  | 'SmsPhone'
  | 'TrustedSmsPhone'
  | 'B2c'
  | 'OwnerEmbosName'
  | 'EmbossingCompanyName'
  | 'OpenCardRequest'
  | 'BusinessCardAcc'
  | 'BusinessCardAccNumber'
  | 'BusinessCardCurr'
  | 'DistributionType'
  | 'Kpp';

export const kppWarning = 'Уважаемый Клиент! Для выпуска бизнес-карты и открытия счета необходимо обновить сведения КПП в офисе Банка.';

/** The data that the page passes to the form. */
export interface CardIssueConfig extends DocumentFormConfig {
  initViewCard: ViewCard;
  /** The claim also opens an account for the card. */
  isAccCreateMode?: boolean;
}

/** The length of an entrepreneur's INN. A company's INN is shorter, and only companies have a KPP. */
const entrepreneurInn = 12;

const currencies = Object.entries(CardCreateAccCurrTypes).map(([code, name]) => new SelectItemModel(code, name));

/** The form for a new card, with its holder, account, name on the card and SMS service. */
export class CorporateCardCreateFormViewModel extends DocumentCreateFormViewModel<DocumentCorporateCardCreateModel, CardIssueControl> {
  ViewCard = ViewCard.PLASTIC;
  IsAccCreateMode = false;
  cardCategories: DictionaryBaseModel[] = [];
  PaymentSystems: DictionaryPaymentSystemModel[] = [];
  /** The employees who can hold the card, by id: those who sign by order or by charter. */
  usersWithOrderOrCharterSignature = new Map<string, EmployeeInfoForVirtualCard>();
  readonly onSelectEmployee$ = new Subject<EmployeeInfoForVirtualCard>();
  readonly onSelectFullEmployee$ = new Subject<EmployeeFullInfoForVirtualCard | null>();

  /** The card accounts, including those that are still being opened. */
  userAccounts: AccountModel[] = [];
  /** The bank is opening an account for cards, or will do so once the claim has all signatures. */
  isAccountOpening = false;
  /** The accounts that can be linked to a new card account. */
  product: AccountModel[] = [];
  IsBusinessCardAccNumberVisible = false;
  IsBusinessCardCurrVisible = false;
  readonly businessCardAccTypes = [
    new SelectItemModel(CardCreateAccTypes.Bank, 'Счёт компании в банке'),
    new SelectItemModel(CardCreateAccTypes.Self, 'Новый карточный счёт'),
  ];
  readonly businessCardCurrTypes = currencies;
  readonly distributionTypes = [
    new SelectItemModel('SeeMain', 'Общий баланс для всех карт'),
    new SelectItemModel('Check', 'Раздельный баланс для каждой карты'),
  ];

  organization?: OrganizationInfoModel;
  /** The bank's text about the processing of personal data. */
  dataAgreement = '';
  DefaultCompanyEmbossingName = '';
  /** The code of the branch that the chosen office belongs to. */
  csrmBranchCode?: string;
  /** The data of the card's holder: the chosen employee, or a new person whom the user describes. */
  employeeInfoFormModel?: EmployeeInfoFormViewModel;

  constructor() {
    super(DocumentTypes.open_card_request, DocumentModules.rozuvoz, () => new DocumentCorporateCardCreateModel());
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 10),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 20),
    ];
    this.ButtonModels = this.NeedButtons;
  }

  get isVirtualCard(): boolean {
    return this.ViewCard === ViewCard.VIRTUAL;
  }

  get IsSmsInform(): boolean {
    return Boolean(this.getFormValue('SmsInform'));
  }

  get selectedAccount(): AccountModel | undefined {
    return this.getFormValue('AccId')?.ProductModel;
  }

  /** Set while the card's account is still being opened. The card has to wait for it. */
  get openAccId(): AccountModel['OpenAccId'] {
    return this.selectedAccount?.OpenAccId;
  }

  get openAccWarningMessage(): string {
    return this.openAccId ? 'Этот счёт ещё открывается. Подпишите заявку сейчас и отправьте её, когда счёт будет открыт' : '';
  }

  get OrganizationKpp(): string {
    return this.organization?.KPP ?? '';
  }

  get ShowKpp(): boolean {
    return this.IsAccCreateMode && Boolean(this.OrganizationKpp);
  }

  /** The bank can't open an account for a company without a known KPP. */
  get ShowKppWarning(): boolean {
    return this.IsAccCreateMode && !this.OrganizationKpp && this.organization?.INN.length !== entrepreneurInn;
  }

  /** The currency of the new card account. */
  get openAccCurrency(): string {
    return CardCreateAccCurrTypes[this.getFormValue('BusinessCardCurr') as keyof typeof CardCreateAccCurrTypes] ?? '';
  }

  /** Why the claim can't be sent, although all fields are filled in. */
  get obstacle(): string {
    return this.ShowKppWarning ? kppWarning : '';
  }

  override initialize(config: CardIssueConfig): void {
    this.ViewCard = config.initViewCard;
    this.IsAccCreateMode = Boolean(config.isAccCreateMode);
    this.DocType = this.IsAccCreateMode ? DocumentTypes.open_acc_card_request : DocumentTypes.open_card_request;
    super.initialize();
    this.watchForFormChanges();
    this.setDefaults();
  }

  getClaimTitle(): string {
    const kind = cardKinds.find((one) => one.ViewCard === this.ViewCard)!;
    return this.IsAccCreateMode ? kind.claimWithAccountTitle : kind.claimTitle;
  }

  override getControls(): FormControlViewModel[] {
    const holders = [...this.usersWithOrderOrCharterSignature.values()].map(({ EmployeeId, Fio }) => new SelectItemModel(EmployeeId, Fio));
    const systems = this.PaymentSystems.map(({ Caption, Code }) => new RadioButtonItemViewModel(Caption ?? '', Code));
    // No maximum length, so that a long proposal isn't cut off. The page shows under the field how much too long it is.
    const embossing = { maxLength: null, showLabel: false, customValidators: checkEmbossing };
    return [
      new SelectFormControlViewModel('OwnerFullname', null, holders, { required: true, label: 'Держатель карты' }),
      new RadioButtonFormControlViewModel('PaymentSystem', null, systems, { required: true, label: 'Платежная система' }),
      ...(this.IsAccCreateMode ? [] : [this._getAccountControl()]),
      ...this.getSmsInformControls(),
      createTrustedPhone('TrustedSmsPhone', { required: false, label: 'Доверенный номер телефона' }),
      createOwnerEmbossing('OwnerEmbosName', '', embossing),
      createCompanyEmbossing('EmbossingCompanyName', '', embossing),
      ...this.getNewAccControls(),
      new CheckboxFormControlViewModel('OpenCardRequest', false, {
        required: true,
        // For a card with a new account the page shows its own text with a link to the bank's rules.
        label: this.IsAccCreateMode ? '' : 'Согласен на предоставление в Банк персональных данных',
        errorTitle: 'Согласие',
      }),
    ];
  }

  getSmsInformControls(): FormControlViewModel[] {
    const isVirtual = this.isVirtualCard;
    const receivers = [
      new RadioButtonItemViewModel('Информировать владельца карт-счёта', smsReceivers.head),
      new RadioButtonItemViewModel('Информировать держателя карты', smsReceivers.holder),
    ];
    const whoInform = new RadioButtonFormControlViewModel('SmsWhoInform', '', receivers, {
      required: true,
      label: 'Кого информировать',
      type: RadioButtonTypes.Column,
    });
    return [
      new SwitchToggleFormControlViewModel('SmsInform', true, { label: 'SMS об операциях', required: isVirtual, readonly: isVirtual }),
      ...(isVirtual ? [] : [whoInform]),
      new PhoneFormControlViewModel('SmsPhone', '', {
        required: true,
        label: 'Номер телефона',
        hint: 'Уведомления об операциях по карте',
        readonly: isVirtual,
      }),
    ];
  }

  /** The fields for the card's new account. */
  getNewAccControls(): FormControlViewModel[] {
    if (!this.IsAccCreateMode) return [];
    // The labels are long, so the page shows them above the fields.
    const options = { required: true, showLabel: false };
    return [
      new SelectFormControlViewModel('BusinessCardAcc', null, this.businessCardAccTypes, {
        ...options,
        label: 'Счет для зачисления средств с использованием бизнес-карты',
      }),
      new SelectFormControlViewModel('BusinessCardCurr', 'RUR', this.businessCardCurrTypes, { required: true, label: 'Валюта счета' }),
      new SelectFormControlViewModel('DistributionType', null, this.distributionTypes, {
        ...options,
        label: 'Способ распределения средств на счете карты',
      }),
      new SelectProductFormControlViewModel(
        'BusinessCardAccNumber',
        null,
        SelectProductFormControlItemViewModel.prepareBaseData(this.product),
        {
          label: 'Номер счета для совершения операций с использованием бизнес-карт',
          placeholder: 'Выберите счёт',
          showLabel: false,
        },
      ),
      new TextFormControlViewModel('Kpp', this.OrganizationKpp, { label: 'КПП', readonly: true }),
    ];
  }

  /** The id of the card's category. Undefined when the payment system has none. */
  getCardCategory(): string | undefined {
    const system = CardModel.parsePaymentSystem(this.getFormValue('PaymentSystem'));
    const code = getCardTypeCode(this.ViewCard, this.IsAccCreateMode, system);
    const category = this.cardCategories.find(({ Code }) => code !== undefined && Code === String(code));
    return category && String(category.Id);
  }

  /** Sets the values that the user has chosen on the previous page. */
  setInitValue({ PaymentSystem }: DocumentCorporateCardInitModel): void {
    if (PaymentSystem) this.setFormValue('PaymentSystem', PaymentSystem, true, false);
  }

  setCompanyEmbossing(name: string): void {
    this.DefaultCompanyEmbossingName = toCardText(name);
    // Don't overwrite what the user has typed.
    if (!this.ControlsMap.EmbossingCompanyName.Control.dirty)
      this.setFormValue('EmbossingCompanyName', this.DefaultCompanyEmbossingName, true, false);
  }

  /** Sets the proposed name, unless the user has already typed one for this holder. */
  setOwnerEmbossing(name: string): void {
    if (!this.ControlsMap.OwnerEmbosName.Control.dirty) this.setFormValue('OwnerEmbosName', toHolderName(name), true, false);
  }

  watchForFormChanges(): void {
    this.watchForFormAdditionalChanges();
    this._on('OwnerFullname', (id) => {
      this.forgetOwner();
      const employee = this.usersWithOrderOrCharterSignature.get(String(id));
      if (employee) this.onSelectEmployee$.next(employee);
    });
    if (this.IsAccCreateMode) this.onChangesWithAcc();
    for (const name of ['EmbossingCompanyName', 'OwnerEmbosName'] as const) keepInCapitals(this.ControlsMap[name], this.takeUntil$);
    this._on('SmsInform', (isOn) => this._followSms(isOn), true);
  }

  /** For subclasses that watch more fields. */
  watchForFormAdditionalChanges(): void {}

  onChangesWithAcc(): void {
    this._on('BusinessCardAcc', (kind) => {
      this.IsBusinessCardAccNumberVisible = kind === CardCreateAccTypes.Bank;
      this.IsBusinessCardCurrVisible = kind === CardCreateAccTypes.Self;
      this.ControlsMap.BusinessCardAccNumber.replaceOptions({ required: this.IsBusinessCardAccNumberVisible });
      this.ControlsMap.BusinessCardCurr.replaceOptions({ required: this.IsBusinessCardCurrVisible });
      if (!this.IsBusinessCardAccNumberVisible) this.setFormValue('BusinessCardAccNumber', null, true, false);
      if (!this.IsBusinessCardCurrVisible) this.setFormValue('BusinessCardCurr', 'RUR', true, false);
    });
  }

  /** Clears the data of the former holder, as the answer about the new one may come late. */
  forgetOwner(): void {
    this.ControlsMap.OwnerEmbosName.Control.markAsPristine();
    for (const name of ['SmsPhone', 'TrustedSmsPhone'] as const)
      if (!this.ControlsMap[name].Control.dirty) this.setFormValue(name, '', true, false);
  }

  /** Receives the bank's data about the chosen holder. Subclasses fill different fields with them. */
  fillEmployeeInfo(_employee: EmployeeInfoForVirtualCard, information: EmployeeFullInfoForVirtualCard | null): void {
    this.onSelectFullEmployee$.next(information);
  }

  override updateModel(claim: DocumentCorporateCardCreateModel): void {
    const office: AtmModel | undefined = this.getFormValue('Atms')?.RelatedData;
    const isSms = this.IsSmsInform;
    claim.DocType = this.DocType;
    claim.ViewCard = this.ViewCard;
    claim.AccId = this.openAccId ? undefined : this.selectedAccount?.Id;
    claim.OwnerFullname = this.usersWithOrderOrCharterSignature.get(String(this.getFormValue('OwnerFullname')))?.Fio;
    claim.DepAddress = office?.Addr;
    claim.Data = {
      openAccId: this.openAccId,
      paymentSystem: this.getFormValue('PaymentSystem'),
      cardCategory: this.getCardCategory(),
      employeeId: this.getFormValue('OwnerFullname') ?? undefined,
      ownerEmbosName: this.getFormValue('OwnerEmbosName'),
      companyEmbosName: this.getFormValue('EmbossingCompanyName'),
      smsInform: isSms,
      smsWhoInform: isSms ? (this.getFormValue('SmsWhoInform') ?? smsReceivers.head) : undefined,
      smsPhone: isSms ? this.getFormValue('SmsPhone') : undefined,
      trustedSmsPhone: this.getFormValue('TrustedSmsPhone') || undefined,
      depCode: office && String(office.AbsCode),
      csrmBranchCode: this.csrmBranchCode,
    };
    if (this.IsAccCreateMode)
      Object.assign(claim.Data, {
        businessCardAcc: this.getFormValue('BusinessCardAcc'),
        businessCardAccNumber: this.getFormValue('BusinessCardAccNumber')?.Number,
        businessCardCurr: this.getFormValue('BusinessCardCurr'),
        distributionType: this.getFormValue('DistributionType'),
        kpp: this.OrganizationKpp || undefined,
      });
    this.updateModelAdditionalParams(claim);
  }

  updateModelAdditionalParams(_claim: DocumentCorporateCardCreateModel): void {}

  /** Selects the only option where there is just one. Runs after the subscriptions, so that dependent fields follow. */
  protected setDefaults(): void {
    const [system, ...systems] = this.PaymentSystems;
    const [account, ...accounts] = this.userAccounts;
    if (system && !systems.length) this.setFormValue('PaymentSystem', system.Code, true, false);
    if (account && !accounts.length && !this.IsAccCreateMode) this.setFormValue('AccId', account.Id, true, false);
    if (!this.IsAccCreateMode) return;
    this.setFormValue('BusinessCardAcc', CardCreateAccTypes.Self, true, false);
    this.setFormValue('DistributionType', this.distributionTypes[0].Value, true, false);
  }

  protected _createOffices(): FormControlViewModel {
    return new OfficeFormControlViewModel('Atms', null, { label: 'Офис получения', isAllowClear: true });
  }

  /** Calls `act` for each new value. Empty values are skipped unless `all` is set. */
  protected _on(name: CardIssueControl, act: (value: FormValue) => void, all = false): void {
    this.valueChanges(name)
      .pipe(
        filter((value) => all || Boolean(value)),
        takeUntil(this.takeUntil$),
      )
      .subscribe(act);
  }

  private _getAccountControl(): FormControlViewModel {
    return new SelectProductFormControlViewModel('AccId', null, SelectProductFormControlItemViewModel.prepareBaseData(this.userAccounts), {
      required: true,
      label: 'Карточный счёт',
    });
  }

  /** The phone and the recipient are only required while the SMS service is switched on. */
  private _followSms(isOn: boolean): void {
    for (const name of ['SmsPhone', 'SmsWhoInform'] as const) this.getControl(name)?.replaceOptions({ required: isOn });
    if (!isOn) this.setFormValue('SmsPhone', '', true, false);
  }
}

/** Converts to capitals and removes characters that can't be printed on a card. */
function toCardText(text: string): string {
  return text
    .toUpperCase()
    .replace(/[^A-Z\d &-]/g, '')
    .trim();
}

/** Holders have no hyphen on their cards. In a long name the first one is shortened, and then the second surname left out. */
function toHolderName(text: string): string {
  const name = toCardText(text).replaceAll('-', ' ');
  const [first, ...surnames] = name.split(' ');
  const proposals = [name, ...[surnames, surnames.slice(0, 1)].map((rest) => [first.charAt(0), ...rest].join(' '))];
  return proposals.find(({ length }) => length <= longestEmbossing) ?? name;
}

/** Has no message, as the page shows under the field how much too long the text is. */
function checkEmbossing({ value }: { value: FormValue }) {
  return String(value ?? '').length > longestEmbossing ? { embossing: { message: '' } } : null;
}
