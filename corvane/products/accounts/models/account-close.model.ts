/*
 * Holds a claim to close an account and maps it from the dto. The constructor fixes the document's
 * module, type and title, then hands a given dto to fromDto, which replaces the three account
 * fields after the base class has read its own.
 */
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

export interface AccountClosureDto extends DocumentBaseDto {
  accId?: string | number;
  accNumber?: string;
  reason?: string;
}

/** A claim to close an account. */
export class AccountCloseModel extends DocumentBaseModel {
  AccId = '';
  AccNumber?: string;
  Reason?: string;

  constructor(dto?: AccountClosureDto) {
    super(DocumentModules.rozuvoz, DocumentTypes.account_closure);
    this.Title = 'Заявление на закрытие счета';
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: AccountClosureDto): void {
    super.fromDto(dto);
    // An id of 0 becomes '0', while null or a missing id becomes ''.
    this.AccId = String(dto.accId ?? '');
    this.AccNumber = dto.accNumber;
    this.Reason = dto.reason;
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Счёт', this.AccNumber],
      ['Причина', this.Reason],
    ]);
  }
}
