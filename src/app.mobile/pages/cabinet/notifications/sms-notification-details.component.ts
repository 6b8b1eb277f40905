import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, exhaustMap, map, Observable, Subject, Subscription, switchMap, tap } from 'rxjs';

import { informPeriodTitles } from 'corvane/claims/informing/inform-titles';
import { InformingService } from 'corvane/claims/informing/informing.service';
import { SmsInformActions } from 'corvane/claims/informing/sms-inform-actions.enum';
import { SmsInformCreateCorporateFormManagerService } from 'corvane/claims/informing/sms-inform-create-corporate-form-manager.service';
import { SmsInformCreateFormCorporateViewModel } from 'corvane/claims/informing/sms-inform-create-form-corporate.view-model';
import { SmsInformCreateOrderCorporateModel } from 'corvane/claims/informing/sms-inform-create-order-corporate.model';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ActionButton } from 'corvane/core/modals/action-button';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { runNow } from 'corvane/core/utils/run-now';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { InformChannel, SmsInformOperTypesCorporate } from 'corvane/products/accounts/enums/sms-informing';
import { AccountSmsInformCorporateModel } from 'corvane/products/accounts/models/account-sms-inform-corporate.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { FormatPhoneNumberFromLowPipe } from 'corvane/shared/pipes/format-phone-number-from-low.pipe';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { pageAddresses } from '../page-addresses';

interface Subscriber {
  account: AccountModel;
  informing: AccountSmsInformCorporateModel;
}

/** One contact that hears of one account. */
@Component({
  selector: 'sms-notification-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    FormatAccountNumberPipe,
    FormatPhoneNumberFromLowPipe,
    KwNavigateBarModule,
    LoadStateComponent,
    TranslatePipe,
  ],
  templateUrl: './sms-notification-details.component.html',
  styleUrl: './sms-notification-details.component.scss',
})
export class SmsNotificationDetailsComponent {
  readonly InformChannel = InformChannel;
  readonly kindTitles = SmsInformOperTypesCorporate;
  readonly periodTitles = informPeriodTitles;
  selectedAccount$?: Observable<Subscriber>;
  hasFailed = false;
  isDeleting = false;

  /** Each wish to end the informing, up to the sent claim. */
  readonly deleteRequest$: Observable<unknown>;

  private readonly _deletions = new Subject<Subscriber>();
  private readonly _params: { accId: string; id: string };
  private _deleting?: Subscription;

  constructor(
    { snapshot }: ActivatedRoute,
    private readonly _router: Router,
    private readonly _service: InformingService,
    private readonly _formManager: SmsInformCreateCorporateFormManagerService,
    private readonly _modals: IModalService,
  ) {
    this._params = snapshot.params as { accId: string; id: string };
    // Who leaves after the signature still has the claim sent.
    this.deleteRequest$ = this._deletions.pipe(exhaustMap((subscriber) => runNow(this._disconnect(subscriber))));
  }

  ionViewWillEnter(): void {
    this.read();
    this._deleting = this.deleteRequest$.subscribe();
  }

  ionViewWillLeave(): void {
    this._deleting?.unsubscribe();
  }

  read(): void {
    this.hasFailed = false;
    this.selectedAccount$ = this._service.getAccounts().pipe(
      map((accounts) => this._find(accounts)),
      catchError(() => {
        this.hasFailed = true;
        return EMPTY;
      }),
    );
  }

  change(): void {
    void this._router.navigate([pageAddresses.informing, this._params.accId, this._params.id, 'edit']);
  }

  askToDelete(subscriber: Subscriber): void {
    const off = Object.assign(new ActionButton('Отключить'), { onClick: () => this._deletions.next(subscriber) });
    this._modals.showConfirm(
      'Отключить информирование?',
      off,
      new ActionButton('Отмена'),
      'Банк больше не будет сообщать сюда об операциях по этому счёту',
    );
  }

  private _find(accounts: AccountModel[]): Subscriber {
    const account = accounts.find(({ Id }) => String(Id) === this._params.accId);
    const informing = account?.SmsInformModels?.find(({ Contact }) => Contact === this._params.id);
    if (!account || !informing) throw ErrorModel.create('Контакт не найден');
    return { account, informing };
  }

  /** The bank ends it by a signed claim. */
  private _disconnect({ account, informing }: Subscriber): Observable<unknown> {
    const config = { accounts: [account], actionMode: SmsInformActions.Off, isEdit: true };
    const page = this._router.url;
    this.isDeleting = true;
    return this._formManager.initialize(new SmsInformCreateFormCorporateViewModel(), config).pipe(
      switchMap((form) => {
        form.modelBaseValue = SmsInformCreateOrderCorporateModel.ofInforming(informing);
        form.fromModel(form.modelBaseValue);
        return this._formManager.applyAction(form, DocumentActions.save_and_sign, true);
      }),
      tap({
        next: (result) => {
          if (result === 'cancel') return;
          if (this._router.url === page) void this._router.navigateByUrl(pageAddresses.informing);
          // In place of the one that the form has left with the manager.
          this._formManager.setApplyActionCallback(() => this._modals.showSuccess(this._formManager.successOrderMessage));
        },
        error: (failure) => this._modals.showError(failure),
        finalize: () => (this.isDeleting = false),
      }),
      catchError(() => EMPTY),
    );
  }
}
