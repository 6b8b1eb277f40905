import { AfterViewChecked, Directive, EventEmitter, Output } from '@angular/core';
import { fromEvent } from 'rxjs';

import { fitsQuery } from 'corvane/form-controls/view-models/fits-query';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { markChosen, SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { StringAutocompleteComponent } from './string-autocomplete.component';
import { SuggestionGroup } from './suggestion-group';

const ellipsis = '...';
const textStyles = ['font', 'fontSize', 'fontWeight', 'fontFamily', 'letterSpacing', 'padding'] as const;

/** The string autocomplete that filters its suggestions by the typed text. A long text shows shortened while no one types. */
@Directive()
export abstract class StringAutocomplteInputBaseComponent extends StringAutocompleteComponent implements AfterViewChecked {
  @Output() readonly resetValueEvent = new EventEmitter<void>();
  /** The list must be drawn anew: for an empty query or one without suggestions. */
  @Output() readonly showLayerChanged = new EventEmitter<boolean>();

  /** Leaving the field puts the matching suggestion in the place of the typed text. */
  setSelectedItemWhenUnfocused = true;
  updateQueryOnInputEvent = false;
  enableFiltering = false;
  filteredGroupCollection: SuggestionGroup[] = [];

  /** The user picked a suggestion during this visit of the field. */
  _isOptionSelected = false;
  truncatedText = false;
  fullName = '';

  /** An app in the background keeps its fields as they are. */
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

  /** The field's own input event, for the forms that want to filter with every character. */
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

  /** A form that finds its suggestions itself wants them shown as they are. */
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

  /** As much of a text as its element has room for. */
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

  /** Markings first: of several suggestions with one text it is the one that the user chose. */
  protected override findItem(text: FormValue): SelectItemModel | undefined {
    if (text === undefined || text === null) return undefined;
    const wanted = String(text).toLowerCase();
    const isMeant = ({ Value, Name }: SelectItemModel) => [Value, Name].some((own) => String(own ?? '').toLowerCase() === wanted);
    return this.options.find((item) => item.Selected && (item.Value === text || item.Name === text)) ?? this.options.find(isMeant);
  }

  /** The choice stands as long as its text does: a suggestion knows more than its text. */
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
