/*
 * Adds and removes users' signatures on documents, in two ways. With codes or pay control, a
 * request without an answer gets a challenge, and the repeated request with the answer changes the
 * signatures. A signature made on a device arrives complete and is verified against the document's
 * present content in one request. Both ways share the checks in `refuseUnsignable`, and signing
 * ends in `finish`, which can send the documents at once.
 */
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { isPayControlType, toSecurityType } from 'corvane/security/core/security-type-groups';
import { AfterSignActions } from 'corvane/signing/after-sign-actions';
import type { SignChallengeDto } from 'corvane/signing/sign-answer';
import type { SignDocumentDto } from 'corvane/signing/sign-document.model';
import { SigningEndPoints } from 'corvane/signing/signing.end-points';
import type { SignatureDto } from 'corvane/signing/signing.service';
import type { VerifyDocDto } from 'corvane/signing/verify-doc.model';
import { BankCertificate, CertificateBook } from '../certificates/certificate-book';
import { BankDocument, documentsOf } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { Company, User } from '../frame/people';
import { Challenges, describe, toResult, Verdict } from '../signing/challenges';
import { PayControl } from '../signing/pay-control';

/** The user of the request, and the company. */
interface Asker {
  user: User;
  company: Company;
}

type SignRequest = { Params: { type: string }; Body: SignDocumentDto };

/** Signatures on documents. */
export default feature('signing', ({ app, bank, at }) => {
  const books = () => documentsOf(bank);
  const certificates = new CertificateBook(bank);
  const challenges = new Challenges(bank);
  const payControl = new PayControl(bank);
  /** The means that may sign documents of a type. Types that aren't listed accept all means. */
  const allowed = bank.keep('signing-rules', () => new Map<string, SecurityTypes[]>());
  /** The data that a user was asked to sign, by login and operation. An answer is only valid for these data. */
  const asked = bank.keep('asked-to-sign', () => new Map<string, string>());

  // A type without a rule gives undefined and so accepts every means. An empty list is a rule too
  // and accepts none.
  const mayMeans = (type: string, means: string) => allowed.value.get(type)?.includes(means as SecurityTypes) ?? true;

  app.get<{ Querystring: { doc_id?: string } }>(at(SigningEndPoints.GetSignature), ({ query, company }) => ({
    signatures: books()
      .get(company.id, query.doc_id)
      .signatures.map(({ login, means, signedAt }, index): SignatureDto => {
        // A signature stores just the login and the means, so the certificate is looked up on each
        // reading. If none is found, its fields stay undefined.
        const certificate = certificates.find(bank.user(login)!, means);
        return {
          id: String(index + 1),
          libId: certificate?.libId,
          subjectName: certificate?.subjectName,
          certSerial: certificate?.serial,
          certHexSerial: certificate?.hexSerial,
          createStamp: signedAt,
          signValid: true,
        };
      }),
  }));

  app.get<{ Querystring: { docType?: string } }>(
    at(SigningEndPoints.GetCryptoLibIdsForDocumentIdentity),
    ({ query: { docType = '' }, user, company }) => ({
      docs: [
        {
          certIds: certificates
            .of(user, company)
            .filter(({ cryptoTypeCode }) => mayMeans(docType, cryptoTypeCode))
            .map(({ id }) => id),
        },
      ],
    }),
  );

  // Signing and removing a signature share one handler. They differ in their paths, in the check
  // for an existing signature and in the last step.
  for (const isDelete of [false, true]) {
    const paths = isDelete
      ? [SigningEndPoints.getDeleteSignRest(':type')]
      : [
          SigningEndPoints.getSignRestForType(':type'),
          SigningEndPoints.getSignRestForType(':type', true),
          SigningEndPoints.getSignRestForType(':type', true, true),
        ];
    for (const path of paths) {
      app.post<SignRequest>(at(path), ({ params, body, user, company }, reply) => {
        const asker = { user, company };
        const certificate = findCertificate(asker, params.type, body?.certId);
        // Runs on both requests, so a document that was sent or signed between the challenge and
        // the answer is still refused.
        const documents = findDocuments(asker, body.docs, certificate, isDelete);
        // Names the action, the certificate and the documents, as in "sign/7/12,15". The challenge
        // is tied to this text, so a code for signing doesn't fit a removal, and the ids must come
        // in the same order both times.
        const operation = `${isDelete ? 'unsign' : 'sign'}/${certificate.id}/${documents.map(({ id }) => id).join()}`;
        const content = documents.map((document) => dataOf(document).toString()).join();
        challenges.refuseBlocked(user);
        // The first request: neither a code nor transactions, so the present content is remembered
        // and a challenge goes out.
        if (!body.code && !body.transactionIds) {
          asked.value.set(`${user.login}/${operation}`, content);
          return ask(user, certificate, documents, operation);
        }
        // If a document was edited after the challenge, the answer would cover data the user
        // hasn't seen. With nothing remembered the comparison passes, and the checks below decide.
        if ((asked.value.get(`${user.login}/${operation}`) ?? content) !== content)
          refuse(409, 4097, 'Документ изменился, пока вы его подписывали. Проверьте его и подпишите снова');

        const type = certificate.cryptoTypeCode as SecurityTypes;
        // Pay control can be confirmed elsewhere, and then no code is needed. If a code was sent
        // as well, it is the code that gets checked.
        const isDecided = isPayControlType(type) && !body.code && payControl.isConfirmed(user, body.transactionIds ?? [], documents);
        const verdict: Verdict = isDecided ? { outcome: 'right' } : challenges.check(user, operation, type, body.code ?? '');
        // A wrong code is answered with a text; when the user is blocked, the answer contains data.
        if (verdict.outcome === 'expired' || verdict.outcome === 'wrong') return reply.type('text/plain; charset=utf-8').send(verdict.text);
        if (verdict.outcome === 'blocked') return toResult(verdict);
        // Reached after the whole list has passed its checks, so no document is refused halfway
        // through.
        for (const document of documents) {
          if (isDelete) books().unsign(document, user.login);
          else books().sign(document, { login: user.login, means: certificate.id });
        }
        // The transactions are also closed when the user typed the code instead of confirming
        // them.
        payControl.close(user, documents);
        return finish(documents, user, body.afterSign);
      });
    }
  }

  // Gives out the same bytes, in base64, that `checkDeviceSignature` later compares with the
  // signed data.
  app.get<{ Querystring: { doc_id?: string } }>(at(SigningEndPoints.CryptoGetDocumentData), ({ query, company }, reply) =>
    reply.type('text/plain').send(dataOf(books().get(company.id, query.doc_id)).toString('base64')),
  );

  for (const path of [
    SigningEndPoints.getSignRutokenRest(),
    SigningEndPoints.getSignRutokenRest(true),
    SigningEndPoints.getSignRutokenRest(true, true),
  ]) {
    app.post<{ Body: VerifyDocDto }>(at(path), async ({ body, user, company }) => {
      const { document, certificate } = await checkDeviceSignature({ user, company }, body, false);
      // Unlike a signature by code, this one keeps its value, the bytes from the device.
      books().sign(document, { login: user.login, means: certificate.id, value: Buffer.from(body.signedData).toString('base64') });
      return finish([document], user, body.afterSign);
    });
  }
  app.post<{ Body: VerifyDocDto }>(at(SigningEndPoints.getDeleteSignRest()), async ({ body, user, company }) => {
    const { document } = await checkDeviceSignature({ user, company }, body, true);
    books().unsign(document, user.login);
    return {};
  });

  app.post<{ Body: { docType: string; means: SecurityTypes[] } }>('/sandbox/signing-rules', ({ body }) => {
    // Replaces the former rule for the type; the lists aren't merged.
    allowed.value.set(body.docType, body.means);
    return { ok: true };
  });

  function findCertificate({ user, company }: Asker, type: string, id?: string): BankCertificate {
    const means = toSecurityType(type.toUpperCase());
    // Searches the user's certificates for this company. The means in the path must fit the
    // certificate, so an id alone isn't enough.
    const certificate = certificates.of(user, company).find((one) => one.id === id && one.cryptoTypeCode === means);
    return certificate ?? refuse(403, 4035, 'Эта подпись вам не принадлежит');
  }

  /** Finds all documents or refuses them all, so that none is signed if one can't be. */
  function findDocuments(
    { user, company }: Asker,
    docs: SignDocumentDto['docs'],
    certificate: BankCertificate,
    isDelete: boolean,
  ): BankDocument[] {
    if (!docs?.length) refuse(400, 4000, 'Нет документов для подписи');
    return docs.map(({ id, docModule, docType }) => {
      const document = books().get(company.id, id);
      // The client's type and module must agree with the stored document, so a request can't pass
      // it off as another kind.
      if (document.type !== docType || document.module !== docModule) refuse(400, 4000, `Документ № ${document.number} другого типа`);
      refuseUnsignable(document, user, certificate, isDelete);
      return document;
    });
  }

  function refuseUnsignable(document: BankDocument, { login }: User, certificate: BankCertificate, isDelete: boolean): void {
    const name = `Документ № ${document.number}`;
    // A login has at most one signature on a document and can remove just its own.
    const isSigned = document.signatures.some((signature) => signature.login === login);
    if (books().isSent(document)) refuse(409, 4091, `${name} уже отправлен в банк`);
    if (isDelete && !isSigned) refuse(409, 4094, `${name} вами не подписан`);
    if (!isDelete && isSigned) refuse(409, 4094, `${name} вы уже подписали`);
    if (!mayMeans(document.type, certificate.cryptoTypeCode)) refuse(403, 4037, `${name} нельзя подписать этой подписью`);
  }

  function ask(user: User, certificate: BankCertificate, documents: BankDocument[], operation: string): SignChallengeDto {
    const type = certificate.cryptoTypeCode as SecurityTypes;
    const subject = describe(documents);
    // For other means `challenges` handles the code itself. For pay control the code is made here,
    // because the transactions need it too.
    if (!isPayControlType(type)) return { type, ...challenges.ask(user, operation, type, subject) };
    const password = bank.code();
    // One code serves the whole group: three documents give three transactions with the same
    // password. `expect` registers it, so typing the code works as well as confirming.
    const transactions = documents.map((document) => payControl.create(user, document, subject, password));
    return { type, ...challenges.expect(user, operation, type, password), transactions };
  }

  async function checkDeviceSignature(asker: Asker, body: VerifyDocDto, isDelete: boolean) {
    const document = books().get(asker.company.id, body?.id);
    const certificate = certificates.findBySerial(asker.user, body.certSerial);
    // Missing data become empty buffers, which fail the comparison below and lead to a refusal
    // instead of an exception.
    const [data, signature] = [Buffer.from(body.data ?? []), Buffer.from(body.signedData ?? [])];
    // The signature must have been made for the current content of the document.
    const isTrue = data.equals(dataOf(document)) && (await certificates.isSigned(certificate, data, signature));
    // The certificate must belong to the company of the request, even if the user also acts for
    // others.
    if (!isTrue || certificate?.companyId !== asker.company.id) refuse(403, 4034, `Подпись документа № ${document.number} не принята`);
    // Comes after the await, so it sees what other requests did to the document during the
    // verification.
    refuseUnsignable(document, asker.user, certificate, isDelete);
    return { document, certificate };
  }

  // Sends on request, and only if the whole group is fully signed. If one of two documents still
  // waits for a signature, neither is sent, while the new signatures stay.
  function finish(documents: BankDocument[], { login }: User, afterSign?: AfterSignActions): { status?: string } {
    if (afterSign !== AfterSignActions.SEND || !documents.every((document) => books().isSigned(document))) return {};
    for (const document of documents) books().send(document, login);
    return { status: AfterSignActions.SEND };
  }
});

/**
 * The bytes that count as the document's content. Signatures and status are left out, so signing
 * doesn't change them. The order of the fields matters: another order gives other bytes, and data
 * prepared earlier would no longer match.
 */
function dataOf({ id, companyId, type, number, body }: BankDocument): Buffer {
  return Buffer.from(JSON.stringify({ id, companyId, type, number, body }));
}
