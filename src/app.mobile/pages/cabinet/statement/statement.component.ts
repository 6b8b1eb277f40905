/*
 * Runs the page with three segments: ordering a statement, the regular ones and the history.
 * Entering the view picks the segment from the queries and starts `reading`, which loads accounts,
 * organization and settings through `initialize` and hands the finished form to `_show`. `submit`
 * exports with that form, whose `Loading` flag marks a running export for both `submit` and
 * `back`. Subscriptions made on entering and the export end on leaving, while the form's own
 * listeners last until the form is replaced or the page destroyed.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { finalize, forkJoin, map, Observable, Subscription } from 'rxjs';

import { Drafts } from 'corvane/core/application/back/drafts';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { PrintStatementsTypeEnum } from 'corvane/history/statements/print-types';
import {
  PrintStatementsSettingsKeysEnum,
  StatementDepthConditionsModel,
} from 'corvane/history/statements/statement-depth-conditions.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { HistoryPrintFormMobileViewModel } from 'corvane/statement/print/history-print-form-mobile.view-model';
import { StatementExportService } from 'corvane/statement/print/statement-export.service';
import { StatementPrintService } from 'corvane/statement/statement-print.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { HistoryPrintAccountNumbersFormComponent } from './order/history-print-account-numbers-form.component';
import { RegularStatementHistoryComponent } from './regular/regular-statement-history.component';
import { StatementHistoryComponent } from './requested/statement-history.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

type StatementSegment = 'statement' | 'regular' | 'history';

/** Orders statements, once or regularly, and lists the ordered ones. */
@Component({
  selector: 'app-statement',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    IconButtonComponent,
    HistoryPrintAccountNumbersFormComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    RegularStatementHistoryComponent,
    SegmentsComponent,
    StatementHistoryComponent,
    TranslatePipe,
  ],
  templateUrl: './statement.component.html',
  styleUrl: './statement.component.scss',
})
export class StatementComponent implements OnDestroy {
  readonly segments: Segment<StatementSegment>[] = [
    { value: 'statement', title: 'Получить' },
    { value: 'regular', title: 'Регулярные' },
    { value: 'history', title: 'История' },
  ];
  segmentModel: StatementSegment = 'statement';
  /** Shows the ordered statements instead of the order. */
  isHistoryMode = false;
  isRegularMode = false;
  isOpenedFilterModal = false;
  /**
   * Each result becomes the page's `Model` through `_show`; `initialized` looks at the reading's
   * own value instead.
   */
  readonly reading = new Reading(() => this.initialize(), { isFixed: true, show: (model) => this._show(model) });
  Model?: HistoryPrintFormMobileViewModel;

  private _visit?: Subscription;
  /**
   * Kept so that leaving the view, destroying the page or confirming the cancel question can stop
   * a running export.
   */
  private _export?: Subscription;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _products: ProductService,
    private readonly _user: UserCorporateService,
    private readonly _history: HistoryCorporateService,
    private readonly _statements: StatementExportService,
    private readonly _modals: IModalService,
    private readonly _goBack: GoBackService,
    private readonly _print: StatementPrintService,
    private readonly _drafts: Drafts,
  ) {}

  get initialized(): boolean {
    return this.reading.value !== undefined;
  }

  ionViewWillEnter(): void {
    // Ionic may show the same instance again, so what the last visit selected is reset before the
    // queries are applied.
    this.segmentModel = 'statement';
    this.isRegularMode = false;
    // Emits at once and again whenever the queries change. `type` wins:
    // `?mode=regular&type=history` opens the history. Without either query the segment stays as it
    // is, so clearing the queries in `switchMode` doesn't undo the user's choice.
    this._visit = this._route.queryParams.subscribe(({ mode, type }) => {
      if (type === 'history') this.segmentModel = 'history';
      else if (mode === 'regular') this.segmentModel = 'regular';
    });
    // Added to `_visit`, so that one `unsubscribe` ends both subscriptions.
    this._visit.add(this._print.isOpenFilterHistoryModal$.subscribe((isOpen) => (this.isOpenedFilterModal = isOpen)));
    this.reading.readAnew();
  }

  /**
   * Stopping the export also triggers its `finalize`, so the form isn't left marked as loading.
   */
  ionViewWillLeave(): void {
    this._visit?.unsubscribe();
    this._export?.unsubscribe();
    this.reading.end();
    this._print.isOpenFilterHistoryModal$.next(false);
    this.isHistoryMode = false;
  }

  /**
   * Unsubscribing again after `ionViewWillLeave` has no effect, as a closed subscription ignores
   * it. The form's listeners are released here because leaving the view keeps `Model`.
   */
  ngOnDestroy(): void {
    this._visit?.unsubscribe();
    this._export?.unsubscribe();
    this.Model?.unsubscribeFromChanges();
  }

  initialize(): Observable<HistoryPrintFormMobileViewModel> {
    // The requests run side by side and the form is built once, after all of them have completed;
    // a failure of one fails the whole reading.
    return forkJoin([this._products.getList(), this._user.getOrganization(), this._history.getStatementSetup()]).pipe(
      map(([{ Accounts }, { FullName }, settings]) => {
        const products = Accounts.map((account) => new ProductListItemViewModel(account));
        const depth = StatementDepthConditionsModel.find(settings, PrintStatementsSettingsKeysEnum.AccNumbers);
        const model = new HistoryPrintFormMobileViewModel();
        model.initialize(products, FullName, PrintStatementsTypeEnum.AccNumbers, [], true, depth);
        return model;
      }),
    );
  }

  switchMode(segment: StatementSegment): void {
    this.segmentModel = segment;
    // True for 'regular' and 'history' alike: only the one-off order sets it to false.
    this.isRegularMode = segment !== 'statement';
    // The filter sheet belongs to the segment being left, so it is closed on every switch.
    this._print.isOpenFilterHistoryModal$.next(false);
    // The form that was begun is kept under the page's address without queries.
    if (segment === 'statement' && this._router.url.includes('?'))
      void this._router.navigate([], { relativeTo: this._route, queryParams: {}, replaceUrl: true });
  }

  toHistoryStatement(): void {
    this.isHistoryMode = true;
  }

  /** Called by the arrow in the bar and by the phone's "back". Asks first if an export is running or the form is filled in. */
  readonly back = (): void => {
    // The running export is checked first, since a form being exported may count as filled in as
    // well, and only this question can stop the export.
    if (this.Model?.Loading) this._askToCancel();
    else if (this._drafts.isShownFilled) void this._goBack.showLostDataAlert();
    else this.toBack();
  };

  /**
   * In history mode this only returns to the order; otherwise it leaves for the payments page. The
   * flag is read before it is reset, or one step back would also leave the page.
   */
  toBack(event?: Event): void {
    event?.stopPropagation();
    if (!this.isHistoryMode) void this._router.navigateByUrl('/cabinet/payments');
    this.isHistoryMode = false;
  }

  openFilterModal(): void {
    this._print.isOpenFilterHistoryModal$.next(true);
  }

  toCreateRegularStatementForm(): void {
    void this._router.navigateByUrl('/cabinet/statement/regular-create');
  }

  /** Exports one file with the settings of the page's own form. */
  submit(): void {
    const form = this.Model;
    // `Loading` serves as a lock: a second tap during an export does nothing.
    if (!form || form.Loading) return;
    if (form.Form.invalid) {
      // Marks the fields as touched, so that an untouched form can show its errors too, and starts
      // no export.
      form.markAsTouched();
      return;
    }
    const model = form.toModel();
    const { From, To } = model.DateRange;
    // Set before subscribing, so that `finalize` comes later even if the export ends immediately.
    form.Loading = true;
    // `finalize` runs on success, on failure and on unsubscribing, so each way of ending the
    // export unlocks the form. History mode is switched off only when the export emits a result.
    this._export = this._statements
      .export(model, `${this.formatDate(From)}_${this.formatDate(To)}_${model.PrintMode}`)
      .pipe(finalize(() => (form.Loading = false)))
      .subscribe(() => (this.isHistoryMode = false));
  }

  /**
   * Pads day and month to two digits: 5 March 2030 becomes `05-03-2030`. In `submit` two such
   * dates and the print mode, joined by underscores, make the name of the export. Without a date
   * dayjs takes the current moment, which gives today.
   */
  formatDate(date?: Date): string {
    return dayjs(date).format('DD-MM-YYYY');
  }

  private _show(model: HistoryPrintFormMobileViewModel): void {
    // Each entry into the view builds a new form, so the previous one has to drop its listeners
    // before the reference to it is lost.
    this.Model?.unsubscribeFromChanges();
    this.Model = model;
    this._print.isBusinessCardMode$.next(false);
  }

  /**
   * A refusal leaves the export running and the page unchanged.
   */
  private _askToCancel(): void {
    this._modals.ask({ title: 'Вы уверены, что хотите отменить получение выписки?', no: 'Нет' }).subscribe((agrees) => {
      if (!agrees) return;
      // Clears `Loading` through `finalize` before the step back begins, so the page no longer
      // counts as exporting by then.
      this._export?.unsubscribe();
      // Waits until the modals have closed, so that the step back applies to the page and not to a
      // sheet above it.
      void this._modals.closeAll().then(() => this._goBack.goBack());
    });
  }
}
