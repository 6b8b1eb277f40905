import { BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ContractInqConfFormViewModel } from './certificate/contract-inq-conf-form.view-model';
import { DocumentConfModel, DocumentInqConfModel } from './certificate/document-inq-conf.model';
import { ContractChangeFormViewModel } from './change/contract-change-form.view-model';
import { DealpassChangeOrderModel } from './change/dealpass-change-order.model';
import { ContractOperationsListViewModel } from './contracts/contract-operations-list.view-model';
import { DealPassModel } from './contracts/deal-pass.model';
import { PaymentDealPassModel } from './contracts/payment-deal-pass.model';
import { ConfDocListViewModel } from './declarations/conf-doc-list.view-model';
import { ConfDocModel } from './declarations/conf-doc.model';
import { EntitledPersonModel } from './entitled-person.model';
import { ContractInqCurrFormViewModel } from './operations/contract-inq-curr-form.view-model';
import { DocumentInqCurrModel } from './operations/document-inq-curr.model';
import { CurrencyNoticeModel } from './receipts/currency-notice.model';
import { TransitPayDocModel } from './transit/transit-pay-doc.model';
import { DealpassContrOrderModel } from './registration/dealpass-contr-order.model';
import { ContractCreateFormViewModel } from './registration/contract-create-form.view-model';
import { NonresidentFormViewModel } from './registration/nonresident-form.view-model';
import { TransitActions, TransitPayPrimeFormViewModel } from './transit/transit-pay-prime-form.view-model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';

const number = '240300172998000021';
const contracts = DealPassModel.prepareData([
  { id: '1', dpNum: number, corrName: 'SHENZHEN', isOpened: true },
  { id: '2', corrName: 'BEZ NOMERA', isOpened: true },
]);
const countries = [
  new DictionaryBaseModel({ code: '156', caption: 'Китай' }),
  new DictionaryBaseModel({ code: '578', caption: 'Норвегия' }),
];
const currencies = [
  new DictionaryBaseModel({ code: '840', isoCode: 'USD', caption: 'Доллар', cbRate: '80' }),
  new DictionaryBaseModel({ code: '156', isoCode: 'CNY', caption: 'Юань', cbRate: '11.5' }),
];
const anna = new EntitledPersonModel({ id: '5', fio: 'Кравцова Анна', phone: '+7 (916) 123-45-67', position: 'Директор', fax: '12' });
const account = (id: string, currency: string) => new AccountModel({ id, number: `4070281050000000${id}`, currency, type: '0' } as never);

/** The visible fields with errors. */
const wrong = (form: { Controls: { Name: string; Control: { invalid: boolean } }[] }) =>
  form.Controls.filter(({ Control }) => Control.invalid).map(({ Name }) => Name);

describe('the registration of a contract', () => {
  const shenzhen = new BeneficiaryModel({ id: 9, fullname: 'SHENZHEN', countryCode: '156', iban: '400', bankSwift: 'ICBK' });
  const create = (isCredit = false, isOther = false, persons = [anna]) => {
    const form = new ContractCreateFormViewModel(isCredit, isOther);
    form.initialize(
      [account('1', 'RUB')],
      persons,
      countries,
      currencies,
      [shenzhen],
      new DocSettings([{ name: 'limitAmount', value: '3000' }]),
    );
    return form;
  };

  it('requires the fields for the kind of contract, and keeps those of the other kind', () => {
    const form = create();
    expect(wrong(form)).toEqual(expect.arrayContaining(['ContractNumber', 'ContractCurrCode', 'ContractAmount', 'Files']));
    form.setFormValue('ContractAmount', 100);
    form.setOther(true);
    expect(wrong(form)).toEqual(['Employee', 'Phone', 'PsNumber', 'ContractNumber', 'ContractDate', 'Files']);
    expect(form.toModel().toDto()).toMatchObject({ dpDocType: 1 });
    form.setOther(false);
    expect(form.toModel().ContractAmount).toBe(100);
    expect(form.Form.get('NonResidentList')?.invalid).toBe(true);
  });

  it.each([true, false])('keeps the paid services only when the claim is changed, not copied (%s)', (editMode) => {
    const paid = { isUrgent: true, flagSPD: true, email: 'a@b.ru', commissionAccountId: '1' };
    const nonresidentList = [{ nonresidentName: 'SHENZHEN', countryCode: '156', isAffilated: true, id: 9 }];
    const order = new DealpassContrOrderModel(false);
    order.fromDto({ id: '3', dpDocType: 0, ...paid, nonresidentList });
    const form = create();
    form.fromModel(order, editMode);
    expect(form.toModel().toDto()).toEqual(expect.objectContaining({ nonresidentList, ...(editMode && paid) }));
    expect(form.toModel().IsUrgent).toBe(editMode);
  });

  it('calculates the amount in rubles', () => {
    const form = create();
    form.setFormValue('ContractCurrCode', '840');
    form.setFormValue('ContractAmount', 25.5);
    expect([form.ContractAmountRub, form.LimitAmount]).toEqual([2040, 3000]);
    form.setFormValue('IsContractAmount', true);
    expect([form.ContractAmountRub, wrong(form).includes('IsApproveContractAmount')]).toEqual([0, true]);
  });

  it('compares the schedule with the dates of the agreement', () => {
    const form = create(true);
    form.setFormValue('FlagPayReturn', true);
    const [line] = form.PaymentReturnList;
    line.setFormValue('PayDebtDate', new Date(2026, 0, 1));
    expect(line.ControlsMap.PayDebtDate.Control.errors).toBeNull();
    form.setFormValue('ContractDate', new Date(2026, 0, 2));
    expect(line.ControlsMap.PayDebtDate.Control.errors).toEqual({ error: { message: 'дата не может быть ранее 02.01.2026' } });
    form.removePaymentLineForm(0);
    expect(form.PaymentReturnList).toHaveLength(1);
    form.setFormValue('FlagPayReturn', false);
    expect([form.Form.get('PaymentReturnList')?.disabled, form.toModel().PaymentReturnList]).toEqual([true, []]);
  });

  it('keeps the saved data of partners and contact persons', () => {
    const form = create();
    const [partner] = form.NonResidentList;
    partner.setFormValue('NonresidentName', 'SHENZHEN');
    expect(partner.toModel()).toMatchObject({ CountryCode: '156', Id: 9 });
    expect(partner.toRecord()).toMatchObject({ id: 9, fullname: 'SHENZHEN', iban: '400', bankSwift: 'ICBK' });
    form.setFormValue('Employee', 'Кравцова Анна');
    expect(form.getFormValue('Phone')).toBe('79161234567');
    form.setFormValue('Employee', 'Кравцова Анна Сергеевна');
    expect(form.Executor.getSelectedPerson()).toMatchObject({ id: '5', fio: 'Кравцова Анна Сергеевна', position: 'Директор', fax: '12' });
    form.setFormValue('Phone', '79990000000');
    form.setFormValue('Employee', 'Новиков Пётр');
    expect(form.getFormValue('Phone')).toBe('79990000000');
    expect(form.Executor.getSelectedPerson()).toEqual({ fio: 'Новиков Пётр', phone: '79990000000' });
    form.setFormValue('Employee', 'Кравцова Анна');
    form.setFormValue('Employee', 'Кравцова Аннабель');
    expect(form.Executor.getSelectedPerson().id).toBeUndefined();
  });

  it('treats a partner with the same name in another country as another one', () => {
    const partner = (id: number, countryCode: string) => new BeneficiaryModel({ id, fullname: 'ACME', countryCode, iban: `IBAN${id}` });
    const line = new NonresidentFormViewModel(countries, [partner(1, '156'), partner(2, '578')]);
    line.initialize();
    line.setFormValue('NonresidentName', 'ACME');
    const recordIn = (country: string) => {
      line.setFormValue('CountryCode', country);
      const { iban, id } = line.toRecord();
      return [id, iban, line.toModel().Id];
    };
    expect(['156', '578', '840'].map(recordIn)).toEqual([
      [1, 'IBAN1', 1],
      [2, 'IBAN2', 2],
      [undefined, undefined, undefined],
    ]);
  });

  it('keeps a country that the user has chosen, and replaces one that came with the former name', () => {
    const line = new NonresidentFormViewModel(countries, [new BeneficiaryModel({ id: 1, fullname: 'ACME', countryCode: '156' })]);
    line.initialize();
    const countryOf = (name: string) => {
      line.setFormValue('NonresidentName', name);
      return line.getFormValue('CountryCode');
    };
    expect([countryOf('ACME'), countryOf('ACME LTD'), countryOf('ACME')]).toEqual(['156', null, '156']);
    line.setFormValue('CountryCode', '578');
    expect([countryOf('ACME LTD'), countryOf('ACME'), line.toModel().Id]).toEqual(['578', '578', undefined]);
    const [saved] = line.getControl<AutocompleteInputFormControlViewModel>('NonresidentName')!.items;
    saved.Selected = true;
    expect([countryOf('ACM'), countryOf('ACME')]).toEqual(['578', '578']);
    saved.Selected = true;
    line.getControl('NonresidentName')!.Control.setValue('ACME');
    expect([line.getFormValue('CountryCode'), line.toModel().Id]).toEqual(['156', 1]);
  });

  it('doesn’t make the extension of a contact person a part of the number', () => {
    const phone = '+7 495 123-45-67 доб. 12';
    expect(new EntitledPersonModel({ fio: 'Кравцова Анна', phone }).Phone).toBe(phone);
  });

  it('only changes the phone of the contact person whom the claim names', () => {
    const other = new EntitledPersonModel({ id: '6', fio: 'Кравцова Анна', phone: '+7 (916) 000-00-00' });
    const form = create(false, false, [anna, other]);
    const order = Object.assign(new DealpassContrOrderModel(false), { Employee: 'Кравцова Анна' });
    const idFor = (phone: string) => {
      form.fromModel(Object.assign(order, { Phone: phone }));
      return form.Executor.getSelectedPerson().id;
    };
    expect(['79160000000', '79161234567', '79999999999'].map(idFor)).toEqual(['6', '5', undefined]);
  });
});

describe('the certificate of supporting documents', () => {
  const entries = {
    ConfDocTypes: [
      { code: '01_3', description: '' },
      { code: '02_4', description: '' },
    ],
    DeliveryTypes: [{ code: '2', description: '' }],
  };
  const declaration = new ConfDocModel({
    id: '8',
    dpNum: '24030017/2998/0000/2/1',
    docNumber: '100',
    docDate: '2026-01-02',
    docCode: '01_3',
    currIsoCode: '156',
    amount: 7,
  });
  const create = (contractId?: string, gtdConfDoc?: ConfDocModel, isCorrection = false) => {
    const form = new ContractInqConfFormViewModel(contractId, gtdConfDoc?.Id, isCorrection);
    form.initialize({ products: [account('1', 'RUB')], contracts, gtdConfDoc, entries, countries, currencies, employees: [anna] });
    return form;
  };

  it.each([
    ['a contract', '1', undefined, number, true],
    ['a declaration', undefined, declaration, number, true],
    ['nothing', undefined, undefined, null, false],
  ])('started from %s has its contract chosen', (_, id, paper, expected, isFixed) => {
    const { PsNumber } = create(id, paper).ControlsMap;
    expect([PsNumber.CurrentValue, PsNumber.Readonly]).toEqual([expected, isFixed]);
  });

  it('doesn’t let the user change the data from the customs', () => {
    const [{ ControlsMap: line }] = create(undefined, declaration).ConfDocs;
    expect([line.DocNumber, line.AmountCurrency1, line.CountryCode, line.CurrCode1].map(({ Readonly }) => Readonly)).toEqual([
      true,
      true,
      false,
      false,
    ]);
    expect([line.AmountCurrency1.CurrentValue, line.CurrCode1.CurrentValue]).toEqual([7, '156']);
  });

  it('requires the expected date of a deferred payment', () => {
    const [line] = create('1').ConfDocs;
    const isAsked = () => line.ControlsMap.ExpectDate.IsRequired;
    line.setFormValue('Fdelivery', '2');
    line.setFormValue('DocCode', '02_4');
    expect(isAsked()).toBe(false);
    line.setFormValue('DocCode', '01_3');
    expect(isAsked()).toBe(true);
  });

  it('corrects an earlier one line by line, and drops a second amount without a currency', () => {
    const stored = Object.assign(new DocumentInqConfModel(), {
      Id: '3',
      PsNumber: number,
      ConfDocs: [new DocumentConfModel({ id: '4', docNumber: '1', currCode1: '840', amountCurrency1: 5, amountCurrency2: 6 })],
    });
    const form = create('1', undefined, true);
    form.fromModel(stored);
    const [line] = form.toModel().ConfDocs;
    expect(line).toMatchObject({ Id: undefined, DocNumber: '1', Fcorrection: true, CurrCode1: '840' });
    expect(line.AmountCurrency2).toBeUndefined();
    form.removeLineForm(0);
    expect(form.ConfDocs).toHaveLength(1);
  });
});

describe('the information on currency operations', () => {
  const create = (contractId?: string, receipt?: CurrencyNoticeModel, correct?: boolean) => {
    const form = new ContractInqCurrFormViewModel(contractId, receipt?.Id, correct);
    const operCodes = ['11100', '11200'].map((code) => new DictionaryBaseModel({ code, caption: code }));
    const accounts = [account('1', 'RUB')];
    form.initialize({
      dealPasses: contracts,
      operCodes,
      currencies,
      countries,
      employees: [anna],
      accounts,
      feeAccounts: accounts,
      receipt,
    });
    return form;
  };

  it('is filled from a receipt', () => {
    const receipt = new CurrencyNoticeModel(DocumentTypes.transfer_to_transit);
    receipt.fromDto({ id: '6', docNumber: '44', receiptDate: '2026-01-02', currCode: '840', amount: '12.5', psNumber: number });
    expect(create(undefined, receipt).toModel().DealOperations).toMatchObject([
      { DocNumber: '44', PayDirection: 1, PayCurrCode: 'USD', Amount: 12.5, PsNumber: number, DealMode: '1' },
    ]);
  });

  it('requires the expected date of an advance payment under a registered contract', () => {
    const [line] = create('1').CurrDocs;
    const { ExpectDate } = line.ControlsMap;
    expect(ExpectDate.Disabled).toBe(true);
    line.setFormValue('OperCode', '11100');
    expect([line.IsExpectDate, ExpectDate.Disabled, ExpectDate.IsRequired]).toEqual([true, false, true]);
    line.setFormValue('DealMode', true);
    expect([line.getFormValue('DealPass'), line.ControlsMap.ExpectDate.IsRequired, line.IsExpectDate]).toEqual([null, false, true]);
    const model = line.toModel();
    expect([model.DealMode, model.PsNumber]).toEqual(['2', undefined]);
  });

  it.each([
    ['changed', true, undefined, [true, '7', '3']],
    ['changed, as the page says, into no correction', true, false, [false, undefined, undefined]],
    ['copied', false, undefined, [false, undefined, undefined]],
  ])('that corrects an earlier one can be %s', (_, editMode, correct, expected) => {
    const stored = new DocumentInqCurrModel();
    stored.fromDto({
      id: '9',
      correctFlag: 'true',
      correctNumber: '7',
      dealOperations: { numberLine: '3', docNumber: '1', psNumber: number },
    });
    const form = create(undefined, undefined, correct);
    form.fromModel(stored, editMode);
    const { CorrectFlag, CorrectNumber, DealOperations } = form.toModel();
    expect([CorrectFlag, CorrectNumber, DealOperations[0].NumberLine]).toEqual(expected);
  });
});

describe('the claim to change a contract', () => {
  it('requires the fields for the chosen ground', () => {
    const form = new ContractChangeFormViewModel();
    form.initialize(contracts[0]);
    expect(wrong(form)).toEqual(['ChangeType']);
    form.setFormValue('ChangeType', '1');
    expect(wrong(form)).toEqual(['GroundDocNumber', 'GroundDocDate']);
    form.setFormValue('GroundDocNumber', '5');
    form.setFormValue('ChangeType', '3');
    expect([wrong(form), form.toModel().toDto()]).toEqual([[], expect.objectContaining({ isEgrulUpdate: 'true', groundDocNumber: '' })]);
  });

  it('can only prolong a contract', () => {
    const form = new ContractChangeFormViewModel();
    form.Contracts = DealPassModel.prepareData([{ id: '1', dpNum: number, closeDate: '2027-01-31' }]);
    form.initialize(contracts[0]);
    form.setFormValue('ChangeType', '2');
    form.setFormValue('NewDate', new Date(2027, 0, 31));
    expect(form.ControlsMap.NewDate.Control.errors).toMatchObject({ closedDay: { message: 'дата не может быть ранее 01.02.2027' } });
    form.setFormValue('NewDate', new Date(2027, 1, 1));
    expect(form.Form.valid).toBe(true);
  });

  it('opens a stored deregistration with the new resident', () => {
    const form = new ContractChangeFormViewModel();
    form.CloseGrounds = [{ code: '6.1.3', name: 'Резидент' }];
    form.initialize();
    form.fromModel(new DealpassChangeOrderModel({ id: '1', dpNum: number, groundCode: '6.1.3', newResidentName: 'ООО «Юг»' }), true);
    expect([form.IsRemove, form.RemoveToResident]).toEqual([true, true]);
    expect(form.toModel().toDto()).toMatchObject({ dpNum: number, applicationType: '3', newResidentName: 'ООО «Юг»' });
  });

  it('asks for the KPP of a new resident unless it is a sole proprietor', () => {
    const form = new ContractChangeFormViewModel();
    form.initialize(contracts[0], true);
    form.setFormValue('GroundCode', '6.1.3');
    expect(wrong(form)).toContain('NewResidentKpp');
    form.setFormValue('NewResidentKpp', '773601001');
    form.setFormValue('NewResidentInn', '772345678905');
    expect([wrong(form), form.toModel().NewResidentKpp]).toEqual([expect.not.arrayContaining(['NewResidentKpp']), undefined]);
  });
});

describe('the order on a transit account', () => {
  const create = (amount = 2500.7, percent = '70') => {
    const form = new TransitPayPrimeFormViewModel('6', 'На свой счет');
    form.initialize({
      transit: { Id: '6', Amount: amount, PsNumber: number },
      transitAcc: account('3', 'USD'),
      accounts: [account('1', 'RUB'), account('2', 'USD')],
      contracts,
      operCodes: [new DictionaryBaseModel({ code: '20200', caption: '' })],
      urgentTypes: [],
      settings: new DocSettings([{ name: 'AMOUNT_SELL_PERC', value: percent }]),
    });
    form.setFormValue('OperCode', '20200');
    return form;
  };

  it('transfers the whole credit in its currency', () => {
    const form = create();
    expect([form.Form.valid, form.ValiForSubmit, form.AllowRateRequest]).toEqual([true, true, false]);
    expect(form.toModel()).toMatchObject({ ParentId: '6', AccCreditId: '2', AmountCredit: 2500.7, AmountSellCurr: undefined });
  });

  it('doesn’t add the notice’s contract again after the user has removed it', () => {
    const order = Object.assign(new TransitPayDocModel(), { Id: '1', AccCreditId: '2', OperCode: '20200', Employee: 'Анна' });
    const form = create();
    expect(form.toModel().DpNum).toBe(number);
    form.fromModel(order, true);
    expect(form.toModel()).toMatchObject({ DpNum: undefined, Employee: 'Анна' });
  });

  it('sells at a valid rate, at least the mandatory part, and exactly to the cent', () => {
    const form = create();
    form.setFormValue('SellAction', TransitActions.Sell);
    const order = { AmountSellCurr: 2500.7 };
    expect([form.getAmountSellValue(order), form.getAmountSellOverValue(order)]).toEqual(['1750.49', '750.21']);
    expect([form.AllowRateRequest, form.ValiForSubmit]).toEqual([true, false]);
    form.setFormValue('AmountSellCurr', 1750);
    expect([form.Form.valid, form.getAmountSellValue({ AmountSellCurr: 1750 })]).toEqual([false, '0']);
    form.setFormValue('AmountSellCurr', 2501);
    expect(form.Form.valid).toBe(false);
  });

  it('is locked while the rate is requested, and needs a new rate after each change', () => {
    const form = create();
    const asked: unknown[] = [];
    form.setFormValue('SellAction', TransitActions.Sell);
    form.Quote.RateExchange$.subscribe((request) => request && asked.push(request));
    form.refreshRate();
    form.refreshRate();
    expect(asked).toEqual([expect.objectContaining({ type: '0', accId: '3', sellCurrency: 'USD', buyCurrency: 'RUB', amount: 2500.7 })]);
    expect(form.ControlsMap.AmountSellCurr.Readonly).toBe(true);
    form.setRate(
      Object.assign(
        { IsError: false, Message: '', IsDirect: false },
        { Price: 80, Amount: 200_056, CorrectedActiveTime: 60, RateId: 'r' },
      ) as never,
    );
    expect([form.ValiForSubmit, form.ControlsMap.AmountSellCurr.Readonly]).toEqual([true, false]);
    expect(form.toModel()).toMatchObject({
      RequestRate: 80,
      AmountRub: 200_056,
      RateId: 'r',
      RecvRurAccId: '1',
      TransferRurAnotherBank: false,
    });
    form.setFormValue('AmountSellCurr', 2000);
    expect(form.ValiForSubmit).toBe(false);
    form.unsubscribeFromChanges();
  });
});

it('the declarations are filtered by all criteria, and shown again after a reset', () => {
  const list = new ConfDocListViewModel();
  const shown = () => list.VisibleItems.map(({ Id }) => Id);
  list.initialize([
    new ConfDocModel({ id: 1, docNumber: '100', docCode: '01_3', docDate: '2026-01-02', dpNum: 'A' }),
    new ConfDocModel({ id: 2, docNumber: '200', docCode: '02_3', acceptDate: '2026-02-02', dpNum: 'B' }),
  ]);
  expect([shown(), list.isResetFilterButton]).toEqual([[2, 1], false]);
  list.ConfDocFilterModel.setFormValue('DocType', '01');
  list.SearchModel.fromModel('200');
  list.filtering();
  expect([shown(), list.NoResults, list.isResetFilterButton]).toEqual([[], true, true]);
  list.resetFilter();
  expect([shown(), list.NoResults, list.isResetFilterButton]).toEqual([[2, 1], false, false]);
  list.unsubscribeFromChanges();
});

it('the payments under a contract disappear when the bank no longer lists them', () => {
  const list = new ContractOperationsListViewModel();
  const payment = new PaymentDealPassModel({ docNumber: '100' });
  const shown = (payments: PaymentDealPassModel[], search: string) => {
    list.initialize(payments);
    list.search(search);
    return [list.VisibleItems.length, list.NoResults];
  };
  expect([shown([payment], '1'), shown([payment], '2'), shown([payment], ''), shown([], '')]).toEqual([
    [1, false],
    [0, true],
    [1, false],
    [0, false],
  ]);
  list.unsubscribeFromChanges();
});
