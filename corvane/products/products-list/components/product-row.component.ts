import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { ProductContextMenuMobileComponent } from './product-context-menu-mobile.component';
import { ProductListItemGenericComponent } from './product-list-item-generic.component';
import { ProductListItemBaseComponent } from './product-row-base.component';

/** The common part of all rows in product tables. A hidden product is shown as one line; a tap makes it visible again. */
@Component({
  selector: 'product-row',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent, CustomIconComponent, ProductContextMenuMobileComponent, ProductListItemGenericComponent, TranslatePipe],
  template: `
    @if (row.viewModel; as item) {
      @if (item.Model.IsShow) {
        <button type="button" class="product" (click)="row.select(item.Model, $event)">
          <product-list-item-generic [model]="item"><ng-content /></product-list-item-generic>
        </button>
        <kw-content-menu [inversion]="true">
          <product-context-menu [items]="item.getMenu(actions)" (select)="row.selectMenu($event)" />
        </kw-content-menu>
      } @else {
        <button type="button" class="hidden" (click)="row.selectMenu('show')">
          <app-custom-icon name="eye_closed" width="24" height="24" />
          <span>{{ hiddenCaption | translate }}{{ item.Title }}»</span>
        </button>
      }
    }
  `,
  styleUrl: './product-row.component.scss',
})
export class ProductRowComponent {
  @Input({ required: true }) row!: ProductListItemBaseComponent;
  /** The beginning of the text for a hidden product, before its name in quotation marks. */
  @Input({ required: true }) hiddenCaption!: string;

  protected readonly actions = [ProductActionTypes.hide];
}
