/*
 * Holds a claim for a salary project and converts it to and from the form the server uses.
 * Incoming data passes through fromDto, which turns the two numeric fields into real numbers, and
 * toDto writes the same fields back under their camelCase keys. The fields that all documents
 * share are left to the base model in both directions.
 */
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
  /** The number of employees. */
  ClientCount?: number;
  /** The monthly wages of all employees together. */
  WageFund?: number;
  Currency = 'RUB';
  /** "5 и 20 числа" */
  PaymentDates?: string;
  AccId?: string;
  /** The office that hands out the cards. */
  OfficeCode?: string;
  OfficeName?: string;
  /** The contact person for the bank. */
  ResponsibleEmployee?: string;
  Phone?: string;
  Email?: string;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.salary_package_req);
  }

  override fromDto(dto: SalaryPackageRequestDto): void {
    super.fromDto(dto);
    // Number('') is 0 and Number('abc') is NaN, and both are falsy, so either ends up as
    // undefined, while "25" gives 25. A count of 0 is therefore the same as no count.
    this.ClientCount = Number(dto.clientCount) || undefined;
    this.WageFund = Number(dto.wageFund) || undefined;
    // The default 'RUB' stays when the server sends no currency.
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
