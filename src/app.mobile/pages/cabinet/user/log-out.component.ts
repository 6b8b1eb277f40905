/*
 * Shows a log-out button that first opens a question. The button and the alert's close event both
 * go through toggleAlert, so a single flag shows and hides the question. Only the confirmation
 * leads to logOut, which has the open drafts deleted before the user is logged out.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';

import { OpenBars } from 'corvane/core/application/back/open-bars';
import { PricedDraftsService } from 'corvane/document/priced-drafts.service';
import { CustomAlertComponent } from 'corvane/mobile/custom-alert/custom-alert.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** Logs out after a question. */
@Component({
  selector: 'log-out',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomAlertComponent, CustomButtonComponent, TranslatePipe],
  template: `
    <app-custom-button type="plain" (click)="toggleAlert()">{{ 'Выйти' | translate }}</app-custom-button>
    @if (isAsking) {
      <app-custom-alert
        [title]="'Выйти из приложения?' | translate"
        [text]="
          (hasUnfinished ? 'Введённое в незаконченных формах не сохранится' : 'Чтобы вернуться, понадобятся логин и пароль') | translate
        "
        [confirmButtonText]="'Выйти' | translate"
        [cancelButtonText]="'Остаться' | translate"
        (confirm)="logOut()"
        (close)="toggleAlert()"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class LogOutComponent {
  isAsking = false;

  constructor(
    private readonly _userService: UserCorporateService,
    private readonly _forms: OpenBars,
    private readonly _priced: PricedDraftsService,
  ) {}

  /**
   * Chooses the text of the question: a warning about lost input if a form is filled, otherwise a
   * reminder that login and password will be needed.
   */
  get hasUnfinished(): boolean {
    return this._forms.isAnyFilled;
  }

  toggleAlert(): void {
    this.isAsking = !this.isAsking;
  }

  logOut(): void {
    // Hides the question at once, without waiting for the deletion.
    this.isAsking = false;
    // Logging out waits for the deletion to end. finalize runs after an error as well as after
    // completion, so a failed deletion doesn't keep the user logged in.
    this._priced
      .deleteOpen()
      .pipe(finalize(() => this._userService.logout()))
      .subscribe();
  }
}
