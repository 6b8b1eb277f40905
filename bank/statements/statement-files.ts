/*
 * Turns statements that have already been read into one file for download. `writeStatementFile`
 * settles the name and the media type, and `write` picks the format. The accounting and Swift
 * formats are built straight from the statements. For the others, `describe` first makes sections
 * of text lines and tables: the office formats take these sections whole, while PDF, CSV, HTML,
 * RTF and plain text take them flattened into rows of cells. Nothing is kept between calls.
 */
import dayjs from 'dayjs';

import { encodeWin1251 } from 'corvane/core/utils/encode-win1251';
import type { StatementDto } from 'corvane/history/data/statement.dto';
import type { StatementLineDto } from 'corvane/history/data/transaction.dto';
import { getFileExtension, PrintTypes } from 'corvane/history/statements/print-types';
import { refuse } from '../frame/feature';
import { printPages } from '../documents/print';
import { ownBank } from '../products/own-bank';
import { Section, writeDocx, writeXlsx } from './office-files';

/** The options that the client has chosen for the file. */
export interface FileContents {
  /**
   * These options only affect the formats made from sections; the accounting and Swift formats
   * ignore them.
   */
  hasStatement: boolean;
  hasDocuments: boolean;
  turnoversPerDay?: boolean;
  /**
   * Adds the balances before and after each day. It has an effect only together with
   * `turnoversPerDay`.
   */
  leftovers?: boolean;
  /**
   * Keeps the days without any lines in the table of turnovers.
   */
  zeroTurnovers?: boolean;
}

export interface StatementFile {
  name: string;
  type: string;
  content: Buffer;
}

const office = 'application/vnd.openxmlformats-officedocument.';
/**
 * Partial on purpose: a format that isn't listed here is sent as `text/plain`.
 */
const types: Partial<Record<PrintTypes, string>> = {
  [PrintTypes.Pdf]: 'application/pdf',
  [PrintTypes.Docx]: `${office}wordprocessingml.document`,
  [PrintTypes.Xlsx]: `${office}spreadsheetml.sheet`,
  [PrintTypes.Rtf]: 'application/rtf',
  [PrintTypes.Csv]: 'text/csv; charset=utf-8',
  [PrintTypes.HTML3]: 'text/html; charset=utf-8',
};

export function writeStatementFile(type: PrintTypes, statements: StatementDto[], contents: FileContents): StatementFile {
  // The default is evaluated only for an empty list, so a file is never made without a statement.
  // With several statements, the first one gives the period in the file's name.
  const [first = refuse(404, 4040, 'Нет документов за выбранный период')] = statements;
  const { head_stmnt_date_from: from, head_stmnt_date_to: to } = first;
  return {
    name: `statement_${from}_${to}.${getFileExtension(type)}`,
    type: types[type] ?? 'text/plain',
    content: write(type, statements, contents),
  };
}

function write(type: PrintTypes, statements: StatementDto[], contents: FileContents): Buffer {
  // The bytes must be Windows-1251, because the header that `writeOneC` produces declares that
  // encoding.
  if ([PrintTypes.OneC, PrintTypes.OneCV1, PrintTypes.OneCV2].includes(type))
    return Buffer.from(encodeWin1251(writeOneC(statements, type)));
  if (type === PrintTypes.Swift) return Buffer.from(statements.map(writeSwift).join('\r\n'), 'latin1');
  const sections = statements.flatMap((statement) => describe(statement, contents));
  if (type === PrintTypes.Xlsx) return writeXlsx(sections);
  if (type === PrintTypes.Docx) return writeDocx(sections);
  // Each text line becomes a row with a single cell, and an empty row ends every section, so that
  // sections stay apart in formats without sheets or headings.
  const rows = sections.flatMap(({ lines = [], table = [] }) => [...lines.map((line) => [line]), ...table, ['']]);
  if (type === PrintTypes.Pdf) return writePdf(rows);
  // Excel recognises UTF-8 by the mark at the start; without it, Cyrillic letters may come out
  // garbled. As `quote` wraps every cell, a semicolon inside a text doesn't split it.
  if (type === PrintTypes.Csv) return Buffer.from(`\ufeff${rows.map((cells) => cells.map(quote).join(';')).join('\r\n')}`);
  // The text is escaped before it is wrapped, so the `pre` tags themselves stay intact and keep
  // the line breaks.
  if (type === PrintTypes.HTML3) return Buffer.from(`<pre>${escapeHtml(rows.map((cells) => cells.join('  ')).join('\n'))}</pre>`);
  const text = rows.map((cells) => cells.join('\t')).join('\r\n');
  // `writeRtf` leaves nothing but ASCII, so Latin-1 loses no letters here.
  return type === PrintTypes.Rtf ? Buffer.from(writeRtf(text), 'latin1') : Buffer.from(text);
}

function describe(statement: StatementDto, { hasDocuments, hasStatement, ...days }: FileContents): Section[] {
  const lines = statement.lines ?? [];
  const head = [
    `Выписка по счёту ${statement.head_account_number}`,
    `Период: ${toDay(statement.head_stmnt_date_from)} - ${toDay(statement.head_stmnt_date_to)}`,
    `Входящий остаток: ${statement.head_opening_balance}`,
    `Поступления: ${statement.head_credit_turnover} (${statement.lines_count_credit})`,
    `Списания: ${statement.head_debet_turnover} (${statement.lines_count_debet})`,
    `Исходящий остаток: ${statement.head_closing_balance}`,
  ];
  // The amount stands in one of two columns and the other stays empty: a debit of 100 gives '100'
  // and ''.
  const row = (line: StatementLineDto) => [
    toDay(line.doc_date),
    line.doc_number ?? '',
    line.corr_fullname ?? '',
    isDebit(line) ? String(line.amount) : '',
    isDebit(line) ? '' : String(line.amount),
    line.line_description ?? '',
  ];
  const table = [['Дата', 'Номер', 'Контрагент', 'Списание', 'Поступление', 'Назначение'], ...lines.map(row)];
  // Each document is a section of its own, which puts an empty row between documents in the
  // flattened formats.
  return [
    ...(hasStatement ? [{ lines: head, table }] : []),
    ...(days.turnoversPerDay ? [{ lines: ['Обороты за день'], table: countDays(statement, days) }] : []),
    ...(hasDocuments ? lines.map((line) => ({ lines: describeDocument(line) })) : []),
  ];
}

/**
 * Walks through the period day by day and carries the balance along in whole cents, since adding
 * fractions such as 0.1 and 0.2 would drift.
 */
function countDays(statement: StatementDto, { leftovers, zeroTurnovers }: Partial<FileContents>): string[][] {
  const rows = [['Дата', 'Списания', 'Поступления', ...(leftovers ? ['Остаток на начало', 'Остаток на конец'] : [])]];
  const last = dayjs(statement.head_stmnt_date_to);
  let balance = toCents(statement.head_opening_balance);
  // Both the first and the last day of the period are included.
  for (let day = dayjs(statement.head_stmnt_date_from); !day.isAfter(last, 'day'); day = day.add(1, 'day')) {
    const lines = (statement.lines ?? []).filter(({ doc_date }) => dayjs(doc_date).isSame(day, 'day'));
    const sum = (isWanted: (line: StatementLineDto) => boolean) =>
      lines.filter(isWanted).reduce((all, line) => all + toCents(line.amount), 0);
    const [spent, received] = [sum(isDebit), sum((line) => !isDebit(line))];
    const before = balance;
    // An opening balance of 100.00 with 30.50 spent and 10.00 received gives 10000 + 1000 - 3050 =
    // 7950, shown as 79.50.
    balance += received - spent;
    const amounts = [spent, received, ...(leftovers ? [before, balance] : [])].map((cents) => (cents / 100).toFixed(2));
    // A day without lines leaves the balance as it was, so skipping it doesn't break the chain
    // from one closing balance to the next opening one.
    if (lines.length || zeroTurnovers) rows.push([day.format('DD.MM.YYYY'), ...amounts]);
  }
  return rows;
}

function describeDocument(line: StatementLineDto): string[] {
  // The statement's owner pays in a debit line and is paid in any other.
  const [payer, payee] = isDebit(line) ? [line.fullname, line.corr_fullname] : [line.corr_fullname, line.fullname];
  return [
    `Платёжное поручение № ${line.doc_number} от ${toDay(line.doc_date)}`,
    `Плательщик: ${payer}`,
    `Получатель: ${payee}`,
    `Сумма: ${line.amount} ${line.curr_code_iso}`,
    `Назначение: ${line.line_description}`,
  ];
}

/** The format for accounting software. */
function writeOneC(statements: StatementDto[], type: PrintTypes): string {
  const version = type === PrintTypes.OneCV2 ? '1.02' : '1.01';
  const sections = statements.map((statement) => [
    'СекцияРасчСчет',
    `ДатаНачала=${toDay(statement.head_stmnt_date_from)}`,
    `ДатаКонца=${toDay(statement.head_stmnt_date_to)}`,
    `РасчСчет=${statement.head_account_number}`,
    `НачальныйОстаток=${statement.head_opening_balance}`,
    `ВсегоПоступило=${statement.head_credit_turnover}`,
    `ВсегоСписано=${statement.head_debet_turnover}`,
    `КонечныйОстаток=${statement.head_closing_balance}`,
    'КонецРасчСчет',
  ]);
  // The documents of all statements follow after all account sections, not after their own
  // account.
  const documents = statements.flatMap(({ lines = [] }) =>
    lines.map((line) => {
      const own = { account: line.acc_number, name: line.fullname, inn: line.inn, bic: line.bank_bik };
      const other = { account: line.corr_acc_number, name: line.corr_fullname, inn: line.corr_inn, bic: line.corr_bank_bik };
      // `own` is the side of the statement's account. It also decides below whether the date is
      // given as written off or as received.
      const [payer, payee] = isDebit(line) ? [own, other] : [other, own];
      return [
        'СекцияДокумент=Платежное поручение',
        `Номер=${line.doc_number}`,
        `Дата=${toDay(line.doc_date)}`,
        `Сумма=${line.amount}`,
        `ПлательщикСчет=${payer.account}`,
        `${isDebit(line) ? 'ДатаСписано' : 'ДатаПоступило'}=${toDay(line.line_value_date)}`,
        `Плательщик1=${payer.name}`,
        `ПлательщикИНН=${payer.inn ?? ''}`,
        `ПлательщикБИК=${payer.bic ?? ''}`,
        `ПолучательСчет=${payee.account}`,
        `Получатель1=${payee.name}`,
        `ПолучательИНН=${payee.inn ?? ''}`,
        `ПолучательБИК=${payee.bic ?? ''}`,
        `НазначениеПлатежа=${line.line_description}`,
        'КонецДокумента',
      ];
    }),
  );
  // Taken once, so that the date and the time in the header belong to the same moment.
  const now = dayjs();
  return [
    '1CClientBankExchange',
    `ВерсияФормата=${version}`,
    'Кодировка=Windows',
    `Отправитель=${ownBank.name}`,
    `ДатаСоздания=${now.format('DD.MM.YYYY')}`,
    `ВремяСоздания=${now.format('HH:mm:ss')}`,
    ...[...sections, ...documents].flat(),
    'КонецФайла',
  ].join('\r\n');
}

function writeSwift(statement: StatementDto): string {
  // Both balances use the currency of the first line; a statement without lines counts as roubles.
  const currency = statement.lines?.[0]?.curr_code_iso ?? 'RUB';
  // The sign becomes a letter and the point a comma: '-1500.50' in RUB on 2024-03-05 gives
  // D240305RUB1500,50.
  const balance = (amount: string, date: string) =>
    `${Number(amount) < 0 ? 'D' : 'C'}${dayjs(date).format('YYMMDD')}${currency}${amount.replace('-', '').replace('.', ',')}`;
  return [
    `:20:${statement.acc_id}`,
    `:25:${statement.head_account_number}`,
    ':28C:1/1',
    `:60F:${balance(statement.head_opening_balance, statement.head_stmnt_date_from)}`,
    ...(statement.lines ?? []).map(
      (line) =>
        `:61:${dayjs(line.doc_date).format('YYMMDD')}${isDebit(line) ? 'D' : 'C'}${String(line.amount).replace('.', ',')}NTRF${line.doc_number}`,
    ),
    `:62F:${balance(statement.head_closing_balance, statement.head_stmnt_date_to)}`,
    '-',
  ].join('\r\n');
}

const rowsOnPage = 58;
/**
 * Counted in characters, not in a measure of the page.
 */
const widestRow = 110;

function writePdf(rows: string[][]): Buffer {
  // Cuts a long row into pieces: 250 characters give 110, 110 and 30. An empty row matches
  // nothing, so the fallback keeps it as a blank line.
  const lines = rows.flatMap((cells) => cells.join('   ').match(new RegExp(`.{1,${widestRow}}`, 'g')) ?? ['']);
  // The last page takes the rest: 130 lines make pages of 58, 58 and 14.
  const pages = Array.from({ length: Math.ceil(lines.length / rowsOnPage) }, (_, page) =>
    lines.slice(page * rowsOnPage, (page + 1) * rowsOnPage),
  );
  return printPages(pages, 9);
}

function writeRtf(text: string): string {
  const body = Array.from(text, (character) => {
    if (character === '\n') return '\\par ';
    // The line feed already starts a new paragraph, so the carriage return before it is dropped.
    if (character === '\r') return '';
    if (character === '\t') return '\\tab ';
    // These three characters are RTF's own syntax and would otherwise break the document's
    // structure.
    if ('\\{}'.includes(character)) return `\\${character}`;
    return character < '\x7f' ? character : `\\u${character.charCodeAt(0)}?`;
  });
  return `{\\rtf1\\ansi ${body.join('')}}`;
}

/**
 * Accepts the flag as a number or as text; a missing flag counts as a credit.
 */
function isDebit({ line_is_debet }: StatementLineDto): boolean {
  return Number(line_is_debet) === 1;
}

/**
 * Rounding is needed because 1.15 * 100 gives slightly less than 115.
 */
function toCents(amount: string | number): number {
  return Math.round(Number(amount) * 100);
}

/**
 * A missing date has to be caught here, as dayjs would take it for the present day.
 */
function toDay(date?: string): string {
  return date ? dayjs(date).format('DD.MM.YYYY') : '';
}

/** Adds a quote before a text that looks like a formula, so that it isn't calculated. */
function quote(text: string): string {
  const safe = /^[=+@]/.test(text) ? `'${text}` : text;
  // A quote inside a cell is doubled: ООО "Луч" becomes "ООО ""Луч""".
  return `"${safe.replaceAll('"', '""')}"`;
}

/**
 * One pass replaces all three characters, so the ampersands that it inserts aren't escaped again:
 * '<' becomes &#60;.
 */
function escapeHtml(text: string): string {
  return text.replace(/[<&>]/g, (character) => `&#${character.charCodeAt(0)};`);
}
