/*
 * Runs BudgetSigningService against stubs and compares the order of what it does with a table. A
 * row gives the way of signing, the payments, the user's answers and the reply to accepting the
 * differences. The stubs and the callback for clearing write into one shared log, so a step out of
 * order fails the row just as a missing one does. The clock is fake, so pending timers have to be
 * run before the result is awaited.
 */
import { firstValueFrom, Observable, of, throwError } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';
import { BudgetSigningService, SigningWay } from './budget-signing.service';

type Item = Parameters<BudgetSigningService['run']>[1][number];

describe('signing budget payments', () => {
  const { details_didnt_match, details_matched, no_gis_gmp_answer, wrong_request } = GisGmpStatuses;
  const item = (Id: string, GisGmpStatus?: string) => ({ Id, GisGmpStatus, DocModule: 'rozuvoz', DocType: 'doc_platpor' }) as Item;
  // Has neither module nor type, and the first row expects it to be left out of the signing.
  const line = { Id: 'line' } as Item;
  const clean = item('clean');
  const differs = [item('differs', details_didnt_match), item('unknown', no_gis_gmp_answer)];
  const refused = new Error();

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(NotificationsService, 'showSuccess').mockReturnValue(undefined as never);
  });
  afterEach(() => vi.useRealTimers());

  // In the row that counts, three payments are flagged: differs, unknown and wrong. Only the first
  // two are put up for acceptance, and unknown comes back as not accepted. So unknown and wrong
  // stay unsigned, which gives "2 из 3".
  it.each<[string, SigningWay, Item[], boolean[], string[] | Error, string[]]>([
    ['asks nothing without differences', 'sign', [line, clean, item('ok', details_matched)], [], [], ['sign clean,ok', 'clear']],
    [
      'accepts them all',
      'signAndSend',
      [clean, ...differs],
      [true],
      [],
      ['accept differs,unknown', 'clear', 'signAndSend clean,differs,unknown'],
    ],
    [
      'counts what could not be accepted',
      'sign',
      [clean, ...differs, item('wrong', wrong_request)],
      [true],
      ['unknown'],
      [
        'accept differs,unknown',
        'clear',
        'sign clean,differs',
        '2 из 3 платежей с признаком гис гмп не удалось подписать. Проверьте их и подпишите отдельно.',
      ],
    ],
    [
      'signs only the others when nothing can be accepted',
      'sign',
      [clean, ...differs],
      [true],
      refused,
      [
        'accept differs,unknown',
        'clear',
        'sign clean',
        'Платежи  с признаком гис гмп не удалось подписать. Проверьте их и подпишите  отдельно.',
      ],
    ],
    ['offers the others after a no', 'sign', [clean, ...differs], [false, true], [], ['clear', 'sign clean']],
    ['signs nothing after two', 'sign', [clean, ...differs], [false, false], [], []],
    ['has nothing to offer after a no', 'sign', differs, [false], [], []],
  ])('%s', async (_, way, items, answers, notAccepted, expected) => {
    const events: string[] = [];
    const sign = (name: string) => (documents: DocumentIdentity[]) => {
      events.push(`${name} ${documents.map(({ Id }) => Id).join()}`);
      return of('signed');
    };
    const documents = {
      signDocument: sign('sign'),
      signAndSend: sign('signAndSend'),
      ignoreGisGmpMismatch: (ids: string[]): Observable<string[]> => {
        events.push(`accept ${ids.join()}`);
        return notAccepted instanceof Error ? throwError(() => notAccepted) : of(notAccepted);
      },
    };
    const modals = {
      // Uses up one answer per question, so an answer left over fails the comparison with the
      // empty list at the end.
      ask: () => of(answers.shift()),
      showWarning: (text: string) => events.push(text),
    };
    const service = new BudgetSigningService(documents as never, modals as never, { instant: (text: string) => text } as never);
    // Subscribes at once, so the run is under way before the timers are advanced. The default
    // value keeps a run that completes without emitting from rejecting.
    const done = firstValueFrom(
      service.run(way, items, () => events.push('clear')),
      { defaultValue: undefined },
    );
    await vi.runAllTimersAsync();
    await done;
    expect([events, answers]).toEqual([expected, []]);
  });
});
