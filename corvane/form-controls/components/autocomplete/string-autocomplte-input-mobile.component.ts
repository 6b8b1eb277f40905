import { ChangeDetectionStrategy, Component, forwardRef } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';

import { StringAutocomplteInputBaseComponent } from './string-autocomplte-input-base.component';
import { suggestionPieces } from './suggestion-pieces';

/** The phone's field with suggestions. */
@Component({
  selector: 'string-autocomplete-input',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: suggestionPieces,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => StringAutocomplteInputMobileComponent), multi: true }],
  templateUrl: './string-autocomplte-input-mobile.component.html',
  styleUrl: './string-autocomplte-input-mobile.component.scss',
})
export class StringAutocomplteInputMobileComponent extends StringAutocomplteInputBaseComponent {}
