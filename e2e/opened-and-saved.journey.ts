import { Page, Response } from '@playwright/test';
import dayjs from 'dayjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { writeNotices } from '../bank/currency-control/notices';
import { documentsOf } from '../bank/documents/engine';
import { Bank } from '../bank/frame/bank';
import { createAccountNumber } from '../bank/products/own-bank';
import { expect, test } from './fixtures';
import { signIn } from './sign-in';
import { press } from './steps';

type Fields = Record<string, unknown>;

/** A document with each field of its form filled in, as the bank stores it. */
interface Stored {
  type: DocumentTypes;
  /** The page of its form; below it lie "update" and "repeat". */
  form: string;
  body: Fields;
  /** What the form's button says that only saves. */
  save?: string;
  /** It is saved with papers alone, which no copy takes over. */
  needsPaper?: boolean;
  /** It can be changed, but not copied: it answers a notice of the bank's, the newest of this type. */
  answers?: DocumentTypes;
  /** What a copy leaves to the user, as the journey words it: a day, a fee. */
  asked?: string[];
  /** What is known to be wrong, as the journey words it, and the issue that mends it. Take a line out once it is mended: the journey asks for that. */
  known?: { issue: number; update?: string[]; repeat?: string[] };
}

const companyId = '1001';
const {
  cash_order,
  credit_tranche,
  dealpass_change_181,
  dealpass_contr_181,
  dealpass_cred_181,
  doc_currbuy,
  doc_currsell,
  doc_platpor,
  doc_platpor_conv,
  doc_platpor_curr,
  doc_transit_pay_doc,
  electronic_checkbook_order,
  electronic_contribution_order,
  inq_conf_181,
  inq_curr_181,
  payroll,
  salary_employee_card_req,
  salary_reg_dismissal,
  salary_reg_trans_money,
  salary_reg_trans_money_order,
  transfer_to_transit,
} = DocumentTypes;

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
const withoutNds = { ndsTypeId: 4081, ndsText: 'Без НДС' };
const person = {
  ...payee,
  corrType: 1,
  corrFullname: 'Романова Дарья Сергеевна',
  corrInn: '0',
  corrKpp: '0',
  corrAccNumber: '40817810300000004411',
};
const treasury = {
  corrType: 5,
  corrFullname: 'Казначейство России (ФНС России)',
  corrInn: '7727406020',
  corrKpp: '770801001',
  corrAccNumber: '03100643000000018500',
  corrBankBik: '017003983',
  corrBankName: 'ОТДЕЛЕНИЕ ТУЛА БАНКА РОССИИ//УФК по Тульской области',
  corrBankPlace: 'г. Тула',
  corrBankCorrAccount: '40102810445370000059',
  kbk: '18201061201010000510',
  okato: '0',
  stat: '01',
  ground: '0',
  tax1: '0',
  taxdocnum: '0',
  taxdocdate: '0',
  uin: '0',
};
/** A payment, by its form and by what it says beside who pays. */
const pay = (form: string, fields: Fields): Stored => ({
  type: doc_platpor,
  form: `/cabinet/operations/${form}`,
  body: { ...payment, ...withoutNds, ...fields },
});
const cash = {
  accId: '1001001',
  accNumber: '40702810400011001001',
  notifyReceiverEnabled: true,
  notifyReceiverPhone: '79161234501',
  notifyReceiverEmail: 'demo@example.com',
};
const nextWeek = dayjs().add(7, 'day').format('YYYY-MM-DD');

const contract = { psNumber: '240300172998000021', employee: 'Кравцова Анна Сергеевна', phone: '79161234567' };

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
    // Who is not in the company's list fetches no more cash.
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
    asked: ['not saved: Дата выдачи'],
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
    asked: ['not saved: Дата внесения'],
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
  'an order to sell currency at a rate of the company’s own': {
    type: doc_currsell,
    form: '/cabinet/currency-exchange/order/doc_currsell',
    body: {
      accId: '1001005',
      amount: 500,
      amountDebit: 500,
      amountCredit: 40000,
      dealType: 'ToOrder',
      debitAccCurrIso: 'USD',
      creditAccCurrIso: 'RUB',
      fixedSide: 'debit',
      creditType: '0',
      creditAccId: '1001001',
      corrAccNumber: '40702810400011001001',
      chargesAccId: '1001005',
      requestRate: 80,
      orderValidity: nextWeek,
      budgetDoc: {},
    },
  },
  'a contract to be registered': {
    type: dealpass_contr_181,
    form: '/cabinet/currency-control/register-contract',
    save: 'Сохранить без подписания',
    needsPaper: true,
    body: {
      dpDocType: 0,
      employee: 'Кравцова Анна Сергеевна',
      phone: '79161234567',
      kpp: '770701001',
      nonresidentList: [{ id: '101', nonresidentName: 'SHENZHEN BRIGHT LIGHT TRADING CO LTD', countryCode: '156', isAffilated: false }],
      export: '0',
      conCurrenceCode: '840',
      conDate: '2026-01-12',
      conEndDate: '2030-12-24',
      conNumber: 'EXP-77/26',
      conAmount: 200000,
    },
  },
  'a register of wages': {
    type: salary_reg_trans_money,
    form: '/cabinet/salary-project/register',
    save: 'Сохранить реестр',
    body: {
      salaryContractId: '501',
      registryType: '5',
      paymentCode: '2',
      amount: 50000,
      employees: [{ salaryEmployeeId: '708', amount: 50000, paymentCode: '2' }],
    },
  },
  'a payroll that a third party pays out': {
    type: payroll,
    form: '/cabinet/salary-project/payroll',
    body: {
      platporType: 'Премия',
      description: 'К празднику',
      receiverAccNumber: payee.corrAccNumber,
      receiverBankBik: payee.corrBankBik,
      receiverBankName: payee.corrBankName,
      receiverBankCorrAccount: payee.corrBankCorrAccount,
      userName: 'Кравцова Анна Сергеевна',
      amount: 31000,
      lines: [
        { fullName: 'Карпов Денис Юрьевич', accNumber: '40817810400010010090', amount: 30000 },
        { fullName: 'Сидоров Пётр', cardNumber: '2200990000000006', amount: 1000 },
      ],
    },
  },
  'a payment to a person': pay('payment-order-rub', {
    ...person,
    description: 'Возврат подотчётных средств Без НДС',
    paymentCode: '1',
  }),
  'a payment with VAT': pay('payment-order-rub', {
    ...payee,
    description: 'Аренда В т.ч. НДС 20% - 250.08 р.',
    ndsTypeId: 11200020,
    ndsText: 'В т.ч. НДС 20% - 250.08 р.',
  }),
  'a payment with a VAT of its own': pay('payment-order-rub', {
    ...payee,
    description: 'Товар по двум ставкам, в т.ч. НДС 20% - 150.00 р.',
    ndsTypeId: 3477774,
    ndsText: 'в т.ч. НДС 20% - 150.00 р.',
  }),
  'wages of which a part has been collected': pay('payment-order-rub', {
    ...person,
    urgenttype: '3',
    description: 'Перечисление средств #Зарплата# Без НДС //ВЗС//500-50//',
    revenueTypeCode: '1',
    execDocAmount: 500.5,
    paymentCode: '1',
  }),
  'a payment to a non-resident': pay('payment-order-rub', {
    ...payee,
    corrAccNumber: createAccountNumber('40807', '810', '00000007711', payee.corrBankBik),
    description: '{VO11100} Товар Без НДС',
    currOperCode: '11100',
    contractNumber: '7',
    contractDate: '2026-01-12',
  }),
  'an urgent payment by a credit that brings money back': pay('payment-order-rub', {
    ...payee,
    sendtype: '4',
    description: 'Кешбэк: связь Телефон Без НДС',
    cashbackPurpose: 'Кешбэк: связь',
    creditContractNum: 'not null',
  }),
  'a payment of a company in bankruptcy': pay('payment-order-rub', {
    ...payee,
    description: 'Требование реестра',
    ndsText: undefined,
    bankruptPaymentType: 'other',
  }),
  'a tax': pay('payment-order-budget/nalog', {
    ...treasury,
    kbk: '18210101011011000110',
    okato: '45382000',
    ground: 'ТП',
    tax1: 'МС',
    tax2: '11',
    tax3: '2026',
    description: 'Налог на прибыль за ноябрь',
    ndsText: undefined,
    paymentCode: '1',
  }),
  'a tax for a third party': pay('payment-order-budget/nalog', {
    ...treasury,
    description: '7707083893//770701001//ООО "Северный ветер"//Налог Без НДС',
    inn: '7736050003',
    kpp: '770101001',
    thirdPartyEnabled: true,
    thirdPartyDescription: 'Налог Без НДС',
    thirdPartyPayee: 'ООО "Северный ветер"',
    thirdPartyInn: '7736050003',
    thirdPartyKpp: '770101001',
  }),
  'the single tax': pay('payment-order-budget/nalog', { ...treasury, description: 'Единый налоговый платеж Без НДС' }),
  'the single tax in words of its own': pay('payment-order-budget/nalog', {
    ...treasury,
    okato: '45382000',
    description: 'ЕНП по уведомлению от 25.11, филиал Тверь',
    ndsText: undefined,
  }),
  'a duty': pay('payment-order-budget/tamozh', {
    ...treasury,
    corrType: 4,
    corrFullname: 'ФТС России',
    kbk: '15311009000010000110',
    okato: '45328000',
    stat: '06',
    ground: '00',
    tax1: '10000010',
    description: 'Авансовый платёж',
    ndsText: undefined,
  }),
  'a transfer between own accounts': pay('my-accounts', {
    corrType: 12,
    corrAccId: '1001002',
    corrFullname: payment.fullname,
    corrInn: payment.inn,
    corrKpp: payment.kpp,
    corrAccNumber: '40702810700011001002',
    corrBankBik: '044525998',
    corrBankName: 'АО Банк «Велмора»',
    corrBankCorrAccount: '30101810300000000998',
    description: 'Своими словами Без НДС',
  }),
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
  'an order to change banknotes': {
    type: cash_order,
    form: '/cabinet/cash-order/exchange',
    asked: ['not saved: Дата выдачи'],
    body: {
      accId: cash.accId,
      accNumber: cash.accNumber,
      issueDate: nextWeek,
      officeCode: '0001',
      cashOrderType: 3,
      amountExch: 5000,
      cashOrderDenominations: [{ count: 50, denomination: 100, total: 5000, value: '100', denominationId: 6, amount: 5000 }],
    },
  },
  'a claim for a tranche': {
    type: credit_tranche,
    form: '/cabinet/credit/details-line/1001022/new-tranche',
    save: 'Подписать и отправить',
    body: {
      amount: 500000,
      term: 90,
      creditLinesId: '1001022',
      accountId: '1001001',
      clientId: '1001',
      currCode: '643',
      interestRateType: 'fixed',
      interestRate: 17.5,
      accountNumber: '40702810400011001001',
      creditDocNumber: 'КЛ-1001/24',
      creditDocDate: '2025-10-24',
    },
  },
  'an order to buy currency at a rate of the company’s own': {
    type: doc_currbuy,
    form: '/cabinet/currency-exchange/order/doc_currbuy',
    body: {
      accId: '1001001',
      amount: 80000,
      amountDebit: 80000,
      amountCredit: 1000,
      dealType: 'FromOrder',
      debitAccCurrIso: 'RUB',
      creditAccCurrIso: 'USD',
      fixedSide: 'credit',
      creditType: '0',
      creditAccId: '1001005',
      corrAccNumber: '40702840900011001005',
      chargesAccId: '1001001',
      requestRate: 80,
      orderValidity: nextWeek,
      budgetDoc: {},
    },
  },
  'an order to change one currency for another': {
    type: doc_platpor_conv,
    form: '/cabinet/currency-exchange/order/doc_platpor_conv',
    body: {
      accId: '1001005',
      amount: 500,
      amountDebit: 500,
      amountCredit: 3600,
      dealType: 'FromOrder',
      debitAccCurrIso: 'USD',
      creditAccCurrIso: 'CNY',
      fixedSide: 'debit',
      creditType: '0',
      creditAccId: '1001009',
      corrAccNumber: '40702156700011001009',
      chargesAccId: '1001005',
      requestRate: 7.2,
      orderValidity: nextWeek,
      budgetDoc: {},
    },
  },
  'a credit agreement to be registered': {
    type: dealpass_cred_181,
    form: '/cabinet/currency-control/register-credit',
    save: 'Сохранить без подписания',
    needsPaper: true,
    body: {
      dpDocType: 0,
      employee: contract.employee,
      phone: contract.phone,
      kpp: '770701001',
      nonresidentList: [{ id: '101', nonresidentName: 'SHENZHEN BRIGHT LIGHT TRADING CO LTD', countryCode: '156', isAffilated: false }],
      contrCurrCode: '840',
      contrDate: '2026-01-12',
      contrEndDate: '2030-12-24',
      contrNumber: 'LOAN-7/26',
      contrAmount: 200000,
      export: '0',
      flagPayReturn: true,
      debetsAmount: 1000,
      paymentReturnList: [
        { payDebtDate: '2030-01-10', payDebtAmount: 200000, payPercDate: '2030-01-10', payPercAmount: 100, specConditions: 'Нет' },
      ],
    },
  },
  'a prolonged contract': {
    type: dealpass_change_181,
    form: '/cabinet/currency-control/application',
    save: 'Сохранить без подписания',
    body: { dpNum: contract.psNumber, applicationType: '2', isEgrulUpdate: 'false', newDate: '2031-11-23' },
  },
  'a contract that is over': {
    type: dealpass_change_181,
    form: '/cabinet/currency-control/application',
    save: 'Сохранить без подписания',
    body: { dpNum: contract.psNumber, applicationType: '3', groundCode: '6.1.2' },
  },
  'a certificate of supporting documents': {
    type: inq_conf_181,
    form: '/cabinet/currency-control/certificate',
    asked: ['accIdUrgComiss: "1001001" → nothing', 'urgentRegistration: "true" → nothing'],
    save: 'Сохранить без подписания',
    needsPaper: true,
    body: {
      ...contract,
      urgentRegistration: true,
      accIdUrgComiss: '1001001',
      confDocs: [
        {
          docNumber: '10005030/191126/3044975',
          docDate: '2026-12-11',
          docCode: '01_3',
          fdelivery: '2',
          expectDate: '2027-02-22',
          countryCode: '156',
          currCode1: '156',
          amountCurrency1: 588900,
          remark: 'Первая партия',
        },
      ],
    },
  },
  'information on currency operations': {
    type: inq_curr_181,
    form: '/cabinet/currency-control/operations',
    save: 'Сохранить без подписания',
    needsPaper: true,
    body: {
      employee: contract.employee,
      phone: contract.phone,
      accId: '1001009',
      dealOperations: [
        {
          docNumber: '17',
          operDate: '2026-12-11',
          transDate: '2026-12-11',
          payDirection: 2,
          operCode: '11100',
          payCurrCode: 'CNY',
          amount: 12500,
          expectDate: '2027-02-22',
          dealMode: '1',
          psNumber: contract.psNumber,
          remark: 'Аванс',
        },
      ],
    },
  },
  'a register of wages that the bank takes from the account': {
    type: salary_reg_trans_money_order,
    form: '/cabinet/salary-project/register-order',
    save: 'Сохранить реестр',
    body: {
      salaryContractId: '502',
      registryType: '6',
      amount: 50000,
      employees: [{ salaryEmployeeId: '708', amount: 50000, paymentCode: '1' }],
    },
  },
  'a register of a dismissal': {
    type: salary_reg_dismissal,
    form: '/cabinet/salary-project/dismissal',
    save: 'Сохранить реестр',
    body: { salaryContractId: '501', registryType: '9', employees: [{ salaryEmployeeId: '708' }] },
  },
  'a register for salary cards': {
    type: salary_employee_card_req,
    form: '/cabinet/salary-project/cards',
    save: 'Сохранить реестр',
    body: {
      salaryContractId: '501',
      registryType: '5',
      employees: [
        {
          surname: 'Ильина',
          name: 'Анна',
          patronymic: 'Олеговна',
          citizenship: '643',
          birthDate: '1990-05-31',
          birthPlace: 'г. Казань',
          sex: '0',
          snils: '11223344595',
          inn: '500100732259',
          phoneMobile: '9161234567',
          email: 'ilina@example.com',
          docName: '21',
          docSer: '4510',
          documentNumber: '123456',
          documentDate: '2010-06-12',
          documentDepartment: 'УВД',
          docOrganCode: '770-001',
          addressReg: { index: '101000', region: 'г Москва', city: 'г Москва', street: 'ул Тверская', house: '7', flat: '12' },
          factCoincideReg: true,
          cardType: 'mir_supreme',
        },
      ],
    },
  },
  'currency that moves on from its transit account': {
    type: doc_transit_pay_doc,
    form: '/cabinet/currency-control/transit-order',
    answers: transfer_to_transit,
    body: {
      transAccId: '1001006',
      transAmountTotal: 12000,
      accCreditId: '1001005',
      amountCredit: 12000,
      operCode: '20200',
      urgenttype: '0',
      dpNum: '250100042998000011',
      employee: contract.employee,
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
    return Object.fromEntries(entries.filter(([, field]) => field !== undefined).sort(([one], [other]) => one.localeCompare(other)));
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
  const { body, form, needsPaper, save = 'Сохранить', type } = stored;
  await page.goto(`${form}/${mode}/${id}`);
  const [next, last] = ['Далее', save].map((name) => page.getByRole('button', { name, exact: true }));
  await expect(async () => {
    if (await next.isVisible()) await next.click();
    await expect(last).toBeVisible({ timeout: 500 });
  }).toPass({ timeout: 20_000 });

  const paper = { name: 'contract.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
  if (needsPaper) await page.locator('input[type=file]').setInputFiles(paper);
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
    const { answers, asked = [], known, type } = stored;
    await signIn(page);
    // The page is loaded anew while a form that can't only be saved waits for its signature.
    await page.addLocatorHandler(page.getByText('Проверьте документ'), () => press(page, 'Закрыть'));
    const documents = documentsOf(bank);
    if (answers) writeNotices(bank, companyId);
    const body = { ...structuredClone(stored.body), ...(answers && { parentId: documents.of(companyId, answers).at(-1)?.id }) };
    const { id } = documents.add({ companyId, type, createdBy: 'demo', body });
    const open = (mode: 'repeat' | 'update') => saveAsIs(page, bank, { ...stored, body }, mode, id);
    const repeated = answers ? asked : await open('repeat');
    const changed = await open('update');
    expect({ repeated, changed }).toEqual({ repeated: known?.repeat ?? asked, changed: known?.update ?? [] });
  });
}
