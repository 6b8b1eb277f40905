import { Capacitor } from '@capacitor/core';
import { from, map, Observable, of, switchMap } from 'rxjs';

import { fileReadAsBase64 } from 'corvane/core/utils/file.utils';
import { toPhoneFileName } from 'corvane/mobile/file-share/file-name.utils';
import { FileSystemService } from 'corvane/mobile/file-share/native/file-system.service';

/** The plugin takes a file by its path. A browser has none, but an address of its own. */
export function getChatFilePath(file: File, files: FileSystemService): Observable<string> {
  if (!Capacitor.isNativePlatform()) return of(`${URL.createObjectURL(file)}#${encodeURIComponent(file.name)}`);
  return from(fileReadAsBase64(file)).pipe(
    switchMap((url) => files.writeCacheFile(toPhoneFileName(file.name), url.replace(/^.*?base64,/, ''))),
    map(({ nativeURL }) => nativeURL),
  );
}
