/*
 * Checks how the counterparty models turn loosely typed server data into values: working days, the
 * account to pay at, and what is written back for an account or a payment. The tables use small
 * records that tell the rules apart.
 */
import { ContragentRequisitesDto, ContragentRequisitesModel } from './contragent-requisites.model';
import { ContragentModel } from './contragent.model';
import { CorrDirectionModel } from './corr-direction.model';
import { ContragentViewModel } from './list/contragent.view-model';
import { WorkingDayCalendar } from './working-day-calendar.model';

describe('WorkingDayCalendar', () => {
  // One date is a plain string and the other an array, as the DTO allows both. 16 May 2026 is a
  // Saturday and 11 May a Monday, so each overrides the ordinary week.
  const calendar = new WorkingDayCalendar({ workingDates: '2026-05-16', nonWorkingDates: ['2026-05-11'] });

  it.each([
    ['2026-05-12', true],
    ['2026-05-11', false],
    ['2026-05-16', true],
    ['2026-05-17', false],
  ])('knows whether the bank works on %s', (date, expected) => {
    // Without a time, the string would be read as UTC midnight, which is still the day before in
    // zones west of Greenwich.
    const day = new Date(`${date}T12:00`);
    expect(calendar.isWorkingDay(day)).toBe(expected);
    const { customValidators } = calendar.getDateOptions('— выходной');
    expect([customValidators].flat()[0]!({ value: day } as never) === null).toBe(expected);
  });
});

describe('a counterparty', () => {
  const account = (id: number, accPrimary?: unknown) => ({ id, accNumber: String(id), bankBik: '044525417', accPrimary }) as never;

  it.each([
    ['the primary account', [account(1, true), account(2, 'true')], 2, [undefined, undefined]],
    ['or else the first', [account(1), account(2)], 1, [undefined, undefined]],
    ['or the only one, which stays', [account(1)], 1, [true]],
    ['or none', [], undefined, []],
  ])('is paid at %s', (_, accList, expected, noDelete) => {
    const { Accounts, PrimaryAccount } = new ContragentViewModel(new ContragentModel({ accList }));
    expect([PrimaryAccount?.Id, Accounts.map(({ NoDelete }) => NoDelete)]).toEqual([expected, noDelete]);
  });

  it('omits the empty fields of an account', () => {
    // The round trip through JSON drops undefined keys, while a null or an empty string would stay
    // and fail the comparison.
    const saved = (dto?: object) => JSON.parse(JSON.stringify(new CorrDirectionModel(dto).toDto()));
    expect(saved({ accNumber: '1', bankBik: '2', bankName: 'Банк' })).toEqual({ accNumber: '1', bankBik: '2' });
    expect(saved({ id: 3, accNumber: '1', bankBik: '2', accPrimary: 'true', deleted: true })).toEqual({
      id: 3,
      accNumber: '1',
      bankBik: '2',
      accPrimary: 'true',
      deleted: true,
    });
  });

  it('writes the legal form of a sole proprietor before the name in a payment', () => {
    const payee = new ContragentRequisitesModel({ corrFullname: 'Гусев', corrFirstname: 'Гусев', taxdocnum: '7' });
    payee.IpType = 'ИП';
    const document: ContragentRequisitesDto & { amount: number } = { amount: 1 };
    // Writes into the given object, so the amount that is already there has to survive.
    payee.toDocumentDto(document);
    expect(document).toMatchObject({ amount: 1, corrFullname: 'ИП Гусев', corrFirstname: 'ИП Гусев', taxdocnum: '7' });
  });
});
