import { textOr } from 'corvane/core/options/option-kinds';

export interface ICardModuleOptions {
  nonPersonalizedWord?: string;
  virtualCardAccountsSince?: string;
}

/** What each bank sets for its cards. */
export class CardModuleOptions {
  static readonly Instance = new CardModuleOptions();

  /** Stands for the holder's name in the key of a card that bears none. */
  NonPersonalizedWord = '';
  /** Older card accounts can't have virtual cards. */
  VirtualCardAccountsSince = '2020-01-01';

  static setOptions(options?: ICardModuleOptions): void {
    CardModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: ICardModuleOptions): void {
    if (!options) return;
    this.NonPersonalizedWord = textOr(this.NonPersonalizedWord, options.nonPersonalizedWord);
    this.VirtualCardAccountsSince = textOr(this.VirtualCardAccountsSince, options.virtualCardAccountsSince);
  }
}
