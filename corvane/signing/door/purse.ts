import type { Observable } from 'rxjs';

import type { Money } from 'corvane/core/models/money';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { Cover, Price } from './cover';

/**
 * The costs of the documents and the money for them. The documents are paid one after the other, as the bank does it: those for
 * which the money suffices are signed.
 */
export class Purse {
  constructor(
    private readonly _prices: Map<DocumentBaseModel, Price[]>,
    private readonly _limits: Map<string, number>,
    private readonly _cover: Cover,
    /** The bank's fees, where it has some. */
    private readonly _fees: Map<DocumentBaseModel, Observable<Money[]> | undefined>,
  ) {}

  findFee(document: DocumentBaseModel): Observable<Money[]> | undefined {
    return this._fees.get(document);
  }

  /** Returns the reason if the money doesn't suffice; then nothing has been paid. */
  pay(document: DocumentBaseModel): string | undefined {
    const price = this._prices.get(document) ?? [];
    const type = document.DocType ?? '';
    const sum = price.reduce((total, { amount = 0 }) => total + amount, 0);
    const left = this._limits.get(type) ?? Infinity;
    if (sum > left) return 'Сумма больше, чем осталось от лимита компании';
    const lack = this._cover.take(price);
    if (!lack) this._limits.set(type, left - sum);
    return lack;
  }

  foresee(document: DocumentBaseModel): string[] {
    return this._cover.foresee(this._prices.get(document) ?? []);
  }
}
