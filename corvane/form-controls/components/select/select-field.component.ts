import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, Input, TemplateRef, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { FieldButtonComponent } from 'corvane/form-controls/components/base/field-button.component';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { ModalLayerForKeyboardMobileComponent } from 'corvane/shared/components/mobile/modal/modal-layer-for-keyboard-mobile.component';
import { findOptions } from './find-options';
import { moveFocus } from './move-focus';
import { SelectListComponent } from './select-list.component';

/** Longer lists have a search field. */
const longList = 10;
/** So many options are drawn at first, or as many as it takes to show the choice, and added each time: thousands would freeze the page. */
const step = 100;
let lastListId = 0;

/**
 * The looks of all select lists: a field that shows the choice, and a sheet with the options. The caller gives the field's content and the
 * template `row` for an option; `list` holds the choice.
 */
@Component({
  selector: 'select-field',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ControlFieldDirective,
    CustomIconComponent,
    CustomSearchbarComponent,
    FieldButtonComponent,
    ModalLayerForKeyboardMobileComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './select-field.component.html',
  styleUrl: './select-field.component.scss',
})
export class SelectFieldComponent<TItem extends SelectItemModel = SelectItemModel> {
  @Input({ required: true }) list!: SelectListComponent<TItem>;
  @Input({ required: true }) row!: TemplateRef<{ $implicit: TItem }>;
  /** The sheet stays open after a choice, as the user may choose several options. */
  @Input({ transform: booleanAttribute }) multiple = false;
  /** Whether there is a search field. By default only long lists have one. */
  @Input() searchable?: boolean;

  @ViewChild('rows') rows?: ElementRef<HTMLElement>;

  readonly listId = `options-${++lastListId}`;
  isOpen = false;
  query = '';
  mostDrawn = step;
  private _search?: { options: TItem[]; count: number; query: string; found: TItem[] };

  get title(): string {
    return this.list.label || this.list._placeholder;
  }

  get hasSearch(): boolean {
    return this.searchable ?? this.list.options.length > longList;
  }

  /** Called at every render, so it searches only when the query or the list has changed. */
  get shownOptions(): TItem[] {
    const { options } = this.list;
    const { query, _search: last } = this;
    if (last?.options === options && last.count === options.length && last.query === query) return last.found;
    const found = findOptions(options, query);
    this._search = { options, count: options.length, query, found };
    return found;
  }

  /** While the sheet is open, the field counts as focused. */
  open(): void {
    if (this.list.isLocked || this.isOpen) return;
    this.query = '';
    this.mostDrawn = step + Math.max(0, this.list.options.findIndex(this.list.isChosen));
    this.isOpen = true;
    this.list.focusChange.emit(true);
    setTimeout(() => this.showChosen());
  }

  close(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.list.focusChange.emit(false);
  }

  /** The "clear" button disappears with the choice, so the focus goes to the field. */
  protected clear(event: Event, field: HTMLElement): void {
    this.list.resetValue(event);
    field.focus();
  }

  protected choose(option: TItem): void {
    if (option.IsDisabled) return;
    this.list.selectValue(option);
    if (!this.multiple) this.close();
  }

  /** The focus goes on to the first of the added options, as the button may disappear. */
  protected showMore(): void {
    const next = this.mostDrawn;
    this.mostDrawn += step;
    setTimeout(() => this.rows?.nativeElement.querySelectorAll<HTMLElement>('[role=option]')[next]?.focus({ preventScroll: true }));
  }

  protected onKeydown(event: KeyboardEvent): void {
    if (this.rows) moveFocus(event, this.rows.nativeElement, '[role=option]');
  }

  /** Scrolls to the chosen option and focuses it, so that the arrow keys go on from there. */
  private showChosen(): void {
    const rows = this.rows?.nativeElement;
    const row = rows?.querySelector<HTMLElement>('[aria-selected=true]') ?? rows?.querySelector<HTMLElement>('[role=option]');
    row?.focus({ preventScroll: true });
    row?.scrollIntoView?.({ block: 'center' });
  }
}
