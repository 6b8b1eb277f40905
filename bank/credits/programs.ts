/*
 * Holds the credit programmes as one fixed list and answers questions about it. Other lists and
 * claim checks read their limits, names and ids from here, so a changed sum or term takes effect
 * in the checks too. The older product list is derived from the same entries, while its two groups
 * are written out by hand.
 */
import type { CreditProductDto, CreditTypeDto } from 'corvane/products/credits/data/models/credit-product.models';
import type { CreditProgramDto } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { drawLogo } from '../contragents/draw-logo';
import { refuse } from '../frame/feature';

/** The credit programmes for companies. */
export const programs: CreditProgramDto[] = [
  {
    id: 501,
    code: 'EXPRESS',
    caption: 'Экспресс-кредит',
    purpose: 'Деньги на текущие расходы без залога',
    info: 'Решение банка придёт в течение одного рабочего дня',
    isExpress: 'true',
    minSum: 100_000,
    maxSum: 5_000_000,
    minTerm: 3,
    maxTerm: 36,
    percent: 18.5,
    notes: 'Без залога и поручителей\nДеньги приходят на расчётный счёт в день подписания оферты\nДосрочное погашение без комиссии',
  },
  {
    id: 502,
    code: 'INVEST',
    caption: 'Кредит на развитие бизнеса',
    purpose: 'Оборудование, транспорт и коммерческая недвижимость',
    minSum: 1_000_000,
    maxSum: 150_000_000,
    minTerm: 12,
    maxTerm: 120,
    percent: '16',
    notes: 'Залогом может стать покупаемое имущество\nПервый платёж по основному долгу через шесть месяцев',
  },
  {
    id: 503,
    code: 'GUARANTEE',
    caption: 'Экспресс-гарантия',
    purpose: 'Для участия в закупках и исполнения контрактов',
    type: 'guarantee',
    maxSum: 50_000_000,
    maxTerm: 36,
    notes: 'Гарантия за один рабочий день\nБез залога и открытия счёта для заказчика',
  },
].map((program) => ({ ...program, imageData: drawLogo(String(program.id)) }));

/** The groups of the same programmes in the bank's older lists. */
export const productGroups: CreditTypeDto[] = [
  { id: 1, code: 'credit', caption: 'Кредиты', description: 'Деньги для бизнеса', orderNum: 1, status: 'active' },
  { id: 2, code: 'guarantee', caption: 'Гарантии', description: 'Обеспечение закупок', orderNum: 2, status: 'active' },
];

/**
 * Recasts the programmes in the older shape, with the purpose as the description. The order number
 * follows the position in the list, so programme 501 gets 1 and 503 gets 3.
 */
export function listProducts(): CreditProductDto[] {
  // The parent ids 1 and 2 must stay equal to the ids in productGroups, or products lose their
  // group.
  return programs.map(({ caption, code, id, purpose: description, type }, index) => ({
    ...{ id, code, caption, description, orderNum: index + 1, status: 'active' },
    parentId: type === 'guarantee' ? 2 : 1,
  }));
}

/** Some claims contain the id of a programme, others its code. */
export function findProgram(name: unknown): CreditProgramDto {
  // Both sides are compared as strings, so 501, '501' and 'EXPRESS' find the same programme. A
  // missing name becomes 'undefined', matches nothing and is refused.
  return (
    programs.find(({ code, id }) => [code, String(id)].includes(String(name))) ??
    refuse(404, 4040, 'Банк больше не принимает заявки по этой программе')
  );
}
