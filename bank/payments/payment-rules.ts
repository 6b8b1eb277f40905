/*
 * Decides whether a payment order may be sent, and refuses it with one message if not. The checks
 * are rows of a condition and its text, built from the order, the payer's account and the bank
 * directory, with extra rows for payments to the budget. The first row whose condition is true
 * gives the message, and an order without faults passes silently.
 */
import dayjs from 'dayjs';

import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { isAccBudget, validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import { getCorrAccountFault, russianBanks } from '../contragents/bank-directory';
import { refuse } from '../frame/feature';
import { toCents } from '../ledger/ledger';
import type { Entry } from '../products/books';

const wrongField = 4002;

/**
 * The day limits count from today and include both ends.
 */
export const paymentSettings = {
  docBeforeDays: 10,
  docAfterDays: 10,
  futurePaymentMaxDays: 9,
  maxDescriptionLength: 210,
  cashbackPurposes: 'Кешбэк: реклама;Кешбэк: связь',
};

/** Refuses an order with the first fault that is found. `payer` is undefined if the company doesn't have the account. */
export function checkPayment(order: PaymentOrderDto, payer?: Entry<AccountDto>): void {
  const { amount, corrAccNumber = '', corrBankBik = '', corrFullname, corrType, description = '' } = order;
  const payeeBank = russianBanks.find(({ bik }) => bik === corrBankBik);
  const { docBeforeDays, docAfterDays, futurePaymentMaxDays, maxDescriptionLength } = paymentSettings;

  // The order of the rows is the priority of the messages. The whole table is evaluated before a
  // row is picked, so no row can rely on an earlier one having passed: that is why the payer and
  // the bank are read with `?.`. The negated comparison of the amount also catches NaN, which `<=
  // 0` would let through.
  const faults: [boolean, string][] = [
    [!payer, 'Выберите счёт списания'],
    [payer?.currency !== 'RUB', 'Платёж в рублях можно отправить только с рублёвого счёта'],
    [!(toCents(amount) > 0), 'Укажите сумму'],
    [!corrFullname?.trim(), 'Укажите получателя'],
    [!payeeBank, 'Банк с таким БИК не найден'],
    [!validateRsCheckSum(corrAccNumber, corrBankBik, payeeBank?.typeCode), 'Счёт получателя не соответствует БИК банка'],
    getCorrAccountFault(corrAccNumber, corrBankBik),
    [corrAccNumber === payer?.number, 'Счёт списания и счёт получателя совпадают'],
    [!isBudgetType(Number(corrType)) && isAccBudget(corrAccNumber), 'Платежи на данный счет необходимо создавать через форму В бюджет.'],
    ...getBudgetFaults(order),
    [!description.trim(), 'Укажите назначение платежа'],
    [description.length > maxDescriptionLength, `Назначение платежа длиннее ${maxDescriptionLength} символов`],
    [!isWithin(order.docDate, -docBeforeDays, docAfterDays), 'Дата документа вне допустимого периода'],
    [!isWithin(order.futurePaymentDate, 1, futurePaymentMaxDays), 'Укажите корректную дату исполнения платежа'],
  ];
  const fault = faults.find(([isWrong]) => isWrong);
  if (fault) refuse(400, wrongField, fault[1]);
}

/** The faults of a payment to the budget, which needs additional data about its purpose. */
function getBudgetFaults({ corrType, kbk = '', okato, stat, ground, uin }: PaymentOrderDto): [boolean, string][] {
  // No rows are added for other payees, so the budget fields of their orders aren't checked.
  if (!isBudgetType(Number(corrType))) return [];
  // A KBK that begins with 153 must go with a customs payment and only with it. A customs payment
  // with a KBK on 182 compares true with false and is a fault, while the KBK 0 suits both kinds.
  const isCustoms = Number(corrType) === ContragentTypes.TAMOZH;
  return [
    [!/^(0|[\dA-ZА-Я]{20})$/.test(kbk), 'Укажите КБК: 20 знаков или 0'],
    [kbk !== '0' && isCustoms !== kbk.startsWith('153'), 'Такой КБК не подходит к этому виду платежа'],
    [!/^(0|\d{8}|\d{11})$/.test(okato ?? ''), 'Укажите ОКТМО'],
    [!stat, 'Укажите статус плательщика'],
    [!ground, 'Укажите основание платежа'],
    [!uin, 'Укажите УИН или 0'],
  ];
}

/** Counts the days from today. A missing date is allowed. */
function isWithin(date: string | undefined, first: number, last: number): boolean {
  if (!date) return true;
  // Both sides are cut to the start of the day, so the hour doesn't matter. For the range 1 to 9,
  // today gives 0 and is refused, tomorrow gives 1 and passes. An unreadable date gives NaN, which
  // fails both comparisons.
  const days = dayjs(date).startOf('day').diff(dayjs().startOf('day'), 'day');
  return days >= first && days <= last;
}
