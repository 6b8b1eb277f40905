import { validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import type { BankInternationalDetails } from 'corvane/contragent/bank-details.dto';
import type { BankingInformationDto, SwiftBankingInformationDto } from 'corvane/products/core/models/product.dto';

const bic = '044525998';

/**
 * Creates an account number with its control digit, which stands between the currency and the branch and is checked by the rules of the
 * Bank of Russia.
 */
export function createAccountNumber(kind: string, currency: string, rest: string, ofBank = bic): string {
  for (let key = 0; key < 10; key++) {
    const number = `${kind}${currency}${key}${rest}`;
    if (validateRsCheckSum(number, ofBank)) return number;
  }
  throw new Error(`no control key for ${kind}${currency}.${rest}`);
}

/** The bank's own data for the requisites of its clients. */
export const ownBank: Required<BankingInformationDto> = {
  name: 'АО Банк «Велмора»',
  bic,
  correspondentAccount: createAccountNumber('30101', '810', `00000000${bic.slice(-3)}`),
  inn: '7799999002',
  kpp: '779901001',
};

export const ownBankAbroad: BankInternationalDetails = {
  interFullName: 'VELMORA BANK JSC',
  interAddress: '36 LYUSINOVSKAYA STREET, MOSCOW, 115093, RUSSIA',
};

/** The correspondent banks for transfers from abroad, by currency. */
export const correspondents: Partial<Record<string, SwiftBankingInformationDto>> = {
  USD: { corrSwift: 'VLMRRUMM', intermediaryBank: 'EMIRATES NBD BANK PJSC, DUBAI', intermediarySwift: 'EBILAEAD' },
  EUR: { corrSwift: 'VLMRRUMM', intermediaryBank: 'TURKIYE CUMHURIYETI ZIRAAT BANKASI A.S., ANKARA', intermediarySwift: 'TCZBTR2A' },
  CNY: { corrSwift: 'VLMRRUMM', intermediaryBank: 'BANK OF CHINA, BEIJING', intermediarySwift: 'BKCHCNBJ' },
};
