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
  private readonly _users = this.keep('users', users);
  private readonly _companies = this.keep('companies', companies);

  get users(): User[] {
    return this._users.value;
  }

  get companies(): Company[] {
    return this._companies.value;
  }

  keep<T>(name: string, make: () => T): Kept<T> {
    const kept = { value: make(), make };
    this._kept.set(name, kept);
    return kept;
  }

  reset(): void {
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
