/*
 * Checks a payment abroad, debits it together with its fees and records it. One function,
 * getMovements, turns the order into ledger movements; it is used first to check the balances and
 * then to post, so both steps work from the same rules. A draft can be saved unchecked but can't
 * be sent. The fees shown with a document aren't stored in it: they are read back from the ledger.
 */
import { EndPoints } from 'corvane/app/app.end-points';
import { isSet } from 'corvane/core/utils/flag.utils';
import { transliterate } from 'corvane/core/utils/transliterate';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { PayerInfoDto, PaymentOrderCurrDto, TakenChargeDto } from 'corvane/payment-order-curr/payment-order-curr.dto';
import { findAccount } from '../accounts/find-account';
import { codesWithDate } from '../currency/operation-codes';
import { getExchangeFees } from '../currency/exchange-fees';
import { canPay, checkCurrencyPayment, getCharges, getDebitCents, getPaidCurrency, recordPayment } from '../currency/payment-rules';
import { BankDocument, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { ledgerOf, Movement, toCents } from '../ledger/ledger';
import { toFee } from '../payments/fees';
import { toDto, toText } from '../products/books';
import { findForeignBank } from './dictionaries';
import { productBook } from './products';
import { countSignatures } from '../signing/count-signatures';

const type = DocumentTypes.doc_platpor_curr;

/** Payments in foreign currencies, which are made as soon as an order is sent. */
export default feature('currency-payments', ({ app, at, bank }) => {
  /** The payment and the bank's fees. */
  function getMovements({ body, companyId, id, number }: BankDocument): Movement[] {
    const order = body as PaymentOrderCurrDto;
    const company = bank.company(companyId)!;
    const payer = findAccount(bank, company, order.accId);
    // With BEN the fees come from the paying account, and the account chosen for charges isn't
    // looked at.
    const charges = order.chargesType === 'BEN' ? payer : findAccount(bank, company, order.chargesAccId);
    const cents = toCents(order.amount);
    const currency = getPaidCurrency(order, payer.currency);
    const fee = getCharges(charges.currency ?? '', order, currency, cents);
    const to = {
      name: order.corrFullname ?? '',
      account: order.corrAccNumber ?? '',
      bic: order.corrBankSwift,
      bankName: findForeignBank(order.corrBankSwift)?.name,
    };
    // Here cents is what leaves the paying account, counted for that account's currency, while
    // receivedCents is the amount written in the order. The key depends only on the document's id,
    // so the same document gives the same key each time.
    const payment: Movement = {
      documentId: id,
      documentNumber: number,
      key: `payment-${id}`,
      from: payer.number,
      to,
      cents: getDebitCents(order, payer.currency),
      receivedCents: cents,
      purpose: order.description ?? '',
    };
    // The operator || is used rather than ??, so an empty account id also falls back to the paying
    // account.
    const conversionCharges = order.chargesType === 'BEN' ? payer : findAccount(bank, company, order.chargesConvAccId || order.accId);
    // Nothing is converted when the account is already in the currency being paid, so there is no
    // fee for it.
    const conversion = currency === payer.currency ? 0 : getExchangeFees(conversionCharges.currency ?? '', { currency, cents }).exchange;
    // Both fees belong to the same document, so the conversion fee passes a key of its own.
    return [
      payment,
      ...toFee({ id, number }, charges.number, fee, `Комиссия за валютный платёж № ${number}`),
      ...toFee(
        { id, number },
        conversionCharges.number,
        conversion,
        `Комиссия за конверсию по платежу № ${number}`,
        `conversion-fee-${id}`,
      ),
    ];
  }

  /** The fees that the bank has taken for the payment. */
  function getTakenCharges(companyId: string, documentId: string): TakenChargeDto[] {
    const taken = ledgerOf(bank)
      .postings({ companyId })
      .filter((posting) => posting.documentId === documentId && posting.kind === '17');
    // Debits are negative in the ledger, so the sign is turned: a posting of -2500 is shown as
    // toText(2500).
    return taken.map(({ cents, currency }) => ({ amount: toText(-cents), currCodeIso: currency }));
  }

  registerDocument(bank, {
    type,
    title: 'Валютный платёж',
    signatures: (document) => countSignatures(bank, document),
    module: DocumentModules.rozuvoz_curr,
    // A draft may be unfinished: it is checked when it is sent.
    check: (body, companyId) => {
      if (!isSet(body['isDraft'])) checkCurrencyPayment(bank, bank.company(companyId)!, body);
    },
    // Both account fields offer the same list, limited to the accounts that canPay accepts.
    products: (companyId) => {
      const accounts = productBook(bank, bank.company(companyId)!).accounts.filter(canPay).map(toDto);
      return { accId: { accounts }, corrAccId: { accounts } };
    },
    settings: {
      OperCodesDateControl: codesWithDate.join(','),
      'ATTACH/FILESIZE_UNIT': 'mb',
      'ATTACH/MAX_FILESIZE': '5',
      'ATTACH/MAX_TOTAL_SIZE': '15',
    },
    checkSending: (document) => {
      // This comes before the full check, so that a draft is refused for being a draft and not for
      // its first unfinished field.
      if (isSet(document.body['isDraft'])) refuse(409, 4091, 'Это черновик: сохраните его как платёж, чтобы отправить');
      checkCurrencyPayment(bank, bank.company(document.companyId)!, document.body);
      const movements = getMovements(document);
      for (const { from } of movements) {
        // Movements from one account are added up before the check. With a payment of 100000 and
        // fees of 1500 and 500 from the same account, 102000 must be available; checked one by
        // one, each could pass although the total doesn't. Fees from another account are checked
        // against that account.
        const cents = movements.filter((one) => one.from === from).reduce((sum, one) => sum + one.cents, 0);
        ledgerOf(bank).check({ from, cents });
      }
    },
    describe: ({ companyId, id }) => ({ takenCharges: getTakenCharges(companyId, id) }),
    // The movements are worked out anew from the order. The payment is recorded and the document
    // ended only after all of the transfers have returned.
    onSent: (document) => {
      for (const movement of getMovements(document)) ledgerOf(bank).transfer(movement);
      recordPayment(bank, document);
      document.status = DocumentStatuses.end;
    },
  });

  /** The company's data in the form that the bank sends to banks abroad. */
  app.get(at(`${EndPoints.ClientRestPath}documents/${type}/payer_info`), ({ company }): PayerInfoDto => {
    // After transliteration only Latin letters, digits, spaces and the signs , . / - are left, so
    // the quotation marks around a company's name drop out.
    const write = (text: string) =>
      transliterate(text)
        .replace(/[^a-z\d ,./-]/gi, '')
        .toUpperCase();
    // The postcode and the city are cut from the start of the address because the city is given in
    // its own field: of "postcode, city, street, house" only "street, house" is left. An address
    // that doesn't begin with digits and a comma stays whole.
    return { name: write(company.shortName), address: write(company.address.replace(/^\d+, [^,]+, /, '')), place: 'MOSCOW, RUSSIA' };
  });
});
