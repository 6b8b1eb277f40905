/*
 * Drives the card pages of a web bank in a browser through Playwright and checks each result
 * twice: in what the page shows and in the state of a simulated bank. Every test receives a `page`
 * and a `bank`; the page acts through the app, while the test reads and changes the bank's objects
 * directly. Objects taken from the product book are live, so a `card` fetched at the start shows
 * later changes of status. Failures are staged by assigning `bank.faults` before the request that
 * should meet them. As bank state changes behind the page, a test first waits for visible text or
 * polls, and only then reads it.
 */
import dayjs from 'dayjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { closeDueCards, pinsOf } from '../bank/cards/card-claims';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { openCard, press, signBySms, tapTwice } from './steps';

/**
 * Returns the bank's own records, not a snapshot: tests keep a card from here and later see its
 * new `status`, and what they write to it reaches the app. The `!` means the company number has to
 * exist in the bank.
 */
const bookOf = (bank: Bank, company = '1001') => productBook(bank, bank.company(company)!);
const sent = 'Заявка отправлена в банк.';

test('a card is found on its account’s page, blocked temporarily and unblocked again', async ({ page, bank }) => {
  // The reference is taken before anything happens and read again after each step, which works
  // because the bank changes this same object.
  const [card] = bookOf(bank).cards;
  await signIn(page);
  await page.goto(`/cabinet/account/${card.accountId}`);
  await press(page, 'Кравцова Анна *4455');
  await press(page, 'Заблокировать');
  await page.getByText('Временная блокировка карты').click();
  await press(page, 'Подписать и отправить');

  // After a cancelled signature there is neither a block nor a draft.
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  // Polled because the click on the close button returns before the app has finished its work with
  // the bank, so a single read could still find the claim.
  await expect.poll(() => documentsOf(bank).of('1001', DocumentTypes.card_block_request)).toEqual([]);
  expect(card.status).toBe('new');

  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText(sent)).toBeVisible();
  await expect(page.getByText('Временно заблокирована')).toBeVisible();
  // One plain read is enough here, as the page has already shown the new state and the bank must
  // have changed before that.
  expect(card.status).toBe('softblock');

  await press(page, 'Разблокировать');
  await signBySms(page, bank);
  await expect(page.getByText('Активна')).toBeVisible();
  expect(card.status).toBe('new');

  await page.getByText('Лимиты по карте').click();
  await expect(page).toHaveURL(/limits/);
  // Going back has to end on the card's page and not one page further, since the next step needs
  // the block button found there.
  await tapTwice(page.getByRole('button', { name: 'Назад' }).last());
  await press(page, 'Заблокировать');
  await expect(page.getByText('Временная блокировка карты')).toBeVisible();
});

test('an account whose cards can’t be read isn’t shown as one without cards', async ({ page, bank }) => {
  // Only the account's id is needed: the test looks at how the account's page and its list of
  // cards behave while cards can't be read.
  const [{ accountId }] = bookOf(bank).cards;
  await signIn(page);
  // The high count covers repeated reads, so the outage lasts until the test ends it by assigning
  // an empty list.
  const fault = { match: 'custom/card?', times: 99, status: 503 };
  const card = page.getByRole('button', { name: 'Кравцова Анна *4455' });
  // The page may have read again by itself before the button is pressed.
  const recover = () =>
    expect(async () => {
      // Looking first avoids waiting for a retry button that has gone because the cards are
      // already there. The short timeouts make a failed attempt end after about a second, so that
      // `toPass` can start the next one.
      if (!(await card.isVisible())) await page.getByRole('button', { name: 'Повторить', exact: true }).click({ timeout: 1000 });
      await expect(card).toBeVisible({ timeout: 1000 });
    }).toPass();
  // Set before the navigation, so that the very first read of the cards fails.
  bank.faults = [fault];
  await page.goto(`/cabinet/account/${accountId}`);
  await expect(page.getByText('Не удалось загрузить карты')).toBeVisible();
  bank.faults = [];
  await recover();
  await expect(page.getByText('Не удалось загрузить карты')).toHaveCount(0);

  // The same outage returns for an account of another type, where a failed read of cards must not
  // be reported.
  bank.faults = [fault];
  // A transit account never has cards.
  const transit = bookOf(bank).accounts.find(({ type }) => Number(type) === Number(AccountTypes.TRANSIT_CURRENCY))!;
  await page.goto(`/cabinet/account/${transit.id}`);
  // Waiting for the operations first gives the next check its meaning: on a page that is still
  // empty, the absence of an error would prove nothing.
  await expect(page.getByText('Операции по счёту')).toBeVisible();
  await expect(page.getByText('Не удалось загрузить карты')).toHaveCount(0);

  // The separate page of cards words the failure differently from the account's page, but recovers
  // through the same button, so `recover` serves both.
  await page.goto(`/cabinet/account/${accountId}/cards`);
  await expect(page.getByText('Сервис временно недоступен')).toBeVisible();
  bank.faults = [];
  await recover();
});

test('the requisites of a virtual card are sent unless the bank names a fault', async ({ page, bank }) => {
  // Both sides go through `Number`, so the comparison holds whether the mode is stored as a number
  // or as a numeric string. The index is kept instead of the card because `openCard` selects by
  // index.
  const index = bookOf(bank).cards.findIndex(({ cardMode }) => Number(cardMode) === Number(ViewCard.VIRTUAL));
  // Has to precede `openCard`, so that the page already reads a card with the SMS service on and a
  // phone to send to.
  Object.assign(bookOf(bank).cards[index], { smsInform: 1, phoneSmsInform: '79161234567' });
  await openCard(page, bank, { index });
  // `as const` keeps each row a pair of code and text; without it `notice` would have the type
  // string or number, which `getByText` doesn't accept.
  for (const [errorCode, notice] of [
    [0, 'Реквизиты отправлены в SMS'],
    [7, 'Неизвестная ошибка'],
  ] as const) {
    // Both answers come with HTTP status 200 and differ only in `errorCode`, so the app has to
    // judge by the body: 0 gives the success notice, 7 the error. Each round sets its own single
    // answer.
    bank.faults = [{ match: 'card_details_request', times: 1, status: 200, body: { errorCode } }];
    await press(page, 'Запросить реквизиты');
    await expect(page.getByText(notice)).toBeVisible();
  }
});

test('a saved claim blocks the card as soon as it is sent from the history', async ({ page, bank }) => {
  await openCard(page, bank);
  await press(page, 'Заблокировать');
  await page.getByText('Временная блокировка карты').click();
  // Saving stores the claim without a signature, so the card stays as it is until the claim is
  // signed from the history below.
  await press(page, 'Сохранить');
  await expect(page.getByText('Заявка сохранена.')).toBeVisible();

  await page.getByRole('tab', { name: 'История' }).click();
  await page.getByRole('tab', { name: 'Заявки' }).click();
  await page.getByText('Заявка на блокировку карты').click();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await press(page, 'Понятно');
  // Returns step by step through the browser's history instead of loading the card's address
  // afresh. A full load would read everything again and couldn't show whether the open app notices
  // the new status.
  await page.goBack();
  await page.goBack();
  await expect(page.getByText('Временно заблокирована')).toBeVisible();
});

test('a card shows that its block awaits a second signature, and offers no other block', async ({ page, bank }) => {
  // The number applies to the type of document, not to one card, and is set before the claim
  // exists. With two needed, the single signature below leaves the claim waiting.
  documentsOf(bank).signaturesNeeded.set(DocumentTypes.card_block_request, 2);
  await openCard(page, bank);
  await press(page, 'Заблокировать');
  await page.getByText('Временная блокировка карты').click();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);

  await expect(page.getByText('Ждёт остальных подписей')).toBeVisible();
  // The close button shows that the card's actions have been drawn; only then does the absence of
  // the block button on the next line say something.
  await expect(page.getByRole('button', { name: 'Закрыть карту' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Заблокировать' })).toHaveCount(0);
  await page.getByRole('button', { name: /Ждёт остальных подписей/ }).click();
  await press(page, 'Удалить подпись');
  // Removing a signature is itself confirmed by a code from an SMS, just like giving one.
  await signBySms(page, bank);
  // The notices come one after the other, and each has to be dismissed before the next step can go
  // on.
  for (const notice of ['Подпись успешно удалена.', 'документ не подписан']) {
    await expect(page.getByText(notice)).toBeVisible();
    await press(page, 'Понятно');
  }
  await page.goBack();
  // Without its only signature the claim no longer holds the card, so blocking is offered again.
  await expect(page.getByRole('button', { name: 'Заблокировать' })).toBeVisible();
});

test('a block that was signed but not sent waits on the page of its card', async ({ page, bank }) => {
  const card = await openCard(page, bank);
  await press(page, 'Заблокировать');
  await page.getByText('Блокировка карты при утере').click();
  // Fails just the first sending. Signing is a separate step and still succeeds, which leaves a
  // claim that is signed but not sent.
  bank.faults = [{ match: 'document/send', times: 1, status: 500 }];
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await press(page, 'Ок');
  await press(page, 'Понятно');
  const claim = page.getByRole('button', { name: /подписана, но не отправлена/ });
  await expect(claim).toBeVisible();
  // The waiting claim already stands for a block, so a second one must not be offered beside it.
  await expect(page.getByRole('button', { name: 'Заблокировать' })).toHaveCount(0);
  await claim.click();
  await press(page, 'Отправить');
  // Polled because nothing on the page is awaited after the press. A lost card ends as `block`,
  // whereas the temporary kind gives `softblock`.
  await expect.poll(() => card.status).toBe('block');
});

test('a lost card is blocked at the second try and replaced by a new one', async ({ page, bank }) => {
  const { pans } = bookOf(bank);
  const card = await openCard(page, bank);
  // Copies the number as a string now, because the replacement later writes a new one under the
  // same card id.
  const lost = pans[card.id];
  await press(page, 'Заблокировать');
  await page.getByText('Блокировка карты при утере').click();
  bank.faults = [{ match: 'document/send', times: 1, status: 500 }];
  await press(page, 'Подписать и отправить');
  // The signature dialog shows only the first and last four digits of the number.
  await expect(page.getByRole('dialog').getByText('2204********4455')).toBeVisible();
  await signBySms(page, bank);
  await press(page, 'Ок');
  await expect(page.getByText('Заявка подписана, но не отправлена')).toBeVisible();
  // A signature alone changes nothing on the card; the block takes effect once the claim is sent.
  expect(card.status).toBe('new');
  await press(page, 'Отправить');
  await expect(page.getByText('Заявка отправлена в банк')).toBeVisible();
  await press(page, 'Понятно');
  await expect(page.getByRole('paragraph').filter({ hasText: 'Заблокирована' })).toBeVisible();

  await press(page, 'Перевыпуск карты');
  await expect(page.getByText('Банк выпустит карту с другим номером')).toBeVisible();
  await page.getByLabel('Доверенный номер телефона').fill('9031112244');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Активна')).toBeVisible();
  // The card keeps its id and its page, and only the number behind it changes, so the comparison
  // needs the copy taken at the start.
  expect(pans[card.id]).not.toBe(lost);
});

test('the history of a card can be searched and filtered, and shows the details of an operation', async ({ page, bank }) => {
  // The first read of the history fails, and the retry button then gets the real list, as the
  // fault is good for one request.
  bank.faults = [{ match: 'card/history', times: 1, status: 500 }];
  await openCard(page, bank, { place: 'history' });
  await press(page, 'Повторить');
  // Shortly after midnight the newest operations are from yesterday.
  await expect(page.getByRole('heading', { name: /^(Сегодня|Вчера), / }).first()).toBeVisible();
  const rows = page.locator('.operation');
  // Operations come in portions of 20, and loading more appends to the list: 20 rows become 40.
  await expect(rows).toHaveCount(20);
  await press(page, 'Загрузить ещё');
  await expect(rows).toHaveCount(40);

  await page.getByText('Поступления').click();
  // An empty list yields 0 and not `true`, so the poll goes on while no rows are shown; `every`
  // alone would accept an empty list at once.
  const isIncome = () => rows.locator('.sum').evaluateAll((sums) => sums.length && sums.every((sum) => sum.matches('.green')));
  await expect.poll(isIncome).toBe(true);
  // Clears the filter for incoming sums before the search, which looks for an expense. The exact
  // match is needed because these three letters also occur inside other words.
  await page.getByText('Все', { exact: true }).click();
  await page.getByPlaceholder('Поиск').fill('гостиниц');
  // Waits until the search has taken effect, so that the click opens the hotel's operation and not
  // whichever row came first before. The query is part of a word in lower case, and the name is in
  // capitals.
  await expect(rows.first()).toContainText('ГОСТИНИЦА «ПРИЧАЛ»');
  await rows.first().click();
  const details = page.getByRole('dialog');
  await expect(details.getByText('Гостиницы • MCC 7011')).toBeVisible();
  await expect(details.getByText('Торговая точка')).toBeVisible();
});

test('only its holder sees the number of a card, after a signature', async ({ page, bank, context }) => {
  // Needed before the app copies the number, and also for the test's own reading of the clipboard
  // further down.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const { cards, pans } = bookOf(bank);
  const others = cards[2];
  const own = await openCard(page, bank);
  await press(page, 'Номер карты');
  await expect(page.getByRole('dialog').getByText('2204********4455')).toBeVisible();
  await signBySms(page, bank);
  await expect(page.getByText('Номер карты скопирован')).toBeVisible();
  // Puts a space after every four digits that are followed by something, so the last group gets
  // none: 1234567812345678 becomes 1234 5678 1234 5678.
  const number = pans[own.id].replace(/\d{4}(?=.)/g, '$& ');
  await expect(page.getByText(number)).toBeVisible();
  // The clipboard holds the number with its spaces, exactly as it is displayed.
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(number);
  await press(page, 'CVC/CVV');
  await expect(page.getByText('Номер CVC/CVV скопирован')).toBeVisible();
  // Showing the code after the number asked for no second signature: one request for the card's
  // data covers both.
  expect(documentsOf(bank).of('1001', DocumentTypes.card_param_request)).toHaveLength(1);

  await page.goto(`/cabinet/account/${others.accountId}/card/${others.id}`);
  // The other holder's name proves that the page has loaded, as `toBeHidden` also passes for a
  // button that isn't there yet.
  await expect(page.getByText('Лебедев Игорь').first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'Номер карты' })).toBeHidden();
});

test('the limits of a card change separately for each period', async ({ page, bank }) => {
  // Set before the card is opened; the dollar signs expected below depend on it.
  productBook(bank, bank.company('1001')!).cards[0].currency = 'USD';
  const card = await openCard(page, bank);
  await press(page, 'Лимиты');
  const cash = page.locator('app-container-with-shadow').filter({ hasText: 'Снятие наличных' });
  // Fills both limits, the day in the first box and the month in the last, then signs. Before the
  // signature it checks that the document to be signed names the currency and the card's holder.
  const set = async (day: string, month: string) => {
    const dialog = page.getByRole('dialog');
    await dialog.getByRole('textbox').first().fill(day);
    await dialog.getByRole('textbox').last().fill(month);
    await dialog.getByRole('textbox').last().blur();
    await press(page, 'Установить');
    // `\s*` also matches a non-breaking space, which a regular expression must allow for because
    // Playwright doesn't normalize white space for it.
    await expect(page.locator('signed-documents')).toContainText(/000,00\s*\$/);
    await expect(page.locator('signed-documents')).toContainText(card.cardHolder!);
    await signBySms(page, bank);
  };
  await press(cash, 'Настроить');
  await set('150000', '700000');
  await expect(page.getByText('Лимиты настроены')).toBeVisible();
  await press(page, 'Хорошо');
  await expect(cash).toContainText(/700\s000/);

  // The limit for all cards of the account is three million a month.
  await press(cash, 'Настроить');
  const month = page.getByRole('dialog').getByRole('textbox').last();
  await month.fill('4000000');
  await month.blur();
  // Four million is above the maximum the app has read, so the app itself refuses it and nothing
  // is sent.
  await expect(page.getByText('не больше 3 000 000 $ в месяц')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Установить' })).toBeDisabled();
  // The app still knows the former maximum, which it read less than a minute ago; the bank now allows less.
  const ofAccount = bank.keep('card-limits', () => new Map<string, { period: string; max: number }[]>()).value.get(String(card.accountId))!;
  // Opens a gap between app and bank: two million passes the app's check against three million but
  // exceeds the bank's new maximum of one million.
  ofAccount.find(({ period }) => period === 'ACCOUNT_MONTH')!.max = 1_000_000;
  await set('200000', '2000000');
  // Only the month is reported as not set, so the refusal of one period doesn't undo the other.
  await expect(page.getByText('Не настроены лимиты на месяц')).toBeVisible();
  await press(page, 'На главную');
  await expect(page).toHaveURL(/cabinet\/main/);
});

test('who gives each card a balance of its own reads before the signature what that changes', async ({ page, bank }) => {
  const card = await openCard(page, bank);
  await press(page, 'Установить раздельный баланс на картах');
  // The step can't be taken back in the app, so the warning has to stand in the dialog before the
  // code is entered.
  await expect(page.getByRole('dialog').getByText('Вернуть общий баланс в приложении нельзя')).toBeVisible();
  await signBySms(page, bank);
  await expect(page.getByText(sent)).toBeVisible();
  expect(card.moneyDistribution).toBe('Check');
});

test('a card gets another phone, another PIN and a replacement, and is closed for good', async ({ page, bank }) => {
  const card = await openCard(page, bank);
  // Ends each change the same way: signed, acknowledged, and back on the card's own page. The `$`
  // rules out deeper pages, so the next step can start from the card, and the bank can be read
  // right after it.
  const sign = async () => {
    await signBySms(page, bank);
    await expect(page.getByText(sent)).toBeVisible();
    await expect(page).toHaveURL(new RegExp(`account/${card.accountId}/card/${card.id}$`));
  };
  await page.getByText('СМС-сервис').click();
  await page.getByText('Отключить').click();
  await sign();
  expect(card.smsInform).toBe(0);
  // While the service is off, its only action is to switch it on.
  await page.getByText('СМС-сервис').click();
  await page.getByLabel('Номер телефона').fill('9031112233');
  await press(page, 'Отправить');
  await sign();
  // The form takes ten digits and the bank stores eleven: 9031112233 becomes 79031112233.
  expect(card).toMatchObject({ smsInform: 1, phoneSmsInform: '79031112233' });

  await press(page, 'Доверенный номер телефона');
  await page.getByText('Изменить номер').click();
  await page.getByLabel('Номер телефона').fill('9031112244');
  await press(page, 'Отправить');
  await sign();
  // The mask keeps the code and the last two digits: 9031112244 is shown with 903 and 44.
  expect(card.cardHolderPhoneMask).toBe('+7 (903) ***-**-44');

  await press(page, 'Сменить ПИН-код');
  // The first label is contained in the second, so without `exact` the locator would match both
  // boxes.
  const [pin, repeated] = [page.getByLabel('ПИН-код', { exact: true }), page.getByLabel('ПИН-код ещё раз')];
  await pin.fill('7305');
  await repeated.fill('7305');
  await repeated.blur();
  // Changes the first box after the second was filled and left, so the comparison has to run again
  // for either box. Restoring 7305 must clear the message without touching the second.
  await pin.fill('7306');
  await expect(page.getByText('ПИН-коды не совпадают')).toBeVisible();
  await pin.fill('7305');
  await expect(page.getByText('ПИН-коды не совпадают')).toBeHidden();
  await press(page, 'Подписать и отправить');
  await sign();
  expect(pinsOf(bank).get(card.id)).toBe('7305');
  // The PIN reaches the bank but must not be kept in any document. The word boundaries prevent a
  // false hit on the same digits inside a longer number.
  expect(JSON.stringify(documentsOf(bank).all)).not.toMatch(/\b7305\b/);

  await press(page, 'Перевыпуск карты');
  await page.getByText('Порча пластика').click();
  await page.getByLabel('Доверенный номер телефона').fill('9031112244');
  await press(page, 'Подписать и отправить');
  await sign();

  await press(page, 'Закрыть карту');
  // Doesn't use `sign`, because closing leads to the account's page instead of back to the card.
  await signBySms(page, bank);
  await expect.poll(() => card.status).toBe('close');
  await expect(page).toHaveURL(new RegExp(`account/${card.accountId}$`));
});

test('the operations of one card are downloaded as a file', { tag: '@browser' }, async ({ page, bank }) => {
  await openCard(page, bank, { place: 'statement' });
  await press(page, 'XLSX');
  // The wait starts before the press and is awaited afterwards; started later, it could miss a
  // download that begins at once.
  const download = page.waitForEvent('download');
  await press(page, 'Получить выписку');
  expect((await download).suggestedFilename()).toMatch(/\.xlsx$/);
});

test('an unblocked MasterCard gets permission for payments to persons', async ({ page, bank }) => {
  const card = await openCard(page, bank, { index: 2 });
  // This card starts out blocked, and the payments to persons are connected only after the block
  // is lifted.
  await press(page, 'Разблокировать');
  await signBySms(page, bank);
  await page.getByText('Подключение B2C').click();
  await page.getByText('Заработная плата').click();
  await press(page, 'Отправить');
  await signBySms(page, bank);
  await expect(page.getByRole('button', { name: 'Перевести' })).toBeVisible();
  expect(card.stateB2C).toBe('true');
});

test('a card is closed on the day that the company has chosen', async ({ page, bank }) => {
  const [card] = bookOf(bank).cards;
  await signIn(page);
  await page.goto(`/cabinet/account/${card.accountId}/cards`);
  // Scoped to one card by the end of its number, as each card in the list can have such a button.
  await page.locator('.card', { hasText: '*4455' }).getByRole('button', { name: 'Действия' }).click();
  await press(page, 'Закрыть карту');
  // Counted from today at run time, so the date stays in the future whenever the test runs.
  const day = dayjs().add(3, 'day').format('DD.MM.YYYY');
  await page.getByLabel('Дата закрытия').fill(day);
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText(sent)).toBeVisible();
  await expect(page.getByRole('button', { name: `Заявка на закрытие карты Банк выполнит заявку ${day}` })).toBeVisible();
  // The pending claim takes the place of the close button, so the card can't be given a second
  // one.
  await expect(page.getByRole('button', { name: 'Закрыть карту' })).toHaveCount(0);
  // Runs the bank's closing of due cards by hand; with a date three days ahead it must leave the
  // card alone.
  closeDueCards(bank);
  expect(card.status).toBe('new');

  const [claim] = documentsOf(bank).of('1001', DocumentTypes.card_close_request);
  // Moves the stored date to yesterday instead of waiting for the day to come. The claim keeps
  // dates as YYYY-MM-DD, unlike the form's DD.MM.YYYY.
  claim.body['closeDate'] = dayjs().subtract(1, 'day').format('YYYY-MM-DD');
  closeDueCards(bank);
  expect(card.status).toBe('close');
});
