/** The groups of restrictions, with their captions. */
export enum AccountStayTypes {
  First = 'Ограничения, наложенные исполнительными и прочими органами (в т.ч. аресты)',
  Second = 'Ограничения на платежи, установленные ФНС/ФТС',
  Third = 'Запреты списания со счета',
}

/** The server's codes of restrictions that forbid operations. Other restrictions only hold an amount. */
export enum StayInnerTypes {
  ProhibitionOfDebiting = 'ProhibitionOfDebiting',
  ProhibitionDebAndCrediting = 'ProhibitionDebAndCrediting',
}

/** The server's codes of the authorities that impose restrictions. */
export enum StaySources {
  FNS = 'FNS',
  FTS = 'FTS',
  BANK_BASED_FNS = 'BANK_BASED_FNS',
}

const prohibitions: string[] = Object.values(StayInnerTypes);
const stateSources: string[] = Object.values(StaySources);

/** A ban on debits has its own group, whichever authority has imposed it. */
export function parseStayType(type = '', staySource = ''): AccountStayTypes {
  if (prohibitions.includes(type.trim())) return AccountStayTypes.Third;
  return stateSources.includes(staySource.trim()) ? AccountStayTypes.Second : AccountStayTypes.First;
}
