import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';

const step = 50;

/**
 * Stands below the rows of a long list that the bank sends as a whole. Only the first rows are drawn, and more when the user asks for
 * them, as drawing thousands at once would freeze the page:
 * ```html
 * @for (row of rows.slice(0, more.shown); track row.Id) { … }
 * <app-more-rows #more [total]="rows.length" />
 * ```
 */
@Component({
  selector: 'app-more-rows',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TranslatePipe],
  template: `
    @if (shown < total) {
      <app-custom-button type="secondary" (click)="showMore()">{{ 'Загрузить ещё' | translate }}</app-custom-button>
    }
  `,
  styles: `
    /* Takes no place in a grid of fields while there is nothing more to draw. */
    :host(:empty) {
      display: none;
    }

    app-custom-button {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class MoreRowsComponent {
  @Input({ required: true }) total!: number;
  /** How many rows are drawn. */
  shown = step;

  protected showMore(): void {
    this.shown += step;
  }
}
