import { merge, startWith, takeUntil } from 'rxjs';

import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SliderControlViewModel } from 'corvane/form-controls/view-models/slider-control.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { DocumentCardLimitChangeModel } from '../claims/document-card-limit-change.model';
import { CardLimitFilter, CardLimitType } from '../enums/card-limits.enums';
import { formatCardNumber } from '../card-number';
import { CardLimitFilterToNumber } from './card-limit-filter-to-number';
import { CardLimitAmounts, CardLimitViewModel, dayAboveMonth, findAccountObstacle, noLimit } from './card-limit.view-model';

type LimitName = 'DayLimit' | 'MonthLimit';

const limitNames: LimitName[] = ['DayLimit', 'MonthLimit'];
const step = 1000;
/** For a card whose usual limit the bank doesn't tell. */
const usualLimit = 100_000;
/** The bank raises no limit above this many times the usual one. */
const mostTimes = 10;

/** Sets one limit of a card anew. */
export class CardLimitChangeViewModel extends DocumentCreateFormViewModel<DocumentCardLimitChangeModel, LimitName> {
  LimitType?: CardLimitFilter;
  CardId = '';
  /** The limit that is being changed, and no other. */
  Limits: CardLimitViewModel[] = [];
  CardHolder = '';
  CardNumber = '';
  LimitName = '';
  HasError = false;
  ErrorMessage = '';
  LimitsChanged = false;

  private _currency = '';
  private _all: CardLimitViewModel[] = [];
  /** The periods that have no limit, until the user wants one there. */
  private _free: LimitName[] = [];

  constructor() {
    super(DocumentTypes.card_limit_change_request, DocumentModules.rozuvoz, () => new DocumentCardLimitChangeModel());
  }

  get IsValid(): boolean {
    return this.Valid && !this.HasError && this.LimitsChanged;
  }

  private get _limit(): CardLimitViewModel | undefined {
    return this.Limits.find(({ Type: type }) => type === CardLimitType.Card);
  }

  /** The form opens with what holds now; `all` are the limits of the card and of its account. */
  setLimit(card: CardModel, limit: CardLimitViewModel, all: CardLimitViewModel[] = []): void {
    this.Limits = [limit];
    this._all = all;
    this.LimitType = limit.Key;
    this.LimitName = limit.Name;
    this.CardId = card.Id;
    this.CardHolder = card.CardHolder;
    this.CardNumber = formatCardNumber(card.CardNumber);
    this._currency = card.Currency;
    this._free = limitNames.filter((name) => limit[name]?.max === noLimit);
    this.initialize();
    merge(...this.Controls.map(({ ValueChanges }) => ValueChanges))
      .pipe(startWith(null), takeUntil(this.takeUntil$))
      .subscribe(() => this._compare());
  }

  /** Nothing limits the period of that field. */
  isFree({ Name: name }: FormControlViewModel): boolean {
    return this._free.includes(name as LimitName);
  }

  /** The user wants a limit where there is none: the field proposes the bank's usual one. */
  enterLimit({ Name: name }: FormControlViewModel): void {
    this._free = this._free.filter((free) => free !== name);
    this._compare();
  }

  override getControls(): FormControlViewModel[] {
    return limitNames.flatMap((name) => {
      const amounts = this._limit?.[name];
      if (!amounts) return [];
      const label = name === 'DayLimit' ? 'В день' : 'В месяц';
      const max = getMost(amounts);
      const value = amounts.max === noLimit ? getUsual(amounts) : amounts.max;
      const options = { label, currency: this._currency, required: true };
      return new SliderControlViewModel(name, Math.min(value, max), options, { min: 0, max, step, needDelimiter: true });
    });
  }

  override updateModel(claim: DocumentCardLimitChangeModel): void {
    const { DayLimit, MonthLimit } = this._limit ?? {};
    const [day, month] = this._readPeriods();
    claim.LimitType = CardLimitFilterToNumber(this.LimitType);
    claim.CardId = this.CardId;
    if (DayLimit) claim[day === DayLimit.max ? 'NoChangeDay' : 'MaxAmountDay'] = day;
    if (MonthLimit) claim[month === MonthLimit.max ? 'NoChangeMonth' : 'MaxAmountMonth'] = month;
  }

  private _compare(): void {
    const { DayLimit, MonthLimit } = this._limit ?? {};
    const [day, month] = this._readPeriods();
    this.LimitsChanged = (DayLimit && day !== DayLimit.max) || (MonthLimit && month !== MonthLimit.max) || false;
    const isDayAboveMonth = Boolean(DayLimit && MonthLimit && day !== noLimit && day! > month!);
    const isCash = this.LimitType === CardLimitFilter.AllCashUsagesCard;
    // A period without a limit of its own stays so.
    const [newDay, newMonth] = [day, month].map((amount) => (amount === noLimit ? undefined : amount));
    this.ErrorMessage = isDayAboveMonth ? dayAboveMonth : isCash ? findAccountObstacle(this._all, newDay, newMonth) : '';
    this.HasError = Boolean(this.ErrorMessage);
  }

  /** The day and the month. */
  private _readPeriods(): (number | undefined)[] {
    return limitNames.map((name) => (this._free.includes(name) ? noLimit : this.getFormValue(name)));
  }
}

function getUsual({ max, prevMaxAmount, stdAmount }: CardLimitAmounts): number {
  return [stdAmount, prevMaxAmount, max].find((amount) => amount && amount !== noLimit) ?? usualLimit;
}

/** Where the slider ends. */
function getMost(amounts: CardLimitAmounts): number {
  return Math.max(getUsual(amounts) * mostTimes, amounts.max === noLimit ? 0 : amounts.max);
}
