/*
 * Turns the flags of an exchange form into the list of field names it needs. A common set comes
 * first, then the fields of each kind of deal whose flag is set, and last those for where the
 * money goes.
 */
import { ExchangeField, foreignFields, intermediaryFields, rubleFields } from './exchange-fields';

type Form = Record<
  'isBank' | 'isOrder' | 'isOrderCB' | 'isInsurance' | 'IsCreditOtherBank' | 'IsSell' | 'IsConv' | 'IsIntermediary' | 'IsNotify',
  boolean
>;

const always: ExchangeField[] = [
  'AmountCredit',
  'CreditCurrCode',
  'AmountDebit',
  'DebitCurrCode',
  'DebitAccId',
  'ChargesAccId',
  'CreditType',
];

/** The fields that an order of this kind needs. The others are neither shown nor sent. */
export function getNeededFields(form: Form): ExchangeField[] {
  // A copy, as the pushes below would otherwise grow the shared list with each call.
  const fields = [...always];
  if (form.isBank) fields.push('RateId');
  if (form.isOrder) fields.push('PreferredExchangeRate', 'OrderValidity');
  if (form.isOrderCB) fields.push('CbType', 'RateDate', 'SettlementDate');
  if (form.isInsurance) fields.push('LifeInsurancePolicyNumber', 'LifeInsurancePolicybuyer', 'PreferredExchangeRate', 'OrderValidity');
  // Without a transfer to another bank the list ends here, so `IsNotify` and `IsIntermediary` have
  // no effect.
  if (!form.IsCreditOtherBank) return [...fields, 'CreditAccId'];

  fields.push(...(form.IsSell ? rubleFields : foreignFields), 'NotifyReceiverEnabled');
  if (!form.IsSell && form.IsIntermediary) fields.push(...intermediaryFields);
  if (!form.IsConv) fields.push('Urgenttype');
  return form.IsNotify ? [...fields, 'NotifyReceiverPhone', 'NotifyReceiverEmail'] : fields;
}
