import { from, map, Observable } from 'rxjs';

import { fileReadAsBase64 } from 'corvane/core/utils/file.utils';

/** A file's content as the server takes it in JSON. */
export function readAsBase64(file: File): Observable<string> {
  return from(fileReadAsBase64(file)).pipe(
    map((url) => {
      if (!url) throw 'Ошибка при конвертировании файла';
      return url.replace(/^.*?base64,/, '');
    }),
  );
}
