/**
 * Removes "+7" or "7", as the bank stores phone numbers for its messages without the country code. Don't use it for numbers that come from
 * the bank: they have no country code any more.
 */
export function toPhoneContact(phone?: string | null): string {
  return phone ? phone.slice(phone.length === 12 ? 2 : 1) : '';
}
