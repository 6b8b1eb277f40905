/*
 * Chooses between sending a letter and signing it first, then turns the outcome into a notice. The
 * notice is a side effect of the returned stream, so the caller has to subscribe to get it.
 */
import { Observable, tap } from 'rxjs';

import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { letterNotices } from 'corvane/mail/letter-notices';
import { MailActions } from 'corvane/mail/mail.enums';
import { MessageModel } from 'corvane/mail/message.model';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';

/** Signs the letter if needed, sends it and tells the user the result. */
export function sendLetter(
  letter: MessageModel,
  documents: ITemplateRouteResolver,
  notices: CompanyNoticesService,
): Observable<DocumentOutcome> {
  const work = notices.follow();
  const identity = Object.assign(letter.toIdentity(), { Model: letter });
  // A letter that doesn't offer `sign_and_send` is taken as signed already.
  const isSigned = !letter.Actions.includes(MailActions.sign_and_send);
  return (isSigned ? documents.send(identity) : documents.signAndSend(identity)).pipe(
    tap((outcome) => {
      // Only a letter signed earlier gets this text when sent. Other cases look the outcome up in
      // `letterNotices`, and an outcome without an entry there stays silent.
      const notice = isSigned && outcome === 'sent' ? 'Документ успешно подписан и отправлен в банк.' : letterNotices[outcome];
      if (notice) work.tell(notice);
    }),
  );
}
