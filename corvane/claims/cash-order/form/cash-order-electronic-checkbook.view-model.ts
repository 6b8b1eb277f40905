/*
 * Builds an order for cash that a named recipient collects, and keeps its amount, banknotes,
 * purposes, issue date and credit contract consistent with each other. Changes of the account, the
 * amount and the two checkboxes arrive through subscriptions set up in watchForFormChanges, which
 * pass them on to Purposes, Nominals, Offices and IssueDay. Whether the account lacks an
 * electronic checkbook is shared state: it blocks the first step and is copied to Offices. The
 * calendar is stored unfiltered, so that the possible dates can be worked out again whenever the
 * banknote choice changes. The lists from prepare must be there before start or fromModel adds
 * purpose lines.
 */
import dayjs from 'dayjs';
import { takeUntil } from 'rxjs';

import { CashOrderModuleOptions } from 'corvane/claims/cash-order/cash-order.options';
import { CashTransactionsTypes } from 'corvane/claims/cash-order/data/cash-transactions-types.enum';
import { DocumentCashOrderElectronicCheckbookModel } from 'corvane/claims/cash-order/data/document-cash-order-electronic-checkbook.model';
import { getBankNow, getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { PickableProduct } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CashNominals } from './cash-nominals';
import { CashOrderBaseViewModel } from './cash-order-base.view-model';
import { CashOrderFormData } from './cash-order-form-data';
import { CashPurposes } from './cash-purposes';
import { CashRecipient } from './cash-recipient';
import { ReceiverNotice, ReceiverNoticeControl } from './receiver-notice';

export type ElectronicOrderControl =
  'Amount' | 'OrderByNominal' | 'Recipient' | 'isCreditProgram' | 'creditContractNumber' | 'creditContractDate' | ReceiverNoticeControl;

const creditContract = ['creditContractNumber', 'creditContractDate'] as const;

/**
 * Returns an error object for a value with Cyrillic letters and null for a valid one. The letter ё
 * is listed separately because it lies outside the range а-я in Unicode. An empty or missing value
 * becomes an empty string and passes, so a missing number is left to the required option.
 */
const withoutCyrillic = ({ value }: { value: unknown }) =>
  /[а-яё]/i.test(String(value ?? '')) ? { cyrillic: { message: 'Неверный формат номера договора, ввод кириллицы недопустим' } } : null;

/** The form that orders cash for a named person, without a paper cheque, possibly on the same day. */
export class CashOrderElectronicCheckbookViewModel extends CashOrderBaseViewModel<
  DocumentCashOrderElectronicCheckbookModel,
  ElectronicOrderControl
> {
  /** Larger sums must be prepared by the bank. */
  static readonly MIN_AMOUNT_FOR_CHECKBOOK = 500_000;
  static readonly AMOUNT_NOT_MATCH = 'Общая сумма по целям снятия не равна сумме выдачи.';

  readonly cashTransactionsTypes = CashTransactionsTypes.electronicCheck;
  readonly Nominals: CashNominals;
  readonly Purposes: CashPurposes;
  readonly Recipient = new CashRecipient('Получатель наличных');
  readonly Notice = new ReceiverNotice();

  protected readonly _firstStep = ['AccId', 'Amount', 'Purposes', 'Nominals', ...creditContract];

  /** Kept for the document, as the form has no field for it. */
  private _comment?: string;
  /**
   * Both lists stay as the calendar delivered them. handleWorkingDays filters copies, so today can
   * come back when the banknotes are deselected.
   */
  private _workingDates: string[] = [];
  private _nonWorkingDates: string[] = [];

  constructor() {
    const words = { account: 'Счёт списания', office: 'Офис выдачи', date: 'Дата выдачи', send: 'Подписать и отправить' };
    super(DocumentTypes.electronic_checkbook_order, () => new DocumentCashOrderElectronicCheckbookModel(), words);
    // Nominals and Purposes share these callbacks and so judge their lines by the same current
    // amount and the same state of the account.
    const getAmount = () => this.getFormValue('Amount');
    const isStopped = () => this.isElectronicCheckbookStopped;
    this.Nominals = new CashNominals(this, getAmount, isStopped);
    this.Purposes = new CashPurposes(this, getAmount, isStopped);
  }

  /** The chosen account has no electronic checkbook. */
  get isElectronicCheckbookStopped(): boolean {
    // Without a chosen account this is false, so an empty form isn't treated as blocked.
    return Boolean(this.account) && !this.account!.HasElectronicCheckbook;
  }

  get isByNominals(): boolean {
    return Boolean(this.getFormValue('OrderByNominal'));
  }

  get isCreditProgram(): boolean {
    return Boolean(this.getFormValue('isCreditProgram'));
  }

  /**
   * The limit itself still counts as within: 500 000 gives false and 500 000.01 gives true. A
   * missing amount counts as 0.
   */
  get isOverLimit(): boolean {
    return (this.getFormValue('Amount') ?? 0) > CashOrderElectronicCheckbookViewModel.MIN_AMOUNT_FOR_CHECKBOOK;
  }

  /** The bank needs time to prepare the cash. */
  get showTimeforClaimingAlert(): boolean {
    return this.isByNominals || this.isOverLimit;
  }

  /**
   * The flags of the banknotes count only while the checkbox is ticked, so leftovers from an
   * earlier choice can't hold up the order.
   */
  override get hasWrongSums(): boolean {
    const { hasDuplicates, isDenominationInCorrectAmmounts } = this.Nominals;
    return this.Purposes.isIncorrectAmounts || (this.isByNominals && (isDenominationInCorrectAmmounts || hasDuplicates));
  }

  override get Step1ControlsValid(): boolean {
    return super.Step1ControlsValid && !this.isElectronicCheckbookStopped;
  }

  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      this.createAmountControl({ label: 'Сумма выдачи', placeholder: 'Введите сумму выдачи', minValue: 0.01 }),
      new CheckboxFormControlViewModel('OrderByNominal', false, { required: false, label: 'Выбрать номинал купюр' }),
      this.Recipient.Control,
      ...this.Notice.Controls,
      ...this.getAdditionalCashOrderControls(),
    ];
  }

  /**
   * The contract fields start as optional, matching the unticked checkbox. _followCredit makes
   * them required once the programme is chosen.
   */
  getAdditionalCashOrderControls(): FormControlViewModel[] {
    return [
      new CheckboxFormControlViewModel('isCreditProgram', false, { required: false, label: 'Программа кредитования малого бизнеса' }),
      new TextFormControlViewModel('creditContractNumber', '', {
        required: false,
        label: 'Номер кредитного договора',
        maxLength: 25,
        hint: 'Длина до 25 символов. В номере кредитного договора недопустима кириллица',
        hintPosition: HintPosition.WITHIN,
        customValidators: withoutCyrillic,
      }),
      new DateFormControlViewModel('creditContractDate', undefined, {
        required: false,
        label: 'Дата кредитного договора',
        placeholder: 'дд.мм.гггг',
        maxDate: getBankNow,
      }),
    ];
  }

  override watchForFormChanges(): void {
    super.watchForFormChanges();
    this.watchAmount(() => this.checkTotals());
    const end = takeUntil(this.takeUntil$);
    this.onSelectAcc()
      .pipe(end)
      .subscribe(() => {
        // Offices holds a copy of the state, which has to be renewed by hand with each new
        // account. Purposes needs no separate check of its add button, because setCashPurposeList
        // rebuilds the lines and does that check itself.
        this.Offices.isElectronicCheckbookStopped = this.isElectronicCheckbookStopped;
        this.Purposes.setCashPurposeList(this.account?.Number);
        this.Nominals.checkAddButtonActivity();
      });
    this.valueChanges('OrderByNominal')
      .pipe(end)
      .subscribe(() => this._followNominals(this.isByNominals));
    this.valueChanges('isCreditProgram')
      .pipe(end)
      .subscribe(() => this._followCredit());
  }

  /** The user may have connected the checkbook meanwhile: what waited for it is free then. */
  override renewProducts(products: PickableProduct[]): void {
    super.renewProducts(products);
    // The copy in Offices still has the state from before the renewal, so comparing it with the
    // getter shows whether anything changed. If not, the rest is skipped. The purposes entered so
    // far are kept here, unlike after a change of account.
    if (this.Offices.isElectronicCheckbookStopped === this.isElectronicCheckbookStopped) return;
    this.Offices.isElectronicCheckbookStopped = this.isElectronicCheckbookStopped;
    this.Offices.setAtms(this.Offices.atms);
    this.Purposes.checkAddButtonActivity();
    this.Nominals.checkAddButtonActivity();
  }

  /**
   * followAmount comes first, so that a single purpose has taken over the new amount before the
   * sums are compared.
   */
  override checkTotals(): void {
    this.Purposes.followAmount();
    this.Purposes.checkAmounts();
    if (this.isByNominals) this.Nominals.checkDenominationAmounts();
  }

  /** Cash isn't available on the same day when the user chooses the banknotes, or when the office is already closed. */
  handleWorkingDays(): void {
    // Today is compared as text with the entries of the calendar, so it must be written in the
    // same format as they are.
    const today = formatDateOnlyString(getBankToday(), false);
    const isTooLate = this.isByNominals || Boolean(this.Offices.office?.isOverForToday());
    // A date already chosen is cleared if it is today, as it is about to drop out of the possible
    // dates.
    if (isTooLate && this.IssueDay.isTodayIssueDate) this.setFormValue('IssueDate', null, true, false);
    // With today and tomorrow as working dates, a late order leaves only tomorrow here, and today
    // joins the non-working dates below. Otherwise both lists are passed on unchanged.
    const working = this._workingDates.filter((day) => !isTooLate || day !== today);
    this.IssueDay.setWorkingDates(working, isTooLate ? [...this._nonWorkingDates, today] : this._nonWorkingDates);
  }

  protected override followCalendar(workingDates: string[], nonWorkingDates: string[]): void {
    this._workingDates = workingDates;
    this._nonWorkingDates = nonWorkingDates;
    this.handleWorkingDays();
  }

  override fromModel(order?: DocumentCashOrderElectronicCheckbookModel, editMode = false): void {
    if (!order) return;
    super.fromModel(order, editMode);
    this.Offices.branchCode = order.orderOffice;
    // The amount has to precede the purposes, because Purposes.fromDtos compares their total with
    // it to decide whether a single line goes on following the amount.
    this.setFormValue('Amount', order.orderAmount ?? 0, true, false);
    this.Notice.fromModel(order);
    this.Recipient.fromModel(order.recipient, editMode);
    this._comment = order.orderComment;
    if (order.denominationItems) {
      this.setFormValue('OrderByNominal', true, true, false);
      this.Nominals.fromDtos(order.denominationItems);
    }
    this.Purposes.fromDtos(order.purposeOfWithdrawal);
    this.setFormValue('creditContractNumber', order.creditContractNumber ?? '', true, false);
    this.setFormValue('creditContractDate', order.creditContractDate, true, false);
    this.setFormValue('isCreditProgram', order.isCreditProgram, true, false);
  }

  override updateModel(order: DocumentCashOrderElectronicCheckbookModel): void {
    super.updateModel(order);
    order.Amount = this.getFormValue('Amount') ?? 0;
    if (this.Notify) this.Notice.updateModel(order);
    order.orderComment = this._comment;
    order.fromDtoEmployee(this.Recipient.convertToEmployeeInfoForElectronicCheckbook());
    order.fromDtoCashSymbols(this.Purposes.toDtos());
    order.orderByDenomination = this.isByNominals ? 1 : 0;
    if (this.isByNominals) order.denominationItems = this.Nominals.toDtos();
    // Above the limit the date decides: 600 000 for today gives false, for a later day true. Up to
    // the limit the banknotes decide: 100 000 gives true with chosen banknotes and false without
    // them.
    order.CashOrderRequired = this.isOverLimit ? !this.IssueDay.isTodayIssueDate : this.isByNominals;
    order.isCreditProgram = this.isCreditProgram;
    // Without the programme the contract number and date are not copied from the form, even if the
    // user had typed them before unticking the checkbox.
    if (!this.isCreditProgram) return;
    order.creditContractNumber = this.getFormValue('creditContractNumber');
    order.creditContractDate = this.getFormValue('creditContractDate');
  }

  protected override prepare({ countries, nominals, purposes, recipients, requiredClarifications }: CashOrderFormData): void {
    this.Nominals.setDictionary(nominals);
    this.Purposes.setPurposes(purposes, requiredClarifications);
    this.Recipient.setList(recipients, countries);
  }

  protected override start(): void {
    this.Notice.start(this);
    // The purposes must have been set by prepare, as both the new line and the list of barred
    // purposes are derived from them.
    this.Purposes.setCashPurposeList();
    this.IssueDay.setLimits(getFirstDay);
  }

  private _followNominals(isChosen: boolean): void {
    if (isChosen) this.Nominals.addNominalForm();
    else {
      this.Nominals.removeNominalForm();
      // Without this reset, ticking the checkbox again could start with the mismatch of the
      // removed lines.
      this.Nominals.isDenominationInCorrectAmmounts = false;
    }
    // Chosen banknotes rule out today as the issue date, so the dates are worked out again in both
    // directions.
    this.handleWorkingDays();
  }

  /** Hidden fields are disabled, so that they don't make the form invalid. */
  private _followCredit(): void {
    const required = this.isCreditProgram;
    for (const name of creditContract) {
      this.ControlsMap[name].replaceOptions({ required });
      this.ControlsMap[name].setDisabled(!required);
    }
  }
}

/** Today, if the bank still accepts orders for it. */
function getFirstDay(): Date {
  // Comparing the times as text works because HH:mm has leading zeros and 24 hours, so the
  // configured time must have the same form. That minute itself still counts: with a limit of
  // 15:00, an order at 15:00 may be for today and one at 15:01 moves to tomorrow.
  const now = dayjs(getBankNow());
  const isOpen = now.format('HH:mm') <= CashOrderModuleOptions.Instance.CashOrderOptions.ElectronicCheckbookTimeOfIssue;
  return now.add(isOpen ? 0 : 1, 'day').toDate();
}
