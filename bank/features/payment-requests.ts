/*
 * Registers outgoing payment requests with the document engine and settles them once they are
 * sent. The same validation serves as the plain check and as the check at sending; after that the
 * document is either declined with a reason or the money moves through the ledger and the document
 * ends. Validation and settlement look up the payee's account separately, so an account that has
 * stopped qualifying in between leads to a decline and not to a transfer.
 */
import { validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { PaymentReqDto } from 'corvane/payment-order/request/document-payment-req.model';
import { PayConditions } from 'corvane/payment-order/request/pay-conditions.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { getCorrAccountFault, russianBanks } from '../contragents/bank-directory';
import { companyRegistry } from '../contragents/company-registry';
import { BankDocument, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { ledgerOf, Party, toCents } from '../ledger/ledger';
import { toDto } from '../products/books';
import { productBook } from './products';

const type = DocumentTypes.doc_payment_request_outgoing;
/**
 * The limit is inclusive and applies to the untrimmed text: 210 characters pass, 211 are refused,
 * and spaces at the ends count.
 */
const maxDescriptionLength = 210;

/** Payment demands: the payer's bank takes the money from the payer's account, in some cases only with the payer's consent. */
export default feature('payment-requests', ({ bank }) => {
  const accountsOf = (companyId: string) =>
    productBook(bank, bank.company(companyId)!).accounts.filter(
      ({ currency, status }) => currency === 'RUB' && status === ProductStatusType.NEW,
    );
  // Searches only rouble accounts with status NEW, so an account in another currency or state
  // gives undefined, just like an unknown id.
  const payeeOf = (companyId: string, { accId }: PaymentReqDto) => accountsOf(companyId).find(({ id }) => id === String(accId));

  function check(body: PaymentReqDto, companyId: string): void {
    const { acceptTerm, amount, corrAccNumber = '', corrBankBik = '', corrFullname, corrInn, description = '', payCondition } = body;
    const payerBank = russianBanks.find(({ bik }) => bik === corrBankBik);
    // A missing condition becomes NaN, which equals neither enum value, so it ends in the fault
    // about the payment condition.
    const isAsked = Number(payCondition) === PayConditions.withAcceptance;
    const payee = payeeOf(companyId, body);
    // Every row is evaluated before one is chosen, so each expression must cope with a missing
    // payee, bank or text. That is why the optional chaining and the defaults above are needed.
    const faults: [boolean, string][] = [
      [!payee, 'Выберите счёт зачисления'],
      [!corrFullname?.trim() || !corrInn, 'Укажите плательщика'],
      [!payerBank, 'Банк с таким БИК не найден'],
      [!validateRsCheckSum(corrAccNumber, corrBankBik, payerBank?.typeCode), 'Счёт плательщика не соответствует БИК банка'],
      getCorrAccountFault(corrAccNumber, corrBankBik),
      [corrAccNumber === payee?.number, 'Счёт плательщика и счёт зачисления совпадают'],
      [!(toCents(amount) > 0), 'Укажите сумму'],
      [!description.trim(), 'Укажите назначение платежа'],
      [description.length > maxDescriptionLength, `Назначение платежа длиннее ${maxDescriptionLength} символов`],
      [!isAsked && Number(payCondition) !== PayConditions.withoutAcceptance, 'Выберите условие оплаты'],
      [isAsked && !(Number(acceptTerm) > 0), 'Укажите срок для акцепта'],
    ];
    // The order of the rows decides the message: with neither a payee account nor an amount, the
    // user reads only about the account.
    const fault = faults.find(([isWrong]) => isWrong);
    if (fault) refuse(400, 4002, fault[1]);
  }

  /** The reason why the payer's bank refuses the payment. */
  function findObstacle({ corrAccNumber = '', corrInn, payCondition }: PaymentReqDto): string | undefined {
    // For this bank's own clients there is no way yet to give their consent, so the payment is refused.
    const isOwnClient = bank.companies.some((company) =>
      productBook(bank, company).accounts.some(({ number }) => number === corrAccNumber),
    );
    if (isOwnClient) return 'Плательщик не дал согласия на списание';
    // A payer whose INN isn't in the registry counts as willing, so the payment goes through.
    const isUnwilling = companyRegistry.find(({ inn }) => inn === corrInn)?.isDistrusted;
    if (!isUnwilling) return undefined;
    return Number(payCondition) === PayConditions.withAcceptance ? 'Плательщик отказался от акцепта' : 'На счёте плательщика нет денег';
  }

  function collect(document: BankDocument): void {
    const body = document.body as PaymentReqDto;
    const payee = payeeOf(document.companyId, body);
    const obstacle = payee ? findObstacle(body) : 'Счёт зачисления закрыт';
    // A missing payee always has an obstacle text as well; testing it here also lets the compiler
    // treat payee as present below.
    if (!payee || obstacle) {
      document.status = DocumentStatuses.decline;
      document.declineInfo = obstacle ?? '';
      return;
    }
    // The key is derived from the document id, so document 17 gets request-17.
    const ledgerKey = `request-${document.id}`;
    ledgerOf(bank).transfer({
      key: ledgerKey,
      from: toPayer(body),
      to: payee.number,
      cents: toCents(body.amount),
      purpose: body.description ?? '',
      documentNumber: document.number,
      documentId: document.id,
      kind: '02',
    });
    // The key and the final status are written after the transfer, so a transfer that throws
    // leaves neither behind.
    document.body = { ...document.body, ledgerKey };
    document.status = DocumentStatuses.end;
  }

  registerDocument(bank, {
    type,
    title: 'Платёжное требование',
    check,
    // Repeats the whole check, because accounts may have changed since the document was saved.
    checkSending: ({ body, companyId }) => check(body, companyId),
    onSent: collect,
    products: (companyId) => ({ accId: { accounts: accountsOf(companyId).map(toDto) } }),
    describe: ({ body, companyId }) => ({ accNumber: payeeOf(companyId, body)?.number, currCodeIso: 'RUB' }),
  });
});

function toPayer({ corrAccNumber = '', corrBankBik, corrFullname = '', corrInn, corrKpp }: PaymentReqDto): Party {
  // An unknown BIK leaves the bank's name, place and correspondent account undefined instead of
  // failing.
  const payerBank = russianBanks.find(({ bik }) => bik === corrBankBik);
  return {
    name: corrFullname,
    account: corrAccNumber,
    inn: corrInn,
    kpp: corrKpp,
    bic: corrBankBik,
    bankName: payerBank?.name,
    bankPlace: payerBank?.place,
    correspondentAccount: payerBank?.corrAccount,
  };
}
