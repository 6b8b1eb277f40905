import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** The square with a company's first letter. */
@Component({
  selector: 'kw-accent-box',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.triggered]': 'eventTriggered', 'aria-hidden': 'true' },
  template: `<ng-content />`,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      align-items: center;
      justify-content: center;
      width: 40px;
      height: 40px;
      font: var(--font-subtitle);
      color: var(--brand);
      background: var(--brand-soft);
      border-radius: var(--radius-m);
      transition:
        color var(--motion) var(--ease),
        background var(--motion) var(--ease);
    }

    :host(.triggered) {
      color: var(--text-on-brand);
      background: var(--brand);
    }
  `,
})
export class AccentBoxComponent {
  /** Highlighted. */
  @Input({ transform: booleanAttribute }) eventTriggered = false;
}
