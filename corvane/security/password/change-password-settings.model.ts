/*
 * Turns the server's password policy and the application's own requirements into a list of rules,
 * and tests passwords against it. The constructor reads the data or takes defaults, and both ways
 * end in building the rules from the fields. A check then runs through the rules in order and
 * collects the score, the errors and the list for the user. The rules keep copies of several
 * fields, so a field changed later has no full effect until `initializeConditions` is called
 * again. The class also carries the algorithms and salts for hashing the old, the new and the
 * former passwords.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { generateSalt } from 'corvane/core/utils/generate-salt';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { fromServerHashAlg } from 'corvane/security/session/hash-alg-names';
import { PasswordInfoDto, PasswordInfoModel } from 'corvane/security/session/password-info.model';
import { PasswordConditionNames, PasswordStrengthCondition, PasswordStrenghtCheckResult } from './password-strength';

/**
 * Text, not a boolean: 'false' is truthy, so flags must be compared with 'true'.
 */
type Flag = 'true' | 'false';

/** The password policy as the bank's server sends it. */
export interface ChangePasswordSettingsDto {
  hashPasswordAlg?: string;
  saltPassword?: string;
  passwordAllowedSymbols?: string;
  passwordMinLength?: number | string;
  usePasswordDifferentLanguage?: Flag;
  usePasswordDifferentRegister?: Flag;
  usePasswordDigits?: Flag;
  usePasswordSpecChar?: Flag;
  needSimplePassCheck?: Flag;
  /**
   * One former password may come without an array around it.
   */
  passwdHistoryData?: PasswordInfoDto | PasswordInfoDto[];
  systemPasswordSalt?: string;
  systemHashPasswordAlg?: string;
}

/** Requirements of the application in addition to those of the server. */
export interface PasswordHashParams {
  passwordHashAlg: HashAlgTypes;
  /**
   * Replaces the default labels as a whole; the two tables aren't merged.
   */
  condtionMessages?: ConditionMessages;
  /**
   * Names of rules in the order of checking. A rule that isn't named here isn't checked at all,
   * even if it is required.
   */
  OrderBy?: string[];
  specChar?: { regExp?: RegExp; required?: boolean };
  register?: { required?: boolean };
  digits?: { required?: boolean };
}

type ConditionMessages = Partial<Record<PasswordConditionNames, string>>;

const { RecomendedLength, UseRegister, MinLength, UseDigits, UseSpecChar, ValidCharacters, UseLanguage } = PasswordConditionNames;

/**
 * Both length rules are needed: they share a test, but the first has a score and is listed for the
 * user, while `MinLength` just adds an error.
 */
const defaultOrder = [RecomendedLength, UseRegister, MinLength, UseDigits, UseSpecChar, ValidCharacters, UseLanguage];
const defaultMinLength = 8;

/** The rules for passwords, and the way in which they are hashed. */
export class ChangePasswordSettingsModel {
  OldHashPasswordAlg = HashAlgTypes.md5;
  OldSaltPassword = '';
  NewHashPasswordAlg: HashAlgTypes;
  /**
   * Each instance gets a salt of its own, which stays unless the server sends one.
   */
  NewSaltPassword = generateSalt();
  /** If empty, every character is allowed. */
  PasswordAllowedSymbols = '';
  PasswordMinLength = defaultMinLength;
  UsePasswordDifferentRegister = false;
  UsePasswordDigits = false;
  UsePasswordSpecChar = false;
  UsePasswordDifferentLanguage = false;
  NeedSimplePassCheck = false;
  PasswordHistoryData: PasswordInfoModel[] = [];
  CondtionMessages: ConditionMessages = {
    [UseDigits]: 'хотя бы одну цифру',
    [UseRegister]: 'строчные и прописные буквы латинского алфавита',
    [UseSpecChar]: 'специальные символы',
    [UseLanguage]: 'на разных языках',
  };
  StrenghtConditions: PasswordStrengthCondition[] = [];

  constructor(
    private readonly _hashParams: PasswordHashParams,
    data?: ChangePasswordSettingsDto | null,
  ) {
    // Must come before `fromDto`, which may replace the algorithm with the server's.
    this.NewHashPasswordAlg = _hashParams.passwordHashAlg;
    if (_hashParams.condtionMessages) this.CondtionMessages = _hashParams.condtionMessages;
    if (data) this.fromDto(data);
    else this.defaultConditionsSettings();
  }

  fromDto(data: ChangePasswordSettingsDto): void {
    const { digits, register, specChar } = this._hashParams;
    this.OldHashPasswordAlg = fromServerHashAlg(data.hashPasswordAlg);
    this.OldSaltPassword = data.saltPassword ?? '';
    this.PasswordAllowedSymbols = data.passwordAllowedSymbols ?? '';
    // `||` and not `??`, so that 0 and NaN also give the default. A fraction is kept: '10,5'
    // becomes 10.5, which in effect asks for 11 characters.
    this.PasswordMinLength = parseNumber(data.passwordMinLength) || defaultMinLength;
    this.UsePasswordDifferentLanguage = data.usePasswordDifferentLanguage === 'true';
    this.UsePasswordDifferentRegister = data.usePasswordDifferentRegister === 'true' || !!register?.required;
    this.UsePasswordDigits = data.usePasswordDigits === 'true' || !!digits?.required;
    this.UsePasswordSpecChar = data.usePasswordSpecChar === 'true' || !!specChar?.required;
    this.NeedSimplePassCheck = data.needSimplePassCheck === 'true';
    this.PasswordHistoryData = assertArray(data.passwdHistoryData).map(PasswordInfoModel.fromDto);
    // Must follow the assignments above, as the rules copy the flags and the minimum length. The
    // salt and the algorithm below play no part in the rules.
    this.initializeConditions();
    if (data.systemPasswordSalt) this.NewSaltPassword = data.systemPasswordSalt;
    if (data.systemHashPasswordAlg) this.NewHashPasswordAlg = fromServerHashAlg(data.systemHashPasswordAlg);
  }

  defaultConditionsSettings(): void {
    this.OldHashPasswordAlg = HashAlgTypes.md5;
    this.OldSaltPassword = '';
    this.PasswordAllowedSymbols = '';
    this.PasswordMinLength = defaultMinLength;
    this.UsePasswordDifferentRegister = false;
    this.UsePasswordDigits = false;
    this.UsePasswordSpecChar = false;
    this.UsePasswordDifferentLanguage = false;
    this.NeedSimplePassCheck = false;
    this.PasswordHistoryData = [];
    this.initializeConditions();
  }

  initializeConditions(): void {
    const conditions = this._getConditions();
    const order = this._hashParams.OrderBy ?? defaultOrder;
    // A name without a rule gives an empty array, which `flatMap` removes. A repeated name puts
    // the same rule in twice, and its score then counts twice.
    this.StrenghtConditions = order.flatMap((name) => conditions.find(({ Name }) => Name === name) ?? []);
  }

  /**
   * A failed rule that isn't required lowers the strength but adds no error. So 'longenough', with
   * just the length required, is valid although it scores 1 of 5, a strength of floor(0.6) = 0.
   */
  checkStrength(password: string): PasswordStrenghtCheckResult {
    const result = new PasswordStrenghtCheckResult();
    for (const { Name, Test, Required, Score } of this.StrenghtConditions) {
      const error = Test(password);
      result.MaxScore += Score;
      if (!error) result.Score += Score;
      else if (Required) result.Errors[Name] = error;
      if (Score) result.Conditions.push({ name: Name, passed: !error, required: Required, message: this._getLabel(Name) });
    }
    return result;
  }

  validChars(value: string, allowed: string): string {
    if (!value || !allowed) return '';
    // Spreading splits by code points, so an emoji of two UTF-16 units isn't cut in half. Repeated
    // characters are reported each time: 'a1b1' with 'abc' allowed gives '1,1'.
    const forbidden = [...value].filter((character) => !allowed.includes(character));
    return forbidden.length ? `Пароль содержит недопустимые символы ${forbidden.join(',')}` : '';
  }

  /** The hash algorithms of the former passwords, in the order of `getOnlyOldSalts`. */
  getOnlyOldAlgs(): HashAlgTypes[] {
    return this.PasswordHistoryData.map(({ HashAlg }) => HashAlg);
  }

  getOnlyOldSalts(): (string | undefined)[] {
    // A missing salt stays as undefined, so that the indexes still match those of
    // `getOnlyOldAlgs`.
    return this.PasswordHistoryData.map(({ Salt }) => Salt);
  }

  private _getLabel(name: PasswordConditionNames): string {
    // `??` lets a custom label be empty. The placeholder isn't filled in here.
    return this.CondtionMessages[name] ?? (name === RecomendedLength ? 'не менее {{minLength}} символов' : '');
  }

  private _getConditions(): PasswordStrengthCondition[] {
    const minLength = this.PasswordMinLength;
    // By default anything but letters of any alphabet, digits and white space is special, so a
    // Cyrillic letter doesn't count.
    const specChar = this._hashParams.specChar?.regExp ?? /[^\p{L}\p{N}\s]/u;
    const allowed = this.PasswordAllowedSymbols;
    // Forbidden characters are removed before a pattern is tried, so that they can't fulfil a
    // rule: with '#' not allowed, 'Vihr#7#Sosna' has no special character.
    const withoutForbidden = (password: string) =>
      allowed ? [...password].filter((character) => allowed.includes(character)).join('') : password;
    const hasMinLength = (password: string) =>
      password.length >= minLength ? '' : `Пароль должен содержать не менее ${minLength} символов`;
    // Builds a test that passes if all patterns are found, in any order. `search` ignores
    // `lastIndex`, so a custom pattern with the `g` flag gives the same result on repeated checks.
    const has =
      (error: string, ...patterns: RegExp[]) =>
      (password: string) =>
        patterns.every((pattern) => withoutForbidden(password).search(pattern) >= 0) ? '' : error;

    return [
      new PasswordStrengthCondition(RecomendedLength, hasMinLength, minLength > 0),
      new PasswordStrengthCondition(
        UseRegister,
        has('Пароль должен содержать строчные и прописные буквы', /[a-z]/, /[A-Z]/),
        this.UsePasswordDifferentRegister,
      ),
      new PasswordStrengthCondition(MinLength, hasMinLength, true, 0),
      new PasswordStrengthCondition(UseDigits, has('Пароль должен содержать хотя бы одну цифру', /\d/), this.UsePasswordDigits),
      new PasswordStrengthCondition(UseSpecChar, has('Пароль должен содержать специальные символы', specChar), this.UsePasswordSpecChar),
      new PasswordStrengthCondition(ValidCharacters, (password) => this.validChars(password, this.PasswordAllowedSymbols), true, 0),
      new PasswordStrengthCondition(
        UseLanguage,
        has('Пароль должен содержать буквы разных языков', /\p{Script=Latin}/u, /\p{Script=Cyrillic}/u),
        this.UsePasswordDifferentLanguage,
      ),
    ];
  }
}
