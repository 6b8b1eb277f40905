/*
 * Joins the exchange form to the stepped frame in the same way as the checkbook pages do: the
 * frame gets the page, the form gets Model and `currentStep`. Until the Model exists, only the bar
 * and the frame are drawn.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ExchangeViewModel } from 'corvane/claims/cash-order/form/exchange.view-model';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { SteppedFormFrameComponent } from 'src/app.mobile/custom.module/document/form/stepped-form-frame.component';
import { CashOrderLayoutComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-layout.component';
import { ExchangeFormComponent } from './exchange-form.component';

/** Orders an exchange of banknotes and coins for other ones. */
@Component({
  selector: 'exchange-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SteppedFormFrameComponent, KwNavigateBarModule, ExchangeFormComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Разменять наличные" />
      <stepped-form-frame [page]="this">
        @if (Model) {
          <exchange-form [Model]="Model" [currentStep]="currentStep" />
        }
      </stepped-form-frame>
    </kw-content>
  `,
})
export class ExchangeComponent extends CashOrderLayoutComponent<ExchangeViewModel> {
  protected readonly successTitle = 'Готовим размен наличных';

  /**
   * The model's type has to agree with the type argument of the base class, since the form reads
   * `Nominals` and `AccId` from it.
   */
  protected createForm(): ExchangeViewModel {
    return new ExchangeViewModel();
  }
}
