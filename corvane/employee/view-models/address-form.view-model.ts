/*
 * Holds the fields of one or two addresses and turns them into `Address` objects and back. The
 * list `parts` drives this: filling, reading and drawing all loop over it and build the control's
 * name from the side and the part. The switch `IsRegAndFactAddressSome` decides whether the
 * residence follows the registration. Its subscription sets which fields of the residence are
 * required or disabled, and `updateModel` then reads either its own fields or those of the
 * registration.
 */
import { BehaviorSubject, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { Address } from 'corvane/user/models/address';
import { checkFormat, setLocked } from './lock-known';

/** The parts of an address in the order of the form. */
const parts = {
  PostCode: 'Индекс',
  Region: 'Регион',
  City: 'Город или населённый пункт',
  PlanStruct: 'Район, микрорайон',
  Street: 'Улица',
  House: 'Дом',
  Corpus: 'Корпус',
  Building: 'Строение',
  Flat: 'Квартира',
  Room: 'Комната',
};

type AddressPart = keyof typeof parts;
type AddressSide = 'Reg' | 'Fact';
/**
 * Spells out the names of the controls, such as `AddressRegCity` or `AddressFactPostCode`, so a
 * mistyped part doesn't compile.
 */
type AddressPartControl = `Address${AddressSide}${AddressPart}`;
export type AddressControl = AddressPartControl | 'IsRegAndFactAddressSome';

/**
 * `Object.keys` keeps the order of `parts`, which thus sets the order of the fields on the page.
 */
const partNames = Object.keys(parts) as AddressPart[];
/** Two of these share a row. */
const shortParts: AddressPart[] = ['House', 'Corpus', 'Building', 'Flat', 'Room'];

export interface AddressFormModel {
  regAddress?: Address;
  factAddress?: Address;
  isFactAndRegAddressSome?: boolean;
}

/**
 * The addresses where an employee is registered and, with `withFactAddress`, where they live. `Valid` only changes in
 * `checkFormValidation`; the form of the employee contains this one's `Form` and needs no such call.
 */
export class AddressFormViewModel extends FormBaseViewModel<AddressFormModel, AddressControl> {
  /** Whether the region is required in an address of residence that differs from the registration. */
  defaultRequiredFactRegion = true;
  /** The last of a stack of forms. */
  isLastElement = true;
  /** All fields are filled in and valid. */
  readonly isFormIsFull = new BehaviorSubject(false);

  private _isInRussia = true;

  constructor(readonly withFactAddress = true) {
    super(() => ({}));
    // `withFactAddress` is assigned once `super` returns, and `getControls` reads it, so the
    // controls can't be built any sooner.
    this.initialize({ useControlCounter: true, offCheckValidForm: true });
    this.Form.valueChanges
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.isFormIsFull.next(this.Controls.every(({ Control }) => Control.value && !Control.invalid)));
    // The condition is passed as a function, so a later `setInRussia` changes the rule without
    // attaching the check again.
    for (const field of this._postCodes) checkFormat(field, /^\d{6}$/, () => this._isInRussia);
    // A form with the registration alone has neither the switch nor the fields that the rest of
    // the constructor works on.
    if (!withFactAddress) return;
    this.valueChanges('IsRegAndFactAddressSome')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isSame) => {
        // With the switch off, the region is required only if `defaultRequiredFactRegion` is set
        // at that moment, while the city is required regardless of it.
        this.ControlsMap.AddressFactRegion.replaceOptions({ required: !isSame && this.defaultRequiredFactRegion });
        this.ControlsMap.AddressFactCity.replaceOptions({ required: !isSame });
        // Angular leaves disabled controls out of a form's validity, so an error in the hidden
        // address can't hold up the form.
        for (const { control } of this.getFields('Fact')) control.setDisabled(this.isSame, { emitEvent: false });
      });
  }

  get isFormValid(): boolean {
    return this.Valid;
  }

  get isSame(): boolean {
    // Without an address of residence this is true, so `updateModel` returns the registration for
    // both.
    return !this.withFactAddress || Boolean(this.getFormValue('IsRegAndFactAddressSome'));
  }

  private get _postCodes(): FormControlViewModel[] {
    return this.Controls.filter(({ Name }) => Name.endsWith('PostCode'));
  }

  /** Only a Russian postal code must have six digits. */
  setInRussia(isInRussia: boolean): void {
    this._isInRussia = isInRussia;
    // Angular doesn't rerun validators when a value outside the form changes. The code 10115, for
    // example, would otherwise stay invalid after a move from Russian to foreign citizenship.
    for (const { Control } of this._postCodes) Control.updateValueAndValidity({ emitEvent: false });
  }

  /** The fields of one address, for the page. */
  getFields(side: AddressSide): { control: FormControlViewModel; isShort: boolean }[] {
    return partNames.map((part) => ({ control: this.ControlsMap[`Address${side}${part}`], isShort: shortParts.includes(part) }));
  }

  override getControls(): FormControlViewModel[] {
    // The region and the city are required at first only in the registration, which agrees with
    // the switch being on in a new form.
    const isNeeded = (part: AddressPart) => part === 'Region' || part === 'City';
    const fieldsOf = (side: AddressSide) =>
      partNames.map(
        (part) =>
          new TextFormControlViewModel(`Address${side}${part}`, '', {
            label: parts[part],
            maxLength: shortParts.includes(part) ? 20 : 100,
            required: side === 'Reg' && isNeeded(part),
            autocomplete: 'off',
            ...(part === 'PostCode' && { inputMode: 'numeric', kwMask: { mask: '999999' } }),
          }),
      );
    if (!this.withFactAddress) return fieldsOf('Reg');
    const isSame = new SwitchToggleFormControlViewModel('IsRegAndFactAddressSome', true, { label: 'Совпадает с адресом регистрации' });
    return [...fieldsOf('Reg'), isSame, ...fieldsOf('Fact')];
  }

  setFormValues({ factAddress, isFactAndRegAddressSome, regAddress }: AddressFormModel, readOnly = false): void {
    this._fill('Reg', regAddress);
    if (this.withFactAddress) {
      this._fill('Fact', factAddress);
      this.setFormValue('IsRegAndFactAddressSome', isFactAndRegAddressSome, true, false);
    }
    // `readOnly` can only add the lock: passing false leaves fields that are already locked as
    // they are. Use `setRegAddressReadonly` to open them.
    if (readOnly) this.setRegAddressReadonly(true);
  }

  override updateModel(model: AddressFormModel): void {
    model.regAddress = this._read('Reg');
    model.isFactAndRegAddressSome = this.isSame;
    // Reads the registration a second time instead of sharing the object, so a change to one
    // address doesn't alter the other.
    model.factAddress = this._read(this.isSame ? 'Reg' : 'Fact');
  }

  setRegAddressReadonly(readOnly: boolean): void {
    setLocked(
      this.getFields('Reg').map(({ control }) => control),
      readOnly,
    );
  }

  resetForm(): void {
    this.reset({ IsRegAndFactAddressSome: true });
  }

  setElementPosition(isLast: boolean): void {
    this.isLastElement = isLast;
  }

  private _fill(side: AddressSide, address?: Address): void {
    // A part that the address lacks becomes an empty string, so nothing of a previous employee's
    // address remains.
    for (const part of partNames) this.setFormValue(`Address${side}${part}`, address?.[part] ?? '', true, false);
  }

  /** Keeps the house as typed: `Address` itself would turn "12А" into "12". */
  private _read(side: AddressSide): Address {
    const address = new Address();
    for (const part of partNames) {
      const value = String(this.getFormValue(`Address${side}${part}`) ?? '').trim();
      // Blank parts are skipped and keep the default of `Address`. A flat typed as " 7 " is stored
      // as "7".
      if (value) address[part] = value;
    }
    return address;
  }
}
