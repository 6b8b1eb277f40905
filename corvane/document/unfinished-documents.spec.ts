import { Subject } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentIdentity } from './core/document-identity';
import { DocumentModules } from './core/document-modules.enum';
import { DocumentTypes } from './core/document-types.enum';
import { rememberWay, UnfinishedDocumentsService } from './unfinished-documents.service';

describe('the way of a document', () => {
  const document = new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_platpor, '15');
  const notices: string[] = [];
  const listening = NotificationsService.onNotify.subscribe(({ text }) => notices.push(text));
  afterAll(() => listening.unsubscribe());
  beforeEach(() => notices.splice(0));

  const send = () => {
    const answer = new Subject<string>();
    return { answer, page: rememberWay('1001', [document], answer).subscribe() };
  };

  it('is told to whoever leaves before its end, and to nobody else', () => {
    const { answer, page } = send();
    answer.next('sent');
    page.unsubscribe();
    expect(notices).toEqual([]);
    send().page.unsubscribe();
    expect(notices).toHaveLength(1);
  });

  it.each<[string, (service: UnfinishedDocumentsService, events: GlobalEventService) => UnfinishedDocumentsService]>([
    ['a log-out', (service, events) => (events.unauthorizationEvent(), service)],
    ['a reload', (_, events) => new UnfinishedDocumentsService(events)],
  ])('that %s has cut off is found once by its company', (_, leave) => {
    const events = new GlobalEventService();
    const service = new UnfinishedDocumentsService(events);
    const { page } = send();
    const next = leave(service, events);
    expect([next.take('2001'), next.take('1001'), next.take('1001')]).toMatchObject([[], [{ Id: '15' }], []]);
    page.unsubscribe();
  });
});
