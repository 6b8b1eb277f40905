/*
 * Checks outgoing SBP transfers between companies, books them in the ledger and files the matching
 * incoming document for the payee. A payment starts with beginPayment, which ties a new reference
 * to a company and a code in a map kept by the bank. checkTransfer finds that entry through
 * internalTxRef and returns the code; checkCover and pay both run it before they use the ledger.
 * completeTransfer supplies the account number, payer name and inn that the later steps read from
 * the document. pay and payFromOutside each book the money, mark the code as paid and end in
 * receive.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SbpOutgoingOrderDto } from 'corvane/sbp-b2b/outgoing/sbp-outgoing-payment.dto';
import { BankDocument, documentsOf } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { ledgerOf, Movement, Party, toCents } from '../ledger/ledger';
import { toFee } from '../payments/fees';
import { toText } from '../products/books';
import { findCode, markPaid, PaymentCode } from './payment-codes';
import { connectionOf } from './sbp-connections';

const wrongField = 4002;

/** The company and the code of each payment that was started. */
const begunPayments = (bank: Bank) => bank.keep('sbp-begun-payments', () => new Map<string, { companyId: string; codeId: string }>()).value;

export function beginPayment(bank: Bank, companyId: string, codeId: string): string {
  const payments = begunPayments(bank);
  // The number comes from the size of the map: the first payment gets TX0000000001, the tenth
  // TX0000000010. Entries have to stay in the map, because after a removal the next reference
  // would repeat one that exists and overwrite it.
  const reference = `TX${String(payments.size + 1).padStart(10, '0')}`;
  payments.set(reference, { companyId, codeId });
  return reference;
}

/** Half a percent of the amount, in rubles. */
export function getCommission(amount: unknown): number {
  // Rounds to whole cents before the limits of 10 and 1500 rubles apply. 12 345.67 gives 1 234 567
  // cents, 0.5% of that is 6172.835, rounded to 6173, so 61.73. The lower limit holds up to 2 000
  // rubles, the upper one from 300 000.
  return Math.min(1500, Math.max(10, Math.round(toCents(Number(amount)) * 0.005) / 100));
}

export function checkTransfer(bank: Bank, transfer: SbpOutgoingOrderDto, companyId: string): PaymentCode {
  const begun = begunPayments(bank).get(transfer.internalTxRef ?? '');
  // Covers an unknown reference as well as one that was begun for another company. Past this line
  // begun is defined.
  if (begun?.companyId !== companyId) refuse(400, wrongField, 'Платёж устарел. Откройте QR-код заново');
  // Only a finished document uses up the reference. The document being paid doesn't block itself,
  // since pay sets its status after this check.
  const isDone = ({ body, status }: BankDocument) => body['internalTxRef'] === transfer.internalTxRef && status === DocumentStatuses.end;
  if (documentsOf(bank).of(companyId, DocumentTypes.outgoing_sbp_transfers_b2b).some(isDone))
    refuse(409, 4091, 'Этот платёж уже отправлен');
  const code = findCode(bank, begun.codeId);
  const { qrcPayAmount } = code.info;
  if (!findPayer(bank, transfer, companyId)) refuse(400, wrongField, 'Выберите счёт, который подключён к СБП');
  // Written as a negation so that NaN is refused too; a test for <= 0 would let it through.
  if (!(toCents(transfer.amount) > 0)) refuse(400, wrongField, 'Укажите сумму');
  // A code without an amount leaves the sum to the payer. Comparing cents makes different
  // spellings of one sum equal, such as 100 and 100.00.
  if (qrcPayAmount && toCents(qrcPayAmount) !== toCents(transfer.amount)) refuse(400, wrongField, 'Сумма не соответствует QR-коду');
  if (!transfer.description?.trim()) refuse(400, wrongField, 'Укажите назначение платежа');
  return code;
}

/** Replaces the data that the bank itself knows, whatever the app has sent. */
export function completeTransfer(bank: Bank, transfer: SbpOutgoingOrderDto, companyId: string): SbpOutgoingOrderDto {
  const { fullName, inn, kpp } = bank.company(companyId)!;
  const commission = getCommission(transfer.amount);
  // The spread has to come first, so that the bank's values win over fields of the same name from
  // the app. For 10 000 rubles the commission is 50.00 and amountAll is made from 1 005 000 cents.
  return {
    ...transfer,
    accNumber: findPayer(bank, transfer, companyId)?.number,
    accCurrIso: 'RUB',
    commissionAmount: commission.toFixed(2),
    amountAll: toText(toCents(transfer.amount) + toCents(commission)),
    fullname: fullName,
    inn,
    kpp,
  };
}

export function checkCover(bank: Bank, document: BankDocument): void {
  const movements = getMovements(document, checkTransfer(bank, document.body, document.companyId));
  // Checks the sum of all movements, so that an account which covers the transfer but not the fee
  // is noticed before anything is booked. The first movement is the transfer itself, so its payer
  // account is there to read.
  ledgerOf(bank).check({ from: movements[0].from, cents: movements.reduce((sum, { cents }) => sum + cents, 0) });
}

/** Makes the payment at once, as the payee gets the money within seconds. */
export function pay(bank: Bank, document: BankDocument): void {
  const transfer = document.body as SbpOutgoingOrderDto;
  // Checked again right before money moves, as another document with the same reference may have
  // ended in the meantime.
  const code = checkTransfer(bank, transfer, document.companyId);
  for (const movement of getMovements(document, code)) ledgerOf(bank).transfer(movement);
  markPaid(bank, code);
  // From here on checkTransfer refuses this reference with 409.
  document.status = DocumentStatuses.end;
  const sbpRef = `B${document.id.padStart(15, '0')}`;
  document.body = { ...transfer, sbpRef, paymentDate: new Date().toISOString(), redirectUrl: code.redirectUrl };
  const payer = { name: transfer.fullname ?? '', inn: transfer.inn };
  // The ledger key equals the key of the transfer in getMovements, so the payee's document points
  // to the same ledger entry as the payer's.
  receive(bank, code, {
    payer,
    amount: transfer.amount,
    vat: transfer.totalTaxNdsAmount,
    purpose: transfer.description,
    sbpRef,
    ledgerKey: `sbp-${document.id}`,
  });
}

interface Income {
  payer: Pick<Party, 'name' | 'inn'>;
  amount?: number | string;
  vat?: number | string;
  purpose?: string;
  sbpRef: string;
  /** The key of the payment in the ledger. */
  ledgerKey: string;
}

/** A client of another bank pays a client of this bank. */
export function payFromOutside(bank: Bank, codeId: string, payer: Party, amount?: number): void {
  const code = findCode(bank, codeId);
  // Must stand before the ledger transfer: receive does nothing for a code without a request, so
  // the payee would get money without a document.
  if (!code.request) refuse(404, 4041, 'Этот QR-код выпустил другой банк');
  const sum = code.info.qrcPayAmount ?? amount ?? refuse(400, wrongField, 'Укажите сумму');
  const purpose = code.info.rcvPaymentPurpose ?? 'Перевод через СБП';
  // The document count keeps references of one code apart, as receive adds a document after each
  // payment. Code 7 with 12 documents gives A712.
  const sbpRef = `A${code.id}${documentsOf(bank).all.length}`;
  const ledgerKey = `sbp-${sbpRef}`;
  ledgerOf(bank).transfer({ key: ledgerKey, from: payer, to: code.payee, cents: toCents(sum), purpose });
  markPaid(bank, code);
  receive(bank, code, { payer, amount: sum, vat: code.info.rcvSumTax, purpose, sbpRef, ledgerKey });
}

/** Adds the transfer to the payee's incoming ones. */
function receive(bank: Bank, { info, payee, request }: PaymentCode, { amount, ledgerKey, payer, purpose, sbpRef, vat }: Income): void {
  // pay also comes here with codes that have no request. The money has been booked by then, and no
  // incoming document is due.
  if (!request) return;
  documentsOf(bank).add({
    companyId: request.companyId,
    type: DocumentTypes.incoming_sbp_transfers_b2b,
    createdBy: request.createdBy,
    status: DocumentStatuses.end,
    body: {
      accId: request.body['accId'],
      accNumber: payee,
      accCurrIso: 'RUB',
      amount: Number(amount).toFixed(2),
      nds: vat,
      description: purpose,
      fullname: payer.name,
      inn: payer.inn,
      corrInn: payer.inn,
      brandName: info.rcvTSPName,
      paymentDate: new Date().toISOString(),
      sbpRef,
      ledgerKey,
    },
  });
}

/** The transfer and its fee. */
function getMovements({ body, id, number }: BankDocument, { payee }: PaymentCode): Movement[] {
  // Used for both the cover check and the booking, so the two work with the same amounts. The fee
  // is calculated from the amount again and isn't read from commissionAmount.
  const transfer = body as SbpOutgoingOrderDto;
  const from = transfer.accNumber ?? '';
  return [
    {
      key: `sbp-${id}`,
      from,
      to: payee,
      cents: toCents(transfer.amount),
      purpose: transfer.description ?? '',
      documentNumber: number,
      documentId: id,
    },
    ...toFee({ id, number }, from, toCents(getCommission(transfer.amount)), `Комиссия за перевод через СБП № ${number}`),
  ];
}

function findPayer(bank: Bank, { accId }: SbpOutgoingOrderDto, companyId: string) {
  const { accounts } = connectionOf(bank, companyId);
  // The account must belong to the company and also be listed in its SBP connection. accId is
  // turned into text because ids are compared strictly. Without a match the result is undefined,
  // which checkTransfer refuses.
  return productBook(bank, bank.company(companyId)!).accounts.find(({ id, number }) => id === String(accId) && accounts.includes(number));
}
