/*
 * Describes the information on currency operations as it is kept in the program and as it is
 * exchanged in DTOs. The document reads its own fields and makes a model from each operation;
 * `toDto` goes the other way, and the document calls it for each operation in turn. Reading turns
 * loose values, such as flags or amounts in strings, into booleans, numbers and dates. Both models
 * also supply rows for the details table, where the operations' rows stand between those of the
 * document.
 */
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateOnlyString, formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { removeEmptyValues } from 'corvane/core/utils/object.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { maskContractNumber } from '../contract-number';

/** `DealMode`: whether an operation has the contract's unique number, or its own number and date. */
export enum DealModes {
  /**
   * The values are strings, and `DealOperationModel.DealMode` is compared with them strictly, so
   * the number 2 wouldn't match.
   */
  UniqueNumber = '1',
  NumberAndDate = '2',
}

/**
 * Dates are strings here, and the amounts and the direction can be numbers or strings.
 * `DealOperationModel` evens this out when it is created.
 */
export interface DealOperationDto {
  id?: DocumentId;
  numberLine?: string;
  docNumber?: string;
  operDate?: string;
  transDate?: string;
  payDirection?: number | string;
  operCode?: string;
  payCurrCode?: string;
  amount?: number | string;
  psCurrCode?: string;
  psAmountCurr?: number | string;
  expectDate?: string;
  dealMode?: string;
  psNumber?: string;
  contrNumber?: string;
  contrDate?: string;
  remark?: string;
}

/**
 * Flags can come as booleans or strings, and a single operation can come without a list around it.
 * `fromDto` has to accept each of these forms.
 */
export interface DocumentInqCurrDto extends DocumentBaseDto {
  employee?: string;
  accId?: DocumentId;
  phone?: string;
  urgentRegistration?: boolean | string;
  accIdUrgComiss?: DocumentId;
  otherBank?: boolean | string;
  bankCountryCode?: string;
  correctFlag?: boolean | string;
  correctNumber?: string;
  dealOperations?: DealOperationDto | DealOperationDto[];
}

/**
 * A missing amount stays undefined and doesn't reach `parseNumber`, so "not given" remains
 * distinct from an amount of 0, which is passed through.
 */
const toAmount = (amount?: number | string) => (amount === undefined || amount === '' ? undefined : parseNumber(amount));

/** A currency operation under a contract. Its currencies are letter codes. */
export class DealOperationModel {
  /**
   * Undefined for an operation that is new or copied.
   */
  Id?: DocumentId;
  /** The number of the corrected line, the same in all lines. */
  NumberLine?: string;
  DocNumber?: string;
  OperDate?: Date | null;
  /**
   * The form sets this to the same date as `OperDate`, but the two are read and sent separately.
   */
  TransDate?: Date | null;
  /** 1 for a credit, 2 for a debit. */
  PayDirection?: number;
  OperCode?: string;
  PayCurrCode?: string;
  Amount?: number;
  /** The contract's currency and the amount in it, if they differ from the payment's. */
  PsCurrCode?: string;
  PsAmountCurr?: number;
  ExpectDate?: Date | null;
  /**
   * One of `DealModes`. It tells whether `PsNumber` or the pair `ContrNumber` and `ContrDate`
   * names the contract.
   */
  DealMode?: string;
  PsNumber?: string;
  ContrNumber?: string;
  ContrDate?: Date | null;
  Remark = '';

  constructor(dto?: DealOperationDto) {
    // Without a DTO this is a blank operation, which the line form then fills.
    if (!dto) return;
    this.Id = dto.id;
    this.NumberLine = dto.numberLine;
    this.DocNumber = dto.docNumber;
    this.OperDate = parseDate(dto.operDate);
    this.TransDate = parseDate(dto.transDate);
    this.PayDirection = parseNumber(dto.payDirection);
    this.OperCode = dto.operCode;
    this.PayCurrCode = dto.payCurrCode;
    this.Amount = toAmount(dto.amount);
    this.PsCurrCode = dto.psCurrCode;
    this.PsAmountCurr = toAmount(dto.psAmountCurr);
    this.ExpectDate = parseDate(dto.expectDate);
    this.DealMode = dto.dealMode;
    this.PsNumber = dto.psNumber;
    this.ContrNumber = dto.contrNumber;
    this.ContrDate = parseDate(dto.contrDate);
    this.Remark = dto.remark ?? '';
  }

  toDto(): DealOperationDto {
    // This mirrors the constructor: a new field has to be added to both, or it is lost when the
    // document is saved or loaded. Dates are written without a time.
    return removeEmptyValues({
      id: this.Id,
      numberLine: this.NumberLine,
      docNumber: this.DocNumber,
      operDate: formatDateOnlyString(this.OperDate),
      transDate: formatDateOnlyString(this.TransDate),
      payDirection: this.PayDirection,
      operCode: this.OperCode,
      payCurrCode: this.PayCurrCode,
      amount: this.Amount,
      psCurrCode: this.PsCurrCode,
      psAmountCurr: this.PsAmountCurr,
      expectDate: formatDateOnlyString(this.ExpectDate),
      dealMode: this.DealMode,
      psNumber: this.PsNumber,
      contrNumber: this.ContrNumber,
      contrDate: formatDateOnlyString(this.ContrDate),
      remark: this.Remark,
    });
  }

  /** The rows for the signature's sheet: the signer is responsible for the code and the contract. */
  describe(): DetailRow[] {
    // The separator appears only between two parts that are there: a number '7' with no date gives
    // just '7'.
    const ownContract = [this.ContrNumber, formatDateTostring(this.ContrDate)].filter(Boolean).join(' от ');
    // Gives three rows for any operation. A mode other than '2', including a missing one, is shown
    // as a unique number.
    return [
      [`№ ${this.DocNumber ?? ''}`, amountToPrintable(this.Amount, this.PayCurrCode)],
      ['Код валютной операции', this.OperCode],
      this.DealMode === DealModes.NumberAndDate
        ? ['Номер контракта', ownContract]
        : ['Уникальный номер контракта', maskContractNumber(this.PsNumber)],
    ];
  }
}

/** The information on currency operations under contracts. */
export class DocumentInqCurrModel extends DocumentBaseModel {
  override Title = 'Сведения о валютных операциях';
  Employee?: string;
  AccId?: DocumentId;
  Phone = '';
  UrgentRegistration = false;
  AccIdUrgComiss?: DocumentId;
  /** The payment went through another bank. */
  OtherBank = false;
  BankCountryCode = '';
  /** Whether it corrects earlier information, with the number below. */
  CorrectFlag = false;
  CorrectNumber?: string;
  /**
   * `fromDto` and the form replace the whole list and don't add to the old one.
   */
  DealOperations: DealOperationModel[] = [];

  constructor() {
    // The form's view model passes the same document type to its base class, so the two have to be
    // changed together.
    super(DocumentModules.rozuvoz_curr, DocumentTypes.inq_curr_181);
  }

  override fromDto(dto: DocumentInqCurrDto): void {
    // The base class reads the common fields first; the lines below add those of this document.
    super.fromDto(dto);
    this.Employee = dto.employee;
    this.AccId = dto.accId;
    this.Phone = dto.phone ?? '';
    // The flag may be a string, and any string that isn't empty, even 'false', is truthy in
    // JavaScript, so `isSet` decides and not a plain conversion.
    this.UrgentRegistration = isSet(dto.urgentRegistration);
    this.AccIdUrgComiss = dto.accIdUrgComiss;
    this.OtherBank = isSet(dto.otherBank);
    this.BankCountryCode = dto.bankCountryCode ?? '';
    this.CorrectFlag = isSet(dto.correctFlag);
    this.CorrectNumber = dto.correctNumber;
    // `map` needs an array, while the DTO may hold a single operation, hence `assertArray` before
    // it.
    this.DealOperations = assertArray<DealOperationDto>(dto.dealOperations).map((line) => new DealOperationModel(line));
  }

  override toDto(): DocumentInqCurrDto {
    // The common fields are spread first, so a field named here wins over one with the same key
    // from the base class. The operations have already dropped their own empty values in their
    // `toDto`.
    return removeEmptyValues({
      ...super.toDto(),
      employee: this.Employee,
      accId: this.AccId,
      phone: this.Phone,
      urgentRegistration: this.UrgentRegistration,
      accIdUrgComiss: this.AccIdUrgComiss,
      otherBank: this.OtherBank,
      bankCountryCode: this.BankCountryCode,
      correctFlag: this.CorrectFlag,
      correctNumber: this.CorrectNumber,
      dealOperations: this.DealOperations.map((line) => line.toDto()),
    });
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // Two operations give ten rows here: the correction, the count, three for each operation, and
    // two for the person who prepared the information. Without a correction the first row's value
    // is `false` and not a text.
    return super.createDetailsTable([
      ['Корректировка', this.CorrectFlag && `№ ${this.CorrectNumber ?? ''}`],
      ['Количество валютных операций', this.DealOperations.length],
      ...this.DealOperations.flatMap((operation) => operation.describe()),
      ['ФИО исполнителя', this.Employee],
      ['Телефон исполнителя', this.Phone],
    ]);
  }
}
