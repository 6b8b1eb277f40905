/*
 * Finds the icon of a menu entry by its CSS class and falls back to a general one. Several classes
 * share an icon; locking and unlocking both show the lock. A new action needs an entry here only
 * if it should differ from the general icon.
 */
import { Icons } from 'corvane/mobile/custom-icon/icons';

/** The icons of product menus by the CSS class of the entry. */
export const productActionIcons: Partial<Record<string, Icons>> = {
  block: Icons.lock,
  block_card: Icons.lock,
  card_b2c_transfer: Icons.between,
  close_card: Icons.close,
  close_contr: Icons.close,
  copyReqDetails: Icons.copy,
  copySwiftRequisites: Icons.copy,
  create_card: Icons.cards,
  credit_schedule: Icons.calendar,
  depositChangeAcc: Icons.exchange,
  graph: Icons.calendar,
  hide: Icons.eye_closed,
  limit_card: Icons.tariff,
  lock: Icons.lock,
  notification: Icons.notification,
  pay: Icons.cash,
  payLoan: Icons.cash,
  payOrTransfer: Icons.between,
  product_info: Icons.info,
  refill: Icons.plus,
  rename: Icons.edit,
  requisites: Icons.documents,
  restore_limits_card: Icons.tariff,
  set_limits_card: Icons.tariff,
  show: Icons.eye_opened,
  template: Icons.template,
  transfer: Icons.between,
  unblock: Icons.lock,
  unblock_card: Icons.lock,
  unblockCard: Icons.lock,
  unlock: Icons.lock,
  withdraw: Icons.download,
};

export function getProductActionIcon(cssClass: string): Icons {
  // hasOwn keeps inherited names such as 'toString' from being taken for entries. These, unknown
  // classes and an empty class get Icons.more.
  return (Object.hasOwn(productActionIcons, cssClass) && productActionIcons[cssClass]) || Icons.more;
}
