/*
 * Shows fixed instructions and a button to the application store that suits the device. The
 * platform is asked for on init, `isAndroid` keeps the answer, and both the link and the caption
 * of the button follow from it. Both store links come from the PayControl options.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { PayControlModuleOptions } from 'corvane/pay-control/pay-control-module.options';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** Instructions for the confirmation application, with a link to install it on this phone. */
@Component({
  selector: 'paycontrol-help',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PageComponent, ContainerWithShadowComponent, CustomButtonComponent, TranslatePipe],
  template: `
    <app-page title="Помощь" urlBack="/cabinet/settings/pay-control/info">
      <app-container-with-shadow>
        <h2>{{ 'Как подписывать в PayControl' | translate }}</h2>
        <ol>
          <li>{{ 'Установите приложение PayControl на телефон' | translate }}</li>
          <li>{{ 'Отсканируйте в нём QR-код со страницы сертификата' | translate }}</li>
          <li>{{ 'Подтверждайте операции, о которых приложение пришлёт уведомление' | translate }}</li>
        </ol>
        @if (storeLink) {
          <app-custom-button (click)="openStore()">{{
            (isAndroid ? 'Открыть Google Play' : 'Открыть App Store') | translate
          }}</app-custom-button>
        }
      </app-container-with-shadow>
      <app-custom-button type="link" (click)="backToPayControl()">{{ 'Вернуться к сертификату' | translate }}</app-custom-button>
    </app-page>
  `,
  styles: `
    ol {
      display: grid;
      gap: var(--space-3);
      padding-left: var(--space-5);
      margin: var(--space-4) 0 var(--space-5);
    }

    app-custom-button {
      margin-top: var(--space-3);
    }
  `,
})
export class PaycontrolHelpComponent implements OnInit, OnDestroy {
  /**
   * The options are read once, when the component is created, so they have to be set up before
   * this page opens.
   */
  readonly AppleItunesLink = PayControlModuleOptions.Instance.PayControlOptions.AppleItunesLink;
  readonly GooglePlayLink = PayControlModuleOptions.Instance.PayControlOptions.GooglePlayLink;
  /**
   * Stays false until the device info arrives and for any platform other than 'android', so the
   * App Store is the default.
   */
  isAndroid = false;

  /**
   * Undefined until `ngOnInit` has run, hence the optional call on destroy.
   */
  private _device?: Subscription;

  constructor(
    private readonly _platform: IPlatformMobileService,
    private readonly _links: LinkOpenerService,
    private readonly _router: Router,
  ) {}

  ngOnInit(): void {
    this._device = this._platform.getDeviceInfo().subscribe(({ platform }) => (this.isAndroid = platform === 'android'));
  }

  /**
   * Ends the subscription, so that a late answer doesn't write to a destroyed page.
   */
  ngOnDestroy(): void {
    this._device?.unsubscribe();
  }

  /**
   * Computed on each read, so the button changes as soon as the platform is known. An empty link
   * hides the button.
   */
  get storeLink(): string {
    return this.isAndroid ? this.GooglePlayLink : this.AppleItunesLink;
  }

  /**
   * Called from a button that exists only while there is a link, so the link isn't checked again.
   */
  openStore(): void {
    this._links.openInBrowser(this.storeLink);
  }

  backToPayControl(): void {
    // `navigateByUrl` counts from the root even without a leading slash, so this is the same page
    // as `urlBack` in the template. The result of the navigation isn't awaited.
    void this._router.navigateByUrl('cabinet/settings/pay-control/info');
  }
}
