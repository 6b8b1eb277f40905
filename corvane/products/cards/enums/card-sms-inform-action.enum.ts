/** What a claim does to the SMS service of a card. */
export enum CardSmsInformAction {
  Enable = 'enable',
  Change = 'change',
  Disable = 'disable',
}
