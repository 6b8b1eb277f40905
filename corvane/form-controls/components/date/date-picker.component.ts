import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  forwardRef,
  Input,
  OnChanges,
  OnDestroy,
  Output,
  SimpleChanges,
  ViewChild,
} from '@angular/core';
import {
  ControlValueAccessor,
  FormControl,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  ReactiveFormsModule,
  ValidationErrors,
  Validator,
} from '@angular/forms';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { EnterLeavesDirective } from 'corvane/form-controls/components/base/enter-leaves.directive';
import { FieldButtonComponent } from 'corvane/form-controls/components/base/field-button.component';
import { LockedDirective } from 'corvane/form-controls/components/base/locked.directive';
import { MaskDirective } from 'corvane/form-controls/components/mask/mask.directive';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CalToggle } from './cal-toggle';
import { CalendarView, getToday, toDate, toPickerDate } from './calendar-view';
import { DatePickerOptions, getDefaultOptions, monthMask } from './date-picker.options';
import { parseDay, readDay, withCentury } from './day-text';
import { FocusDirective } from './focus.directive';
import { moveByArrows } from './grid-keys';
import { LocaleService } from './locale.service';
import { CellMonth, PickerDayCell, PickerMonthCell } from './picker-cells';
import { emptyDate, PickerDate, Year } from './picker-date';
import { PickerDateModel, PickerInputFieldChange } from './picker-date.model';
import { UtilService } from './util.service';

/** In CSS pixels. A shorter swipe doesn't turn the page. */
const shortestSwipe = 50;
/** The arrows for the day before and after skip at most this many disabled days. */
const longestStep = 31;

/**
 * One day, typed or chosen in a calendar. With `disableDaysModeShort` it is a month.
 *
 * The typed text stays in the field. The form gets a day that the calendar doesn't offer, and its control says why the day isn't allowed. A
 * text that isn't a date doesn't change the form's value, but makes the control invalid.
 */
@Component({
  selector: 'date-picker',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ControlFieldDirective,
    CustomModalComponent,
    EnterLeavesDirective,
    FieldButtonComponent,
    FocusDirective,
    LockedDirective,
    MaskDirective,
    NgTemplateOutlet,
    ReactiveFormsModule,
  ],
  providers: [
    UtilService,
    LocaleService,
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => DatePicker), multi: true },
    { provide: NG_VALIDATORS, useExisting: forwardRef(() => DatePicker), multi: true },
  ],
  host: { '(focusin)': 'onFocusIn()', '(focusout)': 'onFocusOut($event)' },
  templateUrl: './date-picker.component.html',
  styleUrls: ['./date-picker.component.scss', './calendar.scss'],
})
export class DatePicker extends CalendarView implements ControlValueAccessor, Validator, OnChanges, OnDestroy {
  @Input() options?: Partial<DatePickerOptions> | null;
  @Input() locale?: string | null;
  @Input() placeholder = '';
  @Input({ transform: booleanAttribute }) readonly = false;
  /** The field's name in its form. */
  @Input() controlName?: string;
  @Input() disabled?: boolean;

  @Output() readonly dateChanged = new EventEmitter<PickerDateModel>();
  @Output() readonly inputFieldChanged = new EventEmitter<PickerInputFieldChange>();
  @Output() readonly calendarToggle = new EventEmitter<CalToggle>();
  /** Emits whether the user is in the field or in the calendar. */
  @Output() readonly focusChange = new EventEmitter<boolean>();

  @ViewChild('selectorPanel') selectorPanel?: ElementRef<HTMLElement>;
  @ViewChild('inputBox') inputBox?: ElementRef<HTMLInputElement>;
  @ViewChild('opener', { read: ElementRef }) opener?: ElementRef<HTMLButtonElement>;

  isOpen = false;
  isFocused = false;
  selectionDayTxt = '';
  /** The field's text isn't a date. */
  invalidDate = false;
  disableTodayBtn = false;
  kwMask: DatePickerOptions['kwMask'];
  regExp?: RegExp;

  protected readonly text = new FormControl('', { nonNullable: true });
  protected readonly CalToggle = CalToggle;
  protected readonly CellMonth = CellMonth;
  protected readonly moveByArrows = moveByArrows;
  protected hasTabs = false;
  private _isControlDisabled = false;
  private _swipeStart?: Touch;
  private readonly _typing = this.text.valueChanges.subscribe((value) => this.onUserDateInput(value));
  private _onChange: (value: PickerDateModel | null) => void = () => {};
  private _onTouched: () => void = () => {};
  private _onValidatorChange: () => void = () => {};
  /** Why the text isn't a date; empty while a date is still being typed. */
  private _textError = '';

  constructor(
    utilService: UtilService,
    private readonly _localeService: LocaleService,
    private readonly _element: ElementRef<HTMLElement>,
  ) {
    super(utilService);
    this.parseOptions();
  }

  get isDisabled(): boolean {
    return this.opts.componentDisabled || this._isControlDisabled;
  }

  get isLocked(): boolean {
    return this.readonly || this.isDisabled;
  }

  get view(): 'days' | 'months' | 'years' {
    if (this.selectYear) return 'years';
    return this.selectMonth || this.opts.disableDaysModeShort ? 'months' : 'days';
  }

  get isWrong(): boolean {
    return !!this._textError;
  }

  ngOnChanges(changes: SimpleChanges): void {
    if (changes['options'] || changes['locale'] || changes['disabled']) this.parseOptions();
  }

  ngOnDestroy(): void {
    this._typing.unsubscribe();
    // Otherwise the control would stay invalid, without a field in which the user could correct it.
    this.setTextError('');
  }

  validate(): ValidationErrors | null {
    return this._textError ? { unreadable: { message: this._textError } } : null;
  }

  registerOnValidatorChange(onValidatorChange: () => void): void {
    this._onValidatorChange = onValidatorChange;
  }

  writeValue(value: FormValue): void {
    this.selectedDate = this.parseSelectedDate(value);
    this.invalidDate = false;
    // No `setTextError`, as the control is validated anyway after a new value.
    this._textError = '';
    this.setVisibleMonth();
  }

  registerOnChange(onChange: (value: PickerDateModel | null) => void): void {
    this._onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this._onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this._isControlDisabled = isDisabled;
  }

  parseOptions(): void {
    this.opts = { ...getDefaultOptions(), ...this._localeService.getLocaleOptions('ru')! };
    if (this.locale) this.setLocaleOptions(this.locale);
    this.setOptions();
    // New options must not replace the text that the user is typing.
    if (!this.isFocused && !this._textError) this.showText(this.selectedDate);
    this.setVisibleMonth();
  }

  setLocaleOptions(locale: string): void {
    Object.assign(this.opts, this._localeService.getLocaleOptions(locale));
  }

  setOptions(): void {
    const { opts } = this;
    const given = Object.entries(this.options ?? {}).filter(([, value]) => value !== undefined);
    Object.assign(opts, Object.fromEntries(given));
    // Forms call the format `format`, as for the period picker.
    if (!this.options?.dateFormat && opts.format) opts.dateFormat = opts.format;
    if (opts.disableDaysModeShort) Object.assign(opts, monthMask, { formatHint: opts.formatHint.slice(3) });

    opts.minYear = Math.max(opts.minYear, Year.min);
    opts.maxYear = Math.min(opts.maxYear, Year.max);
    if (this.disabled !== undefined) opts.componentDisabled = this.disabled;
    this.kwMask = opts.kwMask;
    this.regExp = opts.regexp ? new RegExp(opts.regexp) : undefined;
    if (opts.disableSince?.year) opts.maxYear = opts.disableSince.year;
    if (opts.defaultMonth) this.selectedMonth = this.utilService.parseDefaultMonth(opts.defaultMonth);
    this.buildWeekHeader();
    this.disableTodayBtn = this.isTodayDisabled();
  }

  /** Reads any value that a form may hold: nothing, a date, the calendar's own record or a text. */
  parseSelectedDate(value: FormValue): PickerDate {
    const date = readDay(value, this.opts, this.utilService);
    this.showText(date);
    return date;
  }

  onUserDateInput(value: string): void {
    const hasDate = this.utilService.isInitializedDate(this.selectedDate);
    if (!value) return hasDate ? this.clearDate() : this.invalidInputFieldChanged(value);

    const date = this.regExp && !this.regExp.test(value) ? emptyDate : this.readDate(value);
    if (!this.utilService.isInitializedDate(date)) this.invalidInputFieldChanged(value);
    else if (this.utilService.isSameDate(date, this.selectedDate)) this.updateDateValue(date);
    else this.selectDate(date, CalToggle.CloseByDateSel);
  }

  /** Reads a copied date that is written in another way than the mask allows. */
  protected onPaste(event: ClipboardEvent): void {
    const date = this.readDate(event.clipboardData?.getData('text').trim() ?? '');
    if (this.isLocked || !this.utilService.isInitializedDate(date)) return;
    event.preventDefault();
    this.text.setValue(this.toText(date));
    const field = event.target as HTMLInputElement;
    field.setSelectionRange(field.value.length, field.value.length);
  }

  invalidInputFieldChanged(value: string): void {
    this.invalidDate = true;
    this.setTextError(value.length < this.opts.dateFormat.length ? '' : 'Несуществующая дата');
    this.inputFieldChanged.emit({ value, dateFormat: this.opts.dateFormat, valid: false });
  }

  selectDate(date: PickerDate, reason: CalToggle): void {
    this.updateDateValue(date);
    this.closeSelector(reason);
  }

  clearDate(): void {
    this.updateDateValue({ ...emptyDate });
  }

  updateDateValue(date: PickerDate): void {
    const isChanged = !this.utilService.isSameDate(date, this.selectedDate);
    this.selectedDate = date;
    if (isChanged) {
      this._textError = '';
      this.emitDateChanged(date);
    } else this.setTextError('');
    if (this.opts.inline) return;

    this.showText(date);
    this.invalidDate = false;
    const valid = this.utilService.isInitializedDate(date);
    this.inputFieldChanged.emit({ value: this.selectionDayTxt, dateFormat: this.opts.dateFormat, valid });
  }

  emitDateChanged(date: PickerDate): void {
    const model = this.getDateModel(date);
    this.dateChanged.emit(model);
    this._onChange(model.jsdate && model);
    this._onTouched();
  }

  getDateModel(date: PickerDate): PickerDateModel {
    if (!this.utilService.isInitializedDate(date)) return { date, jsdate: null, formatted: '', epoc: 0 };
    const epoc = Math.round(this.utilService.getTimeInMilliseconds(date) / 1000);
    return { date, jsdate: toDate(date), formatted: this.toText(date), epoc };
  }

  openBtnClicked(): void {
    if (this.isOpen) return this.closeSelector(CalToggle.CloseByCalBtn);
    if (this.isLocked) return;
    this.resetMonthYearSelect();
    this.setVisibleMonth();
    this.generateMonths();
    this.hasTabs = !!document.querySelector('ion-tab-bar:not(.hide-tab)');
    this.isOpen = true;
    // The calendar gives the focus back to this button when it closes. A text field that had the focus before would open the keyboard.
    (document.activeElement as HTMLElement | null)?.blur();
    this.opener?.nativeElement.focus({ preventScroll: true });
    setTimeout(() => this.focusToSelector());
    this.calendarToggle.emit(CalToggle.Open);
  }

  closeSelector(reason = CalToggle.CloseByApi): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.calendarToggle.emit(reason);
    // The user has left the date, unless the focus has gone back to its text field.
    setTimeout(() => document.activeElement === this.inputBox?.nativeElement || this.leave());
  }

  /** The button disappears with the date, so the focus goes to the field. */
  removeBtnClicked(): void {
    if (this.isLocked) return;
    this.clearDate();
    this.inputBox?.nativeElement.focus();
  }

  onDecreaseBtnClicked(): void {
    if (!this.isLocked) this.decreaseIncreaseDate(true);
  }

  onIncreaseBtnClicked(): void {
    if (!this.isLocked) this.decreaseIncreaseDate(false);
  }

  decreaseIncreaseDate(decrease: boolean): void {
    const next = ({ year, month, day }: PickerDate) => toPickerDate(new Date(year, month - 1, day + (decrease ? -1 : 1)));
    let date = this.utilService.isInitializedDate(this.selectedDate) ? next(this.selectedDate) : getToday();
    for (let passed = 0; passed < longestStep && this.isDayDisabled(date); passed++) date = next(date);
    const isInYears = date.year >= this.opts.minYear && date.year <= this.opts.maxYear;
    if (isInYears && !this.isDayDisabled(date)) this.selectDate(date, CalToggle.CloseByCalBtn);
  }

  onCellClicked({ dateObj, cmo, disabled }: PickerDayCell): void {
    if (this.isLocked) return;
    const isSelected = this.utilService.isSameDate(dateObj, this.selectedDate);
    if (cmo === CellMonth.prevMonthId) this.onPrevMonth();
    if (cmo === CellMonth.nextMonthId) this.onNextMonth();
    this.resetMonthYearSelect();
    if (disabled || (cmo !== CellMonth.currMonthId && this.opts.allowSelectionOnlyInCurrentMonth)) return;
    if (cmo === CellMonth.currMonthId && isSelected && this.opts.allowDeselectDate) this.clearDate();
    else this.selectDate(dateObj, CalToggle.CloseByDateSel);
  }

  override onMonthCellClicked(event: Event, cell: PickerMonthCell): void {
    if (!this.opts.disableDaysModeShort) return super.onMonthCellClicked(event, cell);
    event.stopPropagation();
    const date = this.getFirstAllowedDay(cell.nbr, this.visibleMonth.year);
    if (!cell.disabled && !this.isLocked && date) this.selectDate(date, CalToggle.CloseByDateSel);
  }

  onMonthCellKeyDown(event: KeyboardEvent, grid: HTMLElement): void {
    moveByArrows(event, grid, 4);
  }

  onYearCellKeyDown(event: KeyboardEvent, grid: HTMLElement): void {
    moveByArrows(event, grid, 4);
  }

  onTodayClicked(): void {
    if (this.isLocked) return;
    const { year, month } = getToday();
    const date = this.opts.disableDaysModeShort ? this.getFirstAllowedDay(month, year) : getToday();
    if (!date) return;
    this.selectDate(date, CalToggle.CloseByDateSel);
    if (year !== this.visibleMonth.year || month !== this.visibleMonth.monthNbr) this.showMonth(month, year);
  }

  isTodayDisabled(): boolean {
    const { year, month } = getToday();
    return this.opts.disableDaysModeShort ? !this.getFirstAllowedDay(month, year) : this.isDayDisabled(getToday());
  }

  protected onFocusIn(): void {
    if (this.isFocused) return;
    this.isFocused = true;
    this.focusChange.emit(true);
  }

  protected onFocusOut({ relatedTarget }: FocusEvent): void {
    if (!this.isOpen && !this._element.nativeElement.contains(relatedTarget as Node | null)) this.leave();
  }

  protected onEscape(event: Event): void {
    if (!this.isOpen) return;
    event.preventDefault();
    this.closeSelector(CalToggle.CloseByEsc);
  }

  protected onSwipe(event: TouchEvent): void {
    // Elsewhere in the app a swipe to the right means "back".
    event.stopPropagation();
    const [touch] = event.changedTouches;
    if (event.type === 'touchstart') {
      this._swipeStart = touch;
      return;
    }
    const { clientX = 0, clientY = 0 } = this._swipeStart ?? {};
    const [right, down] = [touch.clientX - clientX, touch.clientY - clientY];
    if (Math.abs(right) < shortestSwipe || Math.abs(right) < 2 * Math.abs(down)) return;
    if (this.view === 'days' && right > 0 && !this.prevMonthDisabled) this.onPrevMonth();
    if (this.view === 'days' && right < 0 && !this.nextMonthDisabled) this.onNextMonth();
    if (this.view === 'years' && right > 0 && !this.prevYearsDisabled) this.generateYears(this.YearStart - 16);
    if (this.view === 'years' && right < 0 && !this.nextYearsDisabled) this.generateYears(this.YearStart + 16);
  }

  protected isSelected({ dateObj }: PickerDayCell): boolean {
    return this.utilService.isSameDate(dateObj, this.selectedDate);
  }

  protected toText(date: PickerDate): string {
    return this.utilService.formatDate(date, this.opts.dateFormat, this.opts.monthLabels);
  }

  protected override focusToSelector(): void {
    this.selectorPanel?.nativeElement.focus({ preventScroll: true });
  }

  /** When the user has left the field, an incomplete date is an error. */
  protected checkText(): void {
    const text = this.inputBox?.nativeElement.value ?? '';
    // The error of a whole date is known. One of a former text stays while a shorter text is typed over it.
    const isWhole = text.length >= this.opts.dateFormat.length;
    if (!text || text === this.selectionDayTxt || (this._textError && isWhole)) return;
    const date = this.readDate(withCentury(text, this.opts.dateFormat));
    if (this.utilService.isInitializedDate(date)) return this.selectDate(date, CalToggle.CloseByDateSel);
    this.invalidInputFieldChanged(text);
    this.setTextError('Неправильный формат даты');
  }

  private setTextError(error: string): void {
    if (error === this._textError) return;
    this._textError = error;
    this._onValidatorChange();
  }

  /** Reads a typed or copied text in the field's own format or in the server's. */
  private readDate(text: string): PickerDate {
    const { opts, utilService } = this;
    if (opts.disableDaysModeShort) {
      const { month, year } = utilService.isDateValid(`1.${text}`, `D.${opts.dateFormat}`, opts.minYear, opts.maxYear);
      return (month && this.getFirstAllowedDay(month, year)) || emptyDate;
    }
    const date = parseDay(text, { ...opts, minYear: Year.min, maxYear: Year.max }, utilService);
    // The form itself names its limits and days off, so only the calendar's own rules count here.
    const { minYear = Year.min, maxYear = Year.max } = this.options ?? {};
    const { disableDateRanges, disableWeekdays, enableDays } = opts;
    const isRefused =
      date.year < minYear ||
      date.year > maxYear ||
      utilService.isDisabledDay(date, Year.min, Year.max, null, null, false, disableWeekdays, null, disableDateRanges, enableDays);
    return isRefused ? emptyDate : date;
  }

  /** The user has finished with the date. */
  private leave(): void {
    this._onTouched();
    if (!this.isFocused) return;
    this.isFocused = false;
    this.focusChange.emit(false);
  }

  private showText(date: PickerDate): void {
    this.selectionDayTxt = this.utilService.isInitializedDate(date) ? this.toText(date) : '';
    this.text.setValue(this.selectionDayTxt, { emitEvent: false });
  }
}
