/**
 * The bank keeps a phone to which it sends messages without the country code: "+7" or "7" goes. What comes from the bank
 * has lost it already and must not pass here again.
 */
export function toPhoneContact(phone?: string | null): string {
  return phone ? phone.slice(phone.length === 12 ? 2 : 1) : '';
}
