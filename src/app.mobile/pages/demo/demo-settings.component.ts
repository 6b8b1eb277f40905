import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { UserProfileIconComponent } from 'corvane/user/components/user-profile-icon.component';

@Component({
  selector: 'demo-settings',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    KwNavigateBarModule,
    RouterLink,
    TranslatePipe,
    UserProfileIconComponent,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Настройки" urlBack="demo/more" [showBack]="true" />
      <page-content>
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
      </page-content>
    </kw-content>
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
