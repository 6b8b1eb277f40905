/*
 * Runs the life of employee registers: wages, dismissals and card requests. Four document types
 * share the same callbacks, which branch on the type. On sending, carryOut finishes dismissals and
 * bank-paid wages at once, while the other two types wait: settle completes a wage register when
 * the company's own payment shows up in the ledger, and hire adds people once their card request
 * has ended. No event triggers these two, so updateRegisters has to run before lists are read.
 * Employees and contracts come from the salary book, whose lists are changed in place.
 */
import dayjs from 'dayjs';

import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getRegisterState } from 'corvane/salary-project/data/register-kinds';
import type { SalaryCardRequestDto } from 'corvane/salary-project/data/salary-project-create-employees-item.model';
import type { SalaryPaymentDto } from 'corvane/salary-project/data/salary-project-payment.model';
import type { SalaryRegisterLineDto } from 'corvane/salary-project/data/salary-project-register-line.model';
import type { SalaryRegisterDto } from 'corvane/salary-project/data/salary-project-register.model';
import { toBankDay } from '../documents/bank-day';
import { captions } from '../documents/describe-document';
import type { BankDocument, DocumentBody } from '../documents/document-kind';
import { documentsOf, registerDocument } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { ledgerOf, Party, toCents } from '../ledger/ledger';
import { toText } from '../products/books';
import { createAccountNumber, ownBank } from '../products/own-bank';
import { countSignatures } from '../signing/count-signatures';
import { contractsOf, createEmployee, employeesOf, findContract, findEmployee, fired, getFullName } from './salary-book';

const { salary_employee_card_req, salary_reg_dismissal, salary_reg_trans_money, salary_reg_trans_money_order } = DocumentTypes;

/**
 * Also the list of types that updateRegisters walks through, so a type added here is both
 * registered and updated.
 */
const titles: [DocumentTypes, string][] = [
  [salary_reg_trans_money, 'Зарплатный реестр'],
  [salary_reg_trans_money_order, 'Зарплатный реестр'],
  [salary_reg_dismissal, 'Реестр на увольнение сотрудников'],
  [salary_employee_card_req, 'Реестр на выпуск карт сотрудникам'],
];

/** The bank's account that receives the money for a register, before each employee is paid. */
const wages: Party = {
  name: ownBank.name,
  account: createAccountNumber('47422', '810', '00010000118'),
  inn: ownBank.inn,
  kpp: ownBank.kpp,
  bic: ownBank.bic,
  bankName: ownBank.name,
  correspondentAccount: ownBank.correspondentAccount,
};

const linesOf = (body: DocumentBody) => assertArray(body['employees'] as SalaryRegisterLineDto[]);
const sumOf = (body: DocumentBody) => linesOf(body).reduce((sum, { amount }) => sum + toCents(amount), 0);
const isPayment = (type: DocumentTypes) => type === salary_reg_trans_money || type === salary_reg_trans_money_order;

/** The account from which the company pays. */
export function findPayer(bank: Bank, company: Company) {
  const { accounts } = productBook(bank, company);
  // Takes the first rouble account of subtype '0'. Payrolls rely on it too, whenever the money
  // does not come from the salary account.
  return (
    accounts.find(({ currency, subType }) => currency === 'RUB' && subType === '0') ?? refuse(400, 4003, 'У компании нет рублёвого счёта')
  );
}

/** The registers of employees: for wages, dismissals and new cards. */
export function registerRegisters(bank: Bank): void {
  const companyOf = ({ companyId }: BankDocument) => bank.company(companyId)!;

  for (const [type, title] of titles)
    registerDocument(bank, {
      type,
      title,
      check: (body, companyId) => checkRegister(bank, bank.company(companyId)!, type, body),
      // Registers that move no money need a single signature; for wages the number is worked out
      // by countSignatures.
      signatures: (document) => (isPayment(type) ? countSignatures(bank, document) : 1),
      checkSending: (document) => {
        checkRegister(bank, companyOf(document), type, document.body);
        // Looked up for each type, so a company without a suitable rouble account cannot send
        // dismissals or card requests either. The balance matters only for the type where the bank
        // itself takes the money.
        const { number } = findPayer(bank, companyOf(document));
        if (type === salary_reg_trans_money_order) ledgerOf(bank).check({ from: number, cents: sumOf(document.body) });
      },
      onSent: (document) => carryOut(bank, companyOf(document), document),
      describe: (document) => describeRegister(bank, companyOf(document), document),
    });
}

function checkRegister(bank: Bank, company: Company, type: DocumentTypes, body: DocumentBody): void {
  const contract = findContract(bank, company, body['salaryContractId']);
  // The contract decides which wage register it takes: with accept set only
  // salary_reg_trans_money_order passes, without it only salary_reg_trans_money. Dismissals and
  // card requests skip this test.
  if (isPayment(type) && (type === salary_reg_trans_money_order) !== isSet(contract.accept))
    refuse(400, 4006, `По договору ${contract.docNumber} такие реестры не принимаются`);
  const lines = linesOf(body);
  if (!lines.length) refuse(400, 4002, 'Добавьте в реестр сотрудников');
  // These lines describe people who are not employees yet, so they have no salaryEmployeeId, and
  // the duplicate and employee checks below cannot apply to them.
  if (type === salary_employee_card_req) return (lines as SalaryCardRequestDto[]).forEach(checkPerson);
  // Ids are compared as strings, so 700 and "700" count as the same employee. A set smaller than
  // the list means a repeat.
  if (new Set(lines.map(({ salaryEmployeeId }) => String(salaryEmployeeId))).size < lines.length)
    refuse(400, 4002, 'Сотрудник указан в реестре дважды');
  for (const { amount, salaryEmployeeId } of lines) {
    const employee = findEmployee(bank, company, salaryEmployeeId);
    if (isPayment(type) && toCents(amount) <= 0) refuse(400, 4002, `Укажите сумму: ${getFullName(employee)}`);
    if (type === salary_reg_dismissal && employee.status === fired) refuse(400, 4002, `Сотрудник уже уволен: ${getFullName(employee)}`);
  }
}

/** The minimum age for a card. */
const youngestAge = 14;

function checkPerson({ birthDate, documentNumber, name, surname }: SalaryCardRequestDto): void {
  if (!surname || !name || !birthDate || !documentNumber) refuse(400, 4002, 'Заполните данные сотрудника');
  // Compared by whole days, and only a later birth date is refused: somebody who turns 14 today
  // gets a card.
  if (dayjs(birthDate).isAfter(dayjs().subtract(youngestAge, 'year'), 'day')) refuse(400, 4002, `Карты выдаются с ${youngestAge} лет`);
}

/**
 * Applies the effect of a sent register. salary_reg_trans_money has no branch here on purpose of
 * the flow: its status stays as it is until settle sees the payment.
 */
function carryOut(bank: Bank, company: Company, document: BankDocument): void {
  const { body, id, number, type } = document;
  if (type === salary_reg_dismissal) {
    // findEmployee returns the object kept in the company's list, so assigning to it changes the
    // employee for later readers as well.
    for (const { salaryEmployeeId } of linesOf(body))
      Object.assign(findEmployee(bank, company, salaryEmployeeId), {
        status: fired,
        statusCaption: 'Уволен',
        terminationDate: toBankDay(),
      });
    document.status = DocumentStatuses.end;
  }
  if (type === salary_reg_trans_money_order) {
    const purpose = `Выплата заработной платы по реестру № ${number}`;
    const { number: from } = findPayer(bank, company);
    // One transfer of the total to the bank's wages account, not one per employee. The final
    // status is set after it, so a transfer that throws does not leave the register marked as
    // done.
    ledgerOf(bank).transfer({
      key: `salary-${id}`,
      from,
      to: wages,
      cents: sumOf(body),
      purpose,
      documentNumber: number,
      documentId: id,
      kind: '17',
    });
    document.status = DocumentStatuses.end;
  }
  // The request is not finished yet; hire adds the employees only when the status has become end.
  if (type === salary_employee_card_req) document.status = DocumentStatuses.in_progress;
}

/** A register that the company pays with an order of its own is done when the payment has come. */
function settle(bank: Bank, document: BankDocument): void {
  // Other types and states are left alone, which makes repeated calls harmless: after the first
  // match the status is no longer send.
  if (document.type !== salary_reg_trans_money || document.status !== DocumentStatuses.send) return;
  const isPaid = ledgerOf(bank)
    .postings({ companyId: document.companyId })
    .some(
      ({ cents, counterparty, purpose }) =>
        counterparty.account === wages.account && -cents >= sumOf(document.body) && purpose.includes(`реестру № ${document.number}.`),
    );
  if (isPaid) document.status = DocumentStatuses.end;
}

/** Adds the employees whose cards have been issued, so that the company can pay them. */
function hire(bank: Bank, company: Company, { body, id, status, type }: BankDocument): void {
  if (type !== salary_employee_card_req || status !== DocumentStatuses.end) return;
  const employees = employeesOf(bank, company);
  for (const [index, { name, patronymic, surname }] of (linesOf(body) as SalaryCardRequestDto[]).entries()) {
    // Ties the employee to a line of the request: the second line of document 15 gives "151". The
    // lookup below uses it to skip people already added, since this runs on each update, and
    // describeLines uses it to find their cards.
    const key = `${id}${index}`;
    if (employees.some((employee) => employee.id === key)) continue;
    // The list grows with each push, so its length gives the next index: after 24 employees the
    // new one gets personnel number 0025. The id must come after the spread to replace the one
    // from createEmployee.
    employees.push({ ...createEmployee(employees.length, { surname: surname ?? '', name: name ?? '', patronymic }), id: key });
  }
}

/** Called before a list is read, to update the registers' states. */
export function updateRegisters(bank: Bank, company: Company): void {
  for (const [type] of titles)
    for (const document of documentsOf(bank).of(company.id, type)) {
      settle(bank, document);
      hire(bank, company, document);
    }
}

/**
 * Joins the stored lines with the employees' current data. It searches with find and not
 * findEmployee, so a line whose employee is missing is still shown, just without name and numbers.
 */
export function describeLines(bank: Bank, company: Company, { body, id, status, type }: BankDocument): SalaryRegisterLineDto[] {
  if (type === salary_employee_card_req)
    return (linesOf(body) as SalaryCardRequestDto[]).map((line, index) => ({
      ...line,
      cardNumber: employeesOf(bank, company).find((employee) => employee.id === `${id}${index}`)?.cardNumber,
      // Only the company sees the secret word, and only until the bank has the register.
      secretWord: isWithAuthor(status) ? line.secretWord : undefined,
      fullName: [line.surname, line.name, line.patronymic].filter(Boolean).join(' '),
      status: status === DocumentStatuses.in_progress ? DocumentStatuses.send : status,
    }));
  return linesOf(body).map((line) => {
    // The id in this callback is the employee's and hides the document's id from the parameters.
    const employee = employeesOf(bank, company).find(({ id }) => id === String(line.salaryEmployeeId));
    return {
      ...line,
      fullName: employee && getFullName(employee),
      accNumber: employee?.accNumber,
      cardNumber: employee?.cardNumber,
      status,
    };
  });
}

function describeRegister(bank: Bank, company: Company, document: BankDocument): SalaryRegisterDto {
  // Must come before the status is read below, because it may change it to end; otherwise a paid
  // register would still be described as waiting.
  settle(bank, document);
  const { body, createdAt, id, number, status, type } = document;
  const contract = contractsOf(bank, company).find((one) => one.id === String(body['salaryContractId']));
  // Signed but not yet sent. This affects only regStatus and its caption; the stored status, and
  // the status field of the result, remain new.
  const isReady = status === DocumentStatuses.new && documentsOf(bank).isSigned(document);
  const employees = describeLines(bank, company, document);
  const total = sumOf(body);
  const more = { projectCode: contract?.projectCode, createstamp: createdAt, fullname: company.fullName };
  return {
    ...more,
    employees,
    status,
    statusCaption: captions[status] ?? status,
    ...(type === salary_reg_trans_money_order && { accNumber: findPayer(bank, company).number }),
    complete: String(status === DocumentStatuses.end),
    amount: isPayment(type) ? toText(total) : undefined,
    regId: id,
    regDocType: type,
    regNumber: number,
    regDate: toBankDay(createdAt),
    regStatus: isReady ? DocumentStatuses.sign : status,
    regStatusCaption: isReady ? 'Подписан' : (captions[status] ?? status),
    regTotalAmount: isPayment(type) ? toText(total) : undefined,
    regTotalCount: employees.length,
    registryType: String(body['registryType'] ?? (getRegisterState(type) === 'dismissal' ? 3 : 5)),
    ...(type === salary_reg_trans_money && status === DocumentStatuses.send && { paymentInfo: describePayment(bank, company, document) }),
  };
}

/** The payment order for the register. */
function describePayment(bank: Bank, company: Company, { body, number }: BankDocument): SalaryPaymentDto {
  return {
    totalAmount: toText(sumOf(body)),
    innBank: ownBank.inn,
    nds: 'Без НДС',
    priorityPayment: '3',
    idAcc: findPayer(bank, company).id,
    fullnameUl: company.fullName,
    purposePayment: `Заработная плата по реестру № ${number}.`,
    fullnameBranch: wages.name,
    recipientAccount: wages.account,
    bikBranch: ownBank.bic,
  };
}
