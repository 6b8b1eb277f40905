import { round } from 'corvane/core/utils/number.utils';
import type { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** The number of employees in a register or a payroll, their total amount, and the buttons. */
export class SalaryProjectItemsGroupTotalViewModel {
  Count = 0;
  Amount = 0;
  ButtonModels: ButtonViewModel[] = [];

  recount(amounts: (number | null | undefined)[]): void {
    this.Count = amounts.length;
    this.Amount = round(
      amounts.reduce<number>((sum, amount) => sum + (amount ?? 0), 0),
      2,
    );
  }
}
