/*
 * Answers checks of payees and companies with a colour, a score and recommendations, and handles
 * the paid report on individuals. The ratings are looked up or fixed, and `rate` puts them into
 * the shape of the reply. Reports go through a document: a claim is registered and sent, and its
 * link is given out once its status is `end`. The set of companies with automatic renewal is kept
 * in the bank's state and shrinks when one of them opts out.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { FinCheckDto, finCheckItems, LumerantReport, LumerantSettings, LumerantSettingsType } from 'corvane/lumerant/fin-check';
import { LumerantEndPoints } from 'corvane/lumerant/lumerant.end-points';
import { companyRegistry } from '../contragents/company-registry';
import { printPages } from '../documents/print';
import { documentsOf, registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';

/**
 * The settings route announces this id and the sample route accepts only this one, so both must
 * use the same constant.
 */
const sampleReport = 'people';

/** The companies whose subscription renews itself. */
export const prolongedCompanies = (bank: Bank) => bank.keep('lumerant-prolongation', () => new Set(['1001', '2001'])).value;

/**
 * Keyed by the payee's level, where a higher number means a greater risk. Level 1 has nothing to
 * recommend.
 */
const advice = {
  1: [],
  2: ['Попросите у получателя договор и свежую выписку из реестра', 'Получатель недавно сменил адрес'],
  3: ['Не платите, пока не поговорите с получателем лично', 'Банк России предупреждает об этом получателе'],
};

/**
 * Builds two items, the rating and the recommendations. The second is present even when the list
 * is empty, as it is for a payee of level 1.
 */
function rate(color: string, text: number, recommendations: string[]): FinCheckDto {
  return [
    { id: finCheckItems.rating, color, text },
    { id: finCheckItems.recom, scenarios: [{ result: { recommendations: recommendations.map((line) => ({ text: line })) } }] },
  ];
}

/** The service that rates companies, persons and payments. */
export default feature('lumerant', ({ app, bank, at }) => {
  app.post<{ Body: { corrInn?: string } }>(at(LumerantEndPoints.CheckPayment), ({ body }): FinCheckDto => {
    const payee = companyRegistry.find(({ inn }) => inn === body?.corrInn);
    // The failure is returned as an ordinary result with an error code, not through `refuse`,
    // because `FinCheckDto` can carry it.
    if (payee?.isCheckBroken) return { errorCode: 5031, errorText: 'Проверка временно недоступна' };
    // Payees that aren't in the registry count as reliable.
    const level = payee?.level ?? 1;
    // The level picks all three values: level 2 gives yellow, 60 and the two pieces of advice
    // listed under 2.
    return rate({ 1: 'green', 2: 'yellow', 3: 'red' }[level], { 1: 95, 2: 60, 3: 15 }[level], advice[level]);
  });

  app.get(at(LumerantEndPoints.CheckCompany), ({ company }): FinCheckDto =>
    company.id === '1001'
      ? rate('green', 85, ['Платите налоги не позже срока: в прошлом квартале один платёж опоздал', 'Обновите сведения о директоре'])
      : rate('yellow', 62, ['Снимайте меньше наличных: их доля выше, чем у похожих компаний']),
  );

  app.post(at(LumerantEndPoints.StopProlongation), ({ company }) => {
    // `Set.delete` returns false when the company isn't in the set, so one call both removes it
    // and detects a repeat. A second request gets the 409.
    if (!prolongedCompanies(bank).delete(company.id)) refuse(409, 4091, 'Услуга уже отключена');
    return {};
  });

  app.get(at(LumerantEndPoints.Settings), (): LumerantSettings => ({
    docSettings: [{ name: LumerantSettingsType.SAMPLE_REPORT_ID, value: sampleReport }],
  }));
  app.get<{ Params: { id: string } }>(`${at(LumerantEndPoints.LumerantIndividual)}/sample_report/:id`, ({ params: { id } }, reply) => {
    if (id !== sampleReport) refuse(404, 4040, 'Такого отчёта нет');
    return reply.type('application/pdf').send(printPages([['Пример отчёта', 'Иванов Иван Иванович', 'Долгов и судебных дел не найдено']]));
  });

  app.get(`${at(LumerantEndPoints.LumerantIndividual)}/offer/:name`, (_, reply) =>
    reply.type('application/pdf').send(printPages([['Проверка физических лиц', 'Условия услуги', 'Отчёт готов в течение часа']])),
  );
  // The endpoint is a template with `{requestId}` in it, which has to become a route parameter
  // before the path is registered.
  app.get<{ Params: { id: string } }>(
    at(LumerantEndPoints.LumerantIndividualDocLink).replace('{requestId}', ':id'),
    ({ company, params: { id } }): LumerantReport => {
      const claim = documentsOf(bank).get(company.id, id);
      // The id may belong to another kind of document of the company, so the type is tested as
      // well as the status. A claim that has just been sent is `in_progress` and gets the 404.
      if (claim.type !== DocumentTypes.lumerant_emp_on || claim.status !== DocumentStatuses.end) refuse(404, 4041, 'Отчёт ещё не готов');
      return { link: `https://lumerant.example/reports/${id}` };
    },
  );

  registerDocument(bank, {
    type: DocumentTypes.lumerant_emp_on,
    title: 'Заявление на подключение услуги «Люмерант»',
    // This hook matters only for its refusal; `void` discards the account id that the expression
    // would otherwise return.
    check: ({ accId }) => void (accId || refuse(400, 4002, 'Выберите счёт')),
    onSent: (document) => (document.status = DocumentStatuses.in_progress),
  });
});
