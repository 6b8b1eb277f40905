import { Observable, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { letterNotices } from 'corvane/mail/letter-notices';
import { MailActions } from 'corvane/mail/mail.enums';
import { MessageModel } from 'corvane/mail/message.model';

/** What is signed already only has to be sent. */
export function canSendLetter({ Actions }: MessageModel): boolean {
  return Actions.includes(MailActions.sign_and_send) || Actions.includes(MailActions.send);
}

/** Signs what isn't signed yet. The user reads what has become of the letter. */
export function sendLetter(letter: MessageModel, documents: ITemplateRouteResolver, modals: IModalService): Observable<DocumentOutcome> {
  return documents.signAndSend(Object.assign(letter.toIdentity(), { Model: letter })).pipe(
    tap((outcome) => {
      const notice = letterNotices[outcome];
      if (notice) modals.showSuccess(notice);
    }),
  );
}
