/*
 * Keeps one save open with a subject that answers late, and checks that the service refuses to
 * read a file until that save has ended.
 */
import { firstValueFrom, of, Subject } from 'rxjs';

import { AccountModel } from 'corvane/products/core/models/account.model';
import type { CompanyWork } from 'corvane/user/company-notices.service';
import { DocumentPaymentOrderModel } from '../document-payment-order.model';
import { PaymentImportService } from './payment-import.service';

it('reads no file while the payments of another one are being saved, as the bank would get them twice', async () => {
  const answer = new Subject<object>();
  const service = new PaymentImportService(
    { getAccounts: () => of([new AccountModel()]) } as never,
    { saveDocument: () => answer } as never,
    { updateDocument: () => undefined } as never,
    { getOrganization: () => of({}) } as never,
  );
  const work = { act: <T>(deed: () => T) => deed() } as CompanyWork;
  const read = () => firstValueFrom(service.read(new File(['?'], 'kl_to_1c.txt')));

  // firstValueFrom subscribes at once, so the service already counts as saving when the read
  // follows.
  const saving = firstValueFrom(service.save([new DocumentPaymentOrderModel()], work));
  await expect(read()).rejects.toMatchObject({ ErrorText: expect.stringContaining('ещё загружаются') });
  answer.next({});
  answer.complete();
  expect(await saving).toEqual([]);
  // The text '?' lacks the exchange header, so an allowed read ends in undefined before it needs
  // the history.
  expect(await read()).toBeUndefined();
});
