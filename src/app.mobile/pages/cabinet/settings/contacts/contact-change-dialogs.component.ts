/*
 * Draws the dialogs over a page that owns their state. Which dialog is open, its text and whether
 * a request is running are all read from that page, and closing a dialog writes back to the page's
 * flags. Only the typed code is kept here; submit() passes it to the page's submitCode(), whose
 * outcome comes back through the same fields.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { filledIn } from 'corvane/core/forms/validation/filled-in';
import { CustomInputComponent } from 'corvane/form-controls/components/text/custom-input.component';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import type { PhoneChangeComponent } from './phone-change.component';

/** The dialogs of a contact change: the code, a refusal and the result. */
@Component({
  selector: 'contact-change-dialogs',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomAlertComponent, CustomButtonComponent, CustomInputComponent, CustomModalComponent, TranslatePipe],
  template: `
    @if (page.showAlert) {
      <app-custom-alert
        [text]="page.alertText"
        [confirmButtonText]="'Понятно' | translate"
        (confirm)="page.showAlert = false"
        (close)="page.showAlert = false"
      />
    }
    @if (page.showSuccessAlert) {
      <app-custom-alert
        [title]="(page.isPartialSign ? 'Заявка создана' : 'Заявка отправлена') | translate"
        [text]="
          (page.needsOthers ? 'Её должны подписать и другие сотрудники организации' : 'Статус заявки виден среди документов') | translate
        "
        [confirmButtonText]="'К заявкам' | translate"
        (confirm)="page.goToClaims()"
        (close)="page.goToClaims()"
      />
    }
    @if (page.showModal) {
      <app-custom-modal [showTabsOnClose]="true" (close)="page.showModal = false">
        <form (submit)="$event.preventDefault(); submit()">
          <h2>{{ 'Подтверждение заявки' | translate }}</h2>
          <p>{{ 'Введите код из СМС' | translate }}</p>
          <app-custom-input takesFocus label="Код из СМС" inputMode="numeric" [maxLength]="6" [control]="code" />
          @if (page.errorText) {
            <p class="error" role="alert">{{ page.errorText }}</p>
          }
          <app-custom-button [disabled]="code.invalid || page.sending" [loading]="page.sending" (click)="submit()">{{
            'Подтвердить' | translate
          }}</app-custom-button>
        </form>
      </app-custom-modal>
    }
  `,
  styleUrl: '../settings-form.scss',
})
export class ContactChangeDialogsComponent {
  /**
   * The e-mail page can pass itself here too, as it extends PhoneChangeComponent. The object is
   * shared, not copied, so a change of showModal here is a change on the page.
   */
  @Input({ required: true }) page!: PhoneChangeComponent;

  readonly code = new FormControl('', { nonNullable: true, validators: filledIn });

  /**
   * Both the form's submit event and the button's click lead here. The reset empties the control
   * and so makes it invalid, which stops a second call that follows at once.
   */
  submit(): void {
    if (this.code.invalid) return;
    // The value has to be read before the reset, which sets it back to ''. After a wrong code the
    // user therefore types into an empty field.
    this.page.submitCode(this.code.value.trim());
    this.code.reset();
  }
}
