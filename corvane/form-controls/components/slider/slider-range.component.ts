/*
 * Holds one number or a pair of numbers and keeps the form, the handles and the text fields in
 * agreement about it. Values from the form come in through `writeValue` and the `value` setter,
 * which store them without reporting back. Values from the user come in through the `RangeEnd`
 * callbacks, are fitted by `normalize` and reach `change`, which stores them and tells the form
 * and the listeners of `selectedValueChanged`. The options are read at each call, so a value is
 * understood by the options of that moment.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, forwardRef, Input, Output } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { guid } from 'corvane/core/utils/guid';
import { EnterLeavesDirective } from 'corvane/form-controls/components/base/enter-leaves.directive';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { MoneyFormatPipe } from 'corvane/mobile/money-format/money-format.pipe';
import { SlideAbleDirective } from 'corvane/shared/directives/slide-able.directive';
import { RangeSlideAbleDirective, SliderPair } from './range-slide-able.directive';
import { readTyped } from './read-typed';
import { roundToStep } from './round-to-step';
import { SliderHandleDirective } from './slider-handle.directive';

export type SliderValue = number | SliderPair;

interface RangeEnd {
  label: string;
  /** For the handle. */
  getValue(): number;
  /** For the field. */
  getText(): number | string;
  type(event: Event): void;
  slide(value: number): void;
}

const minutesInDay = 24 * 60;

/** A number between two limits or, with the option `useRange`, a range of numbers; with `useMinutes` they are times of day. */
@Component({
  selector: 'slider-range',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [EnterLeavesDirective, RangeSlideAbleDirective, SlideAbleDirective, SliderHandleDirective, TranslatePipe],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SliderRangeComponent), multi: true }],
  templateUrl: './slider-range.component.html',
  styleUrl: './slider-range.component.scss',
})
export class SliderRangeComponent implements ControlValueAccessor {
  @Input() options: FormControlOptions = {};
  @Input() placeholder = '';
  @Input() caption = '';
  @Output() readonly selectedValueChanged = new EventEmitter<SliderValue>();

  readonly SliderId = guid();
  readonly RibbonId = `${this.SliderId}ribbon`;
  isDisabled = false;

  /** The lower and the upper end of a range; a single number has the lower one alone. */
  private readonly _ends: [RangeEnd, RangeEnd] = [
    {
      label: 'От',
      getValue: () => this.minValue(true),
      getText: () => this.minValue(false),
      type: (event) => this.setInputValue(event),
      slide: (value) => this.setRibbonValue(value),
    },
    {
      label: 'До',
      getValue: () => this.maxValue(true),
      getText: () => this.maxValue(false),
      type: (event) => this.setSecondInputValue(event),
      slide: (value) => this.setSecondRibbonValue(value),
    },
  ];
  /**
   * A pair of zeros stands here until something is written, so a range that has refused its first
   * value shows 0 to 0.
   */
  private _value: SliderValue = { min: 0, max: 0 };
  private readonly _money = new MoneyFormatPipe();
  private _onChange: (value: SliderValue) => void = () => {};
  private _onTouched: () => void = () => {};

  get value(): SliderValue {
    return this._value;
  }
  set value(given: FormValue) {
    const value = this.readValue(given);
    // A lone number can't describe a range: with `useRange`, 500 is dropped and the former pair
    // stays. An equal pair is skipped as well and doesn't replace the stored object.
    if (isSame(value, this._value) || (this.options.useRange && typeof value === 'number')) return;
    this._value = value;
  }

  /** The value as a range. A single number gives the range from the minimum to that number. */
  get pair(): SliderPair {
    const { _value: value } = this;
    return typeof value === 'number' ? { min: this.options.min ?? 0, max: value } : value;
  }

  get min(): number {
    return this.options.min ?? 0;
  }

  get max(): number {
    return this.options.max ?? 100;
  }

  protected get ends(): RangeEnd[] {
    // The single end is a copy with another label. Its callbacks are arrow functions bound to this
    // component, so they work from the copy just as well.
    return this.options.useRange ? this._ends : [{ ...this._ends[0], label: this.options.label || 'Значение' }];
  }

  writeValue(value: FormValue): void {
    this.value = value ?? this.getStart();
  }

  registerOnChange(onChange: (value: SliderValue) => void): void {
    this._onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this._onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled = isDisabled;
  }

  /** Fits a number to the limits and, without `denyStep`, to the steps. */
  normalize(value: number, denyStep = false, applyDivisional = false): number {
    const { initValue, step, applyDivisional: hasHundredths } = this.options;
    if (typeof value !== 'number' || Number.isNaN(value)) return initValue?.start || this.min;
    // There are three ways of rounding: to the step, so 149 with step 100 gives 100; to hundredths
    // when the argument and the option `applyDivisional` both ask for it, so 123.456 gives 123.46;
    // otherwise to a whole number, here 123.
    const rounded = !denyStep ? roundToStep(value, step) : applyDivisional && hasHundredths ? Number(value.toFixed(2)) : Math.round(value);
    // The limits come after the rounding, as a step can lie outside them: with a minimum of 120
    // and step 100, 130 is rounded to 100 and then raised to 120.
    return Math.min(this.max, Math.max(this.min, rounded)) || this.min;
  }

  castMinMaxValuesToInt({ min, max }: { min: FormValue; max: FormValue }): SliderPair | undefined {
    // `parseFloat` below keeps fractions, so '1.5' becomes 1.5. One end that is neither a number
    // nor a string makes the whole result undefined, and `readValue` then keeps the pair as it
    // came.
    const isReadable = [min, max].every((end) => typeof end === 'number' || typeof end === 'string');
    return isReadable
      ? { min: typeof min === 'string' ? parseFloat(min) : min, max: typeof max === 'string' ? parseFloat(max) : max }
      : undefined;
  }

  tryAssignDefaultRange(value: FormValue): FormValue {
    const { useRange, initValue } = this.options;
    // A range given something that isn't a pair, such as `{}`, gets the initial one. Numbers pass
    // through here and are refused later by the `value` setter.
    if (!useRange || typeof value === 'number' || isPair(value) || !initValue) return value;
    return { min: initValue.start, max: initValue.end };
  }

  /** "01:30" for 90. */
  formatAsMinutes(totalMinutes?: number | null): string {
    if (!totalMinutes) return '';
    // Whole days are dropped, so 1440 gives "00:00", while 0 has already left as an empty text.
    const minutes = totalMinutes % minutesInDay;
    return [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');
  }

  /** Takes "1:30" and "90". */
  minutesToNumber(value: string | number): number {
    if (typeof value === 'number') return value;
    const [hours, minutes] = value.includes(':') ? value.split(':') : ['0', value];
    return (Number(hours) * 60 + Number(minutes)) % minutesInDay;
  }

  /** The lower end, as a number for the handle or as a text for the label. */
  minValue(asNumber: true): number;
  minValue(asNumber: boolean): number | string;
  minValue(asNumber: boolean): number | string {
    // A single number is its own lower end here. `pair` has it as the upper end, and its `min`
    // would give the limit instead.
    const value = typeof this._value === 'number' ? this._value : this._value.min;
    return asNumber ? value : this.format(value);
  }

  maxValue(asNumber: true): number;
  maxValue(asNumber: boolean): number | string;
  maxValue(asNumber: boolean): number | string {
    return asNumber ? this.pair.max : this.format(this.pair.max);
  }

  setInputValue(event: Event): void {
    this.changeFirst(this.readInput(event));
    // The text is read back after the change, so it shows what is stored: the fitted number, or
    // the old one if the component is disabled or read-only.
    this.rewrite(event, this.minValue(false));
  }

  setSecondInputValue(event: Event): void {
    this.changeSecond(this.readInput(event));
    this.rewrite(event, this.maxValue(false));
  }

  setRibbonValue(value: number): void {
    this.changeFirst(this.normalize(value));
  }

  setSecondRibbonValue(value: number): void {
    this.changeSecond(this.normalize(value));
  }

  protected leave(): void {
    this._onTouched();
  }

  protected format(value: number): string {
    // `formatAsMinutes` gives no text for 0, the start of the day.
    if (this.options.useMinutes) return this.formatAsMinutes(value) || '00:00';
    return this._money.transform(value, Number.isInteger(value) ? 0 : 2);
  }

  /** A handle that meets the other one moves it along, so that both can always be moved in either direction. */
  private changeFirst(value: number): void {
    const { _value: current } = this;
    // From 30–60, a lower end moved to 80 gives 80–80, and moved back to 70 it gives 70–80: the
    // pushed end stays where it was taken.
    this.change(typeof current === 'number' ? value : { min: value, max: Math.max(value, current.max) });
  }

  private changeSecond(value: number): void {
    this.change({ min: Math.min(value, this.pair.min), max: value });
  }

  private change(value: SliderValue): void {
    // `isSame` compares pairs by their ends, as `changeFirst` and `changeSecond` build a new
    // object each time. Otherwise a drag within one step would report the same range repeatedly.
    if (this.isDisabled || this.options.readonly || isSame(value, this._value)) return;
    this._value = value;
    this._onChange(value);
    this.selectedValueChanged.emit(value);
  }

  private readValue(value: FormValue): FormValue {
    if (typeof value === 'string' || typeof value === 'boolean') return parseInt(String(value), 10);
    const pair = this.tryAssignDefaultRange(value);
    return isPair(pair) ? (this.castMinMaxValuesToInt(pair) ?? pair) : pair;
  }

  private readInput({ target }: Event): number {
    const text = (target as HTMLInputElement).value;
    // A blank field falls back to the initial start or, without one, to the minimum, through the
    // NaN branch of `normalize`.
    if (!text.trim()) return this.normalize(NaN);
    // Unlike the handles, a field isn't bound to the step: with step 5, 31 slides to 30, but a
    // typed 93 stays 93.
    return this.normalize(this.options.useMinutes ? this.minutesToNumber(text) : readTyped(text), true, true);
  }

  /** Restores the field's text, as a refused number doesn't change the value and so nothing else would. */
  private rewrite({ target }: Event, text: number | string): void {
    (target as HTMLInputElement).value = String(text);
  }

  private getStart(): FormValue {
    const { useRange, initValue } = this.options;
    if (useRange) return initValue ? { min: initValue.start, max: initValue.end ?? this.max } : { min: this.min, max: this.max };
    return initValue?.start ?? this.min;
  }
}

function isPair(value: FormValue): value is SliderPair {
  return typeof value === 'object' && value !== null && 'min' in value && 'max' in value;
}

function isSame(first: FormValue, second: FormValue): boolean {
  return first === second || (isPair(first) && isPair(second) && first.min === second.min && first.max === second.max);
}
