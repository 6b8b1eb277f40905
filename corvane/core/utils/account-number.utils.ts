/** The treasury's accounts, at which taxes, customs and all budget institutions are paid. */
const budgetAccounts = ['03', '401'];

/** What the account numbers of each kind of payee begin with. */
export const AccountMasks = {
  ul: [...budgetAccounts, '402', '403', '404', '405', '406', '407', '40807'],
  ip: ['40802'],
  fl: ['40817', '40820', '423', '426'],
};

const digitsOf = (accountNumber?: string | null) => (accountNumber ?? '').replace(/\D/g, '');

const beginsWith = (accountNumber: string | null | undefined, prefixes: string[]) =>
  prefixes.some((prefix) => digitsOf(accountNumber).startsWith(prefix));

/** An individual's account. */
export function isAccNumberOfFL(accountNumber?: string | null): boolean {
  return beginsWith(accountNumber, AccountMasks.fl);
}

export function isAccBudget(accountNumber?: string | null): boolean {
  return beginsWith(accountNumber, budgetAccounts);
}

/** An account in a foreign currency. An incomplete number has no currency yet, and the treasury's own numbers never have one. */
export function checkCurrencyAcc(accountNumber?: string | null): boolean {
  const currency = digitsOf(accountNumber).slice(5, 8);
  return currency.length === 3 && !digitsOf(accountNumber).startsWith('0') && !['810', '643'].includes(currency);
}

/** Writes an account number in groups: "40702 810 5 0000 0000001". Any other text stays as it is. */
export function parseAccountNumber(text: string | null | undefined): string {
  if (!text) return '';
  const [, prefix = '', number] = /^(№\s)?([\d.]+)$/.exec(text) ?? [];
  if (!number) return text;

  const starts = [5, 8, 9, 13];
  const digits = number.replaceAll('.', '');
  return prefix + Array.from(digits, (digit, index) => (starts.includes(index) ? ` ${digit}` : digit)).join('');
}

/** Formats a value by its caption: an account number in groups, any other code of twenty digits, such as a budget code, as it is. */
export function formatUnderCaption(caption: string | null | undefined, text: string): string {
  return /сч[её]т/i.test(caption ?? '') && /^\d{20}$/.test(text) ? parseAccountNumber(text) : text;
}

/** The last `count` characters of a number behind an asterisk: "* 4455". */
export function getMaskedNumber(number: string | null | undefined, count = 4): string {
  return number ? `* ${number.slice(-count)}` : '';
}

/** Institutions of the Bank of Russia and of the treasury in the BIC directory. */
const stateBankTypes = ['00', '10', '12', '15', '40', '51', '52'];
const treasuryBic = /^0[0-2]/;
const correspondentAccounts = '30101';
const singleTreasuryAccounts = '40102';

const isStateBank = (bic: string, bankTypeCode: string) =>
  stateBankTypes.includes(bankTypeCode) || treasuryBic.test(bic) || /00[0-2]$/.test(bic);

/** The treasury's account at the Bank of Russia, which requisites name beside the payee's own. */
export function isSingleTreasuryAccount(accountNumber: string): boolean {
  return accountNumber.startsWith(singleTreasuryAccounts);
}

/**
 * A correspondent account is kept at the Bank of Russia: with the BIC of any other bank it can't be a payee's, though its key is right. That of
 * the treasury never is.
 */
export function isMisplacedCorrAccount(accountNumber: string, bic: string, bankTypeCode = ''): boolean {
  const isOfBank = accountNumber.startsWith(correspondentAccounts) && !isStateBank(bic, bankTypeCode);
  return isOfBank || isSingleTreasuryAccount(accountNumber);
}

/** Whether the account's control key agrees with the bank, by the Bank of Russia's rule for account keys. */
export function validateRsCheckSum(accountNumber: string, bic: string, bankTypeCode = ''): boolean {
  if (!/^\d{20}$/.test(accountNumber) || !/^\d{9}$/.test(bic)) return false;
  // Only the treasury has accounts without a control key.
  if (accountNumber.startsWith('0')) return treasuryBic.test(bic);

  // The key depends on the region for accounts of state institutions and for correspondent accounts, and on the bank for all others.
  const ofState = isStateBank(bic, bankTypeCode) || accountNumber.startsWith(correspondentAccounts);
  const bank = ofState ? `0${bic.slice(4, 6)}` : bic.slice(6);
  const weights = [7, 1, 3];
  const sum = Array.from(bank + accountNumber).reduce((total, digit, index) => total + Number(digit) * weights[index % 3], 0);
  return sum % 10 === 0;
}
