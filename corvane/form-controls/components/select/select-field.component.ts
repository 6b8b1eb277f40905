import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  EventEmitter,
  Input,
  Output,
  TemplateRef,
  ViewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { BodyEndDirective } from 'corvane/form-controls/components/date/body-end.directive';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { ModalLayerForKeyboardMobileComponent } from 'corvane/shared/components/mobile/modal/modal-layer-for-keyboard-mobile.component';
import { findOptions } from './find-options';
import { moveFocus } from './move-focus';

/** A list that needs more than one look gets a search. */
const longList = 10;
let lastListId = 0;

/**
 * What the select lists have in common: a field that shows the choice, which is the caller's content, and the sheet with
 * the options, which draws each with the caller's `row`. It holds no choice itself.
 */
@Component({
  selector: 'select-field',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BodyEndDirective, CustomSearchbarComponent, ModalLayerForKeyboardMobileComponent, NgTemplateOutlet, TranslatePipe],
  templateUrl: './select-field.component.html',
  styleUrl: './select-field.component.scss',
})
export class SelectFieldComponent<TItem extends SelectItemModel = SelectItemModel> {
  @Input({ required: true }) options!: TItem[];
  @Input({ required: true }) row!: TemplateRef<{ $implicit: TItem }>;
  @Input({ required: true }) isChosen!: (option: TItem) => boolean;
  @Input() fieldId?: string;
  /** For a field without a label of its own. */
  @Input() accessibleName?: string | null;
  @Input() title = '';
  @Input() placeholder = '';
  @Input({ transform: booleanAttribute }) isEmpty = false;
  @Input({ transform: booleanAttribute }) canClear = false;
  @Input({ transform: booleanAttribute }) disabled = false;
  /** The sheet stays open until the user has chosen all they want. */
  @Input({ transform: booleanAttribute }) multiple = false;
  /** Without a value a long list has a search. */
  @Input() searchable?: boolean;
  @Output() readonly choose = new EventEmitter<TItem>();
  @Output() readonly clear = new EventEmitter<Event>();
  /** The sheet is to the field what the keyboard is to a text field: open, it has the focus. */
  @Output() readonly focusChange = new EventEmitter<boolean>();

  @ViewChild('list') list?: ElementRef<HTMLElement>;

  readonly listId = `options-${++lastListId}`;
  isOpen = false;
  query = '';

  get hasSearch(): boolean {
    return this.searchable ?? this.options.length > longList;
  }

  get shownOptions(): TItem[] {
    return findOptions(this.options, this.query);
  }

  open(): void {
    if (this.disabled || this.isOpen) return;
    this.query = '';
    this.isOpen = true;
    this.focusChange.emit(true);
    setTimeout(() => this.showChosen());
  }

  close(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.focusChange.emit(false);
  }

  protected onChoose(option: TItem): void {
    if (option.IsDisabled) return;
    this.choose.emit(option);
    if (!this.multiple) this.close();
  }

  protected onKeydown(event: KeyboardEvent): void {
    if (this.list) moveFocus(event, this.list.nativeElement, '[role=option]');
  }

  /** A long list opens where the choice is, and the keyboard goes on from there. */
  private showChosen(): void {
    const list = this.list?.nativeElement;
    const row = list?.querySelector<HTMLElement>('[aria-selected=true]') ?? list?.querySelector<HTMLElement>('[role=option]');
    row?.focus({ preventScroll: true });
    row?.scrollIntoView?.({ block: 'center' });
  }
}
