/*
 * Builds the controls of the form for regular statements and adapts the offered contents to the
 * format. The shared class creates the common controls and decides what is offered; its subclasses
 * supply the control for the contents, as radio buttons or as a select list. A choice that drops
 * out of the offer is kept, which the select list needs a class of its own for. Only the OneC
 * format forces a value.
 */
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { PrintTypes } from 'corvane/history/statements/print-types';
import { AccountNumberHistoryPrintMode, printModeTitles } from 'corvane/statement/account-numbers/account-number-history-print-mode';
import { getPossibleModes, printTypeNames } from 'corvane/statement/account-numbers/print-type-items';
import { HistoryRegularStatementPeriod, periodTitles } from 'corvane/statement/regular/regular-statement.enums';
import { HistoryRegularStatementFormModalViewModel } from 'corvane/statement/regular/history-regular-statement-form-modal.view-model';

const { OnlyLines, OnlyStmnt, WithLines } = AccountNumberHistoryPrintMode;
/**
 * Both the list that a new control starts with and the offer for formats without limits.
 */
const modes = [OnlyStmnt, OnlyLines, WithLines];

/** The common part of the forms for wide screens. They offer only the contents that the chosen format can have. */
abstract class WideRegularStatementFormViewModel extends HistoryRegularStatementFormModalViewModel {
  protected abstract createModeControl(): FormControlViewModel;
  /**
   * Replaces only the list. An implementation must leave the user's choice as it is.
   */
  protected abstract offerModes(offered: AccountNumberHistoryPrintMode[]): void;

  /**
   * The base class's controls come first. `TimeIntervals` is read during this call, so intervals
   * that are set later don't get into the list.
   */
  override getControls(): FormControlViewModel[] {
    const types = Object.entries(printTypeNames).map(([type, name]) => new SelectItemModel(type, name));
    const periods = Object.entries(periodTitles).map(([period, name]) => new SelectItemModel(period, name));
    return [
      ...super.getControls(),
      new SelectFormControlViewModel('PrintType', PrintTypes.Pdf, types),
      this.createModeControl(),
      new SelectFormControlViewModel('Period', HistoryRegularStatementPeriod.Daily, periods),
      new SelectFormControlViewModel(
        'Time',
        null,
        this.TimeIntervals.map(({ id, name }) => new SelectItemModel(id, name)),
      ),
      ...['TurnoverPerDay', 'Leftovers', 'ZeroTurnovers', 'GenerateWhenEmpty'].map((name) => new CheckboxFormControlViewModel(name, false)),
    ];
  }

  /** Formats for accounting software allow only one content. For others the user's choice stays, even when it is no longer offered. */
  override setPrintModeControlListItems(printType: PrintTypes): void {
    // `getPossibleModes` returns null or undefined for a format without limits, and then all three
    // contents are offered.
    this.offerModes(getPossibleModes(printType) ?? modes);
    // Only now, as a list doesn't take what it doesn't offer.
    if (printType === PrintTypes.OneC) this.setFormValue('PrintMode', WithLines, true, false);
  }
}

export class HistoryRegularStatementFormModalWebViewModel extends WideRegularStatementFormViewModel {
  protected override createModeControl(): FormControlViewModel {
    return new RadioButtonFormControlViewModel('PrintMode', OnlyStmnt, toButtons(modes));
  }

  /**
   * Assigns the items without writing a value, so the earlier choice isn't replaced here.
   */
  protected override offerModes(offered: AccountNumberHistoryPrintMode[]): void {
    const control = this.getControl<RadioButtonFormControlViewModel>('PrintMode');
    if (control) control.Items = toButtons(offered);
  }
}

export class HistoryRegularStatementFormModalAdaptiveViewModel extends WideRegularStatementFormViewModel {
  /**
   * A plain select could lose the choice as soon as `offerModes` gives it a shorter list.
   */
  protected override createModeControl(): FormControlViewModel {
    return new KeepingSelectViewModel('PrintMode', OnlyStmnt, toItems(modes));
  }

  protected override offerModes(offered: AccountNumberHistoryPrintMode[]): void {
    this.getControl<SelectFormControlViewModel>('PrintMode')?.setItems(toItems(offered));
  }
}

/** Keeps its value when the list no longer contains it. */
class KeepingSelectViewModel extends SelectFormControlViewModel {
  /**
   * With `OnlyLines` held and a new list of just `WithLines`, the base class may clear the value;
   * `OnlyLines` is then put back, although the list doesn't show it.
   */
  override setItems(items: SelectItemModel[]): void {
    // Has to be read before the base class takes the new list, as afterwards the value may be
    // gone.
    const held = this.Control.value;
    super.setItems(items);
    // Restores only an emptied value, so one that the base class has set itself stays. No event is
    // emitted, as for the user nothing has changed.
    if (held && !this.Control.value) this.Control.setValue(held, { emitEvent: false });
  }
}

/**
 * Radio items take the title before the value, the reverse of `toItems`.
 */
function toButtons(list: AccountNumberHistoryPrintMode[]): RadioButtonItemViewModel[] {
  return list.map((mode) => new RadioButtonItemViewModel(printModeTitles[mode], mode));
}

function toItems(list: AccountNumberHistoryPrintMode[]): SelectItemModel[] {
  return list.map((mode) => new SelectItemModel(mode, printModeTitles[mode]));
}
