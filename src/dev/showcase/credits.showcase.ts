/*
 * Shows the credit widgets: status badges, the payment schedule, preliminary terms and two filter
 * forms. Dates are counted from the current day, so past and coming payments stay past and coming
 * whenever the page is opened. One list of operations serves both the credit view models and the
 * schedule. The filters are drawn field by field, each control being bound with the form it
 * belongs to.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import dayjs from 'dayjs';

import { ApprovedCreditHistoryFilterFormViewModel } from 'corvane/approved-credit/form/approved-credit-history-filter-form.view-model';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { CreditDto } from 'corvane/products/core/models/product.dto';
import { CreditInfoBadgeMobileComponent } from 'corvane/products/credits/components/credit-info-badge-mobile.component';
import {
  CreditPaymentScheduleMobileComponent,
  CreditSchedule,
  toSchedulePayments,
} from 'corvane/products/credits/components/credit-payment-schedule-mobile.component';
import { CreditPrerequisitesComponent } from 'corvane/products/credits/components/credit-prerequisites.component';
import { CreditDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-details-corporate.view-model';
import { CreditOperationTypes } from 'corvane/products/credits/enums/credit-operation-types.enum';
import { CreditPrerequisitesViewModel } from 'corvane/products/credits/express/credit-prerequisites.view-model';
import { CreditProgramsFilterFormViewModel } from 'corvane/products/credits/programs/credit-programs-filter-form.view-model';
import { DevStateComponent } from '../dev-state.component';

/**
 * Negative months give past dates. Day.js cuts the day to the length of the target month: one
 * month after 31 January is the last day of February.
 */
const day = (months: number) => dayjs().add(months, 'month').format('YYYY-MM-DD');

/**
 * The spread comes last, so a state passes only what sets it apart and may also override a
 * default. The very long title and large balance test how the layout copes with wide content.
 */
function createCredit(more: CreditDto): CreditDetailsCorporateViewModel {
  const credit = new CreditModel({
    id: '1',
    number: '45205810400011001018',
    title: 'Кредит с очень длинным названием, которое дал ему сам клиент банка',
    currency: 'RUB',
    balance: '123456789.01',
    beginDate: day(-12),
    endDate: day(24),
    interestRate: 16.5,
    ...more,
  });
  // The operations constant is declared further down, which works because this function runs only
  // when the component is created, after the whole module has loaded. A call at module level above
  // that declaration would throw a ReferenceError.
  return new CreditDetailsCorporateViewModel(credit, operations);
}

/**
 * The zeros come before the spread, so every operation has all three amounts and a caller names
 * only those that differ.
 */
const part = (months: number, amounts: object) => ({
  OperationDate: day(months),
  OperationType: CreditOperationTypes.Principal,
  ExecAmount: 0,
  NotExecAmount: 0,
  outTimeAmount: 0,
  ...amounts,
});
/**
 * Two operations lie in the past and two ahead. The first is executed in full; the second splits
 * 100,000 into 60,000 executed and 40,000 in outTimeAmount, the same sum that the overdue credit
 * below has as overduePrincipal. The last two have nothing executed yet.
 */
const operations = [
  part(-2, { ExecAmount: 123_456_789.01 }),
  part(-1, { ExecAmount: 60_000, outTimeAmount: 40_000 }),
  part(1, { NotExecAmount: 100_000 }),
  part(2, { NotExecAmount: 100_000 }),
];

/**
 * The state's name doubles as the track key of the loop, so names in the credits list must be
 * unique.
 */
@Component({
  selector: 'credits-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CreditInfoBadgeMobileComponent,
    CreditPaymentScheduleMobileComponent,
    CreditPrerequisitesComponent,
    DevStateComponent,
    KwFormControlsMobileModule,
  ],
  template: `
    @for (state of credits; track state[0]) {
      <dev-state [name]="state[0]"><credit-info-badge [model]="state[1]" /></dev-state>
    }
    <dev-state name="График платежей"><credit-payment-schedule [data]="schedule" /></dev-state>
    <dev-state name="Пустой график"><credit-payment-schedule [data]="{ payments: [] }" /></dev-state>
    <dev-state name="Предварительные условия"><credit-prerequisites [model]="terms" /></dev-state>
    <dev-state name="Отбор программ">
      @let wish = programFilter.ControlsMap;
      <kw-form-group isFirst>
        <amount-control [model]="wish.Amount" [form]="programFilter.Form" />
        <range-slider-control [model]="wish.Months" [form]="programFilter.Form" />
        <select-control [model]="wish.Currency" [form]="programFilter.Form" />
        <select-control [model]="wish.Reason" [form]="programFilter.Form" />
        <checkbox-control [model]="wish.RefundsAllowed" [form]="programFilter.Form" />
      </kw-form-group>
    </dev-state>
    <dev-state name="Отбор заявок на предодобренный кредит">
      @let claims = claimFilter.ControlsMap;
      <kw-form-group isFirst>
        <date-range-picker-control [model]="claims.DateRange" [form]="claimFilter.Form" />
        <select-control [model]="claims.SelectDocumentStatus" [form]="claimFilter.Form" />
      </kw-form-group>
    </dev-state>
  `,
})
export class CreditsShowcaseComponent {
  protected readonly credits: [name: string, credit: CreditDetailsCorporateViewModel][] = [
    ['Кредит с просрочкой', createCredit({ creditInformation: { creditCurrentDebtOnLoan: '123456789.01', overduePrincipal: '40000' } })],
    ['Погашенный кредит', createCredit({ creditInformation: { creditStatus: 'closed' } })],
  ];
  protected readonly schedule: CreditSchedule = { payments: toSchedulePayments(operations, 'RUB') };
  protected readonly programFilter = new CreditProgramsFilterFormViewModel();
  protected readonly claimFilter = new ApprovedCreditHistoryFilterFormViewModel();
  /**
   * The field keeps what calculateMonthlyPayment returns rather than the result of the
   * constructor, so that method has to go on returning the view model.
   */
  protected readonly terms = new CreditPrerequisitesViewModel({
    Title: 'Условия кредита',
    Amount: 123_456_789,
    Term: 21,
    InterestRate: 18.5,
    Commission: 1_234_567.89,
  }).calculateMonthlyPayment();

  constructor() {
    // Field initializers run before the constructor body, so programFilter already exists here;
    // the call supplies the terms in months and the reasons to choose from.
    this.programFilter.initialize([3, 6, 12, 24, 36], ['Пополнение оборотных средств', 'Покупка оборудования']);
  }
}
