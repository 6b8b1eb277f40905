import type { FastifyReply } from 'fastify';
import { encodeQR } from 'qr';

import { EndPoints } from 'corvane/app/app.end-points';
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
import { cutPage, findRecords } from '../history/document-list';
import { regions } from '../salary/regions';
import { connectionPage } from '../salary/connection-page';
import { registerPayrolls } from '../salary/payrolls';
import { describeLines, registerRegisters, updateRegisters } from '../salary/registers';
import { contractsOf, employeesOf, findEmployee, getFullName } from '../salary/salary-book';
import {
  findByLine,
  printRegisters,
  readCardFile,
  readStaffFile,
  SalaryFormat,
  spreadsheetTypes,
  writeRegisterFiles,
  writeResponse,
  writeSheet,
} from '../salary/salary-files';
import { publicService } from './dictionaries';
import { readForm } from './documents';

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
const off = { errorCode: 4401, errorText: 'Зарплатный проект не подключён' };

type Query = Partial<Record<string, string>>;

/** The salary project: contracts, the employees whom the bank pays, their registers and payrolls. */
export default feature('salary', ({ app, bank, at }) => {
  const endPoints = SalaryProjectModuleOptions.Instance.EndPoints;
  const isOn = (company: Company) => contractsOf(bank, company).length > 0;
  const books = () => documentsOf(bank);
  const pictures = bank.keep('salary-pictures', () => new Map<string, string>());
  const findProject = (company: Company, code?: string) =>
    contractsOf(bank, company).find(({ projectCode }) => projectCode === code) ?? refuse(404, 4041, 'Договор не найден');
  const send = (reply: FastifyReply, name: string, type: string, content: Buffer | string) =>
    reply.header('content-disposition', `attachment; filename="${name}"`).type(type).send(content);

  publicService(bank, DictionaryTypes.salary_income, () => incomes);
  publicService(bank, DictionaryTypes.ndfl_income, () => taxIncomes);
  publicService(bank, DictionaryTypes.salary_card_type, () => cardTypes);
  publicService(bank, DictionaryTypes.right_of_stay, () => rightsOfStay);
  publicService(bank, DictionaryTypes.region, () => regions.map((name, index) => ({ code: String(index + 1), name })));
  registerRegisters(bank);
  registerPayrolls(bank);
  registerDocument(bank, {
    type: DocumentTypes.salary_package_req,
    title: 'Заявка на зарплатный проект',
    check: (body) => {
      const { clientCount, officeCode, phone, responsibleEmployee, wageFund } = body as SalaryPackageRequestDto;
      if (!(Number(clientCount) > 0) || !(Number(wageFund) > 0)) refuse(400, 4002, 'Укажите количество сотрудников и фонд оплаты труда');
      if (!responsibleEmployee || !phone) refuse(400, 4002, 'Укажите, кому позвонить');
      if (!officeCode) refuse(400, 4002, 'Выберите офис');
    },
    // A manager calls first; the contract follows the done claim.
    onSent: (claim) => (claim.status = DocumentStatuses.in_progress),
  });

  app.get(at(endPoints.GetConnectionPage), () => connectionPage);
  app.get(at(endPoints.GetContracts), ({ company }) => contractsOf(bank, company));
  app.get<{ Querystring: Query }>(at(endPoints.GetImageContract), ({ company, query }) => {
    const wanted = (query['projectCodes'] ?? '').split(';');
    return contractsOf(bank, company)
      .filter(({ projectCode }) => wanted.includes(projectCode))
      .map(({ id, projectCode }) => ({ projectCode, id, attaches: [{ attach: pictures.value.get(projectCode) ?? drawLogo(id) }] }));
  });
  app.post(at(endPoints.LoadImage), async (request) => {
    const { fields, file } = await readForm(request);
    const { id, projectCode } = findProject(request.company, fields['project_code']);
    const content = file?.content.toString('base64') ?? '';
    if (!/^(iVBOR|\/9j\/)/.test(content)) refuse(400, 4003, 'Выберите картинку PNG или JPEG');
    pictures.value.set(projectCode, content);
    return { id };
  });
  // Who scans it tells the bank of themselves.
  app.get<{ Querystring: Query }>(at(endPoints.GetQrCode), ({ company, query }): SalaryQrCodeDto => {
    const { projectCode } = findProject(company, query['project_code']);
    const link = `https://velmora.example/salary/join?project=${projectCode}`;
    return { link, image: Buffer.from(encodeQR(link, 'gif', { scale: 6 })).toString('base64') };
  });

  app.get(at(endPoints.GetEmployees), ({ company }) => {
    updateRegisters(bank, company);
    return isOn(company) ? { salaryEmployeesItem: employeesOf(bank, company) } : off;
  });
  app.delete<{ Params: { id: string } }>(at(`${endPoints.DeleteEmployee}:id`), ({ company, params }) => {
    const list = employeesOf(bank, company);
    list.splice(list.indexOf(findEmployee(bank, company, params.id)), 1);
    return {};
  });
  app.post<{ Body: Partial<SalaryEmployeeDto> }>(at(endPoints.SaveEmployee), ({ body, company }) => {
    Object.assign(findEmployee(bank, company, body?.id), body);
    return {};
  });

  app.post<{ Body: SalaryPageRequest }>(at(endPoints.GetEmployeesPageable), (request) => {
    const { company } = request;
    if (!isOn(company)) return off;
    updateRegisters(bank, company);
    return request.body.docType === 'employees' ? cutEmployees(company, request.body) : cutRegisters(request, request.body);
  });

  function cutEmployees(company: Company, { filter = {}, page: { number, size } }: SalaryPageRequest) {
    const passes = readFilter(filter.additional, ['resident', 'hiringDate', 'status', 'fullName']);
    const found = employeesOf(bank, company)
      .map((employee) => ({ ...employee, fullName: getFullName(employee) }))
      .filter(passes)
      .sort((one, other) => one.fullName.localeCompare(other.fullName, 'ru'));
    return { list: found.slice(number * size, (number + 1) * size), page: { number, size, total: found.length } };
  }

  function cutRegisters({ company, user }: { company: Company; user: User }, { filter = {}, page, sorting }: SalaryPageRequest) {
    const wanted = { from: filter.dateFrom, to: filter.dateTo, filter: filter.additional };
    const found = Object.values(registerTypes).flatMap((type) => findRecords(bank, company, user.login, { ...wanted, type }));
    return cutPage(found, { page, sorting } as never);
  }

  app.get(at(endPoints.GetPossiblePaymentCodes), () => paymentCodes);

  const statuses = [
    endPoints.GetRegisterEmpStatuses,
    endPoints.GetRegisterOrderEmpStatuses,
    endPoints.GetRegisterDismissalEmpStatuses,
    endPoints.GetEmployeesCreateOrderStatuses,
  ];
  for (const path of statuses)
    app.get<{ Querystring: Query }>(at(path), ({ company, query }) => describeLines(bank, company, books().get(company.id, query['id'])));

  const settings = [
    endPoints.GetRegisterInfo1c,
    endPoints.GetRegisterInfoOrder1c,
    endPoints.GetRegisterInfoEmployee,
    endPoints.GetRegisterInfoEmployeeDismiss,
  ];
  for (const path of settings)
    app.get(at(path), () => ({ docSettings: Object.entries(uploads).map(([name, value]) => ({ name, value })) }));

  // Files out
  for (const path of [endPoints.GetRegisterTransMoneyXlsx, endPoints.GetRegisterTransMoneyOrderXlsx, endPoints.GetRegisterDismissalXlsx])
    app.get<{ Querystring: Query }>(at(path), ({ company, query }, reply) => {
      const register = books().get(company.id, query['id']);
      return send(reply, `register_${register.number}.xlsx`, 'application/octet-stream', writeSheet(bank, company, [register]));
    });
  app.get<{ Params: { type: string; format: string }; Querystring: Query }>(
    at(`${EndPoints.ClientRestPath}velmora/document/:type/print/:format`),
    ({ company, params, query }, reply) => {
      if (params.format !== 'pdf') refuse(400, 4000, `Печатной формы ${params.format} нет`);
      const register = books().get(company.id, query['doc_id']);
      const content = printRegisters(bank, company, [register], query['type_print'] === 'response');
      return send(reply, `register_${register.number}.pdf`, 'application/pdf', content);
    },
  );
  for (const path of [
    endPoints.DownLoadRegisterFileResponse1c,
    endPoints.DownLoadRegisterFileResponseOrder1c,
    endPoints.DownLoadRegisterFileResponseEmployee,
    endPoints.DownLoadRegisterFileDismissEmployee,
  ])
    app.get<{ Params: { id: string }; Querystring: Query }>(at(`${path}/:id`), ({ company, params, query }, reply) => {
      const register = books().get(company.id, params.id);
      if (!books().isSent(register)) refuse(404, 4041, 'Банк ещё не ответил на реестр');
      const answer = writeResponse(bank, company, register, query['with_errors'] === 'true');
      return send(reply, `answer_${register.number}.txt`, 'text/plain; charset=utf-8', answer);
    });
  for (const [kind, type] of Object.entries(spreadsheetTypes))
    app.get<{ Params: { format: SalaryFormat }; Querystring: Query }>(
      at(`${EndPoints.ClientRestPath}velmora/salary/list/${kind}/:format`),
      ({ company, params, query }, reply) => {
        const registers = (query['doc_ids'] ?? '').split(';').map((id) => books().get(company.id, id));
        if (registers.some((register) => register.type !== type)) refuse(400, 4000, 'Реестр другого вида');
        const file = writeRegisterFiles(bank, company, registers, params.format, query['type_print'] === 'response');
        return send(reply, file.name, file.type, file.content);
      },
    );
  app.get(at(endPoints.GetEmployeeFile), (_, reply) =>
    send(reply, 'employees.csv', 'text/csv; charset=utf-8', 'Табельный номер или ФИО;Счёт;Сумма\r\n'),
  );

  // Files in: each becomes a register or a payroll that the company still has to sign
  const uploadsOf: [path: string, type: DocumentTypes][] = [
    [endPoints.LoadRegisterFile1c, DocumentTypes.salary_reg_trans_money],
    [endPoints.LoadRegisterFileOrder1c, DocumentTypes.salary_reg_trans_money_order],
    [endPoints.LoadRegisterFileEmployeeDismiss, DocumentTypes.salary_reg_dismissal],
  ];
  for (const [path, type] of uploadsOf)
    app.post(at(path), async (request) => {
      const { company, user } = request;
      const { fields, file } = await readForm(request);
      const contract = contractsOf(bank, company).find(({ projectCode }) => projectCode === fields['project_code']);
      if (!contract || !file) refuse(400, 4003, 'Выберите договор и файл');
      const employees = readStaffFile(file.content.toString('utf8')).map((line) => ({
        salaryEmployeeId: findByLine(bank, company, line).id,
        ...(type !== DocumentTypes.salary_reg_dismissal && { amount: line.amount }),
      }));
      const registryType = type === DocumentTypes.salary_reg_dismissal ? '9' : '6';
      return books().toIdentity(books().save(company.id, user.login, type, { salaryContractId: contract.id, registryType, employees }));
    });
  app.post(at(endPoints.LoadRegisterFileEmployee), async (request) => {
    const { company, user } = request;
    const { fields, file } = await readForm(request);
    const { id: salaryContractId } = findProject(company, fields['project_code']);
    const employees = readCardFile(file?.content.toString('utf8') ?? '');
    const body = { salaryContractId, registryType: '7', employees };
    return books().toIdentity(books().save(company.id, user.login, DocumentTypes.salary_employee_card_req, body));
  });
  for (const path of [endPoints.ImportPayroll1c, endPoints.ImportPayrollTxt, endPoints.ImportSalaryList])
    app.post(at(path), async (request) => {
      const { company, user } = request;
      const { file } = await readForm(request);
      if (!file) refuse(400, 4003, 'Файл не приложен');
      const lines = readStaffFile(file.content.toString('utf8')).map(({ account, amount, who }) => ({
        fullName: who,
        accNumber: account,
        amount,
      }));
      // The company still says what is paid, and from where.
      return books().toIdentity(
        books().add({ companyId: company.id, type: DocumentTypes.payroll, body: { lines }, createdBy: user.login }),
      );
    });
});
