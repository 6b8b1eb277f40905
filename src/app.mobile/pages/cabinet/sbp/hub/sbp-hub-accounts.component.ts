/*
 * Shows the accounts and merchants from the service's list and offers the actions that the
 * company's rights allow. On start it subscribes to the shared list and then asks for a read;
 * whatever list arrives passes through _show, which replaces both arrays. The getters derive the
 * shortened lists and the actions from these arrays and from the service's flags, so they follow a
 * new list without further steps. A chosen action ends in toAction, which turns its name into an
 * address.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getMerchants } from 'corvane/sbp-b2b/data/connected-accounts';
import { SbpAccountDto, SbpMerchantDto, SbpServiceDto } from 'corvane/sbp-b2b/data/sbp-service.dto';
import { SbpB2bOptions } from 'corvane/sbp-b2b/options/sbp-b2b.options';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { pageAddresses } from '../../page-addresses';
import { sbpAddresses } from '../sbp-addresses';

interface Action {
  /**
   * Key that toAction compares by its exact text, so a renamed value has to be changed in both
   * places.
   */
  action: string;
  title: string;
  icon: string;
}

/** How many accounts are shown until the user asks for all. */
const fewAccounts = 2;
/**
 * Limit for trade points, kept apart from that for accounts so that each list can be expanded on
 * its own.
 */
const fewMerchants = 2;

/** The company's accounts and trade points in faster payments, with their actions. */
@Component({
  selector: 'sbp-hub-accounts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomIconComponent,
    FormatAccountNumberPipe,
    KeyValueComponent,
    LoadStateComponent,
    PageContentMobileComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './sbp-hub-accounts.component.html',
  styleUrl: './sbp-hub-accounts.component.scss',
})
export class SbpHubAccountsComponent implements OnInit, OnDestroy {
  readonly IncomingPaymentText = 'Входящие/исходящие переводы';
  readonly OnlyOutgoingPaymentText = 'Исходящие переводы';
  readonly showAddidtionalAccText = 'Показать все счета';
  readonly showAddidtionalMerchantText = 'Показать все торговые точки';

  /** `_accountList$` emits every list that is read, also for other pages. */
  readonly services = new Reading(() => this._sbp.getAccountsList());
  accounts: SbpAccountDto[] = [];
  merchants: SbpMerchantDto[] = [];

  protected readonly claims = [DocumentTypes.service_sbp_b2b_request];
  private _shownAccounts = fewAccounts;
  private _shownMerchants = fewMerchants;
  /**
   * Set in ngOnInit, hence optional: ngOnDestroy must cope with a page that was never initialised.
   */
  private _listening?: Subscription;

  constructor(
    private readonly _router: Router,
    private readonly _sbp: SbpB2bService,
  ) {}

  ngOnInit(): void {
    // The guard reads the list again when the user comes back to the page.
    this._listening = this._sbp._accountList$.subscribe((services) => this._show(services));
    // Comes after the subscription, so that the list which this read brings finds a listener.
    this.services.read();
  }

  ngOnDestroy(): void {
    // The stream belongs to the service, not to this page. Without this it would go on calling
    // _show on a destroyed component.
    this._listening?.unsubscribe();
  }

  get transferText(): string {
    return this._sbp.b2bTransferIn && this._sbp.b2bTransferOut ? this.IncomingPaymentText : this.OnlyOutgoingPaymentText;
  }

  get shownAccounts(): SbpAccountDto[] {
    // With five accounts this gives the first two, and all five once the limit is Infinity, as
    // slice stops at the end of the array. A shorter or empty list comes back whole.
    return this.accounts.slice(0, this._shownAccounts);
  }

  get shownMerchants(): SbpMerchantDto[] {
    return this.merchants.slice(0, this._shownMerchants);
  }

  get actions(): Action[] {
    // A QR code for incoming money needs a trade point to receive it, so the right alone isn't
    // enough.
    const receives = this._sbp.b2bTransferIn && this.merchants.length > 0;
    // The bank-wide option overrules the company's own right to pay, just as it does in
    // SbpConnectedGuard.canPay.
    const pays = this._sbp.b2bTransferOut && !SbpB2bOptions.Instance.IsOnlyIncomingPayments;
    // The order here is the order of the result. With both rights, one merchant and no restriction
    // there are three actions; without merchants only 'pay' remains, and without any right the
    // array is empty.
    return [
      ...(pays ? [{ action: 'pay', title: 'Оплатить по QR-коду', icon: 'qr' }] : []),
      ...(receives
        ? [
            { action: 'single-qr-code', title: 'Одноразовый QR-код и ссылка', icon: 'qr' },
            { action: 'reusable-qr-code', title: 'Многоразовый QR-код и ссылка', icon: 'qr' },
          ]
        : []),
    ];
  }

  showAllAccounts(): void {
    // Nothing here sets the limit back, so the list stays expanded, even when a new one is read,
    // until the component is created anew.
    this._shownAccounts = Infinity;
  }

  showAllMerchants(): void {
    this._shownMerchants = Infinity;
  }

  change(): void {
    void this._router.navigateByUrl(sbpAddresses.change);
  }

  toAction(action: string): void {
    // Any name other than 'pay' opens the QR code page. There 'single-qr-code' becomes single=true
    // in the address and 'reusable-qr-code' single=false, which SbpPaymentQrCodeComponent reads as
    // text.
    if (action === 'pay') void this._router.navigateByUrl(pageAddresses.qrPayment);
    else void this._router.navigate([sbpAddresses.qrCode], { queryParams: { single: action === 'single-qr-code' } });
  }

  private _show(services: SbpServiceDto[]): void {
    // Joins the accounts of the services into one list in their order: services with two and one
    // accounts give three. Duplicates aren't removed.
    this.accounts = services.flatMap(({ accounts }) => assertArray(accounts));
    this.merchants = getMerchants(services);
  }
}
