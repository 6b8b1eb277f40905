/*
 * Draws the progress of a PIN entry from a container that the parent owns and fills. It keeps no
 * state: eager change detection reads the items again on each check, so digits added in place
 * appear without a new container. Screen readers get the row as one image with a text count.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PinCodeValueContainer } from 'corvane/shared/view-models/pin-code-value-container';

/** A mark for each digit of a PIN, which is filled when the digit has been entered. */
@Component({
  selector: 'pin-marks',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <div class="marks" role="img" [class.is-wrong]="isError" [attr.aria-label]="('Введено цифр' | translate) + ' ' + filled">
      @for (item of pin.Items; track $index) {
        <i [class.is-filled]="item.Filled"></i>
      }
    </div>
  `,
  styles: `
    .marks {
      display: flex;
      gap: var(--space-5);
      justify-content: center;
      padding: var(--space-3);
    }

    i {
      box-sizing: border-box;
      width: 16px;
      height: 16px;
      border: 2px solid var(--border-strong);
      border-radius: var(--radius-round);
      transition:
        background-color var(--motion-fast),
        transform var(--motion-fast) var(--ease);

      &.is-filled {
        background: var(--brand);
        border-color: var(--brand);
        transform: scale(1.15);
      }
    }

    .is-wrong {
      animation: shake var(--motion-slow) var(--ease);

      i:not(.is-filled) {
        border-color: var(--danger);
      }
    }

    @keyframes shake {
      25% {
        transform: translateX(-10px);
      }

      60% {
        transform: translateX(8px);
      }
    }
  `,
})
export class PinMarksComponent {
  @Input({ required: true }) pin!: PinCodeValueContainer;
  /**
   * Shakes the row and outlines the empty marks in the danger colour. The animation starts when
   * the class is added, so it must become false before a second error can shake the row again.
   */
  @Input() isError = false;

  /**
   * Completes the spoken label: with two of four items filled it gives '2 / 4'.
   */
  protected get filled(): string {
    return `${this.pin.Items.filter(({ Filled }) => Filled).length} / ${this.pin.Length}`;
  }
}
