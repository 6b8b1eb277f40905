import type { DocumentId } from 'corvane/document/core/document-identity';
import { HistoryItemDetailTypes } from './history-item-detail-types';

/** Ids by which the value of the row is looked up. */
export interface LoadExtraOptions {
  accNumberById?: string | number;
  accCurrencyById?: string | number;
  mapTypesSignes?: string;
  rkoNameByPackageId?: string | number;
  /** The files of a document, as links. */
  filesByDocumentId?: DocumentId;
}

export interface HistoryItemDetailRowConfig {
  title?: string;
  body?: unknown;
  type?: HistoryItemDetailTypes;
  cssClass?: string;
  loadExtraOptions?: LoadExtraOptions;
  withTopBorder?: boolean;
}

/** One row in the details of a document: a caption and a value, whose format depends on the type. */
export class HistoryItemDetailRowViewModel {
  Title?: string;
  Body?: unknown;
  Type: HistoryItemDetailTypes;
  CssClass: string;
  LoadExtraOptions?: LoadExtraOptions;
  withTopBorder?: boolean;

  constructor({ title, body, type, cssClass, loadExtraOptions, withTopBorder }: HistoryItemDetailRowConfig) {
    this.Title = title;
    this.Body = body;
    this.Type = type || (isMoney(body) ? HistoryItemDetailTypes.Money : HistoryItemDetailTypes.PlainText);
    this.CssClass = cssClass ?? '';
    this.LoadExtraOptions = loadExtraOptions;
    this.withTopBorder = withTopBorder;
  }
}

function isMoney(body: unknown): boolean {
  return typeof body === 'object' && body !== null && 'amount' in body;
}
