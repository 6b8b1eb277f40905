import { flagOr, givenOr } from 'corvane/core/options/option-kinds';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

export interface ICreditModuleOptions {
  /** False while the bank takes no new claims for credits. */
  enabled?: boolean;
  /** The claims about credits take no files. */
  hiddenAttachment?: boolean;
  /** The claims that the history of credit claims is made of, beside those that the bank switches on by itself. */
  orderTypes?: DocumentTypes[];
  /** The address of the bank's rules of lending. */
  rulesUrl?: string;
}

export class CreditModuleOptions {
  static readonly Instance = new CreditModuleOptions();

  Enabled?: boolean;
  HiddenAttachment = false;
  OrderTypes?: DocumentTypes[];
  /** Nothing is linked while it is empty. */
  RulesUrl = '';

  static setOptions(options?: ICreditModuleOptions): void {
    CreditModuleOptions.Instance.setOptions(options);
  }

  setOptions(options?: ICreditModuleOptions): void {
    if (!options) return;
    this.Enabled = flagOr(this.Enabled, options.enabled);
    this.HiddenAttachment ||= Boolean(options.hiddenAttachment);
    this.OrderTypes = options.orderTypes ?? this.OrderTypes;
    this.RulesUrl = givenOr(this.RulesUrl, options.rulesUrl);
  }
}
