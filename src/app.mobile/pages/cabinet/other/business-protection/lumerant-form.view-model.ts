import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { guid } from 'corvane/core/utils/guid';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

/** The account that pays for the service. */
export class LumerantFormViewModel extends FormBaseViewModel<object, 'account'> {
  /** Identifies the claim before the bank has given it an id. */
  readonly clientUuid = guid();

  constructor() {
    super(() => ({}));
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    return [new TextFormControlViewModel('account', '', { required: true })];
  }
}
