import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, debounceTime, EMPTY, map, Observable, Subject, switchMap, takeUntil } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { filterUnique, Group } from 'corvane/core/utils/array.utils';
import { groupByDay } from 'corvane/core/utils/group-by-day';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentTypeTitle } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { identifyClaims } from 'corvane/document/kinds/identify-types';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { isToBeShown } from 'corvane/history/data/document-lists';
import { HistoryService } from 'corvane/history/history.service';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { ClaimEntry, ClaimsFilter, isClaimsFilterEmpty, passesClaimsFilter } from './claims-filter';
import { ClaimsFilterComponent } from './claims-filter.component';

interface ShownClaim extends ClaimEntry {
  model: DocumentBaseModel;
}

const mostClaims = 1000;
/** One change is often told several times, in milliseconds. */
const changePause = 100;

/** What the company has asked of the bank, the newest first. */
@Component({
  selector: 'app-claims-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CalendarInChipComponent,
    ClaimsFilterComponent,
    CustomModalComponent,
    DateFormatPipe,
    LoadStateComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './claims-list.component.html',
  styleUrl: './claims-list.component.scss',
})
export class ClaimsListComponent implements OnInit, OnDestroy {
  @Input() showClaimsFilterModal = false;
  @Output() readonly showClaimsFilterModalChange = new EventEmitter<boolean>();
  @Output() readonly onFilterChange = new EventEmitter<void>();

  days: Group<Date | undefined, ShownClaim>[] = [];
  claimsFilter: ClaimsFilter = {};
  isFilterApplied = false;
  claimsAvailable: DocumentTypes[] = [];
  selectedPeriod = DateRangeModel.getLastMonth();

  isLoading = true;
  hasFailed = false;

  private _claims: ShownClaim[] = [];
  private _isInView = true;
  /** Something has changed while it could not be shown. */
  private _isStale = false;
  private readonly _loads = new Subject<boolean>();
  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _history: HistoryService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _translate: TranslateService,
  ) {}

  ngOnInit(): void {
    // The newest question wins: a late answer to a former period is dropped.
    this._loads
      .pipe(
        switchMap((isQuiet) => this._read(isQuiet)),
        takeUntil(this._destroyed),
      )
      .subscribe((claims) => this._show(claims));
    this._history
      .onDocumentListChange()
      .pipe(debounceTime(changePause), takeUntil(this._destroyed))
      .subscribe(() => this.refresh());
    this.load();
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
  }

  /** The page is on the screen again. */
  enter(): void {
    this._isInView = true;
    if (this._isStale) this.refresh();
  }

  leave(): void {
    this._isInView = false;
  }

  load(isQuiet = false): void {
    this._loads.next(isQuiet);
  }

  /** What is on show stays until there is something newer. */
  refresh(): void {
    this._isStale = !this._isInView;
    if (this._isInView) this.load(true);
  }

  /** Another period shows all that the company asked for then. */
  changePeriod(period: DateRangeModel): void {
    this.getClaimsFilterResults({ period });
  }

  getClaimsFilterResults(filter: ClaimsFilter): void {
    this.closeFilter();
    this.isFilterApplied = !isClaimsFilterEmpty(filter);
    this.claimsFilter = filter;
    this.onFilterChange.emit();
    if (filter.period && filter.period !== this.selectedPeriod) {
      this.selectedPeriod = filter.period;
      this.load();
    } else this._filter();
  }

  closeFilter(): void {
    this.showClaimsFilterModalChange.emit(false);
  }

  open({ model }: ShownClaim): void {
    this._documents.toDetailDocument(model);
  }

  private _read(isQuiet: boolean): Observable<ShownClaim[]> {
    this.hasFailed = false;
    // The month ends today, also when the page has been open since yesterday.
    if (!this.claimsFilter.period) this.selectedPeriod = DateRangeModel.getLastMonth();
    if (!isQuiet) {
      this.isLoading = true;
      this._show([]);
    }
    const kinds = identifyClaims();
    return this._history.getDocumentListForIdenties(kinds, this.selectedPeriod, true, false, mostClaims).pipe(
      map((lists) => lists.flatMap(({ Documents }) => Documents)),
      map((claims) => claims.filter(isToBeShown).sort(compareByDate).map(toEntry)),
      map((claims) => {
        this.isLoading = false;
        return claims;
      }),
      catchError(() => {
        // What is on show is still true of its moment.
        this._isStale = true;
        this.hasFailed = this.isLoading;
        this.isLoading = false;
        return EMPTY;
      }),
    );
  }

  private _show(claims: ShownClaim[]): void {
    this._claims = claims;
    this.claimsAvailable = filterUnique(claims.map(({ DocType }) => DocType)).filter((type) => type !== undefined);
    this._filter();
  }

  private _filter(): void {
    // What the user reads is what they look for.
    const read = (text: string): string => text && this._translate.instant(text);
    const claims = this._claims.filter(({ DocType, statusCaption, title }) =>
      passesClaimsFilter({ DocType, statusCaption: read(statusCaption), title: read(title) }, this.claimsFilter),
    );
    this.days = groupByDay(claims, ({ model }) => model.DocDate);
  }
}

function toEntry(model: DocumentBaseModel): ShownClaim {
  const { DocType, Status, Title } = model;
  const title = Title || ((DocType && DocumentTypeTitle[DocType]) ?? 'Заявка');
  return { DocType, title, statusCaption: getMergedStatusCaption(Status, true), model };
}

/** The newest first, and within a day the highest number. */
function compareByDate(one: DocumentBaseModel, other: DocumentBaseModel): number {
  const dayOf = ({ DocDate }: DocumentBaseModel) => new Date(DocDate ?? 0).setHours(0, 0, 0, 0);
  return dayOf(other) - dayOf(one) || parseNumber(other.DocNumber) - parseNumber(one.DocNumber);
}
