import { Directive, inject, Input, OnDestroy } from '@angular/core';
import { catchError, Observable, of, Subject, switchMap, takeUntil } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { ChangeLoginFormViewModel } from 'corvane/security/login/change-login-form.view-model';
import { ChangeLoginManagerService } from 'corvane/security/login/change-login-manager.service';
import { UserBaseService } from 'corvane/security/session/user-base.service';

/** Changes the user's login at once, without a code. */
@Directive()
export class ChangeLoginComponent implements OnDestroy {
  @Input() visible = false;

  readonly form = new ChangeLoginFormViewModel();
  /** The reason why the last change was refused; cleared when the user types. */
  errorText = '';
  showValidation = false;

  protected readonly _destroyed = new Subject<void>();
  private readonly _credentials = inject(UserCredentialsService);

  constructor(
    protected readonly _userService: UserBaseService,
    protected readonly _changeLoginManager: ChangeLoginManagerService,
    protected readonly _modalService: IModalService,
  ) {
    this.form.Form.valueChanges.pipe(takeUntil(this._destroyed)).subscribe(() => (this.errorText = ''));
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
    this.form.unsubscribeFromChanges();
  }

  /** The change goes on when the user leaves the page: otherwise the device would sign in with the former login. */
  submit(): void {
    const login = this.form.toModel();
    const page = new OpenPage();
    this.form.markAsUsed();
    this._changeLoginManager
      .changeLoginWithoutConfirm(this.form)
      .pipe(switchMap(() => this._keepLogin(login)))
      .subscribe({
        next: () => this._onChanged(page.isHere),
        error: (error: ErrorModel) => {
          if (page.isHere) this.errorText = error.ErrorText || ErrorModel.EmptyErrorText;
          else this._modalService.showError(error);
        },
      });
  }

  toggleShowValidation(): void {
    this.showValidation = !this.showValidation;
  }

  protected _onChanged(_isHere: boolean): void {
    this._modalService.showSuccess('Логин успешно изменен');
    this.form.reset();
    this._userService.EventUpdateUserSetting.next();
  }

  /** From now on the device signs in with the new login. If it can't be stored, the login has still changed. */
  private _keepLogin(login: string): Observable<void> {
    return this._credentials.get().pipe(
      switchMap((user) => (user ? this._credentials.update({ ...user, login }) : of(undefined))),
      catchError(() => of(undefined)),
    );
  }
}
