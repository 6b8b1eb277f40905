import { from, Observable } from 'rxjs';

/** The content of a file, or of a text as a file of this type. */
export function getArrayBufferFromData(text = '', type = 'image/png', blob = new Blob([text], { type })): Observable<ArrayBuffer> {
  return from(blob.arrayBuffer());
}
