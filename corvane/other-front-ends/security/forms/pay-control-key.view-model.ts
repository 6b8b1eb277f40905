import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { PayControlKeyModel } from './pay-control-key.model';

/** Asks for the key of the PayControl application. */
export class PayControlKeyViewModel extends FormBaseViewModel<PayControlKeyModel> {
  constructor() {
    super(() => new PayControlKeyModel());
    this.initialize();
  }

  createDefault(): void {
    this.fromModel(new PayControlKeyModel());
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Key', '', {
        required: true,
        floatLabelMode: true,
        label: 'Код из СМС',
        placeholder: 'Укажите код из СМС',
        autocomplete: 'one-time-code',
      }),
    ];
  }

  override fromModel(model?: PayControlKeyModel | null): void {
    if (model?.Key) this.setFormValue('Key', model.Key);
  }

  override updateModel(model: PayControlKeyModel): void {
    model.Key = this.getFormValue('Key');
  }
}
