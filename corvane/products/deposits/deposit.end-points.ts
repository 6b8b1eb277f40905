import { EndPoints } from 'corvane/app/app.end-points';

/** The name of the public list with the deposit programmes for companies. */
export const depositProgramsService = 'prog_contr_ul_velmora';

/** The addresses for deposits, except the product lists. */
export const DepositEndPoints = {
  get GetDepositPrograms(): string {
    return `${EndPoints.PublicWithoutRestPath}json?service=${depositProgramsService}`;
  },

  /** The personal offers for this company. */
  get GetPersonalDeposits(): string {
    return `${EndPoints.ClientRestPath}deposit/personal_offers`;
  },

  get GetDepositCurrencies(): string {
    return `${EndPoints.ClientRestPath}deposit/currencies`;
  },

  /** The rates for closing an existing deposit early. */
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

  /** Creates the claim to open a deposit. */
  get CreateDepositRequest(): string {
    return `${EndPoints.ClientRestPath}velmora/request/process/open_contr`;
  },
};
