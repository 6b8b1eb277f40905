import { randomUUID } from 'node:crypto';

import type { PayControlTransactionDto } from 'corvane/security/core/pay-control-transaction.model';
import { BankDocument } from '../documents/engine';
import { Bank, Kept } from '../frame/bank';
import { User } from '../frame/people';

interface Transaction {
  id: string;
  login: string;
  documentId: string;
  /** The text that the application shows to the user. */
  text: string;
  /** The password that the application shows when it is offline. */
  password: string;
  status: 'PUSH_SENT' | 'SUCCEEDED' | 'DECLINED';
}

/** The confirmation application on the users' phones. */
export class PayControl {
  private readonly _transactions: Kept<Transaction[]>;

  constructor(bank: Bank) {
    this._transactions = bank.keep('paycontrol', () => []);
  }

  get pending(): Transaction[] {
    return this._transactions.value.filter(({ status }) => status === 'PUSH_SENT');
  }

  /** Creates a transaction for a document and ends the former one. */
  create({ login }: User, document: BankDocument, text: string, password: string): PayControlTransactionDto {
    for (const former of this._of(login, document.id)) if (former.status === 'PUSH_SENT') former.status = 'DECLINED';
    const id = randomUUID();
    this._transactions.value.push({ id, login, documentId: document.id, text, password, status: 'PUSH_SENT' });
    return { id, documentId: document.id, qrCode: 'null' };
  }

  find({ login }: User, id?: string): Transaction | undefined {
    return this._transactions.value.find((one) => one.id === id && one.login === login);
  }

  /** Whether the user has confirmed each of the documents. */
  isConfirmed(user: User, ids: string[], documents: BankDocument[]): boolean {
    const named = ids.map((id) => this.find(user, id));
    return documents.every(({ id }) => named.some((one) => one?.documentId === id && one.status === 'SUCCEEDED'));
  }

  /** Ends the transactions of the signed documents. */
  close({ login }: User, documents: BankDocument[]): void {
    const ids = documents.map(({ id }) => id);
    this._transactions.value = this._transactions.value.filter((one) => one.login !== login || !ids.includes(one.documentId));
  }

  /** Returns false if the user has already confirmed. */
  withdraw({ login }: User, documentId?: string): boolean {
    const own = this._of(login, documentId);
    if (own.some(({ status }) => status === 'SUCCEEDED')) return false;
    for (const one of own) one.status = 'DECLINED';
    return true;
  }

  /** The user's answer in the application. */
  decide(isConfirmed: boolean, id?: string): Transaction[] {
    const asked = this.pending.filter((one) => !id || one.id === id);
    for (const one of asked) one.status = isConfirmed ? 'SUCCEEDED' : 'DECLINED';
    return asked;
  }

  private _of(login: string, documentId?: string): Transaction[] {
    return this._transactions.value.filter((one) => one.login === login && one.documentId === documentId);
  }
}
