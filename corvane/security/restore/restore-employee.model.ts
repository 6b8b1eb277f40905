/** The data by which the bank identifies an employee who can't sign in. */
export class RestoreEmployeeModel {
  SecretWord = '';
  FullName = '';
  DocNum = '';
  CaptchaAnswer = '';
  CaptchaEncodedAnswer?: string;
  AccNumber = '';
  Inn = '';

  /**
   * The secret word is sent in capitals without any whitespace, so " си рень" becomes "СИРЕНЬ".
   * The captcha answer and its encoded solution travel together or not at all. The account takes
   * precedence over the INN; with neither filled in, an empty inn is sent.
   */
  toDto(): RestoreEmployeeDto {
    return {
      ...splitFullName(this.FullName),
      secretWord: this.SecretWord.toUpperCase().replace(/\s/g, ''),
      docnum: this.DocNum,
      restoreLogin: true,
      agreeRules: 'true',
      ...(this.CaptchaAnswer ? { captchaAnswer: this.CaptchaAnswer, captchaEncodedAnswer: this.CaptchaEncodedAnswer } : {}),
      ...(this.AccNumber ? { accNumber: this.AccNumber } : { inn: this.Inn }),
    };
  }
}

export interface RestoreEmployeeDto {
  firstname?: string;
  secondname?: string;
  lastname?: string;
  docnum?: string;
  restoreLogin?: boolean;
  login?: string;
  phone?: string;
  agreeRules?: string;
  captchaAnswer?: string;
  captchaEncodedAnswer?: string;
  secretWord?: string;
  accNumber?: string;
  inn?: string;
}

/** The bank's answer to the user's data, and to the code. */
export interface RestoreAnswerDto {
  id?: string;
  clientUuid?: string;
  uuid?: string;
  errorMessage?: string;
  errorText?: string;
}

/**
 * Splits by position: "A B C D" gives "A", "B" and "C D", so further words are kept in lastname.
 * Trimming keeps a leading space from producing an empty firstname. A blank name gives an empty
 * firstname, an undefined secondname and an empty lastname.
 */
export function splitFullName(fullName: string): Pick<RestoreEmployeeDto, 'firstname' | 'secondname' | 'lastname'> {
  const [firstname, secondname, ...others] = fullName.trim().split(/\s+/);
  return { firstname, secondname, lastname: others.join(' ') };
}
