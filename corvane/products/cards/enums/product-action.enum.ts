/** The actions with a card, as its menus and its page name them. */
export enum ProductAction {
  Rename = 'rename',
  BlockCard = 'block_card',
  SetLimitsCard = 'set_limits_card',
  CloseCard = 'close_card',
  UnblockCard = 'unblock_card',
  ChangeDistributionCard = 'change_distribution_card',
  RestoreLimitsCard = 'restore_limits_card',
  RecreateCard = 'recreate_card',
  CARD_B2C_TRANSFER = 'card_b2c_transfer',
}
