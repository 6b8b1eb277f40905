import dayjs from 'dayjs';

import { getCountForms } from 'corvane/core/utils/string.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductContextMenuItemViewModel } from 'corvane/products/products-list/components/product-context-menu-item.view-model';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { CardProcStatus } from '../enums/card-proc-status.enum';
import { PaymentSystem } from '../enums/payment-system.enum';
import { ProductAction } from '../enums/product-action.enum';

const menuActions = [
  ProductAction.UnblockCard,
  ProductAction.BlockCard,
  ProductAction.SetLimitsCard,
  ProductAction.CloseCard,
  ProductActionTypes.show,
  ProductActionTypes.hide,
];
const b2cActions = [ProductAction.CARD_B2C_TRANSFER];
const limitActions = [ProductActionTypes.restore_limits_card];

const systems: Record<PaymentSystem, string> = {
  [PaymentSystem.MasterCard]: 'MasterCard',
  [PaymentSystem.Mir]: 'МИР',
  [PaymentSystem.Visa]: 'VISA',
};

const statusCaptions: Partial<Record<string, string>> = {
  new: 'Активна',
  block: 'Заблокирована',
  softblock: 'Заблокирована',
  inactive: 'Неактивна',
  close: 'Закрыта',
};

/** A card as an entry of a list. It follows its card: a block or a hiding shows at the next render. */
export class CardListItemViewModel extends ProductListItemViewModel<CardModel> {
  constructor(card: CardModel) {
    super(card);
    this.Title = card.Alias || card.DefaultCardTitle || card.Title;
  }

  static getFormattedStatus(status: string): string {
    return statusCaptions[status.toLowerCase()] ?? '';
  }

  static getPaymentSystem(system?: PaymentSystem): string {
    return system ? systems[system] : '';
  }

  get Hidden(): boolean {
    return !this.Model.IsShow;
  }

  get Alias(): string {
    return this.Model.Alias;
  }

  get Status(): string {
    return this.Model.Status;
  }

  get ProcStatus(): string {
    return this.Model.ProcStatus;
  }

  /** The status as the card's page shows it: a card may still wait for its PIN. */
  get DisplayStatus(): string {
    const isWaiting = this.Status === ProductStatusType.NEW && this.ProcStatus === CardProcStatus.SetPin;
    return isWaiting ? 'Установите ПИН-код' : CardListItemViewModel.getFormattedStatus(this.Status) || this.Model.StatusLocale;
  }

  /** It spends the bank's money. */
  get IsCredit(): boolean {
    return this.CreditInformation.CreditCurrentDebtOnLoan !== undefined;
  }

  get CreditInformation(): Pick<CardModel, 'CreditCurrentDebtOnLoan' | 'NextPaymentAmount' | 'NextPaymentTerm'> {
    return this.Model;
  }

  get IsBlocked(): boolean {
    return this.Model.IsBlocked;
  }

  get BlockTmp(): boolean {
    return this.Model.BlockTmp;
  }

  get CardHolder(): string {
    return this.Model.CardHolder;
  }

  get CardHolderName(): string {
    return this.Model.CardHolderName;
  }

  get SmallNumber(): string {
    return this.Model.getSmallNumber();
  }

  /** "business", "preferred", "supreme-business" or "virtual". */
  get CardTypeClass(): string {
    return this.Model.IsVirtualCard ? 'virtual' : this.Model.CardCategoryCaption.toLowerCase().replace(/\s+/g, '-');
  }

  /** Whole days; negative once the card has run out. It is good to the end of its month. */
  get DaysForExpire(): number {
    return dayjs(this.Model.getExipreDate()).endOf('month').startOf('day').diff(dayjs().startOf('day'), 'day');
  }

  /** What to say of a card that will run out; nothing of one that has. */
  get NotifyExpire(): string {
    const days = this.DaysForExpire;
    if (!(days >= 0)) return '';
    const when = days > 1 ? `через ${days} ${getCountForms(days, ['день', 'дня', 'дней'])}` : ['cегодня', 'завтра'][days];
    return `Срок действия истекает ${when}`;
  }

  /** What the label of a card says that can't be used. */
  get BlockCaption(): string | undefined {
    const temporary: string[] = [ProductStatusType.SOFTBLOCK, ProductStatusType.SOFTBLOCKBANK];
    if (this.BlockTmp || temporary.includes(this.Status)) return 'Временно заблокирована';
    if (this.Model.IsClosed) return 'Закрыта';
    return this.IsBlocked ? 'Заблокирована' : undefined;
  }

  get ProductActions(): ProductContextMenuItemViewModel[] {
    return this.getMenu(menuActions);
  }

  get ProductB2CActions(): ProductContextMenuItemViewModel[] {
    return this.getFilteredActions(b2cActions);
  }

  get ProductLimitActions(): ProductContextMenuItemViewModel[] {
    return this.getProductLimitActions();
  }

  getProductLimitActions(): ProductContextMenuItemViewModel[] {
    const canClaim = this.Status === ProductStatusType.NEW && getDocumentKind(DocumentTypes.card_expense_limit)?.isClaim;
    return canClaim ? this.getFilteredActions(limitActions) : [];
  }
}
