/*
 * Checks what becomes of entered data and half-made documents when the user leaves a form, comes
 * back, reloads or loses an answer. The forms in the table go through one common test, and the
 * special cases of payments, letters and claims have their own. Those tests slow down or lose a
 * single answer of the simulated bank, act on the page meanwhile, and then count the documents
 * that the bank holds. Movement inside the app mostly goes through open, as a full load would
 * discard the state under test.
 */
import { Page } from '@playwright/test';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { BankDocument, documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { templatesOf } from '../bank/templates/template-book';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { chooseOption, describePayment, loseAnswer, press, signBySms, writeLetter } from './steps';

const companyId = '1001';
// While one page slides over the other, both are visible, so the last one is used.
const sum = (page: Page) => page.getByLabel('Сумма перевода').filter({ visible: true }).last();
const abroad = (page: Page) => page.locator('payment-order-curr').getByLabel('Сумма перевода').last();
/**
 * A file held in memory, so that no real one has to lie beside the tests.
 */
const paper = { name: 'Договор.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
const payments = (bank: Bank) => documentsOf(bank).of(companyId, DocumentTypes.doc_platpor);

/** Changes the page without a reload, which would lose the entered data. */
async function open(page: Page, address: string): Promise<void> {
  // pushState changes the address without any event, so popstate is sent by hand to make the app's
  // router read the new one.
  await page.evaluate((url) => {
    history.pushState(null, '', url);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);
  // The address is used as a pattern, in which a bare question mark would make the character
  // before it optional. Only the first one is escaped, which is enough for an address with one
  // query.
  await expect(page).toHaveURL(new RegExp(address.replace('?', '\\?')));
}

/**
 * Changes the section through the tab bar, which leaves the form as a user would, without closing
 * it.
 */
async function look(page: Page, tab: string): Promise<void> {
  await page.locator('ion-tab-button', { hasText: tab }).click();
}

/**
 * What the common test needs to know about a form. All three steps expect the form to be on the
 * screen already. The two checks must look at something that the filling changes, or they couldn't
 * tell a kept form from a new one.
 */
interface Form {
  address: string;
  fill(page: Page): Promise<void>;
  /** Checks that the entered data are still there. */
  find(page: Page): Promise<void>;
  /** Checks that the form is empty. */
  findNew(page: Page): Promise<void>;
}

/**
 * The key becomes the beginning of the test's name, so it is worded as the subject of that
 * sentence.
 */
const forms: Record<string, Form> = {
  'a payment abroad with its contract': {
    address: '/cabinet/operations/payment-order-curr',
    fill: async (page) => {
      await abroad(page).fill('100');
      // The attached file has to survive too, and is recognised later by the count on the button
      // for attachments.
      await page.locator('input[type=file]').setInputFiles(paper);
    },
    find: async (page) => {
      await expect(abroad(page)).toHaveValue('100,00');
      await expect(page.getByRole('button', { name: 'Вложения 1' })).toBeVisible();
    },
    findNew: (page) => expect(abroad(page)).toHaveValue(''),
  },
  'cash, at the second step': {
    address: '/cabinet/cash-order/paper-checkbook',
    fill: async (page) => {
      await chooseOption(page, 'Счёт списания', 'Основной');
      await page.getByLabel('Сумма выдачи').fill('600000');
      await press(page, 'Далее');
    },
    // This field belongs to the second step, so seeing it means that the step has been kept as
    // well as the data.
    find: (page) => expect(page.getByText('Дата выдачи')).toBeVisible(),
    // A new form begins with the first step, where the sum is asked for.
    findNew: (page) => expect(page.getByLabel('Сумма выдачи')).toHaveValue(''),
  },
  'an account in another currency': {
    address: '/cabinet/account/open',
    fill: async (page) => {
      await page.getByRole('tab', { name: 'В валюте' }).click();
      await chooseOption(page, 'Валюта', 'CNY');
    },
    find: async (page) => {
      await expect(page.getByRole('tab', { name: 'В валюте' })).toHaveAttribute('aria-selected', 'true');
      await expect(page.getByRole('combobox', { name: 'Валюта' })).toContainText('CNY');
    },
    // The tab for roubles is the initial one, so its selection shows that the choice of a currency
    // is gone.
    findNew: (page) => expect(page.getByRole('tab', { name: 'В рублях' })).toHaveAttribute('aria-selected', 'true'),
  },
  'a request for a certificate': {
    address: '/cabinet/settings/certificates/request',
    fill: (page) => page.getByLabel('Электронная почта').fill('anna@example.org'),
    find: (page) => expect(page.getByLabel('Электронная почта')).toHaveValue('anna@example.org'),
    // Only the typed address must be gone. The check also passes if a new form proposes another
    // one.
    findNew: (page) => expect(page.getByLabel('Электронная почта')).not.toHaveValue('anna@example.org'),
  },
  'a regular statement’s second address': {
    address: '/cabinet/statement/regular-create',
    fill: async (page) => {
      await press(page, 'Добавить получателя');
      // The recipient just added is the last one, and the address already in the form stays
      // untouched.
      await page.getByRole('combobox', { name: 'Введите Email' }).last().fill('buh@example.ru');
    },
    find: (page) => expect(page.getByRole('combobox', { name: 'Введите Email' }).last()).toHaveValue('buh@example.ru'),
    // One row means that the added recipient has gone, whatever the remaining row contains.
    findNew: (page) => expect(page.getByRole('combobox', { name: 'Введите Email' })).toHaveCount(1),
  },
  'the order of a statement': {
    address: '/cabinet/statement',
    fill: async (page) => {
      await page.getByRole('combobox', { name: 'Счета' }).click();
      await page.getByRole('option', { name: 'Основной' }).click();
      // Closes the list of accounts, which allows several choices and so doesn't close by itself
      // after one.
      await press(page, 'Готово');
      await press(page, 'XLSX');
    },
    find: async (page) => {
      await expect(page.getByRole('combobox', { name: 'Счета' })).toContainText('Основной');
      await expect(page.getByRole('button', { name: 'XLSX' })).toHaveAttribute('aria-pressed', 'true');
    },
    findNew: async (page) => {
      // A new order starts with PDF and without the chosen account, so both changes must have been
      // undone.
      await expect(page.getByRole('button', { name: 'PDF' })).toHaveAttribute('aria-pressed', 'true');
      await expect(page.getByRole('combobox', { name: 'Счета' })).not.toContainText('Основной');
    },
  },
  'the period of one account’s statement': {
    address: '/cabinet/account/1001001/account-statement',
    fill: async (page) => {
      await page.getByRole('button', { name: 'Месяц' }).click();
      await press(page.getByRole('dialog'), 'Год');
      await press(page.getByRole('dialog'), 'Ок');
    },
    find: (page) => expect(page.locator('date-range-picker-control')).toContainText('Год'),
    // The month is the initial period. The button that opens the picker in the filling step bears
    // the same word.
    findNew: (page) => expect(page.locator('date-range-picker-control')).toContainText('Месяц'),
  },
};

// Makes one test for each entry, so a form is covered as soon as it is added to the table.
for (const [name, { address, fill, find, findNew }] of Object.entries(forms))
  test(`${name} is kept while the user looks at another page`, async ({ page }) => {
    await signIn(page);
    await open(page, address);
    await fill(page);
    await look(page, 'История');
    // The first way back is the browser's history. The second, below, goes by the form's address
    // after another page of its section was open, and the data must survive both.
    await page.goBack();
    await find(page);
    await look(page, 'Главная');
    // Opens another form of the same section, and then this form by its own address.
    await open(page, '/cabinet/operations/my-accounts');
    await open(page, address);
    await find(page);

    await press(page.locator('kw-navbar'), 'Назад');
    // Going back from a filled form raises a question, and this answer gives the data up. From
    // then on the form must start empty.
    await press(page, 'Закрыть');
    // Waits until the form has really been left. Otherwise open would find the wanted address at
    // once, and the old form could still be on the screen.
    await expect(page).not.toHaveURL(new RegExp(`${address}$`));
    await open(page, address);
    await findNew(page);
  });

test('a payment that is being sent can’t be sent a second time', async ({ page, bank }) => {
  // The template supplies a complete payment, so the form can be sent without filling in any
  // field.
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  const before = payments(bank).length;
  await signIn(page);
  await open(page, `/cabinet/operations/payment-order-rub/template/${template.id}`);
  await expect(sum(page)).toHaveValue('5 000,00');
  // Eight seconds leave time to visit another page and come back while the payment is still being
  // saved.
  bank.faults = [{ match: `documents/${DocumentTypes.doc_platpor}`, method: 'POST', times: 1, delay: 8000 }];
  await press(page, 'Подписать и отправить');
  await look(page, 'История');
  await page.goBack();
  // An inert form accepts neither clicks nor focus, so the button can't be pressed again while the
  // first request is under way.
  await expect(page.locator('document-form-frame .form')).toHaveAttribute('inert');
  await signBySms(page, bank);
  await expect(page.getByText('Платеж подписан и отправлен в банк.')).toBeVisible();
  await expect(page).toHaveURL(/document-info/);
  // Exactly one more than before, so the return to the form hasn't caused a second payment.
  expect(payments(bank)).toHaveLength(before + 1);
});

test('a user who leaves a payment while it is being saved is not asked to sign on another page, but told that it is unsigned', async ({
  page,
  bank,
}) => {
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  const before = payments(bank).length;
  await signIn(page);
  await open(page, `/cabinet/operations/payment-order-rub/template/${template.id}`);
  await expect(sum(page)).toHaveValue('5 000,00');
  bank.faults = [{ match: `documents/${DocumentTypes.doc_platpor}`, method: 'POST', times: 1, delay: 3000 }];
  await press(page, 'Подписать и отправить');
  // Nothing would be lost, so the app doesn't ask.
  await press(page.locator('kw-navbar'), 'Назад');
  // The user has left before the delayed answer arrives, so the result reaches the app on another
  // page.
  await expect(page).not.toHaveURL(/template/);
  await expect(page.getByText('сохранен, но не подписан')).toBeVisible();
  // Checked after the message, when the saving has ended. Before that the dialog would be missing
  // in any case.
  await expect(page.getByRole('dialog')).toBeHidden();
  // Skips the payments that the bank had at the start, so exactly one unsigned payment must be
  // new.
  expect(payments(bank).slice(before)).toMatchObject([{ signatures: [], body: { amount: 5000 } }]);
});

test('a payment that is saved while the user already pays somebody else leaves the new form open', async ({ page, bank }) => {
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  const address = `/cabinet/operations/payment-order-rub/template/${template.id}`;
  const before = payments(bank).length;
  await signIn(page);
  await open(page, address);
  await expect(sum(page)).toHaveValue('5 000,00');
  // Keeps the first payment unsaved for five seconds, during which a second form is opened and
  // filled.
  bank.faults = [{ match: `documents/${DocumentTypes.doc_platpor}`, method: 'POST', times: 1, delay: 5000 }];
  await press(page, 'Сохранить');
  // The same page shows both forms.
  await open(page, `${address}?urgentType=0`);
  // The lock belongs to the payment being saved and must not pass to the new form, although both
  // are shown by the same page.
  await expect(page.locator('document-form-frame .form')).not.toHaveAttribute('inert');
  await sum(page).fill('88');
  // The first payment is reported as saved while the second form stays open. Only the second
  // form's own saving then leads to a document's page.
  await expect(page.getByText('сохранен')).toBeVisible();
  await press(page, 'Сохранить');
  await expect(page).toHaveURL(/document-info/);
  // Both payments must exist, in this order and each with its own sum: neither has overwritten the
  // other.
  expect(payments(bank).slice(before)).toMatchObject([{ body: { amount: 5000 } }, { body: { amount: 88 } }]);
});

test('the same applies to a claim that has no document’s form', async ({ page, bank }) => {
  await signIn(page);
  await open(page, '/cabinet/settings/secret');
  await page.getByRole('textbox', { name: 'Новое кодовое слово' }).fill('журавль');
  // Holds back the answer that would lead to the signature, so the user can be on another page
  // when it comes.
  bank.faults = [{ match: 'secret', method: 'POST', times: 1, delay: 3000 }];
  await press(page, 'Подписать и отправить');
  await look(page, 'История');
  await expect(page.getByText('сохранена, но не подписана')).toBeVisible();
  // The message tells the user that the claim is unsigned, so no dialog may appear over a page
  // that has nothing to do with it.
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a user who leaves while the code is checked signs the claim after coming back', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/settings/email');
  await page.getByLabel('Новый адрес электронной почты').fill('anna@example.org');
  await press(page, 'Подтвердить');
  // The letter with the code is sent to the new address, so the test waits until the bank has
  // recorded it before reading the code.
  await expect.poll(() => bank.messages[0]?.to).toBe('anna@example.org');
  const code = bank.messages[0].code!;
  await page.getByLabel('Пароль из письма').fill(code);
  bank.faults = [{ match: 'email/confirm', times: 1, delay: 3000 }];
  await press(page, 'Подтвердить');
  await look(page, 'История');
  // The check of the code alone takes three seconds, so more time than that is allowed.
  await expect(page.getByText('Документ не подписан.')).toBeVisible({ timeout: 8000 });
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.goBack();
  // The address was confirmed while the user was away. After coming back the claim only has to be
  // signed, and the code isn't asked for again.
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
});

test('a payment that was saved although the answer was lost is deleted with its form', async ({ page, bank }) => {
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  const before = payments(bank).length;
  await signIn(page);
  await open(page, `/cabinet/operations/payment-order-rub/template/${template.id}`);
  await expect(sum(page)).toHaveValue('5 000,00');
  // Loses the answer for one request only, so later requests to the same address, such as a
  // repeated saving, get through.
  await page.route(`**/documents/${DocumentTypes.doc_platpor}`, loseAnswer, { times: 1 });
  await press(page, 'Подписать и отправить');
  // Makes sure that the bank has the payment before the form is given up. Otherwise the last check
  // could pass without anything having been deleted.
  await expect.poll(() => payments(bank).length).toBe(before + 1);
  await press(page.getByRole('alertdialog'), 'Ок');
  await press(page, 'Отмена');
  await press(page, 'Закрыть');
  // The app has to find and delete a payment although it never got the answer that it was saved.
  await expect.poll(() => payments(bank).length).toBe(before);
});

test('a letter that was saved although the answer was lost is deleted with its form', async ({ page, bank }) => {
  const letters = () => documentsOf(bank).of(companyId, DocumentTypes.mail2bank);
  await signIn(page);
  await writeLetter(page);
  await page.route('**/mail2bank/source', loseAnswer, { times: 1 });
  await press(page, 'Отправить');
  await expect.poll(() => letters().length).toBe(1);
  await press(page.getByRole('alertdialog'), 'Ок');
  // Two pages can be present during the transition, each with such a button, so the last one is
  // taken.
  await page.getByRole('button', { name: 'Назад' }).last().click();
  await press(page, 'Закрыть');
  // As with the payment, the letter must go together with the form that is being closed.
  await expect.poll(() => letters().length).toBe(0);
});

test('a template that is opened again shows its current payment', async ({ page, bank }) => {
  // Takes one field out and puts it back at the end, so the template holds the same values with
  // their keys in another order.
  const { corrAccNumber, ...order } = describePayment(bank);
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...order, corrAccNumber });
  await signIn(page);
  await open(page, `/cabinet/template/details/${template.id}`);
  await sum(page).fill('7000');
  await press(page, 'Назад');
  await press(page, 'Закрыть');
  await open(page, `/cabinet/template/details/${template.id}`);
  // The 7000 was never saved, so the template must show its own sum again and not the draft that
  // was given up.
  await expect(sum(page)).toHaveValue('5 000,00');
});

/** Has a new payment priced, and waits until the app has read the draft that the bank has saved for that. */
async function price(page: Page, bank: Bank): Promise<BankDocument> {
  const template = templatesOf(bank).keep(companyId, DocumentTypes.doc_platpor, { name: 'Аренда' }, { ...describePayment(bank) });
  await page.goto(`/cabinet/operations/payment-order-rub/template/${template.id}`);
  // Replaces the template's 5 000, so the fee is calculated for a changed form and not for the
  // template as it stands.
  await sum(page).fill('100');
  await press(page, 'Рассчитать комиссию');
  await expect(page.getByText('Расчет комиссии актуален на')).toBeVisible();
  const draft = payments(bank).at(-1)!;
  // The bank has saved a payment just to price it and marks it so. Such a draft is what the tests
  // below expect to be cleaned up.
  expect(draft.isOnlyPriced).toBe(true);
  // The app keeps a note of each draft in the browser's storage under the draft's id. Callers
  // reload or leave right after this function returns, so the note must be complete by then.
  await expect.poll(() => page.evaluate((id) => localStorage.getItem(`priced-draft:${id}`), draft.id)).toContain('content');
  return draft;
}

test('a payment that was only priced is deleted after a reload', async ({ page, bank }) => {
  await signIn(page);
  const draft = await price(page, bank);
  await page.reload();
  await expect(sum(page)).toBeVisible();
  // Compares by identity, so other payments in the list don't matter.
  await expect.poll(() => payments(bank).includes(draft)).toBe(false);
});

test('a priced payment stays while another window has its form', { tag: '@browser' }, async ({ page, bank, context }) => {
  // Triples the time limit, as two windows each price a payment and there are two reloads.
  test.slow();
  await signIn(page);
  // A page of the same context shares the sign-in and the local storage, so each window can see
  // the other's note of a draft.
  const second = await context.newPage();
  const kept = await price(second, bank);
  const left = await price(page, bank);
  await page.reload();
  await expect.poll(() => payments(bank).includes(left)).toBe(false);
  await expect(sum(page)).toBeVisible();
  // Checked after the first window's draft has gone. The clean-up has therefore run and passed
  // over the draft whose form is still open.
  expect(payments(bank).includes(kept)).toBe(true);
  await second.close();
  // With the second window closed nobody has that form open any more, so the next start of the app
  // deletes its draft.
  await page.reload();
  await expect.poll(() => payments(bank).includes(kept)).toBe(false);
});

test('a priced payment is deleted at the log-out', async ({ page, bank }) => {
  await signIn(page);
  const draft = await price(page, bank);
  // Leaves the form by the tab bar, so the draft isn't deleted by closing the form and still
  // exists when the user logs out.
  await look(page, 'Главная');
  await open(page, '/cabinet/user');
  await press(page, 'Выйти');
  await press(page.getByRole('alertdialog'), 'Выйти');
  await expect(page).toHaveURL(/account\/login/);
  // The login page may appear before the deletion has reached the bank, hence the polling.
  await expect.poll(() => payments(bank).includes(draft)).toBe(false);
});

test('an empty form can be left without a question, and two quick steps back don’t lose a filled one', async ({ page }) => {
  // A locator is looked up at each use, so this one serves for checks before and after the
  // question appears.
  const question = page.getByText('введенные ранее данные не сохранятся');
  await signIn(page);
  await look(page, 'Создать');
  await press(page, 'Валютный перевод');
  await expect(abroad(page)).toBeVisible();
  await press(page, 'Отмена');
  await expect(page).toHaveURL(/cabinet\/payments$/);
  // Checked once the address has changed, when a question would already have stopped the user.
  await expect(question).toBeHidden();

  await press(page, 'Валютный перевод');
  await abroad(page).fill('100');
  await page.evaluate(() => {
    history.back();
    // The second step back comes 20 milliseconds after the first, while the app is still dealing
    // with that one. It must neither answer the question nor slip past it.
    setTimeout(() => history.back(), 20);
  });
  await expect(question).toBeVisible();
  // Limited to the alert, because the form behind it has a button with the same name, which would
  // leave the form.
  await press(page.locator('ion-alert'), 'Отмена');
  await expect(question).toBeHidden();
  await expect(page).toHaveURL(/payment-order-curr$/);
  // Matches only the beginning, as the field may show the sum with or without decimals.
  await expect(abroad(page)).toHaveValue(/^100/);
});
