/*
 * Checks the form for a regular payment through its view model, without a template. Most tests
 * open it from a payment order, change some fields and then look at the claim from toModel or at
 * the state of the controls. The helper open supplies one account, one bank and two kinds of VAT,
 * so each test names only what matters to it.
 */
import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { includedNds, individualNds } from 'corvane/dictionary/nds-types.testing';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { Periodicity, RegularPaymentType } from './regular-payment.enums';
import { RegularPaymentField, RegularPaymentsCreateViewModel } from './regular-payments-create.view-model';

/**
 * Shared by the bank in the list and the payee's account, so that the bank is found and the
 * account is checked against this BIC.
 */
const bik = '044525417';

/** The form for an existing payment order that is to be repeated. */
function open(corrAccount: string, Inn: string, order: Partial<DocumentPaymentOrderModel> = {}): RegularPaymentsCreateViewModel {
  // The order matters: initialize creates the controls and the account with Id "7", and
  // setPaymentData then finds that account by the AccId of the order.
  const form = new RegularPaymentsCreateViewModel();
  const payer = Object.assign(new AccountModel(), { Id: '7', Number: '40702810500000001234', Currency: 'RUB' });
  form.initialize([payer], { banks: [new BankRuModel({ bik, name: 'АО «Меридиан Банк»' })], ndsType: [includedNds, individualNds] });
  const payment = Object.assign(new DocumentPaymentOrderModel(), { AccId: '7', Amount: 12000, Description: 'Аренда', ...order });
  payment.Contragent = Object.assign(new ContragentRequisitesModel(), { Fullname: 'Кравцова Анна Сергеевна', Inn });
  payment.CorrDirection = new CorrDirectionModel({ accNumber: corrAccount, bankBik: bik });
  form.setPaymentData(payment, true);
  return form;
}

// The last column lists the fields that must be invalid. The same list must be the editable one,
// as fields taken from the order are locked unless they are wrong.
it.each<[string, string, string, RegularPaymentField[]]>([
  ['a person without an INN', '40817810000000054321', '', []],
  ['a person whose INN is "0"', '40817810000000054321', '0', []],
  ['a company without an INN, which has to be filled in', '40702810900000012345', '', ['Inn']],
  ['a payee from abroad, who can’t be paid this way', '40807810600000012345', '7707083893', ['AccNumber']],
  ['the correspondent account of the payee’s bank', '30101810700000000417', '7707083893', ['AccNumber']],
])('the user can only change the invalid requisites of a payment to %s', (_, account, inn, wrong) => {
  const form = open(account, inn);
  const payee = ['CorrFullName', 'Inn', 'Kpp', 'BankBik', 'AccNumber'] as const;
  // The filter keeps the order of payee, so the expected names have to follow it too.
  expect(payee.filter((name) => form.ControlsMap[name].Control.invalid)).toEqual(wrong);
  expect(payee.filter((name) => !form.ControlsMap[name].Readonly)).toEqual(wrong);
});

// Case by case: the sum goes and the rate stays; individual VAT keeps the text untouched; a 13%
// text gives way to the 20% kind of the order; a rate already named in other words isn't added
// again.
it.each([
  ['Аренда В т.ч. НДС 20% - 2000.00 р.', includedNds, 'Аренда В т.ч. НДС 20%'],
  ['Товар, В т.ч. НДС 20% - 1500.00 р.', individualNds, 'Товар, В т.ч. НДС 20% - 1500.00 р.'],
  ['Товар, в т.ч. НДС 13% - 5 руб.', includedNds, 'Товар, В т.ч. НДС 20%'],
  ['Аренда НДС 20%', includedNds, 'Аренда НДС 20%'],
])('the purpose "%s" keeps its VAT', (text, { Id: NdsTypeId }, expected) => {
  const form = open('40702810900000012345', '7707083893', { Description: text, NdsTypeId });
  expect(form.toModel()).toMatchObject({ ground: expected, ndsTypeId: NdsTypeId });
});

// With the 20% kind chosen, a purpose that says 20% needs no hint, while one that says 10% brings
// up the right text beside it.
it.each([
  ['Аренда НДС 20%', ''],
  ['Аренда НДС 10%', 'В т.ч. НДС 20%'],
])('beside the purpose "%s" the form names the chosen rate if that is another one', (Description, right) =>
  expect(open('40702810900000012345', '7707083893', { Description, NdsTypeId: includedNds.Id }).unplacedNds).toBe(right),
);

// The BIC is the last to change, yet the error must appear on the account. The second number
// differs from the one accepted in the other tests only in its last digit.
it.each(['30101810700000000417', '40702810900000012346'])('the account %s is also refused when its BIC is typed after it', (number) => {
  const form = new RegularPaymentsCreateViewModel();
  form.initialize([Object.assign(new AccountModel(), { Id: '7', Currency: 'RUB' })]);
  form.setFormValue('AccNumber', number);
  form.setFormValue('BankBik', bik);
  expect(form.ControlsMap.AccNumber.Control.hasError('bikacc')).toBe(true);
});

// Three steps on one form: a typed rate with a sum selects individual VAT; a purpose that mentions
// two kinds leaves the chosen one alone; choosing individual VAT removes the former standard text
// together with its sum.
it('the kind of VAT follows what the user writes into the purpose', () => {
  const form = open('40702810900000012345', '7707083893', { NdsTypeId: includedNds.Id });
  form.setFormValue('Description', 'Товар, в т.ч. НДС 10% 1500 руб.');
  // The kind is taken from the text when the field loses focus, so the event is sent by hand.
  form.ControlsMap.Description.OnBlur.next();
  expect(form.toModel()).toMatchObject({ ground: 'Товар, в т.ч. НДС 10% 1500 руб.', ndsTypeId: individualNds.Id });
  form.setFormValue('NdsTypeId', includedNds.Id);
  // "Без НДС" stands in the middle and the 20% text at the end, and the kind must remain the 20%
  // one.
  const ground = 'Доставка Без НДС, товар В т.ч. НДС 20%';
  form.setFormValue('Description', ground);
  form.ControlsMap.Description.OnBlur.next();
  expect(form.toModel()).toMatchObject({ ground, ndsTypeId: includedNds.Id });
  form.setFormValue('Description', 'Аренда В т.ч. НДС 20% - 166.67 р.');
  form.setFormValue('NdsTypeId', individualNds.Id);
  expect(form.toModel().ground).toBe('Аренда');
});

// Sum and percentage are filled in for every kind, so the test shows that the claim leaves out
// what its kind doesn't use. The text "30" has to arrive as the number 30.
it.each([
  [RegularPaymentType.FIXED_SUM, 500, undefined],
  [RegularPaymentType.FIXED_ACC_BALANCE, 500, undefined],
  [RegularPaymentType.FIXED_PERCENT_ACC_BALANCE, 500, 30],
  [RegularPaymentType.AMOUNT_ACC_BALANCE, undefined, 30],
  [RegularPaymentType.AMOUNT_OPENING_ACC_BALANCE, undefined, 30],
])('a payment of kind %s names the sum %s and the percentage %s', (kind, amount, percent) => {
  const form = open('40702810900000012345', '7707083893');
  form.setFormValue('AmountType', kind);
  form.setFormValue('Amount', 500);
  form.setFormValue('Percent', '30');
  const { amount: sum, percent: share } = form.toModel();
  expect([sum, share]).toEqual([amount, percent]);
});

// The first name differs from the payee of the order, so the account goes. Going from «Мир» to
// «Миру» counts as a correction of the same name and keeps it, while «Лес» is somebody else again.
it('a new payee name clears the account of the former payee', () => {
  const form = open('40702810900000012345', '7707083893');
  const write = (name: string) => form.setFormValue('CorrFullName', new SelectItemModel(name, name));
  write('ООО «Мир»');
  expect(form.toModel().receiverAccount).toBeFalsy();
  form.setFormValue('AccNumber', '40702810900000054321');
  write('ООО «Миру»');
  expect(form.toModel().receiverAccount).toBe('40702810900000054321');
  write('ООО «Лес»');
  expect(form.toModel().receiverAccount).toBeFalsy();
});

it('a payee whose account has been corrected is mentioned, also if they can’t be paid regularly any more', () => {
  // The id is the same for each call, so the later list describes the same payee with other
  // accounts.
  const payee = (...numbers: string[]) =>
    new ContragentModel({ id: 1, fullname: 'ООО «Мир»', accList: numbers.map((accNumber) => ({ accNumber, bankBik: bik })) });
  const form = open('40702810900000012345', '7707083893');
  form.setContragent(payee('40702810900000054321'));
  // The second account has the currency code 840, so canBePaid rejects the payee and the list on
  // offer is empty. The correction must still be reported, and the account in the form must not
  // change by itself.
  form.offerContragents([payee('40702810900000054322', '40702840900000054323')]);
  expect([form.toModel().receiverAccount, form.Payee.correction.isNeeded]).toEqual(['40702810900000054321', true]);
});

// The clock stands at 18:00 on 24 December, so day 25 at 10:30 is the next day. The date stays
// empty while the time is missing.
it('the form shows the date of the first payment once the schedule is filled in', () => {
  // Fixed before the form is opened, because the search for the next payment starts from the
  // current time.
  vi.useFakeTimers({ now: new Date('2026-12-24T18:00:00') });
  const form = open('40702810900000012345', '7707083893');
  form.setFormValue('PayPeriod', Periodicity.MONTHLY);
  form.setFormValue('PeriodMonth', '25');
  expect(form.firstPayment).toBe('');
  form.setFormValue('PayTime', '10:30');
  expect(form.firstPayment).toBe('25 декабря 2026, 10:30');
  vi.useRealTimers();
});
