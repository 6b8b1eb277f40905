/*
 * Checks when refuseOverdue() takes a document out of the signing. The same call is made twice on
 * one form: while the code is being sent nothing may change, and afterwards only the expired
 * document moves to Refused, with its renewal as the way out.
 */
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { SigningFormViewModel } from './signing-form.view-model';

it('accepts no code once the rate has expired, but doesn’t touch other documents or a signature that is being sent', () => {
  const document = { DocNumber: '1' } as DocumentBaseModel;
  // setExamination() reads Document.Ids, so Document has to be an object, even without ids.
  const form = new SigningFormViewModel({ Document: {} } as never);
  const security = { Loading: true, unsubscribeFromChanges: () => undefined } as SecurityViewModel;
  const other = { DocNumber: '2' } as DocumentBaseModel;
  const renewal = { title: 'Изменить', go: () => undefined };
  form.Papers = [document, other].map((one) => ({ document: one, rows: [], content: '', renewal }));
  form.setSecurityForm(security);
  form.refuseOverdue(document);
  expect([form.Papers.length, form.SecurityForm]).toEqual([2, security]);
  // The bank has refused the code.
  security.Loading = false;
  form.refuseOverdue(document);
  expect(form).toMatchObject({ Papers: [{ document: other }], Refused: [{ document, wayOut: renewal }], SecurityForm: undefined });
});
