/*
 * Keeps the state of one enquiry form and turns it into a document when asked. The chosen type
 * leads: `_changeType` renews the deliveries, payers and accounts, then `_limitDates` sets the
 * allowed days, and `_require` makes fields required or empties them. The getters store nothing
 * and work from the type's settings, the form's values and the shared lists, so `_require` has to
 * run again after a change that affects them. The fee arrives separately through
 * `watchEnquiryFee`.
 */
import dayjs from 'dayjs';
import { merge, Subject, takeUntil } from 'rxjs';

import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryEnquiryTypeModel } from 'corvane/dictionary/dictionary-enquiry-type.model';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { DefaultOptions, Defaults, PeriodPreset } from 'corvane/form-controls/components/date-range/defaults';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { OfficeFormControlViewModel, PickableOffice } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { EnquiryDateMode, EnquiryDeliveryTime, EnquiryDeliveryType, EnquiryRequestType, EnquiryType } from './data/enquiry.enums';
import { DocumentEnquiryModel } from './data/models/document-enquiry.model';
import { agreementControls, createEnquiryControls, EnquiryControl } from './enquiry-controls';
import { watchEnquiryFee } from './enquiry-fee';
import { EnquiryModuleOptions, EnquirySettings } from './enquiry.options';
import { EnquiryService, EnquiryTypePropertiesDto } from './enquiry.service';
import { fillEnquiry } from './fill-enquiry';

/** The lists for all enquiries of an order. */
export interface EnquiryFormData {
  /**
   * Open accounts. The first one also gives the default office when no account is chosen.
   */
  accounts: AccountModel[];
  /**
   * If this is empty, neither the option to include closed accounts nor the type about them is
   * offered.
   */
  closedAccounts: AccountModel[];
  enquiryTypes: DictionaryEnquiryTypeModel[];
  deliveryTypes: DictionaryBaseModel[];
  deliveryTimes: DictionaryBaseModel[];
  /** The offices where papers can be collected. Without any, this kind of delivery isn't offered. */
  offices: PickableOffice[];
  /**
   * A type without an entry, or without prefixes in it, can be paid from each account that can
   * pay.
   */
  requestTypeProperties: EnquiryTypePropertiesDto[];
  docSettings?: DocSettings;
}

const toItems = (accounts: AccountModel[]) => SelectProductFormControlItemViewModel.prepareBaseData(accounts);
/**
 * Typed as plain strings so that `includes` accepts whatever value the form holds.
 */
const paperToAddress: string[] = [EnquiryDeliveryType.PaperDelivery, EnquiryDeliveryType.RussianPost];

/** One enquiry of an order: the kind of reference, the account, the dates and the delivery. */
export class EnquiryViewModel extends DocumentCreateFormViewModel<DocumentEnquiryModel, EnquiryControl> {
  Title = '';
  /** The enquiry is open on the screen. */
  Show = true;
  /** The bank's fee for the present choices; `undefined` while it isn't known. */
  AmountFee?: string | number;
  /** The fee couldn't be read; `FeeRetry` asks again. */
  HasFeeFailed = false;
  readonly FeeRetry = new Subject<void>();
  /**
   * Worked out by `_tellDeliveryTime`, and undefined until a delivery is chosen.
   */
  DeliveryTimeCode?: EnquiryDeliveryTime;
  DeliveryTimeText = '';
  readonly TariffsLink = EnquiryModuleOptions.Instance.TariffsLink;
  /**
   * The office that the form itself filled in last. Comparing it with the field shows whether the
   * user has chosen another.
   */
  private _proposedOffice?: string;

  constructor(
    private readonly _data: EnquiryFormData,
    private readonly _enquiryService: EnquiryService,
    initialCode?: string,
  ) {
    super(DocumentTypes.enquiry_request, DocumentModules.rozuvoz, () => new DocumentEnquiryModel());
    // `getControls` reads `_data`, which is only assigned once `super` has returned, so the
    // controls can't be built earlier.
    this.initialize();
    // References about closed accounts are only offered if there are any.
    const hasSubject = (code?: string) => code !== EnquiryType.ClosedAccounts || _data.closedAccounts.length > 0;
    const offered = _data.enquiryTypes.filter(({ Code, UnloadCft }) => UnloadCft && hasSubject(Code));
    // The item's value is the whole dictionary model, so `Type` can give the deliveries and the
    // template as well as the code.
    this._select('EnquiryType').ListItems = offered.map((type) => new SelectItemModel(type, type.Name ?? ''));
    this._getOffice().setOffices(_data.offices);
    // Until a type is chosen, each account that can pay is offered. `_offerPayers` narrows this
    // list later.
    this._product('ComissionAccId').ListItems = toItems(this._payers);
    // One ticked agreement is enough, so no single checkbox can be required and the rule belongs
    // to the form.
    this.Form.addValidators(() => (this.ShowAgreementTypes && !this._hasAgreement ? { agreementTypes: true } : null));
    this._watch();
    // Searched among the offered types only, so a code that isn't offered leaves the form without
    // a type. The check for undefined keeps a missing code from matching a type that has none. The
    // value is set after `_watch`, or `_changeType` wouldn't hear of it.
    const initial = offered.find(({ Code }) => initialCode !== undefined && Code === initialCode);
    if (initial) this.setFormValue('EnquiryType', initial, true, false);
  }

  get Type(): DictionaryEnquiryTypeModel | undefined {
    return this.getFormValue('EnquiryType') ?? undefined;
  }

  get CurrentEnquirySettings(): EnquirySettings {
    // Without a type the settings are empty, so the fields that depend on them stay hidden.
    return this.Type ? EnquiryModuleOptions.Instance.getSettings(this.Type.Code) : {};
  }

  get IsValid(): boolean {
    return this.Form.valid;
  }

  get DateMode(): EnquiryDateMode {
    return this.CurrentEnquirySettings.dateMode ?? EnquiryDateMode.Any;
  }

  get DateSingleMode(): boolean {
    return this.DateMode === EnquiryDateMode.Single;
  }

  get ShowDate(): boolean {
    return Boolean(this.CurrentEnquirySettings.showDate);
  }

  get ShowCommissionAcc(): boolean {
    return Boolean(this.CurrentEnquirySettings.showCommissionAcc);
  }

  get ShowRequestType(): boolean {
    return Boolean(this.CurrentEnquirySettings.showDocDateAndId);
  }

  get ShowDocDateAndId(): boolean {
    // The type must have this field and the chosen kind must be about a single document. Other
    // kinds need no number or date.
    return this.ShowRequestType && [EnquiryRequestType.DocumentCopies, EnquiryRequestType.Swift].includes(this.getFormValue('RequestType'));
  }

  /** The enquiry is about all accounts, because of its type or by the user's choice. */
  get IsForAllAccounts(): boolean {
    // The checkbox only counts while it is shown, so a tick that remains after it has been hidden
    // has no effect.
    return this.CurrentEnquirySettings.accounts === 'all' || (this.ShowAllAcc && Boolean(this.getFormValue('AllAccounts')));
  }

  get ShowAccId(): boolean {
    return this.CurrentEnquirySettings.accounts === 'one' && !this.IsForAllAccounts;
  }

  get ShowAllAcc(): boolean {
    // With a single account there is nothing to choose between. For turnover with three open
    // accounts and one closed, ticking closed accounts leaves one in the list, so the option
    // disappears.
    return Boolean(this.CurrentEnquirySettings.showAllAcc) && this._accounts.length > 1;
  }

  get ShowClosedAccounts(): boolean {
    return Boolean(this.CurrentEnquirySettings.showClosedAccounts) && this._data.closedAccounts.length > 0;
  }

  get ShowTurns(): boolean {
    return Boolean(this.CurrentEnquirySettings.showTurns);
  }

  get ShowAgreementTypes(): boolean {
    return Boolean(this.CurrentEnquirySettings.showAgreementTypes);
  }

  get ShowFiles(): boolean {
    return Boolean(this.CurrentEnquirySettings.showFiles);
  }

  get ShowOffice(): boolean {
    return this.getFormValue('DeliveryType') === EnquiryDeliveryType.PaperAtOffice;
  }

  get ShowAddress(): boolean {
    return paperToAddress.includes(this.getFormValue('DeliveryType'));
  }

  /** Only for paper, as electronic answers need no copies. */
  get ShowCount(): boolean {
    return this.ShowOffice || this.ShowAddress;
  }

  get HasTemplate(): boolean {
    return Boolean(this.Type?.TemplateImageData);
  }

  get EnquiryDescription(): string {
    return this.CurrentEnquirySettings.description ?? '';
  }

  /** The accounts that can be chosen for the enquiry. */
  private get _accounts(): AccountModel[] {
    const { accounts, closedAccounts } = this._data;
    const code = this.Type?.Code;
    // This type lists closed accounts whatever the checkbox says, so it has to be checked before
    // the general rule.
    if (code === EnquiryType.ClosedAccounts) return closedAccounts;
    if (code === EnquiryType.AccountOpenConfirmation) return accounts.filter(({ isSettlement }) => isSettlement);
    // The checkbox swaps the list only where one account is chosen. For enquiries about all
    // accounts it just becomes a flag in the document.
    return this.getFormValue('AccountClosed') && this.CurrentEnquirySettings.accounts === 'one' ? closedAccounts : accounts;
  }

  /** Fees are paid in rubles, not necessarily from the account that the enquiry is about. */
  private get _payers(): AccountModel[] {
    // Taken from the open accounts, even for an enquiry about a closed one.
    return this._data.accounts.filter((account) => account.canPay());
  }

  /** The code of the office to which the account belongs. */
  get DefaultOfficeCode(): string | undefined {
    // Enquiries about all accounts have none chosen, so the first open account decides. The result
    // is undefined if there is none.
    return (this.getFormValue('AccId')?.ProductModel ?? this._data.accounts[0])?.OperDepCode;
  }

  private get _hasAgreement(): boolean {
    return agreementControls.some((name) => this.getFormValue(name));
  }

  override getControls(): FormControlViewModel[] {
    return createEnquiryControls(this._data.docSettings?.attachmentLimits ?? {});
  }

  override updateModel(model: DocumentEnquiryModel): void {
    fillEnquiry(model, this);
  }

  toggleShow(): void {
    this.Show = !this.Show;
  }

  private _watch(): void {
    // This handler renews the lists and ends in `_require`, so the type isn't part of the merged
    // fields below.
    this._on('EnquiryType', () => this._changeType());
    this._on('AccountClosed', () => this._offerAccounts());
    // The opening date and the office both depend on the account.
    this._on('AccId', () => {
      this._limitDates();
      this._proposeOffice();
    });
    this._on('DateRange', (period) => this._changePeriod(period));
    // `_require` checks this copy to see whether there are files to remove.
    this._on('Files', (files) => (this.Files = files));
    // These fields change what is visible but not the lists, so updating the required fields is
    // enough.
    merge(...(['RequestType', 'AllAccounts', 'DeliveryType'] as const).map((name) => this.valueChanges(name)))
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._require());
    // Form events come after those of single fields, so the rules above have been applied by then.
    this.Form.valueChanges.pipe(takeUntil(this.takeUntil$)).subscribe(() => this._tellDeliveryTime());
    // `hasFailed` is false when left out, so the next ordinary result also clears an earlier
    // failure.
    watchEnquiryFee(this, this._enquiryService, this.FeeRetry)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(({ amount, hasFailed = false }) => {
        this.AmountFee = amount;
        this.HasFeeFailed = hasFailed;
      });
  }

  /**
   * The parameter type `never` lets handlers for different value types be passed without a cast at
   * each call.
   */
  private _on(name: EnquiryControl, react: (value: never) => void): void {
    this.valueChanges(name)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((value) => react(value as never));
  }

  private _changeType(): void {
    const { Code, Deliveries = [], Name = '' } = this.Type ?? {};
    this.Title = Name;
    // Collection at an office needs both the type's permission and at least one office. With
    // deliveries 1, 2 and 4 and no offices, 1 and 4 remain.
    const isOffered = (code = '') =>
      Deliveries.includes(code) && (code !== EnquiryDeliveryType.PaperAtOffice || this._data.offices.length > 0);
    const deliveries = this._data.deliveryTypes.filter((delivery) => isOffered(delivery.Code));
    this._select('DeliveryType').ListItems = deliveries.map((delivery) => new SelectItemModel(delivery.Code, delivery.Name ?? ''));
    if (deliveries.length === 1) this._set('DeliveryType', deliveries[0].Code);
    // Must come before the accounts are offered, because a tick left from the previous type would
    // make `_accounts` return the closed ones.
    for (const name of ['AccountClosed', 'AllAccounts'] as const) this._set(name, false);
    // A period that is already there is kept. The proposal ends yesterday, so it is within the
    // limit of this type.
    if (Code === EnquiryType.OpenAccounts && !this.getFormValue('DateRange')) this._set('DateRange', getHalfYearToYesterday());
    this._offerPayers();
    // Comes last, since it ends in `_require`, which needs the new deliveries, payers and
    // settings.
    this._offerAccounts();
  }

  private _offerPayers(): void {
    const known = this._data.requestTypeProperties.find(({ requestTypeCode }) => requestTypeCode === this.Type?.Code);
    const prefixes = known?.accCommContoList?.split(',');
    // With the prefix 40802, the number 40802810500000005678 passes and 40702810500000001234
    // doesn't. Spaces after the commas are ignored, and an account without a number counts as an
    // empty one.
    const payers = this._payers.filter(
      ({ Number: number = '' }) => !prefixes || prefixes.some((prefix) => number.startsWith(prefix.trim())),
    );
    const control = this._product('ComissionAccId');
    control.ListItems = toItems(payers);
    // A lone payer is only filled in if the type has a fee, as the field is hidden otherwise.
    if (payers.length === 1 && this.ShowCommissionAcc) control.setValue(payers[0].Id, false, false);
  }

  /** A single account is chosen by itself. */
  private _offerAccounts(): void {
    const control = this._product('AccId');
    control.ListItems = toItems(this._accounts);
    // With several accounts or none the field is cleared, because the earlier choice may not be in
    // the new list.
    control.setValue(this._accounts.length === 1 ? this._accounts[0].Id : null, false, false);
    // The form has changed the field, not the user, so an empty one shouldn't look like the user's
    // omission.
    control.Control.markAsUntouched();
    // May clear the period, so it runs before `_require` validates the form.
    this._limitDates();
    this._require();
  }

  /**
   * The first day is that on which the account, or the first of all accounts, was opened. The last is today or yesterday, depending on the
   * type.
   */
  private _limitDates(): void {
    const { isUntilYesterday } = this.CurrentEnquirySettings;
    const account: SelectProductFormControlItemViewModel | null = this.getFormValue('AccId');
    // A chosen account counts alone. Accounts without an opening date are skipped.
    const opened = (account ? [account] : this._accounts).flatMap(({ OpenDate }) => OpenDate ?? []);
    // The minimum of an empty list is Infinity, which would make an invalid date, so null stands
    // for no limit.
    const minDate = opened.length ? new Date(Math.min(...opened.map(Number))) : null;
    // A function, so the limit is counted again when it is asked for and doesn't stay at the day
    // the form was opened. If the bank's day is 3 July and today isn't allowed, the last moment is
    // the end of 2 July.
    const maxDate = () =>
      dayjs(getBankToday())
        .subtract(isUntilYesterday ? 1 : 0, 'day')
        .endOf('day')
        .toDate();
    const canSelectOneDay = this.DateMode !== EnquiryDateMode.Range;
    this.getControl<DateRangeFormControlViewModel>('DateRange')?.replaceOptions(
      {
        minDate,
        maxDate,
        canSelectOneDay,
        label: canSelectOneDay ? 'Отчетная дата или период' : 'Отчетный период',
        // The usual presets may end today, which such a type doesn't allow.
        preDefinedRanges: () => (isUntilYesterday ? getRangesToYesterday() : DefaultOptions.preDefinedRanges),
      },
      { emitEvent: false },
    );
    this.getControl('IssueDate')?.replaceOptions({ minDate, maxDate }, { emitEvent: false });
    const period: DateRangeModel | null = this.getFormValue('DateRange');
    // A period that ends too late is dropped, not shortened. This happens when one that ends today
    // meets a type that only allows yesterday.
    if (period?.To && period.To > maxDate()) this._set('DateRange', null);
  }

  /** Closed accounts can only be included for a period of several days. */
  private _changePeriod(period: DateRangeModel | null): void {
    // Whole days between the ends: 5 July to 5 July gives 0 and counts as one day, 5 to 6 July
    // gives 1 and doesn't. A missing period counts as one day too.
    const isOneDay = !period?.From || dayjs(period.To).diff(period.From, 'day') < 1;
    // Where one account is chosen, the checkbox selects the list of accounts instead, so the
    // period mustn't reset it.
    if (isOneDay && this.CurrentEnquirySettings.accounts === 'all') this._set('AccountClosed', false);
  }

  /** Visible fields become required, and hidden ones are emptied. */
  private _require(): void {
    // One flag decides both whether a field is required and whether it may keep its value. At most
    // one of `IssueDate` and `DateRange` is true, so the document gets its dates from a single
    // source.
    const shown: Partial<Record<EnquiryControl, boolean>> = {
      RequestType: this.ShowRequestType,
      DocNumber: this.ShowDocDateAndId,
      DocDate: this.ShowDocDateAndId,
      AccId: this.ShowAccId,
      IssueDate: this.ShowDate && this.DateSingleMode,
      DateRange: this.ShowDate && !this.DateSingleMode,
      ReceiverName: this.ShowAddress,
      ReceiverPhone: this.ShowAddress,
      Address: this.ShowAddress,
      AccBranchId: this.ShowOffice,
      ComissionAccId: this.ShowCommissionAcc,
    };
    for (const [name, required] of Object.entries(shown) as [EnquiryControl, boolean][]) {
      const control = this.ControlsMap[name];
      // This method itself runs on value changes, so it updates the controls without events and
      // leaves alone those that are already right.
      if (control.IsRequired !== required) control.replaceOptions({ required }, { emitEvent: false });
      // The office keeps its value while hidden, because it is sent with every kind of delivery.
      if (!required && control.CurrentValue && name !== 'AccBranchId') control.resetValue({ emitEvent: false });
    }
    // Unlike the resets above, this one isn't silenced, so the `Files` handler can update the copy
    // in `this.Files`.
    if (!this.ShowFiles && this.Files?.length) this.ControlsMap.Files.resetValue();
    if (!this.ShowCount) this._set('EnquiryNumber', 1);
    this._proposeOffice();
    // The changes above were silent, so the validity is worked out again here, including the rule
    // about agreements.
    this.Form.updateValueAndValidity({ emitEvent: false });
  }

  /** The bank needs the office for every kind of delivery. It is that of the account, unless the user has chosen another. */
  private _proposeOffice(): void {
    const chosen: string | undefined = this.getFormValue('AccBranchId')?.Value;
    // If the form proposed 12 and the field now holds 13, the user has chosen, and 13 stays. If it
    // still holds 12, a new account may replace it.
    if (chosen && chosen !== this._proposedOffice) return;
    this._set('AccBranchId', this.DefaultOfficeCode);
    // Read back from the field, so that the next comparison is with what it really holds and not
    // with the requested code.
    this._proposedOffice = this.getFormValue('AccBranchId')?.Value;
  }

  private _tellDeliveryTime(): void {
    const delivery: string | null = this.getFormValue('DeliveryType');
    // The start of the period decides, or else the single day. Without either, `dayjs(undefined)`
    // is the present moment, which isn't older than a year.
    const isArchive = dayjs(this.getFormValue('DateRange')?.From ?? this.getFormValue('IssueDate') ?? undefined).isBefore(
      dayjs().subtract(1, 'year'),
    );
    const { BankTariffs, OneDay, ThreeDays } = EnquiryDeliveryTime;
    if (!delivery) this.DeliveryTimeCode = undefined;
    else if (isArchive || this.ShowAddress) this.DeliveryTimeCode = BankTariffs;
    else this.DeliveryTimeCode = delivery === EnquiryDeliveryType.Electronic ? OneDay : ThreeDays;
    this.DeliveryTimeText = this._data.deliveryTimes.find(({ Code }) => Code === this.DeliveryTimeCode)?.Name ?? '';
  }

  private _set(name: EnquiryControl, value: unknown): void {
    this.setFormValue(name, value, false, false);
  }

  private _select(name: EnquiryControl): SelectFormControlViewModel {
    return this.ControlsMap[name] as SelectFormControlViewModel;
  }

  private _product(name: EnquiryControl): SelectProductFormControlViewModel {
    return this.ControlsMap[name] as SelectProductFormControlViewModel;
  }

  private _getOffice(): OfficeFormControlViewModel {
    return this.ControlsMap.AccBranchId as OfficeFormControlViewModel;
  }
}

/** On 1 January and 1 July, this is the whole half-year that has just ended. */
function getHalfYearToYesterday(): DateRangeModel {
  // The half-year is that of yesterday, not of today. On 1 January 2027 `to` is 31 December 2026,
  // whose month is 11, so 6 months are added to 1 January 2026. On 3 July the period is 1 to 2
  // July.
  const to = dayjs(getBankToday()).subtract(1, 'day');
  return new DateRangeModel({ from: to.startOf('year').add(to.month() < 6 ? 0 : 6, 'month'), to });
}

function getRangesToYesterday(): PeriodPreset[] {
  const { half_yearToYesterday, monthToYesterday, quarterToYesterday, weekToYesterday, yesterday } = Defaults;
  return [yesterday, weekToYesterday, monthToYesterday, quarterToYesterday, half_yearToYesterday];
}
