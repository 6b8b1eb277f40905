/*
 * Tells the user that the installed version is outdated and offers a button that opens the
 * update's address. The address comes from the update service, and the button is rendered only if
 * there is one.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CheckUpdateService } from 'corvane/mobile-native/update/check-update.service';
import { StatusPageComponent } from 'src/app.mobile/shared/status-page/status-page.component';

/** Shown when the bank no longer supports this version: the user has to update. */
@Component({
  selector: 'update-app-warning',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, StatusPageComponent, TranslatePipe],
  template: `
    <app-status-page icon="download" heading="Обновите приложение" [text]="text">
      @if (link) {
        <app-custom-button (click)="updateApp()">{{ 'Обновить' | translate }}</app-custom-button>
      }
    </app-status-page>
  `,
})
export class UpdateAppWarningComponent implements OnInit {
  // Non-breaking spaces keep short words from ending a line.
  readonly text = 'Эта\u00a0версия приложения устарела и\u00a0больше не\u00a0поддерживается';
  link = '';

  constructor(private readonly _checkUpdate: CheckUpdateService) {}

  /**
   * The address is copied once, so a later change in the service wouldn't show on this page.
   */
  ngOnInit(): void {
    this.link = this._checkUpdate.source;
  }

  /**
   * The `_system` target is the convention of Cordova-style apps for handing an address to the
   * system instead of opening it in the app's own web view.
   */
  updateApp(): void {
    if (this.link) window.open(this.link, '_system');
  }
}
