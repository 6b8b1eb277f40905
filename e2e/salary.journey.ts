/*
 * Follows a company through its salary project: ordering it, paying wages by register or payroll,
 * dismissing employees and revoking a register. The pages are operated as a user would, while
 * results are also read straight from the bank object: its documents, employees and account
 * balances. Most steps end in signBySms, and a test waits for a message on the page before it
 * reads the bank, since a plain expect doesn't retry. Amounts are typed in rubles, stored in
 * documents as rubles and compared in balances as cents.
 */
import { Page } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { employeesOf } from '../bank/salary/salary-book';
import { expect, test } from './fixtures';
import { signIn, signInFor } from './sign-in';
import { chooseOption, press, signBySms } from './steps';

/**
 * Bound to company 1001; the test of the company without a contract asks for 2001 itself.
 */
const registersOf = (bank: Bank, type: DocumentTypes) => documentsOf(bank).of('1001', type);
/**
 * Reads the balance in cents at the moment of the call, so a test must call it before and after a
 * payment. Subtype 1 selects the salary account, 0 the ordinary one; a missing account throws.
 */
const balanceOf = (bank: Bank, isSalary: boolean) =>
  productBook(bank, bank.company('1001')!).accounts.find(({ subType }) => subType === (isSalary ? '1' : '0'))!.cents;
/**
 * The exact name matters, because Playwright otherwise accepts a part of a name in any letter case
 * and refuses to click when several buttons match.
 */
const open = (page: Page, section: string) => page.getByRole('button', { name: section, exact: true }).click();

/** Picks employees in the sheet. */
async function pick(page: Page, ...surnames: string[]): Promise<void> {
  // The sheet opened last is the last dialog in the page.
  const sheet = page.getByRole('dialog').last();
  // A surname is matched as a part of the checkbox's name and must fit one employee only. A click
  // toggles the box, so an employee who is already chosen would be removed.
  for (const surname of surnames) await sheet.getByRole('checkbox', { name: surname }).click();
  await press(sheet, 'Добавить');
}

test('a company without a contract orders a salary project', async ({ page, bank }) => {
  await signInFor(page, bank, 'Орлов и партнёры');
  await page.goto('/cabinet/salary-project');
  await expect(page.getByText('Персональный менеджер')).toBeVisible();
  await page.getByText('Для руководителя').click();
  await expect(page.getByText('Премиальная карта')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Полное описание на сайте' })).toBeVisible();
  await press(page, 'Подключить');

  // The form is sent empty first, to see that it names its required fields instead of going on to
  // the signature.
  await press(page, 'Отправить заявку');
  await expect(page.getByText('обязательно').first()).toBeVisible();
  await page.getByLabel('Количество сотрудников').fill('25');
  await page.getByLabel('Месячный фонд оплаты труда').fill('2500000');
  await page.getByLabel('Плановые даты').fill('5 и 20 числа');
  await chooseOption(page, 'Офис', 'Тульский');
  await page.getByLabel('Телефон').fill('9161234502');
  await press(page, 'Отправить заявку');
  await signBySms(page, bank);
  await expect(page.getByText('отправлена')).toBeVisible();
  await expect(page.getByText('2 500 000,00', { exact: true })).toBeVisible();
  // The typed texts must arrive as numbers: 25 and 2500000 rubles, without conversion to cents.
  // The responsible employee is never typed here, yet must be in the document.
  expect(documentsOf(bank).of('2001', DocumentTypes.salary_package_req)).toMatchObject([
    { status: DocumentStatuses.in_progress, body: { clientCount: 25, wageFund: 2_500_000, responsibleEmployee: 'Орлов Михаил Андреевич' } },
  ]);
  await press(page, 'На главную');
  await expect(page).toHaveURL(/cabinet\/main/);

  // Without a contract, registers can't be sent by a letter either.
  await page.goto(`/cabinet/mail/new-mail?title=${encodeURIComponent('Файл реестра')}`);
  await expect(page.getByText('от компаний с зарплатным проектом')).toBeVisible();
  // The explanation alone isn't enough: the button must be blocked as well.
  await expect(page.getByRole('button', { name: 'Отправить', exact: true })).toBeDisabled();
});

test('a company with a contract is told to use a computer, and “back” leads to the menu', async ({ page }) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Еще...' }).click();
  await page.getByText('Зарплатный проект').click();
  await expect(page.getByText('открывается на компьютере')).toBeVisible();
  // A register can be sent by a letter, but not without its file.
  await press(page, 'Отправить реестр на выплату');
  await page.getByLabel('Текст письма').fill('Реестр за декабрь');
  await press(page, 'Отправить');
  await expect(page.getByText('Приложите файл', { exact: true })).toBeVisible();
  // The text typed above makes the form ask before it is left. The first “back” brings up that
  // question, and the second, after the letter is closed, leads to the menu.
  await page.getByRole('button', { name: 'Назад' }).last().click();
  await press(page.getByRole('alertdialog'), 'Закрыть');
  await page.getByRole('button', { name: 'Назад' }).last().click();
  await expect(page).toHaveURL(/cabinet\/other/);
});

test('wages are paid by a register, for which the company sends a payment', { tag: '@browser' }, async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/salary-project/list');
  await page.getByText('ЗП-118/24').click();
  await open(page, 'Сотрудники');
  await page.getByRole('textbox', { name: 'Найти сотрудника' }).fill('исмаил');
  await expect(page.locator('salary-project-employees .row')).toHaveCount(1);
  // This choice must outlive the next search, which hides the chosen row: the counter below still
  // has to show 1.
  await page.locator('salary-project-employees').getByRole('checkbox').click();
  await page.getByRole('textbox', { name: 'Найти сотрудника' }).fill('абрам');
  await expect(page.locator('salary-project-employees .row')).toContainText('Абрамова');
  await expect(page.getByText('Выбрано: 1')).toBeVisible();
  await press(page, 'Создать реестр');

  await chooseOption(page, 'Код вида выплаты', '2 — Аванс');
  await press(page, 'Добавить сотрудников');
  await pick(page, 'Абрамова');
  const sums = page.getByLabel('Сумма', { exact: true });
  // One employee comes from the list and one from the sheet, so there must be two sums before the
  // first and the last are filled.
  await expect(sums).toHaveCount(2);
  await sums.first().fill('50000');
  // The decimal comma is deliberate: 70000,50 must be stored as the number 70000.5.
  await sums.last().fill('70000,50');
  await press(page, 'Отправить реестр');
  await signBySms(page, bank);
  await expect(page.getByText('Реестр отправлен в банк')).toBeVisible();
  await expect(page.getByText('банк выплатит зарплату, когда получит деньги')).toBeVisible();
  const [register] = registersOf(bank, DocumentTypes.salary_reg_trans_money);
  // The payment code is chosen once for the register but expected on every employee too.
  expect(register.body).toMatchObject({
    paymentCode: '2',
    employees: [
      { salaryEmployeeId: '700', amount: 50_000, paymentCode: '2' },
      { salaryEmployeeId: '708', amount: 70_000.5, paymentCode: '2' },
    ],
  });

  await press(page, 'Оплатить реестр');
  await expect(page.locator('salary-register-lines')).toContainText('В обработке');
  // Listening begins before the click, as the download could otherwise start unnoticed.
  const download = page.waitForEvent('download');
  await press(page, 'Скачать Excel');
  expect((await download).suggestedFilename()).toBe('register_1.xlsx');
  // Set after the Excel download and matched to the PDF address, so that only the PDF request is
  // meant to fail.
  bank.faults = [{ match: '/print/pdf', times: 1, status: 500 }];
  await press(page, 'Скачать PDF');
  await expect(page.getByText('Не удалось загрузить файл')).toBeVisible();
  await press(page, 'Ок');

  // Read after the register was sent and before its payment, so the difference is the payment
  // alone.
  const before = balanceOf(bank, false);
  await press(page, 'Оплатить реестр');
  // The purpose is filled in by the app and must name the register that is being paid.
  await expect(page.getByLabel('Назначение платежа')).toHaveValue(/реестру № 1\. Без НДС/);
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  // Polls, because the balance is outside the page and has no locator to wait for. The sums 50000
  // and 70000,50 make 120000,50 rubles; the literal keeps the cents as its last two digits,
  // 12000050.
  await expect.poll(() => balanceOf(bank, false)).toBe(before - 120_000_50);
  // The register is also in the list of claims.
  await page.goto(`/cabinet/documents/claim/rozuvoz/${register.type}/${register.id}`);
  await page.getByRole('link', { name: 'Открыть реестр' }).click();
  // The same lines were still in processing before the payment; now the money has arrived and they
  // are carried out.
  await expect(page.locator('salary-register-lines')).toContainText('Исполнен');
  // A copy is the beginning of next month's register.
  await press(page, 'Копировать');
  await expect(page.getByLabel('Сумма', { exact: true })).toHaveCount(2);
});

test('a saved dismissal is changed and applies only to the chosen employee', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/salary-project/502');
  await open(page, 'Реестры');
  await press(page, 'Уволить сотрудников');
  await press(page, 'Добавить сотрудников');
  await pick(page, 'Белов', 'Карпов');
  await press(page, 'Сохранить реестр');
  await expect(page.getByText('Реестр сохранён')).toBeVisible();
  // The saved draft supplies the id for the address of its edit page.
  const [register] = registersOf(bank, DocumentTypes.salary_reg_dismissal);

  await page.goto(`/cabinet/salary-project/dismissal/update/${register.id}`);
  await page.getByRole('button', { name: 'Убрать из реестра Карпов' }).click();
  await press(page, 'Отправить реестр');
  await signBySms(page, bank);
  await expect(page.getByText('Реестр отправлен в банк')).toBeVisible();
  const gone = employeesOf(bank, bank.company('1001')!).filter(({ status }) => status === 'inactive');
  // Two of these three were not picked here, so they were inactive from the start. The test adds
  // one name, and the employee removed from the draft must be missing.
  expect(gone.map(({ surname }) => surname)).toEqual(['Белов', 'Васильев', 'Полякова']);
});

test('a long register is filled in page by page, without the employee who has just been dismissed', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/salary-project/501');
  await open(page, 'Реестры');
  await press(page, 'Уволить сотрудников');
  await press(page, 'Добавить сотрудников');
  await pick(page, 'Белов');
  await press(page, 'Отправить реестр');
  await signBySms(page, bank);
  // The dismissal has to be signed before the next register is begun, as that one takes over
  // working employees only.
  await press(page, 'Закрыть');

  await press(page, 'Создать реестр');
  await page.getByText('Добавить только работающих').click();
  const sums = page.getByLabel('Сумма', { exact: true });
  await expect(page.getByRole('status')).toContainText('Сотрудников: 21');
  // The 21 employees are spread over pages of ten: 10, 10 and 1.
  for (const count of [10, 10, 1]) {
    await expect(sums).toHaveCount(count);
    for (let index = 0; index < count; index++) {
      // The keyboard types into whatever has the focus, so each field is clicked first.
      await sums.nth(index).click();
      await page.keyboard.type('1000');
    }
    // The last page is recognised by its single line, so “forward” is pressed twice for three
    // pages.
    if (count > 1) await press(page, 'Вперёд');
  }
  await press(page, 'Отправить реестр');
  await signBySms(page, bank);
  await expect(page.getByText('Реестр отправлен в банк')).toBeVisible();
  const [{ body }] = registersOf(bank, DocumentTypes.salary_reg_trans_money);
  const { employees } = body as { employees: { amount: number; salaryEmployeeId: string }[] };
  // The set reduces equal amounts to one value. A sum lost while turning pages would add a second
  // value, and a lost employee would change the 21.
  expect([employees.length, new Set(employees.map(({ amount }) => amount))]).toEqual([21, new Set([1000])]);
  expect(employees.map(({ salaryEmployeeId }) => salaryEmployeeId)).not.toContain('701');
});

test('a register is revoked', async ({ page, bank }) => {
  const body = { salaryContractId: '501', registryType: '5', employees: [{ salaryEmployeeId: '701', amount: 900 }] };
  const type = DocumentTypes.salary_reg_trans_money;
  // The register is put into the bank directly, already sent, which spares the test the form and
  // its signature.
  const register = documentsOf(bank).add({ companyId: '1001', type, body, createdBy: 'demo', status: DocumentStatuses.send });
  await signIn(page);
  await page.goto(`/cabinet/salary-project/501/register-info/${type}/${register.id}`);
  await press(page, 'Отменить операцию');
  await page.getByLabel('Причина отзыва').fill('Ошибка в сумме');
  await press(page, 'Отозвать');
  await signBySms(page, bank);
  await expect(page.getByText('Запрос успешно отправлен')).toBeVisible();
  // Reads the object that was added above, after the page has confirmed the request.
  expect(register.status).toBe(DocumentStatuses.revoked);
});

test('a payroll pays employees from the salary account', async ({ page, bank }) => {
  // The salary account is watched here, while the payment for a register above is taken from the
  // ordinary account.
  const before = balanceOf(bank, true);
  await signIn(page);
  await page.goto('/cabinet/salary-project/payroll');
  await chooseOption(page, 'Вид выплаты', 'Премия');
  await press(page, 'Выбрать из зарплатного проекта');
  await pick(page, 'Карпов');
  // The form asks for the missing sum.
  await press(page, 'Подписать и отправить');
  // Nobody has typed a sum yet, so the attempt to send opens the sheet of the incomplete employee.
  await page.getByLabel('Сумма', { exact: true }).fill('30000');
  await press(page.getByRole('dialog').last(), 'Сохранить');
  await press(page, 'Добавить сотрудника');
  const sheet = page.getByRole('dialog').last();
  await sheet.getByLabel('Фамилия, имя и отчество').fill('Сидоров Пётр');
  // Switches the form from an account number to a card number, which is what the stored line must
  // contain.
  await sheet.getByText('Платить на карту').click();
  await sheet.getByLabel('Номер карты').fill('2200990000000006');
  await sheet.getByLabel('Сумма', { exact: true }).fill('1000');
  await press(sheet, 'Сохранить');
  await press(page, 'Подписать и отправить');
  await signBySms(page, bank);
  await expect(page.getByText('Ведомость отправлена в банк')).toBeVisible();
  // 30000 and 1000 rubles are 31000,00, which is 3100000 cents.
  expect(balanceOf(bank, true)).toBe(before - 31_000_00);
  // The chosen kind of payment must also become the description, which the test never fills in.
  expect(registersOf(bank, DocumentTypes.payroll)).toMatchObject([
    {
      body: {
        platporType: 'Премия',
        description: 'Премия',
        lines: [{ fullName: 'Карпов Денис Юрьевич' }, { cardNumber: '2200990000000006', accNumber: '' }],
      },
    },
  ]);
});
