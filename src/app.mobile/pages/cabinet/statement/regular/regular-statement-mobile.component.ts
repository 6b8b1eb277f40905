/*
 * Holds the form that sets up, changes or turns off a regular statement; an id in the route
 * decides between a new one and an existing one. begin() resumes a kept form or has reading
 * prepare another, and show() then fits the format tiles to the form's PrintType. submit() and
 * turnOff() both run their request through work(), pass the outcome to end() together with the
 * result screen, and go to the list afterwards. The pickers are computed from the form on each
 * access, so they follow its state without a copy here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, switchMap, tap } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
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
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { FormatTilesComponent } from '../order/format-tiles.component';
import { showRegularClaim } from './show-regular-claim';

/**
 * Each id must equal the position in the array, since FormatTilesComponent compares it with the
 * index to mark the active chip.
 */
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
/** Formats that can only be chosen in other front ends. */
const rareFormats: PrintTile[] = [
  { id: 8, name: '1C (v1.01)', value: PrintTypes.OneCV1 },
  { id: 9, name: '1C (v1.02)', value: PrintTypes.OneCV2 },
];

/** Sets up a regular statement or changes it. The change becomes valid when the user has signed the claim. */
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
export class RegularStatementMobileComponent extends KeptFormPage<HistoryRegularStatementFormModalMobileViewModel> {
  readonly reading = new Reading(() => this._prepare(), { isFixed: true, show: (form) => this.open(() => form) });
  printTypes = formats;
  selectedPrintType = formats[0];

  /**
   * Sent with each claim. After a failed request it stays the same, so a repeated submit carries
   * the same id; it is renewed once an ending arrives.
   */
  private _clientUuid = guid();

  constructor(
    private readonly _formManager: HistoryRegularStatementFormManagerService,
    private readonly _route: ActivatedRoute,
    private readonly _actions: HistoryRegularStatementsActionMobileService,
    private readonly _statements: HistoryRegularStatementsService,
  ) {
    super();
  }

  /**
   * Undefined means that a new statement is set up. This one test also picks the request type, the
   * way back and the rule by which pickers are shown.
   */
  get currentViewModelId(): string | undefined {
    return this._route.snapshot.paramMap.get('id') ?? undefined;
  }

  get viewModel(): HistoryRegularStatementFormModalMobileViewModel | undefined {
    return this.Model;
  }

  protected get urlBack(): string {
    // The id goes into a path string, so a slash in it must be escaped: a/b becomes a%2Fb and
    // stays one segment.
    return this.currentViewModelId
      ? `/cabinet/statement/regular-history/${encodeURIComponent(this.currentViewModelId)}`
      : '/cabinet/statement?mode=regular';
  }

  /** The fields for the accounts of the user's own companies; `visiredPickers` are for the companies that they approve for. */
  get ownPickers(): SelectProductFormControlViewModel[] {
    return this._getPickers(0, this._ownCount);
  }
  get visiredPickers(): SelectProductFormControlViewModel[] {
    return this._getPickers(this._ownCount);
  }

  /** A closed account can't be chosen any more, so its statement can only be turned off. */
  get isAccountClosed(): boolean {
    // Waits for the form, as the picker list is also empty before it has been read and would look
    // like a closed account.
    return !!this.currentViewModelId && !!this.viewModel && !this._getPickers().length;
  }

  get hasNoAccount(): boolean {
    return !this.currentViewModelId && !!this.viewModel && !this._getPickers().some(({ ListItems }) => ListItems.length);
  }

  override begin(): void {
    if (!this.resume()) this.reading.readAnew();
  }

  protected override show(form: HistoryRegularStatementFormModalMobileViewModel): void {
    super.show(form);
    this._offerFormats(form);
  }

  /**
   * Updates the tile and the form together; setting just one would show a format other than the
   * one in the form.
   */
  selectPrintType(printType: PrintTile): void {
    this.selectedPrintType = printType;
    this.viewModel?.choosePrintType(printType.value);
  }

  /**
   * Takes the payee of the first account in the picker, and an empty text when the list has no
   * items or the payee is missing.
   */
  getPayee({ ListItems: [item] }: SelectProductFormControlViewModel): string {
    return item?.ProductviewModel.Payee ?? '';
  }

  submit(): void {
    const form = this.viewModel;
    // isUnderWay stops a second tap from sending the claim twice. Beyond that there must be a
    // form, and both AllowToCreateRequest and CanSign must be truthy.
    if (!form || form.isUnderWay || !form.AllowToCreateRequest.value || !form.CanSign) return;
    const claim = form.toModel();
    this.work(form, this._actions.createRegularStatement(claim, true, this._clientUuid, form))
      .pipe(
        switchMap((ending) => {
          // A cancelled claim is deleted, so the next attempt needs a new id.
          this._clientUuid = guid();
          if (ending.outcome !== 'cancelled') keepEmails(claim.Emails ?? '');
          return this.end(form, ending.outcome, () => showRegularClaim(this._ending, ending));
        }),
      )
      // A failure has already been shown.
      .subscribe({ next: () => this._actions.toList(), error: () => undefined });
  }

  turnOff(id: string): void {
    const { Model: form } = this;
    if (!form || form.isUnderWay) return;
    // The page has a form and not the statement, so the statement is loaded first. The tap stands
    // before switchMap, so it shows a failed load and does not see errors of the deletion itself.
    const deletion = this._statements.getById(id).pipe(
      tap({ error: (failure) => this._modals.showError(failure) }),
      switchMap((statement) => this._actions.deleteRegularStatement(statement)),
    );
    this.work(form, deletion)
      .pipe(switchMap((ending) => this.end(form, ending.outcome, () => showRegularClaim(this._ending, ending))))
      // A failure has already been shown.
      .subscribe({ next: () => this._actions.toList(), error: () => undefined });
  }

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
    // A rare format is offered just when the form already has it. The ids are numbered again to
    // match the positions: for PrintTypes.OneCV2 the eight usual tiles keep 0 to 7, and the tile
    // with id 9 becomes the ninth with id 8.
    this.printTypes = [...formats, ...rareFormats.filter(({ value }) => value === format)].map((tile, id) => ({ ...tile, id }));
    // A value without a tile falls back to the first one, PDF; the form's own value is not changed
    // here.
    this.selectedPrintType = this.printTypes.find(({ value }) => value === format) ?? this.printTypes[0];
  }

  /**
   * Position in Controls at which the fields of the user's own companies end. It is undefined
   * until there is a form, when both slices are empty anyway.
   */
  private get _ownCount(): number | undefined {
    return this.viewModel?.productsControlsForm.notVisiredGroupsCount;
  }

  /** An existing statement keeps its account, so only that one is shown. */
  private _getPickers(from = 0, to?: number): SelectProductFormControlViewModel[] {
    const pickers = (this.viewModel?.productsControlsForm.Controls ?? []) as SelectProductFormControlViewModel[];
    const isShown = ({ CurrentValue, ListItems }: SelectProductFormControlViewModel) =>
      this.currentViewModelId ? Boolean(CurrentValue) : ListItems.length > 0;
    // Cut before filtering, because the count refers to the unfiltered controls: with three
    // controls and a count of 2, the own part is 0 and 1 and the other part is 2. Filtering first
    // would shift these positions.
    return pickers.slice(from, to).filter(isShown);
  }
}
