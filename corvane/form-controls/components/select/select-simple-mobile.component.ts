import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, forwardRef, Input, Output } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';

import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectBaseComponent } from './select-base.component';
import { SelectFieldComponent } from './select-field.component';

/** The select list: a field with the chosen option, and the options in a sheet. */
@Component({
  selector: 'select-simple',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SelectFieldComponent],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SelectSimpleMobileComponent), multi: true }],
  templateUrl: './select-simple-mobile.component.html',
  styleUrl: './select-option.scss',
})
export class SelectSimpleMobileComponent extends SelectBaseComponent {
  @Input() label = '';
  @Input() fieldId?: string;
  @Input() accessibleName?: string | null;
  @Input({ transform: booleanAttribute }) isAllowClear = false;
  /** Products show their title and number in place of the client's own name. */
  @Input({ transform: booleanAttribute }) hideAlias = false;
  /** The fields of an option that make its text; without them its name does. */
  @Input() itemNamesForShow?: string[];
  @Output() readonly focusChange = new EventEmitter<boolean>();

  protected readonly isChosen = (option: SelectItemModel): boolean => option === this._selectedValue;

  /** Markup: account numbers, for one, come in groups. */
  protected getName(option: SelectItemModel): string {
    const fields = option as unknown as Record<string, string | undefined>;
    const names = this.hideAlias && fields['Alias'] ? ['Info', 'SmallNumber'] : this.itemNamesForShow;
    const parts = names?.map((name) => fields[name]).filter(Boolean) ?? [];
    return parts.length ? parts.join(' ') : option.Name;
  }
}
