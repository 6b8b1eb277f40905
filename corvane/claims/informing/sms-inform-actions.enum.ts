/** Whether a claim starts, changes or ends the notices about an account. */
export enum SmsInformActions {
  On = 'ON',
  Off = 'OFF',
  Change = 'CHANGE',
}
