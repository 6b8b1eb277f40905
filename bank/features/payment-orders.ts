/*
 * Defines how a ruble payment order is checked, sent and carried out. Sending either pays at once
 * or leaves the order accepted, to wait for its date or for a credit; a timer picks up the dated
 * ones every minute. Paying works out the movements, borrows what is missing, transfers the money
 * and ends the order, while a refusal on the way declines it. An order that names a state charge
 * reserves it on sending and gives it back if it is declined or revoked. Sums are compared and
 * moved in cents.
 */
import dayjs from 'dayjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { BankruptPaymentType } from 'corvane/payment-order/bankrupt-payment-type.enum';
import type { BankruptInformationDto, BankruptPurposeDto } from 'corvane/payment-order/bankrupt/bankrupt-information';
import { BankruptPaymentEndPoints } from 'corvane/payment-order/bankrupt/bankrupt-payment.end-points';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import { beginTerm } from '../deposits/deposit-book';
import { checkTopUp, listTopUps } from '../deposits/deposit-rules';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { publicService } from './dictionaries';
import { feature, refuse, Refusal } from '../frame/feature';
import { describeGisGmp } from '../history/gis-gmp';
import { ledgerOf, Party, toCents } from '../ledger/ledger';
import { classificationCodes } from '../payments/classification-codes';
import { toFee } from '../payments/fees';
import { checkPayment, paymentSettings } from '../payments/payment-rules';
import { compareWithCharge, findCharge } from '../payments/state-register';
import { findLender, getLendable, lend } from '../payments/overdraft';
import { describePaymentLimit, getPaymentLimit } from '../payments/payment-limit';
import { getFees } from '../payments/tariff';
import { russianBanks } from '../contragents/bank-directory';
import { Entry, toDto } from '../products/books';
import { countSignatures } from '../signing/count-signatures';
import { productBook } from './products';

const type = DocumentTypes.doc_platpor;

const alreadyPaid = 4093;
const overLimit = 4006;
/**
 * An order has this text in place of a contract number while its credit is still to be obtained.
 */
const futureCredit = 'not null';

/** The order of payments in a bankruptcy, as the law defines it: court costs, then wages, then all other current payments. */
const bankruptPurposes: BankruptPurposeDto[] = [
  {
    absRef: 'B1',
    bankruptPayment: BankruptPaymentType.current,
    detailShort: 'Вознаграждение арбитражного управляющего',
    detailFull: 'Вознаграждение арбитражного управляющего за период',
    paymentUrgent: '1',
  },
  {
    absRef: 'B2',
    bankruptPayment: BankruptPaymentType.current,
    detailShort: 'Государственная пошлина',
    detailFull: 'Государственная пошлина, разовый платёж',
    paymentUrgent: '1',
  },
  {
    absRef: 'B3',
    bankruptPayment: BankruptPaymentType.current,
    detailShort: 'Эксплуатационные платежи',
    detailFull: 'Эксплуатационные платежи за период',
    paymentUrgent: '0',
  },
];

/** Ruble payments, which are made when an order is sent or on the day that it names. */
export default feature('payment-orders', ({ app, at, bank }) => {
  const accountsOf = (companyId: string) => productBook(bank, bank.company(companyId)!).accounts;
  // The order's accId is converted to a string because the accounts' ids are strings. The result
  // is undefined if the company has no such account.
  const payerOf = (companyId: string, { accId }: PaymentOrderDto) => accountsOf(companyId).find(({ id }) => id === String(accId));

  /** The payment and the bank's fees. */
  function getMovements({ id, number, companyId, body }: BankDocument) {
    const order = body as PaymentOrderDto;
    const from = payerOf(companyId, order)?.number ?? '';
    // The fees are converted to cents one by one before adding, which avoids the rounding errors
    // of fractional sums.
    const fee = getFees(order).reduce((sum, { summa }) => sum + toCents(summa), 0);
    const payment = { key: `payment-${id}`, from, to: toPayee(order), cents: toCents(order.amount), purpose: order.description ?? '' };
    // The payment must stay first, ahead of any fees, because getCover reads the payer and the
    // paid sum from the first movement.
    return [{ ...payment, documentNumber: number, documentId: id }, ...toFee({ id, number }, from, fee, `Комиссия за платёж № ${number}`)];
  }

  /** Calculates how much a credit has to pay: the whole payment if the order names a credit, otherwise only what the account lacks. */
  function getCover(document: BankDocument) {
    const { creditContractNum } = document.body as PaymentOrderDto;
    const movements = getMovements(document);
    const [{ from, cents: paid }] = movements;
    const cents = movements.reduce((sum, movement) => sum + movement.cents, 0);
    const lender = findLender(bank, document.companyId, from, creditContractNum);
    // Take a payment of 100000 cents, a fee of 5000 and 80000 available. The total is 105000, so
    // without a named credit 25000 is lacking. With a named credit the lack is the whole 100000,
    // and the account itself has to cover only the fee. Enough money in the account gives 0, not a
    // negative sum.
    return { from, cents, lender, lack: creditContractNum ? paid : Math.max(0, cents - ledgerOf(bank).available(from)) };
  }

  function checkCover(document: BankDocument): void {
    // Such an order isn't paid yet, so it needs no money now.
    if (isOnFutureCredit(document)) return;
    const { from, cents, lack, lender } = getCover(document);
    const isLent = lack <= getLendable(lender);
    if (!isLent && document.body['creditContractNum']) refuse(400, overLimit, 'Сумма больше, чем осталось по кредиту');
    // If the credit can cover the lack, the account is checked only for the rest: 105000 - 25000 =
    // 80000. If it can't, the account is checked for the full sum, so the ledger judges the
    // payment as if there were no credit. Nothing is checked when the rest is 0.
    const own = isLent ? cents - lack : cents;
    if (own) ledgerOf(bank).check({ from, cents: own });
  }

  /** The account may no longer have the money, for example because of another payment that was sent together with this one. */
  function payOrDecline(document: BankDocument): void {
    try {
      // The check comes before any money moves, so an order that fails it is declined without a
      // loan or a transfer.
      checkCover(document);
      const { from, lack, lender } = getCover(document);
      // The loan has to come before the transfers, which spend it. The lack was calculated before
      // that, while the balance didn't yet include the loan.
      lend(bank, lender, from, lack, `loan-${document.id}`);
      for (const movement of getMovements(document)) ledgerOf(bank).transfer(movement);
      beginTerm(bank, document.body['corrAccNumber']);
      document.status = DocumentStatuses.end;
    } catch (failure) {
      // Only a refusal is a normal outcome that declines the order. Any other error is passed on,
      // and the status stays as it was.
      if (!(failure instanceof Refusal)) throw failure;
      document.status = DocumentStatuses.decline;
      document.declineInfo = failure.errorText;
      freeCharge(document);
    }
  }

  /** The payment won't be made, so another one can pay the charge. */
  function freeCharge({ id, companyId, body }: BankDocument): void {
    const charge = findCharge(bank, companyId, body);
    // The comparison protects a charge that a different order has reserved: declining or revoking
    // this one must not release it.
    if (charge?.paidBy === id) charge.paidBy = undefined;
  }

  registerDocument(bank, {
    type,
    title: 'Платёжное поручение',
    signatures: (document) => countSignatures(bank, document),
    check: (body, companyId) => {
      checkPayment(body, payerOf(companyId, body));
      checkTopUp(bank, body['corrAccNumber'], body['amount']);
      // The result of the comparison is written into the order's body, so this check also changes
      // what it checks.
      const { gisGmpStatus } = compareWithCharge(bank, companyId, body);
      if (gisGmpStatus) Object.assign(body, describeGisGmp(gisGmpStatus));
    },
    warn: (body, companyId) =>
      isRepeated(documentsOf(bank).of(companyId, type), body) ? 'Сегодня вы уже отправили такой же платёж' : undefined,
    fees: getFees,
    // Money can go to the company's own accounts or to deposits that accept top-ups, but it can
    // come only from the accounts.
    products: (companyId) => {
      const accounts = accountsOf(companyId).filter(isPayer).map(toDto);
      const deposits = listTopUps(bank, bank.company(companyId)!).map(toDto);
      return { accId: { accounts }, corrAccId: { accounts, deposits } };
    },
    // All values of the payment rules are sent as strings. The limit's fields are spread last, so
    // they would win over rules of the same name.
    settings: (companyId) => ({
      ...Object.fromEntries(Object.entries(paymentSettings).map(([name, value]) => [name, String(value)])),
      ...describePaymentLimit(bank, companyId),
    }),
    // The app only sends the account's id.
    describe: ({ companyId, body }) => ({ accNumber: payerOf(companyId, body)?.number ?? body['accNumber'] }),
    // The payment and top-up rules are checked again here, since the account or the deposit may
    // have changed after the order was first checked. The charge, the limit and the cover are
    // tested only at this point.
    checkSending: (document) => {
      checkPayment(document.body, payerOf(document.companyId, document.body));
      const charge = findCharge(bank, document.companyId, document.body);
      if (charge?.paidBy) refuse(409, alreadyPaid, 'Начисление с этим УИН уже оплачено');
      checkTopUp(bank, document.body['corrAccNumber'], document.body['amount']);
      // A company without a limit gets Infinity, which no amount exceeds. The limit is in cents,
      // like the amount it is compared with.
      const limit = getPaymentLimit(bank, document.companyId) ?? Infinity;
      if (toCents(document.body['amount'] as string) > limit) refuse(400, overLimit, 'Сумма больше, чем осталось от лимита компании');
      // For a deferred payment the money isn't needed yet.
      if (!document.body['futurePaymentDate']) checkCover(document);
    },
    onSent: (document) => {
      const charge = findCharge(bank, document.companyId, document.body);
      // The reservation is made even for a deferred payment, so a second order for the same charge
      // is refused at once. It must precede payOrDecline, which releases the charge on failure;
      // made afterwards, it would leave the charge blocked by a declined order.
      if (charge) charge.paidBy = document.id;
      if (document.body['futurePaymentDate'] || isOnFutureCredit(document)) document.status = DocumentStatuses.accept;
      else payOrDecline(document);
    },
    onRevoked: freeCharge,
  });

  publicService(bank, DictionaryTypes.kbk, classificationCodes);

  /** Compares a payment to the budget with the charge that it names. */
  app.get<{ Querystring: { platpor_id?: string } }>(
    at(`${EndPoints.ClientRestPath}documents/${DocumentTypes.gis_gmp_request}`),
    ({ query, company }) => {
      const { body } = documentsOf(bank).get(company.id, query.platpor_id);
      return { ...compareWithCharge(bank, company.id, body) };
    },
  );

  app.get(at(BankruptPaymentEndPoints.Instance.Purposes), (): BankruptInformationDto => ({
    paymentForBankruptDicElement: bankruptPurposes,
  }));

  /** Makes the deferred payments, as if their day had come. */
  function payDue(): void {
    // Dates in this form sort as text in calendar order, so '2025-03-09' is due on '2025-03-10',
    // and days missed while the server was down are caught up. An order without a date becomes
    // 'undefined', which sorts after the digits and is never due.
    const today = dayjs().format('YYYY-MM-DD');
    const isDue = ({ type: kind, status, body }: BankDocument) =>
      kind === type && status === DocumentStatuses.accept && String(body['futurePaymentDate']) <= today;
    // Orders on a future credit are skipped because checkCover lets them through without looking
    // at the money. A processed order leaves the accepted status, so the next run doesn't pay it
    // twice.
    for (const document of documentsOf(bank).all) if (isDue(document) && !isOnFutureCredit(document)) payOrDecline(document);
  }
  // An unreferenced timer doesn't keep the process alive by itself; closing the app stops it.
  const everyMinute = setInterval(payDue, 60_000).unref();
  app.addHook('onClose', async () => clearInterval(everyMinute));
});

/** Such an order waits until the company has got the credit. */
function isOnFutureCredit({ body }: BankDocument): boolean {
  return body['creditContractNum'] === futureCredit;
}

function isPayer({ currency, status, type: kind }: Entry<AccountDto>): boolean {
  // Accounts in other currencies, accounts with a status other than NEW and conversion accounts
  // are not offered for ruble payments.
  return currency === 'RUB' && status === ProductStatusType.NEW && kind !== AccountTypes.CONVERSION;
}

function toPayee(order: PaymentOrderDto): Party {
  // A BIK that isn't in the directory leaves the bank's name, place and account undefined; the
  // payment's other details are still filled in.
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
  // Only orders created today that are paid or waiting count, so drafts and declined ones cause no
  // warning. All four fields must be strictly equal: the same amount and accounts with another
  // description is a different payment.
  return orders.some(
    ({ body, status, createdAt }) =>
      [DocumentStatuses.end, DocumentStatuses.accept].includes(status) &&
      dayjs(createdAt).format('YYYY-MM-DD') === today &&
      (['amount', 'accId', 'corrAccNumber', 'description'] as const).every((field) => body[field] === order[field]),
  );
}
