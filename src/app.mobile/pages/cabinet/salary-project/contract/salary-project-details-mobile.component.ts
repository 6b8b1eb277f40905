/*
 * Shows one contract with its registers and employees, and starts the actions on the entries
 * selected there. The base class reads the contracts and then calls afterLoad, which picks the
 * contract named in the address and loads both lists. The container holds the current contract and
 * the selected employees, which lets other pages share them, while the two view models hold the
 * lists and their selections. They live as long as the component and are ended in ngOnDestroy.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { SalaryProjectContractModel } from 'corvane/salary-project/data/salary-project-contract.model';
import { SalaryEmployeesViewModel } from 'corvane/salary-project/employees/salary-employees.view-model';
import { SalaryProjectHistoryItemViewModel } from 'corvane/salary-project/registers/salary-project-history-item.view-model';
import { SalaryRegistersViewModel } from 'corvane/salary-project/registers/salary-registers.view-model';
import { SalaryProjectActionService } from 'corvane/salary-project/salary-project-action.service';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { SalaryProjectPrintService } from 'corvane/salary-project/salary-project-print.service';
import { SalaryProjectService } from 'corvane/salary-project/salary-project.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { AccordionItemMobileComponent } from 'corvane/shared/components/expandable/accordion-item-mobile.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { SalaryProjectButtonFileMobileComponent } from 'src/app.mobile/custom.module/salary-project/salary-project-button-file-mobile.component';
import { SalaryProjectEmployeesComponent } from 'src/app.mobile/custom.module/salary-project/salary-project-employees.component';
import { SalaryProjectHistoryComponent } from 'src/app.mobile/custom.module/salary-project/salary-project-history.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { SalaryContractRowsComponent } from './salary-contract-rows.component';
import { SalaryProjectLayoutComponent } from './salary-project-layout.component';

type Tab = 'history' | 'employees';

/** One contract with its registers and employees. */
@Component({
  selector: 'salary-project-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccordionItemMobileComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomIconComponent,
    PageComponent,
    RouterLink,
    SalaryContractRowsComponent,
    SalaryProjectButtonFileMobileComponent,
    SalaryProjectEmployeesComponent,
    SalaryProjectHistoryComponent,
    TranslatePipe,
  ],
  templateUrl: './salary-project-details-mobile.component.html',
  styleUrl: './salary-project-details-mobile.component.scss',
})
export class SalaryProjectDetailsMobileComponent extends SalaryProjectLayoutComponent implements OnDestroy {
  /** Both sections are closed at first; the user opens the one they need. */
  CurrentTab?: Tab;
  /**
   * Whether the list for switching to another contract is open.
   */
  isSwitchOpen = false;
  readonly ViewModels: { History: SalaryRegistersViewModel; Employees: SalaryEmployeesViewModel };

  private readonly _page = new OpenPage();
  private readonly _employees: Subscription;

  constructor(
    container: SalaryProjectContainerService,
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _service: SalaryProjectService,
    private readonly _print: SalaryProjectPrintService,
    private readonly _actions: SalaryProjectActionService,
    private readonly _modals: IModalService,
    private readonly _ending: DocumentEndingService,
  ) {
    super(container);
    // A deletion started in act isn't followed by a reload there: the employees are read anew
    // here, once the container reports it. The subscription is kept so that ngOnDestroy can end
    // it.
    this._employees = container.employeesDeleted$.subscribe(() => this.ViewModels.Employees.loadAnew());
    this.ViewModels = { History: new SalaryRegistersViewModel(_service, container), Employees: new SalaryEmployeesViewModel(_service) };
  }

  /**
   * Read from the container at each access, so it follows setContractId without a copy to keep in
   * step. It can be undefined, and code that uses it has to allow for that.
   */
  get Contract(): SalaryProjectContractModel | undefined {
    return this._container.CurrentContract;
  }

  get contracts(): SalaryProjectContractModel[] {
    return this._container.Contracts;
  }

  /** The contract determines which form its registers use. */
  protected get registerForm(): string {
    // A contract with a truthy Accept gives "/cabinet/salary-project/register-order"; one without
    // it, or no contract at all, gives "/cabinet/salary-project/register".
    return `/cabinet/salary-project/${this.Contract?.Accept ? 'register-order' : 'register'}`;
  }

  /**
   * Leaving the page ends only the reading of the contracts, in ionViewWillLeave of the base
   * class. The subscription and the view models made in the constructor are ended here.
   */
  ngOnDestroy(): void {
    this._employees.unsubscribe();
    this.ViewModels.History.end();
    this.ViewModels.Employees.end();
  }

  toggleShowContracts(): void {
    this.isSwitchOpen = !this.isSwitchOpen;
  }

  selectContract(id: string): void {
    this.isSwitchOpen = false;
    // "Back" leads to the list, not through all contracts that were opened.
    this._ending.goOn(this._page, ['/cabinet/salary-project', id]);
  }

  protected override afterLoad(): void {
    // This must come before the check and the loads, because Contract returns whatever the
    // container holds as current. The id comes from the address, so a page opened directly works
    // like one reached from the list.
    this._container.setContractId(this._route.snapshot.params['contractId']);
    // With no current contract there is nothing to list, so neither view model is asked to load.
    if (!this.Contract) return;
    this.ViewModels.History.load();
    this.ViewModels.Employees.load();
  }

  /**
   * Puts the contract, the register's type and its own id into the address. The register page
   * finds its record by the last two, so it can also be opened without this page.
   */
  protected openRegister({ Model }: SalaryProjectHistoryItemViewModel): void {
    void this._router.navigate(['/cabinet/salary-project', this.Contract?.Id, 'register-info', Model.DocType, Model.Id]);
  }

  /**
   * Downloads the selected registers as one file. The request depends on selectedState, which
   * applies to the whole selection, and on the format. Salary registers in 'xls', for example, go
   * to downloadReqTransMoneyListXls, and the file is named "registers.xlsx".
   */
  protected downloadSelected(format: 'pdf' | 'xls'): void {
    const { selected, selectedState } = this.ViewModels.History;
    const ids = selected.map(({ Model }) => Model.Id ?? '');
    const isPdf = format === 'pdf';
    const print = this._print;
    const file =
      selectedState === 'salary'
        ? isPdf
          ? print.downloadReqTransMoneyListPdf(ids, 'info')
          : print.downloadReqTransMoneyListXls(ids)
        : selectedState === 'salary-order'
          ? isPdf
            ? print.downloadReqTransMoneyOrderListPdf(ids, 'info')
            : print.downloadReqTransMoneyOrderListXls(ids)
          : selectedState === 'dismissal'
            ? isPdf
              ? print.downloadReqDismissalListPdf(ids, 'info')
              : print.downloadReqDismissalListXls(ids)
            : print.downloadReqCardListPdf(ids, 'info');
    // Selecting is switched off only after the download has given a result. If it fails, the
    // selection stays and the user can try again without choosing the registers anew.
    this._actions.download(file, `registers.${isPdf ? 'pdf' : 'xlsx'}`).subscribe(() => this.ViewModels.History.toggleSelecting());
  }

  /**
   * Carries out an action on the selected employees. An action with another name than those tested
   * below does nothing.
   */
  protected act(action: string): void {
    const { selected } = this.ViewModels.Employees;
    const ids = selected.map(({ Id }) => Id);
    if (action === 'create_register') {
      // Stored before the navigation, since the address of the register form carries only the
      // contract's id and not the employees.
      this._container.setSelectedEmployees(ids);
      void this._router.navigate([this.registerForm], { queryParams: { contractId: this.Contract?.Id } });
    }
    if (action === 'employee_delete')
      this._container.deleteEmployees(
        ids,
        selected.map(({ FullName }) => FullName),
      );
    if (action === 'employee_hire')
      this._service.saveEmployee({ id: ids[0], status: 'active' }).subscribe({
        next: () => {
          // Two lists hold employees: the container's own and the one shown on this page. Both are
          // read anew, or one of them would keep the old status.
          this._container.loadEmployeesList();
          this.ViewModels.Employees.loadAnew();
        },
        error: (text: string) => this._modals.showError(text),
      });
  }
}
