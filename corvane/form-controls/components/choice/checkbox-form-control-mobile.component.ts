import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { FormControlContainerMobileComponent } from 'corvane/form-controls/components/base/form-control-container-mobile.component';
import { LockedDirective } from 'corvane/form-controls/components/base/locked.directive';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { EscapeHtmlPipe } from 'corvane/shared/pipes/escape-html.pipe';
import { TextLineBreakerPipe } from 'corvane/shared/pipes/text-line-breaker.pipe';
import { CheckboxFormControlBaseComponent } from './checkbox-form-control-base.component';

/** A checkbox. Its label may be a whole sentence with markup, set by the view model or by the page. */
@Component({
  selector: 'checkbox-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomHintComponent,
    EscapeHtmlPipe,
    FormControlContainerMobileComponent,
    LockedDirective,
    ReactiveFormsModule,
    TextLineBreakerPipe,
    TranslatePipe,
  ],
  templateUrl: './checkbox-form-control-mobile.component.html',
  styleUrl: './checkbox-form-control-mobile.component.scss',
})
export class CheckboxFormControlMobileComponent extends CheckboxFormControlBaseComponent<CheckboxFormControlViewModel> {}
