import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';

export interface DepositClaimDto {
  accNumber?: string;
  endAccNumber?: string;
}

/** The base of all claims about deposits. */
export abstract class DepositClaimModel extends DocumentBaseModel {
  /** The account that is debited: the one that pays for a new deposit, or the deposit itself. */
  AccNumber = '';
  /** The account that receives the money at the end. */
  EndAccNumber = '';

  constructor(type: DocumentTypes, title: string) {
    super(DocumentModules.rozuvoz, type);
    this.Title = title;
    // The forms can only be opened from a deposit, so claims can't be copied or changed.
    this.offActions = [DocumentActions.copy, DocumentActions.update];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { accNumber, endAccNumber } = dto as DepositClaimDto;
    this.AccNumber = accNumber ?? '';
    this.EndAccNumber = endAccNumber ?? '';
  }
}
