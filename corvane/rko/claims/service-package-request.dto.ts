import type { DocumentModules } from 'corvane/document/core/document-modules.enum';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** What the request does with the account's package. */
export enum PackageActions {
  /** Ends the package and returns the account to the standard tariff. */
  off = 0,
  connect = 1,
  change = 2,
}

/** The request for another package, as the server expects it. */
export interface ServicePackageRequestDto {
  docModule: DocumentModules.rozuvoz;
  docType: DocumentTypes.service_package_request;
  accId: string;
  actionChoice: PackageActions;
  options: { serviceOptionIdNew: string | number; serviceOptionIdOld: null }[];
  servicePackageIdNew?: string | number;
  /** The id of the account's record, not of its package. */
  servicePackageIdOld?: string;
}
