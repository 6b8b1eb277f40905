import type { AccountDto } from 'corvane/products/core/models/product.dto';
import { findAccount } from '../accounts/find-account';
import type { BankDocument } from '../documents/document-kind';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { ledgerOf, Movement } from '../ledger/ledger';
import type { Entry } from '../products/books';
import { income } from './income';

/** The account that a claim names for its fee. */
export function findFeeAccount(bank: Bank, company: Company, wanted: unknown, by?: 'id' | 'number'): Entry<AccountDto> {
  if (!wanted) refuse(400, 4002, 'Выберите счёт списания комиссии');
  const account = findAccount(bank, company, wanted, by);
  return account.currency === 'RUB' ? account : refuse(400, 4002, 'Комиссию спишут только с рублёвого счёта');
}

/** Takes the fee for a document, once. */
export function takeFee(bank: Bank, document: FeeDocument, from: string, cents: number, purpose: string): void {
  for (const fee of toFee(document, from, cents, purpose)) ledgerOf(bank).transfer(fee);
}

/** The fee of a document that moves other money, too, to be checked and booked with it: nothing if it is free. */
export function toFee(
  { id, number }: FeeDocument,
  from: string,
  cents: number,
  purpose: string,
  key = `fee-${id}`,
): (Movement & { from: string })[] {
  return cents ? [{ key, from, to: income, cents, purpose, documentNumber: number, documentId: id, kind: '17' }] : [];
}

type FeeDocument = Pick<BankDocument, 'id' | 'number'>;
