/*
 * Turns salary registers into files and reads the files that a company uploads. Outgoing registers
 * pass through describeLines and then become PDF pages, spreadsheet sheets, an archive of either,
 * or semicolon-separated text. Uploaded text goes through readCells, which splits it into trimmed
 * cells, and then into staff rows or card requests. Reading is all or nothing: one unreadable row
 * or one unknown employee refuses the whole file.
 */
import { toPlainPhone } from 'corvane/core/utils/written-phone';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SalaryCardRequestDto } from 'corvane/salary-project/data/salary-project-create-employees-item.model';
import type { SalaryEmployeeDto } from 'corvane/salary-project/data/salary-project-employee.model';
import { toBankDay } from '../documents/bank-day';
import type { BankDocument } from '../documents/document-kind';
import { printPages } from '../documents/print';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { writeArchive, writeXlsx } from '../statements/office-files';
import { describeLines } from './registers';
import { employeesOf } from './salary-book';

export interface SalaryFile {
  name: string;
  type: string;
  content: Buffer;
}

export type SalaryFormat = 'pdf' | 'pdf_zip' | 'xls' | 'xls_zip';

/** The first line of the sample that the bank gives for its registers. */
export const sampleHeading = 'Табельный номер или ФИО;Счёт;Сумма';
const spreadsheet = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';

/** The rows of a register for people to read. The bank's answer also contains the state of each line. */
function listRows(bank: Bank, company: Company, register: BankDocument, isAnswer: boolean): string[][] {
  // An undefined amount leaves an empty cell instead of "NaN", and a known one gets two decimals,
  // so 1500.5 becomes "1500.50". The state is a fourth cell for answers only, so a table's heading
  // must match the flag.
  return describeLines(bank, company, register).map(({ accNumber = '', amount, fullName = '', status = '' }) => [
    fullName,
    accNumber,
    amount === undefined ? '' : Number(amount).toFixed(2),
    ...(isAnswer ? [status] : []),
  ]);
}

/**
 * Each register starts its own page. Empty cells are dropped before joining, so a line without an
 * account shows just the name and the amount.
 */
export function printRegisters(bank: Bank, company: Company, registers: BankDocument[], isAnswer: boolean): Buffer {
  return printPages(
    registers.map((register) => [
      `Register ${register.number}`,
      `Date: ${toBankDay(register.createdAt)}`,
      '',
      ...listRows(bank, company, register, isAnswer).map((cells) => cells.filter(Boolean).join('  ')),
    ]),
  );
}

/**
 * One sheet entry per register. The heading has three columns, which is why listRows is called
 * without the state.
 */
export function writeSheet(bank: Bank, company: Company, registers: BankDocument[]): Buffer {
  return writeXlsx(
    registers.map((register) => ({
      lines: [`Реестр № ${register.number}`],
      table: [['ФИО', 'Счёт', 'Сумма'], ...listRows(bank, company, register, false)],
    })),
  );
}

/** Writes several registers into one file, or as separate files into an archive. */
export function writeRegisterFiles(
  bank: Bank,
  company: Company,
  registers: BankDocument[],
  format: SalaryFormat,
  isAnswer: boolean,
): SalaryFile {
  // Both writers take a list, so the same function can write all the registers together or one at
  // a time for the archive.
  const write = format.startsWith('pdf')
    ? (some: BankDocument[]) => printRegisters(bank, company, some, isAnswer)
    : (some: BankDocument[]) => writeSheet(bank, company, some);
  const extension = format.startsWith('pdf') ? 'pdf' : 'xlsx';
  if (format.endsWith('zip')) {
    // The id in the name keeps entries apart when two registers share a number: number 7 with id
    // 15 gives "register_7_15.pdf".
    const files = registers.map((register): [string, Buffer] => [
      `register_${register.number}_${register.id}.${extension}`,
      write([register]),
    ]);
    return { name: 'registers.zip', type: 'application/zip', content: writeArchive(files) };
  }
  return { name: `registers.${extension}`, type: extension === 'pdf' ? 'application/pdf' : spreadsheet, content: write(registers) };
}

/** The bank's answer for accounting software, with one line per employee. Failed payments are only included on request. */
export function writeResponse(bank: Bank, company: Company, register: BankDocument, withErrors: boolean): string {
  // Only "decline" is filtered out, so lines that have no state yet stay in the answer even
  // without errors. Amounts are written as describeLines gives them, without the rounding of
  // listRows.
  return describeLines(bank, company, register)
    .filter(({ status }) => withErrors || status !== 'decline')
    .map(({ accNumber = '', amount = '', fullName = '', status = '' }) => [fullName, accNumber, amount, status].join(';'))
    .join('\r\n');
}

/**
 * Blank lines and the sample's heading are dropped before the check for an empty file, so a file
 * with just the heading is refused too. Empty cells keep their place: "15;;100" gives "15", "" and
 * "100".
 */
function readCells(text: string): string[][] {
  const lines = text
    .replace(/^\uFEFF/, '')
    .split(/\r?\n/)
    .map((line) => line.trim())
    .filter((line) => line && line !== sampleHeading);
  if (!lines.length) refuse(400, 4002, 'Файл пуст');
  return lines.map((line) => line.split(';').map((cell) => cell.trim()));
}

/**
 * The index counts the rows that readCells keeps, from zero. The return type never lets callers
 * use this after "??" and still destructure the result.
 */
function refuseLine(index: number): never {
  return refuse(400, 4002, `Строка ${index + 1} файла не прочитана`);
}

/** Reads a file with one line per employee: the name or the personnel number, the account and the amount. */
export function readStaffFile(text: string): { who: string; account: string; amount: string }[] {
  return readCells(text).map(([who = '', account = '', amount = ''], index) => {
    // Only the first cell is required here. An empty account is allowed because findByLine can
    // then search by personnel number.
    if (!who) refuseLine(index);
    // Spaces between thousands go and a decimal comma becomes a point: "12 500,50" is returned as
    // "12500.50". It stays a string, and nothing here checks that it is a number.
    return { who, account, amount: amount.replace(/\s/g, '').replace(',', '.') };
  });
}

/** Reads a file for salary cards, with lines such as "Иванова Анна Петровна;31.05.1990;4510 123456;79161234567". */
export function readCardFile(text: string): SalaryCardRequestDto[] {
  return readCells(text).map(([who = '', birthDate = '', passport = '', phone = ''], index) => {
    // The words after the second one all belong to the patronymic, which becomes an empty string
    // if there are none.
    const [surname, name, ...patronymic] = who.split(/\s+/);
    // The leading gap skips the full match. The pattern checks the digits and dots but not the
    // calendar; "31.05.1990" is later put together as "1990-05-31".
    const [, day, month, year] = /^(\d\d)\.(\d\d)\.(\d{4})$/.exec(birthDate) ?? refuseLine(index);
    // The space is optional, so "4510 123456" and "4510123456" both give the series "4510" and the
    // number "123456".
    const [, docSer, documentNumber] = /^(\d{4}) ?(\d{6})$/.exec(passport) ?? refuseLine(index);
    return {
      surname,
      name,
      patronymic: patronymic.join(' '),
      birthDate: `${year}-${month}-${day}`,
      citizenship: '643',
      docName: '21',
      docSer,
      documentNumber,
      phoneMobile: toPlainPhone(phone).replace(/^7(?=\d{10}$)/, ''),
    };
  });
}

/** If a line doesn't match an employee exactly, the whole file is refused. */
export function findByLine(bank: Bank, company: Company, { account, who }: { who: string; account: string }): SalaryEmployeeDto {
  // An account in the row decides alone and the name isn't compared. Without an account, the first
  // cell must equal the personnel number, so a name isn't enough.
  const isMeant = ({ accNumber, personnelNumber }: SalaryEmployeeDto) => (account ? accNumber === account : personnelNumber === who);
  return employeesOf(bank, company).find(isMeant) ?? refuse(400, 4002, `Сотрудник из файла не найден: ${who}`);
}

/**
 * The keys are plain strings and the record is partial, so a lookup can give undefined and callers
 * have to handle that.
 */
export const spreadsheetTypes: Partial<Record<string, DocumentTypes>> = {
  register: DocumentTypes.salary_reg_trans_money,
  register_order: DocumentTypes.salary_reg_trans_money_order,
  dismissal: DocumentTypes.salary_reg_dismissal,
  card_req: DocumentTypes.salary_employee_card_req,
};
