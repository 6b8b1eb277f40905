import { ChangeDetectionStrategy, Component, Input, Optional } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getMaskedNumber } from 'corvane/core/utils/account-number.utils';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { SwipeGestureComponent } from 'corvane/mobile/swipe-gesture/swipe-gesture.component';
import { RenameExecutorMobileComponent } from 'corvane/products/actions/rename-executor-mobile.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';
import { ProductListItemBaseComponent } from './product-list-item-base.component';
import { getPlateKey, SmallPlatesHost } from './small-plates-host';

/** What the small plates of all kinds of products show: picture, money, name and number. The rest goes inside. */
@Component({
  selector: 'product-small-plate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    BalanceFormatDirective,
    CurrencySignDirective,
    CustomIconComponent,
    RenameExecutorMobileComponent,
    SwipeGestureComponent,
    TranslatePipe,
  ],
  templateUrl: './product-small-plate.component.html',
  styleUrl: './product-small-plate.component.scss',
})
export class ProductSmallPlateComponent {
  @Input({ required: true }) plate!: ProductListItemBaseComponent;
  @Input() name = '';
  @Input() amount?: number | string | null;
  @Input() currency?: string;

  constructor(@Optional() protected readonly _host: SmallPlatesHost | null) {}

  protected get isAside(): boolean {
    return Boolean(this._host?.swipedPlate) && this._host?.swipedPlate === this._key;
  }

  protected get number(): string {
    return getMaskedNumber(this.plate.model?.Number);
  }

  protected swipe(direction: 'left' | 'right'): void {
    if (!this._host || this.plate.EditMode) return;
    if (direction === 'left') this._host.swipedPlate = this._key;
    else if (this.isAside) this._host.swipedPlate = undefined;
  }

  private get _key(): string | undefined {
    return this.plate.model && getPlateKey(this.plate.model.Model);
  }
}
