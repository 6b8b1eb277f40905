/*
 * Lays out an optional icon beside a caption and a description, each projected by its attribute.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

/** A row of a list. Mark its content with `caption`, `description` and `icon`. */
@Component({
  selector: 'list-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <div class="list-item" [class.list-item_last]="last">
      @if (cssClassIcon) {
        <div class="list-item__icon {{ cssClassIcon }}"><ng-content select="[icon]" /></div>
      }
      <div class="list-item__text">
        <div class="list-item__caption"><ng-content select="[caption]" /></div>
        <div class="list-item__description"><ng-content select="[description]" /></div>
      </div>
    </div>
  `,
  styleUrl: './list-item.component.scss',
})
export class ListItemComponent {
  /**
   * The bare attribute `last` counts as true, the text "false" as false.
   */
  @Input({ transform: booleanAttribute }) last = false;
  /**
   * Without a class the icon's box is left out, and content marked `icon` doesn't appear either.
   */
  @Input() cssClassIcon?: string;
}
