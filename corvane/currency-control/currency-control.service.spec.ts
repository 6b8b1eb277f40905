import { firstValueFrom, NEVER, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { writeNameHeader } from 'corvane/core/http-requests/write-name-header';
import { CurrencyControlService } from './currency-control.service';

describe('the request for a statement of control', () => {
  const post = vi.fn();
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
    post.mockReturnValueOnce(of({ Data: { errorCode: 4002, errorText: 'Контракт снят с учёта' } }));
    await expect(ask()).rejects.toMatchObject({ ErrorText: 'Контракт снят с учёта' });
  });

  it('reuses the request when it is repeated after a lost answer', async () => {
    post.mockReturnValueOnce(throwError(() => ErrorModel.create('Нет связи'))).mockReturnValue(of({ Data: {} }));
    await expect(ask()).rejects.toBeInstanceOf(ErrorModel);
    await ask();
    await ask();
    const [lost, repeated, next] = post.mock.calls.slice(-3).map(([, , { headers }]) => headers.get(writeNameHeader));
    expect([repeated === lost, next === lost]).toEqual([true, false]);
  });
});
