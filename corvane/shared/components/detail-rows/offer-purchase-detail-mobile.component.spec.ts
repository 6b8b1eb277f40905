/*
 * Checks the text that the rows of an order show, through the real template and with a translation
 * service that has no texts loaded. `draw` builds the component for a given list and returns its
 * element, from which the tests read.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { OfferPurchaseDetailMobileComponent } from './offer-purchase-detail-mobile.component';

describe('OfferPurchaseDetailMobileComponent', () => {
  const sum = new OfferPurchaseDetailViewModel('Сумма', { amount: 1500, currencyISO: 'RUB' }, DetailTypes.Money);
  // The tags have to show up as characters. If they were taken as markup, `textContent` would lack
  // them.
  const name = new OfferPurchaseDetailViewModel('Получатель', 'ООО <b>Ромашка</b>');

  function draw(model: OfferPurchaseDetailViewModel[] | undefined): HTMLElement {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(OfferPurchaseDetailMobileComponent);
    fixture.componentRef.setInput('model', model);
    fixture.detectChanges();
    return fixture.nativeElement;
  }

  it('shows each kind of row with its value, as plain text', () => {
    // The table holds the same two rows again, so their text is expected both alone and inside it.
    const rows = [
      sum,
      name,
      new OfferPurchaseDetailViewModel('Комиссия', [name, sum], DetailTypes.Table),
      new OfferPurchaseDetailViewModel('Счёт', '40702810000000000001', DetailTypes.AccountNumber),
    ];
    const items = [...draw(rows).querySelectorAll('.offer-detail__item')];

    // The pattern also matches no-break spaces, so the amount can be compared with ordinary ones.
    // The account row is expected to show its title alone.
    expect(items.map((item) => item.textContent?.replace(/\s+/g, ' ').trim())).toEqual([
      'Сумма1 500,00 ₽',
      'ПолучательООО <b>Ромашка</b>',
      'КомиссияПолучательООО <b>Ромашка</b>Сумма1 500,00 ₽',
      'Счёт',
    ]);
    // Four entries, not six: the rows inside the table don't count as items of the list.
    expect(items.map(({ classList }) => classList.contains('offer-detail__item_last'))).toEqual([false, false, false, true]);
  });

  it('shows nothing without a list', () => {
    expect(draw(undefined).textContent).toBe('');
  });
});
