/*
 * Flattens a tranche and its nested `CreditInformation` into one row with formatted dates and a
 * simple display status. The constructor does everything, and without a tranche the row stays
 * empty. If only the nested information is missing, the amount is 0 and the rate, debt and end
 * date are undefined.
 */
import { formatDateString, formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { CreditStatus } from 'corvane/products/credits/enums/credit-status.enum';

/** A tranche in the list of its credit line. */
export class CreditTrancheCorporateViewModel {
  Id!: string;
  Number!: string;
  Title!: string;
  Currency!: string;
  Date?: Date;
  FormattedDate!: string;
  Amount!: number;
  CreditPercent?: number;
  /** The present debt of the tranche. */
  CreditAmount?: number;
  EndDate?: Date;
  FormattedEndDate!: string;
  /** The bank's text for the status. */
  statusCaption?: string;
  viewStatus!: 'active' | 'expired' | '';

  constructor(tranche?: CreditModel | null) {
    if (!tranche) return;
    const { Alias, BeginDate, CreditInformation, Info, OpenDate } = tranche;
    this.Date = OpenDate ?? BeginDate;
    this.FormattedDate = formatDateTostring(this.Date);
    this.Amount = CreditInformation?.Amount ?? 0;
    // An empty alias also falls through to `Info`, which `??` would not allow.
    this.Title = Alias || Info || '';
    this.Currency = tranche.Currency;
    this.Number = tranche.Number;
    this.Id = tranche.Id;
    this.CreditPercent = CreditInformation?.CreditPercent;
    this.CreditAmount = CreditInformation?.CreditCurrentDebtOnLoan;
    this.EndDate = CreditInformation?.EndDate;
    this.FormattedEndDate = formatDateString(this.EndDate, true, true);
    this.statusCaption = CreditInformation?.creditStatusLocale;
    const { opened, outstanding } = CreditStatus;
    // Any status other than `opened` or `outstanding`, including a closed or unknown one, gives an
    // empty string.
    this.viewStatus =
      CreditInformation?.CreditStatus === opened ? 'active' : CreditInformation?.CreditStatus === outstanding ? 'expired' : '';
  }
}
