/** How often the bank sends messages about an account. */
export enum SmsInformPeriodsCorporate {
  Day = 'DAY',
  Hour = 'HOUR',
  Everytime = 'EVERYTIME',
}

/** How the bank sends the messages. */
export enum InformChannel {
  Sms = '1',
  Email = '2',
}

/** The period for which the bank charges for the messages. */
export enum SmsPeriodsCorporate {
  Year = 'YEAR',
  Month = 'MONTH',
}

/** The server's codes of the events about which the bank informs. */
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

/** Whether the messages cover all operations of an account, some or none. */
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

/** Converts the server's codes ("1,3" or a list) to the names of the events. */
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
