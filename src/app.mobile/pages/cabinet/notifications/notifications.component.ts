/*
 * Shows who is informed about which account, and whether push notices come to this phone.
 * `informings` reads the accounts and flattens them into a list of contacts, while the accounts
 * themselves are kept for looking up names and currencies. The push part combines three values:
 * the toggle, the code and whether a claim is in progress. From these come both the text on the
 * page and what a tap does. Entering the page refreshes both parts, and leaving it ends the
 * reading of the accounts.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';

import { InformingService } from 'corvane/claims/informing/informing.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { InformChannel } from 'corvane/products/accounts/enums/sms-informing';
import { AccountSmsInformCorporateModel } from 'corvane/products/accounts/models/account-sms-inform-corporate.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { FormatPhoneNumberFromLowPipe } from 'corvane/shared/pipes/format-phone-number-from-low.pipe';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { ServiceStatus } from 'corvane/user/models/service-status.enum';
import { DevicePushStatus } from 'corvane/user/push/push.dto';
import { PushStatus } from 'corvane/user/push/push.enums';
import { PushService } from 'corvane/user/push/push.service';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { PushSettingsComponent, PushToggle } from 'src/app.mobile/custom.module/notifications/push-settings.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../page-addresses';

/** The contacts that get an SMS or an e-mail about the company's accounts, and the push notices of this phone. */
@Component({
  selector: 'notifications',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CurrencyIconComponent,
    CustomAlertComponent,
    CustomButtonComponent,
    CustomHintComponent,
    FormatAccountNumberPipe,
    FormatPhoneNumberFromLowPipe,
    LoadStateComponent,
    PageComponent,
    PushSettingsComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './notifications.component.html',
  styleUrl: './notifications.component.scss',
})
export class NotificationsComponent {
  readonly InformChannel = InformChannel;
  /**
   * `_list` also fills `_accounts`, so the names and currencies are there as soon as the contacts
   * are.
   */
  readonly informings = new Reading(() => this._service.getAccounts().pipe(map((accounts) => this._list(accounts))));

  /** Undefined in a browser. */
  readonly pushToken$: Observable<string>;
  /**
   * Undefined as long as the state isn't known; the page then shows "…" and a tap checks the
   * settings again.
   */
  pushToggle?: PushToggle;
  /** The bank is working on a claim for the push service. */
  pushInProgress = false;
  isPushInfoShown = false;
  /** The id of this phone. */
  protected deviceId = '';
  protected readonly types = DocumentTypes;

  /**
   * May still be undefined when the page is entered, hence the optional call there.
   */
  @ViewChild(PushSettingsComponent) private readonly _pushSettings?: PushSettingsComponent;
  /**
   * All accounts from the last reading, closed ones included. Empty before it, when names come out
   * as '' and currencies as undefined.
   */
  private _accounts: AccountModel[] = [];
  /**
   * The code from the last check of the push service. It tells apart "another device" and "not
   * connected", and is handed on when the user wants to connect.
   */
  private _pushCode?: string;

  constructor(
    private readonly _router: Router,
    private readonly _service: InformingService,
    push: PushService,
    platform: IPlatformMobileService,
  ) {
    this.pushToken$ = push.token$;
    // In a browser the device isn't asked and the id stays empty.
    if (platform.isMobile()) platform.getDeviceInfo().subscribe(({ deviceId }) => (this.deviceId = deviceId));
  }

  /** Reads again, as the page stays alive while the bank works on a claim. */
  ionViewWillEnter(): void {
    this.informings.resume();
    this._pushSettings?.checkPushSettings();
  }

  ionViewWillLeave(): void {
    this.informings.end();
  }

  /**
   * An empty alias counts as missing, so the title is used; an unknown account number gives an
   * empty text.
   */
  getAccountName(number?: string): string {
    const account = this._findAccount(number);
    return account?.Alias || account?.Title || '';
  }

  getAccountCurrency(number?: string): string | undefined {
    return this._findAccount(number)?.Currency;
  }

  /**
   * Keeps the code and the progress together, so that both come from the same check.
   */
  keepPushStatus({ code, status }: DevicePushStatus): void {
    this._pushCode = code;
    this.pushInProgress = status === ServiceStatus.IN_PROGRESS;
  }

  /**
   * The order decides: a claim in progress hides the toggle's state, so a phone that still gets
   * notices shows "Заявка обрабатывается" until the claim is done. The code matters just for a
   * toggle that is known and off.
   */
  get pushState(): string {
    if (this.pushInProgress) return 'Заявка обрабатывается';
    if (!this.pushToggle) return '…';
    if (this.pushToggle.toggled) return 'Приходят на это устройство';
    return this._pushCode === PushStatus.ANOTHER_DEVICE_FOUND ? 'Приходят на другое устройство' : 'Не подключены';
  }

  /** Turns push notices on or off, or explains them if this phone can't have them. */
  choosePush(settings: PushSettingsComponent): void {
    // An unknown state has to be handled first, as the later branches read the toggle's fields. A
    // disabled toggle comes next, so that a phone that can't have notices gets the explanation and
    // no dialog to connect or disconnect.
    if (!this.pushToggle) settings.checkPushSettings();
    else if (!this.pushToggle.enabled) this.showPushInfo();
    else if (this.pushToggle.toggled) settings.askToDisconnect();
    else settings.showDeviceAlert(this._pushCode);
  }

  /**
   * A second call hides the explanation again.
   */
  showPushInfo(): void {
    this.isPushInfoShown = !this.isPushInfoShown;
  }

  /**
   * A contact is addressed by the account's id together with the contact itself, as one account
   * can have several contacts.
   */
  open({ AccId, Contact }: AccountSmsInformCorporateModel): void {
    void this._router.navigate([pageAddresses.informing, AccId, Contact, 'about']);
  }

  add(): void {
    void this._router.navigateByUrl(`${pageAddresses.informing}/create`);
  }

  private _list(accounts: AccountModel[]): AccountSmsInformCorporateModel[] {
    // Kept before the filter, so that looking up an account doesn't depend on whether it is
    // closed.
    this._accounts = accounts;
    // The notices of a closed account have ended with it.
    return accounts.filter(({ IsClosed }) => !IsClosed).flatMap(({ SmsInformModels = [] }) => SmsInformModels);
  }

  /**
   * Compares the whole number exactly, so a shortened or formatted number finds nothing.
   */
  private _findAccount(number?: string): AccountModel | undefined {
    return this._accounts.find((account) => account.Number === number);
  }
}
