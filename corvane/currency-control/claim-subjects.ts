import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { unmaskContractNumber } from './contract-number';

/** Identifies a payment in the documents of currency control. The date is included, as numbers repeat on different days. */
export function nameReceipt(number?: string, day?: Date | null): string {
  return `${number ?? ''} ${formatDateOnlyString(day)}`;
}

/** Identifies a supporting document of a contract in the same way. */
export function nameDeclaration({ DocDate, DocNumber, DpNum }: { DocDate?: Date | null; DocNumber?: string; DpNum?: string }): string {
  return `${unmaskContractNumber(DpNum)} ${nameReceipt(DocNumber, DocDate)}`;
}
