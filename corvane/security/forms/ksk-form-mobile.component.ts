/*
 * Shows the form for a key card's one-time key and reports the user's actions to its parent
 * through events. The model with the form comes from the parent, and a valid form is the condition
 * for passing a submission on.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { RefocusDirective } from './refocus.directive';
import { SecurityViewModel } from './security.view-model';

/** Asks for a one-time key from the user's key card. */
@Component({
  selector: 'ksk-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AlertComponent, CustomButtonComponent, ReactiveFormsModule, RefocusDirective, TextFormMobileControlComponent, TranslatePipe],
  templateUrl: './ksk-form-mobile.component.html',
  styleUrl: './security-form.scss',
})
export class KskFormMobileComponent {
  @Input() Model?: SecurityViewModel | null;
  /**
   * Carries no value: the entered key stays in the form of the model that the parent has passed
   * in.
   */
  @Output() readonly submit = new EventEmitter<void>();
  @Output() readonly cancel = new EventEmitter<void>();
  /** The user asks for the number of another key. */
  @Output() readonly refresh = new EventEmitter<void>();

  submitForm(): void {
    // Nothing is emitted while the model is missing or its form is invalid, so the parent needn't
    // handle an empty key.
    if (this.Model?.Form.valid) this.submit.emit();
  }
}
