/*
 * Copies the bank's answer about an account's owner into a model, field by field. The DTO and the
 * model are also the base of their card counterparts, so a field added here reaches card owners
 * too.
 */
import { numberOrNone } from './product-base.model';

export interface AccountUserInfoDto {
  corrAccType?: string;
  corrBankBik?: string;
  corrType?: string;
  corrFirstname?: string;
  corrSecondname?: string;
  corrLastname?: string;
  corrFullname?: string;
  corrContractId?: string;
  corrProductCode?: string | number;
  corrInn?: string;
}

/** The owner of an account, found by its number. */
export class AccountUserInfoModel {
  CorrAccType?: string;
  CorrBankBik?: string;
  CorrType?: string;
  CorrFirstname?: string;
  CorrSecondname?: string;
  CorrLastname?: string;
  CorrFullname?: string;
  CorrContractId?: string;
  CorrProductCode?: number;
  CorrInn?: string;

  constructor(dto?: AccountUserInfoDto | null) {
    // Without an answer the model still exists, but all its fields stay undefined.
    if (!dto) return;
    this.CorrAccType = dto.corrAccType;
    this.CorrBankBik = dto.corrBankBik;
    this.CorrType = dto.corrType;
    this.CorrFirstname = dto.corrFirstname;
    this.CorrSecondname = dto.corrSecondname;
    this.CorrLastname = dto.corrLastname;
    this.CorrFullname = dto.corrFullname;
    this.CorrContractId = dto.corrContractId;
    // The code may arrive as text or as a number; it is kept as a number, or left undefined.
    this.CorrProductCode = numberOrNone(dto.corrProductCode);
    this.CorrInn = dto.corrInn;
  }
}
