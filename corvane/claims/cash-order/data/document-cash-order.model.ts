/*
 * Reads, writes and displays cash claims, and is the base for the electronic ones. A record's type
 * first decides in createCashOrder which class is made; fromDto then fills it, and toDto works out
 * the type again before sending. The banknotes in Denominations feed the exchange amount, the
 * amount sent to the server and a table in the details. Subclasses extend the reading and writing
 * by calling super first, and pass their extra rows up to the details table built here.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateOnlyString, formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses, toSignStatus } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import { DocumentTransferBaseModel, DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { CashOrderTypes } from './cash-order-types.enum';
import { NominalDto } from './nominal.model';

/**
 * Adds the cash fields to those of a transfer. Banknotes may come as one object or a list, and the
 * type as a number or a text, so fromDto normalises both.
 */
export interface DocumentCashOrderDto extends DocumentTransferDto {
  issueDate?: string;
  accBranchId?: string;
  officeCode?: string;
  notifyReceiverEnabled?: boolean;
  notifyReceiverPhone?: string;
  notifyReceiverEmail?: string;
  checkId?: string;
  cashOrderId?: string;
  cashOrderDenominations?: NominalDto | NominalDto[];
  cashOrderType?: number | string;
}

/**
 * Looked up by the constructor; a document type without an entry gets an empty title.
 */
const titles: Partial<Record<DocumentTypes, string>> = {
  [DocumentTypes.cash_order]: 'Заказ наличных по бумажному чеку',
  [DocumentTypes.electronic_checkbook_order]: 'Заказ наличных по электронному чеку',
  [DocumentTypes.electronic_contribution_order]: 'Заявка на взнос наличными',
};

const plain = (title: string, body: unknown) => new HistoryItemDetailRowViewModel({ title, body, type: HistoryItemDetailTypes.PlainText });

/**
 * A line's total counts first, and its amount only when the total is missing, empty or 0. Lines
 * with a total of 5000 and with just an amount of 200 give 5200; no lines give 0.
 */
const sumUp = (lines: NominalDto[] = []) => lines.reduce((sum, { amount, total }) => sum + parseNumber(total || amount), 0);

/** A claim to withdraw cash at an office of the bank, to exchange it there or to pay it in. */
export class DocumentCashOrderModel extends DocumentTransferBaseModel {
  override offActions = [DocumentActions.cancel];

  /** The day on which the company comes to the office. */
  IssueDate?: Date | null;
  AccBranchId?: string;
  OfficeCode?: string;
  /** The bank tells the receiver when the cash is ready. */
  NotifyReceiverEnabled?: boolean;
  NotifyReceiverPhone?: string;
  NotifyReceiverEmail?: string;
  CheckId?: string;
  /** The id of the bank's order for this claim. When it changes, the claim has changed. */
  cashOrderId?: string;
  Denominations?: NominalDto[];
  CashOrderType?: CashOrderTypes;
  /**
   * Decides between the types 0 and 2 in toDto. fromDto does not set it, so it has to be right
   * before the claim is written.
   */
  isChosenNominal = false;
  readonly CurrCodeIso = 'RUB';
  Inn?: string;
  FullName?: string;

  constructor(docType = DocumentTypes.cash_order) {
    super(DocumentModules.rozuvoz, docType);
    this.Title = titles[docType] ?? '';
    // Other document types start without a cash order type; theirs is worked out when toDto runs.
    if (docType === DocumentTypes.cash_order) this.CashOrderType = CashOrderTypes.cashOrder;
  }

  override fromDtoOrganization({ FullName, INN }: { INN?: string; FullName?: string }): void {
    this.Inn = INN;
    this.FullName = FullName;
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const data = dto as DocumentCashOrderDto;
    this.IssueDate = parseDate(data.issueDate);
    this.AccBranchId = data.accBranchId;
    this.OfficeCode = data.officeCode;
    this.NotifyReceiverEnabled = data.notifyReceiverEnabled;
    this.NotifyReceiverPhone = data.notifyReceiverPhone;
    this.NotifyReceiverEmail = data.notifyReceiverEmail;
    this.CheckId = data.checkId;
    this.cashOrderId = data.cashOrderId;
    this.Denominations = assertArray(data.cashOrderDenominations);
    // Replaces the type set by the constructor with the record's own.
    this.CashOrderType = parseNumber(data.cashOrderType);
  }

  override toDto(noDocType = false): object {
    // Stores the type on the model as well, so calling toDto changes the document. It has to run
    // before the object below is built, which reads CashOrderType. The sum of the banknotes is
    // worked out anew on each call, and an empty list is still sent, with the sum 0.
    this.CashOrderType = this._getType();
    return {
      ...super.toDto(noDocType),
      issueDate: formatDateOnlyString(this.IssueDate, false),
      accBranchId: this.AccBranchId,
      officeCode: this.OfficeCode,
      accNumber: this.AccNumber,
      notifyReceiverEnabled: this.NotifyReceiverEnabled,
      notifyReceiverPhone: this.NotifyReceiverPhone,
      notifyReceiverEmail: this.NotifyReceiverEmail,
      cashOrderType: this.CashOrderType,
      ignoreWarnings: Boolean(this.IgnoreWarnings),
      ...(this.Denominations && {
        amountExch: sumUp(this.Denominations),
        cashOrderDenominations: this.Denominations,
      }),
    };
  }

  override setActions(record: Pick<DocumentBaseDto, 'actions' | 'signStatus'>): string[] {
    const isElectronic = this.DocType === DocumentTypes.electronic_checkbook_order;
    // The electronic order can be printed even if the server does not list that action; the Set
    // keeps it from appearing twice when the server does.
    const actions = [...new Set([...assertArray<string>(record.actions), ...(isElectronic ? [DocumentActions.print] : [])])];
    const isSigned = toSignStatus(record.signStatus) === DocumentSignStatuses.signed;
    const barred: string[] = [DocumentActions.show_receipt, ...(isSigned ? [DocumentActions.delete] : [])];
    // The barred actions are removed from the parent's result, not from its input, so one that the
    // parent might add is caught too. For a signed claim, delete goes along with the receipt.
    return super.setActions({ actions }).filter((action) => !barred.includes(action));
  }

  override createDetailsTable(rows: (DetailRow | HistoryItemDetailRowViewModel)[] = []): HistoryItemDetailRowViewModel[] {
    // Built first so that its rows can be counted: the table is added at the end only when at
    // least one banknote line is left.
    const banknotes = this.getHistoryFielndPreparationOfFunds();
    return super.createDetailsTable([
      ['Дата посещения банка', formatDateTostring(this.IssueDate)],
      [this._accountTitle, { accNumberById: this.AccId }],
      ...rows,
      ...((banknotes.Body as unknown[]).length ? [banknotes] : []),
    ]);
  }

  /** The ordered banknotes, without those whose number is 0. */
  getHistoryFielndPreparationOfFunds(): HistoryItemDetailRowViewModel {
    // The count is parsed because it may be a text. From lines with the counts 5, 0 and 2, the
    // first and the third remain.
    const lines = (this.Denominations ?? []).filter(({ count }) => parseNumber(count));
    return new HistoryItemDetailRowViewModel({
      title: 'Номиналы',
      type: HistoryItemDetailTypes.RowTable,
      body: lines.map(({ amount, count, denomination, total }) => [
        plain('номинал', denomination),
        plain('кол-во (шт.)', count),
        new HistoryItemDetailRowViewModel({
          title: 'сумма (руб.)',
          type: HistoryItemDetailTypes.Money,
          body: { amount: total || amount, currencyISO: 'RUR' },
        }),
      ]),
    });
  }

  /**
   * The document type is checked before the cash order type, because money paid in is credited,
   * whatever CashOrderType holds. For an exchange the account only bears the commission.
   */
  private get _accountTitle(): string {
    if (this.DocType === DocumentTypes.electronic_contribution_order) return 'Счёт зачисления';
    return this.CashOrderType === CashOrderTypes.exchange ? 'Счёт списания комиссии' : 'Счёт списания';
  }

  /**
   * An exchange keeps its type. Otherwise the stored value is ignored and the flag decides: a
   * stored 2 with isChosenNominal false gives 0, and a stored 0 with the flag on gives 2.
   */
  private _getType(): CashOrderTypes {
    if (this.CashOrderType === CashOrderTypes.exchange) return CashOrderTypes.exchange;
    return this.isChosenNominal ? CashOrderTypes.cashOrderAndPreparation : CashOrderTypes.cashOrder;
  }
}

/** An order to exchange banknotes and coins for others. */
export class DocumentCashOrderExchangeModel extends DocumentCashOrderModel {
  /**
   * The parent constructor sets the type and title of a plain order, so both are replaced after
   * super. The type 3 then survives toDto, because _getType leaves an exchange alone.
   */
  constructor() {
    super();
    this.CashOrderType = CashOrderTypes.exchange;
    this.Title = 'Размен наличных';
  }

  /** The sum is calculated from the banknotes. */
  override fromDto(dto: object): void {
    // Has to come first, since it fills Denominations. The sum then replaces any amount the parent
    // has read; banknotes changed later do not update Amount until the next fromDto.
    super.fromDto(dto);
    this.Amount = sumUp(this.Denominations);
  }
}

/** Exchanges and other orders have the same type and are distinguished by their data. */
export function createCashOrder(record?: object): DocumentCashOrderModel {
  // The type is parsed, so 3 and '3' both mean an exchange; without a record the result is a plain
  // order. The record is used only for this choice, and the caller still has to pass it to
  // fromDto.
  const isExchange = parseNumber((record as DocumentCashOrderDto | undefined)?.cashOrderType) === CashOrderTypes.exchange;
  return isExchange ? new DocumentCashOrderExchangeModel() : new DocumentCashOrderModel();
}
