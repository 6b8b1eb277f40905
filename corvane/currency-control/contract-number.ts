import { createIndex } from 'corvane/core/utils/array.utils';

const parts = /^(\d{8})(\d{4})(\d{4})(\d)(\d)[^]*$/;

/** The mask of the fields in which a contract's unique number is typed. */
export const contractNumberMask = '99999999/9999/9999/9/9';

/** The unique number with slashes, as users know it; any other text stays unchanged. */
export function maskContractNumber(number?: string | null): string {
  return (number ?? '').replace(parts, '$1/$2/$3/$4/$5');
}

/** Only the digits, as documents contain the number. */
export function unmaskContractNumber(number?: string | null): string {
  return (number ?? '').replaceAll('/', '');
}

/** False for two contracts without a unique number. */
export function isSameContract(one?: string | null, other?: string | null): boolean {
  return !!one && unmaskContractNumber(one) === unmaskContractNumber(other);
}

/** Finds by its unique number what belongs to a contract, as `isSameContract` does, but in lists of thousands. */
export function indexByContract<T>(
  list: readonly T[],
  numbersOf: (item: T) => (string | null | undefined)[],
): (number?: string | null) => T[] {
  const find = createIndex(list, (item) => numbersOf(item).map(unmaskContractNumber));
  return (number) => (number ? find(unmaskContractNumber(number)) : []);
}
