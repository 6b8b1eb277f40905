import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** The kinds of deals, by the codes of a purchase; the codes of a sale begin with "To". */
export const DealTypes = {
  bank: 'FromBank',
  order: 'FromOrder',
  centralBank: 'FromOrderCB',
  insurance: 'FromDiling',
} as const;

export function createDealTypes(): SelectItemModel[] {
  return [
    new SelectItemModel(DealTypes.bank, 'Курс банка', 'Банк назовёт курс и сохранит его на минуту. Подпишите поручение за это время'),
    new SelectItemModel(DealTypes.order, 'Свой курс', 'Банк обменяет деньги, когда рынок дойдёт до курса, который вы укажете'),
    new SelectItemModel(DealTypes.centralBank, 'Курс ЦБ', 'Обмен по курсу Банка России на дату, которую вы выберете'),
    new SelectItemModel(DealTypes.insurance, 'Полис ИСЖ', 'Обмен на условиях полиса инвестиционного страхования жизни'),
  ];
}

/** For whoever doesn't sign alone, instead of the description of the bank's rate. */
export const jointBankRate =
  'Банк назовёт курс и сохранит его на минуту. За эту минуту нужны все подписи: если второй подписи придётся ждать, выберите другой курс';

/** The tab's code for a stored order, whether it buys or sells. */
export function toDealTab(dealType = ''): string {
  return dealType.replace(/^To/, 'From') || DealTypes.bank;
}

export const exchangeMessages = {
  IsValidRate: 'Время действия курса истекло. Получите новый курс',
  IsLoadingRate: 'Банк ещё считает курс. Подождите немного',
  IsPreferredRate: 'Такой курс слишком далёк от рыночного: банк может отклонить заявку',
  IsNotPair: 'Банк не обменивает эти валюты друг на друга. Выберите другую пару',
  IsCommission: 'Банки на пути перевода могут взять свою комиссию: от этого выбора зависит, кто её заплатит',
};
