/*
 * Signed-in browser journeys fill in a letter about changed company data and follow it until the
 * simulated bank holds it as a document. The page and the test work on the same `bank`: its faults
 * shape the answers to the page, and its document store shows what arrived for company 1001. One
 * journey meets the obstacles before sending one by one, and the other saves first and signs
 * afterwards from the list of documents.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { chooseOption, press, pressAgain, signBySms } from './steps';

test('new data of a company are sent to the bank by a statement with the fields for the change', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/mail/new-mail');
  await chooseOption(page, 'Категория', 'Сведения о компании');
  await chooseOption(page, 'Подкатегория', 'Изменение сведений о компании');
  await page.getByLabel('Тема').fill('Новый устав');
  await expect(page.getByLabel('Что изменилось')).toBeHidden();
  // The fault must be in place before the next click, because that click makes the app ask the
  // bank which other fields it needs. With `times: 1` the retry gets a normal answer.
  bank.faults = [{ match: 'doc/recalc', times: 1, status: 500 }];
  await page.getByText('Изменились сведения о компании').click();
  await expect(page.getByText('Не удалось узнать, какие ещё сведения нужны банку.')).toBeVisible();
  await press(page, 'Повторить');
  await page.getByText('Прилагаю копии документов').click();
  await press(page, 'Отправить');
  await expect(page.getByText('Поле «Что изменилось» обязательно для заполнения')).toBeVisible();
  await page.getByLabel('Что изменилось').fill('Устав');
  await page.getByLabel('Телефон для связи').fill('9161234567');
  await page.getByLabel('Перечень документов').fill('Устав, 12 листов');
  // All text fields are filled by now, so the missing file is the one thing left that stops the
  // letter.
  await pressAgain(page, 'Отправить', 'Отсутствуют прикрепленные вложения.');
  await press(page, 'Отмена');

  await page.locator('input[type=file]').setInputFiles({ name: 'Устав.pdf', mimeType: 'application/pdf', buffer: Buffer.from('Устав') });
  await pressAgain(page, 'Отправить', 'Код из СМС');
  await signBySms(page, bank);
  await expect(page.getByText('Сообщение отправлено в Банк.')).toBeVisible();
  // `at(-1)` takes the last statement in the store, so older ones would not disturb the check.
  const statement = documentsOf(bank).of('1001', DocumentTypes.vornect_document).at(-1);
  expect(statement).toMatchObject({ attachments: [{ fileName: 'Устав.pdf' }], body: { title: 'Новый устав' } });

  await page.goto(`/cabinet/documents/claim/doc_maker/vornect_document/${statement?.id}`);
  await expect(page.getByText('Приложенные документы')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Устав.pdf' })).toBeVisible();
});

test('a statement that was saved without a signature is signed later', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/mail/new-mail');
  await chooseOption(page, 'Категория', 'Сведения о компании');
  await chooseOption(page, 'Подкатегория', 'Изменение адреса');
  await page.getByLabel('Тема').fill('Переезд');
  await page.getByLabel('Индекс').fill('115093');
  await page.getByLabel('Новый адрес').fill('г. Москва, ул. Дубининская, д. 4');
  await press(page, 'Сохранить без подписи');
  await press(page, 'Да');
  const saved = () => documentsOf(bank).of('1001', DocumentTypes.vornect_document).at(-1)!;
  await expect.poll(() => saved().body['title']).toBe('Переезд');

  // The object is taken once and its status is polled at the end. That works because the bank
  // changes the stored document in place; a copy would keep its old status.
  const statement = saved();
  await page.goto('/cabinet/documents');
  await page.getByRole('tab', { name: 'Заявки' }).click();
  await page.getByText('Заявление', { exact: true }).first().click();
  await press(page, 'Подписать и отправить');
  await expect(page.getByRole('dialog').getByText('Переезд')).toBeVisible();
  await expect(page.getByRole('dialog').getByText('г. Москва, ул. Дубининская, д. 4')).toBeVisible();
  await signBySms(page, bank);
  await expect.poll(() => statement.status).toBe(DocumentStatuses.in_progress);
});
