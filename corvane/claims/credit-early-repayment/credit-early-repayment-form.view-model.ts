import dayjs from 'dayjs';
import { startWith, takeUntil } from 'rxjs';

import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { Constants } from 'corvane/core/utils/constants';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import type { FoundCredit } from 'corvane/products/credits/credit-container.service';
import { CreditStatus } from 'corvane/products/credits/enums/credit-status.enum';
import type { InterestUntil } from 'corvane/products/credits/interest-until';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { CreditEarlyRepaymentOrderModel } from './credit-early-repayment-order.model';
import { RepaymentTypes, RepaymentTypesStr } from './repayment-types';

export type EarlyRepaymentField =
  'RepaymentType' | 'Amount' | 'AccountId' | 'RepaymentDate' | 'CloseContract' | 'ReasonRepayment' | 'Justification' | 'ClientComment';

/** How many working days in advance the bank needs the claim to repay a credit on time. */
const daysToPrepare = 5;
const longestText = 500;

/** The form to repay a credit, or one tranche of a credit line, early. */
export class CreditEarlyRepaymentFormViewModel extends DocumentCreateFormViewModel<CreditEarlyRepaymentOrderModel, EarlyRepaymentField> {
  private _calendar = new WorkingDayCalendar();
  /** The date that the form has filled in by itself. */
  private _proposedDate?: Date | null;

  constructor(
    private readonly _found: FoundCredit,
    private readonly _accounts: AccountModel[],
    readonly companyName: string,
    /** The sum of other early repayments that the bank has accepted but not carried out yet. */
    private readonly _planned = 0,
    private readonly _interestUntil?: InterestUntil,
  ) {
    super(DocumentTypes.credit_prior_repayment, DocumentModules.rozuvoz, () => new CreditEarlyRepaymentOrderModel());
    this.NeedButtons = this.ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 0)];
  }

  get currency(): string {
    return this._found.credit.Currency;
  }

  get debt(): number {
    return this._found.credit.CreditInformation?.CreditCurrentDebtOnLoan ?? 0;
  }

  /** Charges that a full repayment includes in addition to the debt. */
  get charges(): number {
    return this._found.credit.CreditInformation?.OverdueCharges ?? 0;
  }

  /** The most interest that a full repayment can include; `undefined` when it isn't known. */
  get interest(): number | undefined {
    return this._interestUntil?.(this.getFormValue('RepaymentDate') ?? getBankToday());
  }

  /** Partial repayments aren't possible while a payment is overdue. */
  get isOverdue(): boolean {
    return this._found.credit.CreditInformation?.CreditStatus === CreditStatus.outstanding;
  }

  /** The claim is about a tranche, so the user can also end the contract of the credit line. */
  get isCreditLine(): boolean {
    return Boolean(this._found.line);
  }

  get repaymentType(): RepaymentTypes | undefined {
    return this.getFormValue('RepaymentType') ?? undefined;
  }

  get isFull(): boolean {
    return this.repaymentType === RepaymentTypes.full;
  }

  /** The user has chosen to shorten the term of the credit. */
  get isShortened(): boolean {
    return this.repaymentType === RepaymentTypes.partial_term;
  }

  get currentAccount(): AccountModel | undefined {
    return this.getFormValue('AccountId')?.ProductModel;
  }

  get closeContract(): boolean {
    return this.isFull && this.isCreditLine && Boolean(this.getFormValue('CloseContract'));
  }

  get repaymentDateStr(): string {
    return formatDateTostring(this.getFormValue('RepaymentDate'));
  }

  /** The bank may not be able to repay the credit by this date. */
  get isSoon(): boolean {
    const date: Date | null = this.getFormValue('RepaymentDate');
    return date !== null && this.checkCalcDays(date) < daysToPrepare;
  }

  /** A credit whose term is over can be repaid on any day. */
  private get _lastDay(): Date | undefined {
    const { EndDate: end } = this._found.credit;
    return end && end >= getBankToday() ? end : undefined;
  }

  get contractNumber(): string {
    return this._found.credit.CreditInformation?.ContractNum ?? '';
  }

  get contractDate(): Date | undefined {
    return this._found.credit.CreditInformation?.OpenDateRaw;
  }

  override initialize(): void {
    super.initialize();
    // Hidden fields must not make the form invalid.
    this.valueChanges('RepaymentType')
      .pipe(startWith(undefined), takeUntil(this.takeUntil$))
      .subscribe(() => {
        const { Amount, Justification, ReasonRepayment } = this.ControlsMap;
        for (const control of [Amount, Justification]) control.setDisabled(this.isFull, { emitEvent: false });
        ReasonRepayment.setDisabled(!this.isFull, { emitEvent: false });
      });
  }

  override getControls(): FormControlViewModel[] {
    const possible = this.isOverdue ? [RepaymentTypes.full] : Object.values(RepaymentTypes);
    const kinds = possible.map((kind) => new SelectItemModel(kind, RepaymentTypesStr[kind]));
    const accounts = SelectProductFormControlItemViewModel.prepareBaseData(this._accounts);
    const own = accounts.find(({ Number: number }) => number === this._found.credit.CreditInformation?.RepaymentAccount);
    const text = { floatLabelMode: true, maxLength: longestText };
    return [
      new SelectFormControlViewModel('RepaymentType', RepaymentTypes.full, kinds, {
        label: 'Тип погашения',
        required: true,
        floatLabelMode: true,
      }),
      new AmountFormControlViewModel('Amount', null, {
        label: 'Сумма погашения',
        currency: this.currency,
        required: true,
        floatLabelMode: true,
        minValue: 0.01,
        // Less than the whole debt, as there is a separate choice for a full repayment.
        maxValue: Math.max(0, Math.round((this.debt - this._planned) * 100) - 1) / 100,
      }),
      new SelectProductFormControlViewModel('AccountId', own, accounts, { label: 'Счет списания', required: true, floatLabelMode: true }),
      new DateFormControlViewModel('RepaymentDate', undefined, {
        label: 'Дата погашения',
        required: true,
        floatLabelMode: true,
        minDate: getBankToday,
        maxDate: () => this._lastDay,
      }),
      new SwitchToggleFormControlViewModel('CloseContract', false, {
        label: 'Закрыть договор кредитной линии',
        description: 'Новые транши по этому договору банк больше не выдаст',
      }),
      new TextAreaFormControlViewModel('ReasonRepayment', null, { ...text, label: 'Причина погашения', required: true }),
      new TextAreaFormControlViewModel('Justification', null, { ...text, label: 'Обоснование' }),
      new TextAreaFormControlViewModel('ClientComment', null, { ...text, label: 'Комментарий' }),
    ];
  }

  /**
   * Applies the calendar of the account's office; without a new one the last is used. The date is set to the first day that gives the
   * bank enough time. A date that the user has chosen stays, with an error if the bank doesn't work then.
   */
  setDaysSettings(calendar = this._calendar): void {
    this._calendar = calendar;
    const date = this.ControlsMap.RepaymentDate;
    date.replaceOptions(calendar.getDateOptions('является выходным или праздничным днем', date.ControlOptions), { emitEvent: false });
    const chosen: Date | null = this.getFormValue('RepaymentDate');
    if (chosen && chosen.getTime() !== this._proposedDate?.getTime()) return;
    const end = this._lastDay;
    const wanted = this.setWorkingDate(daysToPrepare);
    this._proposedDate = end && wanted > end ? null : wanted;
    this.setFormValue('RepaymentDate', this._proposedDate);
  }

  /** The date after that many working days. */
  setWorkingDate(count: number): Date {
    let day = dayjs(getBankToday());
    for (let left = count; left > 0;) {
      day = day.add(1, 'day');
      if (this._calendar.isWorkingDay(day.toDate())) left--;
    }
    return day.toDate();
  }

  /** The number of working days until that date, which is included. */
  checkCalcDays(date: Date): number {
    const days = Array.from({ length: Math.max(0, this.getTermByEndDate(date)) }, (_, index) =>
      dayjs(date).subtract(index, 'day').toDate(),
    );
    return days.filter((day) => this._calendar.isWorkingDay(day)).length;
  }

  getTermByEndDate(date: Date): number {
    return dayjs(date).startOf('day').diff(getBankToday(), 'day');
  }

  override updateModel(claim: CreditEarlyRepaymentOrderModel): void {
    const { credit, line } = this._found;
    claim.amount = this.isFull ? undefined : parseNumber(this.getFormValue('Amount'));
    claim.currCode = Constants.BaseCode[this.currency];
    claim.accountId = this.currentAccount?.Id;
    claim.clientId = credit.clientId;
    claim.creditDocId = line ? line.Id : credit.Id;
    claim.trancheId = line && credit.Id;
    claim.repaymentDate = dayjs(this.getFormValue('RepaymentDate')).format('YYYY-MM-DD');
    claim.repaymentType = this.repaymentType;
    claim.closeContract = this.isCreditLine ? this.closeContract : undefined;
    claim.reasonRepayment = (this.isFull && this.getFormValue('ReasonRepayment')) || undefined;
    claim.justification = (!this.isFull && this.getFormValue('Justification')) || undefined;
    claim.clientComment = this.getFormValue('ClientComment') || undefined;
  }
}
