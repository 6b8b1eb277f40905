/*
 * Maps the contract's number, date and unique number between DTO and model for claims that concern
 * one contract. A subclass passes its document type to the constructor and extends `fromDto` and
 * `toDto`, which handle the common fields through `super`.
 */
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { removeEmptyValues } from 'corvane/core/utils/object.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { maskContractNumber } from './contract-number';

export interface ContractClaimDto extends DocumentBaseDto {
  contractNumber?: string;
  contractDate?: string;
  dpnum?: string;
}

/** A claim about one contract. */
export abstract class ContractClaimModel extends DocumentBaseModel {
  ContrNum?: string;
  ContrDate?: Date | null;
  /** Only digits. */
  DpNum?: string;

  /**
   * Reads no DTO here, because the field initializers of a subclass run only after this
   * constructor and could overwrite what was read.
   */
  constructor(type: DocumentTypes) {
    super(DocumentModules.rozuvoz_curr, type);
  }

  /**
   * For display only: `123456781234123411` becomes `12345678/1234/1234/1/1`, while `DpNum` itself
   * stays unchanged.
   */
  get DpNumWithMask(): string {
    return maskContractNumber(this.DpNum);
  }

  override fromDto(dto: ContractClaimDto): void {
    super.fromDto(dto);
    this.ContrNum = dto.contractNumber;
    this.ContrDate = parseDate(dto.contractDate);
    this.DpNum = dto.dpnum;
  }

  override toDto(): ContractClaimDto {
    return removeEmptyValues({
      ...super.toDto(),
      contractNumber: this.ContrNum,
      contractDate: formatDateOnlyString(this.ContrDate),
      dpnum: this.DpNum,
    });
  }
}
