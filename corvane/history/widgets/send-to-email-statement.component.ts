/*
 * Shows a short text about the statement and one email field below it. The parent creates the form
 * object around its own model and passes it in; the template binds that object's control and form,
 * while updateModel and fromModel carry the address between the field and the model. The component
 * itself sends nothing.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { emailValidator } from 'corvane/core/forms/validation/contact.validators';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export class SendToEmailStatementFormViewModel extends FormBaseViewModel<{ Email: string }, 'Email'> {
  constructor(model: { Email: string }) {
    // The factory returns the caller's own object, not a new one, so whatever is written to its
    // result lands in the model that was passed in.
    super(() => model);
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Email', '', { required: true, label: 'Email', inputMode: 'email', customValidators: [emailValidator] }),
    ];
  }

  override updateModel(model: { Email: string }): void {
    model.Email = this.getFormValue('Email');
  }

  /**
   * Null or undefined leaves the field as it is.
   */
  override fromModel(model?: { Email: string } | null): void {
    if (model) this.setFormValue('Email', model.Email);
  }
}

/** Asks for the address to which an account's statement is sent. */
@Component({
  selector: 'send-to-email-statement',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TextFormMobileControlComponent, TranslatePipe],
  template: `
    <p>
      {{
        'Выписка по счету содержит информацию: даты, суммы и время совершения операций. Контролируйте свои доходы и расходные операции.'
          | translate
      }}
    </p>
    <text-control [model]="Model.ControlsMap.Email" [form]="Model.Form" />
  `,
})
export class SendToEmailStatementMobileComponent {
  @Input({ required: true }) Model!: SendToEmailStatementFormViewModel;
}
