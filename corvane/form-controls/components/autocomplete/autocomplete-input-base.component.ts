import { Directive, ElementRef, EventEmitter, Output, QueryList, ViewChild, ViewChildren } from '@angular/core';
import { ControlValueAccessor } from '@angular/forms';
import { Subject } from 'rxjs';

import { isEmpty } from 'corvane/core/utils/object.utils';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { KeydownKeyTypes } from 'corvane/form-controls/view-models/keydown-key-types';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { FocusableDirective } from './focusable.directive';

const typingPause = 500;

/** An outside driver fills the hidden field and calls this to search at once. */
type TestHook = HTMLInputElement & { setTest?: () => void };

/**
 * A text field with suggestions: the typed text and its delayed publication, the keys that go through the suggestions, and
 * the part of a long list that is drawn.
 */
@Directive()
export abstract class AutocompleteInputBaseComponent implements ControlValueAccessor {
  /** The typed text, when the user pauses. */
  @Output() readonly inputQuery = new EventEmitter<string | undefined>();

  @ViewChild(FocusableDirective) queryInputElem?: FocusableDirective;
  @ViewChild('ListNode') ListNode?: ElementRef<HTMLElement>;
  @ViewChild('inputHidden') inputHidden?: ElementRef<TestHook>;
  @ViewChildren('listItemsNode') listItemsNode?: QueryList<ElementRef<HTMLElement>>;

  _showLayer = false;
  _query = '';
  _selected?: SelectItemModel | null;
  /** The suggestion under the keyboard's cursor, within `LimitedItems`. */
  CurrentIndex = -1;
  /** One step down or up each time the cursor has moved. */
  readonly SubjectScroll = new Subject<number>();

  /** The window of drawn suggestions: from `offset` to `limit`, in visible ones. */
  offset = 0;
  limit = 100;
  defaultLimit = 100;
  limitCounter = 1;

  isDisabled = false;
  timeout?: ReturnType<typeof setTimeout>;
  /** What stands in the field. Keys that leave it as it is are no typing. */
  protected _fieldText = '';

  propChange: (value: FormValue) => void = () => {};
  onTouchedFn: () => void = () => {};

  /** The suggestions that are drawn. */
  abstract get LimitedItems(): SelectItemModel[];

  /** The user has typed what only a suggestion can answer; any other text stands for itself. */
  protected abstract get isSearching(): boolean;

  /** `index` is the place in `LimitedItems`, or null for a choice by code. */
  abstract itemSelected(item: SelectItemModel | null | undefined, event?: Event | null, index?: number | null): void;
  /** The item for a text: the matching one, or a free one. */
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

  /** Hears keys and input events alike: an on-screen keyboard, a paste or a dictation may send only one of them. */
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

  /** Whether a suggestion lies wholly in the visible part of the list. */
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

  /** On a phone the key also puts the keyboard away: without a highlighted suggestion only a search takes the first. */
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
