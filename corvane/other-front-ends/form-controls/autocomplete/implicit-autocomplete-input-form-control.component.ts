/*
 * Connects the view model of a text with suggestions to the web-style field, using markup and
 * styles shared with the other controls. Most of the behaviour comes from
 * `FormControlWebComponent`; the class itself adds the description and the focus handling, which
 * its subclass for payment purposes inherits.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { StringAutocomplteInputComponent } from './string-autocomplte-input.component';

/** A text with suggestions in the web style. */
@Component({
  selector: 'string-autocomplete-input-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, NgTemplateOutlet, ReactiveFormsModule, StringAutocomplteInputComponent],
  templateUrl: '../../../form-controls/components/autocomplete/string-autocomplete-input-form-control.component.html',
  styleUrl: '../../../form-controls/components/autocomplete/autocomplete-form-control.component.scss',
})
export class ImplicitAutocompleteInputFormControlComponent extends FormControlWebComponent<AutocompleteInputFormControlViewModel> {
  /**
   * Gives the empty text while there is no model or no description, so a reader never has to
   * handle `undefined`.
   */
  get description(): string {
    return this.model?.Description ?? '';
  }

  /**
   * Only gaining the focus is passed on to the inherited `onfocus`; a call with `false` has no
   * effect.
   */
  onFocusInput(isFocused: boolean): void {
    if (isFocused) this.onfocus();
  }
}
