/*
 * Drives the whole transfer form the way a user, a stored order or a renewed directory would, and
 * checks the order that comes out. Most tests build a form with a fixed set of payees, banks and
 * VAT kinds, then load an order with fromModel or set fields one after another, and read toModel
 * or the state of the controls. The order of the steps is often the point of a test, because
 * fields react to one another. The clock and the shared options are set anew before each test, so
 * dates and the limit for urgent payments are fixed.
 */
import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentDaDataManagerService } from 'corvane/contragent/contragent-dadata-manager.service';
import { contragentSelectItemFactory } from 'corvane/contragent/contragent-select-items';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { includedNds, individualNds, withoutNds } from 'corvane/dictionary/nds-types.testing';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { BankruptPaymentType } from 'corvane/payment-order/bankrupt-payment-type.enum';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { PaymentOrderField } from './payment-order-fields';
import { PaymentOrderFormOptions } from './payment-order-form.options';
import { TransferPaymentOrderViewModel } from './transfer-payment-order.view-model';

/**
 * Listed in ownBiks before each test, so a payee with this BIC is a client of the paying bank.
 */
const ownBik = '044525998';
const bik = '044525417';
/**
 * The settings in createForm name this BIC in acceptCliBikEnabled, and its bank has a uercode; the
 * tests of the commission warning and of currency control use it.
 */
const farBik = '040349572';
/** Only valid with the BIC of the other bank. */
const notResident = '40807810700000012345';
const treasuryBik = '017003983';
const account = '40702810900000012345';
const otherAccount = '40702810500000099001';
/**
 * The form takes a payee with this account for a person, whatever kind was chosen before.
 */
const personAccount = '40817810000000054321';

/**
 * The ids are T0 and T1. The form's field holds such an id, while the order carries the number.
 */
const treasuryAccounts = ['40102810445370000059', '40102810445370000060'].map((number, index) => ({ id: `T${index}`, number }));

const company = new ContragentModel({
  id: 1,
  fullname: 'ООО «Горизонт»',
  inn: '7707083893',
  kpp: '773601001',
  corrType: ContragentTypes.UL,
  accList: [{ id: 1, accNumber: account, bankBik: bik }],
});
/**
 * Has the same name as the company but another INN, and stands before it in the directory. A
 * search that went by the name alone would find this one first.
 */
const namesake = new ContragentModel({
  id: 2,
  fullname: 'ООО «Горизонт»',
  inn: '5024002119',
  kpp: '502401001',
  accList: [{ id: 2, accNumber: otherAccount, bankBik: bik }],
});
/**
 * Has no INN, so it can only be recognised by its name.
 */
const person = new ContragentModel({
  id: 3,
  fullname: 'Кравцова Анна Сергеевна',
  corrType: ContragentTypes.FL,
  accList: [{ id: 3, accNumber: personAccount, bankBik: bik }],
});

/**
 * Gives each test its own form. The balance of 1e12 keeps ordinary amounts below the limit of the
 * account, and without an organization the form has no payer data. The settings allow payments up
 * to five days ahead and offer two cashback purposes.
 */
function createForm(
  corrType = ContragentTypes.UL,
  organization?: Partial<OrganizationInfoModel>,
  accNumber = '40702810500000001234',
): TransferPaymentOrderViewModel {
  const form = new TransferPaymentOrderViewModel();
  form.initialize([Object.assign(new AccountModel(), { Id: '7', Number: accNumber, Currency: 'RUB', Balance: 1e12 })], {
    corrType,
    contragents: [namesake, company, person],
    banks: [
      new BankRuModel({ bik, name: 'АО «Меридиан Банк»' }),
      new BankRuModel({ bik: farBik, name: 'АО «Кубань Инвест Банк»', uercode: '1' }),
      new BankRuModel({
        bik: treasuryBik,
        name: 'УФК по Тульской области',
        platporName: 'ОТДЕЛЕНИЕ ТУЛА//УФК',
        typeCode: '52',
        treasuryAccounts,
      }),
      new BankRuModel({ bik: ownBik, name: 'АО Банк «Велмора»' }),
    ],
    ndsTypes: [withoutNds, includedNds, individualNds],
    organization: organization && Object.assign(new OrganizationInfoModel(), organization),
    settings: new DocSettings([
      { name: 'acceptCliBikEnabled', value: farBik },
      { name: 'futurePaymentMaxDays', value: '5' },
      { name: 'cashbackPurposes', value: 'Кешбэк: реклама;Кешбэк: связь' },
    ]),
  });
  return form;
}

/**
 * Passes the same kind of item that the list offers, so the form gets the payee's directory entry
 * with its requisites and accounts, not just a name.
 */
const choose = (form: TransferPaymentOrderViewModel, payee: ContragentModel) =>
  form.setFormValue('CorrFullName', contragentSelectItemFactory(payee, 'Контрагенты'));
const values = (form: TransferPaymentOrderViewModel, ...names: PaymentOrderField[]) => names.map((name) => form.getFormValue(name));

/**
 * The fields are assigned before Contragent and CorrDirection, which then overwrite whatever was
 * passed for these two. A test that needs another payee or account must set it on the finished
 * order.
 */
function createOrder(fields: Partial<DocumentPaymentOrderModel> = {}): DocumentPaymentOrderModel {
  const order = Object.assign(new DocumentPaymentOrderModel(), {
    CorrType: ContragentTypes.UL,
    Amount: 1000,
    Description: 'Аренда',
    ...fields,
  });
  order.Contragent = Object.assign(new ContragentRequisitesModel(), { Fullname: company.Fullname, Inn: company.Inn, Kpp: company.Kpp });
  order.CorrDirection = new CorrDirectionModel({ accNumber: account, bankBik: bik });
  return order;
}

// The options are one shared instance, and the tests below change it.
keepOptions(PaymentOrderFormOptions.Instance);
beforeEach(() => {
  // 12 May 2026 is a Tuesday. The tests of payment days and document dates count from this noon.
  vi.useFakeTimers({ now: new Date('2026-05-12T12:00:00') });
  // An amount must be above 1000, not equal to it, to make a payment urgent.
  PaymentOrderFormOptions.setOptions({ ownBiks: [ownBik], amountForUrgentPays: 1000 });
});
afterEach(() => vi.useRealTimers());

describe('the payee of a payment', () => {
  it('comes from the directory with requisites, account and bank, and another name clears them', () => {
    const form = createForm();
    choose(form, company);
    expect(form.toModel()).toMatchObject({
      CorrType: ContragentTypes.UL,
      Contragent: { Fullname: company.Fullname, Inn: company.Inn, Kpp: company.Kpp },
      CorrDirection: { CorrAccNumber: account, CorrBankBik: bik, CorrBankName: 'АО «Меридиан Банк»' },
    });

    // A name without a directory entry behind it is another payee, so nothing of the company may
    // stay, neither requisites nor account and bank.
    form.setFormValue('CorrFullName', new SelectItemModel('ИП', 'ИП'));
    expect(form.toModel()).toMatchObject({ Contragent: { Inn: '', Kpp: '' }, CorrDirection: { CorrAccNumber: '', CorrBankBik: '' } });
  });

  // The legal form may be long or short, ё may be written as е, and quotation marks don't count.
  // An INN is found from its first digits, 770708, but not from digits in its middle, 083893. The
  // label "ИНН" or "ИНН/КПП:" before the number is ignored, as is the KPP after the slash, which
  // the directory entry here doesn't have.
  it.each([
    ['общество с ограниченной ответственностью «Ёлка»', 'ООО Елка', true],
    ['ООО «Ёлка»', 'общество с ограниченной ответственностью ел', true],
    ['ООО «Ёлка»', '770708', true],
    ['ООО «Ёлка»', 'ИНН 7707083893', true],
    ['ООО «Ёлка»', 'ИНН/КПП: 7707083893/770701001', true],
    ['ООО «Ёлка»', '083893', false],
    ['ООО «Ёлка»', 'Палка', false],
  ])('is found by different spellings: %s by "%s"', (fullname, query, isFound) => {
    const item = contragentSelectItemFactory(new ContragentModel({ id: 'a', fullname, inn: '7707083893' }), '');
    expect(createForm().Payee.corrTypeFilterFn(query, item)).toBe(isFound);
  });

  // Only the spelling differs in the first row, so it is still the same payee. A single added "+"
  // makes it another one.
  it.each([
    ['общество с ограниченной ответственностью "Горизонт"', true],
    ['ООО «Горизонт+»', false],
    ['Общество с ограниченной ответственностью «Южный порт»', false],
  ])('under the name %s keeps requisites and account: %s', (name, isSame) => {
    // With this KPP the payee isn't found in the directory. The comparison of names must therefore
    // work with the order's own payee too, not only with a directory entry.
    const stranger = createOrder();
    stranger.Contragent.Kpp = '773601999';
    for (const order of [createOrder(), stranger]) {
      const form = createForm();
      form.fromModel(order);
      form.setFormValue('CorrFullName', new SelectItemModel(name, name));
      expect(form.toModel()).toMatchObject({
        Contragent: { Fullname: name, Inn: isSame ? company.Inn : '' },
        CorrDirection: { CorrAccNumber: isSame ? account : '', CorrBankBik: isSame ? bik : '' },
      });
    }
  });

  // An account that was typed first is kept if what was typed before fits the chosen company: its
  // INN, a part of its name, or both. It is dropped if the name or the INN points to somebody
  // else. In the last row the name is right, but the INN is that of the namesake.
  it.each([
    ['the INN', company.Inn!, '', account],
    ['a part of the name', 'Горизонт', '', account],
    ['the requisites', 'Горизонт', company.Inn!, account],
    ['another name', 'ООО «Южный порт»', '', ''],
    ['another INN', 'ООО «Горизонт»', namesake.Inn!, ''],
  ])('chosen from the register after %s and an account were typed', (_, name, inn, expected) => {
    const form = createForm();
    form.setFormValue('CorrFullName', new SelectItemModel(name, name));
    // The INN goes in after the name, because a new name can clear the requisites.
    if (inn) form.ContragentRequisites.setFormValue('Inn', inn);
    form.setFormValue('CorrAccNumber', account);
    // The group name marks the item as one from the register. Such an item has the company's
    // requisites, but the typed account must decide what is paid to.
    form.setFormValue('CorrFullName', contragentSelectItemFactory(company, ContragentDaDataManagerService.groupName));
    expect(form.toModel()).toMatchObject({ Contragent: { Inn: company.Inn }, CorrDirection: { CorrAccNumber: expected } });
  });

  it('whose account the directory has corrected waits for the user’s decision, unless the account was typed', () => {
    // Has the same id as the chosen company, so the form takes it for a newer state of that payee,
    // not for another one.
    const correct = (number: string) =>
      new ContragentModel({ ...{ id: 1, fullname: company.Fullname }, accList: [{ accNumber: number, bankBik: bik }] });
    // Returns value and validity together: an open correction leaves the old account in the field
    // but makes it invalid, so the payment can't go out unnoticed.
    const read = ({ ControlsMap: { CorrAccNumber: field } }: TransferPaymentOrderViewModel) => [field.getValue(), field.Control.valid];
    const form = createForm();
    choose(form, company);
    // The same data again are no correction, so the field stays valid.
    form.Payee.renew([company, person]);
    expect(read(form)).toEqual([account, true]);
    form.Payee.renew([correct(otherAccount), person]);
    expect(read(form)).toEqual([account, false]);
    expect(form.Payee.correction.newAccount).toBe(otherAccount);
    form.Payee.correction.take();
    expect(read(form)).toEqual([otherAccount, true]);
    // This time the user refuses the directory's number. The account taken before stays, and the
    // field is valid again, because the question is answered.
    form.Payee.renew([correct(account)]);
    form.Payee.correction.keep();
    expect(read(form)).toEqual([otherAccount, true]);

    const typed = createForm();
    choose(typed, company);
    // This account was typed and isn't the directory's. A correction of the directory's number
    // from ...5 to ...6 therefore has nothing to do with it and raises no question.
    typed.setFormValue('CorrAccNumber', otherAccount);
    typed.Payee.renew([correct(account.replace(/5$/, '6'))]);
    expect(read(typed)).toEqual([otherAccount, true]);
  });

  it('with several accounts gets the corrected one, not the main one', () => {
    // The main account comes first and never changes here. The account under test is the second
    // one, and its id can be given.
    const withAccounts = (number: string, id: number) =>
      new ContragentModel({
        ...{ id: 1, fullname: company.Fullname },
        accList: [
          { id: 5, accNumber: otherAccount, bankBik: bik, accPrimary: 'true' },
          { id, accNumber: number, bankBik: bik },
        ],
      });
    const corrected = account.replace(/5$/, '6');
    // The corrected account may keep its id, 6, or come back as a new record, 7. In both cases it
    // must be matched with the one that was used before.
    for (const id of [6, 7]) {
      const form = createForm();
      choose(form, withAccounts(account, 6));
      // Moves the form away from the main account, so that the correction concerns the second one.
      form.setFormValue('CorrAccNumber', account);
      form.Payee.renew([withAccounts(corrected, id)]);
      form.Payee.correction.take();
      expect([form.getFormValue('CorrAccNumber'), form.getFormValue('CorrBankBik')]).toEqual([corrected, bik]);
    }
  });

  it('can be a company again after a person, also when the directory was read anew meanwhile', () => {
    const form = createForm();
    choose(form, person);
    // The directory is renewed while a person is chosen. The list must not be narrowed to persons
    // for good: the company has to be in it too, and the namesake is gone, because it isn't in the
    // new data.
    form.Payee.renew([company, person]);
    const { items } = form.getControl<AutocompleteInputFormControlViewModel>('CorrFullName')!;
    expect(items.map(({ RelatedData }) => RelatedData)).toEqual([company, person]);
  });

  it('in a document is only found in the directory if all requisites match', () => {
    const form = createForm();
    form.fromModel(createOrder());
    expect([form.Payee.Contragent, ...values(form, 'CorrAccNumber')]).toEqual([company, account]);
    const unknown = createOrder();
    unknown.Contragent.Kpp = '773601999';
    // The KPP differs from the directory's, so no entry is taken. The account comes from the
    // document and stays.
    form.fromModel(unknown);
    expect([form.Payee.Contragent, ...values(form, 'CorrAccNumber')]).toEqual([undefined, account]);
  });

  it('stays the company itself as long as the document pays to its own account', () => {
    const form = createForm(ContragentTypes.SELF);
    // The second argument loads the order as one that is being changed, and the payee must still
    // be the company itself.
    form.fromModel(createOrder({ CorrType: ContragentTypes.SELF, CorrAccId: '1001002' }), true);
    expect(form.toModel()).toMatchObject({ CorrType: ContragentTypes.SELF, CorrAccId: '1001002' });

    choose(form, namesake);
    // With another payee the id of the own account would point to the wrong target, so it goes
    // together with the kind.
    expect(form.toModel()).toMatchObject({ CorrType: ContragentTypes.UL, CorrAccId: undefined });
  });

  it('is found by the name, if it is a person without an INN', () => {
    const order = createOrder({ CorrType: ContragentTypes.FL });
    // Here "0" stands for a requisite that a person doesn't have. It must not be compared with the
    // directory as if it were a number.
    order.Contragent = Object.assign(new ContragentRequisitesModel(), { Fullname: person.Fullname, Inn: '0', Kpp: '0' });
    // The order has no account, so the expected account and BIC can only come from the directory
    // entry found by the name.
    order.CorrDirection = new CorrDirectionModel();
    const form = createForm(ContragentTypes.FL);
    form.fromModel(order);
    expect(values(form, 'CorrAccNumber', 'CorrBankBik')).toEqual([personAccount, bik]);
  });

  it('is treated as a person if the account belongs to one', () => {
    const form = createForm();
    form.setFormValue('CorrAccNumber', personAccount);
    expect([form.Payee.isCorrFl, form.toModel().Contragent.Kpp]).toEqual([true, '0']);
    // One digit is too little to tell a person from a company, so the former answer holds until
    // the account says otherwise. Otherwise the form would jump between the two while the user
    // types.
    form.setFormValue('CorrAccNumber', '4');
    expect(form.Payee.isCorrFl).toBe(true);
    form.setFormValue('CorrAccNumber', account);
    expect(form.Payee.isCorrFl).toBe(false);
  });

  it('keeps an account that isn’t in the directory when the user enters the bank', () => {
    const form = createForm();
    choose(form, company);
    form.setFormValue('CorrAccNumber', otherAccount);
    // Clearing and entering the bank mustn't bring back the company's directory account, which has
    // the same BIC as the one entered here.
    form.setFormValue('CorrBankBik', '');
    form.setFormValue('CorrBankBik', bik);
    expect(values(form, 'CorrAccNumber')).toEqual([otherAccount]);
  });

  // The number in the first two rows is the same, so the BIC alone decides. Its last three digits,
  // 417, agree with the commercial bank's BIC, and it is still refused there.
  it.each([
    ['a commercial bank', '30101810700000000417', bik, false],
    ['an office of the Bank of Russia, which keeps it', '30101810700000000417', '044525000', true],
    ['the treasury, whose payees have accounts of their own', '40102810445370000059', '017003983', false],
  ])('with a correspondent account at %s (%s) is accepted: %s', (_, number, code, expected) => {
    const form = createForm();
    // The account comes first, so its verdict must be renewed when the bank is entered.
    form.setFormValue('CorrAccNumber', number);
    form.setFormValue('CorrBankBik', code);
    expect(form.ControlsMap.CorrAccNumber.Control.valid).toBe(expected);
  });

  // A name that consists of a labelled number is a search, not a name. Text after the number makes
  // it acceptable. "Инна" begins with the same three letters as the label but has no number, so it
  // is a name.
  it.each([
    ['ИНН 7736050003', false],
    ['ИНН/КПП: 7736050003/773601001', false],
    ['ИНН 7736050003 ООО «Мир»', true],
    ['Инна', true],
  ])('may be called "%s": %s', (name, expected) => {
    const form = createForm();
    form.setFormValue('CorrFullName', new SelectItemModel(name, name));
    expect(form.ControlsMap.CorrFullName.Control.valid).toBe(expected);
  });

  // Digits, letters and hyphens are allowed, and a single "0" too, but not several zeros or an
  // emoji. The last row has the same number as the first, so there the payee's account is what
  // rules it out.
  it.each([
    [account, '2026000418', true],
    [account, 'ZK-2026-418', true],
    [account, '0', true],
    [account, '000', false],
    [account, '418😀', false],
    ['40822810000000000001', '2026000418', false],
  ])('with the account %s may have given the payment the number "%s": %s', (number, uip, expected) => {
    const form = createForm();
    form.setFormValue('CorrAccNumber', number);
    form.setFormValue('Uin', uip);
    expect(form.ControlsMap.Uin.Control.valid).toBe(expected);
  });

  // Reaches the same state in two ways: by typing the number first and the personal account
  // afterwards, and by reading an order that already has both. In neither case may the number get
  // into the new order.
  it('gets no number of the payment if it is a person', () => {
    const [typed, repeated] = [createForm(), createForm()];
    typed.State.isUinWanted = true;
    typed.setFormValue('Uin', '2026000418');
    typed.setFormValue('CorrAccNumber', personAccount);
    const CorrDirection = new CorrDirectionModel({ accNumber: personAccount, bankBik: bik });
    // CorrDirection is assigned after createOrder, which would otherwise replace it with the
    // company's account.
    repeated.fromModel(Object.assign(createOrder({ CorrType: ContragentTypes.FL, Uin: '2026000418' }), { CorrDirection }));
    for (const form of [typed, repeated]) expect([form.toModel().Uin, form.State.isUinOffered]).toEqual([undefined, false]);
  });

  it('with a treasury account needs another form', () => {
    const form = createForm();
    const redirects: ContragentTypes[] = [];
    // Subscribes before the fields change, so that a redirect that comes too early would be seen
    // as well.
    form.PayeeAccount.Redirect.subscribe((kind) => redirects.push(kind));
    choose(form, company);
    form.setFormValue('CorrAccNumber', '03100643000000016600');
    // The account alone isn't enough, as the bank is still that of the company. The redirect comes
    // once the BIC belongs to the treasury too.
    expect(redirects).toEqual([]);
    form.setFormValue('CorrBankBik', treasuryBik);
    expect(redirects).toEqual([ContragentTypes.NALOG]);
  });
});

it('another payee doesn’t get the notice, files, charge and contract of the former one', () => {
  const form = createForm();
  const notice = { NotifyReceiverEnabled: true, NotifyReceiverPhone: '79161234567', NotifyReceiverEmail: 'a@b.example' };
  const charge = { Uin: '18810177230501234567', OneWindowPaymentRef: '7' };
  const order = createOrder({ ...notice, ...charge, CurrOperCode: '11100', Vk3: '22110001/2209/0000/1/1' });
  // This account needs farBik to be valid. With both, the payment is to a non-resident, so the
  // form shows the contract and takes files.
  order.CorrDirection = new CorrDirectionModel({ accNumber: notResident, bankBik: farBik });
  form.fromModel(order);
  form.OrderFiles.control.setValue([new File([''], 'act.pdf')] as never);
  expect(form.toModel()).toMatchObject({ ...notice, ...charge, Vk3: order.Vk3 });
  // Two changes of payee, by way of a person, must leave nothing of the first one behind.
  choose(form, person);
  choose(form, namesake);
  form.setFormValue('CorrBankBik', farBik);
  // Brings back the account that switches currency control on. Only then would a contract or a
  // file that had merely been hidden show up again.
  form.setFormValue('CorrAccNumber', notResident);
  expect(form.Currency.isOn).toBe(true);
  const { NotifyReceiverEnabled, NotifyReceiverPhone, OneWindowPaymentRef, Uin, Vk3 } = form.toModel();
  const left = [NotifyReceiverEnabled, NotifyReceiverPhone, OneWindowPaymentRef, Uin, Vk3, form.Files];
  // An empty list is truthy, but String turns it into an empty text. So undefined, false, "" and
  // [] count as cleared, and whatever else is left makes the test fail.
  expect(left.filter((value) => value && String(value).length)).toEqual([]);
});

it('data entered for a payee that was typed by hand is cleared for the next one', () => {
  const form = createForm();
  // The number is entered before the payee has a name. It must go as well when the payee is chosen
  // from the directory.
  form.setFormValue('Uin', '18810177230501234567');
  form.setFormValue('CorrFullName', new SelectItemModel('ООО Мир', 'ООО Мир'));
  form.setFormValue('NotifyReceiverEnabled', true);
  form.setFormValue('NotifyReceiverPhone', '79161234567');
  choose(form, company);
  // The form may give an empty text, "0" or undefined for a cleared value; the fallbacks make
  // these equal.
  expect([form.toModel().NotifyReceiverPhone || '', form.toModel().Uin || '0']).toEqual(['', '0']);

  // A short text is the beginning of a search, not another payee.
  const other = createForm();
  other.setFormValue('NotifyReceiverEnabled', true);
  other.setFormValue('NotifyReceiverPhone', '79161234567');
  other.setFormValue('CorrFullName', new SelectItemModel('Ли', 'Ли'));
  choose(other, company);
  expect(other.toModel().NotifyReceiverPhone).toBe('79161234567');
});

// The order is loaded first, then the account is followed, and the contracts come last. In the
// first row the list contains c1 and the order keeps it; the second row gets an empty list, and
// the order then names no contract.
it.each([
  ['40702810500000301234', 'c1'],
  ['40702810500000001234', undefined],
])('a developer’s order that is repeated from the account %s names the contract %s', (number, expected) => {
  const form = createForm();
  form.fromModel(createOrder({ DeveloperContractId: 'c1' }));
  form.Developer.followAccount(number);
  form.Developer.setContracts(expected ? [{ id: 'c1', contractNumber: '7', contractDate: '2026-01-15' } as never] : []);
  expect(form.toModel().DeveloperContractId).toBe(expected);
});

it('a contract that a stored order to a resident only announces isn’t required, as the form doesn’t show it', () => {
  const form = createForm();
  form.fromModel(createOrder({ IsMyContract: true }));
  const { MyContractDate, MyContractName } = form.ControlsMap;
  // Reads invalid and not the opposite of valid, because a disabled Angular control is neither of
  // the two.
  expect([MyContractName.Control.invalid, MyContractDate.Control.invalid]).toEqual([false, false]);
});

it('only sends files while the form shows them', () => {
  const form = createForm();
  form.setFormValue('CorrBankBik', farBik);
  form.setFormValue('CorrAccNumber', notResident);
  form.OrderFiles.control.setValue([new File([''], 'act.pdf')] as never);
  form.toModel();
  expect(form.Files).toHaveLength(1);
  // Without the account the payment is no longer one to a non-resident, so the files aren't shown.
  // toModel runs before Files is read again.
  form.setFormValue('CorrAccNumber', '');
  form.toModel();
  expect(form.Files).toBeUndefined();
});

describe('the purpose of a payment order', () => {
  it('contains the VAT of the current amount once, after the user’s text', () => {
    const form = createForm();
    form.setFormValue('Description', 'Аренда за май');
    form.setFormValue('NdsTypeId', includedNds.Id);
    form.setFormValue('Amount', 500);
    form.setFormValue('Amount', 1000);
    // 1000 × 20 / 120 = 166.67. The text for 500, with 83.33, must have been replaced, not
    // followed by a second one.
    expect(values(form, 'Description')).toEqual(['Аренда за май В т.ч. НДС 20% - 166.67 р.']);
    form.setFormValue('NdsTypeId', withoutNds.Id);
    expect(values(form, 'Description')).toEqual(['Аренда за май Без НДС']);
  });

  it('contains no second VAT text if the user has written one', () => {
    const form = createForm();
    // The user's own "Без НДС" stands in the middle of the text, so the form must look for it
    // there, not just at the end.
    form.setFormValue('Description', 'Аренда. Без НДС. Договор 7');
    form.setFormValue('NdsTypeId', withoutNds.Id);
    expect(values(form, 'Description')).toEqual(['Аренда. Без НДС. Договор 7']);
  });

  // Each row gives a stored purpose, the kind of VAT that follows from it, whether the form asks
  // the user to choose a kind, and the text after the amount has doubled. A rate without a sum is
  // an individual text. Without words about VAT no kind is chosen, and the form draws attention to
  // that. For 2000 the sum is 2000 × 20 / 120 = 333.33.
  it.each([
    ['Аренда В т.ч. НДС 20% - 166.67 р.', includedNds.Id, false, 'Аренда В т.ч. НДС 20% - 333.33 р.'],
    ['Аренда без налога (НДС)', withoutNds.Id, false, 'Аренда Без НДС'],
    ['Аренда, НДС не облагается', withoutNds.Id, false, 'Аренда, НДС не облагается'],
    ['Аренда НДС 20%', individualNds.Id, false, 'Аренда НДС 20%'],
    ['Аренда', null, true, 'Аренда'],
  ])('in a document, "%s", determines the kind of VAT and changes with the amount', (text, type, attention, later) => {
    const form = createForm();
    form.fromModel(createOrder({ Description: text }));
    expect([...values(form, 'NdsTypeId'), form.Purpose.ShowNdsTypeAttention]).toEqual([type, attention]);
    form.setFormValue('Amount', 2000);
    expect(values(form, 'Description')).toEqual([later]);
  });

  it('keeps the text of an individual rate when the amount changes', () => {
    const own = 'Товар по двум ставкам, в т.ч. НДС 20% - 1500.00 р.';
    const form = createForm();
    form.fromModel(createOrder({ Description: own, NdsTypeId: individualNds.Id, Amount: 12000 }));
    form.setFormValue('Amount', 13000);
    // The form also works on the text when the user leaves the field, and that must not touch an
    // individual one either.
    form.ControlsMap.Description.OnBlur.next(undefined as never);
    expect(form.toModel()).toMatchObject({ Description: own, NdsTypeId: individualNds.Id });
    form.setFormValue('NdsTypeId', includedNds.Id);
    // The old VAT text, with its 1500.00, is replaced in its place: 13000 × 20 / 120 = 2166.67.
    expect(form.toModel().Description).toBe('Товар по двум ставкам, В т.ч. НДС 20% - 2166.67 р.');
  });

  it('gets the VAT text again after the user has rewritten it', () => {
    const form = createForm();
    form.fromModel(createOrder({ Description: 'Без НДС за аренду склада' }));
    // The new text no longer says anything about VAT, while the chosen kind is still "without
    // VAT".
    form.setFormValue('Description', 'Аренда за июнь');
    form.ControlsMap.Description.OnBlur.next(undefined as never);
    expect(form.toModel().Description).toBe('Аренда за июнь Без НДС');
    form.setFormValue('NdsTypeId', includedNds.Id);
    expect(form.toModel().Description).toBe('Аренда за июнь В т.ч. НДС 20% - 166.67 р.');
  });

  // The form's own text is repaired if it was cut off, as in the first row, and left out if the
  // user has already said something about VAT. Two statements stay side by side if they belong to
  // different goods, as with the delivery. "Возврат НДС" only names the tax, so the form's text is
  // still added. For an individual rate nothing is changed, not even the space at the end.
  it.each([
    ['Аренда В т.ч. НДС 20% - 16', includedNds.Id, 'Аренда В т.ч. НДС 20% - 166.67 р.'],
    ['Аренда, НДС 20%', withoutNds.Id, 'Аренда, НДС 20%'],
    ['Аренда НДС 20%: 166-67', includedNds.Id, 'Аренда НДС 20%: 166-67'],
    ['Аренда, часть товара с НДС 20%: 50-00', includedNds.Id, 'Аренда, часть товара с НДС 20%: 50-00'],
    ['Аренда, в т.ч. НДС 50-00', includedNds.Id, 'Аренда, в т.ч. НДС 50-00'],
    ['Аренда НДС 20% 12 месяцев Без НДС', withoutNds.Id, 'Аренда НДС 20% 12 месяцев'],
    ['Аренда, НДС не облагается (ст. 149 НК РФ) В т.ч. НДС 20% - 166.67 р.', includedNds.Id, 'Аренда, НДС не облагается (ст. 149 НК РФ)'],
    ['Аренда, в т.ч. НДС 20% - 100 В т.ч. НДС 20% - 166.67 р.', includedNds.Id, 'Аренда, в т.ч. НДС 20% - 100'],
    ['Аренда, в т.ч. НДС 20% - 100 руб. за май Без НДС', withoutNds.Id, 'Аренда, в т.ч. НДС 20% - 100 руб. за май'],
    ['Товар, в т.ч. НДС 20% - 100 руб. Доставка Без НДС', withoutNds.Id, 'Товар, в т.ч. НДС 20% - 100 руб. Доставка Без НДС'],
    ['Аренда, в том числе НДС 20%', includedNds.Id, 'Аренда, В т.ч. НДС 20% - 166.67 р.'],
    ['Аренда, НДС 20%', includedNds.Id, 'Аренда, В т.ч. НДС 20% - 166.67 р.'],
    ['Аренда, в т.ч. НДС 166 руб. 67 коп. В т.ч. НДС 20% - 166.67 р.', includedNds.Id, 'Аренда, в т.ч. НДС 166 руб. 67 коп.'],
    ['Аренда, НДС 0%', withoutNds.Id, 'Аренда, НДС 0%'],
    ['Товар НДС 20%, доставка Без НДС', withoutNds.Id, 'Товар НДС 20%, доставка Без НДС'],
    ['Возврат НДС', withoutNds.Id, 'Возврат НДС Без НДС'],
    ['Аренда, НДС не облагается', includedNds.Id, 'Аренда, НДС не облагается'],
    ['Аренда, без НДС ', individualNds.Id, 'Аренда, без НДС '],
  ])('tells about VAT once when the user leaves "%s"', (text, type, purpose) => {
    const form = createForm();
    form.setFormValue('Amount', 1000);
    // The kind is chosen while the purpose is still empty, and the text from the table then
    // replaces whatever the form has written.
    form.setFormValue('NdsTypeId', type);
    form.setFormValue('Description', text);
    form.ControlsMap.Description.OnBlur.next(undefined as never);
    expect(values(form, 'Description')).toEqual([purpose]);
  });

  // The last column is the purpose for an individual rate, where the form takes its text out. The
  // comma or the brackets that belonged to it must go as well.
  it.each([
    ['Без НДС, аренда', 'В т.ч. НДС 20% - 166.67 р., аренда', 'аренда'],
    ['Аренда (Без НДС)', 'Аренда (В т.ч. НДС 20% - 166.67 р.)', 'Аренда'],
  ])('keeps the user’s words around the VAT text: %s', (text, later, without) => {
    const form = createForm();
    form.fromModel(createOrder({ Description: text }));
    // One form goes through all three kinds in turn. The second step has to restore the original
    // text exactly, after the first has put a longer one in its place.
    for (const [{ Id }, purpose] of [
      [includedNds, later],
      [withoutNds, text],
      [individualNds, without],
    ] as const) {
      form.setFormValue('NdsTypeId', Id);
      expect(values(form, 'Description')).toEqual([purpose]);
    }
  });

  // The sum 166-67 is right for 1000, so the user's wording stays at first. For 2000 it would be
  // wrong, and the form's own text with 333.33 replaces it.
  it('with a sum of VAT that has no rate keeps both until the amount changes', () => {
    const form = createForm();
    form.fromModel(createOrder({ Description: 'Аренда, в т.ч. НДС 166-67', NdsTypeId: includedNds.Id }));
    expect(form.toModel()).toMatchObject({ Description: 'Аренда, в т.ч. НДС 166-67', NdsTypeId: includedNds.Id });
    form.setFormValue('Amount', 2000);
    expect(form.toModel().Description).toBe('Аренда, В т.ч. НДС 20% - 333.33 р.');
  });

  it('keeps words about VAT that the form doesn’t know, and the kind follows them when they change', () => {
    const form = createForm();
    const text = 'Аренда НДС 20% 12 месяцев';
    // The default value is read anew at each call, so leave() without an argument is a visit to
    // the field that changes nothing. Focus has to come before OnBlur, as in real use.
    const leave = (description = form.getFormValue('Description')) => {
      form.ControlsMap.Description.Focus.next();
      form.setFormValue('Description', description);
      form.ControlsMap.Description.OnBlur.next();
    };
    form.fromModel(createOrder({ Description: text, NdsTypeId: withoutNds.Id }));
    // The stored kind, "without VAT", contradicts the words "НДС 20%". Passing through the field
    // isn't a change, so neither the text nor the kind may be corrected.
    leave();
    expect(form.toModel()).toMatchObject({ Description: text, NdsTypeId: withoutNds.Id, NdsText: 'НДС 20%' });
    // Even another kind and another amount leave the user's words alone, before and after the
    // field is visited.
    for (const [NdsTypeId, Amount] of [[includedNds.Id, 2000] as const, [withoutNds.Id, 3000] as const]) {
      form.setFormValue('NdsTypeId', NdsTypeId);
      form.setFormValue('Amount', Amount);
      leave();
      expect(form.toModel()).toMatchObject({ Description: text, NdsTypeId });
    }
    // Now the words have changed, so the kind follows them: a rate without a sum means an
    // individual text.
    leave('Склад НДС 20%');
    expect(form.toModel()).toMatchObject({ Description: 'Склад НДС 20%', NdsTypeId: individualNds.Id });
    form.setFormValue('NdsTypeId', includedNds.Id);
    leave('Склад, НДС не облагается');
    expect(form.toModel()).toMatchObject({ Description: 'Склад, НДС не облагается', NdsTypeId: withoutNds.Id });
    // The words about VAT are gone. The kind taken from the former text is still valid, so the
    // form writes its text for it.
    leave('Склад');
    expect(form.toModel()).toMatchObject({ Description: 'Склад Без НДС', NdsText: 'Без НДС' });
  });

  // The last column is the text that the form would have written, or empty if the purpose already
  // agrees with kind and amount. A sum may be written with a comma, a space, a non-breaking space
  // or in roubles and kopecks: 7000 × 20 / 120 = 1166.67 fits "1 166 руб. 67 коп.". A wrong rate,
  // such as 10%, is reported even if the sum fits. Without an amount the proposed text has no sum.
  it.each([
    ['Оплата по счету № 18. НДС 20% - 166,67 руб.', includedNds, 1000, ''],
    ['Оплата по счету № 18. НДС 20% - 166,67 руб.', includedNds, 3000, 'В т.ч. НДС 20% - 500.00 р.'],
    ['Аренда. НДС 10% - 166,67', includedNds, 1000, 'В т.ч. НДС 20% - 166.67 р.'],
    ['Аренда, в т.ч. НДС', includedNds, 1000, 'В т.ч. НДС 20% - 166.67 р.'],
    ['Аренда, в т.ч. НДС', includedNds, null, 'В т.ч. НДС 20%'],
    ['Аренда, в т.ч. НДС 20% - 1 166 руб. 67 коп.', includedNds, 7000, ''],
    ['Аренда В т.ч. НДС 20% - 166.67 р. (20%)', includedNds, 3000, 'В т.ч. НДС 20% - 500.00 р.'],
    ['Аренда 833,33 руб., НДС 20% - 166,67 руб., итого 1000 руб.', includedNds, 1000, ''],
    ['Аренда, в т.ч. НДС 166,67 руб.', includedNds, 1000, ''],
    ['Аренда. НДС 20% - 1\u00a0166,67 руб.', includedNds, 7000, ''],
    ['Аренда НДС 20%', withoutNds, 1000, 'Без НДС'],
    ['Аренда, НДС не облагается', withoutNds, 3000, ''],
    ['Аренда. НДС - не облагается', withoutNds, 3000, ''],
    ['Аренда. Без налога(НДС)', withoutNds, 3000, ''],
    ['Аренда. НДС-нет', withoutNds, 3000, ''],
    ['Аренда. Освобождено от НДС', withoutNds, 3000, ''],
    ['Аренда. Освобождены от уплаты НДС', withoutNds, 3000, ''],
    ['Аренда. Не подлежит налогообложению НДС', withoutNds, 3000, ''],
    ['Аренда, облагается НДС 20%', withoutNds, 3000, 'Без НДС'],
    ['Аренда, в т.ч. НДС', individualNds, 3000, ''],
  ])('stays "%s", and the form names the right VAT text if that says something else (%#)', (Description, { Id }, amount, right) => {
    const form = createForm();
    form.fromModel(createOrder({ Description, NdsTypeId: Id }));
    // The order was stored with 1000, so a row with 3000 or 7000 also checks that a change of the
    // amount leaves these wordings alone.
    form.setFormValue('Amount', amount);
    expect([form.toModel().Description, form.Purpose.unplacedNds]).toEqual([Description, right]);
  });

  it('may name the VAT as the tax that is paid to the budget', () => {
    const form = createForm(ContragentTypes.NALOG);
    // Here the word names the tax that is being paid, so it isn't a statement about VAT in the
    // amount, and nothing is reported as long as no kind is chosen.
    form.fromModel(createOrder({ CorrType: ContragentTypes.NALOG, Description: 'НДС на товары, ввозимые из Беларуси' }));
    expect(form.Purpose.unplacedNds).toBe('');
    form.setFormValue('NdsTypeId', includedNds.Id);
    expect(form.Purpose.unplacedNds).toBe('В т.ч. НДС 20% - 166.67 р.');
  });

  // The order has a kind of VAT but a purpose that says nothing about it. Loading and saving must
  // not add the text by itself.
  it('without a VAT text stays so when the document is saved', () => {
    const form = createForm();
    form.fromModel(createOrder({ bankruptPaymentType: BankruptPaymentType.other, NdsTypeId: withoutNds.Id }));
    expect(form.toModel().Description).toBe('Аренда');
  });

  it('begins with the code of the currency operation', () => {
    const form = createForm();
    form.setFormValue('Description', 'Аренда');
    form.setFormValue('CorrBankBik', bik);
    // The account belongs to a non-resident. Without it there would be no code of a currency
    // operation in the purpose.
    form.setFormValue('CorrAccNumber', '40807810600000012345');
    // A code counts once it has five digits: 1110 is still being typed. A new code replaces the
    // former one in the text, and an empty one takes it out.
    for (const [code, purpose] of [
      ['1110', 'Аренда'],
      ['11100', '{VO11100} Аренда'],
      ['21100', '{VO21100} Аренда'],
      ['', 'Аренда'],
    ]) {
      form.setFormValue('currOperCode', code);
      expect(values(form, 'Description')).toEqual([purpose]);
    }
    form.setFormValue('currOperCode', '11100');
    // Whatever the user does to the code in the text, be it changing, cutting, moving or deleting
    // it, the field currOperCode decides when the purpose is left.
    for (const typed of ['{VO21100} Аренда', '{VO111 Аренда', 'Аренда {VO11100}', 'Аренда']) {
      form.setFormValue('Description', typed);
      form.ControlsMap.Description.OnBlur.next(undefined as never);
      expect(values(form, 'Description')).toEqual(['{VO11100} Аренда']);
    }
  });
});

it('a payment to a non-resident is subject to currency control, whether account or bank is entered first', () => {
  // Each order has a moment when the new account or BIC stands beside an old value that doesn't
  // fit. Currency control must be right in the end either way.
  for (const names of [
    ['CorrAccNumber', 'CorrBankBik'],
    ['CorrBankBik', 'CorrAccNumber'],
  ] as const) {
    const form = createForm();
    form.fromModel(createOrder());
    for (const name of names) form.setFormValue(name, name === 'CorrBankBik' ? farBik : notResident);
    expect(form.Currency.isOn).toBe(true);
  }
});

describe('urgent sending', () => {
  // "4" is the value of Sendtype for an urgent payment; the stored order further down shows "0"
  // for a usual one.
  const sendtype = (form: TransferPaymentOrderViewModel) => form.toModel().Sendtype === '4';

  // The columns after the steps say whether the payment is urgent and whether the user is barred
  // from changing that. 1000 is still free, 1000.01 is urgent and locked. The user's own wish
  // survives a small amount. For the bank's own clients and for a later day the payment is locked
  // as not urgent, whatever the amount. Clearing the BIC of an own client doesn't unlock it.
  it.each<[string, [PaymentOrderField, unknown][], boolean, boolean]>([
    ['an amount at the limit', [['Amount', 1000]], false, false],
    ['an amount above it', [['Amount', 1000.01]], true, true],
    [
      'an amount that came back',
      [
        ['Amount', 2000],
        ['Amount', 500],
      ],
      false,
      false,
    ],
    ['the user’s wish', [['SendtypeCheckbox', true]], true, false],
    [
      'the user’s wish and a small change',
      [
        ['SendtypeCheckbox', true],
        ['Amount', 500],
      ],
      true,
      false,
    ],
    [
      'a client of this bank',
      [
        ['Amount', 2000],
        ['CorrBankBik', ownBik],
      ],
      false,
      true,
    ],
    [
      'another payee after that',
      [
        ['Amount', 2000],
        ['CorrBankBik', ownBik],
        ['CorrBankBik', bik],
      ],
      true,
      true,
    ],
    [
      'no bank after that',
      [
        ['CorrBankBik', ownBik],
        ['CorrBankBik', ''],
        ['Amount', 2000],
      ],
      false,
      true,
    ],
    [
      'a later day',
      [
        ['Amount', 2000],
        ['FuturePaymentDate', new Date('2026-05-14')],
      ],
      false,
      true,
    ],
  ])('follows %s', (_, steps, isUrgent, isLocked) => {
    const form = createForm();
    for (const [name, value] of steps) form.setFormValue(name, value);
    // The order must be right immediately. After 600 ms it has to be the same, and the checkbox
    // must agree with it, so work that the form puts off can't change the result.
    expect(sendtype(form)).toBe(isUrgent);
    vi.advanceTimersByTime(600);
    expect([sendtype(form), form.Sending.isUrgent, form.ControlsMap.SendtypeCheckbox.Readonly]).toEqual([isUrgent, isUrgent, isLocked]);
  });

  it('warns of banks with an additional commission, and needs no consent for payments after the operating day', () => {
    const form = createForm();
    // A consent given before the bank is known doesn't count for this bank: choosing it resets the
    // field.
    form.setFormValue('AgreeExtraConditions', true);
    form.setFormValue('CorrBankBik', farBik);
    expect([form.Sending.ShowCommissionWarning, ...values(form, 'AgreeExtraConditions')]).toEqual([false, false]);
    // The warning needs both the bank and an amount above the limit of 1000; another BIC takes it
    // away again.
    form.setFormValue('Amount', 2000);
    expect(form.Sending.ShowCommissionWarning).toBe(true);
    form.setFormValue('CorrBankBik', bik);
    expect(form.Sending.ShowCommissionWarning).toBe(false);
  });
});

describe('the day of a payment', () => {
  // Saturday is kept with a warning. 18 May is six days ahead and the settings allow five, so the
  // form moves to 16 May and warns. A day in the past is dropped without a warning.
  it.each([
    ['a working day', '2026-05-14', false, '2026-05-14'],
    ['a Saturday', '2026-05-16', true, '2026-05-16'],
    ['a day too far', '2026-05-18', true, '2026-05-16'],
    ['a day that has gone', '2026-05-11', false, undefined],
  ])('in a document may be %s', (_, day, isWarned, kept) => {
    const form = createForm();
    // The time makes this midnight in the local zone; a bare date would be read as UTC and could
    // be another day. The Swedish locale gives the local date as year, month and day, which can be
    // compared with the table.
    form.fromModel(createOrder({ FuturePaymentDate: new Date(`${day}T00:00:00`) }));
    expect([form.FuturePayment.softCheckFuturePaymentDate, form.toModel().FuturePaymentDate?.toLocaleDateString('sv')]).toEqual([
      isWarned,
      kept,
    ]);
  });
});

describe('wages', () => {
  it('are only paid to persons: a payment to a company has no such data', () => {
    const form = createForm();
    // The purpose ends with the withheld amount, written with a hyphen before the kopecks: 1500.5
    // becomes 1500-50.
    const wage = createOrder({ CorrType: ContragentTypes.FL, Description: 'Аванс Без НДС //ВЗС//1500-50//', RevenueTypeCode: '1' });
    wage.ExecDocAmount = 1500.5;
    wage.Contragent = Object.assign(new ContragentRequisitesModel(), { Fullname: person.Fullname, TaxType: '1' });
    wage.CorrDirection = new CorrDirectionModel({ accNumber: personAccount, bankBik: bik });
    form.fromModel(wage);
    expect(form.toModel()).toMatchObject({ Description: wage.Description, ExecDocAmount: 1500.5, Contragent: { TaxType: '1' } });
    choose(form, company);
    const order = form.toModel();
    // The withheld amount also leaves the purpose, while the VAT text before it stays.
    expect(order).toMatchObject({ RevenueTypeCode: undefined, ExecDocAmount: undefined, Description: 'Аванс Без НДС' });
    expect(order.Contragent.TaxType).toBeUndefined();
  });

  it('aren’t held up by a text that was pasted as the withheld amount, once that field is hidden', () => {
    const form = createForm(ContragentTypes.FL);
    const { Control } = form.ControlsMap.ExecDocAmount;
    form.setFormValue('RevenueTypeCode', '1');
    // Imitates input that the field couldn't read. Changing the kind of income hides the field and
    // must remove this error too, or the form could not be sent.
    Control.setErrors({ unreadable: true });
    form.setFormValue('RevenueTypeCode', '2');
    expect(Control.invalid).toBe(false);
  });

  it('determine the purpose and add the withheld amount to it', () => {
    const form = createForm(ContragentTypes.FL);
    form.setFormValue('SalaryPaymentType', 'Зарплата');
    form.setFormValue('RevenueTypeCode', '1');
    form.setFormValue('ExecDocAmount', 1500.5);
    // The amount changes twice, so the ending with 1500-50 has to be replaced by 1500-00, not
    // added to.
    form.setFormValue('ExecDocAmount', 1500);
    expect(values(form, 'Urgenttype', 'Description')).toEqual(['3', 'Перечисление средств #Зарплата# Без НДС //ВЗС//1500-00//']);
    const order = form.toModel();
    // Reading its own order back, the form must recognise the ending as its own. The next amount
    // then replaces it.
    form.fromModel(order);
    form.setFormValue('ExecDocAmount', 7.5);
    expect(values(form, 'Description')).toEqual(['Перечисление средств #Зарплата# Без НДС //ВЗС//7-50//']);
    // The sum in the purpose is that of the field, also after the user has typed over it.
    form.setFormValue('Description', 'Перечисление средств #Зарплата# Без НДС //ВЗС//70-50//');
    form.ControlsMap.Description.OnBlur.next(undefined as never);
    expect(values(form, 'Description')).toEqual(['Перечисление средств #Зарплата# Без НДС //ВЗС//7-50//']);
    // With this kind of income no amount is withheld, so both the field's value and the ending
    // disappear.
    form.setFormValue('RevenueTypeCode', '2');
    expect(form.toModel()).toMatchObject({ Description: 'Перечисление средств #Зарплата# Без НДС', ExecDocAmount: undefined });
    // Only wages come before other payments.
    choose(form, company);
    expect(values(form, 'Urgenttype', 'SalaryPaymentType')).toEqual(['5', null]);
  });
});

describe('a payment with a loan', () => {
  const loan = Object.assign(new CreditModel(), { Id: 5, Number: 'КД-5', Currency: 'RUB' });
  // The payment is in roubles, so a credit in dollars can't pay for it.
  const inDollars = Object.assign(new CreditModel(), { Id: 6, Number: 'КД-6', Currency: 'USD' });

  it('needs a credit, and chooses a future one if there is no other', () => {
    const form = createForm();
    form.Credit.setCreditSelectItems([inDollars]);
    form.setFormValue('PaymentByCreditEnabled', true);
    // With no suitable credit the order says "not null" in place of a number, and the user has
    // nothing to choose from.
    expect([form.toModel().CreditContractNum, form.ControlsMap.CreditNumber.Readonly]).toEqual(['not null', true]);
    form.setFormValue('PaymentByCreditEnabled', false);
    expect([form.toModel().CreditContractNum, ...values(form, 'CreditNumber')]).toEqual([undefined, null]);
    form.Credit.setCreditSelectItems([loan]);
    form.setFormValue('PaymentByCreditEnabled', true);
    // Now there is a credit that suits, so the user has to choose it. The form doesn't do so by
    // itself.
    expect(form.ControlsMap.CreditNumber.Control.valid).toBe(false);
  });

  it('keeps the account that the user has chosen, and only removes its own proposal', () => {
    const form = createForm();
    const [first] = form.SrcProducts;
    const second = new SelectProductFormControlItemViewModel({ Id: '8' });
    form.SrcProducts = [first, second];
    // Without an account the form may propose one when the credit is switched on.
    form.setFormValue('AccId', null);
    form.Credit.setCreditSelectItems([loan]);
    // The steps run in this order on one form. Switching on proposes the first account, and
    // switching off takes that back, which gives null. Once the user has chosen the second
    // account, neither step changes it.
    const accounts = [true, false, second, true, false].map((step) => {
      form.setFormValue(typeof step === 'boolean' ? 'PaymentByCreditEnabled' : 'AccId', step);
      return form.getFormValue('AccId');
    });
    expect(accounts).toEqual([first, null, second, second, second]);
  });

  it('shows what is left of a credit, not its debt, also when newer data have come', () => {
    const form = createForm();
    // The balance is deliberately the debt, so a form that showed it unchanged would be noticed.
    const used = (debt: number) =>
      Object.assign(new CreditModel(), loan, { Balance: debt, CreditInformation: { Amount: 100, CreditCurrentDebtOnLoan: debt } });
    form.Credit.setCreditSelectItems([used(30)]);
    form.renewProducts([used(40)]);
    // 100 - 40 = 60. With the older debt of 30 it would be 70, and the plain balance would be 40.
    expect(form.getControl<SelectProductFormControlViewModel>('CreditNumber')?.ListItems[0].Balance).toBe(60);
  });

  it('keeps the document’s credit when the list arrives later', () => {
    const form = createForm();
    form.fromModel(createOrder({ CreditContractNum: 'КД-5' }));
    // The number from the order has to wait until the credits arrive, and is then found among
    // them.
    form.Credit.setCreditSelectItems([loan]);
    expect(form.toModel().CreditContractNum).toBe('КД-5');
  });
});

it('the cashback purpose is written before the user’s text, and kept with its document', () => {
  const form = createForm();
  // "Кешбэк: такси" isn't in the list that createForm sets, but a stored order may still have it.
  // The order of the parts is fixed: code, cashback purpose, the user's text.
  const text = '{VO11100} Кешбэк: такси Аренда';
  const order = createOrder({ CashbackPurpose: 'Кешбэк: такси', CurrOperCode: '11100', Description: text });
  order.CorrDirection = new CorrDirectionModel({ accNumber: '40807810600000012345', bankBik: bik });
  form.fromModel(order, true);
  expect(form.toModel().CashbackPurpose).toBe('Кешбэк: такси');
  form.setFormValue('CashbackDescription', 'Кешбэк: связь');
  expect(values(form, 'Description')).toEqual(['{VO11100} Кешбэк: связь Аренда']);
  // Taking the cashback away leaves the code and the user's text. Choosing one again has to put it
  // back between the two.
  form.setFormValue('CashbackDescription', null);
  expect(form.toModel()).toMatchObject({ CashbackPurpose: undefined, Description: '{VO11100} Аренда' });
  form.setFormValue('CashbackDescription', 'Кешбэк: связь');
  expect(values(form, 'Description')).toEqual(['{VO11100} Кешбэк: связь Аренда']);
});

it('the purpose of a charge’s payment can’t be changed, but that of a copy can', () => {
  const form = createForm();
  form.fromModel(createOrder({ OneWindowPaymentRef: '7' }));
  // Switching the whole form to read-only and back must not open the purpose, which is locked for
  // a reason of its own. Account and amount do become editable again.
  form.setFormReadonly(true);
  form.setFormReadonly(false);
  expect((['Description', 'AccId', 'Amount'] as const).map((name) => form.ControlsMap[name].Readonly)).toEqual([true, false, false]);
  const copy = createForm();
  // An order with an Id that is read without being changed is a copy. It no longer pays the
  // charge, so the reference goes and the purpose is open.
  copy.fromModel(createOrder({ Id: '1', OneWindowPaymentRef: '7' }));
  expect([copy.ControlsMap.Description.Readonly, copy.toModel().OneWindowPaymentRef]).toEqual([false, undefined]);
});

describe('a payment to the state', () => {
  it('shows no errors in fields that are still to be filled in when its payee is chosen', () => {
    const form = createForm(ContragentTypes.NALOG);
    choose(form, company);
    const touched = form.ContragentRequisites.Controls.filter(({ Control }) => Control.touched);
    // Only the two fields that the directory has filled may show an error now; the others are
    // still the user's to fill in.
    expect(touched.map(({ Name }) => Name)).toEqual(['Inn', 'Kpp']);
  });

  // For the test of a Uin a valid tax code is set first, because some codes require the number of
  // a charge and would influence the verdict.
  const isWrong = (form: TransferPaymentOrderViewModel, name: 'Kbk' | 'Uin', value: string) => {
    form.ContragentRequisites.setFormValue('Kbk', name === 'Kbk' ? value : '18210101011011000110');
    if (name === 'Uin') form.setFormValue('Uin', value);
    return (name === 'Kbk' ? form.ContragentRequisites.ControlsMap.Kbk : form.ControlsMap.Uin).Control.invalid;
  };

  // Letters are accepted in a tax code, but twenty zeros aren't. At customs the code has to be one
  // of customs and complete. For a charge "0" means that there is none, while an unfinished number
  // is wrong.
  it.each([
    ['a tax code', ContragentTypes.NALOG, 'Kbk', '18210101011011000110', false],
    ['a code with letters', ContragentTypes.NALOG, 'Kbk', '1821010101101100011А', false],
    ['nothing but zeros', ContragentTypes.NALOG, 'Kbk', '0'.repeat(20), true],
    ['a tax code at customs', ContragentTypes.TAMOZH, 'Kbk', '18210101011011000110', true],
    ['a customs code', ContragentTypes.TAMOZH, 'Kbk', '15310101011011000110', false],
    ['a customs code that lacks a digit', ContragentTypes.TAMOZH, 'Kbk', '1531010101101100011', true],
    ['no charge', ContragentTypes.NALOG, 'Uin', '0', false],
    ['half a charge', ContragentTypes.NALOG, 'Uin', '182000', true],
  ] as const)('takes or refuses %s', (_, kind, name, value, expected) => {
    expect(isWrong(createForm(kind), name, value)).toBe(expected);
  });

  // The first and the third code both begin with 188, and only the first requires a number, so the
  // beginning alone can't decide. The field Uin isn't touched: its verdict has to follow the code.
  it.each([
    ['a traffic fine', '18811601121010001140', true],
    ['a penalty under a contract', '80211607010040000140', false],
    ['a penalty under a contract with the police', '18811607010019000140', false],
  ])('requires the number of a charge for %s (%s): %s', (_, kbk, expected) => {
    const form = createForm(ContragentTypes.NALOG);
    form.ContragentRequisites.setFormValue('Kbk', kbk);
    expect(form.ControlsMap.Uin.Control.invalid).toBe(expected);
  });

  // The bank has two names, name and platporName. The second one is used for payments to the
  // budget, both on the screen and in the order.
  it.each([
    [ContragentTypes.NALOG, 'ОТДЕЛЕНИЕ ТУЛА//УФК'],
    [ContragentTypes.UL, 'УФК по Тульской области'],
  ])('unlike others, shows and sends the bank’s name for the budget: kind %i has "%s"', (kind, name) => {
    const form = createForm(kind);
    form.setFormValue('CorrBankBik', treasuryBik);
    expect([form.PayeeAccount.SelectedBank?.BankName, form.toModel().CorrDirection.CorrBankName]).toEqual([name, name]);
  });

  // A line break becomes a space; too long a text and an emoji are refused. The same rules apply
  // to the payer's own name and to the name in a payment for a third party, so both are checked
  // with each text.
  it.each([
    ['two lines', 'ООО Мир\nг. Тула', 'ООО Мир г. Тула'],
    ['161 characters', 'я'.repeat(161), undefined],
    ['an emoji', 'ООО «Мир» 😀', undefined],
  ])('takes or refuses a payer’s name of %s', (_, text, expected) => {
    const form = createForm(ContragentTypes.NALOG, { FullName: 'ООО «Горизонт»' });
    form.Payer.rename(text);
    // A refused name must leave the former one in the order.
    expect(form.toModel().FullName).toBe(expected ?? 'ООО «Горизонт»');
    // The third party's fields are disabled without a status that allows them, so it comes before
    // the switch.
    form.ContragentRequisites.setFormValue('Stat', '01');
    form.setFormValue('ThirdPartyEnabled', true);
    form.setFormValue('ThirdPartyPayee', text);
    expect(form.ControlsMap.ThirdPartyPayee.Control.valid ? form.toModel().ThirdPartyPayee : undefined).toBe(expected);
  });

  it('keeps the treasury account of a repeated order', () => {
    const form = createForm(ContragentTypes.NALOG);
    const order = createOrder({ CorrType: ContragentTypes.NALOG });
    order.CorrDirection = Object.assign(new CorrDirectionModel(), {
      CorrAccNumber: '03100643000000018500',
      CorrBankBik: treasuryBik,
      CorrBankCorrAccount: treasuryAccounts[1].number,
    });
    form.fromModel(order);
    expect(form.toModel().CorrDirection.CorrBankCorrAccount).toBe(treasuryAccounts[1].number);
    form.setFormValue('TreasuryAccount', treasuryAccounts[0].id);
    expect(form.toModel().CorrDirection.CorrBankCorrAccount).toBe(treasuryAccounts[0].number);
  });

  it('names the sole proprietor as a person, except in the single tax payment', () => {
    const business = {
      INN: '500100732259',
      FullName: 'Индивидуальный предприниматель Кравцова',
      Okopf: '50102',
      Director: 'Кравцова А. С.',
    };
    const form = createForm(ContragentTypes.NALOG, business, '40802810500000001234');
    // The expected text ends with a space, which belongs to the value.
    expect(form.toModel().FullName).toBe('Кравцова А. С. (ИП) ');
    // Fills in purpose, status and code by itself. The payer's name then becomes the full one
    // again, and the purpose gets no VAT text.
    form.SingleTax.fill();
    form.setFormValue('Amount', 5000);
    expect(form.toModel()).toMatchObject({
      Description: 'Единый налоговый платеж',
      FullName: business.FullName,
      Contragent: { Stat: '13', Kbk: '18201061201010000510' },
      Uin: '0',
    });
  });

  it('takes over the values from the register', () => {
    // Values marked with contragent go into the requisites, the others into the main form. The
    // additional data carry no mark of their own but belong to the requisites as well. The amount
    // arrives as a text and must become a number.
    const form = createForm(ContragentTypes.NALOG);
    form.State.setFormValueFromGisGmp([
      { formControlName: 'CorrFullName', gisGmpData: 'УФК' },
      { formControlName: 'Amount', gisGmpData: '18400.50' },
      { formControlName: 'Kbk', gisGmpData: '18210101011011000110', contragent: true },
      {
        formControlName: 'Tax1',
        gisGmpData: 'МС',
        contragent: true,
        additionalData: [
          { formControlName: 'Tax2', gisGmpData: '11' },
          { formControlName: 'Tax3', gisGmpData: '2026' },
        ],
      },
    ]);
    expect(form.toModel()).toMatchObject({
      Amount: 18400.5,
      Contragent: { Fullname: 'УФК', Kbk: '18210101011011000110', Tax1: 'МС', Tax2: '11', Tax3: '2026' },
    });
  });
});

describe('a payment of a company in bankruptcy', () => {
  it('takes its purpose from the bank’s list, with the period and the priority', () => {
    const form = createForm();
    form.fromModel(createOrder({ bankruptPaymentType: BankruptPaymentType.current, Description: 'Старое Без НДС' }));
    // The list arrives after the order has been read. Its first payment covers a period, its
    // second is a single one, and "1" fixes the priority while "0" leaves it to the user.
    form.Bankrupt.setInformation({
      paymentForBankruptDicElement: [
        {
          absRef: '1',
          bankruptPayment: BankruptPaymentType.current,
          detailShort: 'Вознаграждение',
          detailFull: 'за период',
          paymentUrgent: '1',
        },
        {
          absRef: '2',
          bankruptPayment: BankruptPaymentType.current,
          detailShort: 'Пошлина',
          detailFull: 'разовый платёж',
          paymentUrgent: '0',
        },
      ],
    });
    form.setFormValue('CurrentBankruptPaymentDescription', '1');
    // Months are counted from 0, so 10 is November. Only the end is given, so the purpose says "по
    // 30.11.2026" and names no beginning.
    form.setFormValue('EndDateBankruptPayment', new Date(2026, 10, 30));
    expect(form.toModel()).toMatchObject({ Description: 'Вознаграждение по 30.11.2026 Без НДС', Urgenttype: '1' });
    form.setFormValue('CurrentBankruptPaymentDescription', '2');
    // The second payment has no period, so that part must go from the purpose, while the VAT text
    // stays at the end.
    expect([form.ControlsMap.Urgenttype.Readonly, form.toModel().Description]).toEqual([false, 'Пошлина Без НДС']);
    form.setFormValue('TypeBankruptPayment', BankruptPaymentType.reestr);
    form.setFormValue('DocumentJustification', 'Определение\n№ 7');
    // The justification comes before the purpose, and its line break has become a space.
    expect(form.toModel().Description).toBe('Определение № 7 Пошлина Без НДС');
    form.setFormValue('DocumentJustification', 'Определение 😀');
    expect(form.ControlsMap.DocumentJustification.Control.invalid).toBe(true);

    // Neither a hidden justification nor a hidden period must make the form invalid.
    form.setFormValue('TypeBankruptPayment', BankruptPaymentType.current);
    // The emoji is still in the field, but the field is hidden for this type.
    expect(form.ControlsMap.DocumentJustification.Control.invalid).toBe(false);
    form.setFormValue('CurrentBankruptPaymentDescription', '1');
    // The first payment needs a period, and its beginning was never entered.
    expect(form.ControlsMap.StartDateBankruptPayment.Control.valid).toBe(false);
    form.setFormValue('TypeBankruptPayment', BankruptPaymentType.other);
    expect(form.ControlsMap.StartDateBankruptPayment.Control.valid).toBe(true);
    expect(form.ControlsMap.Urgenttype.Readonly).toBe(false);
  });
});

it('offers the payees as they are now, but changes the chosen one only when the user chooses them again', () => {
  const form = createForm();
  const field = form.getControl<AutocompleteInputFormControlViewModel>('CorrFullName')!;
  // Shadows the helper of the file: this one takes the first entry that the field offers at the
  // moment, as a user would.
  const choose = () => field.setValue(field.items[0]);
  form.Payee.renew([company]);
  choose();
  const [former] = company.Accounts;
  // Id and everything else stay, only the number of the account changes. So the form can tell that
  // it is the same payee.
  const corrected = new ContragentModel({ ...company.toDto(), accList: [{ ...former.toDto(), accNumber: '40702810900000007713' }] });
  form.Payee.renew([corrected]);
  // The new number waits in the list; the payment keeps the old one until the payee is chosen
  // again.
  expect(form.getFormValue('CorrAccNumber')).toBe(former.CorrAccNumber);
  choose();
  expect(form.getFormValue('CorrAccNumber')).toBe('40702810900000007713');
  form.Payee.renew([]);
  // An empty directory offers nothing more, but must not take away what has already been entered.
  expect([field.items, form.getFormValue('CorrAccNumber')]).toEqual([[], '40702810900000007713']);

  // Now the old account is the main one and the corrected one stands beside it. Choosing the payee
  // again must keep the account in use instead of jumping to the main one.
  const accList = [{ ...former.toDto(), accPrimary: 'true' }, corrected.Accounts[0].toDto()];
  form.Payee.renew([new ContragentModel({ ...company.toDto(), accList })]);
  choose();
  expect(form.getFormValue('CorrAccNumber')).toBe('40702810900000007713');
});

it('refuses more than the account holds only for a payment that is made today and moves money', () => {
  const isValid = (form: TransferPaymentOrderViewModel) => form.ControlsMap.Amount.Control.valid;
  const form = createForm();
  form.setFormValue('AccId', form.SrcProducts[0]);
  // Twice the balance of 1e12 that createForm gives the account.
  form.setFormValue('Amount', 2e12);
  const today = isValid(form);
  // Two days ahead lies within the five days that are allowed. By then the balance may have
  // changed, so it sets no limit. Clearing the date brings the limit back.
  form.setFormValue('FuturePaymentDate', new Date(Date.now() + 2 * 86_400_000));
  const later = isValid(form);
  form.setFormValue('FuturePaymentDate', null);
  expect([today, later, isValid(form)]).toEqual([false, true, false]);

  // A template moves no money, so the balance doesn't matter.
  form.EditTemplate = true;
  form.renewProducts([]);
  expect(isValid(form)).toBe(true);
});

it('shows how much the overdraft will pay', () => {
  keepOptions(PaymentOrderFormOptions.Instance);
  PaymentOrderFormOptions.setOptions({ usePaymentByOverdraft: true });
  const form = createForm();
  // Belongs to the account that createForm makes by default: the two numbers must be equal for the
  // overdraft to cover it.
  const overdraft = Object.assign(new CreditModel(), {
    Currency: 'RUB',
    IsOverdraftCorporate: true,
    RepaymentAccountNumber: '40702810500000001234',
  });
  form.setFormValue('AccId', form.SrcProducts[0]);
  form.Overdraft.initializeWithOverdrafts([overdraft]);
  // 250.50 more than the balance. The amount stays valid, and the hint names exactly this
  // difference.
  form.setFormValue('Amount', 1e12 + 250.5);
  const amount = form.ControlsMap.Amount;
  expect([amount.Control.valid, amount.ControlOptions.maxValueWarning]).toEqual([true, expect.stringContaining('не хватает 250,50 руб.')]);
});

it('a changed order keeps its date, as long as the bank accepts this date', () => {
  const read = (day: string, corrType = ContragentTypes.UL) => {
    const form = createForm(corrType);
    // Replaces the settings of createForm before the order is read, because the date is checked
    // against them.
    form.DocSettings = new DocSettings([{ name: 'docBeforeDays', value: '10' }]);
    form.fromModel(createOrder({ Id: '1', CorrType: corrType, DocDate: new Date(`${day}T00:00`) }), true, true);
    return form;
  };
  const days = [read('2026-05-04'), read('2026-04-30'), read('2026-05-04', ContragentTypes.NALOG)].map((form) =>
    form.toModel().DocDate?.getDate(),
  );
  // From 12 May, the 4th is eight days back and within the ten allowed, so it stays. 30 April is
  // twelve days back and becomes today.
  expect(days).toEqual([4, 12, 4]);
  const tax = read('2026-05-04', ContragentTypes.NALOG);
  // In a tax payment the date of the document follows this field as well, and so moves from the
  // 4th to the 11th.
  tax.ContragentRequisites.setFormValue('DatePay', new Date('2026-05-11T00:00'));
  expect(tax.toModel().DocDate?.getDate()).toBe(11);
});

it('a notice to the payee needs a contact', () => {
  const form = createForm();
  const { NotifyReceiverEmail, NotifyReceiverEnabled, NotifyReceiverPhone } = form.ControlsMap;
  // The missing contact is reported at the phone, though an e-mail address is enough. So the phone
  // must be checked again whenever the switch or the address changes.
  const isHeld = () => NotifyReceiverPhone.Control.invalid;

  expect(isHeld()).toBe(false);
  NotifyReceiverEnabled.setValue(true);
  expect(isHeld()).toBe(true);
  NotifyReceiverEmail.setValue('payee@horizon.example');
  expect(isHeld()).toBe(false);
  NotifyReceiverEmail.setValue('');
  // The address is empty again at this point, so only the switch can have lifted the error.
  NotifyReceiverEnabled.setValue(false);
  expect(isHeld()).toBe(false);
});

// The order carries an older name than the organization has today. What counts is whether the
// order is being changed, and whether its form shows the name to the user, as a tax payment does.
it.each([
  ['a copy, by its present name', ContragentTypes.UL, false, 'ООО «Горизонт»'],
  ['an order that changes, as that says', ContragentTypes.UL, true, 'Старое имя'],
  ['a copied tax, whose form shows the name, as that says', ContragentTypes.NALOG, false, 'Старое имя'],
])('the payer’s name in %s', (_, CorrType, editMode, expected) => {
  const form = createForm(CorrType, { FullName: 'ООО «Горизонт»' });
  form.fromModel(createOrder({ CorrType, FullName: 'Старое имя' }), editMode);
  expect(form.toModel().FullName).toBe(expected);
});

it('a company that a QR code names without its KPP is the one in the directory', () => {
  const form = createForm();
  const { Fullname, Inn, Kpp } = company;
  // The payee has name and INN only. The namesake, which comes first in the directory, has the
  // same name, so the INN must settle it. The KPP in the new order then comes from the directory.
  form.fromModel(Object.assign(createOrder(), { Contragent: Object.assign(new ContragentRequisitesModel(), { Fullname, Inn }) }));
  expect(form.Payee.Contragent).toBe(company);
  expect(form.toModel().Contragent.Kpp).toBe(Kpp);
});

it('a stored urgent payment to a client of this bank is sent as usual', () => {
  const form = createForm();
  // The BIC is one of the bank's own, and such payments aren't urgent. This rule must also win
  // over the stored "4".
  const CorrDirection = new CorrDirectionModel({ accNumber: otherAccount, bankBik: ownBik });
  form.fromModel(Object.assign(createOrder({ Sendtype: '4' }), { CorrDirection }));
  expect([...values(form, 'SendtypeCheckbox'), form.toModel().Sendtype]).toEqual([false, '0']);
});

it('a stored purpose that names the VAT of several goods keeps the kind of VAT, and its sum follows the amount', () => {
  const form = createForm();
  // Shadows the global describe within this test. The text names two goods, one without VAT and
  // one with it.
  const describe = (sum: string) => `Доставка Без НДС, товар В т.ч. НДС 20% - ${sum} р.`;
  form.fromModel(createOrder({ Description: describe('200.00'), NdsTypeId: includedNds.Id, Amount: 1200 }), true);
  expect(form.toModel()).toMatchObject({ Description: describe('200.00'), NdsTypeId: includedNds.Id });
  form.setFormValue('Amount', 600);
  // 1200 × 20 / 120 = 200.00 and 600 × 20 / 120 = 100.00. Only the sum may change; the words about
  // the delivery must not be taken for the form's own text.
  expect(form.toModel()).toMatchObject({ Description: describe('100.00'), NdsTypeId: includedNds.Id });
});
