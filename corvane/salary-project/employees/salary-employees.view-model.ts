/*
 * Loads employees page by page for the current filter and keeps the user's choice from one search
 * to the next. A change in the form calls `load`, which first saves the selected rows and then
 * opens the list with a new condition. `_toItem` builds each arriving row and ticks it again if
 * its `Id` was chosen before. The owner has to call `end` to stop listening to the form.
 */
import { map, takeUntil } from 'rxjs';

import { PagedList } from 'corvane/core/lists/paged-list';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { filterCondition, filterText, joinConditions } from 'corvane/core/utils/filter-expression';
import { SalaryProjectEmployeeModel } from 'corvane/salary-project/data/salary-project-employee.model';
import { SalaryProjectService } from 'corvane/salary-project/salary-project.service';
import { SalaryProjectEmployeesFilterFormViewModel } from './salary-project-employees-filter-form.view-model';
import { SalaryProjectEmployeesItemViewModel } from './salary-project-employees-item.view-model';
import { SalaryProjectItemActionViewModel } from './salary-project-item-action.view-model';

/** The pages of employees in the salary project, and the actions for the chosen ones. */
export class SalaryEmployeesViewModel {
  readonly filterForm = new SalaryProjectEmployeesFilterFormViewModel();
  readonly list: PagedList<SalaryProjectEmployeesItemViewModel, string>;

  /** The chosen employees, kept while the user searches for others. */
  private _chosen: SalaryProjectEmployeesItemViewModel[] = [];

  constructor(service: SalaryProjectService) {
    this.list = new PagedList({
      idOf: ({ Id }) => Id,
      // Page numbers start at 0. With 45 employees and pages of 20, page 1 gives 40 < 45, so there
      // is more, and page 2 gives 60 < 45, so the list ends. A missing total counts as 0.
      load: (additional, page) =>
        service.getEmployeesPageable({ docType: 'employees', filter: { additional }, page }).pipe(
          map(({ documents = [], page: answer }) => ({
            items: documents.map((employee) => this._toItem(employee)),
            hasMore: (page.number + 1) * page.size < (answer?.total ?? 0),
          })),
        ),
    });
    this.filterForm
      .OnChange()
      .pipe(takeUntil(this.filterForm.takeUntil$))
      .subscribe(() => this.load());
  }

  get selected(): SalaryProjectEmployeesItemViewModel[] {
    // For rows on show the checkbox decides, so unticking one drops it even if `_chosen` still
    // holds it. `_chosen` speaks only for rows that aren't on show, which also prevents
    // duplicates.
    const onShow = new Set(this.list.Items.map(({ Id }) => Id));
    return [...this._chosen.filter(({ Id }) => !onShow.has(Id)), ...this.list.Items.filter(({ IsSelected }) => IsSelected)];
  }

  /** The actions that are possible for all chosen employees. */
  get actions(): SalaryProjectItemActionViewModel[] {
    // Starts from the first row's actions and keeps those that every other row has too. With two
    // dismissed employees `employee_hire` falls away, because it is marked `IgnoreAsCommon`. With
    // nobody chosen the result is empty.
    const [first, ...others] = this.selected;
    return (first?.Actions ?? []).filter(
      ({ Action, IgnoreAsCommon }) =>
        !(IgnoreAsCommon && others.length) && others.every(({ Actions }) => Actions.some((action) => action.Action === Action)),
    );
  }

  /** Reads the list again after a dismissal or a new employment, and clears the choice. */
  loadAnew(): void {
    // Both have to be emptied before `load`, which would otherwise save the old choice again.
    this.list.clear();
    this._chosen = [];
    this.load();
  }

  chooseNobody(): void {
    for (const item of this.selected) item.setSelected(false);
    this._chosen = [];
  }

  load(): void {
    // Must come before `open`, while the rows of the previous search can still tell which are
    // ticked.
    this._chosen = this.selected;
    const text = String(this.filterForm.getFormValue('Search') ?? '').trim();
    // The type is tested below instead of the truth, since `false` is a real filter for
    // non-residents.
    const isResident: boolean | null = this.filterForm.getFormValue('IsResident');
    const period: DateRangeModel | null = this.filterForm.getFormValue('HiringDate');
    this.list.open(
      joinConditions([
        text && filterText('fullName', text),
        typeof isResident === 'boolean' && filterCondition`resident = ${String(isResident)}`,
        period?.From && filterCondition`hiringDate >= ${formatDateOnlyString(period.From, false)}`,
        period?.To && filterCondition`hiringDate <= ${formatDateOnlyString(period.To, false)}`,
      ]),
    );
  }

  end(): void {
    this.filterForm.unsubscribeFromChanges();
    this.list.clear();
  }

  private _toItem(employee: SalaryProjectEmployeeModel): SalaryProjectEmployeesItemViewModel {
    const item = new SalaryProjectEmployeesItemViewModel();
    item.initialize(employee);
    if (item.ShowCheckbox) item.setSelected(this.selected.some(({ Id }) => Id === item.Id));
    return item;
  }
}
