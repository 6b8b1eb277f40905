import { booleanAttribute, Directive, ElementRef, forwardRef, Input, OnChanges, SimpleChanges } from '@angular/core';
import { AbstractControl, ControlValueAccessor, NG_VALUE_ACCESSOR, ValidationErrors } from '@angular/forms';

import { isEmpty } from 'corvane/core/utils/object.utils';
import { changeCharInString } from 'corvane/core/utils/string.utils';
import { KwMaskOptions } from 'corvane/form-controls/view-models/form-control.options';
import { DefaultMaskRules, keepAccepted, MaskPosition, maskValue, setMaskArr, updateMaskValue } from './mask';
import { cleanEdit, isCode, TextEdit } from './text-edit';
import { findTextKind } from './text-kind';

/**
 * Connects a text field with its control. It shows the value in the pattern of its mask and gives the control either the shown text or only
 * the typed characters. Without a mask it passes the text on, without forbidden characters and cut to the greatest length.
 */
@Directive({
  selector: 'input[kwMask], textarea[kwMask]',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => MaskDirective), multi: true }],
  host: { '(input)': 'onInput($event)', '(focus)': 'focused = true', '(focusout)': 'onFocusOut()' },
})
export class MaskDirective implements ControlValueAccessor, OnChanges {
  @Input() kwMask?: KwMaskOptions | null;
  /**
   * The characters that the field removes, and its greatest length. The browser's own `maxlength` would cut a pasted text before it is
   * cleaned.
   */
  @Input() forbidden?: string | RegExp | null;
  @Input() limit?: number | null;
  /** With a control a pasted text that is too long is refused, and the control gets an error. Without one the text is cut. */
  @Input() control?: AbstractControl | null;
  /** The control gets the text without the spaces around it: keyboards add one after a suggestion, and codes are copied with them. */
  @Input({ transform: booleanAttribute }) isTrimmed = false;

  protected focused = false;
  private _options: KwMaskOptions = {};
  private _positions: MaskPosition[] = [];
  private _kind = findTextKind('', []);
  private _text = '';
  private _value = '';
  /** The field shows a stored text that its pattern has no place for. The user's first input replaces it. */
  private _isKept = false;
  /** The field shows a typed text that the pattern would turn into another one. The form gets nothing of it. */
  private _isAsTyped = false;
  /** The character that the user has typed first into the empty field. Empty when the text has come in another way. */
  private _first = '';
  /** The zero before the last digit was added by the mask, not typed by the user. */
  private _hasAddedZero = false;
  private _refusal?: ValidationErrors;
  private _onChange: (value: string) => void = () => {};
  private _onTouched: () => void = () => {};

  constructor(private readonly _element: ElementRef<HTMLInputElement>) {}

  ngOnChanges(changes: SimpleChanges): void {
    if (!changes['kwMask']) return;
    this._options = this.kwMask ?? {};
    const { mask, rules, enabled } = this._options;
    const pattern = enabled === false ? '' : (mask ?? '');
    this._positions = setMaskArr(pattern, { ...DefaultMaskRules, ...rules });
    this._kind = findTextKind(pattern, this._positions);
    this.writeValue(this._value);
  }

  registerOnChange(onChange: (value: string) => void): void {
    this._onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this._onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this._element.nativeElement.disabled = isDisabled;
  }

  writeValue(value: unknown): void {
    const given = value === null || value === undefined ? '' : String(value);
    this._isKept = !!this._kind.keeps?.(given);
    const text = this._positions.length && !this._isKept ? this.maskValue(this._kind.read(given)) : given;
    this._value = given;
    this._isAsTyped = false;
    this._first = '';
    if (text !== this._element.nativeElement.value) this.setValue(text);
    this._text = text;
    // When the mask has changed the value itself, the control gets the new one. A difference in the pattern's own characters doesn't count.
    if (given && !this._isKept && this.withoutLiterals(given) !== this.withoutLiterals(text)) this.emit(text);
  }

  /** The text as the field shows it. */
  maskValue(value: string): string {
    return this._positions.length && (value || this._options.printMask) ? this.fill(value) : value;
  }

  /** Only the typed characters; a Russian phone keeps the 7 of its country code. Empty when nothing was typed. */
  unmaskValue(value: string): string {
    if (!this._positions.length || !value) return value;
    const typed = this.match(value)
      .positions.map((position) => position.value ?? '')
      .join('');
    return typed && (this._kind.valueStart ?? '') + typed;
  }

  /** The digits of the value together with the digits of the pattern. */
  setRegion(value: string): string {
    if (!value || !this._positions.length) return '';
    return this.match(value)
      .positions.map((position) => (position.rule ? (position.value ?? '') : position.char.replace(/\D/, '')))
      .join('');
  }

  onUserInput(inputType?: string): void {
    const field = this._element.nativeElement;
    const edit: TextEdit = { text: field.value, caret: field.selectionEnd ?? field.value.length };
    const reason = this.findRefusal(edit, inputType);
    if (reason) return this.refuse(edit, reason);
    if (!this._positions.length) return this.passOn(edit);

    if (!isTyping(inputType)) this._first = '';
    else if (edit.text.length === 1) this._first = edit.text;
    const corrected = edit.caret === edit.text.length && this._kind.correct?.(edit.text, this._first);
    if (corrected) {
      Object.assign(edit, { text: corrected, caret: corrected.length });
      this._first = '';
    }
    const overwrites = this.getIsGetValueWithInsertMode(inputType);
    if (!overwrites && this.isSurplus(edit, inputType)) {
      if (this._kind.overwrites) return this.overwrite(edit);
      this.setValue(this._text, edit.caret - edit.text.length + this._text.length);
      return this.emit(this._text);
    }
    const [before, after] = [edit.text.slice(0, edit.caret), edit.text.slice(edit.caret)];
    const head = this.toSignificant(before);
    const typed = overwrites
      ? this.toSignificant(this.getValueWithInsertMode())
      : this.toSignificant(before, this.withoutPlaceholder(after));
    const text = edit.text ? this.fill(typed) : this.maskValue('');
    this._hasAddedZero = this._kind.read(before).length > before.length || (this._hasAddedZero && text === this._text);
    const grows = edit.text.length <= text.length || (!!this._options.isCanAddPositionWhenValueIsFull && edit.caret < text.length);
    this.setValue(text, typed.startsWith(head) ? this.getCaret(head, text, grows) : text.length);
    this.emit(text);
  }

  /** The pattern's own characters at the end are deleted, too, until the next character is typed. */
  onDelete(inputType?: string): void {
    const field = this._element.nativeElement;
    const caret = field.selectionEnd ?? field.value.length;
    if (!this._positions.length) return this.passOn({ text: field.value, caret });

    const { charPlaceHolder = '', printMask } = this._options;
    const isForward = inputType === 'deleteContentForward';
    const deleted = this.getDeleted(caret, this._text.length - field.value.length, isForward);
    const start = deleted[0] ?? caret;
    const kept = Array.from(this._text, (character, place) => (deleted.includes(place) ? charPlaceHolder : character)).join('');
    if (charPlaceHolder) {
      this.setValue(this.maskValue(kept), start);
    } else {
      const { positions } = this.match(kept);
      const last = positions.findLastIndex(({ value }) => value);
      const text = last < 0 ? this.maskValue(printMask ?? '') : maskValue(last, positions);
      this.setValue(text, this.getCaret(this._text.slice(0, start), text, isForward));
    }
    this.emit(this._text, true);
  }

  setValue(text: string, caret = text.length): void {
    const field = this._element.nativeElement;
    if (field.value !== text) field.value = text;
    if (this.focused && field.type !== 'number') field.setSelectionRange(caret, caret);
    this._text = text;
  }

  /** Whether the typed character replaces the one at the caret. */
  getIsGetValueWithInsertMode(inputType?: string): boolean {
    const { value, selectionEnd } = this._element.nativeElement;
    if (!this._options.isSetInsertMode || inputType !== 'insertText' || selectionEnd === null) return false;
    const { length } = this._positions;
    return (value.length < length && selectionEnd < value.length) || (value.length === length + 1 && selectionEnd <= length);
  }

  getValueWithInsertMode(): string {
    const { value, selectionEnd } = this._element.nativeElement;
    let place = (selectionEnd ?? 0) - 1;
    const character = value[place];
    if (isEmpty(character)) return value;
    while (place < this._text.length && !this._positions[place]?.rule) place++;
    return changeCharInString(this._text, place, character);
  }

  /** Call it after writing the field's text into the control by code, as a new value removes all errors. */
  showRefusal(): void {
    if (!this._refusal || !this.control) return;
    this.control.markAsTouched();
    this.control.setErrors(this._refusal);
  }

  protected onInput(event: Event): void {
    this.forgetRefusal();
    const { inputType } = event as InputEvent;
    const field = this._element.nativeElement;
    // Some on-screen keyboards report Backspace as a change of the word that is being typed.
    const shortens = inputType === 'insertCompositionText' && field.value.length < this._text.length;
    const isDeleted = shortens || !!inputType?.startsWith('delete');
    if (this._isKept) this.replaceKept(isDeleted, inputType === 'deleteContentForward');
    const wasAsTyped = this._isAsTyped;
    const isByKey = isDeleted || isTyping(inputType);
    this._isAsTyped = isByKey && (wasAsTyped || field.value.length === 1) && !!this._kind.leaves?.(field.value);
    if (this._isAsTyped) this.leaveAsTyped(field.value);
    else if (isDeleted && !wasAsTyped) this.onDelete(inputType);
    else this.onUserInput(inputType);
  }

  protected onFocusOut(): void {
    this.focused = false;
    const isHalf = !!this._options.clearOnBlur && !!this._text && !this._isKept && !this.isComplete(this._text);
    if (this._isAsTyped || isHalf) {
      this._isAsTyped = false;
      this.setValue(this.maskValue(''));
      this.emit('', true);
    }
    this.forgetRefusal();
    this._onTouched();
  }

  /**
   * Leaves in the field only what the user has added to the stored text, or put in its place. A single key leaves the part that fits the
   * pattern: the number without its extension.
   */
  private replaceKept(isDeleted: boolean, isForward: boolean): void {
    const { value, selectionEnd } = this._element.nativeElement;
    const caret = selectionEnd ?? value.length;
    const start = caret - value.length + this._text.length;
    const added = value.slice(0, start) + value.slice(caret) === this._text ? value.slice(start, caret) : '';
    const fitting = this.fill(this._kind.read(this.findLeft(isDeleted ? value : this._text, isDeleted && !isForward ? caret : 0)));
    this._isKept = false;
    if ((isDeleted ? value : added.length === 1) && this.isComplete(fitting)) return this.setValue(fitting);
    this.setValue(added || value);
    this._text = '';
  }

  /**
   * The first stored number that a deletion has left whole, behind `from` if there is one: Backspace between two is meant for the first. A
   * damaged one isn't read, as the digits behind it would fill its gap.
   */
  private findLeft(value: string, from: number): string {
    const numbers = this._text.split(/[,;/\p{L}]/u).filter((part) => /(\d\D*){10}/.test(part));
    const left = numbers.filter((part) => value.includes(part.trim()));
    const whole = left.find((part) => value.includes(part.trim(), from)) ?? left.at(0);
    return whole ?? (this._text.endsWith(value) && !this._kind.keeps?.(value) ? value : (numbers.at(0) ?? ''));
  }

  /** A foreign number stays in sight with its error, as in the pattern its digits would make a wrong Russian one. */
  private leaveAsTyped(typed: string): void {
    this._text = '';
    this.emit('', true);
    this._refusal = this._kind.refuse?.(typed);
    this.showRefusal();
  }

  /** Why a pasted text isn't taken: an account number or an INN that is too long, for example. */
  private findRefusal({ text, caret }: TextEdit, inputType?: string): ValidationErrors | undefined {
    const isTyped = isTyping(inputType) && text.slice(0, caret - 1) + text.slice(caret) === this._text;
    if (isTyped || !this.control) return undefined;
    if (this._positions.length) return this._kind.refuse?.(text);
    const clean = this.trim(cleanEdit({ text, caret }, this.forbidden).text);
    return this.limit && clean.length > this.limit && isCode(clean) ? { maxlength: { requiredLength: this.limit } } : undefined;
  }

  /** Keeps the old text, unless the pasted text has replaced it: the user must not take the old number for the new one. */
  private refuse({ text }: TextEdit, reason: ValidationErrors): void {
    const kept = text.startsWith(this._text) || text.endsWith(this._text) ? this._text : '';
    this.setValue(kept);
    if (this._positions.length) this.emit(kept, true);
    else this.passOn({ text: kept, caret: kept.length });
    this._refusal = reason;
    this.showRefusal();
  }

  private forgetRefusal(): void {
    if (!this._refusal) return;
    this._refusal = undefined;
    this.control?.updateValueAndValidity({ emitEvent: false });
  }

  /** A character that is typed into a complete text would push out the last one. */
  private isSurplus({ text, caret }: TextEdit, inputType?: string): boolean {
    return isTyping(inputType) && caret < text.length && text.length > this._text.length && this.isComplete(this._text);
  }

  /** The typed digit replaces the one after the caret. */
  private overwrite({ text, caret }: TextEdit): void {
    const character = text[caret - 1];
    const typed = caret === 1 ? this._kind.read(character) : character;
    let changed = this._text;
    let place = this.toTypedPlace(caret - 1);
    for (const digit of typed) {
      if (!this._positions[place]?.rule?.test(digit)) break;
      changed = changeCharInString(changed, place++, digit);
    }
    this.setValue(changed, this.toTypedPlace(place));
    this.emit(changed);
  }

  /** The next position that takes a typed character. */
  private toTypedPlace(place: number): number {
    const typed = this._positions.findIndex(({ rule }, index) => rule && index >= place);
    return typed < 0 ? place : typed;
  }

  /**
   * The positions whose characters are deleted. When Backspace has hit a character of the pattern, the typed character beside it is
   * deleted.
   */
  private getDeleted(caret: number, count: number, isForward: boolean): number[] {
    const places = Array.from({ length: Math.max(0, count) }, (_, index) => caret + index).filter((place) => this._positions[place]?.rule);
    if (places.length || count !== 1) return this.withAddedZero(places);
    const place = isForward
      ? this._positions.findIndex(({ rule }, index) => rule && index > caret)
      : this._positions.findLastIndex(({ rule }, index) => rule && index < caret);
    return place < 0 ? [] : this.withAddedZero([place]);
  }

  /** Deleting the 9 of "09:" also deletes the 0 that the mask has added. */
  private withAddedZero(places: number[]): number[] {
    const [place] = places;
    const isAdded = this._hasAddedZero && places.length === 1 && this._text[place - 1] === '0';
    this._hasAddedZero = false;
    return isAdded ? [place - 1, place] : places;
  }

  private match(value: string) {
    return updateMaskValue(value, this._options, this._positions, this._options.printMask);
  }

  private fill(value: string): string {
    const { positions, last } = this.match(value);
    return maskValue(last, positions, this._options.charPlaceHolder);
  }

  private passOn(edit: TextEdit): void {
    // Spaces at the beginning would push out the end of a code.
    const lead = this.isTrimmed ? edit.text.length - edit.text.trimStart().length : 0;
    const typed = { text: edit.text.slice(lead), caret: Math.max(0, edit.caret - lead) };
    const { text, caret } = cleanEdit(typed, this.forbidden, this.limit);
    if (text !== edit.text) this.setValue(text, caret);
    this._text = text;
    this._value = this.trim(text);
    this._onChange(this._value);
  }

  private trim(text: string): string {
    return this.isTrimmed ? text.trim() : text;
  }

  private emit(text: string, always = false): void {
    const { unMask, emitOnComplete, isAlwaysSetValue } = this._options;
    const hasValue = this.match(text).positions.some(({ value }) => value);
    if (emitOnComplete && !always && hasValue && !this.isComplete(text)) return;
    const value = !hasValue ? '' : unMask ? this.unmaskValue(text) : text;
    if (value === this._value && !isAlwaysSetValue) return;
    this._value = value;
    this._onChange(value);
  }

  private isComplete(text: string): boolean {
    return this.match(text).positions.every(({ rule, value }) => !rule || value);
  }

  private toSignificant(head: string, tail = ''): string {
    return keepAccepted(this._kind.read(head, tail), this._positions, this._options.charPlaceHolder);
  }

  /** A typed character replaces the next placeholder. */
  private withoutPlaceholder(tail: string): string {
    const { charPlaceHolder } = this._options;
    return charPlaceHolder ? tail.replace(charPlaceHolder, '') : tail;
  }

  private withoutLiterals(text: string): string {
    const literals = this._positions.filter(({ rule }) => !rule).map(({ char }) => char);
    return Array.from(text)
      .filter((character) => !literals.includes(character))
      .join('');
  }

  /** The position after what the user has typed so far. When they go on typing, the pattern's own characters are skipped. */
  private getCaret(head: string, text: string, skipsLiterals: boolean): number {
    const last = this.match(head).positions.findLastIndex(({ value }) => value);
    let caret = last < 0 ? this._positions.findIndex(({ rule }) => rule) : last + 1;
    while (skipsLiterals && caret < text.length && !this._positions[caret].rule) caret++;
    return Math.min(caret, text.length);
  }
}

function isTyping(inputType?: string): boolean {
  return inputType === 'insertText' || inputType === 'insertCompositionText';
}
