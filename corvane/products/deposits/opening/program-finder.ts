/*
 * Answers two questions about a fixed list of programmes: which limits apply to a payment type,
 * and which programme covers a term. Both answers are computed once and then served from maps that
 * are never cleared, so a changed list needs a new finder.
 */
import { PercentPaymentType } from '../enums/percent-payment-type.enum';
import { DepositProgramDto } from '../programs/deposit-program.dto';

/** The limits of the term and the amount. */
export interface Thresholds {
  minTerm: number;
  maxTerm: number;
  minAmount: number;
  maxAmount: number;
}

/** Finds programmes for the form, which needs them after each change. */
export class ProgramFinder {
  private readonly _thresholds = new Map<PercentPaymentType, Thresholds>();
  private readonly _found = new Map<string, DepositProgramDto | undefined>();

  constructor(private readonly _programs: DepositProgramDto[]) {}

  getThresholds(type: PercentPaymentType): Thresholds {
    const known = this._thresholds.get(type);
    if (known) return known;
    const programs = this._programs.filter(({ percentPaymentTypes }) => percentPaymentTypes.includes(type));
    // Each limit is taken separately, so the range can have gaps: terms 30–90 and 180–365 give
    // 30–365, yet `find(120, type)` returns undefined. Without programmes the minimums are
    // Infinity and the maximums -Infinity.
    const thresholds = {
      minTerm: Math.min(...programs.map(({ validDayFrom }) => validDayFrom)),
      maxTerm: Math.max(...programs.map(({ validDayTo }) => validDayTo)),
      minAmount: Math.min(...programs.map(({ minAmount }) => Number(minAmount))),
      maxAmount: Math.max(...programs.map(({ maxAmount }) => Number(maxAmount))),
    };
    this._thresholds.set(type, thresholds);
    return thresholds;
  }

  find(term: number, type: PercentPaymentType): DepositProgramDto | undefined {
    const key = `${term} ${type}`;
    // Checks the key and not the value, because undefined is also a remembered result.
    if (!this._found.has(key)) {
      const found = this._programs.find(
        ({ percentPaymentTypes, validDayFrom, validDayTo }) =>
          percentPaymentTypes.includes(type) && validDayFrom <= term && term <= validDayTo,
      );
      this._found.set(key, found);
    }
    return this._found.get(key);
  }
}
