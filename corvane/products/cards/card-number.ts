/** A card number for display: "2204****4455". */
export function maskedCardNumber(number: string): string {
  return `${number.slice(0, 4)}****${number.slice(-4)}`;
}

export function formatCardNumber(number: string): string {
  return `*${number.slice(-4)}`;
}
