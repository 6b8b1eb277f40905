/** The icons of the success screen. */
export enum DocumentSuccessSendIconEnum {
  DoneFull_Success = 'done-full-success',
  DoneFull_Error = 'done-full-error',
  Print = 'print',
}
