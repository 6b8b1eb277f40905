/*
 * Offers the cities as a form with a single autocomplete field and passes each chosen name on
 * through `OnSelectCity`. `initialize` takes the names, builds the form and then listens to the
 * field; it can be called again with another list.
 */
import { Subject, Subscription } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** The choice of a city that has offices. */
export class MapCitiesFilterFormViewModel extends FormBaseViewModel<string, 'SelectCity'> {
  readonly OnSelectCity = new Subject<string>();

  Cities: SelectItemModel[] = [];

  private _choice?: Subscription;

  constructor() {
    super(() => '');
  }

  override initialize(cities: { Name: string }[] = []): void {
    // Set before the form is built, because `getControls` reads it.
    this.Cities = cities.map(({ Name }) => new SelectItemModel(Name, Name));
    super.initialize();
    // Ends the former subscription, so that a choice isn't reported twice after a second call.
    this._choice?.unsubscribe();
    this._choice = this.valueChanges('SelectCity').subscribe((city) => {
      // Clearing the field reports nothing; `changeCity` without a name shows all cities again.
      if (city) this.OnSelectCity.next(city);
    });
  }

  getControls(): FormControlViewModel[] {
    return [
      new AutocompleteInputFormControlViewModel('SelectCity', '', this.Cities, {
        required: false,
        placeholder: 'Выберите город',
        showTextInsteadRawValue: true,
        allowInput: false,
        showMessage: false,
      }),
    ];
  }
}
