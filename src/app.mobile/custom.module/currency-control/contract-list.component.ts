/*
 * Reads the company's contracts with the currency control settings and keeps them in `Model` for
 * the open list or the archive. The constructor does not read anything; a reading begins with
 * `load()`, which can be called again to refresh. `Loading` and `failed` tell how the last reading
 * went. When the company's session ends or the component is destroyed, `forget()` stops the
 * reading and drops the model. Actions on contracts are passed to the parent.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, Subscription } from 'rxjs';

import { companyEnd$ } from 'corvane/core/storage/company-holder';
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
import { ContractMenuComponent } from './contract-menu.component';

/** An action without a contract is the way to the archive. */
export interface ListedAction {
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
    SearchFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './contract-list.component.html',
  styleUrl: './contract-list.component.scss',
})
export class ContractListCorporateMobileComponent implements OnDestroy {
  /** False for the archive. */
  @Input() openMode = true;
  @Output() readonly toAction = new EventEmitter<ListedAction>();

  /**
   * Not readonly, because `forget()` puts a new model in its place. Code that keeps a reference to
   * the old one would miss the data of later readings.
   */
  Model = new ContractListViewModel();
  Loading = false;
  /**
   * True when a reading failed and there was no earlier data to fall back on.
   */
  failed = false;

  private _reading?: Subscription;

  constructor(private readonly _control: CurrencyControlService) {
    // `takeUntilDestroyed()` without an argument needs an injection context, which the constructor
    // gives; moved to an ordinary method it would throw. It ends this subscription with the
    // component.
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => this.forget());
  }

  ngOnDestroy(): void {
    this.forget();
  }

  /** Reads past what is kept: a contract may have just been registered. What is on show stays meanwhile. */
  load(): void {
    this.Loading = true;
    this.failed = false;
    // Of two calls in a row only the later one counts: the answer to the first can no longer
    // overwrite the newer list.
    this._reading?.unsubscribe();
    // The two requests run side by side, and `next` comes once, when both have finished. A failure
    // of either one leads to `error`.
    this._reading = forkJoin([this._control.getContractListWithDocumets(false, false), this._control.getCurrencySettings()]).subscribe({
      next: ([contracts, settings]) => {
        this.Model.initialize(contracts, this.openMode, hasStatements(settings));
        this.Loading = false;
      },
      error: () => {
        // A failure is reported only while the model is not initialized. If a refresh fails when
        // contracts are already on show, `failed` stays false and the old list remains.
        this.failed = !this.Model.Initialized;
        this.Loading = false;
      },
    });
  }

  toContractAction(contract: ContractViewModel | undefined, action: ContractAction): void {
    this.toAction.emit({ contract, action });
  }

  /** The page lives on behind the other tabs: the next company must not find there what is another's. */
  private forget(): void {
    // The reading has to stop first. Its callback takes `this.Model` at the time of the answer, so
    // a late answer would put the former company's contracts into the new model.
    this._reading?.unsubscribe();
    // Done before the field is replaced, since after that the component no longer has the old
    // model to unsubscribe.
    this.Model.unsubscribeFromChanges();
    this.Model = new ContractListViewModel();
  }
}
