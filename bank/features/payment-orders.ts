import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { feature, Refusal } from '../frame/feature';
import { ledgerOf, Party, toCents } from '../ledger/ledger';
import { income } from '../payments/income';
import { checkPayment, paymentSettings } from '../payments/payment-rules';
import { getFees } from '../payments/tariff';
import { russianBanks } from '../contragents/bank-directory';
import { Entry, toDto } from '../products/books';
import { productBook } from './products';

const type = DocumentTypes.doc_platpor;

/** Ruble payment orders: the money leaves when an order is sent, or on the day that it names. */
export default feature('payment-orders', ({ app, bank }) => {
  const accountsOf = (companyId: string) => productBook(bank, bank.company(companyId)!).accounts;
  const payerOf = (companyId: string, { accId }: PaymentOrderDto) => accountsOf(companyId).find(({ id }) => id === String(accId));

  /** The payment and what the bank takes for it. */
  function getMovements({ id, number, companyId, body }: BankDocument) {
    const order = body as PaymentOrderDto;
    const from = payerOf(companyId, order)?.number ?? '';
    const fee = getFees(order).reduce((sum, { summa }) => sum + toCents(summa), 0);
    const common = { from, documentNumber: number, documentId: id };
    const payment = { ...common, key: `payment-${id}`, to: toPayee(order), cents: toCents(order.amount), purpose: order.description ?? '' };
    const commission = { ...common, key: `fee-${id}`, to: income, cents: fee, purpose: `Комиссия за платёж № ${number}`, kind: '17' };
    return fee ? [payment, commission] : [payment];
  }

  function checkCover(document: BankDocument): void {
    const movements = getMovements(document);
    ledgerOf(bank).check({ from: movements[0].from, cents: movements.reduce((sum, { cents }) => sum + cents, 0) });
  }

  function pay(document: BankDocument): void {
    for (const movement of getMovements(document)) ledgerOf(bank).transfer(movement);
    document.status = DocumentStatuses.end;
  }

  registerDocument(bank, {
    type,
    title: 'Платёжное поручение',
    check: (body, companyId) => checkPayment(body, payerOf(companyId, body)),
    warn: (body, companyId) =>
      isRepeated(documentsOf(bank).of(companyId, type), body) ? 'Сегодня вы уже отправили такой же платёж' : undefined,
    fees: getFees,
    products: (companyId) => {
      const accounts = accountsOf(companyId).filter(isPayer).map(toDto);
      return { accId: { accounts }, corrAccId: { accounts } };
    },
    settings: Object.fromEntries(Object.entries(paymentSettings).map(([name, value]) => [name, String(value)])),
    checkSending: (document) => {
      checkPayment(document.body, payerOf(document.companyId, document.body));
      checkCover(document);
    },
    onSent: (document) => {
      if (document.body['futurePaymentDate']) document.status = DocumentStatuses.accept;
      else pay(document);
    },
  });

  /** The day of a deferred payment has come. */
  function payDue(): void {
    const today = dayjs().format('YYYY-MM-DD');
    const isDue = ({ type: kind, status, body }: BankDocument) =>
      kind === type && status === DocumentStatuses.accept && String(body['futurePaymentDate']) <= today;
    for (const document of documentsOf(bank).all.filter(isDue)) {
      try {
        checkCover(document);
        pay(document);
      } catch (failure) {
        if (!(failure instanceof Refusal)) throw failure;
        document.status = DocumentStatuses.decline;
        document.declineInfo = failure.errorText;
      }
    }
  }
  const everyMinute = setInterval(payDue, 60_000).unref();
  app.addHook('onClose', async () => clearInterval(everyMinute));
});

function isPayer({ currency, status, type: kind }: Entry<AccountDto>): boolean {
  return currency === 'RUB' && status === ProductStatusType.NEW && kind !== AccountTypes.CONVERSION;
}

function toPayee(order: PaymentOrderDto): Party {
  const bankOfPayee = russianBanks.find(({ bik }) => bik === order.corrBankBik);
  return {
    name: order.corrFullname ?? '',
    account: order.corrAccNumber ?? '',
    inn: order.corrInn,
    kpp: order.corrKpp,
    bic: order.corrBankBik,
    bankName: bankOfPayee?.name,
    bankPlace: bankOfPayee?.place,
    correspondentAccount: bankOfPayee?.corrAccount,
  };
}

function isRepeated(orders: BankDocument[], order: PaymentOrderDto): boolean {
  const today = dayjs().format('YYYY-MM-DD');
  return orders.some(
    ({ body, status, createdAt }) =>
      [DocumentStatuses.end, DocumentStatuses.accept].includes(status) &&
      dayjs(createdAt).format('YYYY-MM-DD') === today &&
      (['amount', 'accId', 'corrAccNumber', 'description'] as const).every((field) => body[field] === order[field]),
  );
}
