/*
 * Builds the plain-text body of an application from an organization's details, and holds the
 * subject that goes with it. The form manager compares a template's title with that subject to
 * choose this text, and the form's view model does so to find the category. Both comparisons are
 * exact, so a title that differs by one character gets neither.
 */
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

/** The subject of the application; other pages open its form by it. */
export const dealingApplication = 'Заявление о присоединении к Условиям совершения конверсионных сделок';

/**
 * The width is the number of spaces put in front, not the total length as with padStart.
 */
const indent = (width: number, text: string) => ' '.repeat(width) + text;

/** The application to join the bank's terms for currency exchange at the dealing rate, laid out like the printed form. */
export function getGeneralAgreementMessage({ FullName, INN, KPP, Phone }: OrganizationInfoModel): string {
  // The indents add up to 834 spaces, which count towards the 4096 characters of the message
  // field. A missing KPP or phone leaves its place blank.
  return [
    indent(135, 'Заявление  №1'),
    indent(135, 'к Условиям совершения конверсионных сделок'),
    indent(135, 'по курсу Дилинга с помощью системы'),
    indent(135, 'дистанционного банковского обслуживания'),
    indent(135, '«ВЕЛМОРА-БИЗНЕС Online»'),
    '',
    '',
    indent(99, 'ЗАЯВЛЕНИЕ'),
    indent(17, 'о присоединении к Условиям совершения конверсионных сделок по курсу Дилинга с помощью системы '),
    indent(43, 'дистанционного банковского обслуживания «ВЕЛМОРА-БИЗНЕС Online»'),
    '',
    '',
    `Полное наименование клиента: ${FullName}      `,
    `ИНН/КИО: ${INN} / ${KPP ?? ''}`,
    `Номер телефона: ${Phone ?? ''}`,
    '',
    'Прошу заключить Договор на совершение конверсионных сделок по курсу Дилинга (далее – Договор). Подписывая настоящее Заявление в соответствии со статьей 428 Гражданского кодекса Российской Федерации подтверждаю,',
    ' что ознакомлен, согласен и присоединяюсь к Условиям совершения конверсионных сделок по курсу Дилинга с помощью системы дистанционного банковского обслуживания «ВЕЛМОРА-БИЗНЕС Online» (далее – Условия), а также о принятии на себя добровольного обязательства следовать положениям указанных Условий, включая Тарифы и правила внесения в Условия изменений и дополнений.',
  ].join('\n');
}
