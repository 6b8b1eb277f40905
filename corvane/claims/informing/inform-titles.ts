/*
 * Holds the Russian wording for how often notices go out and how often the fee is taken, shared by
 * the form's choices and the claim's detail rows.
 */
import { SmsInformPeriodsCorporate, SmsPeriodsCorporate } from 'corvane/products/accounts/enums/sms-informing';

export const informPeriodTitles: Record<SmsInformPeriodsCorporate, string> = {
  [SmsInformPeriodsCorporate.Day]: '1 раз в день',
  [SmsInformPeriodsCorporate.Hour]: 'Каждый час',
  [SmsInformPeriodsCorporate.Everytime]: 'По изменению остатка',
};

export const periodTitles: Record<SmsPeriodsCorporate, string> = {
  [SmsPeriodsCorporate.Year]: '1 раз в год',
  [SmsPeriodsCorporate.Month]: '1 раз в месяц',
};
