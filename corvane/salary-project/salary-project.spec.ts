/*
 * Checks how the salary project turns server DTOs into models and back, writes filter strings for
 * registers, and shares contracts and employees between its pages. The first two groups call
 * models and filter writers directly. The third builds a new container for each case from
 * hand-made stubs that mostly answer synchronously or stay silent, so an expectation can directly
 * follow a subscription. The contract and the staff are created once for that group, so its cases
 * share the same objects.
 */
import { NEVER, Observable, of, Subject, throwError } from 'rxjs';

import { Question } from 'corvane/core/modals/question';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { endCompany } from 'corvane/core/storage/company-holder';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SalaryProjectContractModel } from './data/salary-project-contract.model';
import { SalaryProjectEmployeeModel } from './data/salary-project-employee.model';
import { SalaryProjectPaymentModel } from './data/salary-project-payment.model';
import { SalaryProjectPlatporModel } from './data/salary-project-platpor.model';
import { SalaryProjectRegisterInfo1cModel } from './data/salary-project-register-info-1c.model';
import { SalaryProjectRegisterModel, SalaryRegisterDto } from './data/salary-project-register.model';
import { getSourceType, SalaryRegisterFilter, writeCountFilter, writeRegisterFilter } from './registers/salary-register-filter';
import { SalaryProjectHistoryItemFullViewModel } from './registers/salary-project-history-item.view-model';
import { SalaryProjectContainerService } from './salary-project-container.service';

/**
 * `prepareData` takes and returns a list, so a single DTO is wrapped for it and the first result
 * is taken.
 */
const readRegister = (dto: SalaryRegisterDto) => SalaryProjectRegisterModel.prepareData([dto])[0];

describe('a register', () => {
  it('reads a document, and a row of the list, whose own fields take precedence', () => {
    // The DTO names no state: 'dismissal' has to come from the document type. `employees` is a
    // lone object here, not an array, and must still become one line.
    const type = DocumentTypes.salary_reg_dismissal;
    expect(readRegister({ id: '1', docType: type, employees: { salaryEmployeeId: '7' } })).toMatchObject({
      Id: '1',
      State: 'dismissal',
      Lines: [{ SalaryEmployeeId: '7' }],
    });
    // Where both names are present, the row's own wins: `regId` '2' over `id` '1', `regNumber`
    // '15' over `docNumber` '4'. In the amount the space groups thousands and the comma marks
    // decimals, so '1 200,50' is read as 1200.5.
    const row = { id: '1', regId: '2', regDocType: type, registryType: '3', regNumber: '15', docNumber: '4', regTotalAmount: '1 200,50' };
    expect(readRegister({ ...row, regActionList: 'view;delete', regStatus: 'partly_end' })).toMatchObject({
      Id: '2',
      DocType: type,
      DocNumber: '15',
      Amount: 1200.5,
      Actions: ['view', 'delete'],
      Status: { Status: 'partly_end' },
      Lines: [],
    });
  });

  it('sends codes and the period of the header only for a plain register', () => {
    const register = new SalaryProjectRegisterModel();
    Object.assign(register, { PaymentCode: '1', Period: '03.24' });
    expect(register.toDto()).toMatchObject({ paymentCode: '1', period: '03.24' });
    // The codes are filled in before the kind changes, so the DTO must drop `paymentCode` although
    // it was set. The absence needs its own expectation, because `toMatchObject` ignores extra
    // keys.
    register.setState(DocumentTypes.salary_reg_trans_money_order);
    expect(register.toDto()).not.toHaveProperty('paymentCode');
    expect(register.toDto()).toMatchObject({ docType: DocumentTypes.salary_reg_trans_money_order });
  });

  it('shows the status of each employee', () => {
    const shown = new SalaryProjectHistoryItemFullViewModel();
    // The last status is unknown on purpose: its caption must be an empty string, not the raw
    // code.
    const employees = ['new', 'end', 'decline', 'strange'].map((status, index) => ({ salaryEmployeeId: String(index), status }));
    shown.fromModel(readRegister({ employees }));
    shown.setStatuses();
    expect(shown.Lines.map(({ StatusCaption }) => StatusCaption)).toEqual(['В обработке', 'Исполнен', 'Отказ банка', '']);
  });

  it('creates the payment order with all data that the bank needs', () => {
    // Creating the document also writes to the storage passed in, so a stub with `setItem` alone
    // is enough to observe it. The flag is written as the string 'true', not as a boolean.
    const setItem = vi.fn();
    const payment = SalaryProjectPaymentModel.fromDto({
      totalAmount: '900,10',
      innBank: '7',
      purposePayment: 'Реестр 1.',
      nds: 'Без НДС',
      idAcc: 5,
    });
    // The amount '900,10' becomes the number 900.1 and the account id 5 a string. The description
    // is the purpose and the VAT text joined by a space, and a missing name gives an empty string.
    expect(payment.createDocumentModel({ setItem })).toMatchObject({
      Amount: 900.1,
      AccId: '5',
      Description: 'Реестр 1. Без НДС',
      Contragent: { Inn: '7', Fullname: '' },
    });
    expect(setItem).toHaveBeenCalledWith('formClassic', 'true');
  });

  it('reads its payment orders and the limits of its files', () => {
    // An amount that can't be read is sent as '0', not left out or passed on as 'x'.
    expect(new SalaryProjectPlatporModel({ amount: 'x', documentDate: '2024-03-31' }).toDto()).toEqual({
      documentDate: '2024-03-31',
      amount: '0',
    });
    const settings = [
      { name: 'ATTACH/FILE_EXTENSIONS', value: 'txt,csv' },
      { name: 'QR/ENABLED', value: '1' },
      { name: 'OTHER', value: '1' },
    ];
    // `Enabled` stays false because none of the three settings turns it on, even though the
    // unrelated one has the value '1'.
    expect({ ...new SalaryProjectRegisterInfo1cModel(settings) }).toEqual({
      Enabled: false,
      FileExtensions: ['txt', 'csv'],
      qrEnabled: true,
    });
  });
});

describe('the filter of the registers', () => {
  const project = "projectCode='P1'";
  const unsent = "(regStatus = 'draft' OR regStatus = 'new' OR regStatus = 'sign' OR regStatus = 'partly_sign')";

  // Each row holds a name, the chosen fields, the tab, the list filter and the count filter. The
  // two writers differ: the list compares a bare number, the count a quoted one, and with a tab
  // chosen only the count adds the status. An upper amount of 0 sets no limit. Quotes inside a
  // value are doubled, so x' OR '1 stays one literal. The texts are compared exactly, spaces
  // included.
  it.each<[string, Partial<SalaryRegisterFilter>, string, string, string]>([
    ['nothing', {}, 'all', project, project],
    [
      'a tab, a status and amounts',
      { Status: 'new', SalaryStatusType: 'sign', Amount: { From: '1 000,5', To: 0 } },
      'new',
      `${unsent} AND regTotalAmount>=1000.5 AND ${project}`,
      ` ${unsent}  AND regStatus = 'sign'  AND regTotalAmount>='1000.5' AND ${project}`,
    ],
    [
      'a kind and its source',
      { SalaryRegistryType: "x' OR '1", SalarySourceType: 'dos', SalaryStatusType: 'new' },
      'all',
      `regDocType = 'x'' OR ''1' AND (registryType='8') AND (regStatus = 'new' OR regStatus = 'partly_sign' ) AND ${project}`,
      `regDocType = 'x'' OR ''1' AND (registryType='8')  AND (regStatus = 'new' OR regStatus = 'partly_sign' ) AND ${project}`,
    ],
  ])('writes %s', (_, chosen, tab, list, count) => {
    // The choice is laid over a real filter, so fields that a case doesn't mention keep their
    // defaults.
    const filter = Object.assign(new SalaryRegisterFilter(), chosen);
    expect([writeRegisterFilter(filter, 'P1'), writeCountFilter(filter, tab, 'P1')]).toEqual([list, count]);
    expect(filter.DateRange).toBeInstanceOf(DateRangeModel);
  });

  it('lists the sources in the server’s order', () => {
    expect(getSourceType('xml')).toBe("(registryType='6' OR registryType='9' OR registryType='7')");
    expect(getSourceType('else')).toBe('');
  });
});

describe('what the pages of the salary project share', () => {
  const contract = new SalaryProjectContractModel({ id: '1', docNumber: 'A', projectCode: 'P1', accept: 'true' });
  const person = (id: string, surname: string) => new SalaryProjectEmployeeModel({ id, surname, name: '' });
  // The second surname contains markup, to show that names are escaped in the question before
  // deletion.
  const staff = [person('1', 'Белов'), person('2', '<b>Жук</b>')];

  // `more` is spread last and so replaces the default stubs, and `agrees` is the user's answer to
  // every question. The `as never` casts switch off type checks, so a stub that lacks a method
  // fails only at run time.
  function create(more: Record<string, unknown> = {}, agrees = true) {
    const service = {
      getContracts: (): Observable<unknown> => of([contract]),
      getEmployees: vi.fn(() => of(staff)),
      forgetEmployees: () => undefined,
      getImageContract: () => of([{ projectCode: 'P1', id: '9', attaches: [{ attach: 'img' }] }]),
      // These three requests never answer, so contracts and employees must become available
      // without waiting for them.
      getRegisterInfo1c: () => NEVER,
      getRegisterInfoEmployees: () => NEVER,
      getRegisterInfoEmployeesDismiss: () => NEVER,
      deleteEmployee: () => of(undefined),
      ...more,
    };
    // Questions, notices and failures go into one list, which lets a case check their order as
    // well.
    const told: string[] = [];
    const modals = {
      ask: ({ text, title }: Question) => {
        told.push(`${title}: ${text}`);
        return of(agrees);
      },
    };
    const work = { fail: () => told.push('failed'), tell: (text: string) => told.push(text) };
    const container = new SalaryProjectContainerService(
      service as never,
      modals as never,
      { events: NEVER } as never,
      { follow: () => work } as never,
    );
    return { container, service, told };
  }

  it('has no selected employees at once, and the selected ones when the list has come', () => {
    const { container } = create();
    const seen: string[][] = [];
    container.getSelectedEmployeesItems().subscribe((employees) => seen.push(employees.map(({ Id }) => Id)));
    // The selection is made before any employee is loaded. It must cause no emission of its own: a
    // third entry in `seen` would fail the case.
    container.setSelectedEmployees(['2']);
    container.loadEmployeesList();
    expect(seen).toEqual([[], ['2']]);
  });

  it('is emptied with the company', () => {
    const { container } = create();
    container.init().subscribe();
    container.setContractId('1');
    expect(container.CurrentContract).toMatchObject({ ProjectCode: 'P1', Image: 'img', ImageId: '9', Active: true });
    expect(container.getEmployeesListSync()).toHaveLength(2);
    // Nothing is passed to the container here, so it has to react to the end of the company by
    // itself.
    endCompany();
    expect([container.Contracts, container.CurrentContract, container.getEmployeesListSync()]).toEqual([[], undefined, []]);
  });

  it('ignores the employees of a company that the user has left meanwhile', () => {
    // A subject lets the answer arrive after `endCompany`. If it were accepted, the next company
    // would show the previous one's staff.
    const late = new Subject<SalaryProjectEmployeeModel[]>();
    const { container } = create({ getEmployees: () => late });
    container.init().subscribe();
    endCompany();
    late.next(staff);
    expect(container.getEmployeesListSync()).toEqual([]);
  });

  it('reads only the contracts if nothing else is needed, and fails with them', () => {
    const { container, service } = create();
    container.init(true).subscribe();
    expect([container.Contracts.length, service.getEmployees.mock.calls.length]).toEqual([1, 0]);
    const failed = vi.fn();
    create({ getContracts: () => throwError(() => new Error()) })
      .container.init()
      .subscribe({ error: failed });
    expect(failed).toHaveBeenCalled();
  });

  it.each<[string, string[], Record<string, unknown>, boolean, boolean, string[]]>([
    ['one', ['1'], {}, true, true, ['Удаление сотрудника: Вы действительно хотите удалить сотрудника<br>Белов', 'Сотрудник удален']],
    [
      'several, of whom one stays',
      ['1', '2'],
      { deleteEmployee: (id: string) => (id === '1' ? of(undefined) : throwError(() => new Error())) },
      true,
      false,
      ['Удаление сотрудников: Вы действительно хотите удалить сотрудников<br>Белов<br>&lt;b&gt;Жук&lt;/b&gt;', 'failed'],
    ],
    ['nobody', ['1'], {}, false, false, ['Удаление сотрудника: Вы действительно хотите удалить сотрудника<br>Белов']],
  ])('deletes %s', (_, ids, more, agrees, expected, told) => {
    const created = create(more, agrees);
    created.container.init().subscribe();
    // `init` has already read the employees, so only the difference counts as the reading after
    // deletion.
    const reads = created.service.getEmployees.mock.calls.length;
    const done = vi.fn();
    created.container.deleteEmployeesObservable(ids).subscribe(done);
    // The calls are a list of argument lists, so `[[expected]]` means exactly one emission, also
    // when the user refuses. If one of two deletions fails, the result is false and no success is
    // reported.
    expect([done.mock.calls, created.told]).toEqual([[[expected]], told]);
    // The list is read again, also when only some were deleted.
    expect(created.service.getEmployees.mock.calls.length - reads).toBe(agrees ? 1 : 0);
  });
});
