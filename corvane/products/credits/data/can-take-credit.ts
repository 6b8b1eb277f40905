import { Money } from 'corvane/core/models/money';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { AccountModel } from 'corvane/products/core/models/account.model';

/** Whether a credit can be paid out to this account and repaid from it. */
export function canTakeCredit({ Currency, IsBlocked, IsClosed, Type }: AccountModel, currency: string): boolean {
  return new Money(0, currency).isSameCurrency(Currency) && Number(Type) === AccountTypes.PAYMENT && !IsBlocked && !IsClosed;
}
