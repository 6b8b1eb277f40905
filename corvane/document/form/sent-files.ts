import { map, Observable, of } from 'rxjs';

import type { AttachmentModel } from 'corvane/document/models/attachment.model';

interface Form {
  /** The stored files that the form lists by themselves. */
  Attachments?: AttachmentModel[];
}

/** A file's name as the bank has it. Safari sends "ё" as one letter, while in names from a Mac it may consist of two characters. */
export function toStoredName(name = ''): string {
  return name.normalize();
}

/**
 * The files that were sent with the documents of forms. A user who has given up the signature may take one out again: the bank has it by
 * then, and would get it with the document.
 */
export class SentFiles {
  private readonly _sent = new WeakMap<Form, File[]>();

  note(form: Form, files: File[]): void {
    this._sent.set(form, files);
  }

  /** The stored files that the user has taken out since they were sent. `read` is only asked if there are any. */
  findRemoved(form: Form, files: File[], read: () => Observable<AttachmentModel[]>): Observable<AttachmentModel[]> {
    const sent = this._sent.get(form) ?? [];
    const [left, removed] = [true, false].map((isLeft) =>
      sent.filter((file) => files.includes(file) === isLeft).map(({ name }) => toStoredName(name)),
    );
    // Who has chosen a file twice and takes out one of them keeps the other, which the bank may have stored only once.
    const gone = removed.filter((name) => !left.includes(name));
    if (!gone.length) return of([]);
    const known = form.Attachments?.map(({ Id }) => String(Id)) ?? [];
    return read().pipe(
      map((stored) => stored.filter(({ FileName, Id }) => gone.includes(toStoredName(FileName)) && !known.includes(String(Id)))),
    );
  }
}
