/*
 * Turns a filter expression into a function that tests one record. The text is split into tokens,
 * which the reader consumes from left to right through one shared position, `_next`; each level of
 * the grammar returns a closure built from those of the level below. The expression is thus parsed
 * once, and a malformed one is refused with status 400 before any record is tested.
 */
import { refuse } from './feature';

type Value = string | number | boolean;
type Row = Readonly<Record<string, unknown>>;
type Test = (record: Row) => boolean;

/**
 * The sticky flag makes each match begin where the last one ended, so an unknown character fails
 * instead of being skipped. Signs of two characters stand before single ones, or `<=` would be
 * read as `<` and `=`.
 */
const tokenPattern = /\s*(?:'((?:[^']|'')*)'|(-?\d+(?:\.\d+)?)(?![\w.])|(\w+)|(<>|>=|<=|[=<>(),]))/y;

interface Token {
  kind: 'text' | 'number' | 'word' | 'sign';
  value: string;
}

/**
 * Parses the app's filter expressions: conditions (`=`, `<>`, `<`, `>`, `<=`, `>=`, `in`, `like`) with `and`, `or` and parentheses. Texts
 * are in single quotes, and quotes within them are doubled. Anything else and unknown fields are refused.
 */
export function readFilter(expression: string | undefined, fields: readonly string[]): Test {
  return expression ? new FilterReader(expression, fields).read() : () => true;
}

class FilterReader {
  private readonly _tokens: Token[];
  private _next = 0;

  constructor(
    private readonly _expression: string,
    private readonly _fields: readonly string[],
  ) {
    this._tokens = this._split();
  }

  read(): Test {
    const test = this._readAny();
    // Tokens left over, such as a stray `)`, refuse the whole expression.
    return this._next === this._tokens.length ? test : this._refuse();
  }

  /**
   * `or` binds looser than `and`: `a = 1 or b = 2 and c = 3` passes a record with a = 1 whatever
   * its b and c.
   */
  private _readAny(): Test {
    const tests = [this._readAll()];
    while (this._takes('or')) tests.push(this._readAll());
    return (record) => tests.some((test) => test(record));
  }

  private _readAll(): Test {
    const tests = [this._readOne()];
    while (this._takes('and')) tests.push(this._readOne());
    return (record) => tests.every((test) => test(record));
  }

  private _readOne(): Test {
    if (!this._takes('(')) return this._readCondition();
    const test = this._readAny();
    return this._takes(')') ? test : this._refuse();
  }

  private _readCondition(): Test {
    const field = this._take('word');
    if (!this._fields.includes(field)) this._refuse(`: поля ${field} нет`);
    if (this._takes('in')) return this._readIn(field);
    if (this._takes('like')) return this._readLike(field);

    const sign = this._take('sign');
    const value = this._readValue();
    const compare = comparisons[sign] ?? this._refuse();
    // An absent field gives NaN against any value but an empty text, and NaN passes only `<>`.
    return (record) => compare(order(record[field], value));
  }

  private _readIn(field: string): Test {
    const hasList = this._takes('(');
    const values = [this._readValue()];
    while (hasList && this._takes(',')) values.push(this._readValue());
    if (hasList && !this._takes(')')) this._refuse();
    return (record) => values.some((value) => order(record[field], value) === 0);
  }

  private _readLike(field: string): Test {
    // `'ab%cd%ef'` gives `ab` as first, `cd` as rest and `ef` as last; `abxcdef` passes, as `cd`
    // ends at 5 and `ef` starts there. Without `%` there is no last part, and the texts must be
    // equal.
    const [first, ...rest] = this._take('text').toLowerCase().split('%');
    const last = rest.pop();
    return (record) => {
      const text = String(record[field] ?? '').toLowerCase();
      if (last === undefined) return text === first;
      if (!text.startsWith(first)) return false;
      let position = first.length;
      for (const part of rest) {
        const found = text.indexOf(part, position);
        if (found < 0) return false;
        position = found + part.length;
      }
      // The end mustn't overlap what has already matched: `ab%b` rejects `ab`, since 2 - 1 is less
      // than 2.
      return text.length - last.length >= position && text.endsWith(last);
    };
  }

  private _readValue(): Value {
    const token = this._tokens[this._next++];
    if (token?.kind === 'text') return token.value;
    if (token?.kind === 'number') return Number(token.value);
    if (token?.kind === 'word' && /^(true|false)$/i.test(token.value)) return token.value.toLowerCase() === 'true';
    return this._refuse();
  }

  /** Skips the word or sign if it comes next. */
  private _takes(expected: string): boolean {
    const token = this._tokens[this._next];
    // A quoted `'and'` is of kind text, so it never counts as an operator.
    const isNext = (token?.kind === 'word' || token?.kind === 'sign') && token.value.toLowerCase() === expected;
    if (isNext) this._next++;
    return isNext;
  }

  private _take(kind: Token['kind']): string {
    const token = this._tokens[this._next++];
    return token?.kind === kind ? token.value : this._refuse();
  }

  private _split(): Token[] {
    // The pattern needs a token after spaces, so trailing ones would be refused.
    const text = this._expression.trimEnd();
    const tokens: Token[] = [];
    // The pattern is shared by all readers and keeps its position after a successful match.
    tokenPattern.lastIndex = 0;
    while (tokenPattern.lastIndex < text.length) {
      const [, quoted, number, word, sign] = tokenPattern.exec(text) ?? this._refuse();
      if (quoted !== undefined) tokens.push({ kind: 'text', value: quoted.replaceAll("''", "'") });
      else if (number !== undefined) tokens.push({ kind: 'number', value: number });
      else if (word !== undefined) tokens.push({ kind: 'word', value: word });
      else tokens.push({ kind: 'sign', value: sign });
    }
    return tokens;
  }

  private _refuse(reason = ''): never {
    return refuse(400, 4000, `Неверное условие отбора${reason}`);
  }
}

const comparisons: Record<string, ((order: number) => boolean) | undefined> = {
  '=': (order) => order === 0,
  '<>': (order) => order !== 0,
  '<': (order) => order < 0,
  '>': (order) => order > 0,
  '<=': (order) => order <= 0,
  '>=': (order) => order >= 0,
};

/**
 * Returns a number below, equal to or above 0, or NaN if the values can't be compared. The app quotes only some of its numbers and flags.
 */
function order(field: unknown, value: Value): number {
  if (field === undefined || field === null || field === '') return value === '' ? 0 : NaN;
  const [one, other] = [String(field), String(value)];
  const difference = Number(one) - Number(other);
  // Longer numbers, such as those of accounts, would lose their last digits.
  const isExact = Math.max(one.length, other.length) <= 15;
  // `10` is thus above `9`, though as text it would be below. An empty value is excluded because
  // `Number('')` is 0 and would equal a field of 0.
  if (isExact && !Number.isNaN(difference) && value !== '') return difference;
  return one === other ? 0 : one < other ? -1 : 1;
}
