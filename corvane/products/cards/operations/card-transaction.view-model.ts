/*
 * Builds everything that the details of one operation show, in a single pass through the
 * constructor. Plain fields are copied, amounts and dates are converted, and the note selects both
 * the transaction type and the table that makes the detail rows. Nothing is computed again later,
 * so a changed operation needs a new view model.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/ru';

import { Constants } from 'corvane/core/utils/constants';
import { getDateLanguage } from 'corvane/core/utils/date-names';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CardOperationDto, noNote } from './card-operation.dto';
import { CardTransactionType, getTransactionKind } from './card-transaction-kinds';
import { CardTransactionParam } from './card-transaction-param';

/** All details of a card operation. */
export class CardTransactionViewModel {
  accNum?: string;
  cardNum?: string;
  direction: string;
  docRef: string;
  mcc?: string;
  mccCategory?: string;
  merchant?: string;
  note?: string;
  purpose?: string;
  statusLocale?: string;
  /**
   * Kept as the bank sends it, unlike `sum`, which is parsed from another field, summaDoc.
   */
  sumDocNt?: number | string;
  sum: number;
  currency?: string;
  comissCur?: string;
  sumSign: '-' | '+';
  status: string;
  date: string;
  category?: string;
  logoUrl?: string;
  params: CardTransactionParam[];
  transactionType?: CardTransactionType;

  constructor(operation: CardOperationDto) {
    this.accNum = operation.accNum;
    this.cardNum = operation.cardNum;
    this.direction = operation.direction;
    this.docRef = operation.docRef;
    this.mcc = operation.mcc;
    this.mccCategory = operation.mccCategory;
    this.merchant = operation.merchant;
    this.note = operation.note;
    this.purpose = operation.purpose;
    this.statusLocale = operation.statusLocale;
    this.sumDocNt = operation.summaDocNt;
    this.sum = parseNumber(operation.summaDoc);
    this.currency = Constants.BaseCode[operation.summaDocCur ?? ''];
    this.comissCur = Constants.BaseCode[operation.comissCur ?? ''];
    this.sumSign = operation.direction === 'D' ? '-' : '+';
    this.status = operation.status.toLowerCase();
    // Includes the time, which the rows of the history leave out.
    this.date = dayjs(operation.dtime).locale(getDateLanguage()).format('D MMMM YYYY HH:mm');
    this.category = getCategory(operation);
    // An empty logo leaves logoUrl undefined.
    if (operation.logo) this.logoUrl = operation.logo;
    const { table, type } = getTransactionKind(operation);
    this.transactionType = type;
    // Shortens the numbers in a copy, so the rows show the last five characters, '23456' for
    // '1234567890123456', while this.cardNum and the given operation keep the full value. A
    // missing receiver's card stays undefined, and its row is left out.
    this.params = table({ ...operation, cardNum: shorten(operation.cardNum), receiverCard: shorten(operation.receiverCard) });
  }
}

function getCategory({ mcc, mccCategory, note, purpose }: CardOperationDto): string | undefined {
  if (note !== noNote) return note;
  // The category 'Cafe' with the code '1234' gives 'Cafe • MCC 1234'. Without a category the
  // purpose of the payment takes its place.
  return mccCategory ? `${mccCategory} • MCC ${mcc ?? ''}` : purpose;
}

/** Keeps only the last characters of a card number. */
function shorten(card?: string): string | undefined {
  return card?.slice(-5);
}
