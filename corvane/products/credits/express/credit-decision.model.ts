import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseWithCreditSuccessModel } from 'corvane/products/credits/data/models/document-base-with-credit-success.model';

/** The bank's offer for an express credit. */
export class CreditDecisionModel extends DocumentBaseWithCreditSuccessModel {
  protected override readonly _sentTitle = 'Оферта подписана';

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.express_credit_offer_nkk);
    // The bank creates the offer only once, so it can't be deleted.
    this.offActions = [DocumentActions.delete];
  }
}
