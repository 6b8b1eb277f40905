/*
 * Shows that the claim was sent, with a table of its details and a button to the main page. The
 * data comes ready in Model, whose DetailsTable goes straight to the detail rows. The button's
 * link replaces the current history entry, so "Back" from the main page doesn't return to this
 * notice.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { SalaryProjectCreateSuccessViewModel } from 'corvane/salary-project/connection/salary-project-create-success.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { OfferPurchaseDetailMobileComponent } from 'corvane/shared/components/detail-rows/offer-purchase-detail-mobile.component';

/** The notice that the bank has received the claim for a salary project. */
@Component({
  selector: 'salary-project-create-success',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, OfferPurchaseDetailMobileComponent, RouterLink, TranslatePipe],
  // The word joiner keeps the dash and the last word in one line.
  template: `
    @if (Model) {
      <h1>
        {{ 'Заявка на подключение зарплатного проекта' | translate }}&nbsp;–&#8288;&nbsp;<b>{{ 'отправлена' | translate }}</b>
      </h1>
      <app-container-with-shadow><kw-offer-purchase-detail [model]="Model.DetailsTable" /></app-container-with-shadow>
      <app-custom-button replaceUrl routerLink="/cabinet/main">{{ 'На главную' | translate }}</app-custom-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-6);
    }

    b {
      color: var(--brand);
    }
  `,
})
export class SalaryProjectCreateSuccessMobileComponent {
  /**
   * Optional, unlike the form's model: without it the template renders nothing, neither the
   * heading nor the button. The claim page passes it only after success has been set.
   */
  @Input() Model?: SalaryProjectCreateSuccessViewModel;
}
