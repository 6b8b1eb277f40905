/*
 * Runs the real CryptoFormManagerService and CryptoService against a fake token, fake modals and a
 * mocked request, and checks what the user is told and what is sent. Everything is built anew
 * before each test. The stubs read `answer`, `certificates`, `claims` and `token.devices` at the
 * moment they are called, so a test sets these first and then calls the manager. A finished form
 * goes in through `fillForm`, the user's part in the modal is played by `enterPin`, and `outcome`
 * makes one comparable value of a result or an error.
 */
import { asapScheduler, defaultIfEmpty, firstValueFrom, NEVER, Observable, of, scheduled, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { FakeModals } from 'corvane/security/confirmation/fake-modals.testing';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibModel } from 'corvane/security/crypto/crypto-lib.model';
import { AddPseFormViewModel } from 'corvane/security/crypto/forms/add-pse-form.view-model';
import { CryptoLoginViewModel } from 'corvane/security/crypto/forms/crypto-login.view-model';
import { CryptoProviderCreateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-create-csr.view-model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { CryptoFormManagerService } from './crypto-form-manager.service';
import { CryptoService } from 'corvane/security/crypto/request/crypto.service';
import { DeviceModel } from 'corvane/security/crypto/request/device.model';
import { SendCertRequestModel } from 'corvane/security/crypto/request/send-cert-request.model';
import { TokenSessionService } from 'corvane/security/crypto/request/token-session.service';

keepOptions(SecurityModuleOptions.Instance);

const pin = '12345678';
const type = SecurityTypes.AKTIV_RUTOKEN;
/**
 * The error of a token that isn't logged in: `createRequest` gives it until `login` has got the
 * right PIN.
 */
const notOpen = ErrorModel.create('', ApplicationErrors.CryptoProviderNotLoggedIn);

/** A token that makes no request before it has got the right PIN. */
class FakeToken {
  /**
   * A wrong PIN sets this back to false as well. Tests also clear it by hand, to play a token that
   * has lost its login without a log-out.
   */
  isOpen = false;
  /**
   * Holds refused PINs too, in the order of the attempts, so its length is the number of logins
   * that reached the token.
   */
  readonly pins: string[] = [];
  readonly signed: string[] = [];
  devices = [new DeviceModel('A', 'Рутокен A', 'A')];

  getDevices = () => of(this.devices);
  login = (_id: string, tried: string) => {
    this.pins.push(tried);
    this.isOpen = tried === pin;
    return this.isOpen ? of(undefined) : throwError(() => ErrorModel.create('Неверный PIN-код'));
  };
  logout = () => {
    this.isOpen = false;
    return of(undefined);
  };
  changePin = () => of(undefined);
  addDevice = (device: DeviceModel) => of(device);
  createRequest = () => (this.isOpen ? of('MAA=') : throwError(() => notOpen));
  /**
   * The beginning is noted at the call and the end only when the result comes, so two calls that
   * overlap leave two beginnings in a row.
   */
  sign = (_id: string, _serial: string, data: string) => {
    this.signed.push(`begin ${data}`);
    // The answer has to come later than the subscription. If it came at once, one operation would
    // be over before the next could begin, and the test of their order would prove nothing.
    return new Observable<string>((listener) =>
      scheduled([0], asapScheduler).subscribe(() => {
        this.signed.push(`end ${data}`);
        listener.next(data);
        listener.complete();
      }),
    );
  };
}

describe('requesting a certificate', () => {
  let token: FakeToken;
  let modals: FakeModals;
  let events: GlobalEventService;
  let crypto: CryptoService;
  let manager: CryptoFormManagerService;
  let answer: unknown;
  let certificates: Partial<CertificateModel>[];
  let claims: string[];
  const sent = vi.fn();
  const changed = vi.fn();

  beforeEach(() => {
    token = new FakeToken();
    modals = new FakeModals();
    events = new GlobalEventService();
    answer = { id: '77' };
    certificates = [];
    claims = [];
    // `mockReset` drops the implementation along with the recorded calls, so it is given again. It
    // reads `answer` for each request, which lets a test change the reply between two of them.
    sent.mockReset().mockImplementation(() => of({ Data: answer }));
    const request = { postLocked: sent, getLocked: () => of({ Data: {} }) };
    // The session service listens to the same `events` object on which the tests fire the log-out.
    crypto = new CryptoService(request as never, { getProvider: () => of(token) } as never, new TokenSessionService(events));
    // In the last argument each text of `claims` becomes a document with that status, and
    // `changed` records the updates that the manager announces.
    manager = new CryptoFormManagerService(
      modals.asService,
      crypto,
      { getCryptoServicesList: () => of(certificates) } as never,
      {} as never,
      { component: class {} as never },
      null,
      { getDocumentVisualList: () => of(claims.map((Status) => ({ Status: { Status } }))), updateDocument: changed } as never,
    );
  });

  // The provider is taken from the form's own `CryptoLibs`, which `initialize` has filled, so that
  // call comes first. The devices are those that the token has now: a test that changes them does
  // so before it calls this.
  const fillForm = () => {
    const form = new CryptoProviderCreateCSRViewModel();
    form.initialize([new CryptoLibModel('Рутокен', type, '1')], false);
    const subject = {
      Company: 'ООО',
      City: 'Москва',
      Region: 'Москва',
      CountryCode: 'RU',
      Inn: '7707083893',
      Ogrn: '1',
      FullName: 'Орлов',
      Email: 'a@b.ru',
    };
    form.fromModel(Object.assign(new SendCertRequestModel(), { CSRData: subject }));
    form.setFormValue('Provider', form.CryptoLibs[0]);
    form.setDevices(token.devices);
    return form;
  };
  // The modal opens only after the token has refused a request, hence the wait. The code is
  // written into the view model before the submit, which itself carries no value.
  const enterPin = async (code: string) => {
    await vi.waitFor(() => expect(modals.isOpen).toBe(true));
    (modals.view.data as CryptoLoginViewModel).setFormValue('Code', code);
    modals.view.submit.next(undefined);
  };
  // An error becomes its text. A stream that ends without a value makes `firstValueFrom` reject,
  // so it gives a text here, too.
  const outcome = (work: Observable<unknown>) => firstValueFrom(work).catch(String);

  it('asks for the PIN until it is right, sends once, and asks no more', async () => {
    const form = fillForm();
    const id = firstValueFrom(manager.createCSR(form));
    // This call comes while the first one is still waiting for its PIN. The single call of `sent`
    // below shows that it sends no request of its own.
    expect(await Promise.race([outcome(manager.createCSR(form)), Promise.resolve('nothing')])).toBe('nothing');
    await enterPin('00000000');
    // The modal stays open after a wrong PIN, so the wait inside `enterPin` would pass at once;
    // the error shows that the first attempt is over.
    await vi.waitFor(() => expect(modals.errors).toHaveLength(1));
    await enterPin(pin);
    expect(await id).toBe('77');
    expect(sent).toHaveBeenCalledTimes(1);
    expect(sent.mock.calls[0][1]).toMatchObject({ cryptoId: '1', deviceId: 'A', subjectType: 'LEGAL_ENTITY_EMPLOYEE' });
    expect([form.Loading, modals.isOpen]).toEqual([false, false]);
    expect(changed.mock.calls).toEqual([[{ id: '77', docType: 'cert_req' }]]);

    // The token wants a PIN again, but the accepted one is remembered: `pins` gets a third entry
    // while the number of modals stays 1.
    token.isOpen = false;
    // The refusal comes inside a successful response, so it has to be recognised by the content of
    // `Data`.
    answer = { errorCode: 5, errorText: 'Банк отказал' };
    expect(await outcome(manager.createCSR(form))).toBe('Банк отказал');
    expect([modals.shown.length, token.pins]).toEqual([1, ['00000000', pin, pin]]);
  });

  it('ends when the user gives no PIN', async () => {
    const byButton = outcome(manager.createCSR(fillForm()));
    await vi.waitFor(() => expect(modals.isOpen).toBe(true));
    modals.view.cancel.next(undefined);
    expect(await byButton).toBe('Ввод PIN-кода отменён');
    const byClosing = outcome(manager.createCSR(fillForm()));
    await vi.waitFor(() => expect(modals.isOpen).toBe(true));
    modals.closeByUser();
    expect(await byClosing).toBe('Ввод PIN-кода отменён');
  });

  // The form below is put up by hand. When the PIN has been accepted, only the PIN's modal may go:
  // `shown` falls from two entries back to that form.
  it('leaves the form open over which it has asked for the PIN', async () => {
    modals.showModal();
    modals.isOpen = true;
    const form = modals.view;
    const id = outcome(manager.createCSR(fillForm()));
    await vi.waitFor(() => expect(modals.shown).toHaveLength(2));
    await enterPin(pin);
    expect(await id).toBe('77');
    expect([modals.isOpen, modals.shown]).toEqual([true, [form]]);
  });

  // The cases are functions because the table is evaluated before `beforeEach` has made the
  // manager, the service and the events. In the first case the closed token is tried with 'old',
  // which differs from `pin`; the refusal ends the request without opening a modal.
  it.each([
    ['its refusal', () => manager.createCSR(fillForm())],
    ['its change', () => crypto.changePin({ DeviceId: 'A', OldPin: pin, NewPin: '1', Type: type })],
    ['the log-out', () => of(events.unauthorizationEvent())],
  ])('forgets the PIN after %s', async (_, end) => {
    crypto.savePin('old', 'A');
    // PINs are kept by device: the one saved for 'A' isn't given out for 'B'.
    expect([crypto.loadPinCode('A'), crypto.loadPinCode('B')]).toEqual(['old', undefined]);
    await outcome(end());
    expect(crypto.loadPinCode('A')).toBeUndefined();
    expect(modals.shown).toEqual([]);
  });

  it('lets the next user log in though a token has not answered the log-out', async () => {
    vi.useFakeTimers();
    const unlock = () => void outcome(crypto.loginCryptoProvider({ DeviceId: 'A', Pin: pin, Type: type }));
    unlock();
    // Lets the first login finish, so that there is an open token to log out.
    await vi.advanceTimersByTimeAsync(0);
    // From here the log-out neither completes nor fails. The second login can reach the token only
    // if the wait for it is given up, which has to happen within the 5 seconds below.
    token.logout = () => NEVER;
    events.unauthorizationEvent();
    unlock();
    await vi.advanceTimersByTimeAsync(5000);
    expect(token.pins).toEqual([pin, pin]);
    vi.useRealTimers();
  });

  it('has the token do one operation at a time', async () => {
    const model = { Type: type, DeviceId: 'A', CertificateSerial: '1' } as never;
    // Both are subscribed before either has ended. Without a queue the second beginning would come
    // right after the first.
    await Promise.all(['one', 'two'].map((data) => firstValueFrom(crypto.signData(model, data, true))));
    expect(token.signed).toEqual(['begin one', 'end one', 'begin two', 'end two']);
  });

  it.each([
    [0, 'Токен не найден. Подключите его к телефону'],
    [2, 'Подключено несколько токенов. Оставьте один'],
  ])('wants exactly one token, not %i', async (count, text) => {
    // Set before `fillForm`, which hands the token's devices to the form.
    token.devices = Array.from({ length: count }, (_, index) => new DeviceModel(String(index), '', String(index)));
    const form = fillForm();
    expect(await outcome(manager.setupCSRForm(form, type))).toBe(text);
    // The form must be usable again after the error, so that the user can plug in a token and
    // retry.
    expect(form.Loading).toBe(false);
  });

  // Claims in 'rejected' or 'end' don't stand in the way, while one in 'new' does, even beside a
  // finished one. Of the certificates only one with `IsCrypto` counts.
  it.each([
    [[], ['rejected', 'end'], true],
    [[], ['end', 'new'], false],
    [[{ IsCrypto: true }], [], false],
    [[{ IsCrypto: false }], [], true],
  ])('with the certificates %j and claims %j another may be asked for: %s', async (owned, statuses, expected) => {
    [certificates, claims] = [owned, statuses];
    SecurityModuleOptions.setOptions({ cryptoLib: { checkClaimsForCreateCrypto: true } });
    expect(await firstValueFrom(manager.checkCreateEnabled())).toBe(expected);
  });

  // The limit lies between 31 and 30 calendar days before the end: 28 February is too early, 1
  // March is not. A certificate that has already ended may still be renewed.
  it.each([
    ['2026-02-28', false],
    ['2026-03-01', true],
    ['2026-04-15', true],
  ])('on %s a certificate that ends on 31 March may be renewed: %s', async (today, expected) => {
    // Only `Date` is faked, so timers go on as usual. Both this time and `ValidTo` have no zone
    // and are read as local, which makes the result the same in every zone.
    vi.useFakeTimers({ now: new Date(`${today}T23:00`), toFake: ['Date'] });
    certificates = [Object.assign(new CertificateModel(), { IsCrypto: true, ValidTo: new Date('2026-03-31T10:00') })];
    SecurityModuleOptions.setOptions({ cryptoLib: { checkClaimsForRegenCrypto: true } });
    expect(await firstValueFrom(manager.checkRegenerateEnabled())).toBe(expected);
    expect(manager.checkCertValidDate(certificates[0] as CertificateModel)).toBe(expected);
    vi.useRealTimers();
  });

  it('adds a key container and chooses it', async () => {
    const form = fillForm();
    form.CryptoLib = new CryptoLibModel('Файлы', SecurityTypes.WEB_MESSAGE_PRO, '3');
    const add = (options: object) => {
      Object.assign(manager, { _options: options });
      // The user's cancelling ends the stream without a value; the default tells this apart from
      // an error.
      return outcome(manager.addPse(form).pipe(defaultIfEmpty('given up')));
    };
    expect(await Promise.race([add({}), Promise.resolve('nothing')])).toBe('nothing');

    const view = { addPseFormComponent: class {} };
    const left = add(view);
    // No path has been entered yet, so this submit adds nothing and the form goes on waiting until
    // the cancel.
    modals.view.submit.next(undefined);
    expect(form.Loading).toBe(true);
    modals.view.cancel.next(undefined);
    expect([await left, form.Loading, modals.isOpen]).toEqual(['given up', false, false]);

    const added = add(view);
    (modals.view.data as AddPseFormViewModel).setFormValue('PsePath', 'C:\\keys');
    modals.view.submit.next(undefined);
    await added;
    // A container has no name or serial of its own here: its path serves for all three values of
    // the device.
    expect(form.toModel().Device).toEqual(new DeviceModel('C:\\keys', 'C:\\keys', 'C:\\keys'));
    expect([form.Loading, modals.isOpen]).toEqual([false, false]);
  });
});
