/*
 * Draws a full-width secondary button with a translated caption and passes its click on through
 * `createCard`, leaving it to the parent to open anything.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** The button under the products to open a new one. */
@Component({
  selector: 'kw-product-create-button',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, TranslatePipe],
  template: `<kw-ui-button type="secondary" [fullSize]="true" (onClick)="createCard.emit()">{{
    'Заказать карту' | translate
  }}</kw-ui-button>`,
})
export class ProductCreateButtonMobileComponent {
  /**
   * Carries no value, so the parent must know by itself what to order.
   */
  @Output() readonly createCard = new EventEmitter<void>();
}
