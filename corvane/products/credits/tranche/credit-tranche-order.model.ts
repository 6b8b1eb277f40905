/*
 * Carries a tranche claim between the DTO and the screen. `fromDto` parses the raw values into
 * fields, `toDto` builds the DTO to send, and `describe` turns the same fields into detail rows,
 * which `createDetailsTable` hands to the base class. The account number and the number and date
 * of the credit line contract travel one way: they are read and shown, but `toDto` leaves them out
 * of the claim.
 */
import { Constants } from 'corvane/core/utils/constants';
import { countUnits } from 'corvane/core/utils/count-units';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DocumentBaseWithCreditSuccessModel } from 'corvane/products/credits/data/models/document-base-with-credit-success.model';

export enum CreditInterestRateTypes {
  fixed = 'fixed',
  /** The key rate plus a margin. */
  floating = 'floating',
}

export interface CreditTrancheDto {
  amount?: number | string;
  /** In days. */
  term?: number | string;
  creditLinesId?: DocumentId;
  accountId?: DocumentId;
  accountNumber?: string;
  clientId?: string;
  currCode?: string;
  interestRateType?: string;
  margin?: number | string;
  interestRate?: number | string;
  additionalInfo?: string;
  creditDocNumber?: string;
  creditDocDate?: string;
}

/** The claim for a tranche of a credit line. */
export class CreditTrancheOrderModel extends DocumentBaseWithCreditSuccessModel {
  Amount = 0;
  Term = 0;
  CreditLinesId?: DocumentId;
  AccountId?: DocumentId;
  AccountNumber?: string;
  CurrCode?: string;
  interestRateType?: string;
  margin?: number;
  InterestRate?: number;
  AdditionalInfo?: string;
  CreditDocNumber?: string;
  CreditDocDate?: Date;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.credit_tranche);
    this.Title = 'Заявка на получение транша';
  }

  /**
   * A missing code and one that `Constants.BaseCode` doesn't list both end up as 'RUB', so the
   * currency row always has a value.
   */
  get CurrCodeIso(): string {
    return Constants.BaseCode[this.CurrCode ?? ''] ?? 'RUB';
  }

  override fromDto(dto: DocumentBaseDto & CreditTrancheDto): void {
    super.fromDto(dto);
    this.Amount = parseNumber(dto.amount);
    this.Term = parseNumber(dto.term);
    this.CreditLinesId = dto.creditLinesId;
    this.AccountId = dto.accountId;
    this.AccountNumber = dto.accountNumber;
    this.CurrCode = dto.currCode;
    this.interestRateType = dto.interestRateType;
    // An absent margin or rate stays undefined instead of becoming a number, so a claim without a
    // rate can be told from one with a rate of 0.
    this.margin = dto.margin === undefined ? undefined : parseNumber(dto.margin);
    this.InterestRate = dto.interestRate === undefined ? undefined : parseNumber(dto.interestRate);
    this.AdditionalInfo = dto.additionalInfo;
    this.CreditDocNumber = dto.creditDocNumber;
    this.CreditDocDate = parseDate(dto.creditDocDate) ?? undefined;
  }

  /**
   * The claim is spread last, so its keys win over keys of the same name from the base DTO, even
   * where the claim's value is undefined.
   */
  override toDto(): object {
    const claim: CreditTrancheDto = {
      amount: this.Amount,
      term: this.Term,
      creditLinesId: this.CreditLinesId,
      accountId: this.AccountId,
      clientId: this.clientId,
      currCode: this.CurrCode,
      interestRateType: this.interestRateType,
      margin: this.margin,
      interestRate: this.InterestRate,
      additionalInfo: this.AdditionalInfo,
    };
    return { ...super.toDto(), ...claim };
  }

  /** The rows with the details of the claim, except the amount, which every screen shows differently. */
  describe(): DetailRow[] {
    return [
      ['Валюта', this.CurrCodeIso],
      ['Срок', countUnits(this.Term, 'day')],
      this._describeRate(),
      ['Счет для зачисления', this.AccountNumber],
      ['Номер договора кредитной линии', this.CreditDocNumber],
      ['Дата договора кредитной линии', formatDateTostring(this.CreditDocDate), 'always'],
      ['Дополнительная информация', this.AdditionalInfo],
    ];
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable(this.describe());
  }

  /** The fixed rate, or the margin above the key rate. */
  private _describeRate(): DetailRow {
    // Any type other than `floating`, including a missing one, is treated as fixed and shows
    // `InterestRate`.
    const isFloating = this.interestRateType === CreditInterestRateTypes.floating;
    const rate = isFloating ? this.margin : this.InterestRate;
    // A rate of 7.5 is shown as '7,5'. A missing rate skips the conversion, otherwise the row
    // would read 'undefined'.
    return [isFloating ? 'Надбавка к ключевой ставке, %' : 'Ставка, % годовых', rate && String(rate).replace('.', ',')];
  }
}
