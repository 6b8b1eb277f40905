import { randomUUID } from 'node:crypto';

import { User } from '../frame/people';

const life = 60_000;

/** With these the bank vouches for a user towards its identity service. Each is good once, and not for long. */
export class Vouchers {
  private readonly _vouchers = new Map<string, { login: string; until: number }>();

  make({ login }: User): string {
    const voucher = randomUUID();
    this._vouchers.set(voucher, { login, until: Date.now() + life });
    return voucher;
  }

  /** The user, when the voucher is theirs. */
  take(voucher = '', user?: User): User | undefined {
    const known = this._vouchers.get(voucher);
    this._vouchers.delete(voucher);
    return known && user?.login === known.login && Date.now() < known.until ? user : undefined;
  }
}
