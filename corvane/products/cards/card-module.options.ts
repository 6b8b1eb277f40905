import { textOr } from 'corvane/core/options/option-kinds';

export interface ICardModuleOptions {
  nonPersonalizedWord?: string;
  virtualCardAccountsSince?: string;
  packagesWithoutPremium?: string[];
}

/** The bank's settings for cards. */
export class CardModuleOptions {
  static readonly Instance = new CardModuleOptions();

  /** Replaces the holder's name in the key of a card without a name (see `createRevealKeys`). */
  NonPersonalizedWord = '';
  /** Virtual cards are only issued for card accounts opened after this date. */
  VirtualCardAccountsSince = '2020-01-01';
  /** What the names of those service packages contain whose companies can't have a premium card. */
  PackagesWithoutPremium: string[] = [];

  static setOptions(options?: ICardModuleOptions): void {
    CardModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: ICardModuleOptions): void {
    if (!options) return;
    this.NonPersonalizedWord = textOr(this.NonPersonalizedWord, options.nonPersonalizedWord);
    this.VirtualCardAccountsSince = textOr(this.VirtualCardAccountsSince, options.virtualCardAccountsSince);
    this.PackagesWithoutPremium = options.packagesWithoutPremium ?? this.PackagesWithoutPremium;
  }
}
