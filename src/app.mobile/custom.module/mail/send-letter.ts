import { catchError, map, Observable, of, tap } from 'rxjs';

import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { letterNotices } from 'corvane/mail/letter-notices';
import { MailActions } from 'corvane/mail/mail.enums';
import { MessageModel } from 'corvane/mail/message.model';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';

export function canSendLetter({ Actions }: MessageModel): boolean {
  return Actions.includes(MailActions.sign_and_send) || Actions.includes(MailActions.send);
}

/** What is signed already only has to be sent. The user reads what has become of the letter. */
export function sendLetter(
  letter: MessageModel,
  documents: ITemplateRouteResolver,
  notices: CompanyNoticesService,
): Observable<DocumentOutcome> {
  const work = notices.follow();
  const identity = Object.assign(letter.toIdentity(), { Model: letter });
  const sending = letter.Actions.includes(MailActions.sign_and_send)
    ? documents.signAndSend(identity)
    : documents.sendDocuments(identity, true).pipe(
        map((): DocumentOutcome => 'sent'),
        catchError(() => of<DocumentOutcome>('not_sent')),
      );
  return sending.pipe(
    tap((outcome) => {
      const notice = letterNotices[outcome];
      if (notice) work.tell(notice);
    }),
  );
}
