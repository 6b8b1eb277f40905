/*
 * Runs the delete action of a counterparty against stubs, once for a user who agrees and once for
 * one who refuses. The question must carry the typed name with its angle brackets escaped, and the
 * status goes to the edit call only after consent.
 */
import { of } from 'rxjs';

import { ContragentActionTypes } from 'corvane/contragent/contragent-action-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { AppContragentActionService } from './app-contragent-action.service';

it.each([
  [true, ['delete']],
  [false, []],
])('deletes a counterparty only after a question that shows the name as it was typed: %s', (agrees, expected) => {
  const edited: unknown[] = [];
  const ask = vi.fn(() => of(agrees));
  const service = new AppContragentActionService(
    { url: '/cabinet/payments' } as never,
    { ask, showSuccess: () => undefined } as never,
    { edit: ({ status }: { status: string }) => of({ IsSuccess: edited.push(status) > 0 }) } as never,
    { instant: (text: string) => text } as never,
    {} as never,
  );
  service.handleContragentAction(ContragentActionTypes.delete, new ContragentModel({ id: 1, fullname: 'ООО «Рога <b> Копыта»' }));
  expect(ask).toHaveBeenCalledWith(expect.objectContaining({ text: 'Удалить контрагента ООО «Рога &lt;b&gt; Копыта»?' }));
  expect(edited).toEqual(expected);
});
