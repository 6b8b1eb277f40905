import { Money } from 'corvane/core/models/money';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import type { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypeTitle } from 'corvane/document/core/document-type-title';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { HistoryItemActionViewModel } from './history-item-action.view-model';
import { HistoryItemDetailRowViewModel } from './history-item-detail-row.view-model';
import type { StatementLine, TransactionItemModel } from './transaction-item.model';

/** To whom a payment goes. */
interface Payee {
  CorrAccNumber?: string;
  CorrBankBik?: string;
  CorrBankCorrAccount?: string;
  CorrBankSwift?: string;
  CorrInn?: string;
  CorrKpp?: string;
}

/** What only some kinds of documents have; all that have it call it alike. */
export interface PaymentFields extends Payee {
  AccCurrIso?: string;
  AccId?: DocumentId;
  Amount?: number;
  CardNumber?: string;
  CardReceiverMask?: string;
  CorrCountryCode?: string;
  CorrDirection?: Payee;
  CreditContractNum?: string;
  CurrCodeIso?: string;
  Description?: string;
  DocInfo?: string;
  FullName?: string;
  GisGmpStatus?: string;
  GisGmpStatusCaption?: string;
  Upno?: string;
  futurePaymentDate?: Date | string;
}

/** One entry of the history: a document, a claim, or a line of an account's statement. */
export class HistoryItemViewModel {
  Id: DocumentId = '';
  DocModule?: DocumentModules;
  DocType?: DocumentTypes;
  clientId?: string;
  /** The document; a bare statement line has none. */
  Model?: DocumentBaseModel & PaymentFields;
  Transaction?: StatementLine;
  Product?: ProductBaseModel;
  ProductCorr?: ProductBaseModel;

  Title = '';
  /** What the operation is for, or at least what it is. */
  Description = '';
  DocInfo?: string;
  DocNumber?: string;
  DocDate?: Date;
  DocDateString = '';

  Amount?: number;
  MoneyAmount?: Money;
  accCurrIso?: string;

  Status?: DocumentStatuses;
  StatusCaption = '';
  SignStatus = DocumentSignStatuses.unknown;
  SignStatusCaption = '';
  DeclineInfo = '';
  GisGmpStatus?: string;
  GisGmpStatusCaption?: string;

  CorrAccNumber?: string;
  CorrBankBik?: string;
  CorrBankCorrAccount?: string;
  ContragentInn?: string;
  ContragentKpp?: string;
  Upno?: string;
  futurePaymentDate = '';

  Details: HistoryItemDetailRowViewModel[] = [];
  Actions: HistoryItemActionViewModel[] = [];
  /** The signatures, once they have been loaded. */
  Sign?: CertificateModel[];

  constructor(data?: TransactionItemModel) {
    if (data) this.fromDocument(data);
  }

  get Item(): HistoryItemViewModel['Model'] {
    return this.Model;
  }

  /** A document without signatures is asked again the next time. */
  setSigns(signs?: CertificateModel[] | null): void {
    if (signs?.length) this.Sign = signs;
  }

  protected fromDocument({ Document, Transaction, Product, ProductCorr }: TransactionItemModel): void {
    this.Product = Product ?? undefined;
    this.ProductCorr = ProductCorr ?? undefined;
    if (Transaction) this._readLine(Transaction);
    if (!Document) return;

    const document: DocumentBaseModel & PaymentFields = Document;
    this.Model = document;
    this.Id = document.Id ?? '';
    this.DocModule = document.DocModule;
    this.DocType = document.DocType;
    this.clientId = document.clientId;
    this.DocNumber = document.DocNumber;
    this.DocDate = document.DocDate;
    this.DocDateString = formatDateTostring(document.DocDate);
    this.Title = document.Title || ((document.DocType && DocumentTypeTitle[document.DocType]) ?? 'Документ');
    this.Description = document.Description || this.Title;
    this.DocInfo = document.DocInfo;
    this.accCurrIso = document.AccCurrIso ?? this.Product?.Currency;
    this._readStatus(document);
    this._readPayment(document);
    this.Details = this._createDetails(document);
    this.Actions = HistoryItemActionViewModel.prepareData(document.Actions, DocumentModuleOptions.Instance.DocumentOptions.DocumentActions);
  }

  private _readLine(line: StatementLine): void {
    this.Transaction = line;
    this.Id = line.Id ?? '';
    this.Title = this.Description = line.Details ?? '';
    this.DocNumber = line.DocNumber;
    this.DocDate = line.DocDate;
    this.DocDateString = formatDateTostring(line.DocDate);
    this.accCurrIso = line.Currency;
    this._setAmount(line.Amount, line.Currency);
  }

  private _readStatus({ Status, DeclineInfo, IsOrder }: DocumentBaseModel): void {
    this.Status = Status.Status;
    this.StatusCaption = getMergedStatusCaption(Status, IsOrder);
    this.SignStatus = Status.SignStatus ?? DocumentSignStatuses.unknown;
    this.SignStatusCaption = Status.SignStatusCaption;
    this.DeclineInfo = DeclineInfo;
  }

  private _readPayment(document: PaymentFields): void {
    const payee = (name: keyof Payee) => document[name] ?? document.CorrDirection?.[name];
    this._setAmount(document.Amount, document.CurrCodeIso ?? this.accCurrIso);
    this.GisGmpStatus = document.GisGmpStatus;
    this.GisGmpStatusCaption = document.GisGmpStatusCaption;
    this.CorrAccNumber = payee('CorrAccNumber');
    this.CorrBankBik = payee('CorrBankBik');
    this.CorrBankCorrAccount = payee('CorrBankCorrAccount');
    this.ContragentInn = payee('CorrInn');
    this.ContragentKpp = payee('CorrKpp');
    this.Upno = document.Upno;
    this.futurePaymentDate = formatDateTostring(document.futurePaymentDate);
  }

  private _setAmount(amount?: number, currency = ''): void {
    this.Amount = amount;
    this.MoneyAmount = amount === undefined ? undefined : new Money(amount, currency);
  }

  /** First what it is for or what it is, then the rest; a claim has a table of its own. */
  private _createDetails(document: DocumentBaseModel & PaymentFields): HistoryItemDetailRowViewModel[] {
    const table = document.createDetailsTable();
    if (document.IsOrder) return table;
    return [new HistoryItemDetailRowViewModel({ title: document.Description ? 'За что' : 'Документ', body: this.Description }), ...table];
  }
}
