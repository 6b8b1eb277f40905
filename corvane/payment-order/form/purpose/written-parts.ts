import { PartPlace, replacePart } from './replace-part';

/** The parts that a form writes into the purpose, besides the user's own text. */
export type WrittenPart = 'nds' | 'kvo' | 'cashback' | 'collected' | 'transfer';

/** The form's field with the purpose. */
interface PurposeText {
  Description: string;
}

/** Remembers the parts that a form has written into the purpose, so that it can replace them and keep the user's text. */
export class WrittenParts {
  private readonly _parts = new Map<WrittenPart, string>();

  constructor(private readonly _purpose: PurposeText) {}

  get(name: WrittenPart): string {
    return this._parts.get(name) ?? '';
  }

  /** Remembers a part that the opened document's purpose already contains. */
  remember(name: WrittenPart, part: string): void {
    this._parts.set(name, part);
  }

  /** Replaces the former part, or inserts the new one where `place` decides. */
  write(name: WrittenPart, part: string, place: PartPlace): void {
    const former = this.get(name);
    if (part === former) return;
    this._parts.set(name, part);
    this._purpose.Description = replacePart(this._purpose.Description, former, part, place);
  }

  /** The purpose without these parts. */
  takeOff(text = this._purpose.Description): string {
    return [...this._parts.values()].reduce((rest, part) => rest.replace(part, ''), text).trim();
  }
}
