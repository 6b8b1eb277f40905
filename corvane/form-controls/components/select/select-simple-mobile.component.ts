import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, forwardRef, Input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { EscapeHtmlPipe } from 'corvane/shared/pipes/escape-html.pipe';
import { SelectBaseComponent } from './select-base.component';
import { SelectFieldComponent } from './select-field.component';

/** The select list: a field with the chosen option, and the options in a sheet. */
@Component({
  selector: 'select-simple',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [EscapeHtmlPipe, NgTemplateOutlet, SelectFieldComponent, TranslatePipe],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SelectSimpleMobileComponent), multi: true }],
  templateUrl: './select-simple-mobile.component.html',
  styleUrl: './select-option.scss',
})
export class SelectSimpleMobileComponent extends SelectBaseComponent {
  /** Shows the title and number of products instead of the client's own name. */
  @Input({ transform: booleanAttribute }) hideAlias = false;
  /** The fields of an option that make up its text. By default it is the name. */
  @Input() itemNamesForShow?: string[];

  /** Returns markup, as account numbers are shown in groups. */
  protected getName(option: SelectItemModel): string {
    const fields = option as unknown as Record<string, string | undefined>;
    const names = this.hideAlias && fields['Alias'] ? ['Info', 'SmallNumber'] : this.itemNamesForShow;
    const parts = names?.map((name) => fields[name]).filter(Boolean) ?? [];
    return parts.length ? parts.join(' ') : option.Name;
  }
}
