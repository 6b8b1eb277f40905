/*
 * Builds the two models that a signing starts from: the documents to sign, and the empty security
 * answer that matches the chosen certificate. Input that can't be signed is refused by throwing at
 * once, so a caller inside a stream has to turn that into a failure of the stream.
 */
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { isCryptoType, isPayControlType } from 'corvane/security/core/security-type-groups';
import { SecurityModel } from 'corvane/security/core/security.model';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { SignDocumentModel } from 'corvane/signing/sign-document.model';
import { SigningDocData } from 'corvane/signing/signing-doc-data';

/** Documents signed together may differ in module and type, but must belong to one company. */
export function createSignDocument(identities: DocumentIdentity[], sendAfterSign: boolean): SignDocumentModel {
  // Ids are compared as strings, so 7 and '7' are one company. Documents without a company are
  // left out and don't clash with the others.
  const companies = new Set(
    identities
      .map(({ clientId }) => clientId)
      .filter(Boolean)
      .map(String),
  );
  if (companies.size > 1) throw ErrorModel.create('Документы разных компаний подписываются отдельно');

  const [first] = identities;
  const ids = identities.flatMap(({ Id }) => Id ?? []);
  // This also covers an empty list, where `first` is undefined, so it must come before `first` is
  // read.
  if (!ids.length) throw ErrorModel.create('Нет документов для подписи');

  const data = new SigningDocData(ids, first.DocModule, first.DocType);
  data.clientId = identities.find(({ clientId }) => clientId)?.clientId;
  if (identities.length > 1) {
    // The module and type above come from the first document only, so a mixed group needs them for
    // each one. A document without an Id keeps its entry here: three documents, one of them
    // without, give two ids and three entries.
    data.groupDocs = identities.map(({ Id, DocModule, DocType }) => ({
      Id: Id ?? '',
      DocModule: DocModule && DocumentModules[DocModule],
      DocType: DocType && DocumentTypes[DocType],
    }));
  }
  return Object.assign(new SignDocumentModel(data), { sendAfterSign });
}

/** An empty answer for the chosen certificate, which the user then fills in. */
export function createSecurityModel(certificate: CertificateModel): SecurityModel {
  const type = certificate.CryptoTypeCode;
  if (isCryptoType(type)) {
    return Object.assign(new CryptoSecurityModel(type), {
      CertificateSerial: certificate.Serial,
      CryptoLibId: certificate.LibId,
      DeviceId: certificate.DeviceId,
      CertId: certificate.Id,
    });
  }
  // The constructor gets no type here, unlike the other two models, so the type is assigned
  // afterwards.
  if (isPayControlType(type)) return Object.assign(new PayControlSecurityModel(), { Type: type, CertificateId: certificate.Id });
  return new SecurityModel(type);
}
