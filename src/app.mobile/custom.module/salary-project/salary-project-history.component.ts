/*
 * Shows a contract's registers and edits their filter through a temporary form. Opening the filter
 * builds a form from `model.filter`; applying writes the form back, while resetting overwrites the
 * filter directly. Both then discard the form and load the list again. Pressing a register either
 * selects it or opens it, depending on the model's selection mode.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { SalaryProjectHistoryItemViewModel } from 'corvane/salary-project/registers/salary-project-history-item.view-model';
import { SalaryRegisterFilterFormViewModel } from 'corvane/salary-project/registers/salary-register-filter-form.view-model';
import { SalaryRegisterFilter } from 'corvane/salary-project/registers/salary-register-filter';
import { SalaryRegistersViewModel } from 'corvane/salary-project/registers/salary-registers.view-model';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FilterSheetComponent } from 'src/app.mobile/shared/filter-sheet/filter-sheet.component';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** A contract's registers, with filters. They can be opened one by one or downloaded together. */
@Component({
  selector: 'salary-project-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomButtonComponent,
    CustomCheckboxComponent,
    CustomChipComponent,
    IconButtonComponent,
    CustomSelectFormControlComponent,
    DateFormatPipe,
    DateRangePickerFormControlComponent,
    FilterSheetComponent,
    ListEndComponent,
    LoadStateComponent,
    MoneyComponent,
    StatusComponent,
    TranslatePipe,
  ],
  templateUrl: './salary-project-history.component.html',
  styleUrl: './salary-lists.scss',
})
export class SalaryProjectHistoryComponent {
  @Input({ required: true }) model!: SalaryRegistersViewModel;
  @Output() readonly open = new EventEmitter<SalaryProjectHistoryItemViewModel>();
  @Output() readonly download = new EventEmitter<'pdf' | 'xls'>();

  /**
   * Doubles as the open flag that `toggleFilter` tests: a form exists only while the filter is
   * being edited.
   */
  filterForm?: SalaryRegisterFilterFormViewModel;

  protected toggleFilter(): void {
    if (this.filterForm) {
      // Has to come before the reference is dropped, because afterwards nothing here could reach
      // the form to end its subscriptions.
      this.filterForm.unsubscribeFromChanges();
      this.filterForm = undefined;
      return;
    }
    // A fresh form for each opening means that edits left unapplied last time don't come back.
    this.filterForm = new SalaryRegisterFilterFormViewModel();
    this.filterForm.fromModel(this.model.filter);
  }

  protected applyFilter(form: SalaryRegisterFilterFormViewModel): void {
    // Stops before the model is touched: the form stays open, and marking the fields lets their
    // errors show.
    if (form.Form.invalid) return form.markAsTouched();
    // The filter has to be updated before `load`, so that the new list is requested with the new
    // values.
    form.updateModel(this.model.filter);
    // Closes the filter, as a form is present at this point. Called without one, it would open the
    // filter instead, so this method must run only while the filter is open.
    this.toggleFilter();
    this.model.load();
  }

  protected resetFilter(): void {
    // Changes the existing filter object, so others that hold it see the reset too.
    // `Object.assign` copies only properties that the new filter really has; one that it merely
    // declares would keep its old value. With an amount of 5000 set, a fresh filter lacking
    // `Amount` would leave 5000 in place, so these four are overwritten with undefined explicitly.
    // A new optional field in the filter may need a line here as well.
    Object.assign(this.model.filter, new SalaryRegisterFilter(), {
      Amount: undefined,
      SalaryRegistryType: undefined,
      SalarySourceType: undefined,
      SalaryStatusType: undefined,
    });
    this.toggleFilter();
    this.model.load();
  }

  protected choose(register: SalaryProjectHistoryItemViewModel): void {
    // While selecting, a press must not leave the list, so it only changes the selection.
    if (this.model.isSelecting) this.model.toggle(register);
    else this.open.emit(register);
  }
}
