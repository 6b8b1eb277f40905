/*
 * Fills the component registry with the mobile set: seven kinds of control, each with a default
 * component that an application can replace through an injection token. The constructor does all
 * the registering, so the registry is ready as soon as the service is injected. Lookups then go
 * through the inherited getControl, which returns undefined for a kind that nobody has registered.
 */
import { Inject, Injectable, InjectionToken, Type } from '@angular/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { FormControlComponent } from 'corvane/form-controls/components/base/form-control.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import { FormControlFactoryService } from './form-control-factory.service';

/** Components that replace the default ones. */
export type FormControlFactoryOptions = Partial<
  Record<
    'text' | 'select' | 'checkbox' | 'selectProductFormControl' | 'amount' | 'stringAutocompleteInput' | 'switchToggle',
    Type<FormControlComponent>
  >
>;

/**
 * An application provides this token with only the keys that it wants to replace; an absent key
 * keeps its default component.
 */
export const FORM_CONTROL_FACTORY_OPTIONS = new InjectionToken<FormControlFactoryOptions>('FORM_CONTROL_FACTORY_OPTIONS', {
  providedIn: 'root',
  // Lets the service be created where nobody provides the token; all defaults then apply.
  factory: () => ({}),
});

@Injectable({ providedIn: 'root' })
export class FormControlFactoryMobileService extends FormControlFactoryService {
  /**
   * The options are read once, here. Changing the object later has no effect, but another
   * registerControl call for the same kind replaces the component.
   */
  constructor(@Inject(FORM_CONTROL_FACTORY_OPTIONS) options: FormControlFactoryOptions) {
    // Creates the map in the base class, so it has to come before the first registration.
    super();
    this.registerControl(FormControlTypes.Text, options.text ?? TextFormMobileControlComponent);
    this.registerControl(FormControlTypes.Select, options.select ?? CustomSelectFormControlComponent);
    this.registerControl(FormControlTypes.Checkbox, options.checkbox ?? CheckboxFormControlMobileComponent);
    // The option keys aren't always the names of the kinds: this one and switchToggle below differ
    // from SelectProduct and Toggle.
    this.registerControl(FormControlTypes.SelectProduct, options.selectProductFormControl ?? SelectProductFormControlComponent);
    this.registerControl(FormControlTypes.Amount, options.amount ?? AmountFormControlComponent);
    this.registerControl(
      FormControlTypes.StringAutocompleteInput,
      options.stringAutocompleteInput ?? StringAutocompleteInputFormControlComponent,
    );
    this.registerControl(FormControlTypes.Toggle, options.switchToggle ?? SwitchToggleFormControlMobileComponent);
  }
}
