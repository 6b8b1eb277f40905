import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { Cover, Price } from './cover';

/**
 * What the documents cost and what is there for them. They pay one after the other, as at the bank: those that still find their
 * money are signed.
 */
export class Purse {
  constructor(
    private readonly _prices: Map<DocumentBaseModel, Price[]>,
    private readonly _limits: Map<string, number>,
    private readonly _cover: Cover,
  ) {}

  /** Says what is lacking; then nothing has been paid. */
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
