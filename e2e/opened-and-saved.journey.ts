import { Page, Response } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { createAccountNumber } from '../bank/products/own-bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';

type Fields = Record<string, unknown>;

/** A document with each field of its form filled in, as the bank stores it. */
interface Stored {
  type: DocumentTypes;
  /** The page of its form; below it lie "update" and "repeat". */
  form: string;
  body: Fields;
  /** What the form's button says that only saves. */
  save?: string;
  /** What is known to be wrong, as the journey words it, and the issue that mends it. Take a line out once it is mended: the journey asks for that. */
  known?: { issue: number; update?: string[]; repeat?: string[] };
}

const companyId = '1001';
const { cash_order, doc_platpor, doc_platpor_curr, electronic_checkbook_order, electronic_contribution_order } = DocumentTypes;

const payment = {
  accId: '1001001',
  currCodeIso: 'RUB',
  agreeRules: true,
  fullname: 'Общество с ограниченной ответственностью «Северный ветер»',
  inn: '7707083893',
  kpp: '770701001',
  amount: 1500.5,
  urgenttype: '5',
  sendtype: '0',
};
const payee = {
  corrType: 3,
  corrFullname: 'ООО «Новая земля»',
  corrInn: '7736050003',
  corrKpp: '773601001',
  corrAccNumber: createAccountNumber('40702', '810', '00000007711', '044525417'),
  corrBankBik: '044525417',
  corrBankName: 'АО «Меридиан Банк»',
  corrBankPlace: 'г. Москва',
  corrBankCorrAccount: '30101810700000000417',
};
const cash = {
  accId: '1001001',
  accNumber: '40702810400011001001',
  notifyReceiverEnabled: true,
  notifyReceiverPhone: '79161234501',
  notifyReceiverEmail: 'demo@example.com',
};
const nextWeek = dayjs().add(7, 'day').format('YYYY-MM-DD');

const table: Record<string, Stored> = {
  'a payment to a company': {
    type: doc_platpor,
    form: '/cabinet/operations/payment-order-rub',
    body: {
      ...payment,
      ...payee,
      description: 'Оплата по счёту № 18 Без НДС',
      ndsTypeId: 4081,
      ndsText: 'Без НДС',
      paymentCode: '1',
      notifyReceiverEnabled: true,
      notifyReceiverPhone: '79161234501',
      notifyReceiverEmail: 'demo@example.com',
    },
  },
  'an order of cash by an electronic cheque': {
    type: electronic_checkbook_order,
    form: '/cabinet/cash-order/electronic-checkbook',
    known: { issue: 47, repeat: ['not saved: Получатель наличных'] },
    body: {
      ...cash,
      amount: 120000,
      issueDate: nextWeek,
      officeCode: '000108',
      cashOrderType: 0,
      recipientFullName: 'Кравцова Анна Сергеевна',
      recipientBirthdate: '1990-03-02',
      recipientDocTypeId: '21',
      recipientDocSer: '4510',
      recipientDocNum: '777888',
      recipientDocIssueDate: '2010-05-04',
      recipientDocIssueBy: 'ОВД района Сокол',
      recipientDocDepCode: '770-123',
      recipientCountryCode: '643',
      recipientResident: 1,
      orderAmount: 120000,
      orderDate: nextWeek,
      orderOffice: '000108',
      orderByDenomination: 0,
      withdrawalPurposes: [
        { cashSymbolId: 9, amount: 100000 },
        { cashSymbolId: 14, amount: 20000, clarification: 'Хозяйственные расходы' },
      ],
    },
  },
  'an order of cash by a paper cheque': {
    type: cash_order,
    form: '/cabinet/cash-order/paper-checkbook',
    known: { issue: 47, repeat: ['not saved: Дата выдачи'] },
    body: {
      ...cash,
      amount: 30000,
      issueDate: nextWeek,
      officeCode: '000111',
      cashOrderType: 2,
      amountExch: 30000,
      cashOrderDenominations: [
        { count: 4, denomination: 5000, total: 20000, value: '5000', denominationId: 1, amount: 20000 },
        { count: 10, denomination: 1000, total: 10000, value: '1000', denominationId: 3, amount: 10000 },
      ],
    },
  },
  'a contribution of cash': {
    type: electronic_contribution_order,
    form: '/cabinet/cash-order/contribution',
    known: { issue: 47, repeat: ['not saved: Вноситель'], update: ['not saved: Вноситель'] },
    body: {
      accId: cash.accId,
      accNumber: cash.accNumber,
      amount: 70000,
      issueDate: nextWeek,
      officeCode: '0001',
      cashOrderType: 0,
      contributorFullName: 'Кравцова Анна Сергеевна',
      contributorBirthAddress: 'г. Москва',
      contributorBirthday: '1988-04-17',
      contributorDulTypeId: '21',
      contributorDulSer: '4508',
      contributorDulNum: '123456',
      contributorDulDate: '2008-05-06',
      contributorDulDepName: 'ОВД района Замоскворечье г. Москвы',
      contributorDulDepCode: '770-045',
      contributorCountryCode: '643',
      contributorAddress: 'г. Москва, ул. Лесная, д. 5',
      contributorPhone: '79161234501',
      contributorResident: 1,
      orderAmount: 70000,
      orderDate: nextWeek,
      orderOffice: '0001',
      orderByDenomination: 0,
      sourcesIncome: [{ cashSymbolId: 1, amount: 70000 }],
    },
  },
  'a payment to a person': {
    type: doc_platpor,
    form: '/cabinet/operations/payment-order-rub',
    body: {
      ...payment,
      corrType: 1,
      corrFullname: 'Романова Дарья Сергеевна',
      corrInn: '0',
      corrKpp: '0',
      corrAccNumber: '40817810300000004411',
      corrBankBik: payee.corrBankBik,
      corrBankName: payee.corrBankName,
      corrBankPlace: payee.corrBankPlace,
      corrBankCorrAccount: payee.corrBankCorrAccount,
      description: 'Возврат подотчётных средств Без НДС',
      ndsTypeId: 4081,
      ndsText: 'Без НДС',
      paymentCode: '1',
    },
  },
  'a payment abroad': {
    type: doc_platpor_curr,
    form: '/cabinet/operations/payment-order-curr',
    body: {
      accId: '1001009',
      amount: 12500,
      payAmount: 12500,
      agreeRules: true,
      inn: '7707083893',
      payerName: 'OOO SEVERNYJ VETER',
      payerAddress: 'UL. LYUSINOVSKAYA, D. 36, STR. 1',
      payerPlace: 'MOSCOW, RUSSIA',
      currCodeIso: 'CNY',
      corrFullname: 'HARBIN COLD LIGHT LTD',
      corrAccNumber: '6222021909200777',
      corrBankSwift: 'BKCHCNBJ',
      corrBankName: 'BANK OF CHINA',
      corrAddress: 'ZHONGYANG STREET 12',
      corrPlace: 'HARBIN',
      corrCountryCode: '156',
      description: 'PAYMENT FOR LAMPS, CONTRACT 24-07',
      additionalInfo: 'INVOICE 7',
      chargesType: 'SHA',
      chargesAccId: '1001009',
      uniqueContractNumberList: [
        {
          uniqueContractNumber: '240300172998000021',
          repatriationEstimate: '2030-12-01T00:00:00.000Z',
          operList: [{ operCode: '11100', currCode: 'CNY', amount: 12500 }],
          contractId: '701',
        },
      ],
    },
  },
};

/** Of each document its own. */
const own = ['docNumber', 'docDate', 'docType', 'id', 'clientUuid'];

/** "5000.00" and 5000 are one sum; what is empty isn't there. */
function normalise(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(normalise);
  if (value && typeof value === 'object') {
    const entries = Object.entries(value).map(([key, field]) => [key, normalise(field)] as const);
    return Object.fromEntries(entries.filter(([, field]) => field !== undefined));
  }
  const text = String(value ?? '').trim();
  if (!text || text === 'false') return undefined;
  return /^-?\d{1,12}(\.\d+)?$/.test(text) && !/^0\d/.test(text) ? String(Number(text)) : text;
}

function compare(stored: Fields, saved: Fields): string[] {
  const [before, after] = [normalise(stored), normalise(saved)] as Fields[];
  const show = (value: unknown) => (value === undefined ? 'nothing' : JSON.stringify(value));
  return [...new Set([...Object.keys(before), ...Object.keys(after)])]
    .filter((name) => !own.includes(name) && show(before[name]) !== show(after[name]))
    .sort()
    .map((name) => `${name}: ${show(before[name])} → ${show(after[name])}`);
}

/** Opens the form, goes through its steps and saves what stands there. Yields what is otherwise than in the stored document. */
async function saveAsIs(page: Page, bank: Bank, stored: Stored, mode: 'repeat' | 'update', id: string): Promise<string[]> {
  const { body, form, save = 'Сохранить', type } = stored;
  await page.goto(`${form}/${mode}/${id}`);
  const [next, last] = ['Далее', save].map((name) => page.getByRole('button', { name, exact: true }));
  await expect(async () => {
    if (await next.isVisible()) await next.click();
    await expect(last).toBeVisible({ timeout: 500 });
  }).toPass({ timeout: 20_000 });

  const answers: Promise<Response>[] = [];
  page.on('response', (answer) => {
    if (answer.url().endsWith(`documents/${type}`) && answer.request().method() === 'POST') answers.push(Promise.resolve(answer));
  });
  const wrong = page.locator('[aria-invalid=true]');
  await last.click();
  await expect.poll(async () => answers.length || (await wrong.count())).toBeGreaterThan(0);
  const answer = await answers[0];
  if (!answer) return [`not saved: ${await wrong.first().evaluate(({ id }) => document.querySelector(`label[for="${id}"]`)?.textContent)}`];
  expect(answer.status(), await answer.text()).toBe(200);
  const saved = documentsOf(bank).get(companyId, (await answer.json()).id ?? id);
  expect(saved.id === id).toBe(mode === 'update');
  return compare(body, saved.body);
}

for (const [title, stored] of Object.entries(table)) {
  test(`${title} comes back from its form as it was`, async ({ page, bank }) => {
    const { body, known, type } = stored;
    await signIn(page);
    const { id } = documentsOf(bank).add({ companyId, type, createdBy: 'demo', body: structuredClone(body) });
    const repeated = await saveAsIs(page, bank, stored, 'repeat', id);
    const changed = await saveAsIs(page, bank, stored, 'update', id);
    expect({ repeated, changed }).toEqual({ repeated: known?.repeat ?? [], changed: known?.update ?? [] });
  });
}
