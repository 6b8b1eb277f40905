/*
 * Checks the view models behind two forms, one for a register and one for a payroll, without
 * rendering a page. Each test builds a form with a local `create`, changes it through its controls
 * or loads a saved document, and then reads the lines or the result of `toModel`. The register
 * tests run on fake timers and share the module's options, which are put back after each test.
 */
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountSubTypes } from 'corvane/products/accounts/enums/account-sub-types.enum';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { SalaryProjectEmployeeModel } from './data/salary-project-employee.model';
import { SalaryProjectPayrollLineModel } from './data/salary-project-payroll-line.model';
import { SalaryProjectPayrollModel } from './data/salary-project-payroll.model';
import { SalaryProjectRegisterModel } from './data/salary-project-register.model';
import { SalaryProjectModuleOptions } from './options/salary-project-module.options';
import { SalaryProjectCreatePayrollFormViewModel } from './payrolls/salary-project-create-payroll-form.view-model';
import {
  CreateRegisterConfig,
  SalaryProjectCreateRegisterFormViewModel,
} from './register-form/salary-project-create-register-form.view-model';

describe('the form of a register', () => {
  // The one-letter name leaves the surname as the first word of `FullName`, which `names` cuts off
  // at the space.
  const employee = (id: string, surname: string, status = 'active') => new SalaryProjectEmployeeModel({ id, surname, name: 'И', status });
  // This order isn't alphabetical, so a result of Белов, Юдин, Юрин shows that the form sorts.
  // Анин would come first by name but is inactive.
  const staff = [employee('1', 'Юдин'), employee('2', 'Анин', 'inactive'), employee('3', 'Белов'), employee('4', 'Юрин')];
  const paymentTypeCodes = ['10', '2', '1'].map((code) => ({ code, name: `Код ${code}` }));
  // `config` is spread last, so a test can replace the defaults, for example to start without
  // employees.
  const create = (config: CreateRegisterConfig = {}) => {
    const form = new SalaryProjectCreateRegisterFormViewModel();
    form.initialize({ employees: staff, paymentTypeCodes, salaryContractId: '5', ...config });
    return form;
  };
  const names = (form: SalaryProjectCreateRegisterFormViewModel) => form.Lines.map(({ FullName }) => FullName.split(' ')[0]);

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    // The options outlive a test. Without this reset, dismissed employees could turn up in the
    // forms of later tests.
    SalaryProjectModuleOptions.setOptions({ basic: { enabledFired: false } });
  });

  it('lists the current employees first, and dismissed ones only if the bank pays them', () => {
    expect(names(create())).toEqual(['Белов', 'Юдин', 'Юрин']);
    SalaryProjectModuleOptions.setOptions({ basic: { enabledFired: true } });
    // Анин comes last although the name sorts before Белов: the status counts before the alphabet.
    expect(names(create())).toEqual(['Белов', 'Юдин', 'Юрин', 'Анин']);
    // In dismiss mode inactive employees are left out even while the option is on.
    expect(names(create({ isDismissMode: true }))).toEqual(['Белов', 'Юдин', 'Юрин']);
  });

  it.each([
    [{}, DocumentTypes.salary_reg_trans_money],
    [{ salaryContractAccept: true }, DocumentTypes.salary_reg_trans_money_order],
    [{ salaryContractAccept: true, isDismissMode: true }, DocumentTypes.salary_reg_dismissal],
  ])('creates the right document for %j', (config, type) => {
    // With both flags set, `isDismissMode` decides and the document is a dismissal.
    expect(create(config).toModel()).toMatchObject({ DocType: type, SalaryContractId: '5' });
  });

  it('passes new values of the header on to all lines, and keeps those of saved lines', () => {
    const form = create({ employees: [], staff });
    const saved = new SalaryProjectRegisterModel();
    // The first line has no code although the header has 2, and the second differs from the header
    // in code and period. The checks would therefore notice if loading let the header overwrite a
    // line.
    saved.fromDto({
      id: '8',
      docType: DocumentTypes.salary_reg_trans_money,
      paymentCode: '2',
      period: '03.24',
      employees: [
        { salaryEmployeeId: '3', amount: 10, period: '03.24' },
        { salaryEmployeeId: '1', amount: 20, paymentCode: '10', period: '02.24' },
      ],
    });
    form.fromModel(saved, true);
    vi.runAllTimers();
    // The form only has the register's own employees. A code that was removed from a line isn't filled in again.
    expect(form.toModel().Lines).toMatchObject([
      { SalaryEmployeeId: '3', PaymentCode: undefined, Period: '03.24', Amount: 10 },
      { SalaryEmployeeId: '1', PaymentCode: '10', Period: '02.24', Amount: 20 },
    ]);
    expect([form.Id, form.TotalModel.Amount]).toEqual(['8', 30]);

    // Months count from 0 in `Date`, so 4 is May, and 05.24 replaces both 03.24 and 02.24.
    form.setFormValue('PayDate', new Date(2024, 4, 1));
    vi.runAllTimers();
    // Clearing the date must not clear the periods: both lines keep 05.24.
    form.setFormValue('PayDate', null);
    vi.runAllTimers();
    expect(form.toModel().Lines.map(({ Period }) => Period)).toEqual(['05.24', '05.24']);
  });

  it('adds all missing employees by a switch, and can remove a single one', () => {
    const form = create({ employees: [staff[0]], staff });
    form.TotalWorkCheckbox.setValue(true);
    expect(names(form)).toEqual(['Белов', 'Юдин', 'Юрин']);
    // Removing Белов also turns the switch off, since the form no longer lists all current
    // employees.
    form.removeLine('3');
    expect([names(form), form.TotalWorkCheckbox.getValue(), form.clearAll]).toEqual([['Юдин', 'Юрин'], false, false]);
    // This is Юрин, who was added by the switch. The amount keeps the line when the switch is
    // turned off below, while Белов, added again without an amount, goes.
    form.Lines[1].setFormValue('Amount', 50);
    form.TotalWorkCheckbox.setValue(true);
    form.TotalWorkCheckbox.setValue(false);
    // The first was chosen by the user, the second has an amount.
    expect(names(form)).toEqual(['Юдин', 'Юрин']);

    SalaryProjectModuleOptions.setOptions({ basic: { enabledFired: true } });
    form.TotalCheckbox.setValue(true);
    expect(names(form)).toEqual(['Белов', 'Юдин', 'Юрин', 'Анин']);
    // The switch for current employees takes Анин out again, although the one for all had just
    // added that line.
    form.TotalWorkCheckbox.setValue(true);
    expect(names(form)).toEqual(['Белов', 'Юдин', 'Юрин']);
  });

  it('shows the employees whose names begin with the search, and the first line with an error', () => {
    const form = create();
    // The search ignores case and leaves Юдин and Юрин. Pages count from 0, so with one line on
    // each, page 1 shows Юрин, id 4.
    form.FilterString = 'ю';
    form.PageSize = 1;
    form.PageNumber = 1;
    expect(form.PageableLines.map(({ SalaryEmployeeId }) => SalaryEmployeeId)).toEqual(['4']);
    // Search and paging affect only what is shown; the model keeps all three lines.
    expect(form.toModel().Lines).toHaveLength(3);
    form.FioSortSign = false;
    expect(form.PageableLines.map(({ SalaryEmployeeId }) => SalaryEmployeeId)).toEqual(['1']);
    // Only Юрин still matches, so page 1 would be empty and the form has to show an earlier page.
    form.removeLine('1');
    expect(form.PageableLines.map(({ SalaryEmployeeId }) => SalaryEmployeeId)).toEqual(['4']);
    // Only Белов lacks an amount, and the search for "ю" hides that line. `showFirstInvalid` has
    // to get past the search as well as the page.
    for (const line of form.Lines) line.setFormValue('Amount', line.SalaryEmployeeId === '3' ? null : 5);
    form.showFirstInvalid();
    expect(form.PageableLines.map(({ SalaryEmployeeId }) => SalaryEmployeeId)).toEqual(['3']);
  });
});

describe('the form of a payroll', () => {
  // This account's bank has the code 044 and the saved payroll has 045, so the code in the result
  // tells which of them was used.
  const own = Object.assign(new AccountModel({ id: '1', number: '4'.repeat(20) } as never), {
    SubType: AccountSubTypes.Salary,
    BankingInformation: { bic: '044', name: 'Банк' },
  });
  const other = '5'.repeat(20);
  const account = '6'.repeat(20);
  const codes = [new DictionaryBaseModel({ code: '1', name: 'Зарплата' })];
  const create = (accounts: AccountModel[] = [own]) => {
    const form = new SalaryProjectCreatePayrollFormViewModel();
    form.initialize(accounts, 'Кравцова', codes, codes);
    return form;
  };
  const line = (more: Partial<SalaryProjectPayrollLineModel>) =>
    Object.assign(new SalaryProjectPayrollLineModel(), { FullName: 'Анин', ...more });
  const payroll = (ReceiverAccNumber: string) =>
    Object.assign(new SalaryProjectPayrollModel(), {
      PlatporType: 'Премия',
      Description: 'К празднику',
      ReceiverAccNumber,
      ReceiverBankBik: '045',
      UserName: 'Орлов',
      Lines: [line({ Id: '3', AccNumber: account, Amount: 5 })],
    });

  // The receiver's number decides. If it equals the salary account's, the code 044 comes from that
  // account; otherwise the payment is to a third person and the saved 045 stays.
  it.each<[string, AccountModel[], string, boolean, string]>([
    ['the salary account', [own], own.Number, false, '044'],
    ['a third person', [own], other, true, '045'],
    ['a third person, without a salary account', [], other, true, '045'],
  ])('opens again with %s', (_, accounts, receiver, isThirdParty, bic) => {
    const form = create(accounts);
    form.fromModel(payroll(receiver), true);
    expect(Boolean(form.getFormValue('ThirdPartyPaymentEnabled'))).toBe(isThirdParty);
    // The saved line had the id 3 and comes back without one, while its account and amount are
    // kept.
    expect(form.toModel()).toMatchObject({
      PlatporType: 'Премия',
      Description: 'К празднику',
      ReceiverAccNumber: receiver,
      ReceiverBankBik: bic,
      UserName: 'Орлов',
      Lines: [{ Id: undefined, FullName: 'Анин', AccNumber: account, CardNumber: '', Amount: 5 }],
    });
    expect(form.Form.valid).toBe(true);

    form.setFormValue('ThirdPartyPaymentEnabled', true);
    // A changed account number drops the bank code, as the earlier one need not belong to the new
    // account.
    form.setFormValue('ReceiverAccNumber', account);
    expect(form.toModel().ReceiverBankBik).toBeUndefined();
  });

  it('requires the account of a third party only while it is chosen', () => {
    const form = create();
    const { ReceiverAccNumber } = form.ControlsMap;
    form.setFormValue('ThirdPartyPaymentEnabled', true);
    form.setFormValue('ReceiverAccNumber', other);
    expect(ReceiverAccNumber.IsRequired).toBe(true);
    form.setFormValue('ThirdPartyPaymentEnabled', false);
    expect([ReceiverAccNumber.IsRequired, ReceiverAccNumber.getValue()]).toEqual([false, '']);
  });

  it('restores a line when its changes are discarded', () => {
    const form = create();
    form.appendLines([line({ AccNumber: account })]);
    const [only] = form.Lines;
    expect(form.CountError).toBe(1);
    only.openEditModal();
    only.setFormValue('Amount', 100);
    // From here on the card counts: the model's `AccNumber` is empty although no step has cleared
    // it.
    only.setFormValue('IsCardNumber', true);
    only.setFormValue('CardNumber', '2200990000000006');
    expect(only.toModel()).toMatchObject({ AccNumber: '', CardNumber: '2200990000000006' });
    only.handleChanges(false);
    expect(only.toModel()).toMatchObject({ AccNumber: account, CardNumber: '', Amount: undefined });
  });

  it('removes lines without an account, and finds the others by a part of the name', () => {
    const form = create();
    form.appendLines([
      line({}),
      line({ FullName: 'Белов', AccNumber: account }),
      line({ FullName: 'Орлов', CardNumber: '2200990000000006' }),
    ]);
    // Removes only Анин. Орлов has no account either, but a card number is enough.
    form.clearEmptyLines();
    // Белов is only hidden, so `toModel` still returns both lines.
    form.filtering({ Search: 'ОРЛ' });
    expect(form.Lines.map(({ IsHidden }) => IsHidden)).toEqual([true, false]);
    expect(form.toModel().Lines.map(({ FullName }) => FullName)).toEqual(['Белов', 'Орлов']);
    form.filtering({ Search: '' });
    expect(form.Lines.some(({ IsHidden }) => IsHidden)).toBe(false);
    form.appendLines([line({ FullName: 'Юдин' })]);
    // A line from a file stays without an account, whichever sheet is closed.
    for (const one of [form.addLine(), ...form.Lines]) {
      // Closing without saving drops the blank line from `addLine`, but not Юдин, who was appended
      // without an account.
      one.openEditModal();
      one.handleChanges(false);
      one.handleOnClosureModal();
    }
    expect(form.Lines.map((one) => one.getFormValue('FullName'))).toEqual(['Белов', 'Орлов', 'Юдин']);
    // This reaches every line only as long as `removeLine` doesn't shorten the array being walked.
    for (const one of form.Lines) form.removeLine(one);
    expect([form.HasLines, form.Form.contains('Lines')]).toEqual([false, false]);
  });
});
