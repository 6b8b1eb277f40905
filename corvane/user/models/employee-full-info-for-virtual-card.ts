/*
 * Prepares an employee's data for the card order form. The constructor keeps the server's record
 * whole and exposes only the name and phone, and `toEmployeeInfoFormModel` converts the rest when
 * asked. There texts become dates and a boolean, and the addresses become `Address` objects that
 * can be compared.
 */
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { Address, AddressDto } from './address';

export interface SigningEmployeeFullDto {
  fullName: string;
  smsPhone?: string;
  smsPhoneStatus?: string;
  birthDate?: string;
  birthPlace?: string;
  gender?: string;
  countryName?: string;
  /**
   * A text, "true" for a resident; any other value or none makes `isResident` false.
   */
  resident?: string;
  docType?: string;
  docSer?: string;
  docNum?: string;
  docIssueDate?: string;
  docIssuedBy?: string;
  docDepCode?: string;
  migrationCardNum?: string;
  migrationCardIssueDate?: string;
  migrationCardEndDate?: string;
  addressReg?: AddressDto;
  addressFact?: AddressDto;
}

/** What the employee info form is filled from. */
export interface EmployeeInfoFormValues {
  fullName: string;
  birthDate?: Date;
  birthPlace?: string;
  gender?: string;
  /** The country's name, as the form's list has it. */
  countryCode?: string;
  isResident: boolean;
  docType?: string;
  docSer?: string;
  docNum?: string;
  docIssueDate?: Date;
  docIssuedBy?: string;
  docDepCode?: string;
  migrationCardNum?: string;
  migrationCardIssueDate?: Date;
  migrationCardEndDate?: Date;
  addressReg: Address;
  addressFact: Address;
  /**
   * Derived by comparing both addresses as text, not sent by the server.
   */
  isRegAndFactAddressSame: boolean;
}

/** The bank's data of an employee for whom a card is ordered. */
export class EmployeeFullInfoForVirtualCard {
  FullName: string;
  SmsPhone?: string;
  /** Whether the bank trusts the phone. */
  SmsPhoneStatus?: string;

  constructor(private readonly _data: SigningEmployeeFullDto) {
    this.FullName = _data.fullName;
    this.SmsPhone = _data.smsPhone;
    this.SmsPhoneStatus = _data.smsPhoneStatus;
  }

  toEmployeeInfoFormModel(): EmployeeInfoFormValues {
    const { _data: data } = this;
    // `Address` accepts a missing record and then has no parts. It also drops abbreviations, so
    // the cities "г. Тверь" and "Тверь" compare as equal below.
    const addressReg = new Address(data.addressReg);
    // Without an actual address the registered one stands in, and the form then reports them as
    // the same. The comparison uses `toString`, which keeps empty parts: a flat sent as "" and a
    // flat not sent at all make two otherwise equal addresses differ.
    const addressFact = new Address(data.addressFact ?? data.addressReg);
    return {
      fullName: data.fullName,
      birthDate: readDay(data.birthDate),
      birthPlace: data.birthPlace,
      gender: data.gender,
      countryCode: data.countryName,
      isResident: data.resident === 'true',
      docType: data.docType,
      docSer: data.docSer,
      docNum: data.docNum,
      docIssueDate: readDay(data.docIssueDate),
      docIssuedBy: data.docIssuedBy,
      docDepCode: data.docDepCode,
      migrationCardNum: data.migrationCardNum,
      migrationCardIssueDate: readDay(data.migrationCardIssueDate),
      migrationCardEndDate: readDay(data.migrationCardEndDate),
      addressReg,
      addressFact,
      isRegAndFactAddressSame: addressReg.toString() === addressFact.toString(),
    };
  }
}

function readDay(text?: string): Date | undefined {
  // The form's dates are optional and never `null`, so a date that reads as `null` becomes
  // `undefined`.
  return readBankDate(text) ?? undefined;
}
