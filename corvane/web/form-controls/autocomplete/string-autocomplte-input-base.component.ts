import { Directive } from '@angular/core';

import { StringAutocompleteComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete.component';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** The string autocomplete that shows the suggestions as the form gives them and takes texts as they are typed. */
@Directive()
export abstract class StringAutocomplteInputBaseComponent extends StringAutocompleteComponent {
  /** An item without a description marks nothing. */
  highLightSelectValue(item: SelectItemModel | null | undefined, index?: number | null): void {
    if (index) this.CurrentIndex = index;
    if (!item) return;
    for (const suggestion of this.options) {
      suggestion.Selected = suggestion.Value === item.Value && !!item.Description && suggestion.Description === item.Description;
      if (suggestion.Selected) suggestion.Visible = true;
    }
  }

  /** Takes the typed text as it is. */
  setValue(): void {
    if (this.allowInput) {
      this.onTyped();
      this.onTouchedFn();
    }
    this.close();
  }

  protected override findItem(text: FormValue): SelectItemModel | undefined {
    return this.options.find((item) => item.Selected && item.Value === text) ?? this.options.find(({ Value }) => Value === text);
  }

  protected override decideText(): SelectItemModel {
    return (
      this.findItem(this._query) ??
      (this.isMeant(this._selected, this._query) ? this._selected : new SelectItemModel(this._query, this._query))
    );
  }
}
