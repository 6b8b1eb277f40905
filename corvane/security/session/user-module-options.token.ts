import { InjectionToken, Type } from '@angular/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { SessionWarningComponent } from './session-warning.component';

/** Values that the application provides for the user's session, in addition to `UserModuleOptions`. */
export interface IUserModuleBindings {
  /** How long the ping may take, in milliseconds. */
  requestTimeout?: number;
  /** Initialised with the seconds left; `submit` extends the session, and `cancel` ends it. Without a component there is no warning. */
  sessionWarningComponent?: Type<ModalBaseComponent>;
}

export const USER_MODULE_OPTIONS = new InjectionToken<IUserModuleBindings>('USER_MODULE_OPTIONS', {
  providedIn: 'root',
  factory: () => ({ sessionWarningComponent: SessionWarningComponent }),
});
