import { SmsInformPeriodsCorporate, SmsPeriodsCorporate } from 'corvane/products/accounts/enums/sms-informing';

/** How often the bank tells, under the names of the page's choice. */
export const NotificationPeriods = {
  Daily: SmsInformPeriodsCorporate.Day,
  Hourly: SmsInformPeriodsCorporate.Hour,
  OnChange: SmsInformPeriodsCorporate.Everytime,
} as const;

export const CommissionsPeriods = { Monthly: SmsPeriodsCorporate.Month, Yearly: SmsPeriodsCorporate.Year } as const;
