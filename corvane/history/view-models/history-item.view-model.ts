import { map, NEVER, Observable } from 'rxjs';

import { Money } from 'corvane/core/models/money';
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { shortenLegalForm } from 'corvane/core/utils/company-name.utils';
import { Constants } from 'corvane/core/utils/constants';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypeTitle } from 'corvane/document/core/document-type-title';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { describeStatus } from 'corvane/document/core/describe-status';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { CharTypes } from 'corvane/history/data/char-types.enum';
import { getDirection } from 'corvane/history/data/document-direction';
import type { TransactionModel } from 'corvane/history/data/transaction.model';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { toDetailRows } from 'corvane/history/view-models/detail-rows';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import type { CertificateModel } from 'corvane/security/crypto/certificate.model';
import type { HistoryFilterModel } from './history-filter.model';
import { HistoryItemActionViewModel } from './history-item-action.view-model';
import { HistoryItemDetailRowViewModel } from './history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from './history-item-detail-types';
import {
  filterAmount,
  filterStatusTypes,
  filterDealName,
  filterItemName,
  isInTab,
  filterItemDocType,
  filterCorrAccType,
} from './history-item-filter';
import type { HistoryListSettings } from './history-list-options';
import type { HistoryTab } from './history-tabs';
import type { TransactionItemModel } from './transaction-item.model';

/** The payee of a payment. */
interface Payee {
  CorrAccNumber?: string;
  CorrBankBik?: string;
  CorrBankCorrAccount?: string;
  CorrBankSwift?: string;
  CorrInn?: string;
  CorrKpp?: string;
}

/** Fields that only some kinds of documents have; their names are the same in all of them. */
export interface PaymentFields extends Payee {
  AccCurrIso?: string;
  AccId?: DocumentId;
  AccNumber?: string;
  Amount?: number;
  AmountCredit?: number;
  CardNumber?: string;
  CardReceiverMask?: string;
  Contragent?: { Fullname?: string; Inn?: string; Kpp?: string };
  CorrFullname?: string;
  CorrCountryCode?: string;
  CorrDirection?: Payee;
  CreditAccCurrIso?: string;
  CreditContractNum?: string;
  CurrCodeIso?: string;
  DealType?: string;
  Description?: string;
  DocInfo?: string;
  FeeAmount?: number;
  FullName?: string;
  FuturePaymentDate?: Date | string;
  GisGmpStatus?: string;
  GisGmpStatusCaption?: string;
  Inn?: string;
  Upno?: string;
  futurePaymentDate?: Date | string;
}

/** Documents with the signature status "for approval" of these types still need a signature. */
const approvable = [DocumentTypes.doc_platpor, DocumentTypes.doc_platpor_curr];

/** One item of the history: a document, a claim, or a line of an account's statement. */
export class HistoryItemViewModel {
  Id: DocumentId = '';
  DocModule?: DocumentModules;
  DocType?: DocumentTypes;
  clientId?: string;
  /** The document; missing for a statement line without one. */
  Model?: DocumentBaseModel & PaymentFields;
  Transaction?: TransactionModel;
  Product?: ProductBaseModel;
  ProductCorr?: ProductBaseModel;

  Title = '';
  /** The purpose of the operation, or else its title. */
  Description = '';
  DocInfo?: string;
  DocNumber?: string;
  DocDate?: Date;
  /** The time by which lists are sorted. */
  dateForFilter?: Date;

  /** Negative for outgoing money, also before it has left. */
  Amount?: number;
  MoneyAmount?: Money;
  accCurrIso?: string;
  AmountCredit?: number;
  CreditAccCurrIso?: string;
  /** Numeric codes. */
  CurrCodes: string[] = [];
  DealType?: string;

  Status?: DocumentStatuses;
  StatusCaption = '';
  SignStatus = DocumentSignStatuses.unknown;
  SignStatusCaption = '';
  DeclineInfo = '';
  /** The document waits for the user's signature. */
  ForSign = false;
  /** The document waits for the user's approval. */
  ForApproval = false;
  isViewed = false;
  GisGmpStatus?: string;
  GisGmpStatusCaption?: string;

  /** The company that pays. */
  FullName?: string;
  Inn?: string;
  AccNumber?: string;
  CorrAccNumber?: string;
  CorrBankBik?: string;
  CorrBankCorrAccount?: string;
  ContragentInn?: string;
  ContragentKpp?: string;
  ContragentName?: string;
  Upno?: string;
  futurePaymentDate = '';

  /** The certificates with which the user can sign it, once they have been loaded. */
  Certificates?: CertificateModel[];
  /** The signatures, once they have been loaded. */
  Sign?: CertificateModel[];

  /** The item belongs to the open tab. */
  Visible = true;
  /** The item passes the user's filter. */
  Filtered = true;
  IsShowSelectCheckbox = false;
  readonly Checkbox?: CheckboxFormControlViewModel;

  /** Only created when needed, as most items of a long list are never opened. */
  private _details?: HistoryItemDetailRowViewModel[];
  private _actions?: HistoryItemActionViewModel[];
  private _isSelected = false;

  constructor(
    data?: TransactionItemModel | null,
    hasCheckBox = false,
    readonly transactionGroupOptions?: HistoryListSettings,
    readonly filterData?: HistoryFilterModel,
  ) {
    if (hasCheckBox) this.Checkbox = new CheckboxFormControlViewModel('Selected', false, { required: false, showMessage: false });
    if (data) this.fromDocument(data);
  }

  get Item(): HistoryItemViewModel['Model'] {
    return this.Model;
  }

  get DocDateString(): string {
    return formatDateTostring(this.DocDate);
  }

  get Details(): HistoryItemDetailRowViewModel[] {
    return (this._details ??= this.createDetails());
  }
  set Details(details: HistoryItemDetailRowViewModel[]) {
    this._details = details;
  }

  get Actions(): HistoryItemActionViewModel[] {
    return (this._actions ??= this.createActions());
  }
  set Actions(actions: HistoryItemActionViewModel[]) {
    this._actions = actions;
  }

  get Selected(): boolean {
    return this.Checkbox ? Boolean(this.Checkbox.Control.value) : this._isSelected;
  }
  set Selected(isSelected: boolean) {
    this._isSelected = isSelected;
    this.Checkbox?.setValue(isSelected);
  }

  get OnChangeSelected(): Observable<boolean> {
    return this.Checkbox?.ValueChanges.pipe(map(Boolean)) ?? NEVER;
  }

  /** An empty list isn't kept, so that the signatures are read again the next time. */
  setSigns(signs?: CertificateModel[] | null): void {
    if (signs?.length) this.Sign = signs;
  }

  getStatusCaption(document: DocumentBaseModel): string {
    const { DocType, Status } = document;
    const isForApproval = Status.SignStatus === DocumentSignStatuses.for_approval && Status.Status === DocumentStatuses.new;
    if (!Status.StatusCaption && isForApproval && DocType && approvable.includes(DocType)) return 'На подпись';
    return describeStatus(document);
  }

  filterItem(filter?: HistoryFilterModel | null): boolean {
    if (!filter) return true;
    const { AccIds, CorrType, CurrCode, DealType, DocStatus, DocType, IsViewed, Positive, Search, SearchDocNumber, TgtAccNumber } = filter;
    return (
      filterAmount(this, filter) &&
      this.filterAccId(AccIds) &&
      filterItemDocType(this, DocType) &&
      filterItemName(this, Search) &&
      (Positive === undefined || Positive === (this.Amount ?? 0) >= 0) &&
      (!TgtAccNumber || this.CorrAccNumber === TgtAccNumber) &&
      filterCorrAccType(this, CorrType) &&
      (!DocStatus || this.Status === DocStatus) &&
      (!CurrCode || this.CurrCodes.includes(CurrCode)) &&
      filterDealName(this, DealType) &&
      (!SearchDocNumber || String(this.DocNumber ?? '').includes(SearchDocNumber)) &&
      (IsViewed === undefined || this.isViewed === IsViewed) &&
      filterStatusTypes(this, filter.statusTypes)
    );
  }

  /** The name of the operation in questions to the user. The purpose isn't enough, as the only sum in it may be that of the VAT. */
  get ShortName(): string {
    const { ContragentName, Description = '', MoneyAmount } = this;
    if (!MoneyAmount?.Amount || !ContragentName) return Description;
    // Non-breaking spaces keep the sum on one line.
    return `${shortenLegalForm(ContragentName)}, ${amountToPrintable(Math.abs(MoneyAmount.Amount), MoneyAmount.Currency).replaceAll(' ', '\u00a0')}`;
  }

  /** Whether it belongs to one of the products. All items pass if none is chosen. */
  filterAccId(accIds?: string[]): boolean {
    return !accIds?.length || (this.Product !== undefined && accIds.includes(this.Product.Id));
  }

  filterItemCategory(tab?: HistoryTab): boolean {
    return isInTab(this, tab);
  }

  protected fromDocument({ Document, Transaction, Product, ProductCorr }: TransactionItemModel): void {
    this.Product = Product ?? undefined;
    this.ProductCorr = ProductCorr ?? undefined;
    if (Transaction) this._readLine(Transaction);
    if (Document) this._readDocument(Document);
    this._setAmount(Document, Transaction);
  }

  /** The purpose or the title first, then the document's table. Claims only have their table. */
  protected createDetails(): HistoryItemDetailRowViewModel[] {
    if (!this.Model) return this._describeLine();
    const table = this.Model.createDetailsTable();
    if (this.Model.IsOrder) return table;
    return [new HistoryItemDetailRowViewModel({ title: this.Model.Description ? 'За что' : 'Документ', body: this.Description }), ...table];
  }

  protected createActions(): HistoryItemActionViewModel[] {
    const { ApproveActions, DocumentActions, OrderActions } = HistoryModuleOptions.Instance.HistoryList;
    const ofPayments = this.ForApproval ? ApproveActions : DocumentActions;
    return HistoryItemActionViewModel.prepareData(this.Model?.Actions, this.Model?.IsOrder ? OrderActions : ofPayments);
  }

  private _describeLine(): HistoryItemDetailRowViewModel[] {
    const body = toDetailRows([
      [(this.Amount ?? 0) > 0 ? 'Плательщик' : 'Получатель', this.ContragentName],
      ['Номер документа', this.DocNumber],
      ['Дата документа', this.DocDateString],
    ]);
    const purpose = new HistoryItemDetailRowViewModel({ title: 'За что', body: this.Description });
    return [purpose, new HistoryItemDetailRowViewModel({ title: 'Реквизиты', body, type: HistoryItemDetailTypes.Table })];
  }

  private _readLine(line: TransactionModel): void {
    this.Transaction = line;
    this.Id = line.Id ?? '';
    this.Title = line.CharType === CharTypes.Debet ? 'Списание со счёта' : 'Поступление на счёт';
    this.Description = line.Details ?? '';
    this.DocNumber = line.DocNumber;
    this.DocDate = line.DocDate;
    this.dateForFilter = line.dateForFilter;
    this.accCurrIso = line.Currency;
    this.FullName = line.OwnerName;
    this.Inn = line.OwnerInn;
    this.AccNumber = line.OwnerAccountNumber;
    this.CorrAccNumber = line.CounterpartAccountNumber;
    this.CorrBankBik = line.CounterpartBankBik;
    this.CorrBankCorrAccount = line.CounterpartBankAccount;
    this.ContragentInn = line.CounterpartInn;
    this.ContragentKpp = line.CounterpartKpp;
    this.ContragentName = line.CounterpartName;
  }

  private _readDocument(document: DocumentBaseModel & PaymentFields): void {
    this.Model = document;
    this.Id = document.Id ?? '';
    this.DocModule = document.DocModule;
    this.DocType = document.DocType;
    this.clientId = document.clientId;
    this.DocNumber = document.DocNumber;
    this.DocDate = document.DocDate;
    this.Title = document.Title || ((document.DocType && DocumentTypeTitle[document.DocType]) ?? 'Документ');
    this.Description = document.Description || this.Title;
    this.DocInfo = document.DocInfo;
    this.accCurrIso = document.AccCurrIso ?? this.Product?.Currency;
    this.isViewed = document.IsViewed;
    this._readStatus(document);
    this._readPayment(document);
  }

  private _readStatus(document: DocumentBaseModel): void {
    const { DeclineInfo, Status } = document;
    this.Status = Status.Status;
    this.StatusCaption = this.getStatusCaption(document);
    this.SignStatus = Status.SignStatus ?? DocumentSignStatuses.unknown;
    this.SignStatusCaption = Status.SignStatusCaption;
    this.DeclineInfo = DeclineInfo;
    this.ForSign = Status.ForSign;
    this.ForApproval = Status.SignStatus === DocumentSignStatuses.for_approval;
  }

  private _readPayment(document: PaymentFields): void {
    const payee = (name: keyof Payee) => document[name] ?? document.CorrDirection?.[name];
    this.AmountCredit = document.AmountCredit;
    this.CreditAccCurrIso = document.CreditAccCurrIso;
    this.DealType = document.DealType;
    this.FullName = document.FullName ?? this.FullName;
    this.Inn = document.Inn ?? this.Inn;
    this.AccNumber = document.AccNumber ?? this.AccNumber;
    this.GisGmpStatus = document.GisGmpStatus;
    this.GisGmpStatusCaption = document.GisGmpStatusCaption;
    this.CorrAccNumber = payee('CorrAccNumber');
    this.CorrBankBik = payee('CorrBankBik');
    this.CorrBankCorrAccount = payee('CorrBankCorrAccount');
    this.ContragentInn = payee('CorrInn') ?? document.Contragent?.Inn;
    this.ContragentKpp = payee('CorrKpp') ?? document.Contragent?.Kpp;
    // Exchanged money mostly stays with the company. It then has no payee, although its line names the company.
    const nameInLine = document.CreditAccCurrIso ? undefined : this.ContragentName;
    this.ContragentName = document.Contragent?.Fullname ?? nameInLine ?? document.CorrFullname;
    this.Upno = document.Upno;
    this.futurePaymentDate = formatDateTostring(document.FuturePaymentDate ?? document.futurePaymentDate);
  }

  /**
   * Sets the amount with its sign. Nothing else decides the direction: the sign follows different rules for documents and for the
   * different kinds of statement lines. The sum in a claim hasn't moved.
   */
  private _setAmount(document?: (DocumentBaseModel & PaymentFields) | null, line?: TransactionModel | null): void {
    const amount = document?.Amount ?? line?.Amount;
    const currency = document?.CurrCodeIso ?? this.accCurrIso ?? '';
    this.CurrCodes = currency ? [Constants.BaseCode[currency] ?? currency] : [];
    if (amount === undefined) return;
    const direction = line?.CharType ?? getDirection(document?.DocType);
    const isOut = direction === CharTypes.Debet && !document?.IsOrder;
    this.Amount = isOut ? 0 - Math.abs(amount) : Math.abs(amount);
    this.MoneyAmount = new Money(this.Amount, currency);
  }
}
