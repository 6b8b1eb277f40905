import { ValidatorFn } from '@angular/forms';

import type { DateLimit } from 'corvane/core/forms/validation/date.validators';
import type { AccountBikChecker, ControlsEqualityChecker } from './control-pair.validators';
import type { FormValue } from './form-value';
import type { HintPosition } from './hint-position';

/** The input mask of a text field. */
export interface KwMaskOptions {
  /** 9 stands for a digit; characters without a rule are shown as they are. */
  mask?: string;
  enabled?: boolean;
  /** The form gets only the typed characters. */
  unMask?: boolean;
  charPlaceHolder?: string;
  emitOnComplete?: boolean;
  clearOnBlur?: boolean;
  printMask?: string;
  rules?: Record<string, RegExp | string>;
  isCanAddPositionWhenValueIsFull?: boolean;
  isSetInsertMode?: boolean;
  isAlwaysSetValue?: boolean;
}

/** A day of a calendar's list; months count from 1. */
export interface CalendarDay {
  year?: number;
  month?: number;
  day?: number;
}

/** The options of all controls: first those that every kind reads, then those of single kinds. */
export interface FormControlOptions {
  required?: boolean;
  requiredRight?: boolean;
  /** Null removes the text. */
  label?: string | null;
  placeholder?: string | null;
  showLabel?: boolean;
  floatLabelMode?: boolean;
  hint?: string | null;
  hintPosition?: HintPosition | `${HintPosition}`;
  showMessage?: boolean;
  showValidationIcon?: boolean;
  readonly?: boolean;
  disabled?: boolean;
  autofocus?: boolean;
  customValidators?: ValidatorFn | ValidatorFn[] | null;
  defaultValue?: FormValue;
  caption?: string | null;

  // Text, text area, amount
  maxLength?: number | null;
  minLength?: number | null;
  regexp?: string | RegExp | null;
  kwMask?: KwMaskOptions | null;
  regexpReplaceMask?: string | RegExp | null;
  inputType?: 'text' | 'number' | 'password' | 'tel';
  inputMode?: 'text' | 'numeric' | 'decimal' | 'tel' | 'email';
  autocomplete?: string;
  withClear?: boolean;
  hideTogglePasswordVisibleIcon?: boolean;
  accbik?: AccountBikChecker | null;
  checkTwoControlsValueEqual?: ControlsEqualityChecker | null;
  /** The user may write several lines, but the form gets one, as payments can't have line breaks. */
  isOneLine?: boolean;
  minRows?: number;
  maxRows?: number;
  prefillPart?: string;
  currency?: string;
  minValue?: number | null;
  maxValue?: number | null;
  maxValueWarning?: string;
  amountOverLimitPosition?: string;
  showFastButton?: boolean;
  withSeparator?: boolean;
  fractionSize?: number;
  autoFractionZero?: boolean;

  // Choices
  resultValue?: string;
  isAllowClear?: boolean;
  disableFormatter?: boolean;
  showDescription?: boolean;
  itemNamesForShow?: string[];
  multi?: boolean;
  showSelectAll?: boolean;
  alias?: boolean;
  showLimit?: boolean;
  /** What a required field says when there is nothing to choose. By default that the company has no such account. */
  noProducts?: string;
  textChooseAllOptions?: string;
  textCountChooseValues?: string;
  textNothingValueChoose?: string;
  allowToSelectAllNominalAccounts?: boolean;
  showCountForAllItemSelected?: boolean;
  showSearch?: boolean;

  // Autocompletes
  allowInput?: boolean;
  textarea?: boolean;
  showTextInsteadRawValue?: boolean;
  highlightSearch?: boolean;
  enableGroupingOptions?: boolean;
  enableFiltering?: boolean;
  setSelectedItemWhenUnfocused?: boolean;
  offDefaultSearch?: boolean;
  updateQueryOnInputEvent?: boolean;
  useLimitedHeight?: boolean;
  showSignList?: boolean;
  signListMessage?: string;
  filterFn?: (query: string, item: FormValue) => boolean;
  sortFn?: (first: FormValue, second: FormValue) => number;
  checkValueInItems?: boolean;
  daData?: Record<string, unknown>;
  fiasId?: string;
  fiasName?: string;
  useAdressWithPostIndex?: boolean;

  // Checkbox, switch, radio buttons
  errorTitle?: string;
  isRadioStyle?: boolean;
  resetFormGroup?: boolean;
  type?: number;
  uiType?: string;
  toggleTypeString?: string;
  additionalLabel?: string;
  description?: string;
  buttonViewMode?: boolean;

  // Dates and periods
  /** What depends on today is a function, as another day may begin while the form is open. */
  minDate?: DateLimit;
  maxDate?: DateLimit;
  format?: string;
  enableDays?: CalendarDay[] | null;
  disableDays?: CalendarDay[] | null;
  disableWeekends?: boolean;
  editableDateField?: boolean;
  disableDaysModeShort?: boolean;
  showClearDateBtn?: boolean;
  alignSelectorRight?: boolean;
  defaultRange?: FormValue;
  preDefinedRanges?: FormValue[] | (() => FormValue[]);
  autoApply?: boolean;
  modalMode?: boolean;
  alwaysShow?: boolean;
  hideCustomRange?: boolean;
  canSelectOneDay?: boolean;
  maxPeriodLength?: number;
  dateLimit?: boolean;
  singleDatePicker?: boolean;
  inactiveBeforeStart?: boolean;
  customRequired?: boolean;

  // Sliders
  min?: number;
  max?: number;
  initValue?: { start?: FormValue; end?: FormValue };
  step?: number;
  accuracy?: number;
  mode?: string;
  message?: string;
  autoSetMinMax?: boolean;
  needDelimiter?: boolean;
  useInputs?: boolean;
  useRange?: boolean;
  useMinutes?: boolean;
  applyDivisional?: boolean;
  range?: FormValue;

  // Files, character cells
  isMultiple?: boolean;
  /** In bytes: of one file, and of all files together. `readAttachmentLimits` takes these keys from the bank's settings. */
  maxSingleFileSize?: number;
  maxFilesSize?: number;
  /** The size of all files of the document, when some of them aren't in this field. The limit applies to all files together. */
  attachedSize?: () => number;
  allowedExtensions?: string[];
  maxFileNameLength?: number;
  fileNamePattern?: RegExp;
  isUpperCaseText?: boolean;
  isLabelUseAsHeader?: boolean;
}

export interface ControlEventOptions {
  /** False changes the control without a value change event. */
  emitEvent?: boolean;
}
