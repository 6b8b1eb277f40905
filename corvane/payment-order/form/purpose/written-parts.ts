import { FormValue } from 'corvane/form-controls/view-models/form-value';

/** The parts that a form writes into the purpose, besides the user's own text. */
export type WrittenPart = 'nds' | 'kvo' | 'cashback' | 'collected' | 'transfer';

/** Decides where a new part is inserted. */
export type PartPlace = (text: string, part: string) => string;

export const atStart: PartPlace = (text, part) => part + text;
/** A phone's keyboard leaves a space behind the last word. */
export const atEnd: PartPlace = (text, part) => text.trimEnd() + part;

/** Takes these words out, with the brackets, the comma or the point that only they had. */
export function cutOut(text: string, words: string): string {
  const [before, ...rest] = text.split(words);
  const after = rest.join(words);
  if (/\(\s*$/.test(before) && /^\s*\)/.test(after)) return before.replace(/\s*\(\s*$/, '') + after.replace(/^\s*\)/, '');
  if (!before.trim()) return after.replace(/^[\s,;.]+/, '');
  if (/^\s*\./.test(after)) return before.replace(/[\s,;.]+$/, '') + after;
  return /^\s*(?:[,;]|$)/.test(after) ? before.replace(/[\s,;]+$/, '') + after : before + after;
}

/** The code of a currency operation, also one that the user has changed or cut in the purpose. */
const operationCode = /\{VO\d*\}?/;

interface PurposeForm {
  getFormValue(name: 'Description'): FormValue;
  setFormValue(name: 'Description', text: string, change: boolean, markAsTouched: boolean): void;
}

/** Remembers the parts that a form has written into the purpose, so that it can replace them and keep the user's text. */
export class WrittenParts {
  private readonly _parts = new Map<WrittenPart, string>();

  constructor(private readonly _form: PurposeForm) {}

  /** The whole purpose. */
  get text(): string {
    return this._form.getFormValue('Description') ?? '';
  }
  set text(text: string) {
    this._form.setFormValue('Description', text, true, false);
  }

  /** Where the user's own text begins. */
  get start(): number {
    const front = this.get('kvo') + this.get('cashback');
    return this.text.startsWith(front) ? front.length : 0;
  }

  get(name: WrittenPart): string {
    return this._parts.get(name) ?? '';
  }

  /** Whether the part still stands in the purpose. */
  has(name: WrittenPart): boolean {
    const part = this.get(name);
    return !!part && this.text.includes(part);
  }

  /** Remembers a part that the opened document's purpose already contains. */
  remember(name: WrittenPart, part: string): void {
    this._parts.set(name, part);
  }

  /** Replaces the former part. If the purpose doesn't contain that, `place` inserts the new one. An empty `part` removes the former. */
  write(name: WrittenPart, part: string, place: PartPlace, remove = (text: string, former: string) => text.replace(former, '')): void {
    const { text } = this;
    const former = this.get(name);
    if (part === former) return;
    this._parts.set(name, part);
    if (!former || !text.includes(former)) this.text = place(text, part);
    else this.text = part ? text.replace(former, () => part) : remove(text, former);
  }

  /** The text with the parts that stand in front of it, also after the user has typed over them, or before the operation's code. */
  lead(text = this.text): string {
    const [kvo, cashback] = [this.get('kvo'), this.get('cashback')];
    const others = kvo ? text.split(operationCode).map((words) => words.trim()) : [text];
    const rest = others.filter(Boolean).join(' ');
    return kvo + (rest.includes(cashback.trim()) ? '' : cashback) + rest;
  }

  /** The purpose without these parts. */
  takeOff(text = this.text): string {
    return [...this._parts.values()].reduce((rest, part) => rest.replace(part, ''), text).trim();
  }
}
