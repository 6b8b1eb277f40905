import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { LockedDirective } from 'corvane/form-controls/components/base/locked.directive';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { EscapeHtmlPipe } from 'corvane/shared/pipes/escape-html.pipe';
import { CheckboxFormControlBaseComponent } from './checkbox-form-control-base.component';

/** An on-off switch, or two options side by side. What belongs to its text, such as a link, stands inside it. */
@Component({
  selector: 'switch-toggle-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [EscapeHtmlPipe, LockedDirective, ReactiveFormsModule, TranslatePipe],
  templateUrl: './switch-toggle-form-control-mobile.component.html',
  styleUrl: './switch-toggle-form-control-mobile.component.scss',
})
export class SwitchToggleFormControlMobileComponent extends CheckboxFormControlBaseComponent<SwitchToggleFormControlViewModel> {}
