/*
 * Keeps two lists grouped by day, claims and QR codes, and shows the one that the chip selects.
 * Opening the page, changing the chip and resetting the filter all end in loadDocuments, which
 * opens the current list with the filter's values. Both lists read their pages through _read and
 * differ in how they convert an entry. For the codes, the payment system is also asked for fresh
 * states, and its answer makes that list read again.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable, Subscription } from 'rxjs';

import { isAnyAtWork } from 'corvane/document/core/document-statuses';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { PageDto } from 'corvane/history/data/history-list-pageable-request.model';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { SbpQrCodeItemModel } from 'corvane/sbp-b2b/applications/sbp-qr-code-item.model';
import { SbpRequestsFilterViewModel } from 'corvane/sbp-b2b/applications/sbp-requests-filter.view-model';
import { SbpConnectRequestOrderModel } from 'corvane/sbp-b2b/connect/sbp-connect-request-order.model';
import { DayList, hasNextPage } from 'corvane/core/lists/day-list';
import { SbpQrCodeItemDto } from 'corvane/sbp-b2b/qr-code/sbp-payment-qr-code.dto';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FilterSheetComponent } from 'src/app.mobile/shared/filter-sheet/filter-sheet.component';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { SbpHubApplicationsItemComponent } from './sbp-hub-applications-item.component';
import { SbpHubApplicationsQrCodeItemComponent } from './sbp-hub-applications-qr-code-item.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

type Chip = 'changing' | 'qr';
/**
 * Derived from toModel, so the lists and _read follow when the filter's fields change.
 */
type Filter = ReturnType<SbpRequestsFilterViewModel['toModel']>;

/** The company's claims about faster payments, and its QR codes. */
@Component({
  selector: 'sbp-hub-applications',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    IconButtonComponent,
    AmountFormControlComponent,
    CustomChipComponent,
    CustomSelectFormControlComponent,
    DateFormatPipe,
    FilterSheetComponent,
    ListEndComponent,
    LoadStateComponent,
    PageContentMobileComponent,
    SbpHubApplicationsItemComponent,
    SbpHubApplicationsQrCodeItemComponent,
    TranslatePipe,
  ],
  templateUrl: './sbp-hub-applications.component.html',
  styleUrls: ['../lists.scss', './sbp-hub-applications.component.scss'],
})
export class SbpHubApplicationsComponent implements OnInit, OnDestroy {
  selectedChip: Chip = 'changing';
  /** The time when the payment system last reported the states of the codes. */
  sbpStatusUpdateTimestamp?: Date;
  /** The payment system couldn't be asked, so the codes show their last known states. */
  isSbpSilent = false;
  /**
   * Shared by both lists, so a filter set for the claims still applies after a change to the
   * codes.
   */
  readonly filterModel = new SbpRequestsFilterViewModel();

  readonly claims = new DayList<SbpConnectRequestOrderModel, Filter>(
    {
      idOf: ({ Id }) => Id,
      isUnderWay: isAnyAtWork,
      // The arrow function puts off the use of the injected services until a page is asked for,
      // well after the constructor has run.
      load: (filter, page) => this._read(filter, page, (dto: DocumentBaseDto) => this._toClaim(dto)),
    },
    ({ DocDate }) => DocDate,
  );
  readonly qrCodes = new DayList<SbpQrCodeItemModel, Filter>(
    {
      idOf: ({ Id }) => Id,
      // A code keeps its state in SbpStatus, so it is wrapped in an object with the status field
      // that the common check takes.
      isUnderWay: ({ SbpStatus }) => isAnyAtWork({ status: SbpStatus }),
      // The last argument asks the service for codes instead of claims.
      load: (filter, page) => this._read(filter, page, (dto: SbpQrCodeItemDto) => new SbpQrCodeItemModel(dto), true),
    },
    ({ QrCodeDocDate }) => QrCodeDocDate,
  );

  protected readonly chips: { value: Chip; title: string }[] = [
    { value: 'changing', title: 'Заявки на услугу' },
    { value: 'qr', title: 'QR-коды и ссылки' },
  ];
  /**
   * The running query for fresh states; at most one is kept at a time.
   */
  private _updating?: Subscription;

  constructor(
    readonly sbpB2bService: SbpB2bService,
    private readonly _documents: DocumentService,
    private readonly _route: ActivatedRoute,
  ) {}

  get groupedClaimsByDate() {
    return this.claims.Days;
  }

  get groupedQrCodesByDate() {
    return this.qrCodes.Days;
  }

  /** The list that is shown. */
  get list(): DayList<SbpConnectRequestOrderModel, Filter> | DayList<SbpQrCodeItemModel, Filter> {
    // Opening and loading more both go through this getter, so they act on the list that the chip
    // selects at that moment.
    return this.selectedChip === 'qr' ? this.qrCodes : this.claims;
  }

  ngOnInit(): void {
    // A link with "?list=qr" starts on the codes; with another value, or none, the claims stay
    // selected. This has to come before the load, which depends on the chip.
    if (this._route.snapshot.queryParams['list'] === 'qr') this.selectedChip = 'qr';
    this.loadDocuments();
  }

  ngOnDestroy(): void {
    this._updating?.unsubscribe();
    this.claims.clear();
    this.qrCodes.clear();
    this.filterModel.unsubscribeFromChanges();
    // This flag belongs to the service and not to the page, so it would otherwise stay set after
    // the page is gone.
    this.sbpB2bService.isFiltersOpen = false;
  }

  selectChip(chip: Chip): void {
    // A tap on the selected chip doesn't load the list again.
    if (chip === this.selectedChip) return;
    this.selectedChip = chip;
    this.loadDocuments();
  }

  loadDocuments(): void {
    this.sbpB2bService.isFiltersOpen = false;
    // Drops a query that is still running, so its late answer can't refresh the codes after the
    // user has changed the chip or the filter.
    this._updating?.unsubscribe();
    this.list.open(this.filterModel.toModel());
    // Comes after the list is opened, so the codes don't wait for the payment system.
    if (this.selectedChip === 'qr') this._updateStatuses();
  }

  loadMore(): void {
    this.list.loadMore();
  }

  resetFilter(): void {
    this.filterModel.reset();
    this.loadDocuments();
  }

  /** The codes show their last known states; the list is read again when the payment system has reported new ones. */
  private _updateStatuses(): void {
    // Clears the mark of an earlier failure before the new query starts.
    this.isSbpSilent = false;
    this._updating = this.sbpB2bService.updateLinkStatuses().subscribe({
      next: () => {
        this.sbpStatusUpdateTimestamp = new Date();
        this.qrCodes.refresh();
      },
      // The list isn't touched on failure, and the time of the last report stays as it was.
      error: () => (this.isSbpSilent = true),
    });
  }

  /**
   * Reads one page and converts its entries in the order received: a list of two gives two items,
   * an empty one gives none. The requested page is added after the filter, so it wins over a field
   * of that name.
   */
  private _read<TDto, T>(
    filter: Filter,
    page: PageDto,
    convert: (dto: TDto) => T,
    isQrCode = false,
  ): Observable<{ items: T[]; hasMore: boolean }> {
    return this.sbpB2bService
      .getSbpRequestPageList<TDto>({ ...filter, page }, isQrCode)
      .pipe(map(({ list, page: info }) => ({ items: list.map(convert), hasMore: hasNextPage(info) })));
  }

  /**
   * The cast is a promise to the compiler only: it holds as long as the service creates this model
   * for the entries of the claims list.
   */
  private _toClaim(dto: DocumentBaseDto): SbpConnectRequestOrderModel {
    return this._documents.createDocumentFromDto(dto) as SbpConnectRequestOrderModel;
  }
}
