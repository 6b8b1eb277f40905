import { textOr } from 'corvane/core/options/option-kinds';
import { EnquiryDateMode, EnquiryType } from './data/enquiry.enums';

/** Which fields an enquiry of one type has. */
export interface EnquirySettings {
  /** The enquiry is about one account, or about all that the company has had. */
  accounts?: 'one' | 'all';
  /** The user can choose all accounts instead of one. */
  showAllAcc?: boolean;
  /** Closed accounts can be included. */
  showClosedAccounts?: boolean;
  showDate?: boolean;
  dateMode?: EnquiryDateMode;
  /** Today can't be chosen, as the bank is still counting the day's operations. */
  isUntilYesterday?: boolean;
  showTurns?: boolean;
  /** For copies of documents: the user chooses the kind of document, and for a single one its number and date. */
  showDocDateAndId?: boolean;
  showAgreementTypes?: boolean;
  showFiles?: boolean;
  /** There is a fee, so the user chooses the account that pays it. */
  showCommissionAcc?: boolean;
  description?: string;
}

type EnquirySettingsTable = Partial<Record<string, EnquirySettings>>;

export interface EnquiryModuleOptionsArgs {
  tariffsLink?: string;
  /** Replaces the settings of the types that it contains. */
  enquiries?: EnquirySettingsTable;
}

const paid = { showCommissionAcc: true } satisfies EnquirySettings;

/** The fields for each type of enquiry, by the codes of the bank's dictionary. */
export class EnquiryModuleOptions {
  static readonly Instance = new EnquiryModuleOptions();

  TariffsLink = '';
  Enquiries: EnquirySettingsTable = {
    [EnquiryType.OpenAccounts]: { ...paid, accounts: 'all', showDate: true, showClosedAccounts: true, isUntilYesterday: true },
    [EnquiryType.Turnover]: {
      ...paid,
      accounts: 'one',
      showAllAcc: true,
      showDate: true,
      showClosedAccounts: true,
      showTurns: true,
      isUntilYesterday: true,
    },
    [EnquiryType.ForeignAccounts]: { ...paid, accounts: 'all', showDate: true, showClosedAccounts: true },
    [EnquiryType.ClosedAccounts]: { ...paid, accounts: 'one', showAllAcc: true },
    [EnquiryType.Credits]: { ...paid, accounts: 'all', showDate: true, showAgreementTypes: true, isUntilYesterday: true },
    [EnquiryType.LegalDocumentCopies]: {
      ...paid,
      accounts: 'all',
      showFiles: true,
      description: 'Напишите в комментарии, какие документы нужны',
    },
    [EnquiryType.AccountOpenConfirmation]: { accounts: 'one' },
    [EnquiryType.DocumentCopies]: { ...paid, accounts: 'one', showDate: true, showDocDateAndId: true },
    [EnquiryType.CardFile]: { ...paid, accounts: 'one', showDate: true, dateMode: EnquiryDateMode.Single },
    [EnquiryType.Restrictions]: { ...paid, accounts: 'one', showDate: true, dateMode: EnquiryDateMode.Single },
  };

  static setOptions(options?: EnquiryModuleOptionsArgs): void {
    EnquiryModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: EnquiryModuleOptionsArgs): void {
    if (!options) return;
    this.TariffsLink = textOr(this.TariffsLink, options.tariffsLink);
    this.Enquiries = { ...this.Enquiries, ...options.enquiries };
  }

  /** For types that have been added to the bank's dictionary later, the form asks for an account and a period. */
  getSettings(code?: string): EnquirySettings {
    return this.Enquiries[code ?? ''] ?? { ...paid, accounts: 'one', showDate: true };
  }
}
