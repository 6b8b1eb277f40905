import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { FormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, map, Subscription } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { guid } from 'corvane/core/utils/guid';
import { LumerantCreateFormManagerService } from 'corvane/lumerant/lumerant-create-form-manager.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountService } from 'corvane/products/accounts/account.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { SigningService } from 'corvane/signing/signing.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../../page-addresses';
import { injectHiddenEnd } from '../../page-stack';
import { NavigationService } from './navigation.service';

/** The company chooses the account that pays for the service, and signs the claim. */
@Component({
  selector: 'lumerant-activate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    FormatAccountNumberPipe,
    PageComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './lumerant-activate.component.html',
  styleUrl: './lumerant-activate.component.scss',
})
export class LumerantActivateComponent implements OnInit, OnDestroy {
  /** Those that can pay. */
  readonly accounts = new Reading(
    () =>
      this._accountService
        .getAccounts()
        .pipe(map((accounts) => accounts.filter(({ Currency, IsClosed }) => ['RUB', 'RUR'].includes(Currency) && !IsClosed))),
    { isFixed: true },
  );
  isSending = false;

  protected readonly form;
  private readonly _clientUuid = guid();
  private readonly _running = new Subscription();
  private readonly _endIfHidden = injectHiddenEnd();

  constructor(
    private readonly _accountService: AccountService,
    builder: FormBuilder,
    _signing: SigningService,
    _request: AuthorizedRequestService,
    private readonly _navigation: NavigationService,
    private readonly _formManager: LumerantCreateFormManagerService,
    private readonly _ending: DocumentEndingService,
    private readonly _modals: IModalService,
  ) {
    this.form = builder.nonNullable.group({ account: ['', Validators.required] });
  }

  ngOnInit(): void {
    this.accounts.read();
  }

  ngOnDestroy(): void {
    this._running.unsubscribe();
  }

  submit(): void {
    const account = this.accounts.value?.find(({ Id }) => Id === this.form.value.account);
    if (!account || this.isSending) return;
    this.isSending = true;
    this._running.add(
      this._ending
        .carryOut(this._formManager.saveClaim(account, this._clientUuid), (outcome) => outcome !== 'cancelled' && this._endIfHidden())
        .pipe(finalize(() => (this.isSending = false)))
        .subscribe({
          next: (outcome) => {
            if (outcome !== 'cancelled' && !this._endIfHidden()) this._navigation.chainNavigation([pageAddresses.businessProtection]);
          },
          error: (failure) => this._modals.showError(failure),
        }),
    );
  }
}
