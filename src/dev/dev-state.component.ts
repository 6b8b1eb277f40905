/*
 * Puts a caption above whatever is placed inside it, so that a showcase can set many states one
 * below another. The last one among its neighbours gets extra space at the bottom.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** One state of a component under its name: `<dev-state name="Отключена">…</dev-state>`. */
@Component({
  selector: 'dev-state',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <h2>{{ name }}</h2>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-4) var(--page-padding) 0;
    }

    :host(:last-child) {
      padding-bottom: var(--space-8);
    }

    h2 {
      margin-bottom: var(--space-2);
      font: var(--font-caption);
      color: var(--text-muted);
    }
  `,
})
export class DevStateComponent {
  @Input({ required: true }) name!: string;
}
