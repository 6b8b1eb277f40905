/*
 * Checks which address or error a print order leads to, and how a depth setting limits the period.
 * The service runs for real on top of a faked request, so the cases cover the whole path from the
 * order to the emitted result. The depth cases at the end need no service and test the model
 * directly.
 */
import { of, throwError } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DataService } from 'corvane/core/storage/data.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { HistoryPrintModel } from './history-print.model';
import { PrintMods, PrintStatementsTypeEnum, PrintTypes, SignFormats } from './print-types';
import { StatementDepthConditionsModel } from './statement-depth-conditions.model';

const { AccCards, AccNumbers } = PrintStatementsTypeEnum;
/**
 * Each account has its own company, so that the header test can tell whether both were named.
 */
const accounts = ['1', '2'].map((id) => new AccountModel({ id, number: `4070281000000000000${id}`, clientId: `c${id}` }));

/**
 * Runs one order and returns what came out along with the faked request. By default the server
 * answers with one statement for each account: account 1 gets statement `s1`, account 2 gets `s2`.
 * An `ErrorModel` as the answer makes the request fail instead.
 */
function print(wish: Partial<HistoryPrintModel>, answer: object[] | ErrorModel = accounts.map(({ Id }) => ({ id: `s${Id}`, acc_id: Id }))) {
  const getLocked = vi.fn((_url: string, _options: { headers: { get(name: string): string } }) =>
    answer instanceof ErrorModel ? throwError(() => answer) : of({ Data: { statement: answer } }),
  );
  // Fills the places of dependencies that these cases don't use. Calling a method on it would
  // throw.
  const none = {} as never;
  const data = new DataService(new GlobalEventService());
  const service = new HistoryCorporateService({ getLocked } as never, none, data, none, none, none, none, none);
  // The wish is applied last, so a case can replace the default accounts and period. Months count
  // from 0, so 2 is March.
  const model = Object.assign(new HistoryPrintModel(), {
    Products: accounts,
    DateRange: new DateRangeModel({ from: new Date(2024, 2, 1), to: new Date(2024, 2, 31) }),
    ...wish,
  });
  // Values and failures land in the same list, so a case compares just what arrived, not by which
  // channel. The faked answer is synchronous; if the service delayed its result, the list would
  // still be empty on return.
  const seen: unknown[] = [];
  service.printStatements(model).subscribe({ next: (result) => seen.push(result), error: (failure) => seen.push(failure) });
  return { seen, getLocked };
}

describe('the address of a statement’s file', () => {
  const base = EndPoints.ClientRestPath;
  const month = 'begin_date=2024-03-01&end_date=2024-03-31';

  // The ids differ on purpose: most addresses carry statement ids (`s1,s2`), while the one for
  // accounting software carries account ids (`1;2`) and the period. The card case passes the same
  // account twice and expects one address.
  it.each<[string, Partial<HistoryPrintModel>, string | string[]]>([
    ['PDF', { PrintMode: PrintMods.WithLines }, `${base}statement/print/pdf?print_mode=with_lines&doc_ids=s1,s2`],
    [
      'a signed DOCX',
      { PrintType: PrintTypes.Docx, Sign: true, SignFormat: SignFormats.Base64 },
      `${base}statement/print/docx_sign?print_mode=only_stmnt&doc_ids=s1,s2&format=base64`,
    ],
    ['a text', { PrintType: PrintTypes.Csv }, `${base}statement/export/csv?print_mode=only_stmnt&doc_ids=s1,s2`],
    ['SWIFT', { PrintType: PrintTypes.Swift }, `${base}velmora/print/swift?doc_ids=s1,s2`],
    ['accounting software', { PrintType: PrintTypes.OneC }, `${base}statement/1c?acc_id_list=1;2&${month}`],
    [
      'cards, once for each account',
      { Type: AccCards, PrintType: PrintTypes.Xlsx, CardId: '9', Products: [accounts[0], accounts[0]] },
      [`${base}statement/card?acc_num=${accounts[0].Number}&date_from=2024-03-01&date_to=2024-03-31&format=0&card_id=9`],
    ],
  ])('for %s', (_, wish, url) => {
    expect(print({ Type: AccNumbers, ...wish }).seen).toEqual([{ url }]);
  });

  it('names the companies that own the accounts', () => {
    // Takes the options, the second argument, from the first request.
    const [[, { headers }]] = print({}).getLocked.mock.calls;
    expect(headers.get('clientId')).toBe('c1,c2');
  });

  it('is missing when no account was open yet or the bank refuses, with the reason', () => {
    const refusal = ErrorModel.create('Нет прав');
    // An empty list of statements is an ordinary result with an error text, whereas a refusal
    // arrives as the error object itself.
    expect(print({ PrintType: PrintTypes.OneC }, []).seen).toEqual([{ error: expect.stringContaining('еще не был открыт') }]);
    expect(print({}, refusal).seen).toEqual([refusal]);
  });
});

// A depth counts both end days, so 31 becomes 30, and 1 to 31 March, 30 days apart, just fits. A
// depth of 1 stays 1 instead of dropping to 0. Without a setting everything passes, but a setting
// that isn't a number lets no period through.
it.each([
  [undefined, undefined, true],
  ['1', 1, false],
  ['2', 1, false],
  ['31', 30, true],
  ['93', 92, true],
  ['много', undefined, false],
])('a depth of %s days leaves %s, and a period of 30: %s', (value, days, passes) => {
  const depth = new StatementDepthConditionsModel(value === undefined ? null : { name: 'DOC_DATE_DEPTH', value: [value] });
  const period = { value: { start: new Date(2024, 2, 1), end: new Date(2024, 2, 31) } };
  expect([depth.MaxDepth, depth.filterDateRanges(period)]).toEqual([days, passes]);
});
