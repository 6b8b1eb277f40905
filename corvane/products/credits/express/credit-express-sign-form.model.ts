import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseWithCreditSuccessModel } from 'corvane/products/credits/data/models/document-base-with-credit-success.model';

/** The borrower's worksheet of a claim on an express credit. */
export class CreditExpressSignFormModel extends DocumentBaseWithCreditSuccessModel {
  protected override readonly _sentTitle = 'Анкета подписана';

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.credit_req_express_sign);
    // The bank makes it once.
    this.offActions = [DocumentActions.delete];
  }
}
