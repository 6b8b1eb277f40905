import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';

export interface DepositClaimDto {
  accNumber?: string;
  endAccNumber?: string;
}

/** What the company asks of the bank about a deposit. */
export abstract class DepositClaimModel extends DocumentBaseModel {
  /** The account that the money leaves: the payer of a new deposit, or the deposit itself. */
  AccNumber = '';
  /** The account to which it returns. */
  EndAccNumber = '';

  constructor(type: DocumentTypes, title: string) {
    super(DocumentModules.rozuvoz, type);
    this.Title = title;
    // The forms start from a deposit, not from a former claim.
    this.offActions = ['copy', 'update'];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { accNumber, endAccNumber } = dto as DepositClaimDto;
    this.AccNumber = accNumber ?? '';
    this.EndAccNumber = endAccNumber ?? '';
  }
}
