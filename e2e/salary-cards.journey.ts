/*
 * Drives the app in a browser through ordering salary cards and through loading registers and a
 * payroll from CSV files. The checks look at two sides: at the page, and at the documents held by
 * the bank object, which the test reads directly. The first test enters two people with shared
 * form helpers, signs, compares the stored register, then sets its status by hand and looks for
 * one of them in the staff list. The second builds its files in memory and passes them to the file
 * chooser.
 */
import { Page } from '@playwright/test';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { chooseOption, press, signBySms } from './steps';

const registersOf = (bank: Bank, type: DocumentTypes) => documentsOf(bank).of('1001', type);

/**
 * Leaves out the document series, which lets the first caller check that the form insists on it.
 */
async function describePerson(page: Page, surname: string): Promise<void> {
  const fields = {
    Фамилия: surname,
    Имя: 'Анна',
    'Дата рождения': '31.05.1990',
    'Место рождения': 'г. Казань',
    'Кем выдан': 'УВД',
    'Мобильный телефон': '9161234567',
  };
  // The first match is the main identity document, even when a second document adds fields with
  // the same labels.
  for (const [label, text] of Object.entries(fields)) await page.getByLabel(label, { exact: true }).first().fill(text);
  await page.getByText('Женский').click();
  await page.getByLabel('Номер', { exact: true }).first().fill('123456');
  await page.getByLabel('Дата выдачи').first().fill('12.06.2010');
}

/** The suggestion for a street also fills in the region and the city. */
async function describeAddress(page: Page): Promise<void> {
  await page.getByLabel('Улица').fill('тверская');
  await page.getByRole('option', { name: 'Тверская' }).click();
  // Waiting for the region proves that the suggestion was applied before the form is sent.
  await expect(page.getByLabel('Регион')).toHaveValue('г Москва');
  await page.getByLabel('Дом', { exact: true }).fill('7');
  await press(page, 'Далее');
}

test('salary cards are ordered for employees, whose data are entered in steps', async ({ page, bank }) => {
  await signIn(page);
  await page.goto('/cabinet/salary-project/501');
  await press(page, 'Сотрудники');
  await press(page, 'Выпустить карты сотрудникам');
  await describePerson(page, 'Ильина');
  await press(page, 'Далее');
  await expect(page.getByText('Поле «Серия» обязательно')).toBeVisible();
  await page.getByLabel('Серия').fill('4510');
  await page.getByLabel('Код подразделения').fill('770001');
  await press(page, 'Далее');
  await describeAddress(page);
  await expect(page.getByText('Ильина Анна')).toBeVisible();

  // A foreigner also needs a document for the right of residence.
  await press(page, 'Добавить сотрудника');
  await chooseOption(page, 'Гражданство', 'Армения');
  await describePerson(page, 'Саркисян');
  await chooseOption(page, 'Вид документа', 'Вид на жительство');
  // The last match belongs to the residence document, so 82 must arrive as dopDocNum and not
  // replace the number 123456 of the main one.
  await page.getByLabel('Номер', { exact: true }).last().fill('82');
  await page.getByLabel('Дата выдачи').last().fill('01.02.2024');
  await page.getByLabel('Действует до').fill('01.02.2040');
  await press(page, 'Далее');
  await describeAddress(page);
  // The card type is chosen once, after both people are entered, and is expected on the first of
  // them too.
  await chooseOption(page, 'Вид карты', 'МИР Supreme');
  await press(page, 'Отправить реестр');
  await signBySms(page, bank);
  await expect(page.getByText('Реестр отправлен в банк')).toBeVisible();
  const [register] = registersOf(bank, DocumentTypes.salary_employee_card_req);
  const address = { street: 'ул Тверская', house: '7' };
  // toMatchObject ignores additional properties but compares the length of arrays, so a third
  // employee would fail here.
  expect(register).toMatchObject({
    status: DocumentStatuses.in_progress,
    body: {
      salaryContractId: '501',
      employees: [
        {
          surname: 'Ильина',
          birthDate: '1990-05-31',
          phoneMobile: '9161234567',
          docSer: '4510',
          cardType: 'mir_supreme',
          addressReg: address,
        },
        { surname: 'Саркисян', citizenship: '051', docName: '31', dopDocName: '12', dopDocNum: '82', addressReg: address },
      ],
    },
  });

  // When the cards have been issued, the company can pay these employees.
  register.status = DocumentStatuses.end;
  await page.goto('/cabinet/salary-project/501');
  await press(page, 'Сотрудники');
  await page.getByRole('textbox', { name: 'Найти сотрудника' }).fill('саркисян');
  const rows = page.locator('salary-project-employees .row');
  // The count comes first, because toContainText on a single text needs exactly one matching row.
  // The search text is in lower case, the surname isn't.
  await expect(rows).toHaveCount(1);
  await expect(rows).toContainText('Саркисян Анна');
});

test('registers and payrolls are created from files', async ({ page, bank }) => {
  const upload = async (kind: string, name: string, text: string) => {
    await press(page, 'Загрузить из файла');
    // The wait starts before the click that opens the chooser; started afterwards, it could miss
    // the event.
    const dialog = page.waitForEvent('filechooser');
    await press(page, kind);
    await (await dialog).setFiles({ name, mimeType: 'text/csv', buffer: Buffer.from(text) });
  };
  await signIn(page);
  await page.goto('/cabinet/salary-project/501');
  await press(page, 'Реестры');
  await upload('Реестр на выпуск карт сотрудникам', 'cards.csv', 'Ильина Анна Петровна;31.05.1990;4510 123456;79161234567');
  await expect(page.getByText('Реестр на выпуск карт сотрудникам №')).toBeVisible();

  // If a line matches no employee, the whole file is refused.
  await upload('Зарплатный реестр', 'wages.csv', '0001;;100\r\n9999;;100');
  await expect(page.getByText('Сотрудник из файла не найден: 9999')).toBeVisible();
  await press(page, 'Ок');
  expect(registersOf(bank, DocumentTypes.salary_reg_trans_money)).toEqual([]);

  // Each account has 20 digits and is unique: index 5 ends in 75, index 10 in 10. Only from index
  // 70 would endings repeat, and 60 lines stay below that.
  const others = Array.from({ length: 60 }, (_, index) => `\r\nКузнецов Иван;${String(index).padStart(20, '4081781')};1500`);
  // The other lines begin with their own line break, so they are joined without a separator. The
  // file has 61 lines.
  await upload('Зарплатная ведомость', 'payroll.csv', `Сидоров Пётр;${'40817810'.padEnd(20, '1')};1500,50${others.join('')}`);
  await expect(page).toHaveURL(/payroll\/update/);
  await expect(page.getByText('Сидоров Пётр')).toBeVisible();

  // Who isn't seen on a long payroll might be added once more, and be paid twice.
  await press(page, 'Добавить сотрудника');
  const sheet = page.getByRole('dialog').last();
  await sheet.getByLabel('Фамилия, имя и отчество').fill('Новикова Ольга');
  // Twelve twos follow the prefix, where the first line of the file has twelve ones, so the
  // accounts differ.
  await sheet.getByLabel('Номер счёта').fill('40817810'.padEnd(20, '2'));
  await sheet.getByLabel('Сумма', { exact: true }).fill('1000');
  await press(sheet, 'Сохранить');
  await expect(page.getByText('Новикова Ольга')).toBeVisible();
});
