/*
 * Shows a status page with one button that tries again by navigating. The page to return to comes
 * from the `page` query parameter; without a usable one the button leads to the log-in.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';

import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { StatusPageComponent } from 'src/app.mobile/shared/status-page/status-page.component';

/** Shown when the log-in or the requested page can't be reached. */
@Component({
  selector: 'app-unavailable-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, StatusPageComponent],
  template: `
    <app-status-page
      icon="settings"
      heading="Ведутся технические работы"
      text="Вход временно недоступен. Приносим извинения за доставленные неудобства."
    >
      <kw-ui-button fullSize [model]="button" [loading]="Loading" (onClick)="submitModel()" />
    </app-status-page>
  `,
})
export class UnavailablePage {
  readonly button = new ButtonViewModel('retry', 'Повторить попытку', 1);
  Loading = false;

  constructor(
    private readonly _router: Router,
    private readonly _route: ActivatedRoute,
  ) {}

  async submitModel(): Promise<void> {
    // The button shows its loading state until the router has settled the navigation.
    this.Loading = true;
    const page = this._route.snapshot.queryParamMap.get('page');
    // Only addresses that begin with `/cabinet` are followed: `/cabinet/payments` is opened as it
    // stands, while `/help` or a missing parameter leads to `/account/login`.
    await this._router.navigateByUrl(page?.startsWith('/cabinet') ? page : '/account/login');
    this.Loading = false;
  }
}
