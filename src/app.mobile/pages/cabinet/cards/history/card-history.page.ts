/*
 * Shows a card's operations in pages, narrowed by text, period and direction. Each filter handler
 * changes the shared FilterModel and then calls _ask(), which opens the paged list anew with a
 * copy of it. The list loads pages through the card service, and the groups getter turns what has
 * been read into days. Entering the page starts the reading and leaving clears the list, while the
 * filter stays for the next visit.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { PagedList } from 'corvane/core/lists/paged-list';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { CardService } from 'corvane/products/cards/card.service';
import { CardHistoryFilter } from 'corvane/products/cards/operations/card-history-filter-form.view-model';
import { CardHistoryGroup, CardHistoryViewModel } from 'corvane/products/cards/operations/card-history.view-model';
import { CardTransactionItemModel } from 'corvane/products/cards/operations/card-transaction-item.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CardAreaPage } from 'src/app.mobile/custom.module/cards/card-area-page';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { CardTransactionModal } from './card-transaction.modal';
import { TransactionIconComponent } from './transaction-icon.component';

interface HistorySegment {
  label: string;
  /** The bank's code for incoming or outgoing operations. */
  type?: string;
  isActive: boolean;
}

/** The operations of a card, day by day. */
@Component({
  selector: 'card-history-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CalendarInChipComponent,
    CardTransactionModal,
    ContainerWithShadowComponent,
    CustomChipComponent,
    CustomModalComponent,
    CustomSearchbarComponent,
    ListEndComponent,
    LoadStateComponent,
    MoneyComponent,
    PageComponent,
    TransactionIconComponent,
    TranslatePipe,
  ],
  templateUrl: './card-history.page.html',
  styleUrl: './card-history.page.scss',
})
export class CardHistoryPage extends CardAreaPage {
  readonly historyModel = new CardHistoryViewModel();
  searchIsActive = false;
  historySegments: HistorySegment[] = [
    { label: 'Все', isActive: true },
    { label: 'Расходы', type: 'D', isActive: false },
    { label: 'Поступления', type: 'C', isActive: false },
  ];
  /** The operation whose details are open. */
  openId?: string;

  protected readonly list: PagedList<CardTransactionItemModel, CardHistoryFilter>;
  /**
   * The array from which the groups were last built; it is compared by identity, not by content.
   */
  private _shown?: CardTransactionItemModel[];

  constructor(cards: CardService) {
    super();
    this.list = new PagedList({
      idOf: ({ id }) => id,
      // The bank counts pages from 1 and the list from 0. With three pages in total, number 1 asks
      // for Page 2 and there is more, as 3 > 2; number 2 asks for Page 3 and is the last. A reply
      // without pagination counts as the end.
      load: (filter, { number }) =>
        cards.getCardHistory(this.cardId, { ...filter, Page: number + 1 }).pipe(
          map(({ Result }) => ({
            items: CardTransactionItemModel.prepareData(Result?.data),
            hasMore: (Result?.pagination?.totalPages ?? 0) > number + 1,
          })),
        ),
    });
  }

  /** The operations that have been read so far, by day. */
  get groups(): CardHistoryGroup[] {
    const { Items } = this.list;
    // Regroups only when the list holds a different array, so repeated reads from the template are
    // cheap. An array changed in place would go unnoticed.
    if (this._shown !== Items) {
      this._shown = Items;
      // Items holds everything read so far, not just the newest page, so without clearing first
      // the earlier operations would be added twice.
      this.historyModel.clearItems();
      this.historyModel.addItems(Items);
    }
    return this.historyModel.Groups;
  }

  /** The list may leave out operations. */
  protected get isFiltered(): boolean {
    const { DateRange, OperationType, Search } = this.historyModel.FilterModel;
    return Boolean(Search || DateRange || OperationType);
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    this._ask();
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this.list.clear();
  }

  /** The search bar emits its text again when it closes, so an unchanged text is ignored. */
  onSearch(text?: string | null): void {
    // Blank text becomes undefined, the same as no search: "  " after an empty search therefore
    // starts no new request.
    const search = text?.trim() || undefined;
    if (search === this.historyModel.FilterModel.Search) return;
    this.historyModel.FilterModel.Search = search;
    this._ask();
  }

  onSearchCancel(): void {
    this.searchIsActive = false;
    // Called without text to drop the search, which reloads the list only if one was set.
    this.onSearch();
  }

  onDateChange(period?: DateRangeModel): void {
    this.historyModel.FilterModel.DateRange = period;
    this._ask();
  }

  historyTabChange(segment: HistorySegment): void {
    // Compares by reference, so the segment must be an element of historySegments; a copy would
    // leave no segment active.
    for (const one of this.historySegments) one.isActive = one === segment;
    // The segment for all operations has no type, and its undefined removes the restriction.
    this.historyModel.FilterModel.OperationType = segment.type;
    this._ask();
  }

  private _ask(): void {
    // The copy keeps the list's filter fixed: later pages load with the values they were asked
    // for, even though the handlers change FilterModel in place.
    this.list.open({ ...this.historyModel.FilterModel });
  }
}
