const parts = /^(\d{8})(\d{4})(\d{4})(\d)(\d)[^]*$/;

/** The mask of the fields in which a contract's unique number is typed. */
export const contractNumberMask = '99999999/9999/9999/9/9';

/** How users read a contract's unique number; what is no such number stays as it is. */
export function maskContractNumber(number?: string | null): string {
  return (number ?? '').replace(parts, '$1/$2/$3/$4/$5');
}

/** As documents carry it: digits alone. */
export function unmaskContractNumber(number?: string | null): string {
  return (number ?? '').replaceAll('/', '');
}

/** Contracts without a unique number have nothing in common. */
export function isSameContract(one?: string | null, other?: string | null): boolean {
  return !!one && unmaskContractNumber(one) === unmaskContractNumber(other);
}
