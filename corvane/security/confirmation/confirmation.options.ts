import { InjectionToken, Type } from '@angular/core';
import { Observable } from 'rxjs';

import type { WarningConfirmationBaseComponent } from './warning-confirmation-base.component';
import type { ConfirmationViewModel } from './confirmation.view-model';

/** The inputs and outputs that the manager needs in a view for confirmations. */
export interface ConfirmationView {
  initialize(viewModel: ConfirmationViewModel): void;
  readonly submit: Observable<unknown>;
  readonly refresh: Observable<unknown>;
  /** Emits when the user cancels. */
  readonly close: Observable<unknown>;
}

export interface IConfirmationOptions {
  component: Type<ConfirmationView>;
  confirmationComponent: Type<WarningConfirmationBaseComponent>;
  confirmationWithoutSMSComponent?: Type<ConfirmationView>;
}

/** The front end's views. They are provided by a token so that the services don't import components. */
export const CONFIRMATION_OPTIONS = new InjectionToken<IConfirmationOptions>('CONFIRMATION_OPTIONS');
