import type { Party } from '../ledger/ledger';
import { createAccountNumber, ownBank } from '../products/own-bank';

/** The account for the bank's income. */
export const income: Party = {
  name: ownBank.name,
  account: createAccountNumber('70601', '810', '00010000001'),
  inn: ownBank.inn,
  kpp: ownBank.kpp,
  bic: ownBank.bic,
  bankName: ownBank.name,
  correspondentAccount: ownBank.correspondentAccount,
};
