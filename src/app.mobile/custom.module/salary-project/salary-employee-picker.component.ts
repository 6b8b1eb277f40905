import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { SalaryProjectEmployeeModel } from 'corvane/salary-project/data/salary-project-employee.model';
import { SalaryProjectEmployeesItemViewModel } from 'corvane/salary-project/employees/salary-project-employees-item.view-model';

/** Drawn at once; who looks for somebody else types the name. */
const mostRows = 50;

/** A sheet with the staff, to take some of them over into a register or a payroll. */
@Component({
  selector: 'salary-employee-picker',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, CustomCheckboxComponent, CustomModalComponent, CustomSearchbarComponent, TranslatePipe],
  template: `
    <app-custom-modal (close)="add.emit([])">
      <h2>{{ 'Сотрудники' | translate }}</h2>
      <app-custom-searchbar placeholder="Найти сотрудника" (search)="filter($event)" />
      <div class="rows">
        @for (row of shown; track row.Id) {
          <app-custom-checkbox [selected]="row.IsSelected" (click)="row.setSelected(!row.IsSelected)">{{
            row.FullName
          }}</app-custom-checkbox>
        } @empty {
          <p>{{ (rows.length ? 'Никого не найдено' : 'Все сотрудники уже добавлены') | translate }}</p>
        }
        @if (isCut) {
          <p>{{ 'Чтобы увидеть остальных, начните вводить фамилию' | translate }}</p>
        }
      </div>
      <app-custom-button [disabled]="!selected.length" (click)="add.emit(selected)">{{ 'Добавить' | translate }}</app-custom-button>
    </app-custom-modal>
  `,
  styles: `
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
export class SalaryEmployeePickerComponent implements OnInit {
  @Input({ required: true }) staff!: SalaryProjectEmployeeModel[];
  /** Nobody when the user has changed their mind. */
  @Output() readonly add = new EventEmitter<SalaryProjectEmployeesItemViewModel[]>();

  rows: SalaryProjectEmployeesItemViewModel[] = [];

  ngOnInit(): void {
    this.rows = this.staff.map((employee) => {
      const row = new SalaryProjectEmployeesItemViewModel();
      row.initialize(employee);
      return row;
    });
  }

  get selected(): SalaryProjectEmployeesItemViewModel[] {
    return this.rows.filter(({ IsSelected }) => IsSelected);
  }

  protected get shown(): SalaryProjectEmployeesItemViewModel[] {
    return this.rows.filter(({ IsVisible }) => IsVisible).slice(0, mostRows);
  }

  protected get isCut(): boolean {
    return this.rows.filter(({ IsVisible }) => IsVisible).length > mostRows;
  }

  protected filter(text: string | null): void {
    const wanted = (text ?? '').trim().toLowerCase();
    for (const row of this.rows) row.setVisible(row.FullName.toLowerCase().includes(wanted));
  }
}
