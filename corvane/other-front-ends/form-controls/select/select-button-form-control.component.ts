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
  templateUrl: '../../../form-controls/components/select/select-button-form-control.component.html',
})
export class SelectButtonFormControlComponent extends FormControlWebComponent<SelectFormControlViewModel> {}
