import { InjectionToken, Type } from '@angular/core';
import { Observable } from 'rxjs';

import type { WarningConfirmationBaseComponent } from './warning-confirmation-base.component';
import type { ConfirmationViewModel } from './confirmation.view-model';

/** What the manager needs of a view that asks for a confirmation. */
export interface ConfirmationView {
  initialize(viewModel: ConfirmationViewModel): void;
  readonly submit: Observable<unknown>;
  readonly refresh: Observable<unknown>;
  /** The user gives up. */
  readonly close: Observable<unknown>;
}

export interface IConfirmationOptions {
  component: Type<ConfirmationView>;
  confirmationComponent: Type<WarningConfirmationBaseComponent>;
  confirmationWithoutSMSComponent?: Type<ConfirmationView>;
}

/** The views of the front end; a token keeps the services free of them. */
export const CONFIRMATION_OPTIONS = new InjectionToken<IConfirmationOptions>('CONFIRMATION_OPTIONS');
