/*
 * Checks, describes and carries out the schedules by which templates are paid automatically.
 * `runPlans` goes through the templates, pays those whose `nextRun` has come, and uses
 * `getNextTime` to set the following one. All progress is stored in the template itself: `nextRun`
 * says when to pay, `isPlanStopped` holds payments back, and `toldOf` keeps a notice from being
 * sent twice.
 */
import dayjs, { Dayjs } from 'dayjs';

import type { TemplatePlanDto } from 'corvane/template/plan/template-plan.model';
import { TriggerTypes } from 'corvane/template/plan/trigger-types.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import type { BankDocument, Signature } from '../documents/document-kind';
import { documentsOf, mayNotSend } from '../documents/engine';
import { Bank } from '../frame/bank';
import { refuse, Refusal } from '../frame/feature';
import { BankTemplate, templatesOf } from './template-book';

/** Shown instead of the next payment's date. */
export const stopped = 'Автоплатёж остановлен: платёж изменили. Подтвердите график ещё раз';

export function checkPlan({ day, endDate, hour, month, triggerType }: TemplatePlanDto): void {
  // A missing day turns into NaN, which fails both comparisons and so is refused.
  const isDay = (last: number) => Number(day) >= 1 && Number(day) <= last;
  // As a full record, it makes the compiler demand a rule for every new kind of trigger.
  const isRight: Record<TriggerTypes, boolean> = {
    [TriggerTypes.onetime]: !!endDate,
    [TriggerTypes.day]: true,
    [TriggerTypes.week]: isDay(7),
    [TriggerTypes.month]: isDay(28),
    [TriggerTypes.quarter]: isDay(28) && Number(month) >= 1 && Number(month) <= 3,
  };
  const isHour = Number(hour) >= 0 && Number(hour) <= 23;
  if (!triggerType || !isRight[triggerType] || !isHour) refuse(400, 4002, 'Проверьте график автоплатежа');
}

/** The user confirms all later payments in advance, so they must be allowed to sign and send such a payment alone. */
export function checkPlanner(bank: Bank, { body, companyId, type }: BankTemplate, login: string): void {
  const books = documentsOf(bank);
  // A trial payment that is never added to the books. It carries the same single signature that
  // `pay` will give, so `isSigned` judges what will really happen.
  const payment = { body, companyId, type, signatures: [sign(login)] } as unknown as BankDocument;
  if (books.withoutSending.has(login))
    refuse(403, mayNotSend, 'У вас нет прав на отправку в банк: автоплатёж подключит тот, у кого они есть');
  if (!books.isSigned(payment)) refuse(403, mayNotSend, 'Платежи компании подписывают двое: автоплатёж подключить нельзя');
}

/** Additional information about a schedule, besides its days. */
export function describePlan({ hour, notifyCount }: TemplatePlanDto): string {
  const notice = notifyCount ? ' Перед платежом придёт уведомление.' : '';
  return `Деньги спишутся в ${hour}:00 по московскому времени, если их хватает на счёте.${notice}`;
}

/** The first payment after `from`; undefined if the schedule has ended. */
export function getNextTime(plan: TemplatePlanDto, from = dayjs()): Dayjs | undefined {
  const at = (day: Dayjs) => day.startOf('day').hour(Number(plan.hour));
  const isRight = (day: Dayjs): boolean => {
    switch (plan.triggerType) {
      case TriggerTypes.onetime:
        return day.isSame(dayjs(plan.endDate), 'day');
      case TriggerTypes.week:
        // Sunday is 0 in dayjs but 7 in a schedule, where the week starts with Monday as 1.
        return (day.day() || 7) === Number(plan.day);
      case TriggerTypes.month:
        return day.date() === Number(plan.day);
      case TriggerTypes.quarter:
        // Months count from 0, so May is 4, and 4 % 3 + 1 = 2: the second month of its quarter.
        return day.date() === Number(plan.day) && (day.month() % 3) + 1 === Number(plan.month);
      default:
        return !plan.beginDate || !day.isBefore(dayjs(plan.beginDate), 'day');
    }
  };
  // Without an end date, a year is far enough to meet any day of a week, month or quarter that
  // `checkPlan` admits.
  const last = plan.endDate ? dayjs(plan.endDate).endOf('day') : from.add(1, 'year');
  for (let day = from.startOf('day'); !day.isAfter(last); day = day.add(1, 'day'))
    if (isRight(day) && at(day).isAfter(from)) return at(day);
  return undefined;
}

/** Makes the payments that are due by `now`, as if their users had signed them. */
export function runPlans(bank: Bank, now = dayjs()): void {
  for (const template of templatesOf(bank).all) {
    if (!template.plan || !template.nextRun) continue;
    if (template.isPlanStopped) {
      tellOfStop(bank, template);
      continue;
    }
    // A payment due exactly at `now` is not later than it, so it is made in this run.
    if (dayjs(template.nextRun).isAfter(now)) {
      announce(bank, template, now);
      continue;
    }
    pay(bank, template);
    // Counted from `now` and not from the planned time: after three missed days, a daily schedule
    // makes one payment, not three.
    template.nextRun = getNextTime(template.plan, now)?.toISOString();
    // No further date means that the schedule has ended, as a one-time one does after its payment.
    if (!template.nextRun) template.plan = undefined;
  }
}

/** Tells the user of the schedule that it has stopped, as another user has changed the payment. */
function tellOfStop(bank: Bank, template: BankTemplate): void {
  // Each run comes by here while the schedule is stopped, so the marker limits the notice to one.
  if (template.toldOf === stopped) return;
  template.toldOf = stopped;
  const text = `Автоплатёж по шаблону «${template.description.name}» остановлен: платёж изменили. Подтвердите график ещё раз`;
  bank.send({ to: bank.user(template.plannedBy ?? '')?.phone ?? '', channel: 'push', text });
}

/** Tells the user about the next payment, as long in advance as they have chosen. */
function announce(bank: Bank, template: BankTemplate, now: Dayjs): void {
  const { description, nextRun, plan, plannedBy = '', toldOf } = template;
  // Once `nextRun` moves on, it differs from `toldOf` again, which allows a notice about the
  // following payment.
  if (!plan?.notifyType || !plan.notifyCount || toldOf === nextRun) return;
  // With a count of 2 and days as the unit, a payment on the 5th at 10:00 is announced from the
  // 3rd at 10:00.
  if (dayjs(nextRun).subtract(Number(plan.notifyCount), plan.notifyType).isAfter(now)) return;
  template.toldOf = nextRun;
  const text = `${dayjs(nextRun).format('DD.MM.YYYY HH:mm')} банк исполнит шаблон «${description.name}»`;
  bank.send({ to: bank.user(plannedBy)?.phone ?? '', channel: 'push', text });
}

function sign(login: string): Signature {
  return { login, means: 'autopay', signedAt: new Date().toISOString() };
}

function pay(bank: Bank, { body, companyId, id, plannedBy = '', type }: BankTemplate): void {
  const books = documentsOf(bank);
  // The body is cloned, so that changes to the document's data don't reach the template.
  const document = books.add({ companyId, type, createdBy: plannedBy, body: { ...structuredClone(body), templateId: id } });
  document.signatures.push(sign(plannedBy));
  try {
    books.send(document, plannedBy);
  } catch (failure) {
    // A refusal leaves a declined document with the reason, and the run goes on to the next
    // template. Any other failure is passed on.
    if (!(failure instanceof Refusal)) throw failure;
    document.status = DocumentStatuses.decline;
    document.declineInfo = failure.errorText;
  }
}
