import { hashHex } from 'corvane/core/utils/hash';
import { LocalStorage } from './local-storage';

const key = 'emailsForDocumentSend';
const ownerKey = 'emailsForDocumentSendOwner';
const mostKept = 7;

/** E-mail addresses that the user of this device has already sent something to. Forms offer them again. */
export function readKnownEmails(): string[] {
  const emails = new LocalStorage().getValue<unknown>(key);
  return typeof emails === 'string' ? emails.split(';').filter(Boolean) : [];
}

/** Adds addresses, which are separated by commas. A full list keeps its old addresses and takes no new ones. */
export function keepEmails(emails: string): void {
  const added = emails.split(',').map((email) => email.trim());
  const all = [...new Set([...readKnownEmails(), ...added.filter(Boolean)])];
  new LocalStorage().setValue(key, all.slice(0, mostKept).join(';'));
}

/** Called after the log-in. Another user's addresses are removed, as a tap would send the company's papers to strangers. */
export function forgetEmailsOfOthers(user: string): void {
  const storage = new LocalStorage();
  // The record stays after the log-out, so it holds a hash instead of the user's name.
  const owner = hashHex('sha256', user);
  if (storage.getValue(ownerKey) === owner) return;
  storage.reset(key);
  storage.setValue(ownerKey, owner);
}
