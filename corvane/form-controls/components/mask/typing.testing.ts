/** Does what a keyboard does to a field: changes the text at the caret and sends the events. */
export class Typist {
  /**
   * Focuses the field and puts the caret after any text already there, so the first typed
   * character continues that text.
   */
  constructor(private readonly _field: HTMLInputElement) {
    _field.focus();
    _field.setSelectionRange(_field.value.length, _field.value.length);
  }

  /** The field's text with the caret in it: "+7 (91|". */
  get view(): string {
    // A selected range shows only its start, so it looks the same as a caret there.
    const { value, selectionStart } = this._field;
    return `${value.slice(0, selectionStart!)}|${value.slice(selectionStart!)}`;
  }

  /**
   * Sends one input event per character. The selection is read again each time, so a listener may
   * rewrite the text or move the caret in between.
   */
  type(text: string): this {
    for (const character of text) this.insert(character, 'insertText');
    return this;
  }

  paste(text: string): this {
    return this.insert(text, 'insertFromPaste');
  }

  moveTo(place: number, end = place): this {
    this._field.setSelectionRange(place, end);
    return this;
  }

  selectAll(): this {
    this._field.select();
    return this;
  }

  backspace(times = 1): this {
    for (let time = 0; time < times; time++) this.press('Backspace', -1, 'deleteContentBackward');
    return this;
  }

  delete(): this {
    return this.press('Delete', 1, 'deleteContentForward');
  }

  private press(key: string, step: number, inputType: string): this {
    this._field.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    const { selectionStart, selectionEnd, value } = this._field;
    // Without a selection the range is the one character beside the caret: from 3, Backspace gives
    // [3, 2], sorted to [2, 3], and Delete gives [3, 4]. A selection is removed as it is, whatever
    // the step.
    const [start, end] =
      selectionStart === selectionEnd ? [selectionStart!, selectionEnd! + step].sort((a, b) => a - b) : [selectionStart!, selectionEnd!];
    // At either edge of the text nothing is left to remove, so only the keydown is sent, without
    // an input event.
    return start < 0 || end > value.length ? this : this.replace(start, end, '', inputType);
  }

  /** Inserts the whole text at once. */
  insert(text: string, inputType: string): this {
    return this.replace(this._field.selectionStart!, this._field.selectionEnd!, text, inputType);
  }

  private replace(start: number, end: number, text: string, inputType: string): this {
    // Moves the caret behind the new text before the event, as listeners may read it. setRangeText
    // fires no input event itself, so the next line has to.
    this._field.setRangeText(text, start, end, 'end');
    this._field.dispatchEvent(new InputEvent('input', { inputType, data: text || null, bubbles: true }));
    return this;
  }
}
