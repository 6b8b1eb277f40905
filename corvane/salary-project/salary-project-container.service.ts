/*
 * Loads and holds what the pages of the salary project have in common: contracts, employees,
 * upload settings, the register filter and the chosen employees. `init` reads the contracts first,
 * then starts loading employees and upload settings and adds the contracts' pictures. Part of the
 * data is in `_state`, which belongs to one company, and the rest in the models of the base class
 * under the keys below. Requests remember the state they began with, so that a late answer isn't
 * published for another company.
 */
import { Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import {
  BehaviorSubject,
  catchError,
  defer,
  filter,
  finalize,
  forkJoin,
  map,
  Observable,
  of,
  Subject,
  Subscription,
  switchMap,
  tap,
} from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { ModelsContainerService } from 'corvane/core/storage/models-container.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { ConnectionPageModel } from './data/connection-page.model';
import { SalaryProjectContractModel } from './data/salary-project-contract.model';
import { SalaryProjectEmployeeModel } from './data/salary-project-employee.model';
import { SalaryProjectRegisterInfo1cModel, SalarySettingDto } from './data/salary-project-register-info-1c.model';
import {
  getFilterControlStatus,
  getFilterStatus,
  getSourceType,
  SalaryRegisterFilter,
  writeCountFilter,
  writeRegisterFilter,
} from './registers/salary-register-filter';
import { SalaryImageDto, SalaryProjectService } from './salary-project.service';

const contractsKey = 'contracts';
const employeesKey = 'employees';
const selectedKey = 'selectedEmployeesIds';

/** The data of one company. */
class SalaryState {
  Contracts: SalaryProjectContractModel[] = [];
  initContainer = false;
  filterOptions = new SalaryRegisterFilter();
  InfoRegister1c?: SalaryProjectRegisterInfo1cModel;
  InfoRegisterOrder1c?: SalaryProjectRegisterInfo1cModel;
  InfoRegisterEmployees?: SalaryProjectRegisterInfo1cModel;
  InfoRegisterDismiss?: SalaryProjectRegisterInfo1cModel;
}

type UploadSettings = 'InfoRegister1c' | 'InfoRegisterOrder1c' | 'InfoRegisterEmployees' | 'InfoRegisterDismiss';

/** The data that the pages of the salary project share. It is emptied when the user changes to another company. */
@Injectable()
export class SalaryProjectContainerService extends ModelsContainerService {
  connectDigitalSalary = false;
  refreshData = true;
  availableDigitalSalary = true;

  /** Emits after each attempt, as the bank may have deleted only some of them. */
  readonly employeesDeleted$ = new Subject<void>();
  readonly contract$ = new BehaviorSubject<SalaryProjectContractModel | null>(null);

  /**
   * `value` can be a different object after a change of company. Code that waits for an answer has
   * to keep the object it started with and compare it afterwards.
   */
  private readonly _state = keepForCompany(() => new SalaryState());
  private readonly _navigation: Subscription;

  constructor(
    private readonly _service: SalaryProjectService,
    private readonly _modals: IModalService,
    router: Router,
    private readonly _notices: CompanyNoticesService,
  ) {
    super();
    // The subscription lasts as long as the service, so `ngOnDestroy` has to end it.
    this._navigation = router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(({ urlAfterRedirects: url }) => {
      // The filter is kept when the user opens a register and returns to the list.
      if (!url.includes('register-info') && !url.includes('details/history')) this.setInitialFilter();
    });
  }

  get Contracts(): SalaryProjectContractModel[] {
    return this._state.value.Contracts;
  }

  get CurrentContract(): SalaryProjectContractModel | undefined {
    return this.contract$.value ?? undefined;
  }

  get initContainer(): boolean {
    return this._state.value.initContainer;
  }

  get filterOptions(): SalaryRegisterFilter {
    return this._state.value.filterOptions;
  }

  /** The bank's limits for uploaded files, by kind of register. */
  get InfoRegister1c(): SalaryProjectRegisterInfo1cModel | undefined {
    return this._state.value.InfoRegister1c;
  }
  get InfoRegisterOrder1c(): SalaryProjectRegisterInfo1cModel | undefined {
    return this._state.value.InfoRegisterOrder1c;
  }
  get InfoRegisterEmployees(): SalaryProjectRegisterInfo1cModel | undefined {
    return this._state.value.InfoRegisterEmployees;
  }
  get InfoRegisterDismiss(): SalaryProjectRegisterInfo1cModel | undefined {
    return this._state.value.InfoRegisterDismiss;
  }

  override ngOnDestroy(): void {
    this._navigation.unsubscribe();
    super.ngOnDestroy();
  }

  override refresh(): void {
    super.refresh();
    this.contract$.next(null);
  }

  /** Emits once the contracts have been read; fails when the request for them fails. */
  init(onlyContracts = false): Observable<void> {
    // Deferred, so the state is that of the company at the time of subscribing, not of the call.
    return defer(() => {
      const state = this._state.value;
      return this._service.getContracts().pipe(
        switchMap((contracts) => {
          // After a full `init` the stored contracts are kept, with their pictures and `Active`,
          // and are only published again. Without contracts the flag stays false, so a later call
          // tries again.
          if (!contracts?.length || state.initContainer) return of([]);
          // Copies, because `Active`, `Image` and `ImageId` are written to them later. The objects
          // that the service emitted stay unchanged.
          state.Contracts = contracts.map((contract) => ({ ...contract }));
          // Leaves `initContainer` false, so that a later full `init` still loads the rest.
          if (onlyContracts) return of([]);
          // Set before the requests below, so a second `init` in the meantime doesn't start them
          // again.
          state.initContainer = true;
          this.loadEmployeesList();
          this.loadSetupFiles();
          const projectCodes = contracts.map(({ ProjectCode }) => ProjectCode).join(';');
          // Pictures are optional: if they can't be read, the contracts are published without
          // them.
          return this._service.getImageContract({ projectCodes }).pipe(catchError(() => of([])));
        }),
        map((images) => {
          addImages(state.Contracts, images);
          // The user may have changed to another company meanwhile.
          if (state === this._state.value) this.setModel(contractsKey, state.Contracts);
        }),
      );
    });
  }

  /** A failure is ignored: only uploads need these settings, and they read them again. */
  loadSetupFiles(): void {
    this.readSetupFiles().subscribe({ error: () => undefined });
  }

  /** Reads the missing upload settings. Those that arrive are kept, even if others fail. */
  readSetupFiles(): Observable<true> {
    const state = this._state.value;
    // Settings for payments are only requested for a kind of contract that the company has. With
    // accepting contracts alone, `has(false)` is false and `InfoRegister1c` stays unset.
    const has = (isAccept: boolean) => state.Contracts.some(({ Accept }) => Accept === isAccept);
    const none = of<SalarySettingDto[]>([]);
    // Emits undefined for a setting that is present or was read, and an object with the failure
    // otherwise. An empty list isn't stored, so the next call asks again.
    const read = (field: UploadSettings, ask: () => Observable<SalarySettingDto[]>) =>
      state[field]
        ? of(undefined)
        : defer(ask).pipe(
            map((settings) => void (settings.length && (state[field] = new SalaryProjectRegisterInfo1cModel(settings)))),
            catchError((failure: unknown) => of({ failure })),
          );
    // `forkJoin` would drop the other requests at the first error. As `read` turns errors into
    // values, all four can finish and store their result.
    return forkJoin([
      read('InfoRegisterOrder1c', () => (has(true) ? this._service.getRegisterInfo1c(true) : none)),
      read('InfoRegister1c', () => (has(false) ? this._service.getRegisterInfo1c(false) : none)),
      read('InfoRegisterEmployees', () => this._service.getRegisterInfoEmployees()),
      read('InfoRegisterDismiss', () => this._service.getRegisterInfoEmployeesDismiss()),
    ]).pipe(
      map((outcomes) => {
        // Only failures are objects, so this finds the first one in the order above, which is
        // thrown after the others have been stored.
        const failed = outcomes.find((outcome) => outcome);
        if (failed) throw failed.failure;
        return true;
      }),
    );
  }

  setContractId(id?: string): void {
    // An unknown id matches nothing: all contracts become inactive and `contract$` emits null.
    const current = this.Contracts.find(({ Id }) => Id === id);
    for (const contract of this.Contracts) contract.Active = contract === current;
    this.contract$.next(current ?? null);
  }

  /** Reads the employees anew. */
  loadEmployeesList(): void {
    // Without this, `getEmployees` could answer from the cache and the list would stay as it was.
    this._service.forgetEmployees();
    const state = this._state.value;
    this._service.getEmployees().subscribe({
      next: (employees) => state === this._state.value && this.setModel(employeesKey, employees),
      // Pages that need the employees read them again and show the failure.
      error: () => undefined,
    });
  }

  getEmployeesList(): Observable<SalaryProjectEmployeeModel[]> {
    return this.getModel(employeesKey);
  }

  /**
   * Empty both for a company without employees and while the list hasn't been read.
   */
  getEmployeesListSync(): SalaryProjectEmployeeModel[] {
    return this.getModelSync(employeesKey) ?? [];
  }

  setSelectedEmployees(ids: string[]): void {
    this.setModel(selectedKey, ids);
  }

  /** The employees for a new form. Clears the choice, so that the next form starts empty. */
  takeSelectedEmployees(): string[] {
    const ids = this.getModelSync<string[]>(selectedKey) ?? [];
    this.setSelectedEmployees([]);
    return ids;
  }

  getSelectedEmployeesItems(): Observable<SalaryProjectEmployeeModel[]> {
    // Stores an empty choice if there is none yet, so that the stream below has a value to start
    // from.
    if (!this.getModelSync(selectedKey)) this.setSelectedEmployees([]);
    // An empty choice gives an empty list at once, without waiting for the employees. A new choice
    // replaces the earlier one through `switchMap`.
    return this.getModel<string[]>(selectedKey).pipe(
      switchMap((ids) =>
        ids.length ? this.getEmployeesList().pipe(map((employees) => employees.filter(({ Id }) => ids.includes(Id)))) : of([]),
      ),
    );
  }

  getConnectionPageInfo(): Observable<ConnectionPageModel> {
    return this._service.getConnectionPage().pipe(map((page) => new ConnectionPageModel(page)));
  }

  getFilter(): string {
    return writeRegisterFilter(this.filterOptions, this.CurrentContract?.ProjectCode);
  }

  getCountFilter(status: string): string {
    return writeCountFilter(this.filterOptions, status, this.CurrentContract?.ProjectCode);
  }

  getSourceType(source?: string): string {
    return getSourceType(source);
  }

  getFilterStatus(status: string): string {
    return getFilterStatus(status);
  }

  getFilterControlStatus(status: string): string {
    return getFilterControlStatus(status);
  }

  setInitialFilter(): void {
    // Puts a new object in place, so pages should read `filterOptions` again instead of holding on
    // to the old one.
    this._state.value.filterOptions = new SalaryRegisterFilter();
  }

  deleteEmployees(docIds: string[], names?: string[]): void {
    this.deleteEmployeesObservable(docIds, names).subscribe();
  }

  /** Emits whether the employees were deleted. The page passes their names, as the list of all employees may not have been read. */
  deleteEmployeesObservable(
    docIds: string[],
    names = this.getEmployeesListSync().flatMap(({ FullName, Id }) => (docIds.includes(Id) ? FullName : [])),
  ): Observable<boolean> {
    // False means either that the user declined or that at least one deletion failed.
    return this._askToDelete(names, docIds.length > 1).pipe(switchMap((agrees) => (agrees ? this._delete(docIds) : of(false))));
  }

  private _askToDelete(names: string[], isMany: boolean): Observable<boolean> {
    const question = isMany ? 'Вы действительно хотите удалить сотрудников' : 'Вы действительно хотите удалить сотрудника';
    return this._modals.ask({
      title: isMany ? 'Удаление сотрудников' : 'Удаление сотрудника',
      text: [question, ...names.map(escapeHtml)].join('<br>'),
      yes: 'Да, удалить',
    });
  }

  private _delete(docIds: string[]): Observable<boolean> {
    const work = this._notices.follow();
    // Each failure becomes a value, so one refusal doesn't cancel the other deletions. If the
    // second of three fails, the outcomes are undefined, the failure, undefined.
    return forkJoin(docIds.map((id) => this._service.deleteEmployee(id).pipe(catchError((failure: unknown) => of({ failure }))))).pipe(
      map((outcomes) => outcomes.find((outcome) => outcome)),
      tap((refused) => {
        // Only the first failure is shown, even if several deletions failed.
        if (refused) work.fail(refused.failure);
        else work.tell(docIds.length > 1 ? 'Сотрудники удалены' : 'Сотрудник удален');
        // After a failure the choice stays, so the user can try again with the same employees.
        if (!refused) this.setSelectedEmployees([]);
      }),
      map((refused) => !refused),
      // Some may have been deleted even if others failed.
      finalize(() => {
        // Runs after success and failure alike, and also when the subscriber leaves early.
        // `employeesDeleted$` doesn't wait for the new list.
        this.loadEmployeesList();
        this.employeesDeleted$.next();
      }),
    );
  }
}

/**
 * Changes the contracts in place. One without a matching picture stays as it is, and of several
 * attachments only the first is used.
 */
function addImages(contracts: SalaryProjectContractModel[], images: SalaryImageDto[]): void {
  for (const contract of contracts) {
    const image = images.find(({ projectCode }) => projectCode === contract.ProjectCode);
    if (image) Object.assign(contract, { Image: assertArray(image.attaches)[0]?.attach, ImageId: image.id });
  }
}
