/** How often a template pays itself. */
export enum TriggerTypes {
  quarter = 'quarter',
  month = 'month',
  week = 'week',
  day = 'day',
  onetime = 'onetime',
}

/** In what the time between the notice and the payment is counted. */
export enum NotifyTypes {
  hour = 'hour',
  day = 'day',
  week = 'week',
}
