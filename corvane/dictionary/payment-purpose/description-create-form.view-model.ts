/*
 * Edits the text of one saved payment purpose and writes it back to a model. The kind given to the
 * constructor picks the validators and the list in which the text belongs. The id has no control:
 * `fromModel` keeps it aside and `updateModel` returns it, so an existing text must be loaded
 * before it is saved.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { PaymentPurposeModel } from './payment-purpose.model';

const maxLength = 210;

/** The form for a payment purpose. Its kind decides which characters are allowed. */
export class DescriptionCreateFormViewModel extends FormBaseViewModel<PaymentPurposeModel> {
  Id?: number | string;

  constructor(public purposeType: string) {
    super(() => new PaymentPurposeModel());
    this.initialize();
  }

  override fromModel(model?: PaymentPurposeModel | null, noValidation?: boolean): void {
    // Without a model, the id and the text stay as they were.
    if (!model) return;
    this.Id = model.Id;
    this.setFormValue('Purpose', model.Purpose ?? '', true, !noValidation);
  }

  override updateModel(model: PaymentPurposeModel): void {
    model.Id = this.Id;
    model.Purpose = this.getFormValue('Purpose');
    model.Kind = this.purposeType === 'purpose' ? 'purpose' : 'purpose_fc';
  }

  override getControls(): FormControlViewModel[] {
    const common = { required: true, label: 'Назначение платежа', floatLabelMode: true };
    // Only 'purpose' has the limit of 210 characters; other kinds refuse Russian letters at any
    // length.
    const rules =
      this.purposeType === 'purpose'
        ? { maxLength, customValidators: [ValidationService.minMaxLength(0, maxLength)] }
        : { customValidators: [ValidationService.checkWithoutRu()] };
    return [new TextAreaFormControlViewModel('Purpose', '', { ...common, ...rules })];
  }
}
