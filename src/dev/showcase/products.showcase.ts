/*
 * Builds one product list at module load and shows it through the mobile table, slides and list,
 * next to a product menu, a contract table and the form for sending account details. The
 * preparation runs in order: the model is built and bound, captions, visibility and images are
 * set, and the actions are worked out last. The component passes the same product objects to its
 * views and replaces ProductService with a small stub that changes those objects in place. Because
 * they live in the module, such changes outlast a single component instance.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { of } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { ValueContainer } from 'corvane/core/models/value-container';
import { ProductAvaibleActionsService } from 'corvane/products/actions/product-avaible-actions.service';
import { ListProductModel } from 'corvane/products/core/models/list-product.model';
import { ProductListVisibilityOptions } from 'corvane/products/core/models/product-list-visibility.options';
import { ProductImagesService } from 'corvane/products/core/product-images.service';
import { ProductService } from 'corvane/products/core/product.service';
import { KwProductCoreModule } from 'corvane/products/core/kw-product-core.module';
import { ProductContextMenuItemViewModel } from 'corvane/products/products-list/components/product-context-menu-item.view-model';
import { ProductContextMenuMobileComponent } from 'corvane/products/products-list/components/product-context-menu-mobile.component';
import { ProductInfoTableComponent } from 'corvane/products/products-list/components/product-info-table.component';
import { ProductInfoSendPersonalMobileComponent } from 'corvane/products/products-list/product-info-send-personal-mobile.component';
import { ProductPlatesListMobileComponent } from 'corvane/products/products-list/product-plates-list-mobile.component';
import { ProductPlatesMobileComponent } from 'corvane/products/products-list/product-plates-mobile.component';
import { ProductTableMobileComponent } from 'corvane/products/products-list/product-table-mobile.component';
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { DevStateComponent } from '../dev-state.component';

/**
 * Shared through shorthand properties by the first account and the three cards, so an edit here
 * changes all four entries.
 */
const number = '40702810400011001001';
/**
 * Balances are strings while interestRate and depositAccPercentActual are numbers. The entries
 * differ on purpose of display: an account with a hidden amount, a corporate one, a soft-blocked
 * card and a loan with an overdue part each give the views another case.
 */
const list = new ListProductModel({
  accounts: [
    { id: '1', number, title: 'Расчётный счёт', alias: 'Основной', currency: 'RUB', balance: '4128350.47', status: 'new' },
    { id: '2', number: '40702840100011001005', title: 'Валютный счёт USD', currency: 'USD', balance: '48215.90', status: 'new', amountHiddenByClient: 'true' },
    { id: '3', number: '40702810300011001004', title: 'Карточный счёт', currency: 'RUB', balance: '184226.35', status: 'new', isCorp: true },
    { id: '4', number: '40702810100011001002', title: 'Расчётный счёт', alias: 'Налоги и взносы', currency: 'RUB', balance: '612904.18', status: 'new' },
  ],
  cards: [
    { id: '11', accountId: '3', cardNumber: '2204********4455', cardCategoryCaption: 'Business', cardTypeCaption: 'МИР', cardMode: 0, status: 'new', currency: 'RUB', balance: '184226.35', number },
    { id: '12', accountId: '3', cardNumber: '5211********9042', cardCategoryCaption: 'Preferred', cardTypeCaption: 'Mastercard', cardMode: 0, status: 'softblock', currency: 'RUB', balance: '184226.35', number },
    { id: '13', accountId: '3', cardNumber: '2204********7781', cardTypeCaption: 'МИР', cardMode: 2, status: 'new', currency: 'RUB', balance: '184226.35', number },
  ],
  credits: [
    { id: '21', number: '45205810500011001018', title: 'Кредит на оборудование', currency: 'RUB', balance: '7250000', interestRate: 17.3, status: 'new', creditInformation: { creditStatus: 'outstanding', overduePrincipal: '210000', outstandingPercent: '108400' } },
  ],
  deposits: [
    { id: '31', number: '42104810100011001020', title: 'Накопительный', currency: 'RUB', balance: '2000000', depositAccPercentActual: 15.2, status: 'new', depositBeginDate: '2026-01-10', depositEndDate: '2027-01-10' },
  ],
}); // prettier-ignore
list.addBinding();
// Comes after the constructor and the addBinding call, so this one caption replaces whatever title
// those two steps gave the cards.
for (const card of list.Cards) card.Title = 'Корпоративная карта';

/**
 * One container for the whole module: getVisibilityOptions hands out this same instance on each
 * call, so those who read it and toggleVisibility work on the same object.
 */
const visibility = new ValueContainer(new ProductListVisibilityOptions());
const actions = new ProductAvaibleActionsService();
const images = new ProductImagesService();
// The indexes are positions in the model's lists, so with fewer than four accounts or three cards
// this line throws while the module loads. Both flags are set before updateActions, which
// therefore sees the two products as hidden.
list.Accounts[3].IsShow = list.Cards[2].IsShow = false;
// Images are assigned here because the service is created by hand, outside dependency injection,
// and the products carry no ImageSrc in the data above.
for (const product of list.AllProducts) product.ImageSrc = images.getProductImg(product);
actions.updateActions(list.AllProducts);

/**
 * Only these three methods exist at run time. Partial lets the object compile, but a component
 * that calls another ProductService method through this stub gets a TypeError, so a new view may
 * need a new entry here.
 */
const products: Partial<ProductService> = {
  getVisibilityOptions: () => visibility,
  // Emits once and completes at once, so a rename counts as successful, while the stub itself
  // stores no alias.
  changeAlias: () => of(undefined),
  // The order matters: the flag is changed first, then the actions of this one product are
  // recalculated from it, and the container is updated last, when the product is already
  // consistent.
  toggleVisibility: (product, visible) => {
    product.IsShow = visible;
    actions.updateVisibilityActions([product]);
    // Hands the container the options it already holds, since the product changed and not the
    // options. The non-null assertion relies on the container having been created with a value.
    visibility.update(visibility.Value!, true);
  },
};

/**
 * Providers on the component are looked up before those that an imported module contributes, so
 * the stub ProductService wins over one from KwProductCoreModule. The bank lookup emits null, so
 * consumers get an answer that carries no international details.
 */
@Component({
  selector: 'products-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    DevStateComponent,
    KwProductCoreModule,
    ProductContextMenuMobileComponent,
    ProductInfoSendPersonalMobileComponent,
    ProductInfoTableComponent,
    ProductPlatesListMobileComponent,
    ProductPlatesMobileComponent,
    ProductTableMobileComponent,
  ],
  providers: [
    { provide: ProductService, useValue: products },
    { provide: BankService, useValue: { getInternationalDetails: () => of(null) } },
  ],
  template: `
    <dev-state name="Таблица продуктов"><product-table [productInited]="true" [products]="all" /></dev-state>
    <dev-state name="Слайды"><product-plates [products]="all" /></dev-state>
    <dev-state name="Список"
      ><div class="card"><product-plates-list [products]="all" /></div
    ></dev-state>
    <dev-state name="Меню продукта"
      ><div class="card"><product-context-menu [items]="menu" /></div
    ></dev-state>
    <dev-state name="Данные договора"
      ><div class="card"><kw-product-info-table [model]="details" /></div
    ></dev-state>
    <dev-state name="Отправка реквизитов"
      ><div class="card"><product-info-send /></div
    ></dev-state>
  `,
  styles: `
    .card {
      padding: var(--space-2) var(--space-4);
      background: var(--surface);
      border-radius: var(--radius-l);
    }
  `,
})
export class ProductsShowcaseComponent {
  /**
   * Read once per component instance. The table, the slides and the list receive this same array,
   * so a product changed through one of them is changed for the others as well.
   */
  protected readonly all = list.AllProducts;
  /**
   * Three entries are made from their action names by the factory and the fourth is written out
   * with active set to false, which gives four items with one inactive. The arrow function passes
   * on the name alone, without the index that map also supplies.
   */
  protected readonly menu = [
    ...['rename', 'requisites', 'hide'].map((action) => ProductContextMenuItemViewModel.createModel(action)),
    new ProductContextMenuItemViewModel({ title: 'Лимиты', action: 'limit_card', active: false }),
  ];
  /**
   * The third argument has to match the shape of the value: Money goes with an amount and
   * currencyISO pair, Table with an array of further view models, and plain text needs no type.
   * The nested table holds a 250,000 advance out of the 1,250,000 total.
   */
  protected readonly details = [
    new OfferPurchaseDetailViewModel('Номер договора', '24-07/К'),
    new OfferPurchaseDetailViewModel('Сумма договора', { amount: 1250000, currencyISO: 'CNY' }, DetailTypes.Money),
    new OfferPurchaseDetailViewModel('Дата снятия с учёта', ''),
    new OfferPurchaseDetailViewModel(
      'Платежи',
      [
        new OfferPurchaseDetailViewModel('Аванс', { amount: 250000, currencyISO: 'CNY' }, DetailTypes.Money),
        new OfferPurchaseDetailViewModel('Остаток', 'после поставки'),
      ],
      DetailTypes.Table,
    ),
  ];
}
