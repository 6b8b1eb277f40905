import { groupBy } from 'corvane/core/utils/array.utils';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { AccountStayTypes, parseStayType } from '../enums/account-stay-types';

/** The amounts that can still be paid under each group of restrictions, if the bank names them. */
export interface AccountPayLimits {
  payLimit1?: string | number;
  payLimit2?: string | number;
  payLimit3?: string | number;
  /** The date since which all debits are stopped. */
  stopDT?: string;
}

/** The restrictions of an account by group. */
export class AccountStaysListViewModel {
  Groups?: AccountStaysGroupViewModel[];

  constructor(stays?: AccountStayModel[] | null, inputData?: AccountPayLimits | null) {
    if (!stays?.length) return;
    this.Groups = groupBy(stays, ({ staySource, Type }) => parseStayType(Type, staySource)).map(
      ({ Key, Values }) => new AccountStaysGroupViewModel(Key, Values, inputData),
    );
  }
}

export class AccountStaysGroupViewModel {
  readonly Title: AccountStayTypes;
  Amount?: number;
  Currency?: string;

  constructor(
    readonly Type: AccountStayTypes,
    readonly Items: AccountStayModel[],
    inputData?: AccountPayLimits | null,
  ) {
    this.Title = Type;
    if (!Items.length) return;
    this.Amount = this.getAmount(Items, Type, inputData);
    this.Currency = Items[0].Currency;
  }

  /** The bank's amount for the whole group, or else the sum of its restrictions. */
  getAmount(items: AccountStayModel[], type: AccountStayTypes, inputData?: AccountPayLimits | null): number {
    const { payLimit1, payLimit2, payLimit3, stopDT } = inputData ?? {};
    if (type === AccountStayTypes.Third && stopDT) return 0;
    const limit = { [AccountStayTypes.First]: payLimit2, [AccountStayTypes.Second]: payLimit1, [AccountStayTypes.Third]: payLimit3 }[type];
    if (limit !== undefined && limit !== null && limit !== '') return parseNumber(limit);
    return round(
      items.reduce((sum, { Amount }) => sum + parseNumber(Amount), 0),
      2,
    );
  }
}
