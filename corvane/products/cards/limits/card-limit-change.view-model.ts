import { merge, startWith, takeUntil } from 'rxjs';

import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SliderControlViewModel } from 'corvane/form-controls/view-models/slider-control.view-model';
import { SliderModeEnum } from 'corvane/form-controls/view-models/slider-mode.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { DocumentCardLimitChangeModel } from '../claims/document-card-limit-change.model';
import { CardLimitFilter, CardLimitType } from '../enums/card-limits.enums';
import { formatCardNumber } from '../card-number';
import { CardLimitFilterToNumber } from './card-limit-filter-to-number';
import { CardLimitAmounts, CardLimitViewModel, dayAboveMonth, findAccountObstacle, noLimit } from './card-limit.view-model';

type LimitName = 'DayLimit' | 'MonthLimit';

const limitNames: LimitName[] = ['DayLimit', 'MonthLimit'];
const step = 1000;
/** Used when the bank doesn't send the card's usual limit. */
const usualLimit = 100_000;
/** A limit can be raised to at most this many times the usual one. */
const mostTimes = 10;

/** The form to change one limit of a card. */
export class CardLimitChangeViewModel extends DocumentCreateFormViewModel<DocumentCardLimitChangeModel, LimitName> {
  LimitType?: CardLimitFilter;
  CardId = '';
  /** Contains only the limit that is being changed. */
  Limits: CardLimitViewModel[] = [];
  CardHolder = '';
  CardNumber = '';
  LimitName = '';
  HasError = false;
  ErrorMessage = '';
  LimitsChanged = false;

  private _currency = '';
  private _all: CardLimitViewModel[] = [];
  /** The periods without a limit for which the user hasn't entered one. */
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

  /** Fills the form with the present limit. `all` contains the limits of the card and of its account. */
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

  /** True when the period of this field has no limit. */
  isFree({ Name: name }: FormControlViewModel): boolean {
    return this._free.includes(name as LimitName);
  }

  /** Adds a limit to a period without one. The field proposes the bank's usual limit. */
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
      // A typed limit applies to the ruble; only the handle goes by thousands.
      const config = { min: 0, max, step, needDelimiter: true, mode: SliderModeEnum.Isolated };
      const options = { label, currency: this._currency, required: true };
      return new SliderControlViewModel(name, Math.min(value, max), options, config);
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
    // A period without a limit isn't compared with the account's limit.
    const [newDay, newMonth] = [day, month].map((amount) => (amount === noLimit ? undefined : amount));
    this.ErrorMessage = isDayAboveMonth ? dayAboveMonth : isCash ? findAccountObstacle(this._all, this._currency, newDay, newMonth) : '';
    this.HasError = Boolean(this.ErrorMessage);
  }

  /** The limits for the day and for the month. */
  private _readPeriods(): (number | undefined)[] {
    return limitNames.map((name) => (this._free.includes(name) ? noLimit : this.getFormValue(name)));
  }
}

function getUsual({ max, prevMaxAmount, stdAmount }: CardLimitAmounts): number {
  return [stdAmount, prevMaxAmount, max].find((amount) => amount && amount !== noLimit) ?? usualLimit;
}

/** The maximum of the slider. */
function getMost(amounts: CardLimitAmounts): number {
  return Math.max(getUsual(amounts) * mostTimes, amounts.max === noLimit ? 0 : amounts.max);
}
