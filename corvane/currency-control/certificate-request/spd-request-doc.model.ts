/*
 * Carries the data of a request between its dto, the form and the history table. The base claim
 * model handles the shared fields, and this code adds the account charged with the commission and
 * an optional email. A missing account becomes an empty string, while a missing email stays
 * undefined.
 */
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { ContractClaimDto, ContractClaimModel } from '../contract-claim.model';

export interface SpdRequestDto extends ContractClaimDto {
  commissionAccountId?: DocumentId;
  email?: string;
}

/** Asks the bank to fill in the certificates of supporting documents for a contract. */
export class SpdRequestDocModel extends ContractClaimModel {
  override Title = 'Заявление на заполнение СПД';
  CommissionAccountId: DocumentId = '';
  Email?: string;

  constructor() {
    super(DocumentTypes.request_fill_spd);
  }

  override fromDto(dto: SpdRequestDto): void {
    super.fromDto(dto);
    this.CommissionAccountId = dto.commissionAccountId ?? '';
    this.Email = dto.email;
  }

  override toDto(): SpdRequestDto {
    // Spreading an empty or undefined email adds no key, whereas commissionAccountId is sent even
    // when it is ''.
    return { ...super.toDto(), commissionAccountId: this.CommissionAccountId, ...(this.Email && { email: this.Email }) };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Номер контракта', this.ContrNum],
      ['Дата контракта', this.ContrDate],
      ['Уникальный номер контракта', this.DpNumWithMask],
      ['Email', this.Email],
      ['Счёт списания комиссии', { accNumberById: this.CommissionAccountId }],
    ]);
  }
}
