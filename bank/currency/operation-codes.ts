/**
 * Pairs the codes of currency operations with their Russian captions and marks those for which an
 * expected date is needed. One derived list picks out the marked codes, and a lookup finds the
 * entry for a code of unknown type. The payment rules use that lookup to reject an order without a
 * listed code and to decide whether a repatriation date must be given.
 */
interface CurrencyOperation {
  code: string;
  caption: string;
  /** For payments in advance the client states until when the goods or the money must arrive. */
  needsDate?: boolean;
}

/** The codes of currency operations, which state the purpose of a payment abroad. */
export const currencyOperations: CurrencyOperation[] = [
  { code: '01010', caption: 'Продажа резидентом иностранной валюты за валюту Российской Федерации' },
  { code: '01030', caption: 'Покупка резидентом иностранной валюты за валюту Российской Федерации' },
  { code: '01040', caption: 'Покупка (продажа) резидентом одной иностранной валюты за другую иностранную валюту' },
  { code: '10100', caption: 'Предварительная оплата нерезидентом вывозимых товаров' },
  { code: '10200', caption: 'Оплата нерезидентом товаров, вывезенных с отсрочкой платежа' },
  { code: '11100', caption: 'Предварительная оплата нерезиденту за ввозимые товары', needsDate: true },
  { code: '11200', caption: 'Оплата нерезиденту за товары, ввезённые с отсрочкой платежа' },
  { code: '13010', caption: 'Оплата нерезиденту за товары, купленные на территории Российской Федерации' },
  { code: '20100', caption: 'Предварительная оплата нерезидентом работ, услуг и прав' },
  { code: '20200', caption: 'Оплата нерезидентом выполненных работ, оказанных услуг и прав' },
  { code: '21100', caption: 'Предварительная оплата нерезиденту за работы, услуги и права', needsDate: true },
  { code: '21200', caption: 'Оплата нерезиденту за выполненные работы, оказанные услуги и права' },
  { code: '23100', caption: 'Предварительная оплата нерезиденту-агенту за товары, работы и услуги', needsDate: true },
  { code: '35030', caption: 'Расчёты за недвижимость за пределами Российской Федерации' },
  { code: '40030', caption: 'Предоставление займа нерезиденту' },
  { code: '42015', caption: 'Возврат нерезиденту основного долга по кредиту' },
  { code: '42035', caption: 'Выплата нерезиденту процентов по кредиту' },
  { code: '57030', caption: 'Доверительное управление: перевод средств нерезиденту' },
  { code: '61100', caption: 'Перевод с валютного счёта на другой счёт того же резидента в Российской Федерации' },
  { code: '61130', caption: 'Перевод на счёт того же резидента в банке-нерезиденте' },
  { code: '70205', caption: 'Выплата нерезидентам доходов, кроме процентов и дивидендов' },
  { code: '80150', caption: 'Расчёты уполномоченного банка с резидентом в иностранной валюте по иным операциям' },
  { code: '99090', caption: 'Расчёты по операциям, не указанным в других группах' },
];

/**
 * Built once, when the module loads, from the marks in the table: 11100, 21100 and 23100, in table
 * order. To add a code here, set needsDate on its entry; a mark changed at run time would not
 * reach this list.
 */
export const codesWithDate = currencyOperations.filter(({ needsDate }) => needsDate).map(({ code }) => code);

/**
 * The comparison is strict, so the string '11100' is found but the number 11100 is not. A missing
 * or unlisted code gives undefined, which checkContract turns into a refusal.
 */
export function findCurrencyOperation(code: unknown): CurrencyOperation | undefined {
  return currencyOperations.find((operation) => operation.code === code);
}
