import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CreditAboutMobileComponent } from 'corvane/products/credits/components/credit-about-mobile.component';
import { FoundCredit } from 'corvane/products/credits/credit-container.service';
import { CreditDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-details-corporate.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { CreditAreaPage } from './credit-area.page';
import { LoanFrameComponent } from './loan-frame.component';

/** The terms of a credit. */
@Component({
  selector: 'credit-about-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CreditAboutMobileComponent, KwNavigateBarModule, LoanFrameComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="О кредите" />
      <loan-frame [page]="this" [ready]="!!model">
        @if (model) {
          <app-container-with-shadow><credit-about [model]="model" /></app-container-with-shadow>
        }
      </loan-frame>
    </kw-content>
  `,
})
export class CreditAboutPage extends CreditAreaPage {
  model?: CreditDetailsCorporateViewModel;

  protected override show({ credit }: FoundCredit): void {
    this.model = new CreditDetailsCorporateViewModel(credit);
  }
}
