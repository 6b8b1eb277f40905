import { Directive, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { finalize, switchMap } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ChangePasswordFormViewModel } from 'corvane/security/password/change-password-form.view-model';
import { ChangePasswordManagerService } from 'corvane/security/password/change-password-manager.service';
import { UserBaseService } from 'corvane/security/session/user-base.service';

/** Changes the user's password at once, without a code. */
@Directive()
export class ChangePasswordCustomComponent implements OnInit, OnDestroy {
  @Input() visible = false;
  @Output() readonly onChangePassword = new EventEmitter<void>();

  /** The form is built from the bank's rules for passwords. */
  readonly form = new Reading(() => this._changePasswordManager.initilaize(), { isFixed: true });
  ShowToolTip = false;
  sending = false;

  constructor(
    protected readonly _changePasswordManager: ChangePasswordManagerService,
    protected readonly _modalService: IModalService,
    protected readonly _userService: UserBaseService,
  ) {}

  get Model(): ChangePasswordFormViewModel | undefined {
    return this.form.value;
  }

  ngOnInit(): void {
    this.form.read();
  }

  ngOnDestroy(): void {
    this.Model?.unsubscribeFromChanges();
  }

  toggleShowToolTip(): void {
    this.ShowToolTip = !this.ShowToolTip;
  }

  /** The change goes on when the user leaves the page: otherwise they wouldn't learn that the old password is no longer valid. */
  submit(): void {
    const { Model: model } = this;
    if (this.sending || !model?.CanSubmit) return;
    this.sending = true;
    model.markAsUsed();
    this._changePasswordManager
      .changePasswordWithoutConfirm(model)
      .pipe(
        switchMap(() => this._userService.forgetPassword()),
        finalize(() => (this.sending = false)),
      )
      .subscribe({
        next: () => {
          model.reset();
          this._modalService.showSuccess('Пароль изменен');
          this.onChangePassword.emit();
        },
        error: (error: unknown) => this._modalService.showError(error),
      });
  }
}
