/*
 * Connects payrolls to the document engine and moves the money when one is sent. The callbacks
 * validate the body, compare the total with the ledger before sending, and then pay. findSource
 * makes the central choice: it compares the receiving account with the company's own salary
 * account, and pay follows the result with either one transfer per employee or a single transfer
 * of the total. Amounts are added up in cents and turned into text only for output.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SalaryPayrollLineDto } from 'corvane/salary-project/data/salary-project-payroll-line.model';
import type { SalaryPayrollDto } from 'corvane/salary-project/data/salary-project-payroll.model';
import { toBankDay } from '../documents/bank-day';
import type { BankDocument } from '../documents/document-kind';
import { registerDocument } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { ledgerOf, toCents } from '../ledger/ledger';
import { toText } from '../products/books';
import { countSignatures } from '../signing/count-signatures';
import { findPayer } from './registers';

const salaryAccount = '1';

/**
 * Payrolls. With a salary account the bank pays each employee; from another account it transfers the whole sum to somebody who pays them.
 */
export function registerPayrolls(bank: Bank): void {
  const companyOf = ({ companyId }: BankDocument) => bank.company(companyId)!;
  registerDocument(bank, {
    type: DocumentTypes.payroll,
    title: 'Зарплатная ведомость',
    module: DocumentModules.rozuvoz_zp,
    check: (body) => checkPayroll(body as SalaryPayrollDto),
    signatures: (document) => countSignatures(bank, document),
    // The body is validated again here, before the ledger is asked about the total. That happens
    // in one check for the whole sum, since pay may split it into many transfers and should not
    // run short halfway.
    checkSending: (document) => {
      const payroll = document.body as SalaryPayrollDto;
      checkPayroll(payroll);
      ledgerOf(bank).check({ from: findSource(bank, companyOf(document), payroll).account, cents: sumOf(payroll) });
    },
    onSent: (document) => pay(bank, companyOf(document), document),
    describe: (document) => ({
      amount: toText(sumOf(document.body as SalaryPayrollDto)),
      fullname: companyOf(document).fullName,
      accNumber: findSource(bank, companyOf(document), document.body as SalaryPayrollDto).account,
    }),
  });
}

const linesOf = ({ lines }: SalaryPayrollDto) => assertArray<SalaryPayrollLineDto>(lines);
/**
 * Each amount is converted before it is added, so the sum is made of cents and not of roubles with
 * fractions.
 */
const sumOf = (payroll: SalaryPayrollDto) => linesOf(payroll).reduce((sum, { amount }) => sum + toCents(amount), 0);

function checkPayroll(payroll: SalaryPayrollDto): void {
  if (!payroll.platporType) refuse(400, 4002, 'Укажите вид выплаты');
  if (!/^\d{20}$/.test(payroll.receiverAccNumber ?? '')) refuse(400, 4002, 'Укажите счёт зачисления');
  if (!linesOf(payroll).length) refuse(400, 4002, 'Добавьте в ведомость сотрудников');
  for (const { accNumber, amount, cardNumber, fullName = '' } of linesOf(payroll)) {
    if (!fullName.trim()) refuse(400, 4002, 'Укажите сотрудника');
    if (toCents(amount) <= 0) refuse(400, 4002, `Укажите сумму: ${fullName}`);
    // One valid target is enough: a 20-digit account, or a card of 16 to 19 digits once spaces are
    // removed. A masked card such as "2204 12** **** 1005" does not match, so that line needs its
    // account.
    if (!/^\d{20}$/.test(accNumber ?? '') && !/^\d{16,19}$/.test((cardNumber ?? '').replace(/\s/g, '')))
      refuse(400, 4002, `Проверьте счёт или карту: ${fullName}`);
  }
}

/**
 * Decides who pays. If receiverAccNumber is the company's own account of subtype '1', the money
 * leaves that account; otherwise it leaves the account from findPayer, which refuses a company
 * that has no suitable one.
 */
function findSource(bank: Bank, company: Company, { receiverAccNumber }: SalaryPayrollDto): { account: string; isSalary: boolean } {
  const own = productBook(bank, company).accounts.find(({ subType }) => subType === salaryAccount);
  const isSalary = own?.number === receiverAccNumber;
  return { account: isSalary ? own!.number : findPayer(bank, company).number, isSalary };
}

function pay(bank: Bank, company: Company, document: BankDocument): void {
  const payroll = document.body as SalaryPayrollDto;
  const { id, number } = document;
  const { account: from, isSalary } = findSource(bank, company, payroll);
  // An empty description falls back to platporType, which checkPayroll requires, so the purpose
  // does not start with a blank.
  const purpose = `${payroll.description || payroll.platporType}. Ведомость № ${number}`;
  const common = { from, purpose, documentNumber: number, documentId: id, kind: '01' };
  const ledger = ledgerOf(bank);
  // Every line gets a key of its own by adding its index, for example payroll-15-0 and
  // payroll-15-1 for document 15; the single transfer in the other branch uses payroll-15.
  if (isSalary)
    linesOf(payroll).forEach(({ accNumber, amount, cardNumber, fullName = '' }, index) =>
      ledger.transfer({
        ...common,
        key: `payroll-${id}-${index}`,
        to: { name: fullName, account: accNumber || (cardNumber ?? '') },
        cents: toCents(amount),
      }),
    );
  else {
    const to = { name: payroll.receiverBankName ?? '', account: payroll.receiverAccNumber ?? '' };
    ledger.transfer({ ...common, key: `payroll-${id}`, to, cents: sumOf(payroll) });
  }
  // Reached only after the transfers have returned, so one that throws leaves the document without
  // its final status.
  document.status = DocumentStatuses.end;
  const today = toBankDay();
  // Written into the stored body itself. There is one entry with the total, even when the
  // employees were paid by separate transfers.
  Object.assign(document.body, { platpors: [{ documentDate: today, documentNumber: number, amount: toText(sumOf(payroll)) }] });
}
