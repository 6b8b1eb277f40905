import { CardLimitFilter } from '../enums/card-limits.enums';

const numbers: Partial<Record<CardLimitFilter, number>> = {
  [CardLimitFilter.AllCashUsagesCard]: 1,
  [CardLimitFilter.AllRetailUsagesCard]: 2,
  [CardLimitFilter.AllB2CUsagesCard]: 3,
};

/** How a claim names a limit. The limits of an account can't be changed by one. */
export function CardLimitFilterToNumber(filter?: CardLimitFilter): number | undefined {
  return filter && numbers[filter];
}
