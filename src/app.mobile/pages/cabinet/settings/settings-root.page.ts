/*
 * Shows the user's profile and the log-out control as soon as there is a user object. The stored
 * user is read when the page starts and again at each event of EventUpdateUserSetting, so a change
 * made elsewhere appears without reopening the page. A failed or empty reading yields a user with
 * an empty Login, and the subscription ends when the page is destroyed.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { catchError, of, startWith, Subject, switchMap, takeUntil } from 'rxjs';

import { CurrentUser, UserBaseService } from 'corvane/security/session/user-base.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { LogOutComponent } from '../user/log-out.component';
import { UserProfileMobileComponent } from '../user/profile/user-profile-mobile.component';

@Component({
  selector: 'settings',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, LogOutComponent, UserProfileMobileComponent],
  template: `
    <animation-route>
      <kw-content (scroll)="bar.ionScrollCallback($event)">
        <kw-navbar #bar title="Настройки" urlBack="cabinet/other" [showBack]="true" />
        @if (CurrentUser) {
          <page-content>
            <user-profile [CurrentUser]="CurrentUser" />
            <log-out />
          </page-content>
        }
      </kw-content>
    </animation-route>
  `,
})
export class SettingsRootPage implements OnInit, OnDestroy {
  CurrentUser?: CurrentUser;

  private readonly _destroyed = new Subject<void>();

  constructor(private readonly _userService: UserBaseService) {}

  ngOnInit(): void {
    // The failure is caught inside switchMap, so it ends just that one reading. Caught outside, it
    // would end the whole stream, and later events would change nothing.
    this._userService.EventUpdateUserSetting.pipe(
      startWith(undefined),
      // If the device has no stored user, as after a change of the password, the settings are still shown.
      switchMap(() => this._userService.getUser().pipe(catchError(() => of(undefined)))),
      takeUntil(this._destroyed),
    ).subscribe((user) => (this.CurrentUser = user ?? { Login: '' }));
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
  }
}
