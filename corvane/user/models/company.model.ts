/*
 * Turns the server's company entries into models with real booleans, text ids and names ready for
 * display. `prepareData` is the entry point for a whole answer and runs the constructor for each
 * company. The constructor copies most fields as they are and derives the capitalized name, the
 * clean name and the first letter.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { capitalizeAllFirstLetter, cleanCompanyName, getCompanyFirstLetter } from 'corvane/core/utils/company-name.utils';

/** The server writes its flags as texts. */
export type FlagDto = 'true' | 'false';

/**
 * A company as the server sends it; only the id and the name are certain to be there.
 */
export interface CompanyDto {
  id: string | number;
  name: string;
  active?: FlagDto;
  needsApproval?: FlagDto;
  info?: string;
  subjectId?: string;
  type?: string;
  signCode?: string;
  signTypeName?: string;
  dateEndInfo?: string;
  migrationInfo?: string;
  redirectToAccessManagement?: FlagDto;
  accessManagementAvailable?: FlagDto;
  loyaltyProgramStatus?: string;
  bonusBalance?: string;
  newDesign?: FlagDto;
  pinned?: FlagDto;
  cleanName?: string;
}

/** A company for which the user works, or whose documents they only approve. */
export class CompanyModel {
  /** The company in which the server's session works. */
  Active: boolean;
  /** The user only approves this company's documents. */
  needsApproval: boolean;
  /**
   * Kept as text even if the server sends a number, so that 17 and "17" are the same id.
   */
  Id: string;
  Info?: string;
  Name: string;
  CapitalizedName: string;
  SubjectId?: string;
  Type?: string;
  /** A value of `EmployeeSignCodeEnum`. */
  SignCode?: string;
  DateEndInfo?: string;
  MigrationInfo?: string;
  RedirectToAccessManagement: boolean;
  AccessManagementAvailable: boolean;
  LoyaltyProgramStatus?: string;
  BonusBalance?: string;
  SignTypeName?: string;
  /** Unset for a company of which the server doesn't say it. */
  newDesign?: boolean;
  Pinned: boolean;
  CleanName: string;
  FirstLetter: string;

  constructor(entry: CompanyDto) {
    // Compared with the text, because "false" is itself truthy. A missing flag becomes `false`,
    // here and in the other flags except `newDesign`.
    this.Active = entry.active === 'true';
    this.needsApproval = entry.needsApproval === 'true';
    this.Id = String(entry.id);
    this.Info = entry.info;
    this.Name = entry.name;
    this.CapitalizedName = capitalizeAllFirstLetter(entry.name);
    this.SubjectId = entry.subjectId;
    this.Type = entry.type;
    this.SignCode = entry.signCode;
    this.DateEndInfo = entry.dateEndInfo;
    this.MigrationInfo = entry.migrationInfo;
    this.RedirectToAccessManagement = entry.redirectToAccessManagement === 'true';
    this.AccessManagementAvailable = entry.accessManagementAvailable === 'true';
    this.LoyaltyProgramStatus = entry.loyaltyProgramStatus;
    this.BonusBalance = entry.bonusBalance;
    this.SignTypeName = entry.signTypeName;
    // Tests for presence, not for truth: "false" passes and sets `false`, while a missing flag
    // leaves the field unset.
    if (entry.newDesign) this.newDesign = entry.newDesign === 'true';
    this.Pinned = entry.pinned === 'true';
    // `||` rather than `??`, so an empty clean name is also replaced by one derived from the full
    // name.
    this.CleanName = entry.cleanName || cleanCompanyName(entry.name);
    // Follows the same choice as the line above: a clean name "Alfa" gives "A", and without one
    // the letter is worked out from the full name.
    this.FirstLetter = entry.cleanName ? entry.cleanName.charAt(0) : getCompanyFirstLetter(entry.name);
  }

  static prepareData(data?: CompanyDto | CompanyDto[] | null): CompanyModel[] | undefined {
    // No data stays `undefined`, whereas an empty array gives an empty list, so callers can tell
    // the two apart.
    return data ? assertArray(data).map((entry) => new CompanyModel(entry)) : undefined;
  }
}
