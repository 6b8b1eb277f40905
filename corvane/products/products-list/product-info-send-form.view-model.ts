/*
 * Holds a form with one required, validated e-mail field and joins its value with a product id,
 * which isn't a field and is kept beside the form.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { SendRequisitesEmailModel } from 'corvane/products/core/models/send-requisites-email.model';

/** The e-mail address to which the requisites of a product are sent. */
export class ProductInfoSendFormViewModel extends FormBaseViewModel<SendRequisitesEmailModel> {
  constructor(private _productId?: string) {
    super(() => new SendRequisitesEmailModel());
    // Comes after `super()`, because `_productId` is assigned only when that has returned.
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Email', '', {
        required: true,
        label: 'Email',
        inputMode: 'email',
        customValidators: ValidationService.emailValidator,
      }),
    ];
  }

  override toModel(): SendRequisitesEmailModel {
    return new SendRequisitesEmailModel(this._productId, this.getFormValue('Email'));
  }

  /**
   * Without a model, the form and the id stay as they are. Otherwise the model's id replaces the
   * one from the constructor, so `toModel` returns the new id.
   */
  override fromModel(model?: SendRequisitesEmailModel | null): void {
    if (!model) return;
    this._productId = model.Id;
    this.setFormValue('Email', model.Email);
  }
}
