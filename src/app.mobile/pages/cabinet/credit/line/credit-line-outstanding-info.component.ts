import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CreditOutstandingComponent } from 'corvane/products/credits/components/credit-outstanding.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { LoanFrameComponent } from '../product/loan-frame.component';
import { CreditLineInfoPage } from './credit-line-info.page';

/** The overdue payments of a credit line. */
@Component({
  selector: 'credit-line-outstanding',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CreditOutstandingComponent, KwNavigateBarModule, LoanFrameComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Просроченная задолженность" />
      <loan-frame
        emptyText="Просроченной задолженности нет"
        [page]="this"
        [ready]="!!CreditLine"
        [empty]="!CreditLine?.OutstandingModel?.HasDebt"
      >
        @if (CreditLine?.OutstandingModel; as overdue) {
          <app-container-with-shadow><credit-outstanding [model]="overdue" /></app-container-with-shadow>
        }
      </loan-frame>
    </kw-content>
  `,
})
export class CreditLineOutstandingInfoComponent extends CreditLineInfoPage {}
