/*
 * Edits one row of a card register: where the employee lives now and which card they get. Two
 * switches decide which controls are in use. `FactCoincideReg` turns off the actual address when
 * it equals the registered one, and `IsCommonCardType`, set from outside, turns off the card's own
 * choices. The person and the registered address have no controls here: `setPerson` stores them,
 * and `updateModel` writes them back together with the controls that are in use.
 */
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import {
  SalaryCardRequestDto,
  SalaryProjectCreateEmployeesItemModel,
} from 'corvane/salary-project/data/salary-project-create-employees-item.model';
import type { AddressDadataModel } from './address-dadata.model';
import { getPersonName, readPerson, writePerson } from './card-person';
import type { GeneralInfoStepModel } from './general-info-step.view-model';

/** The choices for each card. */
export interface CardChoices {
  cardTypes: SelectItemModel[];
  /** The offices that hand out cards. */
  branches: SelectItemModel[];
  /**
   * May be empty. The region control also accepts typed text, so it works without suggestions.
   */
  regions: SelectItemModel[];
}

/** The parts of the actual address, by the names of their fields. */
const addressFields = {
  index: 'OwnerAddrIndexFact',
  region: 'OwnerAddrRegionFact',
  city: 'OwnerAddrCityFact',
  street: 'OwnerAddrStreetFact',
  house: 'OwnerAddrHouseFact',
  case: 'OwnerAddrCorpusFact',
  flat: 'OwnerAddrFlatFact',
} as const;

/**
 * `addressFields` maps the parts of the saved address to control names, and `fromModel` and
 * `updateModel` use it in opposite directions. A part added there also needs a control in
 * `getControls`.
 */
type AddressField = (typeof addressFields)[keyof typeof addressFields];
export type CardItemControl = AddressField | 'FactCoincideReg' | 'CardType' | 'BranchId' | 'SecretWord' | 'OwnerPhoneAction';

/** Required when the actual address differs from the registered one. */
const requiredAddress: AddressField[] = ['OwnerAddrRegionFact', 'OwnerAddrCityFact', 'OwnerAddrHouseFact'];

/** An employee on a register for salary cards: the actual address and the card. The personal data comes from the steps before. */
export class SalaryProjectCreateEmployeesFormItemViewModel extends FormBaseViewModel<
  SalaryProjectCreateEmployeesItemModel,
  CardItemControl
> {
  Title = '';
  IsExpanded = false;
  /** The register has no other employee. */
  IsSingle = true;
  /**
   * True when there are no offices to choose from. The office is then never required, as nobody
   * could fill it in.
   */
  HideBranchId = false;
  person: GeneralInfoStepModel = {};
  /** The registered address. */
  address: AddressDadataModel = {};

  /**
   * This starting value alone doesn't disable the card controls. That happens in the setter, so
   * whoever creates an item has to assign `IsCommonCardType` once, even if the value is true.
   */
  private _isCommonCardType = true;

  constructor(private readonly _choices: CardChoices) {
    super(() => new SalaryProjectCreateEmployeesItemModel());
    this.HideBranchId = !_choices.branches.length;
    // `getControls` reads `_choices`, which is assigned only after `super()` returns. The controls
    // are therefore built here and not by the base constructor.
    this.initialize();
    this.valueChanges('FactCoincideReg')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isSame) => {
        // Three of the seven address fields become required when the addresses differ. The index,
        // street, corpus and flat stay optional.
        this._setRequired(requiredAddress, !isSame);
        this._setHidden(Object.values(addressFields), Boolean(isSame));
      });
  }

  /** All employees get the same card, so this one has no choices. */
  get IsCommonCardType(): boolean {
    return this._isCommonCardType;
  }
  /**
   * Keeps the rules and the state of the controls in line with the flag. With a card of their own,
   * the employee needs a card type and a secret word, and an office if there are any; the phone is
   * optional in both cases.
   */
  set IsCommonCardType(isCommon: boolean) {
    this._isCommonCardType = isCommon;
    this._setRequired(['CardType', 'SecretWord'], !isCommon);
    this._setRequired(['BranchId'], !isCommon && !this.HideBranchId);
    this._setHidden(['CardType', 'BranchId', 'SecretWord', 'OwnerPhoneAction'], isCommon);
  }

  override getControls(): FormControlViewModel[] {
    // Short parts such as the house or flat allow 20 characters; the city and street pass 100.
    const text = (name: CardItemControl, label: string, maxLength = 20) =>
      new TextFormControlViewModel(name, '', { label, maxLength, autocomplete: 'off' });
    const { branches, cardTypes, regions } = this._choices;
    return [
      new SwitchToggleFormControlViewModel('FactCoincideReg', true, { label: 'Совпадает с адресом регистрации' }),
      new TextFormControlViewModel('OwnerAddrIndexFact', '', {
        label: 'Индекс',
        inputMode: 'numeric',
        kwMask: { mask: '999999' },
        regexp: /^\d{6}$/,
      }),
      new AutocompleteInputFormControlViewModel('OwnerAddrRegionFact', '', regions, { label: 'Регион', allowInput: true, maxLength: 100 }),
      text('OwnerAddrCityFact', 'Город или населённый пункт', 100),
      text('OwnerAddrStreetFact', 'Улица', 100),
      text('OwnerAddrHouseFact', 'Дом'),
      text('OwnerAddrCorpusFact', 'Корпус'),
      text('OwnerAddrFlatFact', 'Квартира'),
      new SelectFormControlViewModel('CardType', null, cardTypes, { label: 'Вид карты' }),
      new SelectFormControlViewModel('BranchId', null, branches, { label: 'Где выдадут карту', showDescription: true }),
      new TextFormControlViewModel('SecretWord', '', {
        label: 'Кодовое слово',
        hint: 'По нему банк узнаёт владельца карты по телефону',
        maxLength: 30,
        autocomplete: 'off',
      }),
      new PhoneFormControlViewModel('OwnerPhoneAction', '', { label: 'Телефон для сообщений о платежах' }),
    ];
  }

  /**
   * Keeps the two objects themselves and not copies. `Title` is worked out at this moment, so
   * changed personal data must come through here again for the heading to follow.
   */
  setPerson(person: GeneralInfoStepModel, address: AddressDadataModel): void {
    this.person = person;
    this.address = address;
    this.Title = getPersonName(person);
  }

  override fromModel({ Data: dto }: SalaryProjectCreateEmployeesItemModel): void {
    this.setPerson(readPerson(dto), dto.addressReg ?? {});
    // A missing `factCoincideReg` counts as the same address, and so does true. False and the text
    // "false" both turn the switch off.
    const own: Partial<Record<CardItemControl, unknown>> = {
      FactCoincideReg: String(dto.factCoincideReg) !== 'false',
      CardType: dto.cardType,
      BranchId: dto.branchId,
      SecretWord: dto.secretWord,
      OwnerPhoneAction: dto.phoneAction,
      ...Object.fromEntries(
        Object.entries(addressFields).map(([part, name]) => [name, dto.addressFact?.[part as keyof AddressDadataModel]]),
      ),
    };
    // Missing values are written as empty strings, so nothing from an earlier record stays in the
    // controls.
    for (const [name, value] of Object.entries(own)) this.setFormValue(name as CardItemControl, value ?? '', true, false);
  }

  override updateModel(item: SalaryProjectCreateEmployeesItemModel): void {
    const isSame = Boolean(this.getFormValue('FactCoincideReg'));
    // With a common card the four card fields are left out. The register's form adds the shared
    // card type to each row afterwards.
    const own: SalaryCardRequestDto = this.IsCommonCardType
      ? {}
      : {
          cardType: this.getFormValue('CardType') ?? undefined,
          branchId: this.getFormValue('BranchId') ?? undefined,
          secretWord: this._getText('SecretWord'),
          phoneAction: this._getText('OwnerPhoneAction'),
        };
    // The actual address is written only when it differs from the registered one. Spreading
    // `false` adds nothing, so `addressFact` is then absent and not a set of empty strings.
    item.fromDto({
      ...writePerson(this.person),
      ...own,
      addressReg: this.address,
      factCoincideReg: isSame,
      ...(!isSame && {
        addressFact: Object.fromEntries(Object.entries(addressFields).map(([part, name]) => [part, this._getText(name)])),
      }),
    });
  }

  private _getText(name: CardItemControl): string {
    // An empty control gives an empty string, and text made up of spaces does too.
    return String(this.getFormValue(name) ?? '').trim();
  }

  /** Hidden fields are disabled, so that they don't make the form invalid. */
  private _setHidden(names: CardItemControl[], isHidden: boolean): void {
    for (const name of names) this.ControlsMap[name].setDisabled(isHidden, { emitEvent: false });
  }

  private _setRequired(names: CardItemControl[], required: boolean): void {
    // The rules change as a result of another change, so they are applied without an event of
    // their own.
    for (const name of names) this.ControlsMap[name].replaceOptions({ required }, { emitEvent: false });
  }
}
