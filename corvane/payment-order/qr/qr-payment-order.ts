import { ContragentRequisitesDto, ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { round } from 'corvane/core/utils/number.utils';
import { CorrAccTypes } from 'corvane/document/core/corr-acc-types.enum';
import { setContragentTax } from 'corvane/payment-order/charge';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { QrRequisites } from './qr-text';

/** Data for the payee, such as a customer's number, for which a payment order has no field. */
const additionalRequisites = [
  'Contract',
  'PersAcc',
  'PaymPeriod',
  'LastName',
  'FirstName',
  'MiddleName',
  'ChildFio',
  'ServiceName',
  'Category',
  'QuittId',
];

/** The payer's statuses (101) for customs duties. All others are for taxes. */
const customsStatuses = ['06', '07', '16', '17', '28', '30'];

/** The payment order for a QR code. */
export function createDocumentModel(requisites: QrRequisites): DocumentPaymentOrderModel {
  const order = new DocumentPaymentOrderModel();
  const read = (name: string) => requisites.get(name);
  const account = new CorrDirectionModel();
  account.CorrBankBik = read('BIC');
  account.CorrBankName = read('BankName');
  account.CorrAccNumber = read('PersonalAcc');
  account.CorrBankCorrAccount = read('CorrespAcc');
  account.AccType = account.matchAccType();

  order.CorrDirection = account;
  order.CorrType = setContragentType(read('DrawerStatus'), account.AccType);
  order.Contragent = Object.assign(new ContragentRequisitesModel(), {
    Inn: read('PayeeINN'),
    Kpp: read('KPP'),
    Fullname: read('Name'),
    TaxCodeNum: read('DocNo'),
    TaxCodeDate: read('DocDate'),
    Stat: read('DrawerStatus'),
    Kbk: read('CBC'),
    Okato: read('OKTMO'),
    Ground: read('PaytReason'),
    Tax1: read('TaxPeriod'),
  });
  order.Amount = toRubles(read('Sum'));
  order.Uin = read('UIN');
  order.Description = prepareDescription(requisites);
  return order;
}

export function prepareDescription(requisites: QrRequisites): string {
  const more = [...requisites].filter(([name, value]) => value && additionalRequisites.includes(name)).map(([, value]) => value);
  return [requisites.get('Purpose') ?? '', ...more].join(' ').trim();
}

export function setContragentType(operType: string | undefined, accType: CorrAccTypes): ContragentTypes {
  if (operType && customsStatuses.includes(operType)) return ContragentTypes.TAMOZH;
  return !operType && accType === CorrAccTypes.UL ? ContragentTypes.UL : ContragentTypes.NALOG;
}

/** In a QR code field 107 is one text, but the form of a tax payment has three fields for it. */
export function splitTaxPeriod(order: DocumentPaymentOrderModel): void {
  const dto: ContragentRequisitesDto = {};
  order.Contragent.toDocumentDto(dto);
  if (order.CorrType === ContragentTypes.NALOG) setContragentTax(dto, ContragentTypes.NALOG, dto.tax1);
  order.Contragent = new ContragentRequisitesModel(dto);
}

/** Converts kopecks. Undefined if the text isn't a number, so that the user enters the amount. */
function toRubles(kopecks = ''): number | undefined {
  return /^\d+$/.test(kopecks.trim()) ? round(Number(kopecks) / 100, 2) : undefined;
}
