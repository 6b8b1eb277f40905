/*
 * Carries a connection claim between the bank's data and the form. `fromDto` fills the fields,
 * after the base class has read its part of the same DTO, and turns the flag for incoming payments
 * into a boolean. The way back is split: `toDto` gives the identity of the document, while
 * `toClaim` gives the claim with its company data, accounts and trade points.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { SbpClaimAccountDto, SbpClaimDto, SbpTradePointDto } from './sbp-claim.dto';

/** The claim to connect faster payments, with the company's data. */
export class SbpConnectModel extends DocumentBaseModel {
  clientRef?: string;
  fullname?: string;
  inn?: string;
  kpp?: string;
  ogrn?: string;
  incomingPayments = false;
  accounts: SbpClaimAccountDto[] = [];
  tspList: SbpTradePointDto[] = [];

  constructor(dto?: SbpClaimDto) {
    super(DocumentModules.rozuvoz, DocumentTypes.service_sbp_b2b_request);
    // Runs after `super` and the field initialisers, so the defaults `false` and `[]` can't
    // overwrite what the DTO brings.
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: SbpClaimDto): void {
    super.fromDto(dto);
    this.clientRef = dto.clientRef;
    this.fullname = dto.fullname;
    this.inn = dto.inn;
    this.kpp = dto.kpp;
    this.ogrn = dto.ogrn;
    this.incomingPayments = isSet(dto.incomingPayments);
    this.accounts = assertArray(dto.accounts);
    this.tspList = assertArray(dto.tspList);
  }

  /** Only the id and the type; the form manager sends `toClaim`. */
  override toDto(): DocumentIdentityDto {
    return { id: this.Id, docType: this.DocType, docModule: this.DocModule };
  }

  toClaim(): SbpClaimDto {
    // The lists go out as the same arrays, not as copies, so a later change to them also shows in
    // the claim.
    const { accounts, clientRef, fullname, incomingPayments, inn, kpp, ogrn, tspList } = this;
    return { id: this.Id, clientRef, fullname, inn, kpp, ogrn, incomingPayments, accounts, tspList };
  }
}
