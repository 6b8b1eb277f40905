import { randomInt, randomUUID } from 'node:crypto';

import { companies, Company, User, users } from './people';

/** An SMS, push or e-mail that the bank has "sent". */
export interface Message {
  to: string;
  channel: 'sms' | 'push' | 'email';
  text: string;
  code?: string;
  sentAt: string;
}

export interface Fault {
  match: string;
  method?: string;
  times: number;
  delay?: number;
  status?: number;
  body?: unknown;
  drop?: boolean;
}

export interface Session {
  id: string;
  csrf: string;
  login: string;
  /** The company for requests without a `clientId`. */
  companyId: string;
  /** False until the second factor has been passed. */
  open: boolean;
  seenAt: number;
  /** The grant of the identity service to which the session's token belongs. */
  grantId?: string;
  /** When the token expires; the session continues with the next one. */
  expiresAt?: number;
}

/** The data of a feature. A reset restores their first state. */
export interface Kept<T> {
  value: T;
}

/** The state of the whole bank. Each server has its own instance, so that journeys can run at the same time. */
export class Bank {
  readonly sessions = new Map<string, Session>();
  messages: Message[] = [];
  faults: Fault[] = [];
  log: { method: string; url: string; status: number; note?: string }[] = [];
  /** Whether the bank does a write once that is repeated under the same name. Not every bank can. */
  knowsNames = true;
  /** The log-in of the built app that this bank serves. */
  logIn: 'Session' | 'OAuth' = 'Session';

  private readonly _kept = new Map<string, { value: unknown; make: () => unknown }>();
  private readonly _restored = new Map<string, object>();
  private readonly _owned = new Map<string, unknown>();
  private readonly _users = this.keep('users', users);
  private readonly _companies = this.keep('companies', companies);

  get users(): User[] {
    return this._users.value;
  }

  get companies(): Company[] {
    return this._companies.value;
  }

  /** Data stored under this name; the first caller creates them. Read `value` at every request, as a reset replaces it. */
  keep<T>(name: string, make: () => T): Kept<T> {
    const known = this._kept.get(name);
    if (known) return known as Kept<T>;
    const kept = { value: revive(make(), this._restored.get(name)) as T, make };
    this._kept.set(name, kept);
    return kept;
  }

  /** Like `keep`, but for data that a reset doesn't change, such as the rules that features register at the start. */
  own<T>(name: string, make: () => T): T {
    if (!this._owned.has(name)) this._owned.set(name, make());
    return this._owned.get(name) as T;
  }

  /** All stored data with their names. */
  *keptValues(): Generator<[string, unknown]> {
    for (const [name, { value }] of this._kept) yield [name, value];
  }

  /** Restores the data after a restart, also those that no feature has asked for yet. */
  restore(values: Map<string, object>): void {
    for (const [name, value] of values) {
      const kept = this._kept.get(name);
      if (kept) kept.value = revive(kept.value, value);
      else this._restored.set(name, value);
    }
  }

  reset(): void {
    this._restored.clear();
    this.sessions.clear();
    this.messages = [];
    this.faults = [];
    this.log = [];
    this.knowsNames = true;
    this.logIn = 'Session';
    this._kept.forEach((kept) => (kept.value = kept.make()));
  }

  user(login: string): User | undefined {
    return this.users.find((user) => user.login === login);
  }

  company(id: string): Company | undefined {
    return this.companies.find((company) => company.id === id);
  }

  /** Starts a session after the right password. `open` is false if a second factor is needed. */
  startSession(user: User, open: boolean, id: string = randomUUID()): Session {
    const session: Session = { id, csrf: randomUUID(), login: user.login, companyId: user.companyIds[0], open, seenAt: Date.now() };
    this.sessions.set(session.id, session);
    return session;
  }

  endSessions(login: string): void {
    this.sessions.forEach((session, id) => session.login === login && this.sessions.delete(id));
  }

  code(length = 6): string {
    return String(randomInt(10 ** length)).padStart(length, '0');
  }

  send(message: Omit<Message, 'sentAt'>): void {
    this.messages.unshift({ ...message, sentAt: new Date().toISOString() });
  }
}

/** Restores plain data as they were saved. An instance of a class keeps its class and gets the saved fields. */
function revive(fresh: unknown, saved?: object): unknown {
  if (!saved || typeof fresh !== 'object' || fresh === null) return fresh;
  const isBook = ![Object.prototype, Array.prototype, Map.prototype, Set.prototype].includes(Object.getPrototypeOf(fresh));
  return isBook ? Object.assign(fresh, saved) : saved;
}
