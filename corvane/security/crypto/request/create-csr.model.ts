/*
 * Prefills a certificate request from the signed-in employee and their organization: the name, tax
 * number and address go into an X509SubjectModel, which becomes the CSRData of a
 * SendCertRequestModel. Token type and device are left unset, and CryptoService.sendCSR refuses
 * the model until they are filled in.
 */
import type { EmployeeInfoModel } from 'corvane/user/models/employee-info.model';
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { SubjectTypes } from 'corvane/security/crypto/forms/subject-types';
import type { CertificateClaim } from './has-status';
import { SendCertRequestModel } from './send-cert-request.model';
import { X509SubjectModel } from './x509-subject.model';

/** The longest company name that a certificate can contain. */
export const companyNameLength = 64;

/** A request with the bank's data about the signed-in employee and their company. */
export function createCSRModel(
  employee: EmployeeInfoModel,
  organization: OrganizationInfoModel,
  certClaims?: CertificateClaim[],
): SendCertRequestModel {
  const { CountryCode, FullName, INN, LawCity, LawRegion, OGRN, ShortName } = organization;
  // A full name of 64 characters still fits; with 65 the short name is used.
  const subject = Object.assign(new X509SubjectModel(), {
    Company: (FullName ?? '').length <= companyNameLength ? FullName : ShortName,
    City: LawCity,
    CountryCode,
    Inn: INN,
    Ogrn: OGRN,
    OgrnIP: OGRN,
    Region: LawRegion,
    FullName: getFullName(employee),
  });
  return Object.assign(new SendCertRequestModel(), { SubjectType: getSubjectType(INN), CSRData: subject, NewCertClaims: certClaims });
}

/**
 * Judges by length alone: 12 characters mean an entrepreneur, 10 a company, and another length or
 * no number leaves the type undefined.
 */
function getSubjectType(inn?: string): SubjectTypes | undefined {
  if (inn?.length === 12) return SubjectTypes.INDIVIDUAL_ENTREPRENEUR;
  return inn?.length === 10 ? SubjectTypes.LEGAL_ENTITY_EMPLOYEE : undefined;
}

function getFullName({ FullName, Name, Surname, Patronymic }: EmployeeInfoModel): string | undefined {
  if (FullName) return FullName;
  // The patronymic may be missing, and filter then keeps a trailing space out of the name.
  return Name && Surname ? [Surname, Name, Patronymic].filter(Boolean).join(' ') : undefined;
}
