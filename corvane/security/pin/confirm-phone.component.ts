/*
 * Runs the confirmation step of a phone registration inside a modal. The caller hands over a
 * CreatePinModel that has already been registered, and its ConfirmData is turned into a form.
 * Confirming copies the input into that model, sends it, and either emits `submit` or puts the
 * result back into the form; asking for another code registers the same model again and rebuilds
 * the form. These requests share one runner, which marks the form as busy and shows errors.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Observable, Subject, takeUntil } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import {
  CreatePinConfirmation,
  CreatePinConfirmPersonalMobileComponent,
} from 'corvane/security/registration/create-pin-confirm-personal-mobile.component';
import { CreatePinModel } from './create-pin.model';
import { UserCreatePinService } from './user-create-pin.service';

/** Asks the user to confirm that they are setting a PIN on this phone. `submit` emits when that is done. */
@Component({
  selector: 'confirm-phone',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CreatePinConfirmPersonalMobileComponent, TranslatePipe],
  providers: [SecurityFormManagerService],
  template: `
    <h2>{{ 'Подтвердите этот телефон' | translate }}</h2>
    <kw-create-pin-confirm [Model]="confirmation" (submit)="confirm()" (refresh)="sendAgain()" (cancel)="cancel.next(undefined)" />
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-3);
    }
  `,
})
export class ConfirmPhoneComponent extends ModalBaseComponent implements OnDestroy {
  confirmation?: CreatePinConfirmation;

  private _model?: CreatePinModel;
  /**
   * Emits on destruction and cuts off requests that are still running.
   */
  private readonly _left = new Subject<void>();

  constructor(
    private readonly _forms: SecurityFormManagerService,
    private readonly _pins: UserCreatePinService,
    private readonly _modals: IModalService,
  ) {
    super();
  }

  /**
   * Must be called before the form can appear; PhoneRegistrationService does so before it opens
   * the modal.
   */
  override initialize(model: CreatePinModel): void {
    this._model = model;
    this._show();
  }

  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
  }

  confirm(): void {
    // Keeps the object itself, because the callback below reads the result from it. This relies on
    // the answer being written in place, as CreatePinModel.fromConfirmDto does.
    const { ConfirmData: security } = this._model ?? {};
    if (!this._model || !security) return;
    // Has to come before the request, as toConfirmDto reads the input from the model and not from
    // the form.
    this.confirmation?.SecurityForm?.updateModel(security);
    this._run(this._pins.confirmPin(this._model), () => {
      if (security.Success) this.submit.next(true);
      else this.confirmation?.SecurityForm?.fromModel(security);
    });
  }

  /**
   * The model now has a DocId and ConfirmData, so toRegisterDto asks for a resend. The answer
   * brings a new ConfirmData object, so the form must be built again from it.
   */
  sendAgain(): void {
    if (this._model) this._run(this._pins.registerPin(this._model), () => this._show());
  }

  private _show(): void {
    const { ConfirmData: security } = this._model ?? {};
    if (security) this._run(this._forms.createSecurityViewModel(security), (SecurityForm) => (this.confirmation = { SecurityForm }));
  }

  private _run<T>(work: Observable<T>, next: (value: T) => void): void {
    // Held for the whole request, because `next` may replace `confirmation`; the busy state must
    // end on the form where it began. It is undefined while the first form is being built.
    const form = this.confirmation?.SecurityForm;
    form?.setChecking(true);
    work
      .pipe(
        finalize(() => form?.setChecking(false)),
        takeUntil(this._left),
      )
      .subscribe({
        next: (value) => {
          // Called first, as the answer may then clear the field.
          form?.setChecking(false);
          next(value);
        },
        error: (error: ErrorModel) => {
          // Reached after a failed confirmation as well as a failed resend. The modal stays open
          // with the same form.
          form?.OnRefreshFailed.next();
          this._modals.showError(error);
        },
      });
  }
}
