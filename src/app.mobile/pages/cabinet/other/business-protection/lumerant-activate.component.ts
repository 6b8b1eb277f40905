/*
 * Orders the service in two stages. begin opens the form and starts reading the accounts; submit
 * finds the chosen account in that reading, sends the claim through the form manager and goes back
 * to the section's page. The form model carries the chosen account's id and the claim's own
 * identifier.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { LumerantCreateFormManagerService } from 'corvane/lumerant/lumerant-create-form-manager.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountService } from 'corvane/products/accounts/account.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { MeansNoticeComponent } from 'src/app.mobile/custom.module/document/form/means-notice.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { TariffsLinkComponent } from 'src/app.mobile/shared/tariffs-link/tariffs-link.component';
import { pageAddresses } from '../../page-addresses';
import { LumerantFormViewModel } from './lumerant-form.view-model';
import { NavigationService } from './navigation.service';

/** Orders the rating service: the user chooses the account that pays and signs the claim. */
@Component({
  selector: 'lumerant-activate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    FormatAccountNumberPipe,
    MeansNoticeComponent,
    PageComponent,
    ReactiveFormsModule,
    TariffsLinkComponent,
    TranslatePipe,
  ],
  templateUrl: './lumerant-activate.component.html',
  styleUrl: './lumerant-activate.component.scss',
})
export class LumerantActivateComponent extends KeptFormPage<LumerantFormViewModel> {
  /** The accounts that can pay for the service. */
  readonly accounts = new Reading(
    () =>
      this._accountService
        .getAccounts()
        .pipe(map((accounts) => accounts.filter(({ Currency, IsClosed }) => ['RUB', 'RUR'].includes(Currency) && !IsClosed))),
    { isFixed: true },
  );

  constructor(
    private readonly _accountService: AccountService,
    private readonly _navigation: NavigationService,
    private readonly _formManager: LumerantCreateFormManagerService,
  ) {
    super();
  }

  override begin(): void {
    // Passed as a function, so a new model, with a new clientUuid, is made only if open calls it.
    this.open(() => new LumerantFormViewModel());
    // Of an open RUR account, a closed RUB one and an open USD one, the filter of this reading
    // leaves the first.
    this.accounts.read();
  }

  submit(): void {
    const { Model: form } = this;
    // The control holds just an Id, while saveClaim takes the whole account. Before the accounts
    // have been read, or without a choice, this is undefined and nothing is sent.
    const account = this.accounts.value?.find(({ Id }) => Id === form?.getFormValue('account'));
    if (!form || !account || form.isUnderWay) return;
    // clientUuid belongs to the form model, so another try with the same form after a failure
    // carries the same identifier. A cancelled run leaves the user on the form, and a user who has
    // already left the page isn't moved elsewhere.
    this.carryOut(form, this._formManager.saveClaim(account, form.clientUuid)).subscribe({
      next: (outcome) =>
        outcome !== 'cancelled' && this._page.isHere && this._navigation.chainNavigation([pageAddresses.businessProtection]),
      error: (failure) => this._modals.showError(failure),
    });
  }
}
