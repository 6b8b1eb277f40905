import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { SigningFormViewModel } from './signing-form.view-model';

it('takes no code for a rate that has run out, but leaves a signature on its way alone', () => {
  const document = { DocNumber: '1' } as DocumentBaseModel;
  const form = new SigningFormViewModel({ Document: {} } as never);
  const security = { Loading: true, unsubscribeFromChanges: () => undefined } as SecurityViewModel;
  form.Papers = [{ document, rows: [], content: '' }];
  form.setSecurityForm(security);
  form.refuseOverdue(document);
  expect([form.IsRefused, form.SecurityForm]).toEqual([false, security]);
  // The bank has refused the code.
  security.Loading = false;
  form.refuseOverdue(document);
  expect([form.IsRefused, form.SecurityForm]).toEqual([true, undefined]);
});
