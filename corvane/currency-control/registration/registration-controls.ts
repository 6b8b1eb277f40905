/*
 * Names and creates the fields for registering a contract or a credit agreement. The caller passes
 * the lists to choose from, and each call returns new controls in one flat array. The same set is
 * created for both kinds: `isCredit` changes only the wording of some labels, so the fields about
 * debt and repayments are there for a contract too. Which of them apply is decided by the form
 * that receives the array.
 */
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { contractNumberMask } from '../contract-number';

/**
 * These names have to match those given to the controls in `createRegistrationControls`, so a new
 * field needs an entry in both places. They also equal the field names of
 * `DealpassOrderBaseModel`, except for `IsApproveContractAmount`, which that class doesn't
 * declare.
 */
export type RegistrationControl =
  | 'Kpp'
  | 'PsNumber'
  | 'ContractNumber'
  | 'IsContractNumber'
  | 'ContractDate'
  | 'ContractEndDate'
  | 'ContractCurrCode'
  | 'ContractAmount'
  | 'IsContractAmount'
  | 'IsApproveContractAmount'
  | 'Export'
  | 'ExportType'
  | 'IsDirectInvest'
  | 'DebetsAmount'
  | 'FlagPayReturn'
  | 'IsUrgent'
  | 'FlagSPD'
  | 'CommissionAccountId'
  | 'Email';

/**
 * Created once and passed to the controls of each form, so the items should be treated as
 * read-only. The first argument is the value behind `ExportType`, the second its label.
 */
const exportTypes = [
  new SelectItemModel('1', 'Товары'),
  new SelectItemModel('2', 'Работы и услуги'),
  new SelectItemModel('3', 'Результаты интеллектуальной деятельности'),
];

export interface RegistrationChoices {
  isCredit: boolean;
  /**
   * The first item is preselected. With an empty list the field starts undefined and isn't
   * required, so it can't block the form.
   */
  kpp: SelectItemModel[];
  /**
   * Offered for the commission, with none preselected even if there is a single account.
   */
  accounts: SelectProductFormControlItemViewModel[];
  currencies: SelectItemModel[];
}

/** The fields of a registration. The form hides those that the contract doesn't need. */
export function createRegistrationControls({ accounts, currencies, isCredit, kpp }: RegistrationChoices): FormControlViewModel[] {
  // Genitive, because it follows another noun in the labels: "Номер договора" for a credit, "Номер
  // контракта" otherwise.
  const name = isCredit ? 'договора' : 'контракта';
  // The pattern for `PsNumber` accepts exactly 18 digits, so it relies on `unMask` to keep the
  // mask's separators out of the value: 17 digits or a single separator would fail. `getBankNow`
  // is passed as a function, not called, so the latest contract date isn't fixed when the controls
  // are created. The switches `IsContractNumber` and `IsContractAmount` mean "without" when they
  // are on, in line with the model.
  return [
    new SelectFormControlViewModel('Kpp', kpp[0]?.Value, kpp, { label: 'КПП', required: kpp.length > 0 }),
    new TextFormControlViewModel('PsNumber', '', {
      label: 'Уникальный номер контракта',
      hint: 'Его присвоил банк, в котором контракт на учёте сейчас',
      required: true,
      inputMode: 'numeric',
      kwMask: { mask: contractNumberMask, unMask: true },
      regexp: /^\d{18}$/,
    }),
    new TextFormControlViewModel('ContractNumber', '', { label: `Номер ${name}`, required: true, maxLength: 50 }), // untranslated
    new SwitchToggleFormControlViewModel('IsContractNumber', false, { label: 'Без номера' }),
    new DateFormControlViewModel('ContractDate', undefined, { label: `Дата ${name}`, required: true, maxDate: getBankNow }), // untranslated
    new DateFormControlViewModel('ContractEndDate', undefined, { label: 'Дата завершения обязательств', required: true }),
    new SelectFormControlViewModel('ContractCurrCode', undefined, currencies, {
      label: `Валюта ${name}`, // untranslated
      required: true,
      showSearch: true,
    }),
    new AmountFormControlViewModel('ContractAmount', undefined, { label: `Сумма ${name}`, required: true, minValue: 0.01 }), // untranslated
    new SwitchToggleFormControlViewModel('IsContractAmount', false, { label: 'Без суммы' }),
    new CheckboxFormControlViewModel('IsApproveContractAmount', false, {
      label: 'Сумма обязательств достигает порога, с которого нужен учёт',
      required: true,
    }),
    new SwitchToggleFormControlViewModel('Export', false, { label: 'Экспортный контракт' }),
    new SelectFormControlViewModel('ExportType', undefined, exportTypes, { label: 'Вид экспорта', required: true }),
    new SwitchToggleFormControlViewModel('IsDirectInvest', false, { label: 'Прямое инвестирование' }),
    new AmountFormControlViewModel('DebetsAmount', undefined, { label: 'Задолженность по основному долгу' }),
    new SwitchToggleFormControlViewModel('FlagPayReturn', false, { label: 'Есть график погашения' }),
    new SwitchToggleFormControlViewModel('IsUrgent', false, { label: 'Срочное оформление' }),
    new SwitchToggleFormControlViewModel('FlagSPD', false, { label: 'Банк заполняет СПД' }),
    new SelectProductFormControlViewModel('CommissionAccountId', undefined, accounts, { label: 'Счёт списания комиссии', required: true }),
    new TextFormControlViewModel('Email', '', {
      label: 'Email',
      required: true,
      inputMode: 'email',
      maxLength: 100,
      customValidators: ValidationService.emailValidator,
    }),
  ];
}
