/*
 * Gives every claim its module, a default title and a list of switched-off actions, and takes over
 * the company's name and INN. Subclasses pass their type to the constructor and adjust the title
 * or the actions after it.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel } from './document-transfer-base.model';

/** A claim to the bank. */
export class DocumentOrderModel extends DocumentTransferBaseModel {
  Inn?: string;
  FullName?: string;

  constructor(docType?: DocumentTypes) {
    super(DocumentModules.rozuvoz, docType);
    this.Title = 'Заявка';
    // A new array for each instance, so a subclass can push to it after super() without affecting
    // other claims.
    this.offActions = [DocumentActions.show_receipt, DocumentActions.update, DocumentActions.cancel];
  }

  override fromDtoOrganization({ INN, FullName }: { INN?: string; FullName?: string }): void {
    this.Inn = INN;
    this.FullName = FullName;
  }
}
