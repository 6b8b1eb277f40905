import type { DocumentModules } from 'corvane/document/core/document-modules.enum';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** What a request does with the package of an account. */
export enum PackageActions {
  /** Leaves it for the standard tariff. */
  off = 0,
  connect = 1,
  change = 2,
}

/** The request for another package, key by key as the server takes it. */
export interface ServicePackageRequestDto {
  docModule: DocumentModules.rozuvoz;
  docType: DocumentTypes.service_package_request;
  accId: string;
  actionChoice: PackageActions;
  options: { serviceOptionIdNew: string | number; serviceOptionIdOld: null }[];
  servicePackageIdNew?: string | number;
  /** The record of the package that the account has. */
  servicePackageIdOld?: string;
}
