/*
 * Serves several types of register with one form. The type comes from the route's data and decides
 * both the title and the DocType of a new form. begin passes the contract and the employees
 * selected beforehand to the base class, and toAction holds back a register without lines.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SalaryProjectCreateRegisterFormViewModel } from 'corvane/salary-project/register-form/salary-project-create-register-form.view-model';
import {
  SalaryRegisterConfig,
  SalaryRegisterFormManagerService,
} from 'corvane/salary-project/register-form/salary-register-form-manager.service';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { SalaryRegisterFormComponent } from 'src/app.mobile/custom.module/salary-project/salary-register-form.component';
import { registerNotices } from './register-notices';

/** The form of a new or changed register for wages or dismissals; the address tells which. */
@Component({
  selector: 'salary-register-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormPageComponent, SalaryRegisterFormComponent],
  template: `
    <app-form-page [title]="title" [page]="this">
      @if (Model) {
        <salary-register-form [model]="Model" />
      }
    </app-form-page>
  `,
})
export class SalaryRegisterPage extends DocumentFormPage<SalaryProjectCreateRegisterFormViewModel, SalaryRegisterConfig> {
  protected override readonly notices = registerNotices;

  constructor(
    private readonly _container: SalaryProjectContainerService,
    manager: SalaryRegisterFormManagerService,
  ) {
    super(manager);
  }

  protected get title(): string {
    // Only dismissals have a title of their own; the other types, such as transfers with or
    // without an order, share the second one.
    return this._docType === DocumentTypes.salary_reg_dismissal ? 'Увольнение сотрудников' : 'Зарплатный реестр';
  }

  private get _docType(): DocumentTypes {
    // Set by the route's definition, not by the user's address, so a new route to this page must
    // carry a docType in its data.
    return this._route.snapshot.data['docType'];
  }

  override begin(): void {
    // Asked once and kept, because the ids go into the config and also decide the second argument
    // below.
    const employeeIds = this._container.takeSelectedEmployees();
    const { contractId } = this._route.snapshot.queryParams;
    // The flag is true only if at least one employee was selected: undefined and an empty list
    // both give false.
    this.initialize({ ...this.getConfig(), contractId, employeeIds }, !!employeeIds?.length);
  }

  override toAction(action: string): void {
    if (this.Model && !this.Model.Lines.length) return this._modals.showError('Добавьте в реестр сотрудников');
    // Comes before the base class handles the action, and is skipped while there is no model.
    this.Model?.showFirstInvalid();
    super.toAction(action);
  }

  protected createForm(): SalaryProjectCreateRegisterFormViewModel {
    // DocType is assigned after the constructor has run, so the view model can't rely on it while
    // it is being constructed.
    return Object.assign(new SalaryProjectCreateRegisterFormViewModel(), { DocType: this._docType });
  }
}
