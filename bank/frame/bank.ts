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
  /** The company for which requests without a `clientId` act. */
  companyId: string;
  /** False until the second factor has been passed. */
  open: boolean;
  seenAt: number;
  /** The identity service's grant from which the session's token came. */
  grantId?: string;
  /** When that token runs out; the session waits for the next one. */
  expiresAt?: number;
}

/** Something that a feature keeps, as it was at the start after every reset. */
export interface Kept<T> {
  value: T;
}

/** All that the bank knows. One instance a server, so that journeys running side by side never meet. */
export class Bank {
  readonly sessions = new Map<string, Session>();
  messages: Message[] = [];
  faults: Fault[] = [];
  log: { method: string; url: string; status: number; note?: string }[] = [];
  /** How the built app that this bank serves signs its users in. */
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

  /** What is kept under this name, made by who asks first. Read `value` at every request: a reset makes it anew. */
  keep<T>(name: string, make: () => T): Kept<T> {
    const known = this._kept.get(name);
    if (known) return known as Kept<T>;
    const kept = { value: revive(make(), this._restored.get(name)) as T, make };
    this._kept.set(name, kept);
    return kept;
  }

  /** The same for what features tell the bank when it opens, such as its rules: a reset leaves it. */
  own<T>(name: string, make: () => T): T {
    if (!this._owned.has(name)) this._owned.set(name, make());
    return this._owned.get(name) as T;
  }

  /** By name. */
  *keptValues(): Generator<[string, unknown]> {
    for (const [name, { value }] of this._kept) yield [name, value];
  }

  /** Puts back what was kept before a restart, also what nobody has asked for yet. */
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
    this.logIn = 'Session';
    this._kept.forEach((kept) => (kept.value = kept.make()));
  }

  user(login: string): User | undefined {
    return this.users.find((user) => user.login === login);
  }

  company(id: string): Company | undefined {
    return this.companies.find((company) => company.id === id);
  }

  /** A session for a user who has given the right password; `open` when no second factor is wanted. */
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

/** Plain data as it was; a book keeps its class and takes the fields. */
function revive(fresh: unknown, saved?: object): unknown {
  if (!saved || typeof fresh !== 'object' || fresh === null) return fresh;
  const isBook = ![Object.prototype, Array.prototype, Map.prototype, Set.prototype].includes(Object.getPrototypeOf(fresh));
  return isBook ? Object.assign(fresh, saved) : saved;
}
