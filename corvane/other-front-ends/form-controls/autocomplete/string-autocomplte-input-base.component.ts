/*
 * Settles which suggestion a typed text stands for, or makes a new item of it when none fits.
 * `highLightSelectValue` marks a suggestion as `Selected`, and `findItem` and `decideText` rely on
 * that mark when several share the same text.
 */
import { Directive } from '@angular/core';

import { StringAutocompleteComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete.component';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** A string autocomplete that doesn't filter the form's suggestions and accepts any typed text. */
@Directive()
export abstract class StringAutocomplteInputBaseComponent extends StringAutocompleteComponent {
  /** Does nothing for an item without a description. */
  highLightSelectValue(item: SelectItemModel | null | undefined, index?: number | null): void {
    if (index) this.CurrentIndex = index;
    if (!item) return;
    // Visits every suggestion, so an earlier mark is cleared as the new one is set.
    for (const suggestion of this.options) {
      suggestion.Selected = suggestion.Value === item.Value && !!item.Description && suggestion.Description === item.Description;
      if (suggestion.Selected) suggestion.Visible = true;
    }
  }

  /** Accepts the typed text unchanged. */
  setValue(): void {
    if (this.allowInput) {
      this.onTyped();
      this.onTouchedFn();
    }
    // The list closes even when typing isn't allowed.
    this.close();
  }

  /**
   * The marked suggestion comes first: if two have the value "Rent" and the second is marked, the
   * second is found, not the first.
   */
  protected override findItem(text: FormValue): SelectItemModel | undefined {
    return this.options.find((item) => item.Selected && item.Value === text) ?? this.options.find(({ Value }) => Value === text);
  }

  /**
   * Tries a matching suggestion, then the current selection if it is still meant, and last a new
   * item with the typed text as both arguments.
   */
  protected override decideText(): SelectItemModel {
    return (
      this.findItem(this._query) ??
      (this.isMeant(this._selected, this._query) ? this._selected : new SelectItemModel(this._query, this._query))
    );
  }
}
