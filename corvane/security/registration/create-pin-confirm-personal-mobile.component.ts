/*
 * Leads through two stages that depend only on what the parent has put into Model. As long as
 * there is no SecurityForm, the user chooses a certificate; once it is set, the form for the code
 * takes the place of the choice. The component never changes the stage itself: it emits events,
 * and the parent fills in the model.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { KskFormMobileComponent } from 'corvane/security/forms/ksk-form-mobile.component';
import { OtpFormComponent } from 'corvane/security/forms/otp-form.component';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { SelectSecurityTypeFormViewModel } from 'corvane/security/forms/select-security-type-form.view-model';
import { SmsFormMobileComponent } from 'corvane/security/forms/sms-form-mobile.component';

/** The confirmation of a new PIN: first the choice of a certificate, then the form for its code. */
export interface CreatePinConfirmation {
  /**
   * Shown only when it is initialized and SecurityForm is missing. It needs a control named
   * Certificate.
   */
  SelectSecurityTypeForm?: SelectSecurityTypeFormViewModel;
  /**
   * Takes precedence over the choice, so the parent has to remove it to return to the first stage.
   */
  SecurityForm?: SecurityViewModel;
}

/**
 * NOTIFY and INPUT_CODE share the form for messages. There is no default case, so a type code that
 * isn't listed leaves the page empty, and a new type needs a case here.
 */
@Component({
  selector: 'kw-create-pin-confirm',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    KskFormMobileComponent,
    OtpFormComponent,
    SmsFormMobileComponent,
    TranslatePipe,
  ],
  template: `
    @if (Model?.SecurityForm; as form) {
      @switch (form.TypeCode) {
        @case ('KSK') {
          <ksk-form [Model]="form" (submit)="submit.emit()" (cancel)="cancel.emit()" (refresh)="refresh.emit()" />
        }
        @case ('OTP_TOKEN') {
          <otp-form [Model]="form" (submit)="submit.emit()" />
        }
        @case ('NOTIFY')
        @case ('INPUT_CODE') {
          <sms-form [Model]="form" (submit)="submit.emit()" (cancel)="cancel.emit()" (refresh)="refresh.emit()" />
        }
      }
    } @else if (Model?.SelectSecurityTypeForm?.Initialized && Model?.SelectSecurityTypeForm; as choice) {
      <select-control [model]="choice.ControlsMap['Certificate']" [form]="choice.Form" />
      <app-custom-button [disabled]="!choice.Form.valid" (click)="selectSecurityType.emit()">{{ 'Далее' | translate }}</app-custom-button>
    }
  `,
  styleUrl: './register-step.scss',
})
export class CreatePinConfirmPersonalMobileComponent {
  /**
   * Nothing is rendered while this is undefined. The eager strategy also shows changes that the
   * parent makes inside the same object.
   */
  @Input() Model?: CreatePinConfirmation;

  /** Emits when the user has chosen a certificate; the parent then requests the code. */
  @Output() readonly selectSecurityType = new EventEmitter<void>();
  /**
   * Emitted by each of the three forms, without the code.
   */
  @Output() readonly submit = new EventEmitter<void>();
  /**
   * The form for OTP_TOKEN has neither cancel nor refresh bound, so with that type only submit can
   * occur.
   */
  @Output() readonly cancel = new EventEmitter<void>();
  @Output() readonly refresh = new EventEmitter<void>();
}
