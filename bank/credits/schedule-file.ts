/*
 * Turns a payment schedule into a downloadable file in one of three formats. The writers share
 * describe, which supplies the heading lines and the table, so a new column appears in docx, xlsx
 * and pdf alike.
 */
import dayjs from 'dayjs';

import { assertArray } from 'corvane/core/utils/array.utils';
import type { PaymentScheduleDto, SchedulePaymentDto } from 'corvane/products/credits/data/models/payment-schedule.model';
import type { PaymentScheduleFileType } from 'corvane/products/credits/view-models/payment-schedule-doc.view-model';
import { printPages } from '../documents/print';
import { writeDocx, writeXlsx } from '../statements/office-files';

const office = 'application/vnd.openxmlformats-officedocument.';
const rowsOfPage = 45;

export const scheduleFiles: Record<PaymentScheduleFileType, { type: string; write: (schedule: PaymentScheduleDto) => Buffer }> = {
  docx: { type: `${office}wordprocessingml.document`, write: (schedule) => writeDocx([describe(schedule)]) },
  xlsx: { type: `${office}spreadsheetml.sheet`, write: (schedule) => writeXlsx([describe(schedule)]) },
  pdf: {
    type: 'application/pdf',
    write: (schedule) => {
      const { lines, table } = describe(schedule);
      // The pdf has no real table: cells are joined with spaces and the rows follow the heading
      // lines.
      const rows = [...lines, ...table.map((cells) => cells.join('   '))];
      // Rows are cut into pages of 45, the last of which may be shorter. With 100 rows there are
      // three pages, of 45, 45 and 10.
      const pages = Array.from({ length: Math.ceil(rows.length / rowsOfPage) }, (_, index) =>
        rows.slice(index * rowsOfPage, (index + 1) * rowsOfPage),
      );
      return printPages(pages);
    },
  },
};

function describe({ credContrNum, planPays, totalRest }: PaymentScheduleDto) {
  return {
    lines: [`График платежей по договору ${credContrNum}`, `Остаток долга: ${totalRest}`],
    table: [
      ['Дата', 'Платёж', 'Основной долг', 'Проценты', 'Остаток'],
      ...assertArray<SchedulePaymentDto>(planPays).map(({ amount, payDate, percent, principal, rest }) =>
        [dayjs(payDate).format('DD.MM.YYYY'), amount, principal, percent, rest].map(String),
      ),
    ],
  };
}
