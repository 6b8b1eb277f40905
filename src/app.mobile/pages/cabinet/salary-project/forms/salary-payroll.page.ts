/*
 * Shows the payroll form inside the common form page and adds what is special to payrolls: their
 * notices, the reading of the staff and a check for lines. The base class drives the document
 * through the manager it gets from the constructor. toAction stands between the page's buttons and
 * the base class and stops a payroll without lines.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';

import { SalaryPayrollFormManagerService } from 'corvane/salary-project/payrolls/salary-payroll-form-manager.service';
import { SalaryProjectCreatePayrollFormViewModel } from 'corvane/salary-project/payrolls/salary-project-create-payroll-form.view-model';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { SalaryPayrollFormComponent } from 'src/app.mobile/custom.module/salary-project/salary-payroll-form.component';

/** The form of a new or changed payroll. */
@Component({
  selector: 'salary-payroll-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormPageComponent, SalaryPayrollFormComponent],
  template: `
    <app-form-page title="Зарплатная ведомость" [page]="this">
      @if (Model) {
        <salary-payroll-form [model]="Model" [readStaff]="readStaff" />
      }
    </app-form-page>
  `,
})
export class SalaryPayrollPage extends DocumentFormPage<SalaryProjectCreatePayrollFormViewModel> {
  /**
   * An arrow function, so that it keeps this page as its "this" when the form component calls it.
   * Each call asks the manager again, as no result is kept here.
   */
  protected readonly readStaff = () => this._manager.getStaff();

  /**
   * Undefined until there is a Model, because the template renders the form only then.
   */
  @ViewChild(SalaryPayrollFormComponent) private readonly _form?: SalaryPayrollFormComponent;

  protected override readonly notices = {
    saved: 'Ведомость сохранена',
    signed: 'Ведомость подписана',
    sent: 'Ведомость отправлена в банк',
    not_sent: 'Ведомость подписана, но не отправлена',
  };

  constructor(private readonly _manager: SalaryPayrollFormManagerService) {
    super(_manager);
  }

  override toAction(action: string): void {
    // A payroll without lines gets a message and the base class never sees the action. With no
    // model yet, the check is passed over.
    if (this.Model && !this.Model.HasLines) return this._modals.showError('Добавьте в ведомость сотрудников');
    super.toAction(action);
    // Called once the base class has returned from the action; it does nothing if the form isn't
    // rendered.
    this._form?.showFirstInvalid();
  }

  protected createForm(): SalaryProjectCreatePayrollFormViewModel {
    return new SalaryProjectCreatePayrollFormViewModel();
  }
}
