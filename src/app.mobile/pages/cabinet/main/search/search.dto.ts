/** A place of the app that the bank's search has found, or a query that the user has made before. */
export interface SearchItemDto {
  name: string;
  /** The page that it opens. */
  url?: string;
  dataId?: string;
  /** The name as markup, with the matched parts marked. */
  highlights?: string;
}

export interface SearchAnswerDto {
  /** The search, for reporting what the user chose. */
  id?: string;
  result?: SearchItemDto[];
  popular?: SearchItemDto[];
}
