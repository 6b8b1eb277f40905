/*
 * Turns the credit that was found into the model for the download component and shows that
 * component inside the common credit frame. Control reaches this class through show, which fills
 * the model. From then on the frame counts as ready and the template draws the download component.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DownloadPaymentSchedulePersonalMobileComponent } from 'corvane/products/credits/components/download-payment-schedule-personal-mobile.component';
import { FoundCredit } from 'corvane/products/credits/credit-container.service';
import { PaymentScheduleModel } from 'corvane/products/credits/data/models/payment-schedule.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { CreditAreaPage } from './credit-area.page';
import { LoanFrameComponent } from './loan-frame.component';

/** The schedule of a credit as a file. */
@Component({
  selector: 'download-payment-schedule-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, DownloadPaymentSchedulePersonalMobileComponent, KwNavigateBarModule, LoanFrameComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Скачать выписку" />
      <loan-frame [page]="this" [ready]="!!model">
        @if (model) {
          <app-container-with-shadow><kw-download-payment-schedule [model]="model" /></app-container-with-shadow>
        }
      </loan-frame>
    </kw-content>
  `,
})
export class DownloadPaymentSchedulePage extends CreditAreaPage {
  /**
   * Stays undefined until show runs. The template uses it twice, as the frame's ready flag and as
   * the guard that keeps an undefined model away from the download component.
   */
  model?: PaymentScheduleModel;

  protected override show({ credit: { CreditInformation, Id } }: FoundCredit): void {
    // A credit without CreditInformation still gives a model, with credContrNum undefined, so the
    // page becomes ready all the same.
    this.model = new PaymentScheduleModel({ credContrNum: CreditInformation?.ContractNum }, Id);
  }
}
