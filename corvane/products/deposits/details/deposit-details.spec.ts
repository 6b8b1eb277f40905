/*
 * Checks the texts, rights, limits and chart figures that the pages derive from a deposit. The
 * product tests share one builder, whose defaults a test overrides field by field. The tests of
 * early closing count days from today or use an amount that makes the income easy to work out by
 * hand. The chart tests build a month from its operations and set the former balance before the
 * bar heights, since the heights are calculated from it.
 */
import dayjs from 'dayjs';
import { of } from 'rxjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositDto } from 'corvane/products/core/models/product.dto';
import { DepositCreateSuccessViewModel } from '../claims/deposit-create-success.view-model';
import { DepositWithDrawFormViewModel } from '../claims/deposit-withdraw-form.view-model';
import { DepositOperationTypes } from '../models/deposit-operation.dto';
import { findRateOfToday } from '../models/deposit-term-rate';
import { getTerminationPeriods, RateStepMethod, TermStepMethod } from '../programs/early-termination';
import { DepositProgressBarViewModel } from '../view-models/deposit-progress-bar.view-model';
import { DepositDetailsCustomViewModel } from './deposit-details-custom.view-model';
import { DepositOperationCorporateViewModel, DepositOperationsGroupScheduleCorporateViewModel } from './deposit-operations.view-models';
import { getDepositRights } from './deposit-rights';
import { findTopUpObstacle } from './deposit-top-up';

const { ENROLLMENT, UNKNOWN, WITHDRAWAL } = DepositOperationTypes;

describe('a deposit', () => {
  // The term runs from 31 January to 1 March 2024, which is 30 days because of the leap day. The
  // fields of dto win over these defaults, as they are spread last.
  const deposit = (dto: DepositDto) =>
    new DepositModel({ id: '1', currency: 'RUB', balance: '100', openDate: '2024-01-31', closeDate: '2024-03-01', ...dto });

  // A number of days has no effect while the right itself isn't granted. 30 days after 31 January
  // is 1 March, and one day before 1 March is 29 February. Zero days before the end give no date.
  it.each<[DepositDto, string[]]>([
    [{ terminationDaysCount: 30 }, ['Нет']],
    [{ isEarlyTermination: true, rateEarlyTermination: 0.5, terminationDaysCount: 30 }, ['Да', '0,5%', '01.03.2024']],
    [{ rateEarlyTermination: 0, depositIsMove: true, replenishmentDaysCount: 1 }, ['Нет', '29.02.2024']],
    [{ depositIsMove: true, replenishmentDaysCount: 0 }, ['Нет']],
  ])('with %o shows the terms of an early closing: %o', (dto, values) => {
    expect(new DepositDetailsCustomViewModel(deposit(dto)).getEarlyTerminationData().map(({ value }) => value)).toEqual(values);
  });

  // When the minimum is above the room that is left, only the exact remainder is accepted: with a
  // minimum of 700 even 700 is refused.
  it.each<[number, Record<number, string | undefined>]>([
    [500, { 499: 'не меньше чем на 500', 500: undefined, 600: undefined, 601: 'ещё на 600' }],
    [700, { 599: 'только на 600', 600: undefined, 700: 'только на 600' }],
  ])('with room for 600 ₽ and a smallest top-up of %s ₽ says which amounts it takes', (minimumAmount, answers) => {
    // The limit of 700 less the default balance of 100 leaves room for 600.
    const product = deposit({ maxAmountAfterReplenishment: 700, minimumAmount });
    for (const [amount, expected] of Object.entries(answers)) {
      const obstacle = findTopUpObstacle(product, Number(amount));
      // An undefined expectation stays undefined here, so the amount has to be accepted without a
      // message.
      expect(obstacle).toEqual(expected && expect.stringContaining(expected));
    }
  });

  it('shows its numbers as texts without changing the product', () => {
    const product = deposit({ interestRate: 7.5, amountDepositOnEnd: '1234567.891' });
    const details = new DepositDetailsCustomViewModel(product);
    expect([details.FormattedInterestRate, details.AmountDepositOnEnd, details.OpenDate]).toEqual([
      '7,50%',
      '1 234 567,89',
      '31 января 2024',
    ]);
    // Only the text is rounded to two decimals; the model keeps the third.
    expect(product.AmountDepositOnEnd).toBe(1234567.891);
  });

  it('can be topped up and closed early only on the agreed days', () => {
    // A time without a zone is read as local time, so the calendar day is the same wherever the
    // test runs.
    const rights = (dto: DepositDto, day: string) => getDepositRights(deposit(dto), new Date(`${day}T12:00:00`));
    // Ten days before 1 March is 20 February, the last day for a top-up. Five days after 31
    // January is 5 February, the first day for closing. The days tested below miss these limits by
    // one.
    const dto = { depositIsMove: true, replenishmentDaysCount: 10, isEarlyTermination: true, terminationDaysCount: 5 };
    expect(rights(dto, '2024-02-04')).toEqual({ canTopUp: true, canWithdraw: false, canClose: false });
    expect(rights(dto, '2024-02-21')).toEqual({ canTopUp: false, canWithdraw: false, canClose: true });
    // An empty deposit takes its first payment even though depositIsMove isn't set.
    expect(rights({ balance: '0' }, '2024-02-21').canTopUp).toBe(true);
  });

  it('can’t be withdrawn completely', () => {
    const form = new DepositWithDrawFormViewModel(of([]), deposit({ balance: '100.10' }));
    const isTaken = (amount: number) => {
      form.setFormValue('amount', amount);
      return form.ControlsMap.amount.Control.valid;
    };
    // One kopeck less than the balance passes, the exact balance doesn't.
    expect([100.09, 100.1].map(isTaken)).toEqual([true, false]);
  });

  it('shows how much of its term has passed', () => {
    vi.useFakeTimers({ now: new Date(2024, 1, 15, 12), toFake: ['Date'] });
    // By 15 February 15 of the 30 days have passed. The values are read here, while the date is
    // still fake.
    const { EndPeriod, ProcDays } = new DepositProgressBarViewModel(deposit({}));
    // Restore the clock before the assertion, so that a failure doesn't leave the fake date to
    // later tests.
    vi.useRealTimers();
    expect([EndPeriod.Time, ProcDays]).toEqual(['15 дней', 50]);
  });

  it('shows the claim’s accounts on the success page', () => {
    const claim = { Amount: 5, ProgCurrency: 'RUB', ProgValidDay: 21, AccNumber: '', EndAccNumber: '40702' };
    const { details } = new DepositCreateSuccessViewModel(claim, { Caption: 'Онлайн' });
    expect(details.map(({ Body }) => Body)).toEqual(['Онлайн', { amount: 5, currencyISO: 'RUB' }, '21 день', '40702']);
  });
});

describe('the income of a deposit that is closed early', () => {
  // The first period lasts 31 days and the second 90. If the first ended yesterday, the second
  // ends in 89 days, and today is its first day. With 31 days left, the first period begins only
  // tomorrow.
  it.each([
    ['on the last day of a period', 0, 2],
    ['on the first day of the next', -1, 5],
    ['before the first period', 31, undefined],
    ['after the last', -91, undefined],
  ])('uses the rate for today %s', (_, daysLeft, rate) => {
    const until = (days: number) => dayjs(getBankToday()).add(days, 'day').format('DD.MM.YYYY');
    const periods = [
      { DateTerm: until(daysLeft), RangeDays: '31-61', Rate: 2, Amount: 0 },
      { DateTerm: until(daysLeft + 90), RangeDays: '62-151', Rate: 5, Amount: 0 },
    ];
    expect(findRateOfToday(periods)).toBe(rate);
  });

  // The steps are the first days of the periods. As shares of the rate of 10, the rate steps 1, 50
  // and 80 give 0.1, 5 and 8 percent.
  const schedule = { termSteps: [1, 31, 91], rateSteps: [1, 50, 80], rateMethod: RateStepMethod.Share };

  // The last period ends a day before the term does, so a step on day 91 disappears from a term of
  // 91 days. Annual steps are used as they are. Term steps of 0 and 50 percent of 200 days begin
  // on days 1 and 100.
  it.each([
    [{}, 100, ['1-30 0.1', '31-90 5', '91-99 8']],
    [{}, 91, ['1-30 0.1', '31-90 5']],
    [{ rateMethod: RateStepMethod.Annual }, 60, ['1-30 1', '31-59 50']],
    [{ termSteps: [0, 50], termMethod: TermStepMethod.Share }, 200, ['1-99 0.1', '100-199 5']],
  ])('with %o in %d days', (more, term, expected) => {
    const periods = getTerminationPeriods(term, 10, 36_500, { ...schedule, ...more });
    expect(periods.map(({ firstDay, lastDay, rate }) => `${firstDay}-${lastDay} ${rate}`)).toEqual(expected);
  });

  it('is the simple interest up to the last day of the period', () => {
    // With 36,500 ₽, one percent a year earns 1 ₽ a day, so the income is the rate times the last
    // day: 0.1 × 30, 5 × 90 and 8 × 99.
    expect(getTerminationPeriods(100, 10, 36_500, schedule).map(({ income }) => income)).toEqual([3, 450, 792]);
  });
});

describe('a month of a deposit', () => {
  const operation = (amount: number | string, type = ENROLLMENT) =>
    new DepositOperationCorporateViewModel({ date: '2026-03-04', type, amount });

  it('adds its operations to the former balance', () => {
    const month = new DepositOperationsGroupScheduleCorporateViewModel(2, [operation(10.1), operation('20.2'), operation('')]);
    expect([month.Amount, month.MonthFullName, month.Year]).toEqual([30.3, 'Март', 2026]);
    // A balance that arrives as a string is ignored, so the total stays as it was.
    month.setBaseAmount('100');
    expect(month.Amount).toBe(30.3);
    month.setBaseAmount(100);
    expect(month.Amount).toBe(130.3);
  });

  it('treats unknown operations as withdrawals, and gives each bar a minimum height', () => {
    const unknown = operation(100, UNKNOWN);
    expect(unknown).toMatchObject({ Type: undefined, IsIncome: false, Amount: -100 });
    const month = new DepositOperationsGroupScheduleCorporateViewModel(0, [operation(20), operation(500, WITHDRAWAL)]);
    month.setBaseAmount(333.3);
    // Against 1000, the balance of 333.3 gives 33%, the top-up of 20 is raised from 2% to 5%, and
    // the withdrawal counts by its absolute value.
    month.setHeightCriterion(1000);
    expect([month.BaseAmountPercentHeight, ...month.SubgroupsByType.map(({ PercentHeight }) => PercentHeight)]).toEqual([
      '33%',
      '5%',
      '50%',
    ]);
  });
});
