/*
 * Joins the contract of the page with the dictionary of countries and turns the result into the
 * rows of one table.
 */
import { Directive } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, combineLatest, of, startWith } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { hasValue } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { ContractContainerService } from './contract-container.service';
import { ContractViewModel } from './contract.view-model';

/** The data of the contract on the current page. */
@Directive()
export class ContractInfoComponent {
  protected Contract?: ContractViewModel;
  protected Info: HistoryItemDetailRowViewModel[] = [];

  constructor(container: ContractContainerService, dictionaries: DictionaryService) {
    // Only one row needs the countries, so the other rows don't wait for them.
    const countries$ = dictionaries.getDictionary(DictionaryTypes.country).pipe(
      catchError(() => of([])),
      startWith([]),
    );
    // Emits first with an empty list of countries as soon as the contract is there, and again when
    // the dictionary arrives. If the dictionary fails, the list stays empty and the rows remain.
    combineLatest([container.getContract(), countries$])
      .pipe(takeUntilDestroyed())
      .subscribe(([found, countries]) => {
        // Built anew for each emission, because the name of the country is overwritten below.
        const contract = new ContractViewModel(found);
        // The dictionary has its codes as text, hence the conversion.
        const country = countries.find(({ Code }) => Code === String(contract.CorrCountryCode));
        // Without a match the name that the contract itself brings is kept.
        contract.CorrCountry = country?.Caption ?? country?.Name ?? contract.CorrCountry;
        this.Contract = contract;
        const rows = contract.getContrartDetails().filter(hasValue);
        this.Info = [new HistoryItemDetailRowViewModel({ type: HistoryItemDetailTypes.Table, body: rows })];
      });
  }
}
