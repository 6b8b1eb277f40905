/*
 * Draws each option as a toggle button and plugs the group into Angular forms as a value accessor.
 * A click goes to the inherited `selectValue`, which checks the lock, stores the result and tells
 * the form; at the next render `isChosen` marks the pressed button. Focus and blur of each single
 * button are passed on through `focusChange`.
 */
import { ChangeDetectionStrategy, Component, forwardRef, Input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { SelectBaseComponent } from './select-base.component';

/** More captions don't fit side by side on a phone. */
const maxInRow = 3;

/** Shows a few options as buttons side by side. */
@Component({
  selector: 'select-button',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SelectButtonMobileComponent), multi: true }],
  template: `
    <div
      class="buttons"
      role="group"
      [class.full__width]="options.length <= maxInRow"
      [class.is-readonly]="isLocked"
      [attr.aria-labelledby]="accessibleName ? null : labelId"
      [attr.aria-label]="accessibleName"
    >
      @for (option of options; track option) {
        <button
          type="button"
          [class.is-active]="isChosen(option)"
          [class.is-disabled]="option.IsDisabled"
          [disabled]="option.IsDisabled || isLocked"
          [attr.aria-pressed]="isChosen(option)"
          (click)="selectValue(option)"
          (focus)="focusChange.emit(true)"
          (blur)="focusChange.emit(false)"
        >
          {{ option.Name | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: './select-button-mobile.component.scss',
})
export class SelectButtonMobileComponent extends SelectBaseComponent {
  /**
   * Used only while `accessibleName` is empty, so that the group isn't named twice.
   */
  @Input() labelId?: string;
  @Input() accessibleName?: string | null;

  /**
   * Templates see only class members, hence this copy of the constant. Three options get
   * `full__width`, four don't.
   */
  protected readonly maxInRow = maxInRow;
}
