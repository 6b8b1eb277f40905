/** The scale on which a form shows how strong a password is. */
export enum PasswordStrength {
  Low = 1,
  Medium,
  High,
}

export enum PasswordConditionNames {
  RecomendedLength = 'RecomendedLength',
  UseRegister = 'UseRegister',
  MinLength = 'MinLength',
  UseDigits = 'UseDigits',
  UseSpecChar = 'UseSpecChar',
  ValidCharacters = 'ValidCharacters',
  UseLanguage = 'UseLanguage',
}

const standardScore = 1;

/** One rule of the password policy. */
export class PasswordStrengthCondition {
  constructor(
    readonly Name: PasswordConditionNames,
    /** Returns an error text, or an empty one if the password meets the rule. */
    readonly Test: (password: string) => string,
    readonly Required: boolean,
    /** 0 for rules that don't make a password stronger; they aren't listed under the field. */
    readonly Score = standardScore,
  ) {}
}

export interface PasswordConditionResult {
  name: PasswordConditionNames | 'Simple';
  passed: boolean;
  required: boolean;
  /** The text in the list of rules. */
  message: string;
}

export class PasswordStrenghtCheckResult {
  Conditions: PasswordConditionResult[] = [];
  Score = 0;
  MaxScore = 0;
  Errors: Partial<Record<PasswordConditionNames, string>> = {};

  get ErrorMessages(): string[] {
    return Object.values(this.Errors);
  }

  get Strength(): number {
    return this.Score ? Math.floor((this.Score / this.MaxScore) * PasswordStrength.High) : -1;
  }

  get Valid(): boolean {
    return !this.ErrorMessages.length;
  }
}
