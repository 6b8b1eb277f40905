import { ChangeDetectionStrategy, Component, forwardRef } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';

import { suggestionPieces } from '../../../form-controls/components/autocomplete/suggestion-pieces';
import { StringAutocomplteInputBaseComponent } from './string-autocomplte-input-base.component';

/** The field with suggestions of the web-style controls. */
@Component({
  selector: 'string-autocomplete-input',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: suggestionPieces,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => StringAutocomplteInputComponent), multi: true }],
  templateUrl: '../../../form-controls/components/autocomplete/string-autocomplte-input-mobile.component.html',
  styleUrl: '../../../form-controls/components/autocomplete/string-autocomplte-input-mobile.component.scss',
})
export class StringAutocomplteInputComponent extends StringAutocomplteInputBaseComponent {}
