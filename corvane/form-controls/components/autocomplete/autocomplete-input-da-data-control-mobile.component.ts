/*
 * Searches for postal addresses as the model reports typed text and turns the finds into the items
 * of its suggestion list. Setting a model starts one subscription to its queries; each query goes
 * through `find`, and the result replaces both `foundVariables` and the items. A newer query
 * cancels the search before it, so a late answer can't overwrite a fresher list. Failed and too
 * short searches give an empty list, and typing goes on.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { catchError, finalize, Observable, of, Subscription, switchMap } from 'rxjs';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { AutocompleteInputDaDataFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-da-data-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { AddressSuggestionDto } from './address-suggestion.dto';
import { AddressSuggestionService } from './address-suggestion.service';
import { AutocompleteFormControlComponent } from './autocomplete-form-control.component';
import { StringAutocomplteInputMobileComponent } from './string-autocomplte-input-mobile.component';

/** Shorter texts match too many addresses. */
const shortestQuery = 3;
const count = 10;

/** The user may type any address; a suggested one also has its parts. */
const addressOptions: FormControlOptions = { allowInput: true, offDefaultSearch: true, resultValue: 'object', textarea: true };

/** A postal address with suggestions. */
@Component({
  selector: 'autocomplete-input-dadata-control-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, NgTemplateOutlet, ReactiveFormsModule, StringAutocomplteInputMobileComponent],
  templateUrl: './string-autocomplete-input-form-control.component.html',
  styleUrl: './autocomplete-form-control.component.scss',
})
export class AutocompleteInputDaDataControlMobileComponent
  extends AutocompleteFormControlComponent<AutocompleteInputDaDataFormControlViewModel>
  implements OnDestroy
{
  private _search?: Subscription;

  constructor(private readonly _suggestions: AddressSuggestionService) {
    super();
  }

  ngOnDestroy(): void {
    this._search?.unsubscribe();
  }

  protected override onSetModel(): void {
    // Left alive, the former subscription would go on searching for the model that has been
    // replaced.
    this._search?.unsubscribe();
    const { model } = this;
    if (!model) return;
    // The model's own options come last and win over the defaults.
    model.setOptions({ ...addressOptions, ...model.ControlOptions });
    this._search = model.onChageQuery.pipe(switchMap((query) => this.find(model, query.trim()))).subscribe((found) => {
      model.foundVariables = found;
      model.setItems(found.map((suggestion) => toItem(suggestion, model.UseAdressWithPostIndex)));
    });
  }

  /** When the service fails, the user types the address without suggestions. */
  private find(model: AutocompleteInputDaDataFormControlViewModel, query: string): Observable<AddressSuggestionDto[]> {
    // The text is already trimmed, so two letters and a blank don't count as three. The empty
    // result also clears the suggestions of an earlier, longer text.
    if (query.length < shortestQuery) return of([]);
    const locations = model.FiasId ? [{ fias_id: model.FiasId }] : undefined;
    model.Loading = true;
    // `DaData` may replace `count` and `locations`, but not the text, which comes after it. The
    // error is caught in the inner stream; caught outside, the first failure would end the
    // subscription and all later searches. When a new query cancels this one, `finalize` runs
    // before the next `find` sets `Loading` again.
    return this._suggestions.find({ count, locations, ...model.DaData, query }).pipe(
      catchError(() => of([])),
      finalize(() => (model.Loading = false)),
    );
  }
}

function toItem({ value, data }: AddressSuggestionDto, withPostIndex?: boolean): SelectItemModel {
  // With the postcode 101000 the item reads `101000, г Москва, ул Тверская`; when it is null or
  // absent, the plain address is used.
  const address = withPostIndex && data.postal_code ? `${data.postal_code}, ${value}` : value;
  return new SelectItemModel(address, address, undefined, undefined, data);
}
