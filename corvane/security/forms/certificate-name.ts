import { SecurityTypesTitle } from 'corvane/security/core/security-types-title';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import type { CryptoLibModel } from 'corvane/security/crypto/crypto-lib.model';

/** The name of a certificate in a list: company and kind, or, if the libraries are known, subject and library. */
export function getCertificateName(certificate?: CertificateModel | null, libraries?: CryptoLibModel[] | null): string {
  if (!certificate) return '';
  const library = libraries?.find(({ LibId }) => LibId === certificate.LibId);
  if (library) return `${certificate.SubjectName ?? ''} ${getTitle(library.Type) ?? ''}`;

  const { Company, CryptoTypeCode, Inn } = certificate;
  return `${Company ?? ''} ${getTitle(CryptoTypeCode) ?? CryptoTypeCode ?? ''}${Inn ? ` | ИНН ${Inn}` : ''}`;
}

function getTitle(type: string): string | undefined {
  return (SecurityTypesTitle as Record<string, string>)[type];
}
