/*
 * Offers steps for journeys that make payments: pressing buttons, choosing from lists, signing
 * with a code from an SMS, and describing an order ready to be stored. The steps act on the page,
 * while the code and the payee are read straight from the bank.
 */
import { Page } from '@playwright/test';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import { contragentBook } from '../bank/contragents/contragent-book';
import { Bank } from '../bank/frame/bank';
import { expect } from './fixtures';

export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** Chooses from the list that a field opens. */
export async function choose(page: Page, field: string, item: string): Promise<void> {
  await page.getByText(field).click();
  await page.getByRole('dialog').getByText(item, { exact: true }).click();
}

/** Signs what the user is asked about. */
export async function signBySms(page: Page, bank: Bank): Promise<void> {
  const dialog = page.getByRole('dialog');
  // Emptied before the SMS is requested, so that the one message awaited below is the new one and
  // its code is valid for this signature.
  bank.messages = [];
  await dialog.getByText('SMS-подпись').click();
  await expect.poll(() => bank.messages.length).toBe(1);
  await dialog.getByRole('textbox').fill(bank.messages[0].code!);
  await press(page, 'Подтвердить');
}

/** An order that the bank accepts, to a company of the directory. */
export function describePayment(bank: Bank, companyId = '1001'): PaymentOrderDto {
  const payee = contragentBook(bank, bank.company(companyId)!).all.find(({ corrType }) => corrType === ContragentTypes.UL)!;
  const [{ accNumber, bankBik }] = payee.accList;
  // The account is the same whatever company is given, so a caller with another company must
  // replace accId.
  return {
    accId: '1001001',
    amount: 5000,
    corrType: payee.corrType,
    corrFullname: payee.fullname,
    corrInn: payee.inn,
    corrKpp: payee.kpp,
    corrAccNumber: accNumber,
    corrBankBik: bankBik,
    description: 'Аренда офиса Без НДС',
  };
}
