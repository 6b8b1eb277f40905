/*
 * Defines which captioned rows the details of each kind of operation have, and in what order.
 * Small row functions each read one operation and return a row or nothing; `table` joins them into
 * a function that runs them in turn. The tables at the end are lists of these functions, and
 * getTransactionKind picks one by the bank's note.
 */
import { Constants } from 'corvane/core/utils/constants';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CardOperationDto } from './card-operation.dto';
import { CardTransactionParam, CardTransactionParamType } from './card-transaction-param';

/** The rows with the details of an operation. */
export type ParamsTable = (operation: CardOperationDto) => CardTransactionParam[];

/**
 * Undefined means that the operation has no such row.
 */
type Row = (operation: CardOperationDto) => CardTransactionParam | undefined;

/**
 * flatMap drops the empty array that replaces a missing row, so the result holds only real rows in
 * the order of the arguments.
 */
const table =
  (...rows: Row[]): ParamsTable =>
  (operation) =>
    rows.flatMap((row) => row(operation) ?? []);

/**
 * Keeps the row even if the field is missing; its body is then ''.
 */
const always =
  (name: string, key: keyof CardOperationDto): Row =>
  (operation) =>
    new CardTransactionParam(name, String(operation[key] ?? ''));

/**
 * Leaves the row out when the field is undefined or an empty text.
 */
const whenSet =
  (name: string, key: keyof CardOperationDto): Row =>
  (operation) =>
    operation[key] ? always(name, key)(operation) : undefined;

const merchant = always('Торговая точка', 'merchant');
/**
 * Reads the same field as the row above, but under another caption and only if it is filled.
 */
const atm = whenSet('Банкомат', 'merchant');
const account = always('Счет', 'accNum');
const payer = always('Счет списания', 'accNum');
const card = always('Карта', 'cardNum');
const rrn = whenSet('RRN', 'rrn');

/** Only for money that comes back after a purchase or a withdrawal. */
const refund: Row = ({ direction }) => (direction === 'C' ? new CardTransactionParam('Тип операции', 'Возврат') : undefined);

/**
 * Makes a row even without a commission amount, and passes the amount on as received, unparsed.
 */
const commission: Row = ({ comiss, comissCur }) =>
  new CardTransactionParam(
    'Комиссия',
    { amount: comiss, currency: Constants.BaseCode[comissCur ?? ''], hideFractions: true },
    CardTransactionParamType.Money,
  );

/**
 * Leaves the row out for a missing amount, an empty text or the number 0.
 */
const commissionWhenTaken: Row = (operation) => (operation.comiss ? commission(operation) : undefined);

const foreignAmount: Row = ({ transAmount, transCur }) => {
  // Needs both an amount and a currency, and skips the codes '810' and '643'.
  if (!transAmount || !transCur || ['810', '643'].includes(transCur)) return undefined;
  // The two flags work together: 12.50 keeps its fraction, 12.00 is shown as 12.
  const body = {
    amount: parseNumber(transAmount),
    currency: Constants.BaseCode[transCur],
    hideFractions: true,
    showNonZeroFractions: true,
  };
  return new CardTransactionParam('Сумма в валюте', body, CardTransactionParamType.Money);
};

/**
 * The order of the arguments is the order of the rows.
 */
export const CardTransferPurchaseParamsTable = table(merchant, refund, card, foreignAmount, rrn);
export const CardTransferCashIncomeParamsTable = table(atm, account, commissionWhenTaken, card, rrn);
export const CardTransferCashIncomeCommParamsTable = table(atm, account, card, rrn);
/**
 * The commission row is always present here, while the table for cash income has it only when one
 * was taken.
 */
export const CardTransferCashWidrawalParamsTable = table(atm, refund, account, card, commission, rrn);
export const CardTransferCashWidrawalCommParamsTable = table(atm, refund, account, card, rrn);
export const CardTransferCardTransferParamsTable = table(
  whenSet('Карта получателя', 'receiverCard'),
  payer,
  commission,
  card,
  always('Назначение платежа', 'purpose'),
  rrn,
);
export const CardTransferCardRemainsCommParamsTable = table(payer, atm, card, rrn);
export const CardTransferCommParamsTable = table(payer, card, rrn);
export const CardTransferCurrDiffParamsTable = table(payer, card, rrn);
export const CardTransferComissionReturnParamsTable = table(refund, card, rrn);
export const CardTransferOtherParamsTable = table(refund, card, rrn);
