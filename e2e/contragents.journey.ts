/*
 * Drives the directory of payees in a browser against the sandbox bank: domestic companies and
 * people, payees abroad, and the payments that start from them. The tests act through the page and
 * then look into the bank's book, or change that book and faults directly to play a colleague, a
 * failure or a slow answer. Several steps wait for a visible sign or for the autosaved record in
 * localStorage before they leave a page, as the next step depends on it. Within a test the steps
 * build on each other: a payee created early on is found, changed or looked for later.
 */
import { Page } from '@playwright/test';

import { contragentBook } from '../bank/contragents/contragent-book';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { ledgerOf } from '../bank/ledger/ledger';
import { createAccountNumber } from '../bank/products/own-bank';
import { expect, test } from './fixtures';
import { pin, signIn, signInFor, signInOnPhone } from './sign-in';
import { describePayment, press } from './steps';

const bik = '044525417';
/**
 * Built from the BIK above, so the two belong together in the forms. Another BIK needs another
 * number.
 */
const account = createAccountNumber('40702', '810', '00000004321', bik);
/**
 * Looks the book up at each call and hands out the bank's own records, so a test that assigns to a
 * field changes what the app reads next.
 */
const directory = (bank: Bank) => contragentBook(bank, bank.company('1001')!).all;

/** Opens one of the two lists on the payments' tab. */
async function open(page: Page, list: string): Promise<void> {
  // The tab leads to the payments' page from wherever the test is, so open also works in the
  // middle of a journey.
  await page.getByRole('tab', { name: 'Создать' }).click();
  await press(page, list);
}

/** Enters a company that isn't in the directory yet. */
async function enterCompany(page: Page): Promise<void> {
  await page.getByRole('combobox', { name: 'Наименование или ИНН' }).fill('горизонт');
  await page.getByRole('option', { name: 'ООО «Горизонт Медиа»' }).click();
  // The ИНН is filled in by the chosen suggestion. Waiting for it makes sure that the company has
  // been taken over before the account is typed.
  await expect(page.getByLabel('ИНН', { exact: true })).toHaveValue('7704341271');
  await page.getByLabel('Номер счёта').fill(account);
  await page.getByRole('combobox', { name: 'БИК банка' }).fill(bik);
}

// One long journey on a single payee. The later steps need the earlier ones: the duplicate is
// refused because the first save succeeded, and the search at the end finds what was changed in
// between.
test('a payee is entered once, found, changed, paid and deleted', async ({ page, bank }) => {
  await signIn(page);
  await open(page, 'Контрагенты');
  // The list opens with 20 entries, as the next test counts, and this button adds more.
  await press(page, 'Загрузить ещё');
  await expect(page.getByRole('button', { name: /Ладога Строй.*ИНН/ })).toBeVisible();
  await press(page, 'Добавить контрагента');

  // Saved while empty, to see the message for a required field before anything is entered.
  await press(page, 'Сохранить');
  await expect(page.getByText('Поле «ИНН» обязательно для заполнения')).toBeVisible();
  await enterCompany(page);
  await expect(page.getByText('АО «Меридиан Банк»,')).toBeVisible();
  await press(page, 'Сохранить');
  await expect(page.getByText('Контрагент успешно создан')).toBeVisible();
  await expect(page.getByText('Надежный контрагент', { exact: true })).toBeVisible();

  // The same company a second time: the bank must refuse it, and the message has to lead to the
  // existing payee, where the journey goes on.
  await open(page, 'Контрагенты');
  await press(page, 'Добавить контрагента');
  await enterCompany(page);
  await press(page, 'Сохранить');
  await expect(page.getByText(/Контрагент с ИНН 7704341271.* уже существует/)).toBeVisible();
  await press(page, 'Перейти к созданному контрагенту');
  await expect(page.getByText('Контактное лицо')).toBeHidden();

  await press(page, 'Добавить счет');
  // The form puts a new account above the others, so first() means the new one here, and it has to
  // be scrolled into view.
  await expect(page.getByLabel('Номер счёта').first()).toBeInViewport();
  await page.getByLabel('Номер счёта').first().fill(account);
  await page.getByRole('combobox', { name: 'БИК банка' }).first().fill(bik);
  await page.getByLabel('Контактное лицо').fill('Ирина');
  // The number repeats the account that the payee already has, and the warning appears in two
  // places.
  await expect(page.getByText('Счет уже добавлен')).toHaveCount(2);
  // Removes the repeated account and leaves the old one, so that the form can be saved with the
  // contact alone.
  await page.getByRole('button', { name: 'Удалить счёт' }).first().click();
  await press(page, 'Да');
  await press(page, 'Сохранить');
  await expect(page.getByText('Контрагент успешно обновлен')).toBeVisible();
  // An array in toMatchObject must have the same length, so this also proves that the refused
  // attempt left no second payee and that the removed account wasn't saved.
  expect(directory(bank).filter(({ inn }) => inn === '7704341271')).toMatchObject([
    { description: 'Ирина', accList: [{ accNumber: account }] },
  ]);

  await press(page, 'Создать платёж');
  await expect(page.getByRole('combobox', { name: 'Получатель' })).toHaveValue('ООО «Горизонт Медиа»');

  await open(page, 'Контрагенты');
  // The name as the list shows it, although the directory stores the legal form in full.
  await page.getByPlaceholder('Поиск по наименованию').fill('ООО «Горизонт Мед');
  // Waits until the search has narrowed the list to one entry; otherwise the button pressed next
  // would be ambiguous.
  await expect(page.locator('contragent-list-item')).toHaveCount(1);
  await press(page, 'Действия');
  await press(page, 'Удалить');
  await page.getByRole('alertdialog').getByText('Удалить', { exact: true }).click();
  await expect(page.getByText('Контрагенты не найдены')).toBeVisible();
  // The bank's book is asked as well, since an empty list on the page could also come from the
  // search text.
  expect(directory(bank).some(({ inn }) => inn === '7704341271')).toBe(false);
});

test('the user can try again after a failure, and the entered data survive a reload and a refusal', async ({ page, bank }) => {
  await signIn(page);
  // Set after signing in and before the list is opened. It works once, so the retry gets a normal
  // answer.
  bank.faults = [{ match: 'contragent/list', times: 1, status: 500 }];
  await open(page, 'Контрагенты');
  await expect(page.getByText('Не удалось получить список контрагентов')).toBeVisible();
  await press(page, 'Повторить');
  await expect(page.locator('contragent-list-item')).toHaveCount(20);

  await press(page, 'Добавить контрагента');
  await enterCompany(page);
  // The autosave runs some time after typing. The BIK is the last field entered, so once it is in
  // the record the page may be reloaded.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('_formAutosave'))).toContain(bik);
  await page.reload();
  await expect(page.getByRole('combobox', { name: 'БИК банка' })).toHaveValue(bik);

  // A refusal and not a broken request: the status is 200 and the error stands in the body. It is
  // used up by the first save.
  bank.faults = [
    { match: 'contragent/edit', times: 1, status: 200, body: { errorCode: 4221, errorText: 'Контрагент не прошёл проверку' } },
  ];
  await press(page, 'Сохранить');
  await expect(page.getByText('Контрагент не прошёл проверку')).toBeVisible();
  await press(page, 'Ок');
  // Saved again without typing anything, which succeeds only if the form kept its data through the
  // refusal.
  await press(page, 'Сохранить');
  await expect(page.getByText('Контрагент успешно создан')).toBeVisible();
});

// There is one autosave record for all these forms, under a single key, so the app has to decide
// from its contents whether it belongs to the open form. Each part of the test breaks one
// condition and expects an untouched form.
test('an unfinished change is restored only for the same payee, user and day, and only if the bank’s data are unchanged', async ({
  page,
  bank,
}) => {
  const [payee] = directory(bank);
  const contact = page.getByLabel('Контактное лицо');
  const restored = page.getByText('Здесь то, что вы ввели в прошлый раз');
  const record = () => page.evaluate(() => localStorage.getItem('_formAutosave'));
  const address = `/cabinet/contragents/${payee.id}/update`;
  // Finishes only when the text has reached the stored record, so the caller can leave or reload
  // the page at once.
  const change = (text: string) => contact.fill(text).then(() => expect.poll(record).toContain(text));
  /** Changes the stored record, as if another user had written it or long ago. */
  const rewrite = (fields: object) =>
    page.evaluate((given) => {
      // Needs a stored record, so it may only follow a change. Just the given fields of the form
      // are replaced; the text that the user typed stays in the record.
      const stored = JSON.parse(localStorage.getItem('_formAutosave')!);
      localStorage.setItem('_formAutosave', JSON.stringify({ ...stored, form: { ...stored.form, ...given } }));
    }, fields);
  await signIn(page);
  await page.goto(address);
  await change('Irina');
  // The form for a new payee must not offer what was typed for an existing one, and opening it
  // must not delete that record either: the next step still finds it.
  await page.goto('/cabinet/contragents/create');
  await expect(page.getByText('Контакты')).toBeVisible();
  await expect(restored).toBeHidden();
  await page.goto(address);
  await expect(restored).toBeVisible();
  await expect(contact).toHaveValue('Irina');
  await press(page, 'Начать заново');
  await expect(contact).not.toHaveValue('Irina');
  // Starting again removes the record itself, not only the text on the page.
  await expect.poll(record).toBeNull();

  // In turn: a record 25 hours old, which is more than a day; one of another login; and one whose
  // payee has since been changed in the bank. In each case everything else still fits.
  for (const spoil of [
    () => rewrite({ Time: Date.now() - 25 * 3_600_000 }),
    () => rewrite({ Login: 'somebody' }),
    async () => void (payee.phone = '79161230000'),
  ]) {
    // Typed anew in each round, so that a valid record exists before it is spoilt.
    await change('Olga');
    await spoil();
    await page.reload();
    // The form must be there first. On a page that is still loading, the two negative checks below
    // would pass without proving anything.
    await expect(page.getByText('Контакты')).toBeVisible();
    await expect(contact).not.toHaveValue('Olga');
    await expect(restored).toBeHidden();
  }

  // The entered data are kept when the user looks at another page, and dropped when they cancel.
  await change('Anna');
  await page.getByRole('tab', { name: 'История' }).click();
  await page.goBack();
  await expect(contact).toHaveValue('Anna');
  // Cancelling asks for confirmation, and only then may the record be gone.
  await press(page, 'Отмена');
  await press(page, 'Закрыть');
  await expect.poll(record).toBeNull();
});

// First a save whose answer comes when the user is already elsewhere, then an edit form left open
// while the company is changed. The payee saved in the first part also serves the last check, as
// the new company must not see it.
test('a late answer does not change the page, and a form does not outlive a switch of the company', async ({ page, bank }) => {
  await signInFor(page, bank, 'ООО «Орлов и партнёры»');
  await open(page, 'Контрагенты');
  await press(page, 'Добавить контрагента');
  await enterCompany(page);
  // No status is given, so the save succeeds, but a second late. That leaves time to go to the
  // history.
  bank.faults = [{ match: 'contragent/edit', times: 1, delay: 1000 }];
  await press(page, 'Сохранить');
  await page.getByRole('tab', { name: 'История' }).click();
  await expect(page.getByText('Контрагент успешно создан')).toBeVisible();
  // The message may appear on any page, but the late answer must not pull the user away from the
  // documents.
  await expect(page).toHaveURL(/\/cabinet\/documents/);

  await open(page, 'Контрагенты');
  await page.getByRole('button', { name: 'Действия' }).first().click();
  await press(page, 'Редактировать');
  // Left unsaved on purpose: this is the form that must not come back after the switch.
  await page.getByLabel('Контактное лицо').fill('Ирина');
  await page.getByRole('tab', { name: 'Главная' }).click();
  await page.locator('kw-user-info').getByRole('button').click();
  await page.locator('account-select').getByText('ИП Орлов М. А.').click();
  await press(page, 'Сменить');
  // The switch has to be complete before going back, or the steps below would test the old
  // company.
  await expect(page.locator('account-select [aria-current=true]')).toHaveText('ИП Орлов М. А.');
  // The second step back asks this, unless the first one isn't over yet.
  await page.addLocatorHandler(page.getByText('закрыть приложение'), () => press(page, 'Отмена'));
  // The form of the former company lies behind in the history. Two steps back are tried, and both
  // must end on the main page.
  await page.goBack();
  await expect(page).toHaveURL(/\/cabinet\/main/);
  await page.goBack();
  await expect(page).toHaveURL(/\/cabinet\/main/);
  await expect(page.getByLabel('Контактное лицо')).toHaveCount(0);

  // The list was open before the switch.
  await open(page, 'Контрагенты');
  // A payee of the new company comes first, as proof that its list has loaded. Only then does the
  // absence of the other company's payee mean something.
  await expect(page.getByRole('button', { name: /Скрепка.*ИНН/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /Горизонт Медиа.*ИНН/ })).toHaveCount(0);
});

test('a company is checked before it is added', async ({ page, bank }) => {
  await signIn(page);
  await open(page, 'Контрагенты');
  await press(page, 'Проверить контрагента');
  // Used three times on the same page, for a company that isn't found, an unreliable one and a
  // reliable one.
  const check = async (inn: string) => {
    await page.getByPlaceholder('Введите ИНН контрагента').fill(inn);
    await press(page, 'Проверить');
  };
  await check('7707083893');
  await expect(page.getByText('Контрагенты не найдены')).toBeVisible();
  await check('7704324830');
  await expect(page.getByText('Ненадежный контрагент')).toBeVisible();
  await check('7704341271');
  await expect(page.getByText('Надежный контрагент', { exact: true })).toBeVisible();
  await press(page, 'Добавить');

  // The ИНН is carried over from the check. The search is limited to the form, as the page may
  // hold another field with this label.
  await expect(page.locator('contragent-create').getByLabel('ИНН', { exact: true })).toHaveValue('7704341271');
  await page.getByLabel('Номер счёта').fill(account);
  await page.getByRole('combobox', { name: 'БИК банка' }).fill(bik);
  await press(page, 'Сохранить');
  await expect(page.getByText('Контрагент успешно создан')).toBeVisible();
  // The test never typed the name or the КПП, so they must have come from the check.
  expect(directory(bank)).toContainEqual(expect.objectContaining({ fullname: 'ООО «Горизонт Медиа»', kpp: '770401001' }));
});

test('payees abroad are added, searched for, opened and paid', async ({ page }) => {
  await signIn(page);
  await open(page, 'Бенефициары');
  // Shows that the name is still unknown, so that the entry clicked after saving can only be the
  // new one.
  await page.getByPlaceholder('Наименование бенефициара').fill('acme');
  await expect(page.getByText('Нет бенефициаров с таким наименованием')).toBeVisible();
  await press(page, 'Добавить бенефициара');

  // The search field of the list has the same name, and the list is still in the page.
  const form = page.locator('beneficiary-create');
  await form.getByLabel('Наименование бенефициара').fill('Acme GmbH');
  await form.getByLabel('Страна').click();
  await page.getByRole('dialog').getByText('Германия').click();
  await form.getByLabel('Населенный пункт').fill('Berlin');
  await form.getByLabel('Адрес').fill('Unter den Linden 1');
  await form.getByLabel('Номер Счета (IBAN)').fill('DE89370400440532013000');
  await form.getByLabel('SWIFT-код банка').fill('deutdeff');
  await press(page, 'Сохранить');
  await expect(page.getByText('Бенефициар добавлен')).toBeVisible();

  await page.getByText('ACME GMBH').click();
  // The bank's name was not entered: the app adds it from the details given, although the SWIFT
  // code was typed in small letters.
  await expect(page.getByText('DEUTSCHE BANK AG')).toBeVisible();
  await press(page, 'Создать платёж');
  const payment = page.locator('payment-order-curr');
  // The payment has to take over the IBAN from the payee from whom it was started.
  await expect(payment.getByLabel('Номер счёта или IBAN')).toHaveValue('DE89370400440532013000');
});

// The payee's account changes three times, to numbers ending in 7713, 7714 and 7715. The first is
// there before anything is chosen, the second is accepted in the open form, and the third is
// declined there but has to be used when the payee is chosen afresh.
test('a payment goes to the account that a colleague has corrected, also while its form is open', async ({ page, bank }) => {
  const { corrFullname, corrBankBik } = describePayment(bank);
  const payee = directory(bank).find(({ fullname }) => fullname === corrFullname)!;
  const phone = await signInOnPhone(page, bank);
  const field = page.getByRole('combobox', { name: 'Получатель', exact: true });
  const account = page.getByRole('combobox', { name: 'Счёт получателя' });
  await page.getByRole('link', { name: 'Платёж юрлицу' }).click();
  await expect(field).toBeEditable();

  const comeBackTo = async (corrected: string) => {
    // Written straight into the bank's record, as a colleague's correction would be. Seven zeros
    // and four digits give the eleven-digit end of the number, which is then built for the payee's
    // bank.
    payee.accList[0].accNumber = createAccountNumber('40702', '810', `0000000${corrected}`, corrBankBik!);
    // After an hour away the app asks for the PIN, and the return makes it read the lists again.
    await phone.leaveFor(3_600_000);
    await phone.enterPin(pin);
    await expect(page.getByText('Введите код доступа')).toBeHidden();
  };
  /** The bank's lists are read again a second after the return. */
  const chooseUntil = (corrected: string, act: () => Promise<void>) =>
    expect(async () => {
      // The whole choice is repeated until the account fits, because an early attempt may still
      // see the old list.
      await act();
      await page.getByRole('option', { name: corrFullname }).first().click();
      const change = page.getByRole('button', { name: 'Изменить', exact: true });
      // After an earlier attempt the payee is already filled in, and this button opens the details
      // again.
      if (await change.isVisible()) await change.click();
      // The short limit ends a vain attempt quickly, so that the next one can start with newer
      // data.
      await expect(account).toHaveValue(new RegExp(`${corrected}$`), { timeout: 500 });
    }).toPass();
  await comeBackTo('7713');
  await chooseUntil('7713', () => field.fill(corrFullname!));

  // Whoever has been chosen stays as they are, until the user decides.
  await comeBackTo('7714');
  await expect(page.getByText('В справочнике теперь другой счёт')).toBeVisible();
  // The offer alone changes nothing: the payment keeps the old account until the button is
  // pressed.
  await expect(account).toHaveValue(/7713$/);
  await press(page, 'Взять новый счёт');
  await expect(page.getByText(/7714$/)).toBeVisible();
  await comeBackTo('7715');
  await press(page, 'Оставить прежний');
  await expect(page.getByText(/7714$/)).toBeVisible();
  // Declining concerned only the payee as chosen before. A new choice must bring the current
  // account.
  await chooseUntil('7715', () => field.click());
});

test('a person is found by a name written without ё, and what they have paid is in their history', async ({ page, bank }) => {
  // The person is recognised by the ИНН '0'; the directory must hold at least one such entry with
  // an account.
  const person = directory(bank).find(({ inn }) => inn === '0')!;
  // Renamed before signing in, so the app reads the new name with its first list.
  person.fullname = 'Ёлкина Дарья Сергеевна';
  const [{ accNumber: from, bankBik }] = person.accList;
  const payer = { account: from, name: person.fullname, inn: '', kpp: '', bic: bankBik };
  const [{ number: to }] = productBook(bank, bank.company('1001')!).accounts;
  // Booked directly in the ledger, 700.00 from the person's account to the company's first one.
  // The history has to find it by the payer's details.
  ledgerOf(bank).transfer({ key: 'rent', from: payer, to, cents: 700_00, purpose: 'За прокат лодки' });
  await signIn(page);
  await open(page, 'Контрагенты');
  // Differs from the stored name in two ways: small letters, and е in place of ё.
  await page.getByPlaceholder('Поиск по наименованию').fill('елкина');
  await expect(page.getByText(person.fullname)).toBeVisible();
  await page.goto(`/cabinet/contragents/${person.id}/history`);
  await expect(page.getByText('За прокат лодки')).toBeVisible();
});
