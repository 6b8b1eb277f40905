import { ChangeDetectionStrategy, Component } from '@angular/core';

import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';

@Component({ selector: 'string-autocomplete-input-control', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
export class StringAutocompleteInputFormControlComponent extends FormControlMobileComponent {}
