import { Injectable } from '@angular/core';
import { Share, ShareOptions } from '@capacitor/share';
import { catchError, defer, finalize, map, Observable, of, switchMap, throwError } from 'rxjs';

import { CordovaBackGroundResumeService } from 'corvane/core/platform/background-resume.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { FileEntry } from './file-entry';

/** The phone's share sheet. A user who comes back from it isn't asked for the PIN. */
@Injectable({ providedIn: 'root' })
export class SharingService {
  constructor(
    private readonly _background: CordovaBackGroundResumeService,
    private readonly _clipboard: ClipboardService,
  ) {}

  shareFiles(files: FileEntry[]): Observable<void> {
    return this._share({ files: files.map(({ nativeURL }) => nativeURL) });
  }

  shareLink(text: string, url: string): Observable<void> {
    return this._shareOrCopy({ text, url }, url);
  }

  shareText(text: string): Observable<void> {
    return this._shareOrCopy({ text }, text);
  }

  /** In a browser without a share sheet the text is copied, and the user is told so. */
  private _shareOrCopy(options: ShareOptions, text: string): Observable<void> {
    return defer(() => Share.canShare()).pipe(
      switchMap(({ value }) => (value ? this._share(options) : this._clipboard.copyWhenKnown(of(text)).then(() => undefined))),
    );
  }

  /** Closing the sheet without a choice isn't an error, although the plugin reports it as one. */
  private _share(options: ShareOptions): Observable<void> {
    return defer(() => {
      this._background.BackGroundWork = true;
      return Share.share(options);
    }).pipe(
      map(() => undefined),
      catchError((failure) => (/cancel/i.test(failure?.message) ? of(undefined) : throwError(() => failure))),
      finalize(() => (this._background.BackGroundWork = false)),
    );
  }
}
