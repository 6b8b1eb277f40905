/*
 * Draws one bar for each step and fills the bars up to the current one: with 4 steps and `current`
 * 2, two are filled and two stay grey. The same inputs give the progress bar its values for screen
 * readers.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Shows the current step of a form with several steps. */
@Component({
  selector: 'app-stepper',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <div
      role="progressbar"
      aria-valuemin="1"
      [attr.aria-label]="'Шаг' | translate"
      [attr.aria-valuemax]="steps"
      [attr.aria-valuenow]="current"
    >
      @for (step of numbers; track step) {
        <span [class.done]="step <= current"></span>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    div {
      display: flex;
      gap: var(--space-2);
      padding: var(--space-2) 0;
    }

    span {
      flex: 1;
      height: 4px;
      background: var(--border);
      border-radius: var(--radius-round);
      transition: background-color var(--motion);
    }

    .done {
      background: var(--brand);
    }
  `,
})
export class StepperComponent {
  @Input() steps = 2;
  /** The first step is 1. */
  @Input() current = 1;

  /**
   * Counts from 1 to match `current`, so 3 steps give 1, 2, 3. The array is new on each read, but
   * tracking by number keeps the drawn bars.
   */
  protected get numbers(): number[] {
    return Array.from({ length: this.steps }, (_, index) => index + 1);
  }
}
