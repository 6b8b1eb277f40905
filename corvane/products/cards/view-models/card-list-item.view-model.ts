import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductContextMenuItemViewModel } from 'corvane/products/products-list/components/product-context-menu-item.view-model';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';

const menuActions = [ProductActionTypes.show, ProductActionTypes.hide];

/** A card as an entry of a list. It follows its card: a block or a hiding shows at the next render. */
export class CardListItemViewModel extends ProductListItemViewModel<CardModel> {
  constructor(card: CardModel) {
    super(card);
    this.Title = card.Alias || card.DefaultCardTitle || card.Title;
  }

  get Hidden(): boolean {
    return !this.Model.IsShow;
  }

  get Status(): string {
    return this.Model.Status;
  }

  get IsBlocked(): boolean {
    return this.Model.IsBlocked;
  }

  get BlockTmp(): boolean {
    return this.Model.BlockTmp;
  }

  get SmallNumber(): string {
    return this.Model.getSmallNumber();
  }

  /** What the label of a blocked card says. */
  get BlockCaption(): string | undefined {
    const temporary: string[] = [ProductStatusType.SOFTBLOCK, ProductStatusType.SOFTBLOCKBANK];
    if (this.BlockTmp || temporary.includes(this.Status)) return 'Временно заблокирована';
    return this.IsBlocked ? 'Заблокирована' : undefined;
  }

  get ProductActions(): ProductContextMenuItemViewModel[] {
    return this.getMenu(menuActions);
  }
}
