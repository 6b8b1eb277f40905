/*
 * Checks how documents whose signing or sending was cut short are remembered and later handed to
 * the right user. `send` starts work that the test answers by hand through a `Subject`, while
 * `notices` and `heard` collect what the user is told and what the page receives. The module under
 * test keeps its state outside the service, so creating a second service imitates a reload: its
 * constructor reads the browser's store again.
 */
import { firstValueFrom, of, Subject } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { DocumentIdentity } from './core/document-identity';
import { DocumentModules } from './core/document-modules.enum';
import { DocumentTypes } from './core/document-types.enum';
import { rememberWay, UnfinishedDocumentsService } from './unfinished-documents.service';

describe('the way of a document', () => {
  const document = new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_platpor, '15');
  const events = new GlobalEventService();
  const notices: string[] = [];
  const heard: string[] = [];
  const listening = NotificationsService.onNotify.subscribe(({ text }) => notices.push(text));
  afterAll(() => listening.unsubscribe());
  // Setting the length empties both arrays in place, so the subscriptions keep pushing into the
  // same ones.
  beforeEach(() => (notices.length = heard.length = 0));

  const send = () => {
    const answer = new Subject<string>();
    return {
      answer,
      page: rememberWay('1001', [document], answer).subscribe({ next: (news) => heard.push(news), error: () => undefined }),
    };
  };

  it('is mentioned in a notice only when its page is left before the end', () => {
    const { answer, page } = send();
    answer.next('sent');
    // One answer is enough to prevent the notice, even though the `Subject` hasn't completed.
    page.unsubscribe();
    expect(notices).toEqual([]);
    send().page.unsubscribe();
    expect(notices).toHaveLength(1);
  });

  it.each<
    [
      string,
      (service: UnfinishedDocumentsService, start: () => UnfinishedDocumentsService, answer: Subject<string>) => UnfinishedDocumentsService,
    ]
  >([
    ['a log-out', (service) => (events.unauthorizationEvent(), service)],
    ['a reload', (_, start) => start()],
    [
      'a reload in Safari',
      (_, start, answer) => {
        // The request fails while the page is unloading. That failure must not erase the document,
        // which the new service still has to find.
        dispatchEvent(new Event('beforeunload'));
        answer.error(new ErrorModel());
        return start();
      },
    ],
  ])('interrupted by %s is found once, by its user in its company', async (_, leave) => {
    let login = 'anna';
    const credentials = { get: () => of({ login }) } as Partial<UserCredentialsService> as UserCredentialsService;
    const start = () => new UnfinishedDocumentsService(events, credentials);
    const service = start();
    // `take` sets the user that `send` stores with the document, so it has to come first.
    await firstValueFrom(service.take('1001'));
    const { answer, page } = send();
    const next = leave(service, start, answer);
    answer.next('sent');
    // After a log-out, perhaps in another window, the next user may see the screen.
    if (next === service) expect(heard).toEqual([]);
    const find = async (user: string, company: string) => {
      login = user;
      return (await firstValueFrom(next.take(company))).map(({ Id }) => Id);
    };
    // The calls run from left to right: two that don't match must leave the document stored, the
    // third takes it and the fourth finds nothing.
    expect([await find('ivan', '1001'), await find('anna', '2001'), await find('anna', '1001'), await find('anna', '1001')]).toEqual([
      [],
      [],
      ['15'],
      [],
    ]);
    page.unsubscribe();
  });
});
