import { isNullOrUndefined } from 'corvane/core/utils/object.utils';

export interface AddressDto {
  postCode?: string;
  region?: string;
  city?: string;
  street?: string;
  house?: string;
  korpus?: string;
  building?: string;
  flat?: string;
  room?: string;
  planStruct?: string;
}

/** In the order in which an address is written. */
const parts = ['PostCode', 'Region', 'City', 'Street', 'House', 'Corpus', 'Building', 'Flat', 'Room', 'PlanStruct'] as const;

/** Whole words only, and no `\b`, which knows Latin letters alone: the "к" of "Парк Победы" is no "корпус". */
const prefix = /\s*(?<![\p{L}\p{N}])(?:ул|г|корпус|к)[.\s]\s?/giu;

/** A postal address in parts, without the abbreviations that people write before their names. */
export class Address {
  PostCode?: string;
  Region?: string;
  City?: string;
  Street?: string;
  House?: string;
  Corpus?: string;
  Building?: string;
  Flat?: string;
  Room?: string;
  PlanStruct?: string;

  constructor(record?: AddressDto | null) {
    const set = (part: (typeof parts)[number], value: string | null | undefined, clean = (text: string) => text) => {
      if (!isNullOrUndefined(value)) this[part] = clean(String(value));
    };
    set('PostCode', record?.postCode);
    set('Region', record?.region);
    set('City', record?.city, removePrefixes);
    set('Street', record?.street, removePrefixes);
    set('House', record?.house, takeNumber);
    set('Corpus', record?.korpus, removePrefixes);
    set('Building', record?.building);
    set('Flat', record?.flat, takeNumber);
    set('Room', record?.room);
    set('PlanStruct', record?.planStruct);
  }

  /** With `isReturnUndefinedIfEmpty`, an address without any value yields `undefined`. */
  toString(): string;
  toString(isReturnUndefinedIfEmpty?: boolean): string | undefined;
  toString(isReturnUndefinedIfEmpty = false): string | undefined {
    return this._join(this._values, isReturnUndefinedIfEmpty);
  }

  /** As `toString`, but without empty parts. */
  toViewString(): string;
  toViewString(isReturnUndefinedIfEmpty?: boolean): string | undefined;
  toViewString(isReturnUndefinedIfEmpty = false): string | undefined {
    return this._join(this._values.filter(Boolean), isReturnUndefinedIfEmpty);
  }

  private get _values(): string[] {
    return parts.map((part) => this[part]).filter((value) => value !== undefined);
  }

  private _join(values: string[], isReturnUndefinedIfEmpty: boolean): string | undefined {
    return isReturnUndefinedIfEmpty && !values.some(Boolean) ? undefined : values.join(', ');
  }
}

function removePrefixes(text: string): string {
  // Between two words a space stays.
  return text.replace(prefix, (found, offset: number) =>
    offset > 0 && offset + found.length < text.length && /^\s/.test(found) ? ' ' : '',
  );
}

function takeNumber(text: string): string {
  return /[\d\s/]+/.exec(text)?.[0] ?? text;
}
