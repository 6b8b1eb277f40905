/*
 * Builds a PKCS#10 request from the subject's filled fields and the public key, signs it with the
 * private key and returns its DER bytes.
 */
import { CertificationRequest } from 'pkijs';

import { subjectAttributes } from 'corvane/security/crypto/request/subject-attributes';
import type { X509SubjectModel } from 'corvane/security/crypto/request/x509-subject.model';
import { createName } from './create-name';

/** Creates a request for a certificate, signed with the certificate's own key. */
export async function createPkcs10(subject: X509SubjectModel, keys: CryptoKeyPair): Promise<Uint8Array> {
  const request = new CertificationRequest({ version: 0, attributes: [] });
  request.subject = createName(Object.entries(subjectAttributes).map(([field, type]) => [type, subject[field as keyof X509SubjectModel]]));
  // The signature covers subject and public key, so both must be in place before signing.
  await request.subjectPublicKeyInfo.importKey(keys.publicKey);
  await request.sign(keys.privateKey, 'SHA-256');
  return new Uint8Array(request.toSchema().toBER());
}
