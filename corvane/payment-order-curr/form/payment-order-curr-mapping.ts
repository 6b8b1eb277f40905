/*
 * Translates between a stored foreign-currency payment and the form on screen. Reading pushes
 * values into the form in a fixed order, because the form listens to several of these fields and
 * clears or overwrites others when they change. Writing goes the other way: it gathers the form's
 * current values, normalises the text for banks abroad and assigns them to the order in one step.
 */
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { DocumentPaymentOrderCurrModel } from '../document-payment-order-curr.model';
import type { PaymentOrderCurrField } from './payment-order-curr-fields';
import type { PaymentOrderCurrViewModel } from './payment-order-curr.view-model';

/** Fills the form from a payment, to change or to repeat it. */
export function readCurrencyPayment(
  form: PaymentOrderCurrViewModel,
  order: DocumentPaymentOrderCurrModel,
  editMode: boolean,
  noValidation: boolean,
): void {
  const set = (name: PaymentOrderCurrField, value: FormValue) => form.setFormValue(name, value, true, !noValidation);
  // The account comes first: choosing it sets up the currency, and a switch between single and
  // multi currency blanks both amounts, so those are filled in afterwards.
  form.setAccId(order.AccId, noValidation);
  // The same currency as the account's, another one, or that of an account which is no longer there: the payment keeps it.
  const account = form.getFormValue('AccId');
  // With a USD account and a EUR payment, EUR is taken. A missing account has no currency, so any
  // stored code counts as different.
  if (order.CurrCodeIso && order.CurrCodeIso !== account?.Currency) form.PayCurrency.take(order.CurrCodeIso);
  if (form.IsMultiCurr) set('Amount', order.Amount || null);
  // The amount may not fit the account that the user will choose.
  else if (account || !order.AccId) set('PayAmount', order.PayAmount || null);
  // A change here runs toggleSelf, which clears the payee, the notice contacts and the files, so
  // it must precede all of them.
  set('IsSelf', order.IsSelf);
  if (!order.IsSelf) {
    // The name goes before the other requisites: a name that matches a saved payee fills in that
    // payee's details, and the payment's own values must then replace them.
    set('CorrFullname', order.CorrFullname ?? '');
    set('CorrCountryCode', form.findCountry(order.CorrCountryCode));
    set('CorrPlace', order.CorrPlace ?? '');
    set('CorrAddress', order.CorrAddress ?? '');
  }
  set('CorrAccNumber', order.CorrAccNumber ?? '');
  // Choosing the bank below recalculates this flag when an own-bank prefix is configured and the
  // SWIFT code is complete; otherwise the stored value stays.
  form.setFormValue('IsOurBank', order.IsOurBank, false, false);
  form.chooseBank('CorrBankSwift', order.CorrBankSwift, order.CorrBankName);
  form.toggleIntermediary(!!order.IntermediaryBankSwift);
  if (order.IntermediaryBankSwift) form.chooseBank('IntermediaryBankSwift', order.IntermediaryBankSwift);
  set('Description', order.Description ?? '');
  set('AdditionalInfo', order.AdditionalInfo ?? '');
  // Follows AdditionalInfo because checkChargesType strips the mark from that text and puts it
  // back once for OUR_G: "/OUROUR/RENT" stays as it is instead of gaining a second mark.
  set('ChargesType', order.ChargesType ?? null);
  // Without a stored account, the one that the form proposed along with the paying account
  // remains.
  if (order.ChargesAccId) set('ChargesAccId', order.ChargesAccId);
  if (order.ChargesConvAccId) set('ChargesConvAccId', order.ChargesConvAccId);
  set('NotifyReceiverEnabled', order.NotifyReceiverEnabled);
  set('NotifyReceiverPhone', order.NotifyReceiverPhone ?? '');
  set('NotifyReceiverEmail', order.NotifyReceiverEmail ?? '');
  // A repeated payment never starts as a draft, even if its source was one.
  set('IsDraft', editMode && order.IsDraft);
  form.fillContracts(order.UniqueContractNumbers);
  form.Payer.Info = { name: order.FullName, address: order.PayerAddress, place: order.PayerPlace };
}

/** Only writes what the form shows: fields that aren't needed are left out. */
export function writeCurrencyPayment(form: PaymentOrderCurrViewModel, order: DocumentPaymentOrderCurrModel): void {
  const text = (name: PaymentOrderCurrField) => textOf(form.getFormValue(name)).trim();
  const capitals = (name: PaymentOrderCurrField) => toPlainMarks(text(name)).toUpperCase();
  const { organizationInfo } = form.data;
  const { address, name, place } = form.Payer.toModel();
  const bank = form.readBank();
  const isNotified = !!form.getFormValue('NotifyReceiverEnabled');
  if (organizationInfo) order.fromDtoOrganization(organizationInfo);
  // Undefined values are assigned too, so they erase what the order held before. Paying 100 EUR
  // from a USD account gives Amount 100 and no PayAmount; within one currency both hold the same
  // number.
  Object.assign(order, {
    Amount: form.getFormValue(form.IsMultiCurr ? 'Amount' : 'PayAmount') ?? undefined,
    PayAmount: form.IsMultiCurr ? undefined : (form.getFormValue('PayAmount') ?? undefined),
    CurrCodeIso: form.PayCurrency.code || undefined,
    IsMultiCurr: form.IsMultiCurr,
    IsSelf: form.IsSelf,
    IsOurBank: form.IsOurBank,
    IsDraft: form.IsDraft,
    FullName: name,
    PayerAddress: address,
    PayerPlace: place,
    CorrFullname: form.IsSelf ? organizationInfo?.IntName?.toUpperCase() : capitals('CorrFullname'),
    CorrCountryCode: form.data.countries.find(({ IntName }) => !!IntName && IntName === form.getFormValue('CorrCountryCode'))?.Code,
    CorrPlace: capitals('CorrPlace'),
    CorrAddress: capitals('CorrAddress'),
    CorrAccNumber: capitals('CorrAccNumber'),
    CorrBankSwift: bank.swift,
    CorrBankName: bank.name,
    IntermediaryBankSwift: form.IsIntermediary ? capitals('IntermediaryBankSwift') : undefined,
    Description: capitals('Description'),
    AdditionalInfo: capitals('AdditionalInfo'),
    ChargesType: form.getFormValue('ChargesType') ?? undefined,
    ChargesAccId: form.IsChargesAccId ? form.getFormValue('ChargesAccId')?.Id : undefined,
    ChargesConvAccId: form.IsChargesAccId && form.IsMultiCurr ? form.getFormValue('ChargesConvAccId')?.Id : undefined,
    UniqueContractNumbers: form.ContractNumberFormList.map((contract) => contract.toModel()),
    NotifyReceiverEnabled: isNotified,
    NotifyReceiverPhone: isNotified ? text('NotifyReceiverPhone') : '',
    NotifyReceiverEmail: isNotified ? text('NotifyReceiverEmail') : '',
  });
}

/** Phones insert typographic dashes and quotes, which payments abroad can't contain. */
export function toPlainMarks(text: string): string {
  // The result can be longer than the input, as one ellipsis becomes three dots.
  return text
    .replace(/[‐-―−]/g, '-')
    .replace(/[‘’‚`´]/g, "'")
    .replace(/[“”„«»]/g, '"')
    .replace(/…/g, '...');
}
