/*
 * Lets the user choose one contact and gives back a name and a phone. The Capacitor plugin is used
 * on Android where available, the browser's picker otherwise; both results take the same shape
 * before `pickContact` tidies them.
 */
import { ContactPayload, Contacts } from '@capacitor-community/contacts';
import { Capacitor } from '@capacitor/core';

import { toPlainPhone } from 'corvane/core/utils/written-phone';

interface PickedContact {
  name: string;
  phone?: string | null;
}

/** The contact picker of Android's browser. The web view inside the application has none. */
interface BrowserPicker {
  select(properties: ('name' | 'tel')[]): Promise<{ name?: string[]; tel?: string[] }[]>;
}

const getBrowserPicker = () => (navigator as Navigator & { contacts?: BrowserPicker }).contacts;
const isAndroid = () => Capacitor.getPlatform() === 'android' && Capacitor.isPluginAvailable('Contacts');

export const canPickContact = () => isAndroid() || !!getBrowserPicker();

/** Undefined when the user picks no contact, or one without a phone. */
export async function pickContact(): Promise<{ name: string; phone: string } | undefined> {
  // Both pickers are async, so any failure in them is a rejection and ends here as "no contact".
  const contact = await (isAndroid() ? pickOnPhone() : pickInBrowser()).catch(() => undefined);
  return contact?.phone ? { name: contact.name.trim(), phone: toPlainPhone(contact.phone) } : undefined;
}

async function pickOnPhone(): Promise<PickedContact> {
  const { contact } = await Contacts.pickContact({ projection: { name: true, phones: true } });
  return { name: getContactName(contact), phone: contact.phones?.[0]?.number };
}

function getContactName({ name }: ContactPayload): string {
  // An empty display name also falls back to the parts. With only the family name "Зимина" this
  // gives " Зимина"; `pickContact` trims the blank.
  return name?.display || `${name?.given ?? ''} ${name?.family ?? ''}`;
}

async function pickInBrowser(): Promise<PickedContact | undefined> {
  // The picker returns an array; an empty one leaves `contact` undefined.
  const [contact] = (await getBrowserPicker()?.select(['name', 'tel'])) ?? [];
  return contact && { name: contact.name?.[0] ?? '', phone: contact.tel?.[0] };
}
