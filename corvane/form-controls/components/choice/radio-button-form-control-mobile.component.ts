import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { LockedDirective } from 'corvane/form-controls/components/base/locked.directive';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';

/** A group of options, of which one is chosen. */
@Component({
  selector: 'radio-button-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, CustomHintComponent, LockedDirective, ReactiveFormsModule, TranslatePipe],
  templateUrl: './radio-button-form-control-mobile.component.html',
  styleUrl: './radio-button-form-control-mobile.component.scss',
})
export class RadioButtonFormControlMobileComponent extends FormControlMobileComponent<RadioButtonFormControlViewModel> {}
