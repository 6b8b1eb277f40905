import { CardLimitFilter } from '../enums/card-limits.enums';

const numbers: Partial<Record<CardLimitFilter, number>> = {
  [CardLimitFilter.AllCashUsagesCard]: 1,
  [CardLimitFilter.AllRetailUsagesCard]: 2,
  [CardLimitFilter.AllB2CUsagesCard]: 3,
};

/** The code of a limit in claims. Undefined for the limits of an account, which can't be changed by a claim. */
export function CardLimitFilterToNumber(filter?: CardLimitFilter): number | undefined {
  return filter && numbers[filter];
}
