/*
 * Declares the fields of one enquiry and creates a fresh set of controls for them. The names in
 * `EnquiryControl` tie the parts together: the controls are created under these names, and
 * functions outside the form read values by them through `EnquiryFields`. The lists for the
 * enquiry type, the accounts and the delivery start empty here, while the choices for the request
 * type and the turnovers are fixed.
 */
import type { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { AutocompleteInputDaDataFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-da-data-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { OfficeFormControlViewModel } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { EnquiryRequestType } from './data/enquiry.enums';

/** The kinds of agreements that a reference about credits can include. */
export const agreementControls = [
  'CreditAgreements',
  'GuaranteesAndAgreements',
  'Guarantees',
  'CustomerAgreements',
  'ThirdPartyAgreements',
] as const;

/**
 * The names by which values are read from the form. A new field needs its name here and a control
 * created under the same name in `createEnquiryControls`. The agreement names are derived from
 * `agreementControls`, so they needn't be repeated.
 */
export type EnquiryControl =
  | 'EnquiryType'
  | 'RequestType'
  | 'DocNumber'
  | 'DocDate'
  | 'AccId'
  | 'AllAccounts'
  | 'AccountClosed'
  | 'Turns'
  | 'ZeroTurn'
  | 'IssueDate'
  | 'DateRange'
  | 'DeliveryType'
  | 'EnquiryNumber'
  | 'ReceiverName'
  | 'ReceiverPhone'
  | 'Address'
  | 'AccBranchId'
  | 'ComissionAccId'
  | 'Comment'
  | 'Files'
  | (typeof agreementControls)[number];

/** The form's values, for functions outside of it. */
export interface EnquiryFields extends Pick<FormBaseViewModel<never, EnquiryControl>, 'Form' | 'getFormValue'> {
  /**
   * The chosen type of enquiry. Both the object and its code may be missing, and `getQuestion`
   * then asks for no fee.
   */
  readonly Type?: { Code?: string };
}

/**
 * The values are codes of `EnquiryRequestType`, and the chosen one is passed on in the request for
 * the fee. The list lives at module level, so the same item objects are given to the control of
 * each enquiry; changing one would affect them all.
 */
const requestTypes = [
  new SelectItemModel(EnquiryRequestType.EnquiryByPeriod, 'Выписка за дату/период'),
  new SelectItemModel(EnquiryRequestType.DocumentCopies, 'Копия расчетных документов'),
  new SelectItemModel(EnquiryRequestType.Swift, 'Swift-сообщения'),
];

/**
 * Labels of the agreement checkboxes. The Record type demands one for each name in
 * `agreementControls`, so adding a name there without a label here doesn't compile.
 */
const agreements: Record<(typeof agreementControls)[number], string> = {
  CreditAgreements: 'Кредитные договоры',
  GuaranteesAndAgreements: 'Гарантии и соглашения о них',
  Guarantees: 'Договоры поручительства',
  CustomerAgreements: 'Договоры клиента',
  ThirdPartyAgreements: 'Договоры третьих лиц',
};

/** The fields of an enquiry. Which of them are required depends on its type and on the delivery. */
export function createEnquiryControls(limits: AttachmentLimits): FormControlViewModel[] {
  // Spread into the options of each control that starts as not required, so each gets its own
  // object. Only EnquiryType, DeliveryType and EnquiryNumber are required from the beginning.
  const optional = { required: false };
  // `getBankNow` is passed uncalled, so no latest date is fixed here. DateRange starts as null,
  // which matters for the fee: `getQuestion` then uses IssueDate as both ends, so 5 March gives a
  // period from 5 March to 5 March. EnquiryNumber starts at 1 and is limited to whole numbers from
  // 1 to 99. The agreement names expand to five checkboxes, in the order of `agreementControls`.
  // In the options for Files, `limits` is spread last, so a key in it would override `required` or
  // `isMultiple`.
  return [
    new SelectFormControlViewModel('EnquiryType', undefined, [], { required: true, label: 'Вид справки' }),
    new SelectFormControlViewModel('RequestType', undefined, requestTypes, { ...optional, label: 'Что нужно' }),
    new TextFormControlViewModel('DocNumber', '', { ...optional, label: 'Номер документа', maxLength: 30 }),
    new DateFormControlViewModel('DocDate', undefined, { ...optional, label: 'Дата документа', maxDate: getBankNow }),
    new SelectProductFormControlViewModel('AccId', undefined, [], { ...optional, label: 'Счёт' }),
    new CheckboxFormControlViewModel('AllAccounts', false, { ...optional, label: 'По всем счетам' }),
    new SwitchToggleFormControlViewModel('AccountClosed', false, { ...optional, label: 'Закрытые счета' }),
    new RadioButtonFormControlViewModel(
      'Turns',
      'total',
      [
        new RadioButtonItemViewModel('За весь период', 'total'),
        new RadioButtonItemViewModel('По месяцам', 'month'),
        new RadioButtonItemViewModel('По кварталам', 'quarter'),
      ],
      { ...optional, label: 'Обороты' },
    ),
    new CheckboxFormControlViewModel('ZeroTurn', false, { ...optional, label: 'Показать нулевые обороты' }),
    new DateFormControlViewModel('IssueDate', undefined, { ...optional, label: 'Отчетная дата', maxDate: getBankNow }),
    new DateRangeFormControlViewModel('DateRange', null, { ...optional, modalMode: true, maxDate: getBankNow }),
    new SelectFormControlViewModel('DeliveryType', undefined, [], { required: true, label: 'Способ получения' }),
    new AmountFormControlViewModel('EnquiryNumber', 1, {
      required: true,
      label: 'Количество экземпляров',
      fractionSize: 0,
      showFastButton: false,
      minValue: 1,
      maxValue: 99,
    }),
    new TextFormControlViewModel('ReceiverName', '', { ...optional, label: 'ФИО получателя', maxLength: 150 }),
    new PhoneFormControlViewModel('ReceiverPhone', '', { ...optional, label: 'Телефон получателя' }),
    new AutocompleteInputDaDataFormControlViewModel('Address', undefined, [], { ...optional, label: 'Адрес доставки', maxLength: 250 }),
    new OfficeFormControlViewModel('AccBranchId', undefined, { ...optional, label: 'Отделение банка' }),
    new SelectProductFormControlViewModel('ComissionAccId', undefined, [], { ...optional, label: 'Счёт списания комиссии' }),
    ...agreementControls.map((name) => new CheckboxFormControlViewModel(name, false, { ...optional, label: agreements[name] })),
    new TextAreaFormControlViewModel('Comment', '', { ...optional, label: 'Комментарий', maxLength: 500 }),
    new FileUploaderControlViewModel('Files', { ...optional, isMultiple: true, ...limits }),
  ];
}
