/*
 * Manages the lines of a payroll: searching them, editing one in a sheet and adding employees from
 * the staff list. The lines belong to the model that the parent passes in; this class holds what
 * is open at the moment, in `edited`, `offered` and `isChoosing`. The staff list is requested at
 * the start, and a user who opens the picker earlier gets it when the list arrives. The filter's
 * values go to the model, and `shownLines` leaves out what is hidden.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, Subscription } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { SalaryProjectEmployeeModel } from 'corvane/salary-project/data/salary-project-employee.model';
import { SalaryProjectPayrollLineModel } from 'corvane/salary-project/data/salary-project-payroll-line.model';
import { SalaryProjectCreatePayrollFilterFormViewModel } from 'corvane/salary-project/payrolls/salary-project-create-payroll-filter-form.view-model';
import { SalaryProjectCreatePayrollFormViewModel } from 'corvane/salary-project/payrolls/salary-project-create-payroll-form.view-model';
import { SalaryProjectCreatePayrollListItemViewModel } from 'corvane/salary-project/payrolls/salary-project-create-payroll-list-item.view-model';
import { SalaryProjectCreatePayrollLineFormViewModel } from 'corvane/salary-project/payrolls/salary-project-create-payroll-line-form.view-model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { SalaryEmployeePickerComponent } from './salary-employee-picker.component';
import { SalaryPayrollLineComponent } from './salary-payroll-line.component';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';

/** With more lines than these the form offers a search. */
const fewLines = 5;

/** The payroll's lines: the employees with their payments. */
@Component({
  selector: 'salary-payroll-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomButtonComponent,
    CustomModalComponent,
    CustomSelectFormControlComponent,
    KwFormGroupMobileComponent,
    LoadStateComponent,
    MoneyComponent,
    MoreRowsComponent,
    SalaryEmployeePickerComponent,
    SalaryPayrollLineComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './salary-payroll-form.component.html',
  styleUrl: './salary-form.scss',
})
export class SalaryPayrollFormComponent implements OnInit, OnDestroy {
  @Input({ required: true }) model!: SalaryProjectCreatePayrollFormViewModel;
  /** Reads the employees of the salary project. */
  @Input({ required: true }) readStaff!: () => Observable<SalaryProjectEmployeeModel[]>;

  /**
   * The input isn't set yet when this field is initialised, so readStaff is looked up inside the
   * arrow function, at the time of reading. `show` opens the list only for a user who is still
   * waiting for it.
   */
  readonly staff = new Reading(() => this.readStaff(), { isFixed: true, show: () => this.isChoosing && this.offer() });
  /** The user has opened the list of employees. */
  isChoosing = false;

  readonly filter = new SalaryProjectCreatePayrollFilterFormViewModel();
  /**
   * The line whose sheet is open; undefined when there is none.
   */
  edited?: SalaryProjectCreatePayrollLineFormViewModel;
  /** The employees who can still be added, while the user chooses. */
  offered?: SalaryProjectCreatePayrollListItemViewModel[];

  /** So many of the last lines are always drawn above the buttons that add lines, so that the user sees whom they have just added. */
  protected readonly latest = 10;

  private _search?: Subscription;

  /**
   * Five lines have no search, six have one. All lines count, not just the shown ones, so the
   * search doesn't vanish when it narrows the list.
   */
  protected get hasSearch(): boolean {
    return this.model.Lines.length > fewLines;
  }

  /**
   * The line being edited is left out until endEdit() clears `edited`.
   */
  protected get shownLines(): SalaryProjectCreatePayrollLineFormViewModel[] {
    return this.model.Lines.filter((line) => !line.IsHidden && line !== this.edited);
  }

  ngOnInit(): void {
    this.staff.read();
    this._search = this.filter.OnChange().subscribe(() => this.model.filtering(this.filter.toModel()));
  }

  /**
   * The model came from the parent and is left alone; only the filter created here is released.
   */
  ngOnDestroy(): void {
    this._search?.unsubscribe();
    this.filter.unsubscribeFromChanges();
  }

  /** Opens the first unfinished line, as its fields are only visible in its sheet. */
  showFirstInvalid(): void {
    const line = this.model.Lines.find(({ Form }) => Form.invalid);
    // An invalid control of the payroll itself comes first: no sheet is opened while there is one.
    if (!line || this.model.Controls.some(({ Control }) => Control.invalid)) return;
    this.edit(line);
    line.markAsTouched();
  }

  /**
   * Without an argument a new line is added to the model right away, before the user has entered
   * or confirmed anything. The default is evaluated only in that case, so editing an existing line
   * adds none.
   */
  protected edit(line = this.model.addLine()): void {
    line.openEditModal();
    this.edited = line;
  }

  protected endEdit(line: SalaryProjectCreatePayrollLineFormViewModel, isSave: boolean): void {
    // An invalid line can't be saved: its errors are shown and the sheet stays open, as `edited`
    // isn't cleared. Cancelling skips this check.
    if (isSave && line.Form.invalid) return line.markAsTouched();
    line.handleChanges(isSave);
    this.edited = undefined;
    line.handleOnClosureModal();
  }

  /** Offers the employees who aren't on the payroll yet; they are compared by account. */
  protected offer(): void {
    this.isChoosing = true;
    // Without a staff list there is nothing to offer yet. A failed reading is started again, one
    // in progress is left to finish, and `show` then calls this method once more because
    // isChoosing is set.
    if (!this.staff.value) return this.staff.error && this.staff.read();
    // With accounts A and B on the payroll and A, B and C on the staff, only C is offered. People
    // with the same name but different accounts stay apart. If everybody is on the payroll, the
    // result is an empty array and not undefined, and the picker has a message for that.
    const known = new Set(this.model.Lines.map(({ Number }) => Number));
    this.offered = this.staff.value
      .filter(({ AccNumber }) => !known.has(AccNumber))
      .map(({ AccNumber, FullName }) => Object.assign(new SalaryProjectPayrollLineModel(), { AccNumber, FullName }))
      .map((line) => new SalaryProjectCreatePayrollListItemViewModel(line));
  }

  protected add(rows: SalaryProjectCreatePayrollListItemViewModel[]): void {
    this.offered = undefined;
    // Without this reset, a staff list that arrives later would open the picker again.
    this.isChoosing = false;
    // Closing the picker without a choice sends an empty list, which adds no lines. Rows whose
    // toModel() gives nothing are skipped.
    this.model.appendLines(rows.flatMap((row) => row.toModel() ?? []));
  }
}
