/*
 * Browser journeys take letters through reading, answering, drafting, signing and sending, and
 * compare the screens with the simulated bank. Some tests put letters or applications into the
 * bank's document store first, others let the page create them, and both then read the same store
 * to see the result. Faults set on `bank` apply to requests made afterwards, so they are set just
 * before the step that should fail. The expected counts build on the letters the bank holds at the
 * start, which is why an extra seeded letter changes the badges.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { chooseOption, press, pressAgain, signBySms } from './steps';

/**
 * Returns what the bank holds at the moment of the call, without waiting, so a test first waits
 * for a message on the screen. Comparing the result with an array of one element also proves that
 * no second letter was stored, because array lengths must match.
 */
const written = (bank: Bank) => documentsOf(bank).of('1001', DocumentTypes.mail2bank);
/**
 * `size` is in bytes, not letters: the fill character takes two bytes in UTF-8, so the default 20
 * bytes hold ten of them.
 */
const file = (name: string, size = 20) => ({ name, mimeType: 'text/plain', buffer: Buffer.alloc(size, 'я') });

test('the letters of the bank are found, read and answered, and the badges follow', { tag: '@browser' }, async ({ page, bank }) => {
  await signIn(page);
  const letters = page.getByRole('button', { name: 'Письма' });
  await expect(letters).toContainText('3');
  // Set after the badge has been checked, so that the failure falls on the opening of the list.
  bank.faults = [{ match: 'visual/page', times: 1, status: 500 }];
  await letters.click();
  await expect(page.getByText('Не удалось получить письма')).toBeVisible();
  await press(page, 'Повторить');

  const items = page.locator('mail-item');
  await expect(items).toHaveCount(20);
  await press(page, 'Загрузить еще');
  // The first portion has 20 letters and the second adds the remaining 5.
  await expect(items).toHaveCount(25);
  // An apostrophe in the query must lead to an ordinary empty result and not to an error.
  await page.getByLabel('Слово или фраза для поиска').fill("o'");
  await expect(page.getByText('Письма не найдены')).toBeVisible();
  await page.getByLabel('Слово или фраза для поиска').fill('график');
  await expect(items).toHaveCount(1);
  // Notices can't be answered.
  await expect(items.getByText('Ответить')).toBeHidden();
  // The list shows the last month; a search also finds older letters.
  await page.getByLabel('Слово или фраза для поиска').fill('подтвердите');
  await expect(items).toHaveCount(1);
  // The query has to be emptied, or the unread filter below would work on the search result
  // instead of the whole list.
  await page.getByLabel('Слово или фраза для поиска').fill('');

  await page.getByText('Непрочитанные').click();
  await expect(items).toHaveCount(3);
  // A letter marked as read no longer fits the filter, so its row leaves the list and both numbers
  // go from 3 to 2.
  await items.filter({ hasText: 'График' }).getByText('В прочитанные').click();
  await expect(items).toHaveCount(2);
  await expect(page.getByRole('button', { name: 'Непрочитанные' })).toContainText('2');

  await page.getByText('Просим предоставить документы').click();
  // The wait starts before the click and is awaited after it. If it started later, the download
  // could begin unnoticed and the test would hang until its timeout.
  const download = page.waitForEvent('download');
  await page.getByText('Перечень документов.txt').click();
  expect((await download).suggestedFilename()).toBe('Перечень документов.txt');
  await press(page, 'Ответить');
  await expect(page.getByLabel('Тема')).toHaveValue(/^RE: Просим предоставить/);
  await page.getByLabel('Текст письма').fill('Документы во вложении');
  await page.locator('input[type=file]').setInputFiles(file('Договор.txt'));
  await press(page, 'Отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Сообщение отправлено в Банк.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Договор.txt', exact: true })).toBeVisible();
  expect(written(bank)).toMatchObject([{ status: DocumentStatuses.send, attachments: [{ fileName: 'Договор.txt' }] }]);

  // Several buttons may match this name, and Playwright refuses to click an ambiguous locator, so
  // one has to be picked.
  await page.getByRole('button', { name: 'Назад' }).last().click();
  await page.getByText('Входящие').click();
  await expect(items.filter({ hasText: 'Просим предоставить' }).getByText('Есть ответ')).toBeVisible();
  await page.goto('/cabinet/main');
  // Of the three unread letters one was marked as read in the list and one was opened, which
  // leaves 1.
  await expect(letters).toContainText('1');
});

test('a question about a payment gets the prepared answer', async ({ page }) => {
  await signIn(page);
  await page.goto('/cabinet/mail/list');
  await page.locator('mail-item').filter({ hasText: 'Запрос MT199' }).getByText('Ответить').click();
  await expect(page.getByLabel('Тема')).toHaveValue('Ответ на запрос MT199');
  // The subject belongs to the prepared answer, so the user can read it but not change it.
  await expect(page.getByLabel('Тема')).not.toBeEditable();
  await expect(page.getByLabel('Текст письма')).toHaveValue(/что по платежному поручению №/);
});

test('documents are ordered from the bank by a prepared letter, which the user only signs', { tag: '@browser' }, async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/invoices/delivery');
  // The keys are the labels of the form, so the loop below can find each input by its key.
  const fields = {
    'Какие документы привезти': 'Договор',
    Индекс: '105064',
    Регион: 'Москва',
    Город: 'Москва',
    Улица: 'Покровка',
    Дом: '7',
  };
  for (const [label, value] of Object.entries(fields)) await page.getByLabel(label).fill(value);
  await press(page, 'Продолжить');
  // The letter is put together from the form: index, region, city, street and house, in this
  // order. Region and city are both filled with the same name, so it stands there twice. The `$`
  // proves that nothing follows the address.
  await expect(page.getByLabel('Текст письма')).toHaveValue(/Договор\nАдрес доставки: 105064, Москва, Москва, Покровка, д\. 7$/);
  // A signed letter that hasn't reached the bank can be sent from its own page.
  bank.faults = [{ match: 'document/send', times: 1, status: 500 }];
  await press(page, 'Отправить');
  await signBySms(page, bank);
  await press(page, 'Ок');
  await expect(page.getByText('К отправке')).toBeVisible();
  // No SMS code is asked for this time: the signature was accepted before the sending failed, so
  // just the sending is repeated.
  await press(page, 'Отправить');
  await expect(page.getByText('Документ успешно подписан и отправлен в банк.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Отправить', exact: true })).toBeHidden();
  const download = page.waitForEvent('download');
  await press(page, 'Экспорт');
  // Three waits follow one another: for the download, for its stream, and for the chunks of that
  // stream.
  const pdf = await (await (await download).createReadStream()).toArray();
  // In latin1 each byte becomes one character, so the binary parts of the PDF can't break the
  // search. `[^]*` also crosses line breaks, which `.` would not.
  expect(Buffer.concat(pdf).toString('latin1')).toMatch(/Tema: Dostavka dokumentov[^]*Pokrovka/);
});

test('a draft keeps its files, is changed, and can be sent or deleted from the list', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/mail/new-mail');
  await chooseOption(page, 'Категория', 'Расчетное обслуживание');
  await chooseOption(page, 'Подкатегория', 'Тарифы и комиссии');
  await expect(page.getByText('Все тарифы есть в разделе')).toBeVisible();
  await page.getByLabel('Тема').fill('Комиссия за перевод');
  await page.getByLabel('Текст письма').fill('За что списана комиссия?');
  await page.getByLabel('Ответственный').fill('Новикова Дарья Олеговна');
  const picker = page.locator('input[type=file]');
  // All three files are chosen at once. The refused one must not take the two good ones with it.
  await picker.setInputFiles([file('virus.exe'), file('Выписка.txt'), file('Счет.txt')]);
  await expect(page.getByText('Файл этого типа прикрепить нельзя')).toBeVisible();
  // The user must remove the refused file first, so that they don't believe it was sent.
  await press(page, 'Сохранить без подписи');
  await expect(page.getByText('Уберите файлы, которые нельзя отправить')).toBeVisible();
  await page.getByRole('button', { name: 'Удалить virus.exe' }).click();
  // If one of its files can't be uploaded, the letter isn't saved.
  bank.faults = [{ match: 'mail2bank/attachment', times: 1, status: 500 }];
  await press(page, 'Сохранить без подписи');
  await expect(page.getByText('Ошибка загрузки файла')).toBeVisible();
  // The error is already on the screen, so an empty list here means that no letter without its
  // files was left behind.
  expect(written(bank)).toEqual([]);
  await press(page, 'Ок');
  await pressAgain(page, 'Сохранить без подписи', 'Сообщение создано для дальнейшего подписания и отправки.');

  await page.goto('/cabinet/mail/drafts');
  const draft = page.locator('mail-item');
  await draft.getByText('Комиссия за перевод').click();
  await page.getByRole('button', { name: 'Удалить Счет.txt' }).click();
  await page.getByLabel('Текст письма').fill('За что списаны 100 рублей?');
  await press(page, 'Сохранить без подписи');
  await expect(page.getByText('За что списаны 100 рублей?')).toBeVisible();
  // Two files were uploaded and one was removed, so exactly one remains. The sender was entered
  // before the first save and not touched while editing, so this also shows that a change keeps
  // the other fields.
  expect(written(bank)).toMatchObject([{ body: { mailSender: 'Новикова Дарья Олеговна' }, attachments: [{ fileName: 'Выписка.txt' }] }]);

  await page.getByRole('button', { name: 'Назад' }).last().click();
  // Sending from the list opens a dialog. It is closed without signing, so the letter is still a
  // draft and can be deleted next.
  await draft.getByText('Отправить').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  await draft.getByText('Удалить').click();
  await press(page, 'Да');
  await expect(page.getByText('Нет сообщений')).toBeVisible();
  expect(written(bank)).toEqual([]);
});

test('an application to currency control is revoked by a prepared letter, in which the user only writes the reason', async ({
  page,
  bank,
}) => {
  // The application is put straight into the bank, because this test is about revoking it and not
  // about filling it in. Its id is needed for the address of its page.
  const application = documentsOf(bank).add({
    ...{ companyId: '1001', type: DocumentTypes.dealpass_contr_181, status: DocumentStatuses.in_progress, createdBy: 'demo' },
    body: { conNumber: 'EXP-7', conDate: '2026-03-05' },
  });
  await signIn(page);
  await page.goto(`/cabinet/documents/claim/rozuvoz_curr/dealpass_contr_181/${application.id}`);
  await press(page, 'Отозвать письмом');
  const text = page.getByLabel('Текст письма');
  // The letter takes its data from the application: the stored 2026-03-05 is written as
  // 05.03.2026. The text ends with an open phrase for the reason.
  await expect(text).toHaveValue(/Номер контракта: EXP-7\nДата контракта: 05\.03\.2026\nПо причине:/);
  await expect(page.getByLabel('Тема')).not.toBeEditable();
  // The cursor goes to the end and the reason is typed there. `fill` would replace the prepared
  // text.
  await text.press('Control+End');
  await text.pressSequentially('ошибка в сумме');
  await press(page, 'Отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Сообщение отправлено в Банк.')).toBeVisible();
  // The `$` in the pattern proves that the reason was added after the prepared text.
  expect(written(bank)).toMatchObject([
    { body: { category: 'ВЭД и валютный контроль', description: expect.stringMatching(/ошибка в сумме$/) } },
  ]);
});

test('required letters are shown first, and a statement is sent with its file', async ({ page, bank }) => {
  const formatedDescription = '<ul><li>Прочитайте</li></ul>';
  // The second pair has no `more`, and spreading `undefined` adds nothing. So the first letter has
  // a formatted text beside the plain one, and the second has the plain text alone.
  for (const [caption, more] of [['Новый договор', { formatedDescription }], ['Работы ночью']] as const)
    documentsOf(bank).add({
      ...{ companyId: '1001', type: DocumentTypes.mail2client, status: DocumentStatuses.send, createdBy: 'bank' },
      body: { caption, description: 'Прочитайте, пожалуйста', mailType: '2', requiredReading: true, ...more },
    });
  await signIn(page);
  await expect(page.getByRole('heading', { name: 'Новый договор' })).toBeVisible();
  // A list item is found only if the formatted text was rendered as HTML; tags printed as text
  // would not have this role.
  await expect(page.getByRole('listitem').getByText('Прочитайте')).toBeVisible();
  await press(page, 'Далее');
  await expect(page.getByRole('heading', { name: 'Работы ночью' })).toBeVisible();
  await press(page, 'Прочитано');
  // The two required letters were read in the dialog, so the badge shows the same 3 as without
  // them.
  await expect(page.getByRole('button', { name: 'Письма' })).toContainText('3');

  await page.goto('/cabinet/mail/new-mail');
  await chooseOption(page, 'Категория', 'Другое');
  await chooseOption(page, 'Подкатегория', 'Заявление в свободной форме');
  await page.getByLabel('Тема').fill('Прошу закрыть счёт');
  await page.getByLabel('Текст письма').fill('Заявление во вложении');
  // This first attempt has neither a type of document nor a file, so the app explains what to
  // attach instead of asking for a code.
  await press(page, 'Отправить');
  await expect(page.getByText('приложите Заявление и документы')).toBeVisible();
  await press(page, 'Ок');
  await chooseOption(page, 'Тип документа', 'Заявление');
  await page.locator('input[type=file]').first().setInputFiles(file('Заявление.txt'));
  await pressAgain(page, 'Отправить', 'Код из СМС');
  await signBySms(page, bank);
  await expect(page.getByText('Сообщение отправлено в Банк.')).toBeVisible();
  expect(written(bank)).toMatchObject([{ attachments: [{ fileName: 'Заявление.txt', docTypeCode: '99' }] }]);
});

test('the letters of this morning are in a list that was opened yesterday', async ({ page, bank }) => {
  // The fake clock is installed before the page is opened, so the app starts 86,400,000
  // milliseconds, or 24 hours, in the past.
  await page.clock.install({ time: Date.now() - 86_400_000 });
  await signIn(page);
  await page.getByRole('button', { name: 'Письма' }).click();
  await expect(page.locator('mail-item').first()).toBeVisible();
  const count = page.getByRole('button', { name: 'Непрочитанные' });
  await expect(count).toContainText('3');

  // Added behind the back of the open list, so the page can learn of it only by asking the bank
  // again.
  documentsOf(bank).add({
    ...{ companyId: '1001', type: DocumentTypes.mail2client, status: DocumentStatuses.send, createdBy: 'bank' },
    body: { caption: 'Доброе утро', description: 'Сегодня банк открыт', mailType: '1' },
  });
  // This changes the date that the page sees but runs no timers, so a timer that happens to
  // refresh the list isn't triggered by the jump.
  await page.clock.setSystemTime(Date.now());
  // Stands for the user coming back to the tab, the moment when the app should notice the new day.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.locator('mail-item').filter({ hasText: 'Доброе утро' })).toBeVisible();
  await expect(count).toContainText('4');
});

test('a draft that is full of files gets another one in place of one that it had', async ({ page, bank }) => {
  // `letter` is the stored object itself, so the poll at the end sees its files change.
  const letter = documentsOf(bank).save('1001', 'demo', DocumentTypes.mail2bank, { caption: 'Договоры', description: 'Во вложении' });
  // Four such files make 19,600,000 bytes. The new one has 2,450,000, so the total would be
  // 22,050,000 if the removed file were still counted, but is 17,150,000 without it.
  const size = 4_900_000;
  for (const fileName of ['1.txt', '2.txt', '3.txt', '4.txt'])
    documentsOf(bank).attach(letter, { fileName, type: 'text/plain', content: Buffer.alloc(size) });
  await signIn(page);
  await page.goto('/cabinet/mail/drafts');
  await page.locator('mail-item').getByText('Договоры').click();
  await page.getByRole('button', { name: 'Удалить 1.txt' }).click();
  await page.locator('input[type=file]').setInputFiles(file('5.txt', size / 2));
  await press(page, 'Сохранить без подписи');
  // Polled, because removing the old file and uploading the new one take time after the click. The
  // new file comes last, since it is added to those that remain.
  await expect.poll(() => letter.attachments.map(({ fileName }) => fileName)).toEqual(['2.txt', '3.txt', '4.txt', '5.txt']);
});
