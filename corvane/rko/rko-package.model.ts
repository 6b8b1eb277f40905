import { parseNumber } from 'corvane/core/utils/number.utils';

export interface RkoPackageDto {
  id?: string | number;
  code?: string;
  name?: string;
  period?: string | number;
  periodType?: string;
  prefix?: string;
  proceedsStart?: string | number;
  proceedsEnd?: string | number;
}

/** A service package, without the prices of its variants. */
export class RkoPackageModel {
  Id?: string | number;
  Code?: string;
  Name?: string;
  Period?: number;
  /** The unit of the period, in words. */
  PeriodType?: string;
  /** The tariffs' `PackagePrefix`. */
  Prefix?: string;
  /** Meant for companies with at least this revenue. */
  ProceedsStart?: string | number;
  ProceedsEnd?: string | number;

  constructor(dto?: RkoPackageDto | null) {
    this.fromDto(dto);
  }

  fromDto(dto?: RkoPackageDto | null): void {
    if (!dto) return;
    this.Id = dto.id;
    this.Code = dto.code;
    this.Name = dto.name;
    this.Period = parseNumber(dto.period);
    this.PeriodType = dto.periodType;
    this.Prefix = dto.prefix;
    this.ProceedsStart = dto.proceedsStart;
    this.ProceedsEnd = dto.proceedsEnd;
  }
}
