import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { readFields } from 'corvane/core/http-requests/read-answer';
import { FlagDto } from './company.model';

export interface OrganizationDto {
  inn: string;
  kpp?: string;
  kppKr?: string;
  additionalKpp?: string;
  ogrn?: string;
  okopf?: string;
  type?: string;
  fullName: string;
  shortName: string;
  intName?: string;
  director?: string;
  lawAddress?: string;
  lawCity?: string;
  lawRegion?: string;
  lawCountryCode?: string;
  phone?: string;
  phoneRko?: string;
  emailRko?: string;
  extCorporateRef?: string;
  branchCodeRef?: string;
  paymentContractNumber?: string;
  paymentContractDate?: string;
  lumerantFCAllowed?: FlagDto;
  lumerantFCProlongation?: FlagDto;
  blocked?: FlagDto;
}

/** The organisation of the active company. */
export class OrganizationInfoModel {
  INN = '';
  KPP?: string;
  /** The KPP that the company has as a largest taxpayer. */
  KPPKr?: string;
  AdditionalKpp?: string;
  OGRN?: string;
  /** The code of its legal form. */
  Okopf?: string;
  Type?: string;
  FullName = '';
  ShortName = '';
  /** In Latin letters, as cards bear it. */
  IntName?: string;
  Director?: string;
  LawAddress?: string;
  LawCity?: string;
  LawRegion?: string;
  LawCountryCode?: string;
  /** The server doesn't send it: it is set by those who look the country up. */
  CountryCode?: string;
  Phone?: string;
  /** The contacts to which the bank writes about the company's accounts. */
  PhoneRKO?: string;
  EmailRKO?: string;
  /** The client's references in the bank's other systems. */
  ExtCorporateRef?: string;
  BranchCodeRef?: string;
  /** The contract under which the company pays for others. */
  PaymentContractNumber?: string;
  PaymentContractDate?: string;
  /** Payments may be checked by the rating service. */
  LumerantFCAllowed = false;
  LumerantFCProlongation = false;
  IsBlocked = false;

  static checkBlocked(response: ResponseModel): OrganizationInfoModel {
    const dto = readFields<OrganizationDto>(response);
    const organization = new OrganizationInfoModel();
    organization.INN = dto.inn ?? '';
    organization.KPP = dto.kpp;
    organization.KPPKr = dto.kppKr;
    organization.AdditionalKpp = dto.additionalKpp;
    organization.OGRN = dto.ogrn;
    organization.Okopf = dto.okopf;
    organization.Type = dto.type;
    organization.FullName = dto.fullName ?? '';
    organization.ShortName = dto.shortName ?? '';
    organization.IntName = dto.intName;
    organization.Director = dto.director;
    organization.LawAddress = dto.lawAddress;
    organization.LawCity = dto.lawCity;
    organization.LawRegion = dto.lawRegion;
    organization.LawCountryCode = dto.lawCountryCode;
    organization.Phone = dto.phone;
    organization.PhoneRKO = dto.phoneRko;
    organization.EmailRKO = dto.emailRko;
    organization.ExtCorporateRef = dto.extCorporateRef;
    organization.BranchCodeRef = dto.branchCodeRef;
    organization.PaymentContractNumber = dto.paymentContractNumber;
    organization.PaymentContractDate = dto.paymentContractDate;
    organization.LumerantFCAllowed = dto.lumerantFCAllowed === 'true';
    organization.LumerantFCProlongation = dto.lumerantFCProlongation === 'true';
    organization.IsBlocked = dto.blocked === 'true';
    return organization;
  }
}
