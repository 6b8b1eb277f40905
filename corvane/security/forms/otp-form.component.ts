/*
 * Shows a list of the user's tokens and a field for the code, both backed by the view model that
 * the parent passes in. Submitting goes through a check of the form before the parent hears of it.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { RefocusDirective } from './refocus.directive';
import { SecurityViewModel } from './security.view-model';

/** Asks the user to choose one of their tokens and to enter its code. */
@Component({
  selector: 'otp-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AlertComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    ReactiveFormsModule,
    RefocusDirective,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './otp-form.component.html',
  styleUrl: './security-form.scss',
})
export class OtpFormComponent {
  @Input() Model?: SecurityViewModel | null;
  /**
   * Carries no value: the chosen token and the code remain in the model's form, which the parent
   * already has.
   */
  @Output() readonly submit = new EventEmitter<void>();

  submitForm(): void {
    // Without a model the condition is undefined, so nothing is emitted, just as with an invalid
    // form.
    if (this.Model?.Form.valid) this.submit.emit();
  }
}
