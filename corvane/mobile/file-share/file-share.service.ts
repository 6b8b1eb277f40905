import { HttpHeaders } from '@angular/common/http';
import { Injectable, isDevMode, NgZone } from '@angular/core';
import { Platform } from '@ionic/angular';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  forkJoin,
  map,
  Observable,
  of,
  ReplaySubject,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { isBankAddress } from 'corvane/app/is-bank-address';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorBodyDto, ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { DigestRequestService } from 'corvane/core/http-requests/session/digest-request.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { fileReadAsBase64, fileSaveBlob } from 'corvane/core/utils/file.utils';
import { tryParseJson } from 'corvane/core/utils/string.utils';
import { makeUnique, readFileName, toPhoneFileName } from './file-name.utils';
import { FileAction, FileShareModalComponent, FileShareModalOptions } from './file-share-modal.component';
import { FileEntry } from './native/file-entry';
import { FileOpenerService } from './native/file-opener.service';
import { FileSystemService } from './native/file-system.service';
import { FileTransferService } from './native/file-transfer.service';
import { SharingService } from './native/sharing.service';

/** A file of the bank's server and the name to give it. */
export interface ExportFile {
  url: string;
  fileName?: string;
  /** The companies whose file it is, joined by commas, where it isn't the active one's. */
  clientIds?: string;
}

const documentsFolder = 'velmora';
/** No refusal of the server is longer, in bytes. */
const longestRefusal = 10_000;

/** Hands files of the bank's server to the user: on the phone to share, save or open them, in a browser as a download. */
@Injectable({ providedIn: 'root' })
export class FileShareService {
  downloadInProgress = false;

  constructor(
    private readonly _files: FileSystemService,
    private readonly _transfer: FileTransferService,
    _digest: DigestRequestService,
    private readonly _authorized: AuthorizedRequestService,
    private readonly _opener: FileOpenerService,
    private readonly _sharing: SharingService,
    private readonly _platform: Platform,
    private readonly _zone: NgZone,
    private readonly _modal: IModalService,
  ) {}

  private get isIos(): boolean {
    return this._platform.is('ios');
  }

  exportUrlFile(url: string, fileName?: string, clientIds?: string): void {
    if (!this._platform.is('hybrid')) return this.downloadInWeb(url, fileName, clientIds);
    this.showActions(
      { offSave: this.isIos },
      {
        share: () => this.shareUrlFile(url, fileName, clientIds),
        save: () => this.saveUrlFile(url, fileName, clientIds),
        open: () => this.openUrlFile(url, fileName, clientIds),
      },
    );
  }

  /** The same for a file whose content is here already. */
  exportContent(content: Blob, fileName: string): void {
    if (!this._platform.is('hybrid')) return fileSaveBlob(content, fileName);
    const file = defer(() => fileReadAsBase64(content)).pipe(
      switchMap((data) => this._files.writeCacheFile(toPhoneFileName(fileName), data.slice(data.indexOf(',') + 1))),
    );
    this.showActions(
      { offSave: this.isIos },
      {
        share: () => file.pipe(switchMap((entry) => this.shareFile(entry))),
        save: () => this.saveOrTell(file),
        open: () => this.openOrTell(file),
      },
    );
  }

  exportUrlFiles(files: ExportFile[]): void {
    if (!this._platform.is('hybrid')) return files.forEach(({ url, fileName, clientIds }) => this.downloadInWeb(url, fileName, clientIds));
    this.showActions(
      { offSave: this.isIos, offOpen: true },
      { share: () => this.shareUrlFiles(files), save: () => this.saveUrlFiles(files) },
    );
  }

  /** Downloads into the application's cache, at once. */
  dowload(url: string, fileName?: string, clientIds?: string): Observable<FileEntry> {
    const result = new ReplaySubject<FileEntry>(1);
    const end = () => (this.downloadInProgress = false);
    this.downloadInProgress = true;
    this._files
      .getCacheEntry(toPhoneFileName(fileName))
      .pipe(
        switchMap((target) => this.authorize(url, (headers) => this._transfer.download(getAddress(url).href, target, headers), clientIds)),
        switchMap((file) => this.refuseErrorBody(file)),
        tap({ next: end, error: end, complete: end }),
      )
      .subscribe(result);
    return result.asObservable();
  }

  /** Copies a downloaded file where the user finds it. iOS has no such place. */
  saveFile(file: FileEntry): Observable<FileEntry> {
    return this.isIos ? of(file) : this._files.copyToDocuments(file, documentsFolder);
  }

  getCacheFile(fileName: string): Observable<FileEntry> {
    return this._files.getCacheFile(fileName);
  }

  openUrlFile(url: string, fileName?: string, clientIds?: string): Observable<void> {
    return this.openOrTell(this.dowload(url, fileName, clientIds));
  }

  /** Yields when the file is there; the copy into the documents follows. */
  saveUrlFile(url: string, fileName?: string, clientIds?: string): Observable<void> {
    if (this.isIos) return this.openUrlFile(url, fileName, clientIds);
    return this.saveOrTell(this.dowload(url, fileName, clientIds));
  }

  saveUrlFiles(files: ExportFile[]): Observable<void> {
    return this.downloadAll(files).pipe(
      tap((entries) =>
        this.saveInBackground(entries, ([{ fullPath, name }]) => `Файлы сохранены в директории ${fullPath.replace(`/${name}`, '')}`),
      ),
      map(() => undefined),
    );
  }

  shareUrlFile(url: string, fileName?: string, clientIds?: string): Observable<void> {
    return this.dowload(url, fileName, clientIds).pipe(switchMap((file) => this.shareFile(file)));
  }

  shareUrlFiles(files: ExportFile[]): Observable<void> {
    return this.downloadAll(files).pipe(switchMap((entries) => this.shareFiles(entries)));
  }

  /** Completes when the share sheet has closed, whatever became of it. */
  shareLink(message: string, url: string): Observable<void> {
    return this._sharing.shareLink(message, url).pipe(
      catchError((failure) => {
        if (isDevMode()) console.log('Share', failure);
        return of(undefined);
      }),
    );
  }

  openFile(file: FileEntry): Observable<void> {
    return this._opener.open(file);
  }

  shareFile(file: FileEntry): Observable<void> {
    return this.shareFiles([file]);
  }

  shareFiles(files: FileEntry[]): Observable<void> {
    return this._sharing.shareFiles(files);
  }

  getFileName(headers?: HttpHeaders | null): string | undefined {
    return readFileName(headers);
  }

  downloadInWeb(url: string, fileName?: string, clientIds?: string): void {
    this._authorized
      .get(url, { responseType: 'blob', ...(clientIds && { headers: new HttpHeaders({ clientId: clientIds }) }) })
      .pipe(switchMap(async ({ Data, Headers }) => ({ refusal: await readRefusal(Data, Headers), Data, Headers })))
      .subscribe({
        next: ({ refusal, Data, Headers }) => {
          if (refusal) this.showFailure(refusal);
          else fileSaveBlob(Data as Blob, this.getFileName(Headers) ?? fileName ?? 'file');
        },
        error: (failure) => this.showFailure(failure),
      });
  }

  private showActions(options: FileShareModalOptions, actions: Partial<Record<FileAction, () => Observable<void>>>): void {
    const container = this._modal.showModal(FileShareModalComponent);
    const modal = container.InnerComponent?.instance;
    if (!modal) return;

    void this._platform.ready().then(() => modal.initialize(options));
    modal.OnAction.subscribe((name) => {
      modal.Loading = true;
      actions[name]?.()
        .pipe(
          take(1),
          takeUntil(modal.closed),
          finalize(() => this.inZone(() => (modal.Loading = false))),
        )
        .subscribe({ next: () => this.inZone(() => container.close()), error: (failure) => this.showFailure(failure) });
    });
    void container.open();
  }

  private openOrTell(file: Observable<FileEntry>): Observable<void> {
    return file.pipe(
      switchMap((entry) =>
        this.openFile(entry).pipe(
          catchError(() => {
            this.inZone(() => this._modal.showError('На вашем телефоне нет подходящих приложений, чтобы открыть этот файл.'));
            return EMPTY;
          }),
        ),
      ),
    );
  }

  private saveOrTell(file: Observable<FileEntry>): Observable<void> {
    return file.pipe(
      tap((entry) => this.saveInBackground([entry], ([{ fullPath }]) => `Файл сохранен в ${fullPath}`)),
      map(() => undefined),
      catchError((failure) => {
        this.showFailure(failure);
        return EMPTY;
      }),
    );
  }

  private downloadAll(files: ExportFile[]): Observable<FileEntry[]> {
    const names = makeUnique(files.map(({ fileName }) => toPhoneFileName(fileName)));
    return forkJoin(files.map(({ url, clientIds }, index) => this.dowload(url, names[index], clientIds)));
  }

  private saveInBackground(files: FileEntry[], getMessage: (copies: FileEntry[]) => string): void {
    forkJoin(files.map((file) => this.saveFile(file))).subscribe({
      next: (copies) => this.inZone(() => this._modal.showSuccess(getMessage(copies))),
      error: () => this.inZone(() => this._modal.showError('Не удалось сохранить файл на телефон. Откройте его или поделитесь им')),
    });
  }

  /** The user's authorisation, for the bank's own addresses only: an outside link must not learn it. */
  private authorize<T>(url: string, send: (headers: Record<string, string>) => Observable<T>, clientIds?: string): Observable<T> {
    if (!isBankAddress(url)) return send({});
    return this._authorized.transfer((headers) => send(clientIds ? { ...headers, clientId: clientIds } : headers));
  }

  /** The server also refuses with status 200: then the "file" is its error. */
  private refuseErrorBody(file: FileEntry): Observable<FileEntry> {
    return this._files.readShortText(file, longestRefusal).pipe(
      switchMap((text) => {
        const body = tryParseJson(text);
        return isErrorBody(body) ? throwError(() => new ErrorModel(body)) : of(file);
      }),
    );
  }

  private showFailure(failure: unknown): void {
    const error = ErrorModel.safeCast(failure);
    const hasText = error.ErrorText || error.StatusCode === 444; // the firewall's page is its text
    this.inZone(() => this._modal.showError(hasText ? error : 'Не удалось загрузить файл. Попробуйте ещё раз.'));
  }

  /** Plugins answer outside Angular's zone. */
  private inZone(show: () => void): void {
    this._zone.run(show);
  }
}

/** The history's statement button asks for files under this name. */
@Injectable({ providedIn: 'root' })
export class DownloadFileService extends FileShareService {}

/** Where a file lies; the bank's server may be the one that serves the page. */
function getAddress(url: string): URL {
  return new URL(url, new URL(EndPoints.BasePath, location.href));
}

/** A JSON answer to a request for a file says why there is none. */
async function readRefusal(data: unknown, headers?: HttpHeaders): Promise<ErrorModel | undefined> {
  if (!/application\/json/i.test(headers?.get('content-type') ?? '')) return undefined;
  const body = data instanceof Blob ? tryParseJson(await data.text()) : data;
  return ErrorModel.create((body as ErrorBodyDto | undefined)?.errorText ?? '');
}
