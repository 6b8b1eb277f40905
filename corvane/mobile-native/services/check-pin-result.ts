/** What the phone says to an entered PIN. */
export class CheckPinResult {
  private constructor(
    readonly Success: boolean,
    /** The wrong entries still allowed; a right PIN has no need of them. */
    readonly AttemptsLeft?: number,
  ) {}

  static success(): CheckPinResult {
    return new CheckPinResult(true);
  }

  static fail(attemptsLeft: number): CheckPinResult {
    return new CheckPinResult(false, attemptsLeft);
  }
}
