/*
 * Pins down how currency control models look on the wire, on the screen and in letters. The tests
 * fill a model directly or through fromDto, then compare what toDto, a title or a list of actions
 * gives back. Two of them, for the transit order and the letter, write data out and read it in
 * again. The number constant is shared, but each test builds its own models, so none depends on
 * another.
 */
import dayjs from 'dayjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { readLetterText, writeLetterText } from './aggregator/letter-text';
import { DocumentConfModel } from './certificate/document-inq-conf.model';
import { DealpassChangeOrderModel } from './change/dealpass-change-order.model';
import { isSameContract, maskContractNumber } from './contract-number';
import { ContractViewModel } from './contracts/contract.view-model';
import { DealPassModel } from './contracts/deal-pass.model';
import { PaymentDealPassModel } from './contracts/payment-deal-pass.model';
import { DealpassContrOrderModel } from './registration/dealpass-contr-order.model';
import { DealpassCredOrderModel } from './registration/dealpass-cred-order.model';
import { NonResidentModel } from './registration/non-resident.model';
import { PaymentReturnModel } from './registration/payment-return.model';
import { TransitPayDocModel } from './transit/transit-pay-doc.model';

const number = '240300172998000021';

// Eighteen digits are shown in groups of 8, 4, 4, 1 and 1, and digits after them are cut off. A
// value such as 24-07 is left as it is, and a missing one becomes an empty string.
it.each([
  [number, '24030017/2998/0000/2/1'],
  [`${number}77`, '24030017/2998/0000/2/1'],
  ['24-07', '24-07'],
  [undefined, ''],
])('shows the unique number %s as "%s"', (plain, shown) => expect(maskContractNumber(plain)).toBe(shown));

it('treats contracts without a unique number as different ones', () => {
  expect(isSameContract(number, '24030017/2998/0000/2/1')).toBe(true);
  // Two empty numbers must not match, or all contracts that still lack a number would count as
  // one.
  expect(isSameContract('', '')).toBe(false);
});

describe('the registration of a contract on the wire', () => {
  // Fills the given order in place and returns it. The values in more come last, so they win over
  // the defaults. Months count from 0, so month 4 is May.
  const fill = <T extends DealpassContrOrderModel | DealpassCredOrderModel>(order: T, more: Partial<T> = {}) =>
    Object.assign(order, {
      DpDocType: order.IsOther ? '1' : '0',
      ContractCurrCode: '840',
      ContractDate: new Date(2026, 4, 10),
      ContractNumber: '7',
      ContractAmount: 500,
      NonResidentList: [new NonResidentModel({ nonresidentName: 'NORDIC', countryCode: '578' })],
      ...more,
    });

  it('sends a placeholder for the missing number of a contract, but none for a credit agreement', () => {
    // fill still sets number 7 and amount 500, so the flags have to win over filled fields: the
    // contract sends 'БН' instead of 7, and the agreement leaves both out.
    const withoutNumber = { IsContractNumber: true, IsContractAmount: true };
    expect(fill(new DealpassContrOrderModel(false), withoutNumber).toDto()).toMatchObject({
      isConNumber: true,
      conNumber: 'БН',
      isConAmount: true,
    });
    const agreement = fill(new DealpassCredOrderModel(false), withoutNumber).toDto();
    expect(agreement).toMatchObject({ isContrNumber: true, isContrAmount: true, contrDate: '2026-05-10' });
    // Looks at the keys, since a key that holds undefined would pass a check of its value.
    expect(Object.keys(agreement)).not.toEqual(expect.arrayContaining(['contrNumber']));
    expect(agreement.contrAmount).toBeUndefined();
  });

  it('sends only the number of another bank’s contract', () => {
    // The kind '1' that fill derives from IsOther goes out as the number 1, and the partner that
    // fill adds has to be dropped.
    const order = fill(new DealpassContrOrderModel(true), { PsNumber: number }).toDto();
    expect(order).toMatchObject({ dpDocType: 1, psNumber: number });
    expect([order.nonresidentList, order.export]).toEqual([undefined, undefined]);
  });

  it('sends the account and the email only with the services that need them', () => {
    const paid = { CommissionAccountId: '1', Email: 'a@b.ru' };
    // Without either flag the account is left out although it is filled. IsUrgent brings in the
    // account but not the email; FlagSPD brings in the email.
    expect(fill(new DealpassContrOrderModel(false), paid).toDto()).not.toHaveProperty('commissionAccountId');
    const urgent = fill(new DealpassContrOrderModel(false), { ...paid, IsUrgent: true }).toDto();
    expect([urgent.commissionAccountId, urgent.email]).toEqual(['1', undefined]);
    expect(fill(new DealpassContrOrderModel(false), { ...paid, FlagSPD: true }).toDto()).toMatchObject({ flagSPD: true, email: 'a@b.ru' });
  });

  it('reads a claim with its kind, its flags and a single partner', () => {
    const order = new DealpassContrOrderModel(false);
    const { isUrgent, ...parts } = { isUrgent: 'true', dpNum1: '24030017', dpNum2: '2998', dpNum3: '0000', dpNum4: '2', dpNum5: '1' };
    // The order starts as an ordinary contract, and dpDocType 1 has to turn it into the other
    // kind. The text 'true' becomes a boolean, export '1' reads as false, the five parts are
    // joined by slashes, and a lone partner object becomes a list of one.
    order.fromDto({ dpDocType: 1, conCurrenceCode: '978', isUrgent, export: '1', nonresidentList: { nonresidentName: 'A' }, ...parts });
    expect(order).toMatchObject({ IsOther: true, Currency: 'EUR', IsUrgent: true, Export: false, DpNum: '24030017/2998/0000/2/1' });
    expect(order.Title).toBe('Заявление на постановку контракта на учет');
    expect(order.NonResidentList).toHaveLength(1);
  });

  it('omits the interest of a repayment without any', () => {
    const line = Object.assign(new PaymentReturnModel(), {
      PayDebtDate: new Date(2026, 0, 2),
      PayDebtAmount: 5,
      PayPercAmount: 0,
      SpecConditions: '',
    });
    // toEqual ignores keys that hold undefined, so the interest may be absent or undefined, but a
    // 0 would fail. Empty conditions are still sent.
    expect(line.toDto()).toEqual({ payDebtDate: '2026-01-02', payDebtAmount: 5, specConditions: '' });
  });
});

// The plain removal has a NewResidentName that must not be sent, because RemoveToResident isn't
// set. The extension and both removals still send an empty groundDocNumber, while isEgrulUpdate is
// expected, as text, only where nothing is removed.
it.each([
  [
    'a change by documents',
    { GroundDocNumber: '5', GroundDocDate: new Date(2026, 0, 2) },
    { isEgrulUpdate: 'false', groundDocNumber: '5', groundDocDate: '2026-01-02' },
  ],
  ['an extension', { NewDate: new Date(2027, 0, 2) }, { isEgrulUpdate: 'false', newDate: '2027-01-02', groundDocNumber: '' }],
  ['a removal', { IsRemove: true, GroundCode: '6.1.2', NewResidentName: 'A' }, { groundCode: '6.1.2', groundDocNumber: '' }],
  [
    'a removal to another resident',
    { IsRemove: true, RemoveToResident: true, GroundCode: '6.1.3', NewResidentInn: '7' },
    { groundCode: '6.1.3', newResidentInn: '7', groundDocNumber: '' },
  ],
])('sends only the fields that belong to %s', (_, fields, expected) => {
  const order = Object.assign(new DealpassChangeOrderModel(), { DpNum: number, ApplicationType: '2' }, fields);
  expect(order.toDto()).toEqual({ dpNum: number, applicationType: '2', ignoreWarnings: false, ...expected });
});

describe('a contract', () => {
  // Returns just the enabled actions in their order, which toEqual in the table below compares
  // too.
  const actionsOf = (dto: object, lockVBK = true, documents: string[] = []) => {
    const contract = new DealPassModel({ id: 1, ...dto });
    contract.setAllDocuments(documents);
    return new ContractViewModel(contract, lockVBK).Actions.filter(({ Disabled }) => !Disabled).map(({ Action }) => Action);
  };
  const registered = ['currency-request', 'pay', 'curr', 'conf', 'change', 'arbitrary-doc', 'spd-request', 'remove'];

  // A contract without isOpened counts as archived. Without a number just the arbitrary document
  // remains, open or not; an end date also takes away the removal.
  it.each([
    ['open and registered', { dpNum: number, isOpened: true }, registered],
    ['open without a number', { isOpened: true }, ['arbitrary-doc']],
    ['archived', { dpNum: number }, ['currency-request', 'change', 'remove']],
    ['archived without a number', {}, ['arbitrary-doc']],
    ['taken off the record', { dpNum: number, contrEndDate: '2026-01-02' }, ['currency-request', 'change']],
  ])('that is %s offers the right actions', (_, dto, expected) => expect(actionsOf(dto)).toEqual(expected));

  it('offers its documents once there are any', () => {
    // Differs from the table above in two arguments: lockVBK is false and there is a document.
    // With neither, the expected lists hold no 'load-docs'.
    expect(actionsOf({ dpNum: number, isOpened: true }, false, ['5'])).toContain('load-docs');
  });

  // The amount is '5' in each row, so the sign comes from the type alone: '2' turns it into -5.
  // The unknown type 'x' keeps the plus but has no title.
  it.each([
    ['1', 5, true, 'Зачисление'],
    ['2', -5, false, 'Списание'],
    ['0', 5, false, 'Аккредитив'],
    ['x', 5, true, ''],
  ])('shows a payment of type %s as %s', (paymentType, amount, hasPlus, title) => {
    const payment = new PaymentDealPassModel({ paymentType, contractAmount: '5' });
    expect([payment.ContractAmount, payment.ShowPlus, payment.TypeTitle]).toEqual([amount, hasPlus, title]);
  });
});

describe('an order on a transit account', () => {
  it('is the same after it was sent to the bank and read again', () => {
    const order = Object.assign(new TransitPayDocModel(), {
      ParentId: '7',
      TransAccId: '1',
      AmountSellCurr: 5,
      TransferRurAnotherBank: true,
      ContrDate: new Date(2026, 0, 2),
      PrimeActiveTime: 60,
    });
    const back = new TransitPayDocModel();
    back.fromDto({ ...order.toDto(), docType: DocumentTypes.doc_transit_pay_doc });
    expect(back).toMatchObject({
      ParentId: '7',
      AmountSellCurr: 5,
      TransferRurAnotherBank: true,
      PrimeActiveTime: 60,
    });
    // Compared by day, so the time of day may change on the way.
    expect(dayjs(back.ContrDate).isSame(order.ContrDate, 'day')).toBe(true);
  });

  it('can only be signed while its rate is valid', () => {
    const order = new TransitPayDocModel();
    expect(order.CanSignWhithoutEdit).toBe(true);
    // The send time is long past, so the active time of 60 has run out whenever the test runs and
    // no fixed clock is needed.
    order.fromDto({ primeSendTime: '2024-03-01T12:00:00', primeActiveTime: 60 });
    expect(order.CanSignWhithoutEdit).toBe(false);
  });
});

it('a letter about an aggregator can be read back completely', () => {
  // The colon in the name and the line break in the subject are the hard cases, as the letter is
  // made of labels followed by a colon. The empty number and amount travel as 'БН' and 'БС' and
  // must come back as empty strings.
  const contract = {
    CounterpartyName: 'ORIENT: MARKET',
    CorrCountry: 'Сингапур',
    ContractNumber: '',
    ContractDate: new Date(2026, 0, 2),
    ContractCurr: 'USD',
    IsContractAmount: true,
    ContractAmount: '',
    ContractDateEnd: new Date(2027, 0, 2),
    ContractPeriod: '30 дней',
    ContractSubject: 'Перевозка\nи хранение',
  };
  const text = writeLetterText('ООО «Ветер»', '7701', contract);
  expect(text).toContain('Номер контракта: БН\n');
  expect(text).toContain('Общая сумма контракта: БС\n');
  expect(readLetterText(text)).toEqual(contract);
  // A letter with a single line is still readable; the absent subject becomes an empty string.
  expect(readLetterText('Страна контрагента: Китай')).toMatchObject({ CorrCountry: 'Китай', ContractSubject: '' });
});

it('the signer of a certificate reads its amounts, and what it corrects', () => {
  const line = { docNumber: '7', docDate: '2026-05-10', docCode: '02_3', currCode1: '840', amountCurrency1: '1500.5' };
  // Hides the test framework's describe inside this test. Rows without a value are dropped, so the
  // expected list names only the filled ones.
  const describe = (more = {}) => new DocumentConfModel({ ...line, ...more }).describe().filter(([, value]) => value);
  expect(describe()).toEqual([
    ['Подтверждающий документ', '№ 7 от 10.05.2026'],
    ['Код вида документа', '02_3'],
    ['Сумма в валюте документа', expect.stringMatching(/^1\s500,50/)],
  ]);
  const corrected = describe({ fcorrection: 'true', num: '3', correctDocdate: '2026-04-01', currCode2: '156', amountCurrency2: '10' });
  expect(corrected).toContainEqual(['Корректировка', '№ 3 от 01.04.2026']);
  // The amount in the contract's currency has to be the last filled row, after the correction.
  expect(corrected.at(-1)).toEqual(['Сумма в валюте контракта', expect.stringMatching(/^10,00/)]);
});
