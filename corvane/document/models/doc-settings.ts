import { assertArray } from 'corvane/core/utils/array.utils';

export interface DocSettingDto {
  name: string;
  value?: string;
}

/** What the bank has set for a type of documents. */
export class DocSettings {
  LimitAmount?: number;

  private readonly _values: Map<string, string | undefined>;

  constructor(settings?: DocSettingDto | DocSettingDto[] | null) {
    this._values = new Map(assertArray<DocSettingDto>(settings).map(({ name, value }) => [name, value]));
    const limit = parseFloat(this.get('limitAmount') ?? '');
    if (!Number.isNaN(limit)) this.LimitAmount = limit;
  }

  get(name: string): string | undefined {
    return this._values.get(name);
  }
}
