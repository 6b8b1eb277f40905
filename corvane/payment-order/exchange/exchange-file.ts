import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { isAccNumberOfFL } from 'corvane/core/utils/account-number.utils';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { createDocumentModel, splitTaxPeriod } from 'corvane/payment-order/qr/qr-payment-order';

/** Everything that the file says of one document, by the names of its lines. */
type ExchangeRecord = Map<string, string>;

const header = '1CClientBankExchange';
/** Begins each document. */
const section = /^СекцияДокумент=/m;
const paymentOrder = 'Платежное поручение';
const urgent = '4';

/** The order's requisites by their names in a payment's QR code, and here. */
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

/** Accounting programs write in the character set of the system that they run on. */
export function decodeExchangeFile(bytes: Uint8Array): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    const text = new TextDecoder('windows-1251').decode(bytes);
    return section.test(text) ? text : new TextDecoder('ibm866').decode(bytes);
  }
}

/** The payments that are still to be made from the company's accounts; nothing when it is no such file. */
export function readExchangeFile(text: string, accounts: AccountModel[]): DocumentPaymentOrderModel[] | undefined {
  if (!text.startsWith(header)) return undefined;
  return readRecords(text).flatMap((record) => {
    const payer = accounts.find(({ Number: number }) => number === record.get('ПлательщикСчет'));
    // A statement tells in the same words what has been paid.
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

/** Some programs cut the purpose into numbered lines. */
function readPurpose(record: ExchangeRecord): string {
  const lines = [1, 2, 3, 4, 5, 6].map((number) => record.get(`НазначениеПлатежа${number}`));
  return lines.filter(Boolean).join(' ');
}
