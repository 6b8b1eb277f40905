/*
 * Supplies the template of a payment purpose field with its settings, its fixed beginning and a
 * blur handler, on top of `FormControlWebComponent`.
 * `StringAutocompleteWithDictionaryFormControlComponent` has the same selector, so one component
 * can't import both: Angular refuses two components on one element.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { PaymentPurposeKind } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import {
  DictionaryModeConfig,
  StringAutocompleteWithDictionaryMobileComponent,
} from './string-autocomplete-with-dictionary-mobile.component';

/** A payment purpose in the web style; the view model may carry a fixed beginning, `PrefillPart`. */
@Component({
  selector: 'string-autocomplete-with-dictionary-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, NgTemplateOutlet, ReactiveFormsModule, StringAutocompleteWithDictionaryMobileComponent, TranslatePipe],
  templateUrl: './string-autocomplete-input-with-dictionary-form-control.component.html',
  styleUrl: './autocomplete-form-control.component.scss',
})
export class StringAutocompleteInputWithDictionaryFormControlComponent extends FormControlWebComponent<
  AutocompleteInputFormControlViewModel & { PrefillPart?: string }
> {
  /**
   * May stay undefined: the setter of the same name in
   * `StringAutocompleteWithDictionaryMobileComponent` then takes an empty config, which gives no
   * row actions.
   */
  @Input() withDictionaryModeConfig?: DictionaryModeConfig;
  @Input() purposeKind: PaymentPurposeKind = 'purpose';

  /**
   * Stays a string even without a model or a `PrefillPart`, so the template needs no check.
   */
  get prefill(): string {
    return this.model?.PrefillPart ?? '';
  }

  /**
   * The view model hears of the blur first, then the inherited handler runs; without a model only
   * the latter happens.
   */
  onBlurInput(): void {
    this.model?.inputBlurEvent();
    this.onblur();
  }
}
