import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentCardParamModel } from './document-card-param.model';

/** The form of the claim to show a card's number and code. It has no fields. */
export class CardParamViewModel extends DocumentCreateFormViewModel<DocumentCardParamModel> {
  constructor(
    public CardId = '',
    public Salt = '',
  ) {
    super(DocumentTypes.card_param_request, DocumentModules.rozuvoz, () => new DocumentCardParamModel());
  }

  override updateModel(claim: DocumentCardParamModel): void {
    claim.CardId = this.CardId;
    claim.Salt = this.Salt;
  }
}
