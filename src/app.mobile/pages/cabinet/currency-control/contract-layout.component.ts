/*
 * Loads a contract by the id in the address and shows its summary above one of three sections.
 * `find` gets the record through the page's own container, and `show` combines it with the
 * currency settings into the view model that the template draws. The menu and the content both
 * wait for that view model, so a record without settings shows neither. The sections take no
 * inputs from the template, and choosing a segment merely changes `part`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, tap } from 'rxjs';

import { ContractContainerService } from 'corvane/currency-control/contracts/contract-container.service';
import { ContractViewModel } from 'corvane/currency-control/contracts/contract.view-model';
import type { DealPassModel } from 'corvane/currency-control/contracts/deal-pass.model';
import { CurrencyControlService, hasStatements } from 'corvane/currency-control/currency-control.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ContractDocumentsMobileComponent } from 'src/app.mobile/custom.module/currency-control/contract-documents-mobile.component';
import { ContractInfoMobileComponent } from 'src/app.mobile/custom.module/currency-control/contract-info-mobile.component';
import { ContractMenuComponent } from 'src/app.mobile/custom.module/currency-control/contract-menu.component';
import { ContractOperationsMobileComponent } from 'src/app.mobile/custom.module/currency-control/contract-operations-mobile.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';
import { SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';

type Part = 'info' | 'operations' | 'documents';

/** One contract: its terms, the payments under it and the company's documents about it. */
@Component({
  selector: 'contract-layout',
  // Ionic keeps the page of the former contract alive, which must go on showing its own data.
  providers: [ContractContainerService],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    ContractDocumentsMobileComponent,
    ContractInfoMobileComponent,
    ContractMenuComponent,
    ContractOperationsMobileComponent,
    MoneyComponent,
    PageComponent,
    SegmentsComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Контракт" failedText="Не удалось загрузить контракт" emptyText="Контракт не найден" [of]="reading">
      @if (contract) {
        <contract-menu inBar [contract]="contract" />
      }
      @if (contract) {
        <app-container-with-shadow>
          @if (contract.ContrNum) {
            <h2>№ {{ contract.ContrNum }}</h2>
          }
          @if (contract.DpNum) {
            <p>{{ contract.DpNumWithMask }}</p>
          }
          @if (contract.ContractAmount) {
            <kw-money class="sum" [amount]="contract.ContractAmount" [currency]="contract.Currency" />
          }
          <p>{{ contract.OpenDateString }} – {{ contract.CloseDateString || ('без срока' | translate) }}</p>
        </app-container-with-shadow>
        <app-segments [segments]="parts" [selected]="part" (choose)="part = $event" />
        @switch (part) {
          @case ('info') {
            <contract-info />
          }
          @case ('operations') {
            <contract-operations />
          }
          @case ('documents') {
            <contract-documents />
          }
        }
      }
    </app-page>
  `,
  styles: `
    h2 {
      overflow-wrap: anywhere;
    }

    p {
      font: var(--font-small);
      color: var(--text-muted);
    }

    .sum {
      display: block;
      padding: var(--space-2) 0;
      font: var(--font-title);
    }

    app-segments {
      margin: var(--space-4) 0;
    }
  `,
})
export class ContractLayoutComponent extends RecordPage<DealPassModel> {
  /**
   * Stays undefined until both the record and the settings have arrived. It is set in one
   * assignment, so the template never sees a contract that lacks its settings.
   */
  contract?: ContractViewModel;
  part: Part = 'info';

  /**
   * The `Part` type ties these values to the cases of the template: a misspelt one fails to
   * compile.
   */
  protected readonly parts: { value: Part; title: string }[] = [
    { value: 'info', title: 'Условия' },
    { value: 'operations', title: 'Операции' },
    { value: 'documents', title: 'Документы' },
  ];

  /**
   * The injected services are assigned only after `super()` returns, so `find` and `show` must not
   * be called from the constructor of the base class.
   */
  constructor(
    private readonly _container: ContractContainerService,
    private readonly _control: CurrencyControlService,
  ) {
    super();
  }

  /**
   * The name `contractId` must match the parameter in the route `contract/:contractId`. It is read
   * from the snapshot at the moment of the call, so the page doesn't follow later changes of the
   * address by itself.
   */
  protected find(): Observable<DealPassModel | undefined> {
    return this._container.init(this._route.snapshot.params['contractId']);
  }

  /**
   * Turns the loaded record into what the template needs. The assignment is a side effect of the
   * returned stream: it happens only when the stream is subscribed to and the settings arrive. If
   * the request for them fails, `contract` keeps its former value.
   */
  protected override show(contract: DealPassModel): Observable<unknown> {
    // The settings come first because the constructor of the view model takes the result of
    // `hasStatements` along with the record.
    return this._control
      .getCurrencySettings()
      .pipe(tap((settings) => (this.contract = new ContractViewModel(contract, hasStatements(settings)))));
  }
}
