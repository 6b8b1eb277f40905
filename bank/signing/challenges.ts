import { randomInt } from 'node:crypto';

import type { ConfirmResultDto } from 'corvane/security/confirmation/confirmation-mapping';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { BankDocument } from '../documents/engine';
import { Bank, Kept } from '../frame/bank';
import { refuse } from '../frame/feature';
import { User } from '../frame/people';

const attempts = 3;
const codeLife = 120;
const blockTime = 600;
const cardSize = 40;

/** A code or a key that the bank has asked a user for, for one operation. */
interface Challenge {
  type: SecurityTypes;
  answer: string;
  /** The position of the key on the user's card. */
  key?: number;
  until: number;
}

interface ChallengeBook {
  /** The open challenges, by login and operation. */
  open: Map<string, Challenge>;
  /** The wrong answers since the last right one, for all operations together, by login. */
  misses: Map<string, number>;
  blockedUntil: Map<string, number>;
  /** The one-time keys, by login. Used ones are undefined. */
  cards: Map<string, (string | undefined)[]>;
}

export interface ChallengeTerms {
  attempts: number;
  /** In seconds. */
  timeout: number;
}

export type Verdict =
  | { outcome: 'right' }
  | { outcome: 'expired' | 'wrong'; text: string; left: number }
  | { outcome: 'blocked'; text: string; seconds: number };

/** Asks users to confirm an operation, by a code that is sent to them or by a key from their card. */
export class Challenges {
  private readonly _kept: Kept<ChallengeBook>;

  constructor(private readonly _bank: Bank) {
    this._kept = _bank.keep('challenges', () => ({ open: new Map(), misses: new Map(), blockedUntil: new Map(), cards: new Map() }));
  }

  private get _book(): ChallengeBook {
    return this._kept.value;
  }

  /** The user's card of one-time keys. */
  card(login: string): (string | undefined)[] {
    const known = this._book.cards.get(login) ?? Array.from({ length: cardSize }, () => this._bank.code());
    this._book.cards.set(login, known);
    return known;
  }

  /** After too many wrong answers the user is blocked for a while. */
  refuseBlocked({ login }: User): void {
    const left = (this._book.blockedUntil.get(login) ?? 0) - Date.now();
    if (left > 0) refuse(403, 4036, `Подпись заблокирована. Попробуйте снова через ${Math.ceil(left / 60_000)} мин.`);
  }

  /** Sends a code or asks for a key. With `keepsOpen` a code that is still valid isn't sent again. */
  ask(user: User, operation: string, type: SecurityTypes, subject: string, keepsOpen = false): ChallengeTerms & { text: string } {
    const open = this._book.open.get(`${user.login}/${operation}`);
    const phone = user.phone.replace(/^(\d)(\d{3})\d{5}(\d\d)$/, '+$1\u00a0$2\u00a0***‑**‑$3');
    const text = `Код отправлен ${type === SecurityTypes.NOTIFY ? 'уведомлением на телефон' : 'на номер'} ${phone}`;
    if (keepsOpen && open && open.until > Date.now()) return { text, ...this._terms(user, open.until) };

    if (type === SecurityTypes.KSK) {
      const key = this._pickKey(user.login);
      return {
        text: `Введите ключ № ${key + 1} с вашей карты ключей`,
        ...this.expect(user, operation, type, this.card(user.login)[key]!, key),
      };
    }
    const code = this._bank.code();
    const channel = type === SecurityTypes.NOTIFY ? 'push' : 'sms';
    this._bank.send({ to: user.phone, channel, text: `${code} — код, чтобы подтвердить: ${subject}. Никому не сообщайте его.`, code });
    return { text, ...this.expect(user, operation, type, code) };
  }

  /** Replaces the former challenge, but doesn't reset the number of attempts. */
  expect(user: User, operation: string, type: SecurityTypes, answer: string, key?: number): ChallengeTerms {
    const until = Date.now() + codeLife * 1000;
    this._book.open.set(`${user.login}/${operation}`, { type, answer, key, until });
    return this._terms(user, until);
  }

  /** Ends all challenges, as if their time had run out. */
  expireAll(): void {
    for (const challenge of this._book.open.values()) challenge.until = 0;
  }

  check(user: User, operation: string, type: SecurityTypes, answer: string): Verdict {
    const name = `${user.login}/${operation}`;
    const challenge = this._book.open.get(name);
    if (!challenge || challenge.type !== type || challenge.until < Date.now())
      return { outcome: 'expired', text: 'Код больше не действует. Запросите новый', left: this._left(user.login) };

    if (answer === challenge.answer) {
      this._book.open.delete(name);
      this._book.misses.delete(user.login);
      if (challenge.key !== undefined) this.card(user.login)[challenge.key] = undefined;
      return { outcome: 'right' };
    }
    this._book.misses.set(user.login, (this._book.misses.get(user.login) ?? 0) + 1);
    const left = this._left(user.login);
    if (left)
      return {
        outcome: 'wrong',
        text: left > 1 ? `Неверный код. Осталось попыток: ${left}` : 'Неверный код. Осталась последняя попытка',
        left,
      };

    this._book.open.delete(name);
    this._book.misses.delete(user.login);
    this._book.blockedUntil.set(user.login, Date.now() + blockTime * 1000);
    return { outcome: 'blocked', text: 'Подпись заблокирована на 10 минут: слишком много неверных кодов', seconds: blockTime };
  }

  private _pickKey(login: string): number {
    const left = this.card(login).flatMap((key, index) => (key ? [index] : []));
    if (!left.length) refuse(409, 4095, 'На карте не осталось ключей. Получите новую в банке');
    return left[randomInt(left.length)];
  }

  private _terms({ login }: User, until: number): ChallengeTerms {
    return { attempts: this._left(login), timeout: Math.round((until - Date.now()) / 1000) };
  }

  private _left(login: string): number {
    return attempts - (this._book.misses.get(login) ?? 0);
  }
}

/** The description of the documents in the message with the code. */
export function describe(documents: BankDocument[]): string {
  return documents.length === 1 ? `документ № ${documents[0].number}` : `документы, ${documents.length} шт`;
}

export function toResult(verdict: Verdict): ConfirmResultDto {
  if (verdict.outcome === 'right') return { success: 'true' };
  if (verdict.outcome === 'blocked')
    return { success: 'false', message: verdict.text, leftAttempts: 0, blockingInfo: { timeout: verdict.seconds } };
  return { success: 'false', message: verdict.text, leftAttempts: verdict.left };
}
