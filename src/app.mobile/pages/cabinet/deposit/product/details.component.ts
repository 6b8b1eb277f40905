/*
 * Shows the terms of a deposit and, if the bank has rates for early closing, a button that leads
 * to them. `show` builds the view model from the deposit at once and asks for the rates
 * separately, so the terms themselves don't depend on that answer. The button uses the inherited
 * `open`, which goes to the page below the address of the same deposit.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositInfoComponent } from 'corvane/products/deposits/components/deposit-info.component';
import { DepositService } from 'corvane/products/deposits/deposit.service';
import { DepositDetailsCustomViewModel } from 'corvane/products/deposits/details/deposit-details-custom.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { DepositProductPage } from './deposit-product.page';

/** The terms of a deposit, with a link to its rates for early closing. */
@Component({
  selector: 'app-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, DepositInfoComponent, PageComponent, TranslatePipe],
  template: `
    <app-page title="О депозите" [of]="reading" [emptyText]="goneText">
      @if (product; as deposit) {
        <app-container-with-shadow>
          <h2 class="two-lines">{{ deposit.Title }}</h2>
          <deposit-info [model]="deposit.DepositInfoTable" />
          @if (showTerminationButton) {
            <app-custom-button type="secondary" (click)="open('terminate-info')">{{
              'Условия досрочного расторжения' | translate
            }}</app-custom-button>
          }
        </app-container-with-shadow>
      }
    </app-page>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-2);
      overflow-wrap: anywhere;
    }

    app-custom-button {
      margin-top: var(--space-4);
    }
  `,
})
export class DetailsComponent extends DepositProductPage {
  /**
   * Undefined until `show` has run, and the template draws nothing inside the page before that.
   */
  product?: DepositDetailsCustomViewModel;
  /** The bank has sent rates for early closing. */
  showTerminationButton = false;

  constructor(private readonly _deposits: DepositService) {
    super();
  }

  /**
   * The product is set before the rates are requested, as everything but the button can be drawn
   * from the deposit alone.
   */
  protected override show(deposit: DepositModel): void {
    this.product = new DepositDetailsCustomViewModel(deposit);
    // Hides the button left from an earlier call, which would otherwise stay until the new answer
    // arrives, or for good if none does.
    this.showTerminationButton = false;
    // Only the number of rates matters here: an empty list keeps the button hidden, one rate is
    // enough to show it. The rates themselves are requested again by TerminateComponent.
    this._add(this._deposits.getDepositTermRates(deposit.Number), ({ length }) => (this.showTerminationButton = length > 0));
  }
}
