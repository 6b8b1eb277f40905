/*
 * Shows a sample of the settings list, in which each row pairs an icon with a translated text. The
 * rows come from a constant array, and a tap on one leads to the sign-in page instead of a real
 * setting. The back button is given the address of the "more" page, whose menu links here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { UserProfileIconComponent } from 'corvane/user/components/user-profile-icon.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

@Component({
  selector: 'demo-settings',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, PageComponent, RouterLink, TranslatePipe, UserProfileIconComponent],
  template: `
    <app-page title="Настройки" urlBack="demo/more" [showBack]="true">
      <app-container-with-shadow>
        @for (item of items; track item.icon) {
          <app-container-with-arrow routerLink="/account/login">
            <span class="item">
              <user-profile-icon [type]="item.icon" />
              {{ item.text | translate }}
            </span>
          </app-container-with-arrow>
        }
      </app-container-with-shadow>
    </app-page>
  `,
  styleUrl: './demo-page.scss',
  styles: `
    .item {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: var(--touch-target);
    }
  `,
})
export class DemoSettingsComponent {
  /**
   * The icon has two uses: it selects the picture and is the tracking key of the row, so two rows
   * can't share one. The text is the translation key, and ngx-translate by default shows the key
   * itself if it finds no translation.
   */
  readonly items = [
    { text: 'Изменить логин', icon: 'login' },
    { text: 'Изменить пароль', icon: 'password' },
    { text: 'Изменить номер телефона', icon: 'phone-number' },
    { text: 'Изменить e-mail', icon: 'email' },
    { text: 'Контактные лица', icon: 'persons' },
    { text: 'Paycontrol', icon: 'pay-control' },
    { text: 'Уведомления', icon: 'notification' },
    { text: 'Мои устройства', icon: 'devices' },
  ];
}
