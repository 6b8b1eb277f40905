/*
 * Tests the plate loaders with stub services that hold only the methods a test needs. The cases
 * cover the next payment from schedules, the grouping of unpaid operations by date, and the
 * restriction marks of single accounts. Results are checked mostly on the models themselves, since
 * the loaders write into them.
 */
import { firstValueFrom, NEVER, of, throwError } from 'rxjs';

import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { PaymentScheduleModel, SchedulePaymentDto } from 'corvane/products/credits/data/models/payment-schedule.model';
import { CreditOperation } from 'corvane/products/credits/data/group-operations';
import { CreditOperationTypes } from 'corvane/products/credits/enums/credit-operation-types.enum';
import { PlateDataLoaders } from './plate-data-loaders';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

/**
 * The loaders are abstract, so an empty subclass is needed to create them.
 */
class Loaders extends PlateDataLoaders {}

const create = (credits: object = {}, products: object = {}) => new Loaders(products as ProductService, credits as CreditService);
/**
 * Unpaid by default; a NotExecAmount of 0 makes an operation that the grouping leaves out.
 */
const operation = (OperationDate: string, NotExecAmount = 10): CreditOperation => ({
  OperationDate,
  NotExecAmount,
  OperationType: CreditOperationTypes.Principal,
});

describe('PlateDataLoaders', () => {
  // Lies in the next year, so it is still to come on whatever day the tests run.
  const payDate = `${new Date().getFullYear() + 1}-03-05`;
  const schedule = (CreditId: string, PlanPays: object[]) =>
    of({ IsSuccess: true, Result: new PaymentScheduleModel({ planPays: PlanPays as SchedulePaymentDto[] }, CreditId) });

  // Each row has a plan, then the expected amount as text and the expected date. The loader itself
  // skips a null amount, so the '0' in the third row shows that null has become 0 in the models
  // before.
  it.each([
    ['an amount', [{ amount: 150.5, payDate }], '150.5', '5 марта'],
    ['the amount 0', [{ amount: 0, payDate }], '0', '5 марта'],
    ['an amount of 0 for none', [{ amount: null, payDate }], '0', '5 марта'],
    ['no next payment', [], undefined, undefined],
  ])('takes over %s of a schedule', async (_, plan, amount, date) => {
    // The number 5 has to become the text '5' in the model, or the schedule wouldn't find its
    // credit.
    const credit = new CreditModel({ id: 5 });
    const loaded = await firstValueFrom(create({ getCreditPaymentSchedule: () => schedule('5', plan) }).loadCreditPayments([credit]));
    expect([loaded[0], credit.NextPaymentAmount, credit.NextPaymentFormattedDate]).toEqual([credit, amount, date]);
  });

  it('leaves all credits as they are when one schedule fails', async () => {
    const credits = ['1', '2', '3'].map((id) => new CreditModel({ id }));
    const answer = (id: string) => (id === '2' ? throwError(() => 'away') : schedule(id, [{ amount: 1, payDate }]));
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // toBe demands the very same array, not an equal copy.
    expect(await firstValueFrom(create({ getCreditPaymentSchedule: answer }).loadCreditPayments(credits))).toBe(credits);
    // Credits 1 and 3 stay untouched although their schedules were answered, as nothing is applied
    // until all have come.
    expect(credits.every(({ NextPaymentAmount }) => NextPaymentAmount === undefined)).toBe(true);
  });

  it('groups unpaid operations by date and takes the first that is not past', () => {
    const loaders = create();
    const future = new Date().getFullYear() + 1;
    // Out of order on purpose, with one past date, one date given twice and one paid operation,
    // which has to disappear.
    const groups = loaders.groupOperationsByDate([
      operation(`${future}-03-15`),
      operation(`${future}-03-01`),
      operation('2020-01-01'),
      operation(`${future}-03-15`, 5),
      operation(`${future}-02-01`, 0),
    ]);
    expect(groups.map(({ date, operations }) => [date, operations.length])).toEqual([
      ['2020-01-01', 1],
      [`${future}-03-01`, 1],
      [`${future}-03-15`, 2],
    ]);
    expect(loaders.markNextPaymentGroup(groups)?.date).toBe(`${future}-03-01`);
    expect(loaders.getCreditNextPayment('RUB', 0, []).IsFormed).toBe(true);
    // Both operations fall on the same day, so their amounts 10 and 5 make one payment of 15.
    expect(loaders.getCreditNextPayment('RUB', 100, [operation(`${future}-03-15`), operation(`${future}-03-15`, 5)]).Amount).toBe(15);
  });

  it('marks each account separately', () => {
    const plates = ['1', '2', '3'].map((number) => new ProductPlateItemViewModel(new CreditModel({ number })));
    const answers: Record<string, unknown> = { 1: of([]), 2: of([{}, {}]), 3: throwError(() => 'away') };
    const loaders = create({}, { getAccountStays: (number: string) => answers[number], getAccountCardIndex: () => NEVER });
    loaders.getAccountStays({ AssortedProducts: [{ Caption: '', Products: plates }] }).subscribe();
    // An empty answer gives false and two entries give true. The failed third account stays
    // undefined and doesn't stop the others.
    expect(plates.map(({ IsLimited }) => IsLimited)).toEqual([false, true, undefined]);
  });
});
