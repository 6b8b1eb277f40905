import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, filter, firstValueFrom, of, Subject, Subscription, take } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { OAuthBaseService } from './oauth-base.service';
import { OAuthModuleOptions } from './oauth-module.options';

/** Every log-in starts without old cookies, and without the browser's own controls. */
const browserOptions = {
  hideurlbar: 'yes',
  location: 'no',
  toolbar: 'no',
  usewkwebview: 'yes',
  presentationstyle: 'fullscreen',
  fullscreen: 'yes',
  zoom: 'no',
  clearsessioncache: 'yes',
  clearcache: 'yes',
};

/** On a phone the log-in page opens in the in-app browser. The service watches its address to see when the user returns. */
@Injectable()
export class OAuthMobileService extends OAuthBaseService {
  private readonly _redirects = new Subject<string>();
  private readonly _isMobile: boolean;
  private _watching?: Subscription;

  constructor(
    request: AnonymusRequestService,
    credentials: UserCredentialsService,
    modalService: IModalService,
    secureStorage: ISecurityStorageService,
    globalEvents: GlobalEventService,
    private readonly _router: Router,
    platform: IPlatformMobileService,
    private readonly _linkOpener: LinkOpenerService,
  ) {
    super(request, credentials, modalService, secureStorage, globalEvents);
    this._isMobile = platform.isMobile();
    this._redirects.subscribe((address) => {
      const { pathname, search } = new URL(address);
      this.openPage(pathname + search);
    });
  }

  override get redirectAddress(): string {
    return this._isMobile ? this._bankAddress + OAuthModuleOptions.Instance.RedirectUri : super.redirectAddress;
  }

  override get postLogoutAddress(): string {
    return this._isMobile ? `${this._bankAddress}/account/login` : super.postLogoutAddress;
  }

  override login(): void {
    void this._login();
  }

  async openKeycloakLoginPage(): Promise<void> {
    let link: string;
    try {
      link = await this.getAuthLink();
    } catch {
      void this._router.navigateByUrl('/unavailable');
      return;
    }
    const bank = `${this._bankAddress}/`;
    // The identity service may be on the bank's own host, and then other addresses there belong to it.
    const waysBack = link.startsWith(bank) ? [this.redirectAddress, this.postLogoutAddress] : [bank];
    const browser = this._linkOpener.openInApp(link, browserOptions);
    // The window before this one may have been closed by its user.
    this._watching?.unsubscribe();
    // The whole address is compared, as pages of the identity service may contain the return address in their query.
    const isBack = ({ url }: { url: string }) => waysBack.some((way) => url.startsWith(way));
    this._watching = browser
      .on('loadstart')
      .pipe(filter(isBack), take(1))
      .subscribe(({ url }) => {
        browser.close();
        this._redirects.next(url);
      });
  }

  /** The page's own address exists only inside the phone. */
  private get _bankAddress(): string {
    return OAuthModuleOptions.Instance.WebBankingAddress || new URL(EndPoints.BasePath, location.origin).origin;
  }

  private async _login(): Promise<void> {
    const isSecure = await firstValueFrom(this._secureStorage.isSecurityStorage().pipe(catchError(() => of(false))), {
      defaultValue: false,
    });
    if (!isSecure) void this._router.navigateByUrl('/secure-error');
    else if (this._isMobile) await this.openKeycloakLoginPage();
    else await this.goToKeycloakLogin().catch(() => this._router.navigateByUrl('/unavailable'));
  }
}
