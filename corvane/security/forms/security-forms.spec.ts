/*
 * Checks the view models of the confirmation forms without drawing any component: when an answer
 * counts as complete, what a refusal changes, and which texts and pictures the user gets. Most
 * tests build a model, pass it to its form and read the form's state or the model it returns. The
 * helper `announced` types a code one character at a time, because the automatic submission reacts
 * to changes of the value.
 */
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { OtpTokenModel } from 'corvane/security/core/otp-token.model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { CryptoLibModel } from 'corvane/security/crypto/crypto-lib.model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { getCertificateName } from './certificate-name';
import { CryptoSecurityFormViewModel } from './crypto-security-form.view-model';
import { MultiCellInputFormViewModel } from 'corvane/other-front-ends/security/forms/multi-cell-input-form.view-model';
import { OtpSecurityFormViewModel } from './otp-security-form.view-model';
import { PayControlSecurityFormViewModel } from './pay-control-security-form.view-model';
import { SMSSecurityFormViewModel } from './sms-security-form.view-model';

// The view models read these shared options, and `announced` below changes them for its own cases.
keepOptions(SecurityModuleOptions.Instance);

it('an OTP answer needs a token and its code', () => {
  const model = new OtpSecurityModel();
  model.OtpTokens = [new OtpTokenModel({ id: '1', serial: 'A' })];
  const form = new OtpSecurityFormViewModel(model);
  // The code alone leaves the form invalid, as a token has to be chosen too.
  form.setFormValue('Code', '123456');
  expect(form.Form.valid).toBe(false);
  form.setFormValue('Otp', model.OtpTokens[0]);
  expect(form.Form.valid).toBe(true);
  expect(form.toModel()).toMatchObject({ SelectedToken: { Id: '1' }, Input: '123456' });
});

// With tokens A, B and C the form is valid at once and returns A. An empty list gives no
// `DeviceId`, and the form stays invalid.
it.each([
  [['A', 'B', 'C'], 'A', true],
  [[], undefined, false],
])('of the crypto tokens %j the first one signs unless the user chooses another', (serials, expected, valid) => {
  const form = new CryptoSecurityFormViewModel(new CryptoSecurityModel(SecurityTypes.AKTIV_RUTOKEN));
  form.initialize(serials.map((Serial) => ({ Id: Serial, Serial, Name: `Рутокен ${Serial}` })));
  expect([form.toModel().DeviceId, form.Form.valid]).toEqual([expected, valid]);
});

describe('a code that submits itself', () => {
  // Returns the form and the number of times `OnValid` has emitted. The case's own options are
  // spread last, so they override the defaults of four characters and automatic submission.
  const announced = (options: object, code: string) => {
    SecurityModuleOptions.setOptions({ paycontrol: { codeLength: 4, codeAutoSubmit: true, ...options } });
    const form = new PayControlSecurityFormViewModel(new PayControlSecurityModel());
    const heard = vi.fn();
    // A `Subject` doesn't repeat earlier values, so the listener has to be there before the first
    // character.
    form.OnValid.subscribe(heard);
    // For "1234" the field gets "1", "12", "123" and "1234", and just the last value has the full
    // length.
    for (let length = 1; length <= code.length; length++) form.setFormValue('Code', code.slice(0, length));
    return { form, times: heard.mock.calls.length };
  };

  // A `codeLength` of 0 means that no length counts as complete, so even with automatic submission
  // nothing is announced.
  it.each([
    ['complete', {}, '1234', 1],
    ['too short', {}, '123', 0],
    ['complete where the user submits', { codeAutoSubmit: false }, '1234', 0],
    ['of any length', { codeLength: 0 }, '1234', 0],
  ])('%s', (_, options, code, times) => {
    expect(announced(options, code).times).toBe(times);
  });

  it('can be entered again after a refusal', () => {
    const { form } = announced({}, '1234');
    const code = form.ControlsMap['Code'];
    expect(code.Readonly).toBe(true);
    // The error text makes `fromModel` empty the field and unlock it, which is why the value is
    // null afterwards.
    form.fromModel(Object.assign(new PayControlSecurityModel(), { ErrorText: 'Неверный пароль' }));
    expect([code.Readonly, code.getValue(), form.ErrorText]).toEqual([false, null, 'Неверный пароль']);
  });

  // No answer from the bank arrives here, so `fromModel` isn't called. The end of the check alone
  // unlocks the field, and the code stays in it, so the form is still valid.
  it('can be entered again when its request was lost', () => {
    const { form } = announced({}, '1234');
    form.setChecking(true);
    form.setChecking(false);
    expect([form.ControlsMap['Code'].Readonly, form.Form.valid]).toEqual([false, true]);
  });
});

// The text "null" counts as no picture, just like an empty string. Otherwise the form would build
// an image address from it.
it.each([
  ['R0lGOD', 'data:image/gif;base64,R0lGOD'],
  ['null', undefined],
  ['', undefined],
])('the picture %j of a transaction is shown as %j', (qrCode, expected) => {
  const model = new PayControlSecurityModel();
  model.setTransaction([{ id: '1', documentId: '1', qrCode }]);
  expect(new PayControlSecurityFormViewModel(model).QrCode).toBe(expected);
});

it('a refusal replaces the bank’s text above the code', () => {
  const model = Object.assign(new SecurityModel(SecurityTypes.NOTIFY), { Message: 'Код отправлен' });
  const form = new SMSSecurityFormViewModel(model);
  // `LeftAttempts` isn't set yet, so this isn't the last attempt. The value 1 in the next step
  // makes it so.
  expect([form.Message, form.LastAttempt]).toEqual(['Код отправлен', false]);
  form.fromModel(Object.assign(model, { ErrorText: 'Неверный код', LeftAttempts: 1 }));
  expect([form.Message, form.LastAttempt]).toEqual(['Неверный код', true]);
});

it('cells hold one character each', () => {
  // Eight characters meet six cells, so "78" is cut off. The placeholder "AB" fills two cells, and
  // the other four get empty strings to keep both lists equally long.
  const control = new MultiCellInputFormViewModel('Code', '12345678', 6, { placeholder: 'AB', regexp: /^\d+$/ });
  expect(control.Cells.join('')).toBe('123456');
  expect(control.PlaceholderCells).toEqual(['A', 'B', '', '', '', '']);
  expect(control.ControlCells.map(({ value }) => value)).toEqual(control.Cells);
  control.setValue('12x');
  expect(control.Control.valid).toBe(false);
});

// A certificate whose `LibId` matches a library is named after its subject and that library's
// type, and its INN is left out. With `LibId` "4" nothing matches, so the company and the
// certificate's own type are used. A type without a caption appears as its enum key when it comes
// from the certificate, but as an empty text when it comes from the library, so the last name ends
// with a space.
it.each([
  [{ CryptoTypeCode: SecurityTypes.AKTIV_RUTOKEN, Inn: '7707083893' }, undefined, 'ООО «Ветер» Рутокен | ИНН 7707083893'],
  [{ CryptoTypeCode: SecurityTypes.AKTIV_RUTOKEN }, [], 'ООО «Ветер» Рутокен'],
  [{ CryptoTypeCode: SecurityTypes['PAYCONTROL_5.X'] }, undefined, 'ООО «Ветер» PAYCONTROL_5.X'],
  [{ LibId: '3', Inn: '1', SubjectName: 'Кравцова А. С.' }, SecurityTypes.JACARTA_GOST, 'Кравцова А. С. JaCarta GOST'],
  [{ LibId: '4', SubjectName: 'Кравцова А. С.', CryptoTypeCode: SecurityTypes.KSK }, SecurityTypes.JACARTA_GOST, 'ООО «Ветер» КСК-код'],
  [{ LibId: '3', SubjectName: 'Кравцова А. С.' }, SecurityTypes['PAYCONTROL_5.X'], 'Кравцова А. С. '],
])('names the certificate %j', (fields, library, expected) => {
  const certificate = Object.assign(new CertificateModel(), { Company: 'ООО «Ветер»', ...fields });
  // A string in the table stands for one library with the id "3". Undefined and the empty list are
  // passed on as they are, to cover both ways of having no libraries.
  const libraries = typeof library === 'string' ? [new CryptoLibModel('', library, '3')] : library;
  expect(getCertificateName(certificate, libraries)).toBe(expected);
});
