/** The result of checking an entered PIN. */
export class CheckPinResult {
  private constructor(
    readonly Success: boolean,
    /** How many wrong PINs may still be entered; not set for a right PIN. */
    readonly AttemptsLeft?: number,
  ) {}

  static success(): CheckPinResult {
    return new CheckPinResult(true);
  }

  static fail(attemptsLeft: number): CheckPinResult {
    return new CheckPinResult(false, attemptsLeft);
  }
}
