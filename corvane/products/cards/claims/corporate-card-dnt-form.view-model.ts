/*
 * Asks for a new trusted phone for a card and turns it into a claim. The page passes the card's id
 * with the present number and its status, which initialize stores on the model. The claim uses the
 * id and the number typed in the form, not the present number.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { createTrustedPhone } from './card-claim-fields';
import { DocumentCorporateCardDntModel } from './document-corporate-card-dnt.model';

export interface CardDntConfig extends DocumentFormConfig {
  cardId: string;
  cardHolderPhone?: string;
  /** The phone's status as a text from the bank. */
  cardHolderPhoneStatus?: string;
}

/**
 * The bank's text must match one of these exactly, including capitals; any other text counts as
 * not verified.
 */
const verified = ['Верифицирован', 'Подтвержден']; // untranslated

/** The trusted phone of a card's holder. */
export class CorporateCardDntFormViewModel extends DocumentCreateFormViewModel<DocumentCorporateCardDntModel, 'Phone'> {
  /** True while the user edits the number. */
  IsActive = false;
  CardId = '';
  CardHolderPhone?: string;
  CardHolderPhoneVerified = false;

  constructor() {
    super(DocumentTypes.card_phone_trusted, DocumentModules.rozuvoz, () => new DocumentCorporateCardDntModel());
    this.NeedButtons = [new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить', 10)];
    this.ButtonModels = this.NeedButtons;
  }

  override initialize(config?: CardDntConfig): void {
    super.initialize({});
    // Without a config the model keeps its initial values, so the phone counts as not verified.
    if (!config) return;
    this.CardId = config.cardId;
    this.CardHolderPhone = config.cardHolderPhone;
    this.CardHolderPhoneVerified = verified.includes(config.cardHolderPhoneStatus ?? '');
  }

  override getControls(): FormControlViewModel[] {
    return [createTrustedPhone('Phone', { label: 'Номер телефона' })];
  }

  override updateModel(claim: DocumentCorporateCardDntModel): void {
    claim.CardId = this.CardId;
    // Cuts off the first digit, the country code, because the claim takes ten digits: 71234567890
    // becomes 1234567890. An empty field gives an empty string.
    claim.TrustedPhone = String(this.getFormValue('Phone') ?? '').slice(1);
  }
}
