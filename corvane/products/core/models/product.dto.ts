/** The server sends flags as booleans or as texts. */
export type FlagDto = boolean | 'true' | 'false' | '';

export type AmountDto = string | number;

/** The bank's requisites for payments. */
export interface BankingInformationDto {
  name?: string;
  bic?: string;
  correspondentAccount?: string;
  inn?: string;
  kpp?: string;
}

/** The bank's requisites for transfers from abroad. */
export interface SwiftBankingInformationDto {
  corrSwift?: string;
  intermediaryBank?: string;
  intermediarySwift?: string;
}

/** The common fields of all products. */
export interface ProductDto {
  id?: string | number;
  /** The id of the company that owns the product. */
  clientId?: string;
  number?: string;
  formattedNumber?: string;
  /** The bank's name of the product. */
  title?: string;
  description?: string;
  /** The user's own name of the product. */
  alias?: string;
  currency?: string;
  currencyCode?: string;
  balance?: AmountDto;
  planBalance?: AmountDto;
  limit?: AmountDto;
  status?: string;
  statusLocale?: string;
  type?: string | number;
  typeCaption?: string;
  contractId?: string;
  payee?: string;
  openDate?: string;
  closeDate?: string;
  beginDate?: string;
  endDate?: string;
  hiddenByClient?: string;
  amountHiddenByClient?: FlagDto;
  bankingInformation?: BankingInformationDto;
  swiftBankingInformation?: SwiftBankingInformationDto;
}

export interface AccountStayDto {
  id?: string | number;
  type?: string;
  staySource?: string;
  amount?: AmountDto;
  currency?: string;
  beginDate?: string;
  reason?: string;
  accountNumber?: string;
  availablePaymentUrgents?: string;
  /** The name of the authority that has imposed the restriction. */
  stayOrganization?: string;
  recommendations?: StayRecommendationsDto;
}

/** The bank's advice about a restriction. */
export interface StayRecommendationsDto {
  reasons?: string;
  /** What the company should do. */
  steps?: string;
  /** The payments that are still allowed. */
  operations?: string;
  /** The consequences of the restriction. */
  recommendations?: string;
}

export interface AccountDto extends ProductDto {
  subType?: string | number;
  availableBalance?: AmountDto;
  isCorp?: FlagDto;
  stays?: AccountStayDto | AccountStayDto[] | FlagDto;
  arrests?: FlagDto;
  card1?: FlagDto;
  card2?: FlagDto;
  cardAmount1?: string;
  cardAmount2?: string;
  cardAmount10?: string;
  cardAmount11?: string;
  chargesAmountForMonth?: AmountDto;
  operDepCode?: string;
  officeCode?: string;
  vipBranch?: FlagDto;
  newCity?: FlagDto;
  specAccount?: FlagDto;
  hasElectronicCheckbook?: FlagDto;
  isOverdraftCorporate?: FlagDto;
  paymentAgent?: FlagDto;
  limitSFM?: AmountDto;
}

export interface CardDto extends ProductDto {
  cardNumber?: string;
  /** Month and two-digit year. */
  expire?: string;
  cardMode?: string | number;
  cardCategoryCaption?: string;
  cardTypeCaption?: string;
  cardTypeImage?: string;
  cardHolder?: string;
  cardHolderName?: string;
  cardHolderPhoneMask?: string;
  cardHolderPhoneStatus?: string;
  cardSign?: string;
  embossingName?: string;
  embossCompany?: string;
  nonPersonalized?: FlagDto;
  accountId?: string | number;
  vid?: string;
  procStatus?: string;
  moneyDistribution?: string;
  smsInform?: string | number;
  smsWhoInform?: string | number;
  phoneSmsInform?: string;
  paymentSystem?: string;
  state3Ds?: string;
  stateB2C?: string;
  interestRate?: AmountDto;
  /** Only sent for credit cards, like the date of the next payment. */
  creditCurrentDebtOnLoan?: AmountDto;
  nextPaymentAmount?: AmountDto;
  nextPaymentTerm?: string;
}

export interface CreditInformationDto {
  contractNum?: string;
  amount?: AmountDto;
  originalAmount?: AmountDto;
  creditCurrentDebtOnLoan?: AmountDto;
  creditCurrentLimit?: AmountDto;
  overduePrincipal?: AmountDto;
  outstandingPercent?: AmountDto;
  fine?: AmountDto;
  creditStatus?: string;
  creditStatusLocale?: string;
  creditPercent?: AmountDto;
  openDate?: string;
  endDate?: string;
  repaymentAccount?: string;
}

export interface CreditDto extends ProductDto {
  /** A value of `CreditProductCodesCorporate`. */
  productCode?: string;
  interestRate?: AmountDto;
  outstandingCommission?: AmountDto;
  nextPaymentAmount?: AmountDto;
  nextPayDate?: string;
  creditInformation?: CreditInformationDto;
}

export interface CreditLineDto extends ProductDto {
  creditId?: string;
  creditDocNumber?: string;
  percent?: string;
  unusedLimit?: AmountDto;
  creditSum?: AmountDto;
  debtSum?: AmountDto;
  outstandingCredit?: string;
  outstandingPercent?: string;
  fine?: string;
  credits?: CreditDto | CreditDto[];
}

export interface DepositDto extends ProductDto {
  depositName?: string;
  productCode?: string;
  interestRate?: AmountDto;
  depositBeginDate?: string;
  depositEndDate?: string;
  depositPartialBeginDate?: string;
  depositPartialEndDate?: string;
  depositAccPercentActual?: AmountDto;
  originalAmount?: AmountDto;
  depositIsMove?: FlagDto;
  depositIsRemove?: FlagDto;
  replenishmentDaysCount?: number | string;
  minimumAmount?: AmountDto;
  maxAmountAfterReplenishment?: AmountDto;
  isEarlyTermination?: FlagDto;
  rateEarlyTermination?: AmountDto;
  terminationDaysCount?: number | string;
  amountDepositOnEnd?: AmountDto;
  interestAmountFact?: AmountDto;
  isProlongAuto?: FlagDto;
}

/** The answer with all products of a company. */
export interface ProductListDto {
  accounts?: AccountDto[];
  cards?: CardDto[];
  credits?: CreditDto[];
  deposits?: DepositDto[];
}
