/*
 * Holds the state and the sending of a form that replaces an expired password, for components that
 * add a template. The opener subscribes to `initialize`, which loads the model, and `submitModel`
 * then sends it. Success is announced through `success`, on which the opener closes the modal; a
 * failure is shown and leaves the form open for another try.
 */
import { Directive } from '@angular/core';
import { map, Observable, Subject, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { ChangePasswordFormViewModel } from './change-password-form.view-model';
import { ChangePasswordManagerService } from './change-password-manager.service';

/** Asks for a new password, and reports the result to the component that has opened it. */
@Directive()
export class PasswordExpiredBaseComponent extends ModalBaseComponent {
  /** The password has been changed. */
  readonly success = new Subject<void>();

  Model?: ChangePasswordFormViewModel;
  /** The change is being sent. */
  Sending = false;

  constructor(
    protected readonly _changePasswordManager: ChangePasswordManagerService,
    protected readonly _modalService: IModalService,
  ) {
    super();
  }

  override initialize(): Observable<void> {
    // Nothing is loaded until someone subscribes. The mapped undefined still counts as a value,
    // which `firstValueFrom` in the opener needs, as it rejects an empty stream.
    return this._changePasswordManager.initilaize().pipe(
      tap((model) => (this.Model = model)),
      map(() => undefined),
    );
  }

  submitModel(): void {
    // Stops a second tap from sending the change twice, and does nothing before the model has
    // loaded.
    if (this.Sending || !this.Model?.CanSubmit) return;
    this.Sending = true;
    this._changePasswordManager.changePasswordWithoutConfirm(this.Model).subscribe({
      next: () => {
        this.Sending = false;
        this.success.next();
      },
      error: (error: unknown) => {
        this.Sending = false;
        this._modalService.showError(error);
      },
    });
  }
}
