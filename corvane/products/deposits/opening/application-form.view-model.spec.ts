/*
 * Runs the whole form for a new deposit against a fixed date, with real programmes and calendars
 * but a stubbed bank service. A test opens the form, fills in fields as a user would and then
 * reads the term, the income, the errors or the claim. The fixed date matters because the form
 * turns a term into an end date, which has to be a working day. Changing one field can therefore
 * change others, and many expected values are the result of such a chain.
 */
import { NEVER, Observable, of, Subject } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { DepositService } from '../deposit.service';
import { DepositCode } from '../enums/deposit-code.enum';
import { PercentPaymentType } from '../enums/percent-payment-type.enum';
import { DepositProgramGroup } from '../programs/deposit-program-group';
import { DepositProgramDto } from '../programs/deposit-program.dto';
import { createProgram } from '../programs/program.testing';
import { ApplicationFormViewModel } from './application-form.view-model';
import { BankCalendar } from './banking-days';

const { End, Month, MonthCapitalization } = PercentPaymentType;
const account = (id: string, more: object = {}) =>
  new AccountModel({ id, number: `4070281000000000${id}`, currency: 'RUB', type: '0', status: 'new', balance: '500000', ...more });

describe('the form for a new deposit', () => {
  const accounts = [account('1001'), account('1002'), account('1003', { currency: 'USD' }), account('1004', { type: '11' })];
  // By default no calendar ever arrives, and the bank allows the deposit at once. A test that
  // passes its own answer decides when the bank replies, and the check is then unused.
  const open = (
    programs: DepositProgramDto[],
    calendar$: Observable<BankCalendar> = NEVER,
    check = { isAllowed: true, errMsg: '' },
    answer = of({ Data: check }),
  ) => {
    // The form calls no other method of the service.
    const deposits = { checkCreateTime: () => answer } as Partial<DepositService> as DepositService;
    const banks = [new BankRuModel({ bik: '044525638', name: 'Гранит' })];
    const group = new DepositProgramGroup('1', programs);
    return new ApplicationFormViewModel(group, of(accounts), of({ Type: 'UL' }), calendar$, banks, deposits);
  };
  // Sets the fields in the given order and then leaves the term, because only then does a typed
  // term move to a working day.
  const fill = (form: ApplicationFormViewModel, values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) form.setFormValue(name as 'term', value);
    form.handleBlurTermControl();
  };

  // A Wednesday
  beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 2, 4, 12), toFake: ['Date'] }));
  afterEach(() => void vi.useRealTimers());

  it('takes its limits from all programmes with the chosen payment of interest', () => {
    const form = open([
      createProgram({ validDayFrom: 31, validDayTo: 90, minAmount: '100000.00' }),
      createProgram({ validDayFrom: 91, validDayTo: 365, minAmount: '50000.00' }),
    ]);
    // The form starts with the lowest minimum of the group. The shortest term of 31 days would end
    // on Saturday 4 April, and the Friday before is too early, so it moves on to Monday, day 33.
    expect([form.getFormValue('amount'), form.getFormValue('term')]).toEqual([50_000, 33]);
    // A term beyond the limits isn't corrected on leaving the field, so the error stays visible.
    fill(form, { term: 400 });
    expect(form.ControlsMap.term.Control.errors).toEqual({
      maxValue: { value: 365, message: 'Значение поля "Срок депозита в днях" должно быть меньше или равно 365' },
    });
    // Programmes with a shorter term have a higher minimum.
    fill(form, { term: 60, amount: 60_000 });
    // 60,000 is within the limits of the group, but the programme found for this term needs
    // 100,000.
    expect(form.ControlsMap.amount.Control.errors).toEqual({ minValue: { value: 100_000 } });
  });

  // A year at 10 percent brings 10,000 when paid at the end, and 471.93 more with monthly
  // capitalization. In the last row the interest is 9.0415…, and the fraction of a kopeck is
  // dropped.
  it.each([
    [End, 100_000, 365, 110_000],
    [MonthCapitalization, 100_000, 365, 110_471.93],
    [End, 1000.05, 33, 1009.09],
  ])('with interest %s calculates from %d in %d days the sum %d, rounded down to kopecks', (type, amount, term, income) => {
    const form = open([createProgram({ percentPaymentTypes: [type] })]);
    fill(form, { amount, term });
    expect([form.rate, form.income]).toEqual([10, income]);
  });

  // 11 April is a Saturday.
  it.each([
    ['Friday', 37, 37],
    ['Saturday', 38, 37],
    ['Sunday', 39, 40],
  ])('moves a term that ends on a %s to the nearest working day', (_, term, expected) => {
    const form = open([createProgram()]);
    fill(form, { term });
    // The shift is negative when the term became shorter: Saturday goes back to Friday, Sunday on
    // to Monday.
    expect([form.term, form.termShiftedByWeekends]).toEqual([expected, expected - term]);
  });

  it('uses the bank’s calendar, but never exceeds the longest term', () => {
    const calendar = new Subject<BankCalendar>();
    const form = open([createProgram({ validDayTo: 37 })], calendar);
    fill(form, { term: 37 });
    // The calendar makes Friday 10 April a day off. Day 38 is beyond the longest term, so the form
    // goes back to day 36.
    calendar.next({ workingDates: ['2026-04-04'], nonWorkingDates: ['2026-04-10'] });
    expect([form.term, form.termShiftedByWeekends]).toEqual([36, -1]);
    fill(form, { term: 31 });
    // Day 31 is Saturday 4 April, which this calendar declares a working day.
    expect(form.term).toBe(31);
  });

  it('adjusts the term to another payment of interest, and shows a note until the user leaves the field', () => {
    const form = open([createProgram(), createProgram({ percentPaymentTypes: [Month], validDayFrom: 90, validDayTo: 120 })]);
    fill(form, { term: 40 });
    form.setFormValue('percentPaymentType', Month);
    // 40 days are below the 90 that monthly payment requires, so the form raises the term and says
    // so.
    expect([form.term, form.termShiftedByConditions]).toEqual([90, true]);
    form.handleBlurTermControl();
    expect(form.termShiftedByConditions).toBe(false);
  });

  it('calculates again after a term without a programme', () => {
    const form = open([createProgram({ validDayTo: 50 }), createProgram({ validDayFrom: 100, percentValue: '12' })]);
    // 70 days lie in the gap between the programmes, but within the limits of the group, so the
    // term itself is valid.
    fill(form, { term: 70 });
    // The rate of the last programme found stays, while there is no claim to send.
    expect([form.programError, form.rate, form.getRequestData()]).toEqual([
      'По заданным параметрам депозитная программа не найдена!',
      10,
      undefined,
    ]);
    fill(form, { term: 100 });
    expect([form.programError, form.rate]).toEqual(['', 12]);
  });

  it('is paid from an account with enough money, or later; the money returns to an own account or to another bank', () => {
    const form = open([createProgram({ id: 7 })]);
    fill(form, { amount: 600_000, term: 37, writeOffAccount: '1001', transferAccount: '1002' });
    // The account holds 500,000, less than the deposit.
    expect(form.Form.valid).toBe(false);
    // A change of the amount validates the account again, as the check of its balance depends on
    // both.
    form.setFormValue('amount', 400_000);
    expect(form.Form.valid).toBe(true);
    const claim = { progContrId: 7, amount: 400_000, endDate: '2026-04-10' };
    expect(form.getRequestData()).toEqual({ ...claim, accId: '1001', endAccId: '1002' });

    // The paying account is no longer required and disappears from the claim, although it was
    // chosen before.
    form.setFormValue('depositLater', true);
    form.isOwnAccount = false;
    expect(form.Form.valid).toBe(false);
    fill(form, { EndBankBik: '044525638', EndAccNumber: '40702810200000004321' });
    expect(form.getRequestData()).toEqual({ ...claim, endAccNumber: '40702810200000004321', endBankBik: '044525638' });
  });

  it('can’t be sent while the bank doesn’t open deposits from the account', () => {
    const form = open([createProgram()], NEVER, { isAllowed: false, errMsg: 'Завтра' });
    fill(form, { writeOffAccount: '1001', transferAccount: '1001' });
    // The bank's own message becomes the error of the account.
    expect(form.ControlsMap.writeOffAccount.Control.errors).toEqual({ noAllowedDepositCreateTime: { message: 'Завтра' } });
  });

  it('becomes valid when the bank has answered about the account, also if the amount has changed meanwhile', () => {
    // A Subject keeps the bank's answer open until the test sends it.
    const answer = new Subject<{ Data: { isAllowed: boolean; errMsg: string } }>();
    const form = open([createProgram()], NEVER, undefined, answer);
    fill(form, { amount: 200_000, term: 37, writeOffAccount: '1001', transferAccount: '1002' });
    // This starts the check again while the first is still open. Both wait for the same request,
    // as the form keeps one for each account.
    form.setFormValue('amount', 300_000);
    const statuses = [form.Form.status];
    form.Form.statusChanges.subscribe((status) => statuses.push(status));
    answer.next({ Data: { isAllowed: true, errMsg: '' } });
    // The end of the check has to be announced by an event, or whoever listens to the form would
    // still take it for pending.
    expect(statuses).toEqual(['PENDING', 'VALID']);
  });

  // On 5 March, 36 days end on Friday 10 April and stay. 37 days would now end on Saturday, so
  // they become 36. A term that is empty or too long isn't touched.
  it.each([
    ['too long a term', 3650, 3650, false],
    ['an empty term', null, null, false],
    ['a valid term, which ends a day later', 36, 36, true],
    ['a valid term that now ends on a Saturday', 37, 36, true],
  ])('leaves the amount alone after midnight, and %s', (_, entered, term, isValid) => {
    const form = open([createProgram({ minAmount: '50000.00' })]);
    fill(form, { amount: 100, term: entered });
    vi.setSystemTime(new Date(2026, 2, 5, 12));
    // Called directly, as moving the fake date doesn't start any timer.
    form.renew();
    // The amount of 100 is below the minimum, yet it isn't raised: it belongs to the user.
    expect([form.getFormValue('amount'), form.getFormValue('term')]).toEqual([100, term]);
    expect(form.ControlsMap.term.Control.valid).toBe(isValid);
    if (isValid) expect(form.getFormValue('endDate')).toEqual(new Date(2026, 3, 10));
  });

  it('keeps the amount and the term of a personal offer, whatever day it ends on', () => {
    const form = open([createProgram({ id: '9001', code: DepositCode.PersonalOffer, validDayFrom: 38, validDayTo: 38 })]);
    // The offer allows exactly 38 days, so there is no other day to move to, although the term
    // ends on a Saturday.
    expect([form.term, form.ControlsMap.amount.Readonly, form.ControlsMap.term.Readonly]).toEqual([38, true, true]);
    // An offer is sent under offerRef instead of progContrId.
    expect(form.getRequestData()).toMatchObject({ offerRef: '9001', endDate: '2026-04-11' });
  });
});
