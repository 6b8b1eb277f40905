/*
 * Flattens the parts of a credit record that describe the borrowing company into one object, and
 * gives back only the contacts for the claim. Without a record all fields stay undefined, which
 * lets the claim's form create an empty one and fill in the contacts itself.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { ApprovedCreditDto, getFirm } from './approved-credit.dto';

/** The company that borrows. Only its contacts can be changed. */
export class SubjectRefModel {
  Email?: string;
  Phone?: string;
  OkvedList?: string[];
  Okved?: string;
  FirmName?: string;
  Inn?: string;
  Ogrn?: string;
  RegistrationDate?: Date;
  RegistrationAddress?: string;

  constructor(record?: ApprovedCreditDto) {
    if (!record) return;
    // Without a firm in the record this is an empty object, so the reads below give undefined
    // instead of failing.
    const firm = getFirm(record);
    this.Email = record.companyInfo?.email;
    this.Phone = record.companyInfo?.phone;
    this.OkvedList = assertArray(record.companyInfo?.okved);
    this.Okved = record.extraInfo?.okved;
    this.FirmName = firm.firmName;
    this.Inn = firm.inn;
    this.Ogrn = firm.ogrn;
    this.RegistrationDate = parseDateHuman(firm.registrationDate) ?? undefined;
    this.RegistrationAddress = firm.registrationAddress;
  }

  toDto(): { email?: string; phone?: string } {
    return { email: this.Email, phone: this.Phone };
  }
}
