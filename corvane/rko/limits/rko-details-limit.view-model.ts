import { parseNumber } from 'corvane/core/utils/number.utils';
import { LimitTemplate, PackageLimitDto } from '../rko-package-info.model';
import { SummedLimit } from './summed-limit';

/** How much of one thing a package allows, and how much of that is left. */
export class RkoDetailsLimitViewModel {
  readonly Limit: number;
  readonly Used: number;
  readonly Rest: number;
  /** In roubles; otherwise in payments. */
  readonly IsSum: boolean;

  constructor(
    limit: PackageLimitDto,
    /** What options add, where they are counted apart. */
    readonly Option: SummedLimit | undefined,
    /** The bank's own figures, not yet those of a claim. */
    readonly IsCurrent: boolean,
    readonly Title: string,
    /** A limit that the same operations use up, too. */
    readonly Additional?: LimitTemplate,
  ) {
    this.Limit = parseNumber(limit.limit);
    this.Used = parseNumber(limit.used);
    this.Rest = limit.rest === undefined ? Math.max(0, this.Limit - this.Used) : parseNumber(limit.rest);
    this.IsSum = limit.limitType === 'SUM';
  }

  get Percent(): number {
    return this.Limit ? Math.min(100, (this.Used / this.Limit) * 100) : 0;
  }
}
