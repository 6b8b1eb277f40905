/*
 * Builds the phone variant of the regular statement form: it adds the fields for format, contents,
 * period, time and turnovers to the shared ones and keeps them consistent while the user edits. A
 * tapped format goes through choosePrintType into the PrintType control, whose listener narrows
 * the contents and then decides whether turnovers are still allowed. A change of PrintMode repeats
 * only the turnover step. The listeners are attached in isPristineFormSubscription, which the base
 * class calls from initialize once the controls are in place.
 */
import { takeUntil } from 'rxjs';

import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountNumberHistoryPrintMode, printModeTitles } from 'corvane/statement/account-numbers/account-number-history-print-mode';
import { getPossibleModes } from 'corvane/statement/account-numbers/print-type-items';
import { checkTurnoverDetails } from 'corvane/statement/account-numbers/turnover-details';
import { HistoryRegularStatementPeriod, periodTitles } from './regular-statement.enums';
import { HistoryRegularStatementFormModalViewModel } from './history-regular-statement-form-modal.view-model';

const { OnlyLines, OnlyStmnt, WithLines } = AccountNumberHistoryPrintMode;

/** On the phone the formats are a row of chips, and contents that don't fit the format are disabled instead of hidden. */
export class HistoryRegularStatementFormModalMobileViewModel extends HistoryRegularStatementFormModalViewModel {
  override getControls(): FormControlViewModel[] {
    const modes = [OnlyStmnt, OnlyLines, WithLines].map((mode) => new RadioButtonItemViewModel(printModeTitles[mode], mode));
    const periods = Object.values(HistoryRegularStatementPeriod).map((period) => new SelectItemModel(period, periodTitles[period]));
    // TimeIntervals is read at the moment of the call, so it has to be filled before the controls
    // are built; the base class assigns it ahead of super.initialize() for that reason.
    const times = this.TimeIntervals.map(({ id, name }) => new SelectItemModel(id, name));
    // PrintType is hidden because the chips write to it through choosePrintType. Time starts at
    // null, which checkFormValidation counts as missing, so a new claim stays blocked until a time
    // is picked.
    return [
      ...super.getControls(),
      new HiddenFormControlViewModel('PrintType', PrintTypes.Pdf),
      new RadioButtonFormControlViewModel('PrintMode', OnlyStmnt, modes, { label: 'Вариант выгрузки' }),
      new SelectFormControlViewModel('Period', HistoryRegularStatementPeriod.Daily, periods, { label: 'Периодичность', required: true }),
      new SelectFormControlViewModel('Time', null, times, { label: 'Время отправки', placeholder: 'Выберите время', required: true }),
      new CheckboxFormControlViewModel('TurnoverPerDay', false, { label: 'Обороты за день' }),
      new CheckboxFormControlViewModel('Leftovers', false, { label: 'Остатки на начало/конец дня' }),
      new CheckboxFormControlViewModel('ZeroTurnovers', false, { label: 'Нулевые обороты' }),
      new SwitchToggleFormControlViewModel('GenerateWhenEmpty', false, { label: 'Присылать выписку без операций' }),
    ];
  }

  /**
   * Picks the first possible mode each time the format restricts the modes, even if the current
   * one would still fit. In the spec OneC leads to '2' and a following Xlsx to '1', while the wide
   * forms keep '2' there.
   */
  override setPrintModeControlListItems(printType: PrintTypes): void {
    const control = this.getControl<RadioButtonFormControlViewModel>('PrintMode');
    const possible = getPossibleModes(printType);
    // Without a list of possible modes Disabled becomes falsy for each item, so all of them can be
    // chosen, and the current value stays.
    for (const item of control?.Items ?? []) item.Disabled = possible && !possible.includes(item.Model);
    if (possible) control?.setValue(possible[0], true, false);
  }

  override isPristineFormSubscription(): void {
    super.isPristineFormSubscription();
    const listen = (name: 'PrintMode' | 'PrintType' | 'TurnoverPerDay', act: () => void) =>
      this.valueChanges(name).pipe(takeUntil(this.takeUntil$)).subscribe(act);
    listen('PrintType', () => {
      // The mode has to be settled first, since _checkTurnovers judges the format and the mode
      // together and would otherwise use the old mode.
      this.setPrintModeControlListItems(this.getFormValue('PrintType'));
      this._checkTurnovers();
    });
    listen('PrintMode', () => this._checkTurnovers());
    listen('TurnoverPerDay', () => checkTurnoverDetails(this));
    // Called once directly too, so that the starting value of TurnoverPerDay is handled without
    // waiting for a change.
    checkTurnoverDetails(this);
  }

  /** Called when the user taps a format. */
  choosePrintType(type: PrintTypes): void {
    // Cleared by hand because the listener in the base class looks at the controls' pristine
    // state, not at taps on a chip. Once false, the flag isn't recomputed there.
    this.IsPristineForm = false;
    this.setFormValue('PrintType', type);
  }

  /** Turnovers are switched off where the file can't hold them. */
  private _checkTurnovers(): void {
    this.ShowTurnovers = this.getRightsToDisplayTurnovers();
    // Works in one direction only: when a later format allows turnovers again, the box is shown
    // unticked and the earlier choice isn't restored.
    if (!this.ShowTurnovers) this.setFormValue('TurnoverPerDay', false, true, false);
  }
}
