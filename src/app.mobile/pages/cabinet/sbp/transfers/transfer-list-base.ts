/*
 * Holds the state and the loading that the lists of transfers share, while a subclass supplies the
 * request in `readPage`. `ngOnInit` reads the filter first; once its model exists, `applyFilter`
 * opens the list with the filter and the current search text. Later changes of the text open it
 * anew.
 */
import { Directive, OnDestroy, OnInit } from '@angular/core';
import { distinctUntilChanged, map, Observable, skip, Subject, takeUntil } from 'rxjs';

import { isAnyAtWork } from 'corvane/document/core/document-statuses';
import { PageDto } from 'corvane/history/data/history-list-pageable-request.model';
import { Reading, ReadingState } from 'corvane/core/http-requests/reading';
import { DayList, hasNextPage } from 'corvane/core/lists/day-list';
import { SbpTransferFilter } from 'corvane/sbp-b2b/data/sbp-filters';
import { SbpB2bService, SbpPageDto } from 'corvane/sbp-b2b/sbp-b2b.service';
import { SbpB2bPaymentsFormManagerService } from 'corvane/sbp-b2b/transfers/sbp-b2b-payments-form-manager.service';
import { SbpTransferDto } from 'corvane/sbp-b2b/transfers/sbp-transfer.dto';
import { SbpTransfersViewModel } from 'corvane/sbp-b2b/transfers/sbp-transfers-filter.view-model';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { TransferSearch } from './transfer-search';

/** A list of transfers by day, with a filter and the details of a selected transfer. */
@Directive()
export abstract class TransferListBase implements OnInit, OnDestroy {
  /** The filter, created when the accounts are known. */
  model?: SbpTransfersViewModel;
  /**
   * The first load of transfers starts from `show`, after `model` is set, since `applyFilter`
   * takes the filter's values from it.
   */
  readonly filter = new Reading(() => this._formManager.initialize(new SbpTransfersViewModel()), {
    show: (model) => {
      this.model = model;
      this.applyFilter();
    },
    isFixed: true,
  });
  currentPaymentData?: SbpTransferDto;
  openDetailModal = false;

  readonly transfers = new DayList<SbpTransferDto, SbpTransferFilter>(
    {
      idOf: ({ id }) => id,
      isUnderWay: isAnyAtWork,
      // Translates a page from the service into what DayList expects: the items and whether more
      // can be loaded.
      load: (filter, page) =>
        this.readPage(filter, page).pipe(map(({ list, page: info }) => ({ items: list, hasMore: hasNextPage(info) }))),
    },
    ({ docDate }) => parseDate(docDate) ?? undefined,
  );

  private readonly _left = new Subject<void>();

  constructor(
    readonly sbpB2bService: SbpB2bService,
    private readonly _formManager: SbpB2bPaymentsFormManagerService,
    private readonly _search: TransferSearch,
  ) {}

  protected abstract readPage(filter: SbpTransferFilter, page: PageDto): Observable<SbpPageDto<SbpTransferDto>>;

  /** The list can only be read when the filter exists, so until then the state of the filter's reading counts. */
  get state(): ReadingState {
    // DayList and Reading both serve as a ReadingState, so a template can show loading and failure
    // in the same way for either.
    return this.model ? this.transfers : this.filter;
  }

  ngOnInit(): void {
    this.filter.read();
    // The subject repeats its current text on subscribing, and `skip(1)` drops that, as the first
    // load sends it anyway. After "" the text "ab" loads once, and a second "ab" is ignored. A
    // text typed before the model exists is picked up by the first load.
    this._search.text$.pipe(distinctUntilChanged(), skip(1), takeUntil(this._left)).subscribe(() => this.model && this.applyFilter());
  }

  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
    this.transfers.clear();
    this.model?.filterModel.unsubscribeFromChanges();
    this.sbpB2bService.isFiltersOpen = false;
  }

  loadMore(): void {
    this.transfers.loadMore();
  }

  applyFilter(): void {
    this.sbpB2bService.isFiltersOpen = false;
    // Added after the spread, so the text from the search bar wins over a `search` in the filter's
    // values.
    this.transfers.open({ ...this.model?.filterModel.toModel(), search: this._search.text$.value });
  }

  resetFilter(): void {
    // The reset alone doesn't load anything, hence the call that follows.
    this.model?.filterModel.reset({ Status: 'all', Products: [] });
    this.applyFilter();
  }

  /** Without an argument the details close. */
  showDetails(transfer?: SbpTransferDto): void {
    this.currentPaymentData = transfer;
    this.openDetailModal = Boolean(transfer);
  }
}
