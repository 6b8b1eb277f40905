/** Looks of a confirmation: the style class that `showConfirm` takes. */
export enum AlertTypes {
  Warning = 'ion-alert_warning',
  /** The button that agrees is red. */
  Deletion = 'delete-template-modal',
}
