/*
 * Shows the inherited contract details and, below them, a link to the page for changing the
 * contract. The link appears only if the contract has a unique number, since the wrapper around it
 * looks for claims by that number. The link itself is built from the contract's Id.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { unmaskContractNumber } from 'corvane/currency-control/contract-number';
import { ContractInfoComponent } from 'corvane/currency-control/contracts/contract-info.component';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';

/** The data of a contract. */
@Component({
  selector: 'contract-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    HistoryItemDetailTableComponent,
    RouterLink,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  template: `
    <app-container-with-shadow><history-item-detail-table [model]="Info" /></app-container-with-shadow>
    @if (number) {
      <unless-awaited apart [types]="changes" [about]="{ of: number }">
        <app-container-with-shadow>
          <app-container-with-arrow [routerLink]="['/cabinet/currency-control/change', Contract?.Id]">
            <b>{{ 'Изменились условия контракта?' | translate }}</b>
            <div>{{ 'Отправьте заявку на изменения' | translate }}</div>
          </app-container-with-arrow>
        </app-container-with-shadow>
      </unless-awaited>
    }
  `,
})
export class ContractInfoMobileComponent extends ContractInfoComponent {
  /**
   * Kept in a field so that the wrapper gets the same array on every check.
   */
  protected readonly changes = [DocumentTypes.dealpass_change_181];

  /**
   * The wrapper is given the number without its mask. An empty result hides the whole block, and
   * the optional access covers the time when there is no contract yet. The template's object
   * around the number is made anew only when the number changes.
   */
  protected get number(): string {
    return unmaskContractNumber(this.Contract?.DpNum);
  }
}
