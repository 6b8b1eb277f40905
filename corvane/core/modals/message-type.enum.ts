/**
 * Tells toasts from notifications by explicit numbers; `Toast` is 0, hence falsy.
 */
export enum MessageTypeEnum {
  Toast = 0,
  Notification = 1,
}
