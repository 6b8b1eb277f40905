import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { StatusPageComponent } from 'src/app.mobile/shared/status-page/status-page.component';

/** The way in is closed: the log-in can't be reached. */
@Component({
  selector: 'app-unavailable-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, StatusPageComponent, TranslatePipe],
  template: `
    <app-status-page
      icon="settings"
      heading="Ведутся технические работы"
      text="Вход временно недоступен. Приносим извинения за доставленные неудобства."
    >
      <app-custom-button (click)="retry()">{{ 'Повторить попытку' | translate }}</app-custom-button>
    </app-status-page>
  `,
})
export class UnavailablePage {
  constructor(private readonly _router: Router) {}

  retry(): void {
    void this._router.navigateByUrl('/account/login');
  }
}
