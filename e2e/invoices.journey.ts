/*
 * Follows invoices and acts from the form through the archive to their correction, mailing and
 * deletion. Each test signs in, works through the page, and compares what the user sees with the
 * bank's own books, read through documentsOf. The books are also written to directly where a long
 * archive is needed. Expected counts such as four archive items depend on the documents that the
 * bank holds at the start of a test.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { chooseOption, press } from './steps';

test('an invoice is issued with its VAT, downloaded, and followed by an act', { tag: '@browser' }, async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/invoices');
  await page.getByText('Выставить счёт').click();
  await press(page, 'Далее');
  await expect(page.getByText('Поле «ИНН» обязательно для заполнения')).toBeVisible();
  await page.getByLabel('Наименование контрагента').fill('аквамарин');
  // Picking a suggestion also has to fill in the tax number, which the next line checks to be ten
  // digits.
  await page.getByRole('option').first().click();
  await expect(page.getByLabel('ИНН', { exact: true })).toHaveValue(/^\d{10}$/);
  await press(page, 'Далее');

  // The locator is evaluated anew at each use, so last() means the added section once there are
  // two.
  const lines = page.locator('section');
  await lines.first().getByLabel('Работа, услуга или товар').fill('Аренда ноутбука');
  await lines.first().getByLabel('Количество').fill('3');
  await lines.first().getByLabel('Цена').fill('1220');
  await chooseOption(page, 'НДС', '22%');
  await press(page, 'Добавить работу (услугу, товар)');
  await lines.last().getByLabel('Работа, услуга или товар').fill('Доставка');
  // The amount is typed with a decimal comma. The quantity is left alone, and the total below
  // counts this line once.
  await lines.last().getByLabel('Цена').fill('500,5');
  await chooseOption(page, 'НДС', 'Без НДС', 1);
  // The price includes VAT: 3 × 1220 = 3660, of which 3660 × 22 / 122 = 660 is tax. The untaxed
  // 500.50 brings the total to 4160.50. In the pattern \s also accepts a non-breaking space, and
  // the s flag lets the dot cross line breaks.
  await expect(page.locator('.total')).toHaveText(/4\s160,50.*660,00/s);
  await press(page, 'Выставить счёт');

  await expect(page.getByText('Счёт выставлен.')).toBeVisible();
  // The wait starts before the press and is not awaited yet; otherwise a quick download could be
  // missed.
  const download = page.waitForEvent('download');
  await press(page, 'Скачать');
  expect((await download).suggestedFilename()).toMatch(/^doc_ids_\d+\.pdf$/);
  const pdf = await (await (await download).createReadStream()).toArray();
  // Latin-1 turns each byte into one character, so the binary file can be searched as text. [^]
  // matches line breaks too, and the parts must come in this order.
  expect(Buffer.concat(pdf).toString('latin1')).toMatch(/Arenda noutbuka[^]*3 660,00[^]*Itogo: 4 160,50[^]*NDS: 660,00/);

  await press(page, 'Создать акт');
  await press(page, 'Далее');
  await expect(page.getByLabel('Работа, услуга или товар').first()).toHaveValue('Аренда ноутбука');
  await press(page, 'Выставить акт');
  await expect(page.getByText('Акт выставлен.')).toBeVisible();
  // The first act in the books is skipped; the second is taken as the one just issued.
  const [, act] = documentsOf(bank).of('1001', DocumentTypes.act);
  expect(act.body).toMatchObject({ product: [{ count: 3, price: 1220 }, { productName: 'Доставка' }] });
  expect(act.body).not.toHaveProperty('accId');
});

test('the archive finds the company’s invoices and acts', async ({ page, bank }) => {
  await signIn(page);
  // Both failures have to be used up before "Повторить" is pressed, or the list would fail again.
  bank.faults = [{ match: 'invoices/list', times: 2, status: 500 }];
  await page.goto('/cabinet/invoices/documents-archive');
  await expect(page.getByText('Не удалось получить счета и акты')).toBeVisible();
  await press(page, 'Повторить');

  const items = page.locator('documents-archive-item');
  await expect(items).toHaveCount(4);
  await expect(page.getByRole('heading', { level: 2 })).toHaveCount(3);
  // Capitals and a part of the name are enough: the search must ignore case. It leaves two of the
  // four items, and the tab then leaves one, so the button below is unambiguous.
  await page.getByLabel('Найти по контрагенту').fill('ГОРИЗОНТ');
  await expect(items).toHaveCount(2);
  await page.getByRole('tab', { name: 'Акты' }).click();
  await expect(items).toHaveCount(1);
  await items.getByRole('button', { name: 'Действия' }).click();
  await page.getByText('Повторить операцию').click();
  await expect(page.getByLabel('Наименование контрагента')).toHaveValue('ООО «Горизонт Медиа»');

  await page.goto('/cabinet/invoices/goods-and-services');
  await page.getByText('Настройка рекламы').click();
  await page.getByLabel('Наименование контрагента').fill('аквамарин');
  await page.getByRole('option').first().click();
  await press(page, 'Далее');
  await expect(page.getByLabel('Работа, услуга или товар')).toHaveValue('Настройка рекламы');

  // A long archive is drawn step by step.
  const books = documentsOf(bank);
  const [{ body }] = books.of('1001', DocumentTypes.invoice);
  // Copies of an existing invoice go straight into the books. Sixty on top of the four items make
  // 64, more than the 50 that are drawn at first.
  for (let count = 0; count < 60; count++) books.add({ companyId: '1001', type: DocumentTypes.invoice, createdBy: 'demo', body });
  await page.goto('/cabinet/invoices/documents-archive');
  await expect(items).toHaveCount(50);
  await press(page, 'Загрузить ещё');
  await expect(items).toHaveCount(64);
});

test('an invoice is corrected, mailed to its customer, and deleted', async ({ page, bank }) => {
  // A function and not a constant, so that each call reads the current state of the books.
  const invoices = () => documentsOf(bank).of('1001', DocumentTypes.invoice);
  await signIn(page);
  await page.goto('/cabinet/invoices/documents-archive');
  const items = page.locator('documents-archive-item');
  await items.filter({ hasText: 'Белов' }).filter({ hasText: 'Счет' }).getByRole('button', { name: 'Действия' }).click();
  await press(page, 'Изменить');
  // The number is kept to find the same invoice in the books after the change.
  const number = await page.getByLabel('Номер').first().inputValue();
  await press(page, 'Далее');
  await page.getByLabel('Цена').fill('26000');
  await press(page, 'Сохранить изменения');
  await expect(page.getByText('Изменения сохранены.')).toBeVisible();
  const corrected = invoices().filter((invoice) => invoice.body['docNumber'] === number);
  // One match for the number shows that the correction replaced the invoice and didn't add
  // another.
  expect(corrected).toMatchObject([{ body: { product: [{ price: 26_000 }] } }]);

  await press(page, 'Отправить на e-mail');
  const sheet = page.getByRole('dialog');
  await sheet.getByLabel('E-mail получателя').fill('belov@example.com');
  // After a failure the entered data are still there.
  bank.faults = [{ match: 'email', times: 1, status: 500 }];
  await press(sheet, 'Отправить');
  await press(page, 'Ок');
  // The address is not typed again, so this succeeds only if the sheet has kept it.
  await press(sheet, 'Отправить');
  await expect(page.getByText('Документ отправлен')).toBeVisible();
  expect(bank.messages[0]).toMatchObject({ channel: 'email', to: 'belov@example.com' });

  const before = invoices().length;
  await press(page, 'Удалить');
  // The confirmation has a button of the same name, so the press is limited to the dialog.
  await press(page.getByRole('alertdialog'), 'Удалить');
  await expect(page).toHaveURL(/documents-archive/);
  await expect(items).toHaveCount(3);
  // The shorter list alone could be a matter of display; this checks that the bank has removed the
  // document.
  expect(invoices()).toHaveLength(before - 1);
});
