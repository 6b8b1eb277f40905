import { ProductContextMenuTitles } from './product-context-menu-titles';

export interface ProductContextMenuItemOptions {
  title?: string;
  description?: string;
  action?: string;
  active?: boolean;
  /** Selects the icon. By default it is the action. */
  cssClass?: string;
  order?: number;
}

/** An entry of a product's menu. */
export class ProductContextMenuItemViewModel {
  Title: string;
  Description?: string;
  Action: string;
  /** An inactive entry is shown locked. */
  Active: boolean;
  CssClass: string;
  Order: number;
  Hidden = false;

  constructor({ title = '', description, action = '', active = true, cssClass, order }: ProductContextMenuItemOptions = {}) {
    this.Title = title;
    this.Description = description;
    this.Action = action;
    this.Active = active;
    this.CssClass = cssClass || action;
    this.Order = order || 1000;
  }

  static createModel(action: string): ProductContextMenuItemViewModel {
    const titles: Record<string, string> = ProductContextMenuTitles;
    return new ProductContextMenuItemViewModel({ title: Object.hasOwn(titles, action) ? titles[action] : '', action });
  }
}
