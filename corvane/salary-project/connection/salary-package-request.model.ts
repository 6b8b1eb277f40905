import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';

export interface SalaryPackageRequestDto extends DocumentBaseDto {
  clientCount?: number | string;
  wageFund?: number | string;
  currency?: string;
  paymentDates?: string;
  accId?: string;
  officeCode?: string;
  officeName?: string;
  responsibleEmployee?: string;
  phone?: string;
  email?: string;
}

/** A company's claim for a salary project. */
export class SalaryPackageRequestModel extends DocumentBaseModel {
  /** How many people the bank is to pay. */
  ClientCount?: number;
  /** What they get in a month, all together. */
  WageFund?: number;
  Currency = 'RUB';
  /** "5 и 20 числа" */
  PaymentDates?: string;
  AccId?: string;
  /** Where the employees fetch their cards. */
  OfficeCode?: string;
  OfficeName?: string;
  /** Whom the bank calls. */
  ResponsibleEmployee?: string;
  Phone?: string;
  Email?: string;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.salary_package_req);
  }

  override fromDto(dto: SalaryPackageRequestDto): void {
    super.fromDto(dto);
    this.ClientCount = Number(dto.clientCount) || undefined;
    this.WageFund = Number(dto.wageFund) || undefined;
    this.Currency = dto.currency ?? this.Currency;
    this.PaymentDates = dto.paymentDates;
    this.AccId = dto.accId;
    this.OfficeCode = dto.officeCode;
    this.OfficeName = dto.officeName;
    this.ResponsibleEmployee = dto.responsibleEmployee;
    this.Phone = dto.phone;
    this.Email = dto.email;
  }

  override toDto(): object {
    return {
      ...super.toDto(),
      clientCount: this.ClientCount,
      wageFund: this.WageFund,
      currency: this.Currency,
      paymentDates: this.PaymentDates,
      accId: this.AccId,
      officeCode: this.OfficeCode,
      officeName: this.OfficeName,
      responsibleEmployee: this.ResponsibleEmployee,
      phone: this.Phone,
      email: this.Email,
    };
  }
}
