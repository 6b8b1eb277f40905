import { AbstractControl, FormControl, ValidatorFn, Validators } from '@angular/forms';
import { map, Observable, Subject } from 'rxjs';

import { filledIn } from 'corvane/core/forms/validation/filled-in';
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlsModuleOptions } from './form-controls-module.options';
import { FormValue } from './form-value';
import { HintPosition } from './hint-position';
import type { PickableProduct } from './select-product-form-control-item.view-model';

const viewModels = new WeakMap<AbstractControl, FormControlViewModel>();

/**
 * One field of a form: its value, its validators and how it is shown.
 *
 * The value has two forms. `Control` holds what the field shows (a formatted amount, the item of a select); all other members use the
 * form's value (a number, the item's value). `viewFormat` and `modelFormat` convert between the two.
 *
 * The base constructor applies the options. So `setOptions`, `viewFormat` and `modelFormat` of a subclass run before its own fields are
 * initialised. A subclass with defaults of its own calls `complete` at the end of its constructor.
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
  /** A warning is shown instead of the error messages. */
  showWarning = false;
  /** The present options. Components read the options of their kind here. */
  ControlOptions: FormControlOptions = {};

  readonly Focus = new Subject<void>();
  readonly OnBlur = new Subject<void>();
  readonly Control: FormControl<FormValue> = new FormControl<FormValue>(null);
  /** Emits once for each change, when `CurrentValue` already has the new value. */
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
    viewModels.set(this.Control, this);
    this.Control.valueChanges.subscribe(() => this.onChangeValue(this.CurrentValue));
    this.ControlOptions = options ?? {};
    this.setOptions(options);
    this.setInitialValue(defaultValue);
  }

  /** The field that a control of a form's group belongs to. */
  static of(control: AbstractControl): FormControlViewModel | undefined {
    return viewModels.get(control);
  }

  /** The value has more validators than those for required fields and for the length. */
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

  /** Empties the field. It shows no error until the user comes back to it. */
  resetValue(opts?: { onlySelf?: boolean; emitEvent?: boolean }): void {
    this.Control.reset(null, opts);
  }

  markAsTouched(): void {
    this.Control.markAsTouched();
  }

  /** Applies the given options, but doesn't change the validators; `replaceOptions` does. */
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
   * Changes some options of an existing control and its validators with them. Validators that were added by `addValidators` stay. It emits
   * a value change, so a handler of the control's own changes has to pass `emitEvent: false`.
   */
  replaceOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    const wasRequired = this.IsRequired;
    this.setOptions({ ...this.ControlOptions, ...options }, { emitEvent: false });
    this.IsRequired = Boolean(this.ControlOptions.required);
    // A field that has just become required shows no error yet, even after a failed submit.
    if (this.IsRequired && !wasRequired && !this.Control.value) this.Control.markAsUntouched();
    this.renewValidators(opts?.emitEvent);
  }

  updateOptions(options?: FormControlOptions | null): void {
    this.replaceOptions(options);
  }

  /** Fields with a choice of products take over their present balances. */
  renewProducts(_products: PickableProduct[]): void {}

  setReadonly(readonly: boolean, opts?: ControlEventOptions): void {
    this.Readonly = readonly;
    this.ControlOptions = { ...this.ControlOptions, readonly };
    this.Control.updateValueAndValidity({ emitEvent: opts?.emitEvent });
  }

  /** A disabled control doesn't count for the form's value and validity. */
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

  /** Replaces all validators. */
  setValidators(validators: ValidatorFn[]): void {
    this._validators = validators;
    this._hasAddedValidators = validators.length > 0;
    this.Control.setValidators(validators);
    this.Control.updateValueAndValidity();
  }

  /** A named validator replaces the former one of the same name. */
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

  /** Converts the form's value to what the field shows. */
  viewFormat(value: FormValue): FormValue {
    return value;
  }

  /** Converts what the field holds to the form's value. */
  modelFormat(value: FormValue): FormValue {
    return value;
  }

  /** Called after each change of the value. */
  onChangeValue(_value: FormValue): void {}

  /**
   * Called at the end of a subclass's constructor: the options override the subclass's defaults, and then the value and the validators are
   * set.
   */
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

/** A validator that is added again when the data that it uses has changed, such as the numbers that are already taken. */
type NamedValidator = ValidatorFn & { validatorName?: string };

function flag(value: boolean | null | undefined, current: boolean): boolean {
  return value === undefined ? current : Boolean(value);
}

/** Null removes the text. */
function text(value: string | null | undefined, current: string): string {
  return value === undefined ? current : (value ?? '');
}

function toList(validators?: ValidatorFn | ValidatorFn[] | null): ValidatorFn[] {
  if (!validators) return [];
  return Array.isArray(validators) ? validators : [validators];
}
