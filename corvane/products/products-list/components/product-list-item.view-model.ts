import dayjs from 'dayjs';

import { Money } from 'corvane/core/models/money';
import { getBankNow, getBankToday } from 'corvane/core/utils/calendar.utils';
import { getCountForms } from 'corvane/core/utils/string.utils';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductContextMenuItemCorporateViewModel } from './product-context-menu-item-corporate.view-model';
import { ProductContextMenuItemViewModel } from './product-context-menu-item.view-model';

export interface RemainedDays {
  amount: number;
  /** The word "days" in the form that fits the amount. */
  caption: string;
}

/** A text with placeholders and their values. */
export interface DepositTerm {
  text: string;
  params: Record<string, string | number>;
}

const day = 86_400_000;

/** A product in a list. */
export class ProductListItemViewModel<TModel extends ProductBaseModel = ProductBaseModel> {
  Id: string;
  /** The id of the company that owns the product. */
  ClientId?: string;
  Type: string;
  Title: string;
  Number: string;
  Balance: Money;
  RawEndDate?: Date;
  /** The whole months since the opening of a deposit, and its term in months. */
  PastMonths?: number;
  PeriodInMonths?: number;
  RemainedDays?: RemainedDays;

  private _menu?: { actions: string[]; allowed: string[]; items: ProductContextMenuItemViewModel[] };

  constructor(readonly Model: TModel) {
    this.Id = Model.Id;
    this.ClientId = Model.clientId;
    this.Type = Model.Type;
    this.Title = Model.Alias || Model.Title;
    this.Number = Model.Number;
    this.Balance = new Money(Model.Balance, Model.Currency);
    this.RawEndDate = Model.EndDate;
    if (Model instanceof DepositModel) this._readTerm(Model);
    // Count up to the end of the day, like the product's own page.
    this.RemainedDays = this.getRemainedDays(this.RawEndDate && dayjs(this.RawEndDate).endOf('day').toDate());
  }

  /** The menu entries for those of the actions that the product allows. */
  getFilteredActions(actions: string[]): ProductContextMenuItemViewModel[] {
    return actions
      .filter((action) => this.Model.AvaibleActions.includes(action))
      .map((action) => ProductContextMenuItemCorporateViewModel.createModel(action));
  }

  /** The same for templates. The entries are cached, as templates call this at every change detection. */
  getMenu(actions: string[]): ProductContextMenuItemViewModel[] {
    const { AvaibleActions } = this.Model;
    if (this._menu?.actions !== actions || this._menu.allowed !== AvaibleActions)
      this._menu = { actions, allowed: AvaibleActions, items: this.getFilteredActions(actions) };
    return this._menu.items;
  }

  /** The passed part of a deposit's term, or in its last month the remaining days. */
  getDepositDateCaption(): string | undefined {
    const term = this.getDepositTerm();
    return term?.text.replace(/{{(\w+)}}/g, (_, name: string) => String(term.params[name]));
  }

  /** The same as a text for translation. */
  getDepositTerm(): DepositTerm | undefined {
    const { PastMonths, PeriodInMonths, RemainedDays } = this;
    if (PastMonths === undefined || PeriodInMonths === undefined) return undefined;
    if (PastMonths < PeriodInMonths - 1)
      return { text: 'Прошло {{past}} из {{period}} мес.', params: { past: PastMonths, period: PeriodInMonths } };
    return RemainedDays && { text: 'Осталось {{amount}} {{caption}}', params: { ...RemainedDays } };
  }

  getRemainedDays(date?: Date | null): RemainedDays | undefined {
    if (!date) return undefined;
    const amount = Math.trunc((date.getTime() - getBankNow().getTime()) / day) + 0; // never -0
    return amount < 0 ? undefined : { amount, caption: getCountForms(amount, ['день', 'дня', 'дней']) };
  }

  getNumberBySpacedBlocks({ Number }: { Number: string }): string {
    return Number && Number.replace(/.{1,4}/g, '$& ');
  }

  private _readTerm({ CloseDate, DepositBeginDate, DepositEndDate }: DepositModel): void {
    this.RawEndDate = DepositEndDate ?? CloseDate ?? this.RawEndDate;
    if (!DepositBeginDate || !this.RawEndDate) return;
    this.PastMonths = dayjs(getBankToday()).diff(dayjs(DepositBeginDate).startOf('day'), 'month');
    this.PeriodInMonths = dayjs(this.RawEndDate).diff(DepositBeginDate, 'month');
  }
}
