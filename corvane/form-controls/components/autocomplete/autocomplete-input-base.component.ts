import { Directive, ElementRef, EventEmitter, Output, QueryList, ViewChild, ViewChildren } from '@angular/core';
import { ControlValueAccessor } from '@angular/forms';
import { Subject } from 'rxjs';

import { isEmpty } from 'corvane/core/utils/object.utils';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { KeydownKeyTypes } from 'corvane/form-controls/view-models/keydown-key-types';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { FocusableDirective } from './focusable.directive';

const typingPause = 500;

/** Automated tests fill in the hidden field and call this to search at once. */
type TestHook = HTMLInputElement & { setTest?: () => void };

/**
 * The base of text fields with suggestions. It reports the typed text after a pause, handles the keys that move through the suggestions,
 * and limits how many suggestions are drawn.
 */
@Directive()
export abstract class AutocompleteInputBaseComponent implements ControlValueAccessor {
  /** Emits the typed text after a pause. */
  @Output() readonly inputQuery = new EventEmitter<string | undefined>();

  @ViewChild(FocusableDirective) queryInputElem?: FocusableDirective;
  @ViewChild('ListNode') ListNode?: ElementRef<HTMLElement>;
  @ViewChild('inputHidden') inputHidden?: ElementRef<TestHook>;
  @ViewChildren('listItemsNode') listItemsNode?: QueryList<ElementRef<HTMLElement>>;

  _showLayer = false;
  _query = '';
  _selected?: SelectItemModel | null;
  /** The position of the suggestion that the arrow keys have reached, within `LimitedItems`. */
  CurrentIndex = -1;
  /** Emits 1 or -1 after the arrow keys have moved down or up. */
  readonly SubjectScroll = new Subject<number>();

  /** The visible suggestions from `offset` to `limit` are drawn. */
  offset = 0;
  limit = 100;
  defaultLimit = 100;
  limitCounter = 1;

  isDisabled = false;
  timeout?: ReturnType<typeof setTimeout>;
  /** The field's present text. A key that doesn't change it doesn't count as typing. */
  protected _fieldText = '';

  propChange: (value: FormValue) => void = () => {};
  onTouchedFn: () => void = () => {};

  /** The suggestions that are drawn. */
  abstract get LimitedItems(): SelectItemModel[];

  /** The user has to choose a suggestion: their text alone isn't a value. */
  protected abstract get isSearching(): boolean;

  /** `index` is the position in `LimitedItems`, or null when the code has chosen the item. */
  abstract itemSelected(item: SelectItemModel | null | undefined, event?: Event | null, index?: number | null): void;
  /** The item that matches the text, or a new one. */
  abstract getSelectItem(text: FormValue): SelectItemModel;
  abstract highLightSelectValue(item: SelectItemModel | null | undefined, index?: number | null): void;

  dropLimits(): void {
    this.offset = 0;
    this.limit = this.defaultLimit;
  }

  registerOnChange(onChange: (value: FormValue) => void): void {
    this.propChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouchedFn = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled = isDisabled;
  }

  writeValue(value: FormValue): void {
    if (value === null || value === undefined || value === '') {
      this._selected = value || undefined;
      this._query = '';
    } else if (typeof value === 'object') {
      this._selected = isEmpty(value) ? new SelectItemModel('', '') : (value as SelectItemModel);
      this.itemSelected(this._selected, null, null);
    } else {
      this._selected = this.getSelectItem(value);
      this.highLightSelectValue(this._selected, null);
      this._query = String(this._selected.Value ?? '');
    }
  }

  onKeyDown(event: KeyboardEvent): void {
    if (this.isDisabled) return;
    const key = event.which;
    if (key === KeydownKeyTypes.ArrowDown) this.changeIndex(1, key);
    else if (key === KeydownKeyTypes.ArrowUp) this.changeIndex(-1, key);
    else if (key === KeydownKeyTypes.Enter && this._showLayer) this.chooseHighlighted(event);
  }

  /** Called for keys and for input events, as an on-screen keyboard, a paste or a dictation may send only one of them. */
  valueChange(event: Event): void {
    const { value } = event.target as HTMLInputElement;
    if (this.isDisabled || value === this._fieldText) return;
    this._fieldText = value;
    this._query = value;
    this._showLayer = true;
    this.dropLimits();
    clearTimeout(this.timeout);
    this.timeout = setTimeout(() => {
      this.timeout = undefined;
      this.inputQuery.emit(this._fieldText);
    }, typingPause);
  }

  changeIndex(delta: number, key: KeydownKeyTypes): void {
    this._showLayer = true;
    const items = this.LimitedItems;
    const index = this.CurrentIndex + delta;
    if (index < 0 || index >= items.length) return;
    if (items[this.CurrentIndex]) items[this.CurrentIndex].Selected = false;
    items[index].Selected = true;
    this.CurrentIndex = index;
    setTimeout(() => this.SubjectScroll.next(key === KeydownKeyTypes.ArrowUp ? -1 : 1));
  }

  /** Whether the suggestion is fully visible in the list. */
  checkPositionItem(activeItem: HTMLElement): boolean {
    const list = this.ListNode?.nativeElement;
    if (!list) return false;
    const { offsetTop, offsetHeight } = activeItem;
    return offsetTop >= list.scrollTop && offsetTop <= list.scrollTop + list.clientHeight - offsetHeight;
  }

  setTest(): void {
    const hook = this.inputHidden?.nativeElement;
    if (!hook) return;
    hook.setTest = () => {
      if (hook.value) this._query = hook.value;
      this.dropLimits();
      this.inputQuery.emit(this._query);
    };
  }

  /**
   * On a phone, Enter also closes the keyboard. So without a highlighted suggestion it chooses the first one only while the user is
   * searching.
   */
  private chooseHighlighted(event: Event): void {
    event.preventDefault();
    event.stopImmediatePropagation();
    this._showLayer = false;
    const index = this.CurrentIndex < 0 && this.isSearching ? 0 : this.CurrentIndex;
    const item = this.LimitedItems[index];
    if (!item || item.IsDisabled) return;
    this.CurrentIndex = index;
    this.itemSelected(item, event, index);
  }
}
