/*
 * Gathers list parts of the shared library on one page: the action menu, statuses, detail rows,
 * attachments, long lists, a table header and currency signs. Most data is constant and flows one
 * way, from fields to inputs. The two partial lists work in a loop instead: the component receives
 * the full list, decides which part is visible and reports it back, and the template draws only
 * that part. The menu takes its actions through a method call, so it is filled in ngOnInit.
 */
import { ChangeDetectionStrategy, Component, OnInit, ViewChild } from '@angular/core';
import { FormControl } from '@angular/forms';

import { CustomUploaderComponent } from 'corvane/mobile/uploader/custom-uploader.component';
import { OfferPurchaseDetailMobileComponent } from 'corvane/shared/components/detail-rows/offer-purchase-detail-mobile.component';
import { ContextMenuComponent } from 'corvane/shared/components/list-item/context-menu.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadmoreListComponent } from 'corvane/shared/components/load-more/loadmore-list.component';
import { VirtualScrollComponent } from 'corvane/shared/components/load-more/virtual-scroll.component';
import { SlimScroll } from 'corvane/shared/components/scroll-bar/slim-scroll';
import { TableHeaderWithSortingWebComponent } from 'corvane/shared/components/sortable-header/table-header-with-sorting-web.component';
import { CurrencySignComponent } from 'corvane/shared/directives/currency-sign.component';
import { Currency } from 'corvane/shared/directives/currency.enum';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { TableWithSortingSortType } from 'corvane/shared/view-models/table-with-sorting-sort-type';
import { DevStateComponent } from '../dev-state.component';

/**
 * Milliseconds in a day: 24 × 60 × 60 × 1000.
 */
const day = 86_400_000;

@Component({
  selector: 'lists-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContextMenuComponent,
    CurrencySignComponent,
    CustomUploaderComponent,
    DateFormatPipe,
    DevStateComponent,
    LoadmoreListComponent,
    OfferPurchaseDetailMobileComponent,
    SlimScroll,
    StatusComponent,
    TableHeaderWithSortingWebComponent,
    VirtualScrollComponent,
  ],
  template: `
    <dev-state name="Меню действий"
      ><div class="card"><context-menu /></div
    ></dev-state>
    <dev-state name="Статусы">
      <div class="row">
        @for (status of statuses; track status[0]) {
          <status [status]="status[0]" [caption]="status[1]" />
        }
      </div>
    </dev-state>
    <dev-state name="Детали"
      ><div class="card padded"><kw-offer-purchase-detail [model]="details" /></div
    ></dev-state>
    <dev-state name="Вложения"
      ><app-custom-uploader hint="Договор или счёт" [control]="files" [maxFileSize]="5242880" [extensions]="['pdf', 'jpg', 'png']"
    /></dev-state>
    <dev-state name="Список по частям">
      <kw-loadmore-list class="card" [items]="offices" [options]="{ visibleCount: 3 }" (onChange)="shownOffices = $event">
        @for (office of shownOffices; track office) {
          <p>{{ office }}</p>
        }
      </kw-loadmore-list>
    </dev-state>
    <dev-state name="Длинная история">
      <app-virtual-scroll class="card" viewportHeight="240px" [itemsWithDates]="history" [(virtualItems)]="shownHistory">
        @for (group of shownHistory; track group) {
          <section>
            <h3>{{ group[0] | dateFormat: 'dd MMMM yyyy' }}</h3>
            @for (operation of group[1]; track operation) {
              <p>{{ operation }}</p>
            }
          </section>
        }
      </app-virtual-scroll>
    </dev-state>
    <dev-state name="Своя полоса прокрутки">
      <div class="card panel" [slimScroll]="{ alwaysVisible: true }">
        @for (office of offices; track office) {
          <p>{{ office }}</p>
        }
      </div>
    </dev-state>
    <dev-state name="Заголовок таблицы"><table-header-with-sorting role="table" [config]="header" /></dev-state>
    <dev-state name="Рубль в текстах банка"
      >1 500,00 <span class="currency rub">a</span>, <b>1 500,00 <span class="currency rub">a</span></b
      >, 1 500,00 ₽</dev-state
    >
    <dev-state name="Знаки валют">
      <div class="row">
        @for (code of currencies; track code) {
          <span class="sign"><kw-currency-sign [currencyCode]="code" />{{ code }}</span>
        }
      </div>
    </dev-state>
  `,
  styles: `
    .card {
      display: block;
      overflow: hidden;
      background: var(--surface);
      border-radius: var(--radius-l);
    }

    .padded,
    p,
    h3 {
      padding: var(--space-3) var(--space-4);
    }

    .panel {
      height: 160px;
    }

    .row {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-3);
    }

    .sign {
      display: grid;
      justify-items: center;
      width: 40px;
      font: var(--font-caption);
    }
  `,
})
export class ListsShowcaseComponent implements OnInit {
  /**
   * Static, so that the menu is already found when ngOnInit fills it. It has to stay outside
   * conditional and repeated blocks for that.
   */
  @ViewChild(ContextMenuComponent, { static: true }) menu!: ContextMenuComponent;

  /**
   * Pairs of status code and caption. The code also serves as the tracking key in the template, so
   * it must not repeat.
   */
  protected readonly statuses = [
    ['accept', 'исполнен'],
    ['in_progress', 'в обработке'],
    ['for_send', 'к отправке'],
    ['deffered', 'отложен'],
    ['decline', 'отказан банком'],
    ['draft', 'черновик'],
    ['partial_signed', 'подписан частично'],
  ];
  /**
   * The form of the value follows the type: text for plain rows, an object with amount and
   * currency for money, and a nested list of the same view models for a table. The last row has a
   * long name to show wrapping.
   */
  protected readonly details = [
    new OfferPurchaseDetailViewModel('Номер договора', '15/2026-К', DetailTypes.PlainText, 0, 'textBold'),
    new OfferPurchaseDetailViewModel('Сумма', { amount: 1500, currencyISO: 'RUB' }, DetailTypes.Money),
    new OfferPurchaseDetailViewModel(
      'Комиссия',
      [
        new OfferPurchaseDetailViewModel('Тариф', 'Бизнес-старт'),
        new OfferPurchaseDetailViewModel('К списанию', { amount: 150, currencyISO: 'RUB' }, DetailTypes.Money),
      ],
      DetailTypes.Table,
    ),
    new OfferPurchaseDetailViewModel('Получатель', 'Общество с ограниченной ответственностью «Ромашка и партнёры»'),
  ];
  /**
   * The control starts with real File objects built in memory, so the uploader opens with
   * attachments already present and nothing has to be picked by hand. Both names end in extensions
   * that the template allows.
   */
  protected readonly files = new FormControl([
    new File(['договор'], 'Договор поставки № 15 от 10.05.2026.pdf'),
    new File(['счёт'], 'счёт.jpg'),
  ]);
  /**
   * Twelve entries against a visibleCount of 3, so most of the list is left for loading more.
   */
  protected readonly offices = Array.from({ length: 12 }, (_, index) => `Отделение № ${index + 1}`);
  /**
   * Empty until kw-loadmore-list raises onChange with the visible part; the template loops over
   * this array, not over offices.
   */
  protected shownOffices: string[] = [];
  /**
   * Makes 200 days going back from 10 May 2026, since month 4 is May, with one to four payments a
   * day. For index 5 the date is 5 May, 1 + 5 % 4 gives two payments, and they are numbered 50 and
   * 51. Steps of ten per day keep the numbers from colliding, as a day has at most four. Counting
   * from a UTC date in whole days avoids shifts from daylight saving time.
   */
  protected readonly history = Array.from({ length: 200 }, (_, index): [Date, string[]] => [
    new Date(Date.UTC(2026, 4, 10) - index * day),
    Array.from({ length: 1 + (index % 4) }, (_operation, number) => `Платёж № ${index * 10 + number}`),
  ]);
  /**
   * Written by the virtual scroll through the two-way binding, in the same form of date and
   * operations as history. Only these groups are put on the page.
   */
  protected shownHistory: [Date, string[]][] = [];
  /**
   * One column that can be sorted by fullname as a string, and one with sorting switched off and a
   * hint instead.
   */
  protected readonly header = {
    columns: [
      { name: 'Наименование', size: 1, sortName: 'fullname', sortType: TableWithSortingSortType.STRING },
      { name: 'ИНН/КПП', size: 1, disableSort: true, hint: 'КПП есть только у юридических лиц' },
    ],
  };
  /**
   * Read from the enum, so a currency added there gets its sign shown here too.
   */
  protected readonly currencies = Object.values(Currency);

  /**
   * The second action alone has a description, which lets one- and two-line entries be compared in
   * the same menu.
   */
  ngOnInit(): void {
    this.menu.initialize([{ Title: 'Печать' }, { Title: 'Копировать', Description: 'Создать такой же документ' }, { Title: 'Удалить' }]);
  }
}
