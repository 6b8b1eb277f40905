import {
  booleanAttribute,
  Directive,
  ElementRef,
  EventEmitter,
  Input,
  OnChanges,
  OnDestroy,
  OnInit,
  Output,
  SimpleChanges,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { Subscription } from 'rxjs';

import { DateRangePickerModuleOptions } from 'corvane/app/date-range-picker-module.options';
import { DateRangeFormViewModel } from 'corvane/core/forms/date-range/date-range-calendar-form.view-model';
import { DateRangeViewModel } from 'corvane/core/forms/date-range/date-range.view-model';
import { CalendarState, DayViewModel } from 'corvane/core/forms/date-range/day.view-model';
import { MonthViewModel } from 'corvane/core/forms/date-range/month.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { readToday } from 'corvane/form-controls/view-models/day-form-control.view-model';
import { KwMaskOptions } from 'corvane/form-controls/view-models/form-control.options';
import { DefaultOptions, PeriodPickerOptions } from './defaults';
import { copyPeriod, createPeriod, getPeriodName, hasSameDays } from './period';

dayjs.extend(customParseFormat);

const earliestDay = new Date(1994, 0, 1);
const millisecondsInDay = 86_400_000;
/** How many months are created at first; the user can ask for others. */
const shownMonths = 12;
const monthsAfterStart = 6;

/** How the days of a month are to be drawn. */
export interface PeriodCalendarState extends CalendarState {
  inactiveBeforeStart: boolean;
  format: string;
  maxLength?: number;
}

/**
 * The user chooses a period by tapping days, by a preset or by typing. They change a copy, and the owner gets the period when it is
 * applied. With `autoApply` a period is applied as soon as both its ends are known.
 */
@Directive()
export abstract class DateRangePickerBaseComponent implements OnInit, OnChanges, OnDestroy {
  @Input() options?: PeriodPickerOptions | null;
  @Input({ transform: booleanAttribute }) readOnly = false;
  @Input({ transform: booleanAttribute }) disabled = false;
  /** The calendar is always open. */
  @Input({ transform: booleanAttribute }) showAllMonths = false;
  @Output() readonly dateRangeChange = new EventEmitter<DateRangeModel>();
  @Output() readonly onSelectRange = new EventEmitter<DateRangeModel>();
  @Output() readonly cancel = new EventEmitter<void>();

  /** The period that the user is changing. */
  period = new DateRangeModel();
  rangeName = '';
  placeholder = '';
  ranges: DateRangeViewModel[] = [];
  months: MonthViewModel[] = [];
  showDatepicker = false;
  alwaysShow = false;
  HideCustomRange = true;
  /** The period is longer than the bank allows. */
  showWarning = false;
  autoApply = false;
  dateRangeForm?: DateRangeFormViewModel;
  kwMask?: KwMaskOptions | null;

  protected _options: PeriodPickerOptions = {};
  protected _earliest = earliestDay;
  protected _latest?: Date;
  private _initialized = false;
  private _dateRange?: DateRangeModel | null;
  private _applied = new DateRangeModel();
  private _typing?: Subscription;
  private readonly _onOutsideClick = (event: Event) => this.finishChoice(event);

  constructor(
    protected readonly _element: ElementRef<HTMLElement>,
    protected readonly _translate: TranslateService,
  ) {}

  @Input()
  get dateRange(): DateRangeModel | null | undefined {
    return this._dateRange;
  }
  set dateRange(period: DateRangeModel | null | undefined) {
    this._dateRange = period;
    if (this._initialized) this.takeOver(copyPeriod(period));
    else this.period = copyPeriod(period);
  }

  get format(): string {
    return this._options.format ?? DefaultOptions.format;
  }

  get maxPeriodLength(): number {
    return this._options.maxPeriodLength || 0;
  }

  get isInputAllowed(): boolean {
    return this._options.allowInput !== false && !this.readOnly && !this.disabled;
  }

  get hasPeriod(): boolean {
    return !!(this.period.From || this.period.To);
  }

  /** The user has chosen other days than those of the presets. */
  get customRange(): boolean {
    return this.hasPeriod && !this.ranges.some(({ Selected }) => Selected);
  }

  ngOnInit(): void {
    this.initialize();
    // Listens before the tapped button does, as that button may send the form.
    document.addEventListener('click', this._onOutsideClick, true);
  }

  ngOnChanges(changes: SimpleChanges): void {
    if (!this._initialized) return;
    if (changes['options']) this.initialize();
    else if (changes['readOnly'] || changes['disabled']) this.updateAccess();
  }

  ngOnDestroy(): void {
    document.removeEventListener('click', this._onOutsideClick, true);
    this._typing?.unsubscribe();
  }

  initialize(): void {
    const options = { ...DefaultOptions, ...readToday(this.options ?? {}) };
    this._options = options;
    this.placeholder = options.placeholder ?? '';
    this.autoApply = !!options.autoApply;
    this.alwaysShow = !!options.alwaysShow;
    this.HideCustomRange = DateRangePickerModuleOptions.Instance.DateRangePickerOptions.HideCustomRange || !!options.hideCustomRange;
    this.ranges =
      options.showRanges === true ? (options.preDefinedRanges ?? []).map((preset) => DateRangeViewModel.fromOptions(preset)) : [];
    this._earliest = this.readDay(options.minDate) ?? earliestDay;
    this._latest = this.readDay(options.maxDate);
    this.kwMask = options.kwMask ?? DefaultOptions.kwMask;

    this._typing?.unsubscribe();
    this.dateRangeForm = new DateRangeFormViewModel(this.format);
    this._typing = this.dateRangeForm.OnChange.subscribe((period) => this.setTypedPeriod(period));
    this.monthInit(this.period.From ?? new Date());
    this._applied = copyPeriod(this.period);
    this._initialized = true;
    this.updateAccess();
    this.rangeName = this.getRangeName(this.period);
  }

  /** The data from which the days are drawn. While only one end is chosen, days beyond the longest period are disabled on both sides. */
  getOptions(): PeriodCalendarState {
    const { From: from, To: to } = this.period;
    const { maxPeriodLength: length, format } = this;
    const state = { inactiveBeforeStart: !!this._options.inactiveBeforeStart, format, from, to, maxLength: length || undefined };
    if (!this.isInputAllowed) return { ...state, min: new Date(), max: new Date() };

    const end = from && to ? undefined : (from ?? to);
    if (!length || !end) return { ...state, min: this._earliest, max: this._latest };
    const [first, last] = [dayjs(end).subtract(length, 'day').toDate(), dayjs(end).add(length, 'day').toDate()];
    return {
      ...state,
      min: first > this._earliest ? first : this._earliest,
      max: this._latest && this._latest < last ? this._latest : last,
    };
  }

  /** Decides which end of the period the day will be. On a touch screen a tap calls it before `onSelectDay`, as there is no hovering. */
  onHoverDay(day?: DayViewModel | null): void {
    const { From: first, To: last } = this.period;
    const chosen = first ?? last;
    if ((first && last) || (day && !day.Day)) return;
    if (!day?.Day || !chosen) {
      if (!day) this.updateCalendar({ ...this.getOptions(), from: chosen, to: chosen });
      return;
    }

    const hovered = dayjs(day.Day);
    if (hovered.isSame(chosen, 'day')) return;
    const isAfter = hovered.isAfter(chosen, 'day');
    if (first && !isAfter) this.setDateRange(createPeriod(null, first));
    if (last && isAfter) this.setDateRange(createPeriod(last, null));
    this.updateCalendar({ ...this.getOptions(), from: isAfter ? chosen : day.Day, to: isAfter ? day.Day : chosen });
  }

  onSelectDay({ Day: day }: DayViewModel): void {
    if (!day || !this.isInputAllowed) return;
    const { From: first, To: last } = this.period;
    if (!first && last) this.setDateRange(createPeriod(day, last));
    else if (first && !last) this.setDateRange(createPeriod(first, day));
    else this.setDateRange(createPeriod(day, null));
    this.onSelectRange.emit(this.period);
    this.applyIfComplete();
  }

  selectRange({ Value }: DateRangeViewModel): void {
    if (!this.isInputAllowed) return;
    // The phone's day may be ahead of the last one allowed, as that is counted in the bank's time zone.
    const cut = (day?: Date) => (day && this._latest && dayjs(day).isAfter(this._latest, 'day') ? this._latest : day);
    const { From, PeriodType, To, Type } = Value;
    this.setDateRange(new DateRangeModel({ from: cut(From), to: cut(To), type: Type, periodType: PeriodType }));
    this.applyIfComplete();
  }

  applyOneDay(): void {
    const { From, To } = this.period;
    if (!From !== !To) this.setDateRange(createPeriod(From ?? To, To ?? From));
  }

  apply(): void {
    if (!this.hasPeriod) return;
    this.applyOneDay();
    this._applied = copyPeriod(this.period);
    this.rangeName = this.getRangeName(this.period);
    this.showDatepicker = false;
    this.dateRangeChange.emit(this.period);
  }

  onCancel(): void {
    if (this.autoApply) {
      this.applyOneDay();
      this.setDateRange(copyPeriod(this.dateRange));
    } else {
      const isHeld = this._applied.From || this._applied.To;
      this.setDateRange(copyPeriod(isHeld ? this._applied : this._options.defaultRange));
    }
    this.showDatepicker = false;
    this.cancel.emit();
  }

  setSelectedRanges(): void {
    const { From, To } = this.period;
    for (const preset of this.ranges) preset.Selected = !!From && !!To && hasSameDays(preset.Value, this.period);
  }

  getRangeName(period: DateRangeModel): string {
    return getPeriodName(period, this.ranges, this.format, (text) => this._translate.instant(text));
  }

  /** Rounded up: 1 for one whole day. */
  getDiffDays({ From, To }: DateRangeModel): number {
    return From && To ? Math.ceil(Math.abs(To.getTime() - From.getTime()) / millisecondsInDay) : 0;
  }

  /** Moves the caret behind a point that the keyboard has added after the day or the month. */
  inputFormating({ target }: Event): void {
    const field = target as HTMLInputElement;
    if (/^(\d\d\D){1,2}$/.test(field.value)) field.setSelectionRange(field.value.length, field.value.length);
  }

  /** Reads a copied date that is written in another way than the mask allows. */
  onPaste(event: ClipboardEvent, end: 'from' | 'to'): void {
    const day = dayjs(event.clipboardData?.getData('text').trim(), [this.format, 'D.M.YYYY', 'YYYY-MM-DD'], true);
    if (!day.isValid() || !this.isInputAllowed) return;
    event.preventDefault();
    this.dateRangeForm?.Form.get(end)?.setValue(day.format(this.format));
  }

  /** With `hasPresetDate` a typed day applies at once, and the two ends are swapped when they are in the wrong order. */
  change({ target }: Event, isStart: boolean): void {
    const day = dayjs((target as HTMLInputElement).value, this.format, true);
    if (!this._options.hasPresetDate || !day.isValid()) return;
    this._latest ??= getBankNow();
    const typed = this.bound(day.toDate());
    const from = isStart ? typed : this.period.From;
    const to = isStart ? this.period.To : typed;
    const isReversed = from && to && dayjs(from).isAfter(to, 'day');
    this.setDateRange(isReversed ? createPeriod(to, from) : createPeriod(from, to));
  }

  protected setDateRange(period: DateRangeModel): void {
    this.period = period;
    this.dateRangeForm?.setData(period, false);
    this.updateCalendar(this.getOptions());
    this.setSelectedRanges();
    // The presets are always allowed. So is a period from a day to the same day `maxPeriodLength` later, which has one day more.
    const isOffered = this.ranges.some(({ Selected }) => Selected);
    this.showWarning = !isOffered && !!this.maxPeriodLength && this.getDiffDays(period) > this.maxPeriodLength + 1;
  }

  protected updateCalendar(state: CalendarState): void {
    for (const month of this.months) month.updateModel(state);
  }

  protected monthInit(startDay: Date): void {
    const start = dayjs(startDay).startOf('month');
    const earliest = dayjs(this._earliest).startOf('month');
    const latest = this._latest ? dayjs(this._latest).startOf('month') : start.add(monthsAfterStart, 'month');
    const end = [start.add(monthsAfterStart, 'month'), latest].reduce((first, second) => (second.isBefore(first) ? second : first));
    const count = Math.min(shownMonths, end.diff(earliest, 'month') + 1);
    this.months = this.createMonths(end.subtract(count - 1, 'month'), count);
  }

  protected createMonths(first: dayjs.Dayjs, count: number): MonthViewModel[] {
    const state = this.getOptions();
    return Array.from({ length: Math.max(0, count) }, (_, index) => new MonthViewModel(first.add(index, 'month').toDate(), state));
  }

  protected showMonthOf(day?: Date): void {
    if (day && !this.months.some(({ Month }) => dayjs(Month).isSame(day, 'month'))) this.monthInit(day);
  }

  protected setTypedPeriod(typed: DateRangeModel): void {
    const isFirstTyped = !typed.From || !dayjs(typed.From).isSame(this.period.From, 'day');
    let [from, to] = [this.bound(typed.From), this.bound(typed.To)];
    let isTooLong = false;
    if (from && to && this.maxPeriodLength) {
      const [latest, earliest] = [dayjs(from).add(this.maxPeriodLength, 'day'), dayjs(to).subtract(this.maxPeriodLength, 'day')];
      isTooLong = latest.isBefore(to, 'day') && !hasSameDays(typed, this.period);
      if (isTooLong && isFirstTyped) to = latest.toDate();
      else if (isTooLong) from = earliest.toDate();
    }
    this.showMonthOf(from);
    this.setDateRange(createPeriod(from, to));
    // Warns that the typed period was too long and has been cut.
    this.showWarning ||= isTooLong;
    this.applyIfComplete();
  }

  private takeOver(period: DateRangeModel): void {
    this._applied = copyPeriod(period);
    this.showMonthOf(period.From);
    this.setDateRange(period);
    this.rangeName = this.getRangeName(period);
  }

  private updateAccess(): void {
    this.dateRangeForm?.setReadonly(!this.isInputAllowed);
    this.setDateRange(this.period);
  }

  private bound(day?: Date): Date | undefined {
    if (!day || dayjs(day).isBefore(this._earliest, 'day')) return day && this._earliest;
    return this._latest && dayjs(day).isAfter(this._latest, 'day') ? this._latest : day;
  }

  private applyIfComplete(): void {
    if (this.autoApply && this.period.From && this.period.To && !hasSameDays(this.period, this._applied)) this.apply();
  }

  /** When only one day is chosen, a tap outside the calendar applies that day as the period. */
  private finishChoice({ target }: Event): void {
    const isOneDay = !this.period.From !== !this.period.To;
    if (this.autoApply && isOneDay && !this._element.nativeElement.contains(target as Node)) this.apply();
  }

  private readDay(day?: Date | string | null): Date | undefined {
    if (!day) return undefined;
    return typeof day === 'string' ? dayjs(day, this.format).toDate() : new Date(day);
  }
}
