/*
 * Prepares the details of one deposit as ready texts and as a table with two categories, the
 * conditions and the rights. The constructor does this once: it parses the dates, formats the
 * fields and then builds the table from them. The parsed dates are kept for counting days, while
 * the public fields hold the texts. Values such as the interest rate and the model come from the
 * base class.
 */
import dayjs from 'dayjs';

import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { getDateLanguage } from 'corvane/core/utils/date-names';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { numberSeparator, toPercent } from 'corvane/core/utils/number.utils';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositDetailsViewModel } from './deposit-details.view-model';

export interface DepositInfoItem {
  /** The caption. */
  text: string;
  value: string;
  /** Only the caption is shown. */
  hide?: boolean;
}

export interface DepositInfoCategory {
  items: DepositInfoItem[];
}

/**
 * In the rows with a date, the value is calculated from the field named in `title`, not equal to
 * it.
 */
export interface EarlyTerminationItem extends DepositInfoItem {
  /** The field of the deposit that contains the value. */
  title: keyof DepositModel;
}

/** All details of a deposit. */
export class DepositDetailsCustomViewModel extends DepositDetailsViewModel {
  readonly IsProlongAuto: boolean;
  readonly ToDay: string;
  readonly OpenDate: string;
  readonly CloseDate: string;
  readonly FormattedBalance: string;
  readonly FormattedInterestRate: string;
  readonly AmountDepositOnEnd: string;
  readonly DepositInfoTable: DepositInfoCategory[];

  /**
   * Null when there is no usable date; the rows that count days from it are then left out.
   */
  private readonly _openDate: Date | null;
  private readonly _closeDate: Date | null;

  constructor(deposit: DepositModel) {
    super(deposit);
    this._openDate = parseDate(deposit.OpenDate);
    this._closeDate = parseDate(deposit.CloseDate);
    this.IsProlongAuto = deposit.IsProlongAuto;
    // Today is written without the year, the opening and closing dates with it.
    this.ToDay = toDay(getBankToday(), false);
    this.OpenDate = toDay(this._openDate, true);
    this.CloseDate = toDay(this._closeDate, true);
    this.FormattedBalance = amountToPrintable(deposit.Balance, deposit.Currency);
    this.FormattedInterestRate = `${numberSeparator(this.InterestRate)}%`;
    // Only a missing amount gives an empty text, which removes its row from the table. An amount
    // of 0 is still formatted.
    this.AmountDepositOnEnd = deposit.AmountDepositOnEnd === undefined ? '' : numberSeparator(deposit.AmountDepositOnEnd);
    // Must stay last, as the table copies the texts set above and would otherwise contain
    // undefined.
    this.DepositInfoTable = this.createDepositInfoTable();
  }

  /**
   * Creates the base view models, so a list of deposits doesn't build the table for each one.
   */
  static prepareData(deposits: DepositModel[]): DepositDetailsViewModel[] {
    return deposits.map((deposit) => new DepositDetailsViewModel(deposit));
  }

  createDepositInfoTable(): DepositInfoCategory[] {
    const { DepositIsMove, DepositIsRemove } = this.Model;
    const yesOrNo = (flag: boolean) => (flag ? 'Да' : 'Нет');
    const conditions = [
      { text: 'Баланс на сегодня', value: this.FormattedBalance },
      { text: 'Процентная ставка', value: this.FormattedInterestRate },
      { text: 'Дата открытия', value: this.OpenDate },
      { text: 'Дата возврата', value: this.CloseDate },
      { text: 'Сумма в конце срока', value: this.AmountDepositOnEnd },
    ];
    const rights = [
      { text: 'Автоматическое продление', value: yesOrNo(this.IsProlongAuto) },
      { text: 'Пополнение', value: yesOrNo(DepositIsMove) },
      { text: 'Частичное снятие', value: yesOrNo(DepositIsRemove) },
      ...this.getEarlyTerminationData(),
    ];
    // Conditions with an empty text are left out. The rights need no such filter: the yes-or-no
    // rows always have a text, and the optional ones are filtered by their own method.
    return [{ items: conditions.filter(({ value }) => value) }, { items: rights }];
  }

  /** The terms of an early closing, and the last day for a top-up. */
  getEarlyTerminationData(): EarlyTerminationItem[] {
    const { DepositIsMove, IsEarlyTermination, RateEarlyTermination, ReplenishmentDaysCount, TerminationDaysCount } = this.Model;
    // Each `&&` chain gives either a row or its first falsy value, which is why the type allows 0
    // and an empty text. A rate or a number of days equal to 0 therefore gives no row. Opened on
    // 01.03.2026 with 30 days for termination, a deposit shows 31.03.2026; closing on 31.12.2026
    // with 30 days for replenishment, it shows 01.12.2026.
    const rows: (EarlyTerminationItem | '' | 0 | false | null | undefined)[] = [
      { text: 'Расторжение разрешено', title: 'IsEarlyTermination', value: IsEarlyTermination ? 'Да' : 'Нет' },
      RateEarlyTermination && {
        text: 'Ставка при досрочном расторжении',
        title: 'RateEarlyTermination',
        value: toPercent(RateEarlyTermination),
      },
      IsEarlyTermination &&
        this._openDate &&
        TerminationDaysCount && {
          text: 'Депозит можно расторгнуть с',
          title: 'OpenDate',
          value: dayjs(this._openDate).add(TerminationDaysCount, 'day').format('DD.MM.YYYY'),
        },
      DepositIsMove &&
        this._closeDate &&
        ReplenishmentDaysCount && {
          text: 'Депозит можно пополнить до',
          title: 'CloseDate',
          value: dayjs(this._closeDate).subtract(ReplenishmentDaysCount, 'day').format('DD.MM.YYYY'),
        },
    ];
    // Drops the falsy values left by terms that don't apply. The first row is always present, so
    // the result is never empty.
    return rows.filter((row) => !!row);
  }
}

/** Only Russian month names are written in lower case. */
function toDay(date: Date | null, withYear: boolean): string {
  const day = formatDateString(date, false, withYear);
  return getDateLanguage() === 'ru' ? day.toLowerCase() : day;
}
