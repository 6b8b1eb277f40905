/*
 * Lets the user search a list of employees, tick some and hand them to the parent. The ticks and
 * the visibility live on the row objects themselves; `found` holds the rows that the last search
 * left. The checkbox for all acts on `found`, and after a tick or a search it is set again from
 * the rows. The result is taken from all rows, so somebody ticked earlier is still added when a
 * later search hides them.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { takeUntil } from 'rxjs';

import { hasNamePart } from 'corvane/core/utils/company-name.utils';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { SalaryProjectTableFormViewModel } from 'corvane/salary-project/employees/salary-project-table-form.view-model';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';

/** An employee who can be picked. The number distinguishes people with the same name. */
export interface EmployeeRow {
  readonly FullName?: string;
  readonly Number?: string;
  readonly IsVisible: boolean;
  readonly IsSelected: boolean;
  setVisible(isVisible: boolean): void;
  setSelected(isSelected: boolean): void;
}

/** How many rows are drawn: the others are found by the search. */
const mostRows = 50;

/** A sheet in which the user picks employees for a register or a payroll. */
@Component({
  selector: 'salary-employee-picker',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    CustomButtonComponent,
    CustomCheckboxComponent,
    CustomModalComponent,
    CustomSearchbarComponent,
    FormatAccountNumberPipe,
    TranslatePipe,
  ],
  template: `
    <app-custom-modal (close)="add.emit([])">
      <h2>{{ 'Сотрудники' | translate }}</h2>
      <app-custom-searchbar placeholder="Найти сотрудника" (search)="filter($event)" />
      @if (found.length > 1) {
        <checkbox-control [model]="table.ControlsMap.CheckboxAll" [form]="table.Form" />
      }
      <div class="rows">
        @for (row of found.slice(0, mostRows); track row) {
          <app-custom-checkbox [selected]="row.IsSelected" (click)="toggle(row)">
            {{ row.FullName }} <small>{{ row.Number | formatAccountNumber }}</small>
          </app-custom-checkbox>
        } @empty {
          <p>{{ (rows.length ? 'Никого не найдено' : 'Все сотрудники уже добавлены') | translate }}</p>
        }
        @if (found.length > mostRows) {
          <p>{{ 'Чтобы увидеть остальных, начните вводить фамилию' | translate }}</p>
        }
      </div>
      <app-custom-button [disabled]="!selected.length" (click)="add.emit(selected)">{{ 'Добавить' | translate }}</app-custom-button>
    </app-custom-modal>
  `,
  styles: `
    app-custom-searchbar {
      display: block;
      margin: var(--space-3) 0;
    }

    .rows {
      display: grid;
      gap: var(--space-1);
      margin: var(--space-3) 0;
    }

    p {
      padding: var(--space-3) 0;
      color: var(--text-muted);
    }
  `,
})
export class SalaryEmployeePickerComponent<T extends EmployeeRow> implements OnInit, OnDestroy {
  @Input({ required: true }) rows!: T[];
  /** Emits an empty list when the user has changed their mind. */
  @Output() readonly add = new EventEmitter<T[]>();

  readonly table = new SalaryProjectTableFormViewModel();
  /** The rows that match the search. */
  found: T[] = [];

  protected readonly mostRows = mostRows;

  /**
   * Reads `rows` and not `found`, which keeps choices made under different searches together.
   */
  get selected(): T[] {
    return this.rows.filter(({ IsSelected }) => IsSelected);
  }

  ngOnInit(): void {
    // Before the first search everybody counts as found. A new `rows` array passed later reaches
    // `found` only with the next search.
    this.found = this.rows;
    this.table
      .valueChanges('CheckboxAll')
      .pipe(takeUntil(this.table.takeUntil$))
      .subscribe((isOn) => this.found.forEach((row) => row.setSelected(Boolean(isOn))));
  }

  /**
   * The table is created here, so its subscriptions have to end here too.
   */
  ngOnDestroy(): void {
    this.table.unsubscribeFromChanges();
  }

  protected toggle(row: T): void {
    row.setSelected(!row.IsSelected);
    this._followRows();
  }

  protected filter(text: string | null): void {
    // Each search tests all rows afresh, so that a shorter text brings back rows that a longer one
    // had hidden.
    for (const row of this.rows) row.setVisible(hasNamePart(row.FullName, text));
    this.found = this.rows.filter(({ IsVisible }) => IsVisible);
    this._followRows();
  }

  private _followRows(): void {
    // `every` is true for an empty list, hence the check of the length: a search without results
    // must not tick the checkbox.
    const isAll = this.found.length > 0 && this.found.every(({ IsSelected }) => IsSelected);
    // This write must not come back through the subscription in ngOnInit. Otherwise, unticking one
    // of ten ticked rows would set the checkbox to false, and that would untick the other nine.
    this.table.setFormValue('CheckboxAll', isAll, false, false);
  }
}
