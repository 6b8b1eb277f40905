/** What the phone's address book gives of a person. */
interface PickedContact {
  name?: string[];
  tel?: string[];
}

interface ContactPicker {
  select(properties: ('name' | 'tel')[]): Promise<PickedContact[]>;
}

const getPicker = () => (navigator as Navigator & { contacts?: ContactPicker }).contacts;

/** Only some phones let an application ask. */
export const canPickContact = () => !!getPicker();

/** Nothing when the user picks nobody, or somebody without a phone. */
export async function pickContact(): Promise<{ name: string; phone: string } | undefined> {
  const [contact] =
    (await getPicker()
      ?.select(['name', 'tel'])
      .catch(() => [])) ?? [];
  const phone = contact?.tel?.[0];
  return phone ? { name: contact.name?.[0]?.trim() ?? '', phone: normalizePhoneNumber(phone) } : undefined;
}

/** "8 900 123-45-67" and "900 123 45 67" are the same phone. */
export function normalizePhoneNumber(phone: string): string {
  const digits = phone.replace(/\D/g, '');
  return `7${digits.length === 11 ? digits.slice(1) : digits}`;
}
