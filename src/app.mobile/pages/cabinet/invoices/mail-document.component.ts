/*
 * Collects an e-mail address and an optional comment in a sheet and hands them to whoever opened
 * it. The private form model defines the two fields, their validation and how their values become
 * a `MailAddress`. `initialize` may prefill the address, and `send` validates and emits the
 * result. The component itself sends nothing to the bank and doesn't close itself.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { emailValidator } from 'corvane/core/forms/validation/contact.validators';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';

/** The e-mail address for a document, with a comment. */
export interface MailAddress {
  email: string;
  comment: string;
}

class MailAddressFormViewModel extends FormBaseViewModel<MailAddress, 'Email' | 'Comment'> {
  constructor() {
    super(() => ({ email: '', comment: '' }));
    // `getControls` reads no fields of this class, so it can already be called while the
    // constructor is running.
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Email', '', {
        required: true,
        label: 'E-mail получателя',
        inputMode: 'email',
        customValidators: [emailValidator],
      }),
      new TextAreaFormControlViewModel('Comment', '', { required: false, label: 'Комментарий', maxLength: 500 }),
    ];
  }

  override updateModel(address: MailAddress): void {
    // There is no fallback here, as the field is required and `send` stops at an invalid form.
    address.email = String(this.getFormValue('Email')).trim();
    // An untouched comment may be null, and `String(null)` would give the text "null"; the
    // fallback turns it into an empty comment.
    address.comment = String(this.getFormValue('Comment') ?? '').trim();
  }
}

/** Asks for the e-mail address for an invoice or an act and emits it by `submit`. The sheet stays open until the bank has accepted it. */
@Component({
  selector: 'mail-document',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TextAreaFormControlComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    <h2>{{ 'Отправить на e-mail' | translate }}</h2>
    <text-control [model]="form.ControlsMap.Email" [form]="form.Form" />
    <textarea-control [model]="form.ControlsMap.Comment" [form]="form.Form" />
    <app-custom-button [loading]="isSending" (click)="send()">{{ 'Отправить' | translate }}</app-custom-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    h2 {
      margin-right: var(--touch-target);
      font: var(--font-title);
    }
  `,
})
export class MailDocumentComponent extends ModalBaseComponent implements OnDestroy {
  /**
   * Read by the template for the button's loading state but never set in this class; whoever
   * handles `submit` has to switch it on and off.
   */
  isSending = false;

  protected readonly form = new MailAddressFormViewModel();

  /** Fills in the customer's known address, unless the user has already begun to enter one. */
  override initialize(email?: string): void {
    if (email && !this.form.getFormValue('Email')) this.form.setFormValue('Email', email, true, false);
  }

  /**
   * The form is a plain object and not part of the component tree, so Angular doesn't clean it up;
   * its subscriptions must be ended here.
   */
  ngOnDestroy(): void {
    this.form.unsubscribeFromChanges();
  }

  protected send(): void {
    // Comes before the check, so that a press on an empty form marks the fields whose errors are
    // to be shown.
    this.form.markAsTouched();
    // `submit` is left open after emitting, so the user can press again when the first attempt has
    // failed.
    if (this.form.Form.valid) this.submit.next(this.form.toModel());
  }
}
