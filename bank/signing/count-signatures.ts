import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import type { BankDocument } from '../documents/document-kind';
import { userBook } from '../features/user';
import { Bank } from '../frame/bank';

const { First, Second, Single } = SignatureTypeEnum;

/** A payment needs either one user who may sign alone, or two who sign together. Returns the number of signatures that are needed. */
export function countSignatures(bank: Bank, { companyId, signatures }: BankDocument): number {
  const rights = signatures.map(({ login }) => userBook(bank).rights.get(`${login}/${companyId}`)?.type);
  const isComplete = rights.includes(Single) || [First, Second].every((right) => rights.includes(right));
  return isComplete ? 1 : Math.max(2, signatures.length + 1);
}
