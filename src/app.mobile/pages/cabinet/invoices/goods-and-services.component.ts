/*
 * Lists what the company has sold before, narrows the list by a search text and hands a tapped
 * name to the invoice form. `goods` holds the full answer of the service, while `found` is the
 * part of it that matches `search`. Both a new text and a new answer go through `find`, so the two
 * stay in step. The template draws just the first `more.shown` lines of `found`. The reading is
 * resumed when the page is entered and ended when it is left.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { FormTypes } from 'corvane/invoices/invoices.enum';
import { InvoiceService } from 'corvane/invoices/invoice.service';
import { ProductModel } from 'corvane/invoices/product.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { pageAddresses } from '../page-addresses';

/** The company's goods and services with their last prices. A tap starts an invoice. */
@Component({
  selector: 'app-goods-and-services',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSearchbarComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    MoneyComponent,
    MoreRowsComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Товары и услуги" urlBack="/cabinet/invoices" />
      <app-custom-searchbar placeholder="Найти товар или услугу" (search)="find($event ?? '')" />
      <page-content>
        <kw-load-state
          skeleton="historyItem"
          failedText="Не удалось получить товары и услуги"
          emptyIcon="documents"
          [emptyText]="search ? 'Товары и услуги не найдены' : 'Здесь появятся товары и услуги из ваших счетов и актов'"
          [of]="goods"
          [empty]="!found.length"
        >
          <app-container-with-shadow>
            @for (line of found.slice(0, more.shown); track line.ProductName) {
              <app-container-with-arrow (click)="issue(line.ProductName)">
                <span class="row">
                  <span>{{ line.ProductName }}</span>
                  <small><kw-money currency="RUB" [amount]="line.Price" /> / {{ line.UnitOfMeasure }}</small>
                </span>
              </app-container-with-arrow>
            }
          </app-container-with-shadow>
          <app-more-rows #more [total]="found.length" />
          @if (!search) {
            <app-custom-button whenEmpty (click)="issue()">{{ 'Выставить счёт' | translate }}</app-custom-button>
          }
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
  styles: `
    app-custom-searchbar {
      flex: none;
      padding: 0 var(--page-padding) var(--space-2);
    }

    app-container-with-arrow + app-container-with-arrow {
      border-top: 1px solid var(--border);

      &:not(:focus-visible) {
        border-radius: 0;
      }
    }

    .row {
      display: grid;
      gap: var(--space-1);
      align-content: center;
      min-height: var(--touch-target);
      overflow-wrap: anywhere;
    }
  `,
})
export class GoodsAndServicesComponent {
  /**
   * The `show` callback filters again with the current text, so a text typed before the answer
   * came still applies to it.
   */
  readonly goods = new Reading(() => this._invoices.getGoods(), { show: () => this.find(this.search) });
  search = '';
  /**
   * Derived from `goods` and `search`, so change it through `find`. The template takes both the
   * empty state and the total for further rows from its length.
   */
  found: ProductModel[] = [];

  constructor(
    private readonly _invoices: InvoiceService,
    private readonly _router: Router,
  ) {}

  /**
   * Ionic keeps a page alive when another one is opened above it, so the reading is tied to
   * entering and leaving and not to creation and destruction.
   */
  ionViewWillEnter(): void {
    this.goods.resume();
  }

  ionViewWillLeave(): void {
    this.goods.end();
  }

  /**
   * Stores the text first, because `goods` repeats the filter with it later and the template
   * chooses the empty text by it.
   */
  find(name: string): void {
    this.search = name;
    // The text and the names go through the same normalisation; comparing a raw name with a
    // normalised text could miss matches.
    const wanted = normalizeQuery(name);
    // Before the first answer there is no value, so the result is an empty list. The text may
    // stand anywhere in the name, not just at its start.
    this.found = (this.goods.value ?? []).filter(({ ProductName }) => normalizeQuery(ProductName).includes(wanted));
  }

  /**
   * The button of the empty list calls this without a name. The router drops an undefined query
   * parameter, so the form then opens without a chosen product; otherwise `InvoiceFormComponent`
   * reads `goods` from the address.
   */
  issue(goods?: string): void {
    void this._router.navigate([pageAddresses.invoices, FormTypes.invoice], { queryParams: { goods } });
  }
}
