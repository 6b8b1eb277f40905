import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { PaymentPurposeKind } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { ImplicitAutocompleteInputFormControlComponent } from './implicit-autocomplete-input-form-control.component';
import {
  DictionaryModeConfig,
  StringAutocompleteWithDictionaryMobileComponent,
} from 'corvane/form-controls/components/autocomplete/string-autocomplete-with-dictionary-mobile.component';

/** A payment purpose in the web style. The view model may have a fixed beginning, `PrefillPart`. */
@Component({
  selector: 'string-autocomplete-with-dictionary-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, NgTemplateOutlet, ReactiveFormsModule, StringAutocompleteWithDictionaryMobileComponent],
  templateUrl: '../../../form-controls/components/autocomplete/string-autocomplete-with-dictionary-form-control.component.html',
  styleUrl: '../../../form-controls/components/autocomplete/autocomplete-form-control.component.scss',
})
export class StringAutocompleteInputWithDictionaryFormControlComponent extends ImplicitAutocompleteInputFormControlComponent {
  /**
   * Optional, so code that reads it must cope with `undefined`.
   */
  @Input() withDictionaryModeConfig?: DictionaryModeConfig;
  /**
   * A parent that doesn't bind this gets the kind `purpose`.
   */
  @Input() purposeKind: PaymentPurposeKind = 'purpose';

  /**
   * The declared type of the model has no `PrefillPart`, hence the cast. Without a model or a
   * fixed beginning the result is the empty text.
   */
  get prefill(): string {
    return (this.model as { PrefillPart?: string } | undefined)?.PrefillPart ?? '';
  }

  /**
   * Unlike the parent, returns the description translated; a missing one has already become the
   * empty text by then.
   */
  override get description(): string {
    return this.translate(super.description);
  }
}
