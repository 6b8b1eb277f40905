import { ChangeDetectionStrategy, Component } from '@angular/core';

import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { SettingSecurityMobileComponent } from './setting-security-mobile.component';

@Component({
  selector: 'login-and-password',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, SettingSecurityMobileComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Логин / пароль" urlBack="/cabinet/settings" />
      <page-content><settings-security /></page-content>
    </kw-content>
  `,
  styleUrl: './settings-page.scss',
})
export class LoginAndPasswordPage {}
