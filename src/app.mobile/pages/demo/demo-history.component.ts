/*
 * Shows sample operations and claims whose dates are counted back from today, so the demo doesn't
 * age. One field holds the open tab and another the kind of operation, which the operations getter
 * uses as its filter. Both return to their defaults when the page is left, because Ionic can keep
 * the component for the next visit.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';

/**
 * Counts in calendar days: on 10 March, daysAgo(3) gives 7 March in the common date format.
 */
const daysAgo = (days: number) => formatDateTostring(dayjs().subtract(days, 'day').toDate());

@Component({
  selector: 'demo-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    MoneyComponent,
    PageComponent,
    RouterLink,
    SegmentsComponent,
    TranslatePipe,
  ],
  templateUrl: './demo-history.component.html',
  styleUrls: ['./demo-page.scss', './demo-history.component.scss'],
})
export class DemoHistoryComponent {
  readonly tabs = [
    { value: 'operations', title: 'Операции' },
    { value: 'claims', title: 'Заявки' },
  ];
  selected = 'operations';
  /** The selected tab. */
  historySelectedTab = 'all';
  /**
   * Only the period text uses this range; the operations aren't filtered by it. The samples are at
   * most 8 days old, so they lie within the 14 days, and an older one would contradict the text
   * shown.
   */
  readonly historyDefaultPeriod = new DateRangeModel({ from: dayjs().subtract(14, 'day'), to: dayjs() });

  readonly kinds = [
    { name: 'all', title: 'Все' },
    { name: 'in', title: 'Поступления' },
    { name: 'out', title: 'Списания' },
  ];
  readonly claims = [
    { title: 'Выписка по счёту', status: 'Исполнен', date: daysAgo(1) },
    { title: 'Справка об оборотах', status: 'В обработке', date: daysAgo(5) },
  ];
  /**
   * The sign of the amount is the only mark of direction: above zero is incoming, below zero
   * outgoing.
   */
  private readonly _operations = [
    { name: 'ООО «Северный ветер»', purpose: 'Оплата по договору 17', amount: 84_000, date: daysAgo(1) }, // untranslated
    { name: 'ИП Соколова А. П.', purpose: 'Аренда офиса', amount: -45_000, date: daysAgo(3) }, // untranslated
    { name: 'АО «Маяк»', purpose: 'Оплата счёта 204', amount: 126_500, date: daysAgo(8) }, // untranslated
  ];

  get operations() {
    const { historySelectedTab: kind } = this;
    // Both sides of the comparison are booleans. For "out" the left side is false, so 84 000
    // (true) is dropped and -45 000 (false) is kept; for "in" it is the other way round. A zero
    // amount would count as outgoing.
    return this._operations.filter(({ amount }) => kind === 'all' || (kind === 'in') === amount > 0);
  }

  protected get period(): string {
    const { From, To } = this.historyDefaultPeriod;
    return `${formatDateTostring(From)} – ${formatDateTostring(To)}`;
  }

  ionViewDidLeave(): void {
    this.selected = 'operations';
    this.historySelectedTab = 'all';
  }

  historyTabChange(event: Event): void {
    // currentTarget is the element that holds the handler, even if the tap hit a child of it. The
    // browser clears it after dispatch, so it has to be read during the event. Its name attribute
    // must be one of the names in kinds; without a name the filter stays as it is.
    const name = (event.currentTarget as HTMLElement | null)?.getAttribute('name');
    if (name) this.historySelectedTab = name;
  }
}
