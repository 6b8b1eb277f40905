import { InjectionToken, Type } from '@angular/core';
import { Observable } from 'rxjs';

/** What the manager needs of a view that it shows in a modal. */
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
  /** The tokens sign a log-in. */
  opensSession?: boolean;
}

/** The views of the front end; a token keeps the services free of them. */
export const CRYPTO_FORM_OPTIONS = new InjectionToken<ICryptoFormOptions>('CRYPTO_FORM_OPTIONS');
