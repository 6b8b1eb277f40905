/*
 * A gallery of small interface parts: search bars, containers, expandable blocks, requisites,
 * timers, menus, amounts, a carousel and a skeleton. Most inputs are literals in the template; the
 * class keeps only what needs an object or changes while the page is open. Two things move: the
 * timer model started in the constructor, and the active slide index that the swipe menu sends
 * back.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { CustomBalanceComponent } from 'corvane/mobile/custom-balance/custom-balance.component';
import { CustomIconV2Component } from 'corvane/mobile/custom-icon/custom-icon-v2.component';
import { ProductPreviewComponent } from 'corvane/mobile/product-preview/product-preview.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { StepperComponent } from 'corvane/mobile/stepper/stepper.component';
import { CarouselComponent } from 'corvane/shared/components/carousel/carousel.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { AccordionItemMobileComponent } from 'corvane/shared/components/expandable/accordion-item-mobile.component';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { RequisitesItemPersonalMobileComponent } from 'corvane/shared/components/expandable/requisites-item-personal-mobile.component';
import { RequisitIconTypes } from 'corvane/shared/components/icon/requisit-icon-types';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { SwipeMenuComponent } from 'corvane/shared/components/menu/swipe-menu.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { SkeletonComponent } from 'corvane/shared/components/skeleton/skeleton.component';
import { TimerMobileComponent } from 'corvane/shared/components/timer/timer-mobile.component';
import { TimerViewModel } from 'corvane/shared/components/timer/timer.view-model';
import { RequisitItemViewModel } from 'corvane/shared/view-models/requisit-item.view-model';
import { DevStateComponent } from '../dev-state.component';

/**
 * Samples are chosen in contrasting pairs or sets, such as an accordion with counter 2 beside one
 * with 0, or amounts of 1234.5, 0 and -98765432.1. Numbers go through square brackets because a
 * plain attribute would pass a string. The swipe menu's event stores a zero-based index, and the
 * caption adds one: index 0 reads 1 / 3 and index 2 reads 3 / 3. The skeleton's loading flag is
 * fixed at true, so it stays in its loading state. In the styles, the auto margin on end pushes
 * the menu to the far side of its flex row.
 */
@Component({
  selector: 'pieces-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccordionItemMobileComponent,
    CarouselComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    ContentMenuComponent,
    CurrencyIconComponent,
    CustomBalanceComponent,
    CustomIconV2Component,
    CustomSearchbarComponent,
    DevStateComponent,
    ExpandableBlockComponent,
    KeyValueComponent,
    MoneyComponent,
    ProductPreviewComponent,
    RequisitesItemPersonalMobileComponent,
    SkeletonComponent,
    StepperComponent,
    SwipeMenuComponent,
    TimerMobileComponent,
  ],
  template: `
    <dev-state name="app-custom-searchbar: full, half, expand">
      <app-custom-searchbar />
      <app-custom-searchbar type="half" placeholder="Название или ИНН" />
      <app-custom-searchbar type="expand" title="Поиск" />
    </dev-state>
    <dev-state name="app-container-with-arrow">
      <app-container-with-shadow>
        <app-container-with-arrow
          ><div class="row"><app-custom-icon-v2 name="salary" [withBG]="true" /> Зарплатный проект</div></app-container-with-arrow
        >
        <app-container-with-arrow
          ><div class="row"><app-custom-icon-v2 name="tariff" [withBG]="true" /> Тарифы и услуги</div></app-container-with-arrow
        >
      </app-container-with-shadow>
    </dev-state>
    <dev-state name="accordion-item, app-expandable-block">
      <app-container-with-shadow>
        <accordion-item Title="Ограничения" [counter]="2" [Show]="true">
          <app-key-value key="Сумма ареста" currency="RUB" [value]="15000" />
        </accordion-item>
        <accordion-item Title="Картотека" [counter]="0">Пусто</accordion-item>
        <app-expandable-block title="Вложения" iconColor="#472682" [quantity]="3">Договор.pdf</app-expandable-block>
      </app-container-with-shadow>
    </dev-state>
    <dev-state name="kw-requisites-item">
      <app-container-with-shadow>
        @for (row of rows; track row) {
          <kw-requisites-item [model]="row" />
        }
      </app-container-with-shadow>
    </dev-state>
    <dev-state name="kw-timer">
      <app-container-with-shadow>
        <kw-timer [model]="live" /><br />
        <kw-timer [model]="ended" /><br />
        <kw-timer [model]="live" [hideReset]="true" [circleProgress]="true" />
      </app-container-with-shadow>
    </dev-state>
    <dev-state name="kw-content-menu">
      <app-container-with-shadow>
        <div class="row">
          Аренда офиса
          <kw-content-menu class="end" [inversion]="true">
            <button type="button" class="content-menu__item content-menu__item_edit">Изменить</button>
            <button type="button" class="content-menu__item content-menu__item_delete">Удалить</button>
          </kw-content-menu>
        </div>
      </app-container-with-shadow>
    </dev-state>
    <dev-state name="kw-swipe-menu">
      <kw-swipe-menu (activeItem)="active = $event">
        @for (plate of plates; track plate) {
          <div>
            <app-container-with-shadow>{{ plate }}</app-container-with-shadow>
          </div>
        }
      </kw-swipe-menu>
      <p>{{ active + 1 }} / {{ plates.length }}</p>
    </dev-state>
    <dev-state name="app-product-preview, app-stepper, currencyIcon, app-custom-balance">
      <app-product-preview product="credit">Экспресс-кредит</app-product-preview>
      <app-stepper [steps]="3" [current]="2" />
      <div class="row">
        <span currencyIcon="RUB"></span>
        <span currencyIcon="CNY"></span>
        <app-custom-balance currency="RUB" color="green" [amount]="15000" />
        <app-custom-balance currency="USD" [amount]="-20.5" />
      </div>
    </dev-state>
    <dev-state name="kw-money, kw-carousel">
      <kw-carousel slideWidth="70%">
        @for (amount of [1234.5, 0, -98765432.1]; track amount) {
          <app-container-with-shadow><kw-money currency="EUR" [amount]="amount" /></app-container-with-shadow>
        }
      </kw-carousel>
    </dev-state>
    <dev-state name="kw-skeleton">
      <kw-skeleton [loading]="true">
        <div skeleton-content>
          <div class="shape"></div>
          <div class="shape short"></div>
        </div>
      </kw-skeleton>
    </dev-state>
  `,
  styles: `
    .row {
      display: flex;
      gap: var(--space-3);
      align-items: center;
    }

    .end {
      margin-inline-start: auto;
    }

    app-custom-searchbar {
      margin-bottom: var(--space-2);
    }

    .shape {
      height: 20px;
      margin-bottom: var(--space-2);
      background: var(--skeleton);
      border-radius: var(--radius-s);
    }

    .short {
      width: 60%;
    }
  `,
})
export class PiecesShowcaseComponent {
  /**
   * Bound to two kw-timer elements, the plain one and the one with circleProgress, so both display
   * the same model and cannot drift apart.
   */
  protected readonly live = new TimerViewModel();
  /**
   * Never given a time, so its kw-timer shows whatever state a newly created model has.
   */
  protected readonly ended = new TimerViewModel();
  /**
   * The loop tracks these by their text, so two equal captions would clash. The caption under the
   * menu takes its total from this array's length, so adding an entry needs no other change.
   */
  protected readonly plates = ['Кредит на развитие', 'Депозит для бизнеса', 'Торговый эквайринг'];
  /**
   * Starts at 0 so that the caption reads 1 / 3 before the menu has sent its first event.
   */
  protected active = 0;
  /**
   * One row for each shape of value used here: an amount with its currency, an account number with
   * an alias, and a ready string. Only the account row names an icon type; the other two leave
   * that argument out. The loop tracks the row objects themselves, which works without re-creating
   * elements because the array is built once.
   */
  protected readonly rows = [
    new RequisitItemViewModel('Сумма перевода', { Amount: 125000.5, Currency: 'RUB' }),
    new RequisitItemViewModel('Счёт списания', { Number: '40702810500000000001', Alias: 'Основной' }, RequisitIconTypes.Acc),
    new RequisitItemViewModel('Номер карты', '2200 **** **** 4455'),
  ];

  /**
   * Field initialisers have already run when this body starts, so live exists by now.
   */
  constructor() {
    // Only live gets a time; making the same call on ended would remove the contrast between the
    // two timers.
    this.live.setTimeOut(90);
  }
}
