/**
 * Where a file of an accounting program has the data of a currency transfer: the names of its documents, and those of their lines. The
 * format has no fixed names for them, so a bank can change each one by its options.
 */
export const exchangeNames = {
  sections: ['Поручение на перевод валюты', 'Заявление на перевод валюты'],
  number: 'Номер',
  date: 'Дата',
  amount: 'Сумма',
  /** The currency of the amount, by letters or by number. Without it the amount is in the account's currency. */
  currency: 'Валюта',
  payee: 'Получатель',
  /** The country by its name, or by its letters or number. */
  payeeCountry: 'ПолучательСтрана',
  payeePlace: 'ПолучательГород',
  payeeAddress: 'ПолучательАдрес',
  /** The account or the IBAN. */
  payeeAccount: 'ПолучательСчет',
  payeeBankSwift: 'ПолучательSWIFT',
  payeeBank: 'ПолучательБанк1',
  purpose: 'НазначениеПлатежа',
  /** OUR, SHA or BEN. */
  charges: 'РасходыЗаСчет',
  operationCode: 'КодВалютнойОперации',
  contractNumber: 'НомерКонтракта',
  contractDate: 'ДатаКонтракта',
};

export type ExchangeNames = typeof exchangeNames;
