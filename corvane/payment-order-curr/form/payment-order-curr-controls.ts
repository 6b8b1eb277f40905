/*
 * Builds the controls of the currency payment form from lists that the form already holds. The
 * names given to the controls are the keys by which the rest of the form reads their values, so
 * they must match `PaymentOrderCurrField`. Rules for Latin text and the bank search are shared as
 * option objects and spread into the single controls. The choice of currency isn't built here, as
 * `PaymentCurrency` owns that control.
 */
import { checkWithoutRu, notOnlySpaces } from 'corvane/core/forms/validation/text.validators';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import type { BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { getIbanControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import type { PaymentOrderCurrViewModel } from './payment-order-curr.view-model';

/**
 * For optional texts: the field may stay empty, but what is typed is checked for Russian letters.
 */
const latin = { customValidators: checkWithoutRu() };
/**
 * For mandatory texts, where spaces alone don't count as an answer. It is spread last into a
 * control's options, so it would replace any `required` or `customValidators` written before it.
 */
const latinText = { required: true, customValidators: [checkWithoutRu(), notOnlySpaces()] };

/**
 * The message only tells the user about the three characters; nothing in these options sets that
 * limit.
 */
export const bankSearchOptions: FormControlOptions = {
  allowInput: true,
  offDefaultSearch: true,
  showDescription: true,
  setSelectedItemWhenUnfocused: true,
  showSignList: true,
  signListMessage: 'Введите минимум 3 символа для поиска',
};

/**
 * The name serves as both value and caption, so the control's value is plain text, just as when
 * the user types a new payee. The IBAN goes along to tell apart payees with the same name, and the
 * whole beneficiary is attached for code that needs its other data.
 */
export function toPayeeItem(beneficiary: BeneficiaryModel): SelectItemModel {
  const { Fullname = '', Iban } = beneficiary;
  return new SelectItemModel(Fullname, Fullname, Iban, undefined, beneficiary);
}

/** All fields except those that every transfer has. */
export function createCurrencyPaymentControls(form: PaymentOrderCurrViewModel): FormControlViewModel[] {
  // The lists are read once, during this call, so the form must have them before. Beneficiaries
  // and purposes are mapped to new items, and replacing those lists on the form later doesn't
  // change the controls.
  const { beneficiaries, ChargeProducts, commissionTypes, countries, descriptions, DocSettings } = form;
  const purposes = descriptions.map(({ Purpose }) => new SelectItemModel(Purpose, Purpose ?? ''));
  // Both accounts for charges are chosen from the same products. Neither is required here, because
  // a payment whose charges the payee bears has no such account.
  const charges = (name: string, label: string) => new SelectProductFormControlViewModel(name, null, ChargeProducts, { label });
  // The limits of single fields don't keep the payee within its room: name, address and city may
  // take 140 + 70 + 35 = 245 characters, while `payeeRoom` is 34 + 4 * 35 = 174 including the
  // account. `limitPayee` checks the sum. The bank's field starts without items and turns the
  // default search off, so its items have to be supplied from outside. Missing `DocSettings` add
  // no limits to the files, as spreading undefined has no effect.
  return [
    new AmountFormControlViewModel('PayAmount', null, {
      label: 'Сумма перевода',
      required: true,
      minValue: 0.01,
      amountOverLimitPosition: 'bottom',
    }),
    new SelectFormControlViewModel('ChargesType', null, commissionTypes, { label: 'Кто платит комиссию', required: true }),
    charges('ChargesAccId', 'Счёт для комиссии'),
    charges('ChargesConvAccId', 'Счёт для комиссии за конверсию'),
    new TextAreaFormControlViewModel('AdditionalInfo', '', { label: 'Дополнительная информация', maxLength: 210, ...latin }),
    new SwitchToggleFormControlViewModel('IsSelf', false, { label: 'Перевод на свой счёт' }),
    new AutocompleteInputFormControlViewModel('CorrFullname', '', beneficiaries.map(toPayeeItem), {
      label: 'Наименование получателя',
      hint: 'Латинскими буквами, как в договоре',
      allowInput: true,
      maxLength: 140,
      ...latinText,
    }),
    new SelectFormControlViewModel('CorrCountryCode', null, countries, { label: 'Страна', required: true, showSearch: true }),
    new TextFormControlViewModel('CorrPlace', '', { label: 'Город', maxLength: 35, ...latinText }),
    new TextFormControlViewModel('CorrAddress', '', { label: 'Адрес', hint: 'Улица и номер дома', maxLength: 70, ...latinText }),
    new TextFormControlViewModel('CorrAccNumber', '', getIbanControlOptions({ label: 'Номер счёта или IBAN' })),
    new SwitchToggleFormControlViewModel('IsOurBank', false, { label: 'Получатель — клиент Велморы' }),
    new AutocompleteInputFormControlViewModel('CorrBankSwift', '', [], {
      label: 'SWIFT-код банка',
      required: true,
      ...bankSearchOptions,
    }),
    new HiddenFormControlViewModel('FullName'),
    new AutocompleteInputFormControlViewModel('Description', '', purposes, {
      label: 'Назначение платежа',
      hint: 'Латинскими буквами: за что, по какому договору и счёту',
      allowInput: true,
      textarea: true,
      maxLength: 140,
      ...latinText,
    }),
    new SwitchToggleFormControlViewModel('IsDraft', false, { label: 'Сохранить как черновик' }),
    new SwitchToggleFormControlViewModel('NotifyReceiverEnabled', false, { label: 'Уведомить о переводе' }),
    new PhoneFormControlViewModel('NotifyReceiverPhone', '', { label: 'Номер телефона' }),
    new TextFormControlViewModel('NotifyReceiverEmail', '', {
      label: 'E-Mail',
      inputMode: 'email',
      customValidators: ValidationService.getEmailValidatorForChangeEmail(),
    }),
    new FileUploaderControlViewModel('Files', { isMultiple: true, ...DocSettings?.attachmentLimits }),
  ];
}
