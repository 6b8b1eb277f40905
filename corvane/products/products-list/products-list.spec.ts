/*
 * Checks the mobile product table through its groups and rendered buttons, then the form for
 * sending requisites and the info table. The action service is a mock, so the table tests can
 * assert which product and action name reach it. They build the table with `create` and share fake
 * timers and a cleared session from `beforeEach`. The last two tests stand outside that block and
 * do their own setup.
 */
import { TestBed } from '@angular/core/testing';
import { provideNoopAnimations } from '@angular/platform-browser/animations';
import { provideTranslateService } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ProductAvaibleActionsService } from 'corvane/products/actions/product-avaible-actions.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductInfoTableComponent } from 'corvane/products/products-list/components/product-info-table.component';
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { ProductInfoSendFormViewModel } from './product-info-send-form.view-model';
import { ProductTableMobileComponent } from './product-table-mobile.component';

describe('ProductTableMobileComponent', () => {
  // One mock serves the whole block, so its calls are cleared before each test. Otherwise the
  // exact call count checked below would include earlier taps.
  const handleProductAction = vi.fn();

  // Can be called twice in one test: the second table is a new instance that shares only the
  // session storage and the products with the first.
  function create(products: ProductBaseModel[]) {
    // Must run before rendering, so that the products have their available actions when the menus
    // are drawn.
    new ProductAvaibleActionsService().updateActions(products);
    const fixture = TestBed.createComponent(ProductTableMobileComponent);
    fixture.componentRef.setInput('products', products);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    // Clicks the first button that contains the text, with runs of whitespace reduced to one
    // space. If there is none, the call throws and the test fails.
    const tap = (text: string) =>
      [...element.querySelectorAll('button')].find(({ textContent }) => textContent?.replace(/\s+/g, ' ').includes(text))!.click();
    return { fixture, table: fixture.componentInstance, element, tap };
  }

  beforeEach(() => {
    // The menu's action waits for a timer, which the tests move forward by hand.
    vi.useFakeTimers();
    // Expanded groups are kept here and would otherwise carry over to the next test.
    sessionStorage.clear();
    handleProductAction.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideNoopAnimations(),
        provideTranslateService(),
        { provide: ProductActionService, useValue: { handleProductAction } },
        { provide: IModalService, useValue: {} },
      ],
    });
  });
  // Gives later tests real timers again, including those outside this block.
  afterEach(() => vi.useRealTimers());

  const account = (id: string, alias = id) => new AccountModel({ id, alias });

  it('groups the products by kind, shows cards with their accounts, and remembers the expanded groups', () => {
    // The two accounts are apart on purpose: they must still land in one group, while the groups
    // follow the order in which their kinds first appear.
    const products = [
      account('1'),
      new DepositModel({ id: '2' }),
      account('3'),
      new CardModel({ id: '4' }),
      new CreditLineModel({ id: '5' }),
    ];
    const { table } = create(products);
    expect(table.Groups.map(({ Type, Items, Opened }) => [Type, Items.map(({ Id }) => Id), Opened])).toEqual([
      [ProductTypes.Account, ['1', '3'], true],
      [ProductTypes.Deposit, ['2'], false],
      [ProductTypes.CreditLine, ['5'], false],
    ]);
    // Merely building the groups stores a value for accounts alone. Other kinds get a key only
    // when the user toggles them.
    expect([sessionStorage.getItem('1_visible'), sessionStorage.getItem('4_visible')]).toEqual(['true', null]);

    // Accounts go from open to closed and deposits from closed to open. The second table must read
    // both from the session, which gives false, true, false.
    table.toggleExpanded(table.Groups[0]);
    table.toggleExpanded(table.Groups[1]);
    expect(create(products).table.Groups.map(({ Opened }) => Opened)).toEqual([false, true, false]);
  });

  it('finds the kinds that the company doesn’t have, after the products have been loaded', () => {
    const { table } = create([account('1')]);
    // Deposits are missing here, but the answer stays false because the products don't count as
    // loaded yet.
    expect(table.needProduct(ProductTypes.Deposit)).toBe(false);
    // Set directly on the instance, which is enough, as `needProduct` reads the field when called.
    table.productInited = true;
    expect([ProductTypes.Deposit, ProductTypes.Account].map((type) => table.needProduct(type))).toEqual([true, false]);
  });

  it('opens a product at once, and makes a hidden one visible after its menu has closed', () => {
    const products = [account('1', 'Основной'), account('2', 'Налоги')];
    // Hidden before the table is created, so that both the actions and the markup are made for a
    // hidden account.
    products[1].IsShow = false;
    const { element, tap } = create(products);
    tap('Основной');
    expect(handleProductAction).toHaveBeenLastCalledWith(products[0], 'select');

    expect(element.textContent).toContain('Скрытый счет «Налоги»');
    tap('Налоги');
    vi.advanceTimersByTime(299);
    // The single call is the one from the first tap. The menu's action is due at 300 ms, so at 299
    // it is still pending and one more millisecond releases it.
    expect(handleProductAction).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(1);
    expect(handleProductAction).toHaveBeenLastCalledWith(products[1], 'show');
  });

  it('shows the cards of an account with their status and menu', () => {
    const owner = account('1');
    owner.Cards = [
      new CardModel({ id: '2', status: 'tmpblock', alias: 'Такси' }),
      new CardModel({ id: '3', status: 'block', alias: 'Склад' }),
      new CardModel({ id: '4', status: 'new', alias: 'Офис' }),
    ];
    owner.Cards[2].IsShow = false;
    // `create` passes on only the list with the account, so the cards get their actions here.
    new ProductAvaibleActionsService().updateActions(owner.Cards);
    const { element, tap } = create([owner]);

    const cards = [...element.querySelectorAll('.card')].map((card) => [
      card.className.includes('card_blocked'),
      card.textContent?.replace(/\s+/g, ' ').trim(),
      card.querySelectorAll('product-context-menu button').length,
    ]);
    // Status and menu labels run together because `textContent` puts no space between elements.
    // Both kinds of block set the class, but the temporarily blocked card has one menu button and
    // the blocked one two. The hidden card has a single line and no menu.
    expect(cards).toEqual([
      [true, 'Такси Временно заблокированаСкрыть', 1],
      [true, 'Склад ЗаблокированаЗакрыть картуСкрыть', 2],
      [false, 'Скрытая карта «Офис»', 0],
    ]);
    tap('Офис');
    // No timer is advanced here, so a hidden card must be shown again at once, unlike the hidden
    // account above.
    expect(handleProductAction).toHaveBeenLastCalledWith(owner.Cards[2], 'show');
  });
});

// Starts with an empty form, which is invalid and yields only the id. A Cyrillic address then
// raises the error, and a Latin one clears it.
it('the requisites can only be sent to an address in Latin letters', () => {
  const form = new ProductInfoSendFormViewModel('1');
  expect([form.Form.valid, form.toModel().toDto()]).toEqual([false, { id: '1' }]);
  form.setFormValue('Email', 'почта@пример.рф');
  expect(form.ControlsMap['Email'].Control.errors).toHaveProperty('invalidEmailAddress');
  form.setFormValue('Email', 'anna@example.com');
  // Loading a null model must keep the address that has been typed in.
  form.fromModel(null);
  expect([form.Form.valid, form.toModel().toDto()]).toEqual([true, { id: '1', email: 'anna@example.com' }]);
});

it('the info table shows all captions, also without a value', () => {
  // Only translations are needed, as this test gets nothing from the setup of the block above.
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(ProductInfoTableComponent);
  fixture.componentRef.setInput('model', [
    new OfferPurchaseDetailViewModel('Номер', '15'),
    new OfferPurchaseDetailViewModel('Снят', ''),
    new OfferPurchaseDetailViewModel('Сумма', { amount: 1500, currencyISO: 'USD' }, DetailTypes.Money),
    new OfferPurchaseDetailViewModel('Счёт', 'R', DetailTypes.AccountNumber),
    new OfferPurchaseDetailViewModel(
      'Платежи',
      [new OfferPurchaseDetailViewModel('Аванс', ''), new OfferPurchaseDetailViewModel('Остаток', 'после поставки')],
      DetailTypes.Table,
    ),
  ]);
  fixture.detectChanges();
  // `\s` also matches the non-breaking spaces of formatted sums, so the amount can be compared
  // using a plain space.
  const rows = [...fixture.nativeElement.querySelectorAll('.row')].map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());
  // An empty value keeps its caption at the top level, as in the second row. Inside the nested
  // table the empty entry is left out, and only the filled one follows the heading.
  expect(rows).toEqual(['Номер15', 'Снят', 'Сумма1 500,00 $', 'Счёт', 'ПлатежиОстатокпосле поставки']);
});
