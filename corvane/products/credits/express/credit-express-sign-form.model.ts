import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseWithCreditSuccessModel } from 'corvane/products/credits/data/models/document-base-with-credit-success.model';

/** The borrower's questionnaire in a claim for an express credit. */
export class CreditExpressSignFormModel extends DocumentBaseWithCreditSuccessModel {
  protected override readonly _sentTitle = 'Анкета подписана';

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.credit_req_express_sign);
    // The bank creates the questionnaire only once, so it can't be deleted.
    this.offActions = [DocumentActions.delete];
  }
}
