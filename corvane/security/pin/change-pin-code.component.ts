/*
 * Hosts the form for a new PIN and lets the user abandon the change after a question. Entry
 * depends on a one-time flag in CreatePinManagerService, which the page for the current PIN sets
 * just before it navigates here; without it the user is sent back to that step. The cancel button
 * and the app's back event lead to the same question. Both a saved PIN and an agreed cancellation
 * end at the settings.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { NavController, ViewDidLeave, ViewWillEnter } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { CreatePinManagerService } from './create-pin-manager.service';
import { SetPinCodeFormComponent } from './set-pin-code-form.component';

const settings = '/cabinet/settings';

/** The page for the new PIN, which opens after the current one was entered. */
@Component({
  selector: 'change-pin-code',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, SetPinCodeFormComponent, TranslatePipe],
  template: `
    <kw-content>
      <kw-navbar title="Изменение код-пароля" [showBack]="false">
        <button type="button" class="cancel" (click)="openConfirmModal()">{{ 'Отмена' | translate }}</button>
      </kw-navbar>
      <page-content>
        @if (isShown) {
          <kw-set-pin-code-form class="entry" [isChangingPinCode]="true" (error)="errorPinCode()" (success)="successPinCode()" />
        }
      </page-content>
    </kw-content>
  `,
  styles: `
    .entry {
      max-width: 360px;
      margin: var(--space-8) auto 0;
    }

    .cancel {
      min-height: var(--touch-target);
      padding: 0 var(--space-2);
      color: var(--link);
    }
  `,
})
export class ChangePinCodeComponent implements ViewWillEnter, ViewDidLeave {
  isShown = false;

  private _back?: Subscription;

  constructor(
    private readonly _navigation: NavController,
    private readonly _modalService: IModalService,
    private readonly _router: Router,
    private readonly _goBack: GoBackService,
    private readonly _manager: CreatePinManagerService,
  ) {}

  /**
   * Ionic calls this on each visit, also when it shows a kept page again, so the check can't be
   * done once in ngOnInit.
   */
  ionViewWillEnter(): void {
    this.isShown = this._manager.isCurrentPinConfirmed;
    // Used up at once: one entry of the current PIN opens this page for one visit, and a second
    // visit finds false and is redirected.
    this._manager.isCurrentPinConfirmed = false;
    // The page can't be opened by its address alone.
    if (!this.isShown) void this._router.navigateByUrl(`${settings}/pin-code`, { replaceUrl: true });
    // Entering twice without leaving would otherwise keep two subscriptions, and one back event
    // would ask twice.
    this._back?.unsubscribe();
    this._back = this._goBack.goBackEvent.subscribe(() => this.openConfirmModal());
  }

  /**
   * Destroys the form, so a half-entered PIN doesn't wait on the kept page, and stops this page
   * from reacting to back events elsewhere.
   */
  ionViewDidLeave(): void {
    this.isShown = false;
    this._back?.unsubscribe();
  }

  openConfirmModal(): void {
    const text = 'Прежний код доступа останется в силе';
    this._modalService
      .ask({ title: 'Прервать изменение?', text, yes: 'Прервать', no: 'Продолжить' })
      .subscribe((agrees) => agrees && this._toSettings());
  }

  /**
   * The form stays on the page, so the user can try again without entering the current PIN.
   */
  errorPinCode(): void {
    this._modalService.showError('Не удалось сохранить код доступа. Попробуйте ещё раз');
  }

  successPinCode(): void {
    this._modalService.showSuccess('Код доступа изменён');
    this._toSettings();
  }

  private _toSettings(): void {
    void this._navigation.navigateBack(settings);
  }
}
