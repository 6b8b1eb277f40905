import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectButtonMobileComponent } from './select-button-mobile.component';

/** Lets the user choose among a few options, which are all visible. */
@Component({
  selector: 'select-button-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, ReactiveFormsModule, SelectButtonMobileComponent],
  templateUrl: './select-button-form-control.component.html',
})
export class SelectButtonFormControlComponent extends FormControlMobileComponent<SelectFormControlViewModel> {}
