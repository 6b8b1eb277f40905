/*
 * Maps a card transfer between the DTO and the model that the form fills. Reading converts the fee
 * to a number and the two stamps to dates, while the other fields are copied as they are. The
 * mapping is not symmetric: the stamps are read here but not added on writing, and the template is
 * written but not read.
 */
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { TemplateDescriptionModel } from 'corvane/template/template-description.model';
import { CardTransferDto } from './card-transfer.dto';

/** A transfer from a business card to another card. */
export class DocumentCorporateCardB2CTransferModel extends DocumentTransferBaseModel {
  /** The card that pays. */
  CardId?: DocumentId;
  CardNumber?: string;
  readonly CurrCodeIso = 'RUB';
  FeeAmount?: number;
  Description?: string;
  OrderId?: string;
  OrderNumber?: string;
  CardReceiverMask?: string;
  RsaKeyId?: string;
  /**
   * The receiving card's number encrypted with the public key.
   */
  PanData?: string;
  /**
   * The same number hidden with the storage key, from which the form restores it when a stored
   * transfer is opened.
   */
  PanData2?: string;
  Email?: string;
  Template?: TemplateDescriptionModel;
  CreateStamp?: Date;
  ChangeStamp?: Date;

  /**
   * The type is a starting value: the form's `updateModel` replaces it once both cards are known.
   */
  constructor(docType = DocumentTypes.card_b2c_transfer) {
    super(DocumentModules.rozuvoz, docType);
  }

  override fromDto(dto: CardTransferDto): void {
    super.fromDto(dto);
    this.CardId = dto.cardId;
    this.CardNumber = dto.cardNumber;
    // Tests for undefined rather than falsiness, so a fee of 0 is still parsed and an absent one
    // stays unknown.
    this.FeeAmount = dto.feeAmount === undefined ? undefined : parseNumber(dto.feeAmount);
    this.Description = dto.description;
    this.OrderId = dto.orderId;
    this.OrderNumber = dto.orderNumber;
    this.CardReceiverMask = dto.cardReceiverMask;
    this.RsaKeyId = dto.rsaKeyId;
    this.PanData = dto.panData;
    this.PanData2 = dto.panData2;
    this.Email = dto.email;
    this.CreateStamp = toDate(dto.createStamp);
    this.ChangeStamp = toDate(dto.changeStamp);
  }

  override toDto(noDocType = false): CardTransferDto {
    return {
      ...super.toDto(noDocType),
      cardId: this.CardId,
      cardNumber: this.CardNumber,
      feeAmount: this.FeeAmount,
      description: this.Description,
      orderId: this.OrderId,
      orderNumber: this.OrderNumber,
      cardReceiverMask: this.CardReceiverMask,
      rsaKeyId: this.RsaKeyId,
      panData: this.PanData,
      panData2: this.PanData2,
      email: this.Email,
      template: this.Template?.toDto(),
    };
  }
}

function toDate(text?: string): Date | undefined {
  // Missing or empty text gives undefined without parsing, and a null from the parser becomes
  // undefined as well.
  return text ? (parseDate(text) ?? undefined) : undefined;
}
