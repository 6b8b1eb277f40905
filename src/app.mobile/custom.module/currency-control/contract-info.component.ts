/*
 * Shows the details of one contract as a table, and below it a link to the change form when the
 * contract has a `DpNum`. The constructor starts the reading: each contract that the container
 * gives is joined with the list of countries, its country code is turned into a name, and the rows
 * go to the template through `info`. The subscription is kept for the life of the component and
 * ended on destroy.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of, Subscription, switchMap } from 'rxjs';

import { ContractContainerService } from 'corvane/currency-control/contracts/contract-container.service';
import { ContractViewModel } from 'corvane/currency-control/contracts/contract.view-model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

/** What a contract says. */
@Component({
  selector: 'contract-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, HistoryItemDetailTableComponent, RouterLink, TranslatePipe],
  template: `
    <app-container-with-shadow><history-item-detail-table [model]="info" /></app-container-with-shadow>
    @if (contract?.DpNum) {
      <app-container-with-shadow>
        <app-container-with-arrow [routerLink]="['/cabinet/currency-control/change', contract?.Id]">
          <b>{{ 'Изменились условия контракта?' | translate }}</b>
          <div>{{ 'Отправьте заявку на изменения' | translate }}</div>
        </app-container-with-arrow>
      </app-container-with-shadow>
    }
  `,
})
export class ContractInfoMobileComponent implements OnDestroy {
  protected contract?: ContractViewModel;
  protected info: HistoryItemDetailRowViewModel[] = [];

  private readonly _reading: Subscription;

  constructor(container: ContractContainerService, dictionaries: DictionaryService) {
    // The error is caught on the dictionary stream itself, so a failed dictionary gives an empty
    // list and the contract is still shown, with the country it came with.
    const countries$ = dictionaries.getDictionary(DictionaryTypes.country).pipe(catchError(() => of([])));
    // If the container gives another contract while the countries are still being read,
    // `switchMap` drops the earlier pair, so the late answer cannot replace the newer contract.
    this._reading = container
      .getContract()
      .pipe(switchMap((contract) => countries$.pipe(map((countries) => ({ contract: new ContractViewModel(contract), countries })))))
      .subscribe(({ contract, countries }) => {
        const country = countries.find(({ Code }) => Code === contract.CorrCountryCode);
        // The caption is preferred, then the name, then what the contract already had. With a
        // `Name` of "China" and no `Caption` the result is "China"; with an unknown code the old
        // value stays.
        contract.CorrCountry = country?.Caption ?? country?.Name ?? contract.CorrCountry;
        this.contract = contract;
        // Called after the country is set, so the details come from a contract that already has
        // its name. Rows with an empty `Body` are left out.
        const rows = contract.getContrartDetails().filter(({ Body }) => Body);
        // All rows go into a single item of the type `Table`, not one item per row.
        this.info = [new HistoryItemDetailRowViewModel({ type: HistoryItemDetailTypes.Table, body: rows })];
      });
  }

  ngOnDestroy(): void {
    this._reading.unsubscribe();
  }
}
