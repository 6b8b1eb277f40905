/*
 * Holds the state of the statement form: the chosen format, the period and whether the date picker
 * is open. The values to be ordered live in the view model, and the getters read them from there
 * on each check. Assigning Model also remembers its period, which resetting the picker later
 * restores. Until a model is assigned, the getters fall back to empty values and the setters of
 * form values do nothing.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DateRangePickerMobileComponent } from 'corvane/form-controls/components/date-range/date-range-picker-mobile.component';
import { PeriodPickerOptions } from 'corvane/form-controls/components/date-range/defaults';
import { MultiselectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/multiselect-product-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import type { HistoryPrintFormViewModel } from 'corvane/statement/print/history-print-form.view-model';
import type { PrintModalContent } from 'corvane/statement/print/history-print.options';
import { PrintTile, printTiles } from 'corvane/statement/account-numbers/print-tile';
import { FormatTilesComponent } from 'src/app.mobile/pages/cabinet/statement/order/format-tiles.component';

/** A form over the page that asks for the file format, the period and the accounts of a statement. */
@Component({
  selector: 'history-print-mobile-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    CustomChipComponent,
    CustomModalComponent,
    DateRangePickerMobileComponent,
    FormatTilesComponent,
    LoadStateComponent,
    MultiselectProductFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './history-print-mobile-form.component.html',
  styleUrl: './history-print-mobile-form.component.scss',
})
export class HistoryPrintMobileFormComponent extends ModalBaseComponent implements PrintModalContent {
  readonly titleButton = 'Получить';
  readonly printTypes = printTiles;
  /**
   * Field initializers run in order, so printTypes has to stay above this line.
   */
  selectedPrintType = this.printTypes[0];
  isShowDateRangePicker = false;
  openedFromModal = false;
  showLoading = false;

  /** The initial period of the form. */
  currentDate?: DateRangeModel;
  private _model?: HistoryPrintFormViewModel;

  get Model(): HistoryPrintFormViewModel | undefined {
    return this._model;
  }
  /**
   * The period is remembered only here. Later choices change the form value but not currentDate,
   * so it stays the starting point for a reset.
   */
  set Model(model: HistoryPrintFormViewModel | undefined) {
    this._model = model;
    this.currentDate = this.period;
  }

  /**
   * Turns a null form value into undefined, which is what the rest of the class expects.
   */
  protected get period(): DateRangeModel | undefined {
    return this._model?.getFormValue('DateRange') ?? undefined;
  }

  /**
   * Both ends are formatted separately and joined with a dash. With no period, both calls get
   * undefined and the dash still remains.
   */
  protected get periodText(): string {
    return [this.period?.From, this.period?.To].map((date) => formatDateTostring(date)).join(' – ');
  }

  protected get pickerOptions(): PeriodPickerOptions {
    return this._model?.getControl('DateRange')?.ControlOptions ?? {};
  }

  /**
   * The selected tile and the form value are stored separately, so they have to change together.
   * The model gets only the tile's value.
   */
  selectPrintType(type: PrintTile): void {
    this.selectedPrintType = type;
    this._model?.setFormValue('PrintType', type.value);
  }

  toggleDateRangeModal(): void {
    this.isShowDateRangePicker = !this.isShowDateRangePicker;
  }

  /**
   * Puts back the period the model arrived with. If that was 1–31 March and the user has since
   * applied 1–10 March, the form returns to 1–31 March.
   */
  resetDateRangePicker(): void {
    this._model?.setFormValue('DateRange', this.currentDate);
    this.toggleDateRangeModal();
  }

  /**
   * Applies the chosen period and flips the picker's flag. Like the reset, it expects an open
   * picker: called while closed, it would open it.
   */
  protected changePeriod(period: DateRangeModel): void {
    this._model?.setFormValue('DateRange', period);
    this.toggleDateRangeModal();
  }
}
