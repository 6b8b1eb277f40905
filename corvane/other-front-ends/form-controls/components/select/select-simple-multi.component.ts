/*
 * Renders a list with several choices that Angular forms can bind to directly, because the
 * component registers itself as a value accessor. The selection is held in `_selectedValues`,
 * which comes from the base class. This class adds the inputs for choosing all options and a text
 * built from the selection.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, forwardRef, Input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';

import { EscapeHtmlPipe } from 'corvane/shared/pipes/escape-html.pipe';
import { MultiSelectBaseComponent } from 'corvane/form-controls/components/select/multi-select-base.component';
import { SelectAllComponent } from 'corvane/form-controls/components/select/select-all.component';
import { SelectFieldComponent } from 'corvane/form-controls/components/select/select-field.component';

/** A select list from which several options can be chosen. */
@Component({
  selector: 'select-simple-multi',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [EscapeHtmlPipe, SelectAllComponent, SelectFieldComponent],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SelectSimpleMultiComponent), multi: true }],
  templateUrl: './select-simple-multi.component.html',
  styleUrl: '../../../../form-controls/components/select/select-option.scss',
})
export class SelectSimpleMultiComponent extends MultiSelectBaseComponent {
  /**
   * The bare attribute in a template counts as true; only null, undefined and "false" give false.
   */
  @Input({ transform: booleanAttribute }) showSelectAll = false;
  @Input() textChooseAllOptions?: string;

  /**
   * Options named A and B give "A, B", in the order in which `_selectedValues` holds them.
   */
  protected get names(): string {
    return this._selectedValues.map(({ Name }) => Name).join(', ');
  }
}
