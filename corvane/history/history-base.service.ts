/** What services below the history tell it: that documents of a type have changed. */
export abstract class HistoryBaseService {
  abstract updateDocument(options: { id?: unknown; docType?: string }): void;
}
