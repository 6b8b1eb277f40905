/*
 * Builds a form with many kinds of control and a claim with a value for each of them, for the
 * specs of the form base. Values move purely by name, so the names in `getControls` and the keys
 * in `createClaim` must stay the same. The accounts and the token are constants of the module, so
 * the options that a form offers and the values that a claim picks are the same objects.
 */
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { AccountNumberAutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/account-number-autocomplete-input-form-control.view-model';
import { AccountNumberSelectFormControlViewModel } from 'corvane/form-controls/view-models/account-number-select-form-control.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AutocompleteInputDaDataFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-da-data-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FileUploadViewModel } from 'corvane/form-controls/view-models/file-upload.view-model';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FileUploaderIdentityControlViewModel } from 'corvane/form-controls/view-models/file-uploader-identity-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { RangeSliderControlViewModel } from 'corvane/form-controls/view-models/range-slider-control.view-model';
import { SelectCustomFormControlViewModel } from 'corvane/form-controls/view-models/select-custom-form-control.view-model';
import { SelectCustomItemModel } from 'corvane/form-controls/view-models/select-custom-item.model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SliderControlViewModel } from 'corvane/form-controls/view-models/slider-control.view-model';
import { SliderRangeControlViewModel } from 'corvane/form-controls/view-models/slider-range-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextAreaPrefillFormControlViewModel } from 'corvane/form-controls/view-models/text-area-prefill-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { TimePeriodFormControlViewModel } from 'corvane/form-controls/view-models/time-period-form-control.view-model';
import { FormBaseViewModel } from './form-base.view-model';

/**
 * The values are `unknown` because each kind of control has its own: a text, a number, a date, an
 * object, a list of files.
 */
export type Claim = Record<string, unknown>;

/**
 * Built once, so that the claim picks the very items that the controls offer: `Account` is
 * `accounts[1]`, and `Accounts` is the whole list.
 */
const accounts = SelectProductFormControlItemViewModel.prepareBaseData([
  { Id: 1, Alias: 'Основной', Number: '40702810500000000001', Currency: 'RUB', Balance: 1_250_300.5 },
  { Id: 2, Alias: 'Валютный', Number: '40702840800000000002', Currency: 'USD', Balance: 5000 },
]);
/**
 * A select's value can be an object. The option and the claim hold the same reference, so it is
 * found by identity as well as by content.
 */
const token = { serial: 'A1' };
const required = (label: string) => ({ label, required: true });

/** One control of each kind, all of them required that can be. */
export class ClaimFormViewModel extends FormBaseViewModel<Claim> {
  constructor() {
    // `toModel` starts from a new empty object each time, so a saved claim holds just what
    // `updateModel` wrote and isn't changed by a later save.
    super(() => ({}));
    // Without this call `Form` is undefined and `fromModel` finds no control to fill.
    this.initialize({ useControlCounter: true });
  }

  /**
   * Each call makes new controls, so two forms share no entered values. `initialize` keys the
   * controls by name; with a repeated name only the last one would get into the form group and the
   * name map.
   */
  getControls(): FormControlViewModel[] {
    // The value 0 is a real choice, and the claim picks it. A control that tested its value for
    // truthiness would take this field for an empty one.
    const kinds = [new SelectItemModel(0, 'Разовый'), new SelectItemModel(7, 'Регулярный')];
    const sides = [new RadioButtonItemViewModel('Банк', 'bank'), new RadioButtonItemViewModel('Клиент', 'client')];
    // This select works with plain ids: `Commission: 1` in the claim means the first account,
    // while `Account` holds a whole item.
    const ownAccounts = accounts.map(({ Id, Number }) => new SelectItemModel(Id, Number ?? ''));
    // The order here is the order of `Controls` and so of the keys that `toModel` writes. The
    // required controls start empty, so a new form is invalid until a claim fills it. `Urgent` and
    // `Id` aren't marked as required, so the spec that empties one field at a time passes them
    // over.
    return [
      new TextFormControlViewModel('Name', '', required('Получатель')),
      new PhoneFormControlViewModel('Phone', '', required('Телефон')),
      new TextAreaFormControlViewModel('Purpose', '', { ...required('Назначение'), maxLength: 210 }),
      new TextAreaPrefillFormControlViewModel('Basis', '', { ...required('Основание'), prefillPart: 'По договору: ' }),
      new AmountFormControlViewModel('Amount', null, { ...required('Сумма'), currency: 'RUB' }),
      new SelectFormControlViewModel('Kind', null, kinds, required('Вид')),
      new SelectCustomFormControlViewModel('Token', null, [new SelectCustomItemModel(token, 'Рутокен')], required('Ключ')),
      new SelectProductFormControlViewModel('Account', null, accounts, required('Счёт списания')),
      new MultiselectProductFormControlViewModel('Accounts', null, accounts, required('Счета выписки')),
      new AccountNumberSelectFormControlViewModel('Commission', null, ownAccounts, required('Счёт комиссии')),
      new AutocompleteInputFormControlViewModel('City', '', [new SelectItemModel('Тверь', 'Тверь')], {
        ...required('Город'),
        allowInput: true,
      }),
      new AutocompleteInputDaDataFormControlViewModel('Address', '', [], required('Адрес')),
      new AccountNumberAutocompleteInputFormControlViewModel('Payee', '', [], { ...required('Счёт получателя'), allowInput: true }),
      new CheckboxFormControlViewModel('Agreed', false, required('Согласие')),
      new SwitchToggleFormControlViewModel('Urgent', false, { label: 'Срочно' }),
      new RadioButtonFormControlViewModel('Side', null, sides, required('Кто платит комиссию')),
      new DateFormControlViewModel('Date', null, required('Дата')),
      new DateRangeFormControlViewModel('Period', null, { ...required('Период'), modalMode: true }),
      new TimePeriodFormControlViewModel('Time', null, required('Время')),
      new SliderControlViewModel('Sum', null, required('Лимит'), { min: 1000, max: 1_000_000 }),
      new SliderRangeControlViewModel('Range', null, { ...required('Суммы операций'), useRange: true, max: 100_000 }),
      new RangeSliderControlViewModel('Term', null, required('Срок в месяцах'), { RangeList: [12, 24, 36] }),
      new FileUploaderControlViewModel('Files', { ...required('Вложения'), isMultiple: true }),
      new FileUploaderIdentityControlViewModel('Contracts', { ...required('Договоры'), isMultiple: true }),
      new HiddenFormControlViewModel('Id'),
    ];
  }

  /**
   * Goes by the claim's keys. A key without a control is ignored, as `setFormValue` then does
   * nothing, and a control without a key keeps the value it had.
   */
  override fromModel(claim: Claim): void {
    // The listeners are told, so that validity and the counter follow, but the fields stay
    // untouched: loaded data shows no errors before the user visits a field.
    for (const [name, value] of Object.entries(claim)) this.setFormValue(name, value, true, false);
  }

  /**
   * Goes by the controls and not by the model's keys, so empty fields are written too: after a
   * `reset` the result still has all 25 names.
   */
  override updateModel(claim: Claim): void {
    for (const { Name } of this.Controls) claim[Name] = this.getFormValue(Name);
  }
}

/**
 * The form must be valid with this claim and give it back equal, so a new control needs a valid
 * value here, in the type that the control returns. Each call makes the dates, the period and the
 * files anew, while the token and the accounts stay shared.
 */
export function createClaim(): Claim {
  // The values keep to the limits set above: `Sum` lies between 1000 and 1,000,000, `Range` ends
  // at 20,000 of 100,000, and `Term` is one of the listed 12, 24 and 36. Months count from 0, so
  // `new Date(2024, 4, 31)` is 31 May.
  return {
    Name: 'ООО «Ромашка»',
    Phone: '79161112233',
    Purpose: 'Оплата по счёту 5',
    Basis: '№ 15 от 10.05.2024',
    Amount: 12146.5,
    Kind: 0,
    Token: token,
    Account: accounts[1],
    Accounts: accounts,
    Commission: 1,
    City: 'Тверь',
    Address: 'г Москва, ул Тверская, д 1',
    Payee: '40702810500000000001',
    Agreed: true,
    Urgent: true,
    Side: 'bank',
    Date: new Date(2024, 4, 31),
    Period: new DateRangeModel({ from: new Date(2024, 0, 1), to: new Date(2024, 0, 31) }),
    Time: '10:30',
    Sum: 500_000,
    Range: { min: 1000, max: 20_000 },
    Term: 24,
    Files: [new File(['1'], 'Счёт.pdf')],
    Contracts: [new FileUploadViewModel({ Id: 7, OriginName: 'Договор', Extension: '.pdf', Size: 34_000, FileName: 'a7' })],
    Id: 15,
  };
}
