import { randomUUID } from 'node:crypto';

import { User } from '../frame/people';

const life = 60_000;

/** One-time codes by which the bank confirms a user to its identity service. They are only valid for a short time. */
export class Vouchers {
  private readonly _vouchers = new Map<string, { login: string; until: number }>();

  make({ login }: User): string {
    const voucher = randomUUID();
    this._vouchers.set(voucher, { login, until: Date.now() + life });
    return voucher;
  }

  /** Returns the user if the voucher was made for them. */
  take(voucher = '', user?: User): User | undefined {
    const known = this._vouchers.get(voucher);
    this._vouchers.delete(voucher);
    return known && user?.login === known.login && Date.now() < known.until ? user : undefined;
  }
}
