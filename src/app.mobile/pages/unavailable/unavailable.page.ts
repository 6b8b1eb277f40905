import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { StatusPageComponent } from 'src/app.mobile/shared/status-page/status-page.component';

/** The way in is closed: the log-in can't be reached. */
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

  constructor(private readonly _router: Router) {}

  async submitModel(): Promise<void> {
    this.Loading = true;
    await this._router.navigateByUrl('/account/login');
    this.Loading = false;
  }
}
