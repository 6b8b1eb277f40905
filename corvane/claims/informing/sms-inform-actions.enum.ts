/** What a claim for informing asks for. */
export enum SmsInformActions {
  On = 'ON',
  Off = 'OFF',
  Change = 'CHANGE',
}
