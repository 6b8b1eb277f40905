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

/** A list that needs more than one look gets a search. */
const longList = 10;
let lastListId = 0;

/**
 * How the select lists look: a field that shows the choice, which is the caller's content, and the sheet with the options,
 * which draws each with the caller's `row`. The choice itself is the list's.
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
  /** The sheet stays open until the user has chosen all they want. */
  @Input({ transform: booleanAttribute }) multiple = false;
  /** Without a value a long list has a search. */
  @Input() searchable?: boolean;

  @ViewChild('rows') rows?: ElementRef<HTMLElement>;

  readonly listId = `options-${++lastListId}`;
  isOpen = false;
  query = '';
  private _search?: { options: TItem[]; count: number; query: string; found: TItem[] };

  get title(): string {
    return this.list.label || this.list._placeholder;
  }

  get hasSearch(): boolean {
    return this.searchable ?? this.list.options.length > longList;
  }

  /** Read at every drawing of the sheet, and searched anew only for another question or list. */
  get shownOptions(): TItem[] {
    const { options } = this.list;
    const { query, _search: last } = this;
    if (last?.options === options && last.count === options.length && last.query === query) return last.found;
    const found = findOptions(options, query);
    this._search = { options, count: options.length, query, found };
    return found;
  }

  /** The sheet is to the field what the keyboard is to a text field: open, it has the focus. */
  open(): void {
    if (this.list.isLocked || this.isOpen) return;
    this.query = '';
    this.isOpen = true;
    this.list.focusChange.emit(true);
    setTimeout(() => this.showChosen());
  }

  close(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.list.focusChange.emit(false);
  }

  /** The button that had the focus goes with the choice. */
  protected clear(event: Event, field: HTMLElement): void {
    this.list.resetValue(event);
    field.focus();
  }

  protected choose(option: TItem): void {
    if (option.IsDisabled) return;
    this.list.selectValue(option);
    if (!this.multiple) this.close();
  }

  protected onKeydown(event: KeyboardEvent): void {
    if (this.rows) moveFocus(event, this.rows.nativeElement, '[role=option]');
  }

  /** A long list opens where the choice is, and the keyboard goes on from there. */
  private showChosen(): void {
    const rows = this.rows?.nativeElement;
    const row = rows?.querySelector<HTMLElement>('[aria-selected=true]') ?? rows?.querySelector<HTMLElement>('[role=option]');
    row?.focus({ preventScroll: true });
    row?.scrollIntoView?.({ block: 'center' });
  }
}
