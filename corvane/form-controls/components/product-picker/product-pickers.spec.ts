/*
 * Checks the product pickers and the account picker without a view model through the page they
 * render. Each test builds a model or a control, hands it to `draw`, then compares the visible
 * text and the value that reached the form. `draw` renders once at the start and again after each
 * tap, so a change made directly on a model or control shows only after the next tap. The sample
 * accounts are shared, while the view models are built anew for each test.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { provideNoopAnimations } from '@angular/platform-browser/animations';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';

import { FormControlsModuleOptions } from 'corvane/form-controls/view-models/form-controls-module.options';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import {
  PickableProduct,
  SelectProductFormControlItemViewModel,
} from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { CustomSelectAccountComponent } from './custom-select-account.component';
import { MultiselectProductFormControlComponent } from './multiselect-product-form-control.component';
import { SelectProductFormControlComponent } from './select-product-form-control.component';

describe('product pickers', () => {
  // The amounts differ on purpose of the checks: the first account has 1250.5 but can spend 1200,
  // the second has 84 but can spend 49, and the third has a single amount. Only the third number
  // begins with the digits of a nominal account.
  const accounts: PickableProduct[] = [
    { Id: 1, Alias: 'Основной', Title: 'Счёт', Number: '40702810500000004455', Currency: 'RUB', Balance: 1250.5, PlanBalance: 1200 },
    { Id: 2, Title: 'Счёт', Number: '40702810800000001207', Currency: 'RUB', Balance: 84, Available: 49, Description: 'Арестован' },
    { Id: 3, Title: 'Номинальный', Number: '40823810100000000017', Currency: 'RUB', Balance: 7 },
  ];

  // No-op animations let closed parts leave without a transition. Empty routes are enough, because
  // the link's address is read but never followed.
  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [provideIonicAngular(), provideNoopAnimations(), provideRouter([]), provideTranslateService()],
    }),
  );

  function draw(component: Type<unknown>, inputs: object) {
    const fixture = TestBed.createComponent(component);
    // All inputs are set before the first rendering, since the templates read the model at once.
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const tap = (target: Element | null | undefined) => {
      // A missing target makes the click throw, so a wrong selector fails the test right here.
      (target as HTMLElement).click();
      fixture.detectChanges();
    };
    return {
      element,
      tap,
      // Searches the whole document, because an open sheet need not be inside the component's
      // element.
      find: (selector: string) => document.querySelector<HTMLElement>(selector),
      field: () => textOf(element.querySelector('[role=combobox]')!),
      open: () => tap(element.querySelector('[role=combobox]')),
      rows: () => [...document.querySelectorAll('modal-layer-for-keyboard [role=option]')],
    };
  }

  // `\s` also matches non-breaking spaces, so a formatted "1 200,00 ₽" can be compared with a text
  // typed with ordinary spaces.
  const textOf = (element: Element) => element.textContent!.replace(/\s+/g, ' ').trim();
  const createItems = () => SelectProductFormControlItemViewModel.prepareBaseData(accounts);

  it.each([
    ['the client’s own name and the number', 1, false, 'Основной * 4455'],
    ['the bank’s name where the client’s own is hidden', 1, true, 'Счёт * 4455'],
    ['the bank’s name where there is no other', 2, false, 'Счёт * 1207'],
  ])('shows %s', (_, id, hideAlias, text) => {
    const model = new SelectProductFormControlViewModel('Account', id, createItems());
    expect(draw(SelectProductFormControlComponent, { model, hideAlias }).field()).toBe(text);
  });

  it('shows the name of an item that isn’t a product, even when the names of products are hidden', () => {
    // Without its `ProductModel` the item no longer counts as a product, so `hideAlias` must leave
    // its name alone.
    const later = Object.assign(new SelectProductFormControlItemViewModel({ Id: 'later', Title: 'Выберу позже' }), {
      ProductModel: undefined,
    });
    const model = new SelectProductFormControlViewModel('Credit', 'later', [...createItems(), later]);
    const { field, open, rows } = draw(SelectProductFormControlComponent, { model, hideAlias: true });
    expect(field()).toBe('Выберу позже');
    open();
    // The three accounts take rows 0 to 2, so the added item is row 3.
    expect(textOf(rows()[3])).toBe('Выберу позже');
  });

  it('gives the form the item of the list itself and shows the available balance', () => {
    const model = new SelectProductFormControlViewModel('Account', null, createItems());
    const { element, open, tap, rows } = draw(SelectProductFormControlComponent, { model });
    expect(element.textContent).not.toContain('Доступный остаток');
    open();
    expect(rows().map((row) => row.querySelector('small')?.textContent)).toEqual([undefined, 'Арестован', undefined]);
    // These are the amounts that can be spent: 1200 and 49 instead of the balances 1250.5 and 84.
    expect(rows().map((row) => textOf(row.querySelector('.balance')!))).toEqual(['1 200,00 ₽', '49,00 ₽', '7,00 ₽']);
    tap(rows()[0]);
    // `toBe` compares identity: a copy with the same fields would fail.
    expect(model.CurrentValue).toBe(model.ListItems[0]);
    expect(textOf(element)).toContain('Доступный остаток 1 200,00 ₽');
    expect(element.classList).toContain('show_balance');
  });

  it('says why a required field can’t be filled in, and where the company gets an account', () => {
    // Has to come before `draw`, because `NoProductsComponent` reads the page's address once, when
    // it is created.
    FormControlsModuleOptions.setOptions({ newAccountPage: '/open' });
    const items = createItems();
    const model = new SelectProductFormControlViewModel('Account', null, items, { label: 'Счёт', required: true });
    const { element, tap } = draw(SelectProductFormControlComponent, { model });
    // The field is required, but its list still has items, so there is nothing to explain yet.
    expect(element.querySelector('no-products')!.textContent?.trim()).toBe('');
    model.ListItems = [];
    // The tap is here for the rendering that follows it, which shows the effect of the emptied
    // list.
    tap(element);
    expect(textOf(element.querySelector('no-products')!)).toBe('У компании нет подходящего счёта. Открыть счёт');
    expect(element.querySelector('a')!.getAttribute('href')).toBe('/open');
  });

  it('chooses several products and says how many', () => {
    const model = new MultiselectProductFormControlViewModel('Accounts', null, createItems(), {
      placeholder: 'Выбраны все счета',
      allowToSelectAllNominalAccounts: true,
    });
    const { field, open, tap, rows, find } = draw(MultiselectProductFormControlComponent, { model, allSelectedName: 'Все счета' });
    const isChosen = () => rows().map((row) => row.classList.contains('is-selected'));
    const shown = [field()];
    open();
    // The four elements are looked up before the first tap, so the rows must stay the same
    // elements while the choice changes. The steps add the first, add the second, remove the first
    // and remove the second.
    for (const step of [rows()[0], rows()[1], rows()[0], rows()[1]]) {
      tap(step);
      shown.push(field());
    }
    // No choice shows the placeholder, one product shows itself with its full balance, and two
    // show a count.
    expect(shown).toEqual([
      'Выбраны все счета',
      'Основной * 4455 1 250,50 ₽',
      'Выбрано продуктов: 2',
      'Счёт * 1207 84,00 ₽',
      'Выбраны все счета',
    ]);
    // Removing the last product leaves an empty list, not null.
    expect(model.CurrentValue).toEqual([]);

    // The second "select all" covers the nominal accounts, here just the third one.
    tap(find('select-all:nth-of-type(2) button'));
    expect(model.CurrentValue).toEqual([model.ListItems[2]]);
    // One of three is chosen by now, so this adds the other two instead of clearing the list.
    tap(find('select-all button'));
    expect([isChosen(), field()]).toEqual([[true, true, true], 'Все счета']);
  });

  it.each([
    [5, 'initial'],
    [6, '70px'],
  ])('gives a sheet of %i accounts the top "%s" and writes the account itself', (count, top) => {
    const control = new FormControl<PickableProduct | null>(null);
    // Ids start at 0 and equal the indexes, so the select's value "2" below means `many[2]`.
    const many = Array.from({ length: count }, (_, Id) => ({ Id, Alias: `Счёт ${Id}`, Currency: 'RUB', Balance: 1234.5 }));
    const { element, tap, find } = draw(CustomSelectAccountComponent, { label: 'Счёт', accounts: many, control });
    tap(element.querySelector('.card'));
    expect(find('.modal__body')?.style.top).toBe(top);
    tap(document.querySelectorAll('app-custom-modal .card')[1]);
    // The account must be the same object, and the null at the end means that the sheet has
    // closed.
    expect([control.value === many[1], control.touched, find('app-custom-modal')]).toEqual([true, true, null]);
    expect(textOf(element.querySelector('.card')!)).toContain('1 234,50');

    const select = element.querySelector('select')!;
    select.value = '2';
    // Setting `value` from code sends no event, so the test sends "change" itself.
    select.dispatchEvent(new Event('change'));
    expect(control.value).toBe(many[2]);

    // A value set from outside must replace the account shown on the card.
    control.setValue(many[3]);
    tap(element.querySelector('.card'));
    expect(textOf(element.querySelector('.card')!)).toContain('Счёт 3');
  });
});
