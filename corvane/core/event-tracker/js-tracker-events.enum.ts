/**
 * Event names as strings. Each value is written out, so renaming a member alone doesn't change the
 * name that its users pass on.
 */
export enum JsTrackerEventsEnum {
  PayCommission = 'PayCommission',

  UpdatePageOpened = 'UpdatePageOpened',
  ApkDownloaded = 'ApkDownloaded',
  VerifySignatureResult = 'VerifySignatureResult',
  OpenApkResult = 'OpenApkResult',
  DeleteApkResult = 'DeleteApkResult',
  DeleteApkError = 'DeleteApkError',
  AppPaused = 'AppPaused',
  AppResumed = 'AppResumed',

  ModalOpened = 'ModalOpened',
  ModalSubmit = 'ModalSubmit',
  ModalClosed = 'ModalClosed',
  ModalCancel = 'ModalCancel',
  PageError = 'PageError',
}
