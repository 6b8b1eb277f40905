/**
 * Keeps the texts and flags of the date range picker, one level deeper than the other settings
 * here: a module object holds the picker's own object. A call to the module's static `setOptions`
 * goes through `setOpions` to the inner `setOptions`, which merges the values into the present
 * ones. Both objects are created once and changed in place.
 */
export interface IDateRangePickerOptions {
  textClosingButton?: string;
  textApplyButton?: string;
  hideCustomRange?: boolean;
  showClosingCross?: boolean;
  actionsPositionBottom?: boolean;
  useRealDatesOnShortView?: boolean;
}

export class DateRangePickerOptions {
  private _textClosingButton = 'Закрыть';
  private _textApplyButton = 'Ок';
  private _hideCustomRange = false;
  private _showClosingCross = false;
  private _actionsPositionBottom = false;
  private _useRealDatesOnShortView = false;

  get TextClosingButton(): string {
    return this._textClosingButton;
  }

  get TextApplyButton(): string {
    return this._textApplyButton;
  }

  get HideCustomRange(): boolean {
    return this._hideCustomRange;
  }

  /** Whether the calendar has a close button. Nothing here reads it. */
  get ShowClosingCross(): boolean {
    return this._showClosingCross;
  }

  /** Nothing here reads it. */
  get ActionsPositionBottom(): boolean {
    return this._actionsPositionBottom;
  }

  /** Whether the closed picker shows dates instead of the names of periods. */
  get UseRealDatesOnShortView(): boolean {
    return this._useRealDatesOnShortView;
  }

  setOptions(options?: IDateRangePickerOptions): void {
    if (!options) return;
    // An absent or empty text keeps the current one, so a button isn't left without a caption:
    // after { textApplyButton: 'Да' } the closing button still says 'Закрыть'.
    this._textClosingButton = options.textClosingButton || this._textClosingButton;
    this._textApplyButton = options.textApplyButton || this._textApplyButton;
    this._hideCustomRange = options.hideCustomRange || this._hideCustomRange;
    this._showClosingCross = options.showClosingCross || this._showClosingCross;
    this._actionsPositionBottom = options.actionsPositionBottom || this._actionsPositionBottom;
    this._useRealDatesOnShortView = options.useRealDatesOnShortView || this._useRealDatesOnShortView;
  }
}

export interface IDateRangePickerModuleOptions {
  dateRangePickerOptions?: IDateRangePickerOptions;
}

export class DateRangePickerModuleOptions {
  static readonly Instance = new DateRangePickerModuleOptions();

  /**
   * Never replaced, only updated, so code that holds this object sees later settings too.
   */
  readonly DateRangePickerOptions = new DateRangePickerOptions();

  static setOptions(options?: IDateRangePickerModuleOptions): void {
    DateRangePickerModuleOptions.Instance.setOpions(options);
  }

  setOpions(options?: IDateRangePickerModuleOptions): void {
    // When the outer options or their group are absent, undefined is passed on, and the inner
    // method returns without a change.
    this.DateRangePickerOptions.setOptions(options?.dateRangePickerOptions);
  }
}
