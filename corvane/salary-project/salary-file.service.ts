import { Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { from, Observable, of, switchMap } from 'rxjs';

import { fileReadAsBase64, fileSaveBlob } from 'corvane/core/utils/file.utils';
import { toPhoneFileName } from 'corvane/mobile/file-share/file-name.utils';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { FileSystemService } from 'corvane/mobile/file-share/native/file-system.service';

/** Hands a file that has been read to the user: to share it on the phone, as a download in a browser. */
@Injectable({ providedIn: 'root' })
export class SalaryFileService {
  constructor(
    private readonly _platform: Platform,
    private readonly _files: FileSystemService,
    private readonly _sharing: FileShareService,
  ) {}

  handOver(content: Blob, name: string): Observable<unknown> {
    if (!this._platform.is('hybrid')) return of(fileSaveBlob(content, name));
    return from(fileReadAsBase64(content)).pipe(
      switchMap((data) => this._files.writeCacheFile(toPhoneFileName(name), data.slice(data.indexOf(',') + 1))),
      switchMap((file) => this._sharing.shareFile(file)),
    );
  }
}
