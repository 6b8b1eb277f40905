import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { AutocompleteFormControlComponent } from './autocomplete-form-control.component';
import { StringAutocomplteInputMobileComponent } from './string-autocomplte-input-mobile.component';

/** A text with suggestions, or a search in a list. */
@Component({
  selector: 'string-autocomplete-input-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, NgTemplateOutlet, ReactiveFormsModule, StringAutocomplteInputMobileComponent],
  templateUrl: './string-autocomplete-input-form-control.component.html',
  styleUrl: './autocomplete-form-control.component.scss',
})
export class StringAutocompleteInputFormControlComponent extends AutocompleteFormControlComponent {}
