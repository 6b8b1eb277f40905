import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { PinCodeLoginComponent } from './pin-code-login.component';

/** Asks for the PIN above the cabinet. `submit`: the PIN was right; `cancel`: the user has been logged out. */
@Component({
  selector: 'pin-code-login-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PinCodeLoginComponent],
  template: `<pin-code-login (login)="submit.next(true)" (logout)="leave()" />`,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class PinCodeLoginModal extends ModalBaseComponent {
  constructor(private readonly _user: UserCorporateService) {
    super();
  }

  /** The modal stays open until the log-out has finished, as it hides the page below. */
  leave(): void {
    this._user.logout().subscribe({ complete: () => this.cancel.next(undefined) });
  }
}
