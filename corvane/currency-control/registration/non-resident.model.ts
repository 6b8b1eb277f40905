/*
 * Keeps one foreign party of a contract and copies it field by field from and to the dto. The
 * constructor reads a dto if it gets one and otherwise leaves an empty party; the affiliation flag
 * may arrive as a string but goes back as a boolean.
 */
import { isSet } from 'corvane/core/utils/flag.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';

export interface NonResidentDto {
  nonresidentName?: string;
  countryCode?: string;
  isAffilated?: boolean | string;
  id?: DocumentId;
}

/** A foreign party of a contract. */
export class NonResidentModel {
  NonResidentName?: string;
  CountryCode?: string;
  IsAffilated = false;
  /** The id in the company's directory of foreign payees. */
  Id?: DocumentId;

  constructor(data?: NonResidentDto) {
    if (data) this.fromDto(data);
  }

  fromDto(data: NonResidentDto): void {
    this.NonResidentName = data.nonresidentName;
    this.CountryCode = data.countryCode;
    this.IsAffilated = isSet(data.isAffilated);
    this.Id = data.id;
  }

  toDto(): NonResidentDto {
    return { nonresidentName: this.NonResidentName, countryCode: this.CountryCode, isAffilated: this.IsAffilated, id: this.Id };
  }
}
