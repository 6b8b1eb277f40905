/*
 * Drives the enquiry form as a user would, by setting fields by name, and compares its validity,
 * its lists and the document from toModel with what is expected. The tests share one set of lists,
 * and a plain function takes the place of the fee service, so a test decides when a fee arrives or
 * fails. Answers made with of() come at once, so a check can follow an input without waiting. The
 * last test covers the order that holds several forms.
 */
import { TestBed } from '@angular/core/testing';
import dayjs from 'dayjs';
import { NEVER, Observable, of, Subject, throwError } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryEnquiryTypeModel } from 'corvane/dictionary/dictionary-enquiry-type.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { EnquiryDeliveryType, EnquiryRequestType, EnquiryType } from './data/enquiry.enums';
import { DocumentEnquiryModel } from './data/models/document-enquiry.model';
import { EnquiryOrderViewModel } from './enquiry-order.view-model';
import { EnquiryService } from './enquiry.service';
import { EnquiryFormData, EnquiryViewModel } from './enquiry.view-model';
import { findEnquiryFee } from './find-enquiry-fee';

const { Electronic, PaperDelivery } = EnquiryDeliveryType;
/**
 * Values in `more` come last in the spread, so they can replace the defaults, such as the
 * currency.
 */
const account = (id: string, number: string, type = '0', more: object = {}) =>
  new AccountModel({ id, number, type, currency: 'RUB', openDate: '2020-03-01', ...more } as never);

/**
 * Each type lists the deliveries 1, 2 and 4, so 5 is in the dictionary but isn't offered. The
 * empty `offices` takes away 2 as well. Only CardFile has a false `unloadCft`, and only Credits
 * limits its payers, to numbers that start with 40802, which leaves account 2.
 */
const data: EnquiryFormData = {
  accounts: [account('1', '40702810500000001234'), account('2', '40802810500000005678'), account('3', '42102810500000009999', '15')],
  closedAccounts: [account('9', '40702810500000000009')],
  enquiryTypes: Object.values(EnquiryType).map(
    (code) => new DictionaryEnquiryTypeModel({ code, name: code, delivery: '1,2,4', unloadCft: String(code !== EnquiryType.CardFile) }),
  ),
  deliveryTypes: ['1', '2', '4', '5'].map((code) => new DictionaryBaseModel({ code, name: code })),
  deliveryTimes: [],
  offices: [],
  requestTypeProperties: [{ requestTypeCode: EnquiryType.Credits, accCommContoList: '40802' }],
};

/**
 * Counted from the bank's day, as the form does, so the period also suits types that don't allow
 * today.
 */
const yesterday = dayjs(getBankToday()).subtract(1, 'day');
const period = new DateRangeModel({ from: yesterday.subtract(3, 'day'), to: yesterday });

/**
 * The default fee comes synchronously, so tests that aren't about fees needn't deal with a pending
 * one.
 */
function create(type?: EnquiryType, getEnquiryFee: (...question: unknown[]) => Observable<number> = () => of(500)) {
  return new EnquiryViewModel(data, { getEnquiryFee } as unknown as EnquiryService, type);
}

/**
 * Fields are set one by one in the order of the object, and the form reacts in between, so the
 * order of the keys can matter.
 */
const fill = (form: EnquiryViewModel, values: Partial<Record<Parameters<EnquiryViewModel['setFormValue']>[0], unknown>>) => {
  for (const [name, value] of Object.entries(values)) form.setFormValue(name as never, value);
};
/**
 * The value of this field is the dictionary model itself, not its code.
 */
const choose = (form: EnquiryViewModel, code: EnquiryType) =>
  form.setFormValue(
    'EnquiryType',
    data.enquiryTypes.find(({ Code }) => Code === code),
  );

describe('an enquiry', () => {
  it('offers the accounts that its type allows', () => {
    const form = create(EnquiryType.OpenAccounts);
    // Read anew on each call, because a change of type replaces the list.
    const offered = () => (form.ControlsMap.AccId as unknown as { ListItems: { Id: string }[] }).ListItems.map(({ Id }) => Id);
    expect([form.IsForAllAccounts, form.toModel().AllAcc, form.ControlsMap.AccId.IsRequired]).toEqual([true, true, false]);

    choose(form, EnquiryType.AccountOpenConfirmation);
    // Account 3 has the type 15 and isn't offered here. This enquiry has no dates, so the period
    // isn't required either.
    expect([offered(), form.ControlsMap.AccId.IsRequired, form.ControlsMap.DateRange.IsRequired]).toEqual([['1', '2'], true, false]);
    choose(form, EnquiryType.ClosedAccounts);
    // The only closed account is chosen by the form itself, so the number is there without any
    // input.
    expect([offered(), form.toModel().AccNumber]).toEqual([['9'], '40702810500000000009']);
    choose(form, EnquiryType.Turnover);
    fill(form, { AllAccounts: true });
    expect([form.ShowAccId, form.ControlsMap.AccId.IsRequired, form.toModel().AllAcc]).toEqual([false, false, true]);
  });

  it('needs the data for its delivery, offers no office without a list, and forgets values of hidden fields', () => {
    const form = create(EnquiryType.Credits);
    const deliveries = (form.ControlsMap.DeliveryType as unknown as { ListItems: { Value: string }[] }).ListItems.map(({ Value }) => Value);
    expect(deliveries).toEqual(['1', '4']);
    // Paper needs an address, which is left out here, so the form stays invalid.
    fill(form, { DateRange: period, ComissionAccId: '2', DeliveryType: PaperDelivery, ReceiverName: 'Анна Кравцова', EnquiryNumber: 3 });
    expect([form.IsValid, form.ControlsMap.Address.IsRequired]).toEqual([false, true]);
    fill(form, { DeliveryType: Electronic });
    // The address is no longer needed, but an enquiry about credits also needs at least one kind
    // of agreement.
    expect(form.IsValid).toBe(false);
    fill(form, { Guarantees: true });
    expect(form.IsValid).toBe(true);
    // The switch to electronic delivery has emptied the receiver and set the number of copies from
    // 3 back to 1.
    expect(form.toModel()).toMatchObject({
      ClientFio: undefined,
      EnquiryNumber: 1,
      Guarantees: true,
      AccountCommissionNumber: '40802810500000005678',
    });
    // This account isn't allowed to pay for it.
    fill(form, { ComissionAccId: '1' });
    expect(form.IsValid).toBe(false);
  });

  it('contains the office of its account, unless the user has chosen another', () => {
    const accounts = ['11', '12'].map((operDepCode, index) => account(String(index), `4070281050000000000${index}`, '0', { operDepCode }));
    const offices = ['11', '12', '13'].map((AbsCode) => ({ AbsCode, Objname: AbsCode }));
    const form = new EnquiryViewModel({ ...data, accounts, offices }, { getEnquiryFee: () => of(500) } as never, EnquiryType.Turnover);
    // Account 1 belongs to office 12, which is proposed even though electronic delivery shows no
    // office field.
    fill(form, { AccId: '1', DeliveryType: Electronic });
    expect(form.toModel().AccBranchId).toBe('12');
    fill(form, { AccBranchId: '13' });
    // Account 0 belongs to office 11, but neither the new account nor the new delivery may replace
    // the user's choice of 13.
    fill(form, { AccId: '0', DeliveryType: PaperDelivery });
    expect(form.toModel().AccBranchId).toBe('13');
  });

  it('shows and sends only the fee for the present choices', () => {
    const answers: Subject<number>[] = [];
    // `push` returns the new length, so minus 1 gives the subject just added. Each question thus
    // has its own answer, which the test can send late.
    const form = create(EnquiryType.Credits, () => answers[answers.push(new Subject()) - 1]);
    fill(form, { ComissionAccId: '2', DeliveryType: Electronic });
    answers[0].next(1000);
    expect(form.AmountFee).toBe(1000);
    // The old fee disappears as soon as the delivery changes, before the second answer has come.
    fill(form, { DeliveryType: PaperDelivery });
    expect([form.AmountFee, answers.length]).toEqual([undefined, 2]);
    fill(form, { DeliveryType: Electronic });
    // This answers the second question after the third has been asked, so 1700 must be ignored.
    answers[1].next(1700);
    expect(form.AmountFee).toBeUndefined();
    answers[2].next(1000);
    // This type has no fee, so the 1000 that has just arrived must not reach the document.
    choose(form, EnquiryType.AccountOpenConfirmation);
    expect(form.toModel().AmountFee).toBeUndefined();
  });

  it('can be paid only from a ruble account that is allowed to pay', () => {
    const accounts = [
      ...data.accounts,
      account('4', '40802840500000001111', '0', { currency: 'USD' }),
      account('5', '40802810500000002222', '0', { status: 'block' }),
      account('6', '40702810500000003333', '0', { currency: 'RUR' }),
    ];
    const form = new EnquiryViewModel({ ...data, accounts }, { getEnquiryFee: () => of(500) } as unknown as EnquiryService);
    const payers = () => (form.ControlsMap.ComissionAccId as unknown as { ListItems: { Id: string }[] }).ListItems.map(({ Id }) => Id);
    // Without a type, only the ability to pay counts: the dollar account 4 and the blocked account
    // 5 are left out, while RUR counts as rubles.
    expect(payers()).toEqual(['1', '2', '3', '6']);
    choose(form, EnquiryType.Credits);
    // Accounts 4 and 5 also start with 40802, but the prefix only narrows the list of those that
    // can pay.
    expect(payers()).toEqual(['2']);
  });

  it('asks for the fee of copies when kind and dates are known, and reports a failure', () => {
    const getFee = vi.fn((): Observable<number> => throwError(() => new Error()));
    const form = create(EnquiryType.DocumentCopies, getFee);
    fill(form, { AccId: '1', ComissionAccId: '1', DeliveryType: Electronic, RequestType: EnquiryRequestType.DocumentCopies });
    // The period is still missing, so there is nothing to ask yet.
    expect(getFee).not.toHaveBeenCalled();
    fill(form, { DateRange: period, DocNumber: '17', DocDate: new Date(2024, 1, 1) });
    const days = [period.From, period.To].map((day) => dayjs(day).format('YYYY-MM-DD'));
    expect(getFee.mock.lastCall).toEqual([EnquiryType.DocumentCopies, Electronic, '40702810500000001234', '2', ...days]);
    // A fee that can't be read doesn't make the form invalid. Months count from 0 in `Date`, so
    // month 1 is February.
    expect([form.IsValid, form.AmountFee, form.toModel().RequestDocDate]).toEqual([true, undefined, '2024-02-01']);
    expect(form.HasFeeFailed).toBe(true);
    getFee.mockReturnValue(of(300));
    form.FeeRetry.next();
    expect([form.HasFeeFailed, form.AmountFee]).toEqual([false, 300]);

    // The signature asks the same about the stored enquiry.
    const asked = getFee.mock.lastCall;
    // The document goes through its DTO and back, so a value lost or reformatted on the way would
    // change the question.
    const stored = new DocumentEnquiryModel();
    stored.fromDto(form.toModel().toDto());
    // Removes the recorded calls but keeps the answer of 300, so the next `lastCall` can only come
    // from `findEnquiryFee`.
    getFee.mockClear();
    TestBed.configureTestingModule({ providers: [{ provide: EnquiryService, useValue: { getEnquiryFee: getFee } }] });
    TestBed.runInInjectionContext(() => findEnquiryFee(stored));
    expect(getFee.mock.lastCall).toEqual(asked);
  });

  // Yesterday decides the half-year: on 1 January 2027 it is 31 December 2026, so the period
  // starts on 1 July 2026.
  it.each([
    ['2027-01-01', '20260701-20261231'],
    ['2027-07-01', '20270101-20270630'],
    ['2027-07-03', '20270701-20270702'],
  ])('about open accounts proposes on %s the period %s', (day, proposed) => {
    // The clock only has to be faked while the form is created, as the period is proposed in the
    // constructor.
    vi.useFakeTimers({ now: new Date(`${day}T10:00:00+03:00`) });
    const form = create(EnquiryType.OpenAccounts);
    vi.useRealTimers();
    expect(String(form.getFormValue('DateRange'))).toBe(proposed);
  });

  it('includes closed accounts only for a period of several days', () => {
    const form = create(EnquiryType.OpenAccounts);
    fill(form, { DateRange: period, AccountClosed: true });
    expect(form.toModel().ClosedAcc).toBe(true);
    // One day is too short for closed accounts, so the form takes back the choice made above.
    fill(form, { DateRange: new DateRangeModel({ from: yesterday, to: yesterday }) });
    expect(form.toModel().ClosedAcc).toBe(false);
  });

  it('is part of an order that always has one, and has the type that was chosen on another page', () => {
    const order = new EnquiryOrderViewModel();
    order.start(data, { getEnquiryFee: () => NEVER } as unknown as EnquiryService, EnquiryType.Restrictions);
    // The only enquiry of an order stays when it is deleted, with its type.
    order.deleteEnquiry(0);
    expect([order.EnquiryForms.map(({ Title }) => Title), order.FormsValid, order.Form.valid]).toEqual([['13'], false, false]);
    // A new enquiry opens and the one before it is folded.
    order.addEnquiry();
    expect(order.EnquiryForms.map(({ Show, Title }) => [Title, Show])).toEqual([
      ['13', false],
      ['', true],
    ]);
    // A failed submit opens the unfinished one again.
    order.markAsTouched();
    expect(order.EnquiryForms[0].Show).toBe(true);
    order.deleteEnquiry(0);
    expect(order.EnquiryForms.map(({ Title }) => Title)).toEqual(['']);
    // The bank doesn't accept this type here.
    expect(create(EnquiryType.CardFile).Type).toBeUndefined();
  });
});
