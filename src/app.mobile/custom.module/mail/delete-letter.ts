import { ActionButton } from 'corvane/core/modals/action-button';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { MailService } from 'corvane/mail/mail.service';

/** Asks first; a failure is told. */
export function deleteLetter(id: DocumentId | undefined, modals: IModalService, mail: MailService, done: () => void): void {
  if (!id) return;
  const yes = new ActionButton('Да');
  const no = new ActionButton('Отмена');
  const dialog = modals.showConfirm('Удалить сообщение', yes, no, 'Вы уверены?');
  no.onClick = () => dialog.close();
  yes.onClick = () => {
    dialog.close();
    mail.deleteMessage(id).subscribe({ next: done, error: (failure) => modals.showError(failure) });
  };
}
