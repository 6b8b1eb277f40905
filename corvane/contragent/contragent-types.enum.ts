/** The kinds of counterparties, by the bank's numbers. */
export enum ContragentTypes {
  /** An individual. */
  FL = 1,
  /** A sole proprietor. */
  IP = 2,
  /** A legal entity. */
  UL = 3,
  /** Customs. */
  TAMOZH = 4,
  /** The tax authority. */
  NALOG = 5,
  /** Any other budget payee. */
  BUDGET = 8,
  /** Taxes that the company pays for another taxpayer. */
  NALOG_THIRD_PARTY = 9,
  /** The company's own account. */
  SELF = 12,
  /** A foreign payee of currency payments. */
  BEN = 13,
  /** A transfer to a card. */
  B2C = 14,
  /** A budget payee whose charge is registered in the state's payment system (GIS GMP). */
  GIS_GMP = 15,
  MIXED = 16,
}

const budgetTypes = [
  ContragentTypes.NALOG,
  ContragentTypes.TAMOZH,
  ContragentTypes.BUDGET,
  ContragentTypes.NALOG_THIRD_PARTY,
  ContragentTypes.GIS_GMP,
];

/** Payments to the budget go through the treasury and need additional fields. */
export function isBudgetType(kind?: ContragentTypes | null): boolean {
  return !!kind && budgetTypes.includes(kind);
}

/** The kinds that the user can choose for a counterparty, in the order of the tabs. */
export const availableTypesForEdit = [ContragentTypes.UL, ContragentTypes.IP, ContragentTypes.FL];

const captions: Record<ContragentTypes, { short: string; full: string }> = {
  [ContragentTypes.FL]: { short: 'Физ. лицо', full: 'Частное лицо' },
  [ContragentTypes.IP]: { short: 'ИП', full: 'ИП' },
  [ContragentTypes.UL]: { short: 'Юр. лицо', full: 'Компания' },
  [ContragentTypes.TAMOZH]: { short: 'Таможня', full: 'Таможенный орган' },
  [ContragentTypes.NALOG]: { short: 'Налоговая', full: 'Налоговый орган' },
  [ContragentTypes.BUDGET]: { short: 'Бюджет', full: 'Бюджетная организация' },
  [ContragentTypes.NALOG_THIRD_PARTY]: { short: 'Налог за третье лицо', full: 'Налог за третье лицо' },
  [ContragentTypes.SELF]: { short: 'Свой счёт', full: 'Собственный счёт' },
  [ContragentTypes.BEN]: { short: 'Валютный', full: 'Валютный контрагент' },
  [ContragentTypes.B2C]: { short: 'Карта', full: 'Перевод на карту' },
  [ContragentTypes.GIS_GMP]: { short: 'Начисление', full: 'Начисление ГИС ГМП' },
  [ContragentTypes.MIXED]: { short: 'Смешанный', full: 'Смешанный контрагент' },
};

export function getContragentTypeCaption(kind?: ContragentTypes, full = false): string {
  const caption = kind && captions[kind];
  return caption ? caption[full ? 'full' : 'short'] : '';
}
