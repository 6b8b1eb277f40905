/*
 * Lets a user confirm a document and follow or withdraw an operation in the confirmation
 * application. The client first asks for a challenge on a document, then posts the result, and
 * both steps meet in one Challenges object under a key made from the document's id. PayControl
 * holds the operations of the application. The sandbox routes act on the same two objects, so a
 * decision made there shows up in the next status request.
 */
import type { ConfirmDataDto, ConfirmRequestDto, ConfirmResultDto } from 'corvane/security/confirmation/confirmation-mapping';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { ConfirmationEndPoints } from 'corvane/security/options/confirmation.end-points';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { SigningEndPoints } from 'corvane/signing/signing.end-points';
import { documentsOf } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { Challenges, describe, toResult } from '../signing/challenges';
import { PayControl } from '../signing/pay-control';

/** Operations that the user must confirm by a code or in the confirmation application. */
export default feature('confirmations', ({ app, bank, at }) => {
  const challenges = new Challenges(bank);
  const payControl = new PayControl(bank);

  app.get<{ Querystring: { id?: string } }>(at(SigningEndPoints.GetPaycontrolTransactionStatus), ({ query, user }) => ({
    status: payControl.find(user, query.id)?.status ?? refuse(404, 4042, 'Операция не найдена'),
  }));
  app.post<{ Body: { certId?: string; docId?: string } }>(
    at(SecurityModuleOptions.Instance.EndPoints.PaycontrolDeclineTransaction),
    ({ body, user }) => {
      // A withdrawal that comes too late is reported as an error code in an ordinary reply, not as
      // a refusal.
      const isWithdrawn = payControl.withdraw(user, body?.docId);
      return isWithdrawn ? {} : { errorCode: 4093, errorText: 'Операция уже подтверждена в приложении PayControl' };
    },
  );

  app.get<{ Querystring: { doc_id?: string; restart?: string } }>(
    at(ConfirmationEndPoints.GetConfirmationTypes),
    ({ query, user, company }): ConfirmDataDto => {
      const document = documentsOf(bank).get(company.id, query.doc_id);
      // A blocked user is stopped before a new challenge is made; the route that takes the answer
      // repeats this test.
      challenges.refuseBlocked(user);
      const type = SecurityTypes.NOTIFY;
      // The key for document 12 is 'confirm/12', and the route below must build the same one to
      // find this challenge. The last argument is false only when restart is exactly 'true'.
      return { type, ...challenges.ask(user, `confirm/${document.id}`, type, describe([document]), query.restart !== 'true') };
    },
  );
  app.post<{ Body: ConfirmRequestDto }>(at(ConfirmationEndPoints.ConfirmationRequest), ({ body, user, company }): ConfirmResultDto => {
    const document = documentsOf(bank).get(company.id, body?.docId);
    challenges.refuseBlocked(user);
    return toResult(challenges.check(user, `confirm/${document.id}`, body.type!, body.result));
  });

  /** For journeys and tests by hand: the user's phone with the confirmation application, and their card of one-time keys. */
  app.get('/sandbox/paycontrol', () => payControl.pending);
  // Anything but 'confirm' counts as a decline. The id may be left out and is then passed on as
  // undefined.
  app.post<{ Body: { decision: 'confirm' | 'decline'; id?: string } }>('/sandbox/paycontrol', ({ body }) =>
    payControl.decide(body.decision === 'confirm', body.id),
  );
  // Without a login the card of the user 'demo' is shown.
  app.get<{ Querystring: { login?: string } }>('/sandbox/keys', ({ query }) => challenges.card(query.login ?? 'demo'));
  app.post('/sandbox/expire-codes', () => {
    challenges.expireAll();
    return { ok: true };
  });
});
