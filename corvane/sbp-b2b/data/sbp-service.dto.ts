import type { DocumentId } from 'corvane/document/core/document-identity';

/** An account that is connected to faster payments. */
export interface SbpAccountDto {
  accId: DocumentId;
  account: string;
}

/** A trade point of the company. */
export interface SbpMerchantDto {
  /** By this the payment system knows it. */
  merchantRef: string;
  nameTtTsp: string;
  addressTsp?: string;
  activitySphere?: string;
  /** The MCC code. */
  activityType?: string;
}

/** What a company has connected to faster payments. */
export interface SbpServiceDto {
  accounts?: SbpAccountDto[];
  merchants?: SbpMerchantDto[];
  /** It may be paid by companies, and may pay them. */
  b2bTransferIn?: boolean;
  b2bTransferOut?: boolean;
}

/** The bank's switches of its services for companies. */
export interface ServicePropertiesDto {
  property?: { code: string; value: string }[];
}

export const fasterPaymentsProperty = 'SBP_B2B';

/** A kind of goods or services. */
export interface MccDto {
  mcc: string;
  mccText: string;
  /** "true" for what the company does by its registration. */
  mccOkved?: string;
}

/** What trade points deal in. One entry comes without its list. */
export interface MccSphereDto {
  businessCat: string;
  groupCat?: string;
  data?: MccDto | MccDto[];
}

export interface MccDictionaryDto {
  sbpMccDicElement?: MccSphereDto | MccSphereDto[];
}
