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

/** A token that has just been opened is not asked for its PIN again so soon. */
const loginPause = 3000;
const pinRefused = 'Ввод PIN-кода отменён';

/** Opens crypto tokens: with the PIN that opened them before, or with the one that the user gives. */
@Injectable()
export class TokenPinService {
  constructor(
    private readonly _modals: IModalService,
    private readonly _crypto: CryptoService,
    @Inject(CRYPTO_FORM_OPTIONS) private readonly _options: ICryptoFormOptions,
  ) {}

  /** The outcome is shown here; callers only wait for it. */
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

  /** Opens the token with the PIN that opened it before, or asks the user. */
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
          // After a refusal the user may try again.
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

  /** Shows a form until a submit has led to a value. Ends without one when the user leaves it. */
  ask<T>(component: Type<CryptoFormView>, form: unknown, submit: () => Observable<T>): Observable<T> {
    return defer(() => {
      const container = this._modals.showModal(component, { useV2: true, opensSession: this._options.opensSession });
      const content = container.InnerComponent;
      const view = content.instance;
      /** The form of whoever needs the token stands below, and goes on when this one is done. */
      const isLayer = container.Visible;
      view.initialize(form);
      // A tap beside the keyboard is no wish to give up.
      void container.open('', { offOverlayClose: true });
      let isGone = false;
      const gone = whenModalGone(container).pipe(tap(() => (isGone = true)));
      return view.submit.pipe(
        mergeMap(submit),
        takeUntil(merge(view.cancel, gone)),
        take(1),
        finalize(() => {
          // The container may by now hold another's content.
          if (isGone) return;
          if (isLayer && container.Visible) content.destroy?.();
          else container.close();
        }),
      );
    });
  }

  /** A token that wants its PIN gets it, and then one more try. */
  withPin<T>(work: () => Observable<T>): Observable<T> {
    return work().pipe(catchError((failure: unknown) => this.catchTokenPinError(failure).pipe(take(1), switchMap(work))));
  }
}

function toNothing(source: Observable<unknown>): Observable<void> {
  return source.pipe(map(() => undefined));
}
