import { ContragentDto } from './contragent.dto';
import { ContragentModel } from './contragent.model';

export interface ContragentPageNumber {
  number: number;
  size: number;
  /** The number of counterparties on all pages; only in answers. */
  total?: number;
}

export interface ContragentSorting {
  field: string;
  direction: 'asc' | 'desc';
}

/** The request for a page of counterparties. */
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

/** `documents` is absent when nothing was found. */
export interface ContragentPage {
  documents?: ContragentModel[];
  page?: ContragentPageNumber;
}

/** A company from the suggestion service. */
export interface ContragentSuggestionDto {
  data: {
    hid: string;
    inn: string;
    kpp?: string | null;
    opf?: object | null;
    name: { short_with_opf?: string | null; full_with_opf?: string | null };
  };
}
