import { ContragentDto } from './contragent.dto';
import { ContragentModel } from './contragent.model';

export interface ContragentPageNumber {
  number: number;
  size: number;
  /** How many pages there are; only in answers. */
  total?: number;
}

export interface ContragentSorting {
  field: string;
  direction: 'asc' | 'desc';
}

/** Which counterparties are asked for. */
export interface ContragentPageOptions {
  docModule?: string;
  docType?: string;
  /** `dateFrom` as "01011970"; `additional` is an expression over the record's fields. */
  filter?: { dateFrom?: string; additional?: string };
  page?: ContragentPageNumber;
  sorting?: ContragentSorting[];
}

export interface ContragentPageDto {
  list?: ContragentDto | ContragentDto[];
  page?: ContragentPageNumber;
}

/** Without `documents` nothing was found. */
export interface ContragentPage {
  documents?: ContragentModel[];
  page?: ContragentPageNumber;
}

/** A company as the suggestion service names it. */
export interface ContragentSuggestionDto {
  data: {
    hid: string;
    inn: string;
    kpp?: string | null;
    opf?: object | null;
    name: { short_with_opf?: string | null; full_with_opf?: string | null };
  };
}
