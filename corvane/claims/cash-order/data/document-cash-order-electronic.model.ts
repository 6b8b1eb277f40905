/*
 * Holds what the electronic cash claims share: the named person, the purposes, and the order's
 * amount, day, office and comment. A subclass's fromDto calls the one here first, then hands its
 * own person fields to fromDtoEmployee and its purposes through readPurposes to
 * fromDtoCashSymbols. The order's values are kept as read, while Amount and IssueDate are filled
 * from them for the rest of the document's code.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { EmployeeInfoForElectronicCheckbookModel } from 'corvane/user/models/employee-info-for-electronic-checkbook.model';
import { DocumentCashOrderModel } from './document-cash-order.model';
import { CashPurposeDto, CashPurposeRecord } from './purpose.dto';

interface ElectronicOrderDto {
  orderAmount?: number | string;
  orderDate?: string;
  orderOffice?: string;
  orderComment?: string;
}

/** The data of an office that the details of an order show. */
export interface CashOrderOffice {
  Objname?: string;
  Addr?: string;
  Worktime?: string;
}

/** Base of the claims in which a named person withdraws cash or pays it in, with the purposes. */
export abstract class DocumentCashOrderElectronicModel extends DocumentCashOrderModel {
  recipient = new EmployeeInfoForElectronicCheckbookModel();
  purposeOfWithdrawal: CashPurposeDto[] = [];
  orderComment?: string;
  orderAmount?: number;
  orderDate?: Date | null;
  orderOffice?: string;

  constructor(docType: DocumentTypes) {
    super(docType);
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { orderAmount, orderComment, orderDate, orderOffice } = dto as ElectronicOrderDto;
    this.orderAmount = parseNumber(orderAmount);
    // Fills the amount only where the parent has left null or undefined; an amount of 0 already
    // there stays.
    this.Amount ??= this.orderAmount;
    // Overwrites the day that the parent has just read from issueDate, so this has to run after
    // super.fromDto. Without orderDate the earlier day is not kept.
    this.orderDate = this.IssueDate = parseDate(orderDate);
    this.orderOffice = orderOffice;
    this.orderComment = orderComment;
  }

  override createDetailsTable(rows: (DetailRow | HistoryItemDetailRowViewModel)[] = []): HistoryItemDetailRowViewModel[] {
    // The parent puts these rows after the date and the account and before the banknotes, so the
    // person comes last among the rows passed in.
    return super.createDetailsTable([...rows, ['Кто придёт', this.recipient.name]]);
  }

  /**
   * Copies onto the existing recipient, so its methods, such as parseAddress, stay available. A
   * key given as undefined overwrites the old value; a key left out keeps it.
   */
  fromDtoEmployee(recipient: Partial<EmployeeInfoForElectronicCheckbookModel>): void {
    Object.assign(this.recipient, recipient);
  }

  fromDtoCashSymbols(purposes: CashPurposeDto[]): void {
    this.purposeOfWithdrawal = purposes;
  }

  /** The values for the details; `office` is the directory's entry for the order's office. */
  createCashOrderDetailsTable(accNumber?: string, office?: CashOrderOffice | null) {
    const missing = 'Нет информации';
    // The amount and the day are the ones read by fromDto, so later changes to Amount or IssueDate
    // do not show here. An empty office text counts as missing, just as an absent office does.
    return {
      amount: { amount: this.orderAmount, currencyISO: 'RUR' },
      orderDate: this.orderDate,
      office: office?.Objname || missing,
      officeAdress: office?.Addr || missing,
      workTime: office?.Worktime || missing,
      recipientName: this.recipient.name,
      accNumber,
    };
  }

  /**
   * Accepts one record or a list and builds new objects with just these three fields. The symbol's
   * id becomes a whole number, so '40' gives 40; an id that is not numeric gives NaN.
   */
  protected readPurposes(purposes?: CashPurposeRecord | CashPurposeRecord[]): CashPurposeDto[] {
    return assertArray(purposes).map(({ amount, cashSymbolId, clarification }) => ({
      amount: parseNumber(amount),
      cashSymbolId: parseInt(String(cashSymbolId), 10),
      clarification,
    }));
  }
}

/** Like "2026-05-12"; an empty text without a date. */
export function toDay(date?: Date | null): string {
  return formatDateOnlyString(date, false);
}
