/*
 * Ties the actions that change a card to the document type of their claim and to a Russian title.
 * Several actions can share one document type: blocking and unblocking both use
 * card_block_request, so the type alone does not tell which title applies. The table is plain data
 * without any logic, but its order matters to SMS claims, so new entries belong after the first
 * one.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ProductAction } from '../enums/product-action.enum';

/** The actions with the SMS service of a card. */
export enum SmsInformProductAction {
  Enable = 'enable_card_sms_inform',
  Change = 'change_card_sms_inform',
  Disable = 'disable_card_sms_inform',
}

/**
 * The doctype repeats between entries, so a search needs productAction as well: the three SMS
 * actions all have card_phone_request.
 */
export interface CorporateCardChangeClaimType {
  productAction: ProductAction | SmsInformProductAction;
  doctype: DocumentTypes;
  title: string;
}

/**
 * Taken out of the enum to keep the entries below short.
 */
const { card_block_request, card_close_request, card_expense_limit, card_funds_distrib_request, card_phone_request, reopen_card_request } =
  DocumentTypes;

/** The actions that change a card, with the type of their claim. */
export const CorporateCardChangeClaimTypes: CorporateCardChangeClaimType[] = [
  // The first entry also serves as the title of SMS claims whose action is unknown.
  { productAction: SmsInformProductAction.Enable, doctype: card_phone_request, title: 'Заявка на подключение SMS-сервиса' },
  { productAction: ProductAction.BlockCard, doctype: card_block_request, title: 'Заявка на блокировку карты' },
  { productAction: ProductAction.UnblockCard, doctype: card_block_request, title: 'Заявка на разблокировку карты' },
  { productAction: ProductAction.SetLimitsCard, doctype: card_expense_limit, title: 'Заявка на изменение расходного лимита' },
  { productAction: ProductAction.RestoreLimitsCard, doctype: card_expense_limit, title: 'Заявка на восстановление исходных лимитов' },
  { productAction: SmsInformProductAction.Change, doctype: card_phone_request, title: 'Заявка на изменение SMS-сервиса' },
  { productAction: SmsInformProductAction.Disable, doctype: card_phone_request, title: 'Заявка на отключение SMS-сервиса' },
  {
    productAction: ProductAction.ChangeDistributionCard,
    doctype: card_funds_distrib_request,
    title: 'Заявка на раздельный баланс карт',
  },
  { productAction: ProductAction.CloseCard, doctype: card_close_request, title: 'Заявка на закрытие карты' },
  { productAction: ProductAction.RecreateCard, doctype: reopen_card_request, title: 'Заявка на перевыпуск карты' },
];
