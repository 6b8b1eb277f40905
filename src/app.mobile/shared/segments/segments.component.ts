/*
 * Draws a strip of tabs and tells the parent which one was tapped. It doesn't switch by itself:
 * `choose` emits the segment's `value`, and the highlight moves only when the parent passes that
 * value back through `selected`. The type parameter ties the inputs and the output together, so a
 * page that uses a union of strings gets the same union from `choose`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export interface Segment<T extends string = string> {
  /**
   * The key of the loop, so it must be unique within the list.
   */
  value: T;
  title: string;
}

/** The tabs within a page. */
@Component({
  selector: 'app-segments',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @for (segment of segments; track segment.value) {
      <button type="button" role="tab" [attr.aria-selected]="segment.value === selected" (click)="choose.emit(segment.value)">
        {{ segment.title | translate }}
      </button>
    }
  `,
  host: { role: 'tablist' },
  styles: `
    :host {
      display: flex;
      flex: none;
      background: var(--surface-pressed);
      border-radius: var(--radius-m);
    }

    :host([under-bar]) {
      margin: 0 var(--page-padding) var(--space-2);
    }

    button {
      flex: 1;
      /* As wide as the longest word */
      min-width: min-content;
      min-height: 44px;
      padding: var(--space-1);
      margin: 2px;
      font: var(--font-small);
      font-weight: 600;
      color: var(--text-muted);
      overflow-wrap: break-word;
      text-align: center;
      border-radius: var(--radius-m);

      &[aria-selected='true'] {
        color: var(--brand);
        background: var(--surface);
      }
    }
  `,
})
export class SegmentsComponent<T extends string> {
  @Input({ required: true }) segments!: readonly Segment<T>[];
  /**
   * If it is left out or equals no `value`, no tab is highlighted.
   */
  @Input() selected?: T;
  @Output() readonly choose = new EventEmitter<T>();
}
