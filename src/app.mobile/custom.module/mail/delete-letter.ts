import { filter, switchMap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { MailService } from 'corvane/mail/mail.service';

/** Asks the user first, and shows an error when the letter can't be deleted. */
export function deleteLetter(id: DocumentId | undefined, modals: IModalService, mail: MailService, done: () => void): void {
  if (!id) return;
  modals
    .ask({ title: 'Удалить сообщение', text: 'Вы уверены?' })
    .pipe(
      filter(Boolean),
      switchMap(() => mail.deleteMessage(id)),
    )
    .subscribe({ next: done, error: (failure) => modals.showError(failure) });
}
