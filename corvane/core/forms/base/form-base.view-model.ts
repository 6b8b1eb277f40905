import { signal } from '@angular/core';
import { AbstractControl, FormGroup } from '@angular/forms';
import {
  AsyncSubject,
  debounceTime,
  filter,
  map,
  merge,
  NEVER,
  Observable,
  of,
  Subject,
  Subscription,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { newDay$ } from 'corvane/core/utils/bank-day';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import type { FormValue } from 'corvane/form-controls/view-models/form-value';
import type { PickableProduct } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { FormControlCounterModel } from '../counter/form-control-counter.model';
import { accumulateResults } from './accumulate-results';
import { getForms, readFields } from './form-fields';

export interface FormInitializeOptions {
  /** Counts the filled required fields in `ControlCounter`. */
  useControlCounter?: boolean;
  useControlCounterAllControls?: boolean;
  /** `Valid` changes only by calls of `setFormValid`. */
  offCheckValidForm?: boolean;
}

export interface FormValueChangesOptions<TName extends string = string> {
  excludeFields?: TName[];
  debounceTime?: number;
}

const quietTime = 100;

/**
 * The base of every form. A subclass lists its controls in `getControls` and moves values between them and its model in
 * `fromModel` and `updateModel`. The name of a control is its key everywhere: in `Form`, in `ControlsMap` and on the page.
 *
 * `TName` is the union of these names: a form that gives it (`'Payee' | 'Sum'`) has every use of a name checked, also in
 * templates. A base that leaves names to its subclasses takes a parameter of its own: `FormBaseViewModel<Model, 'Sum' | TName>`.
 *
 * `Valid` follows the form's validity 100 ms after the last change, for the page to bind; a submit reads `Form.valid`.
 */
export abstract class FormBaseViewModel<TModel = FormValue, TName extends string = string> {
  Controls: FormControlViewModel[] = [];
  /** Emits `true` once, also to those who subscribe after `initialize`. */
  readonly OnInit = new AsyncSubject<boolean>();
  readonly Focus = new Subject<void>();
  Pristine = false;
  FormIsSubmit = false;
  /** The user has gone to another page. Set by `Drafts` for the forms that it keeps. */
  isAway?: boolean;
  ControlCounter?: FormControlCounterModel;
  /** Ends the subscriptions of the form; the page that leaves it for good calls `unsubscribeFromChanges`. */
  readonly takeUntil$ = new Subject<void>();

  readonly initialized = signal(false);
  readonly valid = signal(true);
  readonly loadingModel = signal(false);

  private _controlsMap: Record<string, FormControlViewModel> = {};
  private _form!: FormGroup;
  private _validityWatch?: Subscription;
  private _isUnderWay = false;
  private readonly _workEnd = new Subject<void>();
  /** What the form offers from the bank's lists. */
  private readonly _offers: Reading<unknown>[] = [];

  constructor(protected readonly _modelFactory: () => TModel) {}

  abstract getControls(): FormControlViewModel[];

  /** The form is being saved, signed or sent, so nothing in it can get lost, and nothing changes in it. */
  get isUnderWay(): boolean {
    return this._isUnderWay;
  }
  set isUnderWay(isUnderWay: boolean) {
    const isOver = this._isUnderWay && !isUnderWay;
    this._isUnderWay = isUnderWay;
    // The work may have ended without a result: the form then stays open.
    if (!isOver) return;
    this._renewOffers();
    this._workEnd.next();
  }

  get Initialized(): boolean {
    return this.initialized();
  }
  set Initialized(initialized: boolean) {
    this.initialized.set(initialized);
  }

  get Valid(): boolean {
    return this.valid();
  }
  set Valid(valid: boolean) {
    this.valid.set(valid);
  }

  get Loading(): boolean {
    return this.loadingModel();
  }
  set Loading(loading: boolean) {
    this.loadingModel.set(loading);
  }

  get IsInvalid(): boolean {
    return this.Form.invalid;
  }

  /** For controls that certainly exist; otherwise use `getControl`. */
  get ControlsMap(): Record<TName, FormControlViewModel> {
    return this._controlsMap;
  }

  /** Exists after `initialize`. */
  get Form(): FormGroup {
    return this._form;
  }

  /** Subclasses take the data they need (products, a model, settings) and pass on the options, if any. */
  initialize(initializeData?: FormValue, ..._params: FormValue[]): void {
    const options: FormInitializeOptions = initializeData ?? {};
    this.Controls = this.getControls();
    this.setForm();
    this.Initialized = true;
    this.setFormValid(this.Form.valid);
    if (options.useControlCounter) {
      this.ControlCounter = new FormControlCounterModel();
      this.ControlCounter.init(
        this.Controls.filter(({ IsRequired }) => IsRequired),
        { checkOnlyUniqueControls: options.useControlCounterAllControls },
      );
    }
    this._validityWatch?.unsubscribe();
    if (!options.offCheckValidForm)
      this._validityWatch = this.Form.statusChanges.pipe(debounceTime(quietTime)).subscribe(() => this.readValidity());
    this.OnInit.next(true);
    this.OnInit.complete();
  }

  setForm(): void {
    this._controlsMap = Object.fromEntries(this.Controls.map((control) => [control.Name, control]));
    this._form = new FormGroup(Object.fromEntries(this.Controls.map(({ Name, Control }) => [Name, Control])));
  }

  setFormValid(valid: boolean): void {
    this.Valid = valid;
  }

  /** Validates every field anew and reads the result at once. */
  checkFormValidation(): void {
    for (const { Control } of this.Controls) Control.updateValueAndValidity({ emitEvent: false });
    this.readValidity();
  }

  getControl<T extends FormControlViewModel = FormControlViewModel>(name: TName): T | undefined {
    return this._controlsMap[name] as T | undefined;
  }

  getFormValue(name: TName): FormValue {
    return this.getControl(name)?.getValue();
  }

  /** With `change` false the listeners aren't told; with `markAsTouched` false no error shows until the user touches the field. */
  setFormValue(name: TName, value: FormValue, change = true, markAsTouched = true): void {
    this.getControl(name)?.setValue(value, change, markAsTouched);
  }

  /** Sets a value that the user has chosen outside the form's fields, and marks the form as filled, so that `Drafts` keeps it. */
  choose(name: TName, value: FormValue): void {
    this.setFormValue(name, value);
    this.markAsFilled();
  }

  /** The user has typed or chosen something, also in a form inside this one. */
  get isFilled(): boolean {
    return [...this.forms].some(({ Form }) => Form?.dirty);
  }

  markAsFilled(): void {
    this.Form.markAsDirty();
  }

  /** The entered data has been used, so leaving the form loses nothing. */
  markAsUsed(): void {
    for (const { Form } of this.forms) Form?.markAsPristine();
  }

  /** The values of all fields, also of the forms inside this one. */
  readFields(): Map<AbstractControl, unknown> {
    return new Map([...this.forms].flatMap(({ Form }) => [...readFields(Form)]));
  }

  valueChanges(name: TName): Observable<FormValue> {
    return this.ControlsMap[name].ValueChanges;
  }

  /** The names of the controls that changed, each once, as soon as the form has been quiet for a while. */
  formValueChanges(options: FormValueChangesOptions<TName> = {}): Observable<TName[]> {
    if (!this.Controls.length) return NEVER;
    const changes = this.Controls.map(({ Name, ValueChanges }) => ValueChanges.pipe(map(() => Name as TName)));
    const names = merge(...changes).pipe(filter((name) => !options.excludeFields?.includes(name)));
    return accumulateResults(names, options.debounceTime ?? quietTime).pipe(map((changed) => [...new Set(changed)]));
  }

  markAsTouched(): void {
    if (this.Form) touch(this.Form);
  }

  markAsUntouchedControl(name: TName): void {
    this.getControl(name)?.Control.markAsUntouched();
  }

  /** Adds a control, or puts it in the place of the one with the same name. */
  setControl(control: FormControlViewModel): void {
    const index = this.Controls.findIndex(({ Name }) => Name === control.Name);
    if (index < 0) this.Controls.push(control);
    else this.Controls[index] = control;
    this._controlsMap[control.Name] = control;
    this.Form.setControl(control.Name, control.Control);
  }

  addConfrol(control: FormControlViewModel): void {
    this.setControl(control);
  }

  removeControl(name: TName): void {
    this.Controls = this.Controls.filter(({ Name }) => Name !== name);
    delete this._controlsMap[name];
    this.Form.removeControl(name);
  }

  removeControls(names: TName[]): void {
    for (const name of names) this.removeControl(name);
  }

  /** The named controls take the given values, all others become empty. */
  reset(values: Partial<Record<TName, FormValue>> = {}): void {
    const shown = Object.entries(values).map(([name, value]) => {
      const control = this.getControl(name as TName);
      return [name, control ? control.viewFormat(value) : value];
    });
    this.Form.reset(Object.fromEntries(shown));
  }

  setFormReadonly(readonly: boolean, emitEvent = true): void {
    for (const control of this.Controls) control.setReadonly(readonly, { emitEvent });
  }

  setFormDisabled(disabled: boolean): void {
    for (const control of this.Controls) control.setDisabled(disabled);
  }

  toModel(..._params: FormValue[]): TModel {
    const model = this._modelFactory();
    this.updateModel(model);
    return model;
  }

  fromModel(_model?: FormValue, ..._params: FormValue[]): void {}

  updateModel(_model: TModel, ..._params: FormValue[]): void {}

  /** For forms with a single value. */
  getValue(): FormValue {
    return undefined;
  }

  /**
   * Reads what the user chooses from, such as the payees, and keeps it as the bank has it: see `follow`.
   */
  readList<T>(ask: () => Observable<T>, renew: (list: T) => void): Observable<T> {
    let first: T | undefined;
    this.follow(ask, renew, () => first);
    return ask().pipe(tap((list) => (first = list)));
  }

  /**
   * From `listen` until the form is over, also while its user is on another page, the list is read again whenever the bank's data may have
   * changed, and `renew` gets each newer one. It must leave alone what the user has typed or chosen. Without `getFirst` it also gets the first
   * one, as the form may have been prepared with older data.
   */
  follow<T>(ask: () => Observable<T>, renew: (list: T) => void, getFirst: () => T | undefined = () => undefined): void {
    let last: T | undefined;
    const show = (list: T) => {
      const known = last ?? getFirst();
      last = list;
      if (list !== known) renew(list);
    };
    this._offers.push(new Reading<unknown>(ask, { show: (list) => show(list as T), isHeld: () => this._isUnderWay }));
  }

  /** For what depends on today in other ways than the limits of a date field, which can be functions: another day may begin while the form is open. */
  protected onNewDay(act: () => void): void {
    const whenFree = () => (this._isUnderWay ? this._workEnd.pipe(take(1)) : of(undefined));
    newDay$.pipe(switchMap(whenFree), takeUntil(this.takeUntil$)).subscribe(act);
  }

  /** Called when the form is shown. */
  listen(): void {
    this._renewOffers();
  }

  unsubscribeFromChanges(): void {
    this.takeUntil$.next();
    this.takeUntil$.complete();
    for (const offer of this._offers.splice(0)) offer.end();
  }

  unsubscribeAll(): void {
    this.unsubscribeFromChanges();
  }

  /** Updates the balances of the offered accounts, for a form that was kept while money came or went. */
  renewProducts(products: PickableProduct[]): void {
    for (const { Controls } of this.forms) for (const control of Controls) control.renewProducts(products);
    this.followBalances();
  }

  /** Called when the balances of the offered accounts may have changed: forms with an amount then set its limits anew. */
  protected followBalances(): void {}

  /** This form and the forms inside it. */
  protected get forms(): Set<FormBaseViewModel> {
    return getForms<FormBaseViewModel>(this as never, (part) => part instanceof FormBaseViewModel);
  }

  private _renewOffers(): void {
    for (const offer of this._offers) offer.resume();
  }

  private readValidity(): void {
    this.setFormValid(this.Form.valid);
    this.ControlCounter?.refreshCounterWithNewControls(this.ControlCounter.Controls, this.Valid);
  }
}

/** Skips disabled fields, so that a field isn't red at once when the form enables it. */
function touch(control: AbstractControl): void {
  if (control.disabled) return;
  control.markAsTouched({ onlySelf: true });
  const { controls } = control as Partial<FormGroup>;
  for (const field of Object.values(controls ?? {})) touch(field);
}
