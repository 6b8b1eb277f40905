import { Type } from '@angular/core';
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
import { CardLimitSignInfo, CardLimitSignInfoComponent } from './card-limit-sign-info.component';
import { CardLimitAmounts, CardLimitViewModel, dayAboveMonth, noLimit } from './card-limit.view-model';

type LimitName = 'DayLimit' | 'MonthLimit';

const step = 1000;
/** The bank raises no limit above this many times the usual one. */
const mostTimes = 10;

/** Sets one limit of a card anew. */
export class CardLimitChangeViewModel extends DocumentCreateFormViewModel<DocumentCardLimitChangeModel, LimitName> {
  override ShowSignInfo = true;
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

  constructor(signInfo: Type<CardLimitSignInfoComponent>) {
    super(DocumentTypes.card_limit_change_request, DocumentModules.rozuvoz, () => new DocumentCardLimitChangeModel());
    this.SignInfoComponent = signInfo;
  }

  get IsValid(): boolean {
    return this.Valid && !this.HasError && this.LimitsChanged;
  }

  private get _limit(): CardLimitViewModel | undefined {
    return this.Limits.find(({ Type: type }) => type === CardLimitType.Card);
  }

  /** The form opens with what holds now. */
  setLimit(card: CardModel, limit: CardLimitViewModel): void {
    this.Limits = [limit];
    this.LimitType = limit.Key;
    this.LimitName = limit.Name;
    this.CardId = card.Id;
    this.CardHolder = card.CardHolder;
    this.CardNumber = formatCardNumber(card.CardNumber);
    this._currency = card.Currency;
    this.initialize();
    merge(...this.Controls.map(({ ValueChanges }) => ValueChanges))
      .pipe(startWith(null), takeUntil(this.takeUntil$))
      .subscribe(() => this._compare());
  }

  override getControls(): FormControlViewModel[] {
    const { DayLimit, MonthLimit } = this._limit ?? {};
    const fields: [LimitName, string, CardLimitAmounts | undefined][] = [
      ['DayLimit', 'В день', DayLimit],
      ['MonthLimit', 'В месяц', MonthLimit],
    ];
    return fields.flatMap(([name, label, amounts]) => {
      if (!amounts) return [];
      const max = getMost(amounts);
      const options = { label, currency: this._currency, required: true };
      return new SliderControlViewModel(name, Math.min(amounts.max, max), options, { min: 0, max, step, needDelimiter: true });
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

  override getSignInfoData(): CardLimitSignInfo {
    const [dayLimit, monthLimit] = this._readPeriods().map((amount) => (amount === noLimit ? undefined : amount));
    return {
      holder: this.CardHolder,
      cardNumber: this.CardNumber,
      limitName: this.LimitName,
      dayLimit,
      monthLimit,
      currency: this._currency,
    };
  }

  private _compare(): void {
    const { DayLimit, MonthLimit } = this._limit ?? {};
    const [day, month] = this._readPeriods();
    this.LimitsChanged = (DayLimit && day !== DayLimit.max) || (MonthLimit && month !== MonthLimit.max) || false;
    this.HasError = Boolean(DayLimit && MonthLimit && day !== noLimit && day! > month!);
    this.ErrorMessage = this.HasError ? dayAboveMonth : '';
  }

  /** The day and the month. Where there is no limit, the slider stands at its end until the user moves it, be it back there. */
  private _readPeriods(): (number | undefined)[] {
    const { DayLimit, MonthLimit } = this._limit ?? {};
    const read = (name: LimitName, amounts?: CardLimitAmounts): number | undefined => {
      const value: number | undefined = this.getFormValue(name);
      const isFree = amounts?.max === noLimit && value === getMost(amounts) && !this.ControlsMap[name].Control.dirty;
      return isFree ? noLimit : value;
    };
    return [read('DayLimit', DayLimit), read('MonthLimit', MonthLimit)];
  }
}

/** Where the slider ends. */
function getMost({ max, stdAmount }: CardLimitAmounts): number {
  return Math.max((stdAmount || max) * mostTimes, max === noLimit ? 0 : max);
}
