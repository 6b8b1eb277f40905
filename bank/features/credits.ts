/*
 * Connects the credit modules to the bank and publishes them as routes. Setting up the feature
 * first registers the kinds of claims and opens the offers, then adds the routes that read
 * schedules, operations, programs and claims. Schedules and operations are found through the
 * current company, so an account or contract is looked up among its own credits. A timer carries
 * out repayments and pays out express credits each minute until the application closes.
 */
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import type { CreditConsent } from 'corvane/products/credits/credit-corporate.service';
import { CreditEndPoints } from 'corvane/products/credits/credit.end-points';
import { listApprovedCredits, openOffers, printOffer, registerApprovedCredits } from '../credits/approved-credits';
import { fileSetup } from '../credits/claim-files';
import { describeSchedule, findCredit, getTranches, listOperations, schedulesOf } from '../credits/credit-book';
import { listExpressClaims, payOutExpressCredits, registerExpressPipeline } from '../credits/express-pipeline';
import { registerProgramClaims } from '../credits/program-claims';
import { listProducts, productGroups, programs } from '../credits/programs';
import { carryOutRepayments, registerRepayments } from '../credits/repayments';
import { scheduleFiles } from '../credits/schedule-file';
import { registerTranches } from '../credits/tranches';
import { documentsOf } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { productBook } from './products';

/**
 * The texts contain HTML tags, so the client has to render them as markup.
 */
const consents: CreditConsent[] = [
  {
    title: 'Согласие на получение кредитного отчёта',
    subtitle: 'Бюро кредитных историй',
    text: '<p>Заёмщик разрешает банку запрашивать <b>кредитные отчёты</b> в любом бюро кредитных историй в течение шести месяцев.</p>',
  },
  {
    title: 'Согласие на обработку персональных данных',
    text: '<p>Банк обрабатывает данные заёмщика, чтобы принять решение о кредите и заключить договор.</p>',
  },
];

/** Credits: the companies' debts and schedules, and the claims for repayments, tranches and new credits. */
export default feature('credits', ({ app, bank, at }) => {
  schedulesOf(bank);
  registerRepayments(bank);
  registerTranches(bank);
  registerApprovedCredits(bank);
  openOffers(bank);
  registerProgramClaims(bank);
  registerExpressPipeline(bank);

  const { CreateCreditTranche } = DocumentModuleOptions.Instance.EndPoints;
  // Two kinds of claims share one handler for their file settings, each under its own path.
  for (const claims of [CreateCreditTranche, CreditEndPoints.CreateCreditExpressNKK]) app.get(at(`${claims}/info/setup`), fileSetup);

  // account_id is compared with the id of a credit. findCredit returns a wrapper, of which only
  // the credit is needed here.
  app.get<{ Querystring: { account_id?: string } }>(at(CreditEndPoints.GetCreditPaymentSchedule), ({ company, query }) =>
    describeSchedule(bank, findCredit(bank, company, ({ id }) => id === query.account_id).credit),
  );

  // ':type' is joined on without a slash of its own, unlike the attachment route further down, so
  // the slash has to come from the end point.
  app.get<{ Params: { type: string }; Querystring: { account_id?: string } }>(
    at(`${CreditEndPoints.GetCreditPaymentScheduleFile}:type`),
    ({ company, params, query }, reply) => {
      // Searching the entries matches only the types listed in scheduleFiles; a name such as
      // 'constructor', which plain indexing would find on any object, gets the 404. The type is
      // checked before the credit is looked up.
      const file = Object.entries(scheduleFiles).find(([type]) => type === params.type)?.[1] ?? refuse(404, 4040, 'Такого файла нет');
      const { credit } = findCredit(bank, company, ({ id }) => id === query.account_id);
      // The file is written from the same described schedule that the route above returns, so both
      // show the same data.
      return reply.type(file.type).send(file.write(describeSchedule(bank, credit)));
    },
  );

  app.get<{ Querystring: { contract_id?: string } }>(
    at(CreditEndPoints.GetCreditOperations),
    ({ company, query: { contract_id: contract } }) => {
      if (!contract) refuse(400, 4000, 'Не указан договор');
      // A contract may belong to a credit line or to a single credit, and lines are tried first.
      // For a line, the operations of its tranches are joined into one flat list, tranche by
      // tranche; a line without tranches gives an empty list.
      const line = productBook(bank, company).creditLines.find(({ contractId }) => contractId === contract);
      if (line) return getTranches(line).flatMap((tranche) => listOperations(bank, tranche));
      return listOperations(bank, findCredit(bank, company, ({ contractId }) => contractId === contract).credit);
    },
  );

  app.get(at(CreditEndPoints.GetApprovedCredits), ({ company }) => listApprovedCredits(bank, company));
  app.get<{ Querystring: { id?: string } }>(at(CreditEndPoints.GetApprovedCreditOffer), ({ company, query }, reply) =>
    reply.type('application/pdf').send(printOffer(bank, company, query.id)),
  );
  app.get(at(CreditEndPoints.GetCreditConsents), () => consents);

  app.get(at(CreditEndPoints.GetCreditPrograms), () => programs);
  app.get(at(CreditEndPoints.GetProgGroupCredit), () => productGroups);
  // Called without arguments on purpose: passing listProducts itself as the handler would hand it
  // the request and the reply.
  app.get(at(CreditEndPoints.GetProgCredit), () => listProducts());
  app.get(at(CreditEndPoints.GetExpressCreditsNKK), ({ company }) => listExpressClaims(bank, company));
  app.delete<{ Params: { id: string; file: string } }>(
    at(`${CreditEndPoints.CreateCreditExpressNKK}/:id/attachment/:file`),
    ({ company, params }) => {
      // The claim is fetched through the current company first, and the file is then detached from
      // that document.
      documentsOf(bank).detach(documentsOf(bank).get(company.id, params.id), params.file);
      return {};
    },
  );

  /** Carries out all accepted repayments, as if their day had come. */
  app.post('/sandbox/credits/repay', () => {
    // The predicate accepts every repayment. The timer below leaves it out and so relies on the
    // function's own rule for what is due.
    carryOutRepayments(bank, () => true);
    return {};
  });

  // The first run comes a minute after the start, not at once. unref keeps the timer from holding
  // the process open by itself.
  const everyMinute = setInterval(() => {
    carryOutRepayments(bank);
    payOutExpressCredits(bank);
  }, 60_000).unref();
  // Stops the timer with the application; otherwise it would go on changing a bank whose
  // application is closed, for example between tests in one process.
  app.addHook('onClose', async () => clearInterval(everyMinute));
});
