/*
 * Edits the employees of a register on top of a form model that holds the lines, the search text
 * and the page number. Adding goes in two steps: `offer` prepares the employees who can still be
 * added, and `add` takes the chosen ones and ends the choice. Searching and paging only change
 * fields of the model. The component's own state is limited to the offered employees and the one
 * line that is opened.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { SalaryProjectEmployeesItemViewModel } from 'corvane/salary-project/employees/salary-project-employees-item.view-model';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import { SalaryProjectCreateRegisterFormViewModel } from 'corvane/salary-project/register-form/salary-project-create-register-form.view-model';
import { SalaryProjectCreateRegisterLineFormViewModel } from 'corvane/salary-project/register-form/salary-project-create-register-line-form.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { SalaryEmployeePickerComponent } from './salary-employee-picker.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** The employees of a register, with the sum for each. */
@Component({
  selector: 'salary-register-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSearchbarComponent,
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    FormatAccountNumberPipe,
    IconButtonComponent,
    KwFormGroupMobileComponent,
    MoneyComponent,
    SalaryEmployeePickerComponent,
    SwitchToggleFormControlMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './salary-register-form.component.html',
  styleUrl: './salary-form.scss',
})
export class SalaryRegisterFormComponent {
  @Input({ required: true }) model!: SalaryProjectCreateRegisterFormViewModel;

  /** The employees who can be added, while the user chooses. */
  offered?: SalaryProjectEmployeesItemViewModel[];
  /** The line whose codes are shown. */
  opened?: SalaryProjectCreateRegisterLineFormViewModel;

  /**
   * Read once when the component is created, so a later change of the options has no effect on an
   * open form.
   */
  protected readonly withFired = SalaryProjectModuleOptions.Instance.BasicOptions.EnabledFired;

  protected get pages(): number {
    // Rounds up so that a part-filled last page counts: 45 matching lines with 20 per page give
    // 2.25, so 3 pages. No matches give 0 pages.
    return Math.ceil(this.model.MatchingLines.length / this.model.PageSize);
  }

  protected offer(): void {
    // Wraps the employees in rows of their own, made anew for each opening, so nothing set on a
    // row carries over to the next choice. An empty array is still different from undefined: the
    // user is choosing, but nobody is left to add.
    this.offered = this.model.others.map((employee) => {
      const row = new SalaryProjectEmployeesItemViewModel();
      row.initialize(employee);
      return row;
    });
  }

  protected add(employees: SalaryProjectEmployeesItemViewModel[]): void {
    // Ends the choice whatever the result. An empty selection counts as closing without a choice
    // and leaves the model alone.
    this.offered = undefined;
    if (employees.length) this.model.addEmployeeLines(employees);
  }

  protected search(text: string | null): void {
    // Normalised once here, so "  CARD 12 " becomes "card 12"; the model has to compare it with
    // lower-cased text. A null from the search box counts as no text.
    this.model.FilterString = (text ?? '').trim().toLowerCase();
    // Pages count from 0. Without going back to the first one, a search from the third page that
    // finds only a few lines would point past the end of the results.
    this.model.PageNumber = 0;
  }

  protected toggle(line: SalaryProjectCreateRegisterLineFormViewModel): void {
    // Compares by identity, so the same line object closes and a different one takes its place. At
    // most one line is open at a time.
    this.opened = this.opened === line ? undefined : line;
  }
}
