/** The part of the history that services of lower layers may use: they report that documents have changed. */
export abstract class HistoryBaseService {
  abstract updateDocument(options: { id?: unknown; docType?: string }): void;
}
