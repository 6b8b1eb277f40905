/*
 * Checks a transfer between two accounts of the same company through the public methods of its
 * form. Each test opens a fresh form with `open`, chooses accounts or loads a stored order, and
 * compares the form's values or the resulting model. The shared accounts differ in just one
 * property each, so that a changed result points to a single rule.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { TransferPaySelfCorporateViewModel } from './transfer-pay-self-corporate.view-model';

describe('a transfer between own accounts', () => {
  // The id is also the end of the account number, so the tests can recognize an account in the
  // purpose by its last four digits.
  const account = (id: string, more: object = {}) =>
    new AccountModel({ id, number: `4070281000000000${id}`, currency: 'RUB', status: 'new', ...more });
  // 1001 and 1002 are plain ruble accounts, 1003 has another subtype, which changes the purpose
  // and `Urgenttype`, and 1004 is in dollars and so must not be offered.
  const accounts = [account('1001'), account('1002'), account('1003', { subType: '1' }), account('1004', { currency: 'USD' })];
  // The template text is expected at the end of the purpose, and the id in the model as
  // `NdsTypeId`.
  const ndsTypes = [
    Object.assign(new DictionaryNdsTypeModel(), { Id: '7', UniqueCode: NdsTypesUniqueCodes.WITHOUT_NDS, NdsTemplate: 'Без НДС' }),
  ];
  const open = (products = accounts) => {
    const form = new TransferPaySelfCorporateViewModel();
    // The prototype gives the object the getters and methods of the class without running its
    // constructor, so only the two needed fields are filled.
    form.setOrganization(Object.assign(Object.create(OrganizationInfoModel.prototype), { INN: '7707083893', FullName: 'Ветер' }));
    form.initialize(products, { targetProducts: products, ndsTypes });
    return form;
  };
  const offered = (form: TransferPaySelfCorporateViewModel) =>
    form.getControl<SelectProductFormControlViewModel>('CorrAccId')?.ListItems.map(({ Id }) => Id);

  it('never offers the paying account or one in another currency', () => {
    const form = open();
    form.setAccId('1001');
    form.setTgtId('1002');
    expect(offered(form)).toEqual(['1002', '1003']);
    // The paying account is now the one that was chosen as the target. It must leave the list,
    // 1001 must return to it, and the chosen target must become null.
    form.setAccId('1002');
    expect([offered(form), form.getFormValue('CorrAccId')]).toEqual([['1001', '1003'], null]);
  });

  it('keeps its own text up to date with the accounts, and the user’s text unchanged', () => {
    const form = open();
    form.setFormValue('Description', 'На аренду');
    form.setAccId('1001');
    form.setTgtId('1002');
    expect(form.getFormValue('Description')).toMatch(/^На аренду Перевод со счёта .*1001 на счёт .*1002 Без НДС$/);
    form.setTgtId('1003');
    form.setFormValue('SalaryPaymentType', 'Зарплата');
    // The form's own text is replaced, not added to: the sentence about 1001 and 1002 is gone,
    // while the user's words stay in front.
    expect([form.getFormValue('Description'), form.toModel().Urgenttype]).toEqual(['На аренду Перечисление средств #Зарплата#', '3']);
    form.setTgtId('1002');
    expect(form.toModel().Urgenttype).toBe('5');
  });

  it('names the company itself as the payee', () => {
    const form = open();
    form.setAccId('1001');
    form.setTgtId('1002');
    expect(form.toModel()).toMatchObject({
      CorrType: ContragentTypes.SELF,
      CorrAccId: '1002',
      Contragent: { Fullname: 'Ветер', Inn: '7707083893' },
      CorrDirection: { CorrAccNumber: accounts[1].Number },
      NdsTypeId: '7',
    });
  });

  it('only changes the edited fields of a stored transfer', () => {
    // The stored values are deliberately unlike those of a new transfer, so a field that the form
    // computed afresh would show up as a difference.
    const stored = Object.assign(new DocumentPaymentOrderModel(), {
      AccId: '1001',
      CorrAccId: '1003',
      Amount: 100,
      Description: '{VO11100} Перечисление средств #Зарплата# //ВЗС//10-00//',
      AcceptCli: true,
      RevenueTypeCode: '1',
      ExecDocAmount: 10,
      CurrOperCode: '11100',
      Urgenttype: '3',
      CashbackPurpose: 'Реклама',
    });
    const form = open();
    form.fromModel(stored, true);
    form.setFormValue('Amount', 200);
    const { AcceptCli, RevenueTypeCode, ExecDocAmount, CurrOperCode, Urgenttype, CashbackPurpose, Description } = stored;
    const kept = { AcceptCli, RevenueTypeCode, ExecDocAmount, CurrOperCode, Urgenttype, CashbackPurpose, Description };
    expect(form.toModel()).toMatchObject({ ...kept, Amount: 200 });
    // The amount inside the purpose follows the field: 10 was written as 10-00, and 1234.5 becomes
    // 1234-50 with the rest of the text unchanged.
    form.setFormValue('ExecDocAmount', 1234.5);
    expect(form.written.text).toBe('{VO11100} Перечисление средств #Зарплата# //ВЗС//1234-50//');
    // The cases run on the same form one after another. A typed text replaces everything but the
    // currency operation code in braces, and an emptied field stays empty, without the code.
    for (const [typed, expected] of [
      ['Аванс', '{VO11100} Аванс'],
      ['', ''],
    ]) {
      form.setFormValue('Description', typed);
      // Typing alone isn't the whole of the user's action, so leaving the field is imitated too.
      form.ControlsMap.Description.OnBlur.next(undefined as never);
      expect(form.written.text).toBe(expected);
    }
  });

  it('shows that there is no second account', () => {
    // Four accounts leave something to transfer to, but a single one doesn't.
    expect([open().ShowModalInfo, open([accounts[0]]).ShowModalInfo]).toEqual([false, true]);
  });
});
