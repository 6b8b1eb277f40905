/*
 * Creates `FileShareService` by hand with fake plugins and drives it as a user would: an export
 * call, then an event of the modal's `OnAction`. A test replaces the answers it cares about on the
 * returned fakes, which works because the service looks up their methods at each call. Answers
 * made with `of` arrive synchronously, so tests wait only where a promise is involved. The browser
 * tests record the name of each saved file instead of saving it.
 */
import { HttpHeaders } from '@angular/common/http';
import { NgZone } from '@angular/core';
import { Platform } from '@ionic/angular';
import { EMPTY, firstValueFrom, Observable, of, Subject, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DigestRequestService } from 'corvane/core/http-requests/session/digest-request.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { FileShareModalComponent } from './file-share-modal.component';
import { FileShareService } from './file-share.service';
import { FileEntry } from './native/file-entry';
import { FileOpenerService } from './native/file-opener.service';
import { FileSystemService } from './native/file-system.service';
import { FileTransferService } from './native/file-transfer.service';
import { SharingService } from './native/sharing.service';

const entry = (name: string): FileEntry => ({ name, fullPath: `/${name}`, nativeURL: `file:///cache/${name}` });

/** A phone or a browser whose plugins give the answers that the test sets. */
function createDevice(kind: 'android' | 'ios' | 'browser') {
  // A real modal, created once per device. After two exports both subscriptions listen to the same
  // `OnAction`, so one event would run both actions.
  const modal = new FileShareModalComponent();
  const close = vi.fn();
  const shown = { errors: [] as unknown[], successes: [] as string[] };
  const files = {
    writeCacheFile: vi.fn((name: string, _data: string) => of(entry(name))),
    getCacheEntry: (name: string) => of(entry(name)),
    readShortText: (): Observable<string> => of(''),
    // Puts the given folder into `fullPath`, so that the expected messages prove which folder and
    // name the service passed on.
    copyToDocuments: ({ name }: FileEntry, folder: string): Observable<FileEntry> =>
      of({ ...entry(name), fullPath: `/Documents/${folder}/${name}` }),
  };
  // Returns the target it was given, so the name chosen by the service travels on to the copy and
  // the message.
  const transfer = { download: vi.fn((_url: string, target: FileEntry, _headers: object): Observable<FileEntry> => of(target)) };
  const authorized = {
    get: (): Observable<unknown> => EMPTY,
    // Hands over a recognisable header, by which a test sees whether a download went through the
    // authorisation.
    transfer: <T>(send: (headers: object) => Observable<T>) => send({ Authorization: 'Bearer secret' }),
  };
  const opener = { open: (): Observable<void> => of(undefined) };
  const sharing = { shareFiles: vi.fn(() => of(undefined)) };
  // Both phones also count as `hybrid`. A browser doesn't, which sends the exports to
  // `downloadInWeb`.
  const platform = { is: (name: string) => name === kind || (name === 'hybrid' && kind !== 'browser'), ready: () => Promise.resolve('') };
  const modals = {
    showModal: () => ({ InnerComponent: { instance: modal }, open: () => Promise.resolve(), close }),
    // Keeps just the text of an `ErrorModel`, so that expectations can compare plain strings.
    showError: (error: unknown) => shown.errors.push(error instanceof ErrorModel ? error.ErrorText : error),
    showSuccess: (message: string) => shown.successes.push(message),
  };
  // The casts keep the compiler from comparing the fakes with the real classes. When the service
  // starts to use another method of a plugin, the fake needs it too, or the test fails only at run
  // time.
  const service = new FileShareService(
    files as unknown as FileSystemService,
    transfer as unknown as FileTransferService,
    {} as DigestRequestService,
    authorized as unknown as AuthorizedRequestService,
    opener as unknown as FileOpenerService,
    sharing as unknown as SharingService,
    platform as unknown as Platform,
    { run: (show: () => void) => show() } as unknown as NgZone,
    modals as unknown as IModalService,
  );
  return { service, modal, close, shown, files, transfer, authorized, opener, sharing };
}

describe('FileShareService on the phone', () => {
  it.each([
    ['android', ['share', 'save', 'open'], ['share', 'save']],
    ['ios', ['share', 'open'], ['share']],
  ] as const)('offers on %s what the phone can do', async (kind, forOne, forList) => {
    const { service, modal } = createDevice(kind);
    service.exportUrlFile('/file/1', 'a.pdf');
    // The service calls `initialize` in a callback of `platform.ready()`. Without this pause
    // `actions` would still be empty.
    await Promise.resolve();
    expect(modal.actions.map(({ name }) => name)).toEqual(forOne);
    service.exportUrlFiles([{ url: '/file/1' }]);
    await Promise.resolve();
    expect(modal.actions.map(({ name }) => name)).toEqual(forList);
  });

  it('closes the modal after the download and says later where the file was saved', () => {
    const { service, modal, close, shown, files } = createDevice('android');
    const copied = new Subject<FileEntry>();
    // Holds the copy back, so that the test can look at the moment between download and copy.
    files.copyToDocuments = () => copied;
    service.exportUrlFile('/file/1', 'Выписка.pdf');

    modal.OnAction.next('save');
    expect(close).toHaveBeenCalledOnce();
    expect(shown.successes).toEqual([]);

    copied.next({ ...entry('a.pdf'), fullPath: '/Documents/velmora/a.pdf' });
    // `forkJoin` emits only when its sources have completed, so `next` alone would bring no
    // message.
    copied.complete();
    expect(shown.successes).toEqual(['Файл сохранен в /Documents/velmora/a.pdf']);
  });

  it('writes a given file only when the user has chosen an action', async () => {
    const { service, modal, close, shown, files } = createDevice('android');
    service.exportContent(new Blob(['%PDF']), 'Реестр 7.pdf');
    // The content is read inside `defer`, so nothing happens before an action subscribes.
    expect(files.writeCacheFile).not.toHaveBeenCalled();
    modal.OnAction.next('save');
    // Reading the blob is asynchronous, unlike the fake plugins.
    await vi.waitFor(() => expect(close).toHaveBeenCalledOnce());
    // The service cuts the data URL after its comma, so the plugin gets bare base64.
    expect(files.writeCacheFile).toHaveBeenCalledWith('Reestr_7.pdf', btoa('%PDF'));
    expect(shown.successes).toEqual(['Файл сохранен в /Documents/velmora/Reestr_7.pdf']);
  });

  it('saves files of one list under different names and tells their folder', () => {
    const { service, modal, shown, transfer } = createDevice('android');
    service.exportUrlFiles([
      { url: '/1', fileName: 'Акт.pdf' },
      { url: '/2', fileName: 'Акт.pdf' },
    ]);
    modal.OnAction.next('save');

    // Both names first become `Akt.pdf`, and only then is the second one numbered. Numbering has
    // to follow the transliteration, as different names can become equal by it.
    expect(transfer.download.mock.calls.map(([, target]) => target.name)).toEqual(['Akt.pdf', 'Akt_2.pdf']);
    // The folder comes from the first copy: `/Documents/velmora/Akt.pdf` without `/Akt.pdf`.
    expect(shown.successes).toEqual(['Файлы сохранены в директории /Documents/velmora']);
  });

  it.each(['share', 'save', 'open'] as const)('%s: shows why a download failed, stays open and is ready again', (action) => {
    const { service, modal, close, shown, transfer, sharing } = createDevice('android');
    transfer.download.mockReturnValue(throwError(() => ErrorModel.create('Файл удалён')));
    service.exportUrlFile('/file/1', 'a.pdf');
    modal.OnAction.next(action);

    // A single error for each action: `save` reports it in `saveOrTell` and then completes empty,
    // while the other two let it reach the subscriber in `showActions`.
    expect(shown).toEqual({ errors: ['Файл удалён'], successes: [] });
    expect([modal.Loading, service.downloadInProgress]).toEqual([false, false]);
    expect(close).not.toHaveBeenCalled();
    expect(sharing.shareFiles).not.toHaveBeenCalled();
  });

  it('shares nothing once the user has left', () => {
    const { service, modal, transfer, sharing } = createDevice('android');
    const downloaded = new Subject<FileEntry>();
    transfer.download.mockReturnValue(downloaded);
    service.exportUrlFile('/file/1', 'a.pdf');
    modal.OnAction.next('share');
    // Emits `closed`, so `takeUntil` drops the action. The download itself has its own
    // subscription and goes on, but its result no longer reaches the sharing.
    modal.ngOnDestroy();
    downloaded.next(entry('a.pdf'));
    expect(sharing.shareFiles).not.toHaveBeenCalled();
  });

  it('doesn’t save the server’s refusal as the file', async () => {
    const { service, files } = createDevice('android');
    files.readShortText = () => of('{ "errorCode": 12, "errorText": "Нет прав" }');
    // The download starts before `firstValueFrom` subscribes. The `ReplaySubject` in `dowload`
    // repeats the error for it.
    await expect(firstValueFrom(service.dowload('/file/1', 'a.pdf'))).rejects.toMatchObject({ ErrorText: 'Нет прав' });
  });

  it('says that nothing can open the file', () => {
    const { service, modal, shown, opener } = createDevice('android');
    opener.open = () => throwError(() => new Error('no app'));
    service.exportUrlFile('/file/1', 'a.xyz');
    modal.OnAction.next('open');
    expect(shown.errors).toEqual(['На вашем телефоне нет подходящих приложений, чтобы открыть этот файл.']);
    // The failed opening ends as an empty stream: without a value the modal isn't closed, but
    // `finalize` still resets `Loading`.
    expect(modal.Loading).toBe(false);
  });

  it('sends the authorisation only to the bank', () => {
    const { service, transfer } = createDevice('android');
    // Needs no subscriber, as `dowload` subscribes to the transfer itself.
    service.dowload('/file/1', 'a.pdf');
    service.dowload('https://elsewhere.test/file', 'a.pdf');
    expect(transfer.download.mock.calls.map(([, , headers]) => headers)).toEqual([{ Authorization: 'Bearer secret' }, {}]);
  });
});

describe('FileShareService in a browser', () => {
  const saved: string[] = [];

  beforeEach(() => {
    // Empties the one array that the mocked click writes to, so that names don't carry over to the
    // next test.
    saved.length = 0;
    URL.createObjectURL = () => 'blob:1';
    URL.revokeObjectURL = () => undefined;
    // A `function` and not an arrow, as `this` has to be the clicked link, whose `download` holds
    // the file name.
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
      saved.push(this.download);
    });
  });

  afterEach(() => vi.restoreAllMocks());

  const answer = (headers: Record<string, string>, text = '%PDF') => of({ Headers: new HttpHeaders(headers), Data: new Blob([text]) });
  const pdf = { 'content-type': 'application/pdf' };

  // Each row gives the server's answer, the names expected to be saved and the errors expected to
  // be shown. The header's name wins over the given one, JSON counts as a refusal, and an error
  // without text gets the general message.
  it.each([
    ['the server’s name', answer({ ...pdf, 'content-disposition': 'attachment; filename="server.pdf"' }), ['server.pdf'], []],
    ['the given name', answer(pdf), ['given.pdf'], []],
    ['no refusal', answer({ 'content-type': 'application/json; charset=utf-8' }, '{"errorText":"Нет прав"}'), [], ['Нет прав']],
    ['no failure', throwError(() => ErrorModel.create('Сервер недоступен')), [], ['Сервер недоступен']],
    ['nothing without an answer', throwError(() => new ErrorModel()), [], ['Не удалось загрузить файл. Попробуйте ещё раз.']],
  ])('saves under %s', async (_, response, names, errors) => {
    const { service, shown, authorized } = createDevice('browser');
    authorized.get = () => response;
    service.exportUrlFile('/file/1', 'given.pdf');

    // Every row ends with either one saved file or one error, so a sum of 1 means that the request
    // is finished.
    await vi.waitFor(() => expect(saved.length + shown.errors.length).toBe(1));
    // Comparing both lists also proves that a refusal saved nothing and that a saved file brought
    // no error.
    expect([saved, shown.errors]).toEqual([names, errors]);
  });
});
