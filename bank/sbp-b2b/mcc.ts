import type { MccDictionaryDto } from 'corvane/sbp-b2b/data/sbp-service.dto';

/** The lines of business for trade points. "true" marks those in the registration of the demo companies. */
export const mccDictionary: Required<MccDictionaryDto> = {
  sbpMccDicElement: [
    {
      businessCat: 'Розничная торговля',
      groupCat: 'RETAIL',
      data: [
        { mcc: '5411', mccText: 'Бакалейные магазины, супермаркеты', mccOkved: 'false' },
        { mcc: '5251', mccText: 'Магазины инструментов и скобяных изделий', mccOkved: 'false' },
        { mcc: '5732', mccText: 'Магазины электроники', mccOkved: 'false' },
      ],
    },
    {
      businessCat: 'Строительство и монтаж',
      groupCat: 'B2B',
      data: [
        { mcc: '1520', mccText: 'Генеральные подрядчики: жилые и коммерческие здания', mccOkved: 'false' },
        { mcc: '1731', mccText: 'Электромонтажные работы', mccOkved: 'true' },
        { mcc: '1799', mccText: 'Подрядчики по специальным видам работ, не отнесённым к другим категориям', mccOkved: 'true' },
      ],
    },
    {
      businessCat: 'Общественное питание',
      groupCat: 'RETAIL',
      data: [
        { mcc: '5812', mccText: 'Рестораны и кафе', mccOkved: 'false' },
        { mcc: '5814', mccText: 'Предприятия быстрого питания', mccOkved: 'false' },
      ],
    },
    {
      businessCat: 'Консультации',
      groupCat: 'SERVICE',
      data: { mcc: '7392', mccText: 'Консультационные услуги и услуги по управлению', mccOkved: 'false' },
    },
  ],
};
