/*
 * Lets the user put a payment off to a later day and keeps that day between tomorrow and a last
 * day set by the bank's settings. Days are counted from the bank's today. A date outside the range
 * is cleared or moved back when a document is loaded or the limit is set anew. Each change of the
 * date also updates the warning about non-working days and tells the part for urgent sending
 * whether the payment is deferred. The settings and the calendar arrive with getControls, which
 * therefore has to run before start.
 */
import { ValidatorFn } from '@angular/forms';
import dayjs from 'dayjs';
import { takeUntil } from 'rxjs';

import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';
import { UrgentSending } from './urgent-sending';

/**
 * Used when the settings have no limit, or a limit of 0.
 */
const defaultMaxDays = 9;

/** The date of execution, if the payment isn't to be made today. Such a payment can't be urgent. */
export class FuturePaymentDate extends PaymentOrderFormPart {
  /** The bank doesn't work on the chosen day. */
  softCheckFuturePaymentDate = false;

  /**
   * An empty calendar stands in until getControls brings one, so that the check of the day can
   * always be called.
   */
  private _calendar = new WorkingDayCalendar();
  private _settings?: DocSettings;

  constructor(
    form: PaymentOrderForm,
    private readonly _sending: UrgentSending,
  ) {
    super(form);
  }

  get date(): Date | null {
    return this._form.getFormValue('FuturePaymentDate');
  }

  override getControls({ settings, calendar }: PaymentOrderFormData): FormControlViewModel[] {
    this._settings = settings;
    this._calendar = calendar ?? this._calendar;
    return [this.getFuturePaymentDateControl()];
  }

  override start(): void {
    this.setMaxFuturePaymentDate();
    this.setChecksNonWorkingDayFuturePayment();
    this.setSendTypeAfterChangeFuturePayment();
  }

  override fromModel(order: DocumentPaymentOrderModel, noValidation: boolean): void {
    // Today counts as past here, since a payment for today needs no date. If today is the 10th,
    // the 10th and earlier days become null, while the 12th stays.
    const isPast = !order.FuturePaymentDate || dayjs(order.FuturePaymentDate).isBefore(getTomorrow(), 'day');
    this._form.setFormValue('FuturePaymentDate', isPast ? null : order.FuturePaymentDate, true, !noValidation);
    // Comes after the value, because it also shortens a date that lies beyond the limit. Without a
    // base the days are counted from today.
    this.setMaxFuturePaymentDate();
  }

  override updateModel(order: DocumentPaymentOrderModel): void {
    order.FuturePaymentDate = this.date ?? undefined;
  }

  /**
   * The lower limit is passed as a function, so the validator works out tomorrow anew at each
   * check, even if the form stays open past midnight.
   */
  getFuturePaymentDateControl(): DateFormControlViewModel {
    return new DateFormControlViewModel('FuturePaymentDate', null, {
      label: 'Дата исполнения',
      floatLabelMode: true,
      alignSelectorRight: false,
      placeholder: 'Отложить платеж до',
      hint: 'Укажите дату, если хотите исполнить платеж в другой день',
      hintPosition: HintPosition.WITHIN,
      minDate: getTomorrow,
      customValidators: notBefore(getTomorrow, 'Укажите корректную дату исполнения платежа'),
    });
  }

  /** `base` is the date of the order, from which the bank counts the days. */
  setMaxFuturePaymentDate(base?: Date | null): void {
    // The base day is itself the first day, hence the minus one: with 9 days and a base on the
    // 10th the last day is the 18th.
    const days = (this._settings?.futurePaymentMaxDays || defaultMaxDays) - 1;
    const getLast = () => {
      const [today, last] = [getBankToday(), dayjs(base ?? getBankToday()).add(days, 'day')];
      // An old base can put the last day in the past. With a base on the 1st and 9 days the last
      // is the 9th, so on the 12th the limit becomes the 12th.
      return last.isBefore(today) ? today : last.toDate();
    };
    this._form.getControl('FuturePaymentDate')?.replaceOptions({ maxDate: getLast }, { emitEvent: false });
    if (!this.date) return;
    const maxDate = getLast();
    // If even tomorrow lies beyond the limit, no day is left to choose and the date is cleared.
    // Otherwise a later date moves to the limit: with the 18th as the last day, the 20th becomes
    // the 18th.
    if (dayjs(getTomorrow()).isAfter(maxDate, 'day')) this._form.setFormValue('FuturePaymentDate', null);
    else if (dayjs(this.date).isAfter(maxDate, 'day')) this._form.setFormValue('FuturePaymentDate', maxDate);
  }

  /**
   * Only sets a flag and doesn't make the field invalid. An empty date resets it.
   */
  setChecksNonWorkingDayFuturePayment(): void {
    this._form
      .valueChanges('FuturePaymentDate')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((date) => (this.softCheckFuturePaymentDate = !!date && !this._calendar.isWorkingDay(date)));
  }

  setSendTypeAfterChangeFuturePayment(): void {
    // Clearing the date passes false, which ends the deferral.
    this._form
      .valueChanges('FuturePaymentDate')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((date) => this._sending.defer(!!date));
  }
}

function getTomorrow(): Date {
  return dayjs(getBankToday()).add(1, 'day').toDate();
}

function notBefore(getMinDate: () => Date, message: string): ValidatorFn {
  // The value may be a date or an object that holds one in jsdate.
  return ({ value }) => {
    const date = value?.jsdate ?? value;
    // An empty field is valid, as the date is optional. Comparing by day ignores the time, so
    // midnight tomorrow passes even if the minimum is tomorrow at noon.
    return !date || (dayjs(date).isValid() && !dayjs(date).isBefore(getMinDate(), 'day')) ? null : { futurePaymentDate: { message } };
  };
}
