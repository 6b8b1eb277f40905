import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { unmaskContractNumber } from './contract-number';

/** By this name certificates and pages agree on which declaration they are about. */
export function nameDeclaration(contract?: string, number?: string): string {
  return `${unmaskContractNumber(contract)} ${number ?? ''}`;
}

/** The same for money that has come in: the documents of different days may bear one number. */
export function nameReceipt(number?: string, day?: Date | null): string {
  return `${number ?? ''} ${formatDateOnlyString(day)}`;
}
