import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import type { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { CaptionActionViewModel } from './caption-action.view-model';
import { MailActions } from './mail.enums';
import type { MessageModel } from './message.model';

/** A letter as a row of a list. */
export class CaptionViewModel {
  private _showUnreadMark?: boolean;

  constructor(readonly Message: MessageModel) {}

  static prepareData(letters: MessageModel[]): CaptionViewModel[] {
    return letters.map((letter) => new CaptionViewModel(letter));
  }

  get Id(): DocumentId | undefined {
    return this.Message.Id;
  }

  /** Follows the letter, unless the list has set the mark itself. */
  get ShowUnreadMark(): boolean {
    return this._showUnreadMark ?? !this.Message.IsReaded;
  }
  set ShowUnreadMark(isShown: boolean) {
    this._showUnreadMark = isShown;
  }

  get Status(): DocumentStatuses | undefined {
    return this.Message.Status.Status;
  }

  get SignStatus(): DocumentSignStatuses | undefined {
    return this.Message.Status.SignStatus;
  }

  get IsSource(): boolean {
    return this.Message.IsSource;
  }

  get MailType(): string | undefined {
    return this.Message.MailType;
  }

  /** Empty for letters from the bank: their status only says whether they have been read, which the row's mark shows. */
  get StatusCaption(): string {
    return this.Message.IsSource ? getMergedStatusCaption(this.Message.Status) : '';
  }

  /** A letter of the company's own that hasn't been signed yet. */
  get IsDraft(): boolean {
    return this.IsSource && this.SignStatus === DocumentSignStatuses.not_signed;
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
