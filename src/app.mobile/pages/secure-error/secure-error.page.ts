import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { StatusPageComponent } from 'src/app.mobile/shared/status-page/status-page.component';

/** Shown when the phone has no screen lock: without one the app can't store the user's keys safely and stops here. */
@Component({
  selector: 'app-secure-error-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, StatusPageComponent, TranslatePipe],
  template: `
    <app-status-page
      icon="lock"
      heading="Телефон не защищен"
      text="Чтобы пользоваться приложением, включите в настройках телефона блокировку экрана: пин-код, графический ключ, отпечаток или лицо."
    >
      <app-custom-button (click)="restart()">{{ 'Проверить снова' | translate }}</app-custom-button>
    </app-status-page>
  `,
})
export class SecureErrorPage {
  /** Loads the app again, as it opens the phone's secure store only once after each start. */
  restart(): void {
    location.assign('/');
  }
}
