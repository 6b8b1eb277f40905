import { round } from 'corvane/core/utils/number.utils';
import type { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** How many employees a register or a payroll has, what they get together, and what can be done with it. */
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
