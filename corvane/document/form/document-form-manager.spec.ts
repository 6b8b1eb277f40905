import { catchError, EMPTY, firstValueFrom, lastValueFrom, Observable, of, Subject, throwError, toArray } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { DocumentCreateFormViewModel, PickedFile } from './document-create-form.view-model';
import { DocumentFormManagerService } from './document-form-manager.service';

const { save_and_sign, only_save, save_template } = DocumentActions;

describe('DocumentFormManagerService', () => {
  const events: string[] = [];
  let sending: (ErrorModel | null)[];
  let canSign: boolean;
  let upload: (file: File) => Observable<unknown>;
  let found: DocumentBaseModel[];
  let signed: Observable<object>;
  let warning: boolean;

  const result = (error: ErrorModel | null) =>
    error ? new OperationActionResultModel().error(error) : new OperationActionResultModel().success();
  const documents = {
    getDocumentByIds: () => of(found),
    saveDocument: (_: unknown, { ignoreWarnings }: { ignoreWarnings?: boolean }) =>
      warning && !ignoreWarnings ? throwError(() => new ErrorModel({ errorCode: 5001, warningText: 'Похоже на повтор' })) : of({ id: 7 }),
    sendDocuments: () => of(sending.map(result)),
    showModalErrrorSend: (text: string) => of(void events.push(`rights: ${text}`)),
    showSendError: (error: ErrorModel) => events.push(`error: ${error.ErrorText}`),
    addAttachFile: (file: File) => upload(file),
    deleteAttachFile: (_: unknown, id: number) => of(result(id === 2 ? new ErrorModel() : null)),
  };
  const signing = {
    openSigning: () => {
      events.push('signing');
      return signed;
    },
    canSign: () => of(canSign),
  };
  const confirmations = {
    handleWarnings: (save: (model: unknown) => Observable<unknown>, model: { IgnoreWarnings: boolean }) =>
      save(model).pipe(
        catchError(({ WarningText }: ErrorModel) => {
          events.push(`warning: ${WarningText}`);
          model.IgnoreWarnings = true;
          return save(model);
        }),
      ),
  };
  let manager: DocumentFormManagerService;
  let form: DocumentCreateFormViewModel;

  beforeEach(() => {
    events.length = 0;
    [sending, canSign, found, signed, warning] = [[null], true, [], of({}), false];
    manager = new DocumentFormManagerService(
      signing as never,
      documents as never,
      confirmations as never,
      { updateDocument: () => undefined } as never,
    );
    form = new DocumentCreateFormViewModel(DocumentTypes.doc_platpor, DocumentModules.rozuvoz);
    form.NeedButtons = [save_and_sign, only_save, save_template].map((action, order) => new ButtonViewModel(action, action, order));
  });
  afterEach(() => DocumentModuleOptions.setOptions({ basic: { hide3004ErrorDocumentTypes: [] } }));

  it.each([
    [[save_and_sign, only_save], true, [save_and_sign, only_save]],
    [[save_and_sign, only_save], false, [only_save]],
    [[save_and_sign], false, [only_save, save_template]],
    [[], false, []],
  ])('offers of %j to a user who can sign: %s', async (actions, isAble, expected) => {
    canSign = isAble;
    form.setButtonModel(actions);
    const ready = await firstValueFrom(manager.initialize(form));
    expect([ready.ButtonModels.map(({ Action }) => Action), ready.Loading]).toEqual([expected, false]);
  });

  it.each([
    ['a copy', {}, undefined],
    ['the document itself', { editMode: true }, 15],
  ])('opens %s', async (_, config, id) => {
    found = [Object.assign(new DocumentBaseModel(), { Id: 15 })];
    expect((await firstValueFrom(manager.initialize(form, { docId: 15, ...config }))).Id).toBe(id);
  });

  it('fails, and no longer waits, when the document is gone', async () => {
    await expect(firstValueFrom(manager.initialize(form, { docId: 15 }))).rejects.toMatchObject({ ErrorText: 'Документ не найден' });
    expect(form.Loading).toBe(false);
  });

  const noRights = ErrorModel.create('Отправит директор', 3004);
  const noMoney = ErrorModel.create('Недостаточно средств', 4001);
  const signedOnly = 'Заявка успешно подписана.';
  it.each<[string, (ErrorModel | null)[], DocumentTypes[], string, string[], string | undefined]>([
    ['a sent document', [null], [], 'save_and_sign', [], 'Заявка отправлена в банк.'],
    [
      'missing rights',
      [noRights],
      [],
      'sign_without_send',
      ['rights: Отправит директор'],
      `${signedOnly} Недостаточно прав для отправки документа в Банк.`,
    ],
    [
      'missing rights for a type that says nothing of them',
      [noRights],
      [DocumentTypes.doc_platpor],
      'sign_without_send',
      [],
      `${signedOnly} Недостаточно прав для отправки документа в Банк.`,
    ],
    ['a refusal', [noMoney], [], 'sign_without_send', ['error: Недостаточно средств'], signedOnly],
  ])('tells the truth about %s', async (_, outcome, silent, expected, told, message) => {
    sending = outcome;
    DocumentModuleOptions.setOptions({ basic: { hide3004ErrorDocumentTypes: silent } });
    expect(await firstValueFrom(manager.applyAction(form, save_and_sign, true))).toBe(expected);
    expect([events, manager.successOrderMessage]).toEqual([['signing', ...told], message]);
  });

  it('judges every kind of document that it sends', async () => {
    sending = [null, noMoney, noRights];
    const identity = new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_platpor, 1);
    await firstValueFrom(manager.sendDocuments([identity]));
    expect([events, manager.activeAction]).toEqual([['error: Недостаточно средств', 'rights: Отправит директор'], 'sign_without_send']);
  });

  it('lets the page register its callback while it handles the result', () => {
    manager.applyAction(form, only_save).subscribe((action) => {
      events.push(`heard ${action}`);
      manager.setApplyActionCallback((model, done) => events.push(`callback ${done} ${model.Id}`));
    });
    expect(events).toEqual(['heard only_save', 'callback only_save 7']);
  });

  it('takes no second tap while it applies the first, and is free for the next action as soon as it tells the result', () => {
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
    tap(save_and_sign, () => tap(only_save));
    tap(save_and_sign);
    expect(events).toEqual(['signing', 'end']);
    signature.next({});
    expect(events.slice(2)).toEqual(['save_and_sign', 'only_save', 'end', 'end']);
  });

  it('signs a document that the check finds unchanged, whether it says so or says nothing', async () => {
    for (const unchanged of [of(null), EMPTY]) expect(await firstValueFrom(manager.signAndSend(form, () => unchanged))).toBe(true);
  });

  it('asks again about a warning when the form is saved anew', async () => {
    warning = true;
    await firstValueFrom(manager.submit(form));
    await firstValueFrom(manager.submit(form));
    expect(events).toEqual(['warning: Похоже на повтор', 'warning: Похоже на повтор']);
  });

  it('uploads all files, tells of the first that failed, and repeats only what is missing', async () => {
    const files = ['a', 'b', 'c'].map((name) => new File([name], name) as PickedFile);
    const isBroken = { b: true, c: true } as Record<string, boolean>;
    upload = (file) => {
      events.push(file.name);
      return isBroken[file.name] ? throwError(() => ErrorModel.create(`нет ${file.name}`)) : of({ Data: {} });
    };
    form.Files = files;
    expect(await firstValueFrom(manager.mailDocumentAttachment(form, { id: 7 }))).toMatchObject({ ErrorText: 'нет b' });
    expect(files.map(({ Error }) => Error)).toEqual([undefined, 'нет b', 'нет c']);

    isBroken['b'] = isBroken['c'] = false;
    expect(await firstValueFrom(manager.mailDocumentAttachment(form, { id: 7 }))).toBe(true);
    expect(events).toEqual(['a', 'b', 'c', 'b', 'c']);
    expect(files[1].Error).toBeUndefined();

    await firstValueFrom(manager.mailDocumentAttachment(form, { id: 8 }));
    expect(events.slice(5)).toEqual(['a', 'b', 'c']);
  });

  it('drops an attachment from the form once the server has deleted it', () => {
    const [first, second] = AttachmentModel.prepareData([{ id: 1 }, { id: 2 }], 7);
    form.setAttachments([first, second]);
    manager.subscriberFofDeleteAttach(form);
    form.deleteAttach(second);
    expect(form.Attachments).toEqual([first, second]);
    form.deleteAttach(first);
    expect(form.Attachments).toEqual([second]);
  });

  it('deletes nothing without an id', async () => {
    manager.UseDeleteOnCancel = true;
    expect(await lastValueFrom(manager.cancelDocCreating(form).pipe(toArray()))).toEqual([]);
    form.isEditMode = true;
    expect(await lastValueFrom(manager.cancelDocCreating(form).pipe(toArray()))).toEqual([undefined]);
  });
});
