/*
 * Draws one form group per line and leaves changes to the list to its parent. Buttons only emit
 * add or remove; the parent changes the lines, and the template follows. Lines are tracked by
 * object identity, so the parent should keep the same objects for the lines that stay, or their
 * fields are built anew.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** A list of lines with the same fields, such as the parties of a contract. The last line can't be removed. */
@Component({
  selector: 'claim-lines',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimFieldsComponent, IconButtonComponent, KwFormGroupMobileComponent, TranslatePipe],
  template: `
    @for (line of lines; track line) {
      <kw-form-group>
        <header>
          <h3>{{ title | translate }} {{ lines.length > 1 ? $index + 1 : '' }}</h3>
          @if (lines.length > 1) {
            <button type="button" icon-button="bin" [attr.aria-label]="'Удалить' | translate" (click)="remove.emit($index)"></button>
          }
        </header>
        <claim-fields [form]="line" [names]="names" />
        @if ($last) {
          <button type="button" class="add" (click)="add.emit()">{{ addText | translate }}</button>
        }
      </kw-form-group>
    }
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class ClaimLinesComponent {
  /**
   * Needs at least one line, because the button that adds a line is drawn inside the last one. A
   * single line has neither a number nor a remove button.
   */
  @Input({ required: true }) lines!: readonly Pick<FormBaseViewModel, 'Form' | 'getControl'>[];
  @Input({ required: true }) names!: readonly string[];
  @Input({ required: true }) title!: string;
  @Input({ required: true }) addText!: string;
  @Output() readonly add = new EventEmitter<void>();
  /**
   * Emits the zero-based index, while the title counts from 1: removing the line titled 2 emits 1,
   * and the line titled 3 then becomes 2.
   */
  @Output() readonly remove = new EventEmitter<number>();
}
