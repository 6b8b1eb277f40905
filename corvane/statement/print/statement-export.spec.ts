/*
 * Runs one export for each of three answers of the bank and compares the list of what the user
 * got, where the file, an error and the value yielded by `export` are noted in order.
 */
import { of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { HistoryPrintModel } from 'corvane/history/statements/history-print.model';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { StatementExportService } from './statement-export.service';

// Two urls go out joined by a comma under the default name. 'done' is missing after a failure,
// since `export` then completes without a value.
it.each([
  ['its file', of({ url: ['/a', '/b'] }), ['/a,/b ACCRPT.pdf', 'done']],
  ['why there is none', of({ error: 'Счёт ещё не был открыт' }), ['Счёт ещё не был открыт']],
  ['that the bank could not be asked', throwError(() => ErrorModel.create('Нет связи')), ['Нет связи']],
])('the user gets %s', (_, answer, expected) => {
  const seen: string[] = [];
  const service = new StatementExportService(
    { printStatements: () => answer } as Partial<HistoryCorporateService> as HistoryCorporateService,
    { exportUrlFile: (url: string, name: string) => seen.push(`${url} ${name}`) } as Partial<FileShareService> as FileShareService,
    { showError: ({ ErrorText }: ErrorModel) => seen.push(ErrorText!) } as unknown as IModalService,
  );
  service.export(new HistoryPrintModel()).subscribe(() => seen.push('done'));
  expect(seen).toEqual(expected);
});
