/*
 * Bundles the components of an autocomplete field with a dictionary and binds
 * `DescriptionActionService` to `AppDescriptionActionService`, so code that injects the first gets
 * an instance of the second. In a lazily loaded route the binding belongs to the injector of that
 * route; in an eagerly loaded module it belongs to the root injector.
 */
import { NgModule } from '@angular/core';

import { DescriptionActionService } from 'corvane/dictionary/services/description-action.service';
import { AppDescriptionActionService } from 'corvane/form-controls/components/autocomplete/app-description-action.service';
import { DescriptionEditMobileComponent } from 'corvane/form-controls/components/autocomplete/description-edit-mobile.component';
import { StringAutocompleteWithDictionaryFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-with-dictionary-form-control.component';
import { StringAutocompleteWithDictionaryMobileComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-with-dictionary-mobile.component';

/**
 * One list for imports and exports keeps the two from drifting apart.
 */
const pieces = [
  DescriptionEditMobileComponent,
  StringAutocompleteWithDictionaryFormControlComponent,
  StringAutocompleteWithDictionaryMobileComponent,
];

/** The payment purpose field and what it needs to change saved purposes. Routes with such a field import it. */
@NgModule({
  imports: pieces,
  exports: pieces,
  providers: [{ provide: DescriptionActionService, useClass: AppDescriptionActionService }],
})
export class StringAutocompleteWithDictionaryMobileModule {}
