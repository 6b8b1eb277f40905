import { catchError, concatMap, defer, from, map, Observable, of, switchMap, tap, throwError, toArray } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import type { DocumentSaving } from 'corvane/document/form/document-saving';
import { SentFiles, toStoredName } from 'corvane/document/form/sent-files';
import type { AttachmentModel } from 'corvane/document/models/attachment.model';
import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import type { MailToBankModel } from './mail-to-bank.model';
import { MailModuleOptions } from './mail.options';
import type { MailService } from './mail.service';

const notFound = 404;
const sentFiles = new SentFiles();

interface LetterForm {
  Id?: DocumentId;
  Attachments?: AttachmentModel[];
  /** The stored files that the user has taken out. */
  FilesForDelete: AttachmentModel[];
  getControl(name: 'Files'): FormControlViewModel | undefined;
}

/**
 * Saves a letter with its new files, and deletes those that were taken out: last, unless the letter has no room for both, or a new one has
 * the name of a former one. A bank that knows that file already doesn't store it twice, and would then lose it.
 */
export function exchangeFiles<T>(form: LetterForm, letter: MailToBankModel, mail: MailService, save: Observable<T>): Observable<T> {
  const files = letter.AttachmentsFiles.flatMap(({ file }) => file ?? []);
  const isLeft = ({ Id }: AttachmentModel) => letter.Attachments?.some((left) => left.Id === Id);
  const readStored = () =>
    mail.getMessage(form.Id!, false).pipe(map(({ Attachments = [] }) => Attachments.filter((file) => !isLeft(file))));
  const clear = defer(() => deleteFiles(form, mail));
  return (form.Id ? sentFiles.findRemoved(form, files, readStored) : of([])).pipe(
    switchMap((removed) => {
      form.FilesForDelete = [...form.FilesForDelete, ...removed];
      sentFiles.note(form, files);
      if (!hasRoomForBoth(form) || replacesNamesake(form, files)) return clear.pipe(switchMap(() => save));
      return save.pipe(switchMap((saved) => clear.pipe(map(() => saved))));
    }),
  );
}

/** Saves a letter at its own address. One that was saved although the answer was lost is deleted with its form, like other documents. */
export function saveLetter<TForm extends DocumentCreateFormViewModel>(
  form: TForm,
  letter: MailToBankModel,
  mail: MailService,
  saving: DocumentSaving<TForm>,
): ReturnType<MailService['mailToBank']> {
  return mail.mailToBank(letter, form.ClientUuid).pipe(
    tap({
      error: (failure) => {
        const { GetSourceMessage: url } = MailModuleOptions.Instance.EndPoints;
        if (!letter.Id) saving.noteLost(form, failure, url, { ...letter.toDto(), clientUuid: form.ClientUuid });
      },
    }),
  );
}

/** A file that the user has taken out must not be sent with the letter. Each is forgotten once it is gone. */
export function deleteFiles(form: LetterForm, mail: MailService): Observable<void> {
  // One after the other, as a failure would cut off the answers to the others.
  return from(form.FilesForDelete).pipe(
    concatMap((file) =>
      mail.deleteAttachFile(form.Id!, file.Id).pipe(
        tap(({ ErrorModel: error, IsSuccess }) => {
          if (!IsSuccess) throw error ?? new ErrorModel();
        }),
        // The bank has deleted it at the last try, but its answer was lost.
        catchError((failure) => (Number(ErrorModel.safeCast(failure).StatusCode) === notFound ? of(undefined) : throwError(() => failure))),
        tap(() => (form.FilesForDelete = form.FilesForDelete.filter((other) => other !== file))),
      ),
    ),
    toArray(),
    map(() => undefined),
  );
}

function hasRoomForBoth(form: LetterForm): boolean {
  const { attachedSize, maxFilesSize = Infinity } = form.getControl('Files')?.ControlOptions ?? {};
  const removed = form.FilesForDelete.reduce((sum, { FileSize }) => sum + (Number(FileSize) || 0), 0);
  return !form.Id || !removed || !attachedSize || attachedSize() + removed <= maxFilesSize;
}

function replacesNamesake({ FilesForDelete }: LetterForm, files: File[]): boolean {
  return FilesForDelete.some(({ FileName }) => files.some(({ name }) => toStoredName(name) === toStoredName(FileName)));
}
