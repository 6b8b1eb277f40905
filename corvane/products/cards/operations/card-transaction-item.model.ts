/*
 * Converts operations from the bank's list into the items that the history groups and shows.
 * Amounts, currency, status and dates are normalised once, while the item is filled. The day
 * caption is also the key for grouping, so its wording decides which operations stand together.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/ru';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { Constants } from 'corvane/core/utils/constants';
import { getDateLanguage } from 'corvane/core/utils/date-names';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CardOperationDto } from './card-operation.dto';

/**
 * Read by position: today first, then yesterday.
 */
const aliases = { ru: ['Сегодня', 'Вчера'], en: ['Today', 'Yesterday'] };

/** An operation in a card's history. */
export class CardTransactionItemModel {
  id = '';
  direction?: string;
  merchant?: string;
  note?: string;
  mccCategory?: string;
  summaDocNt = 0;
  summaDocCur?: string;
  status = '';
  /** The caption of its day. */
  groupDate = '';
  datetime = '';
  logoUrl?: string;
  rrn?: string;

  static prepareData(list?: CardOperationDto[] | null): CardTransactionItemModel[] {
    return (list ?? []).map((dto) => {
      const item = new CardTransactionItemModel();
      item.fromDto(dto);
      return item;
    });
  }

  fromDto(data: CardOperationDto): void {
    // The texts are made in the language of this moment; a later change of language doesn't alter
    // items already filled.
    const moment = dayjs(data.dtime).locale(getDateLanguage());
    this.id = data.docRef;
    this.direction = data.direction;
    this.merchant = data.merchant;
    this.note = data.note;
    this.mccCategory = data.mccCategory;
    this.summaDocNt = parseNumber(data.summaDocNt);
    this.summaDocCur = Constants.BaseCode[data.summaDocCur ?? ''];
    // Lower case lets the history row compare it with 'inprocess' however the bank writes it.
    this.status = data.status.toLowerCase();
    this.groupDate = describeDay(moment);
    this.datetime = moment.format('D MMMM YYYY');
    this.logoUrl = data.logo;
    this.rrn = data.rrn;
  }
}

/** Operations without a time have the time 00:00, which belongs to the day that begins then. */
function describeDay(moment: dayjs.Dayjs): string {
  const today = dayjs(getBankToday());
  const [todayAlias, yesterdayAlias] = aliases[getDateLanguage()];
  // If today starts at 00:00 on 10 March, 9 March 00:00 is yesterday and 8 March 23:59 gets no
  // alias. A later time than today also counts as today.
  const alias = !moment.isBefore(today) ? todayAlias : !moment.isBefore(today.subtract(1, 'day')) ? yesterdayAlias : '';
  // The year keeps 5 May of an earlier year out of the group for 5 May of this year.
  const date = moment.format(moment.isSame(today, 'year') ? 'D MMMM' : 'D MMMM YYYY');
  return alias ? `${alias}, ${date}` : date;
}
