/*
 * Reads a text of options such as "A=1;C=2", writes a list of options as one text, and checks a
 * text before it is used. The static methods pass their work to one shared instance, which
 * setOptions replaces for all later static calls. parseOptions has no static form and needs an
 * instance.
 */
import { tryParseJson } from 'corvane/core/utils/string.utils';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

export interface OptionDividers {
  optionsGroupDevider: string;
  optionsTextValueDevider: string;
}

/** Converts the options of a choice to one text and back. */
export class OptionSerializer {
  private static _shared = new OptionSerializer(';', '=');

  constructor(
    private readonly _groupDivider: string,
    private readonly _textValueDivider: string,
  ) {}

  static setOptions({ optionsGroupDevider, optionsTextValueDevider }: OptionDividers): void {
    OptionSerializer._shared = new OptionSerializer(optionsGroupDevider, optionsTextValueDevider);
  }

  static serializeSelectOptions(options: SelectItemModel[]): string {
    return OptionSerializer._shared.serializeSelectOptions(options);
  }

  static validate(text: string): boolean {
    return OptionSerializer._shared.validate(text);
  }

  /** Parts that aren't options are left out. */
  parseOptions<T>(text: string, factory: (value: unknown, text: string) => T): T[] {
    if (!text) return [];
    // The parts are tested as texts, before parsing, so "A=0" stays, while "B", "=3" and "A=1=2"
    // are dropped.
    return text
      .split(this._groupDivider)
      .map((piece) => piece.split(this._textValueDivider))
      .filter((parts) => parts.length === 2 && parts.every(Boolean))
      .map(([name, value]) => factory(tryParseJson(value), name));
  }

  serializeSelectOptions(options: SelectItemModel[]): string {
    // JSON keeps the type of the value visible: the number 1 is written as 1, the text b in
    // quotes.
    return options.map(({ Name, Value }) => `${JSON.stringify(Value)}=${Name || ''}`).join(this._groupDivider);
  }

  /**
   * Stricter than parseOptions: one empty piece is enough to fail, so "A=1;" is refused here,
   * although parseOptions reads an option from it.
   */
  validate(text: string): boolean {
    if (!text) return true;
    return text.split(this._groupDivider).every((piece) => {
      const [name, value] = piece.split('=');
      return Boolean(name && value);
    });
  }
}
