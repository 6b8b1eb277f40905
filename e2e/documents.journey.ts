/*
 * Follows documents through copying, signing, sending, revoking, printing and deleting, and breaks
 * the connection at the awkward moments. A test puts a document into the simulated bank, acts on
 * its page as the user, and then checks both the messages and the bank's list of documents. The
 * main concern is that a repeated action never leaves a second copy, request or signature. The
 * browser's clock is under the tests' control, so it has to be installed before the page loads and
 * moved on before each choice of an action on a document's page.
 */
import { readFile } from 'node:fs/promises';
import { Locator, Page } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { BankDocument, documentsOf, registerDocument } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { ledgerOf } from '../bank/ledger/ledger';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { enterSmsCode, press, signBySms } from './steps';

const company = '1001';
/** This type of document has neither a form nor rules of its own. */
const { doc_pay_credit: plain, request_cancel, request_paycontrol_on } = DocumentTypes;

/** Adds a payment to the bank and opens its page. */
async function openPayment(page: Page, bank: Bank, state: Partial<BankDocument> = {}): Promise<BankDocument> {
  registerDocument(bank, { type: plain });
  // The given state comes last and so overrides the defaults. Passing a status opens a payment
  // that the bank already has, and passing attachments opens one with files.
  const payment = documentsOf(bank).add({ companyId: company, type: plain, createdBy: 'demo', body: { amount: 1500 }, ...state });
  // Has to precede the loading of the page, so that the page's timers and dates already belong to
  // the controlled clock.
  await page.clock.install();
  await signIn(page);
  await page.goto(`/cabinet/documents/document-info/rozuvoz/${plain}/${payment.id}`);
  return payment;
}

/** A document's page ignores a second tap within a second, so the clock is moved on first. */
async function choose(page: Page, action: string): Promise<void> {
  await page.clock.fastForward(1000);
  await press(page, action);
}

/** Breaks the connection once: before the bank gets the request, or after it has carried it out. */
async function cut(page: Page, method: string, path: string, when: 'before' | 'after'): Promise<void> {
  let isCut = false;
  // The path becomes part of a regular expression, so a caller can pass a pattern such as .*sign.
  await page.route(new RegExp(`/client/${path}`), async (route) => {
    // Lets other methods and later requests through. Falling back hands them to handlers
    // registered earlier, so several cuts can be active in one test and a used one does no harm.
    if (isCut || route.request().method() !== method) return route.fallback();
    isCut = true;
    // Sends the request and waits for the bank's answer, so the work is done before the page sees
    // a broken connection. Without this line the bank would never hear of it.
    if (when === 'after') await route.fetch();
    return route.abort();
  });
}

/** Reads and closes the message about the result. Waits until it has disappeared, as "back" would only close the message. */
async function read(page: Page, text: string | RegExp): Promise<void> {
  await expect(page.getByText(text)).toBeVisible();
  // The message has one of two buttons. The anchors keep the pattern from matching longer names
  // that merely contain these words.
  await page.getByRole('button', { name: /^(Понятно|Ок)$/ }).click();
  await expect(page.getByText(text)).toBeHidden();
}

const payments = (bank: Bank) => documentsOf(bank).of(company, plain);

test('a document is copied, signed and sent once, however often the connection breaks', async ({ page, bank }) => {
  const original = await openPayment(page, bank);
  const status = (name: string) => expect(page.locator('status:visible')).toHaveText(name);
  const unanswered = 'Банк не ответил';

  // The bank makes the copy, but the page doesn't learn of it. The second tap must lead to that
  // copy and not make another.
  await cut(page, 'POST', 'document/copy', 'after');
  await choose(page, 'Копировать');
  await read(page, unanswered);
  await choose(page, 'Копировать');
  await expect(page).not.toHaveURL(new RegExp(`/${original.id}$`));
  // The bank lists the original first and the copy after it. Anything in others would be a second
  // copy.
  const [, copy, ...others] = payments(bank);
  expect(others).toEqual([]);
  // While the original's page fades away, it still has buttons with the same names, so this waits until only the copy is left.
  await expect(page.locator('document-info:visible')).toHaveText([new RegExp(`Номер документа\\s*${copy.number}\\s`)]);

  await status('На подпись');
  await choose(page, 'Подписать');
  // Enters the code without confirming it, which leaves a moment in which the document can change.
  await enterSmsCode(page, bank);
  // Another window changes the document, so the user must see the change before signing.
  copy.body = { ...copy.body, amount: 99_000 };
  await press(page, 'Подтвердить');
  await read(page, 'Документ изменился, пока вы его подписывали');
  // The refused confirmation must not have signed either the old contents or the new ones.
  expect(copy.signatures).toEqual([]);

  await choose(page, 'Подписать');
  await enterSmsCode(page, bank);
  // Set only after the code has been entered, so that the single cut isn't used up by an earlier
  // POST with the same word in its address.
  await cut(page, 'POST', '.*sign', 'after');
  await press(page, 'Подтвердить');
  // Only the answer was lost: the document is signed.
  await read(page, 'Документ успешно подписан.');
  // Two messages follow each other, and each has to be closed and gone before the next step.
  await read(page, 'Статус подписи обновлен: документ подписан');
  await status('К отправке');
  await choose(page, 'Снять подпись');
  // Removing a signature needs a code too. The document is then signed anew, so that it can be
  // sent.
  await signBySms(page, bank);
  await read(page, 'Подпись успешно удалена.');
  await read(page, 'Статус подписи обновлен: документ не подписан');
  await choose(page, 'Подписать');
  await signBySms(page, bank);
  await read(page, 'Документ успешно подписан.');
  await read(page, 'Статус подписи обновлен: документ подписан');
  await status('К отправке');
  await expect(page.getByText('Электронная подпись верна')).toBeVisible();

  // The bank doesn't get this request, so the status must stay and the user is asked to repeat. In
  // the second cut below the bank has done the work, so the app must report success although the
  // answer was lost.
  await cut(page, 'PUT', 'document/send', 'before');
  await choose(page, 'Отправить');
  await read(page, 'не отправлен в банк. Повторите отправку');
  await status('К отправке');
  await cut(page, 'PUT', 'document/send', 'after');
  await choose(page, 'Отправить');
  await read(page, 'Документ отправлен в обработку.');
  await status('Отправлен');
  // The array pattern also checks the lengths. Of one refused, one removed and one final signature
  // only the last remains, and the original is still new.
  expect(payments(bank)).toMatchObject([{ status: 'new' }, { id: copy.id, status: 'send', signatures: [{ login: 'demo' }] }]);
});

test('a payment at the bank is revoked by one signed request', async ({ page, bank }) => {
  const payment = await openPayment(page, bank, { status: DocumentStatuses.send });
  const requests = () => documentsOf(bank).of(company, request_cancel);
  const dialog = page.getByRole('dialog');

  await choose(page, 'Отозвать');
  await dialog.getByLabel('Причина отзыва').fill('Ошибка в сумме');
  await cut(page, 'POST', 'document/cancel', 'after');
  await dialog.getByRole('button', { name: 'Отозвать' }).click();
  await read(page, 'Банк не ответил');
  // The first press has already created the request at the bank, and only its answer was lost. The
  // second press must use that request, so the bank still holds one.
  await dialog.getByRole('button', { name: 'Отозвать' }).click();
  await expect(dialog.getByText('Код из СМС')).toBeVisible();
  expect(requests()).toHaveLength(1);
  // After a cancelled signature the payment isn't revoked.
  await page.keyboard.press('Escape');
  // Closing the dialog deletes the unsigned request. The function itself is passed, so that each
  // try reads the list again.
  await expect.poll(requests).toEqual([]);

  await choose(page, 'Отозвать');
  await dialog.getByLabel('Причина отзыва').fill('Ошибка в сумме');
  await dialog.getByRole('button', { name: 'Отозвать' }).click();
  // Set before the code is entered, because the app sends the request by itself as soon as it is
  // signed.
  await cut(page, 'PUT', 'document/send', 'before');
  await signBySms(page, bank);
  await read(page, 'не отправлен в банк. Повторите отправку');
  // The request is shown instead of the button. It is already signed and only has to be sent.
  await page.getByText('Заявка подписана, но не отправлена').click();
  await expect(page.getByRole('button', { name: 'Отозвать' })).toHaveCount(0);
  // Opened from the payment, the request has its own page, and this sends it from there. Going
  // back then shows the payment as revoked.
  await choose(page, 'Отправить');
  await read(page, 'Документ отправлен в обработку.');
  await press(page, 'Назад');
  await expect(page.locator('status:visible')).toHaveText('Отозван');
  const [request, ...others] = requests();
  // Comparing one array shows the status, the link to the payment and any surplus requests in a
  // single failure.
  expect([request.status, request.body['cancelDocId'], others]).toEqual(['end', payment.id, []]);

  await page.goto(`/cabinet/documents/document-info/rozuvoz/request_cancel/${request.id}/withDetails`);
  await expect(page.getByText('Ошибка в сумме')).toBeVisible();
  await expect(page.getByText(`Документ № ${payment.number}`)).toBeVisible();
});

test('a signed revocation of a payment for a later day waits for a user who may send it', async ({ page, bank }) => {
  // Takes the right to send from the user but leaves the right to sign, and is set before the
  // sign-in.
  documentsOf(bank).withoutSending.add('demo');
  await openPayment(page, bank, { status: DocumentStatuses.deffered });
  const dialog = page.getByRole('dialog');
  await choose(page, 'Отозвать');
  await dialog.getByLabel('Причина отзыва').fill('Ошибка в сумме');
  await dialog.getByRole('button', { name: 'Отозвать' }).click();
  await signBySms(page, bank);
  await press(page, 'Продолжить');
  await expect(page.getByText('Заявка подписана, но не отправлена')).toBeVisible();
  // The request carries the signature but keeps the status of a document that hasn't been sent.
  expect(documentsOf(bank).of(company, request_cancel)).toMatchObject([{ status: 'new', signatures: [{ login: 'demo' }] }]);
});

test('a revocation signed by another user survives a cancelled signature, and is shown on the payment', async ({ page, bank }) => {
  documentsOf(bank).signaturesNeeded.set(request_cancel, 2);
  const payment = await openPayment(page, bank, { status: DocumentStatuses.send });
  const dialog = page.getByRole('dialog');
  await choose(page, 'Отозвать');
  await dialog.getByLabel('Причина отзыва').fill('Ошибка в сумме');
  await dialog.getByRole('button', { name: 'Отозвать' }).click();
  // Waits for the question about the code, as the request exists at the bank only from then on and
  // is read in the next line.
  await expect(dialog.getByText('Код из СМС')).toBeVisible();
  const [request] = documentsOf(bank).of(company, request_cancel);
  // Writes another user's signature into the bank's record while the dialog is open, so the page
  // can't know of it yet.
  request.signatures.push({ login: 'expired', means: '108', signedAt: new Date().toISOString() });
  // In the test of a single signature this key deletes the request. Here it must stay, as somebody
  // else has already signed it.
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();
  await page.goto(`/cabinet/documents/document-info/rozuvoz/doc_platpor/${payment.id}`);
  await expect(page.getByText('Ждёт остальных подписей')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Отозвать' })).toBeHidden();
  expect(documentsOf(bank).of(company, request_cancel)).toEqual([request]);
});

test('a document is printed, opened with its files, and deleted after a question', { tag: '@browser' }, async ({ page, bank }) => {
  // The file's contents are part of the document in the bank, so no file on the disk is needed.
  const attachments = [{ id: '1', fileName: 'Договор.txt', type: 'text/plain', content: Buffer.from('Договор № 17') }];
  await openPayment(page, bank, { attachments });

  const download = async (button: Locator) => {
    // Starts to wait before the click. If the wait came after it, a quick download could be
    // missed.
    const [file] = await Promise.all([page.waitForEvent('download'), button.click()]);
    // In latin1 each byte becomes one character, so the start of a binary PDF can be compared as
    // text.
    return [file.suggestedFilename(), await readFile(await file.path(), 'latin1')];
  };
  const [name, form] = await download(page.getByRole('button', { name: 'Печать' }));
  expect(name).toMatch(/^doc_ids_\d+\.pdf$/);
  expect(form).toMatch(/^%PDF/);
  // The contents are not compared, since Cyrillic text read as latin1 would be garbled. That the
  // file can be read is enough.
  expect(await download(page.getByRole('button', { name: 'Договор.txt' }))).toEqual(['Договор.txt', expect.any(String)]);

  await choose(page, 'Удалить');
  // A refusal must leave the document, which is checked before it is deleted in earnest.
  await press(page, 'Отмена');
  await expect(page.getByRole('alertdialog')).toBeHidden();
  expect(payments(bank)).toHaveLength(1);

  await cut(page, 'DELETE', 'document/', 'after');
  await choose(page, 'Удалить');
  await press(page, 'Да');
  await read(page, 'Банк не ответил');
  // The bank has deleted the document although the answer was lost, so after the message the page
  // must find it gone.
  await expect(page.getByText('Документ не найден')).toBeVisible();
  expect(payments(bank)).toEqual([]);
});

test("a completed payment has a receipt with the bank's mark", { tag: '@browser' }, async ({ page, bank }) => {
  const executed = ledgerOf(bank).postings({ companyId: company });
  const payment = documentsOf(bank)
    .of(company, DocumentTypes.doc_platpor)
    .findLast(({ id }) => executed.some(({ documentId }) => documentId === id))!;
  await signIn(page);
  await page.locator('ion-tab-button').getByText('История').click();
  const row = page.locator('app-history-item').filter({ hasText: String(payment.body['description']) });
  // Several payments can share a description, so the first matching row is opened.
  await row.first().click();
  const [file] = await Promise.all([page.waitForEvent('download'), press(page, 'Квитанция')]);
  // The search works only because this text stands uncompressed in the PDF. The date is matched by
  // its form, not its value.
  expect(await readFile(await file.path(), 'latin1')).toMatch(/Executed by the bank: \d{4}-\d\d-\d\d/);
});

test('a claim opens from its list and is sent from its page', async ({ page, bank }) => {
  const claim = documentsOf(bank).add({ companyId: company, type: request_paycontrol_on, createdBy: 'demo', body: {} });
  // Needed here as well, because choose moves the clock on.
  await page.clock.install();
  await signIn(page);
  await page.goto('/cabinet/settings/pay-control/history');
  await page.getByRole('button', { name: 'Подключение PayControl' }).click();
  await expect(page.getByRole('heading', { name: 'Заявление на подключение PayControl' })).toBeVisible();
  // The user can decide to keep the claim.
  await choose(page, 'Удалить');
  await press(page.getByRole('alertdialog'), 'Отмена');
  await choose(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await read(page, 'Документ подписан и отправлен в обработку.');
  await expect(page.getByText('Электронная подпись верна')).toBeVisible();
  // The claim is the bank's live record, so it already shows the signature and the final status.
  expect(claim).toMatchObject({ status: 'end', signatures: [{ login: 'demo' }] });
});
