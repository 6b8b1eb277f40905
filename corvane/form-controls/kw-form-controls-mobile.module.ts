import { NgModule } from '@angular/core';

import { AmountFormControlComponent } from './components/amount/amount-form-control.component';
import { AmountProgressFormControlComponent } from './components/amount/amount-progress-form-control.component';
import { StringAutocompleteInputFormControlComponent } from './components/autocomplete/string-autocomplete-input-form-control.component';
import { FormControlContainerMobileComponent } from './components/base/form-control-container-mobile.component';
import { KwFormGroupMobileComponent } from './components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from './components/choice/checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from './components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from './components/choice/switch-toggle-form-control-mobile.component';
import { MaskDirective } from './components/mask/mask.directive';
import { ValidationMessagesComponent } from './components/messages/validation-messages.component';
import { SelectProductFormControlComponent } from './components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from './components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from './components/text-area/text-area-form-control.component';
import { TextAreaLongFormControlComponent } from './components/text-area/text-area-long-form-control.component';
import { TextAreaPrefillFormControlComponent } from './components/text-area/text-area-prefill-form-control.component';
import { CustomInputComponent } from './components/text/custom-input.component';
import { SearchFormControlComponent } from './components/text/search-form-control.component';
import { SearchFormStandaloneControlComponent } from './components/text/search-form-standalone-control.component';
import { SlideLabelTextFormControlComponent } from './components/text/slide-label-text-form-control.component';
import { TextFormMobileControlComponent } from './components/text/text-form-mobile-control.component';
import { GenericControlComponent } from './generic-control.component';

const controls = [
  AmountFormControlComponent,
  AmountProgressFormControlComponent,
  CheckboxFormControlMobileComponent,
  CustomInputComponent,
  CustomSelectFormControlComponent,
  FormControlContainerMobileComponent,
  GenericControlComponent,
  KwFormGroupMobileComponent,
  MaskDirective,
  RadioButtonFormControlMobileComponent,
  SearchFormControlComponent,
  SearchFormStandaloneControlComponent,
  SelectProductFormControlComponent,
  SlideLabelTextFormControlComponent,
  StringAutocompleteInputFormControlComponent,
  SwitchToggleFormControlMobileComponent,
  TextAreaFormControlComponent,
  TextAreaLongFormControlComponent,
  TextAreaPrefillFormControlComponent,
  TextFormMobileControlComponent,
  ValidationMessagesComponent,
];

/** Every kind of field. */
@NgModule({ imports: controls, exports: controls })
export class KwFormControlsMobileModule {}
