/*
 * Keeps one switch, saveHtmlTags, in a shared instance. It is false until options change it, and
 * calling setOptions without options leaves it untouched.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface INewsModuleOptions {
  saveHtmlTags?: boolean;
}

export class NewsModuleOptions {
  static readonly Instance = new NewsModuleOptions();

  private _saveHtmlTags = false;

  static setOptions(options?: INewsModuleOptions): void {
    NewsModuleOptions.Instance.setOptions(options);
  }

  get SaveHtmlTags(): boolean {
    return this._saveHtmlTags;
  }

  setOptions(options?: INewsModuleOptions): void {
    if (!options) return;
    this._saveHtmlTags = flagOr(this._saveHtmlTags, options.saveHtmlTags);
  }
}
