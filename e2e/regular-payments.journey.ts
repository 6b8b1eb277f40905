/*
 * Follows a regular payment through its life: a signed claim creates a contract, the contract
 * pays, and a second signed claim ends it. The first test goes through the form in the page; the
 * second puts saved documents straight into the bank and checks deletion, late signing and an end
 * that waits for a signature. Both read `contractsOf(bank)` to see what the page has really
 * brought about. A contract exists only between the two signatures, so the steps build on each
 * other and can't be reordered.
 */
import { cleanCompanyName } from 'corvane/core/utils/company-name.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { Periodicity, RegularPaymentType } from 'corvane/regular-payment/regular-payment.enums';
import { CertificateBook } from '../bank/certificates/certificate-book';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { contractsOf } from '../bank/regular-payments/contract-book';
import { expect, test } from './fixtures';
import { describePayment, press, signBySms } from './steps';
import { signIn } from './sign-in';

test('a regular payment begins with one signed claim, pays, and ends with another', async ({ page, bank, request }) => {
  // Chooses an entry in a field whose list opens as a dialog. The match is exact, so that an entry
  // merely containing the words isn't hit.
  const pick = async (field: string, item: string) => {
    await page.getByRole('combobox', { name: field }).click();
    await page.getByRole('dialog').getByText(item, { exact: true }).click();
    // The focus returns to the field when its list has closed: keys that are pressed before that would go to the list's field.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  await signIn(page);
  await page.goto('/cabinet/regular-payments');
  await expect(page.getByText('У вас пока нет регулярных платежей')).toBeVisible();
  await press(page, 'Создать регулярный платёж');
  await page.getByRole('combobox', { name: 'Счёт списания' }).click();
  await page.getByRole('dialog').getByRole('option', { name: 'Основной' }).click();
  await page.getByRole('combobox', { name: 'Получатель' }).fill('ООО');
  await page.getByRole('option').first().click();
  await page.getByRole('combobox', { name: 'Номер счёта' }).click();
  await page.getByRole('option').first().click();
  await page.getByLabel('Сумма перевода').fill('1200');
  await page.getByLabel('Назначение платежа').fill('Аренда');
  await pick('НДС', 'Без НДС');
  await pick('Периодичность', 'Ежедневно');
  // Typed key by key, so that the field handles each key as from a user. The single-digit hour
  // must be completed: `9:00` appears as `09:00` in the line below it.
  await page.getByLabel('Время перевода').pressSequentially('9:00');
  await expect(page.getByText(/Первый платёж: .*, 09:00/)).toBeVisible();
  await press(page, 'Подписать и отправить');
  // What the user signs has to show the values just entered, with the sum 1200 written as `1
  // 200,00`.
  for (const text of ['Лесная верфь', '1 200,00', 'Ежедневно', 'Первый платёж', 'Счёт получателя', 'Аренда'])
    await expect(page.locator('signed-documents')).toContainText(text);
  await signBySms(page, bank);
  await expect(page.getByRole('dialog').getByText('Первый платёж')).toBeVisible();
  await press(page, 'Посмотреть заявку');
  await expect(page.locator('regular-payment-on').getByText('В размере фиксированной суммы')).toBeVisible();

  const [contract] = contractsOf(bank);
  // Makes the payment due now instead of at the next 09:00. It changes the bank's own contract
  // object, and the request after it has the bank carry out what is due.
  contract.nextRun = new Date().toISOString();
  await request.post('/sandbox/run-regular-payments');
  await page.goto('/cabinet/regular-payments');
  await expect(page.getByText('Следующий платёж')).toBeVisible();
  // The page shows the receiver's name in its cleaned form, so the raw name from the claim
  // wouldn't find the button.
  await page.getByRole('button', { name: cleanCompanyName(contract.claim.receiver) }).click();
  await press(page, 'История операций');
  await expect(page.locator('regular-payment-contract-history').getByText('1 200,00')).toBeVisible();
  // The button that ends the payment is on the contract's page, one step back from its history.
  await page.goBack();
  await press(page, 'Отключить');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Отключить' }).click();
  for (const text of ['Лесная верфь', '1 200,00', 'Ежедневно']) await expect(page.locator('signed-documents')).toContainText(text);
  await signBySms(page, bank);
  await expect(page.getByText('Заявление на отключение регулярного платежа')).toBeVisible();
  // Signing the second claim removes the contract itself, not just its button.
  await expect.poll(() => contractsOf(bank)).toEqual([]);
});

test('a regular payment that was only saved begins when it is signed on its page, and its end can be prepared without a signature', async ({
  page,
  bank,
}) => {
  const { corrAccNumber, corrBankBik, corrFullname, corrInn, corrKpp } = describePayment(bank);
  const body = {
    payerAccount: productBook(bank, bank.company('1001')!).accounts[0].number,
    receiver: corrFullname,
    receiverInn: corrInn,
    receiverKpp: corrKpp,
    receiverBankBik: corrBankBik,
    receiverAccount: corrAccNumber,
    amountType: RegularPaymentType.FIXED_SUM,
    amount: 1200,
    payPeriod: Periodicity.DAILY,
    payTime: '09:00',
    ground: 'Аренда Без НДС',
  };
  const type = DocumentTypes.regular_payment_on;
  // Adds a claim that is saved but not signed, which by itself creates no contract. Two are made
  // because one is deleted and the other signed: after the deletion 1 of 2 is left.
  const add = () => documentsOf(bank).add({ companyId: '1001', type, createdBy: 'demo', status: DocumentStatuses.new, body });
  const [unwanted, wanted] = [add(), add()];
  await signIn(page);
  await page.goto(`/cabinet/documents/claim/rozuvoz/${type}/${unwanted.id}`);
  await press(page, 'Удалить');
  await press(page, 'Да, удалить');
  await expect.poll(() => documentsOf(bank).of('1001', type)).toHaveLength(1);
  await page.goto(`/cabinet/documents/claim/rozuvoz/${type}/${wanted.id}`);
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect.poll(() => contractsOf(bank)).toHaveLength(1);

  const certificates = new CertificateBook(bank);
  const user = bank.users.find(({ login }) => login === 'demo')!;
  // Takes from the user every certificate for this company, so that the claim to end the payment
  // can be prepared but not signed.
  for (const { id } of certificates.of(user, bank.company('1001')!)) certificates.remove(id);
  // A locator is looked up each time it is used, so it can be defined before the page is opened
  // and serve again after the dialog.
  const contract = page.getByRole('button', { name: cleanCompanyName(corrFullname!) });
  await page.goto('/cabinet/regular-payments');
  await contract.click();
  await press(page, 'Отключить');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Отключить' }).click();
  await expect(page.getByText('Документ уйдёт в банк, когда его подпишут')).toBeVisible();
  await press(page.getByRole('dialog'), 'Закрыть');
  await contract.click();
  await expect(page.getByRole('button', { name: /Ждёт подписи/ })).toBeVisible();
  // While one claim waits for its signature, a second one can't be started from this page.
  await expect(page.getByRole('button', { name: 'Отключить' })).toHaveCount(0);
});
