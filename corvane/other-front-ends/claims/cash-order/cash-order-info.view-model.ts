/*
 * Prepares a cash order for display: it picks the buttons for the actions the order allows and
 * derives a caption from its status. The buttons are created once and shared by all view models,
 * while the caption is worked out from the source model at each read.
 */
import { DocumentCashOrderModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import type { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

const buttons = [
  new ButtonViewModel(DocumentActions.create_template, 'Создать шаблон', 0),
  new ButtonViewModel(DocumentActions.print, 'Распечатать', 1),
  new ButtonViewModel(DocumentActions.request_cancel, 'Отменить операцию', 2),
];

/** A stored order with the company's own name for the account, the office that pays it out, and what the user can do with it. */
export class CashOrderInfoViewModel {
  readonly AccName: string;
  readonly buttonModels: ButtonViewModel[];

  constructor(
    readonly SourceModel: DocumentCashOrderModel,
    account?: Pick<ProductBaseModel, 'Alias'>,
    readonly Bank?: SelectItemModel,
  ) {
    this.AccName = account?.Alias ?? '';
    const possible = SourceModel.Actions.map((action) => action.toLowerCase());
    // The result follows the order of the list above, not that of the order's actions.
    this.buttonModels = buttons.filter(({ Action }) => possible.includes(Action.toLowerCase()));
  }

  get IsForSign(): boolean {
    // A completed order is not for signing, even if its ForSign flag is still set.
    const { Complete, ForSign } = this.SourceModel.Status;
    return !Complete && ForSign;
  }

  get StatusCaption(): string {
    const { SignStatus, SignStatusCaption } = this.SourceModel.Status;
    // This check comes first, because an order that is not for signing counts as sent whatever its
    // sign status is.
    if (!this.IsForSign) return 'отправлена в банк';
    return SignStatus === DocumentSignStatuses.not_signed ? 'сохранена' : SignStatusCaption.toLowerCase();
  }
}
