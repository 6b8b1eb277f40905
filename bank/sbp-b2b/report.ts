/*
 * Writes an account's completed transfers in both directions as a spreadsheet in XML. The
 * documents are filtered, turned into cells by toCells and then into markup by writeCell, with the
 * headings as the first row. An empty period still gives a valid table with just the headings.
 */
import dayjs from 'dayjs';

import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SbpOutgoingOrderDto } from 'corvane/sbp-b2b/outgoing/sbp-outgoing-payment.dto';
import { BankDocument, documentsOf } from '../documents/engine';
import type { Bank } from '../frame/bank';

type Cell = string | number;

/**
 * The order must match the cells in toCells, since columns are matched by position alone.
 */
const head = ['Дата', 'Вид', 'Контрагент', 'ИНН', 'Назначение', 'Сумма, ₽', 'Комиссия, ₽', 'Номер в СБП'];

/** The transfers of an account in a period, as a spreadsheet in XML. */
export function writeReport(bank: Bank, companyId: string, accId: string, from: string, to: string): string {
  const types = [DocumentTypes.incoming_sbp_transfers_b2b, DocumentTypes.outgoing_sbp_transfers_b2b];
  const isWanted = ({ body, createdAt, status, type }: BankDocument) => {
    // Both bounds are included and compared as strings, so they must be written as "2026-03-01".
    // The day is taken in the server's time zone, as in toCells.
    const day = dayjs(createdAt).format('YYYY-MM-DD');
    return types.includes(type) && status === DocumentStatuses.end && String(body['accId']) === accId && day >= from && day <= to;
  };
  const rows = [head, ...documentsOf(bank).of(companyId).filter(isWanted).map(toCells)];
  const table = rows.map((cells) => `<Row>${cells.map(writeCell).join('')}</Row>`).join('\n');
  // The XML declaration has to be the very first characters, so nothing may come before it in the
  // template.
  return `<?xml version="1.0" encoding="UTF-8"?>
<?mso-application progid="Excel.Sheet"?>
<Workbook xmlns="urn:schemas-microsoft-com:office:spreadsheet" xmlns:ss="urn:schemas-microsoft-com:office:spreadsheet">
<Worksheet ss:Name="СБП"><Table>
${table}
</Table></Worksheet></Workbook>`;
}

function toCells({ body, createdAt, type }: BankDocument): Cell[] {
  const transfer = body as SbpOutgoingOrderDto;
  const isIncoming = type === DocumentTypes.incoming_sbp_transfers_b2b;
  // Sums are converted to numbers so that writeCell marks them as numeric and the spreadsheet can
  // add them up. The commission is always 0 for incoming transfers.
  return [
    dayjs(createdAt).format('DD.MM.YYYY'),
    isIncoming ? 'Входящий' : 'Исходящий',
    (isIncoming ? transfer.fullname : transfer.legalName) ?? '',
    transfer.corrInn ?? '',
    transfer.description ?? '',
    Number(transfer.amount),
    isIncoming ? 0 : Number(transfer.commissionAmount),
    transfer.sbpRef ?? '',
  ];
}

function writeCell(value: Cell): string {
  // The JavaScript type decides the cell's type. Names and descriptions may contain "&" or "<",
  // which would break the XML without escaping.
  return `<Cell><Data ss:Type="${typeof value === 'number' ? 'Number' : 'String'}">${escapeHtml(String(value))}</Data></Cell>`;
}
