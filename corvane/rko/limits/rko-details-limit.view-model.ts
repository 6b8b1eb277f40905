import { parseNumber } from 'corvane/core/utils/number.utils';
import { LimitTemplate, PackageLimitDto } from '../rko-package-info.model';
import { SummedLimit } from './summed-limit';

/** One limit of a package, with the used part and the rest. */
export class RkoDetailsLimitViewModel {
  readonly Limit: number;
  readonly Used: number;
  readonly Rest: number;
  /** Whether the limit counts roubles; otherwise it counts payments. */
  readonly IsSum: boolean;

  constructor(
    limit: PackageLimitDto,
    /** The limit that options add, when it is counted separately. */
    readonly Option: SummedLimit | undefined,
    /** Whether these are the bank's current figures, not those of a claim. */
    readonly IsCurrent: boolean,
    readonly Title: string,
    /** Another limit that counts the same operations. */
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
