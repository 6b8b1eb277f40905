import { hashHex } from 'corvane/core/utils/hash';
import { LocalStorage } from './local-storage';

const key = 'emailsForDocumentSend';
const ownerKey = 'emailsForDocumentSendOwner';
const mostKept = 7;

/** The addresses to which the user of this device has had something sent, for the forms that offer them again. */
export function readKnownEmails(): string[] {
  const emails = new LocalStorage().getValue<unknown>(key);
  return typeof emails === 'string' ? emails.split(';').filter(Boolean) : [];
}

/** Takes addresses joined by commas. The first ones stay: a full list learns no new one. */
export function keepEmails(emails: string): void {
  const added = emails.split(',').map((email) => email.trim());
  const all = [...new Set([...readKnownEmails(), ...added.filter(Boolean)])];
  new LocalStorage().setValue(key, all.slice(0, mostKept).join(';'));
}

/** The user has signed in. Where another one has written to is forgotten: a tap would send the company's papers to strangers. */
export function forgetEmailsOfOthers(user: string): void {
  const storage = new LocalStorage();
  // The record outlives the log-out, so it holds a hash in place of the user's name.
  const owner = hashHex('sha256', user);
  if (storage.getValue(ownerKey) === owner) return;
  storage.reset(key);
  storage.setValue(ownerKey, owner);
}
