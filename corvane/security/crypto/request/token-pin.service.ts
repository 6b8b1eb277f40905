import { Inject, Injectable, Type } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  map,
  merge,
  mergeMap,
  NEVER,
  Observable,
  shareReplay,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
  throwIfEmpty,
} from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { whenModalGone } from 'corvane/security/confirmation/when-modal-gone';
import { CryptoLoginViewModel } from 'corvane/security/crypto/forms/crypto-login.view-model';
import { CRYPTO_FORM_OPTIONS, CryptoFormView, ICryptoFormOptions } from './crypto-form.options';
import { CryptoLoginErrorModel } from './crypto-login-error.model';
import { CryptoService } from './crypto.service';

/** After a token has been unlocked, the user isn't asked for its PIN again for this time. */
const loginPause = 3000;
const pinRefused = 'Ввод PIN-кода отменён';

/** Unlocks crypto tokens with the PIN that was used before, or asks the user for it. */
@Injectable()
export class TokenPinService {
  constructor(
    private readonly _modals: IModalService,
    private readonly _crypto: CryptoService,
    @Inject(CRYPTO_FORM_OPTIONS) private readonly _options: ICryptoFormOptions,
  ) {}

  /** Shows the result itself, so that callers only have to wait for the end. */
  loginCrypto(viewModel: CryptoLoginViewModel): Observable<unknown> {
    if (viewModel.Loading || !viewModel.Form.valid) {
      if (!viewModel.Loading) viewModel.markAsTouched();
      return NEVER;
    }
    viewModel.Loading = true;
    const login = this._crypto.loginCryptoProvider(viewModel.toModel()).pipe(shareReplay(1));
    const stop = () => (viewModel.Loading = false);
    login.subscribe({
      next: () => setTimeout(stop, loginPause),
      error: (failure: unknown) => {
        stop();
        (this._options.opensSession ? this._modals.abovePin : this._modals).showError(failure);
      },
    });
    return login;
  }

  catchTokenPinError(error: unknown): Observable<void> {
    return error instanceof CryptoLoginErrorModel ? this.openPinLayer(error) : throwError(() => error);
  }

  /** Unlocks the token with the PIN that was used before, or asks the user for it. */
  openPinLayer({ DeviceId, Type }: CryptoLoginErrorModel): Observable<void> {
    const { component } = this._options;
    if (!component) return NEVER;
    return defer(() => {
      const form = new CryptoLoginViewModel(DeviceId, Type);
      form.initialize();
      const pin = this._crypto.loadPinCode(DeviceId);
      if (pin) {
        form.setFormValue('Code', pin);
        return this.loginCrypto(form).pipe(take(1), toNothing);
      }
      const logIn = () =>
        this.loginCrypto(form).pipe(
          tap(() => this._crypto.savePin(form.toModel().Pin, DeviceId)),
          // After a wrong PIN the user can try again.
          catchError(() => {
            form.getControl('Code')?.resetValue();
            return EMPTY;
          }),
        );
      return this.ask(component, form, logIn).pipe(
        throwIfEmpty(() => pinRefused),
        toNothing,
      );
    });
  }

  /** Shows a form until `submit` has yielded a value. Completes without one when the user closes the form. */
  ask<T>(component: Type<CryptoFormView>, form: unknown, submit: () => Observable<T>): Observable<T> {
    return defer(() => {
      const container = this._modals.showModal(component, { useV2: true, opensSession: this._options.opensSession });
      const content = container.InnerComponent;
      const view = content.instance;
      /** The form that needs the token is below this one and must stay open afterwards. */
      const isLayer = container.Visible;
      view.initialize(form);
      // A tap outside the form must not cancel it, as it may be meant for the keyboard.
      void container.open('', { offOverlayClose: true });
      let isGone = false;
      const gone = whenModalGone(container).pipe(tap(() => (isGone = true)));
      return view.submit.pipe(
        mergeMap(submit),
        takeUntil(merge(view.cancel, gone)),
        take(1),
        finalize(() => {
          // The container may show something else by now.
          if (isGone) return;
          if (isLayer && container.Visible) content.destroy?.();
          else container.close();
        }),
      );
    });
  }

  /** If the token needs its PIN, the user is asked for it, and the work is repeated once. */
  withPin<T>(work: () => Observable<T>): Observable<T> {
    return work().pipe(catchError((failure: unknown) => this.catchTokenPinError(failure).pipe(take(1), switchMap(work))));
  }
}

function toNothing(source: Observable<unknown>): Observable<void> {
  return source.pipe(map(() => undefined));
}
