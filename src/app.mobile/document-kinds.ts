import { acquiringKinds } from 'corvane/acquiring/acquiring.kinds';
import { certificateKinds } from 'corvane/certificates/certificate.kinds';
import { cashOrderKinds } from 'corvane/claims/cash-order/cash-order.kinds';
import { electronicCheckbookKinds } from 'corvane/claims/electronic-checkbook/electronic-checkbook.kinds';
import { enquiryKinds } from 'corvane/claims/enquiry/enquiry.kinds';
import { informingKinds } from 'corvane/claims/informing/informing.kinds';
import { serviceOrderKinds } from 'corvane/claims/service-orders/service-order.kinds';
import { currencyControlKinds } from 'corvane/currency-control/currency-control.kinds';
import { currencyExchangeKinds } from 'corvane/currency-exchange/currency-exchange.kinds';
import { documentKinds } from 'corvane/document/document.kinds';
import type { DocumentKind } from 'corvane/document/kinds/document-kind';
import { invoiceKinds } from 'corvane/invoices/invoices.kinds';
import { lumerantKinds } from 'corvane/lumerant/lumerant.kinds';
import { mailKinds } from 'corvane/mail/mail.kinds';
import { paymentOrderCurrKinds } from 'corvane/payment-order-curr/payment-order-curr.kinds';
import { cardTransferKinds } from 'corvane/payment-order/card/card-transfer.kinds';
import { paymentOrderKinds } from 'corvane/payment-order/payment-order.kinds';
import { accountKinds } from 'corvane/products/accounts/account.kinds';
import { cardKinds } from 'corvane/products/cards/card.kinds';
import { creditKinds } from 'corvane/products/credits/credits.kinds';
import { depositKinds } from 'corvane/products/deposits/deposits.kinds';
import { productKinds } from 'corvane/products/products.kinds';
import { regularPaymentKinds } from 'corvane/regular-payment/regular-payment.kinds';
import { rkoKinds } from 'corvane/rko/rko.kinds';
import { salaryKinds } from 'corvane/salary-project/salary.kinds';
import { sbpKinds } from 'corvane/sbp-b2b/sbp.kinds';
import { statementKinds } from 'corvane/statement/statement.kinds';

/** All types of documents that the app knows: a new feature adds its list here. */
export const allKinds: DocumentKind[] = [
  ...accountKinds,
  ...acquiringKinds,
  ...cardKinds,
  ...cardTransferKinds,
  ...cashOrderKinds,
  ...certificateKinds,
  ...creditKinds,
  ...currencyControlKinds,
  ...currencyExchangeKinds,
  ...depositKinds,
  ...documentKinds,
  ...electronicCheckbookKinds,
  ...enquiryKinds,
  ...informingKinds,
  ...invoiceKinds,
  ...lumerantKinds,
  ...mailKinds,
  ...paymentOrderCurrKinds,
  ...paymentOrderKinds,
  ...productKinds,
  ...regularPaymentKinds,
  ...rkoKinds,
  ...salaryKinds,
  ...sbpKinds,
  ...serviceOrderKinds,
  ...statementKinds,
];
