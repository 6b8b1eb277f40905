/*
 * Holds the contract list and connects it to Ionic's page events: it loads on each entry and is
 * told when the page is left. `ContractExpiredListComponent` inherits all of this and changes only
 * the template, so a change here affects the archive too.
 */
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';

import { ContractActionsService } from 'src/app.mobile/custom.module/currency-control/contract-actions.service';
import {
  ContractListCorporateMobileComponent,
  ListedAction,
} from 'src/app.mobile/custom.module/currency-control/contract-list-corporate-mobile.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The open contracts. */
@Component({
  selector: 'contract-list-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractListCorporateMobileComponent, PageComponent],
  template: `
    <app-page title="Контракты" urlBack="/cabinet/currency-control"
      ><contract-list (toAction)="processingActionContractList($event)"
    /></app-page>
  `,
})
export class ContractListComponent {
  /**
   * Finds the list in a subclass's template as well. It is undefined before the view is created,
   * hence the optional calls.
   */
  @ViewChild(ContractListCorporateMobileComponent) list?: ContractListCorporateMobileComponent;

  constructor(private readonly _actions: ContractActionsService) {}

  ionViewWillEnter(): void {
    this.list?.load();
  }

  ionViewWillLeave(): void {
    this.list?.leave();
  }

  /**
   * An event without a contract isn't about a row of the list and leads to the archive, whatever
   * its `action` says.
   */
  protected processingActionContractList({ action, contract }: ListedAction): void {
    if (contract) this._actions.toContractAction(contract, action);
    else this._actions.toArchive();
  }
}
