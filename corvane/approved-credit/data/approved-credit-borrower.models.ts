/*
 * Carries the people behind a credit from the bank's answer to the claim. The constructor copies
 * the answer's fields and turns the two dates into `Date` objects; `toDto` goes the other way,
 * formatting the dates and renaming the passport fields. The subclasses add their own fields to
 * what the base class returns.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { BorrowerDto } from './approved-credit.dto';

/** The passport as the claim sends it: the bank's answer names the same fields differently. */
interface PassportDto {
  /**
   * Null stands for a date that isn't known. The key then stays in the JSON, whereas the optional
   * fields below disappear from it when they are undefined.
   */
  passportBirthDate: string | null;
  passportIssueDate: string | null;
  passportSer?: string;
  passportNum?: string;
  passportDepName?: string;
  passportDepCode?: string;
  passportBirthPlace?: string;
}

/** A person who answers for the credit: the director, a participant or the sole proprietor. */
export abstract class BorrowerModel {
  fullName?: string;
  birthDate?: Date;
  birthPlace?: string;
  docSer?: string;
  docNum?: string;
  docOrgan?: string;
  docOrganCode?: string;
  docIssueDate?: Date;
  phone?: string;

  constructor(dto: BorrowerDto = {}) {
    Object.assign(this, dto);
    // Must follow `Object.assign`, which has just put the unparsed dates under the same names; in
    // the reverse order they would overwrite the parsed ones. A null from the parser becomes
    // undefined, as the field's type requires.
    this.birthDate = parseDateHuman(dto.birthDate) ?? undefined;
    this.docIssueDate = parseDateHuman(dto.docIssueDate) ?? undefined;
  }

  toDto(): object {
    const passport: PassportDto = {
      passportBirthDate: formatDateTostring(this.birthDate) || null,
      passportIssueDate: formatDateTostring(this.docIssueDate) || null,
      passportSer: this.docSer,
      passportNum: this.docNum,
      passportDepName: this.docOrgan,
      passportDepCode: this.docOrganCode,
      passportBirthPlace: this.birthPlace,
    };
    return { ...passport, fullName: this.fullName, phone: this.phone };
  }
}

/** The director of a legal entity, and its participant. */
export class ApprovedCreditCorpInfoModel extends BorrowerModel {
  position?: string;
  docPlace?: string;
  directorEmail?: string;
  participantFullName?: string;
  businessShare?: number | string;
  consentEIO?: boolean;
  consentBKI?: boolean;

  override toDto(): object {
    // `docPlace` is sent as `passportAddress`; the other fields keep their names. A new field has
    // to be added both here and to `own`, or it won't reach the claim.
    const { businessShare, consentBKI, consentEIO, directorEmail, docPlace: passportAddress, participantFullName, position } = this;
    const own = { passportAddress, position, directorEmail, participantFullName, businessShare, consentEIO, consentBKI };
    return { ...super.toDto(), ...own };
  }
}

/** A sole proprietor. */
export class ApprovedCreditIndividualInfoModel extends BorrowerModel {
  email?: string;
  consent?: boolean;
  previousFullname?: string;
  reasonChange?: string;
  previousPassport?: string;

  override toDto(): object {
    const { consent, email, previousFullname, previousPassport, reasonChange } = this;
    // Listed by name, so a field added to the class isn't sent until it is added here.
    return { ...super.toDto(), previousFullname, reasonChange, previousPassport, email, consent };
  }
}
