/** More would make the name of a file too long to read. */
const mostNamedAccounts = 3;

/** "Выписка 1001 01.12.2026 - 25.12.2026.pdf": the statements of one period are told apart by the ends of the accounts' numbers. */
export function nameStatement(title: string, accounts: string[], period: string, extension: string): string {
  const named = accounts.length > mostNamedAccounts ? [] : accounts.map((number) => number.slice(-4));
  return `${[title, ...named, period].join(' ')}.${extension}`;
}
