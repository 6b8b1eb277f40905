import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { RangeSliderControlViewModel } from 'corvane/form-controls/view-models/range-slider-control.view-model';

/** A slider over a short list of numbers, such as the terms of a credit. The native slider holds a position in that list. */
@Component({
  selector: 'range-slider-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlFieldDirective, ControlLayoutComponent],
  templateUrl: './range-slider-form-control.component.html',
  styleUrl: './range-slider-form-control.component.scss',
})
export class RangeSliderFormControlComponent extends FormControlMobileComponent<RangeSliderControlViewModel> {
  /** In ascending order. */
  values: number[] = [];

  get place(): number {
    return Math.max(0, this.values.indexOf(Number(this.model?.CurrentValue)));
  }

  _registerOnTouched(): void {
    this.model?.markAsTouched();
  }

  protected choose(place: number): void {
    this.model?.setValue(this.values[place]);
  }

  protected override onSetModel(): void {
    const { model } = this;
    if (!model) return;
    this.values = Object.values(model.Config.range)
      .map(([value]) => value)
      .sort((first, second) => first - second);
    // The handle shows a value from the start, so the form gets that value.
    const isListed = this.values.includes(Number(model.CurrentValue));
    if (!isListed && this.values.length) model.setValue(model.Config.start, false, false);
  }
}
