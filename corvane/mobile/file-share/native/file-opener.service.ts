import { Injectable } from '@angular/core';
import { FileViewer } from '@capacitor/file-viewer';
import { from, Observable } from 'rxjs';

import { FileEntry } from './file-entry';

/** Opens a file in another app, which the phone chooses by the file's extension. Fails when there is no such app. */
@Injectable({ providedIn: 'root' })
export class FileOpenerService {
  open(file: FileEntry): Observable<void> {
    return from(FileViewer.openDocumentFromLocalPath({ path: file.nativeURL }));
  }
}
