import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';

const common = '/cabinet/operations/payment-order-rub';
const taxes = '/cabinet/operations/payment-order-budget/nalog';

/** A payment to any other kind of payee has no form yet. */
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

/** The page on which a kind of payee is paid. A stored payment is repeated and changed below it. */
export function getPaymentForm(payee = ContragentTypes.UL): string | undefined {
  return forms[payee];
}

/** Where a counterparty is paid anew: companies and people have a tab each. */
export function getContragentForm(payee: ContragentTypes): string {
  const form = getPaymentForm(payee) ?? common;
  return form === common ? `${common}/${payee === ContragentTypes.FL ? 'fl' : 'ul'}` : form;
}
