/*
 * Keeps an address as form controls: region, city, street and house are searched in an address
 * register, and the other parts are plain text. A change in one of the four searched controls
 * reaches `_followLevel`, which updates the id of the whole address, copies related parts from the
 * suggestion and then limits each search to the part above it. Records come in through `fromModel`
 * and go out through `updateModel`. The id sits beside the controls in `fiasId`, `fiasIdDepth` and
 * `_known`, so code that changes a level has to keep these three in step.
 */
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { AddressSuggestionDto } from 'corvane/form-controls/components/autocomplete/address-suggestion.dto';
import { AutocompleteInputDaDataFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-da-data-form-control.view-model';
import { BoundEnum } from 'corvane/form-controls/view-models/bound.enum';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { AddressDadataModel } from './address-dadata.model';

export const addressIndexFormControlName = 'AddressIndex';
export const addressRegionFormControlName = 'AddressRegion';
export const addressCityFormControlName = 'AddressCity';
export const addressStreetFormControlName = 'AddressStreet';
export const addressHouseFormControlName = 'AddressHouse';
export const addressCorpusFormControlName = 'AddressCorpus';
export const addressBuildingFormControlName = 'AddressBuilding';
export const addressFlatFormControlName = 'AddressFlat';
export const addressAreaFormControlName = 'AddressArea';
export const addressElementFormControlName = 'AddressElement';
export const addressRoomFormControlName = 'AddressRoom';

/**
 * Pairs a field of the address record with the text control that edits it. `setFormValues` and
 * `updateModel` both loop over these pairs, so each key must be spelled exactly like the record's
 * field.
 */
const texts = {
  index: addressIndexFormControlName,
  area: addressAreaFormControlName,
  element: addressElementFormControlName,
  case: addressCorpusFormControlName,
  building: addressBuildingFormControlName,
  flat: addressFlatFormControlName,
  room: addressRoomFormControlName,
} as const;
/** From the largest part to the smallest. The user searches each part within the one before it. */
const levels = {
  region: addressRegionFormControlName,
  city: addressCityFormControlName,
  street: addressStreetFormControlName,
  house: addressHouseFormControlName,
} as const;

type Level = keyof typeof levels;
type Suggestion = AddressSuggestionDto['data'];
export type SalaryAddressControl = (typeof texts)[keyof typeof texts] | (typeof levels)[Level];

/**
 * The order matters: region is 0, city 1, street 2 and house 3. `_known` stores such a position,
 * and `_narrowSearches` walks the list from parent to child.
 */
const levelNames = Object.keys(levels) as Level[];

/** The registered address of a future card holder, with suggestions from the address register. */
export class SalaryAddressFormViewModel extends FormBaseViewModel<AddressDadataModel, SalaryAddressControl> {
  isLastElement = true;
  /** The register's id of the whole address, and the level that it describes. Empty for an address that the register doesn't know. */
  fiasId = '';
  fiasIdDepth = '';
  /** The smallest part that is known to the register, as an index of `levels`; -1 for none. */
  private _known = -1;

  constructor(readonly name: string) {
    super(() => ({}));
    this.initialize();
    // The subscriptions come after `initialize()`, because the controls must exist before their
    // changes can be followed.
    for (const level of levelNames)
      this.valueChanges(levels[level])
        .pipe(takeUntil(this.takeUntil$))
        .subscribe((item) => this._followLevel(level, item));
  }

  get isFormValid(): boolean {
    return this.Form.valid;
  }

  override getControls(): FormControlViewModel[] {
    const text = (name: SalaryAddressControl, label: string, options: FormControlOptions = {}) =>
      new TextFormControlViewModel(name, '', { label, maxLength: 20, autocomplete: 'off', ...options });
    // The value has to be a whole item and not a string, because the other methods read both its
    // `Value` and its `RelatedData`.
    const suggested = (name: SalaryAddressControl, label: string, from: BoundEnum, to: BoundEnum, required = false) =>
      new AutocompleteInputDaDataFormControlViewModel(name, null, [], {
        label,
        required,
        textarea: false,
        resultValue: 'object',
        daData: { from_bound: { value: from }, to_bound: { value: to } },
        customValidators: ValidationService.notOnlySpaces(),
      });
    // The city search runs from city to settlement, so one control finds towns and villages alike.
    // The other three searches stay within a single kind of part.
    return [
      text(addressIndexFormControlName, 'Индекс', { inputMode: 'numeric', kwMask: { mask: '999999' }, regexp: /^\d{6}$/ }),
      suggested(addressRegionFormControlName, 'Регион', BoundEnum.region, BoundEnum.region, true),
      text(addressAreaFormControlName, 'Район', { maxLength: 100 }),
      suggested(addressCityFormControlName, 'Город или населённый пункт', BoundEnum.city, BoundEnum.settlement, true),
      text(addressElementFormControlName, 'Посёлок, микрорайон', { maxLength: 100 }),
      suggested(addressStreetFormControlName, 'Улица', BoundEnum.street, BoundEnum.street),
      suggested(addressHouseFormControlName, 'Дом', BoundEnum.house, BoundEnum.house, true),
      text(addressCorpusFormControlName, 'Корпус'),
      text(addressBuildingFormControlName, 'Строение'),
      text(addressFlatFormControlName, 'Квартира'),
      text(addressRoomFormControlName, 'Комната'),
    ];
  }

  /** Fills in a whole address from a suggestion. */
  setFormValuesDaDataControl(data?: Suggestion | null): void {
    // Without a suggestion the form keeps what it holds.
    if (data) this.setFormValues(readSuggestion(data));
  }

  /**
   * Replaces the whole address: a text field that the record lacks becomes an empty string, and a
   * level without text becomes null.
   */
  setFormValues(record: AddressDadataModel): void {
    for (const [field, name] of Object.entries(texts)) this.setFormValue(name, record[field as keyof typeof texts] ?? '', true, false);
    for (const level of levelNames) this._setLevel(level, record);
    // The id and `_known` are set after the controls, so they come from the record even if a
    // control change has run `_followLevel` in between.
    this._setFias(record.fiasId, record.fiasIdDepth);
    // Finds the smallest level with an id. With ids for region and city but only typed text for
    // the street, the result is 1; with no ids it is -1.
    this._known = levelNames.findLastIndex((level) => record[`${level}Fias`]);
  }

  /** Fills in the larger parts after the user has chosen a smaller one. */
  updateAddressControls(data: Suggestion): void {
    // Undefined means that the suggestion says nothing about the field, so the control is left
    // alone. Null means that the part is known to be absent, so the control is emptied.
    if (data.postal_code !== undefined) this.setFormValue(addressIndexFormControlName, data.postal_code ?? '', true, false);
    if (data.area_with_type !== undefined) this.setFormValue(addressAreaFormControlName, data.area_with_type ?? '', true, false);
    if (!data.region_with_type) return;
    const { city_fias_id, fias_level, region_fias_id, settlement_fias_id, settlement_with_type } = data;
    // The region's id is stored under `fias_id` as well, because `_narrowSearches` and
    // `updateModel` read that key at each level.
    this._setItem(addressRegionFormControlName, data.region_with_type, { region_fias_id, fias_id: region_fias_id });
    const city = this.getFormValue(addressCityFormControlName)?.Value;
    const common = { fias_level, settlement_with_type, region_fias_id };
    if (city_fias_id && city !== data.city)
      this._setItem(addressCityFormControlName, data.city_with_type, { ...common, city_fias_id, fias_id: city_fias_id });
    else if (settlement_fias_id && city !== data.settlement)
      this._setItem(addressCityFormControlName, settlement_with_type, {
        ...common,
        // The server expects this spelling.
        settlment_fias_id: settlement_fias_id,
        fias_id: settlement_fias_id,
      });
    // `_setItem` doesn't touch the search limits, so they are worked out again once the region and
    // city are in place.
    this._narrowSearches();
  }

  override fromModel(record: AddressDadataModel = {}): void {
    this.setFormValues(record);
  }

  override updateModel(record: AddressDadataModel): void {
    for (const [field, name] of Object.entries(texts)) Object.assign(record, { [field]: String(this.getFormValue(name) ?? '').trim() });
    // Each level gives two fields, such as `city` and `cityFias`. A typed city keeps its text but
    // gets an empty `cityFias`, which tells it apart from one chosen in the register.
    for (const level of levelNames) {
      const item: SelectItemModel | null = this.getFormValue(levels[level]);
      Object.assign(record, { [level]: String(item?.Value ?? '').trim(), [`${level}Fias`]: item?.RelatedData?.fias_id ?? '' });
    }
    record.fiasId = this.fiasId;
    record.fiasIdDepth = this.fiasIdDepth;
  }

  resetForm(): void {
    this.reset();
    // The ids are plain fields and not controls, so they are emptied separately.
    this._setFias();
  }

  setElementPosition(isLast: boolean): void {
    this.isLastElement = isLast;
  }

  /** A suggestion also fills in the larger parts. A typed text has no id in the register, so the id of the whole address is cleared. */
  private _followLevel(level: Level, item?: SelectItemModel | null): void {
    const data: Suggestion | undefined = item?.RelatedData;
    const position = levelNames.indexOf(level);
    // Typed text below the known level keeps the id. With the city known (1), typing a street (2)
    // leaves the city's id in place, but typing over the city (1) or the region (0) clears it and
    // sets `_known` to -1.
    if (data || position <= this._known) {
      this._setFias(data?.fias_id, data?.fias_level);
      this._known = data ? position : -1;
    }
    if (data?.region_with_type) {
      this.updateAddressControls(data);
      const record = readSuggestion(data);
      // The region and city are already handled by `updateAddressControls`. A chosen house brings
      // its street along, while a chosen region or city leaves the street and house as they were.
      if (level === 'street' || level === 'house') this._setLevel('street', record);
      if (level === 'house') this._setLevel('house', record);
    }
    this._narrowSearches();
  }

  private _setFias(id?: string | null, depth?: string | null): void {
    this.fiasId = id ?? '';
    this.fiasIdDepth = depth ?? '';
  }

  private _setLevel(level: Level, record: AddressDadataModel): void {
    const { cityFias, house, houseFias, index, regionFias, streetFias } = record;
    const own = { region: regionFias, city: cityFias, street: streetFias, house: houseFias }[level];
    // These details have no `region_with_type`, the field that makes `_followLevel` copy parts
    // into other controls. An item built here therefore can't start another round of filling in.
    const related = {
      region_fias_id: own,
      fias_id: own,
      ...((level === 'city' || level === 'street') && { city_fias_id: cityFias }),
      ...(level === 'house' && { postal_code: index ?? '', house }),
    };
    this._setItem(levels[level], record[level], related);
    this._narrowSearches();
  }

  private _setItem(name: SalaryAddressControl, text: string | null | undefined, related: object): void {
    // Empty text gives null and not an empty item, because `_narrowSearches` treats the two
    // differently: null lets the parent's id pass through, while an item without an id stops it.
    this.setFormValue(name, text ? new SelectItemModel(text, text, undefined, undefined, related) : null, false, false);
  }

  private _narrowSearches(): void {
    // The nearest filled level above decides the limit. With a region chosen and the city empty,
    // the street is searched within the region. With a city typed by hand, the street search has
    // no limit, since that city has no id to search in.
    let parent: string | undefined;
    for (const level of levelNames) {
      const control = this.getControl<AutocompleteInputDaDataFormControlViewModel>(levels[level])!;
      if (parent) control.setOptions({ fiasId: parent });
      else control.nullifyFias();
      const item: SelectItemModel | null = control.getValue();
      parent = item ? item.RelatedData?.fias_id : parent;
    }
  }
}

function readSuggestion(data: Suggestion): AddressDadataModel {
  // Nulls become undefined, so that the result fits the optional fields of the address record.
  const found = Object.fromEntries(Object.entries(data).map(([key, value]) => [key, value ?? undefined])) as Partial<
    Record<keyof Suggestion, string>
  >;
  // A place outside a city has its settlement used as the city: with an empty `city` and a
  // `settlement_with_type` of "с Ивановка", both `city` and `element` become "с Ивановка".
  return {
    index: found.postal_code ?? '',
    region: found.region,
    city: found.city || found.settlement_with_type,
    street: found.street,
    house: found.house,
    case: '',
    building: found.block,
    flat: found.flat,
    room: found.room,
    regionFias: found.region_fias_id,
    area: found.area_with_type,
    element: found.settlement_with_type,
    cityFias: found.city_fias_id,
    streetFias: found.street_fias_id,
    houseFias: found.house_fias_id,
    fiasIdDepth: found.fias_level,
    fiasId: found.fias_id,
  };
}
