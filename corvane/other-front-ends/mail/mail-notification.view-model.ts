/*
 * Turns a letter into ready texts for its card. This happens once, in the constructor, so a letter
 * that changes later needs a new view model.
 */
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { getCountForms } from 'corvane/core/utils/string.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { MessageModel } from 'corvane/mail/message.model';

/** A letter as it is shown on a card. */
export class MailNotificationViewModel {
  readonly Id?: DocumentId;
  readonly Date: string;
  readonly Title: string;
  readonly Message: string;
  readonly AttachmentsExist: boolean;
  readonly AttachmentsCount: string;

  constructor({ Attachments, Caption, Description, DocDate, Id }: MessageModel) {
    // A letter without an attachment list counts as having none.
    const count = Attachments?.length ?? 0;
    this.Id = Id;
    this.Date = formatDateString(DocDate);
    this.Title = Caption;
    this.Message = Description;
    this.AttachmentsExist = count > 0;
    // Built for zero as well, so check `AttachmentsExist` before showing it.
    this.AttachmentsCount = `${count} ${getCountForms(count, ['вложение', 'вложения', 'вложений'])}`;
  }

  static prepareData(letters: MessageModel[]): MailNotificationViewModel[] {
    return letters.map((letter) => new MailNotificationViewModel(letter));
  }
}
