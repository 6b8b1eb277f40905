import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { CaptionActionViewModel } from './caption-action.view-model';
import { MailActions } from './mail.enums';
import type { MessageModel } from './message.model';

/** A letter as a row of a list. */
export class CaptionViewModel {
  constructor(readonly Message: MessageModel) {}

  static prepareData(letters: MessageModel[]): CaptionViewModel[] {
    return letters.map((letter) => new CaptionViewModel(letter));
  }

  get Id(): DocumentId | undefined {
    return this.Message.Id;
  }

  get ShowUnreadMark(): boolean {
    return !this.Message.IsReaded;
  }

  /** Empty for letters from the bank: their status only says whether they have been read, which the row's mark shows. */
  get StatusCaption(): string {
    return this.Message.IsSource ? getMergedStatusCaption(this.Message.Status) : '';
  }

  /** A letter of the company's own that hasn't been signed yet. */
  get IsDraft(): boolean {
    return this.Message.IsSource && this.Message.Status.SignStatus === DocumentSignStatuses.not_signed;
  }

  get Actions(): CaptionActionViewModel[] {
    const { Actions, CanOnlySign, CanSend } = this.Message;
    const signing: string[] = [MailActions.sign_and_send, MailActions.sign_on_client];
    return CaptionActionViewModel.prepareData([
      ...Actions.filter((action) => !signing.includes(action)),
      ...(CanSend ? [MailActions.sign_and_send] : []),
      ...(CanOnlySign ? [MailActions.sign_on_client] : []),
    ]);
  }
}
