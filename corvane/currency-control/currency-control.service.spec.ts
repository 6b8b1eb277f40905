/*
 * Checks CurrencyControlService against fakes: how a request for a statement of bank control fails
 * and is repeated, and how lists of documents are merged when the bank refuses some. The service
 * is built by hand, and each suite fakes only what its calls reach.
 */
import { firstValueFrom, NEVER, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { writeNameHeader } from 'corvane/core/http-requests/write-name-header';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CurrencyControlService } from './currency-control.service';

describe('the request for a statement of control', () => {
  const post = vi.fn();
  // The service's constructor subscribes to onEntitledPersonsListChange$, so this stream must
  // exist even here; NEVER keeps it silent.
  const service = new CurrencyControlService(
    { post } as never,
    {} as never,
    {} as never,
    {} as never,
    { onEntitledPersonsListChange$: NEVER } as never,
    {} as never,
  );
  const ask = () => firstValueFrom(service.sendBankControlStatement('701'));

  it('fails when the bank refuses it, whatever the status', async () => {
    // The request itself succeeds. The error sits in the body, and readAnswer() in the service
    // turns it into a failure.
    post.mockReturnValueOnce(of({ Data: { errorCode: 4002, errorText: 'Контракт снят с учёта' } }));
    await expect(ask()).rejects.toMatchObject({ ErrorText: 'Контракт снят с учёта' });
  });

  it('reuses the request when it is repeated after a lost answer', async () => {
    // The first call fails and the later ones succeed.
    post.mockReturnValueOnce(throwError(() => ErrorModel.create('Нет связи'))).mockReturnValue(of({ Data: {} }));
    await expect(ask()).rejects.toBeInstanceOf(ErrorModel);
    await ask();
    await ask();
    // The mock is shared with the test above, so only the last three calls are compared. The retry
    // must carry the same name as the lost request, while the same body sent after a success gets
    // a new one.
    const [lost, repeated, next] = post.mock.calls.slice(-3).map(([, , { headers }]) => headers.get(writeNameHeader));
    expect([repeated === lost, next === lost]).toEqual([true, false]);
  });
});

describe('the documents of currency control', () => {
  const { dealpass_change_181: change, inq_conf_181: certificate, inq_curr_181: information } = DocumentTypes;
  const ask = (refused: DocumentTypes[]) => {
    const getDocuments = ({ doc_type: type }: { doc_type: DocumentTypes }, isVisual: boolean) => {
      if (refused.includes(type)) return throwError(() => ErrorModel.create('Сбой'));
      // Only the list for the eye contains these.
      return of(type === information && isVisual ? [{ Id: '7' }] : []);
    };
    const persons = { onEntitledPersonsListChange$: NEVER };
    const service = new CurrencyControlService(
      {} as never,
      {} as never,
      { getDocuments } as never,
      {} as never,
      persons as never,
      {} as never,
    );
    // Without a contract number nothing is filtered out, so the fake document needs only an Id.
    return firstValueFrom(service.getDocumentsAbout(undefined, [change, certificate, information]));
  };

  it('are shown also when the bank refuses one of their lists', async () => {
    const found = await ask([change]);
    expect([found.map(({ Id }) => Id), found.isPartial]).toEqual([['7'], true]);
    expect((await ask([])).isPartial).toBe(false);
    // The two other lists are empty, so nothing is left to show and the failure is thrown.
    await expect(ask([information])).rejects.toMatchObject({ ErrorText: 'Сбой' });
  });
});
