import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { isAccNumberOfFL } from 'corvane/core/utils/account-number.utils';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { createDocumentModel, splitTaxPeriod } from 'corvane/payment-order/qr/qr-payment-order';

/** All lines of a document in the file, by their names. */
type ExchangeRecord = Map<string, string>;

const header = '1CClientBankExchange';
/** The first line of each document. */
const section = /^СекцияДокумент=/m;
const paymentOrder = 'Платежное поручение';
const urgent = '4';

/** The names of the requisites in a payment's QR code, with those in the file. */
const requisites = {
  Name: 'Получатель1',
  PayeeINN: 'ПолучательИНН',
  KPP: 'ПолучательКПП',
  PersonalAcc: 'ПолучательСчет',
  BIC: 'ПолучательБИК',
  BankName: 'ПолучательБанк1',
  CorrespAcc: 'ПолучательКорсчет',
  DrawerStatus: 'СтатусСоставителя',
  CBC: 'ПоказательКБК',
  OKTMO: 'ОКАТО',
  PaytReason: 'ПоказательОснования',
  TaxPeriod: 'ПоказательПериода',
  DocNo: 'ПоказательНомера',
  DocDate: 'ПоказательДаты',
  UIN: 'Код',
};

/** The character set depends on the operating system of the accounting program. */
export function decodeExchangeFile(bytes: Uint8Array): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    const text = new TextDecoder('windows-1251').decode(bytes);
    return section.test(text) ? text : new TextDecoder('ibm866').decode(bytes);
  }
}

/** The unpaid payments from the company's accounts; undefined for any other kind of file. */
export function readExchangeFile(text: string, accounts: AccountModel[]): DocumentPaymentOrderModel[] | undefined {
  if (!text.startsWith(header)) return undefined;
  return readRecords(text).flatMap((record) => {
    const payer = accounts.find(({ Number: number }) => number === record.get('ПлательщикСчет'));
    // A statement has the same format, but contains payments that have been made.
    return payer && !record.get('ДатаСписано') ? toOrder(record, payer) : [];
  });
}

function readRecords(text: string): ExchangeRecord[] {
  return text
    .split(section)
    .slice(1)
    .map((lines) => lines.split(/^КонецДокумента/m)[0].split(/\r?\n/))
    .filter(([kind]) => kind.trim() === paymentOrder)
    .map(([, ...lines]) => {
      const entries = lines.filter((line) => line.includes('=')).map((line) => line.split(/=(.*)/s, 2));
      return new Map(entries.map(([name, value]) => [name.trim(), value.trim()]));
    });
}

function toOrder(record: ExchangeRecord, payer: AccountModel): DocumentPaymentOrderModel {
  const read = (name: string) => record.get(name) || undefined;
  const known = Object.entries(requisites).map(([name, line]) => [name, read(line)] as const);
  const order = createDocumentModel(new Map(known.filter((entry): entry is [keyof typeof requisites, string] => entry[1] !== undefined)));
  splitTaxPeriod(order);
  order.Contragent.Fullname ??= read('Получатель')?.replace(/^ИНН\s+\d+\s*/, '');
  if (isAccNumberOfFL(order.CorrDirection.CorrAccNumber)) order.CorrType = ContragentTypes.FL;
  order.AccId = payer.Id;
  order.AccNumber = payer.Number;
  order.Amount = parseNumber(read('Сумма'));
  order.DocNumber = read('Номер');
  order.DocDate = parseDateHuman(read('Дата')) ?? undefined;
  order.Urgenttype = read('Очередность');
  if (/срочно/i.test(read('ВидПлатежа') ?? '')) order.Sendtype = urgent;
  order.Description = read('НазначениеПлатежа') ?? readPurpose(record);
  return order;
}

/** Some programs split the purpose into numbered lines. */
function readPurpose(record: ExchangeRecord): string {
  const lines = [1, 2, 3, 4, 5, 6].map((number) => record.get(`НазначениеПлатежа${number}`));
  return lines.filter(Boolean).join(' ');
}
