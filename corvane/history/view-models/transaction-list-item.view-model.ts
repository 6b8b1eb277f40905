/*
 * Turns one operation, either a document (Model) or a bare statement line (Transaction), into the
 * captions, detail rows and actions for the history. An Amount above zero counts as incoming
 * money; zero, a negative or a missing amount counts as outgoing. createActions leaves documents
 * to the base class and takes a statement line's codes from _getLineActions, while
 * createMainActions picks from Actions by the status caption.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { chargeKind } from 'corvane/history/data/transaction.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { hasValue } from './detail-rows';
import type { HistoryFilterModel } from './history-filter.model';
import { HistoryItemActionViewModel } from './history-item-action.view-model';
import { HistoryItemDetailRowViewModel } from './history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from './history-item-detail-types';
import { HistoryItemViewModel } from './history-item.view-model';
import type { HistoryListSettings } from './history-list-options';
import type { TransactionItemModel } from './transaction-item.model';

/** Codes for the kinds of statement lines: payment orders and payment requests, and lines that can't be printed. */
const repeatable = ['01', '02'];
const unprinted = '03';

/**
 * Index 0 is for incoming money and index 1 for the rest. A product type without an entry gives an
 * empty caption, and getFromAccountString then returns an empty string too.
 */
const captions: Partial<Record<ProductTypes, [to: string, from: string]>> = {
  [ProductTypes.Account]: ['На счёт', 'Со счёта'],
  [ProductTypes.Deposit]: ['На счёт', 'Со счёта'],
  [ProductTypes.Credit]: ['На кредит', 'С кредита'],
};

/** The server's caption for payments that the bank has refused. */
const refusedCaption = 'Отказ банка';
/**
 * The keys must equal the server's status caption letter for letter, and a caption without an
 * entry gives no main actions. createMainActions returns the codes in the order written here.
 */
const mainActions: Partial<Record<string, string[]>> = {
  'На подпись': [DocumentActions.sign_on_client, DocumentActions.update],
  'Новый, Подписан': [DocumentActions.copy, DocumentActions.request_cancel], // untranslated
  'В обработке': [DocumentActions.copy, DocumentActions.request_cancel],
  Исполнен: [DocumentActions.copy, DocumentActions.create_template, DocumentActions.create_opposite],
  Отклонен: [DocumentActions.copy, DocumentActions.create_template, DocumentActions.create_opposite],
};

/** An operation of one of the company's products. */
export class TransactionListItemViewModel extends HistoryItemViewModel {
  constructor(data: TransactionItemModel, hasCheckBox = false, options?: HistoryListSettings, filterData?: HistoryFilterModel) {
    super(data, hasCheckBox, options, filterData);
  }

  get FromAccount(): string {
    return this.getFromAccountStringShort();
  }

  get FromAccountShort(): string {
    return this.getFromAccountStringShort();
  }

  /** The same with the account's name; for some transfers between own accounts also with the other account. */
  getFromAccountString(): string {
    const short = this.getFromAccountStringShort();
    if (!this.Product || !short) return '';
    // 'Со счёта *1234' splits into 'Со счёта' and '1234'. This relies on the ' *' that
    // getFromAccountStringShort puts before the digits, so the two must change together.
    const [caption, number] = short.split(' *');
    const other = (this.Model as { ShowProductCorrInfo?: boolean } | undefined)?.ShowProductCorrInfo ? this.ProductCorr : undefined;
    const suffix = other && this.Product.ProductType !== ProductTypes.Credit ? ` на счёт ${describeProduct(other)}` : '';
    return `${caption} ${this.Product.Title || this.Product.Info} *${number}${suffix}`;
  }

  /** Empty for products that aren't accounts. */
  getFromAccountStringShort(): string {
    const caption = this.Product && captions[this.Product.ProductType];
    // For a deposit whose number ends in 1234, an amount of 500 gives 'На счёт *1234', and -500 or
    // 0 gives 'Со счёта *1234'.
    return caption ? `${caption[(this.Amount ?? 0) > 0 ? 0 : 1]} *${this.Product!.Number.slice(-4)}` : '';
  }

  /** Claims belong to all products. */
  override filterAccId(accIds?: string[]): boolean {
    const line = (this.Amount ?? 0) > 0 ? this.Transaction?.Product : undefined;
    // A document with IsOrder passes whatever accounts are chosen. An incoming line can also match
    // by the product of its Transaction when the base class finds no match.
    return Boolean(this.Model?.IsOrder) || super.filterAccId(accIds) || (line !== undefined && Boolean(accIds?.includes(line.Id)));
  }

  /** The actions that screens show first. They depend on the server's caption for the status. */
  createMainActions(): HistoryItemActionViewModel[] {
    if (!this.Actions.length) return [];
    const caption = this.Model?.Status.StatusCaption || this.StatusCaption;
    // Codes that Actions doesn't contain drop out, because flatMap flattens the empty array away.
    if (caption !== refusedCaption)
      return (mainActions[caption] ?? []).flatMap((name) => this.Actions.find(({ Value }) => Value === name) ?? []);
    if (this.DocType !== DocumentTypes.doc_platpor) return [];
    // The entry is pushed into Actions itself, so this check keeps it from being added when it is
    // already there.
    if (!this.Actions.some(({ Value }) => Value === 'set_as_viewed'))
      this.Actions.push(new HistoryItemActionViewModel('set_as_viewed', { title: 'Удалить из раздела', order: 9, enabled: true }));
    return this.Actions;
  }

  getSwiftDetails(): HistoryItemDetailRowViewModel[] {
    const rows = [
      { title: 'Номер счета', body: this.Model?.AccNumber, type: HistoryItemDetailTypes.AccountNumber },
      { title: 'Действие', body: this.Model?.DocInfo },
    ];
    return this.Model?.createDetailsTable(rows.map((row) => new HistoryItemDetailRowViewModel(row))) ?? [];
  }

  getBankruptTypeName({ bankruptPaymentType = '' }: { bankruptPaymentType?: string }): string {
    return { reestr: 'Реестровый', other: 'Иной' }[bankruptPaymentType] ?? 'Текущий';
  }

  getOnlineStatementTable(): HistoryItemDetailRowViewModel[] {
    const rows = [
      { title: 'Номер документа', body: this.DocNumber },
      { title: 'ИНН', body: this.ContragentInn },
      { title: 'Расчётный счёт', body: this.CorrAccNumber, type: HistoryItemDetailTypes.AccountNumber },
    ];
    const body = rows.map((row) => new HistoryItemDetailRowViewModel(row)).filter(hasValue);
    return [
      new HistoryItemDetailRowViewModel({ title: 'За что', body: this.Description }),
      new HistoryItemDetailRowViewModel({ title: 'Реквизиты', body, type: HistoryItemDetailTypes.Table }),
    ];
  }

  /** A statement line without a document can be printed, paid back or repeated. */
  protected override createActions(): HistoryItemActionViewModel[] {
    if (this.Model || !this.Transaction) return super.createActions();
    return HistoryItemActionViewModel.prepareData(this._getLineActions(), HistoryModuleOptions.Instance.HistoryList.DocumentActions);
  }

  /**
   * The order of the checks matters: currency comes before the amount, so a line in another
   * currency keeps at most print. For example, 500 RUB of kind '03' gives create_opposite alone,
   * while 500 USD of that kind gives nothing.
   */
  private _getLineActions(): string[] {
    const kind = this.Transaction?.LineOperationKind;
    if (!kind) return [DocumentActions.print];
    const print = kind === unprinted ? [] : [DocumentActions.print];
    // Payments from a statement line are only possible in rubles.
    if (!['RUB', 'RUR'].includes(this.accCurrIso ?? '')) return print;
    if ((this.Amount ?? 0) > 0) return [DocumentActions.create_opposite, ...print];
    if (kind === chargeKind) return print;
    const onlySome = HistoryModuleOptions.Instance.HistoryList.AddCreateActionForSpecificLineKind;
    // With the setting on, an outgoing line of a kind outside repeatable loses create_without_doc
    // but keeps create_template_without_doc.
    const isRepeatable = !onlySome || repeatable.includes(kind);
    return [...(isRepeatable ? ['create_without_doc'] : []), 'create_template_without_doc', ...print];
  }
}

function describeProduct({ Info, Number, Title }: ProductBaseModel): string {
  return `${Title || Info} *${Number.slice(-4)}`;
}
