/*
 * Keeps the list of registers, the numbers on the tabs and the user's selection in step with one
 * filter. That filter belongs to the container, so a change made here is seen by the container's
 * other users. load opens the list with the filter's text and asks for the counts separately, so
 * the two answers can arrive in either order. The selection holds ids, which are matched against
 * the loaded items whenever it is read.
 */
import { catchError, EMPTY, map, Subscription } from 'rxjs';

import { PagedList } from 'corvane/core/lists/paged-list';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { RegisterState } from 'corvane/salary-project/data/register-kinds';
import { SalaryProjectRegisterModel } from 'corvane/salary-project/data/salary-project-register.model';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { SalaryProjectService } from 'corvane/salary-project/salary-project.service';
import { SalaryProjectHistoryItemViewModel } from './salary-project-history-item.view-model';

interface StatusTab {
  value: string;
  title: string;
  /** Undefined until the bank has answered. */
  count?: number;
}

/** The registers of the current contract, by status and page; several can be downloaded together. */
export class SalaryRegistersViewModel {
  readonly tabs: StatusTab[] = [
    { value: 'all', title: 'Все' },
    { value: 'new', title: 'На подпись' },
    { value: 'send', title: 'Отправленные' },
    { value: 'end', title: 'Исполненные' },
    { value: 'decline', title: 'Отклоненные' },
  ];
  readonly list: PagedList<SalaryProjectHistoryItemViewModel, string>;
  /** The user is choosing registers to download. */
  isSelecting = false;

  /**
   * May hold ids that are not in the list at the moment; selected leaves them out.
   */
  private _selected = new Set<DocumentId>();
  private _counting?: Subscription;

  constructor(
    private readonly _service: SalaryProjectService,
    private readonly _container: SalaryProjectContainerService,
  ) {
    // The page size is read once, here, while the period and the sorting are read again at each
    // request. More pages exist while the loaded pages cover less than the total: with size 10 and
    // total 25, page 0 gives 10 < 25 and page 2 gives 30 < 25, the end. Without a total there is
    // no next page.
    this.list = new PagedList({
      size: this.filter.Page.size,
      idOf: ({ Model }) => Model.Id,
      load: (additional, page) =>
        this._service
          .getRegisterPageable({ docType: 'registers', filter: { ...this._period, additional }, page, sorting: this.filter.Sorting })
          .pipe(
            map(({ documents = [], page: answer }) => ({
              items: SalaryProjectRegisterModel.prepareData(documents).map(toItem),
              hasMore: (page.number + 1) * page.size < (answer?.total ?? 0),
            })),
          ),
    });
  }

  get filter() {
    return this._container.filterOptions;
  }

  get selected(): SalaryProjectHistoryItemViewModel[] {
    return this.list.Items.filter(({ Model }) => this._selected.has(Model.Id ?? ''));
  }

  get isAllSelected(): boolean {
    // The length check keeps an empty list from counting as fully selected, since 0 would equal 0.
    return this.list.Items.length > 0 && this.selected.length === this.list.Items.length;
  }

  /** The kind of all chosen registers; undefined for different kinds, which can't be in one file. */
  get selectedState(): RegisterState | undefined {
    // Two salary registers leave one state in the set, which is returned. A salary and a dismissal
    // register leave two, and an empty selection none, so both give undefined.
    const states = new Set(this.selected.map(({ Model }) => Model.State));
    return states.size === 1 ? [...states][0] : undefined;
  }

  load(): void {
    this.list.open(this._container.getFilter());
    this.count();
  }

  /** Reads the number of registers for each tab. */
  count(): void {
    // Drops the request still running, so that a late answer for an older filter can't overwrite
    // newer numbers.
    this._counting?.unsubscribe();
    // One question per tab, in the order of tabs, because the answers are matched to the tabs by
    // index. After a failure the tabs keep their earlier counts.
    const questions = this.tabs.map(({ value }) => ({ ...this._period, filter: this._container.getCountFilter(value) }));
    this._counting = this._service
      .getRegisterNumber(questions)
      // The list also works without the numbers.
      .pipe(catchError(() => EMPTY))
      .subscribe((counts) => this.tabs.forEach((tab, index) => (tab.count = counts[index])));
  }

  chooseTab(status: string): void {
    // Set before load, which builds its requests from the current filter.
    this.filter.Status = status;
    this.load();
  }

  toggleSelecting(): void {
    this.isSelecting = !this.isSelecting;
    // Starts empty both when choosing begins and when it ends.
    this._selected = new Set();
  }

  toggle({ Model: { Id = '' } }: SalaryProjectHistoryItemViewModel): void {
    // delete returns true if the id was there, and then the register is just deselected. Otherwise
    // it is added.
    if (!this._selected.delete(Id)) this._selected.add(Id);
  }

  isSelected({ Model }: SalaryProjectHistoryItemViewModel): boolean {
    return this._selected.has(Model.Id ?? '');
  }

  toggleAll(): void {
    // Covers the items loaded so far. After another page arrives, isAllSelected turns false if it
    // brought new registers, and the next call selects those too.
    this._selected = new Set(this.isAllSelected ? [] : this.list.Items.map(({ Model }) => Model.Id ?? ''));
  }

  /**
   * Stops the running count and empties the list. The filter in the container stays, so a later
   * load uses it again.
   */
  end(): void {
    this._counting?.unsubscribe();
    this.list.clear();
  }

  /**
   * Shared by the list and the counts, so that both cover the same dates.
   */
  private get _period() {
    const { From, To } = this.filter.DateRange;
    return { dateFrom: formatDateWithoutSpaces(From), dateTo: formatDateWithoutSpaces(To) };
  }
}

/**
 * Makes both calls an item needs, so entries of the list have their StateModel from the start.
 */
function toItem(register: SalaryProjectRegisterModel): SalaryProjectHistoryItemViewModel {
  const item = new SalaryProjectHistoryItemViewModel();
  item.fromModel(register);
  item.switchState(register.State);
  return item;
}
