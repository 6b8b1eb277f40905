/*
 * Serves the salary project: connecting it, its contracts and their pictures, its employees, and
 * the lists of registers. Setup publishes the dictionaries and registers the document types; the
 * claim to connect is described here, while registers and payrolls are handed to their own
 * modules. The routes work on the lists from the salary book, and updateRegisters is called before
 * employees or registers are listed, so that the answer shows the state after it. A company
 * without a contract gets the off answer from the two employee list routes.
 */
import { encodeQR } from 'qr';

import type { DictionaryItemDto } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { SalaryPackageRequestDto } from 'corvane/salary-project/connection/salary-package-request.model';
import { registerTypes } from 'corvane/salary-project/data/register-kinds';
import type { SalaryEmployeeDto } from 'corvane/salary-project/data/salary-project-employee.model';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import type { SalaryPageRequest, SalaryPaymentCodeDto, SalaryQrCodeDto } from 'corvane/salary-project/salary-project.service';
import { drawLogo } from '../contragents/draw-logo';
import { documentsOf, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { readFilter } from '../frame/filter-expression';
import type { Company, User } from '../frame/people';
import { readForm } from '../frame/read-form';
import { cutPage, findRecords } from '../history/document-list';
import { regions } from '../salary/regions';
import { connectionPage } from '../salary/connection-page';
import { registerPayrolls } from '../salary/payrolls';
import { describeLines, registerRegisters, updateRegisters } from '../salary/registers';
import { contractsOf, employeesOf, findEmployee, findProject, getFullName } from '../salary/salary-book';
import { publicService } from './dictionaries';

const paymentCodes: SalaryPaymentCodeDto[] = [
  { code: '10', name: 'Премия' },
  { code: '1', name: 'Заработная плата' },
  { code: '2', name: 'Аванс' },
  { code: '3', name: 'Отпускные' },
];
const incomes: DictionaryItemDto[] = [
  { code: '1', name: 'Заработная плата', description: 'Заработная плата и иные доходы с ограничением удержаний' },
  { code: '2', name: 'Выплаты без взыскания', description: 'Доходы, на которые нельзя обратить взыскание' },
  { code: '3', name: 'Возмещение вреда', description: 'Возмещение вреда здоровью' },
];
const taxIncomes: DictionaryItemDto[] = [
  { code: '2000', name: 'Вознаграждение за труд', description: 'Вознаграждение за выполнение трудовых обязанностей' },
  { code: '2002', name: 'Премия', description: 'Премии за производственные результаты' },
  { code: '2012', name: 'Отпускные', description: 'Суммы отпускных выплат' },
];
const cardTypes: DictionaryItemDto[] = [
  { code: 'mir', name: 'МИР Классическая' },
  { code: 'mir_supreme', name: 'МИР Supreme' },
];
/**
 * Limits for uploading a file. The values are strings even where they are numbers or flags, and
 * the settings routes at the end turn each pair into a name and value.
 */
const uploads = {
  'ATTACH/ENABLED': '1',
  'ATTACH/IS_MULTIPLE': '0',
  'ATTACH/FILE_EXTENSIONS': 'txt,csv',
  'ATTACH/MAX_TOTAL_SIZE': '5',
  'ATTACH/FILESIZE_UNIT': 'MB',
  'ATTACH/TOTAL_COUNT': '1',
  'QR/ENABLED': '1',
  ATTACHMENT_MAX_FILENAME_LENGTH: '100',
};
const rightsOfStay: DictionaryItemDto[] = [
  { code: '12', name: 'Вид на жительство' },
  { code: '15', name: 'Разрешение на временное проживание' },
  { code: '39', name: 'Миграционная карта' },
  { code: '40', name: 'Виза' },
];
/**
 * Returned as an ordinary answer and not through refuse, so the client has to look at errorCode.
 */
const off = { errorCode: 4401, errorText: 'Зарплатный проект не подключён' };

type Query = Partial<Record<string, string>>;

/** The salary project: contracts, employees, registers and payrolls. */
export default feature('salary', ({ app, bank, at }) => {
  const endPoints = SalaryProjectModuleOptions.Instance.EndPoints;
  const isOn = (company: Company) => contractsOf(bank, company).length > 0;
  const books = () => documentsOf(bank);
  // Holds uploaded pictures by projectCode, as plain base64 without a data prefix.
  const pictures = bank.keep('salary-pictures', () => new Map<string, string>());

  publicService(bank, DictionaryTypes.salary_income, () => incomes);
  publicService(bank, DictionaryTypes.ndfl_income, () => taxIncomes);
  publicService(bank, DictionaryTypes.salary_card_type, () => cardTypes);
  publicService(bank, DictionaryTypes.right_of_stay, () => rightsOfStay);
  // The code of a region is its place in the list, counted from 1. Adding a name in the middle of
  // regions would move the codes of those after it, so saved codes would point to other regions.
  publicService(bank, DictionaryTypes.region, () => regions.map((name, index) => ({ code: String(index + 1), name })));
  registerRegisters(bank);
  registerPayrolls(bank);
  registerDocument(bank, {
    type: DocumentTypes.salary_package_req,
    title: 'Заявка на зарплатный проект',
    check: (body) => {
      const { clientCount, officeCode, phone, responsibleEmployee, wageFund } = body as SalaryPackageRequestDto;
      // Written as "not greater than zero" so that missing values and text fail as well: Number
      // gives NaN for them, and no comparison with NaN is true.
      if (!(Number(clientCount) > 0) || !(Number(wageFund) > 0)) refuse(400, 4002, 'Укажите количество сотрудников и фонд оплаты труда');
      if (!responsibleEmployee || !phone) refuse(400, 4002, 'Укажите, кому позвонить');
      if (!officeCode) refuse(400, 4002, 'Выберите офис');
    },
    // A manager calls the company first. The contract is created when the claim has been carried out.
    onSent: (claim) => (claim.status = DocumentStatuses.in_progress),
  });

  app.get(at(endPoints.GetConnectionPage), () => connectionPage);
  app.get(at(endPoints.GetContracts), ({ company }) => contractsOf(bank, company));
  // Starts from the company's own contracts, so a code that belongs to another company is left out
  // without an error. A contract without an uploaded picture gets a logo drawn from its id.
  app.get<{ Querystring: Query }>(at(endPoints.GetImageContract), ({ company, query }) => {
    const wanted = (query['projectCodes'] ?? '').split(';');
    return contractsOf(bank, company)
      .filter(({ projectCode }) => wanted.includes(projectCode))
      .map(({ id, projectCode }) => ({ projectCode, id, attaches: [{ attach: pictures.value.get(projectCode) ?? drawLogo(id) }] }));
  });
  app.post(at(endPoints.LoadImage), async (request) => {
    const { fields, file } = await readForm(request);
    const { id, projectCode } = findProject(bank, request.company, fields['project_code']);
    const content = file?.content.toString('base64') ?? '';
    // The type is judged by content, not by file name: PNG data in base64 begins with iVBOR and
    // JPEG with /9j/. Without a file the content is empty and fails this test too.
    if (!/^(iVBOR|\/9j\/)/.test(content)) refuse(400, 4003, 'Выберите картинку PNG или JPEG');
    // A new picture for the same project replaces the one before.
    pictures.value.set(projectCode, content);
    return { id };
  });
  // An employee scans the code and sends their own data to the bank.
  app.get<{ Querystring: Query }>(at(endPoints.GetQrCode), ({ company, query }): SalaryQrCodeDto => {
    const { projectCode } = findProject(bank, company, query['project_code']);
    const link = `https://velmora.example/salary/join?project=${projectCode}`;
    // The image is sent as base64 of a GIF, with each cell of the code drawn 6 pixels wide.
    return { link, image: Buffer.from(encodeQR(link, 'gif', { scale: 6 })).toString('base64') };
  });

  app.get(at(endPoints.GetEmployees), ({ company }) => {
    // Comes before employeesOf, so changes that updateRegisters makes to the employees are already
    // in this answer.
    updateRegisters(bank, company);
    return isOn(company) ? { salaryEmployeesItem: employeesOf(bank, company) } : off;
  });
  app.delete<{ Params: { id: string } }>(at(`${endPoints.DeleteEmployee}:id`), ({ company, params }) => {
    const list = employeesOf(bank, company);
    // Needs findEmployee to return the very object that the list holds. For a copy indexOf would
    // give -1, and splice would then remove the last employee instead.
    list.splice(list.indexOf(findEmployee(bank, company, params.id)), 1);
    return {};
  });
  app.post<{ Body: Partial<SalaryEmployeeDto> }>(at(endPoints.SaveEmployee), ({ body, company }) => {
    Object.assign(findEmployee(bank, company, body?.id), body);
    return {};
  });

  app.post<{ Body: SalaryPageRequest }>(at(endPoints.GetEmployeesPageable), (request) => {
    const { company } = request;
    // Checked first, so a company without a contract gets the off answer before any update or
    // search.
    if (!isOn(company)) return off;
    updateRegisters(bank, company);
    // One route serves two tables: docType "employees" picks the employees, and any other value
    // picks the registers.
    return request.body.docType === 'employees' ? cutEmployees(company, request.body) : cutRegisters(request, request.body);
  });

  // Filters, sorts and cuts the employees. Pages count from 0, so number 2 with size 20 returns
  // items 40 to 59. The total is the count after filtering but before cutting, which lets the
  // client work out the number of pages.
  function cutEmployees(company: Company, { filter = {}, page: { number, size } }: SalaryPageRequest) {
    // The names are the fields that the filter may use. fullName isn't stored as such, so it is
    // added to a copy of each employee before the filter and the sorting need it.
    const passes = readFilter(filter.additional, ['resident', 'hiringDate', 'status', 'fullName']);
    const found = employeesOf(bank, company)
      .map((employee) => ({ ...employee, fullName: getFullName(employee) }))
      .filter(passes)
      .sort((one, other) => one.fullName.localeCompare(other.fullName, 'ru'));
    return { list: found.slice(number * size, (number + 1) * size), page: { number, size, total: found.length } };
  }

  // Searches each register type separately and joins the results. Sorting and cutting come after
  // that, over the joined list, because a page may mix several types.
  function cutRegisters({ company, user }: { company: Company; user: User }, { filter = {}, page, sorting }: SalaryPageRequest) {
    const wanted = { from: filter.dateFrom, to: filter.dateTo, filter: filter.additional };
    const found = Object.values(registerTypes).flatMap((type) => findRecords(bank, company, user.login, { ...wanted, type }));
    return cutPage(found, { page, sorting } as never);
  }

  app.get(at(endPoints.GetPossiblePaymentCodes), () => paymentCodes);

  // Different paths for the same question: for each of them the register is found by id and
  // described line by line.
  const statuses = [
    endPoints.GetRegisterEmpStatuses,
    endPoints.GetRegisterOrderEmpStatuses,
    endPoints.GetRegisterDismissalEmpStatuses,
    endPoints.GetEmployeesCreateOrderStatuses,
  ];
  for (const path of statuses)
    app.get<{ Querystring: Query }>(at(path), ({ company, query }) => describeLines(bank, company, books().get(company.id, query['id'])));

  // The four kinds of upload have the same limits, so they share one answer.
  const settings = [
    endPoints.GetRegisterInfo1c,
    endPoints.GetRegisterInfoOrder1c,
    endPoints.GetRegisterInfoEmployee,
    endPoints.GetRegisterInfoEmployeeDismiss,
  ];
  for (const path of settings)
    app.get(at(path), () => ({ docSettings: Object.entries(uploads).map(([name, value]) => ({ name, value })) }));
});
