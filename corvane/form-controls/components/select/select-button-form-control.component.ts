import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectButtonMobileComponent } from './select-button-mobile.component';

/** The choice among a few options, all in sight. */
@Component({
  selector: 'select-button-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, ReactiveFormsModule, SelectButtonMobileComponent],
  template: `
    @if (model) {
      <control-layout plain [model]="model" [labelId]="fieldId" [focused]="IsInputFocused">
        <select-button
          [formControl]="model.Control"
          [options]="model.ListItems"
          [resultValue]="model.ResultValue"
          [readonly]="model.Readonly"
          [labelId]="fieldId"
          [accessibleName]="accessibleName"
          (focusChange)="$event ? onfocus() : onblur()"
        />
      </control-layout>
    }
  `,
})
export class SelectButtonFormControlComponent extends FormControlMobileComponent<SelectFormControlViewModel> {}
