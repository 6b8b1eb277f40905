import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { SelectButtonMobileComponent } from 'corvane/form-controls/components/select/select-button-mobile.component';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';

/** The choice among a few options in the web style. */
@Component({
  selector: 'select-button-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, ReactiveFormsModule, SelectButtonMobileComponent],
  template: `
    @if (model) {
      <control-layout web plain [model]="model" [labelId]="fieldId" [focused]="Focused">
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
export class SelectButtonFormControlComponent extends FormControlWebComponent<SelectFormControlViewModel> {}
