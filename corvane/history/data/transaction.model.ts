import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { CharTypes } from './char-types.enum';
import { PosModel } from './pos.model';
import { TaxModel } from './tax.model';
import type { SingleLineDto, StatementLineDto, TransactionDto } from './transaction.dto';

/** The `LineOperationKind` of the bank's own charges. */
export const chargeKind = '17';

/**
 * An operation on an account: a line of its statement. Read the direction from `CharType` only, as the signs of `Amount` and
 * `DeltaBalance` depend on the request from which the line comes.
 */
export class TransactionModel {
  Title = 'Просмотр документа';
  Product?: ProductBaseModel;
  Id?: DocumentId;
  Amount = 0;
  CharType = CharTypes.Credit;
  DeltaBalance = 0;
  Currency = '';
  CorrType?: ContragentTypes;
  /** The purpose of the payment. */
  Details?: string;
  DocDate?: Date;
  /** The same date as the server has written it. */
  TimeStamp?: string;
  DocNumber?: string;
  /** The id of the document that led to this line. */
  ExtDocId?: string;
  ExecuteDateBank?: Date;
  /** "01" for a payment order. */
  LineOperationKind?: string;
  UrgentType?: string;
  OperationType?: string;

  CounterpartAccountName?: string;
  CounterpartAccountNumber?: string;
  CounterpartBankAccount?: string;
  CounterpartBankBik?: string;
  CounterpartBankName?: string;
  CounterpartBankPlace?: string;
  CounterpartInn?: string;
  CounterpartKpp?: string;
  CounterpartName?: string;

  /** The owner of the account. */
  OwnerAccountName?: string;
  OwnerAccountNumber?: string;
  OwnerBankAccount?: string;
  OwnerBankBik?: string;
  OwnerBankName?: string;
  OwnerBankPlace?: string;
  OwnerInn?: string;
  OwnerKpp?: string;
  OwnerName?: string;

  DocType?: DocumentTypes;
  DocModule?: DocumentModules;
  /** The time by which lists are sorted. */
  dateForFilter?: Date;
  Pos?: PosModel;
  Tax?: TaxModel;

  constructor(product?: ProductBaseModel | null, data?: TransactionDto | null) {
    if (product) {
      this.Product = product;
      this.Currency = product.Currency;
    }
    if (data) this.fromDto(data);
  }

  fromDto(data: TransactionDto): void {
    this.Id = data.docId;
    this.DocNumber = data.docNumber;
    this._setDate(data.docDate);
    this._setAmount(parseNumber(data.amount), data.debet === 'false' ? CharTypes.Credit : CharTypes.Debet);
    this.Currency ||= data.currCodeIso ?? '';
    this.Details = data.description;
    this.Pos = data.pos && new PosModel(data.pos);
    this.Tax = data.tax && new TaxModel(data.tax);
  }

  /** Fills the model from a line of a statement, whose amount has no sign. */
  fromLine(line: StatementLineDto): void {
    this.Id = line.id;
    this._setAmount(parseNumber(line.amount), parseNumber(line.line_is_debet) === 1 ? CharTypes.Debet : CharTypes.Credit);
    this.Currency ||= line.curr_code_iso ?? '';
    this.Details = line.line_description;
    this._setDate(line.doc_date);
    this.DocNumber = line.doc_number;
    this.ExtDocId = line.ext_doc_id;
    this.ExecuteDateBank = parseDate(line.line_value_date) ?? undefined;
    this.LineOperationKind = line.line_operation_kind;
    this.CounterpartAccountName = this.CounterpartAccountNumber = line.corr_acc_number;
    this.CounterpartBankAccount = line.corr_bank_corr_account;
    this.CounterpartBankBik = line.corr_bank_bik;
    this.CounterpartBankName = line.corr_bank_name;
    this.CounterpartBankPlace = line.corr_bank_place;
    this.CounterpartInn = line.corr_inn;
    this.CounterpartKpp = line.corr_kpp;
    this.CounterpartName = line.corr_fullname;
    this.OwnerAccountName = this.OwnerAccountNumber = line.acc_number;
    this.OwnerBankAccount = line.bank_corr_account;
    this.OwnerBankBik = line.bank_bik;
    this.OwnerBankName = line.bank_name;
    this.OwnerBankPlace = line.bank_place;
    this.OwnerInn = line.inn;
    this.OwnerKpp = line.kpp;
    this.OwnerName = line.fullname;
  }

  /** Fills the model from a request for a single line. `Amount` is signed here, and `DeltaBalance` isn't. */
  fromSingleLine(line: SingleLineDto): void {
    const amount = parseNumber(line.amountAll);
    this._setAmount(amount, amount >= 0 ? CharTypes.Credit : CharTypes.Debet);
    this.CorrType = ContragentTypes[(line.corrType ?? '') as keyof typeof ContragentTypes];
    this.Currency ||= line.currCodeIso ?? '';
    this.Details = line.description;
    this._setDate(line.docDate);
    this.DocNumber = line.docNumber;
    this.UrgentType = line.urgenttype;
    this.OperationType = line.opertype;
    this.CounterpartAccountName = this.CounterpartAccountNumber = line.corrAccNumber;
    this.CounterpartBankAccount = line.corrBankCorrAccount;
    this.CounterpartBankBik = line.corrBankBik;
    this.CounterpartBankName = line.corrBankName;
    this.CounterpartBankPlace = line.corrBankPlace;
    this.CounterpartInn = line.corrInn;
    this.CounterpartKpp = line.corrKpp;
    this.CounterpartName = line.corrFullname;
    this.OwnerAccountName = this.OwnerAccountNumber = line.accNumber;
    this.OwnerBankAccount = line.bankCorrAccount;
    this.OwnerBankBik = line.bankBik;
    this.OwnerBankName = line.bankName;
    this.OwnerBankPlace = line.bankPlace;
    this.OwnerInn = line.inn;
    this.OwnerKpp = line.kpp;
    this.OwnerName = line.fullname;
  }

  /** Fills the model from an operation of the paged history. The sign of `Amount` is reversed here: incoming money is negative. */
  fromDocument(data: TransactionDto): void {
    this.fromDto(data);
    const isReceipt = data.debet === 'false';
    const amount = parseNumber(data.amount);
    this.Amount = isReceipt ? -amount : amount;
    this.DeltaBalance = amount;
    this.CharType = isReceipt ? CharTypes.Credit : CharTypes.Debet;
    this.Currency = data.currCodeIso ?? '';
    this.DocType = findEnumValue(DocumentTypes, data.docType);
    this.DocModule = findEnumValue(DocumentModules, data.docModule);
    this.CounterpartAccountName = this.CounterpartAccountNumber = data.corrAccNumber;
    this.CounterpartName = data.corrFullname;
    this.CounterpartInn = data.corrInn;
    this.CounterpartKpp = data.corrKpp;
    this.OwnerInn = data.inn;
    this.OwnerKpp = data.kpp;
    this.OwnerName = data.fullname;
    this.OwnerAccountName = this.OwnerAccountNumber = data.accNumber;
    this.dateForFilter = parseDate(data.dateForFilter, true, true) ?? undefined;
  }

  private _setDate(text?: string): void {
    this.DocDate = parseDate(text) ?? undefined;
    this.TimeStamp = text;
  }

  private _setAmount(amount: number, type: CharTypes): void {
    this.Amount = amount;
    this.CharType = type;
    this.DeltaBalance = type === CharTypes.Debet ? 0 - amount : amount;
  }
}
