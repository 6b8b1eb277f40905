/** How often the bank tells of what happens on an account. */
export enum SmsInformPeriodsCorporate {
  Day = 'DAY',
  Hour = 'HOUR',
  Everytime = 'EVERYTIME',
}

/** How the bank tells. */
export enum InformChannel {
  Sms = '1',
  Email = '2',
}

/** For which period the bank takes its commission for that. */
export enum SmsPeriodsCorporate {
  Year = 'YEAR',
  Month = 'MONTH',
}

/** What the bank tells of; the server knows the codes. */
export enum SmsInformOperTypesCodeCorporate {
  Income = 1,
  Outcome = 2,
  Arrest = 3,
  Files = 4,
}

export type SmsInformOperType = keyof typeof SmsInformOperTypesCodeCorporate;

export const SmsInformOperTypesCorporate: Record<SmsInformOperType, string> = {
  Income: 'Зачисления',
  Outcome: 'Списания',
  Arrest: 'Аресты и приостановления',
  Files: 'Картотека',
};

/** How much of an account's operations its phone hears of. */
export enum SmsInformationSchemaTypes {
  None = 'NONE',
  Partial = 'PARTIAL',
  Full = 'FULL',
}

export function parseInformType(value?: string | null): SmsInformPeriodsCorporate | undefined {
  return findValue(SmsInformPeriodsCorporate, value);
}

export function parsePeriodType(value?: string | null): SmsPeriodsCorporate | undefined {
  return findValue(SmsPeriodsCorporate, value);
}

/** The names of the kinds behind the server's codes, "1,3" or a list of them. */
export function parseOperationType(codes?: string | number | readonly (string | number)[] | null): SmsInformOperType[] {
  return [codes ?? []]
    .flat()
    .flatMap((code) => String(code).split(','))
    .map((code) => SmsInformOperTypesCodeCorporate[Number(code)] as SmsInformOperType | undefined)
    .filter((name) => name !== undefined);
}

function findValue<T extends string>(values: Record<string, T>, value?: string | null): T | undefined {
  return Object.values(values).find((known) => known === value?.trim().toUpperCase());
}
