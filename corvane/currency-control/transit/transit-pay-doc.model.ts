/*
 * Holds an order to sell or transfer currency from a transit account, and converts it from and to
 * the dto. Plain fields and the date go through the two tables below, while the flags are
 * converted by hand. The order also serves as the term of its own firm rate: the deadline
 * functions receive it whole, and their answer decides whether it can be signed and whether
 * sending stays among its actions after reading.
 */
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { removeEmptyValues } from 'corvane/core/utils/object.utils';
import { FirmRateTerm, getSigningDeadline, isWithinSigningDeadline } from 'corvane/currency-exchange/quote/signing-deadline';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { readDays, readFields, WireFields, writeDays, writeFields } from 'corvane/document/models/wire-fields';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

export interface TransitPayDto extends DocumentBaseDto {
  transAccId?: DocumentId;
  transAmountTotal?: number;
  accCreditId?: DocumentId;
  amountCredit?: number;
  amountSellCurr?: number;
  amountSellPerc?: string;
  amountRub?: number;
  requestRate?: number;
  /** The id of the firm rate. */
  rateId?: string;
  transferRurAnotherBank?: boolean | string;
  recvRurAccId?: DocumentId;
  recvRurAcc?: string;
  recvRurBic?: string;
  chargesAccId?: DocumentId;
  operCode?: string;
  urgenttype?: string;
  dpNum?: string;
  contrNum?: string;
  contrDate?: string;
  notifyReceiverEnabled?: boolean | string;
  notifyReceiverPhone?: string;
  notifyReceiverEmail?: string;
  employee?: string;
  primeSendTime?: string;
  primeActiveTime?: number | string;
}

/**
 * Maps the model's names to those of the dto for reading and writing alike, so a field added here
 * works in both directions. The two flags are absent because they may arrive as strings and need
 * `isSet`.
 */
const fields: WireFields<TransitPayDocModel, TransitPayDto> = {
  TransAccId: 'transAccId',
  TransAmountTotal: 'transAmountTotal',
  AccCreditId: 'accCreditId',
  AmountCredit: 'amountCredit',
  AmountSellCurr: 'amountSellCurr',
  AmountSellPerc: 'amountSellPerc',
  AmountRub: 'amountRub',
  RequestRate: 'requestRate',
  RateId: 'rateId',
  RecvRurAccId: 'recvRurAccId',
  RecvRurAcc: 'recvRurAcc',
  RecvRurBic: 'recvRurBic',
  ChargesAccId: 'chargesAccId',
  OperCode: 'operCode',
  Urgenttype: 'urgenttype',
  DpNum: 'dpNum',
  ContrNum: 'contrNum',
  NotifyReceiverPhone: 'notifyReceiverPhone',
  NotifyReceiverEmail: 'notifyReceiverEmail',
  Employee: 'employee',
  PrimeSendTime: 'primeSendTime',
  PrimeActiveTime: 'primeActiveTime',
};
/**
 * Kept apart from `fields` because the model holds a `Date` and the dto a string, which `readDays`
 * and `writeDays` convert.
 */
const days: WireFields<TransitPayDocModel, TransitPayDto> = { ContrDate: 'contrDate' };

/** The order for currency that was credited to a transit account: it is sold or transferred. */
export class TransitPayDocModel extends DocumentBaseModel implements FirmRateTerm {
  override Title = 'Распоряжение на списание средств с транзитного счета';
  override CheckCanSign = true;
  TransAccId?: DocumentId;
  /** The whole amount of the credit. */
  TransAmountTotal?: number;
  /** The currency account to which the money is transferred; undefined for a sale. */
  AccCreditId?: DocumentId;
  AmountCredit?: number;
  AmountSellCurr?: number;
  /** The mandatory part of the sale. */
  AmountSellPerc?: string;
  AmountRub?: number;
  RequestRate?: number;
  RateId?: string;
  /**
   * Decides how the receiver is given: if true, by `RecvRurAcc` and `RecvRurBic`; if false, by the
   * id of an account, `AccCreditId` or else `RecvRurAccId`.
   */
  TransferRurAnotherBank = false;
  RecvRurAccId?: DocumentId;
  RecvRurAcc?: string;
  RecvRurBic?: string;
  ChargesAccId?: DocumentId;
  OperCode?: string;
  Urgenttype?: string;
  /** Only digits. */
  DpNum?: string;
  ContrNum?: string;
  ContrDate?: Date;
  NotifyReceiverEnabled = false;
  NotifyReceiverPhone?: string;
  NotifyReceiverEmail?: string;
  Employee?: string;
  PrimeSendTime?: string;
  PrimeActiveTime?: number | string;

  constructor() {
    super(DocumentModules.rozuvoz_curr, DocumentTypes.doc_transit_pay_doc);
    // A credit can only have one order, so it can't be copied.
    this.offActions = [DocumentActions.create, DocumentActions.copy];
  }

  /** An order at a firm rate can only be signed while the rate is valid. */
  override get CanSignWhithoutEdit(): boolean {
    // Evaluated at each access, so the answer can change while the order is open.
    return isWithinSigningDeadline(this);
  }

  override get SignUntil(): Date | undefined {
    // Uses the same data as `CanSignWhithoutEdit`. Undefined is a possible result, so callers have
    // to handle an order without a deadline.
    return getSigningDeadline(this);
  }

  override fromDto(dto: TransitPayDto): void {
    super.fromDto(dto);
    // Has to run before the check of the deadline below, which looks at this object and not at the
    // dto. If the fields were read later, the check would judge an order that isn't filled in yet.
    readFields(this, fields, dto);
    readDays(this, days, dto);
    // The firm rate has expired, and the bank would refuse the order.
    if (!this.CanSignWhithoutEdit) this.Actions = this.Actions.filter((action) => action !== DocumentActions.send);
    // The flag may come as a boolean or a string. After `isSet` the rest of the class can test it
    // directly.
    this.TransferRurAnotherBank = isSet(dto.transferRurAnotherBank);
    this.NotifyReceiverEnabled = isSet(dto.notifyReceiverEnabled);
  }

  /** `parentId` is the notice about the credit. */
  override toDto(): TransitPayDto {
    // Later entries replace earlier ones of the same name, so the fields of this class take
    // precedence over those of the base. Both flags are passed as booleans even if they were read
    // as strings.
    return removeEmptyValues<TransitPayDto>({
      ...super.toDto(),
      parentId: this.ParentId,
      ...writeFields(this, fields),
      ...writeDays(this, days),
      transferRurAnotherBank: this.TransferRurAnotherBank,
      notifyReceiverEnabled: this.NotifyReceiverEnabled,
    });
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // The amounts are printed without a currency, which has a row of its own and is found through
    // the debited account. For another bank the account number is shown as entered; otherwise the
    // row holds an id, with `AccCreditId` taking precedence over `RecvRurAccId`. A rate of 0 is
    // passed as undefined, so it isn't presented as a real rate.
    return super.createDetailsTable([
      ['ФИО исполнителя', this.Employee, 'always'],
      ['Сумма продажи', amountToPrintable(this.AmountSellCurr), 'always'],
      ['Сумма зачисления', amountToPrintable(this.AmountCredit), 'always'],
      ['Валюта', { accCurrencyById: this.TransAccId }, 'always'],
      [
        'Счёт зачисления',
        this.TransferRurAnotherBank ? this.RecvRurAcc : { accNumberById: this.AccCreditId || this.RecvRurAccId },
        'always',
      ],
      ['БИК банка', this.TransferRurAnotherBank && this.RecvRurBic],
      ['По курсу', { amount: this.RequestRate || undefined, currencyISO: 'RUB' }],
    ]);
  }
}
