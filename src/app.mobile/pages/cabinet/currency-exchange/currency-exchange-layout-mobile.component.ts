/*
 * Switches between rates and history, and turns taps into navigation. A tap on a rate comes up
 * from the rates component as a pair of currencies, which open puts into the query of the create
 * page; the common button calls open without a pair. Only the chosen part exists in the view, so
 * the rates component is made anew when the user returns to its segment. While it exists, the
 * enter and leave hooks of the page resume and end its reading.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavController } from '@ionic/angular';

import { dealingApplication } from 'corvane/mail/form/dealing-application';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { CurrencyExchangeHistoryMobileComponent } from './currency-exchange-history-mobile.component';
import { CurrencyExchangePairMobileComponent, PairToExchange } from './currency-exchange-pair-mobile.component';

type Part = 'rates' | 'history';

/** The section for exchanging money: today's rates, the company's orders, and a button for a new one. */
@Component({
  selector: 'currency-exchange-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CurrencyExchangeHistoryMobileComponent,
    CurrencyExchangePairMobileComponent,
    CustomButtonComponent,
    KwNavigateBarModule,
    SegmentsComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Обмен валют">
        <app-segments under-bar [segments]="parts" [selected]="part" (choose)="part = $event" />
      </kw-navbar>
      <page-content>
        @if (part === 'rates') {
          <currency-exchange-pair (toExchange)="open($event)" />
        } @else {
          <currency-exchange-history />
        }
        <app-custom-button (click)="open()">{{ 'Обменять' | translate }}</app-custom-button>
        @if (part === 'rates') {
          <app-custom-button type="link" (click)="joinDealing()">{{ 'Подключить обмен по курсу Дилинга' | translate }}</app-custom-button>
        }
      </page-content>
    </kw-content>
  `,
  styles: `
    page-content > app-custom-button {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class CurrencyExchangeLayoutMobileComponent {
  protected readonly parts: Segment<Part>[] = [
    { value: 'rates', title: 'Курсы' },
    { value: 'history', title: 'Мои обмены' },
  ];
  protected part: Part = 'rates';
  /**
   * Follows the condition in the template: it is undefined while the history is shown, and the
   * hooks then do nothing.
   */
  @ViewChild(CurrencyExchangePairMobileComponent) private readonly _rates?: CurrencyExchangePairMobileComponent;

  constructor(private readonly _navigation: NavController) {}

  /** Opens the prepared application to join the exchange service, which the user only signs. */
  joinDealing(): void {
    void this._navigation.navigateForward('/cabinet/mail/new-mail', { queryParams: { title: dealingApplication } });
  }

  /** The page stays alive behind others, but the rates aren't read there. */
  ionViewWillEnter(): void {
    // The first reading doesn't depend on this call, as the rates component starts it in its own
    // ngOnInit. This one matters when the user comes back to a page that was kept.
    this._rates?.rates.resume();
  }

  ionViewWillLeave(): void {
    // Covering the page doesn't destroy the rates component, so its ngOnDestroy couldn't do this.
    this._rates?.rates.end();
  }

  protected open(queryParams?: PairToExchange): void {
    // With sell 'USD' and buy 'EUR' the address ends in "?sell=USD&buy=EUR". Without an argument
    // there is no query, and the form opens without preset currencies.
    void this._navigation.navigateForward('/cabinet/currency-exchange/create', { queryParams });
  }
}
