import type { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';

/** Balances and days without turnover can only be shown together with the turnovers of each day. */
export function checkTurnoverDetails(form: Pick<FormBaseViewModel, 'getControl' | 'getFormValue' | 'setFormValue'>): void {
  const hasDays = Boolean(form.getFormValue('TurnoverPerDay'));
  for (const name of ['Leftovers', 'ZeroTurnovers']) {
    if (!hasDays) form.setFormValue(name, false, false, false);
    form.getControl(name)?.setReadonly(!hasDays, { emitEvent: false });
  }
}
