/** How often a template is paid. */
export enum TriggerTypes {
  quarter = 'quarter',
  month = 'month',
  week = 'week',
  day = 'day',
  onetime = 'onetime',
}

/** The unit of the time between the notice and the payment. */
export enum NotifyTypes {
  hour = 'hour',
  day = 'day',
  week = 'week',
}
