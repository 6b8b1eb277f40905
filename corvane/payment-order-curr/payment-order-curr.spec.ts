/*
 * Checks the payment form from the outside: each test sets fields as a user or a loaded document
 * would, then reads the fields, the validity or the data to be sent. Most of the tests share a
 * form that is built anew before each of them from a small fixed set of accounts, contracts,
 * payees and dictionaries; those that need other data build their own. Expected dates are counted
 * from the bank's today, so the results don't depend on the day of the run. Several tests send a
 * payment and read it into a second form, which shows that nothing gets lost on the way.
 */
import dayjs from 'dayjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { ExchangeRatePrimeItemModel } from 'corvane/currency-exchange/rates/currency-pair-rate-prime.model';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { offerBanks } from 'corvane/contragent/bank-search';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { DocumentPaymentOrderCurrModel } from './document-payment-order-curr.model';
import { PaymentOrderCurrFormData, PaymentOrderCurrViewModel } from './form/payment-order-curr.view-model';
import { isSameCompany } from './form/same-company';
import { UniqueContractNumberDto } from './payment-order-curr.dto';
import { UniqueContractNumberModel } from './unique-contract-number.model';

/**
 * The code doubles as the caption, unless the extra data brings another one.
 */
const item = (code: string, more: object = {}) => new DictionaryBaseModel({ code, caption: code, ...more });
/**
 * Each account holds 5000, the figure behind the later checks of cover and of the rest for
 * charges. The cast lets the incomplete data through the type check.
 */
const account = (id: string, currency: string) => new AccountModel({ id, currency, number: `40702${id}`, balance: '5000' } as never);
/**
 * Negative offsets give past days, and 0 gives the bank's current day.
 */
const day = (offset: number) => dayjs(getBankToday()).add(offset, 'day').toDate();

/**
 * The given data is spread last, so a test replaces just the parts it is about.
 */
function createForm(more: Partial<PaymentOrderCurrFormData> = {}): PaymentOrderCurrViewModel {
  const form = new PaymentOrderCurrViewModel();
  const products = [account('1', 'RUB'), account('2', 'USD'), account('3', 'CNY')];
  // Of the codes offered, only 11100 is in the setting for the expected date. The contracts cover
  // the edges: one ends today, one ended yesterday, one has no number, and one has no closing
  // date.
  form.initialize(products, {
    docSettings: new DocSettings([{ name: 'OperCodesDateControl', value: '11100, 21100' }]),
    operCodeItem: ['11100', '11200', '80150'].map((code) => item(code)),
    dealPass: [
      { ContractId: 'today', DpNum: '240300172998000021', ContractCloseDate: day(0) },
      { ContractId: 'over', DpNum: '220900312998000021', ContractCloseDate: day(-1) },
      { ContractId: 'small', ContractCloseDate: day(9) },
      { ContractId: 'endless', DpNum: '1' },
    ],
    chargeProducts: products,
    organizationInfo: Object.assign(new OrganizationInfoModel(), { INN: '7707083893', IntName: 'Severnyj veter' }),
    commissionTypes: ['OUR', 'BEN', 'OUR_G'].map((code) => item(code)),
    beneficiaries: [new BeneficiaryModel({ id: 7, fullname: 'Lamps Ltd', iban: 'CN1', bankSwift: 'BKCHCNBJ', countryCode: '156' })],
    descriptions: [],
    countries: [item('156', { intName: 'CHINA' }), item('643', { intName: 'RUSSIA' })],
    payerInfo: { name: 'Severnyj veter', address: 'Lyusinovskaya 36', place: 'Moscow' },
    ...more,
  });
  return form;
}

describe('a payment in a foreign currency', () => {
  let form: PaymentOrderCurrViewModel;
  // A function, as the list of charges changes with the account and has to be read again after
  // each step.
  const chargesTypes = () => form.getControl<SelectFormControlViewModel>('ChargesType')?.ListItems.map(({ Value }) => Value);

  beforeEach(() => (form = createForm()));
  // Ends the form's subscriptions, so none of them reacts during the next test.
  afterEach(() => form.unsubscribeFromChanges());

  it('offers only accounts in a foreign currency, and guarantees the whole amount only in dollars', () => {
    expect(form.SrcProducts.map(({ Id }) => Id)).toEqual(['2', '3']);
    // The dollar account goes first, so the next account has to take the guaranteed kind of
    // charges away again.
    form.setAccId('2');
    expect(chargesTypes()).toEqual(['OUR', 'BEN', 'OUR_G']);
    form.setAccId('3');
    expect(chargesTypes()).toEqual(['OUR', 'BEN']);
  });

  // The guaranteed kind puts its mark in front of the words, even if there are none. The other
  // kinds remove it wherever it stands, and the blanks on both sides stay, hence two of them
  // between BEFORE and AFTER. Only the last row, where the payee bears the charges, needs no
  // account for them.
  it.each([
    ['PAY FAST', 'OUR_G', '/OUROUR/PAY FAST', true],
    ['', 'OUR_G', '/OUROUR/', true],
    ['BEFORE /OUROUR/ AFTER', 'OUR', 'BEFORE  AFTER', true],
    ['/OUROUR/PAY FAST', 'BEN', 'PAY FAST', false],
  ])('turns the words "%s" with the charges %s into "%s"', (text, type, expected, needsAccount) => {
    // The words must be there before the kind is checked, as that check rewrites them.
    form.setFormValue('AdditionalInfo', text);
    form.checkChargesType(type);
    expect([form.getFormValue('AdditionalInfo'), form.getControl('ChargesAccId')?.IsRequired]).toEqual([expected, needsAccount]);
  });

  it('fills in the bank of a saved payee, and sends its code after a search by name, too', () => {
    form.setBeneficiary(form.beneficiaries[0]);
    // The name turns into capitals, and the country code 156 is shown as the name from the
    // dictionary.
    expect([form.getFormValue('CorrFullname'), form.getFormValue('CorrCountryCode')]).toEqual(['LAMPS LTD', 'CHINA']);
    expect(form.CorrBankSwiftControl.Control.valid).toBe(true);
    form.chooseBank('CorrBankSwift', 'BKCHCNBJ', 'BANK OF CHINA');
    form.SearchSwiftType = 'name';
    // The kind of search is changed first, then the field follows: it shows the name and a new
    // label, while the model still sends the code.
    form.toggleSwiftType(form.CorrBankSwiftControl, 'SWIFT', 'Название');
    expect([form.getFormValue('CorrBankSwift'), form.CorrBankSwiftControl.Label]).toEqual(['BANK OF CHINA', 'Название']);
    expect(form.toModel()).toMatchObject({ CorrBankSwift: 'BKCHCNBJ', CorrBankName: 'BANK OF CHINA', CorrCountryCode: '156' });
  });

  it('sends the code of the chosen bank when two have the same name', () => {
    const bank = form.CorrBankSwiftControl;
    form.SearchSwiftType = 'name';
    // Both items have the same value and text, so just the description, which holds the code,
    // tells them apart.
    const items = ['BKCHCNBJ', 'PCBCCNBJ'].map((swift) => new SelectItemModel('BANK OF CHINA', 'BANK OF CHINA', swift));
    offerBanks(bank, items);
    bank.itemSelectedEvent(items[1]);
    // Sets the name that both banks share. The model must still remember which item was selected
    // before.
    bank.setValue('BANK OF CHINA');
    expect(form.toModel().CorrBankSwift).toBe('PCBCCNBJ');
    form.SearchSwiftType = 'swift';
    form.toggleSwiftType(bank, 'SWIFT', 'Название');
    // Switching back to codes shows the code of the selected bank, not the first one with that
    // name.
    expect(bank.getValue()).toBe('PCBCCNBJ');
  });

  it('asks which account is right when that of the chosen payee has been corrected', () => {
    const [payee] = form.beneficiaries;
    // Offers a copy of the same payee with another account, as a list read again after a
    // correction would.
    const correct = (iban: string) => form.offerBeneficiaries([Object.assign(new BeneficiaryModel(), payee, { Iban: iban })]);
    // Gives the account in the field and whether it is free of the error that asks about the
    // correction.
    const read = () => [form.getFormValue('CorrAccNumber'), !form.ControlsMap.CorrAccNumber.Control.errors?.['correction']];
    form.setBeneficiary(payee);
    // A difference in capitals alone isn't a correction, so no question is asked.
    correct('cn1');
    expect(read()).toEqual(['CN1', true]);
    // The field keeps CN1 and becomes invalid until the user decides; taking the correction then
    // puts CN2 in and removes the error.
    correct('CN2');
    expect(read()).toEqual(['CN1', false]);
    form.correction.take();
    expect(read()).toEqual(['CN2', true]);
  });

  it('tells two payees with the same name apart by their account', () => {
    // Name and bank are the same for both, so nothing but the id and the account differ.
    const payee = (id: number, iban: string) => new BeneficiaryModel({ id, fullname: 'Lamps Ltd', iban, bankSwift: 'BKCHCNBJ' });
    const beneficiaries = [payee(7, 'CN1'), payee(8, 'CN2')];
    const paid = new DocumentPaymentOrderCurrModel();
    form = createForm({ beneficiaries });
    form.setBeneficiary(beneficiaries[1]);
    // An account typed over the saved one doesn't undo the choice of the payee.
    form.setFormValue('CorrAccNumber', 'CN3');
    expect(form.chosenBeneficiary?.Id).toBe(8);
    // With a loaded payment the account decides. CN3 belongs to neither payee, so none is chosen,
    // although the name fits both.
    for (const [account, id] of [
      ['CN2', 8],
      ['CN1', 7],
      ['CN3', undefined],
    ] as const) {
      Object.assign(paid, { CorrFullname: 'LAMPS LTD', CorrAccNumber: account });
      form.fromModel(paid);
      expect([account, form.chosenBeneficiary?.Id]).toEqual([account, id]);
    }
  });

  it.each([
    ['another name', () => form.setFormValue('CorrFullname', 'HARBIN COLD LIGHT LTD')],
    ['a payment to oneself', () => form.setFormValue('IsSelf', true)],
  ])('clears the former payee’s requisites after %s', (_, change) => {
    form.fromModel(
      Object.assign(new DocumentPaymentOrderCurrModel(), {
        CorrFullname: 'SHENZHEN',
        CorrAccNumber: 'ACC1',
        CorrBankSwift: 'ICBKCNBJ',
        NotifyReceiverEnabled: true,
        NotifyReceiverEmail: 'pay@shenzhen.cn',
      }),
    );
    // Other capitals and a blank at the end don't make another payee, so the requisites must
    // survive this change.
    form.setFormValue('CorrFullname', 'shenzhen ');
    expect(form.toModel()).toMatchObject({ CorrAccNumber: 'ACC1', CorrBankSwift: 'ICBKCNBJ', NotifyReceiverEmail: 'pay@shenzhen.cn' });
    change();
    expect(form.toModel()).toMatchObject({ CorrAccNumber: '', CorrBankSwift: '', NotifyReceiverEmail: '' });
    // Requisites typed for a new payee stay.
    form.setFormValue('CorrAccNumber', 'ACC2');
    // Apart from the legal form, this is the name used in the first case. In the second case the
    // name was empty before.
    form.setFormValue('CorrFullname', 'HARBIN COLD LIGHT CO');
    expect(form.toModel().CorrAccNumber).toBe('ACC2');
    form.setFormValue('CorrAccNumber', 'ACC3');
    // Shares no word with the former name, so even requisites typed by hand are cleared.
    form.setFormValue('CorrFullname', 'ANADOLU MAKINA');
    expect(form.toModel().CorrAccNumber).toBe('');
  });

  it('needs no data of the payee when the company pays itself', () => {
    form.setFormValue('CorrFullname', 'X');
    form.setFormValue('IsSelf', true);
    // The typed name is removed and the payee's fields are disabled, so the form can't ask for
    // them.
    expect([form.getFormValue('CorrFullname'), form.getControl('CorrPlace')?.Disabled]).toEqual([null, true]);
    // The model gets the company's own name in capitals, although the field is empty.
    expect(form.toModel().CorrFullname).toBe('SEVERNYJ VETER');
  });

  it('offers a contract on its last day, and asks for the expected date only where the bank requires it', () => {
    const [contract] = form.ContractNumberFormList;
    const offered = contract.getControl<SelectFormControlViewModel>('UniqueContractId')?.ListItems.map(({ Value }) => Value);
    // The contract that ended yesterday is missing, and so is the one without a closing date, even
    // though it has a number.
    expect(offered).toEqual(['today', 'small']);
    contract.setFormValue('OperCode', '11100');
    contract.setFormValue('UniqueContractId', 'today');
    expect(contract.needsDate).toBe(true);
    // Months count from 0, so this is 31 January at local midnight. East of Greenwich a conversion
    // to UTC would give 30 January, which the expected text below rules out.
    contract.setFormValue('RepatriationEstimate', new Date(2027, 0, 31));
    const [line] = form.toModel().toDto().uniqueContractNumberList as object[];
    expect(line).toMatchObject({
      contractId: 'today',
      uniqueContractNumber: '240300172998000021',
      repatriationEstimate: '2027-01-31T00:00:00.000Z',
      operList: [{ operCode: '11100' }],
      contractNum: '',
    });
    // Typing the contract by hand empties the chosen one. Without a registered contract the date
    // is neither required nor kept.
    contract.setFormValue('IsSpecifyContract', true);
    expect([contract.needsDate, contract.getFormValue('RepatriationEstimate')]).toEqual([false, null]);
  });

  // A past date that isn't asked for is dropped, as it would block a form that doesn't show it.
  // One that is asked for stays and makes the form invalid, so the user can correct it. A future
  // date stays even if nobody asks for it.
  it.each([
    ['has passed and isn’t asked for', '11200', -3, true, false],
    ['has passed and is asked for', '11100', -3, false, true],
    ['is still to come', '11200', 3, true, true],
  ])('repeats a payment whose expected date %s', (_, operCode, offset, isValid, isKept) => {
    const repatriationEstimate = `${dayjs(day(offset)).format('YYYY-MM-DD')}T00:00:00.000Z`;
    // The operation is given as a single object, so this also passes through the conversion into a
    // list.
    form.fillContracts(UniqueContractNumberModel.prepareData({ contractId: 'today', repatriationEstimate, operList: { operCode } })!);
    const [contract] = form.ContractNumberFormList;
    expect([contract.Form.valid, contract.toModel().RepatriationEstimate]).toEqual([isValid, isKept ? repatriationEstimate : undefined]);
  });

  it('counts the fields that are required at the moment, and all are filled when the payment is complete', () => {
    form.setAccId('2');
    form.setFormValue('PayAmount', 12.5);
    form.setBeneficiary(form.beneficiaries[0]);
    form.setFormValue('CorrAccNumber', '6222021909');
    form.setFormValue('CorrPlace', 'HARBIN');
    form.setFormValue('CorrAddress', 'MAIN 1');
    form.setFormValue('Description', 'INVOICE 1');
    form.setFormValue('ChargesType', 'OUR');
    const [contract] = form.ContractNumberFormList;
    // The number of required fields still empty. It is read again after each step, because the
    // total changes along with the filled ones.
    const missing = () => form.ControlCounter!.Total - form.ControlCounter!.Filled;
    // This operation needs no contract, so the payment is complete.
    contract.setFormValue('OperCode', '80150');
    expect([form.Form.valid, missing()]).toEqual([true, 0]);
    // Now a contract is required, and one field is missing.
    contract.setFormValue('OperCode', '11100');
    expect([form.Form.valid, missing()]).toEqual([false, 1]);
    // The contract fills one field but brings the expected date with it, so the number stays at 1.
    contract.setFormValue('UniqueContractId', 'today');
    expect([form.Form.valid, missing()]).toEqual([false, 1]);
    // The switch takes away both the list and the date, and requires the typed number and date
    // instead: 2 are missing.
    contract.setFormValue('IsSpecifyContract', true);
    expect(missing()).toBe(2);
    contract.setFormValue('SpecifyContrNum', '7');
    contract.setFormValue('SpecifyContrDate', new Date(2026, 0, 31));
    expect([form.Form.valid, missing()]).toEqual([true, 0]);
  });

  it('writes the payer in capitals, and asks to confirm the data after each change', () => {
    const { Payer } = form;
    // Name, address and place all came with the data, so they count as confirmed from the start.
    expect(Payer.getFormValue('PayerInfoCheck')).toBe(true);
    Payer.setFormValue('PayerName', 'sever');
    expect([Payer.getFormValue('PayerName'), Payer.getFormValue('PayerInfoCheck'), Payer.Form.valid]).toEqual(['SEVER', false, false]);
    // Nothing but the confirmation was missing: the shortened name itself is valid.
    Payer.setFormValue('PayerInfoCheck', true);
    expect(Payer.Form.valid).toBe(true);
    Payer.setFormValue('PayerPlace', 'Москва');
    // Confirms the data again, so only the Russian letters can make the form invalid.
    Payer.setFormValue('PayerInfoCheck', true);
    expect(Payer.Form.valid).toBe(false);
  });

  // The most that fits is the limit minus the balance, 1000 - 400 = 600, and never less than 0, as
  // with 400 - 900. In the second case the minimum of 700 exceeds that room, so 600 exactly is the
  // only valid amount. Without a limit there is no upper bound, and the last field of the first
  // row shows that a single cent too much is refused.
  it.each<[object, number | undefined, [number, boolean][]]>([
    [
      { maxAmountAfterReplenishment: 1000, balance: 400 },
      600,
      [
        [600, true],
        [600.01, false],
      ],
    ],
    [
      { maxAmountAfterReplenishment: 1000, balance: 400, minimumAmount: 700 },
      600,
      [
        [599, false],
        [600, true],
        [700, false],
      ],
    ],
    [{ maxAmountAfterReplenishment: 400, balance: 900 }, 0, [[1, false]]],
    [
      { balance: 400 },
      undefined,
      [
        [0.01, true],
        [4000, true],
      ],
    ],
  ])('respects the limits of a deposit: %o', (dto, most, amounts) => {
    form = createForm({ deposit: new DepositModel({ id: '9', number: '42104', currency: 'CNY', ...dto } as never) });
    const { Control } = form.ControlsMap.PayAmount;
    // The deposit is in yuan, so the yuan account is chosen to pay from, and the deposit's number
    // becomes the payee's account.
    expect([form.MaxTopUp, form.getFormValue('AccId').Id, form.getFormValue('CorrAccNumber')]).toEqual([most, '3', '42104']);
    expect(form.ContractNumberFormList[0].getFormValue('OperCode')).toBe('80150');
    // All amounts run through one form, so an earlier error must vanish when a valid amount
    // follows.
    for (const [amount, isValid] of amounts) {
      form.setFormValue('PayAmount', amount);
      expect([amount, Control.valid]).toEqual([amount, isValid]);
    }
  });

  it('is the same after it was sent to the bank and read again', () => {
    form.setAccId('2');
    form.setFormValue('PayAmount', 12.5);
    form.setBeneficiary(form.beneficiaries[0]);
    form.setFormValue('ChargesType', 'OUR_G');
    const sent = form.toModel().toDto();
    const order = new DocumentPaymentOrderCurrModel();
    // Passing through JSON drops undefined fields and leaves plain data, much as sending does.
    order.fromDto(JSON.parse(JSON.stringify(sent)));
    // A fresh form, so whatever it gives back can come from the document alone.
    const copy = createForm();
    copy.fromModel(order, false, true);
    expect(copy.toModel().toDto()).toEqual(sent);
  });

  it('pays an invoice in another currency than the account’s, and shows the amount in the account’s currency', () => {
    // The second pair doesn't contain the yuan, so it adds no currency for the yuan account.
    const pairs = [
      { baseCurr: 'USD', contCurr: 'CNY', currBid: 7.2, currAsk: 7 },
      { baseCurr: 'USD', contCurr: 'RUB' },
    ].map((pair) => new ExchangeRatePrimeItemModel(pair));
    form = createForm({ pairs });
    form.setAccId('3');
    expect([form.PayCurrency.control.ListItems.map(({ Value }) => Value), form.IsMultiCurr]).toEqual([['CNY', 'USD'], false]);
    // An amount in the account's currency is typed before the currency changes. It must not be
    // sent along with the dollar amount.
    form.setFormValue('PayAmount', 10);
    form.setFormValue('PayCurrency', 'USD');
    form.setFormValue('ChargesType', 'OUR');
    form.setFormValue('Amount', 100);
    // 100 dollars at 7.2 cost 720 yuan. The charges now need an account for the conversion, too.
    expect([form.PayCurrency.getDebit(100), form.getControl('ChargesConvAccId')?.IsRequired]).toEqual([720, true]);
    const sent = form.toModel().toDto();
    expect(sent).toMatchObject({ isMultiCurr: true, currCodeIso: 'USD', amount: 100, payAmount: undefined, chargesConvAccId: '3' });
    const order = new DocumentPaymentOrderCurrModel();
    // Not every bank gives the flag back.
    order.fromDto(JSON.parse(JSON.stringify({ ...sent, isMultiCurr: undefined })));
    // The copy gets the same pairs, so dollars are on offer when it reads the payment.
    const copy = createForm({ pairs });
    copy.fromModel(order, false, true);
    expect(copy.toModel().toDto()).toEqual(sent);
    copy.unsubscribeFromChanges();

    // The payment's account isn't among those of the form. When another one is chosen, the
    // currency of the invoice stays, but both amounts are emptied and have to be entered again.
    const homeless = createForm({ pairs });
    homeless.fromModel(Object.assign(order, { AccId: 'closed' }), false, true);
    homeless.setAccId('3');
    expect([homeless.PayCurrency.code, homeless.getFormValue('PayAmount'), homeless.getFormValue('Amount')]).toEqual(['USD', null, null]);

    // 700 dollars at 7.2 come to 5040 yuan, 40 more than the account holds.
    form.setFormValue('Amount', 700);
    expect(form.ControlsMap.Amount.Control.errors).toEqual({ cover: { message: 'На счёте не хватит денег' } });
    // The new account is in dollars itself, so nothing is converted and the account for the
    // conversion is no longer required.
    form.setAccId('2');
    expect([form.IsMultiCurr, form.PayCurrency.code, form.getControl('ChargesConvAccId')?.IsRequired]).toEqual([false, 'USD', false]);
  });

  it('proposes the paying account for the charges, unless the customer has chosen another one', () => {
    form.setFormValue('ChargesType', 'OUR');
    const read = () => {
      const { ChargesAccId, ChargesConvAccId } = form.ControlsMap;
      return [ChargesAccId.getValue()?.Id, ChargesConvAccId.getValue()?.Id];
    };
    // Two accounts in a row show that the proposal follows the paying account and doesn't stop at
    // the first one.
    form.setAccId('2');
    form.setAccId('3');
    expect(read()).toEqual(['3', '3']);
    // From here on the first field belongs to the customer and keeps account 1. The second was
    // never touched, so it goes on following.
    form.setFormValue('ChargesAccId', '1');
    form.setAccId('2');
    expect(read()).toEqual(['1', '2']);
  });

  it('compares the amount with the account’s balance in the account’s currency, and warns when little is left for the charges', () => {
    const pairs = [new ExchangeRatePrimeItemModel({ baseCurr: 'USD', contCurr: 'CNY', currBid: '7.2', currAsk: '7' })];
    form = createForm({ pairs });
    form.setAccId('2');
    form.setFormValue('ChargesType', 'OUR');
    // 5000 - 4950 leaves 50, little enough for a warning; the next amount leaves 1000 and gives
    // none.
    form.setFormValue('PayAmount', 4950);
    expect(form.leftForCharges).toBe(50);
    form.setFormValue('PayAmount', 4000);
    expect(form.leftForCharges).toBeUndefined();
    form.setFormValue('PayCurrency', 'CNY');
    // 30,000 yuan at 7 are about 4286 dollars, which the account covers.
    form.setFormValue('Amount', 30_000);
    expect(form.ControlsMap.Amount.Control.errors).toBeNull();
    // Enough at the rate at which the bank buys, too much at the one at which it sells.
    form.setFormValue('Amount', 35_500);
    // At 7.2 the amount would cost about 4931 dollars, but at 7 it costs about 5071, more than the
    // 5000 on the account.
    expect(form.ControlsMap.Amount.Control.errors).toEqual({ cover: { message: 'На счёте не хватит денег' } });
  });

  it('keeps the amounts under further contracts of a payment that was created elsewhere', () => {
    const order = new DocumentPaymentOrderCurrModel();
    const pay = (operCode: string, amount: number) => ({ operCode, amount, currCode: 'USD' });
    // The three operations add up to the payment's 100. The second contract has its operation
    // without a list, and it is given back as a list of one.
    const uniqueContractNumberList = [
      { contractId: 'today', operList: [pay('11200', 50), pay('80150', 20)] },
      { contractId: 'small', operList: pay('11200', 30) },
    ];
    order.fromDto({ accId: '2', amount: 100, payAmount: 100, uniqueContractNumberList } as never);
    form.fromModel(order, true);
    const read = () => form.toModel().toDto().uniqueContractNumberList as UniqueContractNumberDto[];
    expect(read()).toMatchObject([
      { contractId: 'today', operList: [pay('11200', 50), pay('80150', 20)] },
      { contractId: 'small', operList: [pay('11200', 30)] },
    ]);
    // The further operations keep their 20 and 30, and the first one takes the change: 70.1 - 20 -
    // 30 = 20.1. Plain subtraction gives 20.099999999999994, so the result has to be rounded.
    form.setFormValue('PayAmount', 70.1);
    expect(read()[0].operList).toEqual([pay('11200', 20.1), pay('80150', 20)]);
    // The other operations already use up these 50, so nothing is left for the first one.
    form.setFormValue('PayAmount', 50);
    expect(form.ControlsMap.PayAmount.Control.valid).toBe(false);
  });

  // Legal forms and single letters don't count, and half of the shorter name's words must be found
  // in the other. In the first row one of three words is shared, LIGHT, and 1 * 2 is less than 3.
  // In the second all three are shared. In the third SANAYI and the letters of A.S. drop out,
  // which leaves two equal names. An empty name rules nothing out.
  it.each([
    ['Harbin Cold Light Ltd', 'SHENZHEN BRIGHT LIGHT TRADING CO LTD', false],
    ['Shenzhen Bright Light Ltd', 'SHENZHEN BRIGHT LIGHT TRADING CO LTD', true],
    ['Anadolu Makina', 'ANADOLU MAKINA SANAYI A.S.', true],
    ['', 'ANADOLU MAKINA SANAYI A.S.', true],
  ])('compares the companies "%s" and "%s": %s', (payee, partner, expected) => expect(isSameCompany(payee, partner)).toBe(expected));
});

it('reads a single operation as a list of one', () => {
  const [line] = UniqueContractNumberModel.prepareData({ operList: { operCode: '11100' } })!;
  // The code is available on the line itself, and the amount stays undefined instead of becoming
  // 0.
  expect([line.OperCode, line.toDto().operList]).toEqual(['11100', [{ operCode: '11100', amount: undefined }]]);
  // Without data there is no list at all, which differs from an empty one.
  expect(UniqueContractNumberModel.prepareData()).toBeUndefined();
});
