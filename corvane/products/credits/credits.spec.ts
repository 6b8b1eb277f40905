/*
 * Checks how credit data becomes what a screen shows and what is sent to the server: payment
 * schedules, interest up to a repayment date, and the forms and models of claims. The schedule
 * cases build their operations with `pay` and dates relative to the current day, so they don't
 * expire. The test of the repayment date fixes the clock instead, because its result depends on
 * the days around New Year. The forms for repayments, tranches and express credits are initialized
 * before values are set or read, and several tests follow them through `toModel` and `toDto` to
 * the final record.
 */
import dayjs from 'dayjs';

import { ApprovedCreditIndividualInfoModel } from 'corvane/approved-credit/data/approved-credit-borrower.models';
import { ApprovedCreditIndividualInfoViewModel } from 'corvane/approved-credit/form/approved-credit-individual-info.view-model';
import { CreditEarlyRepaymentFormViewModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-form.view-model';
import { CreditEarlyRepaymentOrderModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-order.model';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { toSchedulePayments } from './components/credit-payment-schedule-mobile.component';
import { CreditOperation } from './data/group-operations';
import { PaymentScheduleModel } from './data/models/payment-schedule.model';
import { CreditLineDetailsCorporateViewModel } from './details/credit-line-details-corporate.view-model';
import { CreditOperationTypes } from './enums/credit-operation-types.enum';
import { CreditExpressFormViewModel } from './express/credit-express-form.view-model';
import { CreditPrerequisitesViewModel } from './express/credit-prerequisites.view-model';
import { BankExpressGuaranteeModel } from './guarantee/bank-express-guarantee.model';
import { GuaranteeTypes } from './guarantee/guarantee-types';
import { sumInterest } from './interest-until';
import { CreditProgramCorporateModel } from './programs/credit-program-corporate.model';
import { CreditCreateTrancheFormViewModel } from './tranche/credit-create-tranche-form.view-model';
import { CreditInterestRateTypes, CreditTrancheOrderModel } from './tranche/credit-tranche-order.model';
import { CreditPaymentScheduleCorporateViewModel } from './view-models/credit-payment-schedule-corporate.view-model';
import { CreditPaymentScheduleViewModel } from './view-models/credit-payment-schedule.view-model';

const { Interest, Principal } = CreditOperationTypes;
/**
 * Negative months lie in the past. A day that the target month lacks becomes its last day, so 31
 * January plus one month is at the end of February.
 */
const day = (months: number) => dayjs().add(months, 'month').format('YYYY-MM-DD');

/** A payment with the parts principal and interest. */
function pay(months: number, principal: Partial<CreditOperation>, interest = principal): CreditOperation[] {
  // The given parts are spread over these zeros, so a test names only the amounts that matter.
  // Without a third argument the interest gets the same amounts as the principal: `pay(-36, {
  // ExecAmount: 100 })` makes two operations of 100.
  const nothing = { OperationDate: day(months), ExecAmount: 0, NotExecAmount: 0, outTimeAmount: 0 };
  return [
    { ...nothing, OperationType: Principal, ...principal },
    { ...nothing, OperationType: Interest, ...interest },
  ];
}

describe('the schedule of a credit', () => {
  // The payment in two months stands first although it is the latest, so the expected order below
  // appears only if the operations are sorted.
  const operations = [
    ...pay(2, { NotExecAmount: 100 }, { NotExecAmount: 10 }),
    ...pay(-3, { ExecAmount: 100 }, { ExecAmount: 10 }),
    ...pay(-2, { outTimeAmount: 100 }, { outTimeAmount: 10 }),
    ...pay(-1, { outTimeAmount: 40, ExecAmount: 60 }, { ExecAmount: 10 }),
    ...pay(1, { NotExecAmount: 70, ExecAmount: 30 }, { NotExecAmount: 10 }),
  ];

  // After sorting, the payments are 3, 2 and 1 months old, then 1 and 2 months ahead. Each adds up
  // to 110, however it is split: the one of last month is 60 paid, 40 overdue and 10 of paid
  // interest. The next payment is the first one ahead that isn't fully paid, so overdue ones don't
  // qualify.
  it('is sorted by date and shows the status of each payment', () => {
    const payments = toSchedulePayments(operations, 'RUB');
    expect(payments.map(({ status }) => status?.status)).toEqual(['payed', 'overdue', 'overduePartly', 'currentPartly', 'future']);
    expect(payments.map(({ Amount }) => Amount)).toEqual([110, 110, 110, 110, 110]);
    expect(payments.map(({ IsNextPayment }) => Boolean(IsNextPayment))).toEqual([false, false, false, true, false]);
  });

  it('expands the years with the next payment or an overdue one, or else the last year', () => {
    // Steps of whole years put each payment into a calendar year of its own, whatever day the test
    // runs on.
    const late = toSchedulePayments([
      ...pay(-36, { ExecAmount: 100 }),
      ...pay(-24, { outTimeAmount: 100 }),
      ...pay(12, { NotExecAmount: 1 }),
    ]);
    const { PaymentYears } = new CreditPaymentScheduleCorporateViewModel(late);
    // The paid year stays closed, the overdue one opens, and so does the year of the next payment.
    expect(PaymentYears.map(({ IsVisible }) => IsVisible)).toEqual([false, true, true]);
    const paid = toSchedulePayments([...pay(-24, { ExecAmount: 100 }), ...pay(-12, { ExecAmount: 100 })]);
    // With nothing overdue and nothing left to pay, only the last year opens.
    expect(new CreditPaymentScheduleCorporateViewModel(paid).PaymentYears.map(({ IsVisible }) => IsVisible)).toEqual([false, true]);
  });

  it('finds the next planned payment, also when an earlier one was paid on another day', () => {
    // The planned payment of last month has no actual payment on its own date: 40 days is longer
    // than any month, so the two dates never coincide. It must still not be taken for the next
    // one. The plan is also unsorted, so taking its first entry would give the payment in three
    // months.
    const plan = { currency: 'RUB', planPays: [3, 1, -1].map((month) => ({ payDate: day(month), amount: 5 })) };
    const { NextPlanPays } = new CreditPaymentScheduleViewModel(
      new PaymentScheduleModel({ ...plan, factPays: [{ payDate: dayjs().subtract(40, 'day').format('YYYY-MM-DD') }] }, '1'),
    );
    expect(dayjs(NextPlanPays?.PayDate).format('YYYY-MM-DD')).toBe(day(1));
  });
});

// The first case is the least obvious one: the day lies before the next payment, yet the interest
// of that payment counts in full.
it.each([
  ['before the next payment', dayjs().add(1, 'day').toDate(), 10],
  ['on the day of the second one', dayjs(day(2)).toDate(), 30],
  ['after all', dayjs(day(9)).toDate(), 60],
])('a repayment %s may include the interest of each payment until then', (_, until, interest) => {
  // The interest is 10, 20 and 30 for the coming three months, which gives 10, then 10 + 20 = 30,
  // then 60. The past payment carries -10 and would lower each sum if it were counted, and the
  // principal of 500 would raise it.
  const operations = [3, 1, 2, -1].flatMap((month) => pay(month, { Amount: 500 }, { Amount: 10 * month }));
  expect(sumInterest(operations, until)).toBe(interest);
});

describe('a claim about a credit', () => {
  // The first row is an annuity with a monthly rate of 18.5 / 12 percent. Without a term the whole
  // amount is due at once. A missing rate gives no result, whereas a rate of 0 is valid and
  // divides evenly: 120,000 / 12 = 10,000.
  it.each([
    [{ Amount: 600_000, Term: 12, InterestRate: 18.5 }, 55_150.87],
    [{ Amount: 600_000, InterestRate: 18.5 }, 600_000],
    [{ Amount: 600_000, Term: 12 }, undefined],
    [{ Amount: 120_000, Term: 12, InterestRate: 0 }, 10_000],
  ])('for %o calculates the monthly payment %s', (terms, payment) =>
    expect(new CreditPrerequisitesViewModel(terms).calculateMonthlyPayment().MonthlyPayment).toBe(payment),
  );

  it('keeps the chosen repayment date when another calendar is loaded', () => {
    // The clock has to be fixed before the form is created, since the proposed date depends on the
    // current day.
    vi.useFakeTimers({ now: new Date('2026-12-24T12:00:00') });
    const form = new CreditEarlyRepaymentFormViewModel({ credit: new CreditModel({ id: '7', currency: 'RUB' }) }, [], '');
    const readDate = () => form.repaymentDateStr;
    form.initialize();
    form.setDaysSettings(new WorkingDayCalendar());
    // The date is stored before the next calendar is set, because `readDate` returns whatever the
    // form holds at that moment.
    const proposed = readDate();
    // The proposed 31 December becomes a day off, so the proposal moves on to 1 January, which
    // this calendar doesn't list as one.
    form.setDaysSettings(new WorkingDayCalendar({ nonWorkingDates: ['2026-12-31'] }));
    expect([proposed, readDate()]).toEqual(['31.12.2026', '01.01.2027']);
    // Months count from 0, so this is 25 January. From here on the date is the user's choice, and
    // a new calendar must leave it alone.
    form.setFormValue('RepaymentDate', new Date(2027, 0, 25));
    form.setDaysSettings(new WorkingDayCalendar());
    expect(readDate()).toBe('25.01.2027');
    // Other tests calculate their dates from the current day and need the real clock.
    vi.useRealTimers();
  });

  it('to repay a tranche early names the credit line and the tranche', () => {
    const credit = new CreditModel({ id: '7', currency: 'RUB' });
    // The credit is the same in both cases. With a line, the line's id 5 becomes `creditDocId` and
    // the credit's own id 7 moves to `trancheId`; without one, 7 is the credit itself.
    const claimAbout = (line?: CreditLineModel) => {
      const form = new CreditEarlyRepaymentFormViewModel({ credit, line }, [], '');
      form.initialize();
      return form.toModel().toDto();
    };
    expect(claimAbout(new CreditLineModel({ id: '5', currency: 'RUB' }))).toMatchObject({ creditDocId: '5', trancheId: '7' });
    expect(claimAbout()).toMatchObject({ creditDocId: '7', trancheId: undefined });
  });

  it('for a tranche is restored as it was saved, except for an account that no longer exists', () => {
    // The limit of 900 and the end in a year leave room for the saved 300 and 60 days, so the
    // account alone decides whether the form is valid.
    const line = new CreditLineDetailsCorporateViewModel(
      new CreditLineModel({ id: '5', currency: 'RUB', unusedLimit: '900', endDate: day(12) }),
    );
    // Builds a new form on each call, so the cases don't influence each other. Account 7 is the
    // only one on offer.
    const open = (accountId: string) => {
      const form = new CreditCreateTrancheFormViewModel({
        line,
        accounts: [new AccountModel({ id: '7', currency: 'RUB' })],
        companyName: '',
      });
      const saved = new CreditTrancheOrderModel();
      // The saved values are texts, while the record made from the form below has numbers for the
      // amount, the term and the margin.
      saved.fromDto({ amount: '300', term: '60', accountId, interestRateType: 'floating', margin: '2.5' });
      form.initialize();
      form.fromModel(saved, true);
      return form;
    };
    expect(open('7').toModel().toDto()).toMatchObject({ amount: 300, term: 60, accountId: '7', interestRateType: 'floating', margin: 2.5 });
    expect(open('7').Form.valid).toBe(true);
    // Account 8 isn't among the accounts, so its field is invalid and the user has to choose
    // another one.
    expect(open('8').ControlsMap.AccId.Control.valid).toBe(false);
  });

  it('for a tranche proposes the rate of the credit line, but not as a margin', () => {
    // The rate is a text with a decimal comma and a percent sign, and has to arrive in the form as
    // the number 17.5.
    const line = new CreditLineDetailsCorporateViewModel(new CreditLineModel({ id: '5', currency: 'RUB', percent: '17,5%' }));
    const form = new CreditCreateTrancheFormViewModel({ line, accounts: [], companyName: '' });
    form.initialize();
    // Going back to the fixed rate at the end shows that the proposal returns after the floating
    // rate has emptied the field.
    const rates = [CreditInterestRateTypes.fixed, CreditInterestRateTypes.floating, CreditInterestRateTypes.fixed].map((kind) => {
      form.setFormValue('InterestRateType', kind);
      return form.getFormValue('InterestRate');
    });
    expect(rates).toEqual([17.5, null, 17.5]);
  });

  it('accepts rouble accounts with either currency code', () => {
    // The ids equal the currencies, so the expected lists can be read as currency codes.
    const accounts = ['RUB', 'RUR', 'USD'].map((currency) => new AccountModel({ id: currency, currency, type: AccountTypes.PAYMENT }));
    const found = ['RUR', 'USD'].map((currency) =>
      accounts.filter((account) => account.isSettlement && account.canPay(currency)).map(({ Id }) => Id),
    );
    expect(found).toEqual([['RUB', 'RUR'], ['USD']]);
  });

  it('isn’t invalid because of hidden fields', () => {
    const program = new CreditProgramCorporateModel({ id: 1, code: 'EXPRESS', caption: '', isExpress: 'true' });
    const express = new CreditExpressFormViewModel(program, true, { offices: [] });
    express.initialize();
    express.setFormValue('Reorg', true);
    // This text isn't a registration number. The other two fields in `hidden` are simply left
    // empty.
    express.setFormValue('ReorgOgrn', 'нет');
    const proprietor = new ApprovedCreditIndividualInfoViewModel(new ApprovedCreditIndividualInfoModel());
    proprietor.setFormValue('IsPrevDocs', true);
    proprietor.setFormValue('PreviousFullname', 'Петров Михаил Андреевич');
    const hidden = [express.ControlsMap.ReorgOgrn, express.ControlsMap.ReorgFullName, proprietor.ControlsMap['ReasonChange']];
    // The fields must be invalid while they are shown. Otherwise the last check would also pass
    // for fields that have no validation at all.
    expect(hidden.map(({ Control }) => Control.invalid)).toEqual([true, true, true]);
    express.setFormValue('Reorg', false);
    proprietor.setFormValue('IsPrevDocs', false);
    expect(hidden.map(({ Control }) => Control.invalid)).toEqual([false, false, false]);
  });

  it('is read from the server as it was written', () => {
    const guarantee = new BankExpressGuaranteeModel();
    // Month 5 is June, because months count from 0.
    const date = new Date(2027, 5, 1);
    guarantee.tenderteh = { purchaseNumber: '0373', amountGuarantee: 150, typeGuarantee: GuaranteeTypes.BgikPrepaid, date };
    const record = guarantee.toDto();
    // The prepaid type is split in two for the server, into the general type `bgik` and a flag,
    // and reading has to join them again. The purchase itself becomes the flag 1.
    expect(record).toMatchObject({ tenderteh: 1, typeReq: 'bgik', isPrepaid: true });
    const read = new BankExpressGuaranteeModel();
    read.fromDto(record);
    expect(read.tenderteh?.typeGuarantee).toBe(GuaranteeTypes.BgikPrepaid);
    // The flag may arrive as text. `'false'` is a non-empty string and so counts as true in a
    // plain condition, which would wrongly give the prepaid type.
    read.fromDto({ ...record, isPrepaid: 'false' });
    expect(read.tenderteh?.typeGuarantee).toBe(GuaranteeTypes.Bgik);

    const repayment = new CreditEarlyRepaymentOrderModel();
    // When both numbers are present, the tranche's number replaces that of the credit.
    repayment.fromDto({ repaymentType: 'FULL', closeContract: 'true', creditDocNumber: 'КЛ-1', trancheDocNumber: 'КЛ-1-2' });
    expect([repayment.repaymentTypeStr, repayment.creditDocNumber]).toEqual(['Полное досрочное погашение с закрытием договора', 'КЛ-1-2']);
    expect(repayment.toDto()).toMatchObject({ repaymentType: 'FULL', closeContract: true, changeSchedule: undefined });
  });
});
