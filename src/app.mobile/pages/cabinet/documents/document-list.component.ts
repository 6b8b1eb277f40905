/*
 * Switches between the list of operations and the list of claims, and passes the page's events on
 * to both. Ionic's hooks start and stop the lists on each visit, as the component can outlive the
 * time it is on the screen. The filter icon is a stored copy of the current list's state, so it
 * has to be set again after a change of segment or filter.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { HistoryButtonStatementComponent } from 'src/app.mobile/custom.module/history/history-button-statement.component';
import { SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { ClaimsListComponent } from '../claims/claims-list.component';
import { IfOfferedDirective } from '../payments/if-offered.directive';
import { HistoryListComponent } from './history-list.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

type Segment = 'operations' | 'claims';

/** The page of the history's tab, with the operations and the claims. */
@Component({
  selector: 'document-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ClaimsListComponent,
    IconButtonComponent,
    HistoryButtonStatementComponent,
    HistoryListComponent,
    IfOfferedDirective,
    KwNavigateBarModule,
    SegmentsComponent,
    TranslatePipe,
  ],
  templateUrl: './document-list.component.html',
  styleUrl: './document-list.component.scss',
})
export class DocumentListComponent {
  /**
   * Undefined until the view has created the list, hence the optional calls throughout this class.
   */
  @ViewChild(HistoryListComponent) historyList?: HistoryListComponent;
  @ViewChild(ClaimsListComponent) claimsList?: ClaimsListComponent;

  readonly segments: { value: Segment; title: string }[] = [
    { value: 'operations', title: 'Операции' },
    { value: 'claims', title: 'Заявки' },
  ];
  segment: Segment = 'operations';
  isMultiselection = false;
  filterIsActive = false;
  /**
   * Only the claims' filter is opened from here; the list of operations keeps a flag of its own
   * for its filter.
   */
  showClaimsFilter = false;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
  ) {}

  /** Other pages can lead to the claims, so the address is read at each visit. */
  ionViewDidEnter(): void {
    // Only "claims" has an effect. With another value or none, the segment of the last visit
    // stays.
    if (this._route.snapshot.queryParams['selectedTab'] === 'claims') this.segment = 'claims';
    this.claimsList?.enter();
    this.historyList?.enter();
    // Comes after the segment has been settled, because the icon reads the filter of the list that
    // belongs to it.
    this.setActiveFilterIcon();
  }

  /**
   * Leaving ends the reading of operations and drops their selection, so the user returns to a
   * list without checkmarks.
   */
  ionViewWillLeave(): void {
    this.historyList?.leave();
    this.claimsList?.leave();
    this.showClaimsFilter = false;
  }

  chooseSegment(segment: Segment): void {
    // A selection applies to operations alone, so it must not survive a change to the claims.
    // Choosing the current segment again drops it, too.
    this.resetMultiselection();
    this.segment = segment;
    this.setActiveFilterIcon();
    // Removes the address's choice, so that the user's own one counts when they come back.
    if (this._route.snapshot.queryParams['selectedTab']) void this._router.navigate([], { relativeTo: this._route, replaceUrl: true });
  }

  switchFilter(): void {
    if (this.segment === 'operations') this.switchDocumentsFilter();
    else this.switchClaimsFilter();
  }

  switchDocumentsFilter(): void {
    this.historyList?.switchDocumentsFilter();
  }

  switchClaimsFilter(): void {
    this.showClaimsFilter = !this.showClaimsFilter;
  }

  resetMultiselection(): void {
    this.historyList?.resetMultiselection();
  }

  setActiveFilterIcon(): void {
    // A list that isn't there yet gives undefined, which counts as no filter. For operations a
    // period alone doesn't light the icon, since isDocFilterApplied leaves it out.
    const isApplied = this.segment === 'operations' ? this.historyList?.isDocFilterApplied : this.claimsList?.isFilterApplied;
    this.filterIsActive = Boolean(isApplied);
  }
}
