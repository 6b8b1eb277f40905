import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDateOnlyString } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import type { StatementDto } from './statement.dto';
import { TransactionModel } from './transaction.model';

/** The balance of an account at the end of a day. */
export interface DayBalance {
  Date: Date | null;
  Amount: number;
}

/** The operations and balances of one account in a period. */
export class StatementModel {
  Id = '';
  /** The product's id. */
  AccId: string;
  Transactions: TransactionModel[] = [];
  OpeningBalance = 0;
  ClosingBalance = 0;
  CreditTurnover = 0;
  DebetTurnover = 0;
  /** Only for days with operations, and only if the balances were requested. */
  Balances: DayBalance[] = [];

  constructor(
    public DateRange: DateRangeModel,
    readonly Product: ProductBaseModel,
  ) {
    this.AccId = Product.Id;
  }

  fromDto(dto: StatementDto): void {
    this.Id = String(dto.id);
    this.OpeningBalance = parseNumber(dto.head_opening_balance);
    this.ClosingBalance = parseNumber(dto.head_closing_balance);
    this.CreditTurnover = parseNumber(dto.head_credit_turnover);
    this.DebetTurnover = parseNumber(dto.head_debet_turnover);
    this.Balances = assertArray(dto.balances).map(({ balance, date }) => ({
      Date: parseDateOnlyString(date),
      Amount: parseNumber(balance),
    }));
    this.Transactions = readLines(dto, this.Product);
  }
}

/** Converted lines are kept, as the list and the totals above it use the same answer, which may have thousands of lines. */
const knownLines = new WeakMap<StatementDto, { product: ProductBaseModel; lines: TransactionModel[] }>();

function readLines(dto: StatementDto, product: ProductBaseModel): TransactionModel[] {
  const known = knownLines.get(dto);
  if (known?.product === product) return known.lines;
  const lines = assertArray(dto.lines).map((line) => {
    const transaction = new TransactionModel(product);
    transaction.fromLine(line);
    return transaction;
  });
  knownLines.set(dto, { product, lines });
  return lines;
}
