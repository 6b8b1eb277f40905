import { HttpHeaders } from '@angular/common/http';
import { Injectable, isDevMode, NgZone } from '@angular/core';
import { Platform } from '@ionic/angular';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  forkJoin,
  ignoreElements,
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
  /** The companies to which the file belongs, joined by commas. By default it is the active one. */
  clientIds?: string;
}

const documentsFolder = 'velmora';
/** In bytes. A longer file can't be an error of the server. */
const longestRefusal = 10_000;

/** Lets the user share, save or open files of the bank's server on the phone, and download them in a browser. */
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

  /** Does the same for a file whose content is already known. */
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

  /** Starts the download into the app's cache at once. */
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

  /**
   * Copies a downloaded file to a place where the user can find it. An iPhone has no such place, but its share sheet can keep files: nothing
   * is emitted then, as it doesn't tell whether the user has done so.
   */
  saveFile(file: FileEntry): Observable<FileEntry> {
    return this.isIos ? this.shareFile(file).pipe(ignoreElements()) : this._files.copyToDocuments(file, documentsFolder);
  }

  getCacheFile(fileName: string): Observable<FileEntry> {
    return this._files.getCacheFile(fileName);
  }

  openUrlFile(url: string, fileName?: string, clientIds?: string): Observable<void> {
    return this.openOrTell(this.dowload(url, fileName, clientIds));
  }

  /** Emits after the download. The file is copied to the documents after that. */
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

  /** Completes when the share sheet has closed, also without sharing. */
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

  /** Adds the user's authorisation only for the bank's own addresses, as other servers must not get it. */
  private authorize<T>(url: string, send: (headers: Record<string, string>) => Observable<T>, clientIds?: string): Observable<T> {
    if (!isBankAddress(url)) return send({});
    return this._authorized.transfer((headers) => send(clientIds ? { ...headers, clientId: clientIds } : headers));
  }

  /** The server also sends refusals with status 200: then the downloaded file contains the error. */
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
    const hasText = error.ErrorText || error.StatusCode === 444; // the firewall's page is the text
    this.inZone(() => this._modal.showError(hasText ? error : 'Не удалось загрузить файл. Попробуйте ещё раз.'));
  }

  /** Plugins call back outside Angular's zone. */
  private inZone(show: () => void): void {
    this._zone.run(show);
  }
}

/** The same service under the name by which the history's statement button requests it. */
@Injectable({ providedIn: 'root' })
export class DownloadFileService extends FileShareService {}

/** The full address of a file. The bank's server may be the one that serves the page. */
function getAddress(url: string): URL {
  return new URL(url, new URL(EndPoints.BasePath, location.href));
}

/** When the answer to a file request is JSON, it contains the error. */
async function readRefusal(data: unknown, headers?: HttpHeaders): Promise<ErrorModel | undefined> {
  if (!/application\/json/i.test(headers?.get('content-type') ?? '')) return undefined;
  const body = data instanceof Blob ? tryParseJson(await data.text()) : data;
  return ErrorModel.create((body as ErrorBodyDto | undefined)?.errorText ?? '');
}
