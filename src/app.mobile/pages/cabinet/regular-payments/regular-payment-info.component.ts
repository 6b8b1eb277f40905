/*
 * Shows one contract and lets the user open its history or end it. Ending runs in a chain:
 * askToClose asks for consent, _close has the form manager prepare a form for the claim and apply
 * the form's first action, the ending service shows the outcome, and then the user is led to the
 * list. isClosing spans the part after consent; it blocks a second run and switches the template
 * to a loading button. A failure is shown in a modal, and the page stays open for another attempt.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, switchMap } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import {
  RegularPaymentCloseContractViewModel,
  RegularPaymentsCloseContractFormManagerService,
} from 'corvane/regular-payment/regular-payment-close-contract';
import { RegularPaymentsService } from 'corvane/regular-payment/regular-payments.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { OfferPurchaseDetailMobileComponent } from 'corvane/shared/components/detail-rows/offer-purchase-detail-mobile.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/**
 * Serves both as the base of the way to the history and as the page shown after a contract has
 * ended.
 */
const list = '/cabinet/regular-payments';

/** A contract for a regular payment, which the user can end here. */
@Component({
  selector: 'regular-payment-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    OfferPurchaseDetailMobileComponent,
    PageComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  template: `
    <app-page title="Регулярный платеж" failedText="Не удалось получить данные договора" [of]="contract">
      <app-container-with-shadow>
        <kw-offer-purchase-detail [model]="contract.value?.detailsTable" />
      </app-container-with-shadow>
      <div class="actions">
        <app-custom-button (click)="toHistory()">{{ 'История операций' | translate }}</app-custom-button>
        <!-- The claim that is being signed here isn't one that waits. -->
        @if (isClosing) {
          <app-custom-button type="secondary" [loading]="true">{{ 'Отключить' | translate }}</app-custom-button>
        } @else {
          <unless-awaited [types]="ending" [about]="{ of: contract.value?.contractId }">
            <app-custom-button type="secondary" (click)="askToClose()">{{ 'Отключить' | translate }}</app-custom-button>
          </unless-awaited>
        }
      </div>
    </app-page>
  `,
  styles: `
    .actions {
      display: grid;
      gap: var(--space-3);
      margin-top: var(--space-6);
    }
  `,
})
export class RegularPaymentInfoComponent {
  /**
   * The id is looked up when the function runs, as the constructor sets it only after this
   * initializer.
   */
  readonly contract = new Reading(() => this._service.getContract(this._id));
  isClosing = false;

  /**
   * One array for the life of the page, so the input of unless-awaited keeps the same reference.
   */
  protected readonly ending = [DocumentTypes.regular_payment_off];
  private readonly _page = new OpenPage();
  private readonly _id: string;
  /** All attempts use the same claim, as the first one may have reached the bank although its answer was lost. */
  private readonly _claim = new RegularPaymentCloseContractViewModel();

  constructor(
    { snapshot }: ActivatedRoute,
    private readonly _router: Router,
    private readonly _service: RegularPaymentsService,
    private readonly _formManager: RegularPaymentsCloseContractFormManagerService,
    private readonly _modals: IModalService,
    private readonly _ending: DocumentEndingService,
  ) {
    // Taken once, so this instance stays with the contract it was opened for.
    this._id = snapshot.params['id'];
  }

  ionViewWillEnter(): void {
    this.contract.resume();
  }

  ionViewWillLeave(): void {
    this.contract.end();
  }

  toHistory(): void {
    // Needs a contract that has been read, as value is used without a check.
    void this._router.navigate([list, this.contract.value!.contractId, 'history']);
  }

  askToClose(): void {
    const text = 'Банк больше не будет платить по этому договору';
    // Any answer other than consent ends here, with nothing sent.
    this._modals.ask({ title: 'Отключить регулярный платёж?', text, yes: 'Отключить' }).subscribe((agrees) => agrees && this._close());
  }

  /** Ending a contract needs a signed claim. */
  private _close(): void {
    // A second consent during a run would apply the action to the same claim again.
    if (this.isClosing) return;
    this.isClosing = true;
    const contract = this.contract.value!;
    // The claim outlives an attempt, so it gets the contract as last read before each one.
    this._claim.contract = contract;
    // The steps depend on each other: the form comes from initialize, and its run has an outcome
    // to show only after applyAction. An error in any step, even a form without buttons, skips the
    // rest and reaches the error handler below. finalize resets isClosing after success and
    // failure alike, or the button would go on loading.
    this._formManager
      .initialize(this._claim, { contractId: contract.contractId })
      .pipe(
        switchMap((form) =>
          this._formManager
            // Who can't sign prepares the claim for somebody else.
            .applyAction(form, form.ButtonModels[0].Action, true)
            .pipe(switchMap(() => this._ending.show(form.toIdentity(), form.run.outcome))),
        ),
        finalize(() => (this.isClosing = false)),
      )
      .subscribe({
        // Runs only after the outcome has been shown, as show is the last step of the chain.
        next: () => this._ending.goOn(this._page, [list]),
        error: (failure) => this._modals.showError(failure),
      });
  }
}
