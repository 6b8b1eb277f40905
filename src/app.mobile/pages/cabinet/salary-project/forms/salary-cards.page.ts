/*
 * Fills a register one employee at a time: a 'General' step, an 'Address' step, then the list of
 * those already put in. The state of the steps lives in the StepViewModel that createForm hangs on
 * the form, and the template takes its heading from ActiveStep but its content from
 * ActiveModelName, so both must change together. All moves go through _show for that reason.
 * nextStep checks the current step before it moves on, describe starts the two steps again for a
 * new or an existing employee, and previousStep leaves without putting anything in the register.
 */
import { ChangeDetectionStrategy, Component, ElementRef, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { StepperComponent } from 'corvane/mobile/stepper/stepper.component';
import { SalaryProjectCreateEmployeesCorporateFormManagerService } from 'corvane/salary-project/card-register/salary-project-create-employees-corporate-form-manager.service';
import { SalaryProjectCreateEmployeesFormItemViewModel } from 'corvane/salary-project/card-register/salary-project-create-employees-form-item.view-model';
import { SalaryProjectCreateEmployeesFormViewModel } from 'corvane/salary-project/card-register/salary-project-create-employees-form.view-model';
import { StepViewModel } from 'corvane/salary-project/card-register/step.view-model';
import type { SalaryRegisterConfig } from 'corvane/salary-project/register-form/salary-register-form-manager.service';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { SalaryAddressStepComponent } from 'src/app.mobile/custom.module/salary-project/cards/salary-address-step.component';
import { SalaryGeneralInfoStepComponent } from 'src/app.mobile/custom.module/salary-project/cards/salary-general-info-step.component';
import { SalaryProjectCreateEmployeesFormMobileComponent } from 'src/app.mobile/custom.module/salary-project/cards/salary-project-create-employees-form-mobile.component';
import { registerNotices } from './register-notices';

/**
 * The order gives the step numbers, counted from 1: 'General' is 1, 'Address' is 2, 'Items' is 3.
 * The template's switch compares modelName, and 'Items' has no case of its own there, so it lands
 * in the default branch with the list.
 */
const steps = [
  { modelName: 'General', title: 'Личные данные' },
  { modelName: 'Address', title: 'Адрес регистрации' },
  { modelName: 'Items', title: 'Сотрудники и карты' },
];
/**
 * The list has to stay last, since its number is taken from the length (3 here). A step added
 * before it moves this number along, but nextStep would still check such a step as if it were the
 * address.
 */
const listStep = steps.length;

/** A register for salary cards: two steps for each employee, then the list of all employees with their cards. */
@Component({
  selector: 'salary-cards-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomButtonComponent,
    FormPageComponent,
    SalaryAddressStepComponent,
    SalaryGeneralInfoStepComponent,
    SalaryProjectCreateEmployeesFormMobileComponent,
    StepperComponent,
    TranslatePipe,
  ],
  template: `
    <app-form-page title="Карты сотрудникам" [page]="this" [isLastStep]="isListShown">
      @if (Model && Steps) {
        <div #top>
          @if (!Steps.StepsThatHide.includes(Steps.ActiveStep)) {
            <app-stepper [steps]="Steps.Steps.length" [current]="Steps.ActiveStep" />
          }
          <h2>{{ Steps.Steps[Steps.ActiveStep - 1].title ?? '' | translate }}</h2>
        </div>
        @switch (Steps.ActiveModelName) {
          @case ('General') {
            <salary-general-info-step [model]="Model.General" />
          }
          @case ('Address') {
            <salary-address-step [model]="Model.Address" />
          }
          @default {
            <kw-salary-project-create-employees-form [model]="Model" (edit)="describe($event)" />
            <app-custom-button class="add" type="secondary" (click)="describe()">{{ 'Добавить сотрудника' | translate }}</app-custom-button>
          }
        }
      }
      @if (Model && !isListShown) {
        <app-custom-button step-button (click)="nextStep()">{{ 'Далее' | translate }}</app-custom-button>
      }
      @if (canGoBack) {
        <app-custom-button step-button class="back" type="secondary" (click)="previousStep()">{{ 'Назад' | translate }}</app-custom-button>
      }
    </app-form-page>
  `,
  styles: `
    h2 {
      margin: var(--space-3) 0;
    }

    .add,
    .back {
      margin-top: var(--space-4);
    }
  `,
})
export class SalaryCardsPage extends DocumentFormPage<SalaryProjectCreateEmployeesFormViewModel, SalaryRegisterConfig> {
  /**
   * Wraps the stepper and the heading, outside the switch, so the element stays in place while the
   * steps change. It is undefined as long as there is no Model.
   */
  @ViewChild('top') private readonly _top?: ElementRef<HTMLElement>;

  protected override readonly notices = registerNotices;

  constructor(manager: SalaryProjectCreateEmployeesCorporateFormManagerService) {
    super(manager);
  }

  get Steps(): StepViewModel | undefined {
    return this.Model?.Steps;
  }

  /**
   * Without a model this compares undefined with 3 and gives false, which is why the template also
   * asks for Model before it offers the button to the next step.
   */
  protected get isListShown(): boolean {
    return this.Steps?.ActiveStep === listStep;
  }

  /** The first step can lead back only if the list already has employees. */
  protected get canGoBack(): boolean {
    // On step 1 of an empty register both 1 > 1 and 0 > 0 are false, so there is no way back. With
    // one employee in Items, step 1 leads back to the list; step 2 leads back to step 1 in either
    // case.
    return !!this.Model && !this.isListShown && (this.Model.Steps.ActiveStep > 1 || this.Model.Items.length > 0);
  }

  /**
   * The contract comes from the address's query and is spread in last, so it wins over a
   * contractId from the base class. It is undefined if the query has none.
   */
  protected override getConfig(): SalaryRegisterConfig {
    return { ...super.getConfig(), contractId: this._route.snapshot.queryParams['contractId'] };
  }

  /**
   * The invalid entries are expanded before the base class gets the action, whichever action it
   * is.
   */
  override toAction(action: string): void {
    this.Model?.expandInvalid();
    super.toAction(action);
  }

  protected createForm(): SalaryProjectCreateEmployeesFormViewModel {
    // The docId in the route decides the first step: with one the form starts at step 3, without
    // one at step 1, where the first employee is described.
    const form = new SalaryProjectCreateEmployeesFormViewModel();
    // A stored register opens with the list of its employees.
    form.Steps = new StepViewModel({ steps, initStep: this._route.snapshot.params['docId'] ? listStep : 1 });
    return form;
  }

  /**
   * The list's edit event passes the employee to change, while the button for a new one passes
   * nothing. The model is told first, so it already knows whom the steps are about when step 1 is
   * shown.
   */
  protected describe(item?: SalaryProjectCreateEmployeesFormItemViewModel): void {
    this.Model?.describe(item);
    this._show(1);
  }

  protected nextStep(): void {
    const { Model } = this;
    if (!Model) return;
    const { Steps } = Model;
    // The button that leads here is hidden on the list, so a step other than 'General' can only be
    // the address.
    const step = Steps.ActiveModelName === 'General' ? Model.General : Model.Address;
    // An invalid step keeps the user where they are: its fields are marked as touched, the attempt
    // is counted, and neither putEmployee nor _show runs.
    if (!step.isFormValid) {
      step.markAsTouched();
      this.attempts++;
      return;
    }
    // Only the move from the address to the list puts the employee in the register: 2 + 1 is 3.
    // From step 1 the sum is 2, so a half-described employee is never put there.
    if (Steps.ActiveStep + 1 === listStep) Model.putEmployee();
    this._show(Steps.ActiveStep + 1);
  }

  /** If the user cancels a new employee or a change, the register stays as it was. */
  protected previousStep(): void {
    // Step 2 goes to 1, and step 1 goes to the list, 3. Since putEmployee isn't called on this
    // way, what was typed doesn't get into Items from here.
    const step = this.Steps?.ActiveStep ?? 1;
    this._show(step > 1 ? step - 1 : listStep);
  }

  /**
   * Expects a number from 1 to listStep, as the steps are read at step - 1 with no check of the
   * range.
   */
  private _show(step: number): void {
    const { Steps } = this;
    if (!Steps) return;
    Steps.ActiveStep = step;
    Steps.ActiveModelName = Steps.Steps[step - 1].modelName;
    // Both notifications come after the two fields are set, so a subscriber that reads the model
    // finds the new step in it.
    Steps.activeStep.next(step);
    Steps.StepChanged.next(step);
    this._top?.nativeElement.scrollIntoView({ block: 'center' });
  }
}
