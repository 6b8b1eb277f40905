export class SharedModuleOptions {
  static readonly Instance = new SharedModuleOptions();

  private _shiftForScrollToFirstInvalidField = 0;

  /** Pixels kept free above the first invalid field when it is scrolled into view. */
  get ShiftForScrollToFirstInvalidField(): number {
    return this._shiftForScrollToFirstInvalidField;
  }

  static setOptions(options?: { shiftForScrollToFirstInvalidField?: unknown } | null): void {
    this.Instance.setOptions(options);
  }

  setOptions(options?: { shiftForScrollToFirstInvalidField?: unknown } | null): void {
    const shift = options?.shiftForScrollToFirstInvalidField;
    if (typeof shift === 'number') this._shiftForScrollToFirstInvalidField = shift;
  }
}
