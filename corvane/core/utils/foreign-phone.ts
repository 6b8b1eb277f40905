/** A number of another country, with its plus or without: "+375 29 123-45-67", "375291234567", "8 10 375 29 123-45-67". */
export function isForeignPhone(phone: string): boolean {
  return /^\s*\+\s*[1-689]/.test(phone) || /^(810|[0-69])\d{10,}$/.test(phone.replace(/[\s()-]/g, ''));
}
