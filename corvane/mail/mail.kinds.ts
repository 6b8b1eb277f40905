/*
 * Describes letters to and from the bank as two document kinds, each with a title, a factory for
 * empty models and its signing terms. Both factories take their identity from the same function
 * that the mail service uses for its requests, so models and requests agree on module and document
 * type.
 */
import { inject } from '@angular/core';
import { map } from 'rxjs';

import { AppSettings, ClientTypes } from 'corvane/app/app.settings';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { free, repeatable } from 'corvane/document/kinds/signing-terms';
import { SalaryProjectService } from 'corvane/salary-project/salary-project.service';
import { MailTypeDirectory, payroll } from './mail.enums';
import { MessageModel } from './message.model';

/** Letters of private clients go through a module of their own. */
export function getDocumentIdentity(isFromBank: boolean): DocumentIdentity {
  // The client type is read on each call, and every type other than `Ul` gets `ibankfl`.
  const module = AppSettings.Instance.ClientType === ClientTypes.Ul ? DocumentModules.rozuvoz : DocumentModules.ibankfl;
  return new DocumentIdentity(module, isFromBank ? DocumentTypes.mail2client : DocumentTypes.mail2bank);
}

/**
 * `obstacle` calls `inject`, so it must run in an injection context. Its result is `undefined` at
 * once for other categories, but an observable for payroll letters, which emits the refusal text
 * or `undefined`.
 */
export const mailKinds: DocumentKind[] = [
  {
    type: DocumentTypes.mail2bank,
    title: MailTypeDirectory.MailToBank,
    create: () => new MessageModel(getDocumentIdentity(false)),
    leftUnsigned: 'Письмо сохранено, но не подписано. Подпишите его в черновиках, чтобы оно ушло в банк.',
    signing: {
      cost: free,
      // The company's contract may have ended since the letter was saved.
      obstacle: ({ Category }: MessageModel) =>
        Category === payroll
          ? inject(SalaryProjectService)
              .isPayrollRestricted()
              .pipe(map((isRestricted) => (isRestricted ? 'Такие письма банк принимает от компаний с зарплатным проектом' : undefined)))
          : undefined,
      subject: repeatable,
      // The default covers a letter without `Attachments`, whose row is then an empty string;
      // files a.pdf and b.pdf give "a.pdf, b.pdf".
      rows: ({ Attachments = [], Caption }: MessageModel) => [
        ['Тема', Caption],
        ['Вложения', Attachments.map(({ FileName }) => FileName).join(', ')],
      ],
    },
  },
  {
    type: DocumentTypes.mail2client,
    title: MailTypeDirectory.MailFromBank,
    create: () => new MessageModel(getDocumentIdentity(true)),
    signing: 'never',
  },
];
