import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { HistoryFilterFormComponent } from 'corvane/history/filter/history-filter-form.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { HistoryClaimsComponent } from 'src/app.mobile/custom.module/history/history-claims.component';
import { HistoryListComponent } from './history-list.component';

type Segment = 'operations' | 'claims';

/** The history's tab: what came in, what went out and what still waits for a signature, and beside it the claims. */
@Component({
  selector: 'document-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomIconComponent,
    CustomModalComponent,
    HistoryClaimsComponent,
    HistoryFilterFormComponent,
    HistoryListComponent,
    KwNavigateBarModule,
    TranslatePipe,
  ],
  templateUrl: './document-list.component.html',
  styleUrl: './document-list.component.scss',
})
export class DocumentListComponent {
  @ViewChild(HistoryListComponent) historyList?: HistoryListComponent;
  @ViewChild(HistoryClaimsComponent) claimsList?: HistoryClaimsComponent;

  readonly segments: { value: Segment; title: string }[] = [
    { value: 'operations', title: 'Операции' },
    { value: 'claims', title: 'Заявки' },
  ];
  segment: Segment = 'operations';
  isMultiselection = false;
  filterIsActive = false;
  showClaimsFilter = false;

  constructor(private readonly _route: ActivatedRoute) {}

  /** Other pages lead to the claims, and say when those have changed. */
  ionViewDidEnter(): void {
    const { refreshClaims, selectedTab } = this._route.snapshot.queryParams;
    if (selectedTab === 'claims') this.segment = 'claims';
    if (refreshClaims) this.claimsList?.init(true);
    this.historyList?.enter();
  }

  ionViewWillLeave(): void {
    this.historyList?.leave();
    this.showClaimsFilter = false;
  }

  chooseSegment(segment: Segment): void {
    this.resetMultiselection();
    this.segment = segment;
    this.setActiveFilterIcon();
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
    this.setActiveFilterIcon();
  }

  resetMultiselection(): void {
    this.historyList?.resetMultiselection();
  }

  setActiveFilterIcon(): void {
    const { DocType, Search } = this.claimsList?.ListModel.Filter ?? {};
    const hasClaimsFilter = Boolean(DocType || Search || this.claimsList?.isResetFilterButton);
    this.filterIsActive = this.segment === 'operations' ? Boolean(this.historyList?.isDocFilterApplied) : hasClaimsFilter;
  }
}
