/** A page of the app that the bank's search has found, or an earlier query of the user. */
export interface SearchItemDto {
  name: string;
  /** The address of the page. */
  url?: string;
  dataId?: string;
  /** The name as markup, with the matched parts marked. */
  highlights?: string;
}

export interface SearchAnswerDto {
  /** The id of the search, to report the user's choice. */
  id?: string;
  result?: SearchItemDto[];
  popular?: SearchItemDto[];
}
