import { Injectable } from '@angular/core';
import { Share, ShareOptions } from '@capacitor/share';
import { catchError, from, map, Observable, of, throwError } from 'rxjs';

import { FileEntry } from './file-entry';

/** The phone's share sheet. */
@Injectable({ providedIn: 'root' })
export class SharingService {
  shareFiles(files: FileEntry[]): Observable<void> {
    return share({ files: files.map(({ nativeURL }) => nativeURL) });
  }

  shareLink(text: string, url: string): Observable<void> {
    return share({ text, url });
  }
}

/** A user who closes the sheet without choosing has ended the sharing too; the plugin calls it a failure. */
function share(options: ShareOptions): Observable<void> {
  return from(Share.share(options)).pipe(
    map(() => undefined),
    catchError((failure) => (/cancel/i.test(failure?.message) ? of(undefined) : throwError(() => failure))),
  );
}
