/** The kinds of options that can be ordered with a package. */
export enum RkoOptionsTypes {
  /** More payments to other banks: the option comes in several sizes, of which the user takes one. */
  OPTION_PLAT = 'OPTION_PLAT',
  /** Cash at the bank's desk. */
  OPTION_KASS = 'OPTION_KASS',
  /** More transfers to private persons. */
  OPTION_PFL = 'OPTION_PFL',
}

/** An option as the server describes it. */
export interface PackageOption {
  /** The id of the option in a request for a package … */
  id: string | number;
  /** … and in a claim for a new account. */
  absId: string | number;
  optionGroup: string;
  optionCode: string;
  optionName: string;
  /** In whole roubles. */
  connectionCost?: number;
}
