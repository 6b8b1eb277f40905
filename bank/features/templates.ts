/*
 * Manages payment templates and their automatic payment schedules. Templates live in the book
 * returned by templatesOf; the routes find one for the user and company, then read or change it in
 * place. A schedule takes two steps: the first checks it, puts it into proposed and asks for a
 * code, and the second moves it to the template once the code is right. A timer calls runPlans
 * every minute to make the payments that are due.
 */
import dayjs from 'dayjs';
import type { FastifyRequest } from 'fastify';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { ConfirmDataDto, ConfirmRequestDto, ConfirmResultDto } from 'corvane/security/confirmation/confirmation-mapping';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import type { TemplatePlanDto } from 'corvane/template/plan/template-plan.model';
import type { TemplateDescriptionDto } from 'corvane/template/template-description.model';
import { TemplateEndPoints } from 'corvane/template/template.end-points';
import type { TemplateDto } from 'corvane/template/template.model';
import { russianBanks } from '../contragents/bank-directory';
import { documentsOf } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { describeLine } from '../history/statement';
import { ledgerOf } from '../ledger/ledger';
import { Challenges, toResult } from '../signing/challenges';
import { checkPlan, checkPlanner, describePlan, getNextTime, runPlans, stopped } from '../templates/plans';
import { BankTemplate, checkDescription, templatesOf } from '../templates/template-book';
import { productBook } from './products';

/**
 * Shown at either step of scheduling when the payment's changeStamp no longer matches.
 */
const changed = 'Платёж только что изменили. Проверьте его и подтвердите график ещё раз';

type OfTemplate = { Querystring: { template_id?: string } };

/** The templates of a company. They are created by the route that saves documents. */
export default feature('templates', ({ app, bank, at }) => {
  const endPoints = TemplateEndPoints.Instance;
  const challenges = new Challenges(bank);
  /** Schedules that wait for the user's code. Each is only valid for the payment as it was at that time. */
  const proposed = bank.keep('proposed-plans', () => new Map<string, { plan: TemplatePlanDto; changeStamp: unknown }>());
  // The status and error message come from judge on each call and are absent if nothing is wrong.
  const toDto = (template: BankTemplate): TemplateDto => ({
    ...templatesOf(bank).toIdentity(template),
    ...judge(template),
    corrType: template.body['corrType'] as number,
    amount: template.body['amount'] as number,
    currency: 'RUB',
    changeStamp: template.body['changeStamp'] as string,
    isPlanned: !!template.plan,
    description: template.description,
  });

  /** Checks whether the account and the payee's bank of a template still exist. */
  function judge({ body, companyId, isPlanStopped, plan, type }: BankTemplate): Pick<TemplateDto, 'errorMessage' | 'status'> {
    // Only payment orders are examined; a template of another type is never reported as faulty.
    if (type !== DocumentTypes.doc_platpor) return {};
    const { accId, corrBankBik } = body as PaymentOrderDto;
    const payer = productBook(bank, bank.company(companyId)!).accounts.find(({ id }) => id === String(accId));
    // The order is the priority, since only the first fault is reported. An account that can't be
    // found has no status and so counts as closed, while a template with no account or bank filled
    // in yet passes.
    const faults: [boolean, string][] = [
      [!!accId && payer?.status !== ProductStatusType.NEW, 'Счёт списания закрыт. Выберите другой счёт'],
      [!!corrBankBik && !russianBanks.some(({ bik }) => bik === corrBankBik), 'Банка получателя больше нет. Уточните реквизиты'],
      [!!plan && !!isPlanStopped, stopped],
    ];
    const fault = faults.find(([isWrong]) => isWrong);
    return fault ? { status: 'error', errorMessage: fault[1] } : {};
  }

  const find = ({ company, user }: FastifyRequest, id: unknown) => templatesOf(bank).get(user.login, company.id, id);
  const findDocument = (companyId: string, id?: string) => {
    const { body: payment, type } = documentsOf(bank).get(companyId, id);
    return { payment, type };
  };
  /** Finds a line of a statement that can be saved as a template without a document. */
  const findLine = (companyId: string, id?: string) => {
    const line = ledgerOf(bank)
      .postings({ companyId })
      .find((posting) => posting.id === id);
    if (!line) refuse(404, 4040, 'Операция не найдена');
    const account = productBook(bank, bank.company(companyId)!).accounts.find(({ number }) => number === line.account);
    const payment = describeLine(line, account);
    // The described line holds the name of a ContragentTypes member, while a template needs its
    // value.
    const corrType = ContragentTypes[payment.corrType as keyof typeof ContragentTypes];
    return { payment: { ...payment, corrType }, type: DocumentTypes.doc_platpor };
  };

  app.get(at(endPoints.TemplateGetAll), ({ company, user }) => ({
    template: templatesOf(bank).seenBy(user.login, company.id).map(toDto),
  }));

  app.get<{ Querystring: { id?: string } }>(at(endPoints.TemplateGetById), (request) => {
    const template = find(request, request.query.id);
    // The identity is spread last, so that the template's own fields replace those of the same
    // name in the saved payment.
    return { ...template.body, ...templatesOf(bank).toIdentity(template) };
  });

  app.post<{ Querystring: { doc_id?: string; doc_type?: string }; Body: TemplateDescriptionDto }>(
    at(endPoints.TemplateCreate),
    ({ body, query, company, user }) => {
      checkDescription(body ?? {});
      // The presence of doc_type alone decides where the payment comes from: with it, doc_id names
      // a document, and without it, a line of a statement. The type that is saved comes from what
      // was found, not from the query.
      const { payment, type } = query.doc_type ? findDocument(company.id, query.doc_id) : findLine(company.id, query.doc_id);
      // The payment is copied, so that setting a field of the template's body doesn't change the
      // source document.
      return templatesOf(bank).toIdentity(templatesOf(bank).keep(company.id, type, body, { ...payment }, user.login));
    },
  );

  app.post<OfTemplate>(at(endPoints.TemplateDelete), (request) => {
    templatesOf(bank).delete(find(request, request.query.template_id));
    return {};
  });

  app.post<{ Body: TemplateDescriptionDto }>(at(endPoints.TemplateChangeDescription), (request) => {
    const { body } = request;
    const template = find(request, body?.id);
    checkDescription(body);
    // Compares the sharing flag before and after the change. A user who isn't the owner may edit
    // the rest of the description but not switch the flag; a template without an owner has no such
    // limit.
    const [before, after] = [template.description, body].map(({ sharedAccess }) => isSet(sharedAccess));
    if (before !== after && template.owner && template.owner !== request.user.login)
      refuse(403, 4031, 'Общим шаблон делает только тот, кто его создал');
    // Fields that the body doesn't contain keep their values.
    template.description = { ...template.description, ...body };
    return {};
  });

  app.get<OfTemplate>(at(endPoints.TemplateGetPlan), (request): TemplatePlanDto => {
    // A stopped plan is reported as not planned and without a next date, but planInfo still
    // describes it, so the user can see what was stopped.
    const { isPlanStopped = false, nextRun, plan } = find(request, request.query.template_id);
    const nearestExecutionDate = isPlanStopped ? undefined : nextRun;
    return { ...plan, planned: !!plan && !isPlanStopped, nearestExecutionDate, planInfo: plan && describePlan(plan) };
  });

  app.post<{ Body: TemplatePlanDto }>(at(endPoints.TemplateCreateRegular), (request) => {
    const { body, user } = request;
    const template = find(request, body?.templateId);
    const { id, plan } = template;
    const { errorMessage } = judge(template);
    // A fault blocks only the first schedule. A template that already has a plan must get through,
    // because a stopped plan is itself a fault and a new schedule is what restarts it.
    if (errorMessage && !plan) refuse(400, 4002, errorMessage);
    // The stamp from the client is optional; if sent, it must be that of the current payment.
    if (body.changeStamp && body.changeStamp !== template.body['changeStamp']) refuse(409, 4091, changed);
    checkPlanner(bank, template, user.login);
    checkPlan(body);
    // A schedule whose dates yield no next payment is refused before a code is asked for.
    if (!getNextTime(body)) refuse(400, 4002, 'По этому графику не будет ни одного платежа');
    // Kept by template id, so a new proposal replaces the one that was waiting.
    proposed.value.set(id, { plan: body, changeStamp: template.body['changeStamp'] });
    const type = SecurityTypes.NOTIFY;
    // The key must be the same as in the confirming route, or the code won't be found there.
    const confirmData: ConfirmDataDto = { type, ...challenges.ask(user, `plan/${id}`, type, 'автоплатеж') };
    return { docId: id, confirmData };
  });

  app.post<{ Querystring: ConfirmRequestDto }>(at(endPoints.TemplateConfirmRegular), (request): { confirmResult: ConfirmResultDto } => {
    const { query, user } = request;
    const template = find(request, query.docId);
    const { changeStamp, plan } = proposed.value.get(template.id) ?? refuse(404, 4042, 'График автоплатежа не найден');
    // The payment may have been edited while the user was entering the code, and the confirmation
    // covers only the payment as it was then.
    if (changeStamp !== template.body['changeStamp']) refuse(409, 4091, changed);
    const verdict = challenges.check(user, `plan/${template.id}`, query.type!, query.result);
    // Another outcome changes nothing here: the proposal stays, and the verdict is returned as a
    // result.
    if (verdict.outcome === 'right') {
      // The next run is counted from the moment of confirmation. The marks left by an earlier stop
      // are cleared together with the old plan.
      Object.assign(template, {
        plan,
        plannedBy: user.login,
        nextRun: getNextTime(plan)?.toISOString(),
        isPlanStopped: false,
        toldOf: undefined,
      });
      proposed.value.delete(template.id);
    }
    return { confirmResult: toResult(verdict) };
  });

  app.post<OfTemplate>(at(endPoints.TemplateDeletePlan), (request) => {
    Object.assign(find(request, request.query.template_id), { plan: undefined, nextRun: undefined, isPlanStopped: false });
    return {};
  });

  /** Makes the payments that are due on the given day, by default today. */
  app.post<{ Body?: { date?: string } }>('/sandbox/run-plans', ({ body }) => {
    // Without a date dayjs takes the current moment.
    runPlans(bank, dayjs(body?.date));
    return { ok: true };
  });

  // The timer is detached from the process, so it alone doesn't keep the process running. The hook
  // below stops it together with the app, or it would go on making payments in the bank of a
  // closed app.
  const everyMinute = setInterval(() => runPlans(bank), 60_000).unref();
  app.addHook('onClose', async () => clearInterval(everyMinute));
});
