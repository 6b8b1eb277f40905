/** The reasons to block a card, as texts for the user. Their codes are in `blockReasonCodes`. */
export enum BlockReasonTitle {
  TEMPORARY = 'Временная блокировка карты',
  LOST = 'Блокировка карты при утере',
  STEAL = 'Блокировка карты при краже',
}

export const blockReasonCodes: Record<string, BlockReasonTitle> = {
  '1': BlockReasonTitle.TEMPORARY,
  '2': BlockReasonTitle.LOST,
  '3': BlockReasonTitle.STEAL,
};
