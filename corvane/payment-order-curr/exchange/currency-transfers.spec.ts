/*
 * Checks how lines of an exchange file become a transfer, going through `readExchangeFile` rather
 * than calling `createTransfer` directly. Each case states only the lines and the fields that
 * matter to it.
 */
import { readExchangeFile } from 'corvane/payment-order/exchange/exchange-file';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { createTransfer } from './currency-transfers';
import { exchangeNames } from './exchange-names';

/**
 * Has both the letters and the number of its currency, because a file may use either.
 */
const payer = Object.assign(new AccountModel(), { Id: '7', Number: '40702156000000001234', Currency: 'CNY', CurrencyCode: '156' });

/**
 * Builds a file with one document. The given lines are spread last, so a case can replace the
 * default account or amount.
 */
const read = (lines: Record<string, string>, names = exchangeNames) => {
  const body = Object.entries({ ПлательщикСчет: payer.Number, Сумма: '12500.50', ...lines }).map((line) => line.join('='));
  const text = ['1CClientBankExchange', `СекцияДокумент=${names.sections[0]}`, ...body, 'КонецДокумента'].join('\r\n');
  return readExchangeFile(text, [payer], { sections: names.sections, create: (record, account) => createTransfer(record, account, names) });
};

describe('a file of currency transfers from an accounting program', () => {
  it.each([
    ['the account’s currency', {}, { CurrCodeIso: 'CNY', IsMultiCurr: false, PayAmount: 12500.5, ChargesConvAccId: undefined }],
    ['the account’s currency by its number', { Валюта: '156' }, { CurrCodeIso: 'CNY', IsMultiCurr: false, PayAmount: 12500.5 }],
    ['another currency', { Валюта: 'usd' }, { CurrCodeIso: 'USD', IsMultiCurr: true, PayAmount: undefined, ChargesConvAccId: '7' }],
    ['charges that the payee pays', { РасходыЗаСчет: 'BEN' }, { ChargesType: 'BEN', ChargesAccId: undefined }],
  ])('is read with %s', (_, lines, expected) => expect(read(lines)).toMatchObject([{ AccId: '7', Amount: 12500.5, ...expected }]));

  it('is read with the names of the bank', () => {
    const names = { ...exchangeNames, sections: ['Валютный перевод'], payeeAccount: 'IBAN' };
    // Covers three rules at once: the spaces of the account are removed, the numbered purpose
    // lines are joined, and typographic quotes and dashes become plain ones.
    expect(read({ IBAN: 'de89 3704 0044', НазначениеПлатежа1: 'Lamps,', НазначениеПлатежа2: '“24–07”' }, names)).toMatchObject([
      { CorrAccNumber: 'DE8937040044', Description: 'LAMPS, "24-07"' },
    ]);
  });
});
