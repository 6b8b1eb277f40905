import { AfterViewInit, booleanAttribute, Directive, EventEmitter, Input, OnDestroy, Output, TemplateRef, ViewChild } from '@angular/core';
import { NEVER, Observable, Subscription, takeUntil, timer } from 'rxjs';

import type { FieldIcon } from 'corvane/mobile/custom-icon/field-drawings';
import { MaskDirective } from 'corvane/form-controls/components/mask/mask.directive';
import { getChoiceResult } from 'corvane/form-controls/components/select/choice-result';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { AutocompleteInputBaseComponent } from './autocomplete-input-base.component';
import { groupItems, SuggestionGroup } from './suggestion-group';

/** In milliseconds. A tap on a suggestion may arrive after the field has lost the focus. */
const leavingPause = 500;
let lastListId = 0;

/** A button beside a suggestion, for another action than choosing it. */
export interface SuggestionAction {
  name: string;
  label: string;
  icon: FieldIcon;
}

/** The options of the view model that the input takes over into its fields of the same names. */
const settingNames = [
  'allowInput',
  'enableFiltering',
  'enableGroupingOptions',
  'filterFn',
  'highlightSearch',
  'inputMode',
  'offDefaultSearch',
  'resultValue',
  'setSelectedItemWhenUnfocused',
  'showSignList',
  'showTextInsteadRawValue',
  'signListMessage',
  'sortFn',
  'textarea',
  'updateQueryOnInputEvent',
  'useLimitedHeight',
] as const;

type Settings = Pick<FormControlOptions, (typeof settingNames)[number]>;

/**
 * With `allowInput` the text may be anything; otherwise the user searches and has to choose an item of the list. The form always holds the
 * value that leaving the field would give, as the user may tap "send" before the pause after typing is over.
 */
@Directive()
export abstract class StringAutocompleteComponent extends AutocompleteInputBaseComponent implements Settings, AfterViewInit, OnDestroy {
  /**
   * Is told of all events of the input. Its control tells how the text is typed, and `Loading` whether more suggestions are on their way.
   */
  @Input() model?: AutocompleteInputFormControlViewModel | null;
  @Input() placeholder = '';
  @Input() filteringOptionOpenSelect = '';
  @Input({ transform: booleanAttribute }) hideArrow = false;
  @Input({ transform: booleanAttribute }) hideItemsIftheyAreNot = false;
  @Input({ transform: booleanAttribute }) hideSelectTick = false;

  @Output() readonly focused = new EventEmitter<boolean>();
  @Output() readonly setDescription = new EventEmitter<string>();
  @Output() readonly itemSelectedEvent = new EventEmitter<SelectItemModel>();
  @Output() readonly inputBlurEvent = new EventEmitter<void>();

  @ViewChild(MaskDirective) mask?: MaskDirective;
  /** The list of suggestions, which the control draws where it belongs. */
  @ViewChild('suggestions', { static: true }) suggestions!: TemplateRef<unknown>;

  allowInput = false;
  textarea = false;
  showTextInsteadRawValue = false;
  resultValue = 'string';
  enableGroupingOptions = false;
  showSignList = false;
  signListMessage?: string;
  highlightSearch = false;
  useLimitedHeight = false;
  offDefaultSearch = false;
  filterFn?: FormControlOptions['filterFn'];
  sortFn?: FormControlOptions['sortFn'];
  inputMode?: FormControlOptions['inputMode'];
  showEmptyListMessage = true;

  groupCollection: SuggestionGroup[] = [];
  /** The shortened text, which covers a text that is too long. The field itself always holds the whole text. */
  shortText = '';
  /** What the user has typed since the field got the focus. */
  searchedText = '';
  /** The text last given to the form. */
  CurrentValue = '';
  _isFocused = false;

  readonly listId = `suggestions-${++lastListId}`;
  itemActions: SuggestionAction[] = [];
  /** Whether the name comes first in a suggestion with highlighted text. */
  readonly isNameFirst: boolean = false;

  /** Emits when the field has lost the focus but must not change. */
  protected readonly _interruption: Observable<unknown> = NEVER;
  private _options: SelectItemModel[] = [];
  private _held: FormValue;
  /** The list was read again since the choice, and may have newer data for it. */
  private _isRenewed = false;
  private _lastScroll = 0;
  private _isJoined = false;
  private _isWriting = false;
  private _isReadonly = false;
  private _isOff = false;
  private _leaving?: Subscription;
  private readonly _subscriptions = new Subscription();

  constructor() {
    super();
    this.setDescription.subscribe((text) => this.model?.setDescription(text));
    this.itemSelectedEvent.subscribe((item) => this.model?.itemSelectedEvent(item));
    this.inputQuery.subscribe((query) => this.model?.onChageQuery.next(query ?? ''));
    this.inputBlurEvent.subscribe(() => this.model?.inputBlurEvent());
  }

  @Input() set settings(options: FormControlOptions | null | undefined) {
    const given = settingNames.filter((name) => options?.[name] !== undefined).map((name) => [name, options![name]]);
    Object.assign(this, Object.fromEntries(given));
    this.createGrouping();
  }

  @Input() set readonly(isReadonly: boolean) {
    this._isReadonly = isReadonly;
    this.isDisabled = isReadonly || this._isOff;
  }

  get options(): SelectItemModel[] {
    return this._options;
  }
  /** The form may have set its value before the list came, so the value is looked up again. */
  @Input() set options(items: SelectItemModel[] | null | undefined) {
    this._options = items ?? [];
    this.CurrentIndex = -1;
    this.createGrouping();
    const known = this._isFocused ? undefined : this.findItem(this._selected?.Value);
    // A whole item needs no list: a typed name, or one from a document, isn't the suggestion of that name, as others may have the same.
    if (known && (this.resultValue !== 'object' || isSame(known, this._selected))) {
      this._isRenewed ||= known.RelatedData !== this._selected?.RelatedData;
      this._selected = known;
      this.showText(this.getText(known));
    }
    this.highLightSelectValue(this._selected);
    // Filters by what the user has typed meanwhile, unless the form itself has searched for it.
    if (this._isFocused && !this.isSearched) this.filterOptions(this.allowInput ? this._query : this.searchedText);
  }

  override get LimitedItems(): SelectItemModel[] {
    return this.getItems()
      .filter(({ Visible }) => Visible)
      .slice(this.offset, this.limit);
  }

  /** `LimitedItems` in their groups; without grouping a single group without a caption. */
  get shownGroups(): SuggestionGroup[] {
    return this.enableGroupingOptions ? groupItems(this.LimitedItems) : [{ Key: '', Values: this.LimitedItems }];
  }

  get isListShown(): boolean {
    if (!this._showLayer || this.isDisabled) return false;
    if (this.LimitedItems.length || this.model?.Loading) return true;
    if (this.hideItemsIftheyAreNot) return false;
    return this.showSignList || (this.showEmptyListMessage && !this.allowInput);
  }

  protected override get isSearching(): boolean {
    return !this.allowInput && !!this.searchedText;
  }

  /** The form has already searched for the typed text. */
  protected get isSearched(): boolean {
    return !!this._fieldText && this.model?.SearchedText === this._fieldText.trim();
  }

  private get isWrong(): boolean {
    return !!this.model?.Control.touched && this.model.Control.invalid;
  }

  ngAfterViewInit(): void {
    this.setTest();
    this.showText(this._fieldText);
    this.untilDestroyed(this.SubjectScroll, () => this.followHighlight());
    this.untilDestroyed(this.inputQuery, () => this.createGrouping());
  }

  ngOnDestroy(): void {
    clearTimeout(this.timeout);
    this._leaving?.unsubscribe();
    this._subscriptions.unsubscribe();
  }

  override registerOnChange(onChange: (value: FormValue) => void): void {
    super.registerOnChange(onChange);
    this._isJoined = true;
  }

  override setDisabledState(isDisabled: boolean): void {
    this._isOff = isDisabled;
    super.setDisabledState(isDisabled || this._isReadonly);
  }

  override writeValue(value: FormValue): void {
    this._held = value;
    this._isWriting = true;
    super.writeValue(value);
    this._isWriting = false;
    if (!this._selected) this.setDescription.emit('');
    this.showText(this._selected ? this.getText(this._selected) : '');
  }

  override valueChange(event: Event): void {
    const before = this._fieldText;
    super.valueChange(event);
    if (this._fieldText !== before) this.onTyped();
    this.mask?.showRefusal();
  }

  onFocusField(isFocused: boolean): void {
    if (this.isDisabled) return;
    if (!isFocused) return this.onBlur();
    this._leaving?.unsubscribe();
    this._isFocused = true;
    // After a failed submit the field has the focus and shows its error below. The list would cover it, so it opens only after a tap or
    // when the user types.
    this._showLayer = !this.isWrong;
    this.searchedText = '';
    // Selects the text, so that typing begins a new search.
    if (!this.allowInput) this.queryInputElem?.nativeElement.select();
    this.onFocusChange(true);
  }

  onBlur(): void {
    this.giveToForm(this.decide());
    this.inputBlurEvent.emit();
    this._leaving?.unsubscribe();
    this._leaving = timer(leavingPause)
      .pipe(takeUntil(this._interruption))
      .subscribe(() => {
        this._isFocused = false;
        this.onFocusChange(false);
      });
  }

  onFocusChange(isFocused: boolean): void {
    if (this.isDisabled) return;
    this.focused.emit(isFocused);
    if (isFocused) return this.onFocusevent();

    this.CurrentIndex = -1;
    this.dropLimits();
    const item = this.decide();
    if (!this.allowInput || !item) this._query = '';
    this.itemSelected(item, null, null);
  }

  /** The form has to be told even when another suggestion has the same text. */
  onFocusevent(): void {
    if (this.filteringOptionOpenSelect === 'default') {
      for (const item of this.options) item.Selected = false;
      this.createGrouping();
    } else if (!this.filteringOptionOpenSelect) {
      const { Name, Value } = this._selected ?? { Name: '', Value: '' };
      this.inputQuery.emit(Name ? Value : Name);
    }
  }

  override itemSelected(item: SelectItemModel | null | undefined, event?: Event | null, index?: number | null): void {
    // Another suggestion of the same text is another choice, and so is the same one with newer data: the form must hear of it.
    if (event && (item !== this._selected || this._isRenewed)) this._held = undefined;
    if (event) this._isRenewed = false;
    this.setDescription.emit(item?.Description ?? '');
    if (item && index !== undefined) this.itemSelectedEvent.emit(item);
    this.highLightSelectValue(item, index || undefined);
    this._selected = item;
    this._query = item ? this.getText(item) : this._query;
    this.showText(this._query);
    this.giveToForm(item);
    if (!this._isWriting) this.onTouchedFn();
    this.close();
    this.CurrentValue = this._query;
  }

  override getSelectItem(text: FormValue): SelectItemModel {
    const found = this.findItem(text);
    if (found) this._selected = found;
    else if (!this.options.length) this._query = String(text);
    return found ?? new SelectItemModel(text, String(text));
  }

  open(): void {
    if (this._isFocused) this._showLayer = true;
  }

  close(): void {
    this._showLayer = false;
  }

  focus(): void {
    this.queryInputElem?.nativeElement.focus();
  }

  /** Removes the text. The user goes on in the empty field. */
  clear(): void {
    if (this.isDisabled) return;
    this._query = '';
    this.itemSelected(undefined);
    this.focus();
    this._showLayer = true;
  }

  createGrouping(): void {
    this.groupCollection = this.enableGroupingOptions ? groupItems(this.getSorted()) : [];
  }

  /** Draws other suggestions of a long list as the user scrolls. */
  onScrollList({ percent, y }: { percent: number; y: number }): void {
    const visible = this.getItems().filter(({ Visible }) => Visible).length;
    if (percent > 70 && y > 0 && visible > this.limit) this.moveWindow(this.limitCounter);
    if (percent < 30 && y < 0 && this.offset > 0) this.moveWindow(-this.limitCounter);
  }

  onInputEvent(_event: Event): void {}

  filterOptions(_query: string): void {}

  runAction(_item: SelectItemModel, _action: string): void {}

  protected onScroll(): void {
    const { scrollTop, clientHeight, scrollHeight } = this.ListNode!.nativeElement;
    this.onScrollList({ percent: ((scrollTop + clientHeight) * 100) / scrollHeight, y: scrollTop - this._lastScroll });
    this._lastScroll = scrollTop;
  }

  protected isChosen(item: SelectItemModel): boolean {
    return item === this._selected;
  }

  protected choose(item: SelectItemModel, event: Event, index: number): void {
    if (item.IsDisabled) return;
    this.itemSelected(item, event, index);
    this.queryInputElem?.nativeElement.blur();
  }

  protected getText(item: SelectItemModel): string {
    return String((this.showTextInsteadRawValue ? item.Name : item.Value) ?? '');
  }

  /** The suggestion that matches a text. */
  protected abstract findItem(text: FormValue): SelectItemModel | undefined;

  /** The item for a typed text when the user leaves the field. */
  protected abstract decideText(): SelectItemModel | undefined;

  protected getItems(): SelectItemModel[] {
    return this.enableGroupingOptions ? this.groupCollection.flatMap(({ Values }) => Values) : this.getSorted();
  }

  /** The form gets a free text at once. */
  protected onTyped(): void {
    this.CurrentIndex = -1;
    this.searchedText = this._query;
    if (!this.allowInput) return;
    this._selected = this._query ? new SelectItemModel(this._query, this._query) : undefined;
    this.CurrentValue = this._query;
    this.setDescription.emit('');
    this.giveToForm(this._selected);
  }

  protected isMeant(item: SelectItemModel | null | undefined, text: string): item is SelectItemModel {
    return !!item && [item.Value, item.Name].some((own) => String(own ?? '') === text);
  }

  /** Writes the text into the field at once, as some directives measure it there. */
  protected showText(text: string): void {
    this.mask?.writeValue(text);
    this._fieldText = this.queryInputElem?.nativeElement.value ?? text;
  }

  private decide(): SelectItemModel | undefined {
    if (this.allowInput && this._query) return this.decideText();
    const [only, ...others] = this.options;
    if (this._query && only && !others.length && String(only.Value) === this._query) return only;
    return this.isMeant(this._selected, this._query) ? this._selected : undefined;
  }

  /** Tells the form only about changes. */
  private giveToForm(item: SelectItemModel | null | undefined): void {
    const chosen = item?.Value === '' && !item.Name ? undefined : item;
    const value = getChoiceResult(chosen, this.resultValue, chosen ? this.getText(chosen) : '');
    if (!this._isJoined || isSame(value, this._held)) return;
    this._held = value;
    this.propChange(value);
  }

  protected untilDestroyed<T>(stream: Observable<T>, next: (value: T) => void): void {
    this._subscriptions.add(stream.subscribe(next));
  }

  private getSorted(): SelectItemModel[] {
    return this.sortFn ? [...this.options].sort(this.sortFn) : this.options;
  }

  private moveWindow(step: number): void {
    this.offset += step;
    this.limit += step;
    if (this.CurrentIndex >= 0) this.CurrentIndex = Math.max(this.CurrentIndex - step, 0);
  }

  private followHighlight(): void {
    const row = this.listItemsNode?.get(this.CurrentIndex)?.nativeElement;
    if (row && !this.checkPositionItem(row)) row.scrollIntoView?.({ block: 'nearest' });
  }
}

/** Newer data of the same suggestion aren't another choice: the user has only left the field. */
function isSame(one: FormValue, other: FormValue): boolean {
  if (one === other) return true;
  const [isEmpty, isOtherEmpty] = [one, other].map((value) => value === null || value === undefined || value === '');
  if (isEmpty || isOtherEmpty) return isEmpty && isOtherEmpty;
  if (typeof one !== 'object' || one.Value !== other.Value || one.Name !== other.Name) return false;
  return !one.RelatedData === !other.RelatedData;
}
