/*
 * Reads the company's contracts together with the currency control settings and shows the open
 * ones or the archive, as `openMode` says. `reading` makes both requests and hands the pair to
 * `Model`, which holds the items and marks them as visible or not; `found` picks the visible ones.
 * The component does not carry out an action on a contract: it passes it to the parent through
 * `toAction`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { ContractListViewModel } from 'corvane/currency-control/contracts/contract-list.view-model';
import type { ContractAction, ContractViewModel } from 'corvane/currency-control/contracts/contract.view-model';
import { CurrencyControlService, hasStatements } from 'corvane/currency-control/currency-control.service';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { ContractMenuComponent } from './contract-menu.component';
import { VisitedList } from './visited-list';

/** Without a contract the action opens the archive. */
export interface ListedAction {
  /**
   * Optional, so a handler of `toAction` has to check it before it uses the contract.
   */
  contract?: ContractViewModel;
  action: ContractAction;
}

/** The company's contracts abroad: the open ones, or the archive. */
@Component({
  selector: 'contract-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    ContractMenuComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    DateFormatPipe,
    LoadStateComponent,
    MoneyComponent,
    MoreRowsComponent,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './contract-list-corporate-mobile.component.html',
  styleUrl: './contract-list-corporate-mobile.component.scss',
})
export class ContractListCorporateMobileComponent extends VisitedList {
  /** False for the archive. */
  @Input() openMode = true;
  @Output() readonly toAction = new EventEmitter<ListedAction>();

  /**
   * One model serves the component for its whole life; each successful reading initializes it
   * again. The two requests are joined, so nothing is shown until both have finished, and if
   * either fails `show` gets no pair.
   */
  readonly Model = new ContractListViewModel();
  /** Asks the bank instead of the cache, as a contract may have just been registered. */
  readonly reading = new Reading(
    () => forkJoin([this._control.getContractListWithDocumets(false, false), this._control.getCurrencySettings()]),
    { show: ([contracts, settings]) => this.Model.initialize(contracts, this.openMode, hasStatements(settings)) },
  );

  /**
   * The base constructor runs before `_control`, `Model` and `reading` are set, so it cannot use
   * them. `reading` mentions `_control` inside a function, so that field can be set up without
   * touching the service.
   */
  constructor(private readonly _control: CurrencyControlService) {
    super();
  }

  /**
   * Filtered anew on each access, so it follows changes of `Visible` without a stored copy. The
   * result is a new array each time.
   */
  protected get found(): ContractViewModel[] {
    return this.Model.Items.filter(({ Visible }) => Visible);
  }

  toContractAction(contract: ContractViewModel | undefined, action: ContractAction): void {
    this.toAction.emit({ contract, action });
  }
}
