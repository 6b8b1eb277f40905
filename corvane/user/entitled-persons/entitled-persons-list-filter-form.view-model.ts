/*
 * Provides the one-field search form above the list of contact persons. The list's view model
 * listens to its changes and takes the search text from the model that this form fills.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export class EntitledPersonsListFilterModel {
  Search = '';
}

export class EntitledPersonsListFilterFormViewModel extends FormBaseViewModel<EntitledPersonsListFilterModel> {
  constructor() {
    super(() => new EntitledPersonsListFilterModel());
    // Called here because the base constructor has only received the model factory by then.
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Search', '', {
        required: false,
        maxLength: 30,
        showLabel: false,
        placeholder: 'Наименование',
        withClear: true,
      }),
    ];
  }

  override updateModel(model: EntitledPersonsListFilterModel): void {
    // A control without a value gives an empty text, so `Search` is a string for whoever filters
    // by it.
    model.Search = this.getFormValue('Search') ?? '';
  }
}
