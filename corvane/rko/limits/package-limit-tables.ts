/** The bank's templates for the limits of a package. Their ids exceed 32 bits. */
export const limitTemplates = {
  otherBanks: 395419101001,
  persons: 395419101002,
  ownPersonalAccount: 395419101003,
  otherPersons: 395419101004,
};

const { otherBanks, otherPersons, ownPersonalAccount, persons } = limitTemplates;
const corporate = [otherBanks, persons, otherPersons];
/** Entrepreneurs also have a limit for transfers to their own personal accounts. */
const individual = [otherBanks, persons, ownPersonalAccount, otherPersons];

/** The ids of a package, one for each period for which it is sold. */
export const packageIds: Record<string, number[]> = {
  Старт: [1011, 1012, 1013],
  Бизнес: [1021, 1022, 1023],
  Премиум: [1031, 1032, 1033],
};

export const newPackagesLimits = {
  individualLimits: Object.fromEntries(Object.keys(packageIds).map((name) => [name, individual])),
  corporateLimits: Object.fromEntries(Object.keys(packageIds).map((name) => [name, corporate])),
};

export const newPackagesLimitsTitles: Record<string, number[]> = {
  'Платежи в другие банки': [otherBanks],
  'Переводы на счета физических лиц': [persons],
  'Переводы на счета физических лиц на собственный счет в пределах банка': [ownPersonalAccount],
  'Иные переводы на счета физических лиц': [otherPersons],
};
