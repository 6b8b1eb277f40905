import { parseNumber } from 'corvane/core/utils/number.utils';
import { PackageOption } from './package-option';

export interface RkoTariffDto {
  id?: string | number;
  packageCode?: string;
  serviceDescription?: string;
  zoneNumber?: string | number;
  zonePrice?: string | number;
  packagePrefix?: string;
  servicePackageName?: string;
  servicePeriod?: string | number;
  serviceType?: string;
  service?: string;
  servicePackageId?: string | number;
  packageAbsId?: string | number;
  discountPercent?: string | number;
  unDiscSum?: string | number;
}

/** A variant of a service package: its price in one zone for one period. */
export class RkoTariffModel {
  Id?: string | number;
  PackageCode?: string;
  ServiceDescription?: string;
  ZoneNumber?: string | number;
  /** In whole roubles, as a number or as text. */
  ZonePrice?: string | number;
  /** The same for all variants of a package. */
  PackagePrefix?: string;
  ServicePackageName?: string;
  ServicePeriod?: string | number;
  /** The unit of the period, in words. */
  ServiceType?: string;
  Service?: string;
  ServicePackageId?: string | number;
  /** Together with the zone it determines the variant's options. */
  PackageAbsId?: string | number;
  DiscountPercent?: string | number;
  /** The price without the discount. */
  UnDiscSum?: string | number;

  constructor(dto?: RkoTariffDto | null) {
    this.fromDto(dto);
  }

  fromDto(dto?: RkoTariffDto | null): void {
    if (!dto) return;
    this.Id = dto.id;
    this.PackageCode = dto.packageCode;
    this.ServiceDescription = dto.serviceDescription;
    this.ZoneNumber = dto.zoneNumber;
    this.ZonePrice = dto.zonePrice;
    this.PackagePrefix = dto.packagePrefix;
    this.ServicePackageName = dto.servicePackageName;
    this.ServicePeriod = dto.servicePeriod;
    this.ServiceType = dto.serviceType;
    this.Service = dto.service;
    this.ServicePackageId = dto.servicePackageId;
    this.PackageAbsId = dto.packageAbsId;
    this.DiscountPercent = dto.discountPercent;
    this.UnDiscSum = dto.unDiscSum;
  }

  /** In roubles, including the ordered options. */
  getPrice(options: PackageOption[] = []): number {
    return options.reduce((sum, { connectionCost }) => sum + (connectionCost ?? 0), parseNumber(this.ZonePrice));
  }

  getTerm(): string {
    return Number(this.ServicePeriod) ? `${this.ServicePeriod} ${this.ServiceType ?? ''}` : '';
  }
}
