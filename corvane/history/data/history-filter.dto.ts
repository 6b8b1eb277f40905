/** The filter of the operations as the server saves it for a user. */
export interface HistoryFilterDto {
  filterName?: string;
  /** The ids of the chosen accounts, joined by ";". */
  accNumber?: string;
  /** "0.00" means no limit. */
  amountBegin?: string;
  amountEnd?: string;
  dateBegin?: string;
  dateEnd?: string;
  nameOrInn?: string;
  documentNumber?: string;
  documentType?: string;
}

export interface SavedFiltersDto {
  filterOperationDocument?: HistoryFilterDto | HistoryFilterDto[];
}
