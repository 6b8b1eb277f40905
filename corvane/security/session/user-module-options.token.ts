import { InjectionToken, Type } from '@angular/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { SessionWarningComponent } from './session-warning.component';

/** What the application binds for the user's session, beside the settings of `UserModuleOptions`. */
export interface IUserModuleBindings {
  /** How long a session ping may take, in milliseconds. */
  requestTimeout?: number;
  /** Gets the seconds left; `submit` goes on with the session, `cancel` ends it. Without it nobody is warned. */
  sessionWarningComponent?: Type<ModalBaseComponent>;
}

export const USER_MODULE_OPTIONS = new InjectionToken<IUserModuleBindings>('USER_MODULE_OPTIONS', {
  providedIn: 'root',
  factory: () => ({ sessionWarningComponent: SessionWarningComponent }),
});
