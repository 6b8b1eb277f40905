/** "18,5%" */
export const toPercent = (rate?: number | string | null) => `${String(rate ?? 0).replace('.', ',')}%`;
