import { EndPoints } from 'corvane/app/app.end-points';

/** The public list of the programmes that companies can open. */
export const depositProgramsService = 'prog_contr_ul_velmora';

/** Where the bank answers for deposits, beside the product lists. */
export const DepositEndPoints = {
  get GetDepositPrograms(): string {
    return `${EndPoints.PublicWithoutRestPath}json?service=${depositProgramsService}`;
  },

  /** The offers made to this company alone. */
  get GetPersonalDeposits(): string {
    return `${EndPoints.ClientRestPath}deposit/personal_offers`;
  },

  get GetDepositCurrencies(): string {
    return `${EndPoints.ClientRestPath}deposit/currencies`;
  },

  /** What an open deposit earns when it is closed early. */
  get GetDepositTermRates(): string {
    return `${EndPoints.ClientRestPath}deposit/term_rates`;
  },

  get GetDepositOperations(): string {
    return `${EndPoints.ClientRestPath}deposit/operations`;
  },

  /** Whether a deposit can be opened from an account right now. */
  get CheckCreateTime(): string {
    return `${EndPoints.ClientRestPath}deposit/check_create_time`;
  },

  get GetGeneralAgreementDescription(): string {
    return `${EndPoints.ClientRestPath}deposit/general_agreement/description`;
  },

  get GetDepositGeneralAgreements(): string {
    return `${EndPoints.ClientRestPath}deposit/general_agreement/list`;
  },

  /** Makes the claim to open a deposit. */
  get CreateDepositRequest(): string {
    return `${EndPoints.ClientRestPath}velmora/request/process/open_contr`;
  },
};
