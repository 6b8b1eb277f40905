/*
 * Holds the single text field with which a list is searched. OnChangeSearch passes on the changes
 * of its text for a list to subscribe to, while getValue and fromModel read and set the same text
 * directly.
 */
import { Observable } from 'rxjs';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { FormBaseViewModel } from '../base/form-base.view-model';

/** The search field of a list. */
export class SearchFormViewModel extends FormBaseViewModel<string> {
  constructor(
    private readonly _placeholder = 'Начните вводить название',
    private readonly _withClear?: boolean,
  ) {
    super(() => '');
    // getControls reads the placeholder and the clear flag, which are assigned only once super has
    // returned.
    this.initialize();
  }

  get OnChangeSearch(): Observable<string> {
    return this.valueChanges('Search');
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Search', '', {
        required: false,
        maxLength: 30,
        showLabel: false,
        placeholder: this._placeholder,
        withClear: this._withClear,
      }),
    ];
  }

  override getValue(): string {
    return this.getFormValue('Search');
  }

  override fromModel(text?: string): void {
    // An empty string clears the field, whereas undefined leaves its text alone.
    if (text !== undefined) this.setFormValue('Search', text);
  }
}
