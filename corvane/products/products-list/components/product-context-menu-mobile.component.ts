/*
 * Draws the entries of a product menu as buttons with an icon and a translated title. The entries,
 * the click handling and the `select` event come from the base class; this one adds the template
 * and the icon lookup. An inactive entry shows a lock and is marked with aria-disabled but not
 * disabled, so its click still reaches selectItem, which stops the event and emits nothing.
 * Entries are tracked by Action, so an action should occur once in a menu.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { getProductActionIcon } from './product-action-icons';
import { ProductContextMenuComponent } from './product-context-menu.component';

/** The actions with a product as buttons. */
@Component({
  selector: 'product-context-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  template: `
    @for (item of items; track item.Action) {
      <button
        type="button"
        class="item"
        [class.isLocked]="!item.Active"
        [attr.aria-disabled]="!item.Active"
        (click)="selectItem(item, $event)"
      >
        <app-custom-icon
          class="ionIcon_{{ item.CssClass }}"
          color="var(--brand)"
          width="24"
          height="24"
          [name]="item.Active ? getIcon(item.CssClass) : 'lock'"
        />
        <span>{{ item.Title | translate }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .item {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      width: 100%;
      min-height: 56px;
      padding: var(--space-2) var(--space-6);
    }

    .item:active {
      background: var(--surface-pressed);
    }

    .isLocked {
      color: var(--text-muted);
    }
  `,
})
export class ProductContextMenuMobileComponent extends ProductContextMenuComponent {
  /**
   * A template can't call an imported function directly, so the component holds it in a field.
   */
  protected readonly getIcon = getProductActionIcon;
}
