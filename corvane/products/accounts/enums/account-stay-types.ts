/** The groups of restrictions by their captions. */
export enum AccountStayTypes {
  First = 'Ограничения, наложенные исполнительными и прочими органами (в т.ч. аресты)',
  Second = 'Ограничения на платежи, установленные ФНС/ФТС',
  Third = 'Запреты списания со счета',
}

/** What a restriction forbids, by the server's codes. Others only hold a sum. */
export enum StayInnerTypes {
  ProhibitionOfDebiting = 'ProhibitionOfDebiting',
  ProhibitionDebAndCrediting = 'ProhibitionDebAndCrediting',
}

/** Who has imposed it, by the server's codes. */
export enum StaySources {
  FNS = 'FNS',
  FTS = 'FTS',
  BANK_BASED_FNS = 'BANK_BASED_FNS',
}

const prohibitions: string[] = Object.values(StayInnerTypes);
const stateSources: string[] = Object.values(StaySources);

/** What is forbidden weighs more than who has forbidden it. */
export function parseStayType(type = '', staySource = ''): AccountStayTypes {
  if (prohibitions.includes(type.trim())) return AccountStayTypes.Third;
  return stateSources.includes(staySource.trim()) ? AccountStayTypes.Second : AccountStayTypes.First;
}
