/** Looks of a confirmation: the style class that `showConfirm` takes. */
export enum AlertTypes {
  Warning = 'ion-alert_warning',
}
