/*
 * Frames the two lists of transfers with a search bar, chips for switching and a button for the
 * report. The chips navigate to child routes, and the outlet reports which list was activated, so
 * the highlighted chip follows the router and not the click. The search text goes into a
 * TransferSearch provided here, which the list inside the outlet injects too; it therefore
 * outlives a change of tab.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router, RouterOutlet } from '@angular/router';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { SbpB2bOptions } from 'corvane/sbp-b2b/options/sbp-b2b.options';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { SbpReportModalComponent } from './sbp-report-modal.component';
import { TransferSearch } from './transfer-search';

/**
 * Each `path` has to equal the path of a child route of "documents", as it is used both for
 * navigating and for finding the active chip. Incoming transfers must stay first because of the
 * slice below.
 */
const lists = [
  { path: 'incoming', title: 'Входящие' },
  { path: 'outgoing', title: 'Исходящие' },
];

/** The tabs with incoming and outgoing transfers. */
@Component({
  selector: 'sbp-hub-documents',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomChipComponent, CustomSearchbarComponent, PageContentMobileComponent, RouterOutlet],
  providers: [TransferSearch],
  template: `
    <page-content>
      <app-custom-searchbar
        type="expand"
        title="Поиск"
        placeholder="Название или ИНН"
        (expand)="searchIsActive = true"
        (search)="onSearch($event)"
        (cancel)="onSearchCancel()"
      />
      @if (!searchIsActive) {
        <div class="chips">
          @for (list of lists; track list.path) {
            <app-custom-chip [label]="list.title" [isActive]="selectedList === list.path" (click)="openList(list.path)" />
          }
          <app-custom-chip withArrow label="Отчёт" (click)="openReport()" />
        </div>
      }
      <router-outlet #outlet="outlet" (activate)="followList(outlet.activatedRoute)" />
    </page-content>
  `,
  styleUrl: '../lists.scss',
})
export class SbpHubDocumentsComponent {
  searchIsActive = false;
  /**
   * Empty until the outlet activates a list, so no chip is highlighted before that.
   */
  selectedList = '';

  /**
   * When the options allow incoming payments alone, the slice keeps just the first entry and the
   * chip for outgoing ones disappears.
   */
  protected readonly lists = SbpB2bOptions.Instance.IsOnlyIncomingPayments ? lists.slice(0, 1) : lists;

  constructor(
    private readonly _router: Router,
    private readonly _route: ActivatedRoute,
    private readonly _modals: IModalService,
    private readonly _sbp: SbpB2bService,
    private readonly _search: TransferSearch,
  ) {}

  onSearch(text: string | null): void {
    // The subject holds strings, so null from the search bar becomes an empty text.
    this._search.text$.next(text ?? '');
  }

  onSearchCancel(): void {
    this.searchIsActive = false;
    // Clearing the text makes the shown list load again without the search, unless the text was
    // empty already.
    this.onSearch('');
  }

  openReport(): void {
    const container = this._modals.showModal(SbpReportModalComponent);
    const { instance } = container.InnerComponent;
    // The subscription comes before the modal is opened, so that a cancel at any moment closes the
    // container.
    instance.cancel.subscribe(() => container.close());
    instance.initialize();
    void container.open();
  }

  protected openList(path: string): void {
    // The flag lives in the shared service, so the filter of the list being left would otherwise
    // stay marked as open.
    this._sbp.isFiltersOpen = false;
    // Replacing the entry in the history keeps changes of tab out of it: going back leaves the
    // transfers and doesn't step through the tabs.
    void this._router.navigate([path], { relativeTo: this._route, replaceUrl: true });
  }

  protected followList({ snapshot }: ActivatedRoute): void {
    // For "/cabinet/sbp/documents/outgoing" the child's first segment is "outgoing". This also
    // covers the redirect to "incoming" and a list opened directly by its address.
    this.selectedList = snapshot.url[0]?.path ?? '';
  }
}
