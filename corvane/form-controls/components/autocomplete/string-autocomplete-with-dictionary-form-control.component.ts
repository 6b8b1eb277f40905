/*
 * Adds the dictionary settings of a payment purpose to `AutocompleteFormControlComponent`, for a
 * template that draws the field with them. Its selector is also that of
 * `StringAutocompleteInputWithDictionaryFormControlComponent`; which of the two is drawn depends
 * on the class that the using component imports.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { PaymentPurposeKind } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { AutocompleteFormControlComponent } from './autocomplete-form-control.component';
import {
  DictionaryModeConfig,
  StringAutocompleteWithDictionaryMobileComponent,
} from './string-autocomplete-with-dictionary-mobile.component';

/** A payment purpose that can be chosen from the company's saved ones. */
@Component({
  selector: 'string-autocomplete-with-dictionary-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, NgTemplateOutlet, ReactiveFormsModule, StringAutocompleteWithDictionaryMobileComponent],
  templateUrl: './string-autocomplete-with-dictionary-form-control.component.html',
  styleUrl: './autocomplete-form-control.component.scss',
})
export class StringAutocompleteWithDictionaryFormControlComponent extends AutocompleteFormControlComponent {
  /**
   * Without it the dictionary field offers no edit or delete button, as both actions have to be
   * switched on.
   */
  @Input() withDictionaryModeConfig?: DictionaryModeConfig;
  /**
   * In the dictionary field the default reads the list with `getPaymentPurpose()`; another kind
   * reads it with `getDescriptions()`.
   */
  @Input() purposeKind: PaymentPurposeKind = 'purpose';

  /** Only fields in the web style have a fixed beginning. */
  protected readonly prefill = '';
}
