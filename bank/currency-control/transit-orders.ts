/*
 * Carries out a company's order for foreign money that has arrived on its transit account. An
 * order either moves the whole receipt to the company's account in the same currency, or sells at
 * least the mandatory part for rubles. It is tied through parentId to the notice of the receipt,
 * and ending that notice is what keeps a second order from being carried out. Sending checks the
 * order, the quote and the cover before it takes the quote; only then are the movements booked.
 */
import type { TransitPayDto } from 'corvane/currency-control/transit/transit-pay-doc.model';
import { validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { findAccount } from '../accounts/find-account';
import { getCorrAccountFault, russianBanks } from '../contragents/bank-directory';
import { getExchangeFees } from '../currency/exchange-fees';
import { findQuote, QuotedDeal, takeQuote } from '../currency/quotes';
import type { DocumentBody } from '../documents/document-kind';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { ledgerOf, Movement, Party, toCents } from '../ledger/ledger';
import { toFee } from '../payments/fees';
import { currencyControlModule } from './claims';
import { findContract } from './contract-book';

const wrongField = 4002;

/** The percentage of the receipts that must be sold by law. */
export const mandatoryPercent = 20;

/** The orders about money on a transit account. Each receipt can have only one order. */
export function registerTransitOrders(bank: Bank): void {
  const companyOf = (id: string) => bank.company(id)!;
  // The absence of a foreign currency account to credit is what marks an order as a sale.
  const isSale = ({ accCreditId }: TransitPayDto) => !accCreditId;

  // Looks only among the company's own notices. An ended notice is refused as well, so this must
  // be called before the notice's status is changed.
  function findNotice(companyId: string, order: TransitPayDto): BankDocument {
    const notice = documentsOf(bank)
      .of(companyId, DocumentTypes.transfer_to_transit)
      .find(({ id }) => id === String(order.parentId));
    if (!notice) return refuse(404, 4041, 'Уведомление о поступлении не найдено');
    return notice.status === DocumentStatuses.end ? refuse(409, 4091, 'По этому поступлению распоряжение уже исполнено') : notice;
  }

  // The search for the quote and its reservation must both get the deal from here, so that they
  // speak of the same accounts and sums.
  const toDeal = (companyId: string, order: TransitPayDto): QuotedDeal => ({
    rateId: order.rateId,
    accId: order.transAccId,
    creditType: order.transferRurAnotherBank ? '1' : '0',
    sold: findAccount(bank, companyOf(companyId), order.transAccId).currency,
    bought: 'RUB',
    debitCents: toCents(order.amountSellCurr),
    creditCents: toCents(order.amountRub),
  });

  function check(body: DocumentBody, companyId: string): void {
    const order = body as TransitPayDto;
    const company = companyOf(companyId);
    const account = findAccount(bank, company, order.transAccId);
    // The notice, not the order, says how much was received; the sums in the order are measured
    // against it.
    const total = toCents(findNotice(companyId, order).body['amount'] as string);
    if (account.type !== AccountTypes.TRANSIT_CURRENCY) refuse(400, wrongField, 'Это не транзитный счёт');
    if (findNotice(companyId, order).body['accNumber'] !== account.number) refuse(400, wrongField, 'Деньги поступили на другой счёт');
    if (toCents(order.transAmountTotal) !== total) refuse(400, wrongField, 'Сумма не равна поступлению');
    if (!order.operCode) refuse(400, wrongField, 'Укажите код валютной операции');
    // Called only for its refusal when the number isn't in the company's book.
    if (order.dpNum) findContract(bank, company, order.dpNum);
    // A plain transfer needs the same currency and the full sum; the rules on rates and charges
    // below concern sales alone.
    if (!isSale(order)) {
      if (findAccount(bank, company, order.accCreditId).currency !== account.currency)
        refuse(400, wrongField, 'Выберите счёт в валюте поступления');
      if (toCents(order.amountCredit) !== total) refuse(400, wrongField, 'Сумма не равна поступлению');
      return;
    }
    const sold = toCents(order.amountSellCurr);
    if (sold > total) refuse(400, wrongField, 'Сумма продажи больше поступления');
    // The least sale is rounded to a whole cent. Of 24,000.00 it is 4,800.00; of 1,000.03 it is
    // 20,000.6 cents, so 200.01.
    if (sold < Math.round((total * mandatoryPercent) / 100)) refuse(400, wrongField, 'Необходимо осуществить обязательную продажу');
    // getMovements works out the fees in rubles, so the account that pays them must be in rubles.
    if (findAccount(bank, company, order.chargesAccId).currency !== 'RUB') refuse(400, wrongField, 'Выберите рублёвый счёт для комиссии');
    if (!order.transferRurAnotherBank && findAccount(bank, company, order.recvRurAccId).currency !== 'RUB')
      refuse(400, wrongField, 'Выберите рублёвый счёт');
    if (order.transferRurAnotherBank) checkOtherBank(order);
  }

  // Used both for the check of the cover and for the booking, so what is checked is what gets
  // booked. It changes nothing itself.
  function getMovements({ body, companyId, id, number }: BankDocument): Movement[] {
    const order = body as TransitPayDto;
    const company = companyOf(companyId);
    const from = findAccount(bank, company, order.transAccId);
    const common = { documentId: id, documentNumber: number, purpose: `Распоряжение № ${number} по транзитному счёту` };
    const total = toCents(order.transAmountTotal);
    // A transfer is a single movement without conversion or fees.
    if (!isSale(order))
      return [
        { ...common, key: `transit-${id}`, from: from.number, to: findAccount(bank, company, order.accCreditId).number, cents: total },
      ];
    const [sold, rubles] = [toCents(order.amountSellCurr), toCents(order.amountRub)];
    const charges = findAccount(bank, company, order.chargesAccId).number;
    // The fee depends on the rubles received: 0.15 % of 1,000,000 is 1,500, within the limits of
    // 100 and 15,000. Sending the rubles to another bank adds 32, and both are charged as one sum.
    const fees = getExchangeFees('RUB', { currency: 'RUB', cents: rubles }, order.transferRurAnotherBank ? 'rubles' : undefined);
    const fee = fees.exchange + fees.sending;
    const to = order.transferRurAnotherBank ? toPayee(order, company.fullName) : findAccount(bank, company, order.recvRurAccId).number;
    // What isn't sold goes to the account whose number the transit account carries as its
    // contractId. From a receipt of 24,000 with 4,800 sold, 19,200 go there in a movement with its
    // own key.
    const rest = productBook(bank, company).accounts.find((account) => account.number === from.contractId)?.number;
    return [
      { ...common, key: `transit-${id}`, from: from.number, to, cents: sold, receivedCents: rubles },
      ...(total > sold && rest ? [{ ...common, key: `transit-rest-${id}`, from: from.number, to: rest, cents: total - sold }] : []),
      ...toFee({ id, number }, charges, fee, common.purpose),
    ];
  }

  registerDocument(bank, {
    type: DocumentTypes.doc_transit_pay_doc,
    module: currencyControlModule,
    title: 'Распоряжение по транзитному счёту',
    check,
    // The quote is taken last, so an order that fails an earlier check leaves it unreserved.
    checkSending: (document) => {
      const order = document.body as TransitPayDto;
      check(document.body, document.companyId);
      // This kind of order can't be copied, so the user has to change it.
      const wayOut = 'Удалите подпись, нажмите «Изменить» и узнайте новый курс';
      if (isSale(order)) findQuote(bank, document.companyId, toDeal(document.companyId, order), document.id, wayOut);
      ledgerOf(bank).checkAll(getMovements(document));
      if (isSale(order)) takeQuote(bank, document.companyId, toDeal(document.companyId, order), document.id);
    },
    onSent: (document) => {
      // Comes before the transfers: if another order has ended the notice in the meantime,
      // findNotice refuses and no money is moved.
      findNotice(document.companyId, document.body as TransitPayDto).status = DocumentStatuses.end;
      for (const movement of getMovements(document)) ledgerOf(bank).transfer(movement);
      document.status = DocumentStatuses.end;
    },
  });
}

/**
 * Missing fields become empty strings, so an order without a BIC ends at the first refusal. The
 * account number is then checked against that BIC, and a correspondent account is turned down.
 */
function checkOtherBank({ recvRurAcc = '', recvRurBic = '' }: TransitPayDto): void {
  const payeeBank = russianBanks.find(({ bik }) => bik === recvRurBic) ?? refuse(400, wrongField, 'Банк с таким БИК не найден');
  if (!validateRsCheckSum(recvRurAcc, recvRurBic, payeeBank.typeCode)) refuse(400, wrongField, 'Номер счёта не соответствует БИК банка');
  const [isCorrAccount, fault] = getCorrAccountFault(recvRurAcc, recvRurBic);
  if (isCorrAccount) refuse(400, wrongField, fault);
}

/** The company's own account in another bank. */
function toPayee({ recvRurAcc = '', recvRurBic = '' }: TransitPayDto, name: string): Party {
  // checkOtherBank has already required this bank to exist; the name is merely left out if it
  // isn't found.
  const payeeBank = russianBanks.find(({ bik }) => bik === recvRurBic);
  return { name, account: recvRurAcc, bic: recvRurBic, bankName: payeeBank?.name };
}
