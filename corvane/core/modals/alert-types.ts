/** Looks of a confirmation: the CSS class that `showConfirm` takes. */
export enum AlertTypes {
  Warning = 'ion-alert_warning',
  /** With a red confirm button. */
  Deletion = 'delete-template-modal',
}
