/*
 * Turns the answer to an import into counts, a report and a plain list of message texts, and keeps
 * the raw answer available.
 */
import { assertArray } from 'corvane/core/utils/array.utils';

export interface DocumentsImportDto {
  countLoaded?: number;
  countNotLoaded?: number;
  report1c?: string;
  items?: { message: string } | { message: string }[];
}

/** The result of a file's import. */
export class DocumentsImportModel {
  countLoaded?: number;
  countNotLoaded?: number;
  report1c?: string;
  messages?: string[];

  constructor(private readonly _dto?: DocumentsImportDto | null) {
    // Without an answer every field stays undefined, messages included, so readers can't count on
    // an array.
    if (!_dto) return;
    this.countLoaded = _dto.countLoaded;
    this.countNotLoaded = _dto.countNotLoaded;
    this.report1c = _dto.report1c;
    // A lone item may come without a list around it.
    this.messages = assertArray<{ message: string }>(_dto.items).map(({ message }) => message);
  }

  get dto(): DocumentsImportDto | null | undefined {
    return this._dto;
  }
}
