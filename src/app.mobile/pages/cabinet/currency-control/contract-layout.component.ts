import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, Subscription } from 'rxjs';

import { getErrorText } from 'corvane/core/modals/error-text';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { companyEnd$ } from 'corvane/core/storage/company-holder';
import { ContractContainerService } from 'corvane/currency-control/contracts/contract-container.service';
import { ContractViewModel } from 'corvane/currency-control/contracts/contract.view-model';
import { CurrencyControlService, hasStatements } from 'corvane/currency-control/currency-control.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ContractDocumentsMobileComponent } from 'src/app.mobile/custom.module/currency-control/contract-documents.component';
import { ContractInfoMobileComponent } from 'src/app.mobile/custom.module/currency-control/contract-info.component';
import { ContractMenuComponent } from 'src/app.mobile/custom.module/currency-control/contract-menu.component';
import { ContractOperationsMobileComponent } from 'src/app.mobile/custom.module/currency-control/contract-operations.component';
import { SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';

type Part = 'info' | 'operations' | 'documents';

/** One contract: what it says, what has been paid under it, and what the company has told the bank of it. */
@Component({
  selector: 'contract-layout',
  // Ionic keeps the page of the contract before: it must go on showing its own.
  providers: [ContractContainerService],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    ContractDocumentsMobileComponent,
    ContractInfoMobileComponent,
    ContractMenuComponent,
    ContractOperationsMobileComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    MoneyComponent,
    SegmentsComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Контракт">
        @if (contract) {
          <contract-menu [contract]="contract" />
        }
      </kw-navbar>
      <page-content>
        <kw-load-state [loading]="!contract" [failed]="!!failure" [failedText]="failure" (retry)="read()">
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
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
  styles: `
    h2 {
      font: var(--font-subtitle);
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
export class ContractLayoutComponent implements OnDestroy {
  contract?: ContractViewModel;
  failure = '';
  part: Part = 'info';

  protected readonly parts: { value: Part; title: string }[] = [
    { value: 'info', title: 'Условия' },
    { value: 'operations', title: 'Операции' },
    { value: 'documents', title: 'Документы' },
  ];

  private _reading?: Subscription;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _container: ContractContainerService,
    private readonly _control: CurrencyControlService,
  ) {
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => {
      this._reading?.unsubscribe();
      this.contract = undefined;
    });
  }

  /** A claim may have changed the contract meanwhile. */
  ionViewWillEnter(): void {
    this.read();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  read(): void {
    this.failure = '';
    this._reading?.unsubscribe();
    this._reading = forkJoin([
      this._container.init(this._route.snapshot.params['contractId']),
      this._control.getCurrencySettings(),
    ]).subscribe({
      next: ([found, settings]) => (this.contract = found && new ContractViewModel(found, hasStatements(settings))),
      error: (error) => {
        // What is on show is still true of its moment.
        if (!this.contract) this.failure = getErrorText(ErrorModel.safeCast(error)) || 'Не удалось загрузить контракт';
      },
    });
  }
}
