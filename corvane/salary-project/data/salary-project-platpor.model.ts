/*
 * Converts a payment order between the server's strings and a model with a real date and number.
 * prepareData builds a list of them through the constructor, which hands its data to fromDto, and
 * toDto goes the other way, leaving out whatever is empty.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDateOnlyString } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';

export interface SalaryPlatporDto {
  /** "2024-03-31" */
  documentDate?: string;
  documentNumber?: string;
  amount?: number | string;
  declineInfo?: string;
}

/** A payment order that the bank has created for a payroll. */
export class SalaryProjectPlatporModel {
  DocumentDate?: Date;
  DocumentNumber?: string;
  Amount?: number;
  /** Why the bank has declined it. */
  DeclineInfo?: string;

  /**
   * Without data the model starts with all fields undefined, ready for a later fromDto.
   */
  constructor(dto?: SalaryPlatporDto) {
    if (dto) this.fromDto(dto);
  }

  static prepareData(list?: SalaryPlatporDto | SalaryPlatporDto[] | null): SalaryProjectPlatporModel[] {
    return assertArray<SalaryPlatporDto>(list).map((dto) => new SalaryProjectPlatporModel(dto));
  }

  fromDto(dto: SalaryPlatporDto): void {
    this.DocumentDate = parseDateOnlyString(dto.documentDate) ?? undefined;
    this.DocumentNumber = dto.documentNumber;
    this.Amount = parseNumber(dto.amount);
    this.DeclineInfo = dto.declineInfo;
  }

  /**
   * Spreading undefined, '' or false adds no key, so empty fields are absent from the result. The
   * amount is compared with undefined because 0 is a valid value: it is sent as "0", where a plain
   * truth test would drop it.
   */
  toDto(): SalaryPlatporDto {
    return {
      ...(this.DocumentDate && { documentDate: formatDateOnlyString(this.DocumentDate, false) }),
      ...(this.DocumentNumber && { documentNumber: this.DocumentNumber }),
      ...(this.Amount !== undefined && { amount: String(this.Amount) }),
      ...(this.DeclineInfo && { declineInfo: this.DeclineInfo }),
    };
  }
}
