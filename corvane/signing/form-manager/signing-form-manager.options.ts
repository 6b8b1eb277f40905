import { InjectionToken, Type } from '@angular/core';
import { Observable } from 'rxjs';

import type { SigningFormViewModel } from 'corvane/signing/form/signing-form.view-model';

/** What the manager needs of the signing screen. */
export interface SigningFormView {
  Model?: SigningFormViewModel;
  /** Tells the forms inside that the screen is being closed. */
  cancelModal?: Observable<unknown>;
  readonly submit: Observable<unknown>;
  readonly cancel: Observable<unknown>;
  readonly refresh: Observable<unknown>;
}

export interface ISigningFormManagerOptions {
  component: Type<SigningFormView>;
  /** The choice names certificates by their crypto library. */
  addLibData?: boolean;
}

export const SIGNING_FORM_MANAGER_OPTIONS = new InjectionToken<ISigningFormManagerOptions>('SIGNING_FORM_MANAGER_OPTIONS');
