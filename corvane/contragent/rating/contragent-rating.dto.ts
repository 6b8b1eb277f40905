/** The report of the external check service, which the bank passes on unchanged. Flags and numbers may come as texts. */
export type RatingFlag = boolean | string | number;
/**
 * Convert before calculating or comparing: with the text '5', adding 1 gives '51'.
 */
export type RatingNumber = number | string;

/**
 * Every field is optional here, as in the other parts of the report, so readers need a fallback at
 * each level.
 */
export interface RatingRequisitesDto {
  Inn?: string;
  Kpp?: string;
  Name?: { Short?: string; Full?: string };
  Ogrn?: string;
  PfrNumber?: string;
  FssNumber?: string;
  Address?: string;
  IfnsCode?: string;
}

export interface RatingRecommendationDto {
  Name?: string;
  Recommendation?: string;
  Result?: string;
  Type?: RatingNumber;
}

/**
 * The short report. The full one extends it, so code written for this type can read both.
 */
export interface ContragentRatingDto {
  Rating?: { Type?: RatingNumber; Recommendations?: RatingRecommendationDto[] };
  Requisites?: RatingRequisitesDto;
}

/**
 * The part that leaders and founders share; a position or an amount is added where the type is
 * used.
 */
interface PersonDto {
  FullName?: string;
  Inn?: string;
  /**
   * A plain truth test is not enough for a flag that comes as text, since 'false' and '0' are both
   * truthy.
   */
  MassDirectorAndFounder?: RatingFlag;
}

export interface ContragentRatingFullDto extends ContragentRatingDto {
  Leaderships?: (PersonDto & { Position?: string })[];
  Founders?: (PersonDto & { Amount?: RatingNumber })[];
  ShareCapitalAmount?: RatingNumber;
  StateInspections?: {
    OrgName?: string;
    Address?: string;
    Auditor?: string;
    Inn?: string;
    Ogrn?: string;
    Reason?: string;
    IsPlanned?: RatingFlag;
    /**
     * A plain text whose format the type doesn't fix, so parsing has to allow for failure.
     */
    StartDate?: string;
    Duration?: RatingNumber;
  }[];
  Okved?: { Main?: OkvedDto; Other?: OkvedDto[] };
  StateContracts?: {
    /**
     * The count and the list are optional independently of each other: a count may come without
     * any contracts.
     */
    Count?: RatingNumber;
    Amount?: RatingNumber;
    Contracts?: {
      Amount?: RatingNumber;
      Date?: string;
      Inn?: string;
      Name?: string;
      Number?: string;
      PerformanceDate?: string;
      PlacementMethod?: string;
      Stage?: string;
      SubjectContract?: string;
    }[];
  };
  ExecutoryMessages?: {
    Count?: RatingNumber;
    /**
     * The unfinished cases have their own count and sum, beside the count above and the flag on
     * each message.
     */
    NotFinishedCount?: RatingNumber;
    NotFinishedSum?: RatingNumber;
    Messages?: { Number?: string; Sum?: RatingNumber; IsFinished?: RatingFlag; Debtor?: string; Info?: string; Subject?: string }[];
  };
  OrganizationMessages?: {
    Count?: RatingNumber;
    Messages?: { Type?: string; Debtor?: string; Info?: string; Message?: string; Number?: string }[];
  };
}

export interface OkvedDto {
  Code?: string;
  Name?: string;
}

interface FinanceDto {
  Sum?: RatingNumber;
  Dynamic?: RatingNumber;
}

export interface ContragentRelationsDto {
  Count?: RatingNumber;
  GroupInfo?: {
    InspectionsCount?: RatingNumber;
    LicenceCount?: RatingNumber;
    /**
     * `Partial` lets any of the six figures be absent, and a figure that is present may still lack
     * its sum or its dynamic.
     */
    FinanceInfo?: Partial<Record<'Revenue' | 'Profit' | 'Assets' | 'Balance' | 'Capital' | 'Debt', FinanceDto>>;
  };
  /** The related companies. */
  Items?: { Name?: string; Inn?: string; Type?: RatingNumber; SubType?: RatingNumber }[];
}
