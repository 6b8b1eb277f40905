/*
 * Turns the abstract order form into one with a drop-down for the file format and radio buttons
 * for the contents. The formats offered depend on the form's Type, and the chosen format in turn
 * restricts the contents. Changes of format or contents decide whether turnovers can be shown, and
 * a change of the turnover tick updates the details that hang on it. The listeners end together
 * with those of the attached filter form.
 */
import { takeUntil } from 'rxjs';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountNumberHistoryPrintMode, printModeTitles } from './account-number-history-print-mode';
import type { HistoryAccountNumbersFormViewModel } from './history-account-numbers-form.view-model';
import {
  HistoryPrintAccountNumbersFormViewModel,
  PrintAccountNumbersStatementsTypeEnum,
} from './history-print-account-numbers-form.view-model';
import { getPossibleModes, printTypeNames } from './print-type-items';
import { checkTurnoverDetails } from './turnover-details';

const { AccNumbers, IncludeContragent } = PrintAccountNumbersStatementsTypeEnum;
const { OnlyLines, OnlyStmnt, WithLines } = AccountNumberHistoryPrintMode;

export class HistoryPrintAccountNumbersFormMobileViewModel extends HistoryPrintAccountNumbersFormViewModel {
  /** The form in which the accounts are chosen. */
  Filter?: HistoryAccountNumbersFormViewModel;

  /**
   * Filled only after the base constructors return, so createPrintTypeControl must not be called
   * from a constructor. A statement for one counterparty gets four formats, other statements get
   * every key of printTypeNames.
   */
  private readonly _printTypeSelect = {
    [AccNumbers]: toItems(Object.keys(printTypeNames) as (keyof typeof printTypeNames)[]),
    [IncludeContragent]: toItems([PrintTypes.Pdf, PrintTypes.Xlsx, PrintTypes.Docx, PrintTypes.Rtf]),
  };

  /**
   * Filter is a separate form with its own listeners; without this call they would outlive the
   * print form.
   */
  override unsubscribeFromChanges(): void {
    this.Filter?.unsubscribeFromChanges();
    super.unsubscribeFromChanges();
  }

  /**
   * Type must be settled by now, because the list is picked here once and is not rebuilt later.
   */
  protected override createPrintTypeControl(): FormControlViewModel {
    return new SelectFormControlViewModel('PrintType', PrintTypes.Pdf, this._printTypeSelect[this.Type]);
  }

  /**
   * TurnoverWithBalance is not among the choices built here, although the base class handles it.
   */
  protected override createPrintModeControl(): FormControlViewModel {
    const items = [OnlyStmnt, OnlyLines, WithLines].map((mode) => new RadioButtonItemViewModel(printModeTitles[mode], mode));
    return new RadioButtonFormControlViewModel('PrintMode', OnlyStmnt, items, { label: 'Вариант выгрузки' });
  }

  protected override setPrintModeControlListItems(printType: PrintTypes): void {
    const control = this.getControl<RadioButtonFormControlViewModel>('PrintMode');
    const possible = getPossibleModes(printType);
    // When getPossibleModes returns nothing, the format sets no restriction and every item becomes
    // available again.
    for (const item of control?.Items ?? []) item.Disabled = possible && !possible.includes(item.Model);
    // A mode that has just been disabled must not stay selected. If OnlyStmnt is chosen and the
    // new format allows only OnlyLines, the value moves to OnlyLines; a mode that is still
    // possible is kept.
    if (possible && !possible.includes(control?.getValue())) control?.setValue(possible[0], true, false);
  }

  protected override _followChanges(): void {
    super._followChanges();
    this.valueChanges('PrintType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((type) => {
        // Runs before the turnover check, which reads PrintMode and would otherwise judge the mode
        // of the previous format.
        this.setPrintModeControlListItems(type);
        this._checkTurnovers();
      });
    this.valueChanges('PrintMode')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._checkTurnovers());
    this.valueChanges('TurnoverPerDay')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => checkTurnoverDetails(this));
    // The listeners react only to later changes, so the starting values are checked once here.
    checkTurnoverDetails(this);
  }

  /** Turnovers are switched off where the file can't hold them. */
  private _checkTurnovers(): void {
    // Hiding the turnovers also clears their tick. The old tick is not remembered here for when
    // they are shown again.
    this.ShowTurnovers = this.getRightsToDisplayTurnovers();
    if (!this.ShowTurnovers) this._resetTurnoversCtrl();
  }
}

/**
 * Keeps the given order, which becomes the order in the drop-down.
 */
function toItems(types: (keyof typeof printTypeNames)[]): SelectItemModel[] {
  return types.map((type) => new SelectItemModel(type, printTypeNames[type]));
}
