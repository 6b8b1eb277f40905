import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { PaymentOrderFormOptions } from './form/payment-order-form.options';

const common = '/cabinet/operations/payment-order-rub';
const taxes = '/cabinet/operations/payment-order-budget/nalog';

/** The form's address by the kind of payee. Other kinds have no form yet. */
const forms: Partial<Record<ContragentTypes, string>> = {
  [ContragentTypes.UL]: common,
  [ContragentTypes.IP]: common,
  [ContragentTypes.FL]: common,
  [ContragentTypes.NALOG]: taxes,
  [ContragentTypes.BUDGET]: taxes,
  [ContragentTypes.NALOG_THIRD_PARTY]: taxes,
  [ContragentTypes.GIS_GMP]: taxes,
  [ContragentTypes.TAMOZH]: '/cabinet/operations/payment-order-budget/tamozh',
  [ContragentTypes.SELF]: '/cabinet/operations/my-accounts',
};

/** The page with the form for this kind of payee. The addresses for repeating and changing a payment begin with it. */
export function getPaymentForm(payee = ContragentTypes.UL): string | undefined {
  return payee === ContragentTypes.SELF && !isOwnTransfer(payee) ? common : forms[payee];
}

/** A transfer between own accounts, unless the bank wants it in the form of any other payment. */
export function isOwnTransfer(payee?: ContragentTypes): boolean {
  return PaymentOrderFormOptions.Instance.UseCorrTypeSelf && payee === ContragentTypes.SELF;
}

/** The page for a new payment to a counterparty: companies and persons have separate tabs. */
export function getContragentForm(payee: ContragentTypes): string {
  const form = getPaymentForm(payee) ?? common;
  return form === common ? `${common}/${payee === ContragentTypes.FL ? 'fl' : 'ul'}` : form;
}
