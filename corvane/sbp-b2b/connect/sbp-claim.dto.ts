import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseDto } from 'corvane/document/models/document-base.model';

export interface SbpClaimAccountDto {
  accId?: DocumentId;
  accNumber?: string;
}

export interface SbpTradePointDto {
  incomingPayments?: boolean;
  nameTtTsp?: string;
  nameEnTtTsp?: string;
  addressTsp?: string;
  contactPersonTsp?: string;
  contactPhoneTsp?: string;
  activitySphere?: string;
  activityType?: string;
  contactEmail?: string;
  groupCat?: string;
}

/** The old and the new values of a change. */
export interface SbpChangeDto {
  /** A value of `IChangeType`. */
  changeTypeCode?: string;
  /** The id of the trade point. */
  merchantRef?: string;
  nameTtTsp?: string;
  nameTtTspNew?: string;
  nameEnTtTspNew?: string;
  addressTsp?: string;
  addressTspNew?: string;
  activityType?: string;
  activityTypeNew?: string;
  activitySphereNew?: string;
  /** The numbers of the accounts. */
  account?: string;
  accountNew?: string;
}

/** A claim to connect faster payments or to change them. */
export interface SbpClaimDto extends DocumentBaseDto, SbpChangeDto {
  incomingPayments?: boolean | string;
  fullname?: string;
  inn?: string;
  kpp?: string;
  ogrn?: string;
  clientRef?: string;
  accounts?: SbpClaimAccountDto | SbpClaimAccountDto[];
  tspList?: SbpTradePointDto | SbpTradePointDto[];
}
