/*
 * Orders business and virtual cards through the browser and checks the claims, cards and accounts
 * that the bank then holds. Each test first sets the scene in the bank's own books, by adding
 * claims or by closing accounts, where the starting data doesn't suffice. The form is then filled
 * in and signed by SMS. The books are live objects: a test takes one before the order and reads
 * the result from it afterwards, so the order of preparing, signing and reading matters.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { cardCategories } from '../bank/cards/card-offers';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { openAccount } from '../bank/products/books';
import { expect, test } from './fixtures';
import { expectRefusal } from './late-refusals';
import { signIn, signInFor } from './sign-in';
import { chooseOption, press, signBySms } from './steps';

test('a business card is ordered for an employee whom the bank knows', async ({ page, bank }) => {
  const book = productBook(bank, bank.company('1001')!);
  await signIn(page);
  await page.goto('/cabinet/cards');
  await page.getByText('Бизнес-карта').click();
  await page.getByText('MasterCard').click();
  await press(page, 'Оформить');
  await expect(page.getByRole('heading', { name: 'Заявка на выпуск Бизнес-карты' })).toBeVisible();

  await chooseOption(page, 'Держатель карты', 'Константинопольская-Задунайская');
  const name = page.getByLabel('Имя и фамилия держателя карты');
  // The name on the card may have 22 characters. The surname's first part has 19, so with an
  // initial and a space it comes to 21 and fits.
  await expect(name).toHaveValue('A KONSTANTINOPOLSKAIA');
  // The hyphen turns into a space, and the typed name is kept although it is too long: 19 + 1 + 12
  // = 32 characters, the number in the message.
  await name.fill('Konstantinopolskaya-Zadunayskaya');
  await expect(name).toHaveValue('Konstantinopolskaya Zadunayskaya');
  await expect(page.getByText('Максимальная длина 22, текущее значение 32')).toBeVisible();
  // Choosing another holder replaces the name that was typed by hand.
  await chooseOption(page, 'Держатель карты', 'Сомова Вера Ильинична');
  await expect(name).toHaveValue('VERA SOMOVA');
  // The letters are typed one by one at the start of the name. If the field moved the cursor to
  // the end after a change, the later letters would land behind the surname. Small letters stay in
  // the field and become capitals in the claim.
  await name.press('Home');
  await page.keyboard.type('dr ');
  await expect(name).toHaveValue('dr VERA SOMOVA');
  await page.getByText('Информировать держателя карты').click();
  await page.getByRole('checkbox', { name: 'Согласен на предоставление' }).click();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Заявка отправлена в банк.')).toBeVisible();
  const [claim] = documentsOf(bank).of('1001', DocumentTypes.open_card_request);
  expect(claim.body).toMatchObject({ ownerEmbosName: 'DR VERA SOMOVA' });
  expect(book.cards.at(-1)).toMatchObject({ cardHolder: 'Сомова Вера Ильинична', paymentSystem: 'MasterCard', procStatus: 'set_pin' });
});

test('a holder can’t have two virtual cards', async ({ page, bank }) => {
  // A draft doesn't prevent another claim.
  const draft = { viewCard: 2, ownerFullname: 'Сомова Вера Ильинична', employeeId: '1001903', paymentSystem: 'МИР', accId: '1001004' };
  const names = { cardCategory: String(cardCategories[0].id), ownerEmbosName: 'VERA SOMOVA', companyEmbosName: 'SEVERNY VETER' };
  documentsOf(bank).save('1001', 'demo', DocumentTypes.open_card_request, { ...draft, ...names });
  // Puts a claim for an account with a virtual card straight into the bank in the wanted status,
  // without the form or a signature.
  const orderWithAccount = (ownerFullname: string, status: DocumentStatuses) =>
    documentsOf(bank).add({
      companyId: '1001',
      type: DocumentTypes.open_acc_card_request,
      body: { viewCard: 2, ownerFullname },
      createdBy: 'demo',
      status,
    });
  orderWithAccount('Лебедев Игорь Павлович', DocumentStatuses.in_progress);
  // Nor does a claim that has come to nothing.
  orderWithAccount('Сомова Вера Ильинична', DocumentStatuses.annulled);
  await signIn(page);
  await page.goto('/cabinet/cards/create?type=virtual');
  // Nothing is prepared for this holder here, so the refusal relies on the virtual card in the
  // bank's starting data.
  await chooseOption(page, 'Держатель карты', 'Кравцова Анна Сергеевна');
  await expect(page.getByText('не более одной действующей Виртуальной карты')).toBeVisible();
  await chooseOption(page, 'Держатель карты', 'Лебедев Игорь Павлович');
  await expect(page.getByText('Дождитесь исполнения Банком заявки на выпуск Виртуальной карты')).toBeVisible();
  // This holder has both a draft and an annulled claim, and neither may stand in the way.
  await chooseOption(page, 'Держатель карты', 'Сомова Вера Ильинична');
  await expect(page.getByText('не более одной действующей Виртуальной карты')).toBeHidden();
  await expect(page.getByLabel('Номер телефона', { exact: true })).toHaveValue('+7 (903) 118-70-42');
  await page.getByRole('checkbox', { name: 'Согласен на предоставление' }).click();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Заявка отправлена в банк.')).toBeVisible();
  // The draft has the same type and holder, so the new claim is told from it by its signature.
  const claim = documentsOf(bank)
    .of('1001', DocumentTypes.open_card_request)
    .find(({ signatures }) => signatures.length);
  // The test enters none of the holder's papers, so these values have to come from what the bank
  // knows of the employee.
  expect(claim?.body).toMatchObject({
    ownerFullname: 'Сомова Вера Ильинична',
    ownerDocNum: '118342',
    ownerDocType: '11',
    ownerCountryCode: '643',
  });
});

test('a company without a card account orders its first card together with one', async ({ page, bank }) => {
  const company = bank.company('2002')!;
  const book = productBook(bank, company);
  // A closed account can't have a card.
  openAccount(company, book, 'RUB', '', { status: 'close' }).type = AccountTypes.SPECIAL_CARD;
  // Counted after the closed account was added, so the growth by one below is the account that
  // came with the card.
  const before = book.accounts.length;
  await signInFor(page, bank, 'ИП Орлов М. А.');
  await page.goto('/cabinet/cards/card-info?type=business');
  await press(page, 'Оформить');
  await expect(page.getByRole('heading', { name: 'Новая карта и счет' })).toBeVisible();
  await chooseOption(page, 'Держатель карты', 'Орлов Михаил Андреевич');
  await page.getByText('Информировать держателя карты').click();

  // Opening the bank's rules doesn't give the consent.
  const consent = page.getByRole('checkbox', { name: 'Согласие' });
  await press(page, 'персональных данных');
  await press(page.getByRole('dialog'), 'Закрыть');
  await expect(consent).not.toBeChecked();
  await consent.click();
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Заявление на открытие счета и выпуск бизнес-карты отправлено в банк')).toBeVisible();
  expect(book.accounts).toHaveLength(before + 1);
  expect(book.cards).toHaveLength(1);
});

test('a card waits for the account that is being opened with another one', async ({ page, bank }) => {
  const claims = documentsOf(bank);
  const body = { viewCard: 0, paymentSystem: 'МИР', cardCategory: String(cardCategories[0].id), employeeId: '1001903' };
  const names = { ownerEmbosName: 'VERA SOMOVA', companyEmbosName: 'SEVERNY VETER', businessCardCurr: 'RUR' };
  // Saved but not signed, so its account is still to be opened. Its number is how the form lists
  // it below.
  const opening = claims.save('1001', 'demo', DocumentTypes.open_acc_card_request, { ...body, ...names });
  // Closes the card accounts the company already has, so that the pending one is what is left to
  // choose.
  for (const account of productBook(bank, bank.company('1001')!).accounts)
    if (account.type === AccountTypes.SPECIAL_CARD) account.status = 'close';
  await signIn(page);
  await page.goto('/cabinet/cards/create?type=business');
  await chooseOption(page, 'Держатель карты', 'Сомова Вера Ильинична');
  await page.getByRole('combobox', { name: 'Карточный счёт' }).click();
  await page.getByRole('dialog').getByText(`Заявление № ${opening.number}`).click();
  await expect(page.getByText('Этот счёт ещё открывается')).toBeVisible();
  await page.getByText('МИР', { exact: true }).click();
  await page.getByText('Информировать держателя карты').click();
  await page.getByRole('checkbox', { name: 'Согласен на предоставление' }).click();
  // The form has told the user that the claim waits for the account.
  expectRefusal(bank, 'Карточный счёт ещё не открыт');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // There is no claim at first, and the optional access then gives undefined instead of an error,
  // so the poll goes on until the signed claim appears.
  await expect.poll(() => claims.of('1001', DocumentTypes.open_card_request)[0]?.signatures.length).toBe(1);

  const [claim] = claims.of('1001', DocumentTypes.open_card_request);
  // The claim is signed but can't be sent while its account is missing. The call is wrapped in a
  // function so that expect can catch the error.
  expect(() => claims.send(claim, 'demo')).toThrow('Карточный счёт ещё не открыт');
  // The first claim didn't go through the form, so it borrows the signature of the second one.
  claims.sign(opening, claim.signatures[0]);
  // This page is visited before the account claim is sent, because the notice applies only while
  // the account is still being opened.
  await page.goto('/cabinet/cards/create?type=virtual');
  await expect(page.getByText('Закажите виртуальную карту, когда он будет открыт')).toBeVisible();
  // The account has to come first; in the other order the card's claim would be refused as above.
  claims.send(opening, 'demo');
  claims.send(claim, 'demo');
  // The last two cards are the one opened with the account and the one that waited for it. Both
  // must hang on the same account.
  const [first, second] = productBook(bank, bank.company('1001')!).cards.slice(-2);
  expect(second.accountId).toBe(first.accountId);
});
