/*
 * Tests the form manager against small fakes of the document service, the signing and the
 * confirmations. The fakes answer from variables that `beforeEach` resets and read them only when
 * called, so a test can change an answer after the manager exists. What the user would see or do
 * is written to the shared `events` list, whose order the tests compare. `create` builds a manager
 * with some answers replaced, with a subclass, or with another signing fake. Most fakes answer
 * synchronously, which is why several tests need no `await`.
 */
import { catchError, EMPTY, firstValueFrom, lastValueFrom, Observable, of, Subject, throwError, toArray } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { FakeHistory } from 'corvane/history/fake-history.testing';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { DocumentCreateFormViewModel, PickedFile } from './document-create-form.view-model';
import { DocumentFormManagerService } from './document-form-manager.service';
import { DocumentOutcome } from './document-outcome';

keepOptions(DocumentModuleOptions.Instance);

const { save_and_sign, only_save, save_template } = DocumentActions;

describe('DocumentFormManagerService', () => {
  const events: string[] = [];
  // One entry for each result in the bank's answer: null is a success, an error is a refusal.
  let sending: (ErrorModel | null)[];
  let canSign: boolean;
  let upload: (file: File) => Observable<unknown>;
  let found: DocumentBaseModel[];
  let signed: Observable<object>;
  let warning: boolean;

  const result = (error: ErrorModel | null) =>
    error ? new OperationActionResultModel().error(error) : new OperationActionResultModel().success();
  // `found` answers both kinds of reading below, so it stands for the document that a form opens
  // as well as for the one that the bank holds after a save or a sending.
  const documents = {
    getDocTypeString: () => 'documents',
    getDocumentByIds: () => of(found),
    getDocumentsNow: () => of(found),
    // With `warning` on, a save fails until its body carries the user's consent; the repeated save
    // then gets id 7.
    saveDocumentwhithFullUrl: ({ ignoreWarnings }: { ignoreWarnings?: boolean }) =>
      warning && !ignoreWarnings ? throwError(() => new ErrorModel({ errorCode: 5001, warningText: 'Похоже на повтор' })) : of({ id: 7 }),
    sendDocuments: () => of(sending.map(result)),
    // `void` turns the new length that `push` returns into undefined, so the observable yields no
    // stray number.
    showModalErrrorSend: (text: string) => of(void events.push(`rights: ${text}`)),
    explainSendError: (error: ErrorModel) => error,
    showSendError: (error: ErrorModel) => events.push(`error: ${error.ErrorText}`),
    getAttachFiles: () => of([{ id: 1, fileName: 'scan.pdf' }]),
    addAttachFile: (file: File) => upload(file),
    // The deletion of file 2 is refused inside a normal answer, not by a failing stream.
    deleteAttachFile: (_: unknown, id: number) => of(result(id === 2 ? new ErrorModel() : null)),
  };
  const signing = {
    // An object from `signed` counts as a signature; tests that yield null instead play a user who
    // cancels.
    openSigning: () => {
      events.push('signing');
      return signed;
    },
    canSign: () => of(canSign),
  };
  // Plays a user who accepts every warning at once: it logs the text, sets the consent on the
  // model and saves again. A failure without a warning text is passed on unchanged.
  const confirmations = {
    handleWarnings: (save: (model: unknown) => Observable<unknown>, model: { IgnoreWarnings: boolean }) =>
      save(model).pipe(
        catchError((failure: ErrorModel) => {
          const { WarningText } = failure;
          if (!WarningText) throw failure;
          events.push(`warning: ${WarningText}`);
          model.IgnoreWarnings = true;
          return save(model);
        }),
      ),
  };
  let documentHistory: FakeHistory;
  /** A manager with the answers from above; `bank` may replace some of them. */
  const create = (
    bank: object = {},
    Manager: typeof DocumentFormManagerService<DocumentCreateFormViewModel> = DocumentFormManagerService,
    sheet: object = signing,
  ) => new Manager(sheet as never, { ...documents, ...bank } as never, confirmations as never, documentHistory.asService);
  let manager: DocumentFormManagerService;
  let form: DocumentCreateFormViewModel;

  beforeEach(() => {
    events.length = 0;
    // The defaults describe a smooth run: one accepted sending, a user who can sign, no document
    // found, a signature given and no warning. `upload` has no default, so a test that uploads
    // files must set it.
    [sending, canSign, found, signed, warning] = [[null], true, [], of({}), false];
    // Must come before `create`, which hands this history to the manager; otherwise the manager
    // would report to the one of the previous test.
    documentHistory = new FakeHistory();
    manager = create();
    form = new DocumentCreateFormViewModel(DocumentTypes.doc_platpor, DocumentModules.rozuvoz);
    // These are the buttons from which the manager picks a replacement when no button without a
    // signature is left.
    form.NeedButtons = [save_and_sign, only_save, save_template].map((action, order) => new ButtonViewModel(action, action, order));
  });

  // Opening fails once the form is prepared, and the action fails before its run begins. So
  // nothing is saved, the id stays undefined and no signing opens.
  it('neither opens nor saves a form whose type has no kind: its user would sign blindly', async () => {
    const stray = new DocumentCreateFormViewModel(DocumentTypes.unknown, DocumentModules.rozuvoz);
    const reason = { ErrorText: expect.stringContaining('"unknown"') };
    await expect(firstValueFrom(manager.initialize(stray))).rejects.toMatchObject(reason);
    await expect(firstValueFrom(manager.applyAction(stray, save_and_sign))).rejects.toMatchObject(reason);
    expect([stray.Id, events]).toEqual([undefined, []]);
  });

  // The columns are the form's buttons, whether the user can sign, and what remains. In the third
  // row the filter removes the only button, so the manager falls back to `only_save` and
  // `save_template` from `NeedButtons`. In the last row there was no button to begin with, and
  // none is added.
  it.each([
    [[save_and_sign, only_save], true, [save_and_sign, only_save]],
    [[save_and_sign, only_save], false, [only_save]],
    [[save_and_sign], false, [only_save, save_template]],
    [[], false, []],
  ])('offers of the buttons %j only those that the user can use (can sign: %s)', async (actions, isAble, expected) => {
    canSign = isAble;
    form.setButtonModel(actions);
    const ready = await firstValueFrom(manager.initialize(form));
    expect([ready.ButtonModels.map(({ Action }) => Action), ready.Loading]).toEqual([expected, false]);
  });

  // Both rows find document 15; only edit mode lets the form keep its id.
  it.each([
    ['a copy', {}, undefined],
    ['the document itself', { editMode: true }, 15],
  ])('opens %s', async (_, config, id) => {
    found = [Object.assign(new DocumentBaseModel(), { Id: 15 })];
    expect((await firstValueFrom(manager.initialize(form, { docId: 15, ...config }))).Id).toBe(id);
  });

  // `found` is empty by default, so the lookup yields no first document. `Loading` must be reset
  // on this path too, or the form would stay busy after the error.
  it('fails and stops loading when the document no longer exists', async () => {
    await expect(firstValueFrom(manager.initialize(form, { docId: 15 }))).rejects.toMatchObject({ ErrorText: 'Документ не найден' });
    expect(form.Loading).toBe(false);
  });

  // As the table below shows, code 3004 leads to the `rights:` notice and can be silenced for a
  // type, while 4001 leads to the `error:` notice.
  const noRights = ErrorModel.create('Отправит директор', 3004);
  const noMoney = ErrorModel.create('Недостаточно средств', 4001);
  // The document as the manager finds it after a sending: still new, with the given state of its
  // signatures.
  const waiting = (SignStatus = DocumentSignStatuses.signed) => {
    const document = new DocumentBaseModel();
    Object.assign(document.Status, { Status: DocumentStatuses.new, SignStatus });
    return document;
  };
  // The columns are the case, the bank's refusal, the types that keep quiet about rights, the
  // outcome, the notices after the signing, and the final text. Silencing a type removes the
  // notice but changes neither the outcome nor the text.
  it.each<[string, ErrorModel | null, DocumentTypes[], DocumentOutcome, string[], string]>([
    ['a sent document', null, [], 'sent', [], 'Заявка отправлена в банк.'],
    [
      'missing rights',
      noRights,
      [],
      'not_sent',
      ['rights: Отправит директор'],
      'Заявка успешно подписана. Недостаточно прав для отправки документа в Банк.',
    ],
    [
      'missing rights for a type that says nothing of them',
      noRights,
      [DocumentTypes.change_email],
      'not_sent',
      [],
      'Заявка успешно подписана. Недостаточно прав для отправки документа в Банк.',
    ],
    ['a refusal', noMoney, [], 'not_sent', ['error: Недостаточно средств'], 'Заявка подписана, но не отправлена в банк.'],
  ])('reports correctly %s', async (_, refusal, silent, outcome, told, message) => {
    [sending, found] = [[refusal], [waiting()]];
    // Set for each row, also with an empty list, so that the silent type of one row doesn't carry
    // over to the next.
    DocumentModuleOptions.setOptions({ basic: { hide3004ErrorDocumentTypes: silent } });
    form.DocType = DocumentTypes.change_email;
    // After a refusal the action no longer yields its own name: `_send` changes it to
    // `sign_without_send`, because the document has been signed but not sent.
    expect(await firstValueFrom(manager.applyAction(form, save_and_sign, true))).toBe(refusal ? 'sign_without_send' : 'save_and_sign');
    expect([events, manager.outcome, manager.successOrderMessage]).toEqual([['signing', ...told], outcome, message]);
  });

  // The error has neither a code nor a text, and the document can't be found afterwards, so
  // nothing tells whether the bank has got it.
  it('does not call a sending without an answer a failure, and updates the lists later', async () => {
    [sending, found] = [[new ErrorModel()], []];
    form.DocType = DocumentTypes.change_email;
    await firstValueFrom(manager.applyAction(form, save_and_sign, true));
    expect([manager.outcome, manager.successOrderMessage]).toEqual([
      'unknown',
      'Заявка подписана. Банк не ответил, получил ли он её: проверьте статус.',
    ]);
    // Exactly one watch is expected. `onConfirmComplete` starts none for a document that wasn't
    // sent, and the branch for `unknown` adds the single one, for id 7 from the save.
    expect(documentHistory.watched).toMatchObject([{ docIdentity: { Id: 7 }, checkBalance: true }]);
  });

  // The bank refuses here as well, but the document found is only partly signed. That turns the
  // refusal into the outcome `signed`, and no `error:` notice appears.
  it('counts a document that others still have to sign as signed, not as failed', async () => {
    [sending, found] = [[ErrorModel.create('Документ ждёт ещё одной подписи')], [waiting(DocumentSignStatuses.partial_signed)]];
    form.DocType = DocumentTypes.dealing_rate_draft;
    await firstValueFrom(manager.applyAction(form, save_and_sign, true));
    const message = 'Документ успешно подписан и ожидает остальных подписей для отправки в Банк.';
    expect([events, manager.outcome, manager.successOrderMessage]).toEqual([['signing'], 'signed', message]);
  });

  it('saves several forms, has them signed at once, and keeps their ids when one has failed', async () => {
    const saved: unknown[] = [];
    // Sends a plain body, so that the fake can see the id of each form and tell the forms apart by
    // `phoneMask`.
    class Orders extends DocumentFormManagerService {
      override getSaveRequest(model: DocumentCreateFormViewModel) {
        return { url: `orders/${model.DocType}`, body: { id: model.Id, text: model.phoneMask } };
      }
    }
    let isBroken = true;
    const save = (body: { id?: number; text: string }, url: string) => {
      saved.push([url, body.id]);
      // A body that already has an id gets the same one back; otherwise form "a" gets 1 and form
      // "b" gets 2.
      return isBroken && body.text === 'b' ? throwError(() => new ErrorModel()) : of({ id: body.id ?? (body.text === 'a' ? 1 : 2) });
    };
    const orders = create({ saveDocumentwhithFullUrl: save }, Orders);
    const forms = ['a', 'b'].map((phoneMask) =>
      Object.assign(new DocumentCreateFormViewModel(DocumentTypes.enquiry_request, DocumentModules.rozuvoz), { phoneMask }),
    );
    // Form "a" is saved as 1, then "b" fails and the whole action with it, before any signing.
    await expect(firstValueFrom(orders.applyActionToAll(forms, save_and_sign, true))).rejects.toBeInstanceOf(ErrorModel);
    isBroken = false;
    expect(await firstValueFrom(orders.applyActionToAll(forms, save_and_sign, true))).toBe('save_and_sign');
    // The last two requests are those of the second try: "a" is sent with its id 1, so it isn't
    // created twice, and "b" still has none. The single `signing` covers both forms.
    expect([saved.slice(-2), events, orders.outcome]).toEqual([
      [
        ['orders/enquiry_request', 1],
        ['orders/enquiry_request', undefined],
      ],
      ['signing'],
      'sent',
    ]);
  });

  // The same document is opened twice with `HasAttachments` on, so only `editMode` decides whether
  // its files are read.
  it('reads the files of an edited document, but not for its copy', async () => {
    found = [Object.assign(new DocumentBaseModel(), { Id: 15 })];
    form.HasAttachments = true;
    const open = async (editMode: boolean) => (await firstValueFrom(manager.initialize(form, { docId: 15, editMode }))).Attachments;
    expect(await open(false)).toBeUndefined();
    expect(await open(true)).toMatchObject([{ FileName: 'scan.pdf', DocumentId: 15 }]);
  });

  it('recognises a new document also when a subclass saves it in its own way', async () => {
    const deleted: unknown[] = [];
    // This `submit` sets the id itself and never reaches the manager's own saving. The new
    // document is still noticed, because `_submit` wraps the call to `submit` in `noteNew`.
    class Own extends DocumentFormManagerService {
      override submit(model: DocumentCreateFormViewModel) {
        model.Id = 9;
        return of(new DocumentBaseModel());
      }
    }
    const own = create({ deleteDocumentById: (id: number) => of(void deleted.push(id)) }, Own, { openSigning: () => of(null) });
    expect(await firstValueFrom(own.applyAction(form, save_and_sign, true))).toBe('cancel');
    // The cancelled signing deletes document 9 and clears the form's id, so a later save would
    // create a new document.
    expect([deleted, form.Id, own.outcome]).toEqual([[9], undefined, 'cancelled']);
  });

  // The same cancel as above, but the document found already bears a signature. It isn't deleted,
  // and the form keeps id 7.
  it('keeps what somebody has signed when its user gives up another signature', async () => {
    const deleted: unknown[] = [];
    found = [waiting(DocumentSignStatuses.signed)];
    const forms = create({ deleteDocumentById: (id: number) => of(void deleted.push(id)) }, undefined, { openSigning: () => of(null) });
    await firstValueFrom(forms.applyAction(form, save_and_sign, true));
    expect([deleted, form.Id]).toEqual([[], 7]);
  });

  // The documents are sent without a form, so no run is known for them and `_send` creates one. Of
  // the three results the success stays silent, and both refusals are told in the order of the
  // answer. One refusal is enough to change the action.
  it('checks the result of every kind of document that it sends', async () => {
    [sending, found] = [[null, noMoney, noRights], [waiting()]];
    const identity = new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_platpor, 1);
    await firstValueFrom(manager.sendDocuments([identity]));
    expect([events, manager.activeAction]).toEqual([['error: Недостаточно средств', 'rights: Отправит директор'], 'sign_without_send']);
  });

  // The callback is registered inside the subscriber's handler and still runs for this same
  // result, because the manager emits the value first and looks up the callback afterwards.
  it('lets the page register its callback while it handles the result', () => {
    manager.applyAction(form, only_save).subscribe((action) => {
      events.push(`heard ${action}`);
      manager.setApplyActionCallback((model, done) => events.push(`callback ${done} ${model.Id}`));
    });
    expect(events).toEqual(['heard only_save', 'callback only_save 7']);
  });

  it('ignores a second tap during an action, and accepts the next action as soon as the result is there', () => {
    // A subject holds the first action at its signing until the test emits a signature.
    const signature = new Subject<object>();
    signed = signature;
    const tap = (action: string, next?: () => void) =>
      manager.applyAction(form, action, true).subscribe({
        next: (done) => {
          events.push(done);
          next?.();
        },
        complete: () => events.push('end'),
      });
    // The handler of the first tap starts a save as soon as its result arrives. The second tap
    // comes while the signing is still open, so it adds only `end` and no second `signing`.
    tap(save_and_sign, () => tap(only_save));
    tap(save_and_sign);
    expect(events).toEqual(['signing', 'end']);
    signature.next({});
    // The nested save runs to its end inside the first handler, so its `only_save` and `end` come
    // before the `end` of the first action. It is accepted only because the manager clears
    // `isRunning` before it emits.
    expect(events.slice(2)).toEqual(['save_and_sign', 'only_save', 'end', 'end']);
  });

  it('tells the outcome of each form, also when two are at work at the same time', async () => {
    const answer = new Subject<object>();
    const saveDocumentwhithFullUrl = ({ slow }: { slow?: boolean }) => (slow ? answer : of({ id: 8 }));
    manager = create({ saveDocumentwhithFullUrl });
    const slow = new DocumentCreateFormViewModel(DocumentTypes.doc_platpor, DocumentModules.rozuvoz);
    // Marks the body of this form, so that the fake holds its save back while the other form is
    // answered at once.
    vi.spyOn(slow, 'toModel').mockReturnValue(Object.assign(new DocumentBaseModel(), { toDto: () => ({ slow: true }) }));
    const outcomes: [string, DocumentOutcome][] = [];
    // Reads the manager's outcome at the moment a result arrives, when it must belong to the run
    // that has just ended.
    const follow = (name: string) => () => outcomes.push([name, manager.outcome]);

    manager.applyAction(slow, only_save).subscribe(follow('saved'));
    manager.applyAction(form, save_and_sign).subscribe(follow('signed'));
    answer.next({ id: 7 });
    answer.complete();
    // The slow form starts first and ends last. Its result reads `saved`, not the `sent` that the
    // other form has left on the manager in between.
    expect(outcomes).toEqual([
      ['signed', 'sent'],
      ['saved', 'saved'],
    ]);
  });

  // An empty check must count as no change. If it simply completed, `signAndSend` would yield
  // nothing and `firstValueFrom` would reject.
  it('signs a document when the check finds no change, whether it yields null or nothing', async () => {
    for (const unchanged of [of(null), EMPTY]) expect(await firstValueFrom(manager.signAndSend(form, () => unchanged))).toBe(true);
  });

  // The document is saved but no signing opens, so the action ends as `only_save` and its notice
  // says that the document isn't signed.
  it('opens no signing and asks no question when the user has left the form', async () => {
    form.isAway = true;
    expect(await lastValueFrom(manager.handleAction(form, save_and_sign))).toBe(only_save);
    expect([events, manager.outcome, manager.successDocumentMessage]).toEqual([[], 'saved', expect.stringContaining('не подписан')]);
    // With a warning there is nobody to ask, so the action fails with a hint to return to the
    // form. The log stays empty because the fake confirmation gets no warning text.
    warning = true;
    await expect(lastValueFrom(manager.handleAction(form, save_and_sign))).rejects.toMatchObject({
      ErrorText: expect.stringContaining('Вернитесь к форме'),
    });
    expect(events).toEqual([]);
  });

  it('gives up a claim made by one tap when its page is left before the signature', async () => {
    const page = location.pathname;
    const save = () => {
      // Changes the page while the save is under way, so the path no longer matches when the
      // manager is about to open the signing. `isAway` isn't set on this form, unlike in the
      // previous test.
      history.replaceState(null, '', '/elsewhere');
      return of({ id: 7 });
    };
    const deleteDocumentById = (id: number) => of(void events.push(`delete ${id}`));
    const forms = create({ saveDocumentwhithFullUrl: save, deleteDocumentById });
    expect(await lastValueFrom(forms.handleAction(form, save_and_sign))).toBe('cancel');
    // `delete 7` without a `signing` before it shows that the saved claim is removed without a
    // signature being asked for.
    expect([events, forms.outcome]).toEqual([['delete 7'], 'cancelled']);
    // The tests share one `location`, so the path is put back for those that follow.
    history.replaceState(null, '', page);
  });

  // The first save gets no answer, so the form doesn't know whether the document exists. Leaving
  // the form repeats the save to learn its id, and then the state of the signatures decides
  // between deleting the document and only telling the user.
  it.each([
    ['deletes what the bank has saved', DocumentSignStatuses.not_signed, ['delete 7 for 1001']],
    ['keeps what somebody has signed, and says so', DocumentSignStatuses.signed, ['Документ подписан, но не отправлен в банк.']],
  ])('after a save without an answer, when the form is left, %s', async (_, status, outcome) => {
    const sent: unknown[] = [];
    found = [waiting(status)];
    const save = (dto: object, __: string, company?: string) => {
      sent.push({ ...dto, company });
      // The first request fails with status 504, and the repeated one gets id 7.
      return sent.length > 1 ? of({ id: 7 }) : throwError(() => Object.assign(new ErrorModel(), { StatusCode: 504 }));
    };
    const deleteDocumentById = (id: number, company: string) => of(void events.push(`delete ${id} for ${company}`));
    const forms = create({ companyId: '1001', saveDocumentwhithFullUrl: save, deleteDocumentById });
    await expect(lastValueFrom(forms.handleAction(form, save_and_sign))).rejects.toBeDefined();
    // Subscribed only after the failed action, so that the log holds just the notices that leaving
    // the form brings.
    const notices = NotificationsService.onNotify.subscribe(({ text }) => events.push(String(text)));
    form.unsubscribeFromChanges();
    notices.unsubscribe();
    expect(events).toEqual(outcome);
    // The repeat must carry the same body with the same `clientUuid`, and it names company 1001
    // explicitly, which the first request didn't.
    expect(sent).toEqual([expect.objectContaining({ clientUuid: form.ClientUuid }), { ...(sent[0] as object), company: '1001' }]);
  });

  // Each `submit` puts `IgnoreWarnings` back when it ends. If the consent stayed on the model, the
  // second save would pass silently and the log would hold one warning instead of two.
  it('asks about a warning again at the next save', async () => {
    warning = true;
    await firstValueFrom(manager.submit(form));
    await firstValueFrom(manager.submit(form));
    expect(events).toEqual(['warning: Похоже на повтор', 'warning: Похоже на повтор']);
  });

  it('uploads all files, reports the first failure, and repeats only the missing ones', async () => {
    const files = ['a', 'b', 'c'].map((name) => new File([name], name) as PickedFile);
    const isBroken = { b: true, c: true } as Record<string, boolean>;
    upload = (file) => {
      events.push(file.name);
      return isBroken[file.name] ? throwError(() => ErrorModel.create(`нет ${file.name}`)) : of({ Data: {} });
    };
    form.Files = files;
    // The failure of "b" doesn't stop "c": each file gets its own error, while the result carries
    // only the first.
    expect(await firstValueFrom(manager.mailDocumentAttachment(form, { id: 7 }))).toMatchObject({ ErrorText: 'нет b' });
    expect(files.map(({ Error }) => Error)).toEqual([undefined, 'нет b', 'нет c']);

    isBroken['b'] = isBroken['c'] = false;
    expect(await firstValueFrom(manager.mailDocumentAttachment(form, { id: 7 }))).toBe(true);
    // The second round repeats "b" and "c" only, as "a" has already been uploaded for document 7.
    expect(events).toEqual(['a', 'b', 'c', 'b', 'c']);
    expect(files[1].Error).toBeUndefined();

    // Another document id starts afresh: all three files are uploaded again for document 8.
    await firstValueFrom(manager.mailDocumentAttachment(form, { id: 8 }));
    expect(events.slice(5)).toEqual(['a', 'b', 'c']);
  });

  // The fake refuses to delete file 2, so that one stays in the form; file 1 is deleted and leaves
  // it. The manager must be watching before `deleteAttach` is called.
  it('drops an attachment from the form once the server has deleted it', () => {
    const [first, second] = AttachmentModel.prepareData([{ id: 1 }, { id: 2 }], 7);
    form.setAttachments([first, second]);
    manager.subscriberFofDeleteAttach(form);
    form.deleteAttach(second);
    expect(form.Attachments).toEqual([first, second]);
    form.deleteAttach(first);
    expect(form.Attachments).toEqual([second]);
  });

  // `toArray` makes the two endings distinguishable: a form without an id completes without a
  // value, while a form in edit mode yields one undefined. Neither calls the server.
  it('deletes nothing without an id', async () => {
    expect(await lastValueFrom(manager.cancelDocCreating(form).pipe(toArray()))).toEqual([]);
    form.isEditMode = true;
    expect(await lastValueFrom(manager.cancelDocCreating(form).pipe(toArray()))).toEqual([undefined]);
  });
});
