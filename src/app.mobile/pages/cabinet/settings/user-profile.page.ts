/*
 * Takes the user once, while the component is built, and hands it to the profile view without
 * asking a service for it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { CurrentUser } from 'corvane/security/session/user-base.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { UserProfileMobileComponent } from '../user/profile/user-profile-mobile.component';

/** The settings of the user. The page that opens it passes the user in the navigation's state. */
@Component({
  selector: 'user-profile-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, UserProfileMobileComponent],
  template: `
    <kw-content [navbar-styling]="toolbar">
      <div #toolbar><kw-navbar title="Настройка профиля" /></div>
      <page-content><user-profile [CurrentUser]="CurrentUser" /></page-content>
    </kw-content>
  `,
})
export class UserProfilePage {
  readonly CurrentUser: CurrentUser | undefined;

  constructor(router: Router) {
    // The router holds the current navigation just while it runs, so this has to be read in the
    // constructor. A navigation without a state leaves CurrentUser undefined, and the cast doesn't
    // check the shape of what was passed.
    this.CurrentUser = router.currentNavigation()?.extras.state as CurrentUser | undefined;
  }
}
