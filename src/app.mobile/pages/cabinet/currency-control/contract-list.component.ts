import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';

import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ContractActionsService } from 'src/app.mobile/custom.module/currency-control/contract-actions.service';
import { ContractListCorporateMobileComponent, ListedAction } from 'src/app.mobile/custom.module/currency-control/contract-list.component';

/** The contracts with which the company is working. */
@Component({
  selector: 'contract-list-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractListCorporateMobileComponent, KwNavigateBarModule],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Контракты" urlBack="/cabinet/currency-control" />
      <page-content><contract-list (toAction)="toAction($event)" /></page-content>
    </kw-content>
  `,
})
export class ContractListComponent {
  @ViewChild(ContractListCorporateMobileComponent) list?: ContractListCorporateMobileComponent;

  constructor(private readonly _actions: ContractActionsService) {}

  ionViewWillEnter(): void {
    this.list?.load();
  }

  ionViewWillLeave(): void {
    this.list?.leave();
  }

  protected toAction({ action, contract }: ListedAction): void {
    if (contract) this._actions.run(contract, action);
    else this._actions.toArchive();
  }
}

/** Those with which it is done. */
@Component({
  selector: 'contract-expired-list-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContractListCorporateMobileComponent, KwNavigateBarModule],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Архив контрактов" />
      <page-content><contract-list [openMode]="false" (toAction)="toAction($event)" /></page-content>
    </kw-content>
  `,
})
export class ContractExpiredListComponent extends ContractListComponent {}
