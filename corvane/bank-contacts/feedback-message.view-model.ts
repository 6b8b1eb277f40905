/*
 * Describes the feedback form and turns its two fields into the single text that is sent. The
 * names in getControls have to match those that updateModel reads.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export class FeedbackMessageModel {
  body = '';
}

/**
 * Limits the message field, not the finished body.
 */
const maxLength = 1000;

/** The user's opinion of the bank, and the address for the answer. */
export class FeedbackMessageViewModel extends FormBaseViewModel<FeedbackMessageModel, 'message' | 'email'> {
  constructor() {
    super(() => new FeedbackMessageModel());
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextAreaFormControlViewModel('message', '', {
        label: 'Сообщение',
        required: true,
        customValidators: ValidationService.minMaxLength(0, maxLength),
      }),
      new TextFormControlViewModel('email', '', {
        label: 'Введите ваш e-mail для ответа',
        required: true,
        inputMode: 'email',
        customValidators: ValidationService.getEmailValidatorFunction(),
      }),
    ];
  }

  /**
   * The address has no field of its own in the model, so it goes below the message after an empty
   * line. A message of 1000 characters gives a body of 1000 + 2 + 19 = 1021 before the address
   * itself.
   */
  override updateModel(model: FeedbackMessageModel): void {
    model.body = `${this.getFormValue('message')}\n\nE-mail для ответа: ${this.getFormValue('email')}`;
  }
}
