/*
 * Tests `TemplateRouteResolver` on the way from a user's action to what becomes visible:
 * questions, requests, notices, navigation and the values of the returned streams. `create` builds
 * the router from fake services that write to the shared journal `events`, and `hear` adds what a
 * stream yields. A test first sets variables such as `agrees` or `signed`, which the fakes read
 * when they are called, then calls the router and compares the journal. The last test uses a real
 * `DocumentService` with a `LocalBank`.
 */
import { concatMap, filter, firstValueFrom, isObservable, map, NEVER, Observable, of, Subject, Subscription, throwError } from 'rxjs';

import { goElsewhere } from 'corvane/core/application/back/open-page.testing';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { Question } from 'corvane/core/modals/question';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { LocalBank } from 'corvane/core/http-requests/local-bank.testing';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { StatusWatch, WatchOfSeveral } from 'corvane/history/data/document-history';
import { GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateRouteResolver } from './template-route.resolver';

const success = new OperationActionResultModel().success();
const refusal = (text: string) => new OperationActionResultModel().error(ErrorModel.create(text));
const payment = (id: string) => new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_platpor, id);

describe('the router of document actions', () => {
  // Calls, notices and stream results land in this one journal, so that a comparison also checks
  // their order, such as the request before its notice.
  let events: string[];
  let watched: unknown[];
  let agrees: boolean;
  // The result of the signature: an object when signed, `null` when the user gives it up, an error
  // when it fails.
  let signed: Observable<object | null>;
  /** Whether the user's own signature is there, in each answer. */
  let own: boolean[];
  let results: OperationActionResultModel[];
  // Fails by default; a refusal is then shown with the bank's own text.
  let known: Observable<unknown[]>;
  let changed: Observable<DocumentBaseModel>;
  let templates: TemplateModel[];
  let deletion: Observable<void>;
  let answer: object;
  let notices: Subscription;
  let router: TemplateRouteResolver;

  // Serves as a fake method and as an observer's callback, hence the returned stream. An error is
  // written as its text, a string as it is, anything else as JSON: `log('deleted')(['7', '8'])`
  // adds `deleted ["7","8"]`.
  const log = (name: string) => (value: unknown) => {
    const text = value instanceof ErrorModel ? value.ErrorText : typeof value === 'string' ? value : JSON.stringify(value);
    events.push(`${name} ${text}`);
    return of(undefined);
  };
  // Records the end too, so a journal without `ends` shows that the stream was still open or had
  // failed.
  const hear = (stream: Observable<unknown>) =>
    stream.subscribe({
      next: log('yields'),
      error: log('fails'),
      complete: () => events.push('ends'),
    });

  const navigate = (route: string[], { queryParams }: { queryParams?: object } = {}) =>
    log('to')([...route, ...(queryParams ? [JSON.stringify(queryParams)] : [])].join(' '));

  const place = { navigate };

  // The arguments go by position and are cast to `never`, so the compiler notices neither a
  // changed order nor a fake method that is absent. Only `documents` differs between tests.
  function create(documents: object): TemplateRouteResolver {
    return new TemplateRouteResolver(
      {} as never,
      {
        getById: (id: string) => of(templates.find(({ Id }) => Id === id)),
        deleteTemplate: log('template deleted'),
        forgetList: () => undefined,
      } as never,
      documents as never,
      place as never,
      { openSigning: () => signed, isSigned: () => of(own.shift()) } as never,
      {
        // Passes on each document of `changed` that `until` accepts. Without `until` each one
        // counts.
        checkStatusChange: ({ until = () => true }: StatusWatch) =>
          changed.pipe(
            concatMap((document) => {
              const answer = until(document);
              return (isObservable(answer) ? answer : of(answer)).pipe(
                filter(Boolean),
                map(() => document),
              );
            }),
          ),
        // The request is recorded at once, but its answer waits for `deletion`, which a test can
        // hold back with a `Subject`.
        deleteDocument: (id: unknown) => log('deleted')(id).pipe(concatMap(() => deletion)),
        deleteDocuments: log('deleted'),
        updateDocument: () => undefined,
        // Kept apart from `events`, so that watching doesn't show up where a test compares the
        // whole journal.
        watchSeveral: ({ documents }: WatchOfSeveral) => watched.push(...documents.map(({ Id }) => Id)),
      } as never,
      {
        showError: log('error'),
        showSuccess: log('toast'),
        ask: ({ text, title }: Question) => {
          events.push(`${title}: ${text}`);
          return of(agrees);
        },
      } as never,
      { exportUrlFile: (url: string, name: string) => events.push(`${url} ${name}`) } as never,
      { instant: (key: string) => key } as never,
      { put: () => of({ Data: answer }) } as never,
    );
  }

  beforeEach(() => {
    watched = [];
    answer = {};
    // The defaults let an action succeed: the user agrees, the signature is given and the bank
    // accepts. `changed` stays silent, so a status is reported only where a test supplies
    // documents.
    [events, agrees, signed, own, results, changed, templates, deletion] = [[], true, of({}), [], [success], NEVER, [], of(undefined)];
    notices = NotificationsService.onNotify.subscribe(({ status, text }) => events.push(`${status}: ${text}`));
    known = throwError(() => new ErrorModel());
    router = create({
      sendDocuments: () => of(results),
      explainSendError: (failure: ErrorModel) => failure,
      showSendError: log('error'),
      getDocumentsNow: () => known,
    });
  });
  // `onNotify` is static and outlives a test. A listener left behind would write to the current
  // `events` too, and each notice would appear twice.
  afterEach(() => notices.unsubscribe());

  // An expected `[]` is strict: after a given-up signature the stream neither yields nor ends.
  // With `deleteWhenCanceled` it yields false and ends, after the deletion.
  describe('signs and sends', () => {
    it.each<[string, () => void, boolean, string[]]>([
      ['a document', () => undefined, false, ['yields true', 'ends']],
      ['nothing when the signature is given up', () => (signed = of(null)), false, []],
      ['nothing, and deletes what was made for it', () => (signed = of(null)), true, ['deleted 7', 'yields false', 'ends']],
      [
        'nothing when the signing fails',
        () => (signed = throwError(() => ErrorModel.create('Код неверен'))),
        false,
        ['error Код неверен', 'fails Код неверен'],
      ],
      ['not what the bank refuses', () => (results = [success, refusal('Нет денег')]), false, ['error Нет денег', 'fails Нет денег']],
    ])('%s', (_, prepare, deleteWhenCanceled, expected) => {
      // Has to run inside the test: the table is built earlier, and `beforeEach` would overwrite
      // what was set then.
      prepare();
      hear(router.signAndSendDocument(payment('7'), deleteWhenCanceled));
      expect(events).toEqual(expected);
    });

    it('several documents whose answer was lost: the lists then learn whether they are signed', () => {
      // Status 504 leaves open whether the signature was made, so both documents have to be
      // watched.
      signed = throwError(() => Object.assign(new ErrorModel(), { StatusCode: 504 }));
      hear(router.signAndSendDocument([payment('7'), payment('8')]));
      expect(watched).toEqual(['7', '8']);
    });

    it('does not repeat a failure that was shown at the signature', () => {
      const failure = ErrorModel.create('Код неверен');
      signed = throwError(() => failure);
      hear(router.deleteSignDocument(payment('7')));
      expect(events.splice(0)).toEqual(['error: Код неверен', 'fails Код неверен']);
      // The same error object is used again, now marked as shown. The stream still fails; only the
      // notice is gone.
      failure.IsTold = true;
      hear(router.deleteSignDocument(payment('7')));
      expect(events).toEqual(['fails Код неверен']);
    });

    it('tells when documents still need the signatures of others', () => {
      results = [refusal('Не подписан')];
      // The refusal alone would be shown as an error. Since the document is found partly signed,
      // the user is told that it waits for others instead.
      known = of([{ Id: '7', Status: { Status: DocumentStatuses.new, SignStatus: DocumentSignStatuses.partial_signed } }]);
      hear(router.sendDocuments(payment('7')));
      expect(events[0]).toContain('ожидает остальных подписей');
    });

    it('shows every reason if documents are refused for different ones', () => {
      // Two refusals share a reason, which appears once; the success adds nothing. The reasons are
      // joined by a line break.
      results = [refusal('Нет денег'), success, refusal('Нет прав'), refusal('Нет прав')];
      hear(router.sendDocuments([payment('7'), payment('8')]));
      expect(events[0]).toBe('error Нет денег\nНет прав');
    });

    it('asks to renew a single document whose rate has expired, but not several ones', () => {
      const item = { ...payment('7'), Model: { CheckCanSign: true, CanSignWhithoutEdit: false } };
      agrees = false;
      // A single item leads to the question, and declining gives false. The same item in a list
      // passes without one, so only one question is in the journal.
      expect(router.checkCanSign(item)).toBe(false);
      expect(router.checkCanSign([item])).toBe(true);
      expect(events.splice(0)).toEqual(['Время действия курса истекло: Обновите, пожалуйста, документ']);
      hear(router.signAndSendDocument([]));
      expect(events.slice(-2)).toEqual(['yields null', 'ends']);
    });
  });

  it.each([
    [true, 'sent'],
    [false, 'cancelled'],
  ])('asks before a tax is sent that differs from its charge: %s', (given, outcome) => {
    // The question comes before the signature. Declining yields `cancelled` and ends the stream,
    // whereas `signAndSendDocument` without `deleteWhenCanceled` stays silent when the signature
    // is given up.
    agrees = given;
    hear(router.signAndSend({ ...payment('7'), GisGmpStatus: GisGmpStatuses.details_didnt_match }));
    expect(events.slice(1)).toEqual([`yields ${outcome}`, 'ends']);
    expect(events[0]).toContain('Подписать его без изменений?');
  });

  it('shows one notice for many signatures', () => {
    changed = of(new DocumentBaseModel());
    hear(router.signDocument([payment('7'), payment('8')]));
    expect(events).toEqual(['success: Документы успешно подписаны.', 'yields undefined', 'ends']);
  });

  describe('deletes', () => {
    const names = (count: number) => Array.from({ length: count }, (_, index) => `${index}`);

    it('one document after a question with its escaped name, and leaves its page', () => {
      // A list with one id is treated like a single document: `deleted 7` and not `deleted ["7"]`.
      // The name is trimmed and its tags are escaped before it goes into the question and the
      // notice.
      hear(router.deleteDocuments(['7'], [' <b>Аренда</b> ']));
      const name = '"&lt;b&gt;Аренда&lt;/b&gt;"';
      expect(events).toEqual([
        `Удаление документа: Вы действительно хотите удалить документ ${name}?`,
        'deleted 7',
        `success: Документ ${name} удален.`,
        'to /cabinet/documents',
        'yields undefined',
        'ends',
      ]);
    });

    it('one document, and leaves the user alone who has gone to another page meanwhile', () => {
      const deleted = new Subject<void>();
      deletion = deleted;
      hear(router.deleteDocument('7'));
      const comeBack = goElsewhere();
      deleted.next();
      comeBack();
      // The notice is the last event: no `to` follows, nor a value of the stream.
      expect(events.at(-1)).toBe('success: Документ удален.');
    });

    it.each([
      [7, 'документы "0", "1", "2", "3", "4", "5", "6"?', 'Документы "0", "1", "2", "3", "4", "5", "6" удалены.'],
      [8, 'выбранные документы?', 'Выбранные документы удалены'],
    ])('several with %i names', (count, question, done) => {
      // There are two ids in both cases; only the number of names varies. Seven names are still
      // listed, eight give way to a general phrase.
      hear(router.deleteDocuments(['7', '8'], names(count)));
      expect(events.slice(0, 3)).toEqual([
        `Удаление документов: Вы действительно хотите удалить ${question}`,
        'deleted ["7","8"]',
        `success: ${done}`,
      ]);
    });

    it('nothing when the user declines; only the question about a template then ends', () => {
      agrees = false;
      templates = [Object.assign(new TemplateModel(), { Id: '5', TemplateDescription: { Name: 'Аренда' } })];
      hear(router.deleteDocument('7'));
      hear(router.deleteTemplate('5'));
      // The first event, left out here, is the question about the document. Nothing else came from
      // it, not even `ends`, whereas the declined question about the template ends its stream.
      expect(events.slice(1)).toEqual(['Удаление шаблона: Вы действительно хотите удалить шаблон "Аренда"?', 'ends']);
    });
  });

  it.each<[string, Partial<{ type: DocumentTypes; status: DocumentStatuses; decline: string }>, boolean | undefined, string]>([
    ['a signature', {}, true, 'success: Статус подписи обновлен: документ подписан'],
    ['a status', {}, undefined, 'success: Документ Исполнен'],
    [
      'a new phone',
      { type: DocumentTypes.change_number },
      undefined,
      'success: Номер телефона успешно изменён. Изменения вступят в силу после следующего входа в систему.',
    ],
    [
      'a refused phone',
      { type: DocumentTypes.change_number, status: DocumentStatuses.decline, decline: 'Номер занят' },
      undefined,
      'error: Номер занят',
    ],
  ])('tells of %s', (_, { type = DocumentTypes.doc_platpor, status = DocumentStatuses.end, decline = '' }, isSigned, expected) => {
    const document = new DocumentBaseModel(DocumentModules.rozuvoz, type);
    // Set in all four cases, so the text about the signature depends on `isSigned` and not on this
    // status.
    const SignStatus = DocumentSignStatuses.signed;
    Object.assign(document.Status, {
      Status: status,
      StatusCaption: 'Исполнен',
      SignStatus,
      SignStatusCaption: 'Подписан',
      DeclineInfo: decline,
    });
    changed = of(document);
    router.chekSigned(payment('7'), isSigned);
    expect(events).toEqual([expected]);
  });

  it.each<[string, boolean, boolean[]]>([
    ['made', true, [false, true]],
    ['taken back', false, [true, false]],
  ])('tells of a signature among others once it is %s, whatever the bank offers to everybody', (_, isSigned, states) => {
    // One answer for each emission of `changed`. When a signature is awaited, false and then true
    // means that the first document is passed over and the second one reported.
    own = states;
    const document = new DocumentBaseModel(DocumentModules.rozuvoz, DocumentTypes.doc_platpor);
    document.Actions = ['sign_and_send', 'delete_sign'];
    // Both emissions are partly signed and offer signing as well as taking back, so neither field
    // can tell whether the user's own signature is there.
    Object.assign(document.Status, { SignStatus: DocumentSignStatuses.partial_signed, SignStatusCaption: 'Частично подписан' });
    changed = of(document, document);
    router.chekSigned(payment('7'), isSigned);
    expect(events).toEqual(['success: Статус подписи обновлен: документ частично подписан']);
    expect(own).toEqual([]);
  });

  it('opens the page for each kind of document', () => {
    router.toDetailDocument(payment('7'));
    router.toDetailDocument(new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.client_request, '8'));
    router.toDetailDocument({ Id: '9' });
    for (const CorrType of [ContragentTypes.UL, ContragentTypes.TAMOZH, ContragentTypes.NALOG]) router.createPaymentFromQr({ CorrType });
    router.toOppositeTransfer({ Id: '5', Currency: 'RUR' });
    // Adds nothing to the journal, and neither does `toEdit('6')` below, whose template isn't
    // found.
    router.toOppositeTransfer({ Id: '5', Currency: 'USD' });
    templates = [Object.assign(new TemplateModel(undefined, DocumentTypes.card_b2b_transfer), { Id: '5' })];
    router.toEdit('5');
    router.toEdit('6');
    expect(events).toEqual([
      'to /cabinet/documents document-info rozuvoz doc_platpor 7',
      'to /cabinet/documents claim rozuvoz client_request 8',
      'to /cabinet/documents statement-info 9',
      'to /cabinet/operations/payment-order-rub {"fromQrCode":true}',
      'to /cabinet/operations/payment-order-budget/tamozh {"fromQrCode":true}',
      'to /cabinet/operations/payment-order-budget/nalog {"fromQrCode":true}',
      'to /cabinet/operations/payment-order-rub opposite 5 {"fromHistory":true}',
      'to /cabinet/template/create/b2c 5 card_b2b_transfer {"template":"edit"}',
    ]);
  });

  it('opens a copy, unless the user has left the page before it was created', () => {
    for (const id of ['8', '9']) {
      const copied = new Subject<object>();
      router = create({ copyDocument: () => copied });
      router.copyDocument(payment('7'));
      const comeBack = id === '8' ? goElsewhere() : undefined;
      copied.next({ docModule: 'rozuvoz', docType: 'doc_platpor', id });
      comeBack?.();
    }
    // Copy 8 leaves no trace, neither an address nor a notice. For 9 the page opens before the
    // notice.
    expect(events).toEqual(['to /cabinet/documents document-info rozuvoz doc_platpor 9', 'normal: Создана копия документа']);
  });

  it.each([
    ['a refusal with status 200', { errorCode: 4002, errorText: 'Нельзя' }, ['fails Нельзя']],
    ['a single payment that has failed', { failedIds: '7' }, ['yields ["7"]', 'ends']],
  ])('takes %s for no consent to ignore the differences of taxes', (_, body, expected) => {
    // A body with `errorCode` becomes an error even though the request succeeded, and a single id
    // in `failedIds` comes out as a list: `'7'` gives `["7"]`.
    answer = body;
    hear(router.ignoreGisGmpMismatch(['7', '9']));
    expect(events).toEqual(expected);
  });

  it('prints several documents into one file', () => {
    router.printDocument(['7', '9']);
    expect(events[0]).toMatch(/pdf\?doc_ids=7,9 doc_ids_7,9\.pdf$/);
  });

  it('mails a document, and says when the bank has not', async () => {
    const bank = await LocalBank.start();
    try {
      const service = new DocumentService(await bank.signIn(), null, null, null, {} as never, {} as never);
      const { id } = await bank.sandbox<{ id: string }>('documents', {});
      const send = (...emails: string[]) => firstValueFrom(create(service).sendDocumentToEmails(id, emails, 'Договор'));
      // The calls run one after another. In the journal below the error follows the toast, so it
      // belongs to the third call; the first, without a recipient, gives false silently.
      expect([await send(), await send('anna@example.com', 'ivan@example.com'), await send('anna')]).toEqual([false, true, false]);
      expect((await bank.sandbox<{ to: string }[]>('messages')).map(({ to }) => to)).toEqual(['ivan@example.com', 'anna@example.com']);
      expect(events).toEqual(['toast Invoices.DocumentWasSended', 'error Проверьте адрес электронной почты']);
    } finally {
      // Also runs when an expectation fails, so that the bank doesn't keep running.
      bank.stop();
    }
  });
});
