/*
 * Shows the actions possible for one contract as menu buttons. `ContractActionsService` both
 * supplies the items and carries out the chosen one, so the component only links the press to the
 * contract. Items are tracked by `Action`, so an action should occur once in the list for a
 * contract.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { ContractAction, ContractViewModel } from 'corvane/currency-control/contracts/contract.view-model';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { ContractActionsService } from './contract-actions.service';

/** The menu of a contract. */
@Component({
  selector: 'contract-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent, TranslatePipe],
  template: `
    <kw-content-menu [inversion]="true">
      @for (item of actions.getActions(contract); track item.Action) {
        <button type="button" class="content-menu__item" [disabled]="item.Disabled" (click)="run(item.Action)">
          {{ item.Title | translate }}
        </button>
      }
    </kw-content-menu>
  `,
  styles: `
    button:disabled {
      color: var(--text-muted);
      opacity: 0.6;
    }
  `,
})
export class ContractMenuComponent {
  @Input({ required: true }) contract!: ContractViewModel;

  constructor(protected readonly actions: ContractActionsService) {}

  /**
   * `Action` reaches the template as a plain string. The cast is not checked at run time; it
   * relies on the value having come from `getActions`.
   */
  protected run(action: string): void {
    this.actions.toContractAction(this.contract, action as ContractAction);
  }
}
