/*
 * Presents a card model to lists and to the card's page: captions, warnings, styles and the menus
 * of actions. Most members are getters that compute their value from the model on each access, so
 * they need no refresh call. Menus start from the fixed action lists below and are narrowed by
 * methods of the base class.
 */
import dayjs from 'dayjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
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

/**
 * The Record type makes the compiler demand a name for each payment system in the enum.
 */
const systems: Record<PaymentSystem, string> = {
  [PaymentSystem.MasterCard]: 'MasterCard',
  [PaymentSystem.Mir]: 'МИР',
  [PaymentSystem.Visa]: 'VISA',
};

/**
 * The keys are in lower case because the lookup lowers the status first. A status without an entry
 * gives ''.
 */
const statusCaptions: Partial<Record<string, string>> = {
  new: 'Активна',
  block: 'Заблокирована',
  softblock: 'Заблокирована',
  inactive: 'Неактивна',
  close: 'Закрыта',
};

/** A card in a list. Its properties read the model, so a changed status shows at once. */
export class CardListItemViewModel extends ProductListItemViewModel<CardModel> {
  constructor(card: CardModel) {
    super(card);
    // The user's alias comes first, then the default title, then the product's own; an empty text
    // falls through to the next. Unlike the getters, this is chosen once, when the row is built.
    this.Title = card.Alias || card.DefaultCardTitle || card.Title;
  }

  static getFormattedStatus(status: string): string {
    return statusCaptions[status.toLowerCase()] ?? '';
  }

  static getPaymentSystem(system?: PaymentSystem): string {
    // A missing system gives '' instead of an undefined lookup.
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

  /** The status for the card's page. A new card may still need its PIN. */
  get DisplayStatus(): string {
    // Both conditions are needed: a new card in another processing state shows its ordinary
    // caption.
    const isWaiting = this.Status === ProductStatusType.NEW && this.ProcStatus === CardProcStatus.SetPin;
    // The bank's own text is the last resort, for a status that has no caption here.
    return isWaiting ? 'Установите ПИН-код' : CardListItemViewModel.getFormattedStatus(this.Status) || this.Model.StatusLocale;
  }

  /** True for a credit card. */
  get IsCredit(): boolean {
    // Compares with undefined because a debt of 0 still means a credit card.
    return this.CreditInformation.CreditCurrentDebtOnLoan !== undefined;
  }

  get CreditInformation(): Pick<CardModel, 'CreditCurrentDebtOnLoan' | 'NextPaymentAmount' | 'NextPaymentTerm'> {
    // Returns the model itself; only the type is narrowed to the credit fields.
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
    // 'Supreme Business' becomes 'supreme-business'. A virtual card gets its own class whatever
    // its category.
    return this.Model.IsVirtualCard ? 'virtual' : this.Model.CardCategoryCaption.toLowerCase().replace(/\s+/g, '-');
  }

  /** The whole days until the card expires at the end of its last month. Negative for an expired card. */
  get DaysForExpire(): number {
    // For a card valid through March, 30 March gives 1, 31 March gives 0 and 1 April gives -1.
    // Without startOf the last moment of the month would be compared, and since diff cuts
    // fractions towards zero, 1 April would give 0 and the card would seem valid for another day.
    return dayjs(this.Model.getExipreDate()).endOf('month').startOf('day').diff(getBankToday(), 'day');
  }

  /** A warning that the card expires soon. Empty for an expired card. */
  get NotifyExpire(): string {
    const days = this.DaysForExpire;
    // Written as a negation so that NaN, the result for an invalid date, also gives no warning;
    // `days < 0` would let it through.
    if (!(days >= 0)) return '';
    // 0 and 1 are indexes into the pair of words for today and tomorrow; from 2 on the days are
    // counted. There is no upper limit, so a distant date gives a text too.
    const when = days > 1 ? `через ${days} ${getCountForms(days, ['день', 'дня', 'дней'])}` : ['cегодня', 'завтра'][days];
    return `Срок действия истекает ${when}`;
  }

  /** The label of a card that can't be used. */
  get BlockCaption(): string | undefined {
    // Typed as string[] because includes on an array of enum values wouldn't accept the plain
    // string Status.
    const temporary: string[] = [ProductStatusType.SOFTBLOCK, ProductStatusType.SOFTBLOCKBANK];
    // Comes first, so a temporary block is named as such even if the model also reports the card
    // as closed or blocked.
    if (this.BlockTmp || temporary.includes(this.Status)) return 'Временно заблокирована';
    if (this.Model.IsClosed) return 'Закрыта';
    // Undefined means that the card needs no label.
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
    // Limits can be restored only for a new card, and only if the document kind for expense limits
    // is a claim. An unknown kind gives undefined, which leads to an empty menu.
    const canClaim = this.Status === ProductStatusType.NEW && getDocumentKind(DocumentTypes.card_expense_limit)?.isClaim;
    return canClaim ? this.getFilteredActions(limitActions) : [];
  }
}
