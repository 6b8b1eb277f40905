import type { CardModel } from 'corvane/products/core/models/card.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { PaymentSystem } from './enums/payment-system.enum';
import { ProductAction } from './enums/product-action.enum';

const { BlockCard, CARD_B2C_TRANSFER, ChangeDistributionCard, CloseCard, RestoreLimitsCard, SetLimitsCard, UnblockCard } = ProductAction;

/** A blocked card can only be closed. A temporary block can also be lifted or made permanent. */
const actions: Partial<Record<string, ProductAction[]>> = {
  [ProductStatusType.NEW]: [BlockCard, SetLimitsCard, RestoreLimitsCard, ChangeDistributionCard, CloseCard],
  [ProductStatusType.SOFTBLOCK]: [UnblockCard, BlockCard, CloseCard],
  [ProductStatusType.BLOCK]: [CloseCard],
};

/** The actions that the bank allows for a card. */
export function getCardActions({ MoneyDistribution, PaymentSystem: system, StateB2C, Status }: CardModel): ProductAction[] {
  const isSeparate = MoneyDistribution.toLowerCase() === 'check';
  const allowed = (actions[Status] ?? []).filter((action) => !isSeparate || action !== ChangeDistributionCard);
  const canTransfer = Status === ProductStatusType.NEW && StateB2C && system === PaymentSystem.MasterCard;
  return canTransfer ? [CARD_B2C_TRANSFER, ...allowed] : allowed;
}
