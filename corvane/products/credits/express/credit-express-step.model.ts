import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseWithCreditSuccessModel } from 'corvane/products/credits/data/models/document-base-with-credit-success.model';

/** A document that the bank has made of a claim on an express credit. */
export class CreditExpressStepModel extends DocumentBaseWithCreditSuccessModel {
  constructor(
    type: DocumentTypes,
    protected override readonly _sentTitle: string,
  ) {
    super(DocumentModules.rozuvoz, type);
    this.IsOrder = true;
    // The bank makes it once.
    this.offActions = [DocumentActions.delete];
  }
}
