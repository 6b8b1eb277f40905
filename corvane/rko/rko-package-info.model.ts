import { assertArray } from 'corvane/core/utils/array.utils';

type Figure = string | number;

/** A limit of a package, and how much an option adds to it. */
export interface PackageLimitDto {
  limit?: Figure;
  /** "SUM" in roubles, "COUNT" in payments. */
  limitType?: string;
  used?: Figure;
  rest?: Figure;
  optionId?: Figure;
  optionLimit?: Figure;
  optionUsed?: Figure;
  optionToUse?: Figure;
}

export interface LimitTemplateDto {
  templateId?: string;
  limits?: PackageLimitDto | (PackageLimitDto | null | undefined)[] | null;
}

export interface LimitTemplate extends LimitTemplateDto {
  limits: PackageLimitDto[];
}

export interface RkoPackageInfoDto {
  accNumber?: string;
  clientRef?: string;
  packageRef?: string;
  service?: string;
  templates?: LimitTemplateDto | LimitTemplateDto[];
}

/** The package of an account with its limits. */
export class RkoPackageInfoModel {
  AccNumber?: string;
  ClientRef?: string;
  PackageRef?: string;
  Service?: string;
  Templates?: LimitTemplate[];

  constructor(dto?: RkoPackageInfoDto | null) {
    if (!dto) return;
    this.AccNumber = dto.accNumber;
    this.ClientRef = dto.clientRef;
    this.PackageRef = dto.packageRef;
    this.Service = dto.service;
    this.Templates = assertArray<LimitTemplateDto>(dto.templates).map((template) => ({
      ...template,
      limits: assertArray<PackageLimitDto | null | undefined>(template.limits).filter((limit) => !!limit),
    }));
  }
}
