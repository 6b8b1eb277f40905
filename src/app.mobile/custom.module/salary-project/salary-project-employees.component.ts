/*
 * Connects the list of employees to the model that the parent passes in. The filter form belongs
 * to that model, so its values outlive this component for as long as the parent keeps the model.
 * The component itself holds only whether the filter sheet is open, and it hands actions to the
 * parent as codes through `act`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { SalaryEmployeesViewModel } from 'corvane/salary-project/employees/salary-employees.view-model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { FilterSheetComponent } from 'src/app.mobile/shared/filter-sheet/filter-sheet.component';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** The employees of the salary project, and the actions for the selected ones. */
@Component({
  selector: 'salary-project-employees',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    CustomCheckboxComponent,
    IconButtonComponent,
    CustomSearchbarComponent,
    CustomSelectFormControlComponent,
    DateRangePickerFormControlComponent,
    FilterSheetComponent,
    ListEndComponent,
    LoadStateComponent,
    TranslatePipe,
  ],
  templateUrl: './salary-project-employees.component.html',
  styleUrl: './salary-lists.scss',
})
export class SalaryProjectEmployeesComponent {
  @Input({ required: true }) model!: SalaryEmployeesViewModel;
  /**
   * The type allows any string, so a mistyped code isn't caught by the compiler; the codes in the
   * template and those the parent handles have to match.
   */
  @Output() readonly act = new EventEmitter<string>();

  isFilterOpen = false;

  protected reset(): void {
    // Clears the form inside the shared model, not a copy. This method requests no employees
    // itself, so a new list has to follow from `resetFilter`.
    this.model.filterForm.resetFilter();
    this.isFilterOpen = false;
  }
}
