/*
 * Keeps the choices of the statement print form consistent with each other. The period, the kind
 * of statement and the allowed formats decide which formats are offered; the format and the
 * counterparty filter decide which contents are. After each renewal of a list, a choice that is
 * still offered stays, and otherwise the first offered one takes its place. The shared class holds
 * these rules, while its two subclasses only turn the results into radio buttons or select lists.
 */
import { takeUntil } from 'rxjs';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountNumberHistoryPrintMode, printModeTitles } from 'corvane/statement/account-numbers/account-number-history-print-mode';
import {
  HistoryPrintAccountNumbersFormViewModel,
  PrintAccountNumbersStatementsTypeEnum,
} from 'corvane/statement/account-numbers/history-print-account-numbers-form.view-model';
import { isDateOverQuater } from 'corvane/statement/account-numbers/is-date-over-quater';
import { getPossibleModes, printTypeNames } from 'corvane/statement/account-numbers/print-type-items';

const { OnlyLines, OnlyStmnt, TurnoverWithBalance, WithLines } = AccountNumberHistoryPrintMode;
const { AccNumbers, IncludeContragent } = PrintAccountNumbersStatementsTypeEnum;

/**
 * The first kind starts from all named formats and is then narrowed by the constructor's list; the
 * second has a fixed list that the constructor doesn't affect.
 */
const typesByKind = {
  [AccNumbers]: Object.keys(printTypeNames) as PrintTypes[],
  [IncludeContragent]: [PrintTypes.Pdf, PrintTypes.Xlsx, PrintTypes.Docx, PrintTypes.Rtf],
};
/** The formats in which the bank can still create a statement for a long period. */
const longPeriodTypes = [PrintTypes.Pdf, PrintTypes.Xlsx, PrintTypes.OneC];

/** The common part of the forms for wide screens. They also offer the turnovers with balances. */
abstract class WidePrintAccountNumbersFormViewModel extends HistoryPrintAccountNumbersFormViewModel {
  /**
   * The field is assigned only after `super()` returns, so the base constructor must not reach
   * `_getTypes` for the `AccNumbers` kind.
   */
  constructor(private readonly _allowedTypes: PrintTypes[] = typesByKind[AccNumbers]) {
    super();
  }

  /**
   * Has to put the current result of `_getTypes` into the control. The caller sets the value
   * afterwards.
   */
  protected abstract offerTypes(): void;
  protected abstract offerModes(): void;

  /**
   * "ZeroTurnovers" can be edited in the mode with balances or while "TurnoverPerDay" is on.
   * Otherwise it is read-only and set to false, so that no earlier tick remains in a field the
   * user can't change.
   */
  changeTurnoversControls(): void {
    this.isTurnoverWithBalance = this.getFormValue('PrintMode') === TurnoverWithBalance;
    this.ShowTurnovers = this.getRightsToDisplayTurnovers();
    if (!this.ShowTurnovers) {
      this.isShowTurnoverWithBalance = false;
      this._resetTurnoversCtrl();
      return;
    }
    this.isShowTurnoverWithBalance = this.isTurnoverWithBalance;
    // The mode with balances replaces the separate turnover settings, so they are reset before
    // "TurnoverPerDay" is read below.
    if (this.isTurnoverWithBalance) this._resetTurnoversCtrl();
    const isEditable = this.isTurnoverWithBalance || Boolean(this.getFormValue('TurnoverPerDay'));
    this.getControl('ZeroTurnovers')?.setReadonly(!isEditable);
    if (!isEditable) this.setFormValue('ZeroTurnovers', false, true, false);
  }

  updateFormSettings(): void {
    // Comes first, because `_getTypes` reads this flag both in `offerTypes` and below.
    this.OverQuarter = isDateOverQuater(this.DateRange?.dateFrom, this.DateRange?.dateTo);
    // Read before the list is replaced, as a select can lose a value that its new list lacks.
    const chosen = this.getFormValue('PrintType');
    this.offerTypes();
    const offered = this._getTypes();
    // If Docx was chosen for `IncludeContragent` and the period grows beyond a quarter, Pdf and
    // Xlsx remain and Pdf is set. Without accounts the list is renewed but the value isn't set.
    if (this.Accounts.length) this.setFormValue('PrintType', offered.includes(chosen) ? chosen : offered[0], true, false);
  }

  /**
   * The argument is ignored: `_getModes` reads the format from the form, which must already hold
   * the new one.
   */
  protected override setPrintModeControlListItems(_printType: PrintTypes): void {
    const chosen = this.getFormValue('PrintMode');
    this.offerModes();
    const offered = this._getModes();
    this.setFormValue('PrintMode', offered.includes(chosen) ? chosen : offered[0], true, false);
  }

  /**
   * Adds to what the base class follows: a new format renews the contents, until `takeUntil$`
   * emits.
   */
  protected override _followChanges(): void {
    super._followChanges();
    this.valueChanges('PrintType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((type) => this.setPrintModeControlListItems(type));
  }

  /**
   * The result keeps the order of `typesByKind`, so its first item is the fallback in
   * `updateFormSettings`.
   */
  protected _getTypes(): PrintTypes[] {
    const types = typesByKind[this.Type].filter((type) => this.Type !== AccNumbers || this._allowedTypes.includes(type));
    return this.OverQuarter ? types.filter((type) => longPeriodTypes.includes(type)) : types;
  }

  /**
   * A format for which `getPossibleModes` returns nothing allows all four. A counterparty's name
   * or INN removes the mode with balances; if that was chosen, such a format falls back to
   * `OnlyStmnt`.
   */
  protected _getModes(): AccountNumberHistoryPrintMode[] {
    const possible = getPossibleModes(this.getFormValue('PrintType'));
    const modes = [OnlyStmnt, OnlyLines, WithLines, TurnoverWithBalance].filter((mode) => !possible || possible.includes(mode));
    return this.corrName || this.corrInn ? modes.filter((mode) => mode !== TurnoverWithBalance) : modes;
  }
}

/**
 * Shows both choices as radio buttons, whose items take the title first and the value second.
 */
export class HistoryPrintAccountNumbersFormWebViewModel extends WidePrintAccountNumbersFormViewModel {
  getPrinTypeOptions(): RadioButtonItemViewModel[] {
    return this._getTypes().map((type) => new RadioButtonItemViewModel(printTypeNames[type as keyof typeof printTypeNames], type));
  }

  getPrintModeOptions(): RadioButtonItemViewModel[] {
    return this._getModes().map((mode) => new RadioButtonItemViewModel(printModeTitles[mode], mode));
  }

  protected override createPrintTypeControl(): FormControlViewModel {
    return new RadioButtonFormControlViewModel('PrintType', PrintTypes.Pdf, this.getPrinTypeOptions());
  }

  protected override createPrintModeControl(): FormControlViewModel {
    return new RadioButtonFormControlViewModel('PrintMode', OnlyStmnt, this.getPrintModeOptions());
  }

  /**
   * Does nothing while the control doesn't exist. The value is left to the caller.
   */
  protected override offerTypes(): void {
    const control = this.getControl<RadioButtonFormControlViewModel>('PrintType');
    if (control) control.Items = this.getPrinTypeOptions();
  }

  protected override offerModes(): void {
    const control = this.getControl<RadioButtonFormControlViewModel>('PrintMode');
    if (control) control.Items = this.getPrintModeOptions();
  }
}

/**
 * Shows both choices as select lists, whose items take the value first and the title second.
 */
export class HistoryPrintAccountNumbersFormAdaptiveViewModel extends WidePrintAccountNumbersFormViewModel {
  getPrinTypeListItems(): SelectItemModel[] {
    return this._getTypes().map((type) => new SelectItemModel(type, printTypeNames[type as keyof typeof printTypeNames]));
  }

  getPrintModeListItems(): SelectItemModel[] {
    return this._getModes().map((mode) => new SelectItemModel(mode, printModeTitles[mode]));
  }

  /**
   * The list is computed when the control is created; later changes arrive through `offerTypes`.
   */
  protected override createPrintTypeControl(): FormControlViewModel {
    return new SelectFormControlViewModel('PrintType', PrintTypes.Pdf, this.getPrinTypeListItems());
  }

  protected override createPrintModeControl(): FormControlViewModel {
    return new SelectFormControlViewModel('PrintMode', OnlyStmnt, this.getPrintModeListItems());
  }

  protected override offerTypes(): void {
    this.getControl<SelectFormControlViewModel>('PrintType')?.setItems(this.getPrinTypeListItems());
  }

  protected override offerModes(): void {
    this.getControl<SelectFormControlViewModel>('PrintMode')?.setItems(this.getPrintModeListItems());
  }
}
