/*
 * Checks an account's currency, status and type, all three of which have to fit.
 */
import { isRuble } from 'corvane/core/models/money';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';

/** Faster payments only work between ruble settlement accounts. */
export function canBeConnected({ Currency, Status, Type }: AccountModel): boolean {
  // `Type` is compared strictly with text, so the enum member is turned into a string first.
  return isRuble(Currency) && Status === ProductStatusType.NEW && Type === String(AccountTypes.PAYMENT);
}
