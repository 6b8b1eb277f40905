import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { ViewCard } from '../enums/view-card.enum';
import { CardIssueDto } from './card-issue.dto';

/** Actions with these claims that this app doesn't support or that the bank performs itself. */
const hiddenActions = [
  DocumentActions.show_receipt,
  DocumentActions.update,
  DocumentActions.create,
  DocumentActions.request_cancel,
  DocumentActions.delete_sign,
];

/** The claim for a new card, with or without a new account. */
export class DocumentCorporateCardCreateModel extends DocumentTransferBaseModel {
  /** The kind of the card. */
  ViewCard?: ViewCard;
  OwnerFullname?: string;
  DepAddress?: string;
  /** All data of the claim in the server's format. */
  Data: CardIssueDto = {};

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.open_card_request);
    this.Title = 'Оформление бизнес-карты';
    this.offActions = [DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const claim = dto as CardIssueDto;
    // 0 means a plastic card, so a missing value must stay undefined.
    this.ViewCard = claim.viewCard === undefined || claim.viewCard === '' ? undefined : Number(claim.viewCard);
    this.OwnerFullname = claim.ownerFullname;
    this.DepAddress = claim.depAddress;
    this.Data = claim;
  }

  override toDto(noDocType = false): object {
    const { ViewCard: viewCard, OwnerFullname: ownerFullname, DepAddress: depAddress } = this;
    return { ...super.toDto(noDocType), ...this.Data, viewCard, ownerFullname, depAddress };
  }

  override setActions(information: Pick<DocumentBaseDto, 'actions' | 'docType'>): string[] {
    const actions = super.setActions(information);
    const hidden: string[] = [...hiddenActions];
    if (this.DocType !== DocumentTypes.open_acc_card_request) hidden.push(DocumentActions.print);
    // "Sign" is only offered to users who can't sign and send in one step.
    if (actions.includes(DocumentActions.sign_and_send)) hidden.push(DocumentActions.sign_on_client);
    return actions.filter((action) => !hidden.includes(action));
  }

  getViewCardDescription(): string {
    return this.ViewCard === ViewCard.VIRTUAL ? 'Виртуальная' : 'Пластиковая';
  }
}
