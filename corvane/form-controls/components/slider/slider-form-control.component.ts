import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { SliderControlViewModel } from 'corvane/form-controls/view-models/slider-control.view-model';
import { SliderComponent } from './slider.component';

/** The slider of a form: a card's limit, the amount of a credit. */
@Component({
  selector: 'slider-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, ReactiveFormsModule, SliderComponent],
  template: `
    @if (model) {
      <control-layout web plain [model]="model" [fieldId]="fieldId">
        <kw-slider
          [formControl]="model.Control"
          [config]="model.Config"
          [Label]="model.Label"
          [readonly]="model.Readonly"
          [caption]="model.Caption"
          [currency]="model.ControlOptions.currency"
          [fieldId]="fieldId"
          (focusin)="onfocus($event)"
          (focusout)="onblur($event)"
        />
      </control-layout>
    }
  `,
})
export class SliderFormControlComponent extends FormControlMobileComponent<SliderControlViewModel> {}
