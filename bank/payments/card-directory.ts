/*
 * Answers which bank and payment system a card number belongs to, and whether the number is well
 * formed. The two checks are independent: a valid number may have no known bank. Each productCode
 * in cardBins has its counterpart among the codes of cardCategories, and a new one needs both.
 */
import type { CardCategoryDto } from 'corvane/dictionary/dictionary-card-category.model';
import type { CardBinInfoDto } from 'corvane/products/core/models/card-bin-info.model';
import { ownBank } from '../products/own-bank';

const systems = { mir: { code: 'MIR', name: 'МИР' }, mastercard: { code: 'MC', name: 'MasterCard' }, visa: { code: 'VISA', name: 'VISA' } };

/**
 * The owner flag is the text 'true' or 'false', so compare it as a string: 'false' is truthy.
 */
const issue = (bin: string, bankName: string, intPaySystem: { code: string; name: string }, productCode: string): CardBinInfoDto => ({
  bin,
  bankName,
  intPaySystem,
  productCode,
  owner: String(bankName === ownBank.name),
});

/** The banks by the first digits of their card numbers. */
export const cardBins: CardBinInfoDto[] = [
  issue('220412', ownBank.name, systems.mir, 'MIR_BUSINESS'),
  issue('521178', ownBank.name, systems.mastercard, 'MC_BUSINESS'),
  issue('220099', 'АО «Меридиан Банк»', systems.mir, 'MIR_CLASSIC'),
  issue('220088', 'ПАО Банк «Гранит»', systems.mir, 'MIR_BUSINESS'),
  issue('400099', 'АО КБ «Заречье»', systems.visa, 'VISA_CLASSIC'),
];

export const cardCategories: CardCategoryDto[] = [
  { code: 'MIR_CLASSIC', caption: 'Classic', paymentSystem: 'МИР', business: false },
  { code: 'MIR_BUSINESS', caption: 'Business', paymentSystem: 'МИР', business: true },
  { code: 'MC_BUSINESS', caption: 'Business', paymentSystem: 'MasterCard', business: true },
  { code: 'VISA_CLASSIC', caption: 'Classic', paymentSystem: 'VISA', business: false },
];

export function findCardBin(number: string): CardBinInfoDto | undefined {
  // Expects bare digits: a space within the first six prevents a match.
  return cardBins.find(({ bin }) => number.startsWith(bin!));
}

/** Checks the last digit by the Luhn algorithm. */
export function isCardNumber(number: string): boolean {
  // Accepts 16 or 18 digits, not 17 or 19.
  if (!/^\d{16}(\d\d)?$/.test(number)) return false;
  const digits = [...number].reverse().map(Number);
  // Counted from the right, every second digit is doubled and its digits are added up: 7 gives 14,
  // so 4 + 1 = 5.
  const sum = digits.reduce((total, digit, index) => total + (index % 2 ? ((digit * 2) % 10) + Math.floor(digit / 5) : digit), 0);
  return sum % 10 === 0;
}
