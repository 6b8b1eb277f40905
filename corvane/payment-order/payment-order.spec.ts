/*
 * Checks how a payment order is read from the server's record and written back, and how a state
 * charge picks a form and fills the tax fields. Most cases pass a record to fromDto and look at
 * what the model derives from it: toDto, Actions, getOwnDetails or WaitingReason. The charge
 * functions are called directly on plain objects. The switches of regular payments and of the own
 * form are set globally, so the test that changes them also puts them back.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { getCorrTypeFromChargeDto, setContragentTax } from './charge';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { PaymentOrderFormOptions } from './form/payment-order-form.options';
import { getPaymentForm } from './payment-forms';
import { PaymentOrderDto } from './payment-order.dto';

const { NALOG, TAMOZH, UL } = ContragentTypes;

describe('a payment order', () => {
  // The values have the types that toDto must produce, a number for the amount and a boolean for
  // the flag. Other tests spread this record and override single fields, so a change here affects
  // them too.
  const record: PaymentOrderDto = {
    id: '17',
    docType: 'doc_platpor',
    docNumber: '5',
    docDate: '2026-03-02',
    accId: '1001001',
    amount: 1500.5,
    corrType: 3,
    corrFullname: 'ООО «Ромашка»',
    corrInn: '7736050003',
    corrKpp: '773601001',
    corrAccNumber: '40702810400000000001',
    corrBankBik: '044525417',
    description: 'Аренда за март',
    ndsTypeId: 4081,
    sendtype: '4',
    futurePaymentDate: '2026-03-05',
    acceptCli: true,
  };

  it('is the same after it was read and sent back', () => {
    const order = new DocumentPaymentOrderModel();
    // The amount and the flag arrive as text here: '1500.50' must come back as 1500.5 and 'true'
    // as true. toMatchObject allows toDto to add further fields.
    order.fromDto({ ...record, acceptCli: 'true', amount: '1500.50' });
    expect(order.toDto()).toMatchObject(record);
  });

  // Each row after the first changes one field of the record, and each such change alone is enough
  // to rule out a regular payment.
  it.each([
    ['a company', {}, true],
    ['the budget', { corrType: NALOG }, false],
    ['a foreign company', { corrAccNumber: '40807810400000000001' }, false],
    ['a payee from a template', { templateId: 1 }, false],
    ['a payee whose payment was refused', { status: 'decline' }, false],
  ])('can become a regular payment to %s: %j', (_, more, expected) => {
    const order = new DocumentPaymentOrderModel();
    // The server sends only 'view', so a 'create_regular' in the result was added by the model.
    // The row's fields are spread last in order to win over the record.
    order.fromDto({ ...record, actions: ['view'], ...more });
    expect(order.Actions.includes('create_regular')).toBe(expected);
  });

  it('follows the switches of regular payments and of the own form for transfers between own accounts', () => {
    RegularPaymentModuleOptions.setOptions({ hideRegularPayments: true });
    PaymentOrderFormOptions.setOptions({ useCorrTypeSelf: false });
    const order = new DocumentPaymentOrderModel();
    order.fromDto({ ...record, actions: ['view'] });
    // The same record gets 'create_regular' in the row for a company above, so only the switch can
    // explain its absence.
    expect(order.Actions).toEqual(['view']);
    // With its own form switched off, SELF must lead to the same form as a call without a payee
    // type.
    expect(getPaymentForm(ContragentTypes.SELF)).toBe(getPaymentForm());
    // Later tests share these options and would otherwise run with regular payments hidden.
    RegularPaymentModuleOptions.setOptions({ hideRegularPayments: false });
    PaymentOrderFormOptions.setOptions({ useCorrTypeSelf: true });
  });

  it("sends the payee's INN and KPP, whether the payee or the account contains them", () => {
    const order = new DocumentPaymentOrderModel();
    order.CorrDirection.CorrInn = '7736050003';
    // The INN is set only on the account and the KPP only on the payee. The empty field of one
    // part must not erase the value of the other when both are merged into one level.
    order.Contragent.Kpp = '773601001';
    expect(order.toDto()).toMatchObject({ corrInn: '7736050003', corrKpp: '773601001' });
  });
});

describe('a charge of the state', () => {
  // The first two rows differ only in uip, which outweighs the customs status 06. The third has
  // the same kbkCode without a status and isn't customs, so the code alone doesn't decide.
  it.each([
    ['with a payment number of its own', { uip: '104', stat1256: '06', kbkCode: '15301061301010000510' }, UL],
    ['of the customs', { stat1256: '06', kbkCode: '15301061301010000510' }, TAMOZH],
    ['of the customs without a payer status', { kbkCode: '15301061301010000510' }, NALOG],
    ['of the tax authority', { stat1256: '01', kbkCode: '18210101011011000110' }, NALOG],
  ])('%s opens the right form', (_, charge, kind) => expect(getCorrTypeFromChargeDto(charge)).toBe(kind));

  const former = { tax1: 'ГД', tax2: '00', tax3: '2025' };
  // A month is split with both dots or with none; with only one, as in 'МС03.2026', all three
  // fields keep their former values. '0' and a missing period set tax1 to '0' and leave the rest.
  // For customs the whole code goes to tax1.
  it.each([
    ['МС.03.2026', NALOG, { tax1: 'МС', tax2: '03', tax3: '2026' }],
    ['МС032026', NALOG, { tax1: 'МС', tax2: '03', tax3: '2026' }],
    ['05.03.2026', NALOG, { tax1: '05', tax2: '03', tax3: '2026' }],
    ['МС03.2026', NALOG, former],
    ['0', NALOG, { ...former, tax1: '0' }],
    [undefined, NALOG, { ...former, tax1: '0' }],
    ['10702000', TAMOZH, { ...former, tax1: '10702000' }],
  ])('splits %s for field 107', (period, kind, expected) => {
    // setContragentTax changes the object it is given, so each row works on a copy.
    const order = { ...former };
    setContragentTax(order, kind, period);
    expect(order).toEqual(expected);
  });
});

// The account is filled in every row, yet exactly one detail is expected: a credit takes the place
// of the account. The marker 'not null' must appear as 'Да', not as a number.
it.each([
  [undefined, ['Счёт списания', '407']],
  ['not null', ['За счет кредитных средств', 'Да']],
  ['КД-5', ['За счет кредита', 'КД-5']],
])('shows what pays: %s', (creditContractNum, row) => {
  const order = new DocumentPaymentOrderModel();
  order.fromDto({ accNumber: '407', creditContractNum });
  expect(order.getOwnDetails().map(({ Body, Title }) => [Title, Body])).toEqual([row]);
});

// Both conditions are needed: the future credit and the status 'accept'.
it.each([
  ['a future credit', 'accept', 'not null', true],
  ['a future credit', 'end', 'not null', false],
  ['a credit', 'accept', 'КД-5', false],
])('says why a payment from %s with the status "%s" waits', (_, status, creditContractNum, isWaiting) => {
  const order = new DocumentPaymentOrderModel();
  order.fromDto({ status, creditContractNum } as PaymentOrderDto);
  expect(Boolean(order.WaitingReason)).toBe(isWaiting);
});
