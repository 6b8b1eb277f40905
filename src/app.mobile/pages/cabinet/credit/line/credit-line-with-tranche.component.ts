import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, tap } from 'rxjs';

import { isSwitchedOn, ServiceSettings } from 'corvane/core/application/feature-toggle.end-points';
import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditOutstandingComponent } from 'corvane/products/credits/components/credit-outstanding.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { LoanFrameComponent } from '../product/loan-frame.component';
import { CreditLineInfoPage } from './credit-line-info.page';

/** The actions for a credit line. */
@Component({
  selector: 'credit-line-with-tranche',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CreditOutstandingComponent,
    DetailsActionMobileComponent,
    KwNavigateBarModule,
    LoanFrameComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Кредитная линия" />
      <loan-frame
        failedText="Не удалось узнать, какие заявки принимает банк"
        [page]="this"
        [ready]="!!buttons"
        [empty]="!buttons?.length"
        emptyText="По этой кредитной линии заявки не принимаются"
      >
        @if (CreditLine?.OutstandingModel; as overdue) {
          @if (overdue.HasDebt) {
            <app-container-with-shadow>
              <h2>{{ 'Просроченная задолженность' | translate }}</h2>
              <credit-outstanding [model]="overdue" />
            </app-container-with-shadow>
          }
        }
        <app-container-with-shadow><details-action [model]="buttons" (toAction)="open($event)" /></app-container-with-shadow>
      </loan-frame>
    </kw-content>
  `,
})
export class CreditLineWithTrancheComponent extends CreditLineInfoPage {
  buttons?: ButtonViewModel[];

  constructor(private readonly _features: FeatureToggleService) {
    super();
  }

  /** Offers early repayment only when there are tranches, as each of them is repaid separately. */
  protected override show(line: CreditLineModel): Observable<unknown> {
    super.show(line);
    // The bank's switches decide which actions are offered.
    return this._features.getAvailableServices().pipe(tap((services) => this._offer(line, services)));
  }

  private _offer(line: CreditLineModel, services: ServiceSettings): void {
    const canRepay = isSwitchedOn(services['REQUEST/CREDIT_PRIOR_REPAYMENT']) && line.Credits.length > 0;
    this.buttons = [
      ...(isSwitchedOn(services['REQUEST/CREDIT_TRANCHE']) && !line.IsClosed ? [new ButtonViewModel('new-tranche', 'Новый транш', 0)] : []),
      ...(canRepay ? [new ButtonViewModel('tranches', 'Погасить досрочно', 1)] : []),
    ];
  }
}
