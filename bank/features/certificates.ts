/*
 * Issues certificates for keys held on crypto tokens, lists them and checks signatures made with
 * them. A request from a token passes through issue, which has the authority sign it, stores the
 * result in the certificate book and records a finished claim among the documents. To open a
 * session, the client first fetches a random text, signs it on the token and posts the signature
 * with the certificate's id. The text waits in a map under the session's id between those two
 * calls.
 */
import { randomBytes } from 'node:crypto';

import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { CryptoLibDto } from 'corvane/security/crypto/crypto-lib.model';
import { CryptoEndPoints } from 'corvane/security/crypto/request/crypto.end-points';
import type { SendCertRequestDto } from 'corvane/security/crypto/request/send-cert-request.model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import type { CertificateRequestDto } from 'corvane/security/second-factor/additional-auth.dto';
import { AdditionalAuthEndPoints } from 'corvane/security/second-factor/additional-auth.end-points';
import { CertificateAuthority, describeCertificate, describeSubject, readRequest, toPem } from '../certificates/certificate-authority';
import { BankCertificate, CertificateBook } from '../certificates/certificate-book';
import { documentsOf, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { Company, User } from '../frame/people';

/**
 * A request names its library by id in cryptoId; issue copies the type and id found here into the
 * new certificate.
 */
const libraries: CryptoLibDto[] = [
  { id: '1', title: 'Актив Рутокен', type: SecurityTypes.AKTIV_RUTOKEN },
  { id: '2', title: 'eToken GOST', type: SecurityTypes.JACARTA_GOST },
];

type Request = { Body: Partial<SendCertRequestDto> };
type OneCertificate = { Params: { id: string } };

/** The users' means of signing, and certificates for the keys on their crypto tokens. */
export default feature('certificates', ({ app, bank, at }) => {
  const { GetCryptoLibsLinks, GetCryptoServicesList, GetVelmoraCryptoServicesList } = SecurityModuleOptions.Instance.EndPoints;
  const book = new CertificateBook(bank);
  const authority = bank.keep('certificate-authority', () => new CertificateAuthority());
  /** The text that the user has to sign with a token, by session. */
  const texts = bank.keep('texts-to-sign', () => new Map<string, string>());

  // The check refuses whatever it is given, so these kinds of document can't be created through
  // it. Their claims come from issue below, which adds them to the documents itself.
  for (const type of [DocumentTypes.cert_req, DocumentTypes.cert_regen_req]) {
    const check = () => refuse(400, 4000, 'Заявку на сертификат создает запрос токена');
    registerDocument(bank, { type, module: DocumentModules.doc, check });
  }

  // Set on the routes used while a session is being opened: the list of certificates, the text to
  // sign and the check of the signature. The last of them sets session.open, so it must be
  // reachable before that.
  const halfOpen = { config: { halfOpen: true } };
  app.get(at(GetCryptoServicesList), halfOpen, ({ company, user }) => ({ certificates: book.of(user, company).map(describe) }));
  app.get(at(GetVelmoraCryptoServicesList), ({ company, user }) => ({ certificates: book.of(user, company, true).map(describe) }));
  app.get(at(GetCryptoLibsLinks), () => ({ libraries }));

  // Builds a route pattern from a path function by passing the marker 'ID': a result like
  // '/x/ID/y' becomes '/x/:id/y'. The marker is found only with a slash on both sides.
  const route = (path: (id: string) => string) => at(path('ID').replace('/ID/', '/:id/'));
  // The body is the PEM text written as hex of its bytes, not the PEM itself: a leading '-----'
  // arrives as '2d2d2d2d2d'.
  app.get<OneCertificate>(route(CryptoEndPoints.CryptoGetCertificateData), ({ params: { id }, user }, reply) =>
    reply.type('text/plain').send(Buffer.from(findToken(user, id).pem).toString('hex')),
  );
  app.get<OneCertificate>(route(CryptoEndPoints.CryptoGetCertificateX509), ({ params: { id }, user }) => findToken(user, id).x509);

  app.post<Request>(at(CryptoEndPoints.CryptoCreateCSRRequest), ({ body, company, user }) => {
    if (!body?.subjectType) refuse(400, 4000, 'Укажите, для кого сертификат');
    return issue(user, company, body);
  });

  app.post<Request>(at(CryptoEndPoints.CryptoReCreateCSRRequest), ({ body, company, user }) => {
    // The old certificate is looked up by serial number, although the field is called
    // oldCryptoUuid. It must hold a token and must not have been reissued already.
    const former = book.findBySerial(user, body?.oldCryptoUuid);
    if (!former?.token || former.regenerateDisabled) refuse(409, 4091, 'Этот сертификат нельзя перевыпустить');
    return issue(user, company, body, former);
  });

  app.get(at(AdditionalAuthEndPoints.AdditionalAuthGetDateForSigning), halfOpen, ({ session }, reply) => {
    const text = randomBytes(32).toString('base64');
    // A second call in the same session replaces the earlier text, so only the latest one can be
    // signed.
    texts.value.set(session!.id, text);
    return reply.type('text/plain').send(text);
  });

  app.post<{ Body: CertificateRequestDto }>(
    at(AdditionalAuthEndPoints.AdditionalAuthCertificate),
    halfOpen,
    async ({ body, session, user }) => {
      const text = texts.value.get(session!.id);
      // The text is removed before the signature is checked, so it serves for one attempt. After a
      // refusal the client has to fetch a new one.
      texts.value.delete(session!.id);
      // Without a stored text the book isn't asked at all. The signature has to cover the 32
      // decoded bytes, not their base64 form.
      const isSigned = text && (await book.isSigned(book.find(user, body?.certId), decode(text), decode(body?.signature)));
      if (!isSigned) refuse(403, 4034, 'Подпись не принята');
      session!.open = true;
      return { ok: true };
    },
  );

  // Checks a signature over data sent by the client. It leaves the session alone and reports a bad
  // signature as an error code in an ordinary reply, where the route above refuses with 403.
  app.post<{ Body: { certId?: string; data?: string; signature?: string } }>(
    at(AdditionalAuthEndPoints.AdditionalAuthCheckSign),
    async ({ body, user }) => {
      const isSigned = await book.isSigned(book.find(user, body?.certId), decode(body?.data), decode(body?.signature));
      return isSigned ? { ok: true } : { errorCode: 4034, errorText: 'Подпись не принята' };
    },
  );

  // Gives the same 404 for an unknown id and for a certificate that has no token, so callers can
  // use the result without a check.
  function findToken(user: User, id: string): NonNullable<BankCertificate['token']> {
    return book.find(user, id)?.token ?? refuse(404, 4040, 'Сертификат не найден');
  }

  // Shared by the first issue and the reissue; only the latter passes former. The request's INN
  // must equal the company's, and its common name must be the user's last, first and middle names
  // joined by single spaces. Every refusal comes before the book or the documents are changed.
  async function issue(user: User, company: Company, body: Partial<SendCertRequestDto>, former?: BankCertificate): Promise<{ id: string }> {
    const library = libraries.find(({ id }) => id === body.cryptoId);
    if (!library || !body.deviceId) refuse(400, 4000, 'Неизвестный токен');
    const request = await readRequest(body.filedata ?? '');
    if (!request) refuse(400, 4005, 'Запрос сертификата поврежден');
    const { commonName, inn } = describeSubject(request.subject);
    if (inn !== company.inn) refuse(400, 4006, 'ИНН в запросе не совпадает с ИНН компании');
    if (commonName !== `${user.lastName} ${user.firstName} ${user.middleName}`)
      refuse(400, 4007, 'Сертификат выпускается только на ваше имя');

    const certificate = await authority.value.issue(request);
    const x509 = describeCertificate(certificate);
    // This check needs the serial of the new certificate, so it can't come before the authority
    // has issued it.
    if (book.findBySerial(user, x509.serial)) refuse(409, 4092, 'Для этого ключа уже есть сертификат');
    // Marked only after the last refusal: a rejected request leaves the old certificate open to
    // another attempt.
    if (former) former.regenerateDisabled = true;
    book.add(user, company, {
      cryptoTypeCode: library.type,
      libId: library.id,
      deviceId: body.deviceId,
      serial: x509.serial,
      hexSerial: x509.hexSerial,
      issuerName: x509.issuer?.commonName,
      subjectName: commonName,
      validFrom: x509.validFrom,
      validTo: x509.validTo,
      status: 'active',
      token: { publicKey: await request.getPublicKey(), pem: toPem(certificate), x509 },
    });
    // The claim is stored with the status end at once, since the certificate already exists. Its
    // type and oldCryptoUuid show whether it was a reissue.
    const claim = documentsOf(bank).add({
      companyId: company.id,
      type: former ? DocumentTypes.cert_regen_req : DocumentTypes.cert_req,
      createdBy: user.login,
      status: DocumentStatuses.end,
      body: {
        docDate: new Date().toISOString(),
        cryptoId: library.id,
        deviceId: body.deviceId,
        keyStamp: x509.publicKey,
        name: commonName,
        description: library.title,
        oldCryptoUuid: former?.serial,
      },
    });
    // The caller receives the id of the claim, not of the certificate.
    return { id: claim.id };
  }
});

/**
 * An undefined field decodes to an empty buffer, so a missing signature reaches the check as zero
 * bytes.
 */
function decode(base64 = ''): Buffer {
  return Buffer.from(base64, 'base64');
}

/**
 * Drops the owner's login, the company and the token data from what the lists send. Any field
 * added to BankCertificate later will go out to the client unless it is named here too.
 */
function describe({ login: _login, companyId: _companyId, token: _token, ...certificate }: BankCertificate) {
  return certificate;
}
