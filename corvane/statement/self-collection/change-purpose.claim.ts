import { guid } from 'corvane/core/utils/guid';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

export interface ChangePurposeDto extends DocumentBaseDto {
  /** The id of the statement line. */
  lineId?: string;
  accNumber?: string;
  amount?: string;
  currency?: string;
  oldDescription?: string;
  /** The code of the wording that the user has chosen. */
  descriptionCode?: string;
  newDescription?: string;
}

/** A claim to change the purpose of a self-collection. */
export class ChangePurposeClaim extends DocumentBaseModel {
  /** Sent with the claim, so that the bank makes only one when the request is repeated after a lost answer. */
  ClientUuid = guid();
  LineId = '';
  AccNumber = '';
  OldDescription = '';
  DescriptionCode = '';
  NewDescription = '';

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.self_inkass_update_request);
    this.Title = 'Изменение назначения платежа';
  }

  override fromDto(dto: ChangePurposeDto): void {
    super.fromDto(dto);
    this.LineId = dto.lineId ?? '';
    this.AccNumber = dto.accNumber ?? '';
    this.OldDescription = dto.oldDescription ?? '';
    this.DescriptionCode = dto.descriptionCode ?? '';
    this.NewDescription = dto.newDescription ?? '';
  }

  override toDto(): ChangePurposeDto & { clientUuid: string } {
    return { lineId: this.LineId, descriptionCode: this.DescriptionCode, clientUuid: this.ClientUuid };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Счёт', this.AccNumber],
      ['Прежнее назначение', this.OldDescription],
      ['Новое назначение', this.NewDescription],
    ]);
  }
}
