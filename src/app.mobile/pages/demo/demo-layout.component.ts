/*
 * Frames the demo pages with a bar of tabs at the bottom. When Ionic reports a tab change, its
 * name is stored in selected, which marks the matching button and colours its icon. A name that
 * matches no entry leaves the icons grey.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonTabBar, IonTabButton, IonTabs } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';

@Component({
  selector: 'demo-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, IonTabBar, IonTabButton, IonTabs, TranslatePipe],
  template: `
    <ion-tabs (ionTabsDidChange)="selected = $event.tab">
      <ion-tab-bar slot="bottom">
        @for (tab of tabs; track tab.path) {
          <ion-tab-button [tab]="tab.path" [href]="'/demo/' + tab.path" [selected]="tab.path === selected">
            <app-custom-icon width="24" height="24" [name]="tab.icon" [color]="tab.path === selected ? 'var(--brand)' : 'var(--grey)'" />
            <span>{{ tab.title | translate }}</span>
          </ion-tab-button>
        }
      </ion-tab-bar>
    </ion-tabs>
  `,
  styleUrl: '../cabinet/cabinet-layout.page.scss',
})
export class DemoLayoutComponent {
  /**
   * Each path serves as the tab name, the end of the "/demo/" address and the tracking key, so it
   * must be unique and match a child route of the demo.
   */
  readonly tabs = [
    { path: 'main', title: 'Главная', icon: Icons.home },
    { path: 'history', title: 'История', icon: Icons.history },
    { path: 'create', title: 'Создать', icon: Icons.create },
    { path: 'mail', title: 'Письма', icon: Icons.mail },
    { path: 'more', title: 'Еще...', icon: Icons.other },
  ];
  /**
   * Matches the page that the empty demo path redirects to, until the first tab event arrives.
   */
  selected = 'main';
}
