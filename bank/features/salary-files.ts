/*
 * Turns registers and payrolls into files and files back into documents. The downloads look a
 * document up under the company's id, let the salary-files helpers write its content and pass that
 * to send, which sets the file name and type. The uploads read a form, parse its file into lines
 * and store them as a new document through the document engine, answering with its identity. Which
 * kind of register a path stands for is fixed by the lists that the routes are built from.
 */
import type { FastifyReply } from 'fastify';

import { EndPoints } from 'corvane/app/app.end-points';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import { documentsOf } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { readForm } from '../frame/read-form';
import { contractsOf, findProject } from '../salary/salary-book';
import {
  findByLine,
  printRegisters,
  readCardFile,
  readStaffFile,
  sampleHeading,
  SalaryFormat,
  spreadsheetTypes,
  writeRegisterFiles,
  writeResponse,
  writeSheet,
} from '../salary/salary-files';

type Query = Partial<Record<string, string>>;

/** Registers and payrolls as files, which a company can download or upload. */
export default feature('salary-files', ({ app, bank, at }) => {
  const endPoints = SalaryProjectModuleOptions.Instance.EndPoints;
  // Asks for the document engine at the moment of use, not while the routes are being set up.
  const books = () => documentsOf(bank);
  // The attachment header makes a browser save the answer under the given name instead of showing
  // it.
  const send = (reply: FastifyReply, name: string, type: string, content: Buffer | string) =>
    reply.header('content-disposition', `attachment; filename="${name}"`).type(type).send(content);

  // Downloads
  for (const path of [endPoints.GetRegisterTransMoneyXlsx, endPoints.GetRegisterTransMoneyOrderXlsx, endPoints.GetRegisterDismissalXlsx])
    app.get<{ Querystring: Query }>(at(path), ({ company, query }, reply) => {
      const register = books().get(company.id, query['id']);
      return send(reply, `register_${register.number}.xlsx`, 'application/octet-stream', writeSheet(bank, company, [register]));
    });
  app.get<{ Params: { type: string; format: string }; Querystring: Query }>(
    at(`${EndPoints.ClientRestPath}velmora/document/:type/print/:format`),
    ({ company, params, query }, reply) => {
      // The format is part of the path, but PDF is the only one printed here; another value gets a
      // 400.
      if (params.format !== 'pdf') refuse(400, 4000, `Печатной формы ${params.format} нет`);
      const register = books().get(company.id, query['doc_id']);
      // type_print=response asks for the bank's answer; any other value, or none, prints the
      // register itself.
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
      // There is an answer only to a register that has been sent, so an unsent one gets a 404
      // before writeResponse runs.
      if (!books().isSent(register)) refuse(404, 4041, 'Банк ещё не ответил на реестр');
      const answer = writeResponse(bank, company, register, query['with_errors'] === 'true');
      return send(reply, `answer_${register.number}.txt`, 'text/plain; charset=utf-8', answer);
    });
  // Makes one route for each entry of spreadsheetTypes: the key becomes part of the path, and the
  // value is the document type that the route accepts.
  for (const [kind, type] of Object.entries(spreadsheetTypes))
    app.get<{ Params: { format: SalaryFormat }; Querystring: Query }>(
      at(`${EndPoints.ClientRestPath}velmora/salary/list/${kind}/:format`),
      ({ company, params, query }, reply) => {
        // Several ids come in one parameter, so "12;15" puts two registers into one file. Each id
        // is looked up under the company's own id.
        const registers = (query['doc_ids'] ?? '').split(';').map((id) => books().get(company.id, id));
        // One register of another type refuses the whole file, since all of them are written
        // together as one kind.
        if (registers.some((register) => register.type !== type)) refuse(400, 4000, 'Реестр другого вида');
        const file = writeRegisterFiles(bank, company, registers, params.format, query['type_print'] === 'response');
        return send(reply, file.name, file.type, file.content);
      },
    );
  // A sample to fill in: it holds the heading line and no employees.
  app.get(at(endPoints.GetEmployeeFile), (_, reply) => send(reply, 'employees.csv', 'text/csv; charset=utf-8', `${sampleHeading}\r\n`));

  // Uploads: each file becomes a register or a payroll, which the company then signs
  const uploadsOf: [path: string, type: DocumentTypes][] = [
    [endPoints.LoadRegisterFile1c, DocumentTypes.salary_reg_trans_money],
    [endPoints.LoadRegisterFileOrder1c, DocumentTypes.salary_reg_trans_money_order],
    [endPoints.LoadRegisterFileEmployeeDismiss, DocumentTypes.salary_reg_dismissal],
  ];
  // The path decides the type of register. The three kinds share this handler and differ only in
  // the amount and registryType.
  for (const [path, type] of uploadsOf)
    app.post(at(path), async (request) => {
      const { company, user } = request;
      const { fields, file } = await readForm(request);
      const contract = contractsOf(bank, company).find(({ projectCode }) => projectCode === fields['project_code']);
      // Both parts are required, and checking them here lets the code below use contract.id and
      // file.content.
      if (!contract || !file) refuse(400, 4003, 'Выберите договор и файл');
      // Each line is matched with an employee, and the register keeps that employee's id, not the
      // name or account from the file. A dismissal has no amounts: spreading false adds no field
      // to the object.
      const employees = readStaffFile(file.content.toString('utf8')).map((line) => ({
        salaryEmployeeId: findByLine(bank, company, line).id,
        ...(type !== DocumentTypes.salary_reg_dismissal && { amount: line.amount }),
      }));
      const registryType = type === DocumentTypes.salary_reg_dismissal ? '9' : '6';
      return books().toIdentity(books().save(company.id, user.login, type, { salaryContractId: contract.id, registryType, employees }));
    });
  // Unlike the registers above, this one stores the parsed lines as they are, without looking for
  // existing employees.
  app.post(at(endPoints.LoadRegisterFileEmployee), async (request) => {
    const { company, user } = request;
    const { fields, file } = await readForm(request);
    // Finds the project before the file is parsed, so the register is tied to one of the company's
    // contracts.
    const { id: salaryContractId } = findProject(bank, company, fields['project_code']);
    // Without a file an empty text is parsed, so the outcome is left to readCardFile and the check
    // of the document.
    const employees = readCardFile(file?.content.toString('utf8') ?? '');
    const body = { salaryContractId, registryType: '7', employees };
    return books().toIdentity(books().save(company.id, user.login, DocumentTypes.salary_employee_card_req, body));
  });
  for (const path of [endPoints.ImportPayroll1c, endPoints.ImportPayrollTxt, endPoints.ImportSalaryList])
    app.post(at(path), async (request) => {
      const { company, user } = request;
      const { file } = await readForm(request);
      if (!file) refuse(400, 4003, 'Файл не приложен');
      // A payroll keeps the name and account from the line itself, so people who aren't in the
      // company's list of employees can be paid too.
      const lines = readStaffFile(file.content.toString('utf8')).map(({ account, amount, who }) => ({
        fullName: who,
        accNumber: account,
        amount,
      }));
      // The company still chooses the kind of payment and the account.
      return books().toIdentity(
        books().add({ companyId: company.id, type: DocumentTypes.payroll, body: { lines }, createdBy: user.login }),
      );
    });
});
