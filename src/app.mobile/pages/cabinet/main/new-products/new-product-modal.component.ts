/*
 * Lists the products it is given as buttons in a modal sheet and navigates to the address of the
 * chosen one. The parent supplies the list and learns of the closing through `onClose`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { NewProduct } from './new-products';

/** Lets the user choose a new product. */
@Component({
  selector: 'new-product-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, CustomModalComponent, TranslatePipe],
  template: `
    <app-custom-modal [showTabsOnClose]="true" (close)="onClose.emit()">
      <h2>{{ 'Продукты' | translate }}</h2>
      @for (product of NewProducts; track product.title) {
        <button type="button" (click)="goToLink(product.routeParams)">
          <app-custom-icon color="var(--brand)" width="24" height="24" [name]="product.image" />
          {{ product.title | translate }}
        </button>
      }
    </app-custom-modal>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-2);
    }

    button {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      width: 100%;
      min-height: 56px;
      border-radius: var(--radius-s);
    }

    button:active {
      background: var(--surface-pressed);
    }
  `,
})
export class NewProductModalComponent {
  /**
   * Titles must be unique within the list, because the template tracks the buttons by title. They
   * also serve as translation keys.
   */
  @Input() NewProducts: NewProduct[] = [];
  /**
   * Passes on the `close` event of the sheet. A choice doesn't emit it directly.
   */
  @Output() readonly onClose = new EventEmitter<void>();

  constructor(private readonly _router: Router) {}

  /** The sheet closes by itself when the page changes. */
  goToLink(routeParams: string): void {
    // The value is a complete address: `navigateByUrl` resolves it from the root, whatever page is
    // open.
    void this._router.navigateByUrl(routeParams);
  }
}
