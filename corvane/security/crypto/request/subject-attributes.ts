import { OID } from 'corvane/security/crypto/oid';
import type { X509SubjectModel } from './x509-subject.model';

/** The certificate's attribute for each field of the subject. */
export const subjectAttributes = {
  CountryCode: OID.COUNTRY_NAME,
  Region: OID.STATE_OR_PROVINCE_NAME,
  City: OID.LOCALITY_NAME,
  Inn: OID.INN,
  Company: OID.ORGANIZATION_NAME,
  Department: OID.ORGANIZATIONAL_UNIT_NAME,
  Position: OID.TITLE,
  SNILS: OID.SNILS,
  Ogrn: OID.OGRN,
  OgrnIP: OID.OGRNIP,
  FullName: OID.COMMON_NAME,
  Email: OID.EMAIL_ADDRESS,
  Surname: OID.SURNAME,
  Name: OID.NAME,
  Patronymic: OID.GIVEN_NAME,
  Pseudonym: OID.PSEUDONYM,
} satisfies Record<keyof X509SubjectModel, OID>;
