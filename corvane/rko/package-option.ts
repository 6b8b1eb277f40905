/** The kinds of what can be had on top of a package. */
export enum RkoOptionsTypes {
  /** More payments to other banks: several sizes, of which one is taken. */
  OPTION_PLAT = 'OPTION_PLAT',
  /** Cash at the bank's desk. */
  OPTION_KASS = 'OPTION_KASS',
  /** More transfers to private persons. */
  OPTION_PFL = 'OPTION_PFL',
}

/** An option as the server describes it. */
export interface PackageOption {
  /** By this a request for a package names it … */
  id: string | number;
  /** … and by this a claim for an account. */
  absId: string | number;
  optionGroup: string;
  optionCode: string;
  optionName: string;
  /** In whole roubles. */
  connectionCost?: number;
}
