/*
 * Moves the payee's fields between a document's flat data and an object of their own, and derives
 * the kind of account from its number. Reading replaces every field and then classifies the
 * number; writing changes the given object in place and leaves the derived kind out.
 */
import { isAccBudget } from 'corvane/core/utils/account-number.utils';
import { CorrAccTypes } from 'corvane/document/core/corr-acc-types.enum';

export interface CorrDirectionRequisitesDto {
  corrAccNumber?: string;
  corrBankBik?: string;
  corrBankName?: string;
  corrBankPlace?: string;
  corrBankCorrAccount?: string;
  corrCardNumber?: string;
  corrPhone?: string;
  corrInn?: string;
  corrKpp?: string;
}

/** The payee's account and bank, card or phone. On the wire these fields are part of the document itself. */
export class CorrDirectionRequisitesModel {
  CorrAccNumber?: string;
  CorrBankBik?: string;
  CorrBankName?: string;
  CorrBankPlace?: string;
  CorrBankCorrAccount?: string;
  CorrCardNumber?: string;
  CorrPhone?: string;
  CorrInn?: string;
  CorrKpp?: string;
  AccType = CorrAccTypes.UNKNOWN;

  fromDocumentDto(dto: CorrDirectionRequisitesDto): void {
    this.CorrAccNumber = dto.corrAccNumber;
    this.CorrBankBik = dto.corrBankBik;
    this.CorrBankName = dto.corrBankName;
    this.CorrBankPlace = dto.corrBankPlace;
    this.CorrBankCorrAccount = dto.corrBankCorrAccount;
    this.CorrCardNumber = dto.corrCardNumber;
    this.CorrPhone = dto.corrPhone;
    this.CorrInn = dto.corrInn;
    this.CorrKpp = dto.corrKpp;
    // Has to follow the assignment of `CorrAccNumber`, which it reads. The result is stored, so a
    // later change of the number doesn't update `AccType` by itself.
    this.AccType = this.matchAccType();
  }

  /** Writes the fields into the document's own data. */
  toDocumentDto(dto: CorrDirectionRequisitesDto): void {
    // Fields that are undefined here are written too, and replace what the given object held.
    dto.corrAccNumber = this.CorrAccNumber;
    dto.corrBankBik = this.CorrBankBik;
    dto.corrBankName = this.CorrBankName;
    dto.corrBankPlace = this.CorrBankPlace;
    dto.corrBankCorrAccount = this.CorrBankCorrAccount;
    dto.corrCardNumber = this.CorrCardNumber;
    dto.corrPhone = this.CorrPhone;
    dto.corrInn = this.CorrInn;
    dto.corrKpp = this.CorrKpp;
  }

  matchAccType(): CorrAccTypes {
    return this.matchAccTypeByAcc(this.CorrAccNumber);
  }

  matchAccTypeByAcc(accountNumber?: string | null): CorrAccTypes {
    // A missing or empty number tells nothing about the payee. Any other number that isn't a
    // budget account counts as `UL`, with no further check.
    if (!accountNumber) return CorrAccTypes.UNKNOWN;
    return isAccBudget(accountNumber) ? CorrAccTypes.BUDGET : CorrAccTypes.UL;
  }
}
