/*
 * Runs ConfirmationManagerService against a fake modal service and a scripted confirmation
 * service, and compares what each stream emits with what the modals show. The shared variables are
 * reset before each test; the stubs read them when they are called, so a test sets its bank
 * answers or type first and builds the manager afterwards. The user's part is played by pushing
 * into the subjects of the last shown view. The cases cover the code form, warnings, PayControl
 * and the layer whose answer the caller checks.
 */
import { firstValueFrom, Observable, of, Subject, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { TransactionState, TransactionStateTypes } from 'corvane/pay-control/transaction-state';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { ConfirmationManagerService } from './confirmation-manager.service';
import { ConfirmResultDto, confirmationResultToConfirmModel, confirmationTypeResponseToSecurityModel } from './confirmation-mapping';
import { ConfirmationModel } from './confirmation.model';
import { IConfirmationOptions } from './confirmation.options';
import { ConfirmationService } from './confirmation.service';
import { ConfirmationViewModel } from './confirmation.view-model';
import { FakeModals } from './fake-modals.testing';

/** Records the values and the end of a stream. */
function follow<T>(stream: Observable<T>): string[] {
  // The same array is returned and goes on growing, so a test can compare it again after later
  // user actions.
  const events: string[] = [];
  stream.subscribe({
    // String() keeps empty values visible: null is recorded as "null" and undefined as
    // "undefined", which tells an emitted empty value from plain completion.
    next: (value) => events.push(value instanceof ConfirmationViewModel ? 'confirmed' : String(value)),
    error: (error: ErrorModel) => events.push(`failed: ${error.ErrorText}`),
    complete: () => events.push('end'),
  });
  return events;
}

describe('ConfirmationManagerService', () => {
  let modals: FakeModals;
  let type: string;
  let answers: Observable<ConfirmResultDto>[];
  let restarts: boolean[];
  let sent: string[];

  // Builds a manager around the current `modals`. Without the argument the PayControl service is
  // null, as in a front end that lacks this module.
  const manager = (payControl?: Observable<TransactionState>) =>
    new ConfirmationManagerService(
      modals.asService,
      {
        getConfirmationModel: (id?: string, restart?: boolean) => {
          restarts.push(Boolean(restart));
          // The current call is already counted here, so the opening request is 1, the first
          // refresh is 2, and a second refresh is 3 and fails.
          return restarts.length === 3
            ? throwError(() => ErrorModel.create('Нет связи'))
            : of(confirmationTypeResponseToSecurityModel(new ConfirmationModel(id), { type, text: 'Код отправлен' }));
        },
        sendConfirmation: (model: ConfirmationModel) => {
          // The input is recorded before the answer is mapped, because mapping a result sets Input
          // to an empty string on this same model.
          sent.push(model.SecurityModel.Input);
          // Each subscription takes the next scripted answer. With an empty queue nothing is
          // subscribed, and the request stays pending without a value, an error or an end.
          return new Observable<ConfirmationModel>((listener) =>
            answers.shift()?.subscribe({
              next: (result) => listener.next(confirmationResultToConfirmModel(model, result)),
              error: (error) => listener.error(error),
              complete: () => listener.complete(),
            }),
          );
        },
      } as Partial<ConfirmationService> as ConfirmationService,
      new SecurityFormManagerService(null),
      { payControlService: payControl ? { comfirmTransfer: () => payControl } : null },
      {} as IConfirmationOptions,
    );
  // Types a code into the last shown view and submits it. A view must have been shown already,
  // since its view model is read from there; it is returned for later checks.
  const enter = (code: string) => {
    const viewModel = modals.view.data as ConfirmationViewModel;
    viewModel.SecurityForm?.setFormValue('Code', code);
    modals.view.submit.next(undefined);
    return viewModel;
  };

  beforeEach(() => {
    modals = new FakeModals();
    type = 'NOTIFY';
    [answers, restarts, sent] = [[], [], []];
  });

  it('asks for the code until the right one is entered', () => {
    // The values are texts, as the bank may send them: "false" must not count as success, and "2"
    // must become the number 2.
    answers = [of({ success: 'false', message: 'Неверный код', leftAttempts: '2' }), of({ success: 'true' })];
    const events = follow(manager().openConfirm('5'));
    const viewModel = enter('1111');
    // A wrong code is not an error of the stream: nothing is emitted and the form stays open for
    // another try.
    expect([events, modals.isOpen]).toEqual([[], true]);
    expect(viewModel.SecurityForm).toMatchObject({ Message: 'Неверный код', LeftAttempts: 2, Loading: false });
    // The rejected code must be gone, so that the next try starts from an empty field.
    expect(viewModel.SecurityForm?.getFormValue('Code')).toBeFalsy();

    enter('2222');
    expect([events, modals.isOpen, sent]).toEqual([['confirmed', 'end'], false, ['1111', '2222']]);
  });

  it('sends one answer after two taps, and leaves the view open if the caller wants it', () => {
    // A subject holds the answer back, so the second tap arrives while the first request is still
    // running.
    const answer = new Subject<ConfirmResultDto>();
    answers = [answer];
    // The third argument, false, leaves closing the view to the caller; the last check therefore
    // expects an open modal even after success.
    const events = follow(manager().openConfirm('5', null, false));
    enter('1111');
    modals.view.submit.next(undefined);
    answer.next({ success: 'true' });
    answer.complete();
    expect([sent, events, modals.isOpen]).toEqual([['1111'], ['confirmed', 'end'], true]);
  });

  // In the first row the bank sends no message, and the count 0 alone turns a wrong code into a
  // final failure. In the second, the error of the request itself reaches the caller with its own
  // text.
  it.each([
    ['no attempt is left', of({ success: 'false', leftAttempts: 0 }), 'failed: Заблокирован'],
    ['the answer is lost', throwError(() => ErrorModel.create('Нет связи')), 'failed: Нет связи'],
  ])('fails and closes when %s', (_, answer, expected) => {
    answers = [answer];
    const events = follow(manager().openConfirm('5'));
    enter('1111');
    expect([events, modals.isOpen]).toEqual([[expected], false]);
  });

  it('accepts the right code also at the last attempt', () => {
    // Zero attempts together with success must still confirm, so the count may matter only after
    // the success flag has been looked at.
    answers = [of({ success: 'true', leftAttempts: 0 })];
    const events = follow(manager().openConfirm('5'));
    enter('1111');
    expect(events).toEqual(['confirmed', 'end']);
  });

  it.each(['view', 'modal'])('completes without a value when the user closes the %s', (where) => {
    const events = follow(manager().openConfirm('5'));
    // The two ways differ in what they prove: the fake's closeByUser clears isOpen itself, while
    // after the view's `close` only the manager can have closed the modal.
    if (where === 'view') modals.view.close.next(undefined);
    else modals.closeByUser();
    expect([events, modals.isOpen]).toEqual([['end'], false]);
  });

  it('shows a new code, and keeps the former one when the request fails', () => {
    follow(manager().openConfirm('5'));
    const viewModel = modals.view.data as ConfirmationViewModel;
    // The first form is captured before the refresh, because the view model's SecurityForm
    // property is about to be replaced.
    const [first, refreshFailed] = [viewModel.SecurityForm, vi.fn()];
    modals.view.refresh.next(undefined);
    const second = viewModel.SecurityForm;
    // The listener goes on the second form, which is the one on screen when the third request
    // fails.
    second?.OnRefreshFailed.subscribe(refreshFailed);
    modals.view.refresh.next(undefined);

    // Only the opening request goes without restart; both refreshes ask for a new code.
    expect(restarts).toEqual([false, true, true]);
    expect([first === second, viewModel.SecurityForm === second]).toEqual([false, true]);
    // The failure is reported once to the form and once as a modal error, and the form stays
    // usable: open and no longer loading.
    expect([refreshFailed.mock.calls.length, modals.errors.length, modals.isOpen, viewModel.Loading]).toEqual([1, 1, true, false]);
  });

  it('shows nothing when the bank needs no confirmation', () => {
    // The stub reads `type` when the manager asks for the model, so changing it here, before
    // openConfirm, is early enough.
    type = 'NONE';
    expect(follow(manager().openConfirm('5'))).toEqual(['confirmed', 'end']);
    expect(modals.shown).toEqual([]);
  });

  describe('with warnings', () => {
    const refusal = (fields: object) => throwError(() => Object.assign(new ErrorModel(), fields));
    const model = { IgnoreWarnings: false };
    // Simulates an operation that is refused until it is called with IgnoreWarnings set, so a
    // success proves that it was repeated with the flag.
    const request = (warning: object) => (asked: typeof model) => (asked.IgnoreWarnings ? of('отправлен') : refusal(warning));
    // `model` is created once for this whole block, so a flag set in one test would otherwise let
    // the next one succeed without any warning.
    beforeEach(() => (model.IgnoreWarnings = false));

    it('asks and repeats the operation', async () => {
      const events = follow(manager().handleWarnings(request({ WarningText: 'Дубль\r\nВыходной\nЛимит' }), model));
      // Lets promise callbacks that are already queued run before the view is used.
      await Promise.resolve();
      // Both kinds of line break separate warnings, and no carriage return may stay at the end of
      // "Дубль".
      expect(modals.view.data).toEqual(['Дубль', 'Выходной', 'Лимит']);
      modals.view.submit.next(undefined);
      expect([events, modals.isOpen]).toEqual([['отправлен', 'end'], false]);
    });

    it.each([
      [true, 'cancel', ['null', 'end']],
      [true, 'close', ['null', 'end']],
      [false, 'cancel', ['end']],
    ])('with the wish to know of a cancel (%s), yields this after a %s', async (checkCancel, way, expected) => {
      const events = follow(manager().handleWarnings(request({ WarningText: 'Дубль' }), model, checkCancel));
      await Promise.resolve();
      if (way === 'cancel') modals.view.cancel.next(undefined);
      else modals.closeByUser();
      // A refusal must also leave the flag unset; otherwise a later attempt with this model would
      // skip the question.
      expect([events, model.IgnoreWarnings]).toEqual([expected, false]);
    });

    it('passes an error on', () => {
      // When an error text comes together with a warning, the error wins: no question is shown and
      // the caller gets the failure.
      const events = follow(manager().handleWarnings(request({ WarningText: 'Дубль', ErrorText: 'Счёт закрыт' }), model));
      expect([events, modals.shown]).toEqual([['failed: Счёт закрыт'], []]);
    });
  });

  describe('in the PayControl application', () => {
    const state = (State: TransactionStateTypes, StateDescription?: string) => ({ State, StateDescription });

    it('waits for the decision', () => {
      const states = new Subject<TransactionState>();
      const events = follow(manager(states).confirmPayControl({}, true));
      // A sent push is only progress: it shows a message, but the stream neither emits nor ends.
      states.next(state(TransactionStateTypes.pushSent));
      expect([events, modals.successes]).toEqual([[], ['Push уведомление отправлено']]);
      states.next(state(TransactionStateTypes.confirmed));
      // The subject of states is never completed here, so the end must come from the manager's own
      // reaction to the confirmed state.
      expect(events).toEqual(['undefined', 'end']);
    });

    // The first row fails with the description in the declined state; the second has no PayControl
    // service, and the error names the module.
    it.each([
      [of(state(TransactionStateTypes.declined, 'Отказ клиента')), 'failed: Отказ клиента'],
      [undefined, 'failed: Module corvane/pay-control not found'],
    ])('fails with the reason', (states, expected) => {
      expect(follow(manager(states).confirmPayControl({}, true))).toEqual([expected]);
    });
  });

  it('leaves an open view to a caller who checks the answer', async () => {
    const confirmation = confirmationTypeResponseToSecurityModel(new ConfirmationModel('5'), { type: 'KSK' });
    const renewed = confirmationTypeResponseToSecurityModel(new ConfirmationModel('6'), { type: 'NOTIFY' });
    const renew = vi.fn(() => of(renewed));
    const layers: unknown[] = [];
    const [ended, work] = [vi.fn(), manager().showConfirmationLayer(confirmation, renew)];
    work.subscribe({ next: (layer) => layers.push(layer), complete: ended });
    // Two turns of the microtask queue pass before the layer is expected, so the checks depend on
    // how many promise steps showing it takes.
    await Promise.resolve();
    await Promise.resolve();
    expect(layers).toMatchObject([{ model: { DocumentId: '5', SecurityForm: { TypeCode: 'KSK' } } }]);
    modals.view.refresh.next(undefined);
    const viewModel = modals.view.data as ConfirmationViewModel;
    // A refresh replaces more than the code: both the type and the document id now come from the
    // model that `renew` returned.
    expect([viewModel.SecurityForm?.TypeCode, viewModel.toModel().DocumentId]).toEqual(['NOTIFY', '6']);
    modals.view.close.next(undefined);
    expect([ended.mock.calls.length, modals.isOpen]).toEqual([1, false]);

    // The form still closes after the caller has unsubscribed.
    await firstValueFrom(manager().showConfirmationLayer(confirmation, renew));
    // firstValueFrom unsubscribes after the first layer, so this close is handled without any
    // subscriber.
    modals.view.close.next(undefined);
    expect(modals.isOpen).toBe(false);
  });
});
