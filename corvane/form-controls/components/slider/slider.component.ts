import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, forwardRef, Input, ViewChild } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { parseNumber } from 'corvane/core/utils/number.utils';
import { EnterLeavesDirective } from 'corvane/form-controls/components/base/enter-leaves.directive';
import { SliderConfig } from 'corvane/form-controls/view-models/slider-control.view-model';
import { SliderModeEnum } from 'corvane/form-controls/view-models/slider-mode.enum';
import { moneyFormatValue } from 'corvane/mobile/money-format/money-format.pipe';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';
import { SlideAbleDirective } from 'corvane/shared/directives/slide-able.directive';
import { readTyped } from './read-typed';
import { roundToStep } from './round-to-step';
import { SliderHandleDirective } from './slider-handle.directive';

/** A number that can be typed or set by a handle. */
@Component({
  selector: 'kw-slider',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CurrencySignDirective,
    EnterLeavesDirective,
    NotificationAlertComponent,
    SlideAbleDirective,
    SliderHandleDirective,
    TranslatePipe,
  ],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SliderComponent), multi: true }],
  templateUrl: './slider.component.html',
  styleUrl: './slider.component.scss',
})
export class SliderComponent implements ControlValueAccessor {
  @Input() config: SliderConfig = {};
  @Input() Label = '';
  @Input({ transform: booleanAttribute }) ShowLabel = false;
  @Input({ transform: booleanAttribute }) readonly = false;
  @Input() caption = '';
  @Input() currency?: string;
  @Input() fieldId?: string;

  @ViewChild('textInput') textInput?: ElementRef<HTMLInputElement>;

  value = 0;
  isDisabled = false;
  /** The typed text until the user leaves the field. */
  protected typed?: string;
  /** The value from before the typing, which a field that is left empty gets back. */
  private _former = 0;
  private _onChange: (value: number) => void = () => {};
  private _onTouched: () => void = () => {};

  get min(): number {
    return this.config.min ?? 0;
  }

  get max(): number {
    return this.config.max ?? 100;
  }

  get isLocked(): boolean {
    return this.readonly || this.isDisabled;
  }

  writeValue(value: unknown): void {
    const start = value ?? this.config.initValue?.start ?? this.min;
    this.value = parseNumber(start);
    this.typed = undefined;
  }

  registerOnChange(onChange: (value: number) => void): void {
    this._onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this._onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled = isDisabled;
  }

  /** The handle stops at the steps and at both ends. */
  protected slideTo(value: number): void {
    const isEnd = value === this.min || value === this.max;
    this.setValue(isEnd ? value : roundToStep(value, this.config.step));
  }

  /** An allowed number applies at once. Others are corrected when the user leaves the field. */
  protected onType(text: string): void {
    if (this.typed === undefined) this._former = this.value;
    this.typed = text;
    const value = text ? readTyped(text) : this._former;
    if (value >= this.min && value <= this.max) this.setValue(value, true);
  }

  protected onLeave(): void {
    if (this.typed !== undefined) this.setValue(this.typed ? this.fitTyped(readTyped(this.typed)) : this.value);
    this._onTouched();
  }

  protected format(value: number): string {
    const decimals = Number.isInteger(value) ? 0 : 2;
    return this.config.needDelimiter ? moneyFormatValue(value, decimals) : String(value).replace('.', ',');
  }

  /** Typed numbers are rounded to the steps of the handle, too, except in the isolated mode. */
  private fitTyped(value: number): number {
    const { mode, step, accuracy = 0 } = this.config;
    // The limits may have kopecks that the field doesn't show, so a close number means the limit.
    const end = [this.min, this.max].find((limit) => Math.abs(value - limit) < accuracy);
    return end ?? (mode === SliderModeEnum.Isolated ? value : roundToStep(value, step));
  }

  private setValue(value: number, isTyping = false): void {
    const fitted = Math.min(this.max, Math.max(this.min, value));
    if (!isTyping) this.typed = undefined;
    // A typed number is reported even when the value is the same, as the user has chosen it.
    if (this.isLocked || (fitted === this.value && !isTyping)) return;
    this.value = fitted;
    this._onChange(fitted);
  }
}
