import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { ChangeLoginCustomMobileComponent } from './login-password/change-login-custom-mobile.component';
import { ChangePasswordMobileComponent } from './login-password/change-password-mobile.component';

/** The login and the password of the user; each opens its form on request. */
@Component({
  selector: 'settings-security',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ChangeLoginCustomMobileComponent,
    ChangePasswordMobileComponent,
    ContainerWithShadowComponent,
    KwUiButtonComponent,
    TranslatePipe,
  ],
  template: `
    <app-container-with-shadow>
      <header>
        <h2>{{ 'Логин' | translate }}</h2>
        @if (!login.visible) {
          <kw-ui-button type="secondary" size="s" (onClick)="login.visible = true">{{ 'Изменить' | translate }}</kw-ui-button>
        }
      </header>
      <p>{{ 'С новым логином вы войдёте в следующий раз' | translate }}</p>
      <change-login-custom-mobile #login />
    </app-container-with-shadow>
    <app-container-with-shadow>
      <header>
        <h2>{{ 'Пароль' | translate }}</h2>
        @if (!password.visible) {
          <kw-ui-button type="secondary" size="s" (onClick)="password.visible = true">{{ 'Изменить' | translate }}</kw-ui-button>
        }
      </header>
      <p>{{ 'После смены пароля войдите с ним заново на своих устройствах' | translate }}</p>
      <change-password-mobile #password (onChangePassword)="password.visible = false" />
    </app-container-with-shadow>
  `,
  styles: `
    header {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
      min-height: var(--touch-target);
    }

    p {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class SettingSecurityMobileComponent {}
