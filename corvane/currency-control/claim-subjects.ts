import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { unmaskContractNumber } from './contract-number';

/** By this name documents of currency control agree on which payment they are about: those of different days may bear one number. */
export function nameReceipt(number?: string, day?: Date | null): string {
  return `${number ?? ''} ${formatDateOnlyString(day)}`;
}

/** The same for the papers that prove what has been done under a contract. */
export function nameDeclaration({ DocDate, DocNumber, DpNum }: { DocDate?: Date | null; DocNumber?: string; DpNum?: string }): string {
  return `${unmaskContractNumber(DpNum)} ${nameReceipt(DocNumber, DocDate)}`;
}
