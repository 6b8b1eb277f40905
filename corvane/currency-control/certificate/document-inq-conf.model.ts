/*
 * Converts a certificate and its supporting documents between the transport format and the model
 * used by the form, and describes them for the history. The certificate delegates each document to
 * DocumentConfModel, which parses dates, amounts and flags on the way in and formats the dates on
 * the way out. The same line objects supply the rows of the details table, where numeric currency
 * codes are replaced by names if they are known.
 */
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { assertArray } from 'corvane/core/utils/array.utils';
import { Constants } from 'corvane/core/utils/constants';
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

export interface DocumentConfDto {
  id?: DocumentId;
  docNumber?: string;
  docDate?: string;
  docCode?: string;
  fdelivery?: string;
  expectDate?: string;
  countryCode?: string;
  currCode1?: string;
  /**
   * Amounts may come as text or as numbers; toAmount brings both to a number.
   */
  amountCurrency1?: number | string;
  amountCurrency3?: number | string;
  currCode2?: string;
  amountCurrency2?: number | string;
  amountCurrency4?: number | string;
  fcorrection?: boolean | string;
  num?: string;
  correctDocdate?: string;
  remark?: string;
}

export interface DocumentInqConfDto extends DocumentBaseDto {
  psNumber?: string;
  employee?: string;
  phone?: string;
  urgentRegistration?: boolean | string;
  accIdUrgComiss?: DocumentId;
  /**
   * A single document may come as a bare object instead of an array.
   */
  confDocs?: DocumentConfDto | DocumentConfDto[];
}

/**
 * An absent or empty amount stays undefined instead of being parsed, so it can be told from a real
 * 0, which is passed on to parseNumber.
 */
const toAmount = (amount?: number | string) => (amount === undefined || amount === '' ? undefined : parseNumber(amount));

/** A supporting document in a certificate. Its currencies are numeric codes. */
export class DocumentConfModel {
  /**
   * Present only for a document that is already stored and is being edited or read.
   */
  Id?: DocumentId;
  DocNumber?: string;
  DocDate?: Date | null;
  DocCode?: string;
  Fdelivery?: string;
  ExpectDate?: Date | null;
  CountryCode?: string;
  CurrCode1?: string;
  AmountCurrency1?: number;
  AmountCurrency3?: number;
  CurrCode2?: string;
  AmountCurrency2?: number;
  AmountCurrency4?: number;
  /** Whether the line corrects an earlier certificate, with the number and the date below. */
  Fcorrection?: boolean;
  Num?: string;
  CorrectDocdate?: Date | null;
  Remark = '';

  /**
   * Without a dto the line stays blank, with Remark as ''; the form creates its models this way.
   */
  constructor(dto?: DocumentConfDto) {
    if (!dto) return;
    this.Id = dto.id;
    this.DocNumber = dto.docNumber;
    this.DocDate = parseDate(dto.docDate);
    this.DocCode = dto.docCode;
    this.Fdelivery = dto.fdelivery;
    this.ExpectDate = parseDate(dto.expectDate);
    this.CountryCode = dto.countryCode;
    this.CurrCode1 = dto.currCode1;
    this.AmountCurrency1 = toAmount(dto.amountCurrency1);
    this.AmountCurrency3 = toAmount(dto.amountCurrency3);
    this.CurrCode2 = dto.currCode2;
    this.AmountCurrency2 = toAmount(dto.amountCurrency2);
    this.AmountCurrency4 = toAmount(dto.amountCurrency4);
    // The flag may come as a boolean or as text, so it is normalized here; a plain truth test
    // would take the text 'false' for true.
    this.Fcorrection = isSet(dto.fcorrection);
    this.Num = dto.num;
    this.CorrectDocdate = parseDate(dto.correctDocdate);
    this.Remark = dto.remark ?? '';
  }

  toDto(): DocumentConfDto {
    // Fields without a value are left out of the dto. The dates go out without a time, and the
    // amounts as numbers even if they came as text.
    return removeEmptyValues({
      id: this.Id,
      docNumber: this.DocNumber,
      docDate: formatDateOnlyString(this.DocDate),
      docCode: this.DocCode,
      fdelivery: this.Fdelivery,
      expectDate: formatDateOnlyString(this.ExpectDate),
      countryCode: this.CountryCode,
      currCode1: this.CurrCode1,
      amountCurrency1: this.AmountCurrency1,
      amountCurrency3: this.AmountCurrency3,
      currCode2: this.CurrCode2,
      amountCurrency2: this.AmountCurrency2,
      amountCurrency4: this.AmountCurrency4,
      fcorrection: this.Fcorrection,
      num: this.Num,
      correctDocdate: formatDateOnlyString(this.CorrectDocdate),
      remark: this.Remark,
    });
  }

  /** The rows for the signature's sheet: the signer is responsible for the code and the amounts. */
  describe(): DetailRow[] {
    // An empty date is filtered out together with its joining word: number 12 without a date gives
    // '№ 12', not '№ 12 от '.
    const name = (number?: string, date?: Date | null) => [`№ ${number ?? ''}`, formatDateTostring(date)].filter(Boolean).join(' от ');
    // The correction row has a value only for a correcting line, and the contract currency row
    // only if a second currency is set. The const toMoney is declared below the class, which works
    // because this method runs only after the module has been loaded.
    return [
      ['Подтверждающий документ', name(this.DocNumber, this.DocDate)],
      ['Корректировка', this.Fcorrection && name(this.Num, this.CorrectDocdate)],
      ['Код вида документа', this.DocCode],
      ['Сумма в валюте документа', toMoney(this.AmountCurrency1, this.CurrCode1)],
      ['Сумма в валюте контракта', this.CurrCode2 && toMoney(this.AmountCurrency2, this.CurrCode2)],
    ];
  }
}

/** The bank names the currency by its number. */
const toMoney = (amount?: number, code = '') => amountToPrintable(amount, Constants.BaseCode[code] ?? code);

/** The certificate of supporting documents, which prove the deliveries under a contract. */
export class DocumentInqConfModel extends DocumentBaseModel {
  override Title = 'Справка о подтверждающих документах';
  PsNumber?: string;
  Employee?: string;
  Phone?: string;
  /**
   * Unlike the optional fields around it, this is false rather than undefined until a dto says
   * otherwise.
   */
  UrgentRegistration = false;
  AccIdUrgComiss?: DocumentId;
  /**
   * An array from the start, so code that counts or loops over the documents needs no check for
   * undefined.
   */
  ConfDocs: DocumentConfModel[] = [];

  constructor() {
    super(DocumentModules.rozuvoz_curr, DocumentTypes.inq_conf_181);
  }

  override fromDto(dto: DocumentInqConfDto): void {
    super.fromDto(dto);
    this.PsNumber = dto.psNumber;
    this.Employee = dto.employee;
    this.Phone = dto.phone;
    this.UrgentRegistration = isSet(dto.urgentRegistration);
    this.AccIdUrgComiss = dto.accIdUrgComiss;
    // The list is normalized before map, as a bare object has no such method. Each call builds new
    // line models, so lines held from an earlier load are no longer part of the certificate.
    this.ConfDocs = assertArray<DocumentConfDto>(dto.confDocs).map((line) => new DocumentConfModel(line));
  }

  override toDto(): DocumentInqConfDto {
    // The base fields are spread first, so a field of the same name below would win. Each document
    // drops its own empty fields in its toDto.
    return removeEmptyValues({
      ...super.toDto(),
      psNumber: this.PsNumber,
      employee: this.Employee,
      phone: this.Phone,
      urgentRegistration: this.UrgentRegistration,
      accIdUrgComiss: this.AccIdUrgComiss,
      confDocs: this.ConfDocs.map((line) => line.toDto()),
    });
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // Four rows describe the certificate and five follow for each document, in the order of the
    // list: two documents give 4 + 2 × 5 = 14 rows. The number is masked only for display, and
    // PsNumber itself stays as it is.
    return super.createDetailsTable([
      ['Уникальный номер контракта', maskContractNumber(this.PsNumber)],
      ['ФИО исполнителя', this.Employee],
      ['Телефон исполнителя', this.Phone],
      ['Количество подтверждающих документов', this.ConfDocs.length],
      ...this.ConfDocs.flatMap((line) => line.describe()),
    ]);
  }
}
