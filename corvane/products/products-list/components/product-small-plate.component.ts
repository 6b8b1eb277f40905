/*
 * Shows a small plate and lets the user swipe it aside. Which plate is aside is kept in the
 * surrounding `SmallPlatesHost` as a single key, so swiping one plate brings back the one before.
 * The product and its edit state come from `plate`.
 */
import { ChangeDetectionStrategy, Component, Input, Optional } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getMaskedNumber } from 'corvane/core/utils/account-number.utils';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { SwipeGestureComponent } from 'corvane/mobile/swipe-gesture/swipe-gesture.component';
import { RenameExecutorMobileComponent } from 'corvane/products/actions/rename-executor-mobile.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ProductListItemBaseComponent } from './product-list-item-base.component';
import { getPlateKey, SmallPlatesHost } from './small-plates-host';

/** The common part of all small product plates: picture, name, balance and number. Other content is projected. */
@Component({
  selector: 'product-small-plate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, MoneyComponent, RenameExecutorMobileComponent, SwipeGestureComponent, TranslatePipe],
  templateUrl: './product-small-plate.component.html',
  styleUrl: './product-small-plate.component.scss',
})
export class ProductSmallPlateComponent {
  @Input({ required: true }) plate!: ProductListItemBaseComponent;
  @Input() name = '';
  @Input() amount?: number | string | null;
  @Input() currency?: string;
  /** What the amount means, if it isn't the balance. */
  @Input() meaning?: string;

  /**
   * Optional, so the plate also works outside a host: it is then never aside and ignores swipes.
   */
  constructor(@Optional() protected readonly _host: SmallPlatesHost | null) {}

  /**
   * The first check is needed for a plate without a model: its key is undefined, which would equal
   * an unset `swipedPlate`.
   */
  protected get isAside(): boolean {
    return Boolean(this._host?.swipedPlate) && this._host?.swipedPlate === this._key;
  }

  protected get number(): string {
    return getMaskedNumber(this.plate.model?.Number);
  }

  /**
   * Swipes are ignored while the name is edited. A swipe to the right clears the key only if it is
   * this plate's own, so it can't bring back another one.
   */
  protected swipe(direction: 'left' | 'right'): void {
    if (!this._host || this.plate.EditMode) return;
    if (direction === 'left') this._host.swipedPlate = this._key;
    else if (this.isAside) this._host.swipedPlate = undefined;
  }

  private get _key(): string | undefined {
    return this.plate.model && getPlateKey(this.plate.model.Model);
  }
}
