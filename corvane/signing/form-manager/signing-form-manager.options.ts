import { InjectionToken, Type } from '@angular/core';
import { Observable } from 'rxjs';

import type { SigningFormViewModel } from 'corvane/signing/form/signing-form.view-model';

/** The inputs and outputs of the signing screen. */
export interface SigningFormView {
  Model?: SigningFormViewModel;
  /** Emits when the screen closes, for the forms inside. */
  cancelModal?: Observable<unknown>;
  readonly submit: Observable<unknown>;
  readonly cancel: Observable<unknown>;
  readonly refresh: Observable<unknown>;
}

export interface ISigningFormManagerOptions {
  component: Type<SigningFormView>;
  /** The list of certificates shows the names of their crypto libraries. */
  addLibData?: boolean;
}

export const SIGNING_FORM_MANAGER_OPTIONS = new InjectionToken<ISigningFormManagerOptions>('SIGNING_FORM_MANAGER_OPTIONS');
