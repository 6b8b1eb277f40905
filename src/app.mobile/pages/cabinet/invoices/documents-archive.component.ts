/*
 * Lists the company's invoices and acts, narrowed by type and period, searched by customer name
 * and grouped by day. Type and period belong to `filter`, which goes into the request, so changing
 * them reads again; the name is matched in `find` against what has already been read. `documents`
 * holds the answer, `found` the sorted matches, and `getDays` cuts and groups them for display.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent, IonRefresher, IonRefresherContent, RefresherCustomEvent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { groupByDay } from 'corvane/core/utils/group-by-day';
import { hasNamePart } from 'corvane/core/utils/company-name.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { ArchiveDocumentsFilterModel, InvoiceType } from 'corvane/invoices/archive-documents-filter.model';
import { FormTypes } from 'corvane/invoices/invoices.enum';
import { InvoiceModel } from 'corvane/invoices/invoice.model';
import { InvoiceService } from 'corvane/invoices/invoice.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { pageAddresses } from '../page-addresses';
import { ArchiveAction, ArchiveDocumentsActionService } from './archive-documents-action.service';
import { DocumentsArchiveItemComponent } from './documents-archive-item.component';

/** The company's invoices and acts, by day. */
@Component({
  selector: 'app-documents-archive',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CalendarInChipComponent,
    CustomButtonComponent,
    CustomChipComponent,
    CustomSearchbarComponent,
    DateFormatPipe,
    DocumentsArchiveItemComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    KwNavigateBarModule,
    LoadStateComponent,
    MoreRowsComponent,
    SegmentsComponent,
    TranslatePipe,
  ],
  templateUrl: './documents-archive.component.html',
  styleUrls: ['../../../shared/refreshed-content.scss', './documents-archive.component.scss'],
})
export class DocumentsArchiveComponent {
  /**
   * `all` exists just for the control: `chooseType` turns it into null before it reaches the
   * filter.
   */
  readonly types: Segment<InvoiceType | 'all'>[] = [
    { value: 'all', title: 'Все' },
    { value: DocumentTypes.invoice, title: 'Счета::invoice' },
    { value: DocumentTypes.act, title: 'Акты' },
  ];
  /**
   * The ranges are made by functions, so they are worked out at the tap. A page kept open into the
   * next month would otherwise still offer the old one.
   */
  readonly presets = [
    { label: 'Месяц', create: () => DateRangeModel.getCurrentFullMonth() },
    { label: 'Квартал', create: () => DateRangeModel.getCurrentQuarter() },
    { label: 'Год', create: () => DateRangeModel.getLastYear() },
  ];

  /**
   * Changed in place by the methods below; a reading takes whatever it holds at that time.
   */
  readonly filter = new ArchiveDocumentsFilterModel();
  /** The selected preset for the period. */
  preset = '';
  search = '';
  /**
   * The `show` callback repeats the current search, so `found` is rebuilt from the new data with
   * the name that the user has entered.
   */
  readonly documents = new Reading(() => this._invoices.getInvoicesOrActsDocumentsList(this.filter), {
    show: () => this.find(this.search),
  });
  /** The newest first. */
  found: InvoiceModel[] = [];

  constructor(
    private readonly _invoices: InvoiceService,
    private readonly _actions: ArchiveDocumentsActionService,
    private readonly _router: Router,
    route: ActivatedRoute,
  ) {
    // The address may bring a name to search for. It is just stored here, since nothing has been
    // read yet.
    this.search = route.snapshot.queryParams['search'] ?? '';
  }

  get hasFilter(): boolean {
    return Boolean(this.filter.DateRange || this.search || this.filter.DocumentType);
  }

  ionViewWillEnter(): void {
    this.documents.resume();
  }

  ionViewWillLeave(): void {
    this.documents.end();
  }

  doRefresh(event: RefresherCustomEvent): void {
    this.documents.read();
    // Called without waiting for the reading, so the pull indicator may go before the new data are
    // there.
    void event.target.complete();
  }

  find(name: string): void {
    this.search = name;
    // Before the first answer there is no `value` and the list is empty. `filter` returns a new
    // array, so `sort`, which works in place, leaves the order in `documents` as it was.
    this.found = (this.documents.value ?? [])
      .filter(({ CorrFullname }) => hasNamePart(CorrFullname, name))
      .sort((one, other) => Number(other.DocDate) - Number(one.DocDate));
  }

  chooseType(type: InvoiceType | 'all'): void {
    this.filter.DocumentType = type === 'all' ? null : type;
    this.documents.readAnew();
  }

  /** Choosing the same preset again removes the period. */
  choosePreset({ create, label }: { create: () => DateRangeModel; label: string }): void {
    this.preset = this.preset === label ? '' : label;
    // `preset` already has its new value here. Going from the month to the quarter replaces the
    // range, while a second tap on the quarter sets null.
    this.filter.DateRange = this.preset ? create() : null;
    this.documents.readAnew();
  }

  setPeriod(period: DateRangeModel): void {
    // A period picked by hand belongs to no preset. If the label stayed, the next tap on that
    // preset would count as a repeat and remove the period instead of setting it.
    this.preset = '';
    this.filter.DateRange = period;
    this.documents.readAnew();
  }

  openDocumentInfo({ DocType, Id }: InvoiceModel): void {
    // The deletion in the action service looks for `/documents/<DocType>/` in the path to tell
    // whether the document's own page is open, so the two must change together.
    void this._router.navigate([pageAddresses.invoices, 'documents', DocType, Id]);
  }

  create(): void {
    void this._router.navigate([pageAddresses.invoices, FormTypes.invoice]);
  }

  protected getDays(count: number) {
    // Cut before grouping, so `count` limits documents and not days: with 20 of 50 the last day
    // may be shown in part. The newest come first because `find` has sorted them.
    return groupByDay(this.found.slice(0, count), ({ DocDate }) => DocDate);
  }

  selectMenu({ code }: ArchiveAction, document: InvoiceModel): void {
    this._actions.handleArchiveDocumentsAction(code, document);
  }
}
