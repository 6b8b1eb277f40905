import { Routes } from '@angular/router';

import { DemoChatComponent } from './demo-chat.component';
import { DemoCreateComponent } from './demo-create.component';
import { DemoHistoryComponent } from './demo-history.component';
import { DemoLayoutComponent } from './demo-layout.component';
import { DemoMailComponent } from './demo-mail.component';
import { DemoMainComponent } from './demo-main.component';
import { DemoMoreComponent } from './demo-more.component';
import { DemoSettingsComponent } from './demo-settings.component';

/** Routes below "/demo": sample pages of the cabinet for people without an account. They send no requests to the bank. */
export const demoRoutes: Routes = [
  {
    path: '',
    component: DemoLayoutComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'main' },
      { path: 'main', component: DemoMainComponent },
      { path: 'history', component: DemoHistoryComponent },
      { path: 'create', component: DemoCreateComponent },
      { path: 'mail', component: DemoMailComponent },
      { path: 'chat', component: DemoChatComponent },
      { path: 'more', component: DemoMoreComponent },
      { path: 'settings', component: DemoSettingsComponent },
    ],
  },
];
