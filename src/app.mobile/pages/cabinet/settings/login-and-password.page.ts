/*
 * Frames the block of login and password settings as a page that leads back to the settings; it
 * holds no state or logic of its own.
 */
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { SettingSecurityMobileComponent } from './setting-security-mobile.component';

@Component({
  selector: 'login-and-password',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PageComponent, SettingSecurityMobileComponent],
  template: `
    <app-page isForm title="Логин / пароль" urlBack="/cabinet/settings">
      <settings-security />
    </app-page>
  `,
})
export class LoginAndPasswordPage {}
