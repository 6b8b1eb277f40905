/*
 * Creates the menu entries for companies from the shared titles and the company titles, which are
 * spread last and so win where both name an action.
 */
import { ProductContextMenuItemViewModel } from './product-context-menu-item.view-model';
import { ProductContextMenuTitles } from './product-context-menu-titles';

/** The titles of actions that only companies have. */
const titles: Record<string, string> = {
  ...ProductContextMenuTitles,
  block_card: 'Заблокировать',
  card_b2c_transfer: 'Перевести',
  close_card: 'Закрыть карту',
  copyReqDetails: 'Скопировать реквизиты',
  copySwiftRequisites: 'Скопировать международные реквизиты',
  credit_schedule: 'График платежей',
  restore_limits_card: 'Восстановить лимиты',
  select: 'Открыть',
  set_limits_card: 'Изменить лимиты',
  unblock_card: 'Разблокировать',
};

export class ProductContextMenuItemCorporateViewModel extends ProductContextMenuItemViewModel {
  /**
   * Overridden because the base method creates its own class and knows only the shared titles.
   */
  static override createModel(action: string): ProductContextMenuItemCorporateViewModel {
    // An unknown action still gives an entry, with an empty title. hasOwn also treats inherited
    // names such as 'constructor' as unknown.
    return new ProductContextMenuItemCorporateViewModel({ title: Object.hasOwn(titles, action) ? titles[action] : '', action });
  }
}
