/*
 * Bundles the mobile form controls, so that a module or component gets them with a single import.
 * It declares nothing of its own: the same array is imported and exported, which passes each entry
 * on to whoever imports the module. It has no providers either, and the factory that the generic
 * control relies on comes from the root injector. Importing the module therefore makes selectors
 * available in templates but registers no component for a kind of control; that is done in the
 * factory's constructor.
 */
import { NgModule } from '@angular/core';

import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { AmountFormControlComponent } from './components/amount/amount-form-control.component';
import { AmountProgressFormControlComponent } from './components/amount/amount-progress-form-control.component';
import { AutocompleteInputDaDataControlMobileComponent } from './components/autocomplete/autocomplete-input-da-data-control-mobile.component';
import { StringAutocompleteInputFormControlComponent } from './components/autocomplete/string-autocomplete-input-form-control.component';
import { FormControlContainerMobileComponent } from './components/base/form-control-container-mobile.component';
import { KwFormGroupMobileComponent } from './components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from './components/choice/checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from './components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from './components/choice/switch-toggle-form-control-mobile.component';
import { ControlsCounterControlComponent } from './components/counter/controls-counter-control.component';
import { AttachedFilesComponent } from './components/file/attached-files.component';
import { FileUploadFormControlComponent } from './components/file/file-upload-form-control.component';
import { MaskDirective } from './components/mask/mask.directive';
import { ValidationMessagesComponent } from './components/messages/validation-messages.component';
import { OfficeFormControlComponent } from './components/office/office-form-control.component';
import { CustomSelectAccountComponent } from './components/product-picker/custom-select-account.component';
import { MultiselectProductFormControlComponent } from './components/product-picker/multiselect-product-form-control.component';
import { SelectInMapFormControlComponent } from './components/product-picker/select-in-map-form-control.component';
import { SelectProductFormControlComponent } from './components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from './components/select/custom-select-form-control.component';
import { SelectButtonFormControlComponent } from './components/select/select-button-form-control.component';
import { SelectInputMobileComponent } from './components/select/select-input-mobile.component';
import { RangeSliderFormControlComponent } from './components/slider/range-slider-form-control.component';
import { SliderFormControlComponent } from './components/slider/slider-form-control.component';
import { SliderRangeComponent } from './components/slider/slider-range.component';
import { TextAreaFormControlComponent } from './components/text-area/text-area-form-control.component';
import { TextAreaLongFormControlComponent } from './components/text-area/text-area-long-form-control.component';
import { TextAreaPrefillFormControlComponent } from './components/text-area/text-area-prefill-form-control.component';
import { CustomInputComponent } from './components/text/custom-input.component';
import { SearchFormControlComponent } from './components/text/search-form-control.component';
import { SearchFormStandaloneControlComponent } from './components/text/search-form-standalone-control.component';
import { SlideLabelTextFormControlComponent } from './components/text/slide-label-text-form-control.component';
import { TextFormMobileControlComponent } from './components/text/text-form-mobile-control.component';
import { GenericControlComponent } from './generic-control.component';

/**
 * One array serves both imports and exports, because a module can export a standalone component
 * only if it also imports it; two separate lists could drift apart. A new field is added here
 * once, and its class has to be standalone. To be drawn by the generic control as well, it also
 * needs a registration in the factory. Helpers such as FieldButtonComponent and
 * EnterLeavesDirective aren't in the list, so a template that uses them has to import them
 * directly. The entries are in alphabetical order, which has no effect on how they work.
 */
const controls = [
  AmountFormControlComponent,
  AmountProgressFormControlComponent,
  AttachedFilesComponent,
  AutocompleteInputDaDataControlMobileComponent,
  CheckboxFormControlMobileComponent,
  ControlsCounterControlComponent,
  CustomInputComponent,
  CustomSelectAccountComponent,
  CustomSelectFormControlComponent,
  DatePickerFormControlComponent,
  DateRangePickerFormControlComponent,
  FileUploadFormControlComponent,
  FormControlContainerMobileComponent,
  GenericControlComponent,
  KwFormGroupMobileComponent,
  MaskDirective,
  MultiselectProductFormControlComponent,
  OfficeFormControlComponent,
  RadioButtonFormControlMobileComponent,
  RangeSliderFormControlComponent,
  SearchFormControlComponent,
  SearchFormStandaloneControlComponent,
  SelectButtonFormControlComponent,
  SelectInMapFormControlComponent,
  SelectInputMobileComponent,
  SelectProductFormControlComponent,
  SlideLabelTextFormControlComponent,
  SliderFormControlComponent,
  SliderRangeComponent,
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
