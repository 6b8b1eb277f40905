/*
 * Shows the newest operations of one tab at a time, cut to the number of entries that the page
 * sets. `recent` holds the operations of all tabs together, and `_select` derives the visible
 * `items` from it whenever the reading shows a value or the user changes the tab. `_areEnough`
 * tells the reading whether the current tab can be filled. The page drives `enter` and `leave`, so
 * that the reading follows the page's visibility.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, Input, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { HistoryItemComponent } from '../../documents/history-item.component';
import { groupByDays } from '../../documents/operation-days';
import { createTabs, OperationTabName, tabRules } from '../../documents/operation-tabs';
import { pageAddresses } from '../../page-addresses';

type Item = TransactionListItemViewModel;

/** The newest operations, in the same tabs as the history, with a link to all of them. */
@Component({
  selector: 'last-operations',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomChipComponent, HistoryItemComponent, LoadStateComponent, TranslatePipe],
  templateUrl: './last-operations.component.html',
  styleUrl: './last-operations.component.scss',
})
export class LastOperationsComponent implements OnInit {
  @Input({ required: true }) options!: HistoryListSettings;
  /**
   * The bare attribute without a value counts as true.
   */
  @Input({ transform: booleanAttribute }) areSumsHidden = false;

  readonly tabs = createTabs();
  /** All known operations of the last days: each tab shows its newest ones. */
  readonly recent = new Reading(() => this._history.getRecent((items) => this._areEnough(items)), { show: () => this._select() });
  items: Item[] = [];

  /**
   * Read by the tab filter, by `_areEnough` and by `openHistory`, so it must be changed before any
   * of them runs.
   */
  private _tab: OperationTabName = 'all';

  /**
   * The field `recent` uses `_history` only inside its function, which runs after the constructor
   * has set the service.
   */
  constructor(
    private readonly _history: HistoryListService,
    private readonly _documents: TemplateRouteResolver,
    private readonly _router: Router,
    private readonly _element: ElementRef<HTMLElement>,
  ) {}

  ngOnInit(): void {
    this.recent.read();
  }

  /** Called when the user comes back to the page. */
  enter(): void {
    this.recent.resume();
  }

  leave(): void {
    // The counterpart of `enter`. Ionic can keep a page alive while another one covers it, so
    // destruction alone would come too late to end the reading.
    this.recent.end();
  }

  chooseTab(tab: OperationTabName): void {
    const { nativeElement: element } = this._element;
    // Keeps the height: a shorter list would move the tabs away from under the finger.
    element.style.minHeight = `${element.offsetHeight}px`;
    // The order matters: the new tab is set first, then `_select` shows what is already known for
    // it, and only then is more data requested.
    this._tab = tab;
    for (const one of this.tabs) one.isActive = one.name === tab;
    this._select();
    // The known operations may be too few for the new tab.
    if (this._areEnough(this.recent.value ?? [])) this.recent.refresh();
    else this.recent.readAnew();
  }

  open(item: Item): void {
    this._documents.toDetailDocument(item);
  }

  openHistory(): void {
    // Sets the tab in the shared service before navigating, so the history page can find the same
    // tab there.
    this._history.selectedTab$.next(this._tab);
    void this._router.navigateByUrl(pageAddresses.history);
  }

  private _areEnough(items: Item[]): boolean {
    // Counts only what the current tab would show. With 10 entries wanted, 30 known operations of
    // which 9 match are not enough. `numberEntries` must be set, since a comparison with undefined
    // is false for any count.
    return items.filter(tabRules[this._tab]).length >= this.options.numberEntries!;
  }

  private _select(): void {
    // Filters first and cuts last, so the tab gets its full share: of 25 known operations with 12
    // matches, 10 are shown. The grouping by days serves only to give the order; its groups are
    // flattened again.
    const items = (this.recent.value ?? []).filter(tabRules[this._tab]);
    this.items = groupByDays(items)
      .flatMap(([, part]) => part)
      .slice(0, this.options.numberEntries);
  }
}
