/*
 * Pays by QR code and by card number in the browser, and makes templates of card transfers. The QR
 * tests draw their own pictures with draw and offer them to a camera or to the file field;
 * expectInvoice then checks that both ways fill in the same payment. The card tests type a number,
 * sign by SMS and compare the page with the bank's documents, ledger or templates. Those lists are
 * read through small functions, so that each call sees the present state.
 */
import { Page } from '@playwright/test';
import { encodeQR } from 'qr';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { ledgerOf } from '../bank/ledger/ledger';
import { createAccountNumber } from '../bank/products/own-bank';
import { templatesOf } from '../bank/templates/template-book';
import { expect, test } from './fixtures';
import { holdBeforeCamera } from './phone';
import { signIn, signInFor, signInOnPhone } from './sign-in';
import { press, signBySms } from './steps';

const companyId = '1001';
/**
 * Returns the bytes of a GIF, which serve both as an uploaded file and, in base64, as the picture
 * before the camera.
 */
const draw = (text: string) => Buffer.from(encodeQR(text, 'gif', { scale: 6 }));

const account = createAccountNumber('40702', '810', '00000007711', '044525417');
/**
 * The sum in the code is in kopecks: 150050 has to appear in the form as 1 500,50. The account is
 * made for the BIK given beside it.
 */
const invoice =
  `ST00012|Name=ООО «Новая земля»|PersonalAcc=${account}|BankName=АО «Меридиан Банк»|BIC=044525417|Sum=150050|` +
  'Purpose=Оплата по счёту № 18|PayeeINN=7736050003|KPP=773601001';

async function expectInvoice(page: Page): Promise<void> {
  await expect(page.getByRole('combobox', { name: 'Получатель' })).toHaveValue('ООО «Новая земля»');
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('1 500,50');
  await expect(page.getByLabel('Назначение платежа')).toHaveValue('Оплата по счёту № 18');
}

test('the QR code of an invoice fills in a new payment, and a payment that was begun before is kept', async ({ page }) => {
  const create = async (payment: string) => {
    await page.getByRole('tab', { name: 'Создать' }).click();
    await press(page, payment);
  };
  await holdBeforeCamera(page, `data:image/gif;base64,${draw(invoice).toString('base64')}`);
  await signIn(page);
  await create('Юрлицу');
  // The sum of 77 marks this unfinished payment, so that it can be recognised after the QR code
  // has opened another one.
  await page.getByLabel('Сумма перевода').fill('77');
  await create('Платёж по QR-коду');
  await expectInvoice(page);
  // The payment from the QR code is kept, too, and is shown first.
  await page.getByRole('tab', { name: 'История' }).click();
  // The new address is awaited before going back; otherwise the step back could start from the
  // form itself and leave it.
  await expect(page).toHaveURL(/documents/);
  await page.goBack();
  await expectInvoice(page);
  await press(page, 'Отмена');
  await press(page, 'Закрыть');
  // With the QR payment cancelled, the earlier one must come up again. Its empty payee shows that
  // nothing from the invoice has got into it.
  await create('Юрлицу');
  await expect(page.getByLabel('Сумма перевода')).toHaveValue('77,00');
  await expect(page.getByRole('combobox', { name: 'Получатель' })).toHaveValue('');
});

test('without a camera a picture can be read, and a QR code that is no payment is refused', async ({ page }) => {
  await holdBeforeCamera(page);
  await signIn(page);
  await page.goto('/cabinet/operations/qr-scanner');
  await expect(page.getByText('Необходимо разрешение на использование камеры')).toBeVisible();
  await press(page, 'Отмена');

  const upload = (name: string, buffer: Buffer) =>
    page.getByLabel('Загрузить изображение').setInputFiles({ name, mimeType: 'image/gif', buffer });
  // One file is a readable QR code without a payment, the other is three bytes that are no
  // picture. Both must end in the same message.
  for (const [name, buffer] of [
    ['hello.gif', draw('hello')],
    ['no-picture.gif', Buffer.from('GIF')],
  ] as const) {
    await upload(name, buffer);
    await expect(page.getByText('Некорректный QR-код')).toBeVisible();
    await press(page, 'Повторить');
    // The message has to be gone before the next file is tried, or the next pass could take the
    // old message for its own.
    await expect(page.getByText('Некорректный QR-код')).toBeHidden();
  }
  await upload('invoice.gif', draw(invoice));
  await expectInvoice(page);
});

test('a phone’s camera that was refused reads the code once its user has allowed it in the settings', async ({ page, bank }) => {
  // The picture is there from the start, but the camera is refused at first, which the message
  // below confirms.
  await holdBeforeCamera(page, `data:image/gif;base64,${draw(invoice).toString('base64')}`, 1);
  const phone = await signInOnPhone(page, bank);
  await phone.openLink('https://bank.example/cabinet/operations/qr-scanner');
  const refusal = page.getByText('Необходимо разрешение на использование камеры');
  await expect(refusal).toBeVisible();
  // Leaving and coming back stands for the visit to the settings. No button is pressed afterwards,
  // so the scanner has to try the camera again by itself.
  await phone.pause();
  await phone.resume();
  await expectInvoice(page);
  await expect(refusal).toBeHidden();
});

test('a transfer goes to a card by its number, which only the bank can decrypt', async ({ page, bank }) => {
  const transfers = () => documentsOf(bank).of(companyId, DocumentTypes.card_b2c_transfer);
  // The number of transfers before the test; what follows it in the list later is the test's own.
  const first = transfers().length;
  await signIn(page);
  await page.goto('/cabinet/payments');
  await page.getByText('По номеру карты').click();
  await page.getByLabel('Сумма перевода').fill('5000');
  await page.getByLabel('Номер карты получателя').fill('4111111111111111');
  await press(page, 'Подписать и отправить');
  await expect(page.getByRole('alertdialog').getByText('Банк этой карты не принимает переводы')).toBeVisible();
  await press(page, 'Ок');
  // The refusal is shown twice: first as an alert, then as a text that stays in the form after the
  // alert is closed.
  await expect(page.getByRole('paragraph').getByText('Банк этой карты не принимает переводы')).toBeVisible();
  await page.getByLabel('Номер карты получателя').fill('2200990000000006');
  await expect(page.getByText('АО «Меридиан Банк»')).toBeVisible();
  // This is the only card that can pay.
  await expect(page.getByText('*4455')).toBeVisible();
  await expect(page.getByText('60,00')).toBeVisible();
  // Without the price the transfer can't be signed; the next try asks for it again.
  bank.faults = [{ match: 'mode=commission', times: 1, status: 503 }];
  await press(page, 'Подписать и отправить');
  await press(page, 'Ок');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);

  await expect(page.getByText('Платеж подписан и отправлен в банк.')).toBeVisible();
  await expect(page.getByText('2200****0006').first()).toBeVisible();
  const [paid] = transfers().slice(first);
  // The whole body is searched as text, so the full number would be found in any field, however
  // deep.
  expect(JSON.stringify(paid.body)).not.toContain('2200990000000006');
  const movements = ledgerOf(bank)
    .postings({ companyId })
    .filter(({ documentId }) => documentId === paid.id);
  // The ledger counts in kopecks: 5000,00 is taken as -500000 and the fee of 60,00 as -6000, in
  // this order. Exact equality also rules out a posting left by the failed try.
  expect(movements.map(({ cents }) => cents)).toEqual([-5000_00, -60_00]);

  await press(page, 'Копировать');
  // The body doesn't hold the full number, so the copy shows a masked one as the field's hint.
  await expect(page.getByPlaceholder('2200 **** **** 0006')).toBeVisible();
  await expect(page.getByText('АО «Меридиан Банк»')).toBeVisible();
});

test('a transfer to a card that needs two signatures waits for the second one', async ({ page, bank }) => {
  await signInFor(page, bank, 'Орлов и партнёры');
  await page.goto('/cabinet/operations/b2c');
  await page.getByLabel('Номер карты получателя').fill('2200990000000006');
  await page.getByLabel('Сумма перевода').fill('700');
  await press(page, 'Сохранить');
  await press(page, 'Подписать');
  await signBySms(page, bank);
  await expect(page.getByText('Ждёт других подписей')).toBeVisible();
  // One signature is given, yet the transfer keeps the status "new", because the second is still
  // awaited.
  expect(documentsOf(bank).of('2001', DocumentTypes.card_b2c_transfer)).toMatchObject([{ status: 'new' }]);
});

test('a template of a card transfer is made, changed and deleted', async ({ page, bank }) => {
  // Gives pairs of name and sum. As a function it can also be handed to poll, which calls it again
  // until the list is as expected.
  const names = () =>
    templatesOf(bank)
      .of(companyId)
      .map(({ description, body }) => [description.name, body['amount']]);
  await signIn(page);
  await page.goto('/cabinet/template/create/b2c');
  await page.getByLabel('Номер карты получателя').fill('2200990000000006');
  await page.getByLabel('Сумма перевода').fill('700');
  await page.getByLabel('Название шаблона').fill('Курьер');
  await press(page, 'Сохранить шаблон');
  await expect(page.getByText('Шаблон создан')).toBeVisible();
  // The exact list requires that the company starts without templates. The next step relies on
  // this too, since it takes the first one.
  expect(names()).toEqual([['Курьер', 700]]);

  const [{ id, type }] = templatesOf(bank).of(companyId);
  await page.goto(`/cabinet/template/create/b2c/${id}/${type}?template=edit`);
  await page.getByLabel('Название шаблона').fill('Курьер в пятницу');
  await page.getByLabel('Сумма перевода').fill('900');
  await page.getByLabel('Добавить в избранное').click();
  await press(page, 'Сохранить изменения');
  await expect(page.getByText('Шаблон изменен')).toBeVisible();
  // There is still a single entry, so the change went into the same template and didn't add a
  // second. Its id also stays valid for the deletion.
  expect(names()).toEqual([['Курьер в пятницу', 900]]);
  expect(templatesOf(bank).of(companyId)[0].description.favourites).toBe(true);

  await page.goto(`/cabinet/template/create/b2c/${id}/${type}?template=edit`);
  await press(page, 'Удалить');
  await press(page, 'Да, удалить');
  await expect.poll(names).toEqual([]);
});
