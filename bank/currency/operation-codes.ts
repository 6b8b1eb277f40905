interface CurrencyOperation {
  code: string;
  caption: string;
  /** Such a payment belongs to a contract. */
  needsContract?: boolean;
  /** What is paid in advance has to arrive, or come back, by some day. */
  needsDate?: boolean;
}

/** What money in a foreign currency, or on its way abroad, may be for. */
export const currencyOperations: CurrencyOperation[] = [
  { code: '01010', caption: 'Продажа резидентом иностранной валюты за валюту Российской Федерации' },
  { code: '01030', caption: 'Покупка резидентом иностранной валюты за валюту Российской Федерации' },
  { code: '01040', caption: 'Покупка (продажа) резидентом одной иностранной валюты за другую иностранную валюту' },
  { code: '10100', caption: 'Предварительная оплата нерезидентом вывозимых товаров', needsContract: true },
  { code: '10200', caption: 'Оплата нерезидентом товаров, вывезенных с отсрочкой платежа', needsContract: true },
  { code: '11100', caption: 'Предварительная оплата нерезиденту за ввозимые товары', needsContract: true, needsDate: true },
  { code: '11200', caption: 'Оплата нерезиденту за товары, ввезённые с отсрочкой платежа', needsContract: true },
  { code: '13010', caption: 'Оплата нерезиденту за товары, купленные на территории Российской Федерации', needsContract: true },
  { code: '20100', caption: 'Предварительная оплата нерезидентом работ, услуг и прав', needsContract: true },
  { code: '20200', caption: 'Оплата нерезидентом выполненных работ, оказанных услуг и прав', needsContract: true },
  { code: '21100', caption: 'Предварительная оплата нерезиденту за работы, услуги и права', needsContract: true, needsDate: true },
  { code: '21200', caption: 'Оплата нерезиденту за выполненные работы, оказанные услуги и права', needsContract: true },
  { code: '23100', caption: 'Предварительная оплата нерезиденту-агенту за товары, работы и услуги', needsContract: true, needsDate: true },
  { code: '35030', caption: 'Расчёты за недвижимость за пределами Российской Федерации', needsContract: true },
  { code: '40030', caption: 'Предоставление займа нерезиденту', needsContract: true },
  { code: '42015', caption: 'Возврат нерезиденту основного долга по кредиту', needsContract: true },
  { code: '42035', caption: 'Выплата нерезиденту процентов по кредиту', needsContract: true },
  { code: '57030', caption: 'Доверительное управление: перевод средств нерезиденту' },
  { code: '61100', caption: 'Перевод с валютного счёта на другой счёт того же резидента в Российской Федерации' },
  { code: '61130', caption: 'Перевод на счёт того же резидента в банке-нерезиденте' },
  { code: '70205', caption: 'Выплата нерезидентам доходов, кроме процентов и дивидендов' },
  { code: '80150', caption: 'Расчёты уполномоченного банка с резидентом в иностранной валюте по иным операциям' },
  { code: '99090', caption: 'Расчёты по операциям, не указанным в других группах' },
];

export const codesWithDate = currencyOperations.filter(({ needsDate }) => needsDate).map(({ code }) => code);

export function findCurrencyOperation(code: unknown): CurrencyOperation | undefined {
  return currencyOperations.find((operation) => operation.code === code);
}
