import { AfterViewChecked, Directive, EventEmitter, Output } from '@angular/core';
import { fromEvent } from 'rxjs';

import { fitsQuery } from 'corvane/form-controls/view-models/fits-query';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { markChosen, SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { StringAutocompleteComponent } from './string-autocomplete.component';
import { SuggestionGroup } from './suggestion-group';

const ellipsis = '...';
const textStyles = ['font', 'fontSize', 'fontWeight', 'fontFamily', 'letterSpacing', 'padding'] as const;

/** An autocomplete that filters its suggestions by the typed text. A long text is shortened while the user isn't typing. */
@Directive()
export abstract class StringAutocomplteInputBaseComponent extends StringAutocompleteComponent implements AfterViewChecked {
  @Output() readonly resetValueEvent = new EventEmitter<void>();
  /** The list has to be drawn again: the query is empty or has no suggestions. */
  @Output() readonly showLayerChanged = new EventEmitter<boolean>();

  /** When the user leaves the field, a matching suggestion replaces the typed text. */
  setSelectedItemWhenUnfocused = true;
  updateQueryOnInputEvent = false;
  enableFiltering = false;
  filteredGroupCollection: SuggestionGroup[] = [];

  /** The user has chosen a suggestion since the field got the focus. */
  _isOptionSelected = false;
  truncatedText = false;
  fullName = '';

  /** The fields don't change while the app goes to the background. */
  protected override readonly _interruption = fromEvent(document, 'visibilitychange');
  private _groupFilter = '';
  private _measured = '';

  ngAfterViewChecked(): void {
    const field = this.queryInputElem?.nativeElement;
    const key = `${field?.clientWidth} ${this._isFocused} ${this._fieldText}`;
    if (!field || this.textarea || key === this._measured) return;
    this._measured = key;
    void Promise.resolve().then(() => {
      const text = this._isFocused ? '' : this.applyTextTruncation(this._fieldText);
      this.shortText = this.truncatedText ? text : '';
    });
  }

  override onFocusChange(isFocused: boolean): void {
    if (this.isDisabled) return;
    if (isFocused) {
      this._isOptionSelected = false;
      this._groupFilter = '';
      this.createGrouping();
      this.filterOptions(this.allowInput ? this._query : '');
    }
    super.onFocusChange(isFocused);
    if (isFocused) return;
    if (!this._selected) this.filterOptions('');
    this._isOptionSelected = false;
    this.close();
  }

  override itemSelected(item: SelectItemModel | null | undefined, event?: Event | null, index?: number | null): void {
    if (event) this._isOptionSelected = true;
    super.itemSelected(item, event, index);
  }

  override clear(): void {
    super.clear();
    this.filterOptions('');
    this.resetValueEvent.emit();
  }

  override createGrouping(): void {
    super.createGrouping();
    this.filterGroups(this._groupFilter);
  }

  highLightSelectValue(item: SelectItemModel | null | undefined, index?: number | null): void {
    if (index) {
      this.CurrentIndex = index;
      return;
    }
    markChosen(this.options, item);
    for (const suggestion of this.options) if (suggestion.Selected) suggestion.Visible = true;
  }

  /** Filters by the field's own input event, for forms that want it with every character. */
  override onInputEvent(event: Event): void {
    if (!this.updateQueryOnInputEvent) return;
    this._query = (event.target as HTMLInputElement).value;
    if (!this._query) {
      for (const item of this.options) item.Selected = false;
      this.showLayerChanged.emit(true);
    }
    this._groupFilter = this._query.toLowerCase();
    if (this.enableFiltering) this.filterGroups(this._groupFilter);
  }

  updateVisibility(query: string, item: SelectItemModel): void {
    item.Visible = this.filterFn ? !query || this.filterFn(query, item) : fitsQuery(query, item);
  }

  /** A form that searches itself wants its suggestions unfiltered. */
  override filterOptions(query: string): void {
    if (this.offDefaultSearch) return;
    for (const item of this.options) this.updateVisibility(query, item);
  }

  applyTextTruncation(text: string): string {
    const field = this.queryInputElem?.nativeElement;
    const isShortened = text.endsWith(ellipsis) && this.fullName.startsWith(text.slice(0, -ellipsis.length));
    if (!isShortened) this.fullName = text;
    const shown = this.truncateTextWithEllipsis(field, text);
    this.truncatedText = shown.endsWith(ellipsis);
    return shown;
  }

  /** The part of a text that fits into the element, with "..." when it was cut. */
  truncateTextWithEllipsis(element: HTMLElement | null | undefined, text: string): string {
    if (!element) return '';
    const probe = document.createElement('span');
    const styles = getComputedStyle(element);
    for (const name of textStyles) probe.style[name] = styles[name];
    Object.assign(probe.style, { position: 'absolute', visibility: 'hidden', whiteSpace: 'nowrap' });
    document.body.append(probe);
    const fits = (shown: string) => {
      probe.textContent = shown;
      return probe.offsetWidth <= element.clientWidth;
    };

    let kept = text;
    if (!fits(text)) {
      do kept = kept.slice(0, -1);
      while (kept && !fits(kept + ellipsis));
      kept += ellipsis;
    }
    probe.remove();
    return kept;
  }

  /** Looks for the chosen suggestion first, as several may have the same text. */
  protected override findItem(text: FormValue): SelectItemModel | undefined {
    if (text === undefined || text === null) return undefined;
    const wanted = String(text).toLowerCase();
    const isMeant = ({ Value, Name }: SelectItemModel) => [Value, Name].some((own) => String(own ?? '').toLowerCase() === wanted);
    return this.options.find((item) => item.Selected && (item.Value === text || item.Name === text)) ?? this.options.find(isMeant);
  }

  /** Keeps the chosen suggestion while its text is unchanged, as it holds more data than the text. */
  protected override decideText(): SelectItemModel | undefined {
    const text = this._query.trim();
    if (!text) return undefined;
    const found = this.setSelectedItemWhenUnfocused || this._isOptionSelected ? this.findItem(text) : undefined;
    return found ?? (this.isMeant(this._selected, text) ? this._selected : new SelectItemModel(text, text));
  }

  protected override onTyped(): void {
    super.onTyped();
    this.filterOptions(this._query);
    if (this.allowInput) this.highLightSelectValue(undefined);
  }

  protected override getItems(): SelectItemModel[] {
    const isFiltered = this.enableGroupingOptions && this.enableFiltering;
    return isFiltered ? this.filteredGroupCollection.flatMap(({ Values }) => Values) : super.getItems();
  }

  private filterGroups(query = ''): void {
    const fits = ({ Name }: SelectItemModel) => (Name ?? '').toLowerCase().includes(query);
    this.filteredGroupCollection = this.groupCollection
      .map(({ Key, Values }) => ({ Key, Values: Values.filter(fits) }))
      .filter(({ Values }) => Values.length);
    if (query && !this.filteredGroupCollection.length) this.showLayerChanged.emit(true);
  }
}
