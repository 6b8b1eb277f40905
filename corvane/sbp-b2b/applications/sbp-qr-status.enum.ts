/** The status of a payment link in the payment system. */
export enum SbpQrStatus {
  Active = 'ACTIVE',
  Paid = 'PAID',
  Expired = 'EXPIRED',
  /** Its account or its trade point is no longer connected. */
  Closed = 'CLOSED',
}

export const qrStatusCaptions: Record<SbpQrStatus, string> = {
  [SbpQrStatus.Active]: 'Действует',
  [SbpQrStatus.Paid]: 'Оплачен',
  [SbpQrStatus.Expired]: 'Срок истёк',
  [SbpQrStatus.Closed]: 'Отключён',
};
