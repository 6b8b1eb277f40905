/** What the user did with the bank's warnings. */
export enum ConfirmModalCloseState {
  Accept = 'accept',
  Cancel = 'cancel',
  Close = 'close',
}
