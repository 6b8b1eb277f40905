/*
 * Checks the password policy, the request that changes a password, the form that applies the
 * policy, and the test for simple passwords. The `settings` helper builds a policy from server
 * data and the application's parameters; the form's tests hand such a policy to the view model, so
 * they cover both together. The expected lists of names also fix the order of the rules. The
 * options of the security module are shared, so the test that switches one sets it back.
 */
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { encodePassword } from 'corvane/security/session/encode-password';
import { ChangePasswordFormViewModel } from './change-password-form.view-model';
import { ChangePasswordRequestModel } from './change-password-request.model';
import { ChangePasswordSettingsDto, ChangePasswordSettingsModel, PasswordHashParams } from './change-password-settings.model';
import { isSimplePassword } from './is-simple-password';

keepOptions(SecurityModuleOptions.Instance);

/**
 * `params` is spread last, so a test can replace SHA-256 as well as add requirements.
 */
const settings = (data?: ChangePasswordSettingsDto, params: Partial<PasswordHashParams> = {}) =>
  new ChangePasswordSettingsModel({ passwordHashAlg: HashAlgTypes.sha256, ...params }, data);

describe('ChangePasswordSettingsModel', () => {
  // A zero or text without a number falls back to 8, and a comma is read as a decimal separator.
  it.each([
    [undefined, 8],
    ['0', 8],
    ['много', 8],
    ['10,5', 10.5],
    [12, 12],
  ])('reads the minimum length %s as %s', (passwordMinLength, expected) => {
    expect(settings({ passwordMinLength }).PasswordMinLength).toBe(expected);
  });

  it('requires what the server or the application requires', () => {
    // The server turns digits off but the application requires them, and one of the two is enough.
    // Ten characters satisfy both length rules.
    const strict = settings({ usePasswordDigits: 'false', usePasswordSpecChar: 'true' }, { digits: { required: true } });
    expect(Object.keys(strict.checkStrength('longenough').Errors)).toEqual(['UseDigits', 'UseSpecChar']);
    expect(settings({ usePasswordDigits: 'false' }).checkStrength('longenough').Valid).toBe(true);
  });

  it('calculates the strength from the rules that have a score', () => {
    const policy = settings({ usePasswordDigits: 'true' });
    const names = policy.checkStrength('').Conditions.map(({ name }) => name);
    expect(names).toEqual(['RecomendedLength', 'UseRegister', 'UseDigits', 'UseSpecChar', 'UseLanguage']);
    // Five rules have a score, so 'aB1' with register and digits gets floor(2 / 5 * 3) = 1, 'aB1!'
    // floor(3 / 5 * 3) = 1, and the last password meets all five and gets 3. A score of 0 gives
    // -1.
    expect(['', 'a', 'aB1', 'aB1!', 'aB1!ж678'].map((password) => policy.checkStrength(password).Strength)).toEqual([-1, -1, 1, 1, 3]);
  });

  it('counts a short password twice, and every forbidden character once', () => {
    const { Errors, Valid } = settings({ passwordAllowedSymbols: 'abc' }).checkStrength('a1b1');
    expect(Valid).toBe(false);
    expect(Object.keys(Errors)).toEqual(['RecomendedLength', 'MinLength', 'ValidCharacters']);
    expect(Errors.ValidCharacters).toBe('Пароль содержит недопустимые символы 1,1');
  });

  it('uses the given order, salt and algorithm', () => {
    const policy = settings(
      { systemPasswordSalt: 'соль', systemHashPasswordAlg: 'SHA512' },
      { OrderBy: ['UseDigits', 'Other', 'UseDigits'] },
    );
    // The unknown name is dropped, while a repeated name yields its rule twice.
    expect(policy.StrenghtConditions.map(({ Name }) => Name)).toEqual(['UseDigits', 'UseDigits']);
    expect([policy.NewSaltPassword, policy.NewHashPasswordAlg]).toEqual(['соль', HashAlgTypes.sha512]);
    expect(settings().NewSaltPassword).not.toBe(settings().NewSaltPassword);
  });
});

describe('ChangePasswordRequestModel', () => {
  it('sends the hashes of the history only when the second version of the change is on', () => {
    const request = new ChangePasswordRequestModel();
    request.NewPassword = encodePassword('new', HashAlgTypes.sha256);
    request.SaltedPassword = ['hash'];
    expect(request.toDto()).toEqual({ newHashAlg: 'SHA256', newHashedPassword: request.NewPassword.HashedPassword });
    SecurityModuleOptions.setOptions({ useChangePasswordV2: true });
    expect(request.toDto().potentialHashes).toEqual(['hash']);
    SecurityModuleOptions.setOptions({ useChangePasswordV2: false });
  });
});

describe('ChangePasswordFormViewModel', () => {
  const letters = 'abcdefghijklmnopqrstuvwxyz';
  // The history is a single object here instead of an array. Its hash is made with the algorithm
  // and salt that stand beside it, or the old password couldn't be recognised.
  const policy = () =>
    settings({
      usePasswordDigits: 'true',
      needSimplePassCheck: 'true',
      passwdHistoryData: { hashAlg: 'MD5', salt: 's', hashedPassword: encodePassword('Secret-2025', HashAlgTypes.md5, 's').HashedPassword },
    });

  it.each([
    ['Secret-2026', 'Secret-2026', true],
    ['Secret-2026', 'Secret-2027', false],
    ['Secret-2025', 'Secret-2025', false],
    ['Secret', 'Secret', false],
    ['Qwerty12345', 'Qwerty12345', false],
  ])('accepts %s and %s: %s', (password, repeated, expected) => {
    const form = new ChangePasswordFormViewModel(policy());
    form.setFormValue('OldPassword', 'old');
    form.setFormValue('NewPassword', password);
    form.setFormValue('RepeatNewPassword', repeated);
    expect(form.CanSubmit).toBe(expected);
  });

  // The first password fails just the rule for simple ones: without 'qwerty' and '12345' a single
  // character is left. In the last, '#' isn't allowed and so doesn't count as a special character;
  // otherwise all the listed rules would be ticked for a password that the form refuses.
  it.each([
    ['Qwerty12345!', false],
    ['Vihr-7-Sosna', true],
    ['Vihr#7#Sosna', false],
  ])('ticks every rule for %s exactly when it accepts it: %s', (password, expected) => {
    const form = new ChangePasswordFormViewModel(
      settings({
        passwordAllowedSymbols: `${letters}${letters.toUpperCase()}0123456789!-`,
        usePasswordSpecChar: 'true',
        needSimplePassCheck: 'true',
      }),
    );
    form.setFormValue('NewPassword', password);
    const { Conditions } = form.PasswordStrength;
    expect(Conditions.map(({ name }) => name)).toEqual(['RecomendedLength', 'UseRegister', 'UseDigits', 'UseSpecChar', 'Simple']);
    expect([Conditions.every(({ passed }) => passed), form.ControlsMap.NewPassword.Control.valid]).toEqual([expected, expected]);
  });
});

// The first three leave 0, 1 and 1 characters outside of runs, fewer than the 4 needed; the last
// leaves all 12.
it.each([
  ['aaaaaaaa', true],
  ['Password1', true],
  ['Qwerty123!', true],
  ['vihr-7-Sosna', false],
])('%s is a simple password: %s', (password, expected) => expect(isSimplePassword(password)).toBe(expected));
