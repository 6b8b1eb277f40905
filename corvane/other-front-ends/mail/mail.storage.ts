import { BaseStorage } from 'corvane/core/storage/base-storage';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { MessageModel } from 'corvane/mail/message.model';

/** Letters kept for a screen. A letter to the bank and one from it can have the same id. */
export class MailStorage extends BaseStorage<MessageModel[]> {
  constructor() {
    super([]);
  }

  getItem(id: DocumentId, isSource: boolean): MessageModel | undefined {
    return this.StorageRaw.find(({ Id, IsSource }) => Id === id && IsSource === isSource);
  }

  /** Adds a new letter at the top. */
  updateItem(message: MessageModel): void {
    const index = this.StorageRaw.findIndex(({ Id }) => Id === message.Id);
    this.init(index < 0 ? [message, ...this.StorageRaw] : this.StorageRaw.with(index, message));
  }
}
