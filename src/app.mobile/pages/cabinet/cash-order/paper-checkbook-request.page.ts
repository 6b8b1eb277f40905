/*
 * Joins the paper checkbook form to the stepped frame. The frame works with the page object, while
 * the form is given the Model and the current step and draws the matching fields. It is left out
 * until the Model is there.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CashOrderViewModel } from 'corvane/claims/cash-order/form/cash-order.view-model';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { SteppedFormFrameComponent } from 'src/app.mobile/custom.module/document/form/stepped-form-frame.component';
import { CashOrderLayoutComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-layout.component';
import { PaperCheckbookFormComponent } from './paper-checkbook-form.component';

/** Orders cash that is fetched with a paper cheque. */
@Component({
  selector: 'paper-checkbook-request-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [SteppedFormFrameComponent, KwNavigateBarModule, PaperCheckbookFormComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Бумажный чек" />
      <stepped-form-frame [page]="this">
        @if (Model) {
          <paper-checkbook-form [Model]="Model" [currentStep]="currentStep" />
        }
      </stepped-form-frame>
    </kw-content>
  `,
})
export class PaperCheckbookRequestPageComponent extends CashOrderLayoutComponent<CashOrderViewModel> {
  protected readonly successTitle = 'Готовим выдачу наличных';

  /**
   * Builds a plain CashOrderViewModel, where the electronic checkbook has its own model with
   * purposes and credit fields. A new one is made at each call.
   */
  protected createForm(): CashOrderViewModel {
    return new CashOrderViewModel();
  }
}
