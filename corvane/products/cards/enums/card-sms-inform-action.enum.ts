/** The actions of claims about the SMS service of a card. */
export enum CardSmsInformAction {
  Enable = 'enable',
  Change = 'change',
  Disable = 'disable',
}
