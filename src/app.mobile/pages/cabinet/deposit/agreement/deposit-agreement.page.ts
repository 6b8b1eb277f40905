/*
 * Shows the deposit agreements and lets the company order a new one by signing two documents in
 * one go. The reading fetches the description and the agreements as a pair and is resumed and
 * ended as the page is entered and left. An order creates the request and its risk declaration
 * once, keeps them through failures and cancellations, and drops them after any other outcome. The
 * form manager holds that outcome, which decides whether the ending is shown and the reading
 * refreshed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, forkJoin } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { Reading } from 'corvane/core/http-requests/reading';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomCheckboxComponent } from 'corvane/mobile/custom-checkbox/custom-checkbox.component';
import {
  DepositsGeneralAgreementFormViewModel,
  RiskDeclarationOfRequest,
} from 'corvane/products/deposits/agreement/general-agreement-forms';
import { DepositFormManagerService } from 'corvane/products/deposits/deposit-form-manager.service';
import { DepositService } from 'corvane/products/deposits/deposit.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The bank's code for a request that the company makes itself. */
const ownRequest = '1';

/** The general agreement about deposits: its description, the company's agreements, and a button to request one. */
@Component({
  selector: 'deposit-agreement',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomCheckboxComponent,
    KeyValueComponent,
    PageComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './deposit-agreement.page.html',
  styles: `
    .text {
      margin: var(--space-2) 0 var(--space-4);
      white-space: pre-line;
    }

    app-custom-button {
      margin-top: var(--space-4);
    }
  `,
})
export class DepositAgreementPage {
  /**
   * forkJoin emits once, after both requests have completed, so the description and the agreements
   * arrive together, and a failure of either fails the whole reading.
   */
  readonly reading = new Reading(() =>
    forkJoin({ description: this._deposits.getGeneralAgreementDescription(), agreements: this._deposits.getGeneralAgreements() }),
  );
  /**
   * True from the start of an order until its stream completes, fails or is unsubscribed; order()
   * does nothing meanwhile.
   */
  sending = false;
  /** The user has confirmed that they know the risks. */
  isAware = false;
  protected readonly claims = [DocumentTypes.gen_agreements_dep_request];

  protected readonly formatDate = formatDateTostring;
  private readonly _page = new OpenPage();
  /** After a failure a second try uses the documents that the first one has saved. */
  private _request?: DepositsGeneralAgreementFormViewModel;
  /**
   * Built from _request, so the two are kept and cleared together; a declaration left over from an
   * earlier request would refer to the wrong document.
   */
  private _declaration?: RiskDeclarationOfRequest;

  constructor(
    private readonly _deposits: DepositService,
    private readonly _formManager: DepositFormManagerService,
    private readonly _ending: DocumentEndingService,
    private readonly _notices: CompanyNoticesService,
  ) {}

  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  /** Signs the request and the declaration of risks together. */
  order(): void {
    // A second tap during signing would otherwise send the same pair again.
    if (this.sending) return;
    // The ??= creates the request on the first try and returns the same object on later ones, so a
    // repeated order doesn't start a second document.
    const request = (this._request ??= createRequest());
    const declaration = (this._declaration ??= new RiskDeclarationOfRequest(request));
    const work = this._notices.follow();
    this.sending = true;
    this._formManager
      .applyActionToAll([request, declaration], DocumentActions.save_and_sign, true)
      .pipe(finalize(() => (this.sending = false)))
      .subscribe({
        // This runs before finalize resets the flag, so sending is still true while _finish
        // starts.
        next: () => this._finish(request, work),
        error: (failure) => work.fail(failure),
      });
  }

  private _finish(request: DepositsGeneralAgreementFormViewModel, work: CompanyWork): void {
    const { outcome } = this._formManager;
    // Returning here keeps both documents, so the next order() continues with them instead of
    // creating new ones.
    if (outcome === 'cancelled') return;
    // The pair is finished with, so the next order starts from a new request and a new
    // declaration.
    this._request = this._declaration = undefined;
    this._deposits.forgetGeneralAgreements();
    // The list is refreshed when the ending emits, which comes after forgetGeneralAgreements() has
    // been called.
    this._ending.showOrTell(request.toIdentity(), outcome, this._page, work).subscribe(() => this.reading.refresh());
  }
}

function createRequest(): DepositsGeneralAgreementFormViewModel {
  const request = new DepositsGeneralAgreementFormViewModel();
  request.initialize({ appType: ownRequest });
  return request;
}
