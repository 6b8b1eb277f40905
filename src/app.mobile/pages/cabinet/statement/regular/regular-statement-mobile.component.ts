import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Observable, Subject, Subscription, switchMap, takeUntil, tap } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { keepEmails } from 'corvane/core/storage/email-store';
import { guid } from 'corvane/core/utils/guid';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import type { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { HistoryRegularStatementFormManagerService } from 'corvane/statement/regular/history-regular-statement-form-manager.service';
import { HistoryRegularStatementFormModalMobileViewModel } from 'corvane/statement/regular/history-regular-statement-form-modal-mobile.view-model';
import { HistoryRegularStatementsService } from 'corvane/statement/regular/history-regular-statements.service';
import { RegularStatementRequestType } from 'corvane/statement/regular/regular-statement.enums';
import { HistoryRegularStatementsActionMobileService } from 'corvane/statement/regular/regular-statements-action.service';
import { PrintTile } from 'corvane/statement/account-numbers/print-tile';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { FormatTilesComponent } from '../order/format-tiles.component';
import { showRegularClaim } from './show-regular-claim';

const formats: PrintTile[] = [
  { id: 0, name: 'PDF', value: PrintTypes.Pdf },
  { id: 1, name: 'DOC', value: PrintTypes.Docx },
  { id: 2, name: 'XLSX', value: PrintTypes.Xlsx },
  { id: 3, name: '1C', value: PrintTypes.OneC },
  { id: 4, name: 'SWIFT', value: PrintTypes.Swift },
  { id: 5, name: 'CSV', value: PrintTypes.Csv },
  { id: 6, name: 'TXT', value: PrintTypes.Txt },
  { id: 7, name: 'RTF', value: PrintTypes.Rtf },
];
/** Other front ends also order these. */
const rareFormats: PrintTile[] = [
  { id: 8, name: '1C (v1.01)', value: PrintTypes.OneCV1 },
  { id: 9, name: '1C (v1.02)', value: PrintTypes.OneCV2 },
];

/** Sets up a regular statement or changes one; it holds once the user has signed the claim. */
@Component({
  selector: 'regular-statement',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    FormatTilesComponent,
    IconButtonComponent,
    NotificationAlertComponent,
    PageComponent,
    RadioButtonFormControlMobileComponent,
    SelectProductFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './regular-statement-mobile.component.html',
  styleUrl: './regular-statement-mobile.component.scss',
})
export class RegularStatementMobileComponent implements OnInit, OnDestroy {
  readonly reading = new Reading(() => this._prepare(), { isFixed: true, show: (form) => this._offerFormats(form) });
  currentViewModelId?: string;
  printTypes = formats;
  selectedPrintType = formats[0];
  isSending = false;

  private _clientUuid = guid();
  private _visit?: Subscription;
  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _formManager: HistoryRegularStatementFormManagerService,
    private readonly _router: Router,
    route: ActivatedRoute,
    private readonly _actions: HistoryRegularStatementsActionMobileService,
    private readonly _goBack: GoBackService,
    private readonly _ending: DocumentEndingService,
    private readonly _statements: HistoryRegularStatementsService,
    private readonly _modals: IModalService,
  ) {
    this.currentViewModelId = route.snapshot.paramMap.get('id') ?? undefined;
  }

  get viewModel(): HistoryRegularStatementFormModalMobileViewModel | undefined {
    return this.reading.value;
  }

  /** The pickers of the companies: the user's own, then those that they approve for. */
  get ownPickers(): SelectProductFormControlViewModel[] {
    return this._getPickers(0, this._ownCount);
  }
  get visiredPickers(): SelectProductFormControlViewModel[] {
    return this._getPickers(this._ownCount);
  }

  /** A closed account is offered no more: its statement can only be turned off. */
  get isAccountClosed(): boolean {
    return !!this.currentViewModelId && !!this.viewModel && !this._getPickers().length;
  }

  get hasNoAccount(): boolean {
    return !this.currentViewModelId && !!this.viewModel && !this._getPickers().some(({ ListItems }) => ListItems.length);
  }

  ngOnInit(): void {
    this.reading.read();
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this.viewModel?.unsubscribeFromChanges();
  }

  ionViewWillEnter(): void {
    this._visit = this._goBack.goBackEvent.subscribe(() => this.goBack());
  }

  ionViewWillLeave(): void {
    this._visit?.unsubscribe();
  }

  selectPrintType(printType: PrintTile): void {
    this.selectedPrintType = printType;
    this.viewModel?.choosePrintType(printType.value);
  }

  getPayee({ ListItems: [item] }: SelectProductFormControlViewModel): string {
    return item?.ProductviewModel.Payee ?? '';
  }

  submit(): void {
    const form = this.viewModel;
    if (!form || this.isSending || !form.AllowToCreateRequest.value || !form.CanSign) return;
    const claim = form.toModel();
    this.isSending = true;
    this._actions
      .createRegularStatement(claim, true, this._clientUuid)
      .pipe(
        finalize(() => (this.isSending = false)),
        switchMap((ending) => {
          // What has been given up is gone, and the next attempt a claim of its own.
          this._clientUuid = guid();
          if (ending.outcome !== 'cancelled') keepEmails(claim.Emails ?? '');
          this.isSending = false;
          return showRegularClaim(this._ending, ending);
        }),
        takeUntil(this._destroyed),
      )
      // The user has been told of a failure.
      .subscribe({ next: () => this._actions.toList(), error: () => undefined });
  }

  turnOff(id: string): void {
    if (this.isSending) return;
    this.isSending = true;
    this._statements
      .getById(id)
      .pipe(
        tap({ error: (failure) => this._modals.showError(failure) }),
        switchMap((statement) => this._actions.deleteRegularStatement(statement)),
        finalize(() => (this.isSending = false)),
        switchMap((ending) => showRegularClaim(this._ending, ending)),
        takeUntil(this._destroyed),
      )
      // The user has been told of a failure.
      .subscribe({ next: () => this._actions.toList(), error: () => undefined });
  }

  readonly goBack = (): void => {
    void this._goBack.showLostDataAlertByPromise().then((isLeaving) => {
      if (!isLeaving) return;
      if (this.currentViewModelId) void this._router.navigate(['/cabinet/statement/regular-history', this.currentViewModelId]);
      else this._actions.toList();
    });
  };

  private _prepare(): Observable<HistoryRegularStatementFormModalMobileViewModel> {
    const { change, connect } = RegularStatementRequestType;
    return this._formManager.prepare(
      new HistoryRegularStatementFormModalMobileViewModel(),
      { requestType: this.currentViewModelId ? change : connect },
      this.currentViewModelId,
    );
  }

  private _offerFormats(form: HistoryRegularStatementFormModalMobileViewModel): void {
    const format = form.getFormValue('PrintType');
    this.printTypes = [...formats, ...rareFormats.filter(({ value }) => value === format)].map((tile, id) => ({ ...tile, id }));
    this.selectedPrintType = this.printTypes.find(({ value }) => value === format) ?? this.printTypes[0];
  }

  private get _ownCount(): number | undefined {
    return this.viewModel?.productsControlsForm.notVisiredGroupsCount;
  }

  /** A statement that changes keeps its account: nothing else is shown. */
  private _getPickers(from = 0, to?: number): SelectProductFormControlViewModel[] {
    const pickers = (this.viewModel?.productsControlsForm.Controls ?? []) as SelectProductFormControlViewModel[];
    const isShown = ({ CurrentValue, ListItems }: SelectProductFormControlViewModel) =>
      this.currentViewModelId ? Boolean(CurrentValue) : ListItems.length > 0;
    return pickers.slice(from, to).filter(isShown);
  }
}
