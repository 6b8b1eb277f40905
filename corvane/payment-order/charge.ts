import type { ContragentRequisitesDto } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { PaymentOrderDto } from './payment-order.dto';

/** A charge of the state to the company, from the state's payment system (GIS GMP). */
export interface ChargeDto {
  id: DocumentId;
  /** The number of the payment, if the charge has one. */
  uip?: string;
  /** The number of the charge. */
  uin?: string;
  amount?: number | string;
  purpose?: string;
  payeeName?: string;
  payeeInn?: string;
  payeeKpp?: string;
  payeeAccount?: string;
  payeeBik?: string;
  /** The payer's status (101). */
  stat1256?: string;
  /** The classification code (104). */
  kbkCode?: string;
  oktmo?: string;
  ground?: string;
  /** The tax period, or the code of a customs office (107). */
  taxPeriod?: string;
  taxDocNumber?: string;
  taxDocDate?: string;
}

/** The first digits of the customs service's codes. */
const customsKbk = '153';

export function getCorrTypeFromChargeDto({ uip, stat1256, kbkCode }: Pick<ChargeDto, 'uip' | 'stat1256' | 'kbkCode'>): ContragentTypes {
  if (uip) return ContragentTypes.UL;
  return stat1256 && kbkCode?.startsWith(customsKbk) ? ContragentTypes.TAMOZH : ContragentTypes.NALOG;
}

/** Fills in field 107. A tax period such as "МС.03.2026", with or without dots, is split into three fields; any other text is ignored. */
export function setContragentTax(docContragent: ContragentRequisitesDto, CorrType: ContragentTypes, taxPeriod?: string): void {
  if (CorrType !== ContragentTypes.NALOG) {
    docContragent.tax1 = taxPeriod;
    return;
  }
  if (!taxPeriod || taxPeriod === '0') {
    docContragent.tax1 = '0';
    return;
  }
  const [, kind, , part, year] = /^(..)(\.?)(\d\d)\2(\d{4})$/.exec(taxPeriod) ?? [];
  if (kind) Object.assign(docContragent, { tax1: kind, tax2: part, tax3: year });
}

/** The payment order for the charge. */
export function toPaymentOrder(charge: ChargeDto): PaymentOrderDto {
  const corrType = getCorrTypeFromChargeDto(charge);
  const order: PaymentOrderDto = {
    corrType,
    amount: charge.amount,
    description: charge.purpose,
    uin: charge.uin ?? charge.uip,
    oneWindowPaymentRef: String(charge.id),
    corrFullname: charge.payeeName,
    corrInn: charge.payeeInn,
    corrKpp: charge.payeeKpp,
    corrAccNumber: charge.payeeAccount,
    corrBankBik: charge.payeeBik,
    stat: charge.stat1256,
    kbk: charge.kbkCode,
    okato: charge.oktmo,
    ground: charge.ground,
    taxdocnum: charge.taxDocNumber,
    taxdocdate: charge.taxDocDate,
  };
  setContragentTax(order, corrType, charge.taxPeriod);
  return order;
}
