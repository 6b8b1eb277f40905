/*
 * Keeps the settings of automatic saving: a switch that is on by default and two lengths of time.
 * There is no shared instance here, so the owner of the settings creates an object and calls
 * setOptions on it.
 */
import { flagOr, numberOr } from 'corvane/core/options/option-kinds';

export interface ILkDocumentOptions {
  autoSaveDocument?: boolean;
  autoSaveDocumentInterval?: number;
  pauseSaveInterval?: number;
}

export class LkDocumentOptions {
  private _autoSaveDocument = true;
  /**
   * The default of 10000 is 10 seconds, five times the 2-second pause below.
   */
  private _autoSaveDocumentInterval = 10000;
  private _pauseSaveInterval = 2000;

  get AutoSaveDocument(): boolean {
    return this._autoSaveDocument;
  }

  /** In milliseconds. */
  get AutoSaveDocumentInterval(): number {
    return this._autoSaveDocumentInterval;
  }

  /** The pause between two savings, in milliseconds. */
  get PauseSaveInterval(): number {
    return this._pauseSaveInterval;
  }

  setOptions(options?: ILkDocumentOptions): void {
    if (!options) return;
    this._autoSaveDocument = flagOr(this._autoSaveDocument, options.autoSaveDocument);
    this._autoSaveDocumentInterval = numberOr(this._autoSaveDocumentInterval, options.autoSaveDocumentInterval);
    this._pauseSaveInterval = numberOr(this._pauseSaveInterval, options.pauseSaveInterval);
  }
}
