/*
 * Runs the print service against hand-made collaborators and checks what the user gets for each
 * answer of the bank. `open` builds the service, opens the window and returns the subjects that
 * play the user's clicks, together with `seen`, a list of what happened in order. The sources
 * answer synchronously through `of` and `throwError`, so a test can emit and check without
 * waiting.
 */
import { of, Subject, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import type { PrintStatementResult } from 'corvane/history/statements/history-print.model';
import { PrintStatementsTypeEnum } from 'corvane/history/statements/print-types';
import type { ExportFile } from 'corvane/mobile/file-share/file-share.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { HistoryPrintFormMobileViewModel } from './history-print-form-mobile.view-model';
import { HistoryPrintService } from './history-print.service';

/**
 * The numbers 1 and 2 reappear in the expected file name 'Выписка 1 2', and the client ids as
 * 'a,b'.
 */
const accounts = [new AccountModel({ id: '1', number: '1', clientId: 'a' }), new AccountModel({ id: '2', number: '2', clientId: 'b' })];

/** Opens the print window with a bank that gives these answers, and records what happens. */
function open(result: PrintStatementResult | ErrorModel, checked: unknown = {}) {
  const content = { cancel: new Subject<void>(), submit: new Subject<void>(), openedFromModal: false, Model: undefined };
  const seen: unknown[] = [];
  // `close` writes to the same list as the files and errors, which lets a test check that the
  // window closes before a file is handed over.
  const container = { InnerComponent: { instance: content }, onClose: new Subject(), open: vi.fn(), close: () => seen.push('closed') };
  const modals = { showModal: () => container, showSuccess: () => undefined, showError: (error: unknown) => seen.push(error) };
  const printStatements = vi.fn(() => (result instanceof ErrorModel ? throwError(() => result) : of(result)));
  const history = {
    getStatementSetup: () => of([]),
    printStatements,
    // An empty string here stands for a statement without documents, while the default `{}` counts
    // as one that has them.
    checkStatementBeforeDownload: () => (checked instanceof ErrorModel ? throwError(() => checked) : of({ Data: checked })),
  };
  const files = {
    exportUrlFile: (...file: unknown[]) => seen.push(file),
    exportUrlFiles: (list: ExportFile[]) => seen.push(list.map(({ fileName, url }) => `${url} ${fileName}`)),
  };
  const service = new HistoryPrintService(
    {} as never,
    history as never,
    modals as never,
    { getOrganization: () => of({ FullName: 'Ветер' }) } as never,
    { component: class {} } as never,
    {} as never,
    { getAccounts: () => of(accounts) } as never,
    files as never,
    { instant: (text: string) => text } as never,
  );
  service.openHistoryPrintModal(null, true, () => new HistoryPrintFormMobileViewModel(), null, {
    type: PrintStatementsTypeEnum.AccNumbers,
  });
  return { content, container, seen, printStatements };
}

describe('the print window', () => {
  const refusal = ErrorModel.create('Нет прав');

  // Each row gives the answer to the order, the answer to the check and the expected list. In the
  // last four rows 'closed' is absent: after a refusal the window stays open with the form.
  it.each<[string, PrintStatementResult | ErrorModel, unknown, unknown[]]>([
    [
      'hands over the file and makes room for it',
      { url: '/s' },
      {},
      ['closed', ['/s', expect.stringMatching(/^Выписка 1 2 \d.+ - .+\.pdf$/), 'a,b']],
    ],
    ['hands over a file for each card account', { url: ['/1', '/2'] }, {}, ['closed', ['/1 file.pdf', '/2 file.pdf']]],
    ['says that there is no statement', { error: 'Счёт не был открыт' }, {}, ['Счёт не был открыт']],
    ['says that the statement is empty', { url: '/s' }, '', ['Нет документов за выбранный период']],
    ['says why the bank refuses the file', { url: '/s' }, refusal, [refusal]],
    ['says why the bank makes none', refusal, {}, [refusal]],
  ])('%s', (_, result, checked, expected) => {
    const { content, container, seen } = open(result, checked);
    expect(container.open).toHaveBeenCalled();
    content.submit.next();
    expect(seen).toEqual(expected);
    expect((content.Model as unknown as HistoryPrintFormMobileViewModel).Loading).toBe(false);
  });

  it('closes once, and orders nothing after that', () => {
    const { content, container, seen, printStatements } = open({ url: '/s' });
    content.cancel.next();
    // The container reports its closing after the user has already hidden the window, and `seen`
    // must still hold a single 'closed'.
    container.onClose.next(undefined);
    content.submit.next();
    expect([seen, printStatements.mock.calls]).toEqual([['closed'], []]);
  });
});
