/*
 * Tells the user that there is no connection and offers a way back to the sign-in page. The page
 * doesn't watch the network itself, so it stays until the button is pressed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { StatusPageComponent } from 'src/app.mobile/shared/status-page/status-page.component';

@Component({
  selector: 'app-no-connection-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, StatusPageComponent, TranslatePipe],
  template: `
    <app-status-page
      icon="warning"
      heading="Нет подключения"
      text="Проверьте подключение к интернету. Войти можно, когда связь восстановится."
    >
      <app-custom-button (click)="enter()">{{ 'Вернуться ко входу' | translate }}</app-custom-button>
    </app-status-page>
  `,
})
export class NoConnectionPage {
  constructor(private readonly _router: Router) {}

  /**
   * Navigates without testing the connection first, so it can also be called while the device is
   * still offline.
   */
  enter(): void {
    void this._router.navigateByUrl('/account/login');
  }
}
