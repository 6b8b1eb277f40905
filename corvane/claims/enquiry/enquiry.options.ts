import { textOr } from 'corvane/core/options/option-kinds';
import { EnquiryDateMode, EnquiryType } from './data/enquiry.enums';

/** What is asked about an enquiry of one type. */
export interface EnquirySettings {
  /** It is about an account, or about all that the company has had. */
  accounts?: 'one' | 'all';
  /** The user may take all accounts in place of one. */
  showAllAcc?: boolean;
  /** Closed accounts can be included. */
  showClosedAccounts?: boolean;
  showDate?: boolean;
  dateMode?: EnquiryDateMode;
  /** The bank is still counting today's operations. */
  isUntilYesterday?: boolean;
  showTurns?: boolean;
  /** Copies are asked for of documents of several kinds, and of one by its number and date. */
  showDocDateAndId?: boolean;
  showAgreementTypes?: boolean;
  showFiles?: boolean;
  /** The bank takes a fee for it, from an account. */
  showCommissionAcc?: boolean;
  description?: string;
}

type EnquirySettingsTable = Partial<Record<string, EnquirySettings>>;

export interface EnquiryModuleOptionsArgs {
  tariffsLink?: string;
  /** Each type replaces the one that is there. */
  enquiries?: EnquirySettingsTable;
}

const paid = { showCommissionAcc: true } satisfies EnquirySettings;

/** The bank's rules for enquiries, by the codes of its dictionary. */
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

  setOptions(options?: EnquiryModuleOptionsArgs): void {
    if (!options) return;
    this.TariffsLink = textOr(this.TariffsLink, options.tariffsLink);
    this.Enquiries = { ...this.Enquiries, ...options.enquiries };
  }

  /** What the bank has added to its dictionary since is asked for by account and period. */
  getSettings(code?: string): EnquirySettings {
    return this.Enquiries[code ?? ''] ?? { ...paid, accounts: 'one', showDate: true };
  }
}
