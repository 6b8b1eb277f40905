import { flagOr } from 'corvane/core/options/option-kinds';
import type { HistoryItemActionOption } from 'corvane/history/view-models/history-item-action.view-model';

/** Buttons by the codes that the server uses for the actions. */
export type ActionTable = Partial<Record<string, HistoryItemActionOption>>;

export interface HistoryListOptionsArgs {
  documentActions?: ActionTable;
  orderActions?: ActionTable;
  onSendAfterMassSign?: boolean;
  onSendAfterSign?: boolean;
  onMergeItemsUseId?: boolean;
  addCreateActionForSpecificLineKind?: boolean;
  sortListOnlyDocDate?: boolean;
  hideHistoryGroupTotalAmount?: boolean;
}

const defaultActions: ActionTable = {
  sign_and_send: { title: 'Подписать и отправить', order: 1 },
  sign_on_client: { title: 'Подписать', order: 2 },
  send: { title: 'Отправить', order: 3 },
  update: { title: 'Изменить', order: 4 },
  copy: { title: 'Копировать', order: 5 },
  create_without_doc: { title: 'Повторить', order: 5 },
  create_opposite: { title: 'Создать ответный платёж', order: 5 },
  create_template: { title: 'Создать шаблон', order: 6 },
  create_template_without_doc: { title: 'Создать шаблон', order: 6 },
  create_regular: { title: 'Платить регулярно', order: 6 },
  print: { title: 'Печать', order: 7 },
  show_receipt: { title: 'Квитанция', order: 8 },
  delete_sign: { title: 'Снять подпись', order: 9 },
  request_cancel: { title: 'Отозвать', order: 10 },
  send_mail_cancel: { title: 'Отозвать письмом', order: 10 },
  delete: { title: 'Удалить', order: 11 },
};

export class HistoryListOptions {
  private _documentActions = defaultActions;
  private _orderActions = defaultActions;
  private _onSendAfterMassSign = false;
  private _onSendAfterSign = false;
  private _onMergeItemsUseId = true;
  private _addCreateActionForSpecificLineKind = false;
  private _sortListOnlyDocDate = true;
  private _hideHistoryGroupTotalAmount = false;

  get DocumentActions(): ActionTable {
    return this._documentActions;
  }
  /** The same for documents that wait for the user's approval. */
  get ApproveActions(): ActionTable {
    return this._documentActions;
  }
  /** The same for claims. */
  get OrderActions(): ActionTable {
    return this._orderActions;
  }
  /** Nothing here reads it. */
  get OnSendAfterMassSign(): boolean {
    return this._onSendAfterMassSign;
  }
  /** Nothing here reads it. */
  get OnSendAfterSign(): boolean {
    return this._onSendAfterSign;
  }
  /** Statement lines contain the id of their document. */
  get OnMergeItemsUseId(): boolean {
    return this._onMergeItemsUseId;
  }
  /** Only lines of payment orders and payment requests can be repeated. */
  get AddCreateActionForSpecificLineKind(): boolean {
    return this._addCreateActionForSpecificLineKind;
  }
  /** Days contain the documents with that date, not those that the bank has executed, changed or refused on it. */
  get SortListOnlyDocDate(): boolean {
    return this._sortListOnlyDocDate;
  }
  /** Nothing here reads it. */
  get HideHistoryGroupTotalAmount(): boolean {
    return this._hideHistoryGroupTotalAmount;
  }

  setOptions(options?: HistoryListOptionsArgs): void {
    if (!options) return;
    this._documentActions = { ...this._documentActions, ...options.documentActions };
    this._orderActions = { ...this._orderActions, ...options.orderActions };
    this._onSendAfterMassSign = flagOr(this._onSendAfterMassSign, options.onSendAfterMassSign);
    this._onSendAfterSign = flagOr(this._onSendAfterSign, options.onSendAfterSign);
    this._onMergeItemsUseId = flagOr(this._onMergeItemsUseId, options.onMergeItemsUseId);
    this._addCreateActionForSpecificLineKind = flagOr(this._addCreateActionForSpecificLineKind, options.addCreateActionForSpecificLineKind);
    this._sortListOnlyDocDate = flagOr(this._sortListOnlyDocDate, options.sortListOnlyDocDate);
    this._hideHistoryGroupTotalAmount = flagOr(this._hideHistoryGroupTotalAmount, options.hideHistoryGroupTotalAmount);
  }
}
