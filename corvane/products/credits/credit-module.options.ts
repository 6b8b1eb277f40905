import { flagOr, givenOr } from 'corvane/core/options/option-kinds';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

export interface ICreditModuleOptions {
  /** False while the bank doesn't accept new claims for credits. */
  enabled?: boolean;
  /** Files can't be attached to claims about credits. */
  hiddenAttachment?: boolean;
  /** The types of claims in the credit history, in addition to those that the bank switches on. */
  orderTypes?: DocumentTypes[];
  /** The address of the bank's general lending conditions. */
  rulesUrl?: string;
}

export class CreditModuleOptions {
  static readonly Instance = new CreditModuleOptions();

  Enabled?: boolean;
  HiddenAttachment = false;
  OrderTypes?: DocumentTypes[];
  /** If empty, the pages show no link. */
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
