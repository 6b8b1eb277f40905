/*
 * Issues certificates for PKCS#10 requests and converts requests and certificates to the forms the
 * app expects. readRequest unpacks and verifies what a client sends, issue signs a certificate for
 * its key and subject, and toPem and describeCertificate present the result. issue doesn't verify
 * the request again, so it should get one that came through readRequest.
 */
import { Constructed, fromDER, Integer, Sequence, Utf8String } from 'asn1js';
import { Certificate, CertificationRequest } from 'pkijs';

import { OID } from 'corvane/security/crypto/oid';
import { subjectAttributes } from 'corvane/security/crypto/request/subject-attributes';
import { subjectWireNames, X509SubjectDto, X509SubjectModel } from 'corvane/security/crypto/request/x509-subject.model';
import type { X509Dto } from 'corvane/security/crypto/request/x509.model';
import { createName } from 'corvane/security/crypto/software-token/create-name';
import { getKeySerial } from 'corvane/security/crypto/software-token/key-serial';

const keyAlgorithm = { name: 'ECDSA', namedCurve: 'P-256' };
const issuer = 'Банк «Велмора»';
const year = 365 * 24 * 60 * 60 * 1000;

/** The bank's own certification authority. */
export class CertificateAuthority {
  /**
   * Generation starts with the object, and issue waits for the promise. Each instance has its own
   * pair, and the private key can't be exported, so another instance can't sign as this one.
   */
  private readonly _keys = crypto.subtle.generateKey(keyAlgorithm, false, ['sign', 'verify']);

  async issue(request: CertificationRequest): Promise<Certificate> {
    const publicKey = new Uint8Array(request.subjectPublicKeyInfo.toSchema().toBER());
    // X.509 counts versions from zero, so 2 means version 3. The serial number is derived from the
    // encoded public key.
    const certificate = new Certificate({ version: 2, serialNumber: Integer.fromBigInt(getKeySerial(publicKey)) });
    certificate.subject = request.subject;
    certificate.subjectPublicKeyInfo = request.subjectPublicKeyInfo;
    certificate.issuer = createName([
      [OID.COUNTRY_NAME, 'RU'],
      [OID.ORGANIZATION_NAME, issuer],
      [OID.COMMON_NAME, `УЦ: ${issuer}`],
    ]);
    certificate.notBefore.value = new Date();
    certificate.notAfter.value = new Date(Date.now() + year);
    // The signature covers the fields set above, so they must be complete first; changing one
    // afterwards would invalidate it.
    await certificate.sign((await this._keys).privateKey, 'SHA-256');
    return certificate;
  }
}

/** The PKCS#10 request inside a PKIData. Undefined if there is none, or if it isn't signed with its own key. */
export async function readRequest(filedata: string): Promise<CertificationRequest | undefined> {
  try {
    const { result } = fromDER(Buffer.from(filedata, 'base64'));
    // The requests are the second element of PKIData, after the controls. Only the first is read,
    // and within it the second element, after its body part id. A different structure or an empty
    // list throws and ends as undefined.
    const [, requests] = (result as Sequence).valueBlock.value;
    const [tagged] = (requests as Sequence).valueBlock.value;
    const [, schema] = (tagged as Constructed).valueBlock.value;
    const request = new CertificationRequest({ schema });
    // The await has to stay inside the try block, so that a failing verification also gives
    // undefined instead of a rejection.
    return (await request.verify()) ? request : undefined;
  } catch {
    return undefined;
  }
}

export function toPem(certificate: Certificate): string {
  const lines =
    Buffer.from(certificate.toSchema().toBER())
      .toString('base64')
      .match(/.{1,64}/g) ?? [];
  // The empty last item ends the text with a line break.
  return ['-----BEGIN CERTIFICATE-----', ...lines, '-----END CERTIFICATE-----', ''].join('\n');
}

/** The subject of a request or a certificate, with the field names of the bank's server. */
export function describeSubject({ typesAndValues }: CertificationRequest['subject']): X509SubjectDto {
  // If an attribute type occurs more than once, the last value wins.
  const values = new Map(typesAndValues.map(({ type, value }) => [type, String((value as Utf8String).valueBlock.value)]));
  const entries = Object.entries(subjectAttributes).map(([field, type]) => [
    subjectWireNames[field as keyof X509SubjectModel],
    values.get(type),
  ]);
  // Attributes that the name lacks or leaves empty are omitted.
  return Object.fromEntries(entries.filter(([, value]) => value));
}

export function describeCertificate(certificate: Certificate): X509Dto {
  // One number in two notations: 255 gives '255' and 'FF'. The public key below is only the key's
  // own bits, without the algorithm that issue includes when deriving the serial number.
  const serial = certificate.serialNumber.toBigInt();
  return {
    serial: String(serial),
    hexSerial: serial.toString(16).toUpperCase(),
    publicKey: Buffer.from(certificate.subjectPublicKeyInfo.subjectPublicKey.valueBlock.valueHexView).toString('hex').toUpperCase(),
    publicKeyAlg: keyAlgorithm.namedCurve,
    validFrom: certificate.notBefore.value.toISOString(),
    validTo: certificate.notAfter.value.toISOString(),
    issuer: { country: 'RU', organization: issuer, commonName: `УЦ: ${issuer}` },
    subject: describeSubject(certificate.subject),
  };
}
