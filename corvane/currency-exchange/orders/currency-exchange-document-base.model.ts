import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CurrencyExchangeModuleOptions } from 'corvane/currency-exchange/currency-exchange-module.options';
import { FirmRateTerm, getSigningDeadline, isWithinSigningDeadline } from 'corvane/currency-exchange/quote/signing-deadline';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { readDays, readFields, writeDays, writeFields, WireFields } from 'corvane/document/models/wire-fields';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { BudgetDetailsModel } from './budget-details.model';
import { ExchangeOrderDto } from './exchange-order.dto';

type Fields = WireFields<CurrencyExchangeDocumentBaseModel, ExchangeOrderDto>;

const plainFields: Fields = {
  DealType: 'dealType',
  DebitAccCurrIso: 'debitAccCurrIso',
  CreditAccCurrIso: 'creditAccCurrIso',
  FixedSide: 'fixedSide',
  CreditType: 'creditType',
  CreditAccId: 'creditAccId',
  CorrAccNumber: 'corrAccNumber',
  CorrBankBik: 'corrBankBik',
  CorrBankSwift: 'corrBankSwift',
  CorrFullname: 'corrFullname',
  CorrCountryCode: 'corrCountryCode',
  CorrPlace: 'corrPlace',
  CorrStreet: 'corrStreet',
  CorrHouse: 'corrHouse',
  IntermediaryAccNumber: 'intermediaryAccNumber',
  IntermediaryBankSwift: 'intermediaryBankSwift',
  OperCode: 'operCode',
  UniqueContractNumber: 'uniqueContractNumber',
  GroundNumber: 'groundNumber',
  Urgenttype: 'urgenttype',
  ChargesAccId: 'chargesAccId',
  CommissionType: 'commissionType',
  PrimeRateId: 'primeRateId',
  PrimeSendTime: 'primeSendTime',
  PrimeActiveTime: 'primeActiveTime',
  CbType: 'cbType',
  PolicyNumber: 'policyNumber',
  PolicyBuyer: 'policyBuyer',
  NotifyReceiverPhone: 'notifyReceiverPhone',
  NotifyReceiverEmail: 'notifyReceiverEmail',
};

const days: Fields = {
  GroundDate: 'groundDate',
  OrderValidity: 'orderValidity',
  RateDate: 'rateDate',
  SettlementDate: 'settlementDate',
};

const kinds: Partial<Record<DocumentTypes, { Title: string; Direction: string; DebitAccCurrIso?: string; CreditAccCurrIso?: string }>> = {
  doc_currbuy: { Title: 'Поручение на покупку валюты', Direction: 'Покупка валюты', DebitAccCurrIso: 'RUB' },
  doc_currsell: { Title: 'Поручение на продажу валюты', Direction: 'Продажа валюты', CreditAccCurrIso: 'RUB' },
  doc_platpor_conv: { Title: 'Поручение на конверсию', Direction: 'Конверсия валют' },
};

/** An order to buy, sell or convert currency: at a firm rate, which is only valid for a short time, or at a later rate. */
export class CurrencyExchangeDocumentBaseModel extends DocumentTransferBaseModel implements FirmRateTerm {
  /** The kind of deal, with its direction. */
  DealType?: string;
  Direction?: string;
  /** Undefined until the rate is known. */
  AmountDebit?: number;
  DebitAccCurrIso?: string;
  AmountCredit?: number;
  CreditAccCurrIso?: string;
  /** The side whose amount the author has entered. */
  FixedSide?: 'debit' | 'credit';

  CreditType?: string;
  CreditAccId?: DocumentId;
  CorrBankBik?: string;
  CorrBankSwift?: string;
  CorrFullname?: string;
  CorrCountryCode?: string;
  CorrPlace?: string;
  CorrStreet?: string;
  CorrHouse?: string;
  IntermediaryAccNumber?: string;
  IntermediaryBankSwift?: string;

  OperCode?: string;
  UniqueContractNumber?: string;
  GroundNumber?: string;
  GroundDate?: Date;
  Urgenttype?: string;
  ChargesAccId?: DocumentId;
  CommissionType?: string;

  RequestRate?: number;
  /** The bank's id of the firm rate. */
  PrimeRateId?: string;
  PrimeSendTime?: string;
  PrimeActiveTime?: number | string;
  OrderValidity?: Date;
  CbType?: string;
  RateDate?: Date;
  SettlementDate?: Date;
  PolicyNumber?: string;
  PolicyBuyer?: string;

  NotifyReceiverEnabled = false;
  NotifyReceiverPhone?: string;
  NotifyReceiverEmail?: string;
  BudgetDoc = new BudgetDetailsModel();

  /** Lists also show the credited account. */
  readonly ShowProductCorrInfo = true;

  constructor(docType: DocumentTypes) {
    super(DocumentModules.rozuvoz_curr, docType);
    this.CheckCanSign = true;
    this.offActions = CurrencyExchangeModuleOptions.Instance.CurrencyExchangeOptions.OffActionsOrder;
    Object.assign(this, kinds[docType]);
  }

  override get CanSignWhithoutEdit(): boolean {
    return isWithinSigningDeadline(this);
  }

  /** The last day on which an order at a later rate is carried out. */
  get PayDay(): Date | undefined {
    return this.DealType?.includes('Order') ? (this.SettlementDate ?? this.OrderValidity) : undefined;
  }

  override get SignUntil(): Date | undefined {
    return getSigningDeadline(this);
  }

  /** The debited currency, under the name that lists and details use. */
  get CurrCodeIso(): string | undefined {
    return this.DebitAccCurrIso;
  }

  /** The payee, under the name that lists, details and the signature use. Mostly empty, as the money stays with the company. */
  get Contragent(): { Fullname?: string } {
    return { Fullname: this.CorrFullname };
  }

  override fromDto(dto: ExchangeOrderDto): void {
    // Read first, as `setActions`, which the base calls, needs it.
    this.DealType = dto.dealType;
    super.fromDto(dto);
    readFields(this, plainFields, dto);
    readDays(this, days, dto);
    // The firm rate has expired, and the bank would refuse the order.
    if (!this.CanSignWhithoutEdit) this.Actions = this.Actions.filter((action) => action !== DocumentActions.send);
    this.AmountDebit = toAmount(dto.amountDebit);
    this.AmountCredit = toAmount(dto.amountCredit);
    this.Amount = this.AmountDebit;
    this.RequestRate = toAmount(dto.requestRate);
    this.NotifyReceiverEnabled = isSet(dto.notifyReceiverEnabled);
    this.BudgetDoc.fromDto(dto.budgetDoc);
  }

  override toDto(noDocType = false): ExchangeOrderDto {
    return {
      ...super.toDto(noDocType),
      ...writeFields(this, plainFields),
      ...writeDays(this, days),
      docNumber: this.DocNumber,
      amount: this.AmountDebit,
      amountDebit: this.AmountDebit,
      amountCredit: this.AmountCredit,
      requestRate: this.RequestRate,
      notifyReceiverEnabled: this.NotifyReceiverEnabled,
      budgetDoc: this.BudgetDoc.toDto(),
    };
  }

  /** A deal at the bank's rate is carried out at once and can't be recalled. An order at a later rate can, after the bank has accepted it. */
  override setActions(docInfo: ExchangeOrderDto): string[] {
    const actions = super.setActions(docInfo);
    const isDone = this.DealType?.includes('Bank');
    const isOnWay = this.DealType?.includes('Order') && this.Status.Status !== DocumentStatuses.accept;
    return isDone || isOnWay ? actions.filter((action) => action !== DocumentActions.request_cancel) : actions;
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Сумма зачисления', { amount: this.AmountCredit, currencyISO: this.CreditAccCurrIso }],
      ['Сумма списания', { amount: this.AmountDebit, currencyISO: this.DebitAccCurrIso }],
      ['Курс', this.RequestRate ? String(this.RequestRate).replace('.', ',') : undefined],
      ['Действует до', formatDateTostring(this.OrderValidity)],
      ['Курс ЦБ на дату', formatDateTostring(this.RateDate)],
      ['Дата расчётов', formatDateTostring(this.SettlementDate)],
      ['Полис ИСЖ', this.PolicyNumber],
      ['Код валютной операции', this.OperCode],
      ['Контракт', this.UniqueContractNumber],
    ]);
  }
}

function toAmount(value?: number | string | null): number | undefined {
  return value === undefined || value === null || value === '' ? undefined : parseNumber(value);
}
