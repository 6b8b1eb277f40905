/*
 * Turns one record of the exchange file into a ruble payment order. The payee and tax lines are
 * first renamed to the fields of a payment QR code, so that the builder for QR codes can create
 * the model from them. The payer, amount, number, date, priority and purpose are then set directly
 * on that model.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { isAccNumberOfFL } from 'corvane/core/utils/account-number.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import type { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { createDocumentModel, splitTaxPeriod } from 'corvane/payment-order/qr/qr-payment-order';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { ExchangeFormat, ExchangeRecord, readAmount, readPurpose } from './exchange-file';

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

export const rublePayments: ExchangeFormat<DocumentPaymentOrderModel> = { sections: ['Платежное поручение'], create: toOrder };

function toOrder(record: ExchangeRecord, payer: AccountModel): DocumentPaymentOrderModel {
  // An empty line counts as a missing one, so that the fallbacks below apply to both.
  const read = (name: string) => record.get(name) || undefined;
  const known = Object.entries(requisites).map(([name, line]) => [name, read(line)] as const);
  const order = createDocumentModel(new Map(known.filter((entry): entry is [keyof typeof requisites, string] => entry[1] !== undefined)));
  splitTaxPeriod(order);
  // Used only if the builder has set no name: "ИНН 123 Ромашка" becomes "Ромашка".
  order.Contragent.Fullname ??= read('Получатель')?.replace(/^ИНН\s+\d+\s*/, '');
  if (isAccNumberOfFL(order.CorrDirection.CorrAccNumber)) order.CorrType = ContragentTypes.FL;
  order.AccId = payer.Id;
  order.AccNumber = payer.Number;
  // "1 500,50" is accepted, but "1500.505" leaves the amount undefined.
  order.Amount = readAmount(read('Сумма'));
  order.DocNumber = read('Номер');
  // An order that stays without a date here gets the bank's current day from the import service.
  order.DocDate = parseDateHuman(read('Дата')) ?? undefined;
  order.Urgenttype = read('Очередность');
  if (/срочно/i.test(read('ВидПлатежа') ?? '')) order.Sendtype = urgent;
  order.Description = readPurpose(record);
  return order;
}
