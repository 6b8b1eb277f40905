/*
 * Lets the user choose an account and a period and exports the report as a file. `initialize`
 * starts the reading, which builds the form from the products and the accounts of faster payments
 * and puts it into `model`. A picked period waits in `selectedRange` until `selectPeriod` copies
 * it into the form, and `download` turns the valid form into the query of the export address.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DateRangePickerMobileComponent } from 'corvane/form-controls/components/date-range/date-range-picker-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { ProductService } from 'corvane/products/core/product.service';
import { getConnectedAccounts } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpB2bModuleOptions } from 'corvane/sbp-b2b/options/sbp-b2b-module.options';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { SbpPaymentReportViewModel } from 'corvane/sbp-b2b/transfers/sbp-payment-report.view-model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';

/** Downloads a spreadsheet with an account's faster payments in a period. */
@Component({
  selector: 'sbp-report-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, DateRangePickerMobileComponent, LoadStateComponent, SelectProductFormControlComponent, TranslatePipe],
  templateUrl: './sbp-report-modal.component.html',
  styleUrl: './sbp-report-modal.component.scss',
})
export class SbpReportModalComponent extends ModalBaseComponent implements OnDestroy {
  readonly hintText = 'Формирование отчета доступно с 28.04.2025';

  /** Created when the accounts are known. */
  model?: SbpPaymentReportViewModel;
  isShowDateRangePicker = false;
  /** Picked in the calendar, but not confirmed yet. */
  selectedRange?: DateRangeModel;

  /**
   * Both answers are needed to find the connected accounts: `forkJoin` emits once the two requests
   * have completed, and fails if either of them fails.
   */
  protected readonly form = new Reading(
    () =>
      forkJoin([this._products.getList(), this._sbp.getAccountsList()]).pipe(
        map(([{ Accounts }, services]) => {
          // Built inside the callback, so a reading that runs again gets a fresh form and not one
          // that was already filled.
          const model = new SbpPaymentReportViewModel();
          model.initialize(getConnectedAccounts(services, Accounts));
          return model;
        }),
      ),
    { isFixed: true, show: (model) => (this.model = model) },
  );

  constructor(
    private readonly _products: ProductService,
    private readonly _sbp: SbpB2bService,
    private readonly _files: FileShareService,
  ) {
    super();
  }

  /**
   * Has to be called by whoever shows the modal; the constructor doesn't request anything.
   */
  override initialize(): void {
    this.form.read();
  }

  ngOnDestroy(): void {
    // The modal can be closed before the accounts have arrived, and then there is no model to
    // release.
    this.model?.unsubscribeFromChanges();
  }

  /**
   * Needs the model, so it may be read only after the accounts have been loaded.
   */
  get period(): DateRangeFormControlViewModel {
    return this.model!.ControlsMap.DateRange as DateRangeFormControlViewModel;
  }

  get periodText(): string {
    return (this.period.CurrentValue as DateRangeModel).toTitleString(false);
  }

  toggleDateRangeModal(): void {
    this.isShowDateRangePicker = !this.isShowDateRangePicker;
  }

  openDateRangeModal(): void {
    this.isShowDateRangePicker = true;
  }

  closeDateRangeModal(): void {
    this.isShowDateRangePicker = false;
  }

  /**
   * Only remembers the choice: the form keeps its old period if the calendar is then closed
   * without confirming.
   */
  savePeriod(period: DateRangeModel): void {
    this.selectedRange = period;
  }

  selectPeriod(): void {
    // Writes the remembered period into the form, from where `periodText` and `download` take it.
    this.model?.setFormValue('DateRange', this.selectedRange);
    this.closeDateRangeModal();
  }

  download(event: Event): void {
    event.stopPropagation();
    // Until the model exists there is nothing to export, and the click has no effect.
    if (!this.model) return;
    // An invalid form isn't sent; marking its controls as touched lets them show their errors.
    if (this.model.Form.invalid) return this.model.markAsTouched();
    const { dateFrom, dateTo, id } = this.model.toDto();
    // Encodes the values for the address. The account "7" gives a query that starts with
    // "accId=7&date_from=".
    const query = new URLSearchParams({ accId: id, date_from: dateFrom, date_to: dateTo });
    const { SbpPaymentReportPrintRequest } = SbpB2bModuleOptions.Instance.EndPoints;
    // The question mark is added here, so the configured address has to come without a query of
    // its own.
    this._files.exportUrlFile(
      `${SbpPaymentReportPrintRequest}?${query}`,
      'Отчет по переводам через Систему быстрых платежей.xls', // untranslated
    );
  }
}
