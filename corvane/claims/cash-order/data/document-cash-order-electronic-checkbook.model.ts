/*
 * Converts a cash order without a paper cheque between the server's recipient fields and the
 * model, and adds the chosen banknotes and the loan contract to what the parent classes handle.
 * Reading runs from the parents down, so the shared fields are in place before the recipient, the
 * purposes and the flags are filled in. Writing goes over the parent's result, so the fields built
 * here win. The flag orderByDenomination decides whether the banknotes are sent at all.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CashOrderOffice, DocumentCashOrderElectronicModel, toDay } from './document-cash-order-electronic.model';
import { NominalDto } from './nominal.model';
import { CashPurposeRecord } from './purpose.dto';

/**
 * Flags and numbers may arrive as text, and a list may arrive as a single record, hence the
 * unions. toDto writes numbers, booleans and lists.
 */
export interface ElectronicCheckbookOrderDto {
  recipientFullName?: string;
  recipientBirthdate?: string;
  recipientDocTypeId?: string;
  recipientDocSer?: string;
  recipientDocNum?: string;
  recipientDocIssueDate?: string;
  recipientDocIssueBy?: string;
  recipientDocDepCode?: string;
  recipientCountryCode?: string;
  recipientResident?: number | string;
  orderAmount?: number;
  orderDate?: string;
  orderOffice?: string;
  withdrawalPurposes?: CashPurposeRecord | CashPurposeRecord[];
  orderByDenomination?: number | string;
  denominationItems?: NominalDto | NominalDto[];
  cashOrderRequired?: boolean | string;
  orderComment?: string;
  creditProgram?: boolean | string;
  creditContractNumber?: string;
  creditContractDate?: string;
}

/** An order of cash for a person whom the company names; it needs no paper cheque. */
export class DocumentCashOrderElectronicCheckbookModel extends DocumentCashOrderElectronicModel {
  /** 1 when the user has chosen the banknotes. */
  orderByDenomination: 0 | 1 = 0;
  /** Only present when the user has chosen the banknotes. */
  denominationItems?: NominalDto[];
  /** The bank has to prepare the cash. */
  CashOrderRequired = false;
  /** The cash comes from a loan for small businesses. */
  isCreditProgram = false;
  /**
   * The contract's number and date are not tied to isCreditProgram: toDto passes them on whether
   * the flag is on or off.
   */
  creditContractNumber?: string;
  creditContractDate?: Date | null;

  constructor() {
    super(DocumentTypes.electronic_checkbook_order);
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const data = dto as ElectronicCheckbookOrderDto;
    // Every key is passed here, even when its value is undefined, so a missing series or
    // department code clears the one that recipient had. The announcement model leaves those two
    // keys out instead.
    this.fromDtoEmployee({
      name: data.recipientFullName,
      birthDate: parseDate(data.recipientBirthdate),
      docTypeId: parseInt(data.recipientDocTypeId ?? '', 10) || undefined,
      docSer: data.recipientDocSer,
      docNum: data.recipientDocNum,
      docDate: parseDate(data.recipientDocIssueDate),
      docOrgan: data.recipientDocIssueBy,
      docOrganCode: data.recipientDocDepCode,
      countryCode: data.recipientCountryCode,
      isResident: Boolean(parseNumber(data.recipientResident)),
    });
    this.fromDtoCashSymbols(this.readPurposes(data.withdrawalPurposes));
    // Narrows the server's number or text to the two values that the field allows: '1' gives 1 and
    // '0' gives 0.
    this.orderByDenomination = parseNumber(data.orderByDenomination) ? 1 : 0;
    this.denominationItems = data.denominationItems ? assertArray(data.denominationItems) : undefined;
    this.CashOrderRequired = isSet(data.cashOrderRequired);
    this.isCreditProgram = isSet(data.creditProgram);
    this.creditContractNumber = data.creditContractNumber;
    this.creditContractDate = parseDate(data.creditContractDate);
  }

  override toDto(noDocType = false): object {
    const { creditContractDate, orderByDenomination, orderComment, recipient } = this;
    // The amount and the day are taken from Amount and IssueDate, so a change made only to
    // orderAmount or orderDate is not sent. With orderByDenomination 0 the spread adds nothing and
    // denominationItems is left out, even if the model still holds banknotes; with 1 the key is
    // there. The contract date is checked first, because toDay would give an empty text instead of
    // undefined.
    const own: ElectronicCheckbookOrderDto = {
      recipientFullName: recipient.name,
      recipientBirthdate: toDay(recipient.birthDate),
      recipientDocTypeId: recipient.docTypeId ? String(recipient.docTypeId) : undefined,
      recipientDocNum: recipient.docNum,
      recipientDocIssueDate: toDay(recipient.docDate),
      recipientDocIssueBy: recipient.docOrgan,
      recipientCountryCode: recipient.countryCode,
      recipientResident: recipient.isResident ? 1 : 0,
      orderAmount: this.Amount,
      orderDate: toDay(this.IssueDate),
      orderOffice: this.OfficeCode,
      withdrawalPurposes: this.purposeOfWithdrawal,
      orderByDenomination,
      cashOrderRequired: this.CashOrderRequired,
      ...(recipient.docSer && { recipientDocSer: recipient.docSer }),
      ...(recipient.docOrganCode && { recipientDocDepCode: recipient.docOrganCode }),
      ...(orderComment && { orderComment }),
      ...(orderByDenomination && { denominationItems: this.denominationItems }),
      creditProgram: this.isCreditProgram,
      creditContractNumber: this.creditContractNumber,
      creditContractDate: creditContractDate ? toDay(creditContractDate) : undefined,
    };
    return { ...super.toDto(noDocType), ...own };
  }

  /**
   * The banknotes come as a list even when none are held, so a reader can loop over them without a
   * check. They are shown as held, without regard to orderByDenomination.
   */
  override createCashOrderDetailsTable(accNumber?: string, office?: CashOrderOffice | null) {
    return { ...super.createCashOrderDetailsTable(accNumber, office), denominationItems: this.denominationItems ?? [] };
  }
}
