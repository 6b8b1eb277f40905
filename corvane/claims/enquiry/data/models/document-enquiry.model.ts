/*
 * Holds an order for a bank reference and converts it between the server's record and typed
 * fields. `fromDto` and `toDto` let the base class treat the common fields first and then handle
 * those of an enquiry. Dates pass through `readDate` and `wireDate`, where an empty text stands
 * for no date. `describe` turns the filled fields into rows, which both the history table and the
 * details component reuse, the latter adding names from dictionaries.
 */
import { formatDateOnlyString, formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import { numberOrNone } from 'corvane/products/core/models/product-base.model';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/**
 * The enquiry's own part of the server's record. `fromDto` reaches it by a cast, so nothing checks
 * these types at run time.
 */
export interface EnquiryDto {
  dateBegin?: string;
  dateEnd?: string;
  comment?: string;
  enquiryOfficeCode?: string;
  requestTypeCode?: string;
  accNumber?: string;
  accountCommissionNumber?: string;
  responseType?: string;
  deliveryAddress?: string;
  requestDocDate?: string;
  requestDocType?: string;
  requestDocNumber?: string;
  /**
   * Can arrive as text. `numberOrNone` converts it on reading, so the model holds a number or
   * nothing.
   */
  amountFee?: string | number;
  /** The server sends these flags as texts. */
  allAcc?: boolean | string;
  closedAcc?: boolean | string;
  enquiryNumber?: number;
  monthTurn?: boolean;
  quarterTurn?: boolean;
  zeroTurn?: boolean;
  clientFio?: string;
  clientPhone?: string;
  /**
   * The wire names of the agreement flags differ from the model's: creditDog is CreditAgreements,
   * guarant1 is GuaranteesAndAgreements, guarantSogl is Guarantees, agreementsCl is
   * CustomerAgreements and agreements3 is ThirdPartyAgreements. The two about guarantees are
   * easily swapped.
   */
  creditDog?: boolean;
  guarant1?: boolean;
  guarantSogl?: boolean;
  agreementsCl?: boolean;
  agreements3?: boolean;
  /** The bank's text about the result. */
  executeInfo?: string;
}

/**
 * A missing date is sent as an empty text rather than left out of the record.
 */
const wireDate = (date?: Date) => (date ? formatDateOnlyString(date, false) : '');
/**
 * The reverse of `wireDate`: an empty text gives `undefined`, and so does a text for which
 * `readBankDate` returns null.
 */
const readDate = (text?: string) => (text ? (readBankDate(text) ?? undefined) : undefined);

/** A reference that the company orders from the bank. */
export class DocumentEnquiryModel extends DocumentTransferBaseModel {
  DateBegin?: Date;
  /** For a single day the same as the beginning. */
  DateEnd?: Date;
  Comment?: string;
  /** The office where the company collects the paper. */
  AccBranchId?: string;
  /** A value of `EnquiryType`, or another code of the bank's dictionary. */
  RequestTypeCode?: string;
  AccountCommissionNumber?: string;
  /** A value of `EnquiryDeliveryType`. */
  ResponseType?: string;
  DeliveryAddress?: string;
  /** In the server's format. */
  RequestDocDate?: string;
  /** A value of `EnquiryRequestType`. */
  RequestDocType?: string;
  RequestDocNumber?: string;
  AmountFee?: number;
  AllAcc = false;
  ClosedAcc = false;
  /** The number of copies. */
  EnquiryNumber?: number;
  MonthTurn = false;
  QuarterTurn = false;
  ZeroTurn = false;
  ClientFio?: string;
  ClientPhone?: string;
  CreditAgreements = false;
  GuaranteesAndAgreements = false;
  Guarantees = false;
  CustomerAgreements = false;
  ThirdPartyAgreements = false;
  ExecuteInfo?: string;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.enquiry_request);
    this.Title = 'Запрос справки';
    this.offActions = [DocumentActions.cancel];
  }

  /** "01.02.2024 — 29.02.2024", or one day. */
  get DatesInterval(): string {
    // The formatted texts are compared, not the Date objects, because `===` on two Date objects
    // tests identity and would fail even for the same day.
    const [from, to] = [this.DateBegin, this.DateEnd].map((date) => formatDateTostring(date));
    return from === to ? from : `${from} — ${to}`;
  }

  /**
   * Uses the same comparison as `DatesInterval`, so the caption for one day goes with a single
   * date and the caption for a period with two.
   */
  get PeriodCaption(): string {
    return formatDateTostring(this.DateBegin) === formatDateTostring(this.DateEnd) ? 'За дату' : 'За период';
  }

  /**
   * Takes the actions that the base class has worked out and removes create, update and print,
   * even if the server allows them. The order of the others stays.
   */
  override setActions(docInfo: Pick<DocumentBaseDto, 'actions'>): string[] {
    const hidden: string[] = [DocumentActions.create, DocumentActions.update, DocumentActions.print];
    return super.setActions(docInfo).filter((action) => !hidden.includes(action));
  }

  override fromDto(record: object): void {
    super.fromDto(record);
    const dto = record as EnquiryDto;
    this.DateBegin = readDate(dto.dateBegin);
    this.DateEnd = readDate(dto.dateEnd);
    this.Comment = dto.comment;
    this.AccBranchId = dto.enquiryOfficeCode;
    this.RequestTypeCode = dto.requestTypeCode;
    this.ExecuteInfo = dto.executeInfo;
    this.ResponseType = dto.responseType;
    this.DeliveryAddress = dto.deliveryAddress;
    this.RequestDocDate = dto.requestDocDate;
    this.RequestDocType = dto.requestDocType;
    this.RequestDocNumber = dto.requestDocNumber;
    this.ClientFio = dto.clientFio;
    this.ClientPhone = dto.clientPhone;
    // The flag arrives as text, and a plain truthiness test would take 'false' for true. Only the
    // exact text 'true' sets it.
    this.AllAcc = dto.allAcc === 'true';
    this.ClosedAcc = dto.closedAcc === 'true';
    this.AccountCommissionNumber = dto.accountCommissionNumber;
    this.AmountFee = numberOrNone(dto.amountFee);
    this.EnquiryNumber = dto.enquiryNumber;
  }

  /**
   * Sends the agreement and turnover flags too, along with AccNumber, which this class doesn't
   * declare itself.
   */
  override toDto(noDocType = false): object {
    const dto: EnquiryDto = {
      dateBegin: wireDate(this.DateBegin),
      dateEnd: wireDate(this.DateEnd),
      comment: this.Comment,
      enquiryOfficeCode: this.AccBranchId,
      requestTypeCode: this.RequestTypeCode,
      accNumber: this.AccNumber,
      accountCommissionNumber: this.AccountCommissionNumber,
      responseType: this.ResponseType,
      deliveryAddress: this.DeliveryAddress,
      requestDocDate: this.RequestDocDate,
      requestDocType: this.RequestDocType,
      requestDocNumber: this.RequestDocNumber,
      amountFee: this.AmountFee,
      allAcc: this.AllAcc,
      closedAcc: this.ClosedAcc,
      enquiryNumber: this.EnquiryNumber,
      monthTurn: this.MonthTurn,
      quarterTurn: this.QuarterTurn,
      zeroTurn: this.ZeroTurn,
      clientFio: this.ClientFio,
      clientPhone: this.ClientPhone,
      creditDog: this.CreditAgreements,
      guarant1: this.GuaranteesAndAgreements,
      guarantSogl: this.Guarantees,
      agreementsCl: this.CustomerAgreements,
      agreements3: this.ThirdPartyAgreements,
    };
    // The enquiry's fields are spread last, so they win over fields of the same name from the base
    // class, even where their value is `undefined`.
    return { ...super.toDto(noDocType), ...dto };
  }

  /** The rows that need no dictionary of the bank. */
  describe(): DetailRow[] {
    // With AllAcc set, the text for all accounts replaces the number. The receiver's name and
    // phone are filtered before joining, so a missing phone leaves no trailing comma, and if both
    // are missing the value is an empty text.
    return [
      [this.PeriodCaption, this.DatesInterval],
      ['Счёт', this.AllAcc ? 'Все счета' : this.AccNumber],
      ['Счёт списания комиссии', this.AccountCommissionNumber],
      ['Получатель::person', [this.ClientFio, this.ClientPhone].filter(Boolean).join(', ')],
      ['Адрес доставки', this.DeliveryAddress],
      ['Комментарий', this.Comment],
    ];
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable(this.describe());
  }
}
