/*
 * Tests the forms for requesting and renewing certificates, and those for a token's PIN. The
 * request forms choose their first entry by a timer, so the tests run on fake timers and move them
 * forward by 100 ms before they look at the result. The helper open takes the form for a new
 * certificate through its steps in order: create, initialize, load the model, wait.
 */
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibModel } from 'corvane/security/crypto/crypto-lib.model';
import { DeviceModel } from 'corvane/security/crypto/request/device.model';
import { SendCertRequestModel } from 'corvane/security/crypto/request/send-cert-request.model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { CertificateLogInViewModel } from 'corvane/other-front-ends/security/crypto/forms/certificate-log-in.view-model';
import { ChangePinViewModel } from './change-pin.view-model';
import { CryptoProviderCreateCSRViewModel } from './crypto-provider-create-csr.view-model';
import { CryptoProviderRegenerateCSRViewModel } from './crypto-provider-regenerate-csr.view-model';
import { SubjectTypes } from './subject-types';

// Tests below change the options on this shared instance, which must not affect the tests after
// them.
keepOptions(SecurityModuleOptions.Instance);

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

describe('the request for a new certificate', () => {
  // The company's name is longer than the 64 characters allowed, and Email is absent, so one
  // common field gets no data from the bank.
  const subject = { Company: 'К'.repeat(70), FullName: 'Орлов Михаил', Inn: '500100732259', Ogrn: '10', OgrnIP: '30', City: 'Москва' };
  const rutoken = () => new CryptoLibModel('Рутокен', SecurityTypes.AKTIV_RUTOKEN, '1');
  const jacarta = () => new CryptoLibModel('JaCarta', SecurityTypes.JACARTA_GOST, '2');
  const claim = (status: string, CryptoId: string) => ({ Status: { Status: status }, CryptoId, Description: 'Рутокен' });

  // The SMS entry is not a crypto library, so initialize has to drop it.
  const open = (request: object = {}, libraries = [new CryptoLibModel('SMS', SecurityTypes.INPUT_CODE, '0'), rutoken(), jacarta()]) => {
    const form = new CryptoProviderCreateCSRViewModel();
    form.initialize(libraries, false);
    // The subject is copied because fromX509Subject shortens Company in the object it gets.
    form.fromModel(Object.assign(new SendCertRequestModel(), { CSRData: { ...subject }, ...request }));
    vi.advanceTimersByTime(100);
    return form;
  };
  const fieldsOf = (form: CryptoProviderCreateCSRViewModel) => form.SubjectFields?.Controls.map(({ Name }) => Name);

  it('changes its fields with the type of subject, and keeps the subject’s data', () => {
    const form = open();
    // The request names no type, so the employee's fields are shown, without Department.
    expect(fieldsOf(form)).toEqual(['Company', 'Ogrn', 'Position']);
    expect(form.SubjectFields?.getFormValue('Company')).toBe('К'.repeat(64));
    // What the user has typed stays, too.
    form.setFormValue('Email', 'orlov@example.com');
    form.setFormValue('City', 'Тверь');
    form.SubjectFields?.setFormValue('Company', 'ИП Орлов');
    // Unlike the quiet fills inside the form, this sends an event, so the subscription in
    // initialize rebuilds the extra fields.
    form.setFormValue('SubjectType', SubjectTypes.INDIVIDUAL_ENTREPRENEUR);
    // OgrnIP comes from the bank's data, whereas Company keeps the typed name instead of the
    // bank's. City and Email are common controls that the change of type doesn't touch.
    expect(form.toModel()).toMatchObject({
      SubjectType: SubjectTypes.INDIVIDUAL_ENTREPRENEUR,
      CryptoId: '1',
      CSRData: { Company: 'ИП Орлов', OgrnIP: '30', FullName: 'Орлов Михаил', City: 'Тверь', Email: 'orlov@example.com' },
    });
    form.setFormValue('SubjectType', SubjectTypes.INDIVIDUAL);
    expect([fieldsOf(form), form.Form.contains('Subject'), form.toModel().SubjectType]).toEqual([
      undefined,
      false,
      SubjectTypes.INDIVIDUAL,
    ]);
    // With no OGRN in the data its control is removed.
    expect(fieldsOf(open({ CSRData: { ...subject, Ogrn: '' } }))).toEqual(['Company', 'Position']);
  });

  it('makes the bank’s data read-only if the options say so, and leaves other fields editable', () => {
    // Has to come before open, as the constructor reads the offered types.
    SecurityModuleOptions.setOptions({ cryptoProvider: { setReadonlyCertData: true, subjectTypes: ['INDIVIDUAL_ENTREPRENEUR'] } });
    const form = open({ SubjectType: SubjectTypes.INDIVIDUAL_ENTREPRENEUR });
    const isLocked = (name: string) => form.getControl(name)?.Readonly;
    // The bank's data has no Email, so there is nothing to lock in that field.
    expect([isLocked('Inn'), isLocked('Email'), form.SubjectFields?.getControl('OgrnIP')?.Readonly]).toEqual([true, false, true]);
    form.disableReadonlyControls();
    expect([isLocked('Inn'), form.SubjectFields?.getControl('OgrnIP')?.Readonly]).toEqual([false, false]);
    expect(form.SubjectTypeItems.map(({ Name }) => Name)).toEqual(['Индивидуальный предприниматель']);
  });

  it.each([
    ['Inn', '12a', false],
    ['Inn', '12345', false],
    ['Inn', '7707083894', false],
    ['Inn', '7707083893', true],
    ['Inn', '500100732259', true],
    ['CountryCode', 'Я', false],
    ['CountryCode', 'R', false],
    ['CountryCode', 'ru', true],
  ])('checks a typed %s "%s"', (name, text, isValid) => {
    // Five digits would fail the pattern for typed numbers; they pass only because they equal the
    // INN in csrData.
    const form = open({ CSRData: { ...subject, Inn: '99001' } });
    // The bank's own number always passes.
    expect(form.getControl('Inn')?.Control.valid).toBe(true);
    form.setFormValue(name, text);
    expect(form.getControl(name)?.Control.valid).toBe(isValid);
    // Upper case matters only for the country code; digits stay the same.
    if (isValid) expect(form.toModel().CSRData).toHaveProperty(name, text.toUpperCase());
  });

  it('does not offer a library with an open request', () => {
    SecurityModuleOptions.setOptions({ cryptoProvider: { disableCryptoLibIfExistsNotCompleted: true } });
    // The new claim disables library 1, and the rejected one leaves library 2 free, so the timer
    // chooses library 2.
    const form = open({ NewCertClaims: [claim('rejected', '2'), claim('new', '1')] });
    expect(form.CryptoLib?.LibId).toBe('2');
    expect(form.disableCreateButton()).toBe(true);
    form.checkIfExistProvide(rutoken());
    expect([form.ShowExistCertError, form.ErrorMessage]).toEqual([true, 'Сертификат типа "Рутокен" уже существует в системе']);
    // The new claim is for library 1, so library 2 gives no warning.
    form.checkIfExistProvide(jacarta());
    expect(form.ShowExistCertError).toBe(false);

    // A rejected request is over and doesn't block another one.
    expect(open({ NewCertClaims: [claim('rejected', '1')] }).disableCreateButton()).toBe(false);
    expect(open({}, []).CryptoLib).toBeUndefined();
  });

  it('chooses a single token by itself', () => {
    const form = open();
    const tokens = ['A', 'B'].map((serial) => new DeviceModel(serial, serial, serial));
    form.setDevices(tokens);
    // With two tokens nothing is chosen until the user does it.
    expect(form.toModel().Device).toBeUndefined();
    form.selectDevice('B');
    expect(form.toModel().Device).toBe(tokens[1]);
    form.resetDevice();
    form.setDevices([tokens[0]]);
    // This token has the Id of the one already listed, so the list keeps a single entry and the
    // choice stays.
    form.addDevice(new DeviceModel('A', 'again', 'A'));
    expect([form.toModel().Device, form.DeviceItems.length]).toEqual([tokens[0], 1]);
  });
});

it('a renewal starts with the first certificate that can be renewed', () => {
  const certificate = (Serial: string, RegenerateDisabled: boolean) =>
    Object.assign(new CertificateModel(), { Serial, HexSerial: 'F', LibId: '1', SubjectName: 'Орлов', RegenerateDisabled });
  const form = new CryptoProviderRegenerateCSRViewModel();
  // Certificate 1 can't be renewed and is filtered out, which makes certificate 2 the first entry.
  form.initialize([certificate('1', true), certificate('2', false)], false);
  // This equals the form's pause of 100 ms, so its timer has just fired.
  vi.advanceTimersByTime(100);
  expect(form.toModel()).toMatchObject({ OldCryptoUuid: '2', OldCertHexSerial: 'F', CryptoId: '1' });
  // The label ends with a space because the certificate has no issuer's name.
  expect(form.Certificates.map(({ Name }) => Name)).toEqual(['Орлов ']);

  const empty = new CryptoProviderRegenerateCSRViewModel();
  empty.initialize([certificate('1', true)], false);
  vi.advanceTimersByTime(100);
  expect(empty.toModel().OldCryptoUuid).toBeUndefined();
});

it.each([
  [SecurityTypes.SIGN, 8],
  [SecurityTypes.JACARTA_GOST, 10],
])('the PIN of a token of the type %s is the manufacturer’s at first, with %i digits', (type, length) => {
  const form = new CertificateLogInViewModel('A', type);
  form.initialize();
  // For the PIN only the number of digits is checked.
  expect(form.toModel()).toMatchObject({ DeviceId: 'A', Type: type, Pin: expect.stringMatching(new RegExp(`^\\d{${length}}$`)) });
});

it('a new PIN has to be entered twice', () => {
  const form = new ChangePinViewModel('A', SecurityTypes.AKTIV_RUTOKEN);
  for (const [name, pin] of Object.entries({ OldPin: '1', NewPin: '123456', RepeatedPin: '123457' })) form.setFormValue(name, pin);
  expect(form.Form.valid).toBe(false);
  // Only NewPin changes here, so the comparison with RepeatedPin has to run again when NewPin is
  // edited.
  form.setFormValue('NewPin', '123457');
  expect(form.Form.valid).toBe(true);
});
