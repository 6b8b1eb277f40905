import { PartPlace, replacePart } from './replace-part';

/** What a form itself writes into a purpose, beside the user's words. */
export type WrittenPart = 'nds' | 'kvo' | 'cashback' | 'collected' | 'transfer';

/** A purpose, as its form holds it. */
interface PurposeText {
  Description: string;
}

/** Remembers what a form has written into its purpose: a part is replaced when its source changes, and the user's words stay. */
export class WrittenParts {
  private readonly _parts = new Map<WrittenPart, string>();

  constructor(private readonly _purpose: PurposeText) {}

  get(name: WrittenPart): string {
    return this._parts.get(name) ?? '';
  }

  /** A part that a document's purpose came with. */
  remember(name: WrittenPart, part: string): void {
    this._parts.set(name, part);
  }

  /** Puts a part in the place of the one that the form wrote before, or where `place` says. */
  write(name: WrittenPart, part: string, place: PartPlace): void {
    const former = this.get(name);
    if (part === former) return;
    this._parts.set(name, part);
    this._purpose.Description = replacePart(this._purpose.Description, former, part, place);
  }

  /** The purpose without them. */
  takeOff(text = this._purpose.Description): string {
    return [...this._parts.values()].reduce((rest, part) => rest.replace(part, ''), text).trim();
  }
}
