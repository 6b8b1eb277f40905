import { InjectionToken, Type } from '@angular/core';
import { Observable } from 'rxjs';

/** The inputs and outputs that the manager needs in a view that it shows in a modal. */
export interface CryptoFormView {
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each view takes the view model of its own form
  initialize(viewModel: any): void;
  readonly submit: Observable<unknown>;
  readonly cancel: Observable<unknown>;
}

export interface ICryptoFormOptions {
  /** Asks for the PIN of a token. */
  component?: Type<CryptoFormView>;
  addPseFormComponent?: Type<CryptoFormView>;
  /** The tokens are used for a log-in, so there is no session yet. */
  opensSession?: boolean;
}

/** The front end's views. They are provided by a token so that the services don't import components. */
export const CRYPTO_FORM_OPTIONS = new InjectionToken<ICryptoFormOptions>('CRYPTO_FORM_OPTIONS');
