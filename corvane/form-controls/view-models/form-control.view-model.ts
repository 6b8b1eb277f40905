import { FormControl, ValidatorFn, Validators } from '@angular/forms';
import { map, Observable, Subject } from 'rxjs';

import { filledIn } from 'corvane/core/forms/validation/filled-in';
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlsModuleOptions } from './form-controls-module.options';
import { FormValue } from './form-value';
import { HintPosition } from './hint-position';

/**
 * One field of a form: its value, its rules and how it is shown.
 *
 * The value has two forms. `Control` holds what the input shows (a formatted amount, a select's item); everything
 * else here gives and takes what the form works with (a number, the item's value). `viewFormat` and `modelFormat` lead
 * from one to the other.
 *
 * The base constructor applies the options, and so runs `setOptions`, `viewFormat` and `modelFormat` of the subclass
 * before that has its own fields. A kind with defaults of its own ends its constructor with `complete`.
 */
export class FormControlViewModel {
  Placeholder = '';
  Label = '';
  ShowLabel = true;
  ShowMessage = true;
  ErrorMessage = '';
  Hint = '';
  HintPosition: HintPosition = FormControlsModuleOptions.Instance.HintPosition;
  Caption = '';
  Readonly = false;
  Disabled = false;
  Enabled = true;
  Visible = true;
  IsRequired = false;
  IsRequiredRight = false;
  Autofocus = false;
  ShowValidationIcon = true;
  FloatLabelMode = false;
  HideControlContainerLabel = false;
  /** A warning stands in the place of the validation messages. */
  showWarning = false;
  /** The options in force. Components read the keys of their kind from here. */
  ControlOptions: FormControlOptions = {};

  readonly Focus = new Subject<void>();
  readonly OnBlur = new Subject<void>();
  readonly Control: FormControl<FormValue> = new FormControl<FormValue>(null);
  /** One value for each change; `CurrentValue` has it already. */
  readonly ValueChanges: Observable<FormValue> = this.Control.valueChanges.pipe(map(() => this.CurrentValue));

  protected _initialValue: FormValue;
  private _validators: ValidatorFn[] = [];
  private _hasAddedValidators = false;
  private readonly _namedValidators = new Map<string, ValidatorFn>();

  constructor(
    readonly Name: string,
    readonly Type: FormControlTypes,
    defaultValue?: FormValue,
    options?: FormControlOptions | null,
  ) {
    this.Control.valueChanges.subscribe(() => this.onChangeValue(this.CurrentValue));
    this.ControlOptions = options ?? {};
    this.setOptions(options);
    this.setInitialValue(defaultValue);
  }

  /** A rule judges the value itself, not only whether it is there and how long it is. */
  get IsChecked(): boolean {
    const { customValidators, regexp, accbik, checkTwoControlsValueEqual } = this.ControlOptions;
    return this._hasAddedValidators || toList(customValidators).length > 0 || !!(regexp || accbik || checkTwoControlsValueEqual);
  }

  get CurrentValue(): FormValue {
    return this.modelFormat(this.Control.value);
  }

  getValue(): FormValue {
    return this.CurrentValue;
  }

  setValue(value: FormValue, change = true, markAsTouched = true): void {
    if (markAsTouched) this.markAsTouched();
    this.Control.setValue(this.viewFormat(value), { emitEvent: change });
  }

  /** Empties the field; no error shows until the user returns to it. */
  resetValue(opts?: { onlySelf?: boolean; emitEvent?: boolean }): void {
    this.Control.reset(null, opts);
  }

  markAsTouched(): void {
    this.Control.markAsTouched();
  }

  /** Applies the keys that are present. The validators stay: `replaceOptions` renews them too. */
  setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    if (options !== this.ControlOptions) this.ControlOptions = { ...this.ControlOptions, ...options };

    this.Label = text(options.label, this.Label);
    this.Placeholder = text(options.placeholder, this.Placeholder);
    this.Hint = text(options.hint, this.Hint);
    this.HintPosition = (options.hintPosition as HintPosition) ?? this.HintPosition;
    this.Caption = text(options.caption, this.Caption);
    this.ShowLabel = flag(options.showLabel, this.ShowLabel);
    this.ShowMessage = flag(options.showMessage, this.ShowMessage);
    this.ShowValidationIcon = flag(options.showValidationIcon, this.ShowValidationIcon);
    this.FloatLabelMode = flag(options.floatLabelMode, this.FloatLabelMode);
    this.Autofocus = flag(options.autofocus, this.Autofocus);
    this.IsRequired = flag(options.required, this.IsRequired);
    this.IsRequiredRight = flag(options.requiredRight, this.IsRequiredRight);
    if (flag(options.readonly, this.Readonly) !== this.Readonly) this.setReadonly(!this.Readonly, opts);
    if (flag(options.disabled, this.Disabled) !== this.Disabled) this.setDisabled(!this.Disabled, opts);
  }

  /**
   * Changes some options of a living control, and its validators with them; validators that were added by hand stay.
   * It announces a value change: a handler of the control's own changes calls it with `emitEvent` false.
   */
  replaceOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    const wasRequired = this.IsRequired;
    this.setOptions({ ...this.ControlOptions, ...options }, { emitEvent: false });
    this.IsRequired = Boolean(this.ControlOptions.required);
    // Asked for only now, it is no fault yet that nobody has filled it in, whatever was sent before.
    if (this.IsRequired && !wasRequired && !this.Control.value) this.Control.markAsUntouched();
    this.renewValidators(opts?.emitEvent);
  }

  updateOptions(options?: FormControlOptions | null): void {
    this.replaceOptions(options);
  }

  setReadonly(readonly: boolean, opts?: ControlEventOptions): void {
    this.Readonly = readonly;
    this.ControlOptions = { ...this.ControlOptions, readonly };
    this.Control.updateValueAndValidity({ emitEvent: opts?.emitEvent });
  }

  /** A disabled control is left out of the form's value and validity. */
  setDisabled(disabled: boolean, opts?: ControlEventOptions): void {
    this.Disabled = disabled;
    this.Enabled = !disabled;
    this.ControlOptions = { ...this.ControlOptions, disabled };
    if (disabled) this.Control.disable(opts);
    else this.Control.enable(opts);
  }

  setEnableState(enabled: boolean): void {
    this.setDisabled(!enabled);
  }

  getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    if (!options) return [];
    const required = this.Type === FormControlTypes.Checkbox ? Validators.requiredTrue : filledIn;
    return [...(options.required === true ? [required] : []), ...toList(options.customValidators)];
  }

  /** Gives the control exactly these validators. */
  setValidators(validators: ValidatorFn[]): void {
    this._validators = validators;
    this._hasAddedValidators = validators.length > 0;
    this.Control.setValidators(validators);
    this.Control.updateValueAndValidity();
  }

  /** A validator with a name takes the place of the former one of that name. */
  addValidators(validators: ValidatorFn | ValidatorFn[]): void {
    this._hasAddedValidators = true;
    for (const validator of toList(validators)) {
      const name = (validator as NamedValidator).validatorName;
      const predecessor = name && this._namedValidators.get(name);
      if (predecessor) this.Control.removeValidators(predecessor);
      if (name) this._namedValidators.set(name, validator);
      this.Control.addValidators(validator);
    }
    this.Control.updateValueAndValidity();
  }

  /** What the input shows for a value of the form. */
  viewFormat(value: FormValue): FormValue {
    return value;
  }

  /** The form's value for what the input holds. */
  modelFormat(value: FormValue): FormValue {
    return value;
  }

  /** Runs after each change of the value. */
  onChangeValue(_value: FormValue): void {}

  /** The end of a kind's constructor: the options win over its own defaults, then the value and the validators follow. */
  protected complete(defaultValue: FormValue): void {
    this.setOptions(this.ControlOptions);
    this.setInitialValue(defaultValue);
    this.renewValidators(false);
  }

  private renewValidators(emitEvent?: boolean): void {
    this.Control.removeValidators(this._validators);
    this._validators = this.getValidators(this.ControlOptions);
    this.Control.addValidators(this._validators);
    this.Control.updateValueAndValidity({ emitEvent });
  }

  private setInitialValue(defaultValue: FormValue): void {
    this._initialValue = this.modelFormat(defaultValue);
    const value = this.ControlOptions.defaultValue ?? defaultValue;
    if (value !== undefined && value !== null) this.setValue(value, false, false);
  }
}

/** A check that a form adds anew whenever what it compares with has changed, such as the numbers already taken. */
type NamedValidator = ValidatorFn & { validatorName?: string };

function flag(value: boolean | null | undefined, current: boolean): boolean {
  return value === undefined ? current : Boolean(value);
}

/** Null takes a text away. */
function text(value: string | null | undefined, current: string): string {
  return value === undefined ? current : (value ?? '');
}

function toList(validators?: ValidatorFn | ValidatorFn[] | null): ValidatorFn[] {
  if (!validators) return [];
  return Array.isArray(validators) ? validators : [validators];
}
