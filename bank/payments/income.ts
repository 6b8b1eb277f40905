import type { Party } from '../ledger/ledger';
import { createAccountNumber, ownBank } from '../products/own-bank';

/** Where the bank books what it earns. */
export const income: Party = {
  name: ownBank.name,
  account: createAccountNumber('70601', '810', '00010000001'),
  inn: ownBank.inn,
  kpp: ownBank.kpp,
  bic: ownBank.bic,
  bankName: ownBank.name,
  correspondentAccount: ownBank.correspondentAccount,
};
