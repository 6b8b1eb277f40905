/*
 * Sets up the claim for a virtual card's details with its module, type, title and `offActions`. It
 * extends the transfer base instead of `ServiceOrderModel`, so it has to pass the module and set
 * the title itself.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';

/** A claim to see the details of a virtual card. */
export class DocumentCorporateCardDetailsModel extends DocumentTransferBaseModel {
  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.card_details_request);
    this.Title = 'Заявка на запрос реквизитов виртуальной карты';
    this.offActions = [DocumentActions.create, DocumentActions.cancel];
  }
}
