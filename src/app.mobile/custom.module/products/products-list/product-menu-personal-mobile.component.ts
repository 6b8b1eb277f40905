/*
 * Lists the actions of a product as buttons and reports the one that is pressed. The opener passes
 * the entries through initialize(), the template draws a button for each, and a press goes through
 * dismiss(). An entry's CssClass serves twice, as the end of a class name and as the key by which
 * its icon is found.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { getProductActionIcon } from 'corvane/products/products-list/components/product-action-icons';
import { ProductContextMenuItemViewModel } from 'corvane/products/products-list/components/product-context-menu-item.view-model';

/** The menu of a product as the content of a modal: `submit` carries the chosen entry, and the menu closes. */
@Component({
  selector: 'product-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  template: `
    <span layer-name class="visually-hidden">{{ 'Действия' | translate }}</span>
    @for (item of items; track item) {
      <button type="button" (click)="dismiss(item)">
        <app-custom-icon
          class="productMenu__item__cell productMenu__item__cell_img productMenu__item__cell_img_{{ item.CssClass }}"
          color="var(--brand)"
          width="24"
          height="24"
          [name]="getIcon(item.CssClass)"
        />
        <span>{{ item.Title | translate }}</span>
      </button>
    }
  `,
  styles: `
    button {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      width: 100%;
      min-height: 56px;
      padding: var(--space-2) var(--space-6);
    }

    button:active {
      background: var(--surface-pressed);
    }
  `,
})
export class ProductMenuPersonalMobileComponent extends ModalBaseComponent {
  items: ProductContextMenuItemViewModel[] = [];

  /**
   * A template reaches only members of its class, so the imported function is exposed as a field.
   */
  protected readonly getIcon = getProductActionIcon;

  override initialize(items: ProductContextMenuItemViewModel[]): void {
    this.items = items;
  }

  dismiss(item: ProductContextMenuItemViewModel): void {
    // The choice goes out before the cancel signal, so a listener that stops at the closing has
    // already received it. In the reverse order the choice could be lost.
    this.submit.next(item);
    this.cancel.next(undefined);
  }
}
