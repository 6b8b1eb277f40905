import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { PinCodeLoginComponent } from './pin-code-login.component';

/** The PIN over the cabinet. `submit`: the user is back; `cancel`: the user is logged out. */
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

  /** Only when the session is over may the modal go: until then it covers what lies beneath. */
  leave(): void {
    this._user.logout().subscribe({ complete: () => this.cancel.next(undefined) });
  }
}
