/*
 * Shows the user's PayControl certificate and accepts claims to connect, renew or disconnect it. A
 * claim is first checked against the certificate that the user has in the company, then filed
 * together with a callback that makes the actual change. Certificates live in the certificate
 * book, which the information request and the claims both use.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { PaycontrolCertInfoDto } from 'corvane/pay-control/paycontrol-cert-info.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { PayControlEndPoints } from 'src/app.mobile/pages/cabinet/settings/pay-control/pay-control.end-points';
import { CertificateBook } from '../certificates/certificate-book';
import { feature, refuse } from '../frame/feature';
import { Company, User } from '../frame/people';
import { Claims } from '../settings/claims';

const { cert_renew_paycontrol, request_paycontrol_off, request_paycontrol_on } = DocumentTypes;
/**
 * The keys are the values that the query may send as type; anything else is refused. The same
 * document types are handed to Claims.
 */
const types: Record<string, DocumentTypes> = {
  paycontrol_on: request_paycontrol_on,
  paycontrol_off: request_paycontrol_off,
  paycontrol_renew: cert_renew_paycontrol,
};
/**
 * Milliseconds in 365 days; leap years are not considered.
 */
const year = 365 * 24 * 3600 * 1000;

/** The certificate of the confirmation application, and the claims to connect, renew and disconnect it. */
export default feature('pay-control', ({ app, bank, at }) => {
  const certificates = new CertificateBook(bank);
  const claims = new Claims(bank, 'pay-control', Object.values(types));
  const find = (user: User, company: Company) =>
    certificates.of(user, company).find(({ cryptoTypeCode }) => cryptoTypeCode === SecurityTypes.PAYCONTROL);

  app.get<{ Querystring: { certId?: string } }>(at(PayControlEndPoints.CertInfo), ({ query, user }): PaycontrolCertInfoDto => {
    const certificate = certificates.find(user, query.certId);
    // An unknown id and a certificate of another kind both end in this 404.
    if (certificate?.cryptoTypeCode !== SecurityTypes.PAYCONTROL) refuse(404, 4040, 'Сертификат не найден');
    const { hexSerial, serial, status, subjectName } = certificate;
    // Missing dates are assigned to the certificate found and not just to the answer, while
    // existing ones are left alone. The range runs from half a year ago to half a year ahead, so
    // the certificate is in the middle of its term.
    certificate.validFrom ??= date(-year / 2);
    certificate.validTo ??= date(year / 2);
    const { validFrom, validTo } = certificate;
    return {
      cryptoTypeCode: SecurityTypes.PAYCONTROL,
      hexSerial,
      serial,
      status,
      subjectName,
      validFrom,
      validTo,
      deviceType: 'iPhone 15 Pro',
    };
  });

  app.post<{ Querystring: { type?: string } }>(at(PayControlEndPoints.Request), ({ company, query, user }) => {
    const type = types[query.type ?? ''] ?? refuse(400, 4000, 'Неизвестная заявка');
    const certificate = find(user, company);
    if (type === request_paycontrol_on && certificate) return { errorCode: 4096, errorText: 'PayControl уже подключен' };
    // Renewing and disconnecting need a certificate, whereas connecting needs there to be none.
    if (type !== request_paycontrol_on && !certificate) return { errorCode: 4097, errorText: 'PayControl не подключен' };
    return claims.file(user, company, type, () => {
      // Looked up again inside the callback, so that it acts on the certificate present when it
      // runs and not on the one seen at filing. If the state no longer fits the claim, nothing
      // changes.
      const current = find(user, company);
      // Renewal keeps the id and serial and starts a new year from now; time left on the old term
      // isn't added.
      if (type === cert_renew_paycontrol && current) Object.assign(current, { validFrom: date(0), validTo: date(year) });
      if (type === request_paycontrol_off && current) certificates.remove(current.id);
      if (type === request_paycontrol_on && !current) certificates.add(user, company, makeCertificate(user));
    });
  });
});

function makeCertificate({ firstName, lastName, middleName }: User) {
  // The serial is the current time in milliseconds, and hexSerial is the same number in base 16,
  // as 255 would be FF.
  const serial = String(Date.now());
  return {
    cryptoTypeCode: SecurityTypes.PAYCONTROL,
    serial,
    hexSerial: BigInt(serial).toString(16).toUpperCase(),
    subjectName: `${lastName} ${firstName} ${middleName}`,
    status: 'active',
    validFrom: date(0),
    validTo: date(year),
  };
}

/**
 * The offset is in milliseconds from now, and a negative one gives a past date.
 */
function date(offset: number): string {
  return new Date(Date.now() + offset).toISOString();
}
