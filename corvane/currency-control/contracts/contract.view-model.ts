/*
 * Adds to a contract what a list or a page shows: whether it passes the filter, the buttons of its
 * menu and the rows of its details. The constructor copies the given model into itself, then
 * setActions() picks the action codes from the contract's state and turns them into buttons. The
 * buttons are a snapshot: after a later change of IsOpened, DpNum, ContrEndDate or AllDocuments,
 * setActions() must run again.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { ContractModel } from './contract.model';
import type { DealPassModel } from './deal-pass.model';

/** The actions for a contract. `info` opens it, `toExpiredList` opens the archive. */
export type ContractAction =
  | 'info'
  | 'toExpiredList'
  | 'currency-request'
  | 'pay'
  | 'curr'
  | 'conf'
  | 'change'
  | 'arbitrary-doc'
  | 'spd-request'
  | 'remove'
  | 'load-docs';

const actions: Partial<Record<ContractAction, { title: string; style: string }>> = {
  'currency-request': { title: 'Запросить ведомость', style: 'currency-request' },
  pay: { title: 'Создать платеж', style: 'plus' },
  curr: { title: 'Сведения о валютных операциях', style: 'curr-info' },
  conf: { title: 'Справка о подтверждающих документах', style: 'currency-help' },
  change: { title: 'Внести изменения', style: 'edit' },
  'arbitrary-doc': { title: 'Написать в Валютный контроль', style: 'arbitrary-doc' },
  'spd-request': { title: 'Запрос на заполнение СПД', style: 'spd-request' },
  remove: { title: 'Снять с учета', style: 'remove' },
  'load-docs': { title: 'Скачать все документы', style: 'statement' },
};

/**
 * The order here is the order of the buttons.
 */
const ofRegistered: ContractAction[] = ['pay', 'curr', 'conf', 'change', 'arbitrary-doc', 'spd-request', 'remove', 'load-docs'];

/** A contract in a list or on its page, with its actions. */
export class ContractViewModel extends ContractModel {
  Visible = true;
  Actions: ButtonViewModel[] = [];

  constructor(
    contract: DealPassModel,
    /** The bank provides statements of bank control. */
    public LockVBK = false,
  ) {
    super();
    // Must come after super() and the field initializers, which would otherwise overwrite the
    // copied values with their defaults. The copy is shallow, so Documents, AllDocuments and
    // PaymentDealPass are the same arrays as in the source.
    Object.assign(this, contract);
    this.setActions();
  }

  static prepareData(contracts: DealPassModel[], lockVBK = false): ContractViewModel[] {
    return contracts.map((contract) => new ContractViewModel(contract, lockVBK));
  }

  setActions(): void {
    // Doesn't depend on the end date: with LockVBK, a deregistered contract that has a number gets
    // the statement request and then `change`.
    const statement: ContractAction[] = this.LockVBK && this.DpNum ? ['currency-request'] : [];
    this.Actions = [...statement, ...this._getActions()].map((action) => {
      const { style, title } = actions[action] ?? { style: '', title: '' };
      // Of the contracts that aren't open, only those without DpNum and ContrEndDate get
      // `arbitrary-doc`, so only they show the other caption.
      const isArchived = action === 'arbitrary-doc' && !this.IsOpened;
      const caption = isArchived ? 'Отправить произвольный документ' : title;
      const isDisabled = action === 'load-docs' && !this.AllDocuments.length;
      return new ButtonViewModel(action, caption, 0, `popupMenu__item_${style}`, isDisabled);
    });
  }

  getContrartDetails(): HistoryItemDetailRowViewModel[] {
    const row = (title: string, body: unknown, type?: HistoryItemDetailTypes) => new HistoryItemDetailRowViewModel({ title, body, type });
    // An amount of 0 leads to the text about a contract without a sum, not to a money row.
    const amount = parseNumber(this.ContractAmount);
    return [
      ...(this.DpNum ? [row('Уникальный номер контракта', this.DpNumWithMask)] : []),
      row('Номер контракта', `№ ${this.ContrNum}`),
      row('Контрагент', this.CorrName),
      row('Страна', this.CorrCountry),
      row('Дата подписания контракта', formatDateTostring(this.ContrDate)),
      row('Дата завершения договора', this.CloseDateString),
      amount > 0
        ? row('Сумма договора', { amount, currencyISO: this.Currency }, HistoryItemDetailTypes.Money)
        : row('Сумма договора', 'Контракт без суммы'),
      row('Валюта', this.Currency),
      ...(this.Codes ? [row('Коды валютных операций', this.Codes)] : []),
      row('Дата снятия контракта с учета', formatDateTostring(this.ContrEndDate)),
    ];
  }

  /**
   * ContrEndDate is checked first and outweighs IsOpened. Without an end date, an open contract
   * with a number gets all eight actions of ofRegistered, and a closed one with a number gets
   * `change` and `remove`.
   */
  private _getActions(): ContractAction[] {
    if (this.ContrEndDate) return ['change'];
    if (this.IsOpened) return this.DpNum ? ofRegistered : ['arbitrary-doc'];
    return this.DpNum ? ['change', 'remove'] : ['arbitrary-doc'];
  }
}
