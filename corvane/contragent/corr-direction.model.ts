/*
 * Carries an account of a counterparty between its DTO and the model that forms edit. A DTO given
 * to the constructor goes through fromDto, which copies the fields and then derives the account
 * type. toDto sends back fewer fields than were read: the bank's name, the currency and the
 * correspondent accounts stay in the model.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { CorrDirectionRequisitesModel } from 'corvane/document/models/corr-direction-requisites.model';
import { BankAccountDto, CorrDirectionDto } from './contragent.dto';

/** An account of a counterparty. */
export class CorrDirectionModel extends CorrDirectionRequisitesModel {
  Id?: string | number;
  AccDesctription?: string;
  /** Tells the bank to delete the account. */
  Deleted?: boolean;
  BankName?: string;
  CorrAccPrimary = false;
  /** The correspondent accounts of its bank. */
  CorrBankCorrAccounts: BankAccountDto[] = [];
  BankCorrAccount?: string;
  CorrAccCurr?: string;
  /** The only account of a counterparty can't be deleted. */
  NoDelete?: boolean;

  constructor(dto?: CorrDirectionDto | null) {
    super();
    if (dto) this.fromDto(dto);
  }

  fromDto(dto: CorrDirectionDto): void {
    this.Id = dto.id;
    this.CorrAccNumber = dto.accNumber;
    this.CorrBankBik = dto.bankBik;
    this.AccDesctription = dto.accDescription;
    // Stays undefined when the DTO doesn't mention deletion.
    if (dto.deleted !== undefined) this.Deleted = isSet(dto.deleted);
    this.BankName = dto.bankName;
    // The flag travels as the string 'true'; a missing value gives false, and toDto then omits the
    // key.
    this.CorrAccPrimary = dto.accPrimary === 'true';
    this.CorrBankCorrAccounts = assertArray<BankAccountDto>(dto.bankAccounts);
    this.BankCorrAccount = dto.bankCorrAccount;
    this.CorrAccCurr = dto.accCurr;
    this.AccType = this.matchAccType();
  }

  toDto(): CorrDirectionDto {
    // An empty Id is left out, so a new account goes without one.
    return {
      ...(this.Id && { id: this.Id }),
      accNumber: this.CorrAccNumber,
      bankBik: this.CorrBankBik,
      accDescription: this.AccDesctription,
      ...(this.CorrAccPrimary && { accPrimary: 'true' }),
      deleted: this.Deleted,
    };
  }
}
