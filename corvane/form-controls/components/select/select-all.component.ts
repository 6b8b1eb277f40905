/*
 * Draws one toggle button and reports each press through `toggle`, without a payload. A press
 * doesn't change `checked`: the parent works out the new choice and passes the state back, and
 * until then `aria-pressed` and the filled style stay as they were.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The option that chooses many options of a list at once, or removes them. */
@Component({
  selector: 'select-all',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <button type="button" [attr.aria-pressed]="checked" (click)="toggle.emit()">{{ caption || 'Выбрать все' | translate }}</button>
  `,
  styles: `
    :host {
      display: inline-block;
      margin: 0 var(--space-2) var(--space-3) 0;
    }

    button {
      min-height: var(--touch-target);
      padding: 0 var(--space-4);
      color: var(--brand);
      background: var(--surface);
      border: 1px solid var(--brand);
      border-radius: var(--radius-round);
    }

    [aria-pressed='true'] {
      color: var(--text-on-brand);
      background: var(--brand);
    }
  `,
})
export class SelectAllComponent {
  /**
   * An empty string also gives way to the default text, since the template uses `||`.
   */
  @Input() caption?: string;
  @Input() checked = false;
  @Output() readonly toggle = new EventEmitter<void>();
}
