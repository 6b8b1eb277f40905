import type { DocumentId } from 'corvane/document/core/document-identity';

/** An account that is connected to faster payments. */
export interface SbpAccountDto {
  accId: DocumentId;
  account: string;
}

/** A trade point of the company. */
export interface SbpMerchantDto {
  /** The id of the trade point in the payment system. */
  merchantRef: string;
  nameTtTsp: string;
  addressTsp?: string;
  activitySphere?: string;
  /** The MCC code. */
  activityType?: string;
}

/** The accounts and trade points that a company has connected to faster payments. */
export interface SbpServiceDto {
  accounts?: SbpAccountDto[];
  merchants?: SbpMerchantDto[];
  /** Whether the company may receive transfers from companies; the next field says the same for sending. */
  b2bTransferIn?: boolean | string;
  b2bTransferOut?: boolean | string;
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
  /** "true" for the company's registered activities. */
  mccOkved?: string;
}

/** A sphere of activities. A single activity comes without a list. */
export interface MccSphereDto {
  businessCat: string;
  groupCat?: string;
  data?: MccDto | MccDto[];
}

export interface MccDictionaryDto {
  sbpMccDicElement?: MccSphereDto | MccSphereDto[];
}
