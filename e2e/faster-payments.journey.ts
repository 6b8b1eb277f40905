/*
 * Drives a company's cabinet through faster payments: connecting the service, paying a scanned
 * code, opening payment links on a phone, and creating codes that others pay. A journey gets its
 * page and its bank from the fixtures. The bank runs in the same process as the test, so a journey
 * acts through the page and then reads or changes the bank's documents and accounts directly. That
 * direct access plays the parts the page can't, such as the decision on a claim, a payer at
 * another bank or a signature by somebody else. The bank is reset before each journey, so nothing
 * carries over.
 */
import { Page } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { IChangeType } from 'corvane/sbp-b2b/change/change-type.enum';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { findCode } from '../bank/sbp-b2b/payment-codes';
import { connectionOf } from '../bank/sbp-b2b/sbp-connections';
import { payFromOutside } from '../bank/sbp-b2b/transfers';
import { expect, test } from './fixtures';
import { Phone } from './phone';
import { enterPassword, pin, setPin, signIn, signInFor, signInOnPhone } from './sign-in';
import { signBySms } from './steps';

const { incoming_sbp_transfers_b2b, outgoing_sbp_transfers_b2b, payment_link_request, service_sbp_b2b_request } = DocumentTypes;

/**
 * Picks an option in a field whose list opens as a dialog. The option is looked up inside the
 * dialog, so an equal text on the page behind isn't hit. A string name also matches as part of a
 * longer one, hence the first match is taken.
 */
async function choose(page: Page, field: string, option: string | RegExp): Promise<void> {
  const dialog = page.getByRole('dialog');
  await page.getByRole('combobox', { name: field }).click();
  await dialog.getByRole('option', { name: option }).first().click();
  // Without this wait the closing list could still cover the next field, or be taken for its
  // dialog when the function is called again at once.
  await expect(dialog).toBeHidden();
}

/** Fills in the form for a QR code. */
async function createCode(page: Page, bank: Bank, vat: RegExp): Promise<void> {
  await choose(page, 'Счёт зачисления', 'Основной');
  await choose(page, 'Торговая точка', /Электромонтаж/);
  await page.getByLabel('Сумма').fill('1000');
  // With 20% the tax is contained in the sum: 1000 × 20 / 120 = 166.67, which the transfer that
  // pays the code must show later.
  await choose(page, 'НДС', vat);
  await page.getByRole('button', { name: 'Подписать и создать' }).click();
  // What follows the signature differs between the journeys (the accounts page, a message about
  // missing signatures, a button to go on), so the callers check it.
  await signBySms(page, bank);
}

// The same button is pressed three times and leads to three places, depending on the claim in the
// bank: no claim gives the offer to connect, a sent one leads to the list of requests, and a
// finished one opens the transfers.
test('a company without faster payments gets the offer to connect, and sends the claim', async ({ page, bank }) => {
  await signInFor(page, bank, 'Орлов и партнёры');
  await page.getByRole('tab', { name: 'Создать' }).click();
  await page.getByRole('button', { name: 'СБП-перевод' }).click();
  await expect(page.getByText('Вам необходимо подключить сервис СБП')).toBeVisible();
  // Names match as parts of longer ones by default, and two letters would easily do so; exact
  // prevents that.
  await page.getByRole('button', { name: 'Да', exact: true }).click();

  await expect(page.getByRole('heading', { level: 1, name: 'Подключение СБП' })).toBeVisible();
  // Unlike the lists that choose handles, this one stays open after a pick and has to be closed
  // with its own button.
  await page.getByRole('combobox', { name: 'Счета для подключения' }).click();
  await page.getByRole('dialog').getByRole('option').first().click();
  await page.getByRole('dialog').getByRole('button', { name: 'Готово' }).click();
  await page.getByLabel('Название торговой точки').fill('Склад на Лесной');
  await page.getByLabel('Адрес торговой точки').fill('г Москва, ул Лесная, д 7');
  await page.getByLabel('Контактное лицо').fill('Орлов Михаил');
  await page.getByLabel('Контактный телефон').fill('9161234502');
  await page.getByLabel('E-mail').fill('orlov@example.com');
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
  await signBySms(page, bank);

  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  await expect(page).toHaveURL(/sbp\/applications/);
  await page.getByRole('button', { name: /Заявление на подключение переводов через СБП/ }).click();
  await expect(page.getByText('Склад на Лесной')).toBeVisible();

  // Sending the claim connects nothing yet: the bank still has no connected account for this
  // company.
  expect(connectionOf(bank, '2001').accounts).toEqual([]);
  // This is the bank's own record, not a copy, so setting its status below changes what the page
  // gets to see.
  const [claim] = documentsOf(bank).of('2001', service_sbp_b2b_request);
  await page.getByRole('tab', { name: 'Создать' }).click();
  await page.getByRole('button', { name: 'СБП-перевод' }).click();
  await expect(page.getByText('Заявка на подключение СБП уже создана')).toBeVisible();
  await expect(page).toHaveURL(/sbp\/applications/);

  // Plays the bank's decision. The page isn't reloaded afterwards, so the app has to notice the
  // new state by itself when the button is pressed again.
  claim.status = DocumentStatuses.end;
  await page.getByRole('tab', { name: 'Создать' }).click();
  await page.getByRole('button', { name: 'СБП-перевод' }).click();
  await expect(page.getByText('Входящие/исходящие переводы')).toBeVisible();
});

test('a scanned code is paid only once, with the VAT and the fee that were shown', { tag: '@browser' }, async ({ page, bank }) => {
  const [account] = productBook(bank, bank.company('1001')!).accounts;
  const before = account.cents;
  // A function, so that it gives the balance at the moment of the call, before and after the
  // payment. The Russian format separates thousands with a non-breaking space, which becomes a
  // plain one here: 1234500 cents give "12 345,00".
  const balance = () => (account.cents / 100).toLocaleString('ru-RU', { minimumFractionDigits: 2 }).replace(/\s/g, ' ');
  await signIn(page);
  // The old balance has to be on the main page first; otherwise the check after the payment
  // wouldn't show that it was refreshed.
  await expect(page.getByText(balance()).first()).toBeVisible();
  // Changes the page without a reload, so that the main page keeps its data.
  await page.evaluate(() => {
    // pushState alone fires no event, so popstate is sent by hand to make the app look at the new
    // address.
    history.pushState({}, '', '/cabinet/sbp/payment/AS100010002');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await choose(page, 'Счёт списания', 'Основной');
  await page.getByLabel('Назначение платежа').fill('За кабель');
  await choose(page, 'НДС', /20%/);
  await page.getByLabel('Сумма перевода').fill('1000');
  // The tax is added to the typed purpose: 1000 × 20 / 120 = 166.67. The rate was chosen before
  // the sum was filled in, so the text has to follow the sum as well.
  await expect(page.getByLabel('Назначение платежа')).toHaveValue('За кабель НДС 166.67 руб.');
  await expect(page.getByText('Комиссия 10,00 ₽')).toBeVisible();
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
  await signBySms(page, bank);

  await expect(page.getByText('Платеж подписан и отправлен в банк.')).toBeVisible();
  await expect(page.getByText('Исполнен')).toBeVisible();
  // 1000 roubles and the fee of 10 make 1010 roubles, counted in cents.
  expect(before - account.cents).toBe(1010_00);
  await page.getByRole('tab', { name: 'Главная' }).click();
  await expect(page.getByText(balance()).first()).toBeVisible();
  const [payment] = documentsOf(bank).of('1001', outgoing_sbp_transfers_b2b);
  expect(payment.body).toMatchObject({ totalTaxNdsAmount: 166.67, takeTaxNds: true, commissionAmount: '10.00' });
  // toMatchObject ignores additional fields, so the absence of this one needs its own check.
  expect(payment.body).not.toHaveProperty('email');

  await page.goto('/cabinet/sbp/documents/outgoing');
  await page.getByRole('button', { name: 'Поиск' }).click();
  // Shows that the search really narrows the list, so that finding the payee by digits afterwards
  // means something.
  await page.getByRole('textbox', { name: 'Название или ИНН' }).fill('такого нет');
  await expect(page.getByText('Документы не найдены')).toBeVisible();
  await page.getByRole('textbox', { name: 'Название или ИНН' }).fill('7811');
  await page.getByText('АО «Северные сети»').click();
  // The wait starts before the click and is awaited after it, as a download that begins at once
  // would otherwise be missed.
  const printed = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Распечатать' }).click();
  await printed;

  await page.getByRole('button', { name: 'Отменить' }).click();
  await page.getByText('Отчёт').click();
  await page.getByRole('combobox', { name: 'Счёт' }).click();
  await page.getByRole('option', { name: 'Основной' }).click();
  const report = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Скачать' }).click();
  expect((await report).suggestedFilename()).toMatch(/\.xls$/);

  await page.goto('/cabinet/sbp/payment/AD100010004');
  await expect(page.getByRole('dialog').getByText('Срок действия QR-кода истёк')).toBeVisible();
});

test('a payment link opens its payment on the phone, both after the log-in and after the PIN', async ({ page, bank }) => {
  const link = 'https://qr.nspk.ru/AS100010002?type=01&bank=100000000007';
  const phone = await Phone.hold(page);
  // Installed before the app is loaded, so that its dates and timers come from the page's
  // controlled clock from the start.
  await page.clock.install();
  await page.goto('/');
  await expect(page.getByPlaceholder('Логин')).toBeVisible();
  await phone.openLink('https://qr.nspk.ru.example.com/AS100010002');
  // Nobody is logged in yet, so the app has to keep the link through the password and the choice
  // of a PIN. The expected address ends right after the code: the link's query must not be carried
  // along.
  await phone.openLink(link);
  await enterPassword(page);
  await setPin(page, bank, phone, /sbp\/payment\/AS100010002$/);
  await expect(page.getByText('Северные сети').first()).toBeVisible();

  // The app is closed, and opened again by the link.
  await page.goto('/');
  await phone.openLink(link);
  await phone.enterPin(pin);
  await expect(page).toHaveURL(/sbp\/payment\/AS100010002$/);

  // The link is opened while the app is running. It is used once, so the next start doesn't open the payment again.
  await page.getByRole('tab', { name: 'Главная' }).click();
  await phone.openLink(link);
  await expect(page.getByLabel('Сумма перевода')).toBeVisible();
  await page.goto('/');
  await phone.enterPin(pin);
  await expect(page).toHaveURL(/cabinet\/main/);
});

test('a payment link leads into the cabinet on the phone also for a company that is not connected', async ({ page, bank }) => {
  const phone = await signInOnPhone(page, bank);
  // All claims are refused, because one that still waits would lead to the list of requests
  // instead of the offer, as in the first journey.
  for (const claim of documentsOf(bank).of('1001', service_sbp_b2b_request)) claim.status = DocumentStatuses.refused;
  await page.goto('/');
  await phone.openLink('https://qr.nspk.ru/AS100010002');
  await phone.enterPin(pin);
  await expect(page.getByText('Вам необходимо подключить сервис СБП')).toBeVisible();
  await page.getByRole('button', { name: 'Отмена' }).click();
  // Declining the offer must not leave the user stuck at the link: the payments page opens, and
  // the tabs work from there.
  await expect(page).toHaveURL(/cabinet\/payments/);
  await page.getByRole('tab', { name: 'Главная' }).click();
  await expect(page).toHaveURL(/cabinet\/main/);
});

test('all transfers can be reached, and one that waits for a signature can be signed from its list', async ({ page, bank }) => {
  // Puts a transfer straight into the bank, finished unless another status is given. This is
  // quicker than paying through the page and leaves the form out of this journey.
  const add = (name: string, status = DocumentStatuses.end) =>
    documentsOf(bank).add({
      companyId: '1001',
      type: outgoing_sbp_transfers_b2b,
      createdBy: 'demo',
      status,
      body: { accId: '1001001', amount: '100', legalName: name },
    });
  // Enough transfers that the list doesn't show them all at first, so the oldest has to be fetched
  // with the button below.
  for (let index = 0; index < 25; index++) add(`Магазин ${index}`);
  const { id } = add('Склад', DocumentStatuses.new);
  await signIn(page);
  await page.goto('/cabinet/sbp/documents/outgoing');
  await page.getByRole('button', { name: 'Загрузить ещё' }).click();
  // The name matches as a part, and index 0 is the one number that is unique that way: "Магазин 1"
  // would also find 10 to 19.
  await page.getByRole('button', { name: 'Магазин 0' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  await page.getByRole('button', { name: /Склад.*На подпись/ }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Подписать и отправить' }).click();
  await expect(page).toHaveURL(new RegExp(`${id}$`));
  // Such a payment belongs to one QR code, so it can't be copied.
  await expect(page.getByRole('button', { name: 'Удалить' })).toBeVisible();
  // A count of zero would also hold while the page is loading, so the check for the delete button
  // has to come first.
  await expect(page.getByRole('button', { name: 'Копировать' })).toHaveCount(0);
});

test('a company creates a code, shares its link and is paid by it', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/sbp/accounts');
  await page.getByText('Одноразовый QR-код и ссылка').click();
  await createCode(page, bank, /20%/);

  await expect(page).toHaveURL(/sbp\/accounts/);
  await page.getByRole('tab', { name: 'Заявки' }).click();
  await page.getByText('QR-коды и ссылки').click();
  await page.getByRole('button', { name: /Одноразовый QR-код/ }).click();
  await page.getByRole('button', { name: 'Скопировать ссылку' }).click();
  await expect(page.getByText('Ссылка скопирована в буфер обмена')).toBeVisible();

  const [code] = documentsOf(bank).of('1001', payment_link_request);
  const payer = { name: 'ООО «Заря»', inn: '7708123450', account: '40702810400000007711' };
  const [account] = productBook(bank, bank.company('1001')!).accounts;
  const before = account.cents;
  // The payer is at another bank, so the payment is made in the bank itself, without the page. The
  // code is found by the id that its document holds.
  payFromOutside(bank, String(code.body['qrcId']), payer);
  // The full 1000 roubles arrive: no fee is taken from the receiver.
  expect(account.cents - before).toBe(1000_00);
  // A one-time code takes a single payment. The call is wrapped in a function so that expect can
  // catch the error, whose text needs to contain only these words.
  expect(() => payFromOutside(bank, String(code.body['qrcId']), payer)).toThrow('уже заплатили');
  expect(documentsOf(bank).of('1001', incoming_sbp_transfers_b2b)[0].body).toMatchObject({ nds: '166.67', amount: '1000.00' });

  // The payment happened outside the page, so the list has to be asked for again.
  await page.getByRole('button', { name: /Обновить список/ }).click();
  await expect(page.getByText('Оплачен')).toBeVisible();
  await page.getByRole('tab', { name: 'Переводы' }).click();
  await expect(page.getByRole('button', { name: /ООО «Заря»/ })).toContainText('1 000,00 ₽');

  // The history shows the transfer and the statement's line as one operation, which needs no signature.
  await page.goto('/cabinet/documents');
  const rows = page.locator('app-history-item').filter({ hasText: 'Заря' });
  await expect(rows).toHaveCount(1);
  await page.locator('app-custom-chip').filter({ hasText: 'На подпись' }).click();
  // Waits for a row under the new filter, as a list that is still loading would also have no row
  // of this payer.
  await expect(page.locator('app-history-item').first()).toBeVisible();
  await expect(rows).toHaveCount(0);
});

test('a code that needs a second signature is signed later, and can’t be paid any more when the company has left the service', async ({
  page,
  bank,
}) => {
  // With two signatures needed, the one given in createCode leaves the code incomplete.
  documentsOf(bank).signaturesNeeded.set(payment_link_request, 2);
  await signIn(page);
  await page.goto('/cabinet/sbp/qr-code?single=false');
  await createCode(page, bank, /Без НДС/);
  await expect(page.getByText('ожидает наложения необходимого количества подписей')).toBeVisible();
  await expect(page).toHaveURL(/sbp\/accounts/);

  await page.getByRole('tab', { name: 'Заявки' }).click();
  await page.getByText('QR-коды и ссылки').click();
  await page.getByRole('button', { name: /Многоразовый QR-код/ }).click();
  const dialog = page.getByRole('dialog');
  await expect(dialog.getByText('Ждёт остальных подписей')).toBeVisible();
  // The user has already signed and the code isn't complete, so neither a second signature nor a
  // link may be offered.
  await expect(dialog.getByRole('button', { name: /Подписать|Скопировать/ })).toHaveCount(0);
  await dialog.getByRole('button', { name: 'Закрыть' }).last().click();

  const [code] = documentsOf(bank).of('1001', payment_link_request);
  // Hands the existing signature to another login, so that the current user can give the missing
  // one.
  code.signatures[0].login = 'expired';
  await page.getByRole('button', { name: /Обновить список/ }).click();
  await page.getByRole('button', { name: /Многоразовый QR-код/ }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Подписать и отправить' }).click();
  await expect(page.locator('app-claim-details').getByText('1 000,00 ₽')).toBeVisible();
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
  await signBySms(page, bank);
  // The payload appears in the bank's record after the signature, at a moment the page doesn't
  // announce, so it is polled.
  await expect.poll(() => code.body['sbpPayload']).toBeTruthy();

  const id = String(code.body['qrcId']);
  expect(findCode(bank, id).info.rcvTSPName).toBe('Электромонтаж');
  const [connection] = documentsOf(bank).of('1001', service_sbp_b2b_request);
  // A copy of the connecting claim keeps its company, type and status, but gets its own id and a
  // body that ends the service. The code itself isn't touched, yet it must stop taking payments.
  documentsOf(bank).add({ ...connection, id: '999999', body: { changeTypeCode: IChangeType.CANCEL_SPB_SERVICE } });
  expect(() => findCode(bank, id)).toThrow('больше не принимает оплату');
});

test('a code of a user who may not send it waits among the requests', async ({ page, bank }) => {
  documentsOf(bank).withoutSending.add('demo');
  await signIn(page);
  await page.goto('/cabinet/sbp/qr-code?single=true');
  await createCode(page, bank, /20%/);
  // For this user the signature is followed by a button that leads to the requests, where the code
  // still waits to be signed and sent.
  await page.getByRole('button', { name: 'Продолжить' }).click();
  await page.getByRole('button', { name: /Одноразовый QR-код/ }).click();
  await expect(page.getByRole('dialog').getByRole('button', { name: 'Подписать и отправить' })).toBeVisible();
});

test('a trade point is renamed by a claim', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/sbp/accounts');
  await page.getByText('Изменить услугу').click();
  await expect(page.getByRole('heading', { name: 'Изменение услуги СБП' })).toBeVisible();
  await choose(page, 'Что изменить', 'Изменение названия торговой точки');
  await choose(page, 'Торговая точка', /Электромонтаж/);
  await page.getByLabel('Новое название').fill('Электромонтаж и ремонт');
  await page.getByRole('button', { name: 'Подписать и отправить' }).click();
  await signBySms(page, bank);
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  await page.getByRole('button', { name: /^№ 2/ }).click();
  await expect(page.getByRole('dialog')).toContainText('Электромонтаж и ремонт');

  // Documents come in the order they were added, so the last one is the claim just sent, while the
  // first is the one that connected the company.
  const [claim] = documentsOf(bank).of('1001', service_sbp_b2b_request).slice(-1);
  claim.status = DocumentStatuses.end;
  // Finishing the claim is enough to change the trade points. The renamed one keeps its place, and
  // no third one is added.
  expect(connectionOf(bank, '1001').merchants.map(({ nameTtTsp }) => nameTtTsp)).toEqual([
    'Монтаж ветроустановок',
    'Электромонтаж и ремонт',
  ]);
});
