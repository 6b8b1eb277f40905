/*
 * Reads the company's claims for a period and narrows them on the device by kind and text. A
 * reading goes through _read, which requests and prepares the claims, and then _show, which stores
 * them and derives the shown list with _filter. A change of the filter enters through
 * getClaimsFilterResults, which asks the bank again for another period and otherwise just filters
 * the stored claims. The page calls enter and leave to resume and end the reading.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnInit, Output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { filterUnique } from 'corvane/core/utils/array.utils';
import { groupByDay } from 'corvane/core/utils/group-by-day';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CompleteListService } from 'corvane/document/complete-list.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { describeStatus } from 'corvane/document/core/describe-status';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentTypeTitle } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { isToBeShown } from 'corvane/history/data/document-lists';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { AskAgainComponent } from 'src/app.mobile/shared/ask-again/ask-again.component';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { ClaimEntry, ClaimsFilter, isClaimsFilterEmpty, passesClaimsFilter } from './claims-filter';
import { ClaimsFilterComponent } from './claims-filter.component';

/**
 * Keeps the document next to its prepared texts, as opening a claim and grouping by day need the
 * document itself.
 */
interface ShownClaim extends ClaimEntry {
  model: DocumentBaseModel;
}

/**
 * Used when the options set no limit; a limit of 0 counts as none too.
 */
const mostClaims = 1000;

/** The company's claims, the newest first. */
@Component({
  selector: 'app-claims-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AskAgainComponent,
    CalendarInChipComponent,
    ClaimsFilterComponent,
    DateFormatPipe,
    LoadStateComponent,
    MoreRowsComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './claims-list.component.html',
  styleUrl: './claims-list.component.scss',
})
export class ClaimsListComponent implements OnInit {
  @Input() showClaimsFilterModal = false;
  @Output() readonly showClaimsFilterModalChange = new EventEmitter<boolean>();
  @Output() readonly onFilterChange = new EventEmitter<void>();

  readonly reading = new Reading(() => this._read(), { show: (claims) => this._show(claims) });
  found: ShownClaim[] = [];
  /** The period has more claims than the bank sends at once: the earliest ones are missing. */
  isCut = false;
  /** The bank hasn't answered for some kinds of claims, which have lists of their own. */
  isPartial = false;
  /**
   * Without a period here the list covers the default one, which _read works out.
   */
  claimsFilter: ClaimsFilter = {};
  isFilterApplied = false;
  /**
   * Taken from all the claims read, not from the found ones, so choosing one kind doesn't remove
   * the others from the filter.
   */
  claimsAvailable: DocumentTypes[] = [];
  /**
   * The period that is requested. It has a value even while claimsFilter has no period.
   */
  selectedPeriod = DateRangeModel.getLastMonth();

  /**
   * Everything the last reading gave, in display order; found is derived from it.
   */
  private _claims: ShownClaim[] = [];

  constructor(
    private readonly _lists: CompleteListService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _translate: TranslateService,
  ) {}

  ngOnInit(): void {
    this.reading.read();
  }

  /** Called when the page is on the screen again. */
  enter(): void {
    this.reading.resume();
  }

  leave(): void {
    this.reading.end();
  }

  /** Choosing a period resets the other filters. */
  changePeriod(period: DateRangeModel): void {
    this.getClaimsFilterResults({ period });
  }

  getClaimsFilterResults(filter: ClaimsFilter): void {
    this.closeFilter();
    this.isFilterApplied = !isClaimsFilterEmpty(filter);
    // Must be set before readAnew: _read looks at claimsFilter.period and would put the default
    // period back if it still found none.
    this.claimsFilter = filter;
    this.onFilterChange.emit();
    // Compares the objects, not the dates: a filter that hands the same period object on, as the
    // filter sheet does, needs no request.
    if (filter.period && filter.period !== this.selectedPeriod) {
      this.selectedPeriod = filter.period;
      this.reading.readAnew();
    } else this._filter();
  }

  closeFilter(): void {
    this.showClaimsFilterModalChange.emit(false);
  }

  open({ model }: ShownClaim): void {
    this._documents.toDetailDocument(model);
  }

  filteredDocuments(claims: ShownClaim[]): ShownClaim[] {
    // Compares with the translated texts, as the user sees these.
    const read = (text: string): string => text && this._translate.instant(text);
    // An empty text skips the translation, as instant requires a key that isn't empty.
    return claims.filter(({ DocType, statusCaption, title }) =>
      passesClaimsFilter({ DocType, statusCaption: read(statusCaption), title: read(title) }, this.claimsFilter),
    );
  }

  /**
   * The count limits claims, not days: with a count of 20, the day of the twentieth claim may be
   * shown in part.
   */
  protected getDays(count: number) {
    return groupByDay(this.found.slice(0, count), ({ model }) => model.DocDate);
  }

  private _read(): Observable<ShownClaim[]> {
    // Calculated at each reading, as the page may have been open since yesterday.
    if (!this.claimsFilter.period) this.selectedPeriod = DateRangeModel.getLastMonth();
    const { ClaimTypes, Claims } = HistoryModuleOptions.Instance;
    const most = Claims.LimitDocumentsInRequest || mostClaims;
    return this._lists.read(ClaimTypes, this.selectedPeriod, { most }).pipe(
      map(({ documents, isCut, isPartial }) => {
        // Both flags are set before the claims reach _show, so they describe the same answer as
        // the list.
        this.isCut = isCut;
        this.isPartial = isPartial;
        return prepareClaims(documents);
      }),
    );
  }

  private _show(claims: ShownClaim[]): void {
    this._claims = claims;
    // Claims of kinds A, none, A and B give the choices A and B: a claim without a kind stays in
    // the list but offers no chip.
    this.claimsAvailable = filterUnique(claims.map(({ DocType }) => DocType)).filter((type) => type !== undefined);
    this._filter();
  }

  /**
   * Starts from the full set each time, so a removed condition brings claims back without a
   * request.
   */
  private _filter(): void {
    this.found = this.filteredDocuments(this._claims);
  }
}

/** The claims for the list, the newest first, with their texts. */
function prepareClaims(claims: DocumentBaseModel[]): ShownClaim[] {
  // The filter makes a new array, so the sorting, which works in place, doesn't reorder the array
  // received.
  return claims
    .filter(isToBeShown)
    .sort(compareByDate)
    .map((model) => {
      const { DocType, Title } = model;
      // The document's own title comes first, then the title of its kind, then the general word.
      // An empty title counts as missing.
      const title = Title || ((DocType && DocumentTypeTitle[DocType]) ?? 'Заявка');
      return { DocType, title, statusCaption: describeStatus(model), model };
    });
}

/** Sorts by date, the newest first, and within a day by number, the highest first. */
function compareByDate(one: DocumentBaseModel, other: DocumentBaseModel): number {
  // Cuts the time off in the device's time zone. A claim without a date counts as 1970 and so goes
  // to the end.
  const dayOf = ({ DocDate }: DocumentBaseModel) => new Date(DocDate ?? 0).setHours(0, 0, 0, 0);
  // Equal days give 0, and the numbers decide: for numbers 7 and 12 of one day the result is 12 -
  // 7 = 5, which puts 12 first.
  return dayOf(other) - dayOf(one) || parseNumber(other.DocNumber) - parseNumber(one.DocNumber);
}
