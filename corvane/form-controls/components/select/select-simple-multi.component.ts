/*
 * Joins a list with multiple choice to the form and to the field and sheet of
 * `SelectFieldComponent`. The choice itself lives in the base class as `_selectedValues`; this
 * class adds the inputs for the looks, the focus event and the text of the chosen names.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, forwardRef, Input, Output } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';

import { MultiSelectBaseComponent } from './multi-select-base.component';
import { SelectAllComponent } from './select-all.component';
import { SelectFieldComponent } from './select-field.component';

/** The select list of which several options may be chosen. */
@Component({
  selector: 'select-simple-multi',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SelectAllComponent, SelectFieldComponent],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SelectSimpleMultiComponent), multi: true }],
  templateUrl: './select-simple-multi.component.html',
  styleUrl: './select-option.scss',
})
export class SelectSimpleMultiComponent extends MultiSelectBaseComponent {
  @Input() label = '';
  @Input() fieldId?: string;
  @Input() accessibleName?: string | null;
  /**
   * With `booleanAttribute` the bare attribute in a template counts as true, and the text "false"
   * as false.
   */
  @Input({ transform: booleanAttribute }) isAllowClear = false;
  @Input({ transform: booleanAttribute }) showDescription = false;
  @Input({ transform: booleanAttribute }) showSelectAll = false;
  @Input() textChooseAllOptions?: string;
  @Output() readonly focusChange = new EventEmitter<boolean>();

  /**
   * Keeps the order of `_selectedValues`, for example "Два, Один" if "Два" comes first there.
   * Without a choice it is an empty string.
   */
  protected get names(): string {
    return this._selectedValues.map(({ Name }) => Name).join(', ');
  }
}
