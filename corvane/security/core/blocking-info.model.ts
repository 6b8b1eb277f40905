/** Whether the bank takes no more answers from the user for a while. */
export class BlockingInfoModel {
  IsBlocked = false;
  /** Until when, as the bank says it. */
  Timestamp?: number | string;
}
