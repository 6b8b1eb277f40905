/*
 * Checks the current PIN before a change and passes the result on to the next page. The entry
 * component does the checking; its `login` event sets a flag in the shared CreatePinManagerService
 * and opens the page for the new PIN, which reads that flag. The back event is listened to just
 * while the page is in view, and the entry component lives no longer than one visit.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { ViewDidLeave, ViewWillEnter } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { AppContainerService } from 'corvane/mobile/app-container.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { AvailablePinCodeComponent } from './available-pin-code.component';
import { CreatePinManagerService } from './create-pin-manager.service';

const settings = '/cabinet/settings';

/** The first step to change the PIN: the user enters the current one. */
@Component({
  selector: 'confirm-pin-code-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AvailablePinCodeComponent, KwNavigateBarModule, TranslatePipe],
  template: `
    <kw-content>
      <kw-navbar title="Изменение код-пароля" [urlBack]="settings" />
      <page-content>
        @if (isShown) {
          <h2>{{ 'Введите текущий код доступа' | translate }}</h2>
          <kw-available-pin-code
            class="entry"
            [touchIdEnabled]="touchIdEnabled"
            [isFirstTouch]="isFirstTouch"
            (login)="login()"
            (logout)="logout()"
          />
        }
      </page-content>
    </kw-content>
  `,
  styles: `
    h2 {
      margin: var(--space-12) 0 var(--space-4);
      text-align: center;
    }

    .entry {
      max-width: 360px;
      margin: 0 auto;
    }
  `,
})
export class ConfirmPinCodePage implements OnInit, ViewWillEnter, ViewDidLeave {
  /**
   * A template can't see constants of the module, so the address is exposed here for the
   * navigation bar.
   */
  readonly settings = settings;
  touchIdEnabled = false;
  isFirstTouch = false;
  /** Ionic keeps pages alive, so the component is created again for each visit. */
  isShown = true;

  private _back?: Subscription;

  constructor(
    private readonly _appContainer: AppContainerService,
    private readonly _router: Router,
    private readonly _goBack: GoBackService,
    private readonly _manager: CreatePinManagerService,
    private readonly _user: UserBaseService,
  ) {}

  /**
   * Runs once per component, not per visit, so both values are kept when Ionic shows the same page
   * again.
   */
  ngOnInit(): void {
    this.touchIdEnabled = this._appContainer.TouchIdEnabled;
    this.isFirstTouch = true;
  }

  /**
   * Shows the entry again after an earlier visit has removed it.
   */
  ionViewWillEnter(): void {
    this.isShown = true;
    // Leaves at most one live subscription, even if the page is entered twice without being left.
    this._back?.unsubscribe();
    this._back = this._goBack.goBackEvent.subscribe(() => this.toSettings());
  }

  /**
   * Removing the entry component drops what was typed. Without the unsubscribe, a back event on a
   * later page would still lead to the settings from here.
   */
  ionViewDidLeave(): void {
    this.isShown = false;
    this._back?.unsubscribe();
  }

  /**
   * Goes to a fixed address instead of the previous history entry, so the back event and the bar's
   * back link end at the same place.
   */
  toSettings(): void {
    void this._router.navigateByUrl(settings);
  }

  login(): void {
    // Must be true by the time the next page enters. ChangePinCodeComponent reads and clears it
    // there, and sends the user back to this step if it is false.
    this._manager.isCurrentPinConfirmed = true;
    void this._router.navigateByUrl(`${settings}/pin-code-change`);
  }

  /** Ends the session on the server and in the app. */
  logout(): void {
    this._user.logout();
  }
}
