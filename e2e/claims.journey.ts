/*
 * Covers claims from both sides: the user reads, filters, signs and revokes them on the page,
 * while the test prepares and checks them in the bank's document engine. `openClaims` leads to the
 * list through the history, and `rows` finds its entries. A result message has to be closed with
 * `read` before the claim beneath it is used again. The test of references also looks into the
 * ledger, to see what was charged.
 */
import { Page } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { ledgerOf } from '../bank/ledger/ledger';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { press, signBySms } from './steps';

/**
 * `:visible` leaves out lists on pages that are still in the DOM but not shown.
 */
const rows = (page: Page) => page.locator('app-claims-list:visible .day button');
const claimsOf = (bank: Bank, type: DocumentTypes) => documentsOf(bank).of('1001', type);

async function openClaims(page: Page, bank: Bank, faults: Bank['faults'] = []): Promise<void> {
  await signIn(page);
  await page.locator('ion-tab-button').getByText('История').click();
  await expect(page.locator('app-history-item').first()).toBeVisible();
  await expect(page.getByText('Загружаем остальные операции…')).toBeHidden();
  // The faults are set after the history has loaded, so that they hit the requests of the claims
  // tab and not those of the sign-in or the operations.
  bank.faults = faults;
  await page.getByRole('tab', { name: 'Заявки' }).click();
}

/** Reads and closes the message about the result. */
async function read(page: Page, text: string): Promise<void> {
  await expect(page.getByText(text)).toBeVisible();
  await page.getByRole('button', { name: /^(Понятно|Ок)$/ }).click();
  // Waiting until the message is gone keeps the next step from pressing a button while the message
  // is still open.
  await expect(page.getByText(text)).toBeHidden();
}

test('claims are grouped by day, filtered by kind and status, and read again after a failure', async ({ page, bank }) => {
  // The bank creates this claim when the user asks for a code. It isn't confirmed yet, so the list leaves it out.
  documentsOf(bank).add({ companyId: '1001', type: DocumentTypes.change_email, body: {}, createdBy: 'demo' });
  await openClaims(page, bank, [{ match: 'document/list/last', times: 1, status: 500 }]);
  await expect(page.getByText('Не удалось загрузить заявки')).toBeVisible();
  await press(page, 'Повторить');
  // An array makes toHaveText check the number and the order of rows as well. There are five rows
  // but four day headings below, so two of the claims share a day.
  await expect(rows(page)).toHaveText([/Велмора Коннект\s*На подпись/, /Проверка контрагентов/, /акции/, /push/, /Заявление/]);
  await expect(page.locator('app-claims-list h2')).toHaveCount(4);

  await press(page, 'Фильтр');
  await page.getByRole('dialog').getByText('Заявка на подключение акции').click();
  await press(page, 'Применить');
  await expect(rows(page)).toHaveText([/акции/]);
  await press(page, 'Фильтр');
  await press(page, 'Сбросить');
  await press(page, 'Фильтр');
  // The text is part of a status, typed in capitals, so the search has to cover statuses and
  // ignore case. The row found is not of the kind chosen before, which shows that the reset
  // worked.
  await page.getByLabel('Название или статус').fill('ОБРАБОТКЕ');
  await press(page, 'Применить');
  await expect(rows(page)).toHaveText([/Проверка контрагентов/]);
});

test('a claim is signed, sent and revoked with a reason, and the list follows', async ({ page, bank }) => {
  await openClaims(page, bank);
  await rows(page).filter({ hasText: 'Велмора' }).click();
  await expect(page.getByText('С возможностью подписания документов в 1С или Saby')).toBeVisible();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await read(page, 'Документ подписан и отправлен в обработку.');
  // A locator is evaluated at each check, so this one reads the status after the signing and again
  // after the revocation.
  const status = page.locator('app-claim-details status');
  await expect(status).toHaveText('В обработке');
  await expect(page.getByText('Электронная подпись верна')).toBeVisible();

  await press(page, 'Отменить операцию');
  await page.getByRole('dialog').getByLabel('Причина отзыва').fill('Передумали');
  await page.getByRole('dialog').getByRole('button', { name: 'Отозвать' }).click();
  // The revocation needs a code of its own; the one that signed the claim doesn't cover it.
  await signBySms(page, bank);
  await read(page, 'Запрос успешно отправлен');
  await expect(status).toHaveText('Отозвана');
  await expect(page.getByText('Причина: Передумали')).toBeVisible();
  // The array has one element, so the revocation must have changed the existing claim and not
  // added a second one of this type.
  expect(claimsOf(bank, DocumentTypes.direct1c_connect_request)).toMatchObject([{ status: DocumentStatuses.revoked }]);

  await press(page, 'Назад');
  await expect(rows(page).filter({ hasText: 'Велмора' })).toHaveText(/Отозвана/);
});

test('a claim shows its status and its files', async ({ page, bank }) => {
  const { credit_req_express, open_card_request } = DocumentTypes;
  // The status is set directly, so both claims are under way from the start and needn't be signed
  // on the page.
  const claim = { companyId: '1001', status: DocumentStatuses.in_progress, createdBy: 'demo' };
  const papers = [{ id: '1', fileName: 'Устав.pdf', type: 'application/pdf', content: Buffer.from('') }];
  documentsOf(bank).add({ ...claim, type: open_card_request, body: { viewCard: '2', ownerFullname: 'Кравцова Анна' } });
  documentsOf(bank).add({ ...claim, type: credit_req_express, body: { amount: 500_000 }, attachments: papers });
  await openClaims(page, bank);
  await rows(page).filter({ hasText: 'экспресс-кредит' }).click();
  await expect(page.getByRole('button', { name: 'Устав.pdf' })).toBeVisible();
  await press(page, 'Назад');
  await rows(page).filter({ hasText: 'карты' }).click();
  await press(page, 'Посмотреть статус');
  // The number and the caption of the step may be separate elements, hence the optional whitespace
  // between them.
  await expect(page.locator('[aria-current=step]')).toHaveText(/3\s*Карта выпускается/);
});

test('two references are ordered by one signature, paid for and answered', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/account/1001002');
  await press(page, 'Лимиты');
  await page.getByRole('dialog').getByText('Заказать справку об ограничениях').click();
  const form = (index: number) => page.locator('enquiry-form').nth(index);
  const choose = async (index: number, field: string, option: string) => {
    // Without `exact`, the name "Счёт" would also match "Счёт списания комиссии", as Playwright
    // looks for a part of the name by default.
    await form(index).getByRole('combobox', { name: field, exact: true }).click();
    await page.getByRole('option', { name: option }).first().click();
  };
  await expect(form(0).getByText('1. Об ограничениях по счету')).toBeVisible();
  // The form comes from the limits dialog with the reference on restrictions already chosen.
  // Choosing another kind shows that this is just a starting value.
  await choose(0, 'Вид справки', 'Об открытых счетах');
  await choose(0, 'Способ получения', 'В электронном виде');
  await choose(0, 'Счёт списания комиссии', 'Основной');
  await expect(form(0).getByText(/Комиссия составит\s*500,00/)).toBeVisible();
  await press(page, 'Добавить справку');
  await choose(1, 'Вид справки', 'Подтверждение открытия счета');
  await choose(1, 'Счёт', 'Основной');
  await choose(1, 'Способ получения', 'В электронном виде');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);

  const enquiries = rows(page).filter({ hasText: 'Запрос справки' });
  await expect(enquiries).toHaveText([/Выполнена/, /Выполнена/]);
  // Amounts are in cents and a charge is negative, so -500_00 is the 500,00 shown in the form. One
  // posting is expected for two references: the second has no fee. The ledger is read once, which
  // works because the check above has waited until both are completed.
  expect(
    ledgerOf(bank)
      .postings({ companyId: '1001' })
      .filter(({ purpose }) => purpose.startsWith('Комиссия за справку')),
  ).toMatchObject([{ cents: -500_00 }]);
  // The last row belongs to the first form: its details show the kind chosen there.
  await enquiries.last().click();
  await expect(page.getByText('Об открытых счетах')).toBeVisible();
  await expect(page.getByText('Справка отправлена на office@severny-veter.example')).toBeVisible();
});
