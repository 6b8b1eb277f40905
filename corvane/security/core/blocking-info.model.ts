/** Whether the bank has blocked the user's answers for a while. */
export class BlockingInfoModel {
  IsBlocked = false;
  /** The end of the blocking, as the bank sends it. */
  Timestamp?: number | string;
}
