/*
 * Runs the claim for a salary project from an empty form to the notice that it was sent. The page
 * passes itself to the form frame and shows the fields as soon as the base class has a Model. When
 * the form ends, finish either sets success, which replaces the frame with the notice, or leaves
 * the ending to the base class. Calling begin returns the page from the notice to the form.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { SalaryProjectCreateCorporateFormManagerService } from 'corvane/salary-project/connection/salary-project-create-corporate-form-manager.service';
import { SalaryProjectCreateFormViewModel } from 'corvane/salary-project/connection/salary-project-create-form.view-model';
import { SalaryProjectCreateSuccessViewModel } from 'corvane/salary-project/connection/salary-project-create-success.view-model';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { SalaryProjectCreateFormComponent } from './salary-project-create-form.component';
import { SalaryProjectCreateSuccessMobileComponent } from './salary-project-create-success-mobile.component';

/** The claim for a salary project, and the notice that the bank has received it. */
@Component({
  selector: 'salary-project-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DocumentFormFrameComponent, KwNavigateBarModule, SalaryProjectCreateFormComponent, SalaryProjectCreateSuccessMobileComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Зарплатный проект" />
      @if (success) {
        <page-content><salary-project-create-success [Model]="success" /></page-content>
      } @else {
        <document-form-frame [page]="this">
          @if (Model) {
            <kw-salary-project-create-form [model]="Model" />
          }
        </document-form-frame>
      }
    </kw-content>
  `,
})
export class SalaryProjectCreateMobileComponent extends DocumentFormPage<SalaryProjectCreateFormViewModel> {
  /**
   * While this is set, the template shows the notice and doesn't render the form frame at all.
   */
  success?: SalaryProjectCreateSuccessViewModel;

  constructor(manager: SalaryProjectCreateCorporateFormManagerService) {
    super(manager);
  }

  override begin(): void {
    // Cleared here because the template tests success first: a value left from an earlier claim
    // would hide the form that is begun now.
    this.success = undefined;
    super.begin();
  }

  protected createForm(): SalaryProjectCreateFormViewModel {
    return new SalaryProjectCreateFormViewModel();
  }

  /** A claim that hasn't reached the bank ends like any other. */
  protected override finish(form: SalaryProjectCreateFormViewModel, outcome: DocumentOutcome): void {
    // Both conditions must hold: a claim with the outcome 'sent' still goes to the base class if
    // _page.isHere is false. The notice is built from form.toModel(), so it shows what the user
    // entered in this form.
    if (outcome === 'sent' && this._page.isHere) this.success = new SalaryProjectCreateSuccessViewModel(form.toModel());
    else super.finish(form, outcome);
  }
}
